/*
 * Drives a looping effect from elapsed time instead of a tween. starPlay switches it on and notes
 * the time; OnFrame then turns the seconds since into a phase and writes scale, height or turn
 * from it. Swings are measured from midScale or from the position recorded at creation, so errors
 * do not add up from frame to frame.
 */
namespace Client;

public enum UISIMPLEEFFECT_TYPE { UI_SCALE = 1, UI_UPANDDOWN, UI_CIRLE }
public enum UISIMPLEEFFECT_START_TYPE { MIDLE = 1, TOP, BUTTOM }
public enum UISIMPLEEFFECT_ROATE_TYPE { POSITIVE = 1, NEGATIVE }

/// <summary>Pulses, bobs or spins its object without end.</summary>
[LuaVisible]
public sealed class UISimpleEffectCom : Component
{
    public UISIMPLEEFFECT_TYPE effectType = UISIMPLEEFFECT_TYPE.UI_SCALE;
    /// <summary>Where the swing begins.</summary>
    public UISIMPLEEFFECT_START_TYPE moveType = UISIMPLEEFFECT_START_TYPE.MIDLE;
    public UISIMPLEEFFECT_ROATE_TYPE rotationType = UISIMPLEEFFECT_ROATE_TYPE.POSITIVE;
    public Vector3 midScale = Vector3.One;
    /// <summary>How far it swings: in scale, or in units.</summary>
    public float offest = 10;
    /// <summary>Radians a second.</summary>
    public float speed = 2;

    bool isStar;
    float starTime;
    Vector3 orginPos, orginScale;

    public override void OnCreated() => (orginPos, orginScale) = (Transform.LocalPosition, Transform.LocalScale);

    public void starPlay(bool action)
    {
        // A repeated start must not reset starTime, or the effect would jump back to its first
        // phase.
        if (action == isStar) return;
        isStar = action;
        if (action) starTime = GameTime.Now;
        else Transform.LocalScale = orginScale;
    }

    public override void OnFrame()
    {
        if (!isStar) return;
        var phase = (GameTime.Now - starTime) * speed;
        if (effectType == UISIMPLEEFFECT_TYPE.UI_CIRLE)
        {
            var angle = float.RadiansToDegrees(phase) % 360;
            // With a phase of pi/2 the angle is 90, so POSITIVE sets 270 and NEGATIVE sets 90.
            Transform.LocalEuler = new(0, 0, rotationType == UISIMPLEEFFECT_ROATE_TYPE.POSITIVE ? 360 - angle : angle);
            return;
        }
        // The added phase picks the first value: the sine starts at 0 for MIDLE, 1 for TOP and -1
        // for BUTTOM, so an offest of 10 begins at 0, 10 or -10.
        var swing = offest * MathF.Sin(phase + moveType switch
        {
            UISIMPLEEFFECT_START_TYPE.TOP => MathF.PI / 2,
            UISIMPLEEFFECT_START_TYPE.BUTTOM => MathF.PI * 3 / 2,
            _ => 0,
        });
        if (effectType == UISIMPLEEFFECT_TYPE.UI_SCALE) Transform.LocalScale = new(midScale.X + swing, midScale.Y + swing, 1);
        else Transform.LocalPosition = new(orginPos.X, orginPos.Y + swing, 1);
    }
}
