/*
 * Chooses from the players in the scene those who may be attacked and deals them out to three
 * heads. Refresh does this work: it runs on a frame timer and after events that change who counts
 * as an enemy or attacker, sorts the candidates and leaves the selected head where it is. The
 * verdict on a player is kept on the player itself until an event resets it. Entering an area
 * where isInAbsoluteArea holds empties the heads and slides them out. Init must build the heads
 * before listeners are registered, and onClose releases their subscriptions.
 */
namespace Client;

/// <summary>
/// The heads of up to three players who may be attacked, attackers first. A press on one runs there and attacks. Templates with a second row
/// show the summoned selves of whom was pressed last.
/// </summary>
public sealed partial class EnemyTargetUI : UIControllerBase
{
    /// <summary>
    /// The update interval counts frames, so 90 means 3 seconds at 30 frames a second and 1.5 at
    /// 60.
    /// </summary>
    const int MAX_HEAD_COUNT = 3, AUTO_UPDATE_FRAME = 90;

    readonly List<HeadRender> headList = [];
    /// <summary>
    /// enemyList is rebuilt by each Refresh, while attackerList keeps a player until he is removed
    /// from the scene.
    /// </summary>
    readonly List<PlayerBase> enemyList = [], attackerList = [];
    UIAnchorsPosAni? posAni;
    HeadRender? selectedHead;
    Comparison<PlayerBase>? order;
    int nextAutoUpdateFrame;
    PlayerBase? lastClickPlayer;

    bool inRow;

    internal bool ShowsHeads => headList.Exists(static head => head.player != null);

    static MainPlayer Self => GameMain.getInstance().m_SelfPlayer;

    public override void Init()
    {
        base.Init();
        posAni = this.Part<UIAnchorsPosAni>("Group");
        if (this.Part("Group/ItemList") is { } list)
            for (int i = 0; i < MAX_HEAD_COUNT; i++) headList.Add(new(Cell(list, i), OnHandClick));
        InitIncarnations();
        Refresh();
    }

    /// <summary>
    /// Takes the template's own cells first and clones ItemRender for the rest, which must exist
    /// then: with one child, index 0 gets it and index 1 a clone.
    /// </summary>
    static SceneObject Cell(SceneObject list, int index) =>
        index < list.Transform.ChildCount ? list.Transform.Child(index).Owner : Objects.Clone(list.Part("ItemRender")!, list.Transform);

    public override void Show(object? data)
    {
        // Taken off before it is added, so a second Show doesn't subscribe twice. The direct call
        // below applies the present area without waiting for a change.
        Self.roleAreaChangeCall -= OnRoleAreaChange;
        Self.roleAreaChangeCall += OnRoleAreaChange;
        OnRoleAreaChange(Self);
        updateSelectedTarget();
    }

    public override void onAddEventListen()
    {
        registEventListen(GuildEvent.CREATE_JOIN_GUILD, onResetTragetPlayer);
        registEventListen("TeamInfoChange", onResetTragetPlayer);
        registEventListen("EVENT_PKMODE_CHANGE", onResetTragetPlayer);
        registEventListen(SceneEvent.MAIN_BE_ATTACKED, onBeAttacked);
        registEventListen(SceneEvent.REMOVE_PLAYER, onRemovePlayer);
        registEventListen(RoleEvent.UPDATE_ROLEHP, onUpdateRoleHp);
        registEventListen(SceneEvent.UPDATE_SELECT_TARGET, onSelectChange);
        if (!enableIncarnation) return;
        registEventListen(SceneEvent.ADD_HUMANNPC, onAddHumanNpc);
        registEventListen(SceneEvent.REMOVE_HUMANNPC, onRemoveHumanNpc);
    }

    public override void OnFrame()
    {
        // Refresh sets the next frame itself, so one caused by an event puts the timed one off:
        // after frame 100 it is due at 190.
        if (GameTime.Frame >= nextAutoUpdateFrame) Refresh();
        if (NewsCard.IsAnyShown != inRow) StandInRow(!inRow);
    }

    /// <summary>Leaves room for a card below the heads.</summary>
    void StandInRow(bool row)
    {
        inRow = row;
        PressGuard.Renew(Owner, true);
        for (int i = 0; i < headList.Count; i++) headList[i].StandInRow(row, i);
        for (int i = 0; i < incarnationHeadList.Count; i++) incarnationHeadList[i].StandInRow(row, i);
    }

    public override void onClose()
    {
        base.onClose();
        Self.roleAreaChangeCall -= OnRoleAreaChange;
        foreach (var head in headList) head.Destroy();
        foreach (var head in incarnationHeadList) head.Destroy();
    }

    /// <summary>Slides the heads in or out.</summary>
    public void SetEnemyListActive(bool active)
    {
        if (posAni == null || posAni.isShow == active) return;
        posAni.PlayAni(active);
        Refresh();
    }

    void OnRoleAreaChange(PlayerBase player)
    {
        bool safe = Self.isInAbsoluteArea();
        // Emptied here even when the heads are already slid out, as SetEnemyListActive returns
        // early then.
        if (safe)
            foreach (var head in headList) head.setGameAvatar(null);
        SetEnemyListActive(!safe);
    }

