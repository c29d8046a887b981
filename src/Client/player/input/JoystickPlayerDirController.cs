/*
 * Steers the player's character by the thumb and shows its direction with an image that circles
 * the control. Pointer events move the thumb, fade the images and start or stop the walk, while
 * onUpdate does the steering frame by frame as long as isTouching holds. Turning has two modes,
 * chosen by rotateSpeed: at once, or step by step towards targetAngle. A press refused at first
 * can still become a walk, because each frame under the finger asks canUseJoystick again.
 */
namespace Client;

/// <summary>The joystick of land maps: while a finger is on it, the player walks to where the thumb points.</summary>
[LuaVisible]
public sealed class JoystickPlayerDirController : JoystickBase
{
    /// <summary>
    /// Compared with ==, which is reliable because rotateSpeed is only assigned, never computed.
    /// </summary>
    const float Unlimited = -1;
    const float AtRest = 0.3f;
    /// <summary>How far ahead the walk's target is kept.</summary>
    const float Ahead = 2;

    /// <summary>
    /// In degrees per second: at 60, a quarter turn takes 1.5 seconds. setRotateLimit copies it, so
    /// a later change counts from its next call.
    /// </summary>
    public float limitRotateSpeed = 60;
    public float dirRadius = 69;

    CharacterControlHelper? ccHelper;
    Image? bkImg, dirEffectImg;
    RectNode? initDirEffectImgArcTransform;
    float targetAngle;
    float rotateSpeed = Unlimited;
    bool refusalShown;

    static MainPlayer? selfPlayer => GameMain.getInstance().OrNull()?.m_SelfPlayer;

    [LuaHidden]
    public override void OnCreated()
    {
        bkImg = Transform.Part<Image>("bg");
        dirEffectImg = Transform.Part<Image>("bg/sword");
        initDirEffectImgArcTransform = dirEffectImg.OrNull()?.Transform as RectNode;
        initPos();
        limitThumbPosInOutCircle = true;
        outerCircleRadius = 10;
    }

    [LuaHidden] public override void OnFirstFrame() => Fade(dirEffectImg, 0, 0);
    [LuaHidden] public override void OnEnabled() => Fade(dirEffectImg, 0, 0);

    [LuaHidden]
    public override void OnDisabled()
    {
        Clear();
        Fade(dirEffectImg, 0, 0);
    }

    static void Fade(Image? image, float alpha, float seconds)
    {
        if (image.Alive()) image.FadeTo(alpha, seconds);
    }

    public override void setTarget(Transform? targetPos, Transform? camRot)
    {
        base.setTarget(targetPos, camRot);
        targetAngle = 0;
        // A new target starts without a limit; setRotateLimit has to be called after this, not
        // before.
        rotateSpeed = Unlimited;
    }

    public void setRotateLimit(bool limit)
    {
        rotateSpeed = limit ? limitRotateSpeed : Unlimited;
        // Starts the goal at the present yaw, or the limited turn would head for an outdated
        // angle.
        if (targetRot.Alive()) targetAngle = targetRot.Euler.Y;
    }

    /// <summary>Tells the player once for each press why it can't move.</summary>
    public override bool canUseJoystick()
    {
        // Asking changes state: the first refusal passes true, the following ones false, until a
        // move is allowed or the finger lifts.
        bool can = StateManager.getInstance().canMoveOperator(!refusalShown);
        refusalShown = !can;
        return can;
    }

    public CharacterControlHelper? getCharacterControl()
    {
        if (!ccHelper.Alive()) ccHelper = selfPlayer?.GetCharacterControlHelp();
        return ccHelper.OrNull();
    }

    protected override void DoPointerDown(PointerEvent e)
    {
        base.DoPointerDown(e);
        Fade(bkImg, 1, 1);
        Fade(dirEffectImg, 1, 0.3f);
        selfPlayer?.OnUserOptionMove();
        // Needs the thumb where the base call has just put it.
        adjustDirImg();
    }

    [LuaHidden]
    public override void OnDrag(PointerEvent e)
    {
        selfPlayer?.setTempStopAuto();
        base.OnDrag(e);
        adjustDirImg();
        if (isMoving) selfPlayer?.setEnableAddSpeedState(true, MainPlayer.EDisableAddSpeedState.MoveStop);
    }

    [LuaHidden]
    public override void OnPointerUp(PointerEvent e)
    {
        base.OnPointerUp(e);
        // Comes after the base call, which may ask canUseJoystick and set the flag again; the next
        // press would then be refused silently.
        refusalShown = false;
    }

