/*
 * Turns a mesh into bytes and back, together with its chain of simpler forms. Write and Read must
 * keep the same order: mark, four counts, arrays, bone names, then perhaps a deviation and the
 * next form, which takes up all that is left. Both call themselves for that form. Read gets the
 * arrays through Take, which checks the length and moves on in the file, and it tests indices,
 * parts and bones before a mesh is handed out.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Engine;

/// <summary>Meshes as bundles hold them: counts, then the arrays as they lie in memory; after them the deviation and file of a simpler form.</summary>
public static class MeshFile
{
    const int Mark = 0x3148534D; // "MSH1"
    /// <summary>
    /// The finest mesh is form 1, so at most seven simpler ones are read; this also bounds the
    /// recursion.
    /// </summary>
    const int MostForms = 8;

    public static byte[] Write(Mesh mesh)
    {
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file, Encoding.UTF8);
        writer.Write(Mark);
        writer.Write(mesh.Vertices.Length);
        writer.Write(mesh.Indices.Length);
        writer.Write(mesh.Parts.Length);
        writer.Write(mesh.BoneNames.Length);
        writer.Write(MemoryMarshal.AsBytes(mesh.Vertices.AsSpan()));
        writer.Write(MemoryMarshal.AsBytes(mesh.Indices.AsSpan()));
        writer.Write(MemoryMarshal.AsBytes(mesh.Parts.AsSpan()));
        // One count serves names and bind poses: surplus poses are left out, and fewer poses than
        // names make AsSpan throw.
        writer.Write(MemoryMarshal.AsBytes(mesh.BindPoses.AsSpan(0, mesh.BoneNames.Length)));
        foreach (var name in mesh.BoneNames) writer.Write(name);
        if (mesh.Simpler is { } simpler)
        {
            writer.Write(simpler.Deviation);
            writer.Write(Write(simpler));
        }
        return file.ToArray();
    }

    /// <summary>Raises an <see cref="InvalidDataException"/> when the file is damaged: what it names must exist.</summary>
    public static Mesh Read(ReadOnlySpan<byte> file) => Read(file, 1);

    static Mesh Read(ReadOnlySpan<byte> file, int form)
    {
        if (form > MostForms) throw new InvalidDataException("The mesh has too many forms");
        var rest = file;
        if (Take<int>(ref rest, 1)[0] != Mark) throw new InvalidDataException("This is no mesh");
        var counts = Take<int>(ref rest, 4);
        var mesh = new Mesh
        {
            Vertices = Take<MeshVertex>(ref rest, counts[0]),
            Indices = Take<int>(ref rest, counts[1]),
            Parts = Take<MeshPart>(ref rest, counts[2]),
            BindPoses = Take<Matrix4x4>(ref rest, counts[3]),
        };
        // A name takes at least its length byte, so a count above the bytes left can't be true.
        if (counts[3] > rest.Length) throw new InvalidDataException("The mesh is cut off");
        using var reader = new BinaryReader(new MemoryStream(rest.ToArray()), Encoding.UTF8);
        mesh.BoneNames = new string[counts[3]];
        for (var i = 0; i < mesh.BoneNames.Length; i++) mesh.BoneNames[i] = reader.ReadString();
        // As uint a negative index becomes huge, so one comparison covers both ends.
        foreach (var index in mesh.Indices)
            if ((uint)index >= (uint)mesh.Vertices.Length) throw new InvalidDataException("An index lies outside the mesh");
        // Subtracting keeps the test from overflowing, as First + Count could.
        foreach (var part in mesh.Parts)
            if (part.First < 0 || part.Count < 0 || part.First > mesh.Indices.Length - part.Count) throw new InvalidDataException("A part lies outside the mesh");
        // A bone number with weight 0 may point anywhere, and a mesh without bones isn't tested.
        if (counts[3] > 0)
            foreach (var v in mesh.Vertices)
                if (Lacks(v.Bones.A, v.Weights.A) || Lacks(v.Bones.B, v.Weights.B) || Lacks(v.Bones.C, v.Weights.C) || Lacks(v.Bones.D, v.Weights.D))
                    throw new InvalidDataException("A corner hangs on a bone that isn't there");
        // The box isn't in the file; Apply measures it from the vertices.
        mesh.Apply();
        // The reader had its own copy of the rest, so its position is the length of the names
        // alone.
        rest = rest[(int)reader.BaseStream.Position..];
        if (rest.Length == 0) return mesh;
        var deviation = Take<float>(ref rest, 1)[0];
        mesh.Simpler = Read(rest, form + 1);
        mesh.Simpler.Deviation = deviation;
        if (mesh.Simpler.BoneNames.Length != mesh.BoneNames.Length) throw new InvalidDataException("The forms of the mesh hang on different bones");
        return mesh;

        bool Lacks(byte bone, byte weight) => weight > 0 && bone >= mesh.BoneNames.Length;
    }

    static T[] Take<T>(ref ReadOnlySpan<byte> rest, int count) where T : unmanaged
    {
        var size = Unsafe.SizeOf<T>();
        // Dividing avoids an overflow of count * size: with 20 bytes left and items of 8, 20 / 8 =
        // 2, so a count of 3 is refused.
        if (count < 0 || count > rest.Length / size) throw new InvalidDataException("The mesh is cut off");
        var items = MemoryMarshal.Cast<byte, T>(rest[..(count * size)]).ToArray();
        rest = rest[(count * size)..];
        return items;
    }
}
