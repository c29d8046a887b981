namespace Client;

/// <summary>
/// The wheel behind the last task of a loop. The player pulls a ball down like a lever and lets go at a good moment; the server answers with
/// what that has won, and seven reels roll to it.
/// </summary>
public sealed partial class MoneyTurnTable : UIControllerBase
{
    const int Reels = 7, Bursts = 3, AutomaticVip = 4;

    public static uint MAX_MONEY_VAL = 5000000;
    public static uint MAX_GUILDCONTRIBUTE_VAL = 15000;
    /// <summary>Once the wheel is closed, the player is shown how else to gain levels.</summary>
    public static bool needCheckQuickLevelGuide;

    readonly MoneyTurnTableEffect?[] rollEffectList = new MoneyTurnTableEffect?[Reels];
    readonly ParticleEffectCom?[] moneyBoomEffList = new ParticleEffectCom?[Bursts];
    SceneObject? awardObject, turnTips, closeBtn;
    Text? awardNum, tipsText, awdTypeText;
    Image? titleImg, awdTypeImage, rollResultImg;
    TurnTableType tableType;
    /// <summary>What was won; 0 until the answer has come.</summary>
    uint moneyNum;
    /// <summary>What was asked for when the lever was let go; 0 before.</summary>
    uint wish;
    bool lineBroke;
    /// <summary>The words of the day's wheel, which the template shows.</summary>
    string dailyTips = "", dailyAward = "";
    /// <summary>The window was opened to show this amount.</summary>
    uint gmShowNum;
    int repeatCount;

    static TaskManager Tasks => TaskManager.getInstance();
    static UIManager Windows => UIManager.getInstance();

    uint Most => tableType == TurnTableType.GUILD_TASK ? MAX_GUILDCONTRIBUTE_VAL : MAX_MONEY_VAL;

    public override void Init()
    {
        base.Init();
        awardObject = this.Part("award");
        awardNum = this.Part<Text>("award/moneyNum");
        awdTypeText = this.Part<Text>("award/Text");
        awdTypeImage = this.Part<Image>("award/moneyIcon");
        titleImg = this.Part<Image>("bg/titleImg");
        tipsText = this.Part<Text>("Image/Text");
        rollResultImg = this.Part<Image>("rollResultImg");
        turnTips = this.Part("Tips");
        closeBtn = this.Part("closeBtn");
        for (int i = 0; i < Bursts; i++) moneyBoomEffList[i] = this.Part<ParticleEffectCom>($"moneyBoomEff{i}");
        for (int i = 0; i < Reels; i++) rollEffectList[i] = this.Part<MoneyTurnTableEffect>($"numberList/moneyNumRoll{i}");
        rollEffectList[0]?.setRollEndEvent(onRollComplete);
        (dailyTips, dailyAward) = (tipsText?.Value ?? "", awdTypeText?.Value ?? "");
        BindLever();
        registerBtnClick("award/confirmBtn", _ => onConfirmBtnClick());
        registerBtnClick("closeBtn", _ => onConfirmBtnClick());
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(TaskEvent.START_MONEYTABLE_TURN, (_, data) => onGetTurnTableReward(data as uint? ?? 0));
        registEventListen(NetEvent.CONNECT_DISCONNECTED, (_, _) => lineBroke = wish != 0);
        registEventListen(TaskEvent.UPDATE_DAILY_TASK, (_, _) => AskAgain(TurnTableType.DAILY_TASK));
        registEventListen(TaskEvent.UPDATE_GUILDTASK_DATA, (_, _) => AskAgain(TurnTableType.GUILD_TASK));
    }

    // After a cut the server tells how the rounds stand. Where the answer is still missing then, the cut has taken it:
    // the day's wheel gives it again, the guild's points have come without it.
    bool AskAgain(TurnTableType about)
    {
        if (tableType != about) return true;
        // There may be no turn any more, or another one.
        if (wish == 0) SetActive(closeBtn, !canGetAwd());
        if (!lineBroke || moneyNum != 0) return true;
        lineBroke = false;
        SetActive(closeBtn, true);
        if (about == TurnTableType.DAILY_TASK) Tasks.sendDailyOptCmd(6, 0, wish);
        else Reset();
        return true;
    }

    public override void onUpdate(object? data)
    {
        base.onUpdate(data);
        if (wish == 0 && TypeIn(data) is { } type && type != tableType) Show(data);
    }

    // Scripts give its number.
    static TurnTableType? TypeIn(object? data) => data is IConvertible and not string ? (TurnTableType)Convert.ToInt32(data) : null;

