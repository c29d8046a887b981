namespace Client;

/// <summary>A picture of half the screen's size. It goes back when its last user leaves it.</summary>
public sealed class RenderTextureProxy : ResProxy
{
    public RenderTarget? renderTexture { get; private set; }

    public void create() => renderTexture ??= RenderTarget.Temporary(Screen.Width / 2, Screen.Height / 2);

    [LuaHidden]
    public override void decRef()
    {
        base.decRef();
        if (refcount <= 0) destroy();
    }

    public void destroy()
    {
        renderTexture?.Release();
        renderTexture = null;
    }
}
