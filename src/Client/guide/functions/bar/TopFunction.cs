/*
 * Runs the window of the bar from opening to closing. Init finds the groups and patterns but makes
 * no buttons; OnFirstFrame makes them and then applies triggers and rules, Show refreshes what may
 * have changed, and onClose releases the loaded effects. Which buttons exist is kept by
 * TopFunctionManager, which outlives the window and reaches it through the events registered in
 * onAddEventListen. The handlers work on the shared topBtnList, the group dictionary and the fold
 * state.
 */
namespace Client;

/// <summary>The bar of function buttons along the upper edge, with a panel that opens at the lower left.</summary>
public sealed partial class TopFunction : UIControllerBase
{
    /// <summary>What the bar does with its upper buttons while the lower panel is closed.</summary>
    public enum EHideMode { HidePartTopBtn, HideAllTopBtn }

    /// <summary>The groups of the bar, as a button's layout names them.</summary>
    internal enum ETopFunctionGroup { RightTopSpecialBtn, RightTop0, RightTop1, RightTop2, RightTop3, LeftBtm, PlatformActivity }

    [LuaHidden] public const float ANI_TIME = 0.2f;
    const int BossPage = 13;

    /// <summary>
    /// Holds only the groups whose node was found, so readers go through GroupOf and must expect
    /// null.
    /// </summary>
    readonly Dictionary<ETopFunctionGroup, RectNode> funBtnGroupDict = [];
    /// <summary>The buttons that fold, unfold and hear of changes.</summary>
    readonly List<TopBtnCom> topBtnList = [];
    /// <summary>
    /// Proxies of the glows made by AddGlow, owned by this window until onClose.
    /// </summary>
    readonly List<AssetGameObjectProxy> pEffList = [];
    SceneObject? topBtn, costomText, worldBossBtn;
    Toggle? actBtnsControl;
    /// <summary>
    /// Resting place of the RightTop2 group, read once in FindGroups before anything shifts it.
    /// </summary>
    Vector2 moveGroupLayerPos;
    /// <summary>
    /// The level at the last Show or at the last renewed glow of the BossKills button, whichever
    /// came later.
    /// </summary>
    int preRoleLv;

    static TopFunctionManager Model => TopFunctionManager.getInstance();
    static DataManager Data => DataManager.getInstance();
    static MainPlayer? Self => GameMain.getInstance().OrNull()?.m_SelfPlayer;
    /// <summary>
    /// Counts as 0 while there is no own player, so the level thresholds of the payment rules fail.
    /// </summary>
    static int Level => Self?.level ?? 0;

    public override void Init()
    {
        base.Init();
        FindGroups();
        topBtn = this.Part("TopBtn");
        costomText = this.Part("CostomText");
        worldBossBtn = this.Part("TopRightGroup/worldBossBtn");
        // The first two are patterns that addBtn copies; switched off, they do not show
        // themselves, and addBtn switches each copy on.
        foreach (var pattern in new[] { topBtn, costomText, this.OptionalPart("activeBtn") }) SetActive(pattern, false);
        BindFolding();
        registerBtnClick("TopRightGroup/worldBossBtn", _ => UIManager.getInstance().ShowMainFrame(BossPage, 0, 0));
        // The child group is kept in the model, so a new window supplies its own only when no
        // living one is there.
        if (!Model.childBtnGroupCom.Alive() && this.Part("TopBtnChildGroup") is { } group)
        {
            Model.childBtnGroupCom = group.GetOrAdd<TopBtnChildGroupCom>();
            group.Active = false;
        }
        actBtnsControl = this.Part<Toggle>("TopRightGroup/GroupParent/actBtnsControl");
        // The toggle switches the whole group node and leaves the state of the single buttons
        // untouched.
        actBtnsControl?.OnChanged.Add(shown => SetActive(GroupOf(ETopFunctionGroup.RightTop2)?.Owner, shown));
        // No button has been made yet, so this hides the switch; addBtn asks again after each new
        // one.
        refreshActBtnsVisibleSetBtn();
        InitInfo();
    }

    void FindGroups()
    {
        // Two different nodes are called Group4: the one directly under the window is RightTop3,
        // the one under GroupParent is PlatformActivity.
        foreach (var (group, path) in new[]
        {
            (ETopFunctionGroup.RightTopSpecialBtn, "TopRightGroup"), (ETopFunctionGroup.RightTop0, "TopRightGroup/GroupParent/Group1"),
            (ETopFunctionGroup.RightTop1, "TopRightGroup/GroupParent/Group2"), (ETopFunctionGroup.RightTop2, "TopRightGroup/GroupParent/Group3"),
            (ETopFunctionGroup.RightTop3, "Group4"), (ETopFunctionGroup.PlatformActivity, "TopRightGroup/GroupParent/Group4"),
            (ETopFunctionGroup.LeftBtm, "LeftDownGroup"),
        })
            if (this.Part(path)?.Transform is RectNode node) funBtnGroupDict[group] = node;
        moveGroupLayerPos = GroupOf(ETopFunctionGroup.RightTop2)?.AnchoredPosition ?? default;
    }

