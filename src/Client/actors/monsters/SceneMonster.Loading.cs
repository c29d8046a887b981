/*
 * Takes an NPC from bare nodes to a shown model and back. chectAvatarGameNode gets the outer node
 * from a pool or makes one, gives it a direction child and calls refreshMoveControl for the mover.
 * OnLoadRes then picks a model path and obtains the model, and each of its ways ends in OnCreate,
 * which sizes it, starts its animation and binds the mover. claerTransGameObject returns the node
 * to its pool, while Clear and ResetData drop the state of the NPC.
 */
namespace Client;

// Nodes, mover, model and pool.
public partial class SceneMonster
{
    const string NodePool = "SceneMonster", DirectionNode = "NpcDir";
    const int ChildPetModel = 7;

    /// <summary>
    /// Shared by all instances and used only to number node names. It advances for pets as well,
    /// although their names use the master's id and pet type instead.
    /// </summary>
    static uint npcId;

    // Binding a mover needs a model that moves.
    bool needMove;
    SceneCollectionCom? collectionCom;
    // What a child pet looks like now.
    uint lastPetChildrenId;

    [LuaHidden]
    public override void chectAvatarGameNode(enumLoadCause cause)
    {
        // A living node is kept, so repeated calls neither build a second one nor announce the NPC
        // again.
        if (transGameObject.Alive()) return;
        if (_npcData is not { } record || npcCfg is not { } row)
        {
            EngineLog.Error($"ID为{_npcData?.baseId}的Npc节点创建失败! 检查NPC表中是否有对应配置");
            return;
        }
        canNotBeAttack = !row.isMonster();
        isFatigueType = GameMain.getInstance().OrNull()?.npcIsFatigueType(row) == true;
        var lists = World.getInstance();
        // The first match wins: a movie element goes to the movie list even when it is a pet or a
        // monster.
        var parent = record.isMovieElement ? lists.movieElementListTransform : row.isPet() ? getParetnTranByPType(record)
            : row.isMonster() ? lists.monsterNpcListTransform : lists.otherNpcListTransform;
        uint number = npcId++;
        string name = record.petVo is { } pet ? $"NpcPos_{pet.masterID}_{pet.pet_type}" : $"NpcPos{number}";
        // The pool can report success with a node that is no longer alive, so both are checked
        // before reuse; otherwise a new node is made.
        if (GamePoolManager.getInstance().GetPoolSceneGameObject(NodePool, out transGameObject) && transGameObject.Alive())
        {
            transGameObject.Name = name;
            transGameObject.Active = true;
        }
        else transGameObject = new SceneObject(name);
        var place = transGameObject.Transform;
        place.SetParent(parent.OrNull(), true);
        refreshMoveControl();
        // A pooled node may still have its direction child, which is found by name. Without this
        // lookup each reuse would add another.
        dirGameObject = place.Find(DirectionNode)?.Owner ?? new SceneObject(DirectionNode);
        dirGameObject.Transform.SetParent(place, true);
        dirGameObject.Transform.LocalPosition = default;
        if (row.isResourceNpc())
        {
            collectionCom = dirGameObject.GetOrAdd<SceneCollectionCom>();
            collectionCom.setCollectionNpcData(record);
        }
        // Sent only for the Init cause, and only once both nodes and the mover are in place for
        // listeners.
        if (cause == enumLoadCause.Init) EventManager.getInstance().Send(SceneEvent.SCENE_ADD_NPC, this);
        if (hasLuaFunction("chectAvatarGameNode")) tryCallLuaFunction("chectAvatarGameNode", (int)cause);
    }

    /// <summary>
    /// Each pet kind with lists of its own has one for the own player's pets and one for those of
    /// others. Kinds not named, such as PET_FABAO, share the general pair, and a record without
    /// petVo goes to the player list.
    /// </summary>
    Transform? getParetnTranByPType(NpcVo record)
    {
        var lists = World.getInstance();
        if (record.petVo == null) return lists.playerListTransform;
        bool own = IsOwnPet;
        return PetKind switch
        {
            PetType.PET_JINGLING => own ? lists.petListTransPet : lists.playerListTransPet,
            PetType.PET_WUJIANG => own ? lists.petListTransWujiang : lists.playerListTransWujiang,
            PetType.PET_CHILDREN => own ? lists.petListTransChild : lists.playerListTransChild,
            PetType.PET_FIGHTPET or PetType.PET_ZHUZHANPET => own ? lists.petListTransFightPet : lists.playerListTransFightPet,
            _ => own ? lists.petListTransform : lists.playerListTransform,
        };
    }

