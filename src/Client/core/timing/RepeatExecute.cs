namespace Client;

/// <summary>A call repeated on game time, running from its construction. Zero times means without end.</summary>
public sealed partial class RepeatExecute
{
    public delegate void RepeatExecuteFun();

    static readonly HashSet<RepeatExecuteFun> repeatExecuteSet = [];

    RepeatExecuteFun? executFun;
    float repeatExecutTime;
    uint _times;
    float oldTime;
    int countTime;

    public RepeatExecute(RepeatExecuteFun fun, float rateTime, uint times)
    {
        executFun = fun;
        repeatExecutTime = rateTime;
        _times = times == 0 ? uint.MaxValue : times;
        if (!repeatExecuteSet.Add(fun)) EngineLog.Error("不要重复添加相同的重复执行函数~~~");
        Poll(true);
    }

    public void Execute()
    {
        // Counted first: a call that fails must not come again in every frame.
        oldTime = GameTime.Now;
        countTime++;
        executFun?.Invoke();
    }

    /// <summary>True when all calls are made and the host may forget this object.</summary>
    public bool check(float time)
    {
        if (time - oldTime > repeatExecutTime)
        {
            try
            {
                Execute();
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, "repeated call");
            }
        }
        return countTime >= (long)_times;
    }

    public void Clear()
    {
        Poll(false);
        repeatExecutTime = 0;
        _times = 1;
        oldTime = 0;
        countTime = 0;
    }

    public void Destroy()
    {
        Clear();
        if (executFun != null) repeatExecuteSet.Remove(executFun);
        executFun = null;
    }

    /// <summary>The host calls <see cref="check"/> in every frame.</summary>
    partial void Poll(bool on);
}
