using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>
/// The window of the process: there is one, opened for the first runtime that asks and taken over by later ones of the same thread.
/// Drawing is in the other files of this class.
/// </summary>
sealed unsafe partial class WindowBackend : IBackend, IHostWindow
{
    static WindowBackend? open;

    readonly Thread thread = Thread.CurrentThread;
    Runtime runtime = null!;
    bool closeWished, first = true;
    (int Width, int Height) size = (1, 1);

    public static WindowBackend For(Runtime runtime, WindowOptions options)
    {
        if (open != null && open.thread != Thread.CurrentThread) throw new InvalidOperationException("The window of this process belongs to another thread.");
        open ??= new(options);
        open.Take(runtime, options);
        return open;
    }

    WindowBackend(WindowOptions options)
    {
        Quiet.Raylib();
        using var display = X11Display.Require();
        KeepFreedMemory();
        var flags = ConfigFlags.AlwaysRunWindow;
        if (options.Resizable) flags |= ConfigFlags.ResizableWindow;
        Raylib.SetConfigFlags(flags);
        Raylib.InitWindow(options.Width, options.Height, options.Title);
        if (!Raylib.IsWindowReady()) throw new NoWindowException("the graphics driver offers no OpenGL 3.3");
        Raylib.SetExitKey(KeyboardKey.Null);
        Clicks.Follow((nint)Raylib.GetWindowHandle());
        Gl.Load();
        StartDrawing();
    }

    // The software renderer takes and frees some megabytes for each drawing. Given back to the system every time, they cost a third of the frame.
    static void KeepFreedMemory()
    {
        const int trimThreshold = -1, topPad = -2, mapThreshold = -3;
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libc.so.6", out nint libc) || !NativeLibrary.TryGetExport(libc, "mallopt", out nint address)) return;
        var set = (delegate* unmanaged<int, int, int>)address;
        set(trimThreshold, 256 << 20);
        set(topPad, 16 << 20);
        set(mapThreshold, 32 << 20);
    }

    void Take(Runtime next, WindowOptions options)
    {
        runtime = next;
        closeWished = false;
        Device.GraphicsName = GraphicsName;
        Device.UseClipboard(Raylib.GetClipboardText_, Raylib.SetClipboardText);
        runtime.Module<InputModule>().ReadLabel = KeyLabels.Read;
        if (first)
        {
            first = false;
            return;
        }
        Raylib.SetWindowTitle(options.Title);
        var wanted = (options.Width, options.Height);
        if (Size != wanted) Raylib.SetWindowSize(options.Width, options.Height);
        Raylib.PollInputEvents();
        // The system answers later, or gives another size.
        for (int waits = 0; Size != wanted && waits < 500; waits++)
        {
            Thread.Sleep(1);
            Raylib.PollInputEvents();
        }
        ForgetInput();
    }

    public IHostWindow Window => this;
    public bool Draws => true;

    // A minimised window has no size on some systems; the picture keeps its own.
    public (int Width, int Height) Size
    {
        get
        {
            int width = Raylib.GetRenderWidth(), height = Raylib.GetRenderHeight();
            return width > 0 && height > 0 ? size = (width, height) : size;
        }
    }

    public bool Minimised => Raylib.IsWindowMinimized() || Raylib.IsWindowHidden();
    public bool Focused => Raylib.IsWindowFocused();

    public void Show(bool shown)
    {
        if (!shown)
        {
            Raylib.SetWindowState(ConfigFlags.HiddenWindow);
            return;
        }
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        if (Raylib.IsWindowMinimized()) Raylib.RestoreWindow();
    }

    public void Raise() => Raylib.SetWindowFocused();

    public void OfferClose(bool offered)
    {
        const int style = -16, systemMenu = 0x80000;
        if (!OperatingSystem.IsWindows())
        {
            EngineLog.Info("The close button of the window belongs to the system here.");
            return;
        }
        var window = (nint)Raylib.GetWindowHandle();
        int now = GetWindowLong(window, style);
        SetWindowLong(window, style, offered ? now | systemMenu : now & ~systemMenu);
    }

    [DllImport("user32", EntryPoint = "GetWindowLongW")]
    static extern int GetWindowLong(nint window, int index);

    [DllImport("user32", EntryPoint = "SetWindowLongW")]
    static extern int SetWindowLong(nint window, int index, int value);

    public bool TakeCloseWish()
    {
        bool wished = closeWished;
        closeWished = false;
        return wished;
    }

    // The window stays for the next runtime; the system takes it back when the process ends.
    public void Dispose() => ReleaseAll();

    public void Close()
    {
        open = null;
        Raylib.CloseWindow();
    }
}
