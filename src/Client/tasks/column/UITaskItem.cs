/*
 * Holds one task and draws it. SetTaskInfo copies the task into currTaskVo and calls
 * updateTaskData, which clears the goal fields, writes the texts and then settles tip, reward,
 * icon and one-key button. init fetches the parts and adds the event handlers, and OnDestroyed
 * takes those off again. A row is filled again with other tasks over time, so what one drawing
 * sets has to be cleared by the next.
 */
namespace Client;

/// <summary>One row of a list of tasks: what it is about, what comes next, and a tap that does it.</summary>
[LuaVisible]
public sealed partial class UITaskItem : Component, IPointerDown, IPointerClick
{
    Text? taskNameText, chatText, taskGuideTipsText;
    SceneObject? selectImg, mainTaskEff, taskGuideTips;
    Image? upLevelIconImg;
    RenderListCreater? awdPropItemRender;
    Button? changeStrongerBtn, oneKeyFinishBtn;
    ItemRenderParam? itemRenderParam;
    TaskVo? mainTaskVo;
    bool isInitFinish;
    /// <summary>
    /// Taken from the drawn step; HideGuide asks it on a tap.
    /// </summary>
    bool needClickHideGuide;
    /// <summary>
    /// Above 0 only while ShowIcon has found an item for a reincarnation task; the tooltip needs
    /// it.
    /// </summary>
    int reincarnateTipsItemID;

    public bool isFightTask { get; set; }
    public bool isDailyVitalityTask { get; set; }
    public bool isBaoJiDianTask { get; set; }
    /// <summary>It waits for something out of the bag.</summary>
    internal bool WantsEquip => currTaskVo is { } task && TaskManager.ActionOf(task) == TaskActionType.ACTION_COMMIT_EQUIP;
    /// <summary>The row's own copy.</summary>
    public TaskSubVo? currTaskVo { get; private set; }
    public TaskVo? currMainTaskVo => mainTaskVo;

    static TaskManager Tasks => TaskManager.getInstance();
    static MainPlayer Self => GameMain.getInstance().m_SelfPlayer;

    public override void OnCreated() => init();

    void init()
    {
        // SetTaskInfo calls this too, in case the row is filled before OnCreated runs. Without the
        // flag the buttons and events would get their handlers twice.
        if (isInitFinish) return;
        isInitFinish = true;
        taskNameText = this.Part<Text>("taskNameText");
        chatText = this.Part<Text>("simpleText");
        selectImg = this.Part("Selected");
        upLevelIconImg = this.Part<Image>("uplevelImg");
        mainTaskEff = this.Part("mainTaskEff");
        taskGuideTips = this.Part("taskGuide");
        taskGuideTipsText = this.Part<Text>("taskGuide/Text");
        awdPropItemRender = this.Part<RenderListCreater>("awdProp");
        changeStrongerBtn = this.Part<Button>("changeStrongerBtn");
        oneKeyFinishBtn = this.Part<Button>("oneKeyFinishBtn");
        changeStrongerBtn?.OnClick.Add(onChangeStrongerBtnClick);
        // Reads the task at the time of the click, so the handler stays right when the row is
        // given another task.
        oneKeyFinishBtn?.OnClick.Add(() => Tasks.OneKeyFinishLoopTask(currTaskVo?.taskType ?? 0));
        upLevelIconImg?.Owner.GetOrAdd<Button>().OnClick.Add(ShowReincarnationItem);
        EventManager.getInstance().Add(RoleEvent.MAINUSER_UPDATE_FIGHT, onFightChange);
        EventManager.getInstance().Add("KUATIAN_EVENT", onNewDay);
    }

    public override void OnDestroyed()
    {
        // These have to be the same methods that init added. A handler left behind would go on
        // drawing a row that is gone.
        EventManager.getInstance().Rem(RoleEvent.MAINUSER_UPDATE_FIGHT, onFightChange);
        EventManager.getInstance().Rem("KUATIAN_EVENT", onNewDay);
    }

    bool onFightChange(string eventName, object? data)
    {
        // Only goals that compare power change their text here. The reward stays the same, hence
        // false, which also keeps the tip's sound from playing again.
        if (isFightTask || isChallengeTask) updateTaskData(false);
        return true;
    }

    bool onNewDay(string eventName, object? data)
    {
        if (currTaskVo == null || oneKeyFinishBtn == null) return false;
        ShowOneKeyFinish();
        return true;
    }

    public void SetTaskInfo(TaskSubVo? data, ItemRenderParam? itemParam)
    {
        if (data == null) return;
        init();
        // Has to be worked out before FillData overwrites the old copy. A row that had no task
        // gives null here, which counts as changed.
        bool changed = currTaskVo?.isSameTaskVo(data) != true;
        // Applies when another task takes the place of the shown one. The next step of the same
        // task and the very first filling don't count.
        if (currTaskVo is { } before && (before.mainId, before.taskType) != (data.mainId, data.taskType)) PressGuard.Renew(Owner, unasked: true);
        (currTaskVo ??= new()).FillData(data);
        itemRenderParam = itemParam;
        mainTaskVo = Tasks.GetMainTaskVo(data.mainId);
        // Comes after the copy, the main task and the item parameters are set, since the drawing
        // reads them from the fields.
        updateTaskData(changed);
        // Lights up only where there are branches to accept and the flag for new ones is set.
        // OpenWindow clears that flag when the row is tapped.
        setTaskEffectActive(data.canRecvTaskNum > 0 && UITaskList.IsAddNewBranchTask);
    }

