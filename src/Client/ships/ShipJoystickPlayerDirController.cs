/*
 * Turns touches on the sea-map joystick into ship movement. While a touch lasts, onUpdate first
 * turns the ship towards the yaw that Sail stored in an earlier frame, then Sail stores the
 * present thumb yaw and sets a move target just ahead of the bow. setShipCfgInfo supplies the
 * start and turning speeds, and StopMove hands the start speed to the player again.
 * MainPlayer.isShipAutomation, which the ship skill bar flips, decides whether letting go stops
 * the ship. Listeners are added and removed in pairs by the lifecycle methods.
 */
namespace Client;

/// <summary>
/// The joystick of sea maps. A ship doesn't snap round: its wheel turns it towards the thumb at its own speed, and each stop makes it begin
/// slowly again. While it sails by itself, letting go leaves it on its way.
/// </summary>
[LuaVisible]
public sealed class ShipJoystickPlayerDirController : JoystickBase
{
    /// <summary>
    /// DirRadius is how far the arrow lies from its anchor; Ahead is how far in front of the ship
    /// moveToForward puts the move target.
    /// </summary>
    const float DirRadius = 100, Ahead = 2;

    /// <summary>Degrees in a second.</summary>
    float wheelSpeed = 100;
    /// <summary>
    /// Like wheelSpeed, a default that holds until setShipCfgInfo replaces it.
    /// </summary>
    float startSpeed = 500;
    /// <summary>
    /// Yaw in degrees, written by Sail and approached by Turn.
    /// </summary>
    float targetAngle;
    /// <summary>
    /// turns is set once the arrow has been aimed and cleared on release; enableMark tells whether
    /// onMoveBreak is hooked to the player; refusalShown keeps the outcome of the last movement
    /// check in Sail.
    /// </summary>
    bool turns, enableMark, refusalShown;
    CharacterControlHelper? ccHelper;
    Image? dirEffectImg, switchCameraBtnImg;

    /// <summary>
    /// Null while there is no game or no player, so users of it here test for that.
    /// </summary>
    static MainPlayer? selfPlayer => GameMain.getInstance().OrNull()?.m_SelfPlayer;

    public override string getThumbPath() => "Thumb";

    [LuaHidden]
    public override void OnCreated()
    {
        dirEffectImg = Transform.Part<Image>("sword");
        initPos();
        limitThumbPosInOutCircle = true;
        outerCircleRadius = 10;
    }

    /// <summary>
    /// These two listeners last until OnDestroyed, while the stop-button listener lives only as
    /// long as the joystick is enabled. A scene that finishes loading while the joystick is
    /// disabled therefore still resets the camera picture.
    /// </summary>
    [LuaHidden]
    public override void OnFirstFrame()
    {
        EventManager.getInstance().Add(GameEvent.SEND_GATHER, onSendGather);
        EventManager.getInstance().Add(SceneEvent.LOAD_SCENE_COMPLETE, onLoadSceneComplete);
        // The button is a sibling, hence the search through the parent. This early return has to
        // stay behind the listeners, which are needed without the button too.
        if (Transform.Parent?.Find("SwitchCameraBtn") is not { } button) return;
        switchCameraBtnImg = button.Owner.GetComponent<Image>();
        button.Owner.GetComponent<Button>()?.OnClick.Add(OnSwitchCameraButtonClick);
    }

    [LuaHidden]
    public override void OnEnabled()
    {
        Fade(0, 0);
        SetJoystickEnable(true);
        EventManager.getInstance().Add(UIEvent.SHIPSTOPBTNCLICK, onShipStopBtnClick);
    }

    [LuaHidden]
    public override void OnDisabled()
    {
        Clear();
        SetJoystickEnable(false);
        EventManager.getInstance().Rem(UIEvent.SHIPSTOPBTNCLICK, onShipStopBtnClick);
    }

    [LuaHidden]
    public override void OnDestroyed()
    {
        EventManager.getInstance().Rem(GameEvent.SEND_GATHER, onSendGather);
        EventManager.getInstance().Rem(SceneEvent.LOAD_SCENE_COMPLETE, onLoadSceneComplete);
    }

    /// <summary>
    /// Acts only on a change of state. Without a player enableMark keeps its old value, so a later
    /// call with the same argument can still take effect.
    /// </summary>
    public void SetJoystickEnable(bool enable)
    {
        if (enable == enableMark || selfPlayer is not { } player) return;
        enableMark = enable;
        // Removing a handler that isn't there does nothing, so this line serves both cases and
        // keeps the handler from being added twice.
        player.onMoveBreak -= onMoveBreak;
        if (enable) player.onMoveBreak += onMoveBreak;
    }

    public void setShipCfgInfo(WarShipConfig ship)
    {
        (startSpeed, wheelSpeed) = (ship.startSpeed, ship.wheelSpeed);
        // Applies the new start speed at once instead of at the next stop.
        onMoveBreak();
    }

    /// <summary>
    /// Keeps the helper until it is no longer alive and then fetches it again from the player; the
    /// result is null when there is none.
    /// </summary>
    public CharacterControlHelper? getCharacterControl()
    {
        if (!ccHelper.Alive()) ccHelper = selfPlayer?.GetCharacterControlHelp();
        return ccHelper.OrNull();
    }

    public void onMoveBreak() => selfPlayer?.setMoveStartSpeed(startSpeed);

    /// <summary>
    /// Without a character control nothing happens, and the start speed isn't set again either.
    /// </summary>
    public void StopMove()
    {
        if (getCharacterControl() is not { } mover) return;
        mover.stopMove();
        onMoveBreak();
    }

