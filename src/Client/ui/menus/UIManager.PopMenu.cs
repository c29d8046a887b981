/*
 * Builds the pop-up menu when m_popMenuUI is first read and returns the living one after that.
 */
namespace Client;

public sealed partial class UIManager
{
    AssetGameObjectProxy? _popMenuProxy;

    /// <summary>The one menu, made at first use above the windows; null without its template.</summary>
    public PopMenuManager? m_popMenuUI
    {
        get
        {
            if (PopMenuManager.instance.OrNull() is { } made) return made;
            // The proxy is kept, so a read after a failed load tries again with the same one.
            _popMenuProxy ??= AssetGameObjectProxy.Create();
            _popMenuProxy.LoadRes("Prefab/UI/Base/popMenuUI", GameAssetType.GameAsset_Prefab);
            if (_popMenuProxy.getInstObj().OrNull() is not { } menu) return null;
            if (GetParentTransform((int)UICanvasType.ToolTipsCanvas) is { } canvas) menu.Transform.SetParent(canvas, false);
            // The constructor sets PopMenuManager.instance, which ends the next read early.
            var manager = menu.AddComponent<PopMenuManager>();
            manager.Init();
            return manager;
        }
    }
}
