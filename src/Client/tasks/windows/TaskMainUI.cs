/*
 * Runs the task window: finds its parts, listens to task events, and keeps track of the chosen tab
 * and task. Show and onUpdate both go through ShowTab, which rebuilds the branches, shows or hides
 * the tabs, redraws, and then selects the wanted tab. A press on a tab reaches
 * onToggleValueChange, which sets currTabIndex and calls refreshTask; that resets the shared parts
 * and lets the tab fill them. Each tab ends in setTaskBaseInfo, whose currSelectTaskVo the button
 * acts on.
 */
namespace Client;

/// <summary>The task panel: main task, branches, and the daily and guild loops, with what the chosen task is about and brings.</summary>
public sealed partial class TaskMainUI : UIControllerBase
{
    /// <summary>
    /// These numbers are also the indexes of toggleGroup and part of the names taskTab0 to taskTab3
    /// and of the icon files, so they can't be reordered alone.
    /// </summary>
    const int Main = 0, Branches = 1, Daily = 2, Guild = 3, TabCount = 4;

    /// <summary>A row of the column has asked for the branches that can be accepted.</summary>
    public static bool needSelectBranchTask;

    readonly Toggle?[] toggleGroup = new Toggle?[TabCount];
    /// <summary>
    /// Its length sets how many digits the wheel's amount has.
    /// </summary>
    readonly Image?[] moneyNumGroup = new Image?[7];
    SceneObject? dailyTaskGroup, getAwdTipsText, rightPanelGroup, taskGuide, recvTaskBtnEff;
    RenderListCreater? branchTaskRenderList, taskAwardList;
    Image? branchTaskOpenStateImg, taskIconImg;
    Text? taskName, taskDescText, dailyTaskMaxTipsText, getawdTimeText, optBtnText, taskTipsText;
    Button? quickFinishBtn, optButton;
    ItemRenderParam? itemParam;
    int currTabIndex;
    TaskSubVo? mainTaskVo, currSelectTaskVo;

    static TaskManager Tasks => TaskManager.getInstance();
    static MainPlayer Self => GameMain.getInstance().m_SelfPlayer;

