namespace Client;

// HUD widgets that are no windows; each is made when it is first asked for.
public sealed partial class UIManager
{
    static SceneObject? HudPart(string template, Transform? parent)
    {
        var proxy = AssetGameObjectProxy.Create();
        proxy.LoadRes("Prefab/UI/Base/" + template, GameAssetType.GameAsset_Prefab);
        var part = proxy.getInstObj().OrNull();
        if (part == null) proxy.destroy();
        else if (parent != null) part.Transform.SetParent(parent, false);
        return part;
    }

    public void setSkillControllerVisible(bool b) => SetUIActive(UINameDict.SkillControl, b, (int)EUIHideType.CommonOpt);
    public void setGuidePropUIVisible(bool b) => SetUIActive(UINameDict.GuidePropUI, b, (int)EUIHideType.GuidePropUI);
}
