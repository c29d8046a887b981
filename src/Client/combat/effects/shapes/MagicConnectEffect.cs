/*
 * Stretches one loaded object between two bodies for as long as the effect lives. setParam keeps
 * the two ends and asks for the object, and onConnectMagicCreate detaches it from its parent once
 * it is there. Update then moves, turns and scales it anew on each call, with both end points
 * coming from End. The effect doesn't finish by itself, so its owner has to call Destroy, which
 * gives the object back and then releases this instance to the pool.
 */
namespace Client;

/// <summary>A beam that stays stretched from the attacker to the target.</summary>
public sealed class MagicConnectEffect : IMagicEffect
{
    readonly AssetGameObjectProxy.OnAssetGameObjectProxyCreate placed;
    AvatarAssetGameObjectProxy? resProxy;
    IMagicProxy attacker = null!, dstAvatar = null!;
    MagicData magicData = null!;

    public MagicConnectEffect() => placed = onConnectMagicCreate;

    public void setParam(IMagicProxy attackerIn, IMagicProxy dstAvatarIn, MagicData row, bool immediate)
    {
        (attacker, dstAvatar, magicData) = (attackerIn, dstAvatarIn, row);
        if (row.EffectPath.Length == 0 || attackerIn.getTransformForDir() == null || dstAvatarIn.getTransformForDir() == null) return;
        EffectObjects.Load(ref resProxy, row, immediate, placed);
    }

    void onConnectMagicCreate(AssetGameObjectProxy proxy)
    {
        // A late call for an object that this instance no longer holds must not touch the present
        // one.
        if (!ReferenceEquals(proxy, resProxy) || proxy.getTransform() is not { } beam) return;
        // Either body may have gone while the object was loading, and then there is nothing to
        // stretch between.
        if (End(attacker) == null || End(dstAvatar) == null)
        {
            EffectObjects.Return(ref resProxy);
            return;
        }
        beam.SetParent(null, true);
        beam.Owner.Active = false;
        MagicManager.enableParticleSystem(proxy);
        updateEffect();
    }

    /// <summary>The wanted bone, or the body without it.</summary>
    Vector3? End(IMagicProxy proxy)
    {
        if (proxy.getTransformForDir() is not { } body) return null;
        var bone = magicData is { bindMode: "bone", bindBone: { Length: > 0 } name } ? proxy.getBindBone(name) : null;
        return (bone ?? body).Position;
    }

    void updateEffect()
    {
        // An end at exactly the world origin counts as unknown, and the beam stays as it was.
        if (resProxy?.getTransform() is not { } beam || End(attacker) is not { } from || End(dstAvatar) is not { } to || from == default || to == default) return;
        beam.Position = from + new Vector3((float)magicData.bindOffsetX, (float)magicData.bindOffsetY, 0);
        beam.LookAt(to);
        // The length is measured after the offset: from (1, 0, 0) to (1, 0, 8) without offset, Z
        // becomes 8 while X and Y keep their scale.
        beam.LocalScale = beam.LocalScale with { Z = Vector3.Distance(beam.Position, to) };
    }

    public void Update()
    {
        updateEffect();
        resProxy?.SetActive(true);
    }

    public bool isFinished() => false;

    public void Destroy()
    {
        EffectObjects.Return(ref resProxy);
        (attacker, dstAvatar, magicData) = (null!, null!, null!);
        Pool<MagicConnectEffect>.Release(this);
    }
}
