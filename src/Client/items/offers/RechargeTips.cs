namespace Client;

/// <summary>Shows for a while what the first purchase brings, then leaves by itself.</summary>
public sealed class RechargeTips : UIControllerBase
{
    const string Offers = "rechargeFirstManager";

    float curTime = 10;
    Animator? anim;

    public override void Init()
    {
        base.Init();
        anim = GetComponent<Animator>();
        anim?.Enabled = false;
        registerBtnClick("tips/CommonButton", _ => onRechargeClick());
        registerBtnClick("tips/CloseButton", _ => closeTips());
        if (Ask("getWeaponModel") is ModeBaseVo model) ShowModel(model);
        if (Ask("getFightNum") is { } power) this.Part<Text>("tips/fightNum/fightNumText")?.Value = power.ToString()!;
    }

    static object? Ask(string question) => DataManager.getInstance().CallLuaDataManagerFunction(Offers, question, (object?)null) is [var answer, ..] ? answer : null;

    void ShowModel(ModeBaseVo model)
    {
        if (this.Part<UI3dModelCreater>("tips/model") is not { } creater) return;
        creater.setTagLayerId(EngineConfig.uiLayerId);
        // In front of the panel.
        int order = (Owner.FindAbove<Canvas>()?.SortingOrder ?? 0) + 1;
        creater.setLoadFinishFun(_ =>
        {
            if (creater.OrNull()?.getObj() is { } body) UIMiscUtils.setParticleEffectSorttingOrder(body, order);
        });
        creater.CreateHorseModel(model);
        creater.Transform.LocalPosition = new(model.showX, model.showY, 0);
        creater.Transform.LocalScale = new(model.showMeshScale);
    }

    public override void OnFrame()
    {
        if (curTime <= 0) return;
        curTime -= GameTime.Delta;
        if (curTime <= 0) closeTips();
    }

    // The clip ends with onCloseUI.
    void closeTips() => anim.OrNull()?.Enabled = true;

    void onRechargeClick()
    {
        UIManager.getInstance().Show(UINameDict.RechargeFirstUi);
        onCloseUI();
    }

    public void onCloseUI() => Close();
}
