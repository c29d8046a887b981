/*
 * Shows the time that an AccurateCountDownTimer on the same object counts down, and calls a Lua
 * function when it runs out. setNowTime sets up the timer and shows the first text; from then on
 * OnTimer refreshes the text at each update. When less than 1 is left, it changes the colour,
 * stops listening and calls the script. onClose lets go of the timer, the callback and the Lua
 * table, and a later setNowTime fetches a timer again.
 */
namespace Client;

/// <summary>A count-down in a text. It has one colour while it runs and another at the end.</summary>
[LuaVisible]
public sealed class UITimeDown : Component
{
    static readonly TimeLimitVo DefaultTimeLimitVo = default;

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
        PrepareTimer();
        accurateCountDownTimer!.initData(timeFomat, timeEndStr, timeLimitVo);
        accurateCountDownTimer.setNowStepEndTime(costTime);
        showTime();
        // With nothing to count the end comes at once: 0 gives the end colour and the script call
        // here, without waiting for the timer.
        if (costTime < 1)
        {
            ApplyColor(tNormalColor);
            CallScript();
            return;
        }
        isLuaCalled = false;
        ApplyColor(tTimeDownColor);
    }

    void PrepareTimer()
    {
        if (accurateCountDownTimer == null)
        {
            accurateCountDownTimer = Owner.GetOrAdd<AccurateCountDownTimer>();
        }
        else
        {
            // Removed before it is added again below; otherwise each setNowTime would add one more
            // call of OnTimer per update.
            accurateCountDownTimer.onAccureatTimerUpdate -= OnTimer;
            // Also forgets its end, which a new time may equal.
            accurateCountDownTimer.setNowStepEndTime(0);
        }
        accurateCountDownTimer.onAccureatTimerUpdate += OnTimer;
    }

    void OnTimer(int left)
    {
        if (!timeTxt.Alive()) return;
        if (left < 1)
        {
            ApplyColor(tNormalColor);
            // Stops listening before the script runs. A script that calls setNowTime subscribes
            // again, and removing afterwards would undo that.
            if (accurateCountDownTimer != null) accurateCountDownTimer.onAccureatTimerUpdate -= OnTimer;
            CallScript();
        }
        showTime();
    }

    void showTime()
    {
        // When the end script calls setFixedText, the timer is null by the time OnTimer gets here,
        // so the fixed text isn't overwritten.
        if (timeTxt.Alive() && accurateCountDownTimer != null) timeTxt.Value = accurateCountDownTimer.nowStepSurplusTimeStr + txtAfterExtralStr;
    }

    void ApplyColor(string color)
    {
        if (!string.IsNullOrEmpty(color) && timeTxt.Alive()) timeTxt.Color = UIMiscUtils.HexToColor(color);
    }

    void CallScript()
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
        // Sets up the timer if there is none, so the callback can be given before the first
        // setNowTime. onClose drops it.
        if (accurateCountDownTimer == null) PrepareTimer();
        accurateCountDownTimer!.onAccureatTimerUpdateEnd = callbackFun;
    }

    public void setFixedText(string text) => setFixedText(text, true);

    /// <summary>Shows a text in place of the time and ends the count-down.</summary>
    public void setFixedText(string text, bool useTimeDownColor)
    {
        timeTxt ??= GetComponent<Text>();
        if (!timeTxt.Alive()) return;
        timeTxt.Value = text;
        if (tTimeDownColor.Length > 0 && tNormalColor.Length > 0) ApplyColor(useTimeDownColor ? tTimeDownColor : tNormalColor);
        // Closing leaves the text alone but drops the Lua pair, so the script isn't called for
        // this count-down.
        onClose();
    }

    public void onClose()
    {
        if (accurateCountDownTimer is not null)
        {
            accurateCountDownTimer.stopTimer();
            accurateCountDownTimer.onAccureatTimerUpdate -= OnTimer;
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
