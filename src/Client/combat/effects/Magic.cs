namespace Client;

/// <summary>
/// A running effect between an attacker and a target: sound, camera shake, light on the target, the shape that shows it, and its children.
/// Whoever holds it may end it, or hear of its end.
/// </summary>
public sealed partial class Magic : IPool
{
    enum Status { Waiting, Playing, Dead }

    static uint uuidSeed;

    public int magicId;
    public uint uuid;
    /// <summary>Reported with the hit, and then forgotten.</summary>
    public uint delaySkillId;
    public ulong attTempID;
    public IMagicProxy? dstAvatar, attackAvatar;
    public MagicData? cfgData;
    public Action<Magic>? magicEndCallBack;

    float startTime;
    double showTime;
    int layerId;
    int clip;
    bool playImmediate, isChildMagic, disableEffect;
    Status status;
    IMagicEffect? effect;
    List<Magic>? childMagics;

    public static Magic? CreateMagic(IMagicProxy? attacker, IMagicProxy? target, MagicData? row, uint delaySkillIdIn, int layIdIn, bool playImmediate,
        ulong attTempID, bool disableEffect)
    {
        if (attacker == null || target == null || row == null) return null;
        var magic = new Magic();
        magic.initData(attacker, target, row, delaySkillIdIn, layIdIn, playImmediate, attTempID, false, disableEffect);
        return magic;
    }

    /// <summary>Shows only what is to be seen of an effect, at a place where nobody sees it.</summary>
    public static Magic Rehearse(MagicData row, IMagicProxy place)
    {
        var magic = new Magic();
        magic.initData(place, place, row, 0, 0, false, 0, false, false);
        magic.startTime = GameTime.Now;
        magic.effect = magic.CreateShape(row, place, place);
        return magic;
    }

    void initData(IMagicProxy attacker, IMagicProxy target, MagicData row, uint delaySkillIdIn, int layIdIn, bool playImmediateIn, ulong attTempIDIn,
        bool isChildMagicIn, bool disableEffectIn)
    {
        uuid = uuidSeed++;
        (attackAvatar, dstAvatar, cfgData, magicId) = (attacker, target, row, row.magicId);
        (delaySkillId, attTempID) = (delaySkillIdIn, attTempIDIn);
        clip = CurrentClip;
        (playImmediate, isChildMagic, disableEffect) = (playImmediateIn, isChildMagicIn, disableEffectIn);
        // A darkened scene shows only its own layers.
        layerId = layIdIn == 0 && row.triggerEffect == SceneBlack ? EngineConfig.effectLayerId : layIdIn;
        status = Status.Playing;
    }

    // The attacker has begun it before its effect.
    int CurrentClip => (attackAvatar as GameAvatar)?.ClipsBegun ?? 0;

    public bool isDied() => status == Status.Dead;

    /// <summary>How long the effect lives, in seconds.</summary>
    public float getMagicLife() => (cfgData?.lifeTime ?? 0) / 1000f;

    public void Update()
    {
        if (status == Status.Dead) return;
        if (status == Status.Waiting)
        {
            if (showTime > GameTime.Now) return;
            playMagicEffect();
            showTime = 0;
            return;
        }
        if (cfgData is not { } row)
        {
            Util.LogError("magic has no configdata:" + magicId);
            die();
            return;
        }
        float age = GameTime.Now - startTime;
        // Before its age is looked at: a long frame may hold both moments, and the hit must not get lost.
        if (row.effectType != Trajectory && row.triggerEffect != CollideTest && row.isDelay > 0 && delaySkillId != 0 && row.isDelay / 1000f < age)
        {
            uint skill = delaySkillId;
            delaySkillId = 0;
            attackAvatar?.onMagicHitTarget(skill, dstAvatar);
            if (status == Status.Dead) return;
        }
        if (row.lifeTime / 1000f < age)
        {
            die();
            return;
        }
        if (effect?.isFinished() == true)
        {
            dstAvatar?.onMagicHit();
            attackAvatar?.onMagicHitTarget(delaySkillId, dstAvatar);
            die();
            return;
        }
        effect?.Update();
        for (int i = 0; i < childMagics?.Count; i++) childMagics[i].Update();
    }

    /// <summary>The server has confirmed the hit. Projectiles show it.</summary>
    public void OnMagicHit() => (effect as MagicTrajectory)?.SetEffectHitState();

    /// <summary>Undoes what the effect has changed. A second call does nothing; whoever hears of the end may make one.</summary>
    public void die()
    {
        if (status == Status.Dead) return;
        status = Status.Dead;
        if (cfgData is { } row)
        {
            if (row.rimPower != 0) dstAvatar?.changeRimColor(row.getRimColor(), 0, default, uuid);
            magicEndCallBack?.Invoke(this);
            if (row.actionName is { Length: > 0 } && clip == CurrentClip) attackAvatar?.stopSkillAnimation();
        }
        var shape = effect;
        effect = null;
        shape?.Destroy();
        var children = childMagics;
        childMagics = null;
        foreach (var child in children ?? []) child.die();
    }

    /// <summary>Ends the effect without telling anybody.</summary>
    public void destory()
    {
        magicEndCallBack = null;
        attackAvatar = null;
        die();
    }

    public override void ResetData()
    {
        (magicId, startTime, layerId, delaySkillId, uuid, showTime) = (0, 0, 0, 0, 0, 0);
        (childMagics, magicEndCallBack, effect, playImmediate) = (null, null, null, false);
        (dstAvatar, attackAvatar, cfgData) = (null, null, null);
    }
}
