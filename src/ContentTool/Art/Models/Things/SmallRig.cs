using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>A handful of named bones with clips, for everything that is neither person nor animal.</summary>
sealed class SmallRig
{
    readonly Dictionary<string, Vector3> places = [];
    readonly List<AnimationClip> clips = [];

    /// <summary>Bones by name, parent ("" is the model itself) and place in the model.</summary>
    public SmallRig(params (string Name, string Parent, Vector3 Place)[] bones)
    {
        foreach (var (name, _, place) in bones) places[name] = place;
        Skeleton = new([.. bones.Select(b => b.Name)], [.. bones.Select(b => Array.FindIndex(bones, other => other.Name == b.Parent))],
            [.. bones.Select(b => b.Place - (b.Parent == "" ? Vector3.Zero : places[b.Parent]))], [.. bones.Select(_ => Quaternion.Identity)]);
    }

    public Skeleton Skeleton { get; }
    public IReadOnlyList<AnimationClip> Clips => clips;
    public Vector3 this[string bone] => places[bone];
    public int Bone(string bone) => Skeleton.IndexOf(bone);

    /// <summary>What a moment of a clip may change.</summary>
    public sealed class Moment(Skeleton skeleton, Vector3[] positions, Quaternion[] rotations, Vector3[] scales)
    {
        public void Turn(string bone, float x, float y = 0, float z = 0) => rotations[skeleton.IndexOf(bone)] = Geo.FromEuler(x, y, z);
        public void Move(string bone, float x, float y, float z) => positions[skeleton.IndexOf(bone)] += new Vector3(x, y, z);
        public void Size(string bone, float size) => Size(bone, size, size, size);
        public void Size(string bone, float x, float y, float z) => scales[skeleton.IndexOf(bone)] = new(x, y, z);
    }

    public SmallRig Clip(string name, float seconds, bool loops, Action<float, Moment> pose)
    {
        clips.Add(Tracks.Sample(name, seconds, loops, Skeleton, (t, positions, rotations, scales) => pose(t, new(Skeleton, positions, rotations, scales))));
        return this;
    }

    /// <summary>Several names for one movement.</summary>
    public SmallRig Clip(string[] names, float seconds, bool loops, Action<float, Moment> pose)
    {
        foreach (string name in names) Clip(name, seconds, loops, pose);
        return this;
    }
}
