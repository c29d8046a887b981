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
        var flags = ConfigFlags.AlwaysRunWindow;
        if (options.Resizable) flags |= ConfigFlags.ResizableWindow;
        Raylib.SetConfigFlags(flags);
        Raylib.InitWindow(options.Width, options.Height, options.Title);
        if (!Raylib.IsWindowReady()) throw new InvalidOperationException("No window could be opened: there is no display, or no OpenGL 3.3.");
        Raylib.SetExitKey(KeyboardKey.Null);
        Gl.Load();
        StartDrawing();
    }

    void Take(Runtime next, WindowOptions options)
    {
        runtime = next;
        closeWished = false;
        Device.GraphicsName = GraphicsName;
        if (first)
        {
            first = false;
            return;
        }
        Raylib.SetWindowTitle(options.Title);
        if (Size != (options.Width, options.Height)) Raylib.SetWindowSize(options.Width, options.Height);
        Raylib.PollInputEvents();
        ForgetInput();
    }

    public IHostWindow Window => this;
    public bool Draws => true;
    public (int Width, int Height) Size => (Math.Max(1, Raylib.GetRenderWidth()), Math.Max(1, Raylib.GetRenderHeight()));
    public bool Minimised => Raylib.IsWindowMinimized();
    public bool Focused => Raylib.IsWindowFocused();

    public bool TakeCloseWish()
    {
        bool wished = closeWished;
        closeWished = false;
        return wished;
    }

    // The window stays for the next runtime; the system takes it back when the process ends.
    public void Dispose() => ReleaseAll();
}
