/*
 * Shows an attack result as floating texts and passes the hit on to the one who took it.
 * ShowHurtBlood asks getShowTypeList which kinds of text the result calls for, and ShowText
 * handles them one by one. Each gets its number from the rules, a place on the canvas and a side
 * to drift to. After the text, a monster may be levitated or else play its hit, by chances from
 * the skill's row. The lists of kinds are shared between calls, so they are copied before use.
 */
using System.Runtime.InteropServices;

namespace Client;

/// <summary>Turns attack results into texts over the one who was hit, each in a place of its own, and lets monsters feel the hit.</summary>
public sealed partial class BloodEffManager : BasicFloatManager
{
    const long KindsOfText = 100;

    /// <summary>
    /// One delegate serves all texts; passing the method itself would allocate a new one each time.
    /// </summary>
    readonly Action<long> ended;

    public BloodEffManager() => ended = effEndCallBack;

    static BloodDataConfigVo Rules => DataManager.bloodDataConfig;

    /// <summary>The result stays the caller's.</summary>
    public void ShowHurtBlood(AttackVo? attackVo, GameAvatar? hurtAvatar, Vector3 startPos, float addHeight, int hitEffectId, bool isMainPlayer)
    {
        if (attackVo == null || hurtAvatar == null || !CanShow) return;
        // A copy, since a text may lead to others, which are ruled in the same list.
        var ruled = CollectionsMarshal.AsSpan(getShowTypeList(attackVo, isMainPlayer));
        // At most 16 kinds fit on the stack; further ones are dropped.
        Span<int> types = stackalloc int[Math.Min(ruled.Length, 16)];
        ruled[..types.Length].CopyTo(types);
        foreach (int type in types) ShowText(type, attackVo, hurtAvatar, startPos with { Y = startPos.Y + addHeight / 2 }, hitEffectId, isMainPlayer);
    }

    static bool CanShow => CameraManager.getInstance().getMainCamera() is { Enabled: true } && !GameMain.enableLowConsumpt()
        && !GameMain.checkDebugState(EDebugStateMark.PlayBloodEffect) && !DataManager.CheckFpsDebug(EDebugFpsMark.BloodEffect);

    void ShowText(int type, AttackVo attack, GameAvatar hurt, Vector3 place, int hitEffectId, bool isMainPlayer)
    {
        uint number = getShowAttackHurt(type, attack);
        // With nothing to tell, the monster's reaction and the health bar are skipped too, not
        // just the text.
        if (number == 0 && attack.magicType == 0 && !SaysEnough(type)) return;
        var anchor = UIManager.getInstance().WorldPointToCanvasPos(place);
        // MAX_VECTOR3 stands for no place on the canvas. The text is left out then, but the
        // reaction below still happens.
        if (anchor != Util.MAX_VECTOR3)
        {
            // Avatar 7 with type 12 gives 712. Keys stay distinct as long as types are below
            // KindsOfText.
            long key = hurt.avaterTitleUUid * KindsOfText + type;
            var align = AlignFor(attack, anchor);
            // getShowPosition has already been given the key, so a refused text is ended by hand,
            // as one that had run out would be.
            if (!setFloatWordEffectData((ShowBloodType)type, getShowPosition(type, key, anchor, number, align), number, 0, ended, key, align)) effEndCallBack(key);
        }
        if (!onLevitate(attack, hurt)) playHit(attack, hurt, hitEffectId);
        if (!isMainPlayer) hurt.setHpBarBattleVisible(true);
    }

    /// <summary>Such a text shows without a number too.</summary>
    static bool SaysEnough(int type) =>
        (ShowBloodType)type is ShowBloodType.SHOWTYPE_DODGE or ShowBloodType.SHOWTYPE_ZHUIMING_ATTACK or ShowBloodType.SHOWTYPE_DAMAGEABSORPTION_ATTACK;

    /// <summary>Such a text belongs over the attacker.</summary>
    public static bool isAttackerHurt(int type) => (ShowBloodType)type is ShowBloodType.SHOWTYPE_RESBOUND or ShowBloodType.SHOWTYPE_SNAPHP;

    /// <summary>
    /// Holds the answer for results that call for just one kind, so that no list is allocated for
    /// them.
    /// </summary>
    readonly List<int> single = [0];

