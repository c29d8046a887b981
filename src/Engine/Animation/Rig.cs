/*
 * Blends animation clips into arrays of local positions, rotations and scales, then turns these
 * into bone matrices and writes them to scene transforms. A round is Rest, then Apply for each
 * clip, then Finish; a later clip covers an earlier one by its weight. Bones take the first
 * boneCount places of the arrays, and transforms found by a clip's paths take the places after
 * them. Binding a clip looks its names up once and keeps the places, so that later rounds only
 * index arrays. Component fields skip the arrays: Apply sets them at once.
 */
namespace Engine;

/// <summary>What clips move below one object: the flat bones of a skeleton, ordinary transforms and fields of components.</summary>
sealed class Rig
{
    sealed class Binding(int[] bones, ValueBinding?[] values)
    {
        public readonly int[] Bones = bones;
        public readonly ValueBinding?[] Values = values;
    }

    /// <summary>
    /// ParentBone is −1 for a direct child of the root, a bone's place when the parent follows that
    /// bone, and −2 when the parent is an object that is no bone.
    /// </summary>
    readonly record struct Follower(Transform Transform, int Bone, int ParentBone);

    readonly Transform root;
    readonly Skeleton? skeleton;
    readonly Dictionary<AnimationClip, Binding> bindings = [];
    readonly Dictionary<string, int> objects = [];
    readonly Dictionary<(string, string), ValueBinding?> fields = [];
    readonly List<Follower> followers = [];
    readonly int boneCount;
    // The skeleton's bones, then the ordinary transforms.
    Vector3[] positions, scales;
    Quaternion[] rotations;
    Transform[] transforms = [];
    /// <summary>
    /// True from the moment Touch loads a transform's values into the arrays until Finish has dealt
    /// with them.
    /// </summary>
    bool[] touched = [];
    int transformCount;

    public Pose? Pose { get; }

    public Rig(Transform root, Skeleton? skeleton)
    {
        this.root = root;
        this.skeleton = skeleton;
        boneCount = skeleton?.Bones.Length ?? 0;
        (positions, rotations, scales) = (new Vector3[boneCount], new Quaternion[boneCount], new Vector3[boneCount]);
        if (skeleton is null) return;
        Pose = new(skeleton.Bones);
        Rest();
        FindFollowers(root, -1);
        // Fills the matrices and puts the followers at rest before any clip is applied.
        Finish();
    }

    public static Matrix4x4 Compose(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        var m = Matrix4x4.CreateFromQuaternion(rotation);
        // Scaling the rows of the rotation equals scale times rotation, so a point is scaled,
        // turned, then moved.
        m.M11 *= scale.X; m.M12 *= scale.X; m.M13 *= scale.X;
        m.M21 *= scale.Y; m.M22 *= scale.Y; m.M23 *= scale.Y;
        m.M31 *= scale.Z; m.M32 *= scale.Z; m.M33 *= scale.Z;
        m.Translation = position;
        return m;
    }

    void FindFollowers(Transform node, int parentBone)
    {
        for (var i = 0; i < node.ChildCount; i++)
        {
            var child = node.Child(i);
            // A model that hangs in this one has its own animator and skeleton.
            if (child.Owner.GetComponent<Animator>() is not null) continue;
            var bone = skeleton!.IndexOf(child.Owner.Name);
            if (bone >= 0) followers.Add(new(child, bone, parentBone));
            FindFollowers(child, bone >= 0 ? bone : -2);
        }
    }

    /// <summary>Lays the skeleton at rest; what clips don't move stays so.</summary>
    public void Rest()
    {
        if (skeleton is null) return;
        skeleton.Positions.CopyTo(positions, 0);
        skeleton.Rotations.CopyTo(rotations, 0);
        skeleton.Scales.CopyTo(scales, 0);
    }

    /// <summary>Lays a clip over what is there, by its weight.</summary>
    public void Apply(AnimationClip clip, float seconds, float weight)
    {
        if (weight <= 0) return;
        if (!bindings.TryGetValue(clip, out var binding)) bindings.Add(clip, binding = Bind(clip));
        // From seconds to samples: 0.5 seconds at a rate of 30 is sample 15.
        var at = seconds * clip.Rate;
        for (var i = 0; i < binding.Bones.Length; i++)
        {
            var target = binding.Bones[i];
            if (target < 0) continue;
            // Loads the transform's present values first, so that a partial weight blends from
            // them.
            if (target >= boneCount) Touch(target);
            var track = clip.Bones[i];
            if (track.Positions.Length > 0) positions[target] = Vector3.Lerp(positions[target], Sample(track.Positions, at), weight);
            if (track.Scales.Length > 0) scales[target] = Vector3.Lerp(scales[target], Sample(track.Scales, at), weight);
            if (track.Rotations.Length > 0)
            {
                var rotation = Sample(track.Rotations, at);
                rotations[target] = weight >= 1 ? rotation : Quaternion.Lerp(rotations[target], rotation, weight);
            }
        }
        for (var i = 0; i < binding.Values.Length; i++) binding.Values[i]?.Blend(clip.Values[i].At(seconds), weight);
    }

