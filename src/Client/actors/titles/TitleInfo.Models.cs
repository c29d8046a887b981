/*
 * Shows an honour title and a badge as pooled models above the avatar. A setter stores the wanted
 * id, a reset method decides whether the part shows, and if it does, a load method asks a script
 * for path and scale and gets the model from the pool. The loaded callback then hangs the model
 * under the holder's "mod" child. While there is no holder, loading returns before it notes the id
 * as current, so the call from CreateModelHolder can still load it.
 */
namespace Client;

// Honour titles and badges: small models that the scripts describe.
public sealed partial class TitleInfo
{
    const string TitleFormat = "imgId-scale-pAssBundlePath-pCharacterName";

    /// <summary>
    /// Each proxy also tells which request is the latest: the loaded callbacks compare theirs with
    /// it and drop any other.
    /// </summary>
    AssetGameObjectProxy? titleModProxy, badgeTitleModProxy;
    SceneObject? titleEffectObject;
    /// <summary>
    /// titleId, badgeId and badgeStarId are what is wanted; the cur fields are what was last asked
    /// for. They are noted before the answer is checked, so a wrongly configured title is reported
    /// once and not at each refresh.
    /// </summary>
    int titleId, currentTitleId, badgeId, badgeStarId, curBadgeId, curBadgeStarId;

    /// <summary>0 for none.</summary>
    public void setTitleMode(int id)
    {
        titleId = id;
        resetTitleModeActive();
    }

    /// <summary>A temporary title shows wherever its avatar does, whatever hides the others.</summary>
    public void resetTitleModeActive()
    {
        // Both ways to show need titleId >= 1. With titleId 5 and rootActave false, a temporary
        // title id of 7 still shows it, as long as it isn't behind the camera and isNeedShow
        // agrees. Without an avatar the comparison with 0 is false.
        bool show = titleId >= 1 && (rootActave && !Hidden(TitleShowElementType.ModeTitle) && !SettingDataBase.getInstance().isShield(HideTitles)
            || _gameAvatar?.getTempTitleId() > 0 && !behindCamera && isNeedShow());
        SetShown(TitleShowElementType.ModeTitle, show);
        if (show) LoadTitle();
    }

    public void setBadgeTitleMode(int badge, int star)
    {
        (badgeId, badgeStarId) = (badge, star);
        resetBadgeTitleModeActive();
    }

    public void resetBadgeTitleModeActive()
    {
        // Unlike the title, a badge has no exception for temporary titles and doesn't ask the
        // HideTitles setting. A badge id of 0 hides it.
        bool show = rootActave && badgeId > 0 && !Hidden(TitleShowElementType.BadgeModeTitle);
        SetShown(TitleShowElementType.BadgeModeTitle, show);
        if (show) LoadBadge();
    }

    void CreateModelHolder(TitleShowElementType kind)
    {
        bool title = kind == TitleShowElementType.ModeTitle;
        // Without a copy of the template nothing is noted or told to the scripts.
        if (AvatarTitleManager.Copy(titleManager.ModelTemplate(!title), titleManager.m_modeTitleRoot) is not { } holder) return;
        // The holder has to be noted before the load below, which looks it up by kind and gives up
        // without one.
        Of(kind).Node = holder;
        tryCallLuaFunction(title ? "setTitleModeComp" : "setBadgeTitleModeComp", holder);
        if (title) LoadTitle();
        else LoadBadge();
        tryCallLuaFunction(title ? "CreateModeTitleGameObject" : "CreateBadgeModeTitleGameObject", holder.Owner);
    }

    void LoadTitle()
    {
        // The holder is checked along with the id: a title wanted too early stays different from
        // currentTitleId and loads later.
        if (NodeOf(TitleShowElementType.ModeTitle) is not { } holder || titleId == currentTitleId) return;
        currentTitleId = titleId;
        if (new ScriptManager("titleSetManager").Text("getTitleVoByIdxToQuelma", titleId) is not { Length: > 0 } title) return;
        // "12-1.5-a-b" gives scale 1.5 from field 1 and the path "b" from field 3; fields 0 and 2
        // aren't used here. A "-" inside a value would shift the fields after it.
        var fields = title.Split('-');
        if (fields.Length < 4)
        {
            Util.LogError($"称号 idx:{titleId} 配置错误 当前格式:{title} 需要格式{TitleFormat} 配置文件:titleconfig_lua.xml");
            return;
        }
        LoadModel(holder, fields[3], fields[1], ref titleModProxy, GamePoolManager.PoolType_TitleMod, onTitleLoaded);
    }

