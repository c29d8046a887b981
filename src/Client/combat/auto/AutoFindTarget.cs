namespace Client;

/// <summary>Chooses whom the own player fights, gathers from or talks to. Found targets become the world's selection.</summary>
[LuaVisible]
public sealed partial class AutoFindTarget : Component
{
    const float MAX_CHOOS_TIME = 2;
    /// <summary>Whoever isn't of the wanted kind counts as so much further away.</summary>
    const float OtherKinds = 100;
    /// <summary>Monsters so many levels above the player count as still further away, unless they are in sight.</summary>
    const float TooStrong = 1000, InSight = 20;
    const int LevelsAbove = 10;
    const float Everywhere = 10000;

    static uint targetNpcId;

    readonly List<GameAvatar> enemies = [], near = [];
    float autoChoosTime;

    static MainPlayer? Self => GameMain.getInstance().OrNull()?.m_SelfPlayer;
    static World Scene => World.getInstance();

    public override void OnFirstFrame() => Listen(true);
    public override void OnDestroyed() => Listen(false);

    void Listen(bool on)
    {
        Self?.roleAreaChangeCall -= OnAreaChanged;
        if (on) Self?.roleAreaChangeCall += OnAreaChanged;
        On(GuildEvent.CREATE_JOIN_GUILD, OnSidesChanged);
        On(GuildEvent.QUIT_GUILD, OnSidesChanged);
        On("TeamInfoChange", OnSidesChanged);
        On("EVENT_PKMODE_CHANGE", OnSidesChanged);
        On("UpdateWarcarFightStateEvent", OnSidesChanged);
        On(RoleEvent.AUTO_ATTACK_STATECHANGE, OnBattleChanged);
        On(SceneEvent.ADD_PLAYER, OnPlayerAdded);
        On(MoveEvent.CLICK_MOVE_TERRAIN, OnPlaceChosen);
        On(TaskEvent.ON_TASK_STATECHANGE, OnTaskChanged);
        On(TaskEvent.DELETE_SUB_TASK, OnTaskChanged);
        On(SceneEvent.MONSTER_DEATH, OnMonsterDeath);

        void On(string name, OnEvent handler)
        {
            if (on) EventManager.getInstance().Add(name, handler);
            else EventManager.getInstance().Rem(name, handler);
        }
    }

    static bool OnSidesChanged(string eventName, object? data)
    {
        foreach (var player in ScenePlayerManager.getInstance().playerDict.Values) (player.choosTime, player.m_enemyState) = (0, EEnemyState.UnKnow);
        return true;
    }

    // From a safe place nobody is fought.
    static void OnAreaChanged(PlayerBase self) => OnSidesChanged("", null);

    static bool OnBattleChanged(string eventName, object? data)
    {
        foreach (var player in ScenePlayerManager.getInstance().playerDict.Values) player.choosTime = 0;
        return true;
    }

    // Somebody new may be nearer, unless the player has chosen already.
    bool OnPlayerAdded(string eventName, object? data)
    {
        if (IsBusy || Self is not { } self || (Scene.curSelAvatar is PlayerBase selected && self.isCanAttackTarget(selected))) return false;
        if (Scene.curSelAvatar == null || !Scene.isSelectedLock()) FindSelEnemy(false);
        return true;
    }

    static bool OnPlaceChosen(string eventName, object? data)
    {
        ForgetKind();
        return true;
    }

    // What a finished step asked for is no more wanted than the rest.
    static bool OnTaskChanged(string eventName, object? data)
    {
        var (task, step) = data switch
        {
            TaskSubVo { state: >= TaskState.TaskState_CanDone } done => (done.mainId, done.subId),
            stDelRoleTaskElementCmd gone => (gone.mainTaskId, gone.subTaskId),
            _ => default,
        };
        if (targetNpcId != 0 && TaskManager.getInstance().getSubTaskCfg(task, step)?.npcCfg?.npcid == targetNpcId) ForgetKind();
        return true;
    }

    // Each time he rises, a boss would call the player back from wherever he fights by then. A task may want just that.
    static bool OnMonsterDeath(string eventName, object? data)
    {
        var tasks = TaskManager.getInstance();
        if (data is uint kind && kind == targetNpcId && GameTblManager.getInstance().getNpcBaseCfgData(kind)?.isBoss() == true
            && !tasks.taskSubList.Exists(task => task.state < TaskState.TaskState_CanDone && tasks.getSubTaskCfg(task.mainId, task.subId)?.npcCfg?.npcid == kind)) ForgetKind();
        return true;
    }

    static bool IsBusy => MainPlayer.IsMoveDisableByState(EMoveDisabledState.MOVIE) || MainPlayer.IsMoveDisableByState(EMoveDisabledState.JUMP);