    /// <summary>The texts of a result in their order. The list is used again by the next call.</summary>
    public List<int> getShowTypeList(AttackVo attack, bool isSelf)
    {
        var code = (RTMagicType)attack.byRetCode;
        // Only these codes go through the full rules. The others map to one kind, and an unlisted
        // code gives 0.
        if (code is RTMagicType.RTMAGIC_SUCCESS or RTMagicType.RTMAGIC_ATTACKED or RTMagicType.RTMAGIC_VAMPIRE) return getShowBloodTypeList(attack, isSelf);
        single[0] = code switch
        {
            RTMagicType.RTMAGIC_FAILURE or RTMagicType.RTMAGIC_CANNOT_ATTACK or RTMagicType.RTMAGIC_WEAPON_BROKEN or RTMagicType.RTMAGIC_FAR
                or RTMagicType.RTMAGIC_NOHIT => (int)ShowBloodType.SHOWTYPE_DODGE,
            RTMagicType.RTMAGIC_ABS_NOHI => (int)ShowBloodType.SHOWTYPE_ABS_DODGE,
            RTMagicType.RTMAGIC_INVINCIBLE => (int)ShowBloodType.SHOWTYPE_INVINCIBLE_ATTACK,
            RTMagicType.RTMAGIC_DAMAGEABSORPTION => (int)ShowBloodType.SHOWTYPE_DAMAGEABSORPTION_ATTACK,
            RTMagicType.RTMAGIC_CONFIGEFFECT => attack.magicType,
            _ => 0,
        };
        return single;
    }

    /// <inheritdoc cref="BloodDataConfigVo.getShowBloodTypeList"/>
    public List<int> getShowBloodTypeList(AttackVo attack, bool isSelf) => Rules.getShowBloodTypeList(attack, isSelf);

    public uint getShowAttackHurt(int type, AttackVo attack) => Rules.getShowAttackHurt(type, attack);

    // A text drifts away from the attacker.
    static FloatEffectAlign AlignFor(AttackVo attack, Vector3 anchor) =>
        (attack.attacker ?? GameMain.getInstance().OrNull()?.m_SelfPlayer) is { } attacker
            ? getFloatEffAlign(anchor, UIManager.getInstance().WorldPointToCanvasPos(attacker.getPos())) : FloatEffectAlign.EFFECTYPEALIGN_RIGHT;

    public static FloatEffectAlign getFloatEffAlign(Vector3 startPos, Vector3 attackerPos) =>
        getAngle(attackerPos, startPos) is > 225 or < 45 ? FloatEffectAlign.EFFECTYPEALIGN_LEFT : FloatEffectAlign.EFFECTYPEALIGN_RIGHT;

    /// <summary>The direction from a to b, from −180 to 180 degrees; to the right it is positive.</summary>
    public static float getAngle(Vector3 a, Vector3 b)
    {
        float dx = b.X - a.X, dy = b.Y - a.Y;
        // This case can't go through the formula below: Sign(0) is 0 and would wipe out the 180
        // for straight down.
        if (dx == 0) return dy >= 0 ? 0 : 180;
        if (dy == 0) return 0;
        float steep = MathF.Atan(MathF.Abs(dy) / MathF.Abs(dx)) * Geo.ToDegrees;
        // From (0, 0) to (1, 1) steep is 45 and the result 45; to (-1, -1) it is -(90 + 45) =
        // -135.
        return MathF.Sign(dx) * (dy > 0 ? 90 - steep : 90 + steep);
    }

    // What the hit does to a monster.

    static bool onLevitate(AttackVo attack, GameAvatar hurt)
    {
        if (hurt is not SceneMonster { npcData: not null, npcCfg: { } row } || row.specialAni.isBitUse((int)NpcBaseCfgData.ESpecialAni.Levitate)) return false;
        // levitateRate is a share of one: 0.3 passes for draws up to 0.3. The draw is made only
        // for a rate above zero.
        if (SkillOf(attack) is not { levitateRate: > 0 and var rate } || rate < Rng.Float(0, 1)) return false;
        hurt.OnHang();
        return true;
    }

    /// <summary>
    /// Runs only if the hit didn't levitate the monster. The effect plays at every such hit with an
    /// id above zero, while the monster's own reaction depends on chance.
    /// </summary>
    static void playHit(AttackVo attack, GameAvatar hurt, int hitEffectId)
    {
        if (hurt is not SceneMonster { npcData: not null, npcCfg: { } row }) return;
        if (hitEffectId > 0) MagicManager.getInstance().PlayEffectByMagicID(hitEffectId, hurt, hurt);
        // beHitRate only switches the reaction on or off here. The chance is skillBehitRate in
        // percent, unlike levitateRate: 30 passes for draws up to 30 out of 100.
        if (row.beHitRate != 0 && SkillOf(attack) is { skillBehitRate: > 0 and var rate } && rate >= Rng.Float(0, 100)) hurt.onHit(hitEffectId);
    }

    static SkillCfgVo? SkillOf(AttackVo attack) => GameTblManager.getInstance().getSkillCfgVo(attack.skillId, 1);
}
