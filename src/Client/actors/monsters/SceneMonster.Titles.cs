/*
 * Decides what hangs over an NPC's head and hands it to Titles under titleUUid. Name, colours and
 * title type are chosen from the NPC row, the own player and script answers, in a fixed order in
 * which the first match wins. Grave data and guild name are kept in fields because they can come
 * before the title does; onAddTitle then draws the grave. The task mark is apart from the title: a
 * pooled object, loaded by updateTaskStateEffect and hung up by onAssetProxyCreate. Many methods
 * end by calling the script function of their own name.
 */
namespace Client;

// Name, HP bar, grave and task mark above the head.
public partial class SceneMonster
{
    const float AUTO_HIDE_BATTLE_HPBAR_TIME = 10;
    /// <summary>Above the head.</summary>
    const float MarkHeight = 1;
    const uint GatheredGrave = 360003;
    const string HarmlessColor = "3f9b1a", TaskMarkPool = "TaskStateEffect";
    // What the own bag must hold to call a boss back: any boss, and by kind of map.
    const uint AnyBossCard = 44000;
    /// <summary>
    /// The index is worldBossMapType. Kind 0 has no card, and kinds 4 and 5 share 44004.
    /// </summary>
    static readonly uint[] bossCards = [0, 44001, 44002, 44003, 44004, 44004, 44006];

    // What a monster is called, by kind, level, tribe and camp.
    static readonly Dictionary<(uint, int, ulong, string), string> nameDict = [];

    NpcGraveInfo? npcGraceInfoVo;
    // 0 not asked yet, 1 forbidden, 2 allowed.
    int isBossForbidUpdate;
    /// <summary>
    /// Second value of the script's answer in setBossForbidUpdte, 0 when it gives none. Any other
    /// value makes updateReshBossFlag set a second image.
    /// </summary>
    int isWaBao;
    /// <summary>
    /// The state whose mark is shown or loading, 0 for none. It keeps a repeated state from loading
    /// the mark again.
    /// </summary>
    byte laseTaskState;
    AssetGameObjectProxy? currTaskStateEffect;
    DelayExecute? autoHideBattleHpBar;
    // Said by the server, often before there is a plate.
    string guildName = "";

    [LuaHidden] public override int getProgressBarShowType() => AskNumber("getProgressBarShowType") ?? 0;
    [LuaHidden] public override string getPosErrorInfo() => Filled(ActorTexts.CreatureOffTheMap, _npcData?.baseId);
    public override int getTitle() => npcCfg?.getTitleId() ?? base.getTitle();
    public virtual void updateTitleText() => Titles?.UpdateTitleText(this);

    /// <summary>
    /// An alias beats the table, and without a named row the baseId serves as the name. Pets other
    /// than the two incarnations stay nameless. Graves skip these cases and get name and level
    /// without a camp.
    /// </summary>
    public override string getName()
    {
        if (!string.IsNullOrEmpty(aliasName)) return UIMiscUtils.getRoleShowName(aliasName);
        if (npcCfg is not { name.Length: > 0 } row) return _npcData?.baseId.ToString() ?? "";
        if (!row.isGraveNpc())
        {
            if (row.isFunctionNpc()) return row.name;
            if (row.isPet() && PetKind is not (PetType.PET_INCARNATION1 or PetType.PET_INCARNATION2)) return "";
            if (!row.isMonster()) return AskText("getName") ?? row.name;
        }
        string camp = row.isGraveNpc() ? "" : Camp(row);
        // Shared by all instances, so the key must hold whatever can change the text. Aliases and
        // script answers return earlier and don't get in here.
        var key = (row.npcId, row.level, getTribeID(), camp);
        if (!nameDict.TryGetValue(key, out string? name))
        {
            name = row.isGraveNpc()
                ? Filled(ActorTexts.NameAndLevel, row.name, row.level)
                : Filled(ActorTexts.NameLevelAndCamp, row.name, row.level, camp);
            nameDict.Add(key, name);
        }
        return name;
    }

