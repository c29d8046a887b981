/*
 * Flies a series of projectiles and reports hits to the attacker through onMagicHitTarget.
 * setParam gives each a start time and loads its object, onTrajectoryMagicCreate places it hidden,
 * and Update drives it through its Flight states. An arc with a visible object reports through
 * TrajectoryCom when it touches somebody, and plays the hit once SetEffectHitState has set
 * hitTime. A tracking projectile reports by itself when it is close enough, and one without an
 * object when its flight time is over. All projectiles share hitTime, startPos and endPos.
 */
namespace Client;

/// <summary>
/// Projectiles one after another, in an arc or after their target. They tell the attacker whom they hit; in an arc they fly on until the server
/// has confirmed it.
/// </summary>
public sealed class MagicTrajectory : IMagicEffect
{
    /// <summary>
    /// Waiting leads to Flying, then to Hit or Arrived, then to Done. A projectile without an
    /// object goes from Waiting straight to Done.
    /// </summary>
    enum Flight { Waiting, Flying, Hit, Arrived, Done }

    struct Projectile
    {
        public AvatarAssetGameObjectProxy? Proxy;
        /// <summary>
        /// Game time at which it sets off, not the time since the start.
        /// </summary>
        public float ShowTime;
        public Flight State;
        /// <summary>There is no such effect. It flies unseen, so that the skill still hits.</summary>
        public bool Missing;
    }

    const int Parabola = 1, Tracking = 2;
    const string FlyAni = "Fly", HitAni = "Hit", DeathAni = "Death";
    const float HitDistance = 0.5f;

    /// <summary>
    /// Scratch list shared by all instances. It is emptied after each use, so that it doesn't hold
    /// on to trails.
    /// </summary>
    static readonly List<Trail> trails = [];

    readonly AssetGameObjectProxy.OnAssetGameObjectProxyCreate placed;
    Projectile[] projectiles = [];
    IMagicProxy attacker = null!, dstAvatar = null!;
    MagicData magicData = null!;
    /// <summary>
    /// Also marks the current use of this pooled instance: Destroy sets it to null, by which the
    /// loop in Update notices that the effect has ended.
    /// </summary>
    Action? magicDieCallBack;
    Vector3 startPos, endPos;
    /// <summary>
    /// The target's id at the start. The same proxy object may later stand for somebody else, so
    /// comparing references wouldn't do.
    /// </summary>
    ulong targetId;
    uint delaySkillId;
    /// <summary>
    /// hitTime is 0 as long as there is no hit. flyTime is in seconds, from flySpan in
    /// milliseconds: 800 gives 0.8.
    /// </summary>
    float hitTime, flyTime;
    int count, layerId;

    public MagicTrajectory() => placed = onTrajectoryMagicCreate;

    public void setParam(IMagicProxy attackerIn, IMagicProxy dstAvatarIn, MagicData row, int layer, bool immediate, uint skillId, Action dieCallBack)
    {
        (attacker, dstAvatar, magicData, layerId, delaySkillId, magicDieCallBack) = (attackerIn, dstAvatarIn, row, layer, skillId, dieCallBack);
        (targetId, hitTime, flyTime) = (dstAvatarIn.getTempId(), 0, (float)row.flySpan / 1000);
        Aim();
        if (row.dropMaxNum > projectiles.Length) projectiles = new Projectile[row.dropMaxNum];
        for (int i = 0; i < row.dropMaxNum; i++)
        {
            ref var projectile = ref projectiles[count++];
            // Overwrites the whole entry, so that no state from an earlier use of the array is
            // left.
            projectile = new() { ShowTime = GameTime.Now + i * row.DropDelay(0), Missing = row.EffectPath.Length == 0 };
            if (!projectile.Missing) EffectObjects.Load(ref projectile.Proxy, row, immediate, placed);
        }
    }

    /// <summary>
    /// Finds start and end from where both stand now. It runs again whenever an object has loaded,
    /// and as the points are shared, this also shifts the arc of those already flying. An attacker
    /// without a transform gives the world origin plus the offset, unless a bone is found.
    /// </summary>
    void Aim()
    {
        startPos = attacker.getTransformForPos()?.Position ?? default;
        endPos = dstAvatar.getPos();
        if (magicData is { bindMode: "bone", bindBone: { Length: > 0 } bone }
            && (magicData.bindTarget == "enemy" ? dstAvatar : attacker).getBindBone(bone) is { } from) startPos = from.Position;
        startPos += new Vector3((float)magicData.bindOffsetX, (float)magicData.bindOffsetY, 0);
    }

    void onTrajectoryMagicCreate(AssetGameObjectProxy proxy)
    {
        foreach (ref var projectile in projectiles.AsSpan(0, count))
        {
            if (!ReferenceEquals(projectile.Proxy, proxy)) continue;
            Aim();
            if (EffectObjects.Place(proxy, startPos, magicData, layerId) is not { } t)
            {
                // Lets it fly on unseen, so that its hit can still be reported.
                projectile.Missing = true;
                return;
            }
            proxy.setForward(dstAvatar.getPos() - attacker.getPos());
            // Stays hidden until Fly runs for it, which is not before its ShowTime.
            t.Owner.Active = false;
            ClearTrailRenderPoint(t.Owner);
            return;
        }
    }

    /// <summary>Or the trails would lead here from where the object was used last.</summary>
    static void ClearTrailRenderPoint(SceneObject obj)
    {
        obj.FindAllBelow(trails, true);
        foreach (var trail in trails) trail.Clear();
        trails.Clear();
    }