    /// <summary>Every other second the nearest enemy is selected, but not held.</summary>
    public override void OnFrame()
    {
        autoChoosTime += GameTime.Delta;
        if (IsBusy || autoChoosTime < MAX_CHOOS_TIME || Self?.ChcekAutoAttackState(AutoAttackTarget.EAutoAttackState.AutoAttack) != false) return;
        autoChoosTime = 0;
        if (Scene.curSelAvatar == null || !Scene.isSelectedLock()) FindSelEnemy(false);
    }

    /// <summary>The kind of monster that is wanted first; 0 changes nothing.</summary>
    public void SetTargetNpcId(uint npcId)
    {
        if (npcId != 0) targetNpcId = npcId;
    }

    /// <summary>The player wants something else, or the one that he has chosen if it isn't of that kind.</summary>
    [LuaHidden]
    public static void ForgetKind(GameAvatar? chosen = null)
    {
        if (chosen == null || !IsWanted(chosen)) targetNpcId = 0;
    }

    public void setSelectAvatar(GameAvatar? avatar, bool isLock)
    {
        if (avatar != null) Scene.setSelectAvatar(avatar, isLock);
    }

    bool Select(GameAvatar? found, bool isLock)
    {
        setSelectAvatar(found, isLock);
        return found != null;
    }

    public GameAvatar? FindEnemy() => FindTargetEnemy(false);
    public bool FindSelEnemy(bool isLock) => Select(FindTargetEnemy(isLock), isLock);
    public bool FindSelEnemy(bool isLock, out GameAvatar? target) => Select(target = FindTargetEnemy(isLock), isLock);
    public bool FindSelSpeicMonsterEnemy(bool isLock, int limitNpcSpeicMark) => Select(FindSpeicMonsterEnemy(isLock, limitNpcSpeicMark), isLock);

    /// <summary>The nearest enemy; the wanted kind comes first, except around a fixed point.</summary>
    public GameAvatar? FindTargetEnemy(bool isLock)
    {
        if (Self is not { mainData: not null } self) return null;
        initEnemyList(self, isLock);
        bool fixedPoint = self.isFixedPosAutoAttacking();
        var center = self.getAutoAttackFixedGridPos();
        float best = fixedPoint ? MainPlayer.FixedPosAttackRange : Everywhere;
        GameAvatar? choice = null;
        foreach (var enemy in enemies)
        {
            float score = enemy.disForMainPlayer;
            if (fixedPoint) score = MathF.Min(score, Vector2.Distance(center, enemy.GetGridPos()));
            else if (!IsWanted(enemy)) score += score > InSight && IsTooStrong(self, enemy) ? TooStrong : OtherKinds;
            if (score >= best) continue;
            (choice, best) = (enemy, score);
        }
        return Chosen(choice, isLock);
    }

    /// <summary>Selects those in sight in turn, the nearest first; with nobody in sight it is the nearest. A strike would run to all others, but no ship does.</summary>
    public bool FindSelNextEnemy()
    {
        if (Self is not { mainData: not null } self) return false;
        initEnemyList(self, false);
        float sight = Scene.isInSeasMap() ? Everywhere : InSight;
        var next = enemies.MinBy(enemy => (MathF.Max(enemy.disForMainPlayer, sight), enemy == Scene.curSelAvatar, enemy.choosTime, enemy.disForMainPlayer));
        if (next == null) return false;
        ForgetKind(next);
        Scene.chooseAvatar(next);
        return true;
    }

    static GameAvatar? Chosen(GameAvatar? choice, bool isLock)
    {
        if (isLock && choice != null) choice.choosTime = 0;
        return choice;
    }

    static bool IsWanted(GameAvatar avatar) => targetNpcId != 0 && avatar is SceneMonster { npcData: { } npc } && npc.baseId == targetNpcId;

    static bool IsTooStrong(MainPlayer self, GameAvatar avatar) => avatar is SceneMonster { npcData: { } npc } && npc.level > self.level + LevelsAbove;

    // With a lock the near ones of each kind come before the far ones.
    void initEnemyList(MainPlayer self, bool isLock)
    {
        enemies.Clear();
        var here = self.GetGridPos();
        Add(ScenePlayerManager.getInstance().playerDict.Values);
        Add(SceneNpcManager.getInstance().monsterObjDict.Values);
        Add(SceneNpcManager.getInstance().nineHumanNpcDic.Values);

        void Add<T>(IEnumerable<T> avatars) where T : GameAvatar
        {
            int first = enemies.Count;
            near.Clear();
            foreach (var avatar in avatars)
            {
                if (avatar.isDeath() || avatar is SceneMonster { npcData: null } || (avatar as HumanNpc)?.isIncarnation() == true || IsFriend(self, avatar) || !IsEnemy(self, avatar)) continue;
                avatar.disForMainPlayer = Vector2.Distance(here, avatar.GetGridPos());
                (isLock && (avatar.disForMainPlayer < DataManager.getInstance().FindTargetVaildDis || IsWanted(avatar)) ? near : enemies).Add(avatar);
            }
            if (near.Count == 0) return;
            enemies.RemoveRange(first, enemies.Count - first);
            enemies.AddRange(near);
        }
    }

