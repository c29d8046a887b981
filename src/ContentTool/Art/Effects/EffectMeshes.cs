using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>The meshes that effects share.</summary>
static class EffectMeshes
{
    /// <summary>A flat half-moon that opens to +z; its texture runs from one end to the other.</summary>
    public static Mesh Crescent()
    {
        const int steps = 14;
        var vertices = new List<MeshVertex>();
        var indices = new List<int>();
        for (int i = 0; i <= steps; i++)
        {
            float t = i / (float)steps;
            var (sin, cos) = MathF.SinCos((t - 0.5f) * 2.9f);
            float inner = 0.62f + 0.3f * MathF.Pow(MathF.Abs(t - 0.5f) * 2, 2);
            vertices.Add(new(new(sin * inner, 0, cos * inner), Vector3.UnitY, new(t, 0)));
            vertices.Add(new(new(sin, 0, cos), Vector3.UnitY, new(t, 1)));
            if (i < steps) indices.AddRange([i * 2, i * 2 + 1, i * 2 + 3, i * 2, i * 2 + 3, i * 2 + 2]);
        }
        return new([.. vertices], [.. indices]) { Name = "crescent" };
    }

    public static Mesh Shard()
    {
        var s = new Sculptor();
        Ring[] rings =
        [
            new(new(0, -0.1f, 0), 0.16f, 0.13f, Color.White),
            new(new(0.02f, 0.4f, 0), 0.12f, 0.1f, Color.White),
            new(new(-0.02f, 1, 0.03f), 0.001f, 0.001f, Color.White),
        ];
        s.Tube(rings, 5, crease: 20);
        return s.ToMesh("shard");
    }

    /// <summary>Two crossed strips of length 1 along +z.</summary>
    public static Mesh Beam()
    {
        var vertices = new List<MeshVertex>();
        var indices = new List<int>();
        foreach (var side in new[] { new Vector3(0.7f, 0.7f, 0), new Vector3(0.7f, -0.7f, 0) })
        {
            int v = vertices.Count;
            foreach (var (z, u) in new[] { (0f, 0f), (1f, 1f) })
            {
                vertices.Add(new(new Vector3(0, 0, z) - side * 0.22f, Vector3.UnitY, new(u, 0)));
                vertices.Add(new(new Vector3(0, 0, z) + side * 0.22f, Vector3.UnitY, new(u, 1)));
            }
            indices.AddRange([v, v + 1, v + 3, v, v + 3, v + 2]);
        }
        return new([.. vertices], [.. indices]) { Name = "beam" };
    }
}
