namespace Client;

/// <summary>One loaded picture and the images that show it. Each of them counts as one user.</summary>
[LuaVisible]
public sealed class SpriteResProxy(string resFullName) : ResProxy
{
    public delegate void LoadFiniesh(SpriteResProxy proxy);

    /// <summary>An image that shows the picture, or waits for it with what its owner wants to hear.</summary>
    public sealed class ImageInfo(Image image, bool setNativeSize, LoadFiniesh? loadFinish, LuaTableRef? luaTable, string luafunc)
    {
        public readonly Image image = image;
        public readonly bool setNativeSize = setNativeSize;
        public bool applied;

        public void Tell(SpriteResProxy proxy)
        {
            loadFinish?.Invoke(proxy);
            if (luaTable != null) GameLuaClient.callMememberFunc(luaTable, luafunc, (object)proxy);
            clear();
        }

        public void clear()
        {
            luaTable?.Release();
            luaTable = null;
            loadFinish = null;
        }
    }

    public string resPath = resFullName;
    public AssetGameObjectProxy? assetProxy;
    public List<ImageInfo> imageList = [];
    /// <summary>The caller's own data.</summary>
    public object? addonParam;

    Sprite? sprite;
    bool useAsSingleton;

    public void load(bool sync, bool syncIfPackageExist)
    {
        if (assetProxy != null) throw new InvalidOperationException("must destroy the old assetProxy first");
        assetProxy = AssetGameObjectProxy.Create();
        assetProxy.LoadRes(resPath, GameAssetType.GameAsset_SpriteDynamics, sync ? null : onAssetGameProxyLoaded, loadSyncIfPackageExist: !sync && syncIfPackageExist);
        // The handle has told already that there is none.
        if (sync) take(assetProxy);
    }

    void take(AssetGameObjectProxy proxy)
    {
        sprite = UITextureLoadHelper.getSprite(proxy);
        applyToImgs();
    }

    void onAssetGameProxyLoaded(AssetGameObjectProxy proxy)
    {
        take(proxy);
        if (sprite == null && (AppConst.isTestVersion() || AppConst.IsEditorPlatform())) Util.LogErrorFormat("资源:{0}不存在", resPath);
    }

    [LuaHidden]
    public void bindToImg(Image img, bool setNative, LoadFiniesh? loadFinished, LuaTableRef? luatable, string luafunc)
    {
        // Before the image's former use ends: that may be of this same picture.
        addRef();
        UIResManager.getInstance().count(img, this);
        imageList.Add(new ImageInfo(img, setNative, loadFinished, luatable, luafunc));
        applyToImgs();
    }

    void applyToImgs()
    {
        if (sprite is not { } picture) return;
        UIResManager.getInstance().onSpriteProxyLoaded(this);
        // A copy: an owner may release its image when it hears of the picture.
        foreach (var info in imageList.ToArray())
        {
            if (info.applied || !info.image.Alive()) continue;
            info.applied = true;
            info.image.OverrideSprite = picture;
            if (info.setNativeSize) info.image.SetNativeSize();
            info.image.Owner.GetOrAdd<ListenImgOnDestroy>().img = info.image;
            info.Tell(this);
        }
    }

    public bool hasImage(Image img) => imageList.Exists(info => ReferenceEquals(info.image, img));

    /// <summary>Lets go of images that went without a word: an object that was never active doesn't report its end.</summary>
    public void checkRemoveDestroyedImages()
    {
        foreach (var info in imageList.ToArray())
            if (!info.image.Alive()) UIResManager.getInstance().destroySprite(info.image);
    }

    public void decRefByImg(Image img)
    {
        var at = imageList.FindIndex(info => ReferenceEquals(info.image, img));
        if (at < 0) return;
        imageList[at].clear();
        imageList.RemoveAt(at);
        decRef();
    }

    public void decRefForce() => decRef();

    /// <summary>The last one lets go of the picture.</summary>
    [LuaHidden]
    public override void decRef()
    {
        base.decRef();
        if (refcount != 0) return;
        UIResManager.getInstance().Forget(this, sprite);
        if (assetProxy is { } handle)
        {
            var entry = handle.getResOrAb();
            var item = handle.assetItemKey;
            handle.destroy();
            // The bundle stays for its other pictures; this one had a single owner and goes.
            if (useAsSingleton && entry?.getCount() > 0) entry.removeItem(item);
        }
        foreach (var info in imageList) info.clear();
        imageList.Clear();
        sprite = null;
    }

    public bool isLoaded() => assetProxy?.isLoaded() == true;
    public Sprite? getSprite() => assetProxy == null ? null : sprite.OrNull();
    public object? getAssetItem() => assetProxy?.getAssetItemAsGameObject();

    public void setUseageOnlySingleton(bool mark)
    {
        useAsSingleton = mark;
        assetProxy?.setGcMark(mark);
    }
}
