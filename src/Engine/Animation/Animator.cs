namespace Engine;

public enum AnimatorCulling
{
    Always = 0,
    /// <summary>Time goes on, but the pose waits while no camera sees the model.</summary>
    PoseWaits = 1,
    /// <summary>Time stands still while no camera sees the model, so a clip that plays once doesn't end.</summary>
    Stops = 2,
}

/// <summary>What an animator plays on one layer. All is zero where nothing plays.</summary>
/// <param name="Hash">Of the state's name.</param>
/// <param name="Length">Seconds.</param>
/// <param name="Time">In passes: 1 after the first one, and on from there, also when the clip doesn't loop.</param>
public readonly record struct StateInfo(int Hash, bool Loops, float Length, float Time)
{
    public bool Is(string name) => Hash == Animator.HashOf(name);
}

/// <summary>Plays the states of a graph on the model below its object.</summary>
public sealed partial class Animator : Component
{
    sealed class Track
    {
        public AnimatorState? State, Next;
        public float Time, NextTime, Progress, FadeSeconds;
    }

    AnimatorGraph? graph;
    Skeleton? skeleton;
    Track[] tracks = [];
    Rig? rig;
    bool reset = true, stale;

    public AnimatorGraph? Graph
    {
        get => graph.OrNull();
        set
        {
            if (ReferenceEquals(graph, value)) return;
            var same = graph is not null && value is not null && ReferenceEquals(graph.Base, value.Base);
            graph = value;
            stale = true;
            if (!same) Begin();
        }
    }

    /// <summary>The model's bones; without one, clips move ordinary objects and fields by path.</summary>
    public Skeleton? Skeleton
    {
        get => skeleton.OrNull();
        set
        {
            if (ReferenceEquals(skeleton, value)) return;
            skeleton = value;
            rig = null;
            stale = true;
            if (Created) ShowPose();
        }
    }

    public float Speed { get; set; } = 1;
    public AnimatorCulling Culling { get; set; }

    /// <summary>There is a graph, and the object has been active.</summary>
    public bool Ready => Created && Graph is not null;
    public int LayerCount => graph is null ? 0 : graph.Base.Layers.Count;
    /// <summary>−1 for an unknown name.</summary>
    public int LayerOf(string name) => graph is null ? -1 : graph.Base.Layers.FindIndex(l => l.Name == name);

    /// <summary>The clips of all states with their names and lengths.</summary>
    public AnimationClip[] Clips => Graph?.Clips ?? [];

    /// <summary>The clip that plays on a layer; null where it is missing.</summary>
    public AnimationClip? CurrentClip(int layer = 0) => TrackAt(layer)?.State is { } state ? graph!.ClipOf(state) : null;

    /// <summary>32 bits, case-sensitive, never 0.</summary>
    public static int HashOf(string name)
    {
        var hash = 2166136261u;
        foreach (var c in name) hash = (hash ^ c) * 16777619;
        return hash == 0 ? 1 : (int)hash;
    }

    Track? TrackAt(int layer)
    {
        Prepare();
        return (uint)layer < tracks.Length ? tracks[layer] : null;
    }

    // Layers may arrive with the graph's asset, after the animator was made.
    void Prepare()
    {
        if (!reset && tracks.Length == LayerCount) return;
        if (graph is null) return;
        reset = false;
        var layers = graph.Base.Layers;
        if (tracks.Length != layers.Count)
        {
            tracks = new Track[layers.Count];
            for (var i = 0; i < tracks.Length; i++) tracks[i] = new();
        }
        for (var i = 0; i < tracks.Length; i++)
        {
            var track = tracks[i];
            (track.State, track.Next, track.Time, track.NextTime) = (layers[i].First(), null, 0, 0);
        }
    }

    /// <summary>Every layer goes back to its default state.</summary>
    void Begin()
    {
        reset = true;
        if (graph is null) tracks = [];
    }

