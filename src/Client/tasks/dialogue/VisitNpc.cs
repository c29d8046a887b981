/*
 * Plays the dialogue that an stVisitNpcUserCmd carries. Show has TaskLuaParser turn the script
 * into lines and a label, and showTalkContent draws the line at talkIndex. Clicks on the panel or
 * a figure, the Space key and GoOnWith meet in GoOn, which steps forward, closes the window or
 * presses the answer. On a last line with an answer autoTaskStartTime starts a countdown that
 * OnFrame follows. Both the button and the countdown end in onClickBtn, which sends the answer and
 * closes. Init must have run before, as it fetches the parts and the NPC model's base position.
 */
namespace Client;

/// <summary>The dialogue with an NPC: its lines one after the other, and on the last one what is given and the answer, which presses itself in time.</summary>
public sealed class VisitNpc : UIControllerBase
{
    const int MAX_SHOW_PROP = 3;
    const float AnswersAfter = 15;
    /// <summary>For people whose row has no size of its own for dialogues.</summary>
    const float scale = 6.8f;
    /// <summary>How large a model of one unit is drawn at scale 1.</summary>
    const float Unit = 32;
    const uint Experience = 10014, Money = 10012;

    /// <summary>
    /// Where the NPC's model stood at the first Init. It is shared by later windows, because
    /// ShowNpc moves the node and an offset added to the moved place would add up from visit to
    /// visit.
    /// </summary>
    static Vector2? npcModePos;

    /// <summary>
    /// One list, cleared and filled again by DailyAwards, so its content holds until the next call.
    /// </summary>
    readonly List<PropVo> dailyAwards = [];
    Text? contentText, btnText, nameText, countDownText;
    SceneObject? panel, btn, clickTipsEffect, lineImage, npcFigure, playerFigure;
    UI3dModelCreater? npcModel, playerModel;
    Image? backGroudImage;
    RectNode? optGroup;
    RenderListCreater? propRenderList;
    ItemRenderParam? cellParam;
    NpcTalkVo? npcTalkVo;
    stVisitNpcUserCmd? currVisitNpcData;
    int talkIndex;
    /// <summary>
    /// autoTaskStartTime is the time at which the answer appeared; 0 means that no countdown runs.
    /// </summary>
    float nameTextY, autoTaskStartTime;

    static MainPlayer Self => GameMain.getInstance().m_SelfPlayer;
    static TaskManager Tasks => TaskManager.getInstance();

    string NpcName => currVisitNpcData is { } visit && GameTblManager.getInstance().getNpcBaseCfgData(visit.npcBaseId) is { } row ? row.name : "";
    protected internal override bool IsTalk => true;
    /// <summary>
    /// True for a missing talk too, and for one without lines: the count less one is then -1, which
    /// index 0 already exceeds.
    /// </summary>
    bool IsLastLine => npcTalkVo == null || talkIndex >= npcTalkVo.talkContentList.Count - 1;

    public override void Init()
    {
        base.Init();
        contentText = this.Part<Text>("Text");
        btn = this.Part("optGroup/Button");
        btnText = this.Part<Text>("optGroup/Button/Text");
        countDownText = this.Part<Text>("optGroup/Button/countDownText");
        clickTipsEffect = this.Part("optGroup/clickTipsEffect");
        propRenderList = this.Part<RenderListCreater>("optGroup/awardList");
        optGroup = this.Part("optGroup")?.Transform as RectNode;
        npcModel = this.Part<UI3dModelCreater>("npcModel");
        playerModel = this.Part<UI3dModelCreater>("playerModel");
        backGroudImage = this.Part<Image>("bottomImg/image");
        nameText = this.Part<Text>("name");
        lineImage = this.Part("line");
        npcModePos ??= npcModel?.Transform is RectNode place ? place.AnchoredPosition : default;
        nameTextY = nameText?.Node.AnchoredPosition.Y ?? 0;
        // The NPC's model gets the bare unit, as ShowNpc puts the size into the node's scale. The
        // player's gets 32 * 6.8 = 217.6 here, the same as an NPC whose row has scale 1 and no
        // visitScale.
        Face(npcModel, Unit);
        Face(playerModel, Unit * scale);
        panel = this.Part("bottomImg");
        if (panel.Alive()) EventTriggerListener.Get(panel).onClick = onBottomImgClick;
        if (this.Part("fillBg") is { } around) EventTriggerListener.Get(around).onClick = onFillBgClick;
        npcFigure = this.Part("npcFigure");
        playerFigure = this.Part("playerFigure");
        foreach (var figure in new[] { npcFigure, playerFigure })
        {
            if (!figure.Alive()) continue;
            EventTriggerListener.Get(figure).onClick = OnFigureClick;
            figure.GetOrAdd<PointerHooks>().Add(PointerKind.Exit, _ => PlaceFigures());
        }
        // Hidden until showTalkContent finds an answer to offer; GoOn presses the button only
        // while it is active.
        SetActive(btn, false);
        registerBtnClick("optGroup/Button", _ => onClickBtn());
    }

