/*
 * Plays one clip at a time on the model below its object. Play picks the clip and its starting
 * time, StepFrame, called by AnimationModule while the component is enabled, moves that time on,
 * and Sample puts the pose on the rig. Time is held in passes, so 1 is the end of the first pass
 * whatever the clip's length. Stop forgets the clip and the time but leaves the last pose in
 * place.
 */
namespace Engine;

/// <summary>Plays clips by name, without a graph.</summary>
public sealed class ClipPlayer : Component
{
    readonly Dictionary<string, float> speeds = [];
    readonly List<ClipEvent> passed = [];
    Rig? rig;
    AnimationClip? playing;
    float time;

    public List<AnimationClip> Clips { get; set; } = [];
    /// <summary>Played when the object starts, if <see cref="PlayOnStart"/> is set.</summary>
    public AnimationClip? Clip { get; set; }
    public bool PlayOnStart { get; set; } = true;
    public Skeleton? Skeleton { get; set; }

    public bool Playing => playing is not null;
    public string Current => playing?.Name ?? "";
    /// <summary>In passes of the clip.</summary>
    [NotStored]
    public float Time { get => time; set { time = value; Show(); } }

    public AnimationClip? Find(string name)
    {
        foreach (var clip in Clips)
            if (clip.Alive() && clip.Name == name) return clip;
        return Clip is { } own && own.Alive() && own.Name == name ? own : null;
    }

    public bool Has(string name) => Find(name) is not null;

    public float SpeedOf(string name) => speeds.GetValueOrDefault(name, 1);
    public void SetSpeed(string name, float speed) => speeds[name] = speed;

    /// <summary>The speed of all clips.</summary>
    public void SetSpeed(float speed)
    {
        foreach (var clip in Clips) speeds[clip.Name] = speed;
        if (Clip.Alive()) speeds[Clip.Name] = speed;
    }

    /// <summary>The default clip, or the one of that name; false when there is none.</summary>
    public bool Play(string name = "")
    {
        var clip = name.Length == 0 ? Clip.OrNull() : Find(name);
        if (clip is null) return false;
        // A clip still under way goes on untouched; one that doesn't loop and has reached 1 starts
        // over. A negative speed starts at 1 instead of 0.
        if (ReferenceEquals(playing, clip) && (clip.Loops || time < 1)) return true;
        (playing, time) = (clip, SpeedOf(clip.Name) < 0 ? 1 : 0);
        Show();
        return true;
    }

    public void Stop()
    {
        playing = null;
        time = 0;
    }

    /// <summary>Shows a clip at a time without playing on.</summary>
    public void Sample(AnimationClip clip, float seconds)
    {
        rig ??= NewRig();
        rig.Rest();
        // SecondsAt wants passes. For a clip of 1 second, 2.5 seconds give 0.5 if it loops and 1
        // if not.
        rig.Apply(clip, clip.SecondsAt(seconds / clip.Length), 1);
        rig.Finish();
    }

    Rig NewRig()
    {
        var made = new Rig(Transform, Skeleton.OrNull());
        if (made.Pose is not null)
            foreach (var renderer in Owner.FindAllBelow<SkinnedRenderer>(true)) (renderer.Pose, renderer.PoseRoot) = (made.Pose, Transform);
        return made;
    }

    void Show()
    {
        if (playing.OrNull() is { } clip) Sample(clip, time * clip.Length);
    }

    public override void OnEnabled()
    {
        AnimationModule.Current.Add(this);
        if (PlayOnStart && playing is null) Play();
    }

    public override void OnDisabled()
    {
        AnimationModule.Current.Remove(this);
        // Disabling the component alone keeps clip and time, so it goes on from there later.
        if (!Owner.ActiveInScene) Stop();
    }

    internal void StepFrame(float seconds)
    {
        if (playing.OrNull() is not { } clip || seconds == 0) return;
        var from = time;
        time += seconds * SpeedOf(clip.Name) / clip.Length;
        passed.Clear();
        clip.CollectEvents(from, time, passed);
        Sample(clip, time * clip.Length);
        // Going forward, CollectEvents leaves out an event at exactly the new time, so one at the
        // clip's very end needs time to pass 1 before the clip stops. Comparing with from spares a
        // clip that runs back in from outside. Stop comes before the calls, so a Play made by an
        // event isn't undone.
        if (!clip.Loops && (time > 1 && time > from || time < 0 && time < from)) Stop();
        for (var i = 0; i < passed.Count && !Gone && Running; i++) Owner.Tell(passed[i].Method, passed[i].Text);
    }
}
