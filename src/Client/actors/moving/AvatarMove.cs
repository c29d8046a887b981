namespace Client;

/// <summary>Walks an avatar from where it is to where the server says it goes.</summary>
[LuaVisible]
public sealed class AvatarMove : AvatarMoveBase
{
    /// <summary>Whoever stands this close is there.</summary>
    const float ShortestMove = 0.1f;
    const float ShortestTime = 0.5f;
    /// <summary>How much faster a walk goes on after an attack held it up.</summary>
    const float CatchUp = 5;
    /// <summary>As far as somebody else's last report may lead.</summary>
    const float LastSteps = 3.5f;
    /// <summary>How much faster at most a player goes who is further behind.</summary>
    const float Hurry = 1.5f;

    float moveUseTime;
    float moveNeedTime;
    // A move that came during a jump.
    Vector3 jumpRecordDst;
    float jumpRecordSpeed;
    bool attackDelay;
    // The move came while the avatar struck.
    bool awaitsStrike;
    bool warnedOfGround;

    public override float getMoveSpeed() => gameAvatar?.getSrcMoveSpeed() ?? 0;

    public override void onRecvMoveCmd(Vector3 dstpos, float speedIn)
    {
        if (gameAvatar == null) return;
        if (gameAvatar.isJumping())
        {
            JumpRecordMoveInfo(dstpos, speedIn);
            return;
        }
        JumpRecordMoveInfo(default, 0);
        var start = startMovePosition = gameAvatar.getPos();
        var way = dstpos - start with { Y = dstpos.Y };
        moveDir = Geo.Normalized(way);
        float distance = way.Length();
        if (distance >= ShortestMove) turnToDir(moveDir);
        if (distance >= ShortestMove || destPosition != default)
        {
            onMoveStart?.Invoke(start);
            moveCompleteMark = false;
            // Whoever was held up by the line and still walks for older news would stay behind all the way.
            if (destPosition != default) speedIn *= Haste(distance);
            moveNeedTime = MathF.Max(distance / speedIn, ShortestTime);
            destPosition = dstpos;
            moveUseTime = 0;
            warnedOfGround = false;
        }
        attackDelay = false;
        awaitsStrike = gameAvatar.isAttacking();
        if (!GameMain.enableLowConsumpt()) return;
        // Nobody watches the walk: the next step ends it.
        gameAvatar.updatePosition(dstpos);
        moveUseTime = moveNeedTime;
    }

    float Haste(float behind) => gameAvatar is Player ? Math.Clamp(1 + (behind / LastSteps - 1) / 2, 1, Hurry) : 1;

    public void JumpRecordMoveInfo(Vector3 dstpos, float speedIn) => (jumpRecordDst, jumpRecordSpeed) = (dstpos, speedIn);

    public override void updateMovePos()
    {
        if (gameAvatar == null || destPosition == default || ArenaPkManager.IsInArenaScene) return;
        bool acts = gameAvatar.isAttacking(), goesOn = acts && gameAvatar.avatarAni?.Loops == true;
        // A strike ends by itself. Dances and the like end with the next move.
        if (goesOn && awaitsStrike) acts = false;
        attackDelay |= acts;
        if (!acts || goesOn || (!awaitsStrike && Vector3.Distance(gameAvatar.getPos(), destPosition) <= LastSteps)) updateMoveByLerp(acts);
    }

    // Whoever acts at the end of a run does so where the run ends, and soon stands there.
    void updateMoveByLerp(bool acts)
    {
        if (moveNeedTime == 0) return;
        if (!acts && !gameAvatar!.isMoving()) onMoveStart?.Invoke(gameAvatar.getPos());
        moveUseTime += GameTime.Delta * (attackDelay ? CatchUp : 1);
        float t = MathF.Min(moveUseTime / moveNeedTime, 1);
        var pos = Geo.Lerp(startMovePosition, destPosition, t);
        gameAvatar!.updatePosition(pos);
        if (pos.Y == 0 && !warnedOfGround) WarnOfGround(pos, t);
        if (t < 1) return;
        if (!acts)
        {
            stopMove();
            return;
        }
        // The end of a move would end the strike or dance.
        destPosition = default;
        // Whoever strikes looks at his enemy.
        if (gameAvatar.avatarAni?.Loops == true) (gameAvatar as Player)?.FaceAsTold();
    }

    // Once for each walk.
    void WarnOfGround(Vector3 pos, float t)
    {
        warnedOfGround = true;
        EngineLog.Warning($"scene:{Scenes.ActiveName}坐标异常{pos} s:{startMovePosition} e:{destPosition} ut:{moveUseTime} nt:{moveNeedTime} v:{t}");
    }

    public override void stopMove()
    {
        base.stopMove();
        moveNeedTime = 0;
        JumpRecordMoveInfo(default, 0);
    }

    public override void OnJumpComplete()
    {
        var (to, speed) = (jumpRecordDst, jumpRecordSpeed);
        JumpRecordMoveInfo(default, 0);
        if (to != default) onRecvMoveCmd(to, speed);
    }
}
