namespace Engine;

sealed class WindowBackend(Runtime runtime, WindowOptions options) : IBackend
{
    readonly Runtime runtime = runtime;
    public IHostWindow? Window => null;
    public (int Width, int Height) Size => (options.Width, options.Height);
    public void Run(DrawPass pass) { }
    public void Copy(Texture source, RenderTarget destination, Material? material, int pass) { }
    public void Read(RenderTarget target, Span<byte> into) { }
    public void Present(RenderTarget picture) { }
    public ISoundDevice? OpenSound(SoundMixer mixer) => null;
    public void Dispose() { }
}
