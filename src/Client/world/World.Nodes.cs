/*
 * Keeps the scene nodes that hold players, monsters, NPCs, followers and map props, and decides
 * whether they show. onMapLoadFinish fills the slots, forgets old reasons to hide and then applies
 * the player's settings; setListNodeDontDestroy carries nodes over a scene change and
 * DestroyNodeList ends that. The shield methods record a reason by its type in a BitStateUtil and
 * switch the list by the result. The follower nodes below the player and pet lists have no such
 * record: setPetListChildShieldState sets them straight from the settings.
 */
namespace Client;

public enum ENodeListType { PlayerList, MonsterList, OtherNpcList, PetList }

// The nodes under which everything that moves is placed, and the reasons to hide them: a list shows again when the last reason is gone.
public sealed partial class World
{
    /// <summary>
    /// 14 and 18 have no case in setPetListChildShieldState, so the loop in onMapLoadFinish passes
    /// them without switching a node.
    /// </summary>
    const int Pets = 11, Generals = 12, FightPets = 13, Children = 15, Incarnations = 16, OwnIncarnation = 17, LastHideType = 18;
    const uint MonstersAlwaysShow = 1;

    public Transform? mainPlayerTransform, otherNpcListTransform, monsterNpcListTransform, movieElementListTransform, mapPropListTransform;
    public Transform? playerListTransform, playerListTransPet, playerListTransWujiang, playerListTransFightPet, playerListTransChild, playerListTransIncarnation;
    public Transform? petListTransform, petListTransPet, petListTransWujiang, petListTransFightPet, petListTransChild, petListTransIncarnation;

    BitStateUtil playerListShield, monsterListShield, otherNpcListShield, petNpcListShield;
    bool isNodeListDontDestroy;
    readonly Dictionary<string, SceneObject> movieGameObjectDict = [];

    public bool isInPlaySkillScence;

    /// <summary>A new map's scene is there: its nodes are found or made.</summary>
    public void onMapLoadFinish()
    {
        // Parents come before the nodes below them, since Below uses the parent's slot as it is at
        // that moment.
        getGameElementNode(ref otherNpcListTransform, "otherNpcList");
        getGameElementNode(ref petListTransform, "petNpcList");
        Below(petListTransform, ref petListTransPet, "petListPet");
        Below(petListTransform, ref petListTransWujiang, "petrListWujiang");
        Below(petListTransform, ref petListTransFightPet, "petListFightPet");
        Below(petListTransform, ref petListTransChild, "petListChild");
        Below(petListTransform, ref petListTransIncarnation, "petListTransIncarnation");
        getGameElementNode(ref monsterNpcListTransform, "monsterNpcList");
        getGameElementNode(ref playerListTransform, "PlayerList");
        Below(playerListTransform, ref playerListTransPet, "PlayerListPet");
        Below(playerListTransform, ref playerListTransWujiang, "PlayerListWujiang");
        Below(playerListTransform, ref playerListTransFightPet, "PlayerListFightPet");
        Below(playerListTransform, ref playerListTransChild, "PlayerListChild");
        Below(playerListTransform, ref playerListTransIncarnation, "PlayerListIncarnation");
        getGameElementNode(ref mainPlayerTransform, "Player", TAG_Player);
        getGameElementNode(ref movieElementListTransform, "movieElementList");
        if (SceneObject.Find("Path") is { } path) path.Active = false;
        playerListShield.clearAllState();
        monsterListShield.clearAllState();
        otherNpcListShield.clearAllState();
        petNpcListShield.clearAllState();
        getGameElementNode(ref mapPropListTransform, "MapPropList");
        // Comes after the nodes exist, as Show skips a missing one and its setting would not be
        // applied.
        for (int type = Pets; type <= LastHideType; type++) setPetListChildShieldState(type);
    }

    static void Below(Transform? parent, ref Transform? slot, string name)
    {
        // Leaves the slot filled, which the next line relies on; a node that lived on is hung on
        // its parent again.
        getGameElementNode(ref slot, name);
        slot!.SetParent(parent, true);
    }

    static void getGameElementNode(ref Transform? slot, string name, string tag = "")
    {
        // A node that lives on is kept. Otherwise one of that name in the scene is taken, and
        // failing that a new one is made.
        if (slot.Alive()) return;
        var node = SceneObject.Find(name) ?? new SceneObject(name);
        if (tag.Length > 0) node.Tag = tag;
        slot = node.Transform;
    }

    public SceneObject getMainPlayerObject()
    {
        getGameElementNode(ref mainPlayerTransform, "Player", TAG_Player);
        return mainPlayerTransform!.Owner;
    }

    /// <summary>The nodes outlive the next change of the scene.</summary>
    public void setListNodeDontDestroy()
    {
        // The same six nodes as in DestroyNodeList; one added here has to be added there too, or
        // it would not be destroyed with them.
        ReadOnlySpan<Transform?> nodes =
            [petListTransform, otherNpcListTransform, monsterNpcListTransform, playerListTransform, mainPlayerTransform, mapPropListTransform];
        foreach (var node in nodes)
            GameMain.getInstance()!.addDontDestroyOnLoad(node.OrNull()?.Owner);
        isNodeListDontDestroy = true;
    }

