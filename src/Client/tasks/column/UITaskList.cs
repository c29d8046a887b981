/*
 * Binds the parts of the task column, slides it in and out, and turns game events into updates of
 * its rows. Init finds the parts and creates itemParam, so it has to run before Show, which sets
 * the clip rectangle on itemParam and then fills the list. The event handlers choose how much to
 * refresh: updateTaskList when the set of tasks may have changed, Redraw with a test when some
 * rows are touched, MarkRow when a task is clicked or its doing changes. SetShown keeps isSVShow
 * in step with the column's place, which it counts from originalPos.
 */
namespace Client;

/// <summary>The column of tasks at the side of the screen. A tap on a row does what comes next for its task.</summary>
public sealed partial class UITaskList : UIControllerBase
{
    const string Column = "tableGroup/tab0/taskList", Rows = Column + "/Viewport/Content";
    const float SlideTime = 0.3f, SlideWay = 700;

    SceneObject? preChatItem;
    RectNode? viewContent;
    RectNode? taskList;
    Image? turnImg;
    Toggle? taskBtn, teamBtn;
    ParticleEffectCom? finishTaskEff;
    Text? memberNumTxt;
    RectNode? tableGroup;
    Vector3 originalPos;
    ItemRenderParam? itemParam;
    /// <summary>The column is slid in.</summary>
    bool isSVShow = true;

    static TaskManager Tasks => TaskManager.getInstance();
    static MainPlayer? Self => GameMain.getInstance().OrNull()?.m_SelfPlayer;

    public override void Init()
    {
        base.Init();
        preChatItem = this.Part("TaskItem");
        taskList = this.Part(Column)?.Transform as RectNode;
        viewContent = this.Part(Rows)?.Transform as RectNode;
        turnImg = this.Part<Image>("dirBk/dirBtn");
        taskBtn = this.Part<Toggle>("tabGroup/task");
        teamBtn = this.Part<Toggle>("tabGroup/team");
        finishTaskEff = this.Part<ParticleEffectCom>("taskDoneEff");
        memberNumTxt = this.Part<Text>("MemberNum");
        tableGroup = this.Part("tableGroup")?.Transform as RectNode;
        // Taken once, before any slide, so both end positions are counted from the resting place
        // and repeated slides cannot drift. Without a tableGroup it stays zero, and SetShown then
        // does nothing.
        originalPos = tableGroup?.LocalPosition ?? default;
        BindHosting();
        registerBtnClick("dirBk", _ => SetShown(!isSVShow));
        SetActive(this.OptionalPart("test"), false);
        SetActive(preChatItem, false);
        itemParam = ItemRenderParam.CreateDefealtItemRenderParam(this, true);
        // Selected before the handlers below are attached, so a change raised during this call
        // does not reach them.
        UIManager.SelecteToggle(taskBtn);
        taskBtn?.OnChanged.Add(_ => SetShown(true));
        taskBtn?.OnPressedAgain.Add(() =>
        {
            SetShown(true);
            UIManager.getInstance().Show(UINameDict.TaskMainUI);
        });
        // The team toggle's value decides the page: on hides tab0 and shows tab1, off does the
        // reverse. The task toggle's handlers therefore leave the pages alone.
        teamBtn?.OnChanged.Add(on =>
        {
            SetShown(true);
            SetActive(this.Part("tableGroup/tab0"), !on);
            SetActive(this.OptionalPart("tableGroup/tab1"), on);
        });
    }

    public override void Show(object? data)
    {
        base.Show(data);
        FitClip();
        updateTaskList();
        ShowTeamSize(memberNumTxt);
    }