    // Models look away from the camera by themselves.
    static void Face(UI3dModelCreater? model, float size)
    {
        if (model == null) return;
        model.setModelScale(size, size, size);
        model.setModelRotation(0, 180, 0);
        model.isNeedSetRoatation = true;
    }

    public override void Show(object? data)
    {
        base.Show(data);
        // The answer of a talk that was closed must not be given in the next one.
        autoTaskStartTime = 0;
        if (data is not stVisitNpcUserCmd visit)
        {
            Close();
            return;
        }
        ChangeSrongerManager.getInstance().clearPopupMenu();
        PopMenuManager.Hide();
        ToolTipsManager.getInstance().hideToolTips();
        currVisitNpcData = visit;
        ShowNpc(visit.npcBaseId);
        talkIndex = 0;
        npcTalkVo = TaskLuaParser.GetNpcTalkVo(visit.szScript);
        if (npcTalkVo == null)
        {
            Close();
            return;
        }
        showTalkContent();
        if (AudioCfgManager.getInstance().getNpcSoundId(visit.npcBaseId) is > 0 and var sound) AudioManager.PlaySound(sound);
        // Taking the handler off first leaves one subscription, even when onUpdate calls Show
        // again on an open window.
        Self.onMoveUpdate -= onMainPlayerMoveUpdate;
        Self.onMoveUpdate += onMainPlayerMoveUpdate;
        EventManager.getInstance().Send(UIEvent.VISITNPC_SHOW, false);
    }

    /// <summary>Another visit while the window is open. Whoever has asked twice for the same talk hears it once.</summary>
    public override void onUpdate(object? data)
    {
        base.onUpdate(data);
        // The same person, step and script leave talkIndex and a running countdown as they are. A
        // difference in one of the three starts the new talk at its first line.
        if (data is stVisitNpcUserCmd visit && currVisitNpcData is { } open && (visit.npcTempId, visit.step, visit.szScript) == (open.npcTempId, open.step, open.szScript)) return;
        Show(data);
    }

    void ShowNpc(uint npcId)
    {
        if (npcModel == null || GameTblManager.getInstance().getNpcBaseCfgData(npcId) is not { } row) return;
        // A visitScale of 0 means that the row has none, and its general scale is enlarged
        // instead: 1.5 becomes 1.5 * 6.8 = 10.2.
        float size = row.visitScale != 0 ? row.visitScale : row.scale * scale;
        npcModel.Transform.LocalScale = new(size);
        if (npcModel.Transform is RectNode place) place.AnchoredPosition = npcModePos.GetValueOrDefault() + new Vector2(0, row.visitOffsetY);
        npcModel.CreateModel(npcId);
    }

    public override void onClose()
    {
        base.onClose();
        // Stops the countdown, so that OnFrame gives no answer for a closed talk.
        autoTaskStartTime = 0;
        SetActive(npcModel.OrNull()?.Owner, false);
        SetActive(playerModel.OrNull()?.Owner, false);
        ToolTipsManager.getInstance().hideToolTips();
        // The player would otherwise go on calling Close at each move after the window has gone.
        Self.onMoveUpdate -= onMainPlayerMoveUpdate;
    }

    void onMainPlayerMoveUpdate() => Close();