    public StateInfo Current(int layer = 0) => TrackAt(layer) is { State: { } state } track ? InfoOf(state, track.Time) : default;
    /// <summary>The goal of a transition; all zero outside of one.</summary>
    public StateInfo Next(int layer = 0) => TrackAt(layer) is { Next: { } state } track ? InfoOf(state, track.NextTime) : default;
    public bool InTransition(int layer = 0) => TrackAt(layer)?.Next is not null;

    StateInfo InfoOf(AnimatorState state, float time)
    {
        var clip = graph!.ClipOf(state);
        return new(state.Hash, clip is { Loops: true }, LengthOf(state), time);
    }

    // A missing clip counts as one second.
    float LengthOf(AnimatorState state)
    {
        var speed = Math.Abs(state.Speed);
        return (graph!.ClipOf(state)?.Length ?? 1) / (speed > 0 ? speed : 1);
    }

    public bool HasState(int layer, int hash) => graph is not null && (uint)layer < graph.Base.Layers.Count && graph.Base.Layers[layer].Find(hash) is not null;
    public bool HasState(int layer, string name) => HasState(layer, HashOf(name));

    AnimatorState? Find(ref int layer, int hash)
    {
        Prepare();
        if (graph is null) return null;
        var layers = graph.Base.Layers;
        if (hash == 0)
        {
            layer = Math.Max(layer, 0);
            return layer < tracks.Length ? tracks[layer].State : null;
        }
        if (layer >= 0) return layer < layers.Count ? layers[layer].Find(hash) : null;
        for (var i = 0; i < layers.Count; i++)
        {
            if (layers[i].Find(hash) is not { } state) continue;
            layer = i;
            return state;
        }
        return null;
    }

    /// <summary>
    /// Plays a state; 0 is the current one. Layer −1 is the first that has it. The time is in passes, 1 shows the last pose; without
    /// one, a state that plays already goes on. An unknown state changes nothing.
    /// </summary>
    public void Play(int hash, int layer = -1, float time = float.NegativeInfinity)
    {
        if (!Owner.ActiveInScene) return;
        if (Find(ref layer, hash) is not { } state)
        {
            Miss(hash);
            return;
        }
        var track = tracks[layer];
        if (float.IsNegativeInfinity(time))
        {
            if (ReferenceEquals(track.State, state) && track.Next is null) return;
            time = 0;
        }
        (track.State, track.Time, track.Next) = (state, time, null);
        stale = true;
    }

    public void Play(string name, int layer = -1, float time = float.NegativeInfinity) => Play(HashOf(name), layer, time);

    /// <summary>Goes over to a state. The duration is a fraction of the length of the current one.</summary>
    public void CrossFade(int hash, float duration, int layer = -1, float time = 0)
    {
        if (!Owner.ActiveInScene) return;
        if (Find(ref layer, hash) is not { } state)
        {
            Miss(hash);
            return;
        }
        var track = tracks[layer];
        if (track.State is null || duration <= 0)
        {
            Play(hash, layer, float.IsFinite(time) ? time : 0);
            return;
        }
        // A transition that is mostly done counts as done, so that the pose jumps as little as can be.
        if (track.Next is { } pending && track.Progress > 0.5f) (track.State, track.Time) = (pending, track.NextTime);
        (track.Next, track.NextTime, track.Progress, track.FadeSeconds) = (state, float.IsFinite(time) ? time : 0, 0, duration * LengthOf(track.State));
        stale = true;
    }

    public void CrossFade(string name, float duration, int layer = -1, float time = 0) => CrossFade(HashOf(name), duration, layer, time);

    // Said once for all models of a graph: some code asks for the state in every frame.
    void Miss(int hash)
    {
        if (graph is null || graph.Base.Missed.Add(hash)) EngineLog.Warning($"The animator of {Owner.Path} has no state {hash:X8}.");
    }

    public override void OnEnabled()
    {
        AnimationModule.Current.Add(this);
        ShowPose();
    }

    public override void OnDisabled()
    {
        AnimationModule.Current.Remove(this);
        // Disabling the component alone only freezes it.
        if (!Owner.ActiveInScene) Begin();
    }
}
