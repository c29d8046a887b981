/*
 * Runs repeating named timers from the fixed step. addEvent registers a callback under a key,
 * startAnimator sets that key's clock to zero, and OnFixedStep advances the clocks and calls what
 * is due.
 */
namespace Client;

public sealed class AnimatorEventObj(float time, string key, Action<string> func)
{
    /// <summary>Seconds until the first call; then it comes once a second.</summary>
    public readonly float time = time;
    public readonly string key = key;
    public readonly Action<string> func = func;
    /// <summary>Calls made so far. A restart doesn't take them back.</summary>
    public int zhengshu;
}

/// <summary>Named timers beside a model, on the fixed step.</summary>
[LuaVisible]
public sealed class AnimatorEvent : Component
{
    readonly Dictionary<string, AnimatorEventObj> eventObjList = [];
    readonly Dictionary<string, float> animatorTimeDic = [];
    readonly List<string> keyList = [], removeList = [];

    /// <summary>
    /// Throws if the key is already registered, so a callback is exchanged by removeEvent first.
    /// </summary>
    public void addEvent(float time, string animatorKey, Action<string> func) => eventObjList.Add(animatorKey, new(time, animatorKey, func));
    public void removeEvent(string animatorKey) => eventObjList.Remove(animatorKey);

    public void startAnimator(string animatorKey, bool isOverride)
    {
        if (!isOverride && animatorTimeDic.ContainsKey(animatorKey) && !removeList.Contains(animatorKey)) return;
        animatorTimeDic[animatorKey] = 0;
        removeList.Remove(animatorKey);
        if (!keyList.Contains(animatorKey)) keyList.Add(animatorKey);
    }

    public void stopAnimator(string animatorKey)
    {
        // Only marks the key, so keyList doesn't shrink while OnFixedStep walks it. The clock goes
        // at the start of the next step.
        if (!removeList.Contains(animatorKey)) removeList.Add(animatorKey);
    }

    public override void OnFixedStep()
    {
        foreach (string key in removeList)
        {
            animatorTimeDic.Remove(key);
            keyList.Remove(key);
        }
        removeList.Clear();
        // A call may start another timer.
        for (int i = 0; i < keyList.Count; i++)
        {
            string key = keyList[i];
            float elapsed = animatorTimeDic[key] += GameTime.FixedStep;
            // With time 2 the calls come once the clock passes 2, 3 and 4. After those three a
            // restart must pass 5.
            if (!eventObjList.TryGetValue(key, out var timer) || elapsed <= timer.time + timer.zhengshu) continue;
            timer.zhengshu++;
            timer.func(timer.key);
        }
    }
}
