/*
 * Drives one fighter of an arena duel as a state machine. setPkInfo hands over the fighters and
 * the queue of decided blows, and StartFight begins the entrance; OnFrame then goes from landing
 * to dash to fight on one running clock. In the fight each attack picks a skill, sets the time of
 * the next attack and takes one blow from the queue, whose damage goes to ArenaPkManager. Damage
 * to this fighter comes in through subPlayerHp, which can end in the slowed fall, and onPkFinish
 * ends the fight for a survivor.
 */
namespace Client;

public enum ArenaRoleAIState { NONE, CHUCHANG, JUMP, MOVE, AUTOATTACK, DIE, END }

/// <summary>
/// Plays one fighter of a duel: it leaps in, dashes at the other and uses the skills of its job as they are ready. Each attack takes the
/// next blow that the server has decided. It stands on the stage's place of the fighter.
/// </summary>
[LuaVisible]
public sealed class ArenaRoleAICom : Component
{
    const ulong HpWithoutRecord = 1_000_000;
    /// <summary>Seconds since the leap began.</summary>
    const float Landing = 0.5f, DashBegins = 2.5f, FightBegins = 3;
    /// <summary>
    /// The dash lasts exactly from DashBegins to FightBegins, 3 − 2.5 = 0.5 seconds, so change them
    /// together. BlowTime applies where a skill has no action time.
    /// </summary>
    const float DashTime = 0.5f, BlowTime = 0.45f;
    const float FallScale = 0.4f, FallTime = 1.5f;
    const byte Hit = 11;

    /// <summary>The challenger.</summary>
    public bool isAttacker = true;
    ArenaPlayer? player, targetPlayer;
    uint normalSkillId;
    uint[] skillIdList = [];
    Queue<ArenaPkRoundInfo> pkDamageQueue = [];
    readonly Dictionary<uint, float> skillCds = [];
    Vector3 moveTargetPos;
    float nextCanAtcTime, lastCommonSkillTime, waitTotalTime, fallen;
    byte battleCount;
    /// <summary>
    /// Set by a plain attack that came too early; it spares the following one the check for
    /// lateness.
    /// </summary>
    bool nextBattleMustOk;

    public ArenaRoleAIState state { get; private set; }
    public ulong maxHp { get; private set; }
    public ulong curHp { get; private set; }
    public bool isCanDoNextAction => GameTime.Now >= nextCanAtcTime;

    Transform? Place => player?.getTransformForPos();

    /// <summary>
    /// isAttacker must be set before this call, since it decides the skill order. The queue is
    /// kept, not copied: a blow taken here is gone for its other holders too.
    /// </summary>
    public void setPkInfo(ArenaPlayer fighter, ArenaPlayer target, Queue<ArenaPkRoundInfo> blows, Vector3 endPos)
    {
        (player, targetPlayer, pkDamageQueue, moveTargetPos) = (fighter, target, blows, endPos);
        var skills = SkillManager.getInstance().getJobSkillIds(fighter.getJob()) ?? [];
        normalSkillId = skills.Count > 0 ? skills[0] : 0;
        // The skills after the first, four at most, are tried from the end: of 10, 11, 12, 13, 14
        // the plain attack is 10 and 14 is tried first. A defender of the same job tries 11 first.
        skillIdList = [.. skills.Skip(1).Take(4)];
        // Equals don't mirror each other.
        if (!isAttacker && fighter.getJob() == target.getJob()) Array.Reverse(skillIdList);
        maxHp = curHp = fighter.roleVo?.maxHp ?? HpWithoutRecord;
        skillCds.Clear();
        (nextCanAtcTime, lastCommonSkillTime, battleCount, nextBattleMustOk) = (0, 0, 0, false);
        state = ArenaRoleAIState.NONE;
    }

    public void StartFight()
    {
        waitTotalTime = 0;
        Place?.Owner.Active = true;
        this.OptionalPart<ParticleEffectCom>("effect")?.rePlay();
        player?.PlayAnimation("jump_in", false);
        state = ArenaRoleAIState.CHUCHANG;
    }

    public void reset()
    {
        state = ArenaRoleAIState.NONE;
        player?.Rise();
        player?.playIdle(true);
        waitTotalTime = 0;
        if (Place is not { } place) return;
        // A dash still running would go on writing the position after it has been set back.
        Tweens.Kill(place);
        place.LocalPosition = default;
    }

    public void stopMove()
    {
        if (state == ArenaRoleAIState.MOVE) player?.playIdle(true);
    }

    public override void OnFrame()
    {
        // The guards advance the clock, and only that of the current state is evaluated, so each
        // frame counts once. The clock isn't reset between states: all three marks count from
        // StartFight.
        switch (state)
        {
            case ArenaRoleAIState.CHUCHANG when Waited(Landing):
                if (isAttacker) GameMain.getInstance().m_SelfPlayer.shakeCamera(0.5f, 0.8f, 70, 0);
                state = ArenaRoleAIState.JUMP;
                break;
            case ArenaRoleAIState.JUMP when Waited(DashBegins):
                state = ArenaRoleAIState.MOVE;
                player?.PlayAnimation("quicknear", true);
                if (Place is { } place) Tweens.LocalMove(place, moveTargetPos, DashTime);
                break;
            case ArenaRoleAIState.MOVE when Waited(FightBegins):
                state = ArenaRoleAIState.AUTOATTACK;
                break;
            case ArenaRoleAIState.AUTOATTACK when isCanDoNextAction:
                Attack();
                break;
            case ArenaRoleAIState.DIE when fallen > 0:
                Fall();
                break;
        }
    }

