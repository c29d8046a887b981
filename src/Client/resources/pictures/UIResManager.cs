namespace Client;

/// <summary>
/// Shows pictures on images by path. A picture is loaded once, at the first request, and kept while an image shows it.
/// </summary>
[LuaVisible]
public sealed class UIResManager
{
    static UIResManager? sInstance;

    readonly Dictionary<string, SpriteResProxy> spriteProxyListAsResPath = [];
    readonly Dictionary<Sprite, SpriteResProxy> spriteProxyListAsSprite = [];
    /// <summary>Who counts an image, whatever it was made to show since.</summary>
    readonly Dictionary<Image, SpriteResProxy> proxyOfImage = [];
    /// <summary>Not on the device and in no package that may still come: a long list would ask for each of its cells.</summary>
    readonly HashSet<string> missing = [];
    int missingSince;

    [LuaHidden]
    public UIResManager()
    {
        if (sInstance != null) throw new Exception("multi instance UIResManager");
        sInstance = this;
    }

    public static UIResManager getInstance() => sInstance ?? new UIResManager();

    /// <summary>The picture is there at the return; null when the image shows it already or it can't be loaded.</summary>
    public SpriteResProxy? changeImgSprite(Image? img, string resPath) => changeImgSpriteInternal(img, resPath, true, null, "", null);

    public SpriteResProxy? changeImgSprite(Image? img, string resPath, bool setNativeSize, SpriteResProxy.LoadFiniesh? spriteLoadFinish = null,
        bool sync = false, bool syncIfPackageExist = false) => changeImgSpriteInternal(img, resPath, setNativeSize, null, "", spriteLoadFinish);

    public SpriteResProxy? changeImgSprite(Image? img, string resPath, bool setNativeSize, LuaTableRef? luaObj, string lfunc) =>
        changeImgSpriteInternal(img, resPath, setNativeSize, luaObj, lfunc, null);

    public SpriteResProxy? changeImgSpriteSync(Image? img, string resPath, bool setNativeSize) => changeImgSpriteInternal(img, resPath, setNativeSize, null, "", null);
    public SpriteResProxy? changeImgSourceSprite(Image? img, string resPath) => changeImgSprite(img, resPath);
    public SpriteResProxy? changeImgSourceSprite(Image? img, string resPath, bool setNativeSize) => changeImgSpriteSync(img, resPath, setNativeSize);

    SpriteResProxy? changeImgSpriteInternal(Image? img, string resPath, bool setNativeSize, LuaTableRef? luaObj, string lfunc, SpriteResProxy.LoadFiniesh? spriteLoadFinish)
    {
        if (EngineConfig.recordAbLoad) EngineLog.Info("changeImgSpriteInternal:" + resPath);
        if (!img.Alive() || string.IsNullOrEmpty(resPath) || IsMissing(resPath)) return null;
        if (getImageSpriteResPath(img) == resPath) return null;
        if (spriteProxyListAsResPath.TryGetValue(resPath, out var known)) known.checkRemoveDestroyedImages();
        var proxy = createSprite(resPath, true, false);
        if (proxy.getSprite() == null)
        {
            proxy.assetProxy?.destroy();
            if (AssetGameObjectProxy.isResDownloaded(resPath, GameAssetType.GameAsset_SpriteDynamics)) missing.Add(resPath);
            return null;
        }
        spriteProxyListAsResPath[resPath] = proxy;
        proxy.bindToImg(img, setNativeSize, spriteLoadFinish, luaObj, lfunc);
        return proxy;
    }

    // An update may have brought what was missing.
    bool IsMissing(string resPath)
    {
        var content = GameResManager.getInstance().contentVersion;
        if (content == missingSince) return missing.Contains(resPath);
        missingSince = content;
        missing.Clear();
        return false;
    }

    /// <summary>The picture that others show already, or a new one that nobody shares yet.</summary>
    [LuaHidden]
    public SpriteResProxy createSprite(string resFullName, bool sync, bool syncIfPackageExist)
    {
        if (spriteProxyListAsResPath.TryGetValue(resFullName, out var known)) return known;
        var proxy = new SpriteResProxy(resFullName);
        proxy.load(sync, syncIfPackageExist);
        return proxy;
    }

    public void onSpriteProxyLoaded(SpriteResProxy proxy)
    {
        if (proxy.getSprite() is { } sprite) spriteProxyListAsSprite.TryAdd(sprite, proxy);
    }

    /// <summary>The image doesn't need its picture any more. A destroyed image can still be released.</summary>
    public void destroySprite(Image? img)
    {
        if (img is null || !proxyOfImage.Remove(img, out var proxy)) return;
        if (!spriteProxyListAsResPath.ContainsKey(proxy.resPath)) Util.LogError("sprite 管理器出问题了" + proxy.resPath);
        proxy.decRefByImg(img);
    }

    /// <summary>Nobody holds the picture any more, neither an image nor a script: the next request loads it anew.</summary>
    internal void Forget(SpriteResProxy proxy, Sprite? sprite)
    {
        // A path in other letters may have brought the same picture.
        if (sprite is not null && spriteProxyListAsSprite.GetValueOrDefault(sprite) == proxy) spriteProxyListAsSprite.Remove(sprite);
        if (spriteProxyListAsResPath.GetValueOrDefault(proxy.resPath) == proxy) spriteProxyListAsResPath.Remove(proxy.resPath);
    }

    internal void count(Image img, SpriteResProxy proxy)
    {
        destroySprite(img);
        proxyOfImage.Add(img, proxy);
    }

    /// <summary>The path of the picture that an image shows; null for a picture that came otherwise.</summary>
    [LuaHidden]
    public string? getImageSpriteResPath(Image? image) =>
        image.Alive() && proxyOfImage.TryGetValue(image, out var proxy) && ReferenceEquals(image.OverrideSprite, proxy.getSprite()) ? proxy.resPath : null;

    public string getIosCfgResPath(string resPath) => resPath;
    public string getDictCount() => $"{spriteProxyListAsResPath.Count}/{spriteProxyListAsSprite.Count}";
}
