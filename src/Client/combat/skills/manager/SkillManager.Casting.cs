namespace Client;

// A cast: checked here, sent to the server, and played when its echo comes.
public sealed partial class SkillManager
{
    const int OwnTime = 0, BorrowedTime = 1;

    /// <summary>The cast that waits until the player is near enough, or on its feet.</summary>
    public DelayAttackVo delayAttackVo { get; } = new();

    /// <summary>The last one that was refused because it rests: automatic fighting takes it next.</summary>
    uint waitUseSkillId;
    // The combination of the plain strikes: the present step, and when it was made.
    byte battleCount = 1;
    float lastCommonSkillTime;
    /// <summary>A strike came too early: the next one continues the combination however late it comes.</summary>
    bool nextBattleMustOk;

    public void UseSkill(uint skillId, bool isShowLog) => useSkillAction(skillId, OwnTime, isShowLog);
    public void UseCloneSkill(uint skillId, bool isShowLog) => useSkillAction(skillId, BorrowedTime, isShowLog);

    /// <summary>What automatic fighting and a click on an avatar cast.</summary>
    public void AutoUseSkill(uint skillId, bool isShowLog) =>
        AimAndUse(skillId, tempCloneSkillDict.ContainsKey(skillId) && getSkillLastCD(skillId, BorrowedTime) <= 0 ? BorrowedTime : OwnTime, isShowLog);

    /// <summary>A skill that goes to a point is aimed at an enemy, and waits until he is in reach.</summary>
    internal void AimAndUse(uint skillId, int time, bool isShowLog)
    {
        if (Self is { } self && Row(skillId) is { targetSelectMode: AtPoint } row && MayCast(self, skillId, time))
        {
            var enemy = AimAtEnemy(row);
            if (enemy != null && IsOutOfReach(row, self, enemy, enemy.GetRealGridPos()))
            {
                WalkIntoReach(row, self, enemy, time);
                return;
            }
        }
        useSkillAction(skillId, time, isShowLog);
    }

    bool MayCast(MainPlayer self, uint skillId, int time) => !ArenaPkManager.IsInArenaScene && isCanDoNextAction() && !isCDing(skillId, time)
        && StateManager.getInstance().canAttackOperator(false, skillId) && !self.isRideUpOrRideDowning() && !self.isJumping();

    void WalkIntoReach(SkillCfgVo row, MainPlayer self, GameAvatar enemy, int time)
    {
        if (self.isJoystickTouching()) return;
        delayAttackVo.setData(row.skillId, AtPoint, enemy, self, enemy.getPos(), 0);
        setSkillQuickNear();
        var walk = AutoMoveVo.getAutoMoveToGameAvatar(AutoMoveType.MOVE_TYPE_END_ATTACK, enemy.getPos(), enemy, delayAttackVo, false, false, true);
        self.MoveToTarget(walk, "UseSkill", _ =>
        {
            // Somebody else has felled him, or the player has chosen another one.
            if (enemy.isDeath() || World.getInstance().curSelAvatar != enemy) return;
            AimAtEnemy(row);
            useSkillAction(row.skillId, time, false);
        });
    }

    internal bool WaitsForCastOnTheWay => Row(delayAttackVo.skillId) is { moveControl: (int)ESkillMoveControl.AllowMove };

    /// <summary>The player stands again after a cast has thrown it off its mount.</summary>
    [LuaHidden]
    public void tryExecuteDelayAttack()
    {
        if (delayAttackVo.skillId != 0) useSkillAction(delayAttackVo.skillId, OwnTime, false);
    }

    [LuaHidden]
    public void useSkillAction(uint skillId, int cdType, bool isShowLog)
    {
        if (ArenaPkManager.IsInArenaScene || Self is not { } self) return;
        if (Row(skillId) is not { moveControl: (int)ESkillMoveControl.AllowMove }) self.ForgetNextPlace();
        if (!isCanDoNextAction() || isCDing(skillId, cdType))
        {
            waitUseSkillId = skillId;
            if (Row(skillId) is { } wanted && skillTagetCanUse(World.getInstance().curSelAvatar, self, wanted)) World.getInstance().AttackChosen();
            Util.LogWarning("cding....");
            return;
        }
        if (waitUseSkillId == skillId) waitUseSkillId = 0;
        if (!StateManager.getInstance().canAttackOperator(true, skillId) || self.isRideUpOrRideDowning() || self.isJumping()) return;
        if (Row(skillId) is not { } row)
        {
            Util.LogError("不存在的技能id=" + skillId);
            return;
        }
        if (isCurMapDisableFactionSkill(row.factionType) || !getBattleAttackCount(row, out byte step) || !FindTarget(self, row, isShowLog, out var target)) return;
        var cell = target?.GetRealGridPos() ?? MapLoader.pos3DToGrid(curSkillTargetPos);
        if (!skillTagetCanUse(target, self, row))
        {
            if (isShowLog) Hint("不能对该对象释放此技能!");
            return;
        }
        delayAttackVo.setData(skillId, (byte)row.targetSelectMode, target, self, PointOf(cell, target, self), step);
        // Whoever strengthens himself has chosen nobody.
        if (target != null && target != self) World.getInstance().lockSelected();
        if (IsOutOfReach(row, self, target, cell)) WalkIntoReach(row, self, target!, cell);
        else execAttack(delayAttackVo, cdType);
    }

    static Vector3 PointOf(Vector2 cell, GameAvatar? target, MainPlayer self)
    {
        var point = MapLoader.gridToPos3D(cell);
        if (target?.getTransformForPos() is { } place) return point with { Y = place.Position.Y };
        point.Y = self.getPos().Y;
        World.getGridHeight(ref point);
        return point;
    }

    static bool IsOutOfReach(SkillCfgVo row, MainPlayer self, GameAvatar? target, Vector2 cell)
    {
        if (target == null || target == self || row.checkSpecialMark((int)SkillCfgVo.ESpecialMark.IgnoreAttackDistance)) return false;
        var here = self.GetGridPos();
        CommonUtils.INTPART(ref here);
        CommonUtils.INTPART(ref cell);
        return Vector2.Distance(here, cell) > row.getAttackRadius(target);
    }

    // Whoever steers by hand keeps the way.
    void WalkIntoReach(SkillCfgVo row, MainPlayer self, GameAvatar target, Vector2 cell)
    {
        CommonUtils.INTPART(ref cell);
        if (cell == default || (self.isJoystickTouching() && row.dirLimit == (int)EDirLimit.Free)) return;
        setSkillQuickNear();
        self.MoveToTarget(AutoMoveVo.getAutoMoveToGameAvatar(AutoMoveType.MOVE_TYPE_END_ATTACK, delayAttackVo.dstPos, target, delayAttackVo,
            true, false, true), "UseSkill");
    }

    /// <summary>The step that a plain strike makes in its combination; false when it comes too early. Other skills have one step.</summary>
    bool getBattleAttackCount(SkillCfgVo row, out byte step)
    {
        step = 0;
        if (!baseSkillDict.ContainsKey(row.skillId)) return true;
        float passed = Now - lastCommonSkillTime;
        var window = row.getBattleSkillDelay(battleCount);
        if (window.battleMinDelay / 1000 >= passed)
        {
            nextBattleMustOk = true;
            return false;
        }
        byte next = passed > window.battleMaxDelay / 1000 && !nextBattleMustOk ? (byte)0 : unchecked((byte)(battleCount + 1));
        battleCount = step = next < row.effectId.Length ? next : (byte)0;
        nextBattleMustOk = false;
        return true;
    }
}