    bool Waited(float seconds)
    {
        waitTotalTime += GameTime.Delta;
        return waitTotalTime > seconds;
    }

    /// <summary>
    /// Without a configured row nothing plays and no cooldown starts, but a blow is still taken, so
    /// a missing skill doesn't stall the duel.
    /// </summary>
    void Attack()
    {
        uint skill = ChooseSkill();
        var row = GameTblManager.getInstance().getSkillCfgVo(skill, 1);
        if (row != null) player?.PlaySkill(skill, targetPlayer, 0, battleCount, 0);
        // Milliseconds in the table, seconds on the clock: 8000 makes the skill wait 8 seconds.
        if (row is { cdTime: > 0 }) skillCds[skill] = GameTime.Now + row.cdTime / 1000f;
        // Each blow takes its time, also that of whoever has no skill.
        nextCanAtcTime = GameTime.Now + (row is { actionTime: > 0 } ? row.actionTime / 1000f : BlowTime);
        ShowBlow(row);
    }

    uint ChooseSkill()
    {
        for (int i = skillIdList.Length - 1; i >= 0; i--)
        {
            uint skill = skillIdList[i];
            if (skillCds.TryGetValue(skill, out float ready) && GameTime.Now <= ready) continue;
            skillCds.Remove(skill);
            battleCount = 0;
            return skill;
        }
        NextStep();
        return normalSkillId;
    }

    // The plain attack goes on with its next step unless it came too early or too late.
    void NextStep()
    {
        if (GameTblManager.getInstance().getSkillCfgVo(normalSkillId, 1) is not { } row) return;
        var window = row.getBattleSkillDelay(battleCount);
        float since = GameTime.Now - lastCommonSkillTime;
        // An early attack repeats the current step and leaves the last time alone, so the wait
        // goes on counting. With a window of 300 to 900 ms, 0.2 s is early, 0.5 s takes the next
        // step and 1.2 s returns to step 0, unless an early one came before.
        if (window.battleMinDelay / 1000f >= since)
        {
            nextBattleMustOk = true;
            return;
        }
        bool tooLate = since > window.battleMaxDelay / 1000f && !nextBattleMustOk;
        // With three effects the steps run 0, 1, 2, 0.
        battleCount = tooLate || battleCount + 1 >= row.effectId.Length ? (byte)0 : (byte)(battleCount + 1);
        lastCommonSkillTime = GameTime.Now;
        nextBattleMustOk = false;
    }

    void ShowBlow(SkillCfgVo? skill)
    {
        var arena = ArenaPkManager.getInstance();
        if (!pkDamageQueue.TryDequeue(out var blow))
        {
            arena.showPkResult();
            return;
        }
        const byte missed = 0, defended = 2;
        if (blow.damType == missed || targetPlayer is not { } target) return;
        var result = (AttackVo)GamePoolManager.getInstance().GetPoolObject(typeof(AttackVo));
        (result.byRetCode, result.attacker) = (Hit, player);
        if (blow.damType == defended) result.defState = 1;
        // Without damage the number shown is 1, or 4 for a blow split into four steps, while no
        // damage is reported to the arena.
        result.dam = Math.Max(blow.dam, 1);
        if (blow.dam > 0) arena.onArenaPlayerAttack(isAttacker, blow.dam);
        if (skill?.effectData?.splitBloodData is { Count: > 0 } steps)
        {
            if (blow.dam == 0) result.dam = (uint)steps.Count;
            UIManager.getInstance().bloodEffMgr?.ShowMultipleBlood(steps, result, target, 0, !isAttacker);
        }
        else UIManager.getInstance().bloodEffMgr?.ShowHurtBlood(result, target, target.getPos(), target.GetBoxColliderHeight(), 0, !isAttacker);
        GamePoolManager.getInstance().RecycleObject(result);
    }

    public void subPlayerHp(ulong damage)
    {
        // Further damage must not restart the fall.
        if (state == ArenaRoleAIState.DIE) return;
        // Compared before subtracting, since ulong would wrap below zero. 500 damage at 500 health
        // kills.
        if (damage < curHp)
        {
            curHp -= damage;
            player?.setHp(curHp, maxHp);
            return;
        }
        curHp = 0;
        player?.OnDeath();
        state = ArenaRoleAIState.DIE;
        fallen = FallTime;
        GameMain.getInstance().ChangeTimeScale(FallScale);
    }

    // The world slows down while the fighter falls, and then the result shows.
    void Fall()
    {
        fallen -= GameTime.Delta;
        if (fallen > 0) return;
        GameMain.getInstance().ChangeTimeScale(1);
        UIManager.getInstance().Show(UINameDict.ArenaPKResult);
    }

    /// <summary>
    /// The dead stay in DIE, so that OnFrame can finish the fall, restore the time scale and show
    /// the result.
    /// </summary>
    public void onPkFinish()
    {
        if (state == ArenaRoleAIState.DIE)
        {
            player?.PlayAnimation("die", false);
            return;
        }
        state = ArenaRoleAIState.END;
        player?.playIdle(false);
    }
}
