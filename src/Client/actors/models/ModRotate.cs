namespace Client;

public enum ControlType { mouseControl, touchControl }

/// <summary>Turning by horizontal drags, with a run-out.</summary>
public abstract class DragRotation : Component
{
    const float Grip = 0.5f;

    public ControlType controlType;
    /// <summary>Degrees for each unit of speed and second.</summary>
    public float rotSpeedScalar = 20;
    public float currentSpeed;
    /// <summary>How fast the run-out ends.</summary>
    public float timeScalar = 3.5f;
    public bool validTouch;

    public abstract bool IsTouchMod(Vector2 point);

    public override void OnFrame()
    {
        float seconds = GameTime.Delta;
        if (seconds <= 0) return;
        if (controlType == ControlType.touchControl) FollowTouch(seconds);
        else if (!Input.Button(0)) Decelerate(seconds);
        else if (IsTouchMod(Input.PointerPosition)) Accelerate(seconds);
        if (currentSpeed != 0) Transform.Rotate(-Vector3.UnitY, seconds * currentSpeed * rotSpeedScalar);
    }

    void FollowTouch(float seconds)
    {
        if (Input.TouchCount > 0)
        {
            var touch = Input.GetTouch(0);
            if (touch.Phase == TouchPhase.Began)
            {
                currentSpeed = 0;
                validTouch = IsTouchMod(touch.Position);
            }
            else if (touch.Phase is TouchPhase.Ended or TouchPhase.Canceled) validTouch = false;
            else if (touch.Phase == TouchPhase.Moved && validTouch) Accelerate(seconds);
        }
        if (!validTouch) Decelerate(seconds);
    }

    void Accelerate(float seconds) => currentSpeed = Geo.Lerp(currentSpeed, Input.Axis("Mouse X") / seconds, seconds * Grip);
    void Decelerate(float seconds) => currentSpeed = Geo.Lerp(currentSpeed, 0, timeScalar * seconds);
}

/// <summary>Lets the player turn a model in a window.</summary>
[LuaVisible]
public sealed class ModRotate : DragRotation
{
    /// <summary>Where a drag surely means the model.</summary>
    public RectNode? clickRect;

    public override void OnFirstFrame() => controlType = ControlType.touchControl;

    /// <summary>A drag beside the rectangle counts too, except on a joystick.</summary>
    public override bool IsTouchMod(Vector2 point) =>
        // The model may come into its window later than its first frame.
        (clickRect.Alive() && Owner.FindAbove<Canvas>() is { } canvas && RectNode.Contains(clickRect, point, canvas.ShownBy))
        || !UIManager.getInstance().IsPointerOverJoystickUIObject(null);
}

/// <summary>Lets the player turn a model that stands in a scene.</summary>
[LuaVisible]
public sealed class CreateRoleModRotate : DragRotation
{
    const float Reach = 500;

    public Camera? modCamera;

    public void setModCamera(Camera? camera) => modCamera = camera;

    public override bool IsTouchMod(Vector2 point) =>
        modCamera.Alive() && Physics.Ray(modCamera.ScreenRay(point), Reach, Layers.Mask("Role"), out _);
}

/// <summary>Spins an object about its own axes.</summary>
[LuaVisible]
public sealed class ModelSelfRotationCom : Component
{
    /// <summary>Degrees a second about each axis.</summary>
    public Vector3 speed = Vector3.One;

    bool isStar;
    Vector3 orginRotation;
    Vector3 tempRoation;

    public override void OnFirstFrame()
    {
        orginRotation = Transform.LocalEuler;
        tempRoation = orginRotation;
    }

    /// <summary>Begins at the angles that the object had first.</summary>
    public void starPlay(bool on)
    {
        if (isStar == on) return;
        isStar = on;
        if (on) tempRoation = orginRotation;
    }

    public override void OnFrame()
    {
        if (!isStar) return;
        tempRoation += GameTime.Delta * speed;
        Transform.LocalEuler = tempRoation;
    }
}