    public void DestroyNodeList()
    {
        // Does nothing unless setListNodeDontDestroy has run since the last time.
        if (!isNodeListDontDestroy) return;
        // Those below the player and pet lists go with them.
        destroyListNode(ref petListTransform);
        destroyListNode(ref otherNpcListTransform);
        destroyListNode(ref monsterNpcListTransform);
        destroyListNode(ref playerListTransform);
        destroyListNode(ref mainPlayerTransform);
        destroyListNode(ref mapPropListTransform);
        isNodeListDontDestroy = false;
    }

    static void destroyListNode(ref Transform? slot)
    {
        GameMain.getInstance()!.destroyObject(slot.OrNull()?.Owner);
        // An empty slot makes getGameElementNode look for the node or make it anew.
        slot = null;
    }

    public SceneObject? TryGetGameObject(string name)
    {
        // An entry whose object is gone is looked up again and overwritten. A name that is not
        // found is not stored, so a later call can still find it.
        if (movieGameObjectDict.TryGetValue(name, out var known) && known.Alive()) return known;
        if (SceneObject.Find(name) is not { } found) return null;
        return movieGameObjectDict[name] = found;
    }

    public void ClearMoveGameObjectDic() => movieGameObjectDict.Clear();

    public static void setListNodeShieldState(Transform? node, ref BitStateUtil state, int type, bool hide)
    {
        // Recorded first, so that the reason counts even while the node is missing. With types 11
        // and 12 set, clearing 11 leaves the list hidden and clearing 12 shows it.
        state.setState(hide, type);
        // A node that is to be hidden but already lies on the hide layer keeps its Active as it
        // is.
        if (!node.Alive() || state.isUse() && node.Owner.Layer == EngineConfig.hideLayerId) return;
        node.Owner.Active = !state.isUse();
    }

    public void setOtherNpcListShieldState(int type, bool hide) => setListNodeShieldState(otherNpcListTransform, ref otherNpcListShield, type, hide);
    public void setPlayerListShieldState(int type, bool hide) => setListNodeShieldState(playerListTransform, ref playerListShield, type, hide);
    public void setPetNpcListShieldState(int type, bool hide) => setListNodeShieldState(petListTransform, ref petNpcListShield, type, hide);

    public void setMonsterListShieldState(int type, bool hide)
    {
        // In that activity the reason is neither set nor cleared, and the list is turned on
        // whatever hide says.
        if (ScenePlayerManager.getInstance().isInActivityId != MonstersAlwaysShow)
            setListNodeShieldState(monsterNpcListTransform, ref monsterListShield, type, hide);
        else if (monsterNpcListTransform.Alive()) monsterNpcListTransform.Owner.Active = true;
    }

    public void setSceneRootShieldState(int type, bool hide)
    {
        setOtherNpcListShieldState(type, hide);
        setMonsterListShieldState(type, hide);
        setPlayerListShieldState(type, hide);
        // Park takes no type, so World records no reasons for these two nodes.
        Park(mainPlayerTransform, hide);
        Park(mapPropListTransform, hide);
    }

    /// <summary>
    /// Unlike setSceneRootShieldState, this covers the pet list too and leaves the main player
    /// alone.
    /// </summary>
    public void setPlaySkillSceneShieldState(int type, bool hide)
    {
        setPetNpcListShieldState(type, hide);
        setOtherNpcListShieldState(type, hide);
        setMonsterListShieldState(type, hide);
        setPlayerListShieldState(type, hide);
        Park(mapPropListTransform, hide);
        isInPlaySkillScence = hide;
    }

    static void Park(Transform? node, bool hide)
    {
        if (hide) UIManager.getInstance().HideGameTransform(node);
        else UIManager.getInstance().ActiveGameTransform(node);
    }

    /// <summary>Applies one of the player's settings to the lists of followers.</summary>
    public void setPetListChildShieldState(int hideType)
    {
        bool show = !SettingDataBase.getInstance().isShield(hideType);
        switch (hideType)
        {
            case Pets: Show(petListTransPet, playerListTransPet); break;
            case Generals: Show(petListTransWujiang, playerListTransWujiang); break;
            case FightPets: Show(petListTransFightPet, playerListTransFightPet); break;
            case Children: Show(petListTransChild, playerListTransChild); break;
            case Incarnations: Show(playerListTransIncarnation, null); break;
            case OwnIncarnation:
                // The local Show reads this variable when it is called, so the new value counts; 1
                // hides the node.
                show = SettingDataBase.getInstance().isHideMyIncarnation != 1;
                Show(petListTransIncarnation, null);
                break;
        }

        void Show(Transform? first, Transform? second)
        {
            if (first.Alive()) first.Owner.Active = show;
            if (second.Alive()) second.Owner.Active = show;
        }
    }

    /// <summary>
    /// Answers from the recorded reasons, not from the node's Active, so a missing node can still
    /// count as shown; an unknown type does too.
    /// </summary>
    public bool isListNodeShow(ENodeListType type) => type switch
    {
        ENodeListType.PlayerList => !playerListShield.isUse(),
        ENodeListType.MonsterList => !monsterListShield.isUse(),
        ENodeListType.OtherNpcList => !otherNpcListShield.isUse(),
        ENodeListType.PetList => !petNpcListShield.isUse(),
        _ => true,
    };
}
