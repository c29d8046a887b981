/*
 * Sets up the interface root and ties its life to the event bus. OnCreated hands the object to
 * UIManager, looks up the background and low health objects, puts them into their hidden start
 * state and subscribes the handlers last. The first frame then announces the root by an event, and
 * OnDestroyed unsubscribes and releases the loaded picture.
 */
namespace Client;

/// <summary>The object that all windows live under, from start to end. It brings up the window manager.</summary>
public sealed partial class UIRoot : Component
{
    const int NoReason = 0;

    public override void OnCreated()
    {
        Objects.Stay(Owner);
        initDebugShow();
        var manager = UIManager.getInstance();
        // UIManager reaches back through this reference, for instance in ClearBgObjectState.
        manager.m_UIRoot = Owner;
        manager.InitBase();
        var root = Transform;
        bgGroup = root.Part("bgGroup");
        CameraManager.getInstance().cullNoneMatrix(root.Part<Camera>("UI3DObjCamera"));
        bgObject = root.Part("bgGroup/BgImage");
        lowBloodImage = root.Part<Image>("TopPopupCanvas/lowBloodTips");
        if (lowBloodImage != null) lowBloodImage.Owner.Active = false;
        // Needs bgGroup from above, as a missing group is skipped; it also turns the scene camera
        // on.
        setBgObjectActive(false, NoReason);
        bgImage = bgObject?.GetComponent<SpriteRenderer>();
        planeBg = root.Part<MeshRenderer>("bgGroup/PlaneBg");
        if (planeBg != null) planeBg.Owner.Active = false;
        foreach (var (name, handler) in handlers()) EventManager.getInstance().Add(name, handler);
    }

    public override void OnFirstFrame() => EventManager.getInstance().Send(UIEvent.UI_ROOT_CREATE);

    public override void OnDestroyed()
    {
        Destroy();
        assetProxy?.destroy();
        assetProxy = null;
    }

    public void Destroy()
    {
        // Each call of handlers() makes new delegates, but they equal the added ones by target and
        // method.
        foreach (var (name, handler) in handlers()) EventManager.getInstance().Rem(name, handler);
    }

    /// <summary>
    /// Adding and removing both walk this table, so an event entered here is also unsubscribed.
    /// </summary>
    IEnumerable<(string, OnEvent)> handlers() =>
    [
        (UIEvent.SHOW_BGIMG, OnShowBgImg),
        (UIEvent.HIDE_BGIMG, OnHideBgImg),
        (UIEvent.RESET_BGIMG, OnResetBgImg),
        (UIEvent.ADD_LOWBLOODEFF_STATE, OnAddLowBlood),
        (UIEvent.DEL_LOWBLOODEFF_STATE, OnDelLowBlood),
        (UIEvent.NORMAL_SETBG_ACTIVATE, OnSetBgActivate),
        ("onChatMiniUIOpenStateChange", onChatMiniUIOpenStateChange),
    ];

    /// <summary>The debug window opens by itself for developers and in test runs of the game hall.</summary>
    void initDebugShow()
    {
        if (DeveloperMode.On || (AppConst.isPzGame() && MsgHandler.ISTEST)) UIMiscUtils.ShowDebugWinInPhone();
    }
}
