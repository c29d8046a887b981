/*
 * Builds the small models that particles can show and returns them in one array.
 * EffectBuilder.Build writes each to the shared folder under its Name, and Emitter.Write puts its
 * Mesh into such a path, so the names here must match those that emitters use. Flat shapes are put
 * together from vertices and triangle indices, solid ones from the rings and bars of a Sculptor.
 * The methods share no state.
 */
using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>The meshes that effects share.</summary>
static class EffectMeshes
{
    public static Mesh[] All() => [Crescent(), Shard(), Thorn(), Beam(), Sword(), Arrow(), Rock(), Shield(), Tile()];

    /// <summary>A flat square of length 1.</summary>
    static Mesh Tile()
    {
        Vector2[] corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
        // A corner is its own texture coordinate and, less 0.5, its place: (0, 1) lies at (-0.5,
        // 0, 0.5). Both triangles turn the same way, so that they face +y like the normals.
        return new([.. corners.Select(c => new MeshVertex(new(c.X - 0.5f, 0, c.Y - 0.5f), Vector3.UnitY, c))], [0, 1, 2, 0, 2, 3]) { Name = "tile" };
    }

    /// <summary>A flat half-moon that opens to +z; its texture runs from one end to the other.</summary>
    static Mesh Crescent()
    {
        const int steps = 14;
        var vertices = new List<MeshVertex>();
        var indices = new List<int>();
        for (int i = 0; i <= steps; i++)
        {
            float t = i / (float)steps;
            // The angle runs from -1.45 to 1.45 radians, about 83 degrees to either side of +z.
            var (sin, cos) = MathF.SinCos((t - 0.5f) * 2.9f);
            // The inner edge is at 0.62 in the middle and at 0.92 at both ends, so the band
            // narrows from 0.38 to 0.08.
            float inner = 0.62f + 0.3f * MathF.Pow(MathF.Abs(t - 0.5f) * 2, 2);
            vertices.Add(new(new(sin * inner, 0, cos * inner), Vector3.UnitY, new(t, 0)));
            vertices.Add(new(new(sin, 0, cos), Vector3.UnitY, new(t, 1)));
            // Each step joins its inner and outer vertex to the next pair; the last step has no
            // next pair and adds no triangles.
            if (i < steps) indices.AddRange([i * 2, i * 2 + 1, i * 2 + 3, i * 2, i * 2 + 3, i * 2 + 2]);
        }
        return new([.. vertices], [.. indices]) { Name = "crescent" };
    }

    /// <summary>
    /// Stands along y, slightly crooked because the ring centres shift; the tiny last ring makes
    /// the point.
    /// </summary>
    static Mesh Shard()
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

    static Mesh Thorn()
    {
        var s = new Sculptor();
        Ring[] rings = [new(new(0, 0, 0.35f), 0.001f, 0.001f, Color.White), new(new(0, 0, -0.1f), 0.1f, 0.1f, Color.White), new(new(0, 0, -0.4f), 0.05f, 0.05f, Color.White)];
        // The axis of this tube is z, so it is given a front that lies across it, as are the other
        // tubes along z.
        s.Tube(rings, 5, front: Vector3.UnitY, crease: 20);
        return s.ToMesh("thorn");
    }

    /// <summary>Things of length 1 whose point is at the origin and leads to +z.</summary>
    static Mesh Sword()
    {
        var s = new Sculptor();
        Ring[] blade = [new(new(0, 0, 0), 0.001f, 0.001f, Color.White), new(new(0, 0, -0.12f), 0.05f, 0.012f, Color.White), new(new(0, 0, -0.76f), 0.055f, 0.016f, Color.White)];
        s.Tube(blade, 4, front: Vector3.UnitY, crease: 20, turn: 0);
        // The guard sits just behind the blade's last ring at -0.76, and the grip goes on from
        // there to -1, which makes the length 1.
        s.Bar(new(-0.14f, 0, -0.78f), new(0.14f, 0, -0.78f), 0.035f, 0.04f, Color.White);
        s.Bar(new(0, 0, -0.78f), new(0, 0, -1), 0.024f, 0.024f, Color.White);
        return s.ToMesh("sword");
    }

    static Mesh Arrow()
    {
        var s = new Sculptor();
        Ring[] point = [new(new(0, 0, 0), 0.001f, 0.001f, Color.White), new(new(0, 0, -0.16f), 0.045f, 0.045f, Color.White)];
        s.Tube(point, 4, front: Vector3.UnitY, crease: 20, turn: 0);
        // The shaft begins at -0.14, inside the point that ends at -0.16, so no gap shows between
        // them.
        s.Bar(new(0, 0, -0.14f), new(0, 0, -1), 0.014f, 0.014f, Color.White);
        s.Bar(new(-0.06f, 0, -0.9f), new(0.06f, 0, -0.9f), 0.004f, 0.08f, Color.White);
        s.Bar(new(0, -0.06f, -0.9f), new(0, 0.06f, -0.9f), 0.004f, 0.08f, Color.White);
        return s.ToMesh("arrow");
    }

    /// <summary>
    /// Reaches from the origin back to z = -0.9; shifted centres and uneven radii keep it from
    /// looking turned on a lathe.
    /// </summary>
    static Mesh Rock()
    {
        var s = new Sculptor();
        Ring[] rings =
        [
            new(new(0.02f, 0, 0), 0.12f, 0.16f, Color.White), new(new(-0.03f, 0.02f, -0.25f), 0.36f, 0.3f, Color.White),
            new(new(0.04f, -0.02f, -0.6f), 0.32f, 0.38f, Color.White), new(new(0, 0.03f, -0.9f), 0.14f, 0.12f, Color.White),
        ];
        s.Tube(rings, 6, front: Vector3.UnitY, crease: 20);
        return s.ToMesh("rock");
    }

    /// <summary>A round shield that lies flat.</summary>
    static Mesh Shield()
    {
        var s = new Sculptor();
        Ring[] rings =
        [
            new(new(0, -0.03f, 0), 0.5f, 0.5f, Color.White), new(new(0, 0.03f, 0), 0.5f, 0.5f, Color.White),
            new(new(0, 0.08f, 0), 0.3f, 0.3f, Color.White), new(new(0, 0.17f, 0), 0.08f, 0.08f, Color.White),
        ];
        // The first two rings have the same radius and make the upright rim; the others rise to
        // the boss.
        s.Tube(rings, 10, crease: 20);
        return s.ToMesh("shield");
    }

    /// <summary>Two crossed strips of length 1 along +z.</summary>
    static Mesh Beam()
    {
        var vertices = new List<MeshVertex>();
        var indices = new List<int>();
        foreach (var side in new[] { new Vector3(0.7f, 0.7f, 0), new Vector3(0.7f, -0.7f, 0) })
        {
            // Indices count from the strip's own first vertex: 0 for the first strip, 4 for the
            // second.
            int v = vertices.Count;
            foreach (var (z, u) in new[] { (0f, 0f), (1f, 1f) })
            {
                // The strips lean 45 degrees to either side, so when one is seen edge-on the other
                // is broad. Each is about 0.44 wide, and u runs along z.
                vertices.Add(new(new Vector3(0, 0, z) - side * 0.22f, Vector3.UnitY, new(u, 0)));
                vertices.Add(new(new Vector3(0, 0, z) + side * 0.22f, Vector3.UnitY, new(u, 1)));
            }
            indices.AddRange([v, v + 1, v + 3, v, v + 3, v + 2]);
        }
        return new([.. vertices], [.. indices]) { Name = "beam" };
    }
}
