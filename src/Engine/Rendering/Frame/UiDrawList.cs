namespace Engine;

/// <summary>Triangles of one canvas that are drawn in one go: one material, texture and clip rectangle.</summary>
public struct UiBatch
{
    /// <summary>The range in the list's indices.</summary>
    public int First, Count;
    /// <summary>Null takes the interface's own.</summary>
    public Material? Material;
    /// <summary>Goes into "_MainTex"; null is white.</summary>
    public Texture? Texture;
    /// <summary>In the canvas's own space; drawn only inside when <see cref="Clipped"/> is set.</summary>
    public Rect Clip;
    public bool Clipped;
    /// <summary>A finished mesh in place of the range, with its place in the canvas.</summary>
    public Mesh? Mesh;
    public Matrix4x4 Place;
}

/// <summary>
/// What a canvas hands to the cameras. It keeps the list, refills it when its graphics change and calls <see cref="Apply"/>.
/// Shown from <see cref="Show"/> to <see cref="Hide"/>, by every camera that sees its layer.
/// </summary>
public sealed class UiDrawList(Transform place)
{
    public UiVertex[] Vertices = new UiVertex[64];
    public int VertexCount;
    public int[] Indices = new int[96];
    public int IndexCount;
    public UiBatch[] Batches = new UiBatch[8];
    public int BatchCount;

    /// <summary>The canvas: its matrix is read when it is drawn.</summary>
    public Transform Place { get; } = place;
    public int Layer;
    public int SortingLayer;
    public int SortingOrder;
    /// <summary>Breaks ties between canvases of one order, such as nested ones: the greater is above.</summary>
    public int Sequence;
    /// <summary>Only this camera shows it, when set.</summary>
    public Camera? Camera;

    internal int Revision;
    internal object? Card;
    internal bool Shown;

    /// <summary>To be called after each refill.</summary>
    public void Apply() => Revision++;

    public void Clear()
    {
        Array.Clear(Batches, 0, BatchCount);
        VertexCount = IndexCount = BatchCount = 0;
    }

    public void Show() => Runtime.Current.Module<RenderModule>().Show(this);
    public void Hide() => Runtime.Current.Module<RenderModule>().Hide(this);

    /// <summary>Appends vertices; returns the number of the first.</summary>
    public int Add(ReadOnlySpan<UiVertex> vertices)
    {
        if (VertexCount + vertices.Length > Vertices.Length) Array.Resize(ref Vertices, Math.Max(Vertices.Length * 2, VertexCount + vertices.Length));
        vertices.CopyTo(Vertices.AsSpan(VertexCount));
        int first = VertexCount;
        VertexCount += vertices.Length;
        return first;
    }

    /// <summary>Appends indices, each raised by the number of the first vertex they belong to.</summary>
    public void Add(ReadOnlySpan<int> indices, int firstVertex)
    {
        if (IndexCount + indices.Length > Indices.Length) Array.Resize(ref Indices, Math.Max(Indices.Length * 2, IndexCount + indices.Length));
        foreach (int i in indices) Indices[IndexCount++] = i + firstVertex;
    }

    public void Add(in UiBatch batch)
    {
        if (BatchCount == Batches.Length) Array.Resize(ref Batches, BatchCount * 2);
        Batches[BatchCount++] = batch;
    }
}
