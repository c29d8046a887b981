/*
 * Applies a pet's record to its monster. specialNpc branches by the kind of pet: it hides or shows
 * the model, opens a speech bubble or has a child pet mount, then puts the pet below its list.
 * Mounting is spread over two calls: attachHorse starts the load, onCreateHorse seats the rider
 * when the horse arrives. destroyHorse undoes both, and has to free the rider through
 * unBindHorseObject before the horse is recycled.
 */
namespace Client;

// Pets stand below their master's lists. A child pet can ride, a general speaks.
public partial class SceneMonster
{
    const string MountPool = "NpcMount", BubblePool = "FabaoBubble";

    public static string NPC_BUBBLE_PATH = "Prefab/UI/Base/npcBubble";

    AvatarAssetGameObjectProxy? m_sceneHorseObjectRes;
    AssetGameObjectProxy? fabaoBubble;

    [LuaHidden]
    public void specialNpc(NpcVo? record)
    {
        if (record?.petVo is not { } pet || Model is not { } model) return;
        var map = GameMain.getInstance().OrNull()?.currMapVo == null ? null : World.getInstance().getCurrentMapConfig();
        switch (PetKind)
        {
            case PetType.PET_JINGLING:
                World.getInstance().unRegisterHitObject(model, this);
                break;
            // The condition holds for all three kinds: without a current map none of the cases
            // applies and only the common end runs.
            case PetType.PET_WUJIANG or PetType.PET_FIGHTPET or PetType.PET_ZHUZHANPET when map != null:
                bool speaks = PetKind == PetType.PET_WUJIANG;
                bool hidden = map.checkMapOptMark((int)EMapOptMark.HidePet);
                assetGameObject?.SetActive(!hidden);
                // On a map that hides pets the common end is left out: neither the change of list
                // nor the script call is reached.
                if (hidden)
                {
                    if (speaks) clearFabaoBubble();
                    unAttachShadow();
                    return;
                }
                if (speaks && IsOwnPet) ShowBubble();
                World.getInstance().unRegisterHitObject(model, this);
                break;
            case PetType.PET_FABAO:
                assetGameObject?.SetActive(false);
                break;
            case PetType.PET_CHILDREN:
                if (pet.heavebookID != lastPetChildrenId)
                {
                    // The new body mounts by itself.
                    destroyHorse();
                    Load(enumLoadCause.ChangeBody);
                    return;
                }
                if (pet.girlHorseID != 0) attachHorse();
                else destroyHorse();
                World.getInstance().unRegisterHitObject(model, this);
                break;
        }
        if (transGameObject.Alive() && getParetnTranByPType(record).OrNull() is { } list && transGameObject.Transform.Parent != list)
            transGameObject.Transform.SetParent(list, false);
        tryCallLuaFunction("specialNpc", record);
    }

    void ShowBubble()
    {
        // A bubble still loading has no instance here and gets its owner in onFabaoBubbleLoaded.
        // For one already there, setOwner also closes the line being shown.
        if (fabaoBubble != null) fabaoBubble.getInstObj().OrNull()?.GetComponent<FaBaoBubbleCom>()?.setOwner(this);
        else GamePoolManager.getInstance().LoadPooled(ref fabaoBubble, NPC_BUBBLE_PATH, GameAssetType.GameAsset_Prefab, onFabaoBubbleLoaded);
    }

    [LuaHidden]
    public void onFabaoBubbleLoaded(AssetGameObjectProxy proxy)
    {
        if (!ReferenceEquals(proxy, fabaoBubble) || proxy.getInstObj().OrNull() is not { } bubble) return;
        bubble.Transform.SetParent(UIManager.getInstance().GetParentTransform((int)UICanvasType.SceneCanvas).OrNull(), false);
        bubble.GetComponent<FaBaoBubbleCom>()?.setOwner(this);
    }

    void clearFabaoBubble() => GamePoolManager.getInstance().RecycleAssetObjectProxy(ref fabaoBubble, BubblePool);

