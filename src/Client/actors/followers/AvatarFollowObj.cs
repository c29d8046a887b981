/*
 * Moves a model around its owner by turning a pivot and sliding its child "point" along the
 * pivot's forward axis. OnAfterFrame picks Follow or Circle by the owner's state, both of which
 * change only the pivot's yaw and the extra distance; PlacePoint turns that distance into a place,
 * which is copied to the model. In Lock_Follow none of that runs: the model hangs below the
 * owner's own transform. Models come through loadFollowRes, or through loadChildrenFollowRes for
 * one with copies on its bones. Owner and follow mode have to be set before loading, because the
 * callbacks read them.
 */
namespace Client;

/// <summary>
/// A magic weapon or a guard that circles its owner. This object is the pivot; its child "point" is the place on the circle.
/// While the owner walks, the pivot swings behind it. The steps are those of 45 frames a second.
/// </summary>
[LuaVisible]
public sealed class AvatarFollowObj : ModelFollower
{
    const string Pool = "FollowModel";
    const float MAX_FOLLOWDIS = 0.8f, MAX_FOLLOWDIS1 = 1.5f;
    const float Breath = 0.01f, DrawIn = 0.02f, TurnStep = 1, TurnTolerance = 5;

    public float rotateDistance = 2;
    /// <summary>Degrees a second around an owner who stands.</summary>
    public float rotateSpeed = 60;
    public float followDis = 0.5f;
    public float hight = 1.5f;
    public bool clockwise = true;
    [LuaHidden] public float targetRotationOffset;

    bool followMasterDir = true;
    EFollowMode followMode = EFollowMode.Normal_Follow;
    Transform? tPoint;
    // Beyond the distance of the circle.
    float followDistance;
    /// <summary>
    /// Direction of the breathing in Follow: true while the distance shrinks. It flips only beyond
    /// the limits, so between 0.8 and 1.5 the last direction holds.
    /// </summary>
    bool closTo;
    AvatarAssetGameObjectProxy? childDant;
    ChildrenFabaoModelVo? _childrenFabaoModelVo;
    byte _childrenNum;

    bool IsLocked => followMode == EFollowMode.Lock_Follow;
    bool IsOwn => avatar?.isMainRole() == true;

    public override void OnCreated()
    {
        Transform.LocalPosition = default;
        tPoint = Transform.Find("point");
        PlacePoint();
    }

    void PlacePoint()
    {
        if (tPoint.Alive()) tPoint.LocalPosition = new(0, hight, rotateDistance + followDistance);
    }

    public void setOwner(GameAvatar? owner) => avatar = owner;
    public void setFollowMasterDir(bool follow) => followMasterDir = follow;

    [LuaHidden]
    public void setFollowInfoByModeBaseVo(ModeBaseVo row)
    {
        rotateSpeed = row.rotateSpeed;
        followMode = row.followMode;
        // A locked model is carried by its parent, so the component needs no frames of its own.
        Enabled = !IsLocked;
    }

    public void loadFollowRes(string resPath, float scale)
    {
        modScale = scale;
        Release();
        GamePoolManager.getInstance().LoadPooled(ref attendant, resPath, onModCreated, isImportRes: IsOwn);
    }

    /// <summary>A model that carries copies of another one.</summary>
    public void loadChildrenFollowRes(ChildrenFabaoModelVo layout, float scale, int count)
    {
        (_childrenFabaoModelVo, modScale, _childrenNum) = (layout, scale, (byte)count);
        Release();
        attendant = AvatarAssetGameObjectProxy.Create();
        attendant.LoadRes(layout.parentModelPath, GameAssetType.GameAsset_Avatar, onModParentCreated, isImportRes: IsOwn);
    }

    public void removeFollowRes()
    {
        Release();
        PlacePoint();
        Enabled = false;
    }

    void Release()
    {
        childDant?.destroy();
        childDant = null;
        // What carries copies isn't kept for reuse.
        if (attendant is { isPoolObject: false }) attendant.destroy();
        else GamePoolManager.getInstance().RecycleAssetObjectProxy(ref attendant, Pool);
        attendant = null;
    }

    public void onModCreated(AssetGameObjectProxy proxy)
    {
        if (Gone || !ReferenceEquals(proxy, attendant) || Attendant == null) return;
        setAttendant(modScale);
        updateFollowVisible();
        Enabled = !IsLocked;
    }

