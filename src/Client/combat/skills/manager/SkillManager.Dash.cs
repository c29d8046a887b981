namespace Client;

// The last part of the way to a monster can be a dash.
public sealed partial class SkillManager
{
    /// <summary>Whoever walks to a monster of this kind may dash to it.</summary>
    public void setQuickNearTarget(uint npcId) => quickNearInfoVo.targetNpcId = npcId;
    public void clearQuickNearInfo() => quickNearInfoVo.clear();
    public bool isQuickNearCDing() => Now <= quickNearInfoVo.cdEndTime;

    // The pending cast is out of reach.
    void setSkillQuickNear()
    {
        if (delayAttackVo is not { skillId: not 0 and var skill, hitter: SceneMonster monster } || monster.isDeath()) return;
        (quickNearInfoVo.targetNpcId, quickNearInfoVo.skillId) = (monster.npcData?.baseId ?? 0, skill);
    }

    /// <summary>True when the dash has begun. The distance is what the walk has measured; 0 doesn't count.</summary>
    public bool doQuickNear(float checkDistance)
    {
        var world = World.getInstance();
        if (quickNearInfoVo.targetNpcId == 0 || world.isInSeasMap() || Self is not { } self) return false;
        if (!quickNearCfgDict.TryGetValue(self.getJob(), out var dash) || dash.maxDistance < checkDistance) return false;
        if (MainPlayer.isQuickNearing() || isQuickNearCDing()) return false;
        if (world.curSelAvatar is not SceneMonster { npcData: { } npc, npcCfg: not null } monster || npc.baseId != quickNearInfoVo.targetNpcId) return false;
        if (delayAttackVo.skillId == 0) delayAttackVo.skillId = getCanUseSkillId();
        if (Row(delayAttackVo.skillId) is not { } skill) return false;

        float radius = skill.getAttackRadius(monster);
        var here = self.getPos();
        if (radius >= Vector3.Distance(here, monster.getPos()) * AppConst.gridToWorldScale) return false;
        var landing = getAdjustTargetPos(monster, radius, false);
        float way = Vector3.Distance(landing, here);
        if (way > dash.maxDistance * AppConst.gridToWorldScale || way < dash.minDistance * AppConst.gridToWorldScale) return false;
        if (Vector3.Dot(self.getVec3Dir(), landing - here) <= 0 || !CanLandOn(landing)) return false;
        if (self.isRideState())
        {
            self.rideOrDown(PRideState.DOWN, false);
            return false;
        }
        if (self.isRideUpOrRideDowning() || !self.jumptoPos(landing, (int)JumpTypeDict.MOVE_DART, 0, 0)) return false;
        quickNearInfoVo.cdEndTime = Now + quickNearInfoVo.quickCdTime;
        return true;
    }

    static bool CanLandOn(Vector3 point)
    {
        var grid = ZjGridManager.GetInstance();
        return !grid.IsObtacle(point, false, false, true) && grid.GetGridNode(point)?.hasFlag(TileBlockType.TILE_BLOCK) == false;
    }

    /// <summary>The point from which the monster is just in reach, on the straight way to it.</summary>
    public Vector3 getAdjustTargetPos(SceneMonster monster, float attackRadius, bool needRandomFix)
    {
        var here = Self?.getPos() ?? default;
        var to = monster.getPos() with { Y = here.Y };
        return to - Geo.Normalized(to - here) * attackRadius;
    }
}