    /// <summary>The own player's pets follow by themselves; all others go where the server says.</summary>
    [LuaHidden]
    public void refreshMoveControl()
    {
        if (!transGameObject.Alive()) return;
        var mover = transGameObject.GetComponent<AvatarMoveBase>();
        bool follows = IsOwnPet;
        // Reads as (mover is FollowMove) != follows. A pooled node can carry the wrong kind: an
        // own pet that finds an AvatarMove compares false with true, so the mover is destroyed and
        // the null lets the next step add a FollowMove.
        if (mover is not null && mover is FollowMove != follows)
        {
            Objects.Destroy(mover);
            mover = null;
        }
        mover ??= follows ? transGameObject.AddComponent<FollowMove>() : transGameObject.AddComponent<AvatarMove>();
        mover.Enabled = true;
        m_MoveController = mover;
        BindMover();
        mover.setGameAvatar(this);
    }

    void BindMover()
    {
        // Called both when the mover is set and when the model proves to be animated, since either
        // can come last. The callbacks are assigned, not added, so a second call does not double
        // them.
        if (!needMove || !m_MoveController.Alive()) return;
        m_MoveController.onMoveStart = OnMoveStart;
        m_MoveController.onMoveComplete = onMoveComplete;
    }

    [LuaHidden]
    public override void OnLoadRes(enumLoadCause cause)
    {
        base.OnLoadRes(cause);
        isBossForbidUpdate = isWaBao = 0;
        string path = getUseModelName();
        if (PetKind == PetType.PET_CHILDREN)
        {
            // A child pet takes its look from the model table under type 7. With id 0 or no
            // matching row, the path from getUseModelName stays.
            lastPetChildrenId = Pet!.heavebookID;
            if (lastPetChildrenId != 0 && GameTblManager.getInstance().getModeBaseVoByTypeAndId(ChildPetModel, (int)lastPetChildrenId) is { } look)
                path = look.pathVoScence.assetName;
        }
        if (path.Length > 0)
        {
            setCreating();
            // The old model has to go back before assetGameObject is overwritten below, or its
            // proxy would be lost.
            RecycleAssetObjectProxy(ModelPool);
            bool pooled = GamePoolManager.getInstance().GetPoolAssetObjectProxy(path, out AvatarAssetGameObjectProxy body);
            // Must be set before any OnCreate call, because OnCreate turns away a proxy that is
            // not the current one.
            assetGameObject = body;
            // A pooled model is finished at once. Movie elements and syncLoad wait for the load;
            // all others get OnCreate as a callback.
            if (pooled) OnCreate(body);
            else if (syncLoad || isMovieElement())
            {
                body.LoadRes(path, GameAssetType.GameAsset_Avatar);
                OnCreate(body);
            }
            else body.LoadRes(path, GameAssetType.GameAsset_Avatar, OnCreate, isImportRes: isImportRes());
        }
        if (hasLuaFunction("OnLoadRes")) tryCallLuaFunction("OnLoadRes", (int)cause);
    }

    /// <summary>Whether the model is worth a download of its own.</summary>
    [LuaHidden]
    public bool isImportRes()
    {
        if (npcCfg is not { } row) return false;
        // A boolean from the script decides. Without one, only a pet of another player outside a
        // movie gives false.
        return Ask("isImportRes") is bool answer ? answer : isMovieElement() || !row.isPet() || IsOwnPet;
    }

