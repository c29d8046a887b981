/*
 * Shows a card with a weapon model and a fight number that the script supplies, then lets it leave
 * after a countdown. Init fills the card and holds the animator still. OnFrame counts down, and at
 * the end it enables the animator, as the close button does, and the clip's end closes the window.
 * The recharge button opens its own window and closes this one without the clip.
 */
namespace Client;

/// <summary>Shows for a while what the first purchase brings, then leaves by itself.</summary>
public sealed class RechargeTips : UIControllerBase
{
    static readonly ScriptManager offers = new("rechargeFirstManager");

    float curTime = 10;
    Animator? anim;
    NewsCard? card;
    SceneObject? body;

    public override void Init()
    {
        base.Init();
        anim = GetComponent<Animator>();
        card = GetComponent<NewsCard>();
        body = this.Part("tips/model");
        // Held until closeTips, since a running animator would play the closing clip at once.
        anim?.Enabled = false;
        registerBtnClick("tips/CommonButton", _ => onRechargeClick());
        registerBtnClick("tips/CloseButton", _ => closeTips());
        if (offers.Get<ModeBaseVo>("getWeaponModel") is { } model) ShowModel(model);
        if (offers.Text("getFightNum") is { Length: > 0 } power) this.Part<Text>("tips/fightNum/fightNumText")?.Value = power;
    }

    void ShowModel(ModeBaseVo model)
    {
        if (this.Part<UI3dModelCreater>("tips/model") is not { } creater) return;
        creater.setTagLayerId(EngineConfig.uiLayerId);
        // In front of the panel.
        int order = (Owner.FindAbove<Canvas>()?.SortingOrder ?? 0) + 1;
        // Set before the model is requested, so that the handler is in place whenever loading
        // ends; by then the creater may be gone, hence the check.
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
        // Another card may stand before it, through which the model would show.
        bool covered = card.OrNull()?.IsCovered == true;
        if (body.Alive() && body.Active == covered) body.Active = !covered;
        // Time stands still while the card is covered. Once curTime has reached zero this returns
        // early, so the countdown starts the clip only once.
        if (curTime <= 0 || covered) return;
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
