namespace Client;

/// <summary>Measures the frame rate in intervals of real time and keeps the average of the last six.</summary>
public sealed class FpsCount
{
    public const int MAX_FPSCOUNT = 6;

    public float f_updateInternal = 0.5f;
    public float f_Fps;
    public readonly List<float> averageFpsList = new(MAX_FPSCOUNT);
    public int averageIdx;
    public float averageFps;
    float f_LastInterval;
    int i_Frames;

    public void Update()
    {
        var now = GameTime.RealNow;
        if (f_LastInterval != 0) i_Frames++;
        else f_LastInterval = now;
        if (now <= f_LastInterval + f_updateInternal) return;
        f_Fps = i_Frames / (now - f_LastInterval);
        averageIdx = (averageIdx + 1) % MAX_FPSCOUNT;
        if (averageFpsList.Count == 0) averageFpsList.AddRange(new float[MAX_FPSCOUNT]);
        averageFpsList[averageIdx] = f_Fps;
        updateAverageFps();
        i_Frames = 0;
        f_LastInterval = now;
    }

    public void updateAverageFps()
    {
        float sum = 0;
        var count = 0;
        foreach (var fps in averageFpsList)
        {
            if (fps == 0) continue;
            sum += fps;
            count++;
        }
        averageFps = count == 0 ? 0 : sum / count;
    }

    /// <summary>The lower of the last rate and the average.</summary>
    public float getCheckFps() => Math.Min(f_Fps, averageFps);
}
