namespace Client;

/// <summary>Turns the model of a window back to its rest, unless the player is turning it.</summary>
[LuaVisible]
public sealed class UIWarshipRotationCom : Component
{
    const float Speed = 2;
    const float Close = 0.5f;

    public Quaternion targetAngels;
    public bool isStart;
    /// <summary>The rest, in degrees, from which <see cref="targetAngels"/> is made.</summary>
    public Vector3 rotate = new(0, 218, 0);
    public float rotBackSpeed = 3;

    UI3dModelCreater? model;
    ModRotate? rotateModel;

    public override void OnCreated()
    {
        model = GetComponent<UI3dModelCreater>();
        targetAngels = Geo.FromEuler(rotate);
    }

    public override void OnFrame()
    {
        if (isStart) rotationToTargetAngels(targetAngels, Speed);
    }

    /// <summary>One step towards a turn.</summary>
    public void rotationToTargetAngels(Quaternion angels, float rotateSpeed)
    {
        if (!model.Alive() || model.getObj() is not { } shown || model.getTransformForPos() is not { } body) return;
        if (Input.Button(0))
        {
            if (!rotateModel.Alive()) rotateModel = shown.GetComponent<ModRotate>();
            if (rotateModel.Alive() && rotateModel.IsTouchMod(Input.PointerPosition)) return;
        }
        var turned = Geo.Slerp(body.Rotation, angels, GameTime.Delta * rotateSpeed);
        body.Rotation = Geo.Angle(angels, turned) < Close ? angels : turned;
    }
}
