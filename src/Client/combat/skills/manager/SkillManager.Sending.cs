namespace Client;

// What goes to the server, and what comes back.
public sealed partial class SkillManager
{
    /// <summary>When the hit is told: with the cast, or later by the effect that makes it.</summary>
    const byte HitsLater = 0, HitsAtOnce = 2;

    readonly reqSkillStartCmd attackSendCmd = new();
    readonly rqUseSkillRealAttack realAttackCmd = new();

    /// <summary>Casts what was prepared. Whoever rides gets off first, and casts then.</summary>
    [LuaHidden]
    public void execAttack(DelayAttackVo attack, int cdType)
    {
        if (Self is not { } self) return;
        if (self.isRideState())
        {
            self.rideOrDown(PRideState.DOWN, false);
            self.rideOrDownAttack = true;
            return;
        }
        if (Row(attack.skillId) is not { } row || attack.attacker is not { } attacker) return;
        if (row.moveControl != (int)ESkillMoveControl.AllowMove) self.StopMovePos("SkillManager execAttack", true);
        self.stopDance(true);
        if (attack.hitter != attacker && row.dirLimit == (int)EDirLimit.Free) attacker.setDir(Geo.Normalized((attack.dstPos - attacker.getPos()) with { Y = 0 }), 0);
        setSkillCD(attack.skillId, attack.battleAttack, cdType);
        var cell = MapLoader.pos3DToGrid(attack.dstPos);
        sendAttackCmdToServer(row, attack.selectMode, attack.hitter, attacker, (int)MathF.Round(cell.X), (int)MathF.Round(cell.Y), attacker.getServerRotation(), attack.battleAttack, cdType != OwnTime);
        lastCommonSkillTime = Now;
    }

    [LuaHidden]
    public void sendAttackCmdToServer(SkillCfgVo row, byte targetSelect, GameAvatar? target, GameAvatar attacker, int gridX, int gridY, int rotation,
        byte batter, bool useTempSkill)
    {
        // The steps of a combination may hit at different times.
        row.setCurEffect(batter);
        attackSendCmd.ClearBuffer();
        var cast = attackSendCmd.cmdVo;
        cast.targetSelect = targetSelect;
        cast.defEntryType = target?.getEntryType() ?? 0;
        cast.dwDefenceTempID = row.dirLimit == (int)EDirLimit.Free ? target?.getTempId() ?? 0 : 0;
        cast.entryType = attacker.getEntryType();
        cast.dwUserTempID = attacker.getTempId();
        cast.wdSkillId = row.skillId;
        cast.xDes = (ushort)Math.Clamp(gridX, 0, ushort.MaxValue);
        cast.yDes = (ushort)Math.Clamp(gridY, 0, ushort.MaxValue);
        cast.byRotation = (ushort)rotation;
        cast.realAtt = row.effectData is { isDelay: > 0 } ? HitsLater : HitsAtOnce;
        cast.batter = batter;
        cast.useTempSkill = useTempSkill ? (byte)1 : (byte)0;
        attackSendCmd.SendCmd();
        delayAttackVo.clear();
        Trace("SendAttackCmd", row, cast);
    }

    /// <summary>A line in the log on the screen, when somebody debugs skills of this family.</summary>
    internal static void Trace(string what, SkillCfgVo? row, AttackCmdVo cast)
    {
        if (!GameMain.checkDebugState(EDebugStateMark.Print_SendAttackCmd)) return;
        if (GameMain.DebugSkillFactionType != 0 && GameMain.DebugSkillFactionType != row?.factionType) return;
        UIManager.getInstance().AddUserLogInPhone($"{what} {cast.defEntryType},{cast.targetSelect},{cast.dwDefenceTempID},{cast.wdSkillId},{cast.xDes},{cast.yDes},"
            + $"{cast.byRotation},{cast.realAtt},{cast.batter}");
    }

    /// <summary>The hit of a skill whose effect takes its time.</summary>
    [LuaHidden]
    public bool SendRealAttackToServer(uint skillId, ulong targetTempId)
    {
        realAttackCmd.ClearBuffer();
        (realAttackCmd.time, realAttackCmd.magicType) = ((uint)(Now % 1 * 1000), skillId);
        realAttackCmd.SendCmd();
        return true;
    }

    /// <summary>Somebody casts, as the server tells.</summary>
    [LuaHidden]
    public void onUseSkill(GameAvatar attacker, IMagicProxy? target, AttackCmdVo cast) =>
        onUseSkill(attacker, cast.wdSkillId, target, cast.realAtt, cast.batter, cast.attTempID);

    [LuaHidden]
    public void onUseSkill(GameAvatar attacker, uint skillId, IMagicProxy? target, int realAttackType, byte batter, ulong attTempID = 0)
    {
        if (!attacker.isModCreated()) attacker.cacheSkillUseInfo(skillId, target, realAttackType, batter);
        else if (target?.isModCreated() != false) attacker.PlaySkill(skillId, target, realAttackType, batter, attTempID);
        // Nothing would be seen, but the hit has to be told.
        else if (realAttackType == HitsLater) attacker.onMagicHitTarget(skillId, target);
    }

    /// <summary>Dancing is a skill on oneself that neither rests nor holds up others.</summary>
    [LuaHidden]
    public void playDanceSkill(uint skillId)
    {
        if (Row(skillId) is not { } row || Self is not { } self) return;
        var cell = self.GetRealGridPos();
        sendAttackCmdToServer(row, (byte)row.targetSelectMode, self, self, (int)cell.X, (int)cell.Y, self.getServerRotation(), 0, false);
    }

    /// <summary>An effect that fills the screen.</summary>
    public static void showSkillScreenEff(int showID)
    {
        if (showID > 0 && GameMain.getInstance().OrNull()?.isGameState() == true) UIManager.getInstance().Show(UINameDict.SkillScreenEff, showID);
    }
}
