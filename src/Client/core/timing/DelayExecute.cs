namespace Client;

/// <summary>
/// One delayed call on game time, reused by its owner. Requests during a delay never move its end.
/// With <c>firstImmediately</c> the first request runs at once and later ones give a single call at the end.
/// </summary>
public sealed partial class DelayExecute
{
    public delegate void DelayExecuteFun();

    static readonly HashSet<DelayExecuteFun> delayExecuteSet = [];

    float delayExecutTime;
    DelayExecuteFun? executFun;
    float endTime;
    bool firstImmediatelyExecute;
    bool firstImmediatelyExecuteState;

    public DelayExecute(float delayTime, DelayExecuteFun fun, bool firstImmediately = false)
    {
        delayExecutTime = delayTime;
        executFun = fun;
        firstImmediatelyExecute = firstImmediately;
        if (!delayExecuteSet.Add(fun)) EngineLog.Error("不要重复添加相同的延迟函数~~~");
    }

    public bool isDelaying() => endTime != 0;

    public void Execute()
    {
        if (firstImmediatelyExecute && endTime == 0)
        {
            executFun?.Invoke();
            firstImmediatelyExecuteState = true;
        }
        else
        {
            firstImmediatelyExecuteState = false;
        }
        if (endTime == 0) endTime = GameTime.Now + delayExecutTime;
        Poll(true);
    }

    /// <summary>True when the delay is over and the host may forget this object.</summary>
    public bool check(float time)
    {
        if (time < endTime) return false;
        try
        {
            if (!firstImmediatelyExecuteState) executFun?.Invoke();
        }
        catch (Exception e)
        {
            // A call that failed counts as made: asked again every frame, it would fail every frame.
            EngineLog.Exception(e, "delayed call");
        }
        endTime = 0;
        return true;
    }

    public void Clear()
    {
        Poll(false);
        endTime = 0;
        firstImmediatelyExecuteState = false;
    }

    public void Reset(float delayTime, DelayExecuteFun fun, bool firstImmediately = false)
    {
        delayExecutTime = delayTime;
        executFun = fun;
        firstImmediatelyExecute = firstImmediately;
        Clear();
    }

    public void Destroy()
    {
        Clear();
        if (executFun != null) delayExecuteSet.Remove(executFun);
        executFun = null;
    }

    /// <summary>The host calls <see cref="check"/> in every frame.</summary>
    partial void Poll(bool on);
}