    void onFillBgClick(SceneObject go)
    {
        var hits = PointerHub.Current.Cast(Input.PointerPosition);
        // The task that has led here leads on.
        foreach (var hit in hits)
            if (hit.Object.FindAbove<UITaskItem>() is { currTaskVo: { } task } && currVisitNpcData is { } visit && TaskManager.LeadsTo(task, visit.npcBaseId)) return;
        // Whoever presses twice on somebody, with no button before him, means the talk, which may come in between.
        if (hits.Count > 1 || GameMain.getInstance().AvatarUnderPointer()?.tempId != currVisitNpcData?.npcTempId) Close();
    }

    /// <summary>The dialogue has an answer.</summary>
    public bool isHaveTaskState() => !string.IsNullOrEmpty(npcTalkVo?.btnStr);

    /// <summary>Whoever wants to see somebody with whom he talks already hears the next line; false for anybody else.</summary>
    internal bool GoOnWith(uint npcId)
    {
        // With no visit the left side is null and equals no id. True means that the click was used
        // up here, so WalkTo doesn't set out, even if GoOn closed the window.
        if (currVisitNpcData?.npcBaseId != npcId) return false;
        GoOn();
        return true;
    }

    void onBottomImgClick(SceneObject go) => GoOn();

    // Until the pointer leaves the place it means the talk, though somebody else may speak by now.
    void OnFigureClick(SceneObject figure)
    {
        // GoOn may change the speaker, and PlaceFigures then hides the figure just clicked. It is
        // switched on again afterwards, and the Exit hook from Init puts things right when the
        // pointer leaves.
        GoOn();
        SetActive(figure, true);
    }

    void PlaceFigures()
    {
        SetActive(npcFigure, npcModel is { Owner.Active: true });
        SetActive(playerFigure, playerModel is { Owner.Active: true });
    }

    void GoOn()
    {
        // Before the last line a press only turns the page. On the last one it closes a talk
        // without an answer, or gives the answer if its button is showing.
        if (!IsLastLine)
        {
            talkIndex++;
            showTalkContent();
        }
        else if (!isHaveTaskState()) Close();
        else if (btn is { Active: true }) onClickBtn();
    }

    void showTalkContent()
    {
        if (npcTalkVo is not { } talk || talkIndex >= talk.talkContentList.Count) return;
        var line = talk.talkContentList[talkIndex];
        // The button, the rewards and the countdown belong to the last line alone; until then, or
        // without an answer, the hint to click is shown.
        bool answers = isHaveTaskState() && IsLastLine;
        contentText?.Value = line.content;
        Place(line.isSelf);
        SetActive(btn, answers);
        SetActive(lineImage, answers);
        SetActive(clickTipsEffect, !answers);
        SetActive(propRenderList?.Owner, answers);
        if (!answers) return;
        btnText?.Value = talk.btnStr;
        autoTaskStartTime = GameTime.Now;
        // Rewards named by the line come first. An empty list counts as named too, so the daily
        // ones step in only for null.
        propRenderList?.CreateRenderList(line.awardList ?? DailyAwards(), cellParam ??= ItemRenderParam.CreateDefealtItemRenderParam(this, true), MAX_SHOW_PROP);
    }

    // Who speaks stands at the side of the name, and the answer on the other one.
    void Place(bool isSelf)
    {
        // The models are switched before PlaceFigures, which copies their active state to the
        // clickable figures.
        SetActive(npcModel?.Owner, !isSelf);
        SetActive(playerModel?.Owner, isSelf);
        PlaceFigures();
        if (isSelf && Self.getRoleVo() is { } role) playerModel?.CreateModel(role);
        backGroudImage?.Transform.LocalEuler = new(0, isSelf ? 0 : 180, 0);
        nameText?.Value = isSelf ? Self.getName() : NpcName;
        nameText?.Align = isSelf ? Align.Right : Align.Left;
        Put(nameText?.Node, isSelf ? 1 : 0, new(isSelf ? -386 : 512, nameTextY));
        Put(optGroup, isSelf ? 0 : 1, new(isSelf ? 134 : -134, 84));
    }

