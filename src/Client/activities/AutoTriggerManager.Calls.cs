namespace Client;

// The host of the delayed and repeating calls, polled once a frame.
public sealed partial class AutoTriggerManager
{
    readonly List<DelayExecute> delayExecuteList = [];
    readonly List<DelayExecute> delDelayExecuteList = [];
    readonly List<RepeatExecute> repeatExecuteList = [];
    readonly List<RepeatExecute> delRepeatExecuteList = [];

    public void addDelayExecute(DelayExecute call)
    {
        if (!delayExecuteList.Contains(call)) delayExecuteList.Add(call);
    }

    public void removeDelayExecute(DelayExecute call) => delayExecuteList.Remove(call);

    public void addRepeatExecute(RepeatExecute call)
    {
        if (!repeatExecuteList.Contains(call)) repeatExecuteList.Add(call);
    }

    public void removeRepeatExecute(RepeatExecute call) => repeatExecuteList.Remove(call);

    // By index: a call may start or cancel others. Those started during the pass are polled in the same pass.
    void UpdateCalls(float time)
    {
        delDelayExecuteList.Clear();
        for (int i = 0; i < delayExecuteList.Count; i++)
        {
            var call = delayExecuteList[i];
            if (call.check(time)) delDelayExecuteList.Add(call);
        }
        // One that a later call started again stays.
        foreach (var done in delDelayExecuteList)
            if (!done.isDelaying()) delayExecuteList.Remove(done);

        delRepeatExecuteList.Clear();
        for (int i = 0; i < repeatExecuteList.Count; i++)
        {
            var call = repeatExecuteList[i];
            if (call.check(time)) delRepeatExecuteList.Add(call);
        }
        foreach (var done in delRepeatExecuteList) repeatExecuteList.Remove(done);
    }
}

public sealed partial class DelayExecute
{
    partial void Poll(bool on)
    {
        if (on) AutoTriggerManager.getInstance().addDelayExecute(this);
        else AutoTriggerManager.getInstance().removeDelayExecute(this);
    }
}

public sealed partial class RepeatExecute
{
    partial void Poll(bool on)
    {
        if (on) AutoTriggerManager.getInstance().addRepeatExecute(this);
        else AutoTriggerManager.getInstance().removeRepeatExecute(this);
    }
}
