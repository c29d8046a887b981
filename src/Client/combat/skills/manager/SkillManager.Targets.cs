namespace Client;

// Whom or what a cast is aimed at, and why it may not be.
public sealed partial class SkillManager
{
    const int SelectedOrFound = 0, MustHaveOne = 1, Aimed = 2, AtPoint = 3, Oneself = 4;
    /// <summary>A cast into the air ends a little before its reach.</summary>
    const float ShortOfReach = 0.5f;
    const int SecondKindOfFatigue = 2;

    /// <summary>Where a skill goes that has no target.</summary>
    Vector3 curSkillTargetPos;

    public void setSkillTargetPos(Vector3 pos) => curSkillTargetPos = pos;

    bool onMessageUpdateSkillTargetPos(string eventName, object? data)
    {
        if (data is Vector3 pos) setSkillTargetPos(pos);
        return true;
    }

    /// <summary>A skill that goes to a point will go through the selected or the next enemy, who is returned, or else straight ahead.</summary>
    public GameAvatar? AimAtEnemy(SkillCfgVo row)
    {
        if (Self is not { } self || self.getTransformForDir() is not { } facing) return null;
        var world = World.getInstance();
        if (!world.isSelectedLock() || !self.isCanAttackTarget(world.curSelAvatar)) self.FindTarget();
        var enemy = world.curSelAvatar is { } selected && self.isCanAttackTarget(selected) ? selected : null;
        var way = (enemy == null ? facing.Forward : enemy.getPos() - self.getPos()) with { Y = 0 };
        curSkillTargetPos = self.getPos() + Geo.Normalized(way) * row.getAttackRadius(enemy);
        return enemy;
    }

    /// <summary>False when the skill can't be cast now. Without a target it goes to the present point.</summary>
    bool FindTarget(MainPlayer self, SkillCfgVo row, bool isShowLog, out GameAvatar? target)
    {
        target = null;
        switch (row.targetSelectMode)
        {
            case SelectedOrFound:
                checkAttackTarget(self, out target, row);
                break;
            case MustHaveOne:
                target = SelectedOrNearest(self, row);
                if (target != null) break;
                Hint(NoTarget);
                return false;
            case Aimed:
                target = World.getInstance().curSelAvatar;
                if (target != null && !self.isCanAttackTarget(out int reason, target))
                {
                    if (isShowLog) ShowAttackErrorMsg(reason);
                    return false;
                }
                if (row.dirLimit <= (int)EDirLimit.NoLimit)
                {
                    checkAttackTarget(self, out target, row);
                    break;
                }
                curSkillTargetPos = getDirAttackTargetPos(row, self) is var point && point != default ? point : self.getPos();
                break;
            // A point that was left behind would be out of reach.
            case AtPoint when Vector3.Distance(curSkillTargetPos, self.getPos()) > row.getAttackRadius(World.getInstance().curSelAvatar) + 1:
                checkAttackTarget(self, out _, row);
                break;
            case Oneself:
                target = self;
                break;
        }
        return true;
    }

    /// <summary>Whoever was only talked to or looked at, or has fallen, makes room for the nearest enemy, and so does whom nobody has chosen: by now another may be nearer.</summary>
    static GameAvatar? SelectedOrNearest(MainPlayer self, SkillCfgVo row)
    {
        var world = World.getInstance();
        if (!world.isSelectedLock() || !StaysChosen(self, world.curSelAvatar, row)) self.FindTarget();
        return world.curSelAvatar;
    }

    // A skill for friends is meant for a chosen player, and any other for a rival, though he stands in a safe place.
    static bool StaysChosen(MainPlayer self, GameAvatar? chosen, SkillCfgVo row) => self.isCanAttackTarget(out int reason, chosen)
        || (chosen is Player && (reason == (int)MainPlayer.ECantAttackType.InAbsoluteArea || Allows(row, ESkillTragetType.FREIND)));

    void checkAttackTarget(MainPlayer self, out GameAvatar? target, SkillCfgVo row)
    {
        target = SelectedOrNearest(self, row);
        if (self.getTransformForDir() is not { } facing) return;
        var dir = target == null ? facing.Forward : target.getPos() - self.getPos();
        curSkillTargetPos = self.getPos() + Geo.Normalized(dir) * (row.attackGridDistance - ShortOfReach);
        if (row.dirLimit == (int)EDirLimit.NoLimit && row.checkSpecialMark((int)SkillCfgVo.ESpecialMark.IgnoreAttackDistance)) target = null;
    }

    static bool skillTagetCanUse(GameAvatar? target, MainPlayer self, SkillCfgVo row)
    {
        return target switch
        {
            MainPlayer => Allows(row, ESkillTragetType.MYSELF),
            Player player => Allows(row, self.isCanAttackTarget(player) ? ESkillTragetType.ENEMY : ESkillTragetType.FREIND) || Allows(row, ESkillTragetType.OTHERPALYER),
            SceneMonster => Allows(row, ESkillTragetType.MONSTER) && (Allows(row, ESkillTragetType.FREIND) || self.isCanAttackTarget(target)),
            _ => true,
        };
    }

    static bool Allows(SkillCfgVo row, ESkillTragetType kind) => (row.attackTragetType & 1 << (int)kind) != 0;

    const string NoTarget = "攻击目标无效!";

    public void ShowAttackErrorMsg(int reason)
    {
        var hint = (MainPlayer.ECantAttackType)reason switch
        {
            MainPlayer.ECantAttackType.TargetNull => NoTarget,
            MainPlayer.ECantAttackType.TargetIsSelf => "不可攻击自己!",
            MainPlayer.ECantAttackType.TargetIsDeath => "目标已死亡!",
            MainPlayer.ECantAttackType.IsSameTribe => "不可攻击己方目标!",
            MainPlayer.ECantAttackType.IsMovieElement => "不可攻击剧情对象!",
            MainPlayer.ECantAttackType.CantAttackTarget => "目标不可攻击!",
            MainPlayer.ECantAttackType.IsFagigue => World.getInstance().getCurrentMapConfig() switch
            {
                null => null,
                { fatigueType: SecondKindOfFatigue } => "Boss次数不足，无法攻击!",
                _ => "疲劳值已满，无法攻击!",
            },
            MainPlayer.ECantAttackType.IsPkRuleError => "当前PK模式，无法攻击!",
            MainPlayer.ECantAttackType.InAbsoluteArea => "对方所在区域，无法攻击!",
            _ => null,
        };
        if (hint != null) Hint(hint);
    }

    static void Hint(string text) => UIManager.getInstance().ShowHintMsg(text);
}