    /// <summary>
    /// Empty outside the camp battle and for NPCs that don't fight in it. The tribe is the index
    /// into the camp names, with 0 for no camp: of three names, tribes 1 and 2 get theirs and tribe
    /// 3 gets an empty text.
    /// </summary>
    string Camp(NpcBaseCfgData row)
    {
        const uint BattleOfCamps = 1;
        if (ScenePlayerManager.getInstance().isInActivityId != BattleOfCamps || !DataManager.getInstance().isZhengXieFightNpc((int)row.npcId)) return "";
        ulong tribe = getTribeID();
        return tribe != 0 && DataManager.getInstance().zhengXieFightCampNameArr is { } camps && tribe < (ulong)camps.Length ? camps[tribe] : "";
    }

    [LuaHidden]
    public override string getNameColor()
    {
        if (npcCfg is not { } row) return HarmlessColor;
        var self = GameMain.getInstance().OrNull()?.m_SelfPlayer;
        // The comparisons with false and true matter: without an own player both sides are null,
        // neither matches, and the script or the table gives the colour.
        if (row.isMonster() ? self?.isCanAttackTarget(this) == false : Kind == NPCTYPE.NpcType_Totem && self?.isSameTribeTotem(this) == true) return HarmlessColor;
        return AskText("getNameColor") ?? row.getNpcNameColor();
    }

    public override void SetGuildNameText(string guildName)
    {
        this.guildName = guildName;
        base.SetGuildNameText(guildName);
    }

    /// <summary>
    /// The server's name comes first. Without one, the script is asked just for resources and for
    /// NPCs without a row; the others have no guild name.
    /// </summary>
    public override string getGuildName(bool needShowAlliance) =>
        guildName.Length > 0 ? guildName : npcCfg != null && Kind != NPCTYPE.NpcType_Resource ? "" : tryCallLuaFunction("getGuildName", needShowAlliance) is [{ } name, ..] ? name.ToString()! : "";

    /// <summary>
    /// The script is asked only while there is no own player, and red stands if it returns no
    /// Color.
    /// </summary>
    [LuaHidden]
    public override Color getHpBarColor()
    {
        if (GameMain.getInstance().OrNull()?.m_SelfPlayer is { } self) return self.isCanAttackTarget(this) ? red_color : green_color;
        return Ask("getHpBarColor") is Color color ? color : red_color;
    }

    /// <summary>
    /// The order counts, as a row may fit several cases: one with npchaemal above 0 gets the boss
    /// title even if it is also a grave or a pet.
    /// </summary>
    public override AvatarTitleType getAvtarTitleType()
    {
        if (npcCfg is not { name.Length: > 0 } row) return AvatarTitleType.NPC_TITLE;
        if (row.npchaemal > 0) return AvatarTitleType.BOSS_TITLE;
        if (row.isGraveNpc()) return AvatarTitleType.GRAVEINFO_TITLE;
        if (row.isFunctionNpc()) return AvatarTitleType.FUNNPC_TITLE;
        if (row.isPet()) return AvatarTitleType.PET_TITLE;
        if (Kind == NPCTYPE.NpcType_Normal) return AvatarTitleType.NPC_NORMAL;
        if (row.isResourceNpc()) return row.npcId == GatheredGrave ? AvatarTitleType.GRAVEINFO_TITLE : AvatarTitleType.FUNNPC_TITLE;
        return AvatarTitleType.NPC_TITLE;
    }

    [LuaHidden]
    public override void onAddTitle()
    {
        // Leaves before the base call, so a hidden title gets neither grave info nor script calls.
        if (npcCfg?.checkNpcSpecialMark(NpcBaseCfgData.ESpecialMark.HidTitle) == true) return;
        base.onAddTitle();
        refreshGraveInfo();
        tryCallLuaFunction("refreshMasimaTitle");
        tryCallLuaFunction("onAddTitle");
    }

