namespace Client;

/// <summary>Starts the skill effects, ticks them once a frame and finds them again.</summary>
public sealed class MagicManager : IUpdate
{
    /// <summary>Below this frame rate nobody sees what others do to others.</summary>
    const float IgnoreOtherMagicFps = 25;
    const int TrajectoryTest = 301;
    const float TestDistance = 5;

    static MagicManager? _instance;

    readonly Dictionary<uint, Magic> magicDict = [];
    // The server's answer to a cast names the attack, not the effect.
    readonly Dictionary<ulong, uint> attackMagicDict = [];
    // A hit or an end may start and end effects, so the walk has its own list.
    readonly List<Magic> ticked = [];

    MagicManager()
    {
        EventManager.getInstance().Add(SceneEvent.LOAD_SCENE_START, onLoadSceneStart);
        _ = new OwnSkillEffects();
    }

    public static MagicManager getInstance() => _instance ??= new MagicManager();

    // What the effects of the old map show goes with it; what still loads would come to light on the new one.
    bool onLoadSceneStart(string eventName, object? data)
    {
        OnDestroy();
        return true;
    }

    public int getMagicCount() => magicDict.Count;
    public Magic? getMagicByUUID(uint id) => magicDict.GetValueOrDefault(id);

    public Magic? PlayEffectByMagicID(int magicID, IMagicProxy? attackAvatar, IMagicProxy? dstAvatar, uint delaySkillId = 0, int layIdIn = 0) =>
        DataManager.getInstance().GetMagicDataById(magicID) is { } row ? PlayEffect(row, attackAvatar, dstAvatar, delaySkillId, layIdIn) : null;

    /// <summary>
    /// Nothing is shown in the background and between others at a low frame rate. With a skill id the attacker is told when the effect hits, in
    /// the background at once.
    /// </summary>
    public Magic? PlayEffect(MagicData? effectData, IMagicProxy? attackAvatar, IMagicProxy? dstAvatar, uint delaySkillId = 0, int layid = 0,
        bool playImmediate = false, ulong attTempID = 0, bool isMainPlayerMagic = false, bool disableEffect = false)
    {
        if (GameMain.checkDebugState(EDebugStateMark.PlayMagic) || DataManager.CheckFpsDebug(EDebugFpsMark.Magic)) return null;
        if (GameMain.enableLowConsumpt())
        {
            HitUnseen(effectData, attackAvatar, dstAvatar, delaySkillId);
            return null;
        }
        if (!isMainPlayerMagic && IsLeftOut(effectData, attackAvatar, dstAvatar)) return null;
        if (Magic.CreateMagic(attackAvatar, dstAvatar, effectData, delaySkillId, layid, playImmediate, attTempID, disableEffect) is not { } magic) return null;
        magicDict[magic.uuid] = magic;
        magic.playMagicEffect();
        if (delaySkillId != 0 && attTempID != 0) attackMagicDict[attTempID] = magic.uuid;
        return magic;
    }

    /// <summary>The first time takes longest: behind the ground it costs no blow its swing.</summary>
    public void Rehearse(MagicData row)
    {
        const float beyondTheGround = 60;
        if (CameraManager.getInstance().getMainCamera()?.Transform is not { } eye) return;
        var magic = Magic.Rehearse(row, new SceneMagicProxy { pos = eye.Position + eye.Forward * beyondTheGround, dir = eye.Forward });
        magicDict[magic.uuid] = magic;
    }

    static void HitUnseen(MagicData? row, IMagicProxy? attacker, IMagicProxy? target, uint skillId)
    {
        if (attacker == null || skillId == 0) return;
        attacker.onMagicHitTarget(skillId, target);
        if (attacker.isMainRole() && row?.actionName is { Length: > 0 } clip) attacker.PlayAnimation(clip, false);
    }

    static bool IsLeftOut(MagicData? row, IMagicProxy? attacker, IMagicProxy? target)
    {
        if (row?.forcePlay == true || EngineConfig.fpsCount.getCheckFps() >= IgnoreOtherMagicFps) return false;
        if (GameMain.getInstance().OrNull() is not { } game || !game.isGameState() || ArenaPkManager.IsInArenaScene) return false;
        return attacker != game.m_SelfPlayer && target != game.m_SelfPlayer;
    }

    /// <summary>The server has answered the cast with this attack id.</summary>
    public void HitEffect(ulong attTempID)
    {
        if (attackMagicDict.Remove(attTempID, out uint id)) getMagicByUUID(id)?.OnMagicHit();
    }

    public float GetSpace() => 0;

    public void Update()
    {
        ticked.AddRange(magicDict.Values);
        foreach (var magic in ticked)
        {
            try
            {
                magic.Update();
            }
            catch (Exception e)
            {
                // The others go on, and this one doesn't fail again in every frame.
                EngineLog.Exception(e, "effect " + magic.magicId);
                End(magic);
            }
            if (magic.isDied()) Forget(magic);
        }
        ticked.Clear();
    }

    void Forget(Magic magic)
    {
        magicDict.Remove(magic.uuid);
        if (magic.attTempID != 0 && attackMagicDict.TryGetValue(magic.attTempID, out uint id) && id == magic.uuid) attackMagicDict.Remove(magic.attTempID);
    }

    static void End(Magic magic)
    {
        try
        {
            magic.destory();
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, "end of effect " + magic.magicId);
        }
    }

    /// <summary>Ends all effects, without telling those who wait for an end.</summary>
    public void OnDestroy()
    {
        foreach (var magic in magicDict.Values.ToArray()) End(magic);
        magicDict.Clear();
        attackMagicDict.Clear();
    }

    /// <summary>Switches the particles of a freshly placed effect object on.</summary>
    public static void enableParticleSystem(AssetGameObjectProxy? proxy) => proxy?.enableParticleSystem(true);

    public void TestTrajctoryMagic()
    {
        if (GameMain.getInstance().OrNull()?.m_SelfPlayer is not { } player) return;
        PlayEffectByMagicID(TrajectoryTest, player, new SceneMagicProxy { pos = player.getPos() + player.getVec3Dir() * TestDistance, dir = player.getVec3Dir() });
    }
}
