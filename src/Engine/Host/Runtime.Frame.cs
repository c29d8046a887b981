namespace Engine;

public sealed partial class Runtime
{
    readonly List<Action>[] stages = [.. Enum.GetValues<FrameStage>().Select(static _ => new List<Action>())];
    bool stepping, passing;

    public int Frame { get; private set; }

    /// <summary>The first frame in which a component that starts now gets its callbacks.</summary>
    internal int JoinFrame => stepping && !passing ? Frame : Frame + 1;

    /// <summary>Adds an action to a step of every frame; those of one stage run in the order of adding.</summary>
    public void AddStage(FrameStage stage, Action step) => stages[(int)stage].Add(step);

    /// <summary>Runs one whole frame of the given length.</summary>
    public void Step(float seconds)
    {
        if (stepping) throw new InvalidOperationException("A frame can't run inside another one.");
        stepping = true;
        try
        {
            Frame++;
            Clock.Advance(seconds);
            RunStage(FrameStage.Input);
            MainThread.Run();
            passing = true;
            Passes.RunFirst();
            while (Clock.TakeFixedStep())
            {
                Passes.Fixed.Run(this);
                RunStage(FrameStage.Touches);
            }
            Clock.EndFixedSteps();
            RunStage(FrameStage.Pointer);
            Passes.Frame.Run(this);
            Routines.Run();
            Calls.Run();
            RunStage(FrameStage.Tweens);
            RunStage(FrameStage.Animators);
            Passes.After.Run(this);
            World.RemoveDying();
            RunStage(FrameStage.Layout);
            RunStage(FrameStage.Effects);
            RunStage(FrameStage.Draw);
            RunStage(FrameStage.Overlay);
            RunStage(FrameStage.Present);
        }
        finally
        {
            stepping = passing = false;
        }
    }

    void RunStage(FrameStage stage)
    {
        var steps = stages[(int)stage];
        for (var i = 0; i < steps.Count; i++)
        {
            try
            {
                steps[i]();
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, $"frame step {stage}");
            }
        }
    }

    /// <summary>Calls OnOverlay of all components; may be called several times a frame.</summary>
    public void CallOverlay() => Passes.Overlay.Run(this);

    /// <summary>Steps until the condition holds; throws when the seconds have passed. With real time it waits between the frames.</summary>
    public void Until(Func<bool> condition, float seconds = 10, bool realTime = false)
    {
        var frame = 1f / Engine.App.TargetFrameRate;
        var from = System.Diagnostics.Stopwatch.GetTimestamp();
        var last = from;
        for (double passed = 0; !condition();)
        {
            if (passed > seconds) throw new TimeoutException($"It did not happen within {seconds} s.");
            if (!realTime)
            {
                Step(frame);
                passed += frame;
                continue;
            }
            var spent = System.Diagnostics.Stopwatch.GetElapsedTime(last).TotalSeconds;
            if (spent < frame) Thread.Sleep(TimeSpan.FromSeconds(frame - spent));
            var now = System.Diagnostics.Stopwatch.GetTimestamp();
            Step((float)System.Diagnostics.Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            last = now;
            passed = System.Diagnostics.Stopwatch.GetElapsedTime(from).TotalSeconds;
        }
    }

    /// <summary>What a scene load does to the old scene: every root that does not stay ends at once, and the scene's time starts anew.</summary>
    internal void ClearScene()
    {
        foreach (var root in World.Roots.ToArray())
            if (!root.Owner.Stays) World.Destroy(root.Owner);
        World.RemoveDying();
        Clock.SceneStart = Clock.Now;
    }
}
