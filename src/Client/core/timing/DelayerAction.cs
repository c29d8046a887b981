namespace Client;

/// <summary>
/// Hands out start delays so that successive actions begin at least one interval apart.
/// It runs on the runtime's monotonic clock: with the wall clock, texts would wait an hour when clocks go back.
/// </summary>
[LuaVisible]
public class DelayerAction
{
    TimeSpan perTime = TimeSpan.MinValue;
    TimeSpan basicTimeSpan;
    float intervalTime;

    public DelayerAction() => onInit();

    protected virtual void onInit()
    {
        intervalTime = getIntervalTime();
        basicTimeSpan = TimeSpan.FromMilliseconds((int)(intervalTime * 1000));
    }

    protected virtual float getIntervalTime() => 0.22f;

    static TimeSpan Now => TimeSpan.FromSeconds(GameTime.RealNow);

    public void restTime() => perTime = Now + basicTimeSpan;

    public float getNextActionTime()
    {
        var now = Now;
        if (perTime > now)
        {
            var wait = intervalTime + (float)(perTime - now).TotalSeconds;
            perTime += basicTimeSpan;
            return wait;
        }
        var elapsed = perTime == TimeSpan.MinValue ? float.MaxValue : (float)(now - perTime).TotalSeconds;
        if (elapsed > intervalTime)
        {
            perTime = now;
            return 0;
        }
        perTime = now + basicTimeSpan;
        return intervalTime - elapsed;
    }
}