    protected override void DoPointerUp(PointerEvent e)
    {
        base.DoPointerUp(e);
        Fade(bkImg, AtRest, 1);
        Fade(dirEffectImg, 0, 1);
        StopWalking();
    }

    void StopWalking()
    {
        getCharacterControl()?.StopSteering();
        selfPlayer?.setEnableAddSpeedState(false, MainPlayer.EDisableAddSpeedState.MoveStop);
    }

    /// <summary>A joystick that goes in the middle of a press hears of no release.</summary>
    public override void Clear()
    {
        // The base call resets isMoving, so the walk has to be stopped first.
        if (isMoving && selfPlayer != null) StopWalking();
        base.Clear();
    }

    void adjustDirImg()
    {
        if (!initDirEffectImgArcTransform.Alive() || !thumbTrans.Alive()) return;
        float angle = Vector2To360(thumbTrans.AnchoredPosition - oldThumbAnchoredPos);
        // A thumb to the right gives a quarter turn: the image sits at (69, 0) with the default
        // radius and is rotated by -90.
        initDirEffectImgArcTransform.AnchoredPosition = new Vector2(MathF.Sin(angle), MathF.Cos(angle)) * dirRadius;
        initDirEffectImgArcTransform.LocalEuler = new Vector3(0, 0, -angle * Geo.ToDegrees);
    }

    /// <summary>Clockwise from up, in radians.</summary>
    public static float Vector2To360(Vector2 testdir)
    {
        // For (-1, 0) this is -π/2, returned as 3π/2. A zero vector gives 0, the same as up.
        float angle = MathF.Atan2(testdir.X, testdir.Y);
        return angle < 0 ? angle + MathF.Tau : angle;
    }

    protected override void onUpdate()
    {
        // Runs without a finger too, so a limited turn is finished after the release.
        updateAngles();
        if (isTouching) UpdateCharacterControlMove();
    }

    void updateAngles()
    {
        if (!targetRot.Alive() || rotateSpeed == Unlimited) return;
        // The yaw reads back as 0 to 360, the goal may lie beyond.
        float rest = Geo.DeltaAngle(targetRot.Euler.Y, targetAngle);
        // From yaw 350 to goal 370 the rest is 20; at speed 60, a frame of 0.05 seconds turns by
        // 3, and the last step stops at the goal.
        if (Math.Abs(rest) > 0.001f) targetRot.Euler = new Vector3(0, targetRot.Euler.Y + Geo.MoveToward(0, rest, GameTime.Delta * rotateSpeed), 0);
    }

    void UpdateCharacterControlMove()
    {
        if (!canUseJoystick() || selfPlayer is not { } player || !player.isModCreated()) return;
        if (MainPlayer.IsMoveStateUse(EMoveDisabledState.SKILL) || MainPlayer.IsMoveDisableByState(EMoveDisabledState.TUOGUAN) ||
            MainPlayer.IsMoveDisableByState(EMoveDisabledState.JUMP) || MainPlayer.IsMoveDisableByState(EMoveDisabledState.WAITECMD)) return;
        // A resting thumb leaves the current target and any attack alone.
        if (!ThumbYaw(out _)) return;
        // A press that was refused is accepted now.
        isMoving = true;
        updateTargetAngles();
        player.ClearCurrentTarget();
        player.StopMoveAndAttack("JoystickPalyerDirController - UpdateCharacterControlMove", false, false);
        // Set anew each frame, the point stays ahead of the player. With a limited turn, Forward
        // lags behind the thumb and the path is a curve.
        if (getCharacterControl() is { } mover && targetRot.Alive() && target.Alive())
            mover.setMoveTarget(targetRot.Position + targetRot.Forward * Ahead, ECharacterControlMoveType.JoystickMove);
    }

    protected override void updateTargetAngles()
    {
        if (MainPlayer.IsMoveDisabled() && !MainPlayer.IsMoveDisableByState(EMoveDisabledState.SKILL_AIM) &&
            !MainPlayer.IsMoveStateUse(EMoveDisabledState.SKILL)) return;
        // Without a limit the transform turns here; with one, only the goal is stored and
        // updateAngles does the turning.
        if (rotateSpeed == Unlimited) touchingForceUpdateTargetDir();
        else if (ThumbYaw(out float yaw)) targetAngle = yaw;
    }

    /// <summary>Turns the player at once: a jump follows the thumb.</summary>
    public void touchingForceUpdateTargetDir()
    {
        // Calls the base version on purpose: the override would call back into this method, and
        // its check for disabled movement is skipped here.
        if (isTouching) base.updateTargetAngles();
    }
}
