/*
 * Decides whether the own player may attack an avatar and whether it counts as an enemy.
 * isCanAttackTarget takes the first objection that ReasonAgainst finds, going from cheap
 * exclusions to the rules for each kind of avatar, and asks the scripts only when there is none.
 * The PK mode in mainData and the guild, country, alliance and tribe IDs in roleVo and on the
 * player steer the answers. In the comparisons of guild, alliance and tribe, an ID of 0 means no
 * membership and matches nobody.
 */
namespace Client;

/// <summary>Whom the player may attack among other players; the server knows further modes.</summary>
[LuaVisible]
public enum PKModeType : byte { PEACE = 0, ALL = 1, GUILD = 3, CAMP = 4, GROUP = 8, Force = 19, ALLIANCE = 21, PK = 22 }

// Whom the player may attack, and who is its enemy. Scripts have the last word.
public partial class MainPlayer
{
    /// <summary>Kinds of NPCs stand above the kinds of players in the sets of what must not be attacked.</summary>
    const int NpcKinds = 10000;

    /// <summary>
    /// Without mainData the mode reads as 0, which is PEACE, so checkPkRule refuses every player
    /// until the data is there.
    /// </summary>
    PKModeType PkMode => (PKModeType)(mainData?.pkmode ?? 0);

    public bool isCanAttackTarget(GameAvatar? target) => isCanAttackTarget(out _, target);

    /// <summary>Asks for the selected avatar when there is no target. The code is one of <see cref="ECantAttackType"/>.</summary>
    public bool isCanAttackTarget(out int errorCode, GameAvatar? target)
    {
        target ??= World.getInstance().curSelAvatar;
        var reason = target == null ? ECantAttackType.TargetNull : ReasonAgainst(target);
        errorCode = (int)reason;
        // TargetNull doubles as "no objection" from ReasonAgainst, so any other code refuses
        // before a script is asked. Only an explicit false from the script refuses; no answer
        // counts as consent.
        if (reason != ECantAttackType.TargetNull) return false;
        return target is not (PlayerBase or SceneMonster) || Ask("isCanAttackTarget", target) is not false;
    }

    ECantAttackType ReasonAgainst(GameAvatar target)
    {
        // The order decides which code the caller sees: an ally whose kind is refused as well is
        // reported as IsSameTribe, not AvatarResTypeError.
        if (target == this) return ECantAttackType.TargetIsSelf;
        if (isSameTribe(target)) return ECantAttackType.IsSameTribe;
        if (target.isMovieElement()) return ECantAttackType.IsMovieElement;
        if (!checkResType(target)) return ECantAttackType.AvatarResTypeError;
        // An incarnated HumanNpc fails the guard of its arm and is matched against the arms below
        // it.
        var reason = target switch
        {
            SceneMonster monster => checkCanAttack(monster.GetCanNotBeAttack(), monster.getIsFatigueType(), monster.npcData),
            HumanNpc human when !human.isIncarnation() => checkCanAttack(human.GetCanNotBeAttack(), human.getIsFatigueType(), human.npcData),
            PlayerBase player => checkPkRuleAndAbsoluteArea(player),
            _ => ECantAttackType.TargetNull,
        };
        // Death is looked at last, so a dead monster that must not be attacked anyway reports
        // CantAttackTarget rather than TargetIsDeath.
        return reason == ECantAttackType.TargetNull && target.isDeath() ? ECantAttackType.TargetIsDeath : reason;
    }

    ECantAttackType checkCanAttack(bool cannotBeAttacked, bool tiring, NpcVo? npc)
    {
        if (cannotBeAttacked) return ECantAttackType.CantAttackTarget;
        // Fatigue refuses only if three things meet: the monster is tiring, the map names a
        // fatigueType other than 0, and the value for that type is exactly 0.
        if (tiring && World.getInstance().getCurrentMapConfig() is { fatigueType: not 0 } map && DataManager.getInstance().getFatigueValue(map.fatigueType) == 0)
            return ECantAttackType.IsFagigue;
        return checkMonsterGuild(npc) ? ECantAttackType.IsSameGuild : ECantAttackType.TargetNull;
    }

    /// <summary>
    /// A monster of the own guild is spared in GUILD mode only; in ALL mode the same monster raises
    /// no objection here.
    /// </summary>
    bool checkMonsterGuild(NpcVo? npc) =>
        npc is { guildId: not 0 } && PkMode == PKModeType.GUILD && roleVo is { } own && own.dwGuildID == npc.guildId;

    // What the present body may attack at all.
    bool checkResType(GameAvatar target)
    {
        // The dictionary lists what a body must not attack, so a body without an entry may attack
        // every kind. NPC kinds are shifted to keep them apart from player kinds in one set: NPC
        // type 3 is looked up as 10003, a player of kind 3 as 3.
        if (!DataManager.getInstance().AttackCheckByResTypeDict.TryGetValue(curAvatarResType, out var refused)) return true;
        return target switch
        {
            SceneMonster { npcCfg: { } row } => !refused.Contains(row.type + NpcKinds),
            HumanNpc { npcCfg: { } row } => !refused.Contains(row.type + NpcKinds),
            PlayerBase player => !refused.Contains(player.curAvatarResType),
            _ => true,
        };
    }

