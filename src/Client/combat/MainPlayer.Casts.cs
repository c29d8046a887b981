namespace Client;

// What only the own player does at a cast: its camera, standing still, a cry. And it tells the server whom its effects have reached.
public partial class MainPlayer
{
    const byte HitNow = 1, AtAvatar = 1;
    const int CriesOfTen = 10, Cries = 3;

    reqSkillStartCmd? attackSendCmd;

    public override void PlaySkill(uint skillId, IMagicProxy? target, int realAttackType, byte battle, ulong attTempID)
    {
        if (IsMoveDisableByState(EMoveDisabledState.MOVIE) || IsMoveDisableByState(EMoveDisabledState.JUMP)) return;
        CameraManager.getInstance().setSkillCameraConfigBySkillId(skillId, (int)SkillCameraType.SKILL);
        base.PlaySkill(skillId, target, realAttackType, battle, attTempID);
        lastAniType = PMoveState.NONE;
        if (GameTblManager.getInstance().getSkillCfgVo(skillId, 1) is { } row)
        {
            if (row.moveControl == (int)ESkillMoveControl.BanMove && row.effectData != null && isAttacking())
            {
                if (!AppConst.isPzGame()) SetMoveDisabled(EMoveDisabledState.SKILL);
            }
            else if (row.moveControl == (int)ESkillMoveControl.AllowMove) SetMoveEnable(EMoveDisabledState.SKILL);
        }
        playRoleSkillYell();
    }

    /// <summary>One cast in ten is heard.</summary>
    public void playRoleSkillYell()
    {
        var sounds = AudioCfgManager.roleSkillYellSounds;
        int job = getJob();
        if (AtSea || job == 0 || job > sounds.Length || sounds[job - 1] is not { } cries || Rng.Int(1, CriesOfTen + 1) != CriesOfTen) return;
        int cry = Rng.Int(1, Cries + 1);
        if (cry < cries.Length) AudioManager.PlaySound(cries[cry]);
    }

    /// <summary>One of the own effects has reached somebody.</summary>
    public override void onMagicHitTarget(uint skillId, IMagicProxy? target)
    {
        base.onMagicHitTarget(skillId, target);
        if (skillId == 0 || GameTblManager.getInstance().getSkillCfgVo(skillId, 1) is not { } row) return;
        if (row.dirLimit != (int)EDirLimit.Free) sendMagicHitCmd(target as GameAvatar, row.skillId, false);
        // Not only the present step counts: by now somebody may have cast another one.
        else if (Array.Exists(row.serEffectData, step => step?.isDelay > 0)) SkillManager.getInstance().SendRealAttackToServer(skillId, target?.getTempId() ?? 0);
    }

    /// <summary>Nobody but the client knows whom a skill with a direction hits.</summary>
    public void sendMagicHitCmd(GameAvatar? target, uint skillId, bool useTempSkill)
    {
        if (target == null) return;
        attackSendCmd ??= new();
        attackSendCmd.ClearBuffer();
        var hit = attackSendCmd.cmdVo;
        (hit.defEntryType, hit.targetSelect, hit.dwDefenceTempID) = (target.getEntryType(), AtAvatar, target.getTempId());
        Util.Log($"请求命中NPC2:{hit.dwDefenceTempID} targetSelect:{hit.targetSelect}");
        (hit.entryType, hit.dwUserTempID, hit.wdSkillId) = (getEntryType(), tempId, skillId);
        var cell = MapLoader.pos3DToGrid(target.getPos());
        (hit.xDes, hit.yDes) = ((ushort)Math.Max(cell.X, 0), (ushort)Math.Max(cell.Y, 0));
        (hit.byRotation, hit.realAtt, hit.useTempSkill) = (getServerRotation(), HitNow, useTempSkill ? (byte)1 : (byte)0);
        attackSendCmd.SendCmd();
    }

    /// <summary>Dead or stiff: the name says the opposite.</summary>
    public bool IsCanControl => isDeath() || PLAYER_STIFFEN;
}
