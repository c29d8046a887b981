namespace Engine;

[Serializable]
public sealed class AnimatorState
{
    public string Name { get; set; } = "";
    public AnimationClip? Clip { get; set; }
    /// <summary>The name under which overrides exchange the clip. The clip's own unless set, or that of the state where the clip is missing.</summary>
    public string ClipName { get => field.Length > 0 ? field : Clip is { Name.Length: > 0 } ? Clip!.Name : Name; set; } = "";
    public float Speed { get; set; } = 1;
    public int Hash => hash != 0 ? hash : hash = Animator.HashOf(Name);
    int hash;
}

[Serializable]
public sealed class AnimatorLayer
{
    public string Name { get; set; } = "";
    /// <summary>The state to begin with; the first one when it is empty, none when it is "-".</summary>
    public string Default { get; set; } = "";
    /// <summary>How much the layer covers those before it, where its clip has tracks.</summary>
    public float Weight { get; set; } = 1;
    public List<AnimatorState> States { get; set; } = [];

    internal AnimatorState? Find(int hash)
    {
        foreach (var state in States)
            if (state.Hash == hash) return state;
        return null;
    }

    internal AnimatorState? First()
    {
        if (Default == "-") return null;
        return (Default.Length > 0 ? Find(Animator.HashOf(Default)) : null) ?? (States.Count > 0 ? States[0] : null);
    }
}

/// <summary>The states that an animator can play.</summary>
public class AnimatorGraph : DataAsset
{
    static AnimatorGraph()
    {
        Register<AnimatorGraph>();
        Assets.Register<AnimatorGraph>(static data => Parse(data.Text, data.Name) as AnimatorGraph, "animator", "asset");
    }

    public List<AnimatorLayer> Layers { get; set; } = [];

    /// <summary>States that were asked for in vain.</summary>
    internal readonly HashSet<int> Missed = [];

    /// <summary>The graph itself, or the one that overrides stand on.</summary>
    public virtual AnimatorGraph Base => this;

    internal virtual AnimationClip? ClipOf(AnimatorState state) => state.Clip.OrNull();

    /// <summary>The clips of all states, each once, as they play here.</summary>
    public AnimationClip[] Clips
    {
        get
        {
            var clips = new List<AnimationClip>();
            foreach (var layer in Base.Layers)
                foreach (var state in layer.States)
                    if (ClipOf(state) is { } clip && !clips.Contains(clip)) clips.Add(clip);
            return [.. clips];
        }
    }
}

/// <summary>A graph with some clips exchanged, by the names that they have in the base graph.</summary>
public sealed class ClipOverrides(AnimatorGraph graph) : AnimatorGraph
{
    readonly Dictionary<string, AnimationClip?> exchanged = [];

    public override AnimatorGraph Base { get; } = graph.Base;

    /// <summary>The clip that plays under this name. Setting null leaves the states that want it without a clip.</summary>
    public AnimationClip? this[string clipName]
    {
        get => exchanged.TryGetValue(clipName, out var clip) ? clip.OrNull() : Original(clipName);
        set => exchanged[clipName] = value;
    }

    /// <summary>Gives a name its original clip back.</summary>
    public void Reset(string clipName) => exchanged.Remove(clipName);
    public void Reset() => exchanged.Clear();

    /// <summary>The names that can be exchanged, in the order of the states.</summary>
    public string[] ClipNames => [.. Base.Layers.SelectMany(l => l.States).Select(s => s.ClipName).Distinct()];

    AnimationClip? Original(string clipName)
    {
        foreach (var layer in Base.Layers)
            foreach (var state in layer.States)
                if (state.ClipName == clipName) return state.Clip.OrNull();
        return null;
    }

    internal override AnimationClip? ClipOf(AnimatorState state) =>
        exchanged.TryGetValue(state.ClipName, out var clip) ? clip.OrNull() : state.Clip.OrNull();
}
