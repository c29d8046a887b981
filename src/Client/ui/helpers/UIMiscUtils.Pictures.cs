/*
 * Puts pictures into Image components, from bytes or from the web, and finds the paths of
 * portraits. loadImageFromWeb notes the wanted address, tries the stored copy and only then
 * downloads; both sources end in ShowPicture. The notes hang on the images by weak keys, so they
 * don't keep a dropped image in memory.
 */
using System.Runtime.CompilerServices;

namespace Client;

public static partial class UIMiscUtils
{
    const string DefaultHead = "UITexture/MainUI/head/headicon0.png";

    static readonly Dictionary<(ushort Job, ushort Hair), string> headIconImagePathDict = [];
    // What an image waits for: an earlier request that comes late must not win.
    static readonly ConditionalWeakTable<Image, string> wantedPictures = [];

    public static void setImageData(Image? img, byte[] bytes, bool setNativeSize)
    {
        if (img.Alive() && Texture.Decode(bytes) is { } texture) ShowPicture(img, texture, setNativeSize);
    }

    static void ShowPicture(Image img, Texture texture, bool setNativeSize)
    {
        img.Sprite = new Sprite(texture, new Rect(0, 0, texture.Width, texture.Height), new Vector2(0.5f));
        if (!img.Owner.Active) img.Owner.Active = true;
        if (setNativeSize) img.Node.SizeDelta = new Vector2(texture.Width, texture.Height);
    }

    public static void loadImageFromWeb(Image? img, string imgPath, bool localSave, bool setNativeSize)
    {
        if (!img.Alive()) return;
        wantedPictures.AddOrUpdate(img, imgPath);
        // A stored file that no longer decodes falls through to the download, which writes it
        // anew.
        if (localSave && Storage.ReadBytes(StorageRoot.Persistent, PictureFile(imgPath)) is { } kept && Texture.Decode(kept) is { } known)
        {
            ShowPicture(img, known, setNativeSize);
            return;
        }
        StartCoroutineCom.getInstance().DoStartCoroutine(imgPath, (ok, bytes, _) =>
        {
            // A server may answer with a page: kept, it would stand for the picture for good.
            if (!ok || bytes == null || Texture.Decode(bytes) is not { } texture) return;
            if (localSave) writeBytesToLocal(bytes, PictureFile(imgPath));
            // If address A was asked for and then B, a late A may still be stored but isn't shown.
            // Nothing else holds its texture then, so it is destroyed here.
            if (wantedPictures.TryGetValue(img, out var wanted) && wanted == imgPath) ShowPicture(img, texture, setNativeSize);
            else Objects.Destroy(texture);
        }, img.Owner, 1);
    }

    /// <summary>Scripts know the portraits; each is asked for once.</summary>
    public static string getHeadImage(ushort job, ushort hair)
    {
        if (headIconImagePathDict.TryGetValue((job, hair), out var path)) return path;
        // DefaultHead is cached like a real path, so a script without an answer isn't asked again
        // either.
        path = new ScriptManager("fashionManager").Get<object>("getHeadImage", job, hair)?.ToString() ?? DefaultHead;
        return headIconImagePathDict[(job, hair)] = path;
    }
}
