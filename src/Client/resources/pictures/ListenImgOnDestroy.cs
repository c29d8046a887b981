namespace Client;

/// <summary>Releases the picture of an image when its object is destroyed.</summary>
public sealed class ListenImgOnDestroy : Component
{
    [NotCopied] public Image? img { get; set; }

    public override void OnDestroyed()
    {
        UIResManager.getInstance().destroySprite(img);
        img = null;
    }
}
