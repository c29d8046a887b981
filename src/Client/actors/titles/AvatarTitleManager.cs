/*
 * Lends plates to avatars and takes them back. AddTitle takes one from the free queue or makes
 * one, writes its number into the caller's field and fills it from the avatar. RemoveTitle and
 * ClearAllTitle detach plates and put them into the queue or destroy them, so a plate is either
 * live in m_titleList or free, not both. Init has to run before that, since it builds the groups
 * and templates that the parts need and registers the events. Separately from single plates,
 * rootActiveMark decides whether the root with everything below it is shown.
 */
namespace Client;

/// <summary>
/// Owns the plates above all heads: name, guild, HP bar, icons, honour title, speech bubble. Avatars hold the number of their
/// plate and push every change to it. Plates are used again; their parts are copies of the scene canvas's templates.
/// </summary>
[LuaVisible]
public sealed partial class AvatarTitleManager : Component
{
    /// <summary>Reasons to hide all plates.</summary>
    public enum ETitleRootVisible { ArenaPk, LowConsumpt, ReturnLogin, SkillShow }

    /// <summary>
    /// Limit for the free queue when a scene starts to load; plates beyond it are destroyed.
    /// </summary>
    const int KeptOverMapChange = 10;

    public SceneObject? m_SceneTitleUIRoot;
    /// <summary>Pictures draw below texts, texts below models, models below speech bubbles.</summary>
    public RectNode? m_ImagesRoot, m_textRoot, m_modeTitleRoot, m_npcBubbleRoot;
    /// <summary>The moving part of honour titles.</summary>
    public static bool effectVisible = true;

    readonly Dictionary<uint, TitleInfo> m_titleList = [];
    readonly Queue<TitleInfo> m_freeTitleList = [];
    /// <summary>
    /// Also an entry of m_titleList. It has to be dropped whenever its plate leaves that list, or
    /// the placing pass would go on moving it.
    /// </summary>
    TitleInfo? mainPlayerTitle;
    uint lastSelTitleUUID;
    BitStateUtil rootActiveMark;

    [LuaHidden] public static AvatarTitleManager? Current => UIManager.getInstance().m_titleManager.OrNull();

    public void Init()
    {
        // Without this node Init stops before it makes groups or registers events, and the
        // script's Init is not called either.
        if (UIManager.getInstance().GetParentTransform((int)UICanvasType.SceneCanvas)?.Find("titleCanvas/title_name") is not { } root)
        {
            Util.LogError("没有找到场景ui的节点");
            return;
        }
        m_SceneTitleUIRoot = root.Owner;
        // These four become children of the root in this order, and the drawing order described at
        // the fields rests on it.
        m_ImagesRoot = Group("titleImgs");
        m_textRoot = Group("titleText");
        m_modeTitleRoot = Group("titleModeRoot");
        m_npcBubbleRoot = Group("npcBubbleRoot");
        TakeTemplates(root.Find("title_group"));

        var events = EventManager.getInstance();
        events.Add(SceneEvent.START_LOAD_SCENE, onStartLoadScene);
        events.Add("SETTING_EVENT_HIDE_TITLE", updateTitleInfo);
        events.Add(GameEvent.LowConsumptionStateChange, onLowConsumptionStateChange);
        // Told last, so that the scripts find groups and templates in place.
        TellScripts("Init", m_SceneTitleUIRoot);

        RectNode Group(string name)
        {
            var group = new SceneObject(name, typeof(RectNode)) { Layer = root.Owner.Layer };
            group.Transform.SetParent(root, false);
            return (RectNode)group.Transform;
        }
    }

    public override void OnDestroyed()
    {
        var events = EventManager.getInstance();
        // Mirrors the registrations in Init: a handler added there has to be removed here, or
        // events would still call a destroyed component.
        events.Rem(SceneEvent.START_LOAD_SCENE, onStartLoadScene);
        events.Rem("SETTING_EVENT_HIDE_TITLE", updateTitleInfo);
        events.Rem(GameEvent.LowConsumptionStateChange, onLowConsumptionStateChange);
    }

    public TitleInfo? getTitleInfo(uint id) => m_titleList.GetValueOrDefault(id);

    /// <summary>Gives the avatar a plate, unless it has one.</summary>
    [LuaHidden]
    public void AddTitle(ref uint titleUUid, Renderer? renderIn, GameAvatar? gameAvatar, string showText, AvatarTitleType titleType, string guildName,
        string mateName, Color hpBarColor, int titleId)
    {
        // A refused avatar keeps NoTitle in its field, so a later call can still succeed, for
        // instance once it has a transform.
        if (gameAvatar?.getTransformForPos() is null || titleUUid != GameAvatar.NoTitle || DataManager.CheckFpsDebug(EDebugFpsMark.TitleShow)) return;
        var title = m_freeTitleList.TryDequeue(out var free) ? free : new TitleInfo(this);
        titleUUid = title.uuid;
        // The plate has to be listed before it is filled, because ShowSelNameText at the end finds
        // it by its number.
        m_titleList[title.uuid] = title;
        // The type comes before ShowHpBarByType, which reads it back from the plate.
        title.setTitleType(titleType);
        title.setAvatarRender(renderIn);
        title.SetGameAvatar(gameAvatar);
        title.setProgressBarColor(hpBarColor);
        title.setForceActive(gameAvatar.forceShowTitle());
        ShowHpBarByType(title, gameAvatar);
        title.setActive(true);
        if (titleType == AvatarTitleType.MAINPLAYER_TITLE)
        {
            mainPlayerTitle = title;
            // The placing pass skips the own plate while the camera rests, so a new one has to ask
            // for its first position.
            makeNeedUpdateMainPlayerTitlePosition();
        }
        title.setNameText(showText);
        title.setGuildText(guildName);
        title.setMateNameText(mateName);
        title.setTitleMode(titleId);
        if (gameAvatar.getElementBaseVo() is { } record)
        {
            SetHp(title, record.hp, record.maxHp);
            /// <summary>
            /// The kind of record picks the script function; whatever is neither RoleVo nor NpcVo
            /// goes to the general one.
            /// </summary>
            title.tryCallLuaFunction(record switch { RoleVo => "setRoleVo", NpcVo => "setNpcVo", _ => "setElementBaseVo" }, record);
        }
        // UpdateAvatarFightState would turn other types away by itself; asking first saves them
        // the two state lookups.
        if (ShowsFight(titleType)) UpdateAvatarFightState(title, InBattle(gameAvatar));
        // It may have been chosen before it had a plate.
        if (World.getInstance().curSelAvatar == gameAvatar) ShowSelNameText(title.uuid);
    }

