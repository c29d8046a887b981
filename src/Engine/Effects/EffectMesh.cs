/*
 * Gathers triangles for an emitter or a trail in two arrays that are kept between uses. A caller
 * clears it, adds quads, meshes or ribbon sections, and then calls Show, which hands the result to
 * the render module. Room makes space and counts the vertices, while the code that writes indices
 * counts those itself. The arrays may be longer than what is in use, so the two counters decide
 * what is drawn.
 */
namespace Engine;

/// <summary>Triangles in world space that are made anew for each camera.</summary>
sealed class EffectMesh
{
    readonly Mesh mesh = new() { Parts = [default], Name = "effect" };
    int vertices, indices;

    /// <summary>
    /// Only the counters go back; the arrays stay, so a refill of the same size allocates nothing.
    /// </summary>
    public void Clear() => vertices = indices = 0;

    /// <summary>
    /// Returns the number of the first new vertex. It has to run before the arrays are written,
    /// because growing replaces them.
    /// </summary>
    int Room(int moreVertices, int moreIndices)
    {
        if (vertices + moreVertices > mesh.Vertices.Length)
        {
            var larger = mesh.Vertices;
            // At least doubles, so that many small additions seldom copy: the first quad makes 64
            // places, the 17th makes 128.
            Array.Resize(ref larger, Math.Max(vertices + moreVertices, Math.Max(larger.Length * 2, 64)));
            mesh.Vertices = larger;
        }
        if (indices + moreIndices > mesh.Indices.Length)
        {
            var larger = mesh.Indices;
            Array.Resize(ref larger, Math.Max(indices + moreIndices, Math.Max(larger.Length * 2, 96)));
            mesh.Indices = larger;
        }
        var first = vertices;
        vertices += moreVertices;
        return first;
    }

    static MeshVertex Vertex(Vector3 at, Vector3 normal, Vector2 uv, Color32 color) => new(at, normal, uv) { Color = color };

    public void Add(Vector3 center, Vector3 right, Vector3 up, Rect uv, Color32 color)
    {
        var normal = Vector3.Cross(up, right);
        var v = Room(4, 6);
        mesh.Vertices[v] = Vertex(center - right - up, normal, uv.Min, color);
        mesh.Vertices[v + 1] = Vertex(center - right + up, normal, new(uv.XMin, uv.YMax), color);
        mesh.Vertices[v + 2] = Vertex(center + right + up, normal, uv.Max, color);
        mesh.Vertices[v + 3] = Vertex(center + right - up, normal, new(uv.XMax, uv.YMin), color);
        Quad(v, v + 1, v + 2, v + 3);
    }

    void Quad(int a, int b, int c, int d)
    {
        var into = mesh.Indices.AsSpan(indices, 6);
        (into[0], into[1], into[2], into[3], into[4], into[5]) = (a, b, c, a, c, d);
        indices += 6;
    }

    public void Add(Mesh part, Vector3 place, Quaternion turn, float size, Color32 color)
    {
        var first = Room(part.Vertices.Length, part.Indices.Length);
        for (var i = 0; i < part.Vertices.Length; i++)
        {
            ref var from = ref part.Vertices[i];
            // One size for all axes leaves the direction of a normal alone, so it is only turned.
            mesh.Vertices[first + i] = Vertex(place + turn.Rotate(from.Position * size), turn.Rotate(from.Normal), from.Uv0, color);
        }
        foreach (var i in part.Indices) mesh.Indices[indices++] = first + i;
    }

    /// <summary>One more cross-section of a ribbon, joined to the one before it unless it is the first.</summary>
    public void Ribbon(Vector3 left, Vector3 right, float u, Color32 color, bool first)
    {
        var v = Room(2, first ? 0 : 6);
        mesh.Vertices[v] = Vertex(left, Vector3.UnitY, new(u, 1), color);
        mesh.Vertices[v + 1] = Vertex(right, Vector3.UnitY, new(u, 0), color);
        // With v = 2 this joins 0, 2, 3, 1, so the section before has to be the last thing that
        // was added.
        if (!first) Quad(v - 2, v, v + 1, v - 1);
    }

    public void Add(EffectMesh other)
    {
        int from = indices, first = Room(other.vertices, other.indices);
        other.mesh.Vertices.AsSpan(0, other.vertices).CopyTo(mesh.Vertices.AsSpan(first));
        for (var i = 0; i < other.indices; i++) mesh.Indices[from + i] = first + other.mesh.Indices[i];
        indices += other.indices;
    }

    /// <summary>The mesh with all that was added since it was cleared.</summary>
    public Mesh Finish()
    {
        mesh.Parts[0] = new(0, indices);
        mesh.Used = (vertices, indices);
        mesh.Revision++;
        return mesh;
    }

    public void Show(RenderModule module, DrawPass pass, Renderer of, float distance)
    {
        if (indices == 0) return;
        var own = of.World;
        // The vertices are in world space already and the object's own matrix would move them
        // again, so it is set aside during the call.
        of.World = Matrix4x4.Identity;
        module.AddMesh(pass, of, Finish(), DrawKind.Mesh, distance, effect: this);
        of.World = own;
    }
}
