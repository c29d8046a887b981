namespace Client;

// The selected target with its ring on the ground, and the objects that stand for avatars when they are clicked.
public sealed partial class World
{
    const string PlainRing = "1000097";
    const uint NoTargetWindow = 2;
    /// <summary>Bodies up to this width stand inside the ring.</summary>
    const float RingWidth = 1.1f;
    /// <summary>A monster that is drawn as a player has no HP bars of a boss.</summary>
    const int ShapedAsRole = 999999;
    /// <summary>So long whoever was chosen by the player himself stays chosen, whatever the hero does by himself.</summary>
    const float ChoiceHolds = 10;

    public GameAvatar? curSelAvatar;
    public Dictionary<SceneObject, GameAvatar> gameObjectToAvatars = [];

    readonly Dictionary<string, AssetGameObjectProxy> selResDict = [];
    Transform? curUseSelRes;
    bool selectedLock;
    // Whom the player has chosen himself, until when that holds, and whether he has also attacked him.
    GameAvatar? chosen;
    float chosenUntil;
    bool chosenIsAttacked;

    public bool isSelectedLock() => selectedLock;
    public void lockSelected() => selectedLock = chosenIsAttacked = true;
    /// <summary>The player wants to strike whom he has chosen, though it has to wait for the end of a blow.</summary>
    internal void AttackChosen() => chosenIsAttacked = true;
    internal bool IsJustChosen => curSelAvatar != null && curSelAvatar == chosen && GameTime.Now < chosenUntil;
    internal bool IsOnlyLookedAt => curSelAvatar != null && curSelAvatar == chosen && !chosenIsAttacked;
    public bool SelectTargetIsPlayer() => curSelAvatar is PlayerBase;

    public void setSelectAvatar(GameAvatar? avatar, bool isLock)
    {
        if (avatar == null || avatar.isDeath() || avatar.getTransformForPos() is not { } place) return;
        bool lockChanges = selectedLock != isLock;
        selectedLock = isLock;
        if (avatar == curSelAvatar)
        {
            if (lockChanges) ShowRing(avatar, place);
            return;
        }
        if (GameMain.getInstance().OrNull()?.m_SelfPlayer?.getFreshTarget() is { } forced && forced != avatar) return;
        if (avatar is SceneMonster monster && (monster.npcData is not { } npc || GameTblManager.getInstance().getNpcBaseCfgData(npc.baseId)?.isPet() == true))
            return;

        ShowRing(avatar, place);
        curSelAvatar = avatar;
        if (isLock) avatar.choosTime++;
        sendSelectTargetCmd();
        selectMonsterType();
        EventManager.getInstance().Send(SceneEvent.UPDATE_SELECT_TARGET);
    }

    /// <summary>The player himself selects somebody.</summary>
    public void chooseAvatar(GameAvatar? avatar)
    {
        setSelectAvatar(avatar, true);
        (chosen, chosenUntil, chosenIsAttacked) = (avatar, GameTime.Now + ChoiceHolds, false);
    }

    void ShowRing(GameAvatar avatar, Transform place)
    {
        var ring = Ring(selectedLock ? avatar.getSelectedRes() : PlainRing);
        releaseCurrentSelEffect();
        curUseSelRes = ring;
        if (ring == null) return;
        ring.SetParent(place, false);
        ring.Owner.Active = avatar.isVisible();
        ring.LocalPosition = default;
        ring.LocalRotation = Quaternion.Identity;
        // A large body would stand on it.
        ring.LocalScale = new(MathF.Max(1, avatar.GetBoxColliderWith() / RingWidth));
    }

    /// <summary>Nobody sees a ring at the feet of whom he doesn't see.</summary>
    [LuaHidden]
    public void OnVisibleChange(GameAvatar avatar)
    {
        if (avatar == curSelAvatar && curUseSelRes.Alive()) curUseSelRes.Owner.Active = avatar.isVisible();
    }

