/*
 * Simplifies a winged and a cloaked model, sends the chain of forms through the file format, and
 * measures how far the full mesh's vertices lie from each simpler surface.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace ContentTool.Tests;

public class SimplerFormTests
{
    /// <summary>Sheets are what gets lost most easily: they have two sides at one place.</summary>
    public static TheoryData<string> Models => ["cloaked", "winged"];

    [Theory, MemberData(nameof(Models))]
    public void Simpler_forms_save_triangles_and_lose_nothing_that_would_show(string model)
    {
        var made = Simplifier.WithLevels(model == "winged" ? Critters.Wings(new(new("wings", 1))).Item1.ToMesh(model)
            : HumanBody.Make(model, new(1.75f), new() { Cape = Color.Red, Trim = Color.White }));
        var read = MeshFile.Read(MeshFile.Write(made));
        int forms = 0;
        // The pair moves down the chain together, so each form is compared with the next finer
        // one, beginning with the full mesh.
        for (var (last, form) = (read, read.Simpler); form != null; (last, form) = (form, form.Simpler), forms++)
        {
            Assert.True(form.TriangleCount < last.TriangleCount * 0.9f);
            Assert.True(form.Deviation > last.Deviation);
            // Measured from the full mesh and not from the last form, so errors can't add up
            // unseen, and a lost sheet leaves its vertices far from any triangle.
            float away = read.Vertices.Max(v => Distance(form, v.Position));
            Assert.True(away < form.Deviation * 2.5f, $"{form.TriangleCount} triangles: {away} away, {form.Deviation} told");
        }
        Assert.True(forms > 1);
    }

    static float Distance(Mesh mesh, Vector3 point)
    {
        float least = float.MaxValue;
        for (int i = 0; i < mesh.Indices.Length; i += 3)
        {
            Vector3 a = mesh.Vertices[mesh.Indices[i]].Position, b = mesh.Vertices[mesh.Indices[i + 1]].Position, c = mesh.Vertices[mesh.Indices[i + 2]].Position;
            least = Math.Min(least, Math.Min(ToLine(a, b), Math.Min(ToLine(b, c), ToLine(c, a))));
            var normal = Geo.Normalized(Vector3.Cross(b - a, c - a));
            // The plane counts only if the point lies over the triangle; otherwise an edge is
            // nearest.
            if (Inside(a, b) && Inside(b, c) && Inside(c, a)) least = Math.Min(least, Math.Abs(Vector3.Dot(point - a, normal)));

            bool Inside(Vector3 from, Vector3 to) => Vector3.Dot(Vector3.Cross(to - from, point - from), normal) >= 0;
        }
        return least;

        float ToLine(Vector3 from, Vector3 to)
        {
            var way = to - from;
            // Clamping keeps the nearest place on the edge: from 0 to 2 on X, a point at X 3 gives
            // 6 / 4 = 1.5, cut to 1, the far end. The small floor avoids dividing by zero on an
            // edge without length.
            return Vector3.Distance(point, from + way * Math.Clamp(Vector3.Dot(point - from, way) / Math.Max(way.LengthSquared(), 1e-9f), 0, 1));
        }
    }
}
