/*
 * Keeps a small model trailing its owner in two stages. OnFrame looks at the owner now and then
 * and sends "point" gliding to a spot at followDistance; the tween's onFollowUpdate then puts the
 * model on the ground at the point and turns it to the owner. setOwner must come first, since it
 * places the point and creates the one tween that later glides reuse. loadFollowRes fetches the
 * model, and onModCreated switches the per-frame work on.
 */
namespace Client;

/// <summary>A small mount that walks behind its owner. The child "point" runs ahead, the model keeps to the ground below it.</summary>
[LuaVisible]
public sealed class AvatarFollow : ModelFollower
{
    const string AniIdle = "idle", AniRun = "run";
    const int Every = 10;
    const float GlideSeconds = 0.5f, Close = 0.05f;

    public float followDistance = 3;

    string lastAniName = "";
    // Zero until the first look.
    Vector3 targetLastPos;
    Tween? tween;
    Transform? point;

    public override void OnCreated()
    {
        Transform.LocalPosition = default;
        point = Transform.Find("point");
    }

    public void setOwner(GameAvatar? owner)
    {
        avatar = owner;
        if (owner == null || !point.Alive()) return;
        // Behind the owner, not below a mount.
        var behind = owner.getTransformForDir()?.Forward ?? default;
        point.Position = owner.getPos() - behind * followDistance;
        // Default makes the next OnFrame start from where the point stands, not from a goal that
        // belonged to the last owner.
        targetLastPos = default;
        tween ??= Tweens.Move(point, owner.getPos(), GlideSeconds).SetEase(Ease.Linear).Keep().OnUpdate(onFollowUpdate);
    }

    public void loadFollowRes(string resPath, float pModScale)
    {
        modScale = pModScale;
        attendant?.destroy();
        attendant = AvatarAssetGameObjectProxy.Create();
        // The new model hasn't played anything yet, so the next playHorseAni must get through even
        // with the same clip name.
        lastAniName = "";
        attendant.LoadRes(resPath, GameAssetType.GameAsset_Avatar, onModCreated, isImportRes: avatar?.isMainRole() == true);
    }

    public void onModCreated(AssetGameObjectProxy proxy)
    {
        // A load that was replaced or removed meanwhile may still call back; only the proxy now
        // held in attendant counts.
        if (Gone || !ReferenceEquals(proxy, attendant) || Attendant == null) return;
        setAttendant(modScale);
        updateFollowVisible();
        Enabled = true;
    }

    public void setAttendant(float scale)
    {
        if (Attendant is not { } model) return;
        model.Transform.SetParent(Transform, false);
        model.Transform.LocalScale = new(scale);
        model.Transform.LocalRotation = Quaternion.Identity;
        attendant!.playAni(aniName, AnimatorCulling.Stops);
        if (point.Alive()) model.Transform.Position = point.Position;
        PlayerBase.disableCollider(model);
    }

    public void removeFollowRes()
    {
        attendant?.destroy();
        attendant = null;
        Enabled = false;
    }

    public void playHorseAni(string ani)
    {
        if (ani == lastAniName || attendant == null) return;
        lastAniName = ani;
        attendant.playAni(ani, AnimatorCulling.Stops);
    }

    public override void OnFrame()
    {
        if (GameTime.Frame % Every != 0 || avatar == null || Attendant == null || !point.Alive()) return;
        Vector3 owner = avatar.getPos(), at = point.Position;
        if (targetLastPos == default) targetLastPos = at;
        // Truncation leaves slack: with followDistance 3 an owner 3.9 away counts as 3 and the
        // goal stays; at 4.0 the goal becomes the spot 3 away from the owner, on the line to the
        // point.
        if (followDistance < MathF.Truncate(Vector3.Distance(owner, at))) targetLastPos = owner + Geo.Normalized(at - owner) * followDistance;
        if (Vector3.Distance(targetLastPos, at) <= Close)
        {
            playHorseAni(AniIdle);
            return;
        }
        tween?.ChangeEnd(targetLastPos, fromPresent: true).Restart();
        playHorseAni(AniRun);
    }

    void onFollowUpdate()
    {
        if (getAttendantTransform() is not { } model || !point.Alive()) return;
        var at = point.Position;
        World.getGridHeight(ref at, Transform.Position.Y);
        // The height is dropped so that the model stays upright, and a zero direction is skipped
        // because it can't be faced.
        if (avatar != null && (avatar.getPos() - point.Position) with { Y = 0 } is var way && way != default) model.Forward = way;
        model.Position = at;
    }

    public override void OnDestroyed()
    {
        tween?.Kill();
        attendant?.destroy();
        attendant = null;
    }
}