    public override void Init()
    {
        base.Init();
        for (int i = 0; i < TabCount; i++)
        {
            // A for loop has one variable for all its rounds; without this copy each handler would
            // see its last value, 4.
            int tab = i;
            toggleGroup[i] = this.Part<Toggle>($"toggleGroup/Viewport/Content/taskTab{i}");
            toggleGroup[i]?.OnChanged.Add(on => onToggleValueChange(on, tab));
            // A press on the tab that is already chosen arrives as the same index, which is how
            // the branch list folds and unfolds.
            toggleGroup[i]?.OnPressedAgain.Add(() => onToggleValueChange(true, tab));
        }
        for (int i = 0; i < moneyNumGroup.Length; i++) moneyNumGroup[i] = this.Part<Image>($"dailyTaskGroup/moneyNumGroup/num{i}");
        branchTaskRenderList = this.Part<RenderListCreater>("toggleGroup/Viewport/Content/branchTaskList");
        // The row hands back its task; data of another type becomes null, which only switches the
        // hints off.
        branchTaskRenderList?.SetClickFun((_, data) => setTaskBaseInfo(data as TaskSubVo));
        branchTaskOpenStateImg = this.Part<Image>("toggleGroup/Viewport/Content/taskTab1/Image");
        dailyTaskGroup = this.Part("dailyTaskGroup");
        taskTipsText = this.Part<Text>("dailyTaskGroup/Text");
        getawdTimeText = this.Part<Text>("dailyTaskGroup/getAwdTime");
        getAwdTipsText = this.Part("dailyTaskGroup/getAwdTipsText");
        dailyTaskMaxTipsText = this.Part<Text>("maxLoopTipsText");
        rightPanelGroup = this.Part("rightPanel");
        taskGuide = this.Part("rightPanel/taskGuide");
        taskIconImg = this.Part<Image>("rightPanel/taskIcon");
        taskName = this.Part<Text>("rightPanel/taskName");
        taskDescText = this.Part<Text>("rightPanel/taskDesc");
        taskAwardList = this.Part<RenderListCreater>("rightPanel/taskAwdList");
        quickFinishBtn = this.Part<Button>("rightPanel/quickFinishBtn");
        optButton = this.Part<Button>("rightPanel/optBtn");
        optBtnText = this.Part<Text>("rightPanel/optBtn/Label");
        recvTaskBtnEff = this.Part("rightPanel/optBtn/3000040");
        itemParam = ItemRenderParam.CreateDefealtItemRenderParam(this, true);
        itemParam.iconEffectLayer = "PopUI";
        // Daily and guild share this wheel, so the tab decides which one opens.
        registerBtnClick("dailyTaskGroup/bg", _ => UIManager.getInstance().Show(UINameDict.DailyTaskTurnTable, currTabIndex == Daily ? TurnTableType.DAILY_TASK : TurnTableType.GUILD_TASK));
        registerBtnClick("rightPanel/optBtn", _ => onDotaskBtnClick());
        registerBtnClick("rightPanel/quickFinishBtn", _ => onQuickFinishBtnClick());
        registerBtnClick("CloseButton", _ => Close());
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        // Loop data redraws only its own tab; another tab reads the data afresh when it is chosen.
        On(TaskEvent.UPDATE_DAILY_TASK, () => RefreshOn(Daily));
        foreach (string change in new[] { TaskEvent.UPDATE_GUILDTASK_DATA, TaskEvent.START_MONEYTABLE_TURN }) On(change, () => RefreshOn(Guild));
        // These redraw on every tab, because a change of tasks can also make the branch tab appear
        // or vanish.
        foreach (string change in new[] { TaskEvent.UPDATE_TASK, TaskEvent.UPDATE_SUBTASK_STATE, TaskEvent.DELETE_SUB_TASK }) On(change, RedrawTasks);

        void On(string name, Action action) => registEventListen(name, (_, _) =>
        {
            action();
            return true;
        });
    }

    // The branch that is looked at stays, and so does a folded list.
    void RedrawTasks()
    {
        // Taken before the redraw, which folds the list, and on the branch tab chooses the first
        // row and unfolds it again.
        var (chosen, open) = (currSelectTaskVo, isBranchTaskListOpen);
        setBranchTaskList();
        refreshTask();
        if (currTabIndex != Branches) return;
        // Compared by mainId, as the task may be another object or have moved in the order. If it
        // is gone, the index is -1 and the first branch, chosen by OpenBranches, stays.
        ChooseBranch(branches.FindIndex(task => task.mainId == chosen?.mainId));
        FoldBranches(open);
    }

    void RefreshOn(int tab)
    {
        if (currTabIndex != tab) return;
        if (tab == Daily) setDailyTaskInfo();
        else setGuildTaskInfo();
    }

    public override void Show(object? data)
    {
        base.Show(data);
        ShowTab(data);
    }

    // The window is open, and somebody asks for another tab.
    public override void onUpdate(object? data)
    {
        base.onUpdate(data);
        ShowTab(data);
    }

    void ShowTab(object? data)
    {
        // The text "2" asks for the daily tab. An array needs two entries and the second counts,
        // so { 5, 3 } asks for the guild tab. Anything else gives 0.
        int wanted = data switch
        {
            string text when ConfigXml.TryInt(text, out int index) => index,
            int[] { Length: > 1 } ids => ids[1],
            _ => 0,
        };
        // The flag outweighs the data and is used up at once, so the next opening follows its data
        // again.
        if (needSelectBranchTask) wanted = Branches;
        needSelectBranchTask = false;
        // Comes before refreshTask, which may unfold the list and needs its new height.
        setBranchTaskList();
        setToggleState();
        refreshTask();
        // With 0, a number out of range or a hidden tab, the current tab stays.
        if (wanted is > 0 and < TabCount && toggleGroup[wanted]?.Owner.Active == true) UIManager.SelecteToggle(toggleGroup[wanted]);
    }

