/*
 * Lets the player hand in a piece of equipment for a task, or shows where to get one if the bag
 * has none that fits. Show keeps a copy of the task and calls List, which passes what Fitting
 * finds to setCommitEquipInfo. That fills the list and sets currSelEquip, which a click changes
 * and Commit reads. A change in the bag runs List again, while the end of the task step or the
 * loading of a scene closes the window.
 */
namespace Client;

/// <summary>Pieces of equipment that somebody would take; without any, ways to one.</summary>
public sealed class CommitTaskEquip : UIControllerBase
{
    /// <summary>
    /// Two different kinds of number that happen to be equal: Bag is a grid type, Equipment a
    /// propType.
    /// </summary>
    const int Bag = 1, Equipment = 1;
    const int BossFrame = 13, GuildFrame = 7, GuildShop = 2;

    SceneObject? commitEquipGroup, equipGetwayGroup;
    RenderListCreater? commitEquipRenderList;
    TaskSubVo? taskVo;
    PropVo? currSelEquip;

    public override void Init()
    {
        base.Init();
        commitEquipGroup = this.Part("commitEquipGroup");
        equipGetwayGroup = this.Part("equipGetWay");
        commitEquipRenderList = this.Part<RenderListCreater>("commitEquipGroup/ItemGroup/Viewport/Content");
        commitEquipRenderList?.SetClickFun((_, equip) => currSelEquip = equip as PropVo);
        On("commitEquipGroup/closeBtn", () => true);
        On("commitEquipGroup/commitBtn", Commit);
        On("equipGetWay/btnGroup/getwayBtn0", () => Go(FunctionOpenID.Market, TaskTexts.NoMarket, () => UIManager.getInstance().Show(UINameDict.MarketMainFrame)));
        On("equipGetWay/btnGroup/getwayBtn1", () => Go(FunctionOpenID.WildBoss, TaskTexts.WildBossesLocked, () => UIManager.getInstance().ShowMainFrame(BossFrame, 0, 0)));
        On("equipGetWay/btnGroup/getwayBtn2", () => Go(FunctionOpenID.Guild, TaskTexts.GuildsLocked, GoToGuild));
        On("equipGetWay/btnGroup/hunt", () =>
        {
            new ScriptManager("levelManager").Call("hunt");
            return true;
        });
        On("equipGetWay/btnGroup/getwayBtn3", () =>
        {
            // The button is shown only by ShowWays, which runs once a task is set, so taskVo isn't
            // null here. The window closes whether the task was paid for at once or a question is
            // still open.
            TaskManager.getInstance().quickFinishLoopTask((TaskType)taskVo!.taskType);
            return true;
        });

        // The action decides whether the window closes: true closes it, false, as from Go for a
        // locked function, leaves it open.
        void On(string button, Func<bool> action) => registerBtnClick(button, _ =>
        {
            if (action()) Close();
        });
    }

    /// <summary>
    /// Returns true on each path, so the window closes even while the question about a precious
    /// piece is open. The piece and the task are therefore taken into locals, which Send uses
    /// whatever happens to the fields.
    /// </summary>
    bool Commit()
    {
        if (currSelEquip is not { } equip || taskVo is not { } task) return true;
        if (PropManager.getInstance().isPrecious(equip))
            UIManager.Ask(string.Format(TaskTexts.HandInPrecious, equip.Row()!.getNameWithQualityColor(false, equip.addLevel > 0 ? $" +{equip.addLevel}" : "", "")), Send,
                holds: PropManager.getInstance().Stays(equip));
        else Send();
        return true;

        // thisId names the very piece that was chosen, where propId would only name its kind.
        void Send() => new rqCommitTaskEquipUserCmd { taskId = task.mainId, subTaskId = task.subId, equipThisId = equip.thisId }.SendCmd();
    }

    // What is locked says so, and the window stays.
    static bool Go(FunctionOpenID function, string lockedText, Action there)
    {
        if (DataManager.getInstance().isFunctionOpen((int)function))
        {
            there();
            return true;
        }
        UIManager.getInstance().ShowHintMsg(lockedText);
        return false;
    }

    static void GoToGuild()
    {
        // A guild member gets the shop page of the guild window. Without role data, or with a
        // guild id of 0, the list of guilds opens instead.
        if (GameMain.getInstance().m_SelfPlayer.roleVo is { dwGuildID: not 0 }) UIManager.getInstance().ShowMainFrame(GuildFrame, GuildShop, 0);
        else UIManager.getInstance().Show(UINameDict.GuildList);
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        foreach (string leaving in new[] { SceneEvent.LOAD_SCENE_START, SceneEvent.LOAD_MIRROR_MAP_START })
            registEventListen(leaving, (_, _) =>
            {
                Close();
                return true;
            });
        registEventListen(TaskEvent.DELETE_SUB_TASK, (_, data) =>
        {
            // Only the end of the step on show closes the window; other steps, or having no task
            // yet, leave it alone.
            if (data is stDelRoleTaskElementCmd gone && taskVo?.IsStep(gone.mainTaskId, gone.subTaskId) == true) Close();
            return true;
        });
        registEventListen(PropEvent.UPDATE_BAG_ITEM, (_, _) =>
        {
            List();
            return true;
        });
    }

