/*
 * Puts pictures on images and returns a handle for the loaded sprite. The change methods return
 * null and leave the image alone, so callers must accept a missing handle.
 */
namespace Client;

[NotBuilt]
public partial class SpriteResProxy
{
    public delegate void LoadFiniesh(SpriteResProxy proxy);

    public void setUseageOnlySingleton(bool mark) { }
}

public partial class UIResManager
{
    [NotBuilt] public void destroySprite(Image? img) { }
    [NotBuilt] public SpriteResProxy? changeImgSprite(Image? img, string resPath) => null;
    /// <summary>
    /// Doesn't invoke spriteLoadFinish, so nothing may wait for it.
    /// </summary>
    [NotBuilt] public SpriteResProxy? changeImgSprite(Image? img, string resPath, bool setNativeSize, SpriteResProxy.LoadFiniesh? spriteLoadFinish = null, bool sync = false, bool syncIfPackageExist = false) => null;
    /// <summary>
    /// Takes a Lua table and a function name in place of a delegate, and calls neither.
    /// </summary>
    [NotBuilt] public SpriteResProxy? changeImgSprite(Image? img, string resPath, bool setNativeSize, LuaTableRef? luaObj, string lfunc) => null;
    [NotBuilt] public SpriteResProxy? changeImgSpriteSync(Image? img, string resPath, bool setNativeSize) => null;
    [NotBuilt] public SpriteResProxy? changeImgSourceSprite(Image? img, string resPath) => null;
    [NotBuilt] public SpriteResProxy? changeImgSourceSprite(Image? img, string resPath, bool setNativeSize) => null;
}
