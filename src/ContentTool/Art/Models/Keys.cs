namespace ContentTool;

/// <summary>Poses at times between 0 and 1; each is reached with an ease of its own.</summary>
sealed class Keys<T>(Func<T, T, float, T> mix)
{
    readonly List<(float Time, T Pose, Func<float, float> Ease)> keys = [];

    public Keys<T> Add(float time, T pose, Func<float, float>? ease = null)
    {
        keys.Add((time, pose, ease ?? Pace.Smooth));
        return this;
    }

    public T At(float time)
    {
        for (int i = 1; i < keys.Count; i++)
        {
            if (time > keys[i].Time) continue;
            float t = (time - keys[i - 1].Time) / (keys[i].Time - keys[i - 1].Time);
            return mix(keys[i - 1].Pose, keys[i].Pose, keys[i].Ease(Math.Clamp(t, 0, 1)));
        }
        return keys[^1].Pose;
    }
}
