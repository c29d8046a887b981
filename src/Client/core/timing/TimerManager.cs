namespace Client;

public interface ITimerBehaviour
{
    void TimerUpdate();
}

public sealed class TimerInfo(string className, EngineObject target)
{
    public bool stop;
    public EngineObject target = target;
    public string className = className;
}

/// <summary>Ticks the display timers, all of them once a second.</summary>
public sealed class TimerManager : IUpdate
{
    static TimerManager? instance;

    readonly List<TimerInfo> objects = [];

    public static TimerManager getInstance() => instance ??= new TimerManager();

    public void AddTimerEvent(TimerInfo info)
    {
        if (!objects.Contains(info)) objects.Add(info);
    }

    public void RemoveTimerEvent(TimerInfo info) => objects.Remove(info);

    public void StopTimerEvent(TimerInfo info)
    {
        if (objects.Contains(info)) info.stop = true;
    }

    public void Update()
    {
        // A timer on an object that was never active isn't told of its end.
        objects.RemoveAll(info => info.target == null);
        // By index, since a tick adds and removes timers. When one removes itself, the next in the list waits for the next second.
        for (var i = 0; i < objects.Count; i++)
        {
            var info = objects[i];
            if (info.stop) continue;
            try
            {
                ((ITimerBehaviour)info.target).TimerUpdate();
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, "timer " + info.className);
            }
        }
    }

    public float GetSpace() => 1;
}