    ECantAttackType checkPkRuleAndAbsoluteArea(PlayerBase player) =>
        !checkPkRule(player) ? ECantAttackType.IsPkRuleError : player.isInAbsoluteArea() ? ECantAttackType.InAbsoluteArea : ECantAttackType.TargetNull;

    /// <summary>Whether the PK mode lets this player be attacked.</summary>
    public bool checkPkRule(PlayerBase? player)
    {
        if (player == null || mainData == null || PkMode == PKModeType.PEACE) return false;
        // These modes compare memberships and so refuse when either roleVo is missing. ALL and PK
        // skip the block and go straight to the script.
        if (PkMode is PKModeType.GUILD or PKModeType.CAMP or PKModeType.GROUP or PKModeType.Force or PKModeType.ALLIANCE)
        {
            if (player.roleVo is not { } other || roleVo is not { } own) return false;
            bool sameGuild = other.dwGuildID != 0 && other.dwGuildID == own.dwGuildID;
            // GROUP answers at once, without the script. The other labels share one refusal, and a
            // label whose condition fails leaves the switch for the script: in ALLIANCE mode two
            // players with allianceID 0 aren't allies, so the script decides.
            switch (PkMode)
            {
                case PKModeType.GROUP: return !isSameTribe(player);
                case PKModeType.GUILD when sameGuild:
                case PKModeType.CAMP when own.country == other.country:
                case PKModeType.ALLIANCE when own.allianceID != 0 && own.allianceID == other.allianceID:
                case PKModeType.Force when sameGuild || ScenePlayerManager.getInstance().m_teamMenbers.Contains(player.tempId):
                    return false;
            }
        }
        return Ask("checkPkRule", player) is not false;
    }

    /// <summary>Whether an avatar stands on the own side.</summary>
    public bool isSameTribe(GameAvatar? avatar)
    {
        // Stays 0 for an avatar that brings no tribe, and the last line then answers false.
        ulong tribe = 0;
        switch (avatar)
        {
            case null: return false;
            case SceneMonster { npcData: { } npc }:
                // Country and alliance of a monster count here in every PK mode, whereas
                // isSameTribeTotem heeds them only in CAMP and ALLIANCE mode.
                if (SameLand(npc.country) || SameAlliance(npc.allianceID)) return true;
                tribe = npc.tribeID;
                break;
            case HumanNpc human:
                // In PEACE every HumanNpc is on the own side, and one whose master is this player
                // is so in all modes.
                if (PkMode == PKModeType.PEACE || human.getMasterID() == tempId) return true;
                if (human.getHumanData() is not { } data) break;
                if (PkMode switch
                    {
                        PKModeType.CAMP => SameLand(data.country),
                        PKModeType.ALLIANCE => SameAlliance(data.allianceID),
                        PKModeType.GUILD => data.dwGuildID != 0 && data.dwGuildID == dwGuildID,
                        _ => false,
                    }) return true;
                tribe = human.npcData?.tribeID ?? 0;
                break;
            case PlayerBase { roleVo: { } role }:
                tribe = role.tribeID;
                break;
        }
        return roleVo is { } own && tribe != 0 && tribe == own.tribeID;
    }

    /// <summary>
    /// Two zeros would be equal, so 0 is ruled out first: without a country nobody is a compatriot.
    /// </summary>
    bool SameLand(uint other) => other != 0 && other == country;
    bool SameAlliance(uint other) => other != 0 && other == allianceId;

    /// <summary>Whether a totem stands for the own side.</summary>
    [LuaHidden]
    public bool isSameTribeTotem(GameAvatar? avatar)
    {
        if (roleVo is not { } own) return false;
        return avatar switch
        {
            SceneMonster { npcData: { } npc } => (PkMode == PKModeType.CAMP && SameLand(npc.country)) || (PkMode == PKModeType.ALLIANCE && SameAlliance(npc.allianceID))
                || (npc.tribeID != 0 && npc.tribeID == own.tribeID),
            Player { roleVo: { tribeID: not 0 } role } => role.tribeID == own.tribeID,
            _ => false,
        };
    }

    /// <summary>
    /// Death, fatigue and the kind of body play no part, so an enemy isn't necessarily attackable.
    /// Anything that isn't a Player is an enemy once it is neither on the own side nor a movie
    /// element; a Player must also pass checkPkRule.
    /// </summary>
    public bool isEnemy(GameAvatar? target)
    {
        if (target == null || target == this || isSameTribe(target) || target.isMovieElement()) return false;
        return target is not Player player || checkPkRule(player);
    }
}
