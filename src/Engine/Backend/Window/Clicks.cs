using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// What the mouse did, noted as the system hands it over. The window library tells only how it ended: a tap that begins and ends between two
/// polls would be none, and of several steps of the wheel only the last would count.
/// </summary>
static unsafe partial class Clicks
{
    /// <summary>Button 0 is the left one, 1 the right one, 2 the middle one. Steps of the wheel have none; up is positive.</summary>
    public readonly record struct Click(int Button, bool Down, Vector2 At, float Wheel = 0);

    static readonly List<Click> noted = [], taken = [];
    static nint windowProcedure;

    /// <summary>For the window that has just opened. Where the system isn't known, taps stay as the window library tells them.</summary>
    public static void Follow(nint window)
    {
        const int procedure = -4;
        if (!Environment.Is64BitProcess) return;
        if (OperatingSystem.IsWindows()) windowProcedure = SetWindowLongPtrW(window, procedure, (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&Hear);
        else X11Input.Follow();
    }

    public static void Note(Click click) => noted.Add(click);

    /// <summary>What the window library has heard of since the last call, in its order and with places in the window. The list is good until the next one.</summary>
    public static List<Click> Take()
    {
        taken.Clear();
        if (noted.Count == 0) return taken;
        // On Linux some may have come behind its back and wait for its next poll. To look for them may bring more.
        int waiting = X11Input.Waiting(), heard = noted.Count - waiting;
        taken.AddRange(noted[..heard]);
        noted.RemoveRange(0, heard);
        return taken;
    }

    [UnmanagedCallersOnly]
    static nint Hear(nint window, uint message, nint argument, nint place)
    {
        const uint firstButton = 0x201, lastButton = 0x208, wheelTurned = 0x20A;
        const float step = 120;
        // Each button has three messages: down, up, and a double click, which this window isn't told of.
        var (button, kind) = Math.DivRem((int)(message - firstButton), 3);
        if (message is >= firstButton and <= lastButton) Note(new(button, kind == 0, new((short)place, (short)(place >> 16))));
        else if (message == wheelTurned) Note(new(-1, false, default, (short)(argument >> 16) / step));
        return CallWindowProcW(windowProcedure, window, message, argument, place);
    }

    [LibraryImport("user32")]
    private static partial nint SetWindowLongPtrW(nint window, int index, nint value);

    [LibraryImport("user32")]
    private static partial nint CallWindowProcW(nint procedure, nint window, uint message, nint argument, nint place);
}