    public void Update()
    {
        if (magicData.AreaType is not (Parabola or Tracking)) return;
        if (magicData.AreaType == Tracking && dstAvatar.getTempId() != targetId)
        {
            // The one being followed is gone, so the owner is told to end the effect. An arc goes
            // on without this check, as its end is a point.
            magicDieCallBack?.Invoke();
            return;
        }
        float now = GameTime.Now;
        // A hit may end the effect, and this object may then serve the next one.
        var flight = magicDieCallBack;
        for (int i = 0; i < count && ReferenceEquals(flight, magicDieCallBack); i++)
        {
            ref var projectile = ref projectiles[i];
            if (projectile.ShowTime > now) continue;
            if (projectile.Missing)
            {
                FlyUnseen(ref projectile, now);
                continue;
            }
            // It still loads, and those behind it wait.
            if (projectile.Proxy?.getTransform() is not { } t) return;
            Fly(ref projectile, i, t, now);
        }
    }

    void FlyUnseen(ref Projectile projectile, float now)
    {
        // Counts as arrived when the flight time is over, whatever the distance.
        if (projectile.State == Flight.Done || now < projectile.ShowTime + flyTime) return;
        projectile.State = Flight.Done;
        // Only the first hit of the series is reported; the others merely finish.
        if (hitTime != 0) return;
        hitTime = now;
        OnEffectHit(dstAvatar);
    }

    void Fly(ref Projectile projectile, int index, Transform t, float now)
    {
        t.Owner.Active = true;
        // Hit and Arrived are set in one Update and get their clip in the next, after which the
        // object stays where it is until Destroy.
        switch (projectile.State)
        {
            case Flight.Hit:
                End(ref projectile, HitAni);
                return;
            case Flight.Arrived:
                End(ref projectile, DeathAni);
                return;
            case Flight.Done:
                return;
            case Flight.Waiting:
                projectile.Proxy!.playAni(FlyAni, AnimatorCulling.Stops);
                projectile.State = Flight.Flying;
                // In an arc just the first projectile watches for touches. The others repeat its
                // hit, each with its own delay.
                if (index == 0 && magicData.AreaType == Parabola) t.Owner.GetOrAdd<TrajectoryCom>().setTrajectoryInfo(this);
                break;
        }
        if (magicData.AreaType == Parabola) onParabolaUpdate(ref projectile, t, now);
        else onTrackUpdate(ref projectile, t);
    }

    static void End(ref Projectile projectile, string clip)
    {
        projectile.Proxy!.playAni(clip, AnimatorCulling.Stops);
        projectile.State = Flight.Done;
    }

    void onParabolaUpdate(ref Projectile projectile, Transform t, float now)
    {
        // Each shows the hit as long after the first as it started after it.
        if (hitTime != 0 && now >= hitTime + projectile.ShowTime - projectiles[0].ShowTime) projectile.State = Flight.Hit;
        // The arc turns around a point dropHeight below the middle, so a greater value makes it
        // flatter. From (0, 0, 0) to (10, 0, 0) with 5 the center is (5, -5, 0), the radius about
        // 7.07 and the top about 2.07 high.
        var center = (startPos + endPos) / 2 - new Vector3(0, (float)magicData.dropHeight, 0);
        // Stops at 1, so that nobody flies past the end. Without a flight time it is there at
        // once, which also avoids dividing by zero.
        float share = flyTime > 0 ? Math.Min((now - projectile.ShowTime) / flyTime, 1) : 1;
        t.Position = center + Geo.Slerp(startPos - center, endPos - center, share);
        // A confirmed hit set above wins over the arrival, so the hit clip plays and not the death
        // clip.
        if (share == 1 && projectile.State == Flight.Flying) projectile.State = Flight.Arrived;
    }

    // It always flies as if it had the whole flight time left, so it slows down on the way.
    void onTrackUpdate(ref Projectile projectile, Transform t)
    {
        var goal = dstAvatar.getPos();
        // With a Delta of 0.02 and a flight time of 0.5 it covers 4 percent of what is left,
        // wherever the target is by now.
        t.Position = Geo.Lerp(t.Position, goal, flyTime > 0 ? GameTime.Delta / flyTime : 1);
        if (Vector3.Distance(t.Position, goal) >= HitDistance) return;
        projectile.State = Flight.Hit;
        // Each one that gets there shows its hit, but only the first reports it.
        if (hitTime != 0) return;
        hitTime = GameTime.UnscaledNow;
        // Comes last, as the call may end the effect and release this instance.
        OnEffectHit(dstAvatar);
    }

    public void OnEffectHit(IMagicProxy hitAvatar) => attacker.onMagicHitTarget(delaySkillId, hitAvatar);

    /// <summary>Something is in the way. Whoever threw the projectile is beside it as it starts.</summary>
    public void OnEffectTouch(IMagicProxy avatar)
    {
        if (avatar != attacker) OnEffectHit(avatar);
    }

    /// <summary>The server has confirmed the hit.</summary>
    public void SetEffectHitState() => hitTime = GameTime.Now;

    public bool isFinished() => false;

    public void Destroy()
    {
        foreach (ref var projectile in projectiles.AsSpan(0, count))
        {
            // The object is reused and may keep its component, so it must let go of this effect
            // before it is returned. Otherwise a later touch would reach whatever this instance
            // does next.
            projectile.Proxy?.getInstObj()?.GetComponent<TrajectoryCom>()?.setTrajectoryInfo(null);
            EffectObjects.Return(ref projectile.Proxy);
        }
        count = 0;
        (attacker, dstAvatar, magicData, magicDieCallBack) = (null!, null!, null!, null);
        Pool<MagicTrajectory>.Release(this);
    }
}
