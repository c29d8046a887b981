/*
 * Turns pointer events on a round control into a thumb position, and that position into a yaw for
 * another transform. OnPointerDown and OnPointerUp record the finger in isTouching and pass
 * accepted presses on to DoPointerDown and DoPointerUp, which keep isMoving and switch the
 * keyboard control off and on. A subclass has to call initPos before the first press, since
 * without a thumb neither dragging nor ThumbYaw has any effect. OnFrame looks up the camera
 * transform and then runs onUpdate, where a subclass can apply the yaw.
 */
namespace Client;

/// <summary>A round control whose thumb follows the finger, and which turns the player to where the thumb points, seen from the camera.</summary>
[LuaVisible]
public abstract class JoystickBase : Component, IPointerDown, IPointerUp, IDrag
{
    /// <summary>From an accepted press to its release.</summary>
    public bool isMoving;
    public bool limitThumbPosInOutCircle;
    public float outerCircleRadius;

    protected RectNode? thumbTrans;
    protected Vector2 oldThumbAnchoredPos, oldThumbScreenPos;
    protected Transform? target, targetRot, cameraTrans;
    /// <summary>A finger is down, also when the press was refused.</summary>
    protected bool isTouching;

    public bool IsTouching() => isTouching;
    public virtual bool canUseJoystick() => true;
    public virtual string getThumbPath() => "bg/Thumb";

    /// <summary>
    /// What arrives as camRot is the transform that updateTargetAngles turns; the camera itself is
    /// looked up in OnFrame.
    /// </summary>
    public virtual void setTarget(Transform? targetPos, Transform? camRot) => (target, targetRot) = (targetPos, camRot);

    public void initPos()
    {
        thumbTrans = Transform.Find(getThumbPath()) as RectNode;
        if (thumbTrans == null) return;
        oldThumbAnchoredPos = thumbTrans.AnchoredPosition;
        oldThumbScreenPos = worldPosToScreenPos(thumbTrans.Position);
    }

    public static Vector2 worldPosToScreenPos(Vector3 position) =>
        UIManager.getInstance().GetParentCanvas((int)UICanvasType.StaticCanvas)?.ShownBy is { } camera ? camera.WorldToScreen(position).AsVector2() : default;

    bool screenPosToLocalPos(PointerEvent e, out Vector2 position)
    {
        position = default;
        return Transform is RectNode rect && RectNode.ScreenToLocal(rect, e.Position, e.PressCamera, out position);
    }

    void setInnerCirclePos(PointerEvent e)
    {
        if (!thumbTrans.Alive()) return;
        bool found = screenPosToLocalPos(e, out var point);
        // With a rest position of zero and a radius of 10, a finger at (30, 40) is 50 away, so the
        // thumb goes to (6, 8): the same direction, shortened to the rim.
        if (limitThumbPosInOutCircle && (!found || Vector2.Distance(point, oldThumbAnchoredPos) >= outerCircleRadius))
            point = Geo.Normalized(point) * Math.Min(outerCircleRadius, point.Length());
        thumbTrans.AnchoredPosition = point;
    }

    [LuaHidden]
    public virtual void OnPointerDown(PointerEvent e)
    {
        isTouching = true;
        if (canUseJoystick()) DoPointerDown(e);
    }

    protected virtual void DoPointerDown(PointerEvent e)
    {
        isMoving = true;
        setInnerCirclePos(e);
        SetKeyBoardEnable(false);
        EventManager.getInstance().Send(GameOptEvent.EXECUT_JOYSTICK_OPT);
    }

    /// <summary>
    /// The thumb follows also after a refused press, so its direction is at hand if a subclass
    /// accepts that press later.
    /// </summary>
    [LuaHidden] public virtual void OnDrag(PointerEvent e) => setInnerCirclePos(e);

    [LuaHidden]
    public virtual void OnPointerUp(PointerEvent e)
    {
        isTouching = false;
        // What was begun ends, also when the player has been stunned since.
        if (isMoving || canUseJoystick()) DoPointerUp(e);
        else CentreThumb();
    }

    protected virtual void DoPointerUp(PointerEvent e)
    {
        isMoving = false;
        CentreThumb();
        SetKeyBoardEnable(true);
    }

    static void SetKeyBoardEnable(bool enable)
    {
        if (GameMain.getInstance().OrNull()?.m_SelfPlayer.GetKeyBoardControllerCom().OrNull() is { } keyBoard) keyBoard.Enabled = enable;
    }

    void CentreThumb()
    {
        if (thumbTrans.Alive()) thumbTrans.LocalPosition = default;
    }

    public virtual void Clear()
    {
        // Has to be read before the reset below: DoPointerDown switched the keyboard off, and
        // DoPointerUp isn't run from here.
        if (isMoving) SetKeyBoardEnable(true);
        isTouching = isMoving = false;
        CentreThumb();
    }

    [LuaHidden]
    public override void OnFrame()
    {
        if (!cameraTrans.Alive()) cameraTrans = CameraManager.getInstance().GetTransformForPos();
        onUpdate();
    }

    protected virtual void onUpdate() { }

    /// <summary>False while the thumb is at rest: it points nowhere.</summary>
    protected bool ThumbYaw(out float yaw)
    {
        yaw = 0;
        if (!thumbTrans.Alive() || !cameraTrans.Alive()) return false;
        var thumb = thumbTrans.AnchoredPosition;
        if (thumb.LengthSquared() < 1e-6f) return false;
        // Atan2 gets X first, so the angle runs clockwise from up: a thumb at (10, 0) gives 90,
        // and with the camera at 30 the yaw is 120. The sum isn't wrapped and may pass 360.
        yaw = cameraTrans.Euler.Y + MathF.Atan2(thumb.X, thumb.Y) * Geo.ToDegrees;
        return true;
    }

    protected virtual void updateTargetAngles()
    {
        if (targetRot.Alive() && ThumbYaw(out float yaw)) targetRot.Euler = new Vector3(0, yaw, 0);
    }

    /// <summary>From an angle on the screen to one from the camera's view.</summary>
    public static float UIAngleToCameraAngle(bool isRightQuadrant, float angelUI) => -(angelUI - (isRightQuadrant ? 90 : 270));
}