    public void setAttendant(float scale)
    {
        if (getAttendantTransform() is not { } model) return;
        attendant!.playAni(aniName.Length == 0 ? "idle" : aniName, AnimatorCulling.Stops);
        var lists = World.getInstance();
        // An unlocked model goes below a list of the world, not below the pivot, which is why
        // OnAfterFrame has to copy the point's place to it. If no parent is found, it stays below
        // the one it has.
        var parent = IsLocked ? avatar?.getTransformForPos() : (IsOwn ? lists.mainPlayerTransform : lists.playerListTransform).OrNull();
        if (parent != null) model.SetParent(parent, false);
        model.LocalScale = new(scale);
        model.LocalRotation = Quaternion.Identity;
        if (IsLocked) model.LocalPosition = default;
        else if (tPoint.Alive()) model.Position = tPoint.Position;
    }

    void onModParentCreated(AssetGameObjectProxy proxy)
    {
        if (Gone || !ReferenceEquals(proxy, attendant) || Attendant is not { } model || _childrenFabaoModelVo is not { } layout) return;
        // This must come first: setAttendant writes the scale and, when locked, the position, and
        // the layout's values have to replace them.
        onModCreated(proxy);
        if (IsOwn && model.FindBelow<Animator>() is { } animator) animator.Culling = AnimatorCulling.Always;
        model.Transform.LocalPosition = layout.parentPos;
        model.Transform.LocalScale = layout.parentScale;
        childDant?.destroy();
        childDant = AvatarAssetGameObjectProxy.Create();
        childDant.LoadRes(layout.childModelPath, GameAssetType.GameAsset_Avatar, onModChildrenParentCreated, isImportRes: IsOwn);
    }

    void onModChildrenParentCreated(AssetGameObjectProxy proxy)
    {
        if (Gone || !ReferenceEquals(proxy, childDant) || proxy.getInstObj().OrNull() is not { } child || _childrenFabaoModelVo is not { } layout) return;
        for (int i = 1; i <= _childrenNum; i++)
        {
            // Bones are numbered from 1: a count of 3 asks for bindBones followed by 1, 2 and 3. A
            // number without a bone gets no copy.
            if (UIMiscUtils.findChildTransform(getAttendantTransform(), layout.bindBones + i) is not { } bone) continue;
            var copy = Objects.Clone(child).Transform;
            copy.SetParent(bone, false);
            copy.LocalScale = layout.childrenScale;
            copy.LocalPosition = default;
        }
        // It was only the pattern.
        child.Active = false;
    }

    protected override void updateFollowVisible()
    {
        if (Attendant is not { } model || model.Active == followVisible) return;
        model.Active = followVisible;
        if (followVisible) forceUpdatePos();
    }

    public void forceUpdatePos()
    {
        // This lasts until the next OnAfterFrame that gets to PlacePoint, which puts the point
        // back on the circle.
        if (!IsLocked && tPoint.Alive()) tPoint.Position = Transform.Position;
    }

    public override void OnAfterFrame()
    {
        if (IsLocked || avatar == null || getAttendantTransform() is not { } model || !tPoint.Alive()) return;
        if (avatar.isMoving() || avatar.isJumping()) Follow(avatar);
        else Circle();
        PlacePoint();
        model.Position = tPoint.Position;
        // The camera is looked at as if it stood at the point's height, so the model turns about
        // the vertical axis and doesn't tilt.
        if (followMasterDir && avatar.getTransformForDir() is { } facing) model.Rotation = facing.Rotation;
        else if (CameraManager.getInstance().GetMainCameraObj().OrNull()?.Transform is { } camera) model.LookAt(camera.Position with { Y = tPoint.Position.Y });
    }

    void Follow(GameAvatar owner)
    {
        float yaw = Transform.LocalEuler.Y, facing = owner.getTransformForDir()?.LocalEuler.Y ?? 0;
        // Behind the owner is half a turn away, added or taken off by the side on which yaw lies.
        // With yaw 200, facing 30 and no offset the goal is 210; the pivot gains 1 degree a frame
        // and rests at 205, where the gap is no longer above 5.
        float target = (yaw > facing ? facing + 180 : facing - 180) + targetRotationOffset;
        if (MathF.Abs(yaw - target) > TurnTolerance) Transform.LocalEuler = new(0, yaw + (yaw > target ? -TurnStep : TurnStep), 0);
        if (followDistance > MAX_FOLLOWDIS1) closTo = true;
        else if (followDistance < MAX_FOLLOWDIS) closTo = false;
        // Starting at 0 the distance takes about 150 frames to pass 1.5, then about 70 to fall
        // below 0.8, and so on.
        followDistance += closTo ? -Breath : Breath;
    }

    void Circle()
    {
        float step = rotateSpeed * GameTime.Delta;
        Transform.LocalEuler = new(0, Transform.LocalEuler.Y + (clockwise ? step : -step), 0);
        if (followDistance > 0) followDistance = MathF.Max(0, followDistance - DrawIn);
    }

    public override void OnDestroyed()
    {
        childDant?.destroy();
        attendant?.destroy();
        childDant = attendant = null;
    }
}