    public override void onClose()
    {
        base.onClose();
        hosted?.Clear();
        RemoveChapterHint();
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        foreach (string change in new[]
        {
            TaskEvent.UPDATE_TASK, TaskEvent.UPDATE_DAILY_TASK, TaskEvent.UPDATE_CANRECV_GUILDTASK, TaskEvent.UPDATE_GUILDTASK_DATA,
            RoleEvent.UPDATE_MAINUSER_ROLEVO, ReincarnateEvent.UPDATE_STAGE_NUM, GuildEvent.CREATE_JOIN_GUILD, SceneEvent.LOAD_SCENE_START,
        }) On(change, _ => updateTaskList());
        On(TaskEvent.DELETE_MAIN_TASK, type =>
        {
            // The payload arrives boxed, and these patterns match only a boxed uint. The same
            // number boxed as an int, or the enum value itself, would be passed over.
            if (type is (uint)TaskType.TaskType_Main or (uint)TaskType.TaskType_Reincarnate or (uint)TaskType.TaskType_Guild) updateTaskList();
        });
        On(TaskEvent.DELETE_SUB_TASK, deleted => onDeleteSubTask(deleted as stDelRoleTaskElementCmd));
        On(TaskEvent.UPDATE_SUBTASK_STATE, task => onUpdateTaskState(task as TaskSubVo));
        On(TaskEvent.ON_CLICK_ODTASK, task => MarkRow(task as TaskSubVo ?? Tasks.autoDoTaskData));
        On(TaskEvent.DOTASK_STATE_CHANGE, _ => MarkRow(null));
        On(TaskEvent.ON_TASK_STATECHANGE, task => onTaskStateChange(task as TaskSubVo));
        On(TaskEvent.ON_BRANCHTASK_STATECHANGE, data =>
        {
            // Anything but an array of three uints is ignored. The third is a flag: { 12, 3, 1 }
            // passes true, and any third number other than 1 passes false.
            if (data is uint[] { Length: 3 } branch) checkTaskChangeSound(branch[0], branch[1], branch[2] == 1);
        });
        On("UpateTaskListHeight", _ => RedrawRewards());
        On("updateDailyVitalityInfoList", _ => Redraw(row => row.isDailyVitalityTask));
        On(PropEvent.UPDATE_BAG_ITEM, _ => Redraw(row => row.WantsEquip));
        On(TaskEvent.UPDATE_BAOJIDIAN_TASK, _ => Redraw(row => row.isBaoJiDianTask));
        registEventListen("EVENTFUNCTIONOPEN", (_, _) => onFunctionOpen());
        registEventListen("TeamInfoChange", (_, _) => ShowTeamSize(memberNumTxt));

        void On(string name, Action<object?> action) => registEventListen(name, (_, data) =>
        {
            action(data);
            return true;
        });
    }

    // The daily tasks come with a function of their own.
    bool onFunctionOpen()
    {
        // While the daily tasks are closed the listener stays for the next such event. Once they
        // are open it rebuilds the list and removes itself.
        if (!DailyIsOpen) return true;
        updateTaskList();
        removeEventListen("EVENTFUNCTIONOPEN");
        return true;
    }

    void SetShown(bool shown)
    {
        if (isSVShow == shown || tableGroup == null) return;
        // Set before the slide ends, so a click during its 0.3 seconds already turns the column
        // back. With originalPos.X at 100 the column rests at 100 and hides at -600.
        isSVShow = shown;
        UIAnimationUtils.DOOpenHideShow(tableGroup, shown ? originalPos.X : originalPos.X - SlideWay, 2, SlideTime, () => { });
        UIResManager.getInstance().changeImgSprite(turnImg, $"UITexture/MainUI/task/{(shown ? "dirclose" : "diropen")}{(AppConst.isPzGame() ? "1" : "")}.png");
    }

    /// <summary>How many walk with the player, on the tab of the team.</summary>
    internal static bool ShowTeamSize(Text? memberNumTxt)
    {
        // Cleared first, so no old count remains when the team is missing or empty. False is
        // returned only without a teamManager table; an empty team still returns true.
        memberNumTxt?.Value = "";
        if (DataManager.getInstance().luaDataManager?["teamManager"] is not LuaTableRef team) return false;
        using (team)
        using (var members = team["memberList"] as LuaTableRef)
            if (members?.Length > 0) memberNumTxt?.Value = $"x{members.Length}";
        return true;
    }

    void FitClip()
    {
        // Relies on Init having created itemParam; without a taskList there is nothing to measure
        // and the old rectangle stays.
        if (taskList != null) itemParam!.clipRect = UIMiscUtils.getUIClipRect(taskList, UICanvasType.PopupCanvas);
    }

    public override void OnFrame()
    {
        PlayDueSound();
        RemindOfMainTask();
    }
}