    /// <summary>The ship sails straight ahead until it is stopped.</summary>
    public void moveToForward()
    {
        if (getCharacterControl() is not { } mover || !targetRot.Alive()) return;
        // With the ship at (10, 0, 5) and a forward of (0, 0, 1) the target is (10, 0, 7).
        mover.setMoveTarget(targetRot.Position + targetRot.Forward * Ahead, ECharacterControlMoveType.JoystickMove);
        selfPlayer?.StopAutoAttackTarget();
    }

    /// <summary>
    /// The skill bar flips isShipAutomation before it sends this event, so the flag read here is
    /// already the new one: true sets out, false stops.
    /// </summary>
    bool onShipStopBtnClick(string eventName, object? data)
    {
        if (MainPlayer.isShipAutomation) moveToForward();
        else StopMove();
        return true;
    }

    bool onSendGather(string eventName, object? data)
    {
        if (!World.getInstance().isInSeasMap()) return false;
        StopMove();
        return true;
    }

    public void OnSwitchCameraButtonClick() => ShowCamera(CameraManager.getInstance().switchMapCamera(false));

    // Every map begins with its first camera.
    bool onLoadSceneComplete(string eventName, object? data)
    {
        ShowCamera(true);
        return true;
    }

    /// <summary>
    /// True picks mainCameraBtn.png, false assistantCameraBtn.png.
    /// </summary>
    void ShowCamera(bool main)
    {
        UIResManager.getInstance().changeImgSprite(switchCameraBtnImg, $"UITexture/MainUI/joystick/{(main ? "main" : "assistant")}CameraBtn.png", false);
    }

    /// <summary>
    /// The arrow is aimed on the press itself, so a touch without any drag can already turn the
    /// ship.
    /// </summary>
    protected override void DoPointerDown(PointerEvent e)
    {
        base.DoPointerDown(e);
        Fade(1, 0.3f);
        selfPlayer?.OnUserOptionMove();
        adjustDirImg();
    }

    /// <summary>
    /// A drag only aims the arrow and tells the player about it. The steering is done in onUpdate,
    /// so a thumb that is held still goes on steering.
    /// </summary>
    [LuaHidden]
    public override void OnDrag(PointerEvent e)
    {
        selfPlayer?.setTempStopAuto();
        base.OnDrag(e);
        adjustDirImg();
        selfPlayer?.setEnableAddSpeedState(true, MainPlayer.EDisableAddSpeedState.MoveStop);
    }

    protected override void DoPointerUp(PointerEvent e)
    {
        base.DoPointerUp(e);
        Fade(0, 1);
        // Without turns the next touch doesn't turn the ship before its arrow is aimed; without
        // refusalShown its first refusal counts as a new one.
        turns = refusalShown = false;
        LetGo();
    }

    /// <summary>Nobody steers any more, neither by hand nor by keys.</summary>
    internal void LetGo()
    {
        if (!MainPlayer.isShipAutomation) StopMove();
    }

    /// <summary>A window that opens takes the joystick away, and nobody feels the finger leave it.</summary>
    public override void Clear()
    {
        // Tied to isMoving because OnDisabled clears an idle joystick too, and that must not stop
        // a ship which this joystick isn't moving.
        if (isMoving) LetGo();
        base.Clear();
        Fade(0, 0);
    }

    void Fade(float alpha, float seconds)
    {
        if (dirEffectImg.Alive()) dirEffectImg.FadeTo(alpha, seconds);
    }

    void adjustDirImg()
    {
        if (!dirEffectImg.Alive() || !thumbTrans.Alive()) return;
        // The angle is in radians and runs clockwise from straight up, hence sine for x and cosine
        // for y. A quarter turn puts the arrow at (100, 0) and rotates it by -90 degrees.
        float theta = JoystickPlayerDirController.Vector2To360(thumbTrans.AnchoredPosition - oldThumbAnchoredPos);
        var arrow = (RectNode)dirEffectImg.Transform;
        arrow.AnchoredPosition = new Vector2(MathF.Sin(theta), MathF.Cos(theta)) * DirRadius;
        arrow.LocalEuler = new Vector3(0, 0, -theta * Geo.ToDegrees);
        turns = true;
    }

    protected override void onUpdate()
    {
        if (!isTouching) return;
        // Turning comes before sailing so that the move target is laid along the heading already
        // reached in this frame.
        Turn();
        Sail();
    }

    void Turn()
    {
        if (turns) TurnTo(targetAngle);
    }

    /// <summary>Turns the ship for a frame: the shorter way round, and no further than the goal.</summary>
    internal void TurnTo(float yaw)
    {
        if (!targetRot.Alive()) return;
        // DeltaAngle gives the signed shorter way. From 350 to 10 the rest is 20; at 100 degrees a
        // second a frame of 0.05 seconds allows 5, so the yaw becomes 355. Pitch and roll are
        // written as 0.
        float rest = Geo.DeltaAngle(targetRot.Euler.Y, yaw);
        if (rest != 0) targetRot.Euler = new Vector3(0, targetRot.Euler.Y + Geo.MoveToward(0, rest, GameTime.Delta * wheelSpeed), 0);
    }

    void Sail()
    {
        // The argument is true until a check is refused and false while refusals go on, so a held
        // thumb doesn't announce the same refusal in each frame.
        bool can = StateManager.getInstance().canMoveOperator(!refusalShown);
        refusalShown = !can;
        if (!can || selfPlayer is not { } player || !player.isModCreated() || MainPlayer.IsMoveDisableByState(EMoveDisabledState.TUOGUAN)) return;
        // Without a usable thumb direction the earlier targetAngle and move target stay as they
        // are.
        if (!ThumbYaw(out float yaw)) return;
        targetAngle = yaw;
        player.ClearCurrentTarget();
        moveToForward();
    }
}