    /// <summary>Each ring goes from target to target, until it goes with one or with the map.</summary>
    Transform? Ring(string name)
    {
        if (selResDict.TryGetValue(name, out var proxy) && proxy.getTransform() is { } known) return known;
        proxy?.destroy();
        selResDict[name] = proxy = AssetGameObjectProxy.Create();
        proxy.LoadRes(AssetManager.getSkilResourceDir(name), GameAssetType.GameAsset_Prefab);
        if (proxy.getInstObj() is { } made) made.Name = "SelEffect_" + name;
        return proxy.getTransform();
    }

    public void releaseCurrentSelEffect()
    {
        if (!curUseSelRes.Alive()) return;
        curUseSelRes.SetParent(null, false);
        curUseSelRes.Owner.Active = false;
    }

    public void sendSelectTargetCmd()
    {
        if (curSelAvatar != null) new rqSelectPropertyUserCmd { byType = curSelAvatar.getEntryType(), targetTempId = curSelAvatar.tempId }.SendCmd();
    }

    /// <summary>Opens the window that goes with the target, and closes the other one.</summary>
    public void selectMonsterType()
    {
        var ui = UIManager.getInstance();
        if (curSelAvatar is SceneMonster monster)
        {
            if (monster.isDeath()) return;
            if (monster.npcCfg is { npchaemal: > 0 and not ShapedAsRole } boss) ui.Show(UINameDict.BossSelectInfo, boss);
            else CloseIfShown(UINameDict.BossSelectInfo);
            CloseIfShown(UINameDict.SelectTargetInfo);
            if (monster.npcCfg?.type == 1) monster.setNameTextAcitve(true);
        }
        else if (canShowSelectTargetUI())
        {
            ui.Show(UINameDict.SelectTargetInfo);
            CloseIfShown(UINameDict.BossSelectInfo);
        }
        else CloseIfShown(UINameDict.SelectTargetInfo);

        void CloseIfShown(string window)
        {
            if (ui.IsShow(window)) ui.Close(window);
        }
    }

    public bool canShowSelectTargetUI() => ScenePlayerManager.getInstance().isInActivityId != NoTargetWindow;

    public void clearSelectAvatar()
    {
        selectedLock = false;
        if (curSelAvatar == null) return;
        curSelAvatar = null;
        releaseCurrentSelEffect();
        EventManager.getInstance().Send(SceneEvent.UPDATE_SELECT_TARGET);
    }

    public void onSceneRemoveAvatar(ulong tempId)
    {
        bool gone = curSelAvatar switch
        {
            SceneMonster monster => monster.npcData?.tempID == tempId,
            PlayerBase player => player.getRoleVo()?.tempID == tempId,
            _ => false,
        };
        if (gone) clearSelectAvatar();
    }

    /// <summary>Along the ground; 0 without a target.</summary>
    public float getTargetDistance()
    {
        if (curSelAvatar == null || GameMain.getInstance().OrNull()?.m_SelfPlayer is not { } own) return 0;
        var way = curSelAvatar.getPos() - own.getPos();
        return new Vector2(way.X, way.Z).Length();
    }

    public GameAvatar? getSceneAvatar(int elementType, ulong tempId) => elementType switch
    {
        1 => ScenePlayerManager.getInstance().getPlayer(tempId),
        0 => (GameAvatar?)SceneNpcManager.getInstance().getNpcByTempId(tempId) ?? SceneNpcManager.getInstance().getHumanNpc(tempId),
        _ => null,
    };

    public void registerHitObject(SceneObject? obj, GameAvatar? avatar)
    {
        if (obj.Alive() && avatar is not (null or MainPlayer)) gameObjectToAvatars.TryAdd(obj, avatar);
    }

    /// <summary>Also for an object that was just destroyed.</summary>
    public void unRegisterHitObject(SceneObject? obj, GameAvatar? avatar)
    {
        if (obj is null || !gameObjectToAvatars.Remove(obj)) return;
        if (avatar != null && avatar == curSelAvatar) clearSelectAvatar();
    }

    /// <summary>Selects the avatar whose object a click has hit.</summary>
    public bool onHit(SceneObject obj)
    {
        if (!gameObjectToAvatars.TryGetValue(obj, out var avatar)) return false;
        chooseAvatar(avatar);
        if (curSelAvatar == avatar) GameMain.getInstance().OrNull()?.m_SelfPlayer?.OnPressed(avatar);
        return true;
    }
}