    /// <summary>
    /// Side 0 anchors the node at its parent's left edge and 1 at the right, both at the bottom. A
    /// player's name thus sits at -386 from the right edge, an NPC's at 512 from the left.
    /// </summary>
    static void Put(RectNode? node, float side, Vector2 at)
    {
        if (node == null) return;
        node.AnchorMin = node.AnchorMax = new(side, 0);
        node.AnchoredPosition = at;
    }

    // A daily task gives experience and money, which are shown as things.
    List<PropVo> DailyAwards()
    {
        dailyAwards.Clear();
        // Gives an empty list unless the followed task is a daily one already accepted and its
        // data has arrived.
        if (Tasks.autoDoTaskData is not { taskType: (uint)TaskType.TASK_TYPE_DAILY_HERO, isCanRevTask: false } || Tasks.dailyTaskData is not { taskData: var daily }) return dailyAwards;
        Add(Experience, daily.exp);
        Add(Money, daily.money);
        return dailyAwards;

        void Add(uint id, ulong count)
        {
            // An amount of 0 takes up no cell.
            if (count == 0) return;
            var item = new PropVo { propId = id };
            item.setNum(count);
            dailyAwards.Add(item);
        }
    }

    public override void OnFrame()
    {
        // Space acts as a click on the panel, so it turns pages and also gives the answer on the
        // last line.
        if (Input.KeyDown(KeyCode.Space) && MyKeyBoardCharacterController.ReachesGame() && panel.Alive() && PressGuard.TakesKey(panel)) EventTriggerListener.Press(panel);
        if (autoTaskStartTime <= 0) return;
        // With a start at 100 and the time at 104.2, 10.8 seconds are left and shown as 11.
        float left = AnswersAfter - (GameTime.Now - autoTaskStartTime);
        if (left > 0)
        {
            countDownText?.Value = $"{left:f0}{TaskTexts.Seconds}";
            return;
        }
        // Cleared before the answer, because onClickBtn returns without closing in the arena and
        // would otherwise be called again each frame.
        autoTaskStartTime = 0;
        onClickBtn();
    }

    void onClickBtn()
    {
        if (ArenaPkManager.IsInArenaScene) return;
        if (currVisitNpcData is { } visit)
        {
            // The label alone decides whether the answer asks for a dungeon or goes to the NPC.
            if (npcTalkVo?.btnStr == TaskTexts.EnterDungeonNow) enterTaskDungeon(visit);
            else sendVisitChoseOptionCmd(visit);
            EventManager.getInstance().Send(UIEvent.VISITNPC_ANSWER);
        }
        Close();
    }

    static void enterTaskDungeon(stVisitNpcUserCmd visit)
    {
        // Walks over a copy, so that taskSubList may change during the calls. Each task with a
        // dungeon for this NPC sends its own request.
        foreach (var task in Tasks.taskSubList.ToArray())
            if (Tasks.getDungeonIdByTask(visit.npcBaseId, task.mainId, task.subId) is > 0 and var dungeon)
                new ScriptManager("dungeonManager").Call("RequestEnterDungeon", dungeon, 0);
        TaskManager.IsEnterTaskDungeon = true;
    }

    void sendVisitChoseOptionCmd(stVisitNpcUserCmd visit)
    {
        string label = npcTalkVo?.btnStr ?? "";
        // Accepting a daily task while none is held goes through the daily command instead of the
        // dialogue's. The label can be compared whole because ReadLabel has replaced longer
        // wordings with AcceptDailyTask.
        if (npcTalkVo?.isDailyTask == true && Tasks.getTaskVoByType(TaskType.TASK_TYPE_DAILY_HERO) == null
            && (label == TaskTexts.AcceptDailyTask || label == TaskTexts.TakeItOn))
        {
            const byte accept = 5;
            // Only a loop at 0 is accepted here; with another count, or no daily data, nothing is
            // sent.
            if (Tasks.dailyTaskData is { curLoop: 0 } daily) Tasks.sendDailyOptCmd(accept, 0, daily.taskData.taskId);
            return;
        }
        // The visit's own npcTempId and step go back with the choice.
        new stDialogSelectScriptUserCmd { dwNpcTempID = visit.npcTempId, step = visit.step, dwChose = 1, option = 0 }.SendCmd();
    }
}
