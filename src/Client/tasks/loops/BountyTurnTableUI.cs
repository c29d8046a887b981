/*
 * Runs a prize wheel through three states. In None a countdown or the button asks the server for a
 * turn; its answer names the prize and starts the arrow (TurnIng). When the arrow stops,
 * TurnFinishFun claims the prize, shows it and enters Finish, where a second countdown closes the
 * window and leads the player to his daily task. Show resets all of this, because the same window
 * can be opened again.
 */
namespace Client;

/// <summary>The wheel of things in the middle of the daily loop. It turns by itself when the player lets it wait.</summary>
public sealed class BountyTurnTableUI : UIControllerBase
{
    enum turnTableState { None, TurnIng, Finish }

    /// <summary>
    /// What one slot adds to the arrow's turn: slot 3 gives 3 * -45 = -135.
    /// </summary>
    const float Slot = -45;

    readonly Dictionary<int, PropVo> turnTablePosItemDic = [];
    ItemRenderParam? itemParam;
    UIItemPrefabCom? rewardItem;
    TurnTableCom? turnTableCom;
    Button? enterBtn;
    Text? timeText;
    SceneObject? doneImg, effect;
    turnTableState state;
    float autoDrawLeftTime, closeUILeftTIme;
    uint propId;
    /// <summary>
    /// Set when the countdown has sent its request; without it OnFrame would send again in each
    /// frame until the answer comes.
    /// </summary>
    bool isSend;

    static TaskManager Tasks => TaskManager.getInstance();

    public override void Init()
    {
        base.Init();
        UIManager.getInstance().Close(UINameDict.TaskMainUI);
        itemParam = ItemRenderParam.CreateDefealtItemRenderParam(this, true);
        turnTableCom = this.Part<TurnTableCom>("arrow");
        turnTableCom?.setTurnFinishFun(TurnFinishFun);
        enterBtn = this.Part<Button>("enterBtn");
        enterBtn?.OnClick.Add(onStartTurnTable);
        timeText = this.Part<Text>("timeText");
        rewardItem = this.Part<UIItemPrefabCom>("rewardItem");
        doneImg = this.Part("done");
        effect = this.Part("TurnTable");
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        // The money wheel listens to the same event, so onGetTurnTableReward checks which wheel
        // the day has.
        registEventListen(TaskEvent.START_MONEYTABLE_TURN, (_, data) => data is uint prize && onGetTurnTableReward(prize));
        registEventListen(TaskEvent.UPDATE_DAILY_TASK, (_, _) =>
        {
            // A new day has begun, and the wheel was that of the last one.
            if (state == turnTableState.None && Tasks.dailyTaskData is { turnTableType: 0 }) Close();
            return true;
        });
    }

    public override void Show(object? data)
    {
        base.Show(data);
        state = turnTableState.None;
        isSend = false;
        autoDrawLeftTime = Tasks.bountyTurnTableAutoDrawTime;
        closeUILeftTIme = Tasks.bountyTurnTableCloseUITime;
        // It may have been left while it turned.
        turnTableCom?.ForceRestState();
        enterBtn?.Interactable = true;
        SetActive(doneImg, true);
        SetActive(rewardItem?.Owner, false);
        SetActive(effect, false);
        initTurnTableItem();
        // This forgets the followed task altogether, which is why closeFun later starts one by its
        // type instead of continuing.
        Tasks.stopAutoTask(false, "BountyTurnTableUI");
    }

    // The server offers the wheel again when it hasn't heard what was last sent, or its answer may be lost: after a cut.
    public override void onUpdate(object? data)
    {
        base.onUpdate(data);
        // If the countdown has already run out, clearing the flag makes the next OnFrame ask once
        // more. In Finish the claim is repeated; while the arrow turns nothing is sent, as
        // TurnFinishFun will claim.
        if (state == turnTableState.None) isSend = false;
        else if (state == turnTableState.Finish) TakePrize();
    }

    void initTurnTableItem()
    {
        turnTablePosItemDic.Clear();
        var items = Tasks.getBountyTurnTablePropList((uint)GameMain.getInstance().m_SelfPlayer.level);
        if (this.Part("rewardList")?.Transform is not { } slots) return;
        // The shorter of both sets the limit: 8 slots and 6 items fill slots 0 to 5. The index is
        // kept as the key, from which the arrow's angle is derived.
        for (int i = 0; i < Math.Min(slots.ChildCount, items.Count); i++)
        {
            turnTablePosItemDic[i] = items[i];
            slots.Child(i).Part<UIItemPrefabCom>("item")?.getItemRender()?.SetData(i, items[i], itemParam);
        }
    }

    public override void OnFrame()
    {
        if (state == turnTableState.None)
        {
            // Held at 0, so the text shows no negative seconds while the answer is awaited.
            autoDrawLeftTime = Math.Max(0, autoDrawLeftTime - GameTime.Delta);
            Say(TaskTexts.TurnsByItself, autoDrawLeftTime);
            if (autoDrawLeftTime > 0 || isSend) return;
            isSend = true;
            onStartTurnTable();
        }
        else if (state == turnTableState.Finish)
        {
            closeUILeftTIme -= GameTime.Delta;
            if (closeUILeftTIme <= 0) closeFun();
            else Say(TaskTexts.ClosesIn, closeUILeftTIme);
        }
    }

    /// <summary>
    /// Whole seconds are cut off, not rounded: 4.9 shows as 4.
    /// </summary>
    void Say(string text, float seconds) => timeText?.Value = string.Format(text, (int)seconds);

    void onStartTurnTable() => Tasks.sendDailyOptCmd(6, 0, 0);

    static void TakePrize() => Tasks.sendDailyOptCmd(7, 0, 0);

    bool onGetTurnTableReward(uint prize)
    {
        if (Tasks.dailyTaskData is not { } daily) return false;
        // An answer for another kind of wheel is passed over, and so is a second one once the
        // arrow has started, which would otherwise change propId under way.
        if (daily.turnTableType != (byte)ETaskTurnTableType.PropTurnTable || state != turnTableState.None) return true;
        propId = prize;
        state = turnTableState.TurnIng;
        Say(TaskTexts.Turning, 0);
        // A prize found in slot 2 gives 2 * -45 = -90. One that isn't on the wheel comes back as
        // -1 and is raised to 0, the first slot.
        turnTableCom?.StartTurn(Math.Max(0, getIdxByProp(prize)) * Slot);
        enterBtn?.Interactable = false;
        return true;
    }

    int getIdxByProp(uint prize)
    {
        foreach (var (slot, item) in turnTablePosItemDic)
            if (item.propId == prize) return slot;
        return -1;
    }

    /// <summary>
    /// Called by the arrow when it stops. The prize shown is the one that the server named, kept in
    /// propId, and not read from the slot.
    /// </summary>
    void TurnFinishFun()
    {
        TakePrize();
        state = turnTableState.Finish;
        SetActive(doneImg, false);
        SetActive(rewardItem?.Owner, true);
        SetActive(effect, true);
        rewardItem?.getItemRender()?.SetData(0, new PropVo { propId = propId }, itemParam);
    }

    void closeFun()
    {
        Close();
        ToolTipsManager.getInstance().hideToolTips();
        Tasks.DOTaskByType((uint)TaskType.TASK_TYPE_DAILY_HERO, false);
    }
}