    /// <summary>Deals the heads out anew. Who is selected keeps his place.</summary>
    public void Refresh()
    {
        nextAutoUpdateFrame = GameTime.Frame + AUTO_UPDATE_FRAME;
        enemyList.Clear();
        // The selected head is kept only while its player is a candidate; the loop below withdraws
        // this when it finds that he isn't.
        bool keep = selectedHead is { player: not null, isSelected: true } && !Self.isInAbsoluteArea();
        if (!Self.isInAbsoluteArea())
            foreach (var player in ScenePlayerManager.getInstance().playerDict.Values)
            {
                bool selected = player == selectedHead?.player;
                if (IsCandidate(player))
                {
                    // He already has his head; in the list he would be dealt a second one.
                    if (selected && keep) continue;
                    // The sort compares this distance, so it has to be brought up to date before.
                    player.disForMainPlayer = Vector2.Distance(Self.GetGridPos(), player.GetGridPos());
                    enemyList.Add(player);
                }
                else if (selected) keep = false;
            }
        enemyList.Sort(order ??= OnEnemyListSort);

        int next = 0;
        // With the middle head kept and A, B, C sorted, the first head gets A and the last B; C
        // gets none. Heads left over are emptied.
        foreach (var head in headList)
            if (keep && head == selectedHead) head.Refresh();
            else head.setGameAvatar(next < enemyList.Count ? enemyList[next++] : null);
        foreach (var head in incarnationHeadList) head.refreshRoleInfo(null);
        updateSelectedTarget();
    }

    // Who would be an enemy if he lived is shown in grey.
    static bool IsCandidate(PlayerBase player)
    {
        if (player.m_enemyState == EEnemyState.UnKnow)
        {
            // Asked while the state is unknown and then remembered on the player; the refusal
            // tells a dead opponent from one who can't be attacked for another reason.
            player.m_enemyState = Self.isCanAttackTarget(out int refusal, player) ? EEnemyState.Enemy : EEnemyState.NotEnemy;
            if (player.isDeath() && refusal == (int)MainPlayer.ECantAttackType.TargetIsDeath) return true;
        }
        return player.m_enemyState == EEnemyState.Enemy;
    }

    /// <summary>
    /// The living come before the dead, then attackers before others, then the nearer: a living
    /// attacker 20 away precedes a living bystander at 5, and a dead attacker follows both.
    /// </summary>
    int OnEnemyListSort(PlayerBase a, PlayerBase b)
    {
        if (a == b) return 0;
        if (a.isDeath() != b.isDeath()) return a.isDeath() ? 1 : -1;
        bool attacks = attackerList.Contains(a);
        if (attacks != attackerList.Contains(b)) return attacks ? -1 : 1;
        return a.disForMainPlayer.CompareTo(b.disForMainPlayer);
    }

    bool onResetTragetPlayer(string eventName, object? data)
    {
        // Who was on which side holds no more, whether or not others have heard of it already.
        foreach (var player in ScenePlayerManager.getInstance().playerDict.Values) player.m_enemyState = EEnemyState.UnKnow;
        Refresh();
        return true;
    }

    bool onBeAttacked(string eventName, object? data)
    {
        if (data is not AttackCmdVo { entryType: 1 } attack || World.getInstance().getSceneAvatar(1, attack.dwUserTempID) is not PlayerBase attacker) return false;
        // A known attacker changes nothing in the order, so repeated hits cost no Refresh.
        if (attackerList.Contains(attacker)) return true;
        attackerList.Add(attacker);
        Refresh();
        return true;
    }

    bool onRemovePlayer(string eventName, object? data)
    {
        if (data is not PlayerBase gone) return false;
        bool attacked = attackerList.Remove(gone);
        foreach (var head in headList)
            if (head.player == gone) head.setGameAvatar(null);
        if (lastClickPlayer == gone) lastClickPlayer = null;
        // Only an attacker's leaving deals anew at once; another's head stays empty until the next
        // Refresh.
        if (attacked) Refresh();
        return true;
    }

    bool onUpdateRoleHp(string eventName, object? data)
    {
        // The id arrives as a double; data of another type matches no head.
        foreach (var head in headList)
            if (head.player is { } player && data is double id && player.tempId == id) head.refreshRoleInfo(player);
        return true;
    }

    bool onSelectChange(string eventName, object? data)
    {
        updateSelectedTarget();
        return true;
    }

    void updateSelectedTarget()
    {
        var selected = World.getInstance().curSelAvatar;
        selectedHead = null;
        foreach (var head in headList)
        {
            // The null check keeps empty heads unselected while nothing is selected.
            head.Select(head.player != null && head.player == selected);
            if (head.isSelected) selectedHead = head;
        }
        foreach (var head in incarnationHeadList) head.Select(head.humanNpc != null && head.humanNpc == selected);
    }

    void OnHandClick(HeadRender head)
    {
        if (Self.moveBrickState) return;
        // The summoned selves are looked up only when the pressed player changes; in between, the
        // events keep them current.
        if (head.player != lastClickPlayer)
        {
            lastClickPlayer = head.player;
            onUpdateIncarnationInfo(lastClickPlayer);
        }
        Attack(head.player);
    }

    static void Attack(GameAvatar? target)
    {
        if (target == null) return;
        Self.MoveToTarget(AutoMoveVo.getAutoMoveToGameAvatar(AutoMoveType.MOVE_TYPE_END_ATTACK, target.getPos(), target, pUserManualMoveClear: true), "EnemyTarget");
        World.getInstance().setSelectAvatar(target, true);
    }
}