    RectNode? GroupOf(ETopFunctionGroup group) => funBtnGroupDict.GetValueOrDefault(group);

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        ListenForFolding();
        ListenForInfo();
        On("EVENTFUNCTIONINIT", _ => onEventFunctionInit());
        // A level can bring the activity switch and also change the rules that compare levels.
        On(RoleEvent.MAINUSER_LEVELUP, _ =>
        {
            refreshActBtnsVisibleSetBtn();
            refreshSpecialBtnState();
        });
        foreach (var news in new[] { RoleEvent.UPDATE_MAINUSER_ROLEVO, ReincarnateEvent.USER_REINCARNATE_SUCC }) On(news, _ => onUpdateReincarnation());
        On("onUpdateStartActiveListWidth", _ => onUpdateBtnParentPos());
        On(UIEvent.TRIGGER_ADDTOPFUNBTN, data => { if (data is ButtonData button) onTriggerAddTopFunBtn(button); });
        On(UIEvent.TRIGGER_DElTOPFUNBTN, data => { if (data is ButtonData button) hideBtn(button); });
        On(UIEvent.TRIGGER_FORCEDElTOPFUNBTN, data => { if (data is ButtonData button) hideBtn(button); });
        foreach (var change in new[] { "EVENT_ACTIVE_DATA_CHANGE60", "EVENT_TITLE_SINGLEBACK", SceneEvent.KUATIAN_EVENT }) On(change, _ => refreshSpecialBtnState());
        On("updateHeaveBookTabProcess", _ => onUpdateKaiFuActive());
        On("onUpdateChargeBtnState", _ => onUpdateChargeBtnState());
        On("onUpdateReturnBackBtnState", _ => onUpdateRetuenBackBtnActive());
        On("onUpdateTopBtnShowLbl", data => { if (data is TopBtnComShowLblVo label) getTopBtnCom(label.buttonData)?.setText(label.str); });
        // Registered without On because the handler gives its own result, false when the data is
        // no trigger.
        registEventListen(UIEvent.TOPFUNCTION_SUBBTN_CHANGE, (_, data) => onTopFunctionSubBtnChange(data as AutoTriggerVo));
        // Compared as text, so the function number may arrive as a number or as a string.
        On("FUNCIONOPEN_EFFECT_PLAYEND", data => { if (data?.ToString() == $"{(int)FunctionOpenID.WildBoss}") refreshWorldBossBtnState(); });
    }

    /// <summary>
    /// Wraps an action that has no result of its own; the event system gets true each time.
    /// </summary>
    void On(string name, Action<object?> action) => registEventListen(name, (_, data) =>
    {
        action(data);
        return true;
    });

    /// <summary>
    /// The order matters: the rules pass over buttons that do not exist, so initBtns comes first.
    /// Triggers can add or remove buttons through the model's events, so the rules run after them.
    /// </summary>
    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        initBtns();
        onUpdateBtnParentPos();
        AutoTriggerManager.getInstance().tryTrigger();
        refreshLeftDownBtnState(false);
        refreshWorldBossBtnState();
        refreshSpecialBtnState();
    }

    public override void Show(object? data)
    {
        base.Show(data);
        // Levels gained before this opening are not counted as news for the glow of the BossKills
        // button.
        preRoleLv = Level;
        setMainRoleMapInfo();
        updateMainRolePos();
        updateTopBtnState();
        onUpdateChargeBtnState();
    }

    public override void onClose()
    {
        base.onClose();
        UIManager.GameFunctionBtmState = false;
        refreshLeftDownBtnState(false);
        MenuScale.getInstance().setUIHideShow(hideLayouts, false, PanelSeconds);
        findDoubleMark?.destroy();
        // Cleared so that onUpdateDouble loads a new mark when the window is used again.
        findDoubleMark = null;
        foreach (var effect in pEffList) effect.destroy();
        pEffList.Clear();
    }

    /// <summary>The switch of the activity group comes with a level, while there is something to put away.</summary>
    void refreshActBtnsVisibleSetBtn() => SetActive(actBtnsControl?.Owner, Level >= Model.showActBtnsControlLevel
        && topBtnList.Exists(button => button.getBtnData()?.layout == (int)ETopFunctionGroup.RightTop2));

    void refreshWorldBossBtnState() => SetActive(worldBossBtn, Data.isFunctionOpen((int)FunctionOpenID.WildBoss));

    /// <summary>Makes room for the activities that are on.</summary>
    void onUpdateBtnParentPos()
    {
        // Measured from the resting place, so shifts do not add up: with a resting x of 0, width
        // 120 gives -120 and a later width 50 gives -50, not -170. Without a number from the
        // script the group stays where it is.
        if (GroupOf(ETopFunctionGroup.RightTop2) is { } group && activities.Number("getLimitActiveBtnWidth") is { } width)
            group.AnchoredPosition = moveGroupLayerPos - new Vector2(width, 0);
    }

    bool onTopFunctionSubBtnChange(AutoTriggerVo? trigger)
    {
        if (trigger == null) return false;
        // Backwards, so that a button leaving the list during its own call moves only entries
        // already visited.
        for (int i = topBtnList.Count - 1; i >= 0; i--)
        {
            topBtnList[i].onAutoTriggerSubBtnChange(trigger);
            // What has something to offer again still waits behind the arrow.
            if (!rightTopState) topBtnList[i].refeshActiveState(false, false);
        }
        return true;
    }
}