    public override void Show(object? data)
    {
        base.Show(data);
        regestMonseButtonDownClose([commitEquipGroup?.Transform, equipGetwayGroup?.Transform]);
        // Other data leaves the previous task and its list in place.
        if (data is not TaskSubVo task) return;
        taskVo = task.Copy();
        // A task that is shown starts without a choice, so the first piece gets selected. An
        // update of the bag goes through List alone and keeps the choice.
        currSelEquip = null;
        List();
    }

    // What is worn or sold meanwhile can't be handed in.
    void List()
    {
        if (taskVo is { } task) setCommitEquipInfo(Fitting(task));
    }

    /// <summary>What the bag holds of what a task asks for.</summary>
    internal static IEnumerable<PropVo> Fitting(TaskSubVo task)
    {
        // The parameter holds rank and quality, joined by a hyphen. "5-3" admits equipment of rank
        // 5 or higher whose quality is exactly 3; further parts are ignored. A missing or
        // unreadable value gives an empty result, and the window then shows the ways to get a
        // piece.
        if (TaskXmlParser.getTaskCommandParams(task)?.GetValueOrDefault("parm")?.Split('-') is not [var rank, var quality, ..]
            || !ConfigXml.TryInt(rank, out int needRank) || !ConfigXml.TryInt(quality, out int needQuality)) return [];
        return (PropManager.getInstance().getPropListValueByGridType(Bag) ?? []).Where(item =>
            GameTblManager.getInstance().getPropBaseVo(item.propId) is { propType: Equipment } row && row.rankLv >= needRank && row.qualityLv == needQuality);
    }

    public override void onUpdate(object? data) => Show(data);

    // What one would miss comes last.
    void setCommitEquipInfo(IEnumerable<PropVo> fitting)
    {
        // False sorts before true, and OrderBy is stable, so within each group the pieces keep the
        // order of the bag.
        List<PropVo> equips = [.. fitting.OrderBy(PropManager.getInstance().isPrecious)];
        // Finds the earlier choice again by thisId, as its place may have changed. If it is gone,
        // FindIndex gives -1, which becomes 0: the first piece, and a precious one only if there
        // are no others.
        int chosen = Math.Max(0, equips.FindIndex(item => item.thisId == currSelEquip?.thisId));
        // Null for an empty list, so Commit can't send a piece that no longer fits or is no longer
        // there.
        currSelEquip = equips.ElementAtOrDefault(chosen);
        SetActive(commitEquipGroup, equips.Count > 0);
        SetActive(equipGetwayGroup, equips.Count == 0);
        if (equips.Count == 0) ShowWays();
        else
        {
            commitEquipRenderList?.CreateRenderList(equips, ItemRenderParam.CreateDefealtItemRenderParam(this, true, this.Part("commitEquipGroup/ItemGroup")), -1);
            // The index counts in the sorted list, so the rows must be made from that same list
            // first.
            commitEquipRenderList?.setSelectRender(chosen);
        }
    }

    // Only the rounds of the day and of the guild can be bought off.
    void ShowWays()
    {
        // The same two types for which onConfirmClick in TaskManager has a command; for others the
        // button would buy nothing.
        bool hasPrice = (TaskType)taskVo!.taskType is TaskType.TaskType_Guild or TaskType.TASK_TYPE_DAILY_HERO;
        SetActive(this.Part("equipGetWay/btnGroup/getwayBtn3"), hasPrice);
        if (equipGetwayGroup?.Transform is RectNode pane) pane.SizeDelta = new(161, hasPrice ? 210 : 165);
    }
}

/// <summary>One piece of equipment that could be handed in.</summary>
public sealed class CommitEquipItemRender : UIRenderBase, IPointerClick
{
    UIItemRender? equipItem;
    Text? equipName;
    SceneObject? selectImg;

    public override void Init()
    {
        base.Init();
        equipItem = this.Part<UIItemPrefabCom>("item")?.getItemRender();
        equipName = this.Part<Text>("name");
        selectImg = this.Part("selectImg");
    }

    public override void SetData(int index, object? data, object? otherParam)
    {
        base.SetData(index, data, otherParam);
        if (data is not PropVo equip) return;
        // Shows the plain name without the added level, and an empty text if the table has no row
        // for the item.
        equipName?.Value = GameTblManager.getInstance().getPropBaseVo(equip.propId)?.getNameWithQualityColor(false, "", "") ?? "";
        equipItem?.SetData(index, equip, otherParam);
    }

    public override void SetSelectState(bool state) => selectImg.OrNull()?.Active = state;

    public void OnPointerClick(PointerEvent e)
    {
        SetSelectState(true);
        onClickDown?.Invoke(Owner);
    }
}
