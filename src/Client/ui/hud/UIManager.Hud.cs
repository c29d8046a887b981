namespace Client;

// HUD widgets that are no windows; each is made when it is first asked for.
public sealed partial class UIManager
{
    BloodEffManager? _bloodEffMgr;
    BasicFloatManager? _expFloatWordMgr;
    BasicFloatManager? _selfHpFloatWordMgr;
    BasicFloatManager? _proetyFloatWordMgr;
    FightChangeEffect? _fightChangeEffect;
    ChangeSrongerManager? _changeStrongerMenuUI;
    ExpDefficiency? _expDefficiencyText;

    public BloodEffManager? bloodEffMgr =>
        _bloodEffMgr = _bloodEffMgr.OrNull() ?? FloatLayer<BloodEffManager>("blood", UICanvasType.SceneCanvas, "bloodCanvas");

    public BasicFloatManager? expFloatWordMgr =>
        _expFloatWordMgr = _expFloatWordMgr.OrNull() ?? FloatLayer<BasicFloatManager>("expFloatWord", UICanvasType.StaticCanvasTop, "expFloatWordCanvas");

    public BasicFloatManager? selfHpFloatWordMgr =>
        _selfHpFloatWordMgr = _selfHpFloatWordMgr.OrNull() ?? FloatLayer<BasicFloatManager>("hpFloatWord", UICanvasType.StaticCanvasTop, "hpFloatWordCanvas");

    public BasicFloatManager? proetyFloatWordMgr =>
        _proetyFloatWordMgr = _proetyFloatWordMgr.OrNull() ?? FloatLayer<BasicFloatManager>("proetyFloatWord", UICanvasType.EffectsCanvas, "");

    public FightChangeEffect? fightChangeEffect
    {
        get
        {
            if (_fightChangeEffect == null && HudPart("fightChange", GetParentTransform((int)UICanvasType.ToolTipsCanvas)) is { } part)
                _fightChangeEffect = part.GetOrAdd<FightChangeEffect>();
            return _fightChangeEffect;
        }
    }

    public ChangeSrongerManager? m_changeStrongerMenuUI
    {
        get
        {
            if (_changeStrongerMenuUI != null) return _changeStrongerMenuUI;
            if (HudPart("changStrongMenuUI", GetParentTransform((int)UICanvasType.TopPopupCanvas)) is not { } part) return null;
            _changeStrongerMenuUI = ChangeSrongerManager.getInstance();
            _changeStrongerMenuUI.Init(part);
            return _changeStrongerMenuUI;
        }
    }

    public ExpDefficiency? expDefficiencyText
    {
        get
        {
            if (_expDefficiencyText != null) return _expDefficiencyText;
            _expDefficiencyText = HudPart("expDefficiencyText", GetStaticTransform((int)UIStaticLayoutType.BOTTOM_CENTER))?.GetOrAdd<ExpDefficiency>();
            _expDefficiencyText?.Init();
            return _expDefficiencyText;
        }
    }

    static SceneObject? HudPart(string template, Transform? parent)
    {
        var proxy = AssetGameObjectProxy.Create();
        proxy.LoadRes("Prefab/UI/Base/" + template, GameAssetType.GameAsset_Prefab);
        var part = proxy.getInstObj().OrNull();
        if (part == null) proxy.destroy();
        else if (parent != null) part.Transform.SetParent(parent, false);
        return part;
    }

    T? FloatLayer<T>(string template, UICanvasType canvas, string child) where T : Component
    {
        var parent = GetParentTransform((int)canvas);
        if (child.Length > 0) parent = parent?.Find(child).OrNull();
        return HudPart(template, parent)?.GetOrAdd<T>();
    }

    public void ShowFightChange(ulong fightPowerValue, int fightType)
    {
        fightChangeEffect?.SetFightType(fightType);
        fightChangeEffect?.ShowFightChange(fightPowerValue);
    }

    public void hideFightEff() => _fightChangeEffect?.onSetFalse();

    public void ClearAllBloodEffect()
    {
        _selfHpFloatWordMgr.OrNull()?.ClearRuingEffect();
        _bloodEffMgr.OrNull()?.ClearRuingEffect();
        _expFloatWordMgr.OrNull()?.ClearRuingEffect();
    }

    public void cleanExpBlood() => ExpFloatWordMgr.getInstance().onClearGameData();

    public void setExpDefficiencyText()
    {
        if (ScenePlayerService.getInstance().canShowExpDefficiency())
            expDefficiencyText?.setText(UIMiscUtils.numberFormatYi(MainPlayer.killMonsterExp));
        else
            _expDefficiencyText?.clear();
    }

    public Transform? getExpDefficiencyTran() => expDefficiencyText?.Transform;

    public void setSkillControllerVisible(bool b) => SetUIActive(UINameDict.SkillControl, b, (int)EUIHideType.CommonOpt);
    public void setGuidePropUIVisible(bool b) => SetUIActive(UINameDict.GuidePropUI, b, (int)EUIHideType.GuidePropUI);
}