    // In some modes players may fight their own people, but then they choose them by hand.
    static bool IsFriend(MainPlayer self, GameAvatar avatar) => avatar is Player { roleVo: { } role }
        && ((role.dwGuildID != 0 && role.dwGuildID == self.roleVo?.dwGuildID) || ScenePlayerManager.getInstance().m_teamMenbers.Contains(role.tempID));

    static bool IsEnemy(MainPlayer self, GameAvatar avatar)
    {
        if (avatar.m_enemyState == EEnemyState.UnKnow) avatar.m_enemyState = self.isCanAttackTarget(avatar) ? EEnemyState.Enemy : EEnemyState.NotEnemy;
        return avatar.m_enemyState == EEnemyState.Enemy;
    }

    /// <summary>The nearest monster whose kind has a special mark.</summary>
    public GameAvatar? FindSpeicMonsterEnemy(bool isLock, int limitNpcSpeicMark)
    {
        if (Self is not { mainData: not null } self) return null;
        initEnemyList(self, isLock);
        GameAvatar? choice = null;
        foreach (var enemy in enemies)
        {
            if (enemy is not SceneMonster { npcData: not null, npcCfg: { } row } || !row.checkNpcSpecialMark(limitNpcSpeicMark)) continue;
            if (enemy.disForMainPlayer < (choice?.disForMainPlayer ?? Everywhere)) choice = enemy;
        }
        return Chosen(choice, isLock);
    }

    /// <summary>Selects the nearest thing that can still be gathered.</summary>
    public bool FindGatherNpc(uint targetNpcId, int limitSpeicMark)
    {
        if (Self is not { mainData: not null }) return false;
        var found = Nearest(targetNpcId, monster => monster.npcCfg is { } row && row.isResourceNpc()
            && (limitSpeicMark <= 0 || row.checkNpcSpecialMark(limitSpeicMark)) && DataManager.getInstance().getNpcCollectUseNum(monster.npcData!.baseId) != 0);
        if (found == null && targetNpcId != 0) Scene.clearSelectAvatar();
        return Select(found, true);
    }

    /// <summary>The nearest living one of a kind.</summary>
    public static SceneMonster? getTargetNpc(uint npcID) => npcID == 0 ? null : Nearest(npcID, null);

    // Within the same cell distance the first one stays.
    static SceneMonster? Nearest(uint kind, Predicate<SceneMonster>? fits)
    {
        var here = Self?.GetGridPos() ?? default;
        SceneMonster? choice = null;
        int best = int.MaxValue;
        foreach (var monster in SceneNpcManager.getInstance().monsterObjDict.Values)
        {
            if (monster.npcData is not { } npc || monster.isDeath() || (kind != 0 && npc.baseId != kind) || fits?.Invoke(monster) == false) continue;
            int distance = (int)Vector2.Distance(here, monster.GetGridPos());
            if (distance < best) (choice, best) = (monster, distance);
        }
        return choice;
    }

    /// <summary>Selects the nearest enemy within an angle around a direction, which is told from the player's facing.</summary>
    public static GameAvatar? GetTargetEnemyByDirAngele(float distance, float dirAngele, float angle)
    {
        if (Self is not { } self || self.getTransformForDir() is not { } facing || self.transGameObject.OrNull()?.GetComponent<AutoFindTarget>() is not { } finder) return null;
        finder.initEnemyList(self, false);
        var ahead = Geo.FromEuler(facing.Euler with { X = 0, Z = 0 } + new Vector3(0, dirAngele, 0));
        var forward = Vector3.Transform(Vector3.UnitZ, ahead);
        float reach = distance * AppConst.gridToWorldScale, narrow = MathF.Cos(Math.Clamp(angle, 0, 360) / 2 * Geo.ToRadians);
        GameAvatar? choice = null;
        foreach (var enemy in finder.enemies)
        {
            if (enemy.getTransformForPos() is not { } place) continue;
            var way = (place.Position - self.getPos()) with { Y = 0 };
            float length = way.Length();
            if (length > reach || (length > 0 && Vector3.Dot(way / length, forward) < narrow)) continue;
            if ((int)enemy.disForMainPlayer < (choice == null ? int.MaxValue : (int)choice.disForMainPlayer)) choice = enemy;
        }
        if (choice != null) Scene.setSelectAvatar(choice, true);
        return choice;
    }
}
