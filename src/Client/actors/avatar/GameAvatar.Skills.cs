/*
 * Plays a reported cast on the avatar: PlaySkill turns it, starts its clip, then starts the
 * effect, the screen effect and whatever a fight soul adds. Steps that depend on the kind of
 * avatar are virtual methods with plain defaults here. A cast that can't be played yet is kept by
 * cacheSkillUseInfo and played by checkCacheUseSkill.
 */
namespace Client;

// Casts, as the server reports them.
public partial class GameAvatar
{
    /// <summary>The setting that hides the skill effects of others.</summary>
    const int ShieldSkillEffects = 2;

    /// <summary>A cast that waits for the model.</summary>
    protected sealed record CachedSkill(uint SkillId, IMagicProxy? Target, int RealAttackType, byte Battle);

    /// <summary>
    /// Holds one cast only; a later one overwrites it.
    /// </summary>
    protected CachedSkill? skillUseCacheInfo;

    public virtual void PlaySkill(uint _skillId, IMagicProxy? dstAvatar, int realAttackType, byte battle, ulong attTempID)
    {
        // The script's result is ignored and the steps below run as well, so a script adds to a
        // cast and can't replace it.
        if (hasLuaFunction("PlaySkill")) tryCallLuaFunction("PlaySkill", _skillId, dstAvatar, realAttackType, battle, attTempID);
        if (GameTblManager.getInstance().getSkillCfgVo(_skillId, 1) is not { } row)
        {
            EngineLog.Warning("不存在的技能id" + _skillId);
            return;
        }
        // The row gets the battle value before its effect is read; keep this order.
        row.setCurEffect(battle);
        if (row.effectData is not { } effect)
        {
            // A single step of a combination may have none.
            if (row.skillType == (int)SkillType.COMMON && Array.TrueForAll(row.serEffectData, step => step == null))
                UIManager.getInstance().ShowCenterMsg(ActorTexts.Skill + _skillId + ActorTexts.HasNoEffect);
            return;
        }
        // A cast without a target leaves the facing as it is.
        if (row.dirLimit is (int)EDirLimit.Free or (int)EDirLimit.NoLimit) setSkillTargetDir(dstAvatar);
        if (avatarAni.Alive())
        {
            avatarAni.PlaySkillAnimation(effect, false);
            // A skill without an action name isn't counted and doesn't reach the hook.
            if (!string.IsNullOrEmpty(effect.actionName))
            {
                // None begins during the rest.
                if (!GameMain.enableLowConsumpt()) ClipsBegun++;
                onPlayerSkillAni();
            }
        }

        bool shielded = SettingDataBase.getInstance().isShield(ShieldSkillEffects), own = isMainRole();
        // The clip has already begun here, so others still move while their effects are left out.
        // The arena lifts the player's setting, but not the check for the skill scene; the own
        // player passes both.
        if (!own && ((shielded && !ArenaPkManager.IsInArenaScene) || World.getInstance().isInPlaySkillScence))
        {
            // A dance ends with its effect, seen or not.
            if (isAttacking() && avatarAni!.Loops) MagicManager.getInstance().PlayEffect(effect, this, dstAvatar, disableEffect: true);
            return;
        }
        // The effect gets skill id 0 only if realAttackType is set and the row triggers no further
        // skill. For skill 501 with type 2, a hitTriggerSkillID of 0 gives 0 and one of 9 gives
        // 501; type 0 gives 501 either way.
        uint effectSkill = realAttackType != 0 && row.hitTriggerSkillID == 0 ? 0 : _skillId;
        var replacement = FightSoulDataManager.getInstance().getReplaceMagicVo(getFightSoulId(), effect.magicId);
        var source = getAttackProxy(row);
        MagicManager.getInstance().PlayEffect(effect, source, dstAvatar, effectSkill, EngineConfig.effectLayerId, false, attTempID,
            false, replacement?.disableEffect == true);
        // A screen effect of showType 1 appears only for the own player's casts.
        if (row.screenEffect > 0 && SkillManager.getInstance().skillScreenEffectCfgDict.TryGetValue(row.screenEffect, out var screen)
            && (screen.showType != 1 || own)) SkillManager.showSkillScreenEff(row.screenEffect);
        if (replacement is not { replaceMagicId: > 0 } || DataManager.getInstance().GetMagicDataById(replacement.replaceMagicId) is not { } added) return;
        // Shielded casts of others get this far only in the arena; there the added effect is
        // disabled, while the setting leaves the main one alone.
        MagicManager.getInstance().PlayEffect(added, source, dstAvatar, effectSkill, EngineConfig.effectLayerId, false, 0, false, shielded && !own);
        PlayFightSoulAniByMagicData(added);
    }

    [LuaHidden]
    public virtual void setSkillTargetDir(IMagicProxy? dstAvatar)
    {
        if (dstAvatar != null) LookAtPos(dstAvatar.getPos());
    }

    /// <summary>Where the effects of a skill start from.</summary>
    [LuaHidden] public virtual IMagicProxy getAttackProxy(SkillCfgVo skillCfgVo) => this;
    /// <summary>A skill's clip began.</summary>
    [LuaHidden] public virtual void onPlayerSkillAni() { }
    [LuaHidden] public virtual void PlayFightSoulAniByMagicData(MagicData? magicData) { }

    public void stopSkillAnimation() => avatarAni.OrNull()?.stopSkillLoopAnimation();

    public void cacheSkillUseInfo(uint _skillId, IMagicProxy? dstAvatar, int realAttackType, byte battle) =>
        skillUseCacheInfo = new(_skillId, dstAvatar, realAttackType, battle);

    [LuaHidden] public void clearCacheUseSkillInfo() => skillUseCacheInfo = null;

    [LuaHidden]
    public void checkCacheUseSkill()
    {
        if (skillUseCacheInfo is not { } cast) return;
        // Emptied before playing, so that a cast stored during PlaySkill isn't lost.
        skillUseCacheInfo = null;
        // The stored cast has no attTempID, so 0 is passed.
        PlaySkill(cast.SkillId, cast.Target, cast.RealAttackType, cast.Battle, 0);
    }

    public virtual void playAvatarMagic(int magicID, int layid) => MagicManager.getInstance().PlayEffectByMagicID(magicID, this, this, 0, layid);
}
