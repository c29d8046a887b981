/*
 * Shows one object at the attacker or the target, either left where it was placed or hung on that
 * body. setParam picks the body and notes its position and id, onSimpleMagicEffectCreate places,
 * turns and shows the loaded object, and Carrier names the transform to hang it on, if there is
 * one. Update keeps it on the right carrier and gives it back when the body is gone or has become
 * another. Destroy ends the effect, as isFinished doesn't.
 */
namespace Client;

/// <summary>One object at the attacker or the target. It may go along with the body or one of its bones.</summary>
public sealed class MagicSimpleEffect : IMagicEffect
{
    /// <summary>
    /// Values of showDirType. With another value, or without a main camera, the object faces as the
    /// attacker does.
    /// </summary>
    const int TargetsFacing = 1, CamerasFacing = 2;

    readonly AssetGameObjectProxy.OnAssetGameObjectProxyCreate placed;
    AvatarAssetGameObjectProxy? resProxy;
    IMagicProxy attacker = null!, dstAvatar = null!, bound = null!;
    MagicData magicData = null!;
    Vector3 effectBindPos;
    ulong boundId;
    int layerId;
    bool carried;

    public MagicSimpleEffect() => placed = onSimpleMagicEffectCreate;

    public void setParam(IMagicProxy attackerIn, IMagicProxy dstAvatarIn, MagicData row, int layer, bool immediate)
    {
        (attacker, dstAvatar, magicData, layerId) = (attackerIn, dstAvatarIn, row, layer);
        // Any value but "enemy" means the attacker. The position is taken now, so an object that
        // loads slowly still appears where the body stood at the start.
        bound = row.bindTarget == "enemy" ? dstAvatarIn : attackerIn;
        (effectBindPos, boundId, carried) = (bound.getPos(), bound.getTempId(), false);
        if (row.EffectPath.Length > 0) EffectObjects.Load(ref resProxy, row, immediate, placed);
    }

    void onSimpleMagicEffectCreate(AssetGameObjectProxy proxy)
    {
        if (!ReferenceEquals(proxy, resProxy)) return;
        var offset = new Vector3((float)magicData.bindOffsetX, (float)magicData.bindOffsetY, 0);
        if (EffectObjects.Place(proxy, effectBindPos + offset, magicData, layerId) is not { } t) return;
        Face(proxy);
        // Comes after Face, and a zero rotation is left out so that the facing stands.
        if (magicData.getEffectRotation() is var turn && turn != default) proxy.setRotation(turn);
        t.Owner.Active = true;
        if (Carrier() is not { } carrier) return;
        carried = true;
        Hang(t, carrier);
    }

    void Face(AssetGameObjectProxy proxy)
    {
        if (magicData.showDirType == CamerasFacing && CameraManager.getInstance().getMainCamera() is { } camera)
        {
            proxy.setForward(camera.Transform.Forward);
            return;
        }
        var way = (magicData.showDirType == TargetsFacing ? dstAvatar : attacker).getVec3Dir();
        // Without the height the object stays level when the body looks up or down.
        proxy.setForward(way with { Y = 0 });
    }

    /// <summary>
    /// A missing bone falls back to the body, a missing body gives null, and so does any other
    /// mode: the object then stays where it was placed.
    /// </summary>
    Transform? Carrier() => magicData.bindMode switch
    {
        "pos" => bound.getTransformForPos(),
        "bone" when bound.getTransformForDir() is { } body => bound.getBindBone(magicData.bindBone ?? "") ?? body,
        _ => null,
    };

    void Hang(Transform t, Transform carrier)
    {
        t.SetParent(carrier, true);
        // On a bone the object sits exactly at its origin, so the offset added at placing is lost
        // there. In "pos" mode it is kept.
        if (magicData.bindMode == "bone") t.LocalPosition = default;
    }

    public void Update()
    {
        if (!carried || resProxy?.getTransform() is not { } t) return;
        // Who has left may come back as somebody else, and a body may be exchanged for another.
        if (bound.getTempId() != boundId || Carrier() is not { } carrier)
        {
            // Stops the following for good, even if a carrier turns up again later.
            carried = false;
            EffectObjects.Return(ref resProxy);
        }
        else if (t.Parent != carrier) Hang(t, carrier);
    }

    public bool isFinished() => false;

    public void Destroy()
    {
        EffectObjects.Return(ref resProxy);
        (attacker, dstAvatar, bound, magicData) = (null!, null!, null!, null!);
        Pool<MagicSimpleEffect>.Release(this);
    }
}
