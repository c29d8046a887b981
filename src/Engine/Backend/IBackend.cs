namespace Engine;

/// <summary>What the engine asks of the machine. Everything else works on processor-side data.</summary>
interface IBackend : IDisposable
{
    /// <summary>Null without a window.</summary>
    IHostWindow? Window { get; }
    /// <summary>The size in which a picture fills the window, or the headless size.</summary>
    (int Width, int Height) Size { get; }

    /// <summary>False headless: then nobody prepares what only shows.</summary>
    bool Draws { get; }

    /// <summary>Runs one pass: clears, then draws the sorted items.</summary>
    void Run(DrawPass pass);
    /// <summary>Draws one picture over the whole of another.</summary>
    void Copy(Texture source, RenderTarget destination, Material? material, int pass);
    /// <summary>Fills rows from below.</summary>
    void Read(RenderTarget target, Span<byte> into);
    /// <summary>Brings the finished picture into the window.</summary>
    void Present(RenderTarget picture);

    /// <summary>Null without a sound card: then the clock moves the sounds.</summary>
    ISoundDevice? OpenSound(SoundMixer mixer);
}

interface ISoundDevice : IDisposable;

sealed class BackendModule : RuntimeModule
{
    public IBackend Backend = null!;

    protected internal override void OnStart()
    {
        Backend = Runtime.Options.Window is { } window ? WindowBackend.For(Runtime, window) : new HeadlessBackend(Runtime.Options.Width, Runtime.Options.Height);
        Runtime.Window = Backend.Window;
        // The run loop polls between the frames; tests that step by themselves are heard too.
        if (Backend.Window is { } heard) Runtime.AddStage(FrameStage.Input, heard.Poll);
    }

    protected internal override void OnEnd() => Backend.Dispose();
}
