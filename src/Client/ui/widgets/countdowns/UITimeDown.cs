namespace Client;

/// <summary>A count-down in a text. It has one colour while it runs and another at the end.</summary>
[LuaVisible]
public sealed class UITimeDown : Component
{
    static readonly TimeLimitVo DefaultTimeLimitVo;

    public string tNormalColor = "";
    public string tTimeDownColor = "";

    Text? timeTxt;
    AccurateCountDownTimer? accurateCountDownTimer;
    bool isLuaCalled;

    public LuaTableRef? luaTable { get; set; }
    public string luaFun { get; set; } = "";
    /// <summary>Stands behind the time.</summary>
    public string txtAfterExtralStr { get; set; } = "";

    public void setNowTime(int costTime, int timeFomat, string timeEndStr) => setNowTime(costTime, DefaultTimeLimitVo, timeFomat, timeEndStr);

    public void setNowTime(int costTime, TimeLimitVo timeLimitVo, int timeFomat, string timeEndStr)
    {
        timeTxt ??= GetComponent<Text>();
        prepareTimer();
        accurateCountDownTimer!.initData(timeFomat, timeEndStr, timeLimitVo);
        accurateCountDownTimer.setNowStepEndTime(costTime);
        showTime();
        if (costTime < 1)
        {
            applyColor(tNormalColor);
            callScript();
            return;
        }
        isLuaCalled = false;
        applyColor(tTimeDownColor);
    }

    void prepareTimer()
    {
        if (accurateCountDownTimer == null)
        {
            accurateCountDownTimer = Owner.GetOrAdd<AccurateCountDownTimer>();
        }
        else
        {
            accurateCountDownTimer.onAccureatTimerUpdate -= onTimer;
            accurateCountDownTimer.stopTimer();
        }
        accurateCountDownTimer.onAccureatTimerUpdate += onTimer;
    }

    void onTimer(int left)
    {
        if (!timeTxt.Alive()) return;
        if (left < 1)
        {
            applyColor(tNormalColor);
            if (accurateCountDownTimer != null) accurateCountDownTimer.onAccureatTimerUpdate -= onTimer;
            callScript();
        }
        showTime();
    }

    void showTime()
    {
        if (timeTxt.Alive() && accurateCountDownTimer != null) timeTxt.Value = accurateCountDownTimer.nowStepSurplusTimeStr + txtAfterExtralStr;
    }

    void applyColor(string color)
    {
        if (!string.IsNullOrEmpty(color) && timeTxt.Alive()) timeTxt.Color = UIMiscUtils.HexToColor(color);
    }

    void callScript()
    {
        if (isLuaCalled || luaTable == null || string.IsNullOrEmpty(luaFun)) return;
        isLuaCalled = true;
        var (table, function) = (luaTable, luaFun);
        // Forgotten first: the script may set the pair for the next count-down.
        luaTable = null;
        luaFun = "";
        GameLuaClient.CallBack(table, function);
    }

    public void SetTimeEndCallback(AccurateTimerUpdateEnd? callbackFun)
    {
        if (callbackFun == null) return;
        if (accurateCountDownTimer == null) prepareTimer();
        accurateCountDownTimer!.onAccureatTimerUpdateEnd = callbackFun;
    }

    public void setFixedText(string text) => setFixedText(text, true);

    /// <summary>Shows a text in place of the time and ends the count-down.</summary>
    public void setFixedText(string text, bool useTimeDownColor)
    {
        timeTxt ??= GetComponent<Text>();
        if (!timeTxt.Alive()) return;
        timeTxt.Value = text;
        if (tTimeDownColor.Length > 0 && tNormalColor.Length > 0) applyColor(useTimeDownColor ? tTimeDownColor : tNormalColor);
        onClose();
    }

    public void onClose()
    {
        if (accurateCountDownTimer is not null)
        {
            accurateCountDownTimer.stopTimer();
            accurateCountDownTimer.onAccureatTimerUpdate -= onTimer;
            accurateCountDownTimer.onAccureatTimerUpdateEnd = null;
            accurateCountDownTimer = null;
        }
        luaTable?.Release();
        luaTable = null;
        luaFun = "";
        txtAfterExtralStr = "";
    }

    public override void OnDestroyed() => onClose();
}
