/*
 * Shows a challenge with its model, rewards and conditions, and a button that begins it or takes
 * its reward. Show keeps a copy of the task, and refresh derives the display from that copy and
 * from Condition. A change of the task's state shows it anew, and its removal closes the window.
 * Taking the reward or pressing the close button ends in doTask, which may set the player going on
 * the main task.
 */
namespace Client;

/// <summary>A challenge: whom one faces, what it asks of the player, and what it brings.</summary>
public sealed class TaskChallengeUI : UIControllerBase
{
    const int DoneSound = 587, OpenSound = 586, MainTaskLevel = 120;

    TaskSubVo? taskVo;
    Image? btnImage, npcNameImage;
    Text? btnText, desText;
    Button? challengeBtn;
    UI3dModelCreater? modelCreate;
    RenderListCreater? renderCreate;
    SceneObject? challengeSuccessImg, titleImage;
    EventTrackingCom? eventTracking;

    static TaskManager Tasks => TaskManager.getInstance();
    static MainPlayer Self => GameMain.getInstance().m_SelfPlayer;

    /// <summary>
    /// False without a task, so where this is true taskVo can be used without a null check.
    /// </summary>
    bool IsDone => taskVo is { state: >= TaskState.TaskState_CanDone };

    public override void Init()
    {
        base.Init();
        UIManager.getInstance().Close(UINameDict.HuanCaiShop);
        challengeBtn = this.Part<Button>("Button");
        btnImage = this.Part<Image>("Button");
        eventTracking = this.Part<EventTrackingCom>("Button");
        btnText = this.Part<Text>("Button/Text");
        desText = this.Part<Text>("desText/Text");
        npcNameImage = this.Part<Image>("npcNameImg");
        challengeSuccessImg = this.Part("challengeSuccessImg");
        titleImage = this.Part("titleImage");
        modelCreate = this.Part<UI3dModelCreater>("model");
        renderCreate = this.Part<RenderListCreater>("reward/items");
        registerBtnClick("Button", _ => doTaskClick());
        registerBtnClick("closeBtn", _ => onCloseClick());
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(TaskEvent.ON_TASK_STATECHANGE, (_, data) =>
        {
            // The copy in taskVo still has the old state, which makes the comparison possible.
            // Without it, each event for this step would load the model and play the sound again.
            if (data is TaskSubVo now && taskVo?.IsStep(now.mainId, now.subId) == true && now.state != taskVo.state) Show(now);
            return true;
        });
        registEventListen(TaskEvent.DELETE_SUB_TASK, (_, data) =>
        {
            if (data is stDelRoleTaskElementCmd gone && taskVo?.IsStep(gone.mainTaskId, gone.subTaskId) == true) Close();
            return true;
        });
    }

    public override void Show(object? data)
    {
        base.Show(data);
        regestMonseButtonDownClose([this.Part("bgImage")?.Transform]);
        if (data is not TaskSubVo task) return;
        taskVo = task.Copy();
        refresh();
    }

    public override void onUpdate(object? data) => Show(data);

    void refresh()
    {
        // If the task or its configuration is missing, the window keeps what it showed before.
        if (taskVo == null || Tasks.getSubTaskCfg(taskVo.mainId, taskVo.subId) == null || Tasks.getChallengeById(taskVo.mainId) is not { } challenge) return;
        ShowModel(challenge.modelBaseVo);
        UIResManager.getInstance().changeImgSprite(npcNameImage, $"UITexture/ui_task/{challenge.name}.png", true);
        renderCreate?.HideAllRender();
        renderCreate?.CreateRenderList(challenge.rewardList, ItemRenderParam.CreateDefealtItemRenderParam(this, true), -1);
        SetActive(challengeSuccessImg, IsDone);
        SetActive(titleImage, !IsDone);
        UIMiscUtils.PlaySound(IsDone ? DoneSound : OpenSound);
        if (IsDone)
        {
            eventTracking?.flagIdx = 1;
            // An earlier refresh may have disabled the button for an unmet condition; a reward can
            // be taken regardless of that condition.
            UIMiscUtils.setButtonEnable(challengeBtn, true);
            Say(challenge.des3, TaskTexts.TakeReward);
            return;
        }
        var (met, value) = Condition(challenge);
        UIMiscUtils.setButtonEnable(challengeBtn, met);
        // $Value is what the player has, not what is needed. If level 100 is needed and the player
        // has 90, des appears with the player's level in ec1c1cff and the button says NotYet; from
        // 100 on, des2 appears in 64ff54ff.
        Say((met ? challenge.des2 : challenge.des).Replace("$color", met ? "64ff54ff" : "ec1c1cff").Replace("$Value", value), met ? TaskTexts.FaceHim : TaskTexts.NotYet);
    }

