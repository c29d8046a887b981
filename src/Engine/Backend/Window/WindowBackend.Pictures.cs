/*
 * Moves finished pictures between render targets, back to memory and to the window. Copy blits
 * when there is no material and the source is itself a render target; otherwise it draws a quad
 * over the whole target with one shader pass. Present blits to framebuffer 0, swaps, and then lets
 * ReleaseSome free a few forgotten card objects.
 */
using Raylib_cs;

namespace Engine;

sealed unsafe partial class WindowBackend
{
    /// <summary>
    /// These are clip-space positions already, because the view, projection and world matrices of
    /// Copy are all identity.
    /// </summary>
    static readonly MeshVertex[] Corners =
    [
        new(new(-1, -1, 0), default, new(0, 0)), new(new(-1, 1, 0), default, new(0, 1)), new(new(1, 1, 0), default, new(1, 1)), new(new(1, -1, 0), default, new(1, 0)),
    ];

    readonly Mesh whole = new(Corners, [0, 1, 2, 0, 2, 3]);
    readonly DrawPass copying = new() { View = Matrix4x4.Identity, Projection = Matrix4x4.Identity };

    public void Copy(Texture source, RenderTarget destination, Material? material, int pass)
    {
        if (material == null && source is RenderTarget from)
        {
            Blit(TargetOf(from), from.Size, TargetOf(destination).Frame, destination.Size);
            destination.Drawn++;
            return;
        }
        var used = material == null ? plainMaterial : material!;
        var shader = runtime.Module<RenderModule>().Shaders.Allowed(used.Shader).OrNull() ?? plain;
        Gl.BindFramebuffer(Gl.Framebuffer, TargetOf(destination).Frame);
        destination.Drawn++;
        Gl.Viewport(0, 0, destination.Width, destination.Height);
        Gl.Disable(Gl.ScissorTest);
        // Use and SetState skip what they believe is set. Forgetting both makes them send the
        // identity matrix and the full state, even if a camera drew last with this same program.
        this.used = null!;
        state = null;
        int which = Math.Clamp(pass, 0, shader.Passes.Length - 1);
        var program = ProgramOf(ref shader, which, used, Variant.Plain);
        var identity = Matrix4x4.Identity;
        Use(program, copying, identity);
        // ProgramOf may have swapped in the fallback shader, which can have fewer passes, so the
        // index is limited again.
        var how = shader.Passes[Math.Min(which, shader.Passes.Length - 1)];
        SetState(how);
        Gl.Disable(Gl.DepthTestCap);
        Gl.Disable(Gl.CullFaceCap);
        // Depth test and culling were just changed without SetState, so its memory no longer
        // matches the card.
        state = null;
        SetValues(program, shader, used, null);
        if (shader.IndexOf("_MainTex") is >= 0 and var main) Bind(program.Properties[main], source);
        Gl.UniformMatrix4fv(program.World, 1, 0, (float*)&identity);
        var card = MeshOf(whole);
        Gl.BindVertexArray(card.Layout);
        Gl.DrawElements(Gl.Triangles, 6, Gl.UnsignedShort, null);
        Gl.BindVertexArray(0);
    }

    static void Blit(CardTarget from, Vector2 size, uint to, Vector2 toSize)
    {
        Gl.Disable(Gl.ScissorTest);
        Gl.BindFramebuffer(Gl.ReadFramebuffer, from.Frame);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, to);
        Gl.BlitFramebuffer(0, 0, (int)size.X, (int)size.Y, 0, 0, (int)toSize.X, (int)toSize.Y, Gl.ColorBit, size == toSize ? Gl.Nearest : Gl.Linear);
    }

    public void Read(RenderTarget target, Span<byte> into)
    {
        Gl.BindFramebuffer(Gl.Framebuffer, TargetOf(target).Frame);
        Gl.PixelStorei(Gl.PackAlignment, 1);
        // The span must hold Width × Height × 4 bytes: a 4 × 2 target needs 32. OpenGL delivers
        // the bottom row first.
        fixed (byte* data = into) Gl.ReadPixels(0, 0, target.Width, target.Height, Gl.Rgba, Gl.UnsignedByte, data);
    }

    public void Present(RenderTarget picture)
    {
        var (width, height) = Size;
        Blit(TargetOf(picture), picture.Size, 0, new(width, height));
        Raylib.SwapScreenBuffer();
        ReleaseSome();
    }

    public ISoundDevice? OpenSound(SoundMixer mixer) => SoundCard.Open(mixer);
}
