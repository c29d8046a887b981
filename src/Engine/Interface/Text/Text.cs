namespace Engine;

/// <summary>Shows a text with tags; see <see cref="TextGenerator"/> for what they do and where its vertices lie.</summary>
public class Text : Graphic, ILayoutElement
{
    string value = "";
    Font? font;
    TextGenerator? generator, layoutGenerator;
    float measuredWidth = -1, measuredHeight = -1;
    Vector2 measuredFor;

    /// <summary>Holds back the notice that the glyphs were packed anew; set while a class builds its mesh.</summary>
    protected bool HoldsGlyphNotice { get; set; }

    public virtual string Value
    {
        get => value;
        set
        {
            value ??= "";
            if (this.value == value) return;
            this.value = value;
            Changed();
        }
    }

    /// <summary>The engine's default font unless set.</summary>
    public Font Font
    {
        get => font.OrNull() ?? Font.Default;
        set
        {
            if (ReferenceEquals(font, value)) return;
            font = value;
            Changed();
        }
    }

    public int FontSize { get; set => Set(ref field, Math.Clamp(value, 1, 300)); } = 20;
    public FontStyle FontStyle { get; set => Set(ref field, value); }
    public Align Align { get; set => Set(ref field, value); }
    /// <summary>A multiple of the line's height.</summary>
    public float LineSpacing { get; set => Set(ref field, value); } = 1;
    public bool RichText { get; set => Set(ref field, value); } = true;
    /// <summary>Chooses the largest size between the two limits at which the text fits.</summary>
    public bool BestFit { get; set => Set(ref field, value); }
    public int MinSize { get; set => Set(ref field, value); } = 10;
    public int MaxSize { get; set => Set(ref field, value); } = 40;
    public HorizontalOverflow HorizontalOverflow { get; set => Set(ref field, value); }
    public VerticalOverflow VerticalOverflow { get; set => Set(ref field, value); }

    /// <summary>What is laid out and measured: the value, where a class doesn't make another text of it.</summary>
    protected virtual string Shown => value;

    private protected override void Changed()
    {
        measuredWidth = measuredHeight = -1;
        if (Filled) return;
        SetVerticesDirty();
        SetLayoutDirty();
    }

    /// <summary>The one that the mesh is built from.</summary>
    public TextGenerator Generator => generator ??= new();
    /// <summary>The one that measures, so that measuring leaves the mesh's alone.</summary>
    public TextGenerator LayoutGenerator => layoutGenerator ??= new();

    public override Texture? MainTexture => GlyphAtlas.Current.Texture;

    /// <summary>Pixels of the rasterised size for one canvas unit.</summary>
    public float PixelsPerUnit => Canvas is { } canvas ? canvas.PixelsPerUnit : 1;

    /// <summary>The settings with which this text fills an area.</summary>
    public TextSettings GetSettings(Vector2 area) => new()
    {
        Font = Font, FontSize = FontSize, FontStyle = FontStyle, Color = Color, Align = Align, LineSpacing = LineSpacing, RichText = RichText,
        BestFit = BestFit, MinSize = MinSize, MaxSize = MaxSize, HorizontalOverflow = HorizontalOverflow, VerticalOverflow = VerticalOverflow,
        Area = area, Pivot = Node.Pivot, PixelsPerUnit = PixelsPerUnit,
    };

    /// <summary>The point of a rectangle at which the alignment holds a text, as a fraction.</summary>
    public static Vector2 PivotOf(Align align) => new((int)align % 3 * 0.5f, 1 - (int)align / 3 * 0.5f);

    protected override void OnBuildMesh(MeshBuilder mesh) => AddText(mesh, Shown);

    /// <summary>Lays a text out in the rectangle and adds its quads: character i starts at vertex 4·i of the mesh.</summary>
    protected void AddText(MeshBuilder mesh, string shown)
    {
        var held = HoldsGlyphNotice;
        HoldsGlyphNotice = true;
        var settings = GetSettings(Node.Size);
        Generator.Populate(shown, settings);
        HoldsGlyphNotice = held;
        AddQuads(mesh, Generator.VertexSpan, 1 / settings.PixelsPerUnit);
    }

    /// <summary>Adds the generator's vertices without the closing four, turned into canvas units.</summary>
    protected static void AddQuads(MeshBuilder mesh, ReadOnlySpan<UiVertex> vertices, float units)
    {
        for (var i = 0; i + 8 <= vertices.Length; i += 4)
        {
            var first = mesh.VertexCount;
            for (var k = 0; k < 4; k++)
            {
                var vertex = vertices[i + k];
                vertex.Position *= units;
                mesh.AddVertex(vertex);
            }
            if (vertices[i].Uv0.X == vertices[i + 2].Uv0.X) continue;
            mesh.AddTriangle(first, first + 1, first + 2);
            mesh.AddTriangle(first, first + 2, first + 3);
        }
    }

    /// <summary>Gives the letters of the mesh that was just built a dark rim, so many canvas units wide.</summary>
    public void AddRim(MeshBuilder mesh, float width)
    {
        var unit = PixelsPerUnit;
        var pixels = Math.Clamp((int)MathF.Round(width * unit), 1, 15);
        var grown = pixels / unit;
        for (var i = 0; i < Generator.CharacterCount; i++)
        {
            if (Generator.Rimmed(i, pixels) is not { } uv) continue;
            for (var k = 0; k < 4; k++)
            {
                ref var corner = ref mesh[i * 4 + k];
                corner.Position += new Vector3(k is 0 or 3 ? -grown : grown, k < 2 ? grown : -grown, 0);
                corner.Uv0 = new(k is 0 or 3 ? uv.X : uv.XMax, k < 2 ? uv.Y : uv.YMax);
            }
        }
    }

    internal void GlyphsRepacked()
    {
        if (!HoldsGlyphNotice) SetVerticesDirty();
    }

    public virtual float MinWidth => 0;
    public virtual float MinHeight => 0;
    public virtual float FlexibleWidth => -1;
    public virtual float FlexibleHeight => -1;
    public virtual int LayoutPriority => 0;

    public virtual float PreferredWidth
    {
        get
        {
            Remeasure(default);
            if (measuredWidth < 0) measuredWidth = LayoutGenerator.PreferredWidth(Shown, GetSettings(default)) / PixelsPerUnit;
            return measuredWidth;
        }
    }

    public virtual float PreferredHeight
    {
        get
        {
            Vector2 area = new(Node.Size.X, 0);
            Remeasure(area);
            if (measuredHeight < 0) measuredHeight = LayoutGenerator.PreferredHeight(Shown, GetSettings(area)) / PixelsPerUnit;
            return measuredHeight;
        }
    }

    void Remeasure(Vector2 area)
    {
        var unit = PixelsPerUnit;
        if (measuredFor.Y != unit) measuredWidth = measuredHeight = -1;
        if (area.X > 0 && measuredFor.X != area.X) measuredHeight = -1;
        measuredFor = new(area.X > 0 ? area.X : measuredFor.X, unit);
    }
}
