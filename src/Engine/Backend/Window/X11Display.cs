using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A connection to Linux's display that only proves that a window can be opened there: without display or OpenGL the window library would
/// end the whole process. It is held until the window is open, since a virtual screen starts anew when its last client leaves.
/// </summary>
sealed unsafe class X11Display(nint library, nint display) : IDisposable
{
    public static X11Display? Require()
    {
        if (!OperatingSystem.IsLinux()) return null;
        nint graphics = Load("libGL.so.1"), library = Load("libX11.so.6");
        nint display = ((delegate* unmanaged<nint, nint>)NativeLibrary.GetExport(library, "XOpenDisplay"))(0);
        if (display == 0) throw new NoWindowException($"there is no display \"{Environment.GetEnvironmentVariable("DISPLAY")}\"");
        var opened = new X11Display(library, display);
        int error, happened;
        if (((delegate* unmanaged<nint, int*, int*, int>)NativeLibrary.GetExport(graphics, "glXQueryExtension"))(display, &error, &happened) != 0) return opened;
        opened.Dispose();
        throw new NoWindowException("the display knows no OpenGL");
    }

    static nint Load(string name) => NativeLibrary.TryLoad(name, out nint library) ? library : throw new NoWindowException($"the library {name} is missing");

    public void Dispose() => ((delegate* unmanaged<nint, int>)NativeLibrary.GetExport(library, "XCloseDisplay"))(display);
}
