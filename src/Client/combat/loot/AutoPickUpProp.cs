namespace Client;

/// <summary>
/// Walks the own player from one dropped thing to the next while the fight waits. Scripts say what comes next and ask the server for it.
/// </summary>
[LuaVisible]
public sealed class AutoPickUpProp : Component
{
    /// <summary>Between the request and the next walk.</summary>
    const float MID_TIME = 0.3f;
    /// <summary>What is farther off than so many walks lead isn't reached at all.</summary>
    const int MaxWalks = 3;

    static readonly ScriptManager drops = new("sceneMapDropManager");

    PickUpPropVo? pickUpPropVo;
    // 0 for no plan.
    float nextPickTime;
    int walks;

    static MainPlayer Self => GameMain.getInstance().m_SelfPlayer;

    /// <summary>Something is being fetched. Scripts name only what there is room for, be it on a stack or in a bag of its own.</summary>
    public bool isCanPick() => pickUpPropVo != null;

    public void action()
    {
        clean();
        drops.Call("SetUpdateEquipGuidePickUpMark", true);
        pickUpPropVo = Next();
        walks = 0;
        if (pickUpPropVo != null) Walk();
    }

    public void clean()
    {
        close();
        nextPickTime = 0;
        pickUpPropVo = null;
    }

    /// <summary>Nobody waits for the end of a walk any more.</summary>
    public void close()
    {
        if (GameMain.getInstance().OrNull()?.m_SelfPlayer is not { } self) return;
        self.onMoveFinish -= OnArrived;
        self.onMoveBreak -= OnBroken;
    }

    PickUpPropVo? Next() =>
        new ScriptManager("newPickUpPropUtils").Get<PickUpPropVo>("getNoGuardPickItem", pickUpPropVo) is { mapPropVo.dropBagVo: not null } item ? item : null;

    void Walk()
    {
        var drop = pickUpPropVo!.mapPropVo!.dropBagVo;
        float middle = AppConst.gridToWorldScale / 2;
        close();
        if (!MayWalk) return;
        Self.onMoveFinish += OnArrived;
        Self.onMoveBreak += OnBroken;
        if (walks++ < MaxWalks && Self.gotoPos(MapLoader.gridToPos3D(drop.x + middle, drop.y + middle))) return;
        // Without a way there the thing is asked for from here, so that scripts choose another one next.
        close();
        OnArrived();
    }

    static bool MayWalk => MainPlayer.MayWalk && !MainPlayer.IsMoveDisabled();

    void OnArrived()
    {
        if (pickUpPropVo == null) return;
        drops.Call("reqPickUpItemVo", pickUpPropVo);
        nextPickTime = GameTime.Now + MID_TIME;
    }

    void OnBroken()
    {
        if (Self.getAutoAttackState() is AutoAttackTarget.EAutoAttackState.AutoAttack or AutoAttackTarget.EAutoAttackState.AutoPickUpStopAuto) Self.StartAutoPickItem(false);
        else close();
    }

    public override void OnFrame()
    {
        // Somebody was held, or something solid stopped him: he goes on.
        if (nextPickTime <= 0 && pickUpPropVo != null && Self.isAutoPickUpIng() && MayWalk && !Self.IsOnPath) Walk();
        else if (nextPickTime > 0 && nextPickTime < GameTime.Now) gotoPickUp();
    }

    public void gotoPickUp()
    {
        nextPickTime = 0;
        pickUpPropVo = Next();
        walks = 0;
        if (pickUpPropVo != null) Walk();
        else changeAutoAttackTarget();
    }

    /// <summary>Nothing is left: back to the walk or to the fight.</summary>
    public void changeAutoAttackTarget()
    {
        close();
        if (!Self.continueMoveToTarget()) Self.StartAutoAttackTarget("AutoPickUpProp");
    }

    public override void OnDestroyed() => close();
}
