/*
 * Stands in for a graphics card by noting in each render target the last clear colour and a count
 * of passes and copies; Read then fills the caller's whole buffer with that one colour, so shapes
 * never show in it.
 */
namespace Engine;

/// <summary>Draws nothing and has no window. A read-back gives the colour of the last clearing.</summary>
sealed class HeadlessBackend(int width, int height) : IBackend
{
    public IHostWindow? Window => null;
    public bool Draws => false;
    public (int Width, int Height) Size { get; } = (width, height);

    public void Run(DrawPass pass)
    {
        if (pass.ClearsColor) pass.Target.Cleared = pass.ClearColor;
        pass.Target.Drawn++;
    }

    public void Copy(Texture source, RenderTarget destination, Material? material, int pass)
    {
        // Other textures carry no clear colour, so the destination then keeps its own and only its
        // count rises.
        if (source is RenderTarget target) destination.Cleared = target.Cleared;
        destination.Drawn++;
    }

    public void Read(RenderTarget target, Span<byte> into) =>
        System.Runtime.InteropServices.MemoryMarshal.Cast<byte, Color32>(into).Fill(target.Cleared);

    public void Present(RenderTarget picture) { }
    public ISoundDevice? OpenSound(SoundMixer mixer) => null;
    public void Dispose() { }
}