    public override void Show(object? data)
    {
        base.Show(data);
        tableType = TypeIn(data) ?? tableType;
        gmShowNum = data is string text && uint.TryParse(text, out uint shown) ? shown : 0;
        bool isGuild = tableType == TurnTableType.GUILD_TASK;
        tipsText?.Value = isGuild ? TaskTexts.PullLeverForGuild : dailyTips;
        awdTypeText?.Value = isGuild ? TaskTexts.GuildPoints : dailyAward;
        UIResManager.getInstance().changeImgSprite(awdTypeImage, isGuild ? "UITexture/common/guildScoreIcon.png" : "UITexture/MainUI/head/money.png", false);
        UIResManager.getInstance().changeImgSprite(titleImg, $"UITexture/ui_task/turnTableTitle_{(int)tableType}.png", true);
        SetActive(awardObject, false);
        SetActive(turnTips, canGetAwd());
        SetActive(closeBtn, !canGetAwd());
        Reset();
        Tasks.stopAutoTask(false, "MoneyTurnTable.Show");
        Windows.Close(UINameDict.VisitNpc);
    }

    void Reset()
    {
        CancelCalls();
        SetActive(rollResultImg?.Owner, false);
        (repeatCount, moneyNum, wish, lineBroke) = (0, 0, 0, false);
        ResetLever();
        foreach (var reel in rollEffectList) reel?.SetRollItemList(Rng.Int(0, 10));
    }

    bool canGetAwd() => tableType switch
    {
        TurnTableType.GUILD_TASK => Tasks.getGuildTaskAwdState(),
        TurnTableType.DAILY_TASK => Tasks.getDailyTaskAwdState() == 1,
        _ => true,
    };

    void onStartRollClick()
    {
        if (gmShowNum != 0) onGetTurnTableReward(gmShowNum);
        if (moneyNum == 0) startTurnMoneyTable();
    }

    // The amount is a wish; what the server answers counts.
    void startTurnMoneyTable()
    {
        if (!canGetAwd())
        {
            Windows.ShowHintMsg(TaskTexts.NoTurnLeft);
            return;
        }
        if (randomPerVal < 0.5f) randomPerVal = Rng.Float(0.4f, 0.5f);
        uint amount = wish = (uint)((double)randomPerVal * Most);
        if (tableType == TurnTableType.GUILD_TASK) new rqStartGuildTurnTableUserCmd { score = amount }.SendCmd();
        else Tasks.sendDailyOptCmd(6, 0, amount);
        Util.Log($"<color=red>转盘随机百分比:{randomPerVal},随机数值：{amount}</color>");
    }

    bool onGetTurnTableReward(uint amount)
    {
        if (gmShowNum == 0 && tableType == TurnTableType.DAILY_TASK && Tasks.dailyTaskData is not { curLoop: >= TaskManager.MAX_DAILYTASK_LOOPNUM }) return false;
        moneyNum = amount;
        if (tableType == TurnTableType.DAILY_TASK) Tasks.dailyTurnTableMoney = amount;
        showRollResultImage();
        string digits = amount.ToString().PadLeft(Reels, '0');
        for (int i = 0; i < Reels; i++) rollEffectList[i]?.startRoll(digits[i] - '0');
        return true;
    }

    void showRollResultImage()
    {
        int grade = randomPerVal switch { >= 0.9f => 4, >= 0.7f => 3, >= 0.5f => 2, _ => 1 };
        SetActive(rollResultImg?.Owner, true);
        UIResManager.getInstance().changeImgSprite(rollResultImg, $"UITexture/ui_task/turnState{grade}.png", true);
    }

    void onRollComplete()
    {
        SetActive(awardObject, true);
        awardNum?.Value = moneyNum.ToString();
        moneyBoomEffList[repeatCount]?.Play();
        CallLater(nameof(repeatPlay), 1);
    }

    void repeatPlay()
    {
        if (repeatCount >= Bursts - 1)
        {
            onBoomEffPlayCom();
            return;
        }
        moneyBoomEffList[++repeatCount]?.Play();
        CallLater(nameof(repeatPlay), 1);
    }

    // The result stays until there is another turn.
    void onBoomEffPlayCom()
    {
        if (canGetAwd()) Reset();
    }

    void onConfirmBtnClick()
    {
        if (tableType == TurnTableType.GUILD_TASK && GameMain.getInstance().getSelfVipLv() >= AutomaticVip) Tasks.continueDoTask();
        Close();
    }

    public override void onClose()
    {
        base.onClose();
        CancelCalls();
        StopChance();
        Tasks.DOTaskByType((uint)(tableType == TurnTableType.GUILD_TASK ? TaskType.TaskType_Guild : TaskType.TaskType_Main), false);
        if (!needCheckQuickLevelGuide) return;
        needCheckQuickLevelGuide = false;
        Tasks.checkShowQuickLevelUpGuide();
    }
}