    /// <summary>The bar of a fight hides ten seconds after it first showed.</summary>
    public override void setHpBarBattleVisible(bool visible)
    {
        if (visible)
        {
            autoHideBattleHpBar ??= new(AUTO_HIDE_BATTLE_HPBAR_TIME, onHideHpBarBattle);
            // A running delay isn't started anew: with hits at 0 and 8 seconds the bar still hides
            // at 10, and a hit at 12 starts the next delay.
            if (!autoHideBattleHpBar.isDelaying()) autoHideBattleHpBar.Execute();
        }
        base.setHpBarBattleVisible(visible);
        // Each hit comes here.
        if (hasLuaFunction("setHpBarBattleVisible")) tryCallLuaFunction("setHpBarBattleVisible", visible);
    }

    void onHideHpBarBattle()
    {
        // Passing false skips the timer branch above, so hiding doesn't start another delay.
        setHpBarBattleVisible(false);
        tryCallLuaFunction("onHideHpBarBattle");
    }

    public void setGraveInfo(NpcGraveInfo? value)
    {
        npcGraceInfoVo = value;
        refreshGraveInfo();
        tryCallLuaFunction("setGraveInfo", value);
    }

    /// <summary>Who killed the boss, and when it comes back.</summary>
    public void refreshGraveInfo()
    {
        if (npcGraceInfoVo is not { } grave || !grave.isValid() || titleUUid == NoTitle) return;
        Titles?.setTimeDown(titleUUid, (int)grave.time);
        string killer = PlayerWords.AsName(grave.killerName), label = ActorTexts.SlainBy;
        // The country comes before the 3v3 case. In 3v3 the killer's name replaces the name text
        // and has no label.
        if (World.getInstance().getCurrentMapConfig()?.checkMapSpecialMark((int)EMapSpecialMark.KillerShowCountry) == true)
            Titles?.setKiller(titleUUid, $"{label}{DataManager.getInstance().getCountryVo(grave.killerCountry)?.name} {killer}");
        else if (GameMain.getInstance().OrNull()?.is3v3ActMap == true) Titles?.SetNameTxt(titleUUid, UIMiscUtils.getRoleShowName(killer));
        else Titles?.setKiller(titleUUid, label + killer);
        updateReshBossFlag();
        tryCallLuaFunction("refreshGraveInfo");
    }

    public void updateReshBossFlag()
    {
        if (npcGraceInfoVo is not { } grave) return;
        int map = GameMain.getInstance().OrNull()?.worldBossMapType ?? 0;
        if (grave.isValid() && titleUUid != NoTitle && map != 0)
        {
            // Must run before the two checks below, since it fills both fields that they read.
            setBossForbidUpdte();
            // An unanswered 0 counts as allowed here; only 1 holds the image back.
            if (isBossForbidUpdate != 1) setReshBossImgData(map);
            if (isWaBao != 0) Titles?.setReshBossWaShiTiImg(titleUUid, _npcData?.baseId ?? 0, grave.num, (uint)isWaBao);
        }
        tryCallLuaFunction("updateReshBossFlag");
    }

    void setBossForbidUpdte()
    {
        // Asks again on each call until the script has answered, then keeps that answer.
        if (isBossForbidUpdate != 0) return;
        if (new ScriptManager("wildBossManager").Call("getBossDeadOptByNpcId", _npcData?.baseId) is [{ } rule, .. var more])
        {
            // Rule 1 means allowed and anything else forbidden: an answer of 1 and 3 gives
            // isBossForbidUpdate 2 and isWaBao 3, an answer of 0 alone gives 1 and 0.
            isBossForbidUpdate = AsNumber(rule) == 1 ? 2 : 1;
            isWaBao = more.Length > 0 ? AsNumber(more[0]) ?? 0 : 0;
        }
        tryCallLuaFunction("setBossForbidUpdte");
    }

