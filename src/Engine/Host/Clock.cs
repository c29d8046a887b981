using System.Diagnostics;

namespace Engine;

/// <summary>The clocks behind <see cref="GameTime"/>.</summary>
sealed class Clock(Runtime runtime)
{
    const double LongestFrame = 1 / 3.0;
    readonly long start = Stopwatch.GetTimestamp();
    double stepped;
    bool inFixedStep;

    public double Now, UnscaledNow, FixedNow, SceneStart;
    public float FrameDelta, UnscaledDelta, Scale = 1, FixedStep = 0.02f;

    public float Delta => inFixedStep ? FixedStep : FrameDelta;
    public double RealNow => runtime.Window == null ? stepped : Stopwatch.GetElapsedTime(start).TotalSeconds;

    public void Advance(float seconds)
    {
        seconds = Math.Max(seconds, 0);
        stepped += seconds;
        UnscaledDelta = seconds;
        UnscaledNow += seconds;
        var delta = Math.Min(seconds, LongestFrame) * Scale;
        FrameDelta = (float)delta;
        Now += delta;
    }

    public bool TakeFixedStep()
    {
        // The sums of frames and of steps differ by rounding; a step that is owed but for that is due.
        if (FixedNow + FixedStep > Now + 1e-6) return false;
        FixedNow += FixedStep;
        inFixedStep = true;
        return true;
    }

    public void EndFixedSteps() => inFixedStep = false;
}
