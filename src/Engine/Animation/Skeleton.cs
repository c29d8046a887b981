namespace Engine;

/// <summary>The bones of a model at rest, parents before children. Most of them exist only here: an object below the animator with a bone's name follows it.</summary>
public sealed class Skeleton : EngineObject
{
    const uint Mark = 0x314C4B53; // "SKL1"

    readonly Dictionary<string, int> places = [];

    static Skeleton() => Assets.Register<Skeleton>(static data => Read(data.Bytes), "skeleton");

    /// <summary>The parent is a place in the same lists; −1 is the animator's object.</summary>
    public Skeleton(string[] bones, int[] parents, Vector3[] positions, Quaternion[] rotations, Vector3[]? scales = null)
    {
        scales ??= [.. Enumerable.Repeat(Vector3.One, bones.Length)];
        if (parents.Length != bones.Length || positions.Length != bones.Length || rotations.Length != bones.Length || scales.Length != bones.Length)
            throw new ArgumentException("Each bone needs one parent, position, rotation and scale");
        for (var i = 0; i < parents.Length; i++)
            if (parents[i] < -1 || parents[i] >= i) throw new ArgumentException($"The parent of {bones[i]} has to stand before it");
        (Bones, Parents, Positions, Rotations, Scales) = (bones, parents, positions, rotations, scales);
        for (var i = 0; i < bones.Length; i++) places.TryAdd(bones[i], i);
    }

    public string[] Bones { get; }
    public int[] Parents { get; }
    public Vector3[] Positions { get; }
    public Quaternion[] Rotations { get; }
    public Vector3[] Scales { get; }

    /// <summary>−1 when there is no such bone.</summary>
    public int IndexOf(string bone) => places.TryGetValue(bone, out var place) ? place : -1;

    /// <summary>From each bone's space at rest to that of the animator's object. Their inverses are the bind poses of a mesh.</summary>
    public Matrix4x4[] RestPose() => Compose(Positions, Rotations, Scales);

    /// <summary>The same for a moment of a clip. For tools that bake poses; animators have a way that allocates nothing.</summary>
    public Matrix4x4[] PoseAt(AnimationClip clip, float seconds)
    {
        var (positions, rotations, scales) = ((Vector3[])Positions.Clone(), (Quaternion[])Rotations.Clone(), (Vector3[])Scales.Clone());
        var at = clip.SecondsAt(seconds / clip.Length) * clip.Rate;
        foreach (var track in clip.Bones)
        {
            if (IndexOf(track.Name) is not (>= 0 and var bone)) continue;
            if (track.Positions.Length > 0) positions[bone] = Rig.Sample(track.Positions, at);
            if (track.Rotations.Length > 0) rotations[bone] = Rig.Sample(track.Rotations, at);
            if (track.Scales.Length > 0) scales[bone] = Rig.Sample(track.Scales, at);
        }
        return Compose(positions, rotations, scales);
    }

    Matrix4x4[] Compose(Vector3[] positions, Quaternion[] rotations, Vector3[] scales)
    {
        var pose = new Matrix4x4[Bones.Length];
        for (var i = 0; i < pose.Length; i++)
        {
            pose[i] = Rig.Compose(positions[i], rotations[i], scales[i]);
            if (Parents[i] >= 0) pose[i] *= pose[Parents[i]];
        }
        return pose;
    }

    public static Skeleton Read(ReadOnlyMemory<byte> data)
    {
        var reader = new DataReader(data);
        if (reader.Word() != Mark) throw new InvalidDataException("This is no skeleton");
        var bones = new string[reader.Count(4)];
        for (var i = 0; i < bones.Length; i++) bones[i] = reader.Text();
        try { return new(bones, reader.Array<int>(), reader.Array<Vector3>(), reader.Array<Quaternion>(), reader.Array<Vector3>()); }
        catch (ArgumentException e) { throw new InvalidDataException(e.Message); }
    }

    public byte[] ToBytes()
    {
        var writer = new DataWriter();
        writer.Word(Mark);
        writer.Word((uint)Bones.Length);
        foreach (var bone in Bones) writer.Text(bone);
        writer.Array<int>(Parents);
        writer.Array<Vector3>(Positions);
        writer.Array<Quaternion>(Rotations);
        writer.Array<Vector3>(Scales);
        return writer.ToBytes();
    }
}
