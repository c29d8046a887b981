/*
 * Picks the next skill for automatic fighting and the landing point of skills with a direction.
 * getCanUseSkillId asks its sources in a fixed order and takes the first answer: a rested borrowed
 * skill, the chosen list, the skill that was refused last, the queue, and at last the plain
 * strike. FromQueue decides for one queue slot and answers 0 to pass on to the next.
 */
namespace Client;

// Which skill comes next when nobody presses a button, and where one goes that has a direction.
public sealed partial class SkillManager
{
    /// <summary>0 only when the job has no skills.</summary>
    public uint getCanUseSkillId()
    {
        foreach (uint borrowed in tempCloneSkillDict.Keys)
            if (borrowed != 0 && getSkillLastCD(borrowed, 1) <= 0) return borrowed;
        if (curUseSkillList is { Length: > 0 } chosen)
        {
            // Later entries go first: of three, the third is tried before the second. If none is
            // ready the first is returned, even while it rests.
            for (int i = chosen.Length - 1; i >= 0; i--)
                if (chosen[i] != 0 && IsReady(chosen[i])) return chosen[i];
            return chosen[0];
        }
        if (getJobSkillId(getCurVildJob(), 0) is not { skillId: var strike }) return 0;
        // useSkillAction remembers a skill here when it refuses it, so it comes before the queue
        // once rested.
        if (waitUseSkillId != 0 && getSkillLastCD(waitUseSkillId, 0) <= 0) return waitUseSkillId;
        for (int slot = skillUseQueue.Length - 1; slot >= 0; slot--)
            if (FromQueue(slot, strike) is not 0 and var skill) return skill;
        return strike;
    }

    bool IsReady(uint skillId) => isSkillStudy(skillId) && getSkillLastCD(skillId, 0) <= 0;

    uint FromQueue(int slot, uint strike)
    {
        if (skillUseQueue[slot] is not { skillId: not 0 and var skill, needAutoUse: 1 } || Self is not { } self) return 0;
        // While there is a fresh target, only the plain strike may come from the queue.
        if (Row(skill) is { } row && (isCurMapDisableFactionSkill(row.factionType) || (skill != strike && self.getFreshTarget() != null))) return 0;
        switch (slot)
        {
            // With a nirvana job this case doesn't match, and the slot goes by the ordinary check
            // of learning and rest.
            case RebirthSlot when !self.IsJobNirvana():
                return 0;
            case HiddenSlot:
                // The assist skill set for hiding is returned, not the one in the queue.
                return hasHiddenSkillsInCD() ? 0 : GetAssistSkillId((int)EAssistSkillType.Hidden);
            case RageSlot when curUseJobSkill == 0:
                return isAngeryValMax && Now > nextUseAngerySkillTime ? angerySkillId : 0;
            default:
                return IsReady(skill) ? skill : 0;
        }
    }

    /// <summary>Where a skill with a direction lands that has no target; zero for one without.</summary>
    public Vector3 getDirAttackTargetPos(SkillCfgVo row, MainPlayer player)
    {
        const int ahead = 90;
        if (player.getTransformForDir() is not { } facing) return default;
        // The configured distance counts grid cells and is turned into world units.
        float reach = row.attackGridDistance * AppConst.gridToWorldScale;
        Vector3 at = player.getPos(), forward = facing.Forward * reach, right = facing.Right * reach;
        switch ((EDirLimit)row.dirLimit)
        {
            case EDirLimit.NoLimit or EDirLimit.LimitForward: return at + forward;
            case EDirLimit.LimitBack: return at - forward;
            case EDirLimit.LimitLeft: return at - right;
            case EDirLimit.LimitRight: return at + right;
            case EDirLimit.LimitHorizontal:
                if (player.FindAttackTarget() is not { } target) return at + right;
                // The sign of Y tells the side: facing (0,0,1) with the target towards (1,0,0)
                // gives Y = 1, so the landing is to the right.
                var side = Vector3.Cross(facing.Forward, target.getPos() - at);
                Util.Log($"当前目标方向:{side}");
                return side.Y < 0 ? at - right : at + right;
            case EDirLimit.LimitVertical:
                // Goes forward if an enemy is found ahead within reach, otherwise back.
                return AutoFindTarget.GetTargetEnemyByDirAngele(reach, 0, ahead) != null ? at + forward : at - forward;
            default: return default;
        }
    }
}
