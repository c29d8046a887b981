namespace Client;

/// <summary>Shows another picture on its image during a store's review.</summary>
public abstract class ReviewPicture : Component
{
    /// <summary>The path of that picture.</summary>
    public string magjiakey = "";

    Image? img;

    public override void OnCreated()
    {
        if (!AppConst.isIosPlatform() || !AppConst.iosVerfiying || magjiakey.Length == 0) return;
        img = GetComponent<Image>();
        UIResManager.getInstance().changeImgSprite(img, magjiakey, false);
    }

    public override void OnDestroyed()
    {
        if (img.Alive()) UIResManager.getInstance().destroySprite(img);
    }
}

public sealed class IosCfgComp : ReviewPicture;

public sealed class MajiaComp : ReviewPicture;
