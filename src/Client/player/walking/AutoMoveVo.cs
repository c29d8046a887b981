namespace Client;

/// <summary>Hears of the end of an automatic walk.</summary>
public delegate void OnMoveComplete(AutoMoveVo? moveInfo);

/// <summary>
/// An automatic walk: where to, and what for. Both builders fill one shared record, so whoever keeps a walk takes a copy.
/// </summary>
[LuaVisible]
public sealed class AutoMoveVo
{
    static AutoMoveVo? autoMoveVo;

    public AutoMoveType MoveType;
    public Vector3 DestWorldPos;
    /// <summary>0 for the present map.</summary>
    public uint MapId;
    public GameAvatar? targetGameAvatar;
    /// <summary>On arrival the player does what suits the target.</summary>
    public bool executeTargetOperation = true;
    public uint targetNpcId;
    /// <summary>The walk is resumed after an interruption.</summary>
    public bool needSaveTarget;
    /// <summary>Steering by hand ends the wish to resume.</summary>
    public bool userManualMoveClear;
    /// <summary>The skill that waits for the arrival.</summary>
    public DelayAttackVo? delayAttackVo;

    public static AutoMoveVo getAutoMoveTo(AutoMoveType moveType, Vector3 desWorldPos, uint targetNpcId, uint mapId = 0, DelayAttackVo? delayAttackVo = null,
        bool executeTargetOperation = true, bool pNeedSaveTarget = false, bool pUserManualMoveClear = false)
    {
        var vo = Shared(moveType, desWorldPos, delayAttackVo, executeTargetOperation, pNeedSaveTarget, pUserManualMoveClear);
        (vo.targetGameAvatar, vo.targetNpcId, vo.MapId) = (null, targetNpcId, mapId);
        return vo;
    }

    public static AutoMoveVo getAutoMoveToGameAvatar(AutoMoveType moveType, Vector3 desWorldPos, GameAvatar? target, DelayAttackVo? delayAttackVo = null,
        bool executeTargetOperation = true, bool pNeedSaveTarget = false, bool pUserManualMoveClear = false)
    {
        var vo = Shared(moveType, desWorldPos, delayAttackVo, executeTargetOperation, pNeedSaveTarget, pUserManualMoveClear);
        (vo.targetGameAvatar, vo.targetNpcId, vo.MapId) = (target, 0, 0);
        return vo;
    }

    static AutoMoveVo Shared(AutoMoveType moveType, Vector3 to, DelayAttackVo? delayAttackVo, bool operate, bool save, bool manualClear)
    {
        var vo = autoMoveVo ??= new();
        (vo.MoveType, vo.DestWorldPos, vo.delayAttackVo) = (moveType, to, delayAttackVo);
        (vo.executeTargetOperation, vo.needSaveTarget, vo.userManualMoveClear) = (operate, save, manualClear);
        return vo;
    }

    public AutoMoveVo cloneAutoMoveVo() => (AutoMoveVo)MemberwiseClone();

    public bool EqualAutoMoveVo(AutoMoveVo? vo) =>
        vo != null && MoveType == vo.MoveType && DestWorldPos == vo.DestWorldPos && targetNpcId == vo.targetNpcId && MapId == vo.MapId
        && executeTargetOperation == vo.executeTargetOperation && delayAttackVo == vo.delayAttackVo && targetGameAvatar == vo.targetGameAvatar;

    public bool isEndAttack() => MoveType is AutoMoveType.MOVE_TYPE_END_ATTACK or AutoMoveType.MOVE_TYPE_END_ATTACK_GUARD;
    public void clearDelayAttack() => delayAttackVo = null;
    public void setGameAvatar(GameAvatar? target) => targetGameAvatar = target;
}
