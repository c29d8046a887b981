/*
 * Sends mouse presses and releases through Xlib to the focused window and checks that the frames
 * after it show both clicks, each at its own place, though all four events are waiting before the
 * first poll.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Xunit;

namespace Road.Tests;

public unsafe class ClickTests(WindowThread window)
{
    [Fact]
    public void A_click_counts_that_begins_and_ends_within_one_frame() => window.Run(run =>
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "only Linux's display takes them from here");
        List<string> seen = [];
        foreach (var (button, x, y) in ((int, int, int)[])[(1, 100, 60), (3, 40, 50)])
        {
            Send(type: 4, button, x, y);
            Send(type: 5, button, x, y);
        }
        run.Window!.Poll();
        for (int frame = 0; frame < 6; frame++)
        {
            run.Step(0.02f);
            for (int button = 0; button < 3; button++)
            {
                if (Input.ButtonDown(button)) seen.Add($"{button} down at {Input.PointerPosition.X}, {Input.PointerPosition.Y}");
                if (Input.ButtonUp(button)) seen.Add($"{button} up");
            }
        }
        // X counts y from the top of the 200 pixels, the engine from the bottom: 200 - 60 = 140.
        // X's buttons 1 and 3 come out as 0 and 1.
        Assert.Equal(["0 down at 100, 140", "0 up", "1 down at 40, 150", "1 up"], seen);
    });

    // To the window that has the focus, and back before the next poll.
    static void Send(int type, int button, int x, int y)
    {
        const nint focus = 1, pressesAndReleases = 4 | 8;
        nint library = NativeLibrary.Load("libX11.so.6"), display = ((delegate* unmanaged<nint>)NativeLibrary.GetExport(NativeLibrary.Load("libGL.so.1"), "glXGetCurrentDisplay"))();
        // An XEvent takes 192 bytes on 64 bits, thus 48 ints; the indexes below are the places of
        // type, display, x, y and button in an XButtonEvent.
        var e = stackalloc int[48];
        (e[0], *(nint*)(e + 6), e[16], e[17], e[21]) = (type, display, x, y, button);
        ((delegate* unmanaged<nint, nint, int, nint, int*, int>)NativeLibrary.GetExport(library, "XSendEvent"))(display, focus, 0, pressesAndReleases, e);
        ((delegate* unmanaged<nint, int, int>)NativeLibrary.GetExport(library, "XSync"))(display, 0);
    }
}
