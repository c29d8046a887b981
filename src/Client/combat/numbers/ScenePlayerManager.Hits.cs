/*
 * Turns messages about attacks, health and effects into numbers over avatars. onAttackResult sorts
 * a result into onHit or onMissed; a hit updates the target's health, then shows its numbers, and
 * a miss readies the own skill again. Losses and effects without an attack build a result of their
 * own and join the same path at ShowNumber. Results come from a pool, and whoever takes one here
 * gives it back after showing it, which works because the number layer keeps only copies.
 */
namespace Client;

// What attack results, losses without an attack and notices of effects show on the avatars.
public sealed partial class ScenePlayerManager
{
    const int DefaultHitEffect = 3, OwnWeapon = 15;

    static AttackVo TakeResult() => (AttackVo)GamePoolManager.getInstance().GetPoolObject(typeof(AttackVo));

    void onAttackResult(rtMagicUserCmd hit)
    {
        if (hit.attackVo is not { } result) return;
        // Takes the result over from the message, so that nobody finds it there once it is back in
        // the pool. The finally below returns it on each path, also for an unknown skill.
        hit.attackVo = null;
        try
        {
            if (GameTblManager.getInstance().getSkillCfgVo(result.skillId, 1) is not { } skill) EngineLog.Warning("不存在的技能id" + result.skillId);
            else if (result.byRetCode == (byte)RTMagicType.RTMAGIC_SUCCESS) onHit(result, skill);
            else onMissed(result, skill);
        }
        finally
        {
            GamePoolManager.getInstance().RecycleObject(result);
        }
    }

    void onHit(AttackVo result, SkillCfgVo skill)
    {
        var attacker = World.getInstance().getSceneAvatar(result.bySrc, result.dwSrcTempID);
        var target = World.getInstance().getSceneAvatar(result.byTarget, result.dwUserTempId);
        // Health is set before the checks below, so it is right even if the attacker is not in the
        // scene or numbers are off.
        if (target is PlayerBase { roleVo: { } role }) target.setHp(role.hp, role.maxHp);
        else if (target is SceneMonster { npcData: { } npc }) target.setHp(npc.hp, npc.maxHp);
        if (result.skillMagicID != 0) MagicManager.getInstance().HitEffect(result.skillMagicID);
        if (attacker == null || target == null) return;
        bool ownWeapon = result.byAttType == OwnWeapon;
        bool showsNumbers = !ArenaPkManager.IsInArenaScene && !MainPlayer.IsMoveDisableByState(EMoveDisabledState.MOVIE)
            && !MainPlayer.IsMoveDisableByState(EMoveDisabledState.JUMP);
        // A result without any text ends here and triggers no weapon attack. Where numbers are
        // switched off, ShowNumbers isn't asked and the weapon attack still follows.
        if (showsNumbers && !ShowNumbers(result, attacker, target, HitEffectOf(skill, attacker))) return;
        if (ownWeapon && skill.effectData != null) (attacker as PlayerBase)?.onFaBaoAttack(skill, target);
    }

    static int HitEffectOf(SkillCfgVo skill, GameAvatar attacker)
    {
        // Zero means no hit effect. Only the own player's common skills of these two factions get
        // one.
        if ((SkillFactionType)skill.factionType is not (SkillFactionType.PLAYER or SkillFactionType.HIDDENEQUIP) || skill.skillType != (int)SkillType.COMMON
            || attacker is not MainPlayer self) return 0;
        // Job 0 and a job without a configuration fall back to the default.
        return self.job == 0 ? DefaultHitEffect : DataManager.getInstance().getJobConfig(self.job)?.skillHitEffect ?? DefaultHitEffect;
    }

    // False when there is nothing to tell of the result.
    bool ShowNumbers(AttackVo result, GameAvatar attacker, GameAvatar target, int hitEffect)
    {
        if (DataManager.bloodDataConfig.getShowBloodTypeList(result, false) is not [var first, ..]) return false;
        if (BloodEffManager.isAttackerHurt(first))
        {
            // With dam 500 and attdmg 80, the attacker gets a copy with dam 80. The target then
            // gets the result with dam 500 and attdmg 0. The copy is needed because the target's
            // number still reads the original dam.
            var thrownBack = TakeResult();
            thrownBack.Clone(result);
            thrownBack.dam = result.attdmg;
            ShowNumber(thrownBack, attacker, hitEffect);
            GamePoolManager.getInstance().RecycleObject(thrownBack);
            result.attdmg = 0;
        }
        if (!showMultipleHurt(result, target, hitEffect)) ShowNumber(result, target, hitEffect);
        return true;
    }

