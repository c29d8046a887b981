/*
 * Moves the layers of an animator through time, shows the pose and calls the events passed on the
 * way. AnimationModule.Step calls StepFrame for the players in its list, and StepFrame goes on to
 * Advance or, for an unseen model, at most moves time. Forward gathers events in the shared list
 * passed; CallEvents sends them out after all tracks have moved, as a called method may change or
 * destroy the animator. The flag stale remembers that the pose shown is behind the tracks.
 */
namespace Engine;

public sealed partial class Animator
{
    readonly List<ClipEvent> passed = [];

    /// <summary>Moves on by so many seconds and shows the pose at once. 0 shows what was just set, without calling events.</summary>
    public void Advance(float seconds)
    {
        if (!Owner.ActiveInScene) return;
        Prepare();
        if (graph.OrNull() is null) return;
        if (seconds == 0)
        {
            ShowPose();
            return;
        }
        // CallEvents empties the list too, but not if a called method throws, so leftovers are
        // dropped here.
        passed.Clear();
        foreach (var track in tracks) Move(track, seconds * Speed);
        ShowPose();
        CallEvents();
    }

    internal void StepFrame(float seconds)
    {
        if (Culling != AnimatorCulling.Always && !IsSeen(Transform))
        {
            if (Culling == AnimatorCulling.Stops) return;
            Prepare();
            if (graph.OrNull() is null) return;
            passed.Clear();
            foreach (var track in tracks) Move(track, seconds * Speed);
            // The next visible frame then shows the pose even if time stands still by then.
            stale = true;
            CallEvents();
            return;
        }
        if (seconds * Speed == 0 && !stale && !reset) return;
        Advance(seconds);
    }

    void Move(Track track, float seconds)
    {
        if (track.State is not { } state || seconds == 0) return;
        track.Time = Forward(state, track.Time, seconds);
        if (track.Next is not { } next) return;
        track.NextTime = Forward(next, track.NextTime, seconds);
        // Abs lets a fade go on while time runs backwards. With a fade of 0.2 seconds, a step of
        // 0.05 adds 0.25. Without a fade time the transition ends at once.
        track.Progress += track.FadeSeconds > 0 ? Math.Abs(seconds) / track.FadeSeconds : 1;
        if (track.Progress >= 1) (track.State, track.Time, track.Next) = (next, track.NextTime, null);
    }

    float Forward(AnimatorState state, float time, float seconds)
    {
        var clip = graph!.ClipOf(state);
        // Time counts in passes, a missing clip as one second. With a clip of 2 seconds at speed
        // 1, 0.4 seconds lead from 0.9 to 1.1; if it loops, an event at 0.1 seconds lies at 1.05
        // and is collected.
        var to = time + seconds * state.Speed / (clip?.Length ?? 1);
        clip?.CollectEvents(time, to, passed);
        return to;
    }

    void ShowPose()
    {
        Prepare();
        stale = false;
        rig ??= NewRig();
        if (Graph is not { } graph || tracks.Length == 0) return;
        var shown = false;
        for (var i = 0; i < tracks.Length; i++)
        {
            var track = tracks[i];
            if (track.State is not { } state) continue;
            // The base layer covers fully, whatever its Weight says.
            var weight = i == 0 ? 1 : graph.Base.Layers[i].Weight;
            // A state without a clip holds the pose that is there.
            if (graph.ClipOf(state) is { } clip)
            {
                if (i == 0) rig.Rest();
                rig.Apply(clip, clip.SecondsAt(track.Time), weight);
                shown = true;
            }
            if (track.Next is not { } next || graph.ClipOf(next) is not { } nextClip) continue;
            // The goal is laid over the current clip, which keeps its full weight: progress 0.25
            // on a layer of weight 0.8 gives 0.2.
            rig.Apply(nextClip, nextClip.SecondsAt(track.NextTime), weight * Math.Clamp(track.Progress, 0, 1));
            shown = true;
        }
        if (shown) rig.Finish();
    }

    Rig NewRig()
    {
        var made = new Rig(Transform, Skeleton);
        if (made.Pose is not null)
            foreach (var renderer in Owner.FindAllBelow<SkinnedRenderer>(true))
                if (ReferenceEquals(renderer.Owner.FindAbove<Animator>(), this)) (renderer.Pose, renderer.PoseRoot) = (made.Pose, Transform);
        return made;
    }

    /// <summary>Lets a body part that was added later follow the same skeleton.</summary>
    internal void Dress(SkinnedRenderer renderer)
    {
        // Without a rig there is nothing to hand out yet; NewRig gives the pose to the renderers
        // below when it is made.
        if (rig?.Pose is { } pose) (renderer.Pose, renderer.PoseRoot) = (pose, Transform);
    }

    // Code adds events to shared clips, so a model without the method lets them pass. A component may destroy the object here.
    void CallEvents()
    {
        for (var i = 0; i < passed.Count; i++)
        {
            // Asked before each call, since the one before may have destroyed or disabled the
            // object.
            if (Gone || !Running) break;
            Owner.Tell(passed[i].Method, passed[i].Text);
        }
        passed.Clear();
    }

    // A model without renderers counts as seen.
    static bool IsSeen(Transform model)
    {
        var any = false;
        return Look(model, ref any) || !any;
    }

    /// <summary>
    /// Depth first, ending at the first renderer seen. Inactive children are skipped with all below
    /// them, and a renderer that isn't running doesn't set any.
    /// </summary>
    static bool Look(Transform node, ref bool any)
    {
        if (node.Owner.GetComponent<Renderer>() is { Running: true } renderer)
        {
            any = true;
            if (renderer.SeenByAnyCamera) return true;
        }
        for (var i = 0; i < node.ChildCount; i++)
            if (node.Child(i) is { Owner.Active: true } child && Look(child, ref any)) return true;
        return false;
    }
}

public sealed partial class SkinnedRenderer
{
    public override void OnEnabled()
    {
        base.OnEnabled();
        if (Pose is null) Owner.FindAbove<Animator>()?.Dress(this);
    }
}

/// <summary>Steps everything that plays clips, after the tweens.</summary>
sealed class AnimationModule : RuntimeModule
{
    readonly List<Component> playing = [];
    /// <summary>
    /// Index of the player being stepped, −1 outside of Step.
    /// </summary>
    int at = -1;

    public static AnimationModule Current => Runtime.Current.Module<AnimationModule>();

    protected internal override void OnStart() => Runtime.AddStage(FrameStage.Animators, Step);

    public void Add(Component player)
    {
        if (!playing.Contains(player)) playing.Add(player);
    }

    public void Remove(Component player)
    {
        var place = playing.IndexOf(player);
        if (place < 0) return;
        playing.RemoveAt(place);
        // Keeps the loop from skipping a player: if 1 is removed while at is 2, the old 3 moves to
        // 2, at falls to 1 and the loop's increment leads back to 2.
        if (place <= at) at--;
    }

    void Step()
    {
        var seconds = GameTime.Delta;
        for (at = 0; at < playing.Count; at++)
        {
            // Caught per player, so that one failure doesn't hold up the others.
            try
            {
                if (playing[at] is Animator animator) animator.StepFrame(seconds);
                else ((ClipPlayer)playing[at]).StepFrame(seconds);
            }
            catch (Exception e) { EngineLog.Exception(e, "animation"); }
        }
        at = -1;
    }
}