    /// <summary>Draws all anew, since level and power of the player count too; <paramref name="changed"/> tells that the reward may be another.</summary>
    public void updateTaskData(bool changed)
    {
        if (currTaskVo is not { } task) return;
        // Line and Goal set only what fits the present goal, so a fight goal from the last drawing
        // would otherwise still steer the taps.
        ForgetGoal();
        Show(taskGuideTips, false);
        Show(changeStrongerBtn?.Owner, false);
        // Without a configured step the row shows the ids in place of a text, and nothing below is
        // drawn.
        if (task.mainTaskCfg?.getSubTaskCfg(task.subId) is not { } step)
        {
            taskNameText?.Value = "";
            chatText?.Value = $"{TaskTexts.Tasks}{task.mainId},{task.subId}{TaskTexts.AreNotConfigured}";
            return;
        }
        taskNameText?.Value = getTaskName(step);
        chatText?.Value = Line(step);
        // Line has to run before this, as it fills guideTipsStr. A step whose tip was tapped away
        // stays without one, and the sound plays only when the task is another.
        if (!UITaskList.taskGuideClickMarkDict.ContainsKey(UITaskList.getMarkKey(task.mainId, task.subId))) ShowGuideTips(guideTipsStr, changed);
        needClickHideGuide = step.needClickHide;
        updateAwdProp(itemRenderParam, changed);
        ShowIcon(task);
        // Stays last, because it may hide the tip that was shown above.
        ShowOneKeyFinish();
    }

    void ForgetGoal()
    {
        isFightTask = isChallengeTask = isDailyVitalityTask = isBaoJiDianTask = false;
        (needFight, doTaskNeedLevel, reincarnateTipsItemID, guideTipsStr) = (0, 0, 0, "");
    }

    public void updateAwdProp(ItemRenderParam? itemParam, bool changed)
    {
        itemRenderParam = itemParam;
        if (awdPropItemRender == null || currTaskVo?.mainTaskCfg?.getSubTaskCfg(currTaskVo.subId) is not { } step) return;
        // When nothing changed, the reward already drawn in slot 0 is drawn again, so new item
        // parameters take effect without parsing the configuration.
        var award = changed ? TaskXmlParser.getShowAwdProp(step.showAwdProp) : awdPropItemRender.GetRenderCompentData(0);
        Show(awdPropItemRender.Owner, award != null);
        if (award != null) awdPropItemRender.CreateOrUpdateRender(award, 0, itemParam);
        else awdPropItemRender.ClearRenderByIndex(0);
    }

    void ShowIcon(TaskSubVo task)
    {
        bool isLevelGuide = task.mainId == UITaskList.MainTaskGuideId;
        if (task.taskType == (uint)TaskType.TaskType_Reincarnate)
            reincarnateTipsItemID = ReincarnateManager.getInstance().getReincarnateTaskTipsId(task.mainId, task.subId, (int)task.state);
        // An icon shows for the level guide or for a reincarnation task that has an item to
        // explain.
        Show(upLevelIconImg?.Owner, isLevelGuide || reincarnateTipsItemID > 0);
        if (upLevelIconImg is not { Owner.Active: true } icon) return;
        // Only an item icon takes hits, to open its tooltip. For the level guide there is no item.
        icon.TakesHits = !isLevelGuide;
        // The level guide has two pictures: "upLevel" below wysjLimitLevel, and "mrbz" from that
        // level on.
        string sprite = !isLevelGuide ? "tieshi" : Self.level < Tasks.wysjLimitLevel ? "upLevel" : "mrbz";
        UIResManager.getInstance().changeImgSprite(icon, $"UITexture/MainUI/task/{sprite}.png");
    }

    void ShowOneKeyFinish()
    {
        const int level = 250, daysOpen = 4;
        bool isLoop = currTaskVo?.taskType is (uint)TaskType.TASK_TYPE_DAILY_HERO or (uint)TaskType.TaskType_Guild;
        // Level and day are both inclusive: level 250 on day 4 is enough, level 249 or day 3
        // isn't. An empty row is no loop task and gets no button.
        bool offered = isLoop && Self.level >= level && TimeUtils.openDay() >= daysOpen;
        Show(oneKeyFinishBtn?.Owner, offered);
        // Both stand beside the row.
        if (offered) Show(taskGuideTips, false);
    }

    /// <summary>"text" or "text-sound".</summary>
    public void setGuideTips(string tips) => ShowGuideTips(tips, true);

    /// <summary>
    /// "Go on-12" shows "Go on" and, if aloud, plays sound 12. Further parts are ignored, and so is
    /// a second part that is no number. An empty tip changes nothing, which is why updateTaskData
    /// hides the old one first.
    /// </summary>
    void ShowGuideTips(string tips, bool aloud)
    {
        if (tips.Length == 0) return;
        string[] parts = tips.Split('-');
        taskGuideTipsText?.Value = parts[0];
        Show(taskGuideTips, true);
        if (aloud && parts.Length > 1 && ConfigXml.TryInt(parts[1], out int sound)) AudioManager.PlaySound(sound);
    }

    public void setTaskSelectImgActive(bool on) => Show(selectImg, on);
    public void setTaskEffectActive(bool on) => Show(mainTaskEff, on);

    /// <summary>
    /// Empties the row before it is put aside. The fresh task with no id makes taps do nothing, and
    /// the open list of ways to grow stronger is closed with it.
    /// </summary>
    public void clearData()
    {
        currTaskVo = new();
        mainTaskVo = null;
        ForgetGoal();
        ChangeSrongerManager.getInstance().hidePopMenu();
    }

    /// <summary>
    /// A missing part is passed over, so a row whose prefab lacks one can still be drawn.
    /// </summary>
    static void Show(SceneObject? part, bool shown) => part.OrNull()?.Active = shown;
}
