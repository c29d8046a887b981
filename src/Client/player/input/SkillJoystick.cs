/*
 * Reads the thumb after JoystickBase has handled each pointer event and hands the position to the
 * callbacks for press and drag; a release carries none.
 */
namespace Client;

/// <summary>Aims a skill: reports where the thumb is, with the rim at length 1.</summary>
[LuaVisible]
public sealed class SkillJoystick : JoystickBase
{
    public Action<Vector2>? onJoystickDownEvent, onJoystickMoveEvent;
    public Action? onJoystickUpEvent;

    public override void OnCreated()
    {
        initPos();
        limitThumbPosInOutCircle = true;
        outerCircleRadius = 130;
    }

    /// <summary>The joystick was put elsewhere.</summary>
    public void onPosChangedMessage() => initPos();

    /// <summary>
    /// A thumb 65 units right of the centre gives (0.5, 0) with the radius of 130. Without a living
    /// thumb the answer is the zero vector.
    /// </summary>
    Vector2 ThumbPosition => thumbTrans.Alive() ? thumbTrans.LocalPosition.AsVector2() / outerCircleRadius : default;

    protected override void DoPointerDown(PointerEvent e)
    {
        base.DoPointerDown(e);
        onJoystickDownEvent?.Invoke(ThumbPosition);
    }

    public override void OnDrag(PointerEvent e)
    {
        base.OnDrag(e);
        onJoystickMoveEvent?.Invoke(ThumbPosition);
    }

    protected override void DoPointerUp(PointerEvent e)
    {
        base.DoPointerUp(e);
        onJoystickUpEvent?.Invoke();
    }
}
