/*
 * Shows the figure of the new rage rank in a window and leads it through its animations. Init sets
 * the load handler, OnShow asks for the model, and onModelLoadFinish starts the display animation
 * once the model is there. OnFrame then waits for its end and calls onPlayAniComplete, which plays
 * the rank's skill and returns the figure to idle. needUpdate is true only during that wait.
 */
namespace Client;

/// <summary>Celebrates a new rank of rage: the figure shows itself, strikes with the new skill, and stands.</summary>
public sealed class AngerySkillLevelUpShow : UIFrameElementBase
{
    const string Display = "roleDisplay_ui", Idle = "ui_idle";

    UI3dModelCreater? roleModel;
    Animator? roleAnimator;
    /// <summary>The figure still shows itself.</summary>
    bool needUpdate;

    public override void Init()
    {
        base.Init();
        roleModel = this.Part<UI3dModelCreater>("roleModel");
        roleModel?.setNeedPlayDisplayAni(false);
        roleModel?.setModeUseInUI(false);
        roleModel?.setLoadFinishFun(onModelLoadFinish);
        registerBtnClick("okButton", _ => onOkBtnClick());
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(SceneEvent.SCENE_RECONNECT_SHOW, onCloseThis);
    }

    public override void OnShow(object? data)
    {
        base.OnShow(data);
        EventManager.getInstance().Send(UIEvent.SET_FRAMETITLE_VISIBLE, false);
        var self = GameMain.getInstance().m_SelfPlayer;
        // Without a current rank no model is asked for, and the window opens without a figure.
        if (SkillManager.getInstance().getCurAngerySkillLevelVo() is { } rank)
            roleModel.OrNull()?.CreateModel(SkillPictures.Figure(self, (uint)rank.getAngeryBodyIdByJob(self.getJob())));
    }

    public override void OnHide()
    {
        base.OnHide();
        // Ends the wait, so a window hidden halfway doesn't start the strike later.
        needUpdate = false;
        roleModel.OrNull()?.destroyCurMagic();
    }

    void onModelLoadFinish(AssetGameObjectProxy proxy)
    {
        roleAnimator = proxy.getInstObj()?.FindBelow<Animator>();
        // Without an animator needUpdate stays false, and the figure simply stands.
        if (roleAnimator == null) return;
        roleAnimator.Play(Display);
        needUpdate = true;
    }

    public override void OnFrame()
    {
        if (!needUpdate || !roleAnimator.Alive()) return;
        var now = roleAnimator.Current();
        // Time counts in lengths of the animation, so 1 is one full run. The name is tested too,
        // since another state may be current whose time says nothing about the display.
        if (now.Is(Display) && !now.Loops && now.Time >= 1) onPlayAniComplete();
    }

    public void onPlayAniComplete()
    {
        // Cleared before anything else, so that OnFrame can't finish the same display twice.
        needUpdate = false;
        if (roleModel == null) return;
        roleModel.destroyCurMagic();
        AngerySkillMainUI.PlayOn(roleModel, SkillManager.getInstance().getCurAngerySkillLevelVo());
        roleAnimator.OrNull()?.Play(Idle);
    }

    public void onOkBtnClick()
    {
        removeEventListen(SceneEvent.SCENE_RECONNECT_SHOW);
        UIManager.getInstance().HideMainFrame();
    }

    public bool onCloseThis(string eventName, object? data)
    {
        onOkBtnClick();
        return true;
    }

    public bool onWinOpenFrameElement(string eventName, object? data) => onCloseThis(eventName, data);
}
