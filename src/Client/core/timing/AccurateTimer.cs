/*
 * Drives countdown and count-up texts in whole seconds from ticks of TimerManager. An owner calls
 * initData once, then setNowStepEndTime, which registers the timer and makes a first update at
 * once. Each TimerUpdate asks the subclass's updateTimer to recompute nowTime from the clock and
 * to say whether the timer still runs. It then builds the text, lets the limit override it, and
 * calls the handlers.
 */
namespace Client;

public delegate void AccurateTimerUpdate(int time);
public delegate void AccurateTimerUpdateEnd(int time);

/// <summary>What a timer shows instead of its time: option 1 below the limit, 2 above it.</summary>
[LuaVisible]
public struct TimeLimitVo(string disper, int limit, int opt)
{
    public string displaystr = disper;
    public int limitTime = limit;
    public int limitOpt = opt;
}

/// <summary>
/// A timer text in whole seconds. The value comes from the real-time clock at every tick, so a late tick loses nothing.
/// A timer that has ended stays registered, and tells so at each tick, until its owner stops it.
/// </summary>
public abstract class AccurateTimerBase : Component, ITimerBehaviour
{
    public static int TIMEID = 1;

    public AccurateTimerUpdate? onAccureatTimerUpdate;
    public AccurateTimerUpdateEnd? onAccureatTimerUpdateEnd;
    public string nowStepSurplusTimeStr = "";

    protected int nowStepEndTime;
    protected int nowTime;
    protected int timerFormat;
    protected string timeEndStr = "";
    protected TimeLimitVo timeLimit;
    protected TimerInfo? timerInfo;
    int timeId = 1;

    protected static int Clock => (int)GameTime.RealNow;

    public int nowLastTime() => nowTime;
    public int timeUId() => timeId;

    /// <summary>
    /// Needed before a start, as without a TimerInfo nothing is registered and only the one direct
    /// update happens. Stop a running timer before calling this again, because stopTimer can pass
    /// on only the latest TimerInfo.
    /// </summary>
    public void initData(int timeFormat, string endStr, TimeLimitVo timeLimitVo)
    {
        timerFormat = timeFormat;
        timeEndStr = endStr;
        timeLimit = timeLimitVo;
        timerInfo = new TimerInfo("MinimapUI" + TIMEID, this);
        timeId = TIMEID++;
    }

    public virtual void TimerUpdate()
    {
        if (updateTimer())
        {
            timeFormatCorrect();
        }
        else
        {
            nowStepEndTime = 0;
            nowTime = 0;
            nowStepSurplusTimeStr = timeEndStr;
            // Runs before the limit check and the update handler, which then gets 0 as well unless
            // this handler has set a new time.
            onAccureatTimerUpdateEnd?.Invoke(0);
        }
        // Also applies to an ended timer: with option 1 and limit 10, the time 0 is below 10, so
        // displaystr replaces the end text.
        if ((timeLimit.limitOpt == 2 && timeLimit.limitTime < nowTime) || (timeLimit.limitOpt == 1 && nowTime < timeLimit.limitTime))
            nowStepSurplusTimeStr = timeLimit.displaystr;
        onAccureatTimerUpdate?.Invoke(nowTime);
    }

    public virtual void setNowStepEndTime(int value) { }

    public virtual bool updateTimer() => false;

    public void startTimer()
    {
        // Registered before the first update, so that a handler which stops the timer during that
        // update has the last word.
        if (timerInfo != null) TimerManager.getInstance().AddTimerEvent(timerInfo);
        TimerUpdate();
    }

    public void stopTimer()
    {
        if (timerInfo != null) TimerManager.getInstance().RemoveTimerEvent(timerInfo);
    }

    public void forceUpdateTimer() => TimerUpdate();

    public void timeFormatCorrect()
    {
        nowStepSurplusTimeStr = timerFormat switch
        {
            1 or 5 => TimeUtils.time2StringSimple(nowTime, ":"),
            2 => TimeUtils.timetoString(nowTime, true, 3),
            3 => nowTime.ToString(),
            4 => TimeUtils.time3StringSimple(nowTime, ":"),
            6 => TimeUtils.time4StringSimple(nowTime),
            7 => TimeUtils.time5StringSimple(nowTime),
            _ => nowStepSurplusTimeStr,
        };
    }

    public override void OnDestroyed() => stopTimer();
}

public sealed class AccurateCountDownTimer : AccurateTimerBase
{
    public override void setNowStepEndTime(int value)
    {
        if (nowStepEndTime >= 1 && nowStepEndTime == value) return;
        nowStepEndTime = value;
        nowTime = value;
        if (value < 1)
        {
            nowStepSurplusTimeStr = timeEndStr;
            stopTimer();
            return;
        }
        // Turns the duration into a point on the clock: 30 set at clock 100 gives 130, and a tick
        // at 112 reads 18 left.
        nowStepEndTime = nowTime + Clock;
        startTimer();
        timeFormatCorrect();
    }

    public override bool updateTimer()
    {
        nowTime = nowStepEndTime - Clock;
        return nowTime > 0;
    }
}

public sealed class AccurateCountUpTimer : AccurateTimerBase
{
    int startTime;

    public override void setNowStepEndTime(int value)
    {
        startTime = Clock;
        // A negative value becomes 0, which updateTimer takes as no end, while exactly 0 stops the
        // timer below. So -1 counts up without end, and 60 runs while fewer than 60 seconds have
        // passed.
        nowStepEndTime = Math.Max(value, 0);
        if (value != 0)
        {
            startTimer();
            return;
        }
        nowStepSurplusTimeStr = timeEndStr;
        stopTimer();
    }

    public override bool updateTimer()
    {
        nowTime = Clock - startTime;
        return nowStepEndTime < 1 || nowTime < nowStepEndTime;
    }
}