    void setToggleState()
    {
        ShowTabButton(Branches, Tasks.getBranchTaskList().Count > 0);
        ShowTabButton(Daily, DataManager.getInstance().isFunctionOpen((int)FunctionOpenID.DAILY));
        // Takes three things at once: guild task data of some kind, the level, and a guild id
        // other than 0.
        ShowTabButton(Guild, isHaveGuildTask() && Self.level >= UITaskList.GuildTaskLevel && Self.roleVo is { dwGuildID: not 0 });
    }

    void ShowTabButton(int tab, bool shown)
    {
        SetActive(toggleGroup[tab]?.Owner, shown);
        // The current tab must not be a hidden one, so the main tab is selected in its place.
        if (!shown && currTabIndex == tab) UIManager.SelecteToggle(toggleGroup[Main]);
    }

    static bool isHaveGuildTask() =>
        Tasks.getTaskVoByType(TaskType.TaskType_Guild) != null || Tasks.guildTaskData != null || Tasks.canRecvGuildTaskData is { taskData.taskId: not 0 };

    void onToggleValueChange(bool on, int index)
    {
        // A change reports the tab that goes off as well; only the one that goes on counts.
        if (!on) return;
        if (index != currTabIndex)
        {
            currTabIndex = index;
            refreshTask();
        }
        else if (index == Branches) refreshBranchListOpenState();
    }

    /// <summary>
    /// Clears what any tab may have left in the shared parts, then lets the current tab switch on
    /// what it needs. The order matters: folding after the switch would close the list that
    /// OpenBranches has just unfolded.
    /// </summary>
    void refreshTask()
    {
        dailyTaskMaxTipsText?.Value = "";
        SetActive(getAwdTipsText, false);
        SetActive(quickFinishBtn?.Owner, false);
        SetActive(getawdTimeText?.Owner, false);
        FoldBranches(false);
        SetActive(dailyTaskGroup, currTabIndex == Daily);
        switch (currTabIndex)
        {
            case Main: setMainTaskInfo(); break;
            case Branches: OpenBranches(); break;
            case Daily: setDailyTaskInfo(); break;
            case Guild: setGuildTaskInfo(); break;
        }
        UIResManager.getInstance().changeImgSprite(taskIconImg, $"UITexture/ui_task/taskIcon{currTabIndex}.png");
    }

    /// <summary>
    /// Without a main task it shows the level guide's step for the player's level. ShowButton knows
    /// that id and offers no button for it.
    /// </summary>
    void setMainTaskInfo()
    {
        mainTaskVo = Tasks.getTaskVoByType(TaskType.TaskType_Main)
            ?? Receivable(UITaskList.MainTaskGuideId, Tasks.getLevelGuideTaskId(UITaskList.MainTaskGuideId, Self.level), TaskType.TaskType_Main);
        setTaskBaseInfo(mainTaskVo);
    }

    /// <summary>
    /// Makes a task that exists only for display, with ids, type and the mark that it can be
    /// accepted; all else keeps its default.
    /// </summary>
    static TaskSubVo Receivable(uint mainId, uint subId, TaskType type) => new() { mainId = mainId, subId = subId, taskType = (uint)type, isCanRevTask = true };

    void onDotaskBtnClick()
    {
        Tasks.doTaskCommand(currSelectTaskVo, true);
        // The label is what tells a reward from the rest: after taking one the window stays open,
        // otherwise the player is on the way and it closes.
        if (optBtnText?.Value == TaskTexts.TakeReward) return;
        // It would come back, and whoever waits at the end of the way says nothing behind it.
        UIManager.getInstance().Close(UINameDict.QuickLevelUpGuide);
        Close();
    }

    void onQuickFinishBtnClick()
    {
        // Each tab finishes only its own kind of loop. The button waits for the task update only
        // if the manager returned true.
        if (currTabIndex == Guild && Tasks.quickFinishLoopTask(TaskType.TaskType_Guild) || currTabIndex == Daily && Tasks.quickFinishLoopTask(TaskType.TASK_TYPE_DAILY_HERO))
            SinglePress.Await(quickFinishBtn, changes: true, TaskEvent.UPDATE_TASK);
    }
}
