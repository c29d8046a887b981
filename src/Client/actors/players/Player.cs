namespace Client;

/// <summary>Every other player of the scene: it runs and rests as its moves begin and end.</summary>
[LuaVisible]
public partial class Player : PlayerBase
{
    public override void OnCreate(AssetGameObjectProxy proxy)
    {
        if (!ReferenceEquals(proxy, assetGameObject) || Model == null) return;
        base.OnCreate(proxy);
        if (Model == null) return;
        onPlayerCreate();
        UpdatePlayerBaseInfo(true);
    }

    [LuaHidden]
    public void onPlayerCreate()
    {
        if (!transGameObject.Alive() || Model is not { } model) return;
        FollowMoves(model, onMoveStart);
    }

    [LuaHidden]
    public void onMoveStart(Vector3 p)
    {
        if (!_isDeath) playRun(false);
    }

    [LuaHidden]
    public override void onMoveComplete(Vector3 p)
    {
        if (IsHaveState(StateDict.USTATE_GATHER)) playGather(true);
        else base.onMoveComplete(p);
        FaceAsTold();
    }

    /// <summary>Whoever still walks looks along the way, and turns at its end.</summary>
    internal void FaceAsTold()
    {
        if (roleVo is { } role && m_MoveController.OrNull() is { } mover && mover.destPosition == default) turnServerRotation(role.rotation, false);
    }

    [LuaHidden]
    public override void PlaySkill(uint _skillId, IMagicProxy? dstAvatar, int realAttackType, byte battle, ulong attTempID)
    {
        // He has got off for it, but is seen to do so a little later.
        if (IsGettingOff) playIdle(true);
        base.PlaySkill(_skillId, dstAvatar, realAttackType, battle, attTempID);
    }

    /// <summary>The duel arena places its players itself.</summary>
    public override bool canMove() => !ArenaPkManager.IsInArenaScene;

    public override void OnDeath()
    {
        base.OnDeath();
        EventManager.getInstance().Send(SceneEvent.SCENE_PLAYER_DEATH, this);
    }

    public override void OnRelive()
    {
        base.OnRelive();
        EventManager.getInstance().Send(SceneEvent.SCENE_PLAYER_RELIVE, this);
    }

    [LuaHidden]
    public override void onVisibleStateUpdate()
    {
        base.onVisibleStateUpdate();
        ScenePlayerManager.getInstance().getPlayerPetInfo(tempId, true)?.setActive(isVisible());
    }

    [LuaHidden]
    public override void OnJumpComplete(Vector3 pos, int jumpType)
    {
        base.OnJumpComplete(pos, jumpType);
        checkMorphOnJumpComplete();
        // Nobody mounts in the air, and nobody says it again.
        if (!InActivityBody) onRefreshHorse();
    }

    public override void onCreateHorse(AssetGameObjectProxy proxy)
    {
        base.onCreateHorse(proxy);
        UpdatePlayerBaseInfo(true);
    }

    public override void onChangeMorphModelFinish(AssetGameObjectProxy proxy)
    {
        base.onChangeMorphModelFinish(proxy);
        onPlayerCreate();
    }

    public void RecvMove(rtNotifyUserMoveCmd cmd) { }
    public void UpdateBaseStatus(object status) { }
}
