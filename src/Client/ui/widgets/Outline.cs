namespace Client;

/// <summary>A dark rim around a graphic, so that a text reads on any ground.</summary>
public sealed class Outline : MeshModifier
{
    static readonly Vector2[] corners = [new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)];

    public Color Color { get; set { field = value; Touch(); } } = new(0.04f, 0.06f, 0.1f, 0.75f);
    public float Width { get; set { field = value; Touch(); } } = 1;

    public override void ModifyMesh(MeshBuilder mesh)
    {
        int vertices = mesh.VertexCount, indices = mesh.IndexCount;
        // What is added later lies on top, so the graphic itself comes last.
        for (int copy = 1; copy <= corners.Length; copy++)
        {
            for (int i = 0; i < vertices; i++) mesh.AddVertex(mesh[i]);
            for (int i = 0; i < indices; i += 3)
                mesh.AddTriangle(mesh.Indices[i] + copy * vertices, mesh.Indices[i + 1] + copy * vertices, mesh.Indices[i + 2] + copy * vertices);
        }
        for (int i = 0; i < corners.Length * vertices; i++)
        {
            ref var vertex = ref mesh[i];
            vertex.Position += new Vector3(corners[i / vertices] * Width, 0);
            vertex.Color = (Color32)Color.WithAlpha(Color.A * vertex.Color.A / 255f);
        }
    }
}
