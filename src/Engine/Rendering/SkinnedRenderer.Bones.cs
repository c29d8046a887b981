/*
 * Prepares the bones of skinned meshes for drawing. AddSkinned decides by the number of bind
 * poses: none or too many are drawn as a plain mesh, one is folded into the world matrix, and the
 * rest are written by WriteBones into the pass's shared bone array. WriteBones prefers a Pose,
 * then the Bones list, then identity matrices.
 */
namespace Engine;

public sealed partial class SkinnedRenderer
{
    Pose? mappedPose;
    Mesh? mappedMesh;
    int[] map = [];

    /// <summary>Writes the bones as three vectors each, ready for the vertex shader. Returns how many vectors.</summary>
    internal int WriteBones(Span<Vector4> into)
    {
        var mesh = Mesh!;
        int count = mesh.BindPoses.Length;
        if (Pose is { } pose)
        {
            Map(mesh, pose);
            for (int i = 0; i < count; i++)
                Write(into, i, map[i] < 0 ? Matrix4x4.Identity : mesh.BindPoses[i] * pose.Matrices[map[i]]);
        }
        else if (Bones.Length > 0)
        {
            var toOwn = Transform.WorldToLocal;
            for (int i = 0; i < count; i++)
                Write(into, i, i < Bones.Length && Bones[i] is { Gone: false } bone ? mesh.BindPoses[i] * bone.LocalToWorld * toOwn : Matrix4x4.Identity);
        }
        else for (int i = 0; i < count; i++) Write(into, i, Matrix4x4.Identity);
        return count * 3;
    }

    /// <summary>
    /// Reads back the three vectors from Write and adds the constant last column. There is room for
    /// one bone only, so the mesh must have exactly one bind pose.
    /// </summary>
    internal Matrix4x4 OnlyBone()
    {
        Span<Vector4> rows = stackalloc Vector4[3];
        WriteBones(rows);
        return new(rows[0].X, rows[1].X, rows[2].X, 0, rows[0].Y, rows[1].Y, rows[2].Y, 0, rows[0].Z, rows[1].Z, rows[2].Z, 0, rows[0].W, rows[1].W, rows[2].W, 1);
    }

    void Map(Mesh mesh, Pose pose)
    {
        // Names are looked up only when another mesh or pose object comes; -1 marks a bone that
        // the pose lacks.
        if (ReferenceEquals(mesh, mappedMesh) && ReferenceEquals(pose, mappedPose)) return;
        (mappedMesh, mappedPose, map) = (mesh, pose, new int[mesh.BindPoses.Length]);
        for (int i = 0; i < map.Length; i++) map[i] = i < mesh.BoneNames.Length ? pose.IndexOf(mesh.BoneNames[i]) : -1;
    }

    static void Write(Span<Vector4> into, int bone, in Matrix4x4 m)
    {
        into[bone * 3] = new(m.M11, m.M21, m.M31, m.M41);
        into[bone * 3 + 1] = new(m.M12, m.M22, m.M32, m.M42);
        into[bone * 3 + 2] = new(m.M13, m.M23, m.M33, m.M43);
    }
}

sealed partial class RenderModule
{
    /// <summary>
    /// 16 vectors of 16 bytes make 256 bytes: with 50 vectors in use, the next skin starts at 64.
    /// </summary>
    const int MaxBones = 128, Alignment = 16;

    void AddSkinned(DrawPass pass, SkinnedRenderer r, float distance)
    {
        var mesh = r.Mesh;
        if (mesh == null) return;
        if (mesh.BindPoses.Length is 0 or > MaxBones)
        {
            AddMesh(pass, r, mesh, DrawKind.Mesh, distance);
            return;
        }
        // A single bone moves the whole as it is.
        if (mesh.BindPoses.Length == 1)
        {
            var own = r.World;
            r.World = r.OnlyBone() * own;
            AddMesh(pass, r, mesh, DrawKind.Mesh, distance);
            // World was changed only for this one AddMesh call and has to be put back, or the bone
            // would be applied again next time.
            r.World = own;
            return;
        }
        // Graphics cards want the start of each range at a multiple of 256 bytes.
        int first = (pass.BoneVectors + Alignment - 1) / Alignment * Alignment, end = first + mesh.BindPoses.Length * 3;
        if (end > pass.Bones.Length) Array.Resize(ref pass.Bones, Math.Max(pass.Bones.Length * 2, end));
        r.WriteBones(pass.Bones.AsSpan(first));
        pass.BoneVectors = end;
        AddMesh(pass, r, mesh, DrawKind.Skinned, distance, first);
    }
}