    void setReshBossImgData(int worldBossMapType)
    {
        var bag = PropManager.getInstance();
        uint count = bag.getAllPropNumById(AnyBossCard);
        if (count == 0)
        {
            // The cast to uint turns a negative kind into a huge one, so a single comparison
            // covers both ends. Kind 3 gives 44003, kind 9 gives no card.
            uint card = (uint)worldBossMapType < (uint)bossCards.Length ? bossCards[worldBossMapType] : 0;
            if (card != 0) count = bag.getAllPropNumById(card);
            // An answer from the script replaces the count from the bag, even with 0.
            if (tryCallLuaFunction("setReshBossImgData", worldBossMapType) is [{ } answer, ..]) count = (uint)(AsNumber(answer) ?? 0);
        }
        Titles?.setReshBossImg(titleUUid, count != 0 ? _npcData?.baseId ?? 0 : 0);
    }

    public void refreshTaskState()
    {
        // Without a record or an entry in the list the state is 0, which takes the mark away.
        byte state = _npcData is { } record && SceneNpcManager.getInstance().npcTaskStateInfoList.TryGetValue(record.baseId, out var mark) ? mark.state : (byte)0;
        updateTaskStateEffect(state);
        tryCallLuaFunction("refreshTaskState");
    }

    /// <summary>The mark above whoever has to do with a task, by <see cref="NpcTaskState"/>.</summary>
    public void updateTaskStateEffect(byte state)
    {
        // Before the model is loaded the state isn't noted either, so a later call with the same
        // state still brings the mark.
        if (!isLoaded() || state == laseTaskState) return;
        // Has to come before the assignment, because it sets laseTaskState back to 0.
        clearTaskStateEffect();
        laseTaskState = state;
        if (state == 0) return;
        string path = AssetManager.getSkilResourceDir($"taskState_{state}");
        GamePoolManager.getInstance().LoadPooled(ref currTaskStateEffect, path, GameAssetType.GameAsset_Prefab, onAssetProxyCreate);
    }

    void onAssetProxyCreate(AssetGameObjectProxy proxy)
    {
        // A load may end after the state has changed. Only the proxy that the field still holds is
        // hung up.
        if (!ReferenceEquals(proxy, currTaskStateEffect) || proxy.getTransform() is not { } mark || getTransformForPos() is not { } place) return;
        mark.SetParent(place, false);
        mark.LocalPosition = new(0, getBodyHeight() + MarkHeight, 0);
        proxy.SetActive(isVisible());
        tryCallLuaFunction("onAssetProxyCreate", proxy);
    }

    /// <summary>A press on the task mark, or on the name of whom one talks to or gathers, hits the body, unless something nearer lies there.</summary>
    internal bool IsHitBySign(Ray ray, Vector2 place, ref RayHit hit)
    {
        // The mark hangs a little below its place, and the name is as far away.
        const float below = 0.2f, size = 0.35f;
        // The hit is reported on this box, so without one there is nothing to return.
        if (Model?.GetComponent<BoxShape>() is not { } body) return false;
        // With a body height of 2 the point aimed at lies 2 + 1 - 0.2 = 2.8 above the position.
        var way = getPos() + new Vector3(0, getBodyHeight() + MarkHeight - below, 0) - ray.Origin;
        float distance = Vector3.Dot(way, ray.Direction);
        // Negative means behind the viewer. Beyond hit.Distance something nearer was already hit,
        // and hit stays as it is.
        if (distance < 0 || distance > hit.Distance) return false;
        // The ray may pass the point at less than 0.35.
        bool isMark = currTaskStateEffect?.getTransform() is { Owner.ActiveInScene: true } && Vector3.Distance(way, ray.Direction * distance) < size;
        bool isName = targetIsVisitNpc(_npcData?.baseId ?? 0) && Titles?.getTitleInfo(titleUUid)?.IsNameAt(place) == true;
        if (!isMark && !isName) return false;
        hit = new(body, getPos(), default, distance);
        return true;
    }

    void clearTaskStateEffect()
    {
        laseTaskState = 0;
        GamePoolManager.getInstance().RecycleAssetObjectProxy(ref currTaskStateEffect, TaskMarkPool);
    }
}
