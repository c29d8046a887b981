namespace Client;

// Finding targets and walking to them. And a taunt, which leaves no choice.
public partial class MainPlayer
{
    internal WalkToOtherMap? walkToOtherMap;

    bool OnMapEntered(string eventName, object? data)
    {
        var walk = walkToOtherMap;
        walkToOtherMap = null;
        var game = GameMain.getInstance();
        if (walk != null && game.oldMapVo != null && game.currMapVo?.mapId == walk.Move.MapId) autoMoveCom.OrNull()?.ArriveOnMap(walk);
        return true;
    }

    public bool FindTarget() => autoFindTarget.OrNull()?.FindSelEnemy(true) == true;
    /// <summary>Selects the enemies in turn.</summary>
    public bool FindNextTarget() => autoFindTarget.OrNull()?.FindSelNextEnemy() == true;
    public bool FindSpeicMonsterTarget(int mark) => autoFindTarget.OrNull()?.FindSelSpeicMonsterEnemy(true, mark) == true;
    /// <summary>The enemy that would be chosen.</summary>
    public GameAvatar? FindAttackTarget() => autoFindTarget.OrNull()?.FindEnemy();
    public bool FindGatherNpc(int mark) => autoFindTarget.OrNull()?.FindGatherNpc(targetGatherNpcId, mark) == true;

    public void SetTargetNpcId(uint npcId)
    {
        if (npcId != 0) autoFindTarget.OrNull()?.SetTargetNpcId(npcId);
    }

    public void ChooseAttackTarget(bool isLock, bool forceMonster) => World.getInstance().clearSelectAvatar();

    /// <summary>Walks by itself. While things are picked up the walk is only remembered, if it wishes so.</summary>
    public bool MoveToTarget(AutoMoveVo moveVo, string tip = "", OnMoveComplete? callback = null)
    {
        if (!autoMoveCom.Alive()) return false;
        if (isAutoPickUpIng())
        {
            autoMoveCom.Postpone(moveVo, tip, callback);
            return false;
        }
        autoMoveCom.Enabled = true;
        setMoveToTargetMark(moveVo);
        return autoMoveCom.StartAutoMove(moveVo, tip, callback);
    }

    public bool MoveToAttack(int gridX, int gridY, uint mapId, uint npcID, int moveType, string tip, bool saveTarget = true, bool userManualMoveClear = false) =>
        autoMoveCom.Alive() && !MustGetOff(mapId) && MoveToTarget(WalkTo(gridX, gridY, mapId, npcID, moveType, saveTarget, userManualMoveClear), tip);

    static AutoMoveVo WalkTo(int gridX, int gridY, uint mapId, uint npcID, int moveType, bool save, bool manualClear) =>
        AutoMoveVo.getAutoMoveTo((AutoMoveType)moveType, MapLoader.gridToPos3D(gridX, gridY), npcID, mapId, null, true, save, manualClear);

    public bool MoveToTargetAndDoOpt(int gridX, int gridY, uint mapId, uint npcID, int moveType, string tip)
    {
        if (!autoMoveCom.Alive() || isAutoPickUpIng()) return false;
        autoMoveCom.Enabled = true;
        return autoMoveCom.StartAutoMove(WalkTo(gridX, gridY, mapId, npcID, moveType, true, true), tip, null);
    }

    public bool MoveToTargetAndDoOpt(AttackTargetVo? target) =>
        target != null && MoveToTargetAndDoOpt(target.gridX, target.gridY, 0, target.targetNpcId, target.MoveType, "Auto attack move to target");

    public void MoveToAttackGameAvatar(GameAvatar avatar) => MoveToTarget(
        AutoMoveVo.getAutoMoveToGameAvatar(AutoMoveType.MOVE_TYPE_END_ATTACK, avatar.getPos(), avatar, null, true, true, true), "MoveToAttackGameAvatar");

    // A dash may do the last part of the way to a monster, so a mount pays later.
    void setMoveToTargetMark(AutoMoveVo move)
    {
        if (move.targetGameAvatar is SceneMonster { m_enemyState: EEnemyState.Enemy }) moveToAttackMonster = true;
        else moveToAttackMonster = move.targetNpcId != 0 && GameTblManager.getInstance().getNpcBaseCfgData(move.targetNpcId)?.isMonster() == true;
    }

    public void SetCurMapAttackTargetInfo(int gridX, int gridY, uint npcId, int moveType) =>
        AutoAttackTarget.setCurMapAttackTargetInfo(moveType, gridX, gridY, npcId);

    public void ClearCurMapAttackTargetInfo() => AutoAttackTarget.clearCurMapAttackTargetInfo();
    internal bool IsOnWayTo(uint npcId) => autoMoveCom.OrNull()?.LeadsTo(npcId) == true;
    /// <summary>The user has pressed somebody.</summary>
    internal void OnPressed(GameAvatar avatar) => autoMoveCom.OrNull()?.OnPressed(avatar);
    /// <summary>Nobody is waited for any longer, and no talk waits for the windows to close.</summary>
    internal void ForgetTalk() => autoMoveCom.OrNull()?.ForgetTalk();
    public void setCurAutoMoveInfoClear() => autoMoveCom.OrNull()?.clearCurAutoMoveInfo();

    /// <summary>Takes up the walk that was interrupted.</summary>
    public bool continueMoveToTarget() => autoMoveCom.OrNull()?.moveToLastSaveTarget() == true;

    public bool onUserManualMove(string eventName, object? data)
    {
        autoMoveCom.OrNull()?.ClearSaveMoveInfo();
        return true;
    }

    /// <summary>Somebody taunts the player, which must attack him until the time is over.</summary>
    public void SetFreshInfo(rtFreshTaunterUserCmd cmd)
    {
        (freshType, freshTempID) = (cmd.tempType, cmd.tempID);
        if (cmd.leftTimeMSec < 1000) return;
        freshEndTime = GameTime.UnscaledNow + cmd.leftTimeMSec / 1000;
        var world = World.getInstance();
        world.setSelectAvatar(world.getSceneAvatar(freshType, freshTempID), true);
        setAutoAttackState(AutoAttackTarget.EAutoAttackState.AutoAttack);
    }

    public GameAvatar? getFreshTarget() => freshEndTime > GameTime.UnscaledNow ? World.getInstance().getSceneAvatar(freshType, freshTempID) : null;
}