    static void ShowNumber(AttackVo result, GameAvatar avatar, int hitEffect) =>
        UIManager.getInstance().bloodEffMgr?.ShowHurtBlood(result, avatar, avatar.getPos(), avatar.GetBoxColliderHeight(), hitEffect, avatar.isMainRole());

    /// <summary>False for a skill whose hits are single numbers.</summary>
    public bool showMultipleHurt(AttackVo result, GameAvatar hurter, int hitEffect)
    {
        if (GameTblManager.getInstance().getSkillCfgVo(result.skillId, 1)?.effectData?.splitBloodData is not { Count: > 0 } steps) return false;
        UIManager.getInstance().bloodEffMgr?.ShowMultipleBlood(steps, result, hurter, hitEffect, hurter.isMainRole());
        // True tells that the skill is split, even if the layer is missing, so the caller doesn't
        // show a single number instead.
        return true;
    }

    void onMissed(AttackVo r, SkillCfgVo skill)
    {
        if (GameMain.checkDebugState(EDebugStateMark.Print_SendAttackCmd) && (GameMain.DebugSkillFactionType == 0 || GameMain.DebugSkillFactionType == skill.factionType))
            UIManager.getInstance().AddUserLogInPhone(
                $"RT_MAGIC_USERCMD {r.byRetCode},{r.skillId},{r.dwUserTempId},{r.byTarget},{r.byRotation},{r.bySrc},{r.dwSrcTempID},{r.skillMagicID}");
        // The miss of somebody else doesn't ready the own skill.
        if (World.getInstance().getSceneAvatar(r.bySrc, r.dwSrcTempID) is not MainPlayer self) return;
        SkillManager.getInstance().resetSkillCD(skill);
        // The check for automatic attacks applies to both codes: only an attack made by hand gets
        // a message.
        if ((RTMagicType)r.byRetCode is RTMagicType.RTMAGIC_CANNOT_ATTACK or RTMagicType.RTMAGIC_FAR && !self.isAutoAttacking()) showAttackRetCodeMsg(r.byRetCode);
    }

    /// <summary>Losses only.</summary>
    void onTargetHpChange(stSceneTargetHpChange change)
    {
        if (change.changeType != 0 || change.hp > 0 || World.getInstance().getSceneAvatar(change.elementType, change.tempId) is not { } avatar) return;
        var result = TakeResult();
        // This code sends the result through the full rules in getShowTypeList.
        result.byRetCode = (byte)RTMagicType.RTMAGIC_SUCCESS;
        // A change of -250 becomes 250, and losses beyond the range of uint stop at its maximum.
        // As a double, the smallest signed integer has an absolute value too, where the integer
        // Math.Abs would throw.
        result.dam = (uint)Math.Min((ulong)Math.Abs((double)change.hp), uint.MaxValue);
        ShowNumber(result, avatar, 0);
        GamePoolManager.getInstance().RecycleObject(result);
        Tell(RoleEvent.UPDATE_ROLEHP, (double)change.tempId);
    }

    public void showBloodEffect(stEffectMagicUser effect, int magicType)
    {
        if (World.getInstance().getSceneAvatar(effect.entryType, effect.tempId) is not { } avatar) return;
        var result = TakeResult();
        // The type of the effect takes the place of a return code and so picks the text. For
        // RTMAGIC_CONFIGEFFECT the kind comes from magicType, which, if not zero, also lets the
        // text show without a number.
        result.byRetCode = (byte)magicType;
        result.magicType = DataManager.bloodDataConfig.getMagicShowBloodType(effect);
        ShowNumber(result, avatar, 0);
        GamePoolManager.getInstance().RecycleObject(result);
    }

    /// <summary>Tells in words how an attack ended.</summary>
    public void showAttackRetCodeMsg(int code) => UIManager.getInstance().ShowHintMsg(CombatTexts.EndOfAttack(code));
}
