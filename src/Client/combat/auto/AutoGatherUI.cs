/*
 * Ties one button and the F key to the player's automatic battle. Both only ask MainPlayer to
 * switch; the picture follows later, when AUTO_ATTACK_STATECHANGE arrives, so a battle begun or
 * ended elsewhere shows as well. Show refreshes once by itself, because that event tells only of
 * changes.
 */
namespace Client;

/// <summary>The button that lets the player fight by itself, and shows whether it does.</summary>
public sealed class AutoGatherUI : UIControllerBase
{
    const string Off = "UITexture/ui_marriage/autoGather1.png", On = "UITexture/ui_marriage/autoGather2.png";

    Image? gatherImage;

    static MainPlayer? Self => GameMain.getInstance().OrNull()?.m_SelfPlayer;

    public override void Init()
    {
        base.Init();
        gatherImage = this.Part<Image>("Button");
        registerBtnClick("Button", onAutoGatherClick);
    }

    public override void AddNetListen()
    {
        base.AddNetListen();
        registEventListen(RoleEvent.AUTO_ATTACK_STATECHANGE, (_, _) =>
        {
            refreshAutoAttackState();
            return true;
        });
    }

    public override void Show(object? data)
    {
        base.Show(data);
        refreshAutoAttackState();
    }

    public override void OnFrame()
    {
        if (Input.AnyKeyDown && Input.KeyDown(Input.KeyLabelled(KeyCode.F)) && MyKeyBoardCharacterController.ReachesGame()) Self?.changeAutoAttackState();
    }

    void onAutoGatherClick(SceneObject button) => Self?.changeAutoAttackState();

    void refreshAutoAttackState()
    {
        // Compares by the order of the enum's members, so moving them changes which picture
        // appears. Without a player the last picture stays.
        if (Self is { } self)
            UIResManager.getInstance().changeImgSourceSprite(gatherImage, self.getAutoAttackState() >= AutoAttackTarget.EAutoAttackState.GoPathTempStopAuto ? On : Off);
    }
}
