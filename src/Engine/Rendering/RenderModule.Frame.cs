/*
 * Takes renderers off the module's list and passes copies and read-backs to the backend;
 * RenderTarget.Data hands its buffer to Read to be filled.
 */
namespace Engine;

sealed partial class RenderModule
{
    public void Remove(Renderer renderer) => Renderers.Remove(renderer);
    void DrawFrame() { }
    void Present() { }
    public void RenderOnce(Camera camera, RenderTarget target) { }
    public void Copy(Texture source, RenderTarget destination, Material? material, int pass) => backend.Copy(source, destination, material, pass);
    public void Read(RenderTarget target, Span<byte> into) => backend.Read(target, into);
    public Texture Capture() => new(Width, Height);
}
