/*
 * Puts a dot on the node it belongs to and keeps its visibility in step with the condition values
 * in GamePromptMarkManager. setConditionInfo stores the configuration and calls setPromptMark,
 * which loads the dot the first time it has to be lit and afterwards only switches it on and off.
 * From the first frame until destruction the UpdatePromptMark event leads to the same check, so
 * later changes of a value arrive without polling.
 */
namespace Client;

/// <summary>Shows a red dot on its node while one of the dot's conditions is lit.</summary>
public sealed class GamePromptMarkCom : Component
{
    const string DotTemplate = "Prefab/UI/commonPrefabs/gamePromptMarkImg";
    static readonly Vector2 hallOffset = new(1, 2);

    GamePromptMarkCfgVo? promptMarkCfgVo;
    AssetGameObjectProxy? promptMarkImgProxy;

    public override void OnFirstFrame()
    {
        EventManager.getInstance().Add(GamePromptMarkManager.UpdatePromptMark, OnValueChanged);
        setPromptMark();
    }

    public override void OnDestroyed()
    {
        EventManager.getInstance().Rem(GamePromptMarkManager.UpdatePromptMark, OnValueChanged);
        promptMarkImgProxy?.destroy();
    }

    public void setConditionInfo(GamePromptMarkCfgVo? cfgVo)
    {
        if (cfgVo == null) return;
        promptMarkCfgVo = cfgVo;
        setPromptMark();
    }

    public string getCurConditionStr() => promptMarkCfgVo?.conditionStr ?? "";

    bool OnValueChanged(string eventName, object? name)
    {
        // Only a change of one of this dot's own conditions leads to a new check; data that is not
        // a string matches as null.
        if (promptMarkCfgVo?.conditionArr?.Contains(name as string) == true) setPromptMark();
        return true;
    }

    bool NeedShowMark => promptMarkCfgVo?.conditionArr?.Any(name => GamePromptMarkManager.getInstance().IsLit(name ?? "")) == true;

    public void setPromptMark()
    {
        var shown = NeedShowMark;
        // The proxy is set as soon as loading begins, so a second call before the dot exists does
        // not start a second load.
        if (promptMarkImgProxy != null)
        {
            promptMarkImgProxy.SetActive(shown);
        }
        else if (shown)
        {
            promptMarkImgProxy = AssetGameObjectProxy.Create();
            promptMarkImgProxy.LoadRes(DotTemplate, GameAssetType.GameAsset_Prefab, OnDotCreated);
        }
    }

    void OnDotCreated(AssetGameObjectProxy proxy)
    {
        if (promptMarkCfgVo is not { } dot || proxy.getTransform() is not RectNode image) return;
        image.SetParent(Transform, false);
        image.Owner.SetLayerBelow(Owner.Layer);
        image.AnchoredPosition = new Vector2(dot.offsetX, dot.offsetY) + (AppConst.isPzGame() ? hallOffset : default);
        image.LocalScale = new(dot.scaleNum);
        // Values may have changed while the template was loading, so the state is asked for again
        // here instead of being carried over from the request.
        image.Owner.Active = NeedShowMark;
    }
}
