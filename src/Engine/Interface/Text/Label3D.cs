/*
 * Lays a string out as textured quads in the object's own space and hands them to the renderer as
 * a mesh. Setters only mark the label as changed; the mesh is rebuilt when its bounds are read or
 * it is collected for drawing. A repacked glyph atlas forces a rebuild too, because the texture
 * coordinates in the mesh point into it.
 */
namespace Engine;

/// <summary>A text that stands in space. Its pivot is the object's place.</summary>
public sealed class Label3D : Renderer
{
    readonly TextGenerator generator = new();
    readonly Mesh mesh = new() { Name = "Label" };
    bool dirty = true;
    int packing;

    public string Value { get; set => Set(ref field, value ?? ""); } = "";
    public Font Font { get => field ?? Engine.Font.Default; set => Set(ref field, value); } = null!;
    /// <summary>How finely the glyphs are drawn; with <see cref="UnitsPerPixel"/> it gives the height in space.</summary>
    public int FontSize { get; set => Set(ref field, Math.Clamp(value, 1, 200)); } = 32;
    public FontStyle FontStyle { get; set => Set(ref field, value); }
    public float UnitsPerPixel { get; set => Set(ref field, value); } = 0.01f;
    public Color Color { get; set => Set(ref field, value); } = Color.White;
    public Align Align { get; set => Set(ref field, value); } = Align.Center;

    /// <summary>
    /// An equal value returns early and keeps the mesh; several changes between two draws cost one
    /// rebuild.
    /// </summary>
    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        dirty = true;
    }

    [NotCopied] public override Bounds LocalBounds
    {
        get
        {
            Build();
            return mesh.Bounds;
        }
        // Bounds follow from the text, so an assigned value is ignored.
        set { }
    }

    internal override bool Empty => Value.Length == 0;

    internal override void Collect(RenderModule module, DrawPass pass, Camera camera, float distance)
    {
        Build();
        // Must follow the build, which can queue glyphs that have no pixels in the atlas yet.
        GlyphAtlas.Current.Paint();
        MaterialValues.SetTexture("_MainTex", GlyphAtlas.Current.Texture);
        if (SharedMaterial == null) SharedMaterial = module.LabelMaterial;
        module.AddMesh(pass, this, mesh, DrawKind.Mesh, distance);
    }

    void Build()
    {
        if (!dirty && packing == GlyphAtlas.Current.Packing) return;
        dirty = false;
        generator.Populate(Value, new(Font, FontSize)
        {
            FontStyle = FontStyle, Color = Color, Align = Align, Pivot = Text.PivotOf(Align),
            HorizontalOverflow = HorizontalOverflow.Overflow, VerticalOverflow = VerticalOverflow.Overflow,
        });
        // Read after the layout, since placing glyphs can itself repack the atlas and raise this
        // number.
        packing = GlyphAtlas.Current.Packing;
        var from = generator.VertexSpan;
        var vertices = new MeshVertex[from.Length];
        var indices = new int[from.Length / 4 * 6];
        // Scales pixels to space: at 0.01, 32 pixels become 0.32 units.
        for (int i = 0; i < vertices.Length; i++)
            vertices[i] = new(from[i].Position * UnitsPerPixel, -Vector3.UnitZ, from[i].Uv0) { Color = from[i].Color };
        // Two triangles share corners 0 and 2 of each quad: quad 1 gets 4, 5, 6 and 4, 6, 7.
        for (int q = 0; q < from.Length / 4; q++)
            for (int c = 0; c < 6; c++) indices[q * 6 + c] = q * 4 + (c switch { 0 or 3 => 0, 1 => 1, 2 or 4 => 2, _ => 3 });
        (mesh.Vertices, mesh.Indices, mesh.Parts) = (vertices, indices, [new(0, indices.Length)]);
        mesh.Apply();
    }
}
