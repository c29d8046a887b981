using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One corner of a mesh, laid out as the graphics card reads it. Weights are 255ths and sum up to 255.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct MeshVertex
{
    public Vector3 Position;
    public Vector3 Normal;
    public Vector2 Uv0;
    public Vector2 Uv1;
    public Color32 Color;
    public Bones4 Bones;
    public Bones4 Weights;

    public MeshVertex(Vector3 position, Vector3 normal, Vector2 uv) =>
        (Position, Normal, Uv0, Uv1, Color) = (position, normal, uv, uv, new(255, 255, 255));
}

[StructLayout(LayoutKind.Sequential)]
public struct Bones4(byte a, byte b, byte c, byte d)
{
    public byte A = a, B = b, C = c, D = d;
}

/// <summary>A range of indices that is drawn with one material.</summary>
public readonly record struct MeshPart(int First, int Count);

/// <summary>Triangles with clockwise front faces. Shared by renderers; whoever changes the arrays calls <see cref="Apply"/>.</summary>
public sealed class Mesh : EngineObject
{
    public MeshVertex[] Vertices { get; set; } = [];
    public int[] Indices { get; set; } = [];
    public MeshPart[] Parts { get; set; } = [];
    /// <summary>The box around all vertices, in the mesh's own space.</summary>
    public Bounds Bounds { get; set; }

    /// <summary>The skeleton's bone for each bone number of the vertices.</summary>
    public string[] BoneNames { get; set; } = [];
    /// <summary>From the mesh's space to that of each bone, at rest.</summary>
    public Matrix4x4[] BindPoses { get; set; } = [];

    /// <summary>A form with fewer triangles. Renderers show it where its deviation is less than a point of the picture.</summary>
    public Mesh? Simpler { get; set; }
    /// <summary>How far a simpler form lies from the finest one, in the mesh's own space.</summary>
    public float Deviation { get; set; }

    public Mesh() { }

    public Mesh(MeshVertex[] vertices, int[] indices, params MeshPart[] parts)
    {
        (Vertices, Indices, Parts) = (vertices, indices, parts.Length > 0 ? parts : [new(0, indices.Length)]);
        Apply();
    }

    public int TriangleCount => Indices.Length / 3;

    internal object? Card;
    internal int Revision;
    /// <summary>How much of the arrays counts, where they have room for more.</summary>
    internal (int Vertices, int Indices)? Used;

    /// <summary>To be called after any change of vertices or indices: brings them to the graphics card and measures the box.</summary>
    public void Apply()
    {
        Revision++;
        if (Parts.Length == 0 && Indices.Length > 0) Parts = [new(0, Indices.Length)];
        if (Vertices.Length == 0)
        {
            Bounds = default;
            return;
        }
        Vector3 min = Vertices[0].Position, max = min;
        foreach (ref var v in Vertices.AsSpan())
        {
            min = Vector3.Min(min, v.Position);
            max = Vector3.Max(max, v.Position);
        }
        Bounds = Bounds.FromMinMax(min, max);
    }

    /// <summary>A square that faces the viewer who looks along +z.</summary>
    public static Mesh Quad(float width = 1, float height = 1)
    {
        float x = width / 2, y = height / 2;
        var n = -Vector3.UnitZ;
        return new([new(new(-x, -y, 0), n, new(0, 0)), new(new(-x, y, 0), n, new(0, 1)), new(new(x, y, 0), n, new(1, 1)), new(new(x, -y, 0), n, new(1, 0))],
            [0, 1, 2, 0, 2, 3]) { Name = "Quad" };
    }

    /// <summary>Level ground around the origin, cut into the given number of squares a side.</summary>
    public static Mesh Ground(float width, float depth, int squares = 1)
    {
        var vertices = new MeshVertex[(squares + 1) * (squares + 1)];
        var indices = new int[squares * squares * 6];
        for (int z = 0, v = 0; z <= squares; z++)
            for (int x = 0; x <= squares; x++, v++)
            {
                Vector2 uv = new((float)x / squares, (float)z / squares);
                vertices[v] = new(new((uv.X - 0.5f) * width, 0, (uv.Y - 0.5f) * depth), Vector3.UnitY, uv);
            }
        for (int z = 0, i = 0; z < squares; z++)
            for (int x = 0; x < squares; x++, i += 6)
            {
                int a = z * (squares + 1) + x, b = a + squares + 1;
                (indices[i], indices[i + 1], indices[i + 2]) = (a, b, b + 1);
                (indices[i + 3], indices[i + 4], indices[i + 5]) = (a, b + 1, a + 1);
            }
        return new(vertices, indices) { Name = "Ground" };
    }

    public static Mesh Box(Vector3 size)
    {
        var vertices = new MeshVertex[24];
        var indices = new int[36];
        ReadOnlySpan<Vector3> normals = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ];
        for (int f = 0; f < 6; f++)
        {
            var n = normals[f];
            var up = n.Y != 0 ? Vector3.UnitZ : Vector3.UnitY;
            var right = Vector3.Cross(up, -n);
            for (int c = 0; c < 4; c++)
            {
                float u = c is 2 or 3 ? 1 : 0, v = c is 1 or 2 ? 1 : 0;
                vertices[f * 4 + c] = new((n + right * (u * 2 - 1) + up * (v * 2 - 1)) * size / 2, n, new(u, v));
            }
            ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
            for (int i = 0; i < 6; i++) indices[f * 6 + i] = f * 4 + corners[i];
        }
        return new(vertices, indices) { Name = "Box" };
    }
}
