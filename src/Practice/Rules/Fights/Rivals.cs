/*
 * Decides when one role may attack another, and lets a role without a session hit back. Anger
 * stores the attacker as the enemy, and each call of StrikeBack then gives up, steps closer or
 * strikes. Prey picks the nearest fighting monster within the same distance at which an enemy is
 * given up.
 */
namespace Practice;

/// <summary>Players against players. A role without a player strikes back.</summary>
public sealed partial class PracticeServer
{
    const int Peaceful = 0, AgainstAll = 1, SparesTheGuild = 3, SparesFriends = 19;
    const double BetweenStrikes = 1.5, LosesSight = 20, RisesAfter = 8;
    const int HuntersSkills = 4;

    static void ChooseMode(Role role, int mode)
    {
        // An unknown mode leaves the old one in place, and the reply tells the client which one
        // holds.
        if (mode is Peaceful or AgainstAll or SparesTheGuild or SparesFriends) role.PkMode = mode;
        role.Session?.Send(13, 60, new BodyWriter().U8(role.PkMode));
    }

    /// <summary>
    /// Only the attacker's mode counts, but both must stand outside the safe zones.
    /// </summary>
    bool MayFight(Role role, Role enemy) => !enemy.Watches && role.PkMode != Peaceful && role.Area!.Pk
        && !(role.PkMode == SparesTheGuild && AreInOneGuild(role, enemy)) && !(role.PkMode == SparesFriends && AreFriends(role, enemy))
        && !role.Area.InSafeZone(role.X, role.Y) && !role.Area.InSafeZone(enemy.X, enemy.Y);

    /// <summary>
    /// Guild 0 means no guild, so two roles without one are not companions.
    /// </summary>
    static bool AreInOneGuild(Role role, Role other) => role.GuildId != 0 && role.GuildId == other.GuildId;
    bool AreFriends(Role role, Role other) => AreInOneGuild(role, other) || TeamOf(role)?.Contains(other) == true;

    static void Anger(Role role, Role by)
    {
        // The first attacker stays the enemy until StrikeBack lets go of it.
        if (role.Session is not null || role.Enemy is not null) return;
        role.Enemy = by;
        // There it goes back to.
        if (role.Walk.Count == 0) role.Walk.Add((role.X, role.Y));
    }

    static Monster? Prey(Role role) =>
        role.Area!.Monsters.Where(m => m is { Dead: false, What.Fights: true } && role.Distance(m) <= LosesSight).MinBy(m => role.Distance(m));

    void StrikeBack(Role role, Being enemy, double now)
    {
        if (enemy is Role { Watches: true } || enemy.Dead || enemy.Area != role.Area || role.Distance(enemy) > LosesSight)
        {
            role.Enemy = null;
            role.Hp = role.MaxHp;
            SendHp(role);
            return;
        }
        // A hunting role of job 2 draws one of 201 to 204; others use 201.
        var skill = (uint)(role.Job * 100 + 1 + (role.Hunts ? random.Next(HuntersSkills) : 0));
        var row = Data.Skills[skill];
        if (role.Distance(enemy) > row.Number("reach"))
        {
            StepTo(role, enemy.X, enemy.Y, now);
            return;
        }
        role.WalkAt = now + BetweenStrikes;
        role.Rotation = Facing(enemy.X - role.X, enemy.Y - role.Y);
        var attack = ++lastAttack;
        ToArea(role.Area, 13, 4, Records.Cast(role, enemy, skill, attack));
        Hit(role, enemy, skill, row.Number("damage") * (1 + role.Level * 0.05), attack);
    }
}
