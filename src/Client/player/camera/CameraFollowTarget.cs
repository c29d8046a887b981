namespace Client;

/// <summary>Why the camera may turn behind the player; it does while both hold.</summary>
public enum EAutoLookAtPlayerBehindType { Auto_Move = 1, Map_Area = 2 }

/// <summary>
/// Places the camera rig behind and above its target after every frame, so that nothing trembles, and then the head titles.
/// </summary>
[LuaVisible]
public sealed partial class CameraFollowTarget : Component
{
    const float TurnSpeed = 2;
    const float DragSpeed = Geo.ToDegrees * 0.2f;
    const float TitleDelay = 0.5f;

    /// <summary>While it is set, the camera places the head titles.</summary>
    public static bool CameraFollowEnable;
    static CameraFollowTarget? latest;

    /// <summary>Horizontal distance from the point that the camera looks at.</summary>
    public float startingDistance = 7.12f;
    public float maxDistance = 40;
    public float minDistance = 3;
    /// <summary>Change of distance per second while the wheel turns.</summary>
    public float zoomSpeed = 30;
    /// <summary>Height of the point that the camera looks at, above the target.</summary>
    public float targetHeight = 1.21f;
    public float cameraPitchAngle = 35;
    /// <summary>The camera's yaw in degrees.</summary>
    public float rotateY = 225;

    Quaternion cameraAddRotate = Quaternion.Identity;
    const int autoLookStete = 1 << (int)EAutoLookAtPlayerBehindType.Auto_Move | 1 << (int)EAutoLookAtPlayerBehindType.Map_Area;
    BitStateUtil autoLookAtPlayerState;
    Transform? autoLookTarget;
    DelayExecute? titleUpdate;

    public Transform? target { get; set; }

    public void setTarget(Transform? newTarget)
    {
        if (!newTarget.Alive()) return;
        target = newTarget;
        Transform.Position = newTarget.Position;
        // A new rig joins the frames with the next one, and this one is seen already.
        Turn();
        Place(newTarget.Position + new Vector3(0, targetHeight, 0));
        LaterUpdateMainPlayerTitlePos();
    }

    [LuaHidden] public override void OnFirstFrame() => Follow();

    [LuaHidden]
    public override void OnEnabled()
    {
        Follow();
        LaterUpdateMainPlayerTitlePos();
    }

    [LuaHidden]
    public override void OnDisabled()
    {
        CutSkillCamera();
        // The rig of the old map may end after the one of the new map has begun.
        if (ReferenceEquals(latest, this)) CameraFollowEnable = false;
    }

    [LuaHidden]
    public override void OnDestroyed()
    {
        OnDisabled();
        tween?.Kill();
        titleUpdate?.Destroy();
    }

    void Follow()
    {
        CameraFollowEnable = true;
        latest = this;
    }

    [LuaHidden]
    public override void OnAfterFrame()
    {
        if (!target.Alive()) return;
        if (useSkillCamera)
        {
            if (!PlaySkillCamera()) return;
        }
        else
        {
            Zoom();
        }
        Turn();
        Place(target.Position + new Vector3(0, targetHeight, 0));
        UIManager.getInstance().m_titleManager.OrNull()?.updateTitlePosition();
    }

    void Zoom()
    {
        float wheel = Input.Axis("Mouse ScrollWheel");
        // A list under the pointer scrolls instead. The words of a hint give way.
        if (wheel == 0 || PointerHub.Current.Cast(Input.PointerPosition).Exists(static hit => !hit.Graphic.GivesWay)) return;
        float step = GameTime.Delta * zoomSpeed;
        startingDistance = wheel > 0 ? Math.Max(startingDistance - step, minDistance) : Math.Min(startingDistance + step, maxDistance);
    }

    void Turn()
    {
        if (autoLookAtPlayerState.isSame(autoLookStete) && autoLookTarget.Alive())
        {
            rotateY %= 360;
            rotateY += Geo.DeltaAngle(rotateY, autoLookTarget.Euler.Y) * Math.Min(TurnSpeed * GameTime.Delta, 1);
            cameraAddRotate = Geo.FromEuler(0, rotateY, 0);
        }
        else if (AppConst.FIXCameraMode)
        {
            cameraAddRotate = Geo.FromEuler(0, rotateY, 0);
        }
        else if (IsDragged())
        {
            float x = Input.Axis("Mouse X"), y = Input.Axis("Mouse Y");
            var angles = Geo.ToEuler(cameraAddRotate);
            if (x != 0 || y != 0) cameraAddRotate = Geo.FromEuler(angles.X - y * DragSpeed, angles.Y + x * DragSpeed, 0);
        }
    }

    static bool IsDragged()
    {
        if (DataManager.getInstance().m_isSceneLoading || !(Input.Button(0) || Input.Button(1) || Input.Button(2))) return false;
        var ui = UIManager.getInstance();
        return !ui.isAnyJoystickMoving() && !ui.IsPointerOverJoystickUIObject(null);
    }

    void Place(Vector3 lookAt)
    {
        float height = MathF.Tan(cameraPitchAngle * Geo.ToRadians) * startingDistance;
        var place = lookAt - cameraAddRotate.Rotate(Vector3.UnitZ) * startingDistance + new Vector3(0, height, 0);
        var rig = Transform;
        if (Vector3.Distance(place, lookAt) < minDistance && Vector3.Distance(place, rig.Position) < minDistance) return;
        rig.Position = place;
        rig.LookAt(lookAt);
    }

    /// <summary>Sets or clears one reason to look at the player from behind.</summary>
    public void setAutoLookAtPlayerBehindState(int state, bool boo, Transform? autoLookTrans)
    {
        autoLookTarget = autoLookTrans;
        autoLookAtPlayerState.setState(boo, state);
    }

    public void setNeedLookAtPlayer()
    {
        if (isNeedLookAtPlayer == 1) autoLookAtPlayerState.setState(true, (int)EAutoLookAtPlayerBehindType.Map_Area);
    }

    public void LaterUpdateMainPlayerTitlePos() => (titleUpdate ??= new DelayExecute(TitleDelay, UpdateMainTitlePos)).Execute();

    public void UpdateMainTitlePos() => GameMain.getInstance().OrNull()?.m_SelfPlayer.updateTitlePosition();

    public void debugInfo() =>
        Util.Log($"pitch:{cameraPitchAngle},sdis:{startingDistance},fov:{CameraManager.getInstance().getMainCamera()?.FieldOfView}");

    public void resetStartingDistance() { }
}