    static bool InBattle(GameAvatar avatar) =>
        StateManager.HasState(avatar, (int)StateDict.USTATE_BATTLETIME) || StateManager.HasState(avatar, (int)StateDict.USTATE_BATTLETIME_NPC);

    /// <summary>Oneself in a fight, and everybody of the own tribe.</summary>
    static void ShowHpBarByType(TitleInfo title, GameAvatar avatar)
    {
        // A plate from the queue may still carry the marks of its last avatar.
        title.ClearHpBarMark();
        var self = GameMain.getInstance().OrNull()?.m_SelfPlayer;
        switch (title.getTitleType())
        {
            case AvatarTitleType.MAINPLAYER_TITLE when StateManager.HasState(self, (int)StateDict.USTATE_BATTLETIME_NPC):
                title.SetHpBarMark(AvatarTitleHpShowType.FIAGHT_STATE, true);
                break;
            // Tribe 0 counts as no tribe. Without that test, a player of tribe 0 would see bars
            // above each of these characters whose tribe is 0 as well.
            case AvatarTitleType.NPC_TITLE or AvatarTitleType.NPC_NORMAL
                when self is { tribeID: not 0 } && avatar.getElementBaseVo()?.tribeID == self.tribeID:
                title.SetHpBarMark(AvatarTitleHpShowType.ALL_SHOW, true);
                break;
        }
    }

    public void RemoveTitle(uint id)
    {
        // An unknown number ends here, so removing a plate twice does not queue it twice.
        if (!m_titleList.Remove(id, out var title)) return;
        if (title == mainPlayerTitle) mainPlayerTitle = null;
        // Detached before it is queued, so that a free plate no longer belongs to an avatar.
        title.deatchAvatar();
        m_freeTitleList.Enqueue(title);
        TellScripts("RemoveTitle", id);
    }

    /// <summary>Takes all plates away, and keeps some of them for the next avatars.</summary>
    public void ClearAllTitle(int reserverMax)
    {
        // The loop runs over a copy because the list is emptied first. Whatever detaching sets off
        // then finds no live plates.
        var titles = m_titleList.Values.ToArray();
        m_titleList.Clear();
        mainPlayerTitle = null;
        lastSelTitleUUID = 0;
        foreach (var title in titles)
        {
            title.deatchAvatar();
            // Plates that were free before count too: with 4 free, 20 live and a limit of 10, six
            // more are kept and 14 destroyed. If the queue was over the limit from the start, the
            // loop below shortens it.
            if (m_freeTitleList.Count < reserverMax) m_freeTitleList.Enqueue(title);
            else title.destroyTitle();
        }
        while (m_freeTitleList.Count > reserverMax) m_freeTitleList.Dequeue().destroyTitle();
    }

    /// <summary>Live and free plates, for the debug overlay.</summary>
    public void getTileInfos(ref List<int> infos)
    {
        while (infos.Count < 2) infos.Add(0);
        (infos[0], infos[1]) = (m_titleList.Count, m_freeTitleList.Count);
    }

    public void setTitleRootVisible(bool visible, int type)
    {
        // Each type has a mark of its own. If ArenaPk and LowConsumpt both hide the root, taking
        // one back leaves it hidden until the other goes too.
        rootActiveMark.setState(!visible, type);
        ApplyRootVisible();
        // The scripts get the combined result, which can differ from the argument.
        if (m_SceneTitleUIRoot.Alive()) TellScripts("setTitleRootVisible", !rootActiveMark.isUse());
    }

    void ApplyRootVisible()
    {
        // Marks set while there is no root are kept and count at the next call that finds one.
        if (!m_SceneTitleUIRoot.Alive()) return;
        if (rootActiveMark.isUse()) UIManager.getInstance().HideGameTransform(m_SceneTitleUIRoot.Transform);
        else UIManager.getInstance().ActiveGameTransform(m_SceneTitleUIRoot.Transform);
    }

    /// <summary>A new session begins with all plates in their place.</summary>
    public void clearTitleRootActiveState()
    {
        rootActiveMark.clearAllState();
        ApplyRootVisible();
        TellScripts("clearTitleRootActiveState");
    }

    bool onStartLoadScene(string eventName, object? data)
    {
        ClearAllTitle(KeptOverMapChange);
        return true;
    }

    bool updateTitleInfo(string eventName, object? data)
    {
        foreach (var title in m_titleList.Values) title.resetTitleModeActive();
        return true;
    }

    bool onLowConsumptionStateChange(string eventName, object? data)
    {
        // The state is asked of GameMain, not read from the event's data.
        setTitleRootVisible(!GameMain.enableLowConsumpt(), (int)ETitleRootVisible.LowConsumpt);
        return true;
    }
}