    void Say(string text, string label)
    {
        desText?.Value = text;
        btnText?.Value = label;
    }

    static (bool Met, string Value) Condition(ChallengeTaskCfg challenge)
    {
        // A challenge of another type has no condition: it counts as met, and its value is an
        // empty text.
        const int level = 1, power = 2;
        return challenge.type switch
        {
            level => ((ulong)Self.level >= challenge.value, UIMiscUtils.getZhiZunLv(Self.level)),
            power => (MainPlayerFightVo.GetTotalFight() >= challenge.value, UIMiscUtils.numberFormatYi(MainPlayerFightVo.GetTotalFight())),
            _ => (true, ""),
        };
    }

    void ShowModel(ModeBaseVo? row)
    {
        if (row == null || modelCreate == null) return;
        const int aboveWindow = 49;
        // Paired with the call in onClose, which turns the mask off again; a change to the layer
        // must be made in both.
        UIManager.getInstance().setModeLightCullingMask(EngineConfig.popUILayerId, true);
        modelCreate.setTagLayerId(EngineConfig.popUILayerId);
        // Set before the model is requested, so that a load which finishes at once still finds the
        // handler.
        modelCreate.onLoadFinish = _ => UIMiscUtils.setParticleEffectSorttingOrder(modelCreate.Owner, aboveWindow);
        modelCreate.CreateModelRoation(row.horseId, row.rotation, "ui_idle");
        modelCreate.Transform.LocalScale = new(row.meshScaleUI);
        modelCreate.Transform.LocalPosition = new(row.offsetX, row.offsetY, row.offsetZ);
    }

    public override void onClose()
    {
        base.onClose();
        UIManager.getInstance().setModeLightCullingMask(EngineConfig.popUILayerId, false);
    }

    void doTaskClick()
    {
        // Returns before Close, so the window stays open and only the log tells of the click.
        if (taskVo is not { } task)
        {
            ShowDebugInPhone.HangleUserLog("TaskChallengeUI taskVo is null");
            return;
        }
        // Closing doesn't clear taskVo, so IsDone and doTask below still judge the same task.
        Close();
        ShowDebugInPhone.HangleUserLog(IsDone ? "TaskChallengeUI taskState is Done or CanDone" : "TaskChallengeUI doTask");
        if (!IsDone)
        {
            Tasks.doTaskCommand(task, true);
            return;
        }
        new rqGetRwdChallengeTaskUserCmd { taskId = task.mainId }.SendCmd();
        doTask();
    }

    // Whoever is on the way for another task stays on it. One that is won leads nowhere any more.
    void doTask()
    {
        const uint main = (uint)TaskType.TaskType_Main;
        // IsDone is tested first, which keeps taskVo from being null in the comparison: the close
        // button can lead here without a task. The task counts as won only if it is also the one
        // being done automatically.
        bool isWon = IsDone && Tasks.autoDoTaskData.mainId == taskVo!.mainId;
        // The main task is resumed up to and including level 120, and only if this challenge is
        // won or MayBeLedOn agrees.
        if (Self.level <= MainTaskLevel && (isWon || Tasks.MayBeLedOn(main))) Tasks.DOTaskByType(main, false);
    }

    void onCloseClick()
    {
        Close();
        doTask();
    }
}
