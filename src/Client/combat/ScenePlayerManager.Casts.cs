/*
 * Turns an attack command into a running skill. onExecuteAttack looks up the attacker, TargetOf
 * turns the command's selection into an avatar or a point, and StartSkill faces the attacker to it
 * and hands the cast to SkillManager. Events tell the rest of the client about own casts and about
 * blows at the own player.
 */
namespace Client;

// Somebody begins a skill: who does, and at whom or what.
public sealed partial class ScenePlayerManager
{
    const int AtPoint = 2, AtOneself = 4;

    /// <summary>Also called for the own casts while there is no connection.</summary>
    public void onExecuteAttack(AttackCmdVo cmd)
    {
        var attacker = World.getInstance().getSceneAvatar(cmd.entryType, cmd.dwUserTempID);
        var row = GameTblManager.getInstance().getSkillCfgVo(cmd.wdSkillId, 1);
        bool own = attacker != null && attacker == Self;
        if (own) SkillManager.Trace("onExecuteAttack", row, cmd);
        // Without an attacker or a target StartSkill is passed over, yet an own cast is still
        // announced. Only a false from StartSkill holds the event back.
        if (attacker != null && TargetOf(cmd, attacker) is { } target && !StartSkill(attacker, target, cmd, row)) return;
        if (own) Tell(SkillEvent.EVENT_USE_SKILL, cmd.wdSkillId);
    }

    /// <summary>
    /// AtOneself yields Self only while dwDefenceTempID is 0; with an ID the avatar is looked up by
    /// type and ID.
    /// </summary>
    static IMagicProxy? TargetOf(AttackCmdVo cmd, GameAvatar attacker) => cmd.targetSelect switch
    {
        AtOneself when cmd.dwDefenceTempID == 0 => Self,
        AtPoint => PointTarget(cmd, attacker),
        _ => World.getInstance().getSceneAvatar(cmd.defEntryType, cmd.dwDefenceTempID),
    };

    static SceneMagicProxy PointTarget(AttackCmdVo cmd, GameAvatar attacker)
    {
        var from = attacker.getPos();
        // Taking the attacker's height keeps the direction level, whatever the ground at the cell.
        var point = MapLoader.gridToPos3D(cmd.xDes, cmd.yDes) with { Y = from.Y };
        return new() { pos = point, dir = Geo.Normalized(point - from) };
    }

    bool StartSkill(GameAvatar attacker, IMagicProxy target, AttackCmdVo cmd, SkillCfgVo? row)
    {
        // Only the turning depends on this test: an aiming attacker, or a side without a
        // transform, still casts, just without being turned. A missing row ends the cast only
        // inside this branch.
        if (!StateManager.HasState(attacker, (int)StateDict.USTATE_SKILL_AIM) && target.getTransformForPos() is { } to && attacker.getTransformForPos() is { } from)
        {
            if (row == null)
            {
                Util.LogError($"技能{cmd.wdSkillId}的配置信息不存在");
                return false;
            }
            // The height difference is dropped so that the attacker turns without tilting. Skills
            // with a bound direction keep the one they have.
            if (!needLockAttackDir(attacker) && row.dirLimit == (int)EDirLimit.Free)
                attacker.setDir(Geo.Normalized((to.Position - from.Position) with { Y = 0 }), 0);
        }
        var skills = SkillManager.getInstance();
        skills.onUseSkill(attacker, target, cmd);
        if (target != (IMagicProxy?)Self) return true;
        // Whoever strengthens himself isn't attacked.
        if (attacker != Self) Tell(SceneEvent.MAIN_BE_ATTACKED, cmd);
        skills.markUseSkillSuccess(cmd.wdSkillId);
        return true;
    }

    /// <summary>Whoever casts without turning to its target: some monsters, and players, who have turned already.</summary>
    public bool needLockAttackDir(GameAvatar? avatar) => avatar switch
    {
        null => false,
        SceneMonster monster => monster.needLockAttackDir(),
        _ => true,
    };
}