    void Touch(int target)
    {
        if (touched[target - boneCount]) return;
        touched[target - boneCount] = true;
        var t = transforms[target - boneCount];
        (positions[target], rotations[target], scales[target]) = (t.LocalPosition, t.LocalRotation, t.LocalScale);
    }

    internal static Vector3 Sample(Vector3[] samples, float at)
    {
        // At 2.25 the result lies a quarter of the way from sample 2 to sample 3; from the last
        // sample on, that one is held. The array can't be empty, which callers check first.
        var i = (int)at;
        if (i >= samples.Length - 1) return samples[^1];
        return Vector3.Lerp(samples[i], samples[i + 1], at - i);
    }

    internal static Quaternion Sample(Quaternion[] samples, float at)
    {
        var i = (int)at;
        if (i >= samples.Length - 1) return samples[^1];
        return Quaternion.Lerp(samples[i], samples[i + 1], at - i);
    }

    /// <summary>Brings the result to the renderers and to the objects that follow.</summary>
    public void Finish()
    {
        for (var i = 0; i < transformCount; i++)
        {
            // A transform that no clip moved this round keeps what other code gave it.
            if (!touched[i]) continue;
            touched[i] = false;
            var t = transforms[i];
            if (t.Gone) continue;
            t.LocalPosition = positions[boneCount + i];
            t.LocalRotation = rotations[boneCount + i];
            t.LocalScale = scales[boneCount + i];
        }
        if (skeleton is null) return;
        var matrices = Pose!.Matrices;
        var parents = skeleton.Parents;
        for (var i = 0; i < boneCount; i++)
        {
            var m = Compose(positions[i], rotations[i], scales[i]);
            // Parents stand before children, so the parent's matrix is already done; the product
            // leads from the bone's space to the root's.
            matrices[i] = parents[i] < 0 ? m : m * matrices[parents[i]];
        }
        foreach (var follower in followers)
        {
            if (follower.Transform.Gone) continue;
            var m = matrices[follower.Bone];
            // Bone matrices are relative to the root already, so its direct children need no
            // change of space.
            if (follower.ParentBone != -1)
            {
                // For −2 the parent's own transform gives the matrix. Followers are listed parents
                // first, so those above this one have been placed by now.
                var parent = follower.ParentBone >= 0 ? matrices[follower.ParentBone] : follower.Transform.Parent!.LocalToWorld * root.WorldToLocal;
                // A parent scaled to zero has no inverse; the follower then keeps its last place.
                if (!Matrix4x4.Invert(parent, out var toParent)) continue;
                m *= toParent;
            }
            if (!Matrix4x4.Decompose(m, out var scale, out var rotation, out var position)) continue;
            follower.Transform.LocalPosition = position;
            follower.Transform.LocalRotation = rotation;
            follower.Transform.LocalScale = scale;
        }
    }

    Binding Bind(AnimationClip clip)
    {
        var bones = new int[clip.Bones.Count];
        for (var i = 0; i < bones.Length; i++)
        {
            var bone = skeleton?.IndexOf(clip.Bones[i].Name) ?? -1;
            // A bone's name wins over a path; −1 means that neither was found, and Apply passes
            // over it.
            bones[i] = bone >= 0 ? bone : ObjectAt(clip.Bones[i].Path);
        }
        var values = new ValueBinding?[clip.Values.Count];
        for (var i = 0; i < values.Length; i++)
        {
            var key = (clip.Values[i].Path, clip.Values[i].Field);
            // Clips that move the same field share one binding. A null is kept too, so a field
            // that can't be bound warns only once.
            if (!fields.TryGetValue(key, out var value)) fields.Add(key, value = root.Find(key.Path) is { } target ? ValueBinding.Make(target, key.Field) : null);
            values[i] = value;
        }
        return new(bones, values);
    }

    int ObjectAt(string path)
    {
        if (objects.TryGetValue(path, out var place)) return place;
        place = -1;
        if (root.Find(path) is { } target)
        {
            if (transformCount == transforms.Length)
            {
                // Room goes from 0 to 4 to 8; the three value arrays hold the bones in front of
                // it.
                var room = Math.Max(4, transformCount * 2);
                Array.Resize(ref transforms, room);
                Array.Resize(ref touched, room);
                Array.Resize(ref positions, boneCount + room);
                Array.Resize(ref rotations, boneCount + room);
                Array.Resize(ref scales, boneCount + room);
            }
            transforms[transformCount] = target;
            place = boneCount + transformCount++;
        }
        objects.Add(path, place);
        return place;
    }
}