    void LoadBadge()
    {
        // Badge and star are compared as a pair, so a new star count loads a model even when the
        // badge stays the same.
        if (NodeOf(TitleShowElementType.BadgeModeTitle) is not { } holder || (badgeId, badgeStarId) == (curBadgeId, curBadgeStarId)) return;
        (curBadgeId, curBadgeStarId) = (badgeId, badgeStarId);
        // The answer needs at least two parts: "x-2" loads x at scale 2, and further parts are
        // ignored.
        if (new ScriptManager("badgeManager").Text("getModelStr", badgeId, badgeStarId).Split('-') is [var path, var scale, ..])
            LoadModel(holder, path, scale, ref badgeTitleModProxy, GamePoolManager.PoolType_BadgeTitleMod, onBadgeTitleLoaded);
    }

    void LoadModel(Transform holder, string path, string scale, ref AssetGameObjectProxy? proxy, string pool, AssetGameObjectProxy.OnAssetGameObjectProxyCreate loaded)
    {
        // The scale goes on "mod", not on the model: "mod" stays when models change, and the model
        // hung beneath it takes the scale on.
        if (holder.Find("mod") is { } place) place.LocalScale = new(ConfigXml.Float(scale));
        var models = GamePoolManager.getInstance();
        // The old model goes back to its pool before the same field is filled with the next one.
        // The pool name has to be the one it was loaded for.
        models.RecycleAssetObjectProxy(ref proxy, pool);
        models.LoadPooled(ref proxy, path, GameAssetType.GameAsset_Avatar, loaded, isImportRes: IsOwn);
    }

    void onTitleLoaded(AssetGameObjectProxy proxy)
    {
        // A load that ends after another title was asked for is dropped here. Place runs before
        // the children are counted, so a model with fewer than two children is still hung up, but
        // gets no sorting order and no effect object.
        if (!ReferenceEquals(proxy, titleModProxy) || Place(proxy, TitleShowElementType.ModeTitle) is not { ChildCount: > 1 } model) return;
        titleEffectObject = model.Child(1).Owner;
        foreach (var renderer in model.Owner.FindAllBelow<Renderer>()) renderer.SortingOrder = 1;
        if (!AvatarTitleManager.effectVisible) titleEffectObject.Active = false;
    }

    void onBadgeTitleLoaded(AssetGameObjectProxy proxy)
    {
        // The proxy is checked first, so that an outdated model is never hung up.
        if (ReferenceEquals(proxy, badgeTitleModProxy) && Place(proxy, TitleShowElementType.BadgeModeTitle) is { } model) tryCallLuaFunction("onBadgeSortOrder", model);
    }

    /// <summary>
    /// Hangs a loaded model under "mod" and gives it back, or null when the model, the holder or
    /// "mod" is missing. The model keeps its local values under the new parent and takes over the
    /// layer of "mod", and the plate's position is worked out anew.
    /// </summary>
    Transform? Place(AssetGameObjectProxy proxy, TitleShowElementType kind)
    {
        if (proxy.getTransform() is not { } model || NodeOf(kind)?.Find("mod") is not { } place) return null;
        UIManager.getInstance().ActiveGameTransform(place);
        model.SetParent(place, false);
        CommonUtils.setObjectLayerId(model.Owner, place.Owner.Layer, true, -1);
        refreshSelfPosition();
        return model;
    }

    public void SetTitleEffectVisible(bool visible)
    {
        // The wish isn't stored: without a living effect object it is lost, and a title loaded
        // later goes by AvatarTitleManager.effectVisible.
        if (titleEffectObject.Alive()) titleEffectObject.Active = visible && rootActave;
    }

    void ReturnModels()
    {
        GamePoolManager.getInstance().RecycleAssetObjectProxy(ref titleModProxy, GamePoolManager.PoolType_TitleMod);
        GamePoolManager.getInstance().RecycleAssetObjectProxy(ref badgeTitleModProxy, GamePoolManager.PoolType_BadgeTitleMod);
        titleEffectObject = null;
        // The cur ids must be zeroed, too. Otherwise the next avatar with the same title would
        // look as if it were loaded already, and get no model.
        titleId = currentTitleId = badgeId = badgeStarId = curBadgeId = curBadgeStarId = 0;
    }
}
