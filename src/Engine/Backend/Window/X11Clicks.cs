using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The presses and releases that wait in the queue of Linux's display, read without taking them, and what its keys are called. Other systems have none here.
/// </summary>
static unsafe class X11Clicks
{
    public readonly record struct Click(int Button, bool Down, Vector2 At);

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct Event
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(64)] public int X;
        [FieldOffset(68)] public int Y;
        [FieldOffset(84)] public int Button;
    }

    const int Press = 4, Release = 5;

    static readonly List<Click> waiting = [];
    static readonly delegate* unmanaged<nint> currentDisplay = (delegate* unmanaged<nint>)Find("libGL.so.1", "glXGetCurrentDisplay");
    static readonly delegate* unmanaged<nint, Event*, delegate* unmanaged[Cdecl]<nint, Event*, nint, int>, nint, int> checkIfEvent =
        (delegate* unmanaged<nint, Event*, delegate* unmanaged[Cdecl]<nint, Event*, nint, int>, nint, int>)Find("libX11.so.6", "XCheckIfEvent");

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

    /// <summary>The steps of the wheel among what waited at the last call, up is positive.</summary>
    public static int Wheel { get; private set; }

    /// <summary>In their order, with places in the window. For the thread that draws; the list is good until the next call.</summary>
    public static List<Click> Waiting()
    {
        waiting.Clear();
        Wheel = 0;
        if (currentDisplay == null || checkIfEvent == null || currentDisplay() is not (not 0 and var display)) return waiting;
        Event none;
        checkIfEvent(display, &none, &Note, 0);
        return waiting;
    }

    // Asked about each event in turn; the answer "not this one" leaves it where it is.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Note(nint display, Event* e, nint argument)
    {
        // Left, middle, right; the numbers after them are the wheel.
        if (e->Type is Press or Release && e->Button is >= 1 and <= 3)
            waiting.Add(new(e->Button switch { 1 => 0, 2 => 2, _ => 1 }, e->Type == Press, new(e->X, e->Y)));
        else if (e->Type == Press && (e->Button is 4 or 5)) Wheel += e->Button == 4 ? 1 : -1;
        return 0;
    }
}
