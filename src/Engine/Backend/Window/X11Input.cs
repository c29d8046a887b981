using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What Linux's display says of the mouse, and what its keys are called. Other systems have none here.</summary>
static unsafe class X11Input
{
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct Event
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(64)] public int X;
        [FieldOffset(68)] public int Y;
        [FieldOffset(84)] public int Button;
    }

    const int Press = 4, Release = 5;

    static readonly delegate* unmanaged<nint> currentDisplay = (delegate* unmanaged<nint>)Find("libGL.so.1", "glXGetCurrentDisplay");
    static readonly delegate* unmanaged<nint, int, delegate* unmanaged<nint, Event*, nint, int>, delegate* unmanaged<nint, Event*, nint, int>> setReader =
        (delegate* unmanaged<nint, int, delegate* unmanaged<nint, Event*, nint, int>, delegate* unmanaged<nint, Event*, nint, int>>)Find("libX11.so.6", "XESetWireToEvent");
    static readonly delegate* unmanaged<nint, Event*, delegate* unmanaged<nint, Event*, nint, int>, nint, int> checkIfEvent =
        (delegate* unmanaged<nint, Event*, delegate* unmanaged<nint, Event*, nint, int>, nint, int>)Find("libX11.so.6", "XCheckIfEvent");
    static delegate* unmanaged<nint, Event*, nint, int> reader;
    static int waiting;

    static readonly delegate* unmanaged<nint, uint, byte*, int> keyboardState = (delegate* unmanaged<nint, uint, byte*, int>)Find("libX11.so.6", "XkbGetState");
    static readonly delegate* unmanaged<nint, byte, int, int, nuint> symbolOf =
        (delegate* unmanaged<nint, byte, int, int, nuint>)Find("libX11.so.6", "XkbKeycodeToKeysym");

    /// <summary>What a key types in the layout that is chosen; 0 for what is no plain letter.</summary>
    public static char Letter(byte key)
    {
        const uint coreKeyboard = 0x100;
        if (currentDisplay == null || keyboardState == null || symbolOf == null || currentDisplay() is not (not 0 and var display)) return '\0';
        // The state begins with the number of the layout.
        var state = stackalloc byte[32];
        keyboardState(display, coreKeyboard, state);
        return symbolOf(display, key, state[0], 0) is < 128 and var symbol ? (char)symbol : '\0';
    }

    static nint Find(string library, string name) =>
        OperatingSystem.IsLinux() && Environment.Is64BitProcess && NativeLibrary.TryLoad(library, out nint loaded)
            && NativeLibrary.TryGetExport(loaded, name, out nint address) ? address : 0;

    /// <summary>Reads along what comes from the display, whoever takes it out of the queue.</summary>
    public static void Follow()
    {
        if (currentDisplay == null || setReader == null || currentDisplay() is not (not 0 and var display)) return;
        reader = setReader(display, Press, &Read);
        setReader(display, Release, &Read);
    }

    /// <summary>How much of it still lies in the queue.</summary>
    public static int Waiting()
    {
        waiting = 0;
        if (reader == null || checkIfEvent == null || currentDisplay() is not (not 0 and var display)) return 0;
        Event none;
        checkIfEvent(display, &none, &Count, 0);
        return waiting;
    }

    static bool IsClick(Event* e) => e->Type is Press or Release && e->Button is >= 1 and <= 3 || e->Type == Press && e->Button is 4 or 5;

    [UnmanagedCallersOnly]
    static int Read(nint display, Event* e, nint wire)
    {
        int kept = reader(display, e, wire);
        if (!IsClick(e)) return kept;
        // Left, middle, right; the numbers after them are the wheel.
        Clicks.Note(e->Button switch
        {
            4 or 5 => new(-1, false, default, e->Button == 4 ? 1 : -1),
            1 => new(0, e->Type == Press, new(e->X, e->Y)),
            2 => new(2, e->Type == Press, new(e->X, e->Y)),
            _ => new(1, e->Type == Press, new(e->X, e->Y)),
        });
        return kept;
    }

    // Asked about each event in turn; the answer "not this one" leaves it where it is.
    [UnmanagedCallersOnly]
    static int Count(nint display, Event* e, nint argument)
    {
        if (IsClick(e)) waiting++;
        return 0;
    }
}