    ModeBaseVo? MountRow => Pet is { } pet ? PlayerBase.ChildMountRow(pet.girlHorseID) : null;

    [LuaHidden]
    public void attachHorse()
    {
        // Without a row, a horse that is there already stays.
        if (MountRow is not { } row) return;
        string path = row.pathVoScence.assetName;
        // Each update of the record comes by here.
        if (m_sceneHorseObjectRes?.resPathIn == path) return;
        destroyHorse();
        // The ride state is set before the horse is there, so unBindHorseObject resets it even
        // when the load hasn't finished.
        SetRideState(true);
        GamePoolManager.getInstance().LoadPooled(ref m_sceneHorseObjectRes, path, onCreateHorse, isImportRes: isImportRes());
        tryCallLuaFunction("attachHorse");
    }

    void SetRideState(bool isRide)
    {
        if (avatarAni.Alive()) avatarAni.isRideState = isRide;
        tryCallLuaFunction("SetRideState", isRide);
    }

    public virtual void onCreateHorse(AssetGameObjectProxy proxy)
    {
        if (!ReferenceEquals(proxy, m_sceneHorseObjectRes) || proxy.getInstObj().OrNull() is not { } horse) return;
        // The pet may have been hidden while the horse loaded, so the layer is chosen by its state
        // now.
        CommonUtils.setObjectLayerId(horse, isVisible() ? EngineConfig.npcLayerId : EngineConfig.hideLayerId, true, EngineConfig.effectLayerId);
        horse.Tag = World.TAG_Npc;
        var seat = horse.Transform;
        if (dirGameObject.Alive()) seat.SetParent(dirGameObject.Transform, false);
        seat.LocalPosition = default;
        if (MountRow is not { } row)
        {
            EngineLog.Error($"灵宠{Pet?.girlHorseID} 配置信息不存在");
            return;
        }
        seat.LocalScale = new(row.meshScale);
        if (getTransformForDir() is { } facing) seat.Forward = facing.Forward;
        PlayerBase.disableCollider(horse);
        // Without the bone the rider stays below its old parent and onHorseChange isn't called.
        if (Model?.Transform is { } rider && UIMiscUtils.findChildTransform(seat, row.pathVoScence.attachBone) is { } bone)
        {
            rider.SetParent(bone, true);
            // Turn and place are relative to the parent, so they are set after the rider hangs on
            // the bone.
            rider.LocalEuler = DataManager.getInstance().getPlayEulerAngles();
            rider.LocalPosition = default;
            onHorseChange(true);
        }
        checkPlayHorseState();
        tryCallLuaFunction("onCreateHorse", proxy);
    }

    [LuaHidden]
    public void unBindHorseObject()
    {
        SetRideState(false);
        if (m_sceneHorseObjectRes?.getTransform().OrNull() is not { } horse) return;
        if (Model?.Transform is { } rider)
        {
            // The horse's own parent takes the rider back, turned as the horse was; otherwise the
            // rider would go to the pool with the horse.
            rider.SetParent(horse.Parent, true);
            rider.LocalPosition = default;
            rider.LocalEuler = horse.LocalEuler;
        }
        World.getInstance().unRegisterHitObject(horse.Owner, this);
        tryCallLuaFunction("unBindHorseObject");
    }

    [LuaHidden]
    public void destroyHorse()
    {
        // With no horse loaded or loading there is no ride state to undo.
        if (m_sceneHorseObjectRes == null) return;
        unBindHorseObject();
        GamePoolManager.getInstance().RecycleAssetObjectProxy(ref m_sceneHorseObjectRes, MountPool);
        onHorseChange(false);
        tryCallLuaFunction("destroyHorse");
    }

    /// <summary>
    /// Called with true only after the rider was seated, but with false whenever a horse is
    /// dropped, so an override must bear a false without a true before it.
    /// </summary>
    public virtual void onHorseChange(bool attach) { }

    public virtual void checkPlayHorseState()
    {
        playIdle(true);
        tryCallLuaFunction("checkPlayHorseState");
    }
}