    public override void OnCreate(AssetGameObjectProxy proxy)
    {
        // A load that ends after the model was switched or the data cleared arrives with an
        // outdated proxy or no record, and is ignored.
        if (!ReferenceEquals(proxy, assetGameObject) || _npcData is not { } record || Model is not { } model) return;
        model.Name = record.baseId.ToString();
        if (npcCfg is { } size)
        {
            // Multiplies rather than sets: a model scaled 2 with a row scale of 1.5 ends at 3.
            model.Transform.LocalScale *= size.scale;
            bodyHeight = 0;
        }
        base.OnCreate(proxy);
        if (npcCfg is not { } row)
        {
            EngineLog.Error($"Id{record.baseId}的NPC配置不存在");
            return;
        }
        if (row.isGraveNpc() && dirGameObject.Alive())
            dirGameObject.Transform.LocalEuler = new(0, CameraManager.getInstance().GetCameraFollowTargetCom()?.rotateY - 150 ?? 165, 0);
        // Without the EnableCollide mark the box is only a trigger.
        if (model.GetComponent<BoxShape>() is { } box) box.Trigger = !row.checkNpcSpecialMark(NpcBaseCfgData.ESpecialMark.EnableCollide);
        else if (Kind is not (NPCTYPE.NpcType_Pet or NPCTYPE.NpcType_RoadSign or NPCTYPE.NpcType_Trap)) EngineLog.Warning("npc没有配置BoxCollider!" + row.modelName);
        // Any one of the three animation components is enough. Only then is needMove set, and it
        // must be set before BindMover, which does nothing without it.
        if (avatarAni.Alive() && (model.GetComponent<Animator>() != null || model.GetComponent<ClipPlayer>() != null || model.GetComponent<BaseAnimation>() != null))
        {
            // The birth clip needs both a birthState of at least 1 and the Birth bit in the row;
            // otherwise the NPC starts idle.
            bool born = record.birthState >= 1 && row.specialAni.isBitUse((int)NpcBaseCfgData.ESpecialAni.Birth);
            avatarAni.Init(row.modelName, born ? AvatarAnimation.EFirstPlayAniState.Brith : AvatarAnimation.EFirstPlayAniState.Idle, record.isMovieElement, false);
            needMove = true;
            BindMover();
        }
        else if (!row.isGraveNpc()) EngineLog.Error("npc must be Animation support npcID" + record.baseId);
        if (!record.isMovieElement)
        {
            UpdateData(null);
            StateManager.getInstance().processStateEffect(this, record.states);
        }
        refreshTaskState();
        specialNpc(record);
        tryCallLuaFunction("OnCreate", proxy);
    }

    [LuaHidden]
    public override void onInitGameObjectInfo()
    {
        if (Model is not { } model) return;
        model.Transform.LocalPosition = default;
        model.Tag = World.TAG_Npc;
        tryCallLuaFunction("onInitGameObjectInfo");
    }

    [LuaHidden]
    public override Renderer? getAvatarRenderer() =>
        base.getAvatarRenderer() ?? (Kind == NPCTYPE.NpcType_RoadSign ? Model?.FindBelow<Renderer>(true) : null);

    [LuaHidden]
    public override void registerHit()
    {
        if (Kind is not (NPCTYPE.NpcType_RoadSign or NPCTYPE.NpcType_ANCHORS)) base.registerHit();
    }

    /// <summary>The node goes back to its pool as it was.</summary>
    [LuaHidden]
    public override void claerTransGameObject()
    {
        // Done before the check for a living node, so the reference is dropped even when the node
        // is already gone.
        Objects.Destroy(collectionCom);
        collectionCom = null;
        if (!transGameObject.Alive()) return;
        // The callbacks point at this NPC. Left in place, a pooled mover would keep calling it
        // after the node has gone to another.
        if (m_MoveController.Alive()) m_MoveController.onMoveStart = m_MoveController.onMoveComplete = null;
        Objects.Destroy(normalJump);
        Tweens.Kill(transGameObject.Transform);
        transGameObject.Transform.LocalRotation = Quaternion.Identity;
        if (dirGameObject.Alive()) dirGameObject.Transform.LocalPosition = default;
        GamePoolManager.getInstance().RecycleSceneGameObject(ref transGameObject, NodePool);
    }

    public override void Clear()
    {
        isBossForbidUpdate = isWaBao = 0;
        lastPetChildrenId = 0;
        guildName = "";
        clearFabaoBubble();
        clearTaskStateEffect();
        destroyHorse();
        deathCastEffct.OrNull()?.killTweenPlay();
        deathCastEffct = null;
        // The script runs before npcData is set to null, so it can still read the data.
        tryCallLuaFunction("Clear");
        base.Clear();
        npcData = null;
        autoHideBattleHpBar?.Destroy();
        autoHideBattleHpBar = null;
        objLockOwner = null;
        delayShowModelMark = false;
    }

    [LuaHidden]
    public override void ResetData()
    {
        base.ResetData();
        // With needMove off, a new mover stays unbound until the next model has shown that it can
        // be animated.
        syncLoad = needMove = false;
        npcData = null;
        laseTaskState = 0;
        isFatigueType = canNotBeAttack = isBattleTime = false;
        npcGraceInfoVo = null;
        removeMark.clearAllState();
        isBossForbidUpdate = isWaBao = 0;
        objLockOwner = null;
        delayShowModelMark = false;
        autoHideBattleHpBar?.Destroy();
        autoHideBattleHpBar = null;
    }
}
