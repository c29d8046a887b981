/*
 * Loads a picture from a file URL on the first frame and lays it over the image's own sprite.
 * OnCreated leaves the component enabled only when special backgrounds are in use and a name is
 * set. The component keeps the loaded texture until Destroy is called.
 */
namespace Client;

/// <summary>Replaces an image's picture with a special one that is delivered beside the program.</summary>
public sealed class ReplaceSpecialImageCom : Component
{
    /// <summary>The object's own image when it isn't set.</summary>
    public Image? image;
    public string specialImageName = "";

    Texture? texture;

    public override void OnCreated() => Enabled = DataManager.getInstance().UseSpecialBgImage() && specialImageName.Length > 0;

    public override void OnFirstFrame()
    {
        if (image == null) image = Owner.GetComponent<Image>();
        if (image == null) return;
        var picture = PackageFileDir.getStreamAsset($"{AppConst.GetOS()}/mkbundle/{specialImageName}");
        StartRoutine(DownLoadGameFileUtil.DownLoad("file://" + picture, OnLoaded));
    }

    void OnLoaded(UrlLoader www)
    {
        if (image == null) return;
        texture = www.Texture;
        // On failure the image keeps its former picture and isn't activated.
        if (texture == null)
        {
            ShowDebugInPhone.HangleUserLog(www.Error ?? "no picture: " + www.Url);
            return;
        }
        image.OverrideSprite = new Sprite(texture);
        image.Owner.Active = true;
        ShowDebugInPhone.HangleUserLog($"w:{texture.Width},h:{texture.Height})");
    }

    /// <summary>
    /// The override sprite is built on this texture, so the image must no longer be showing it.
    /// </summary>
    public void Destroy()
    {
        if (texture.Alive()) Objects.Destroy(texture);
        texture = null;
    }
}
