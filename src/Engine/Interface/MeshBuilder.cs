using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Collects the triangles of one graphic, in its own space.</summary>
public sealed class MeshBuilder
{
    readonly List<UiVertex> vertices = [];
    readonly List<int> indices = [];

    public int VertexCount => vertices.Count;
    public int IndexCount => indices.Count;
    /// <summary>Valid until the next vertex is added.</summary>
    public Span<UiVertex> Vertices => CollectionsMarshal.AsSpan(vertices);
    public Span<int> Indices => CollectionsMarshal.AsSpan(indices);
    public ref UiVertex this[int index] => ref Vertices[index];

    public void Clear()
    {
        vertices.Clear();
        indices.Clear();
    }

    public void AddVertex(in UiVertex vertex) => vertices.Add(vertex);

    public void AddVertex(Vector3 position, Color32 color, Vector2 uv)
    {
        var vertex = UiVertex.Default;
        vertex.Position = position;
        vertex.Color = color;
        vertex.Uv0 = uv;
        vertices.Add(vertex);
    }

    public void AddTriangle(int a, int b, int c)
    {
        indices.Add(a);
        indices.Add(b);
        indices.Add(c);
    }

    /// <summary>Four corners in turn.</summary>
    public void AddQuad(ReadOnlySpan<UiVertex> corners)
    {
        var first = vertices.Count;
        vertices.AddRange(corners[..4]);
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first, first + 2, first + 3);
    }

    public void AddQuad(in UiVertex a, in UiVertex b, in UiVertex c, in UiVertex d) => AddQuad([a, b, c, d]);

    public void AddQuad(Rect place, Rect uv, Color32 color)
    {
        var first = vertices.Count;
        AddVertex(new(place.XMin, place.YMin, 0), color, new(uv.XMin, uv.YMin));
        AddVertex(new(place.XMin, place.YMax, 0), color, new(uv.XMin, uv.YMax));
        AddVertex(new(place.XMax, place.YMax, 0), color, new(uv.XMax, uv.YMax));
        AddVertex(new(place.XMax, place.YMin, 0), color, new(uv.XMax, uv.YMin));
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first, first + 2, first + 3);
    }
}

/// <summary>Changes the mesh of the graphic beside it after it was built.</summary>
public abstract class MeshModifier : UiComponent
{
    public abstract void ModifyMesh(MeshBuilder mesh);

    internal override void Run(bool running) => Touch();

    /// <summary>Makes the graphic build its mesh again; to be called when a setting changes.</summary>
    protected void Touch()
    {
        if (Transform is RectNode { Graphic: { } graphic }) graphic.SetVerticesDirty();
    }
}
