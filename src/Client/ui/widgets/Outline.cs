namespace Client;

/// <summary>A dark rim around a graphic, so that a text reads on any ground.</summary>
public sealed class Outline : MeshModifier
{
    const float LeastBrightness = 0.55f;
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
        if (Brightness(Color) >= LeastBrightness) return;
        for (int i = corners.Length * vertices; i < mesh.VertexCount; i++) Lighten(ref mesh[i].Color);
    }

    static float Brightness(Color color) => color.R * 0.3f + color.G * 0.59f + color.B * 0.11f;

    // Dark letters in a dark rim, such as the red of foes, can't be read on any ground. They keep their tone.
    static void Lighten(ref Color32 color)
    {
        Color letters = color;
        if (Brightness(letters) >= LeastBrightness) return;
        float most = Math.Max(0.01f, Math.Max(letters.R, Math.Max(letters.G, letters.B)));
        var full = new Color(letters.R / most, letters.G / most, letters.B / most);
        float bright = Brightness(full);
        color = (Color32)(bright < LeastBrightness
            ? Color.Lerp(full, Color.White, (LeastBrightness - bright) / (1 - bright))
            : Color.Lerp(letters, full, (LeastBrightness - Brightness(letters)) / (bright - Brightness(letters)))).WithAlpha(letters.A);
    }
}
