/*
 * Derives from the finished glyph corners where pictures, click areas and link underlines go, each
 * time the text's mesh is built. Each character of the shown text has four vertices, so the
 * numbers stored while parsing lead straight to its corners. Pictures go to the manager above;
 * underlines go to the HyperLink above if it is alive, else into this mesh. The boxes found here
 * are also what clicks are tested against later.
 */
namespace Client;

public sealed partial class InlineText
{
    /// <summary>How far pictures stand below the line, and how thick the lines below links are, in parts of their size.</summary>
    const float Sunk = 0.3f, Thickness = 0.07f;

    static readonly Color _underlineColor = new(123 / 255f, 224 / 255f, 135 / 255f);

    readonly Dictionary<int, List<SpriteTagInfo>> _DrawSpriteInfo = [];

    protected override void OnBuildMesh(MeshBuilder mesh)
    {
        base.OnBuildMesh(mesh);
        var units = 1 / PixelsPerUnit;
        // SetText puts the stored height back to zero, so a new text is reported even if its first
        // line is as high as before. The report itself waits for OnFrame.
        if (Generator.Lines.Count > 0 && Generator.Lines[0].Height * units is var height && height != _firstLineHeight)
        {
            _firstLineHeight = height;
            needNotifyLayout = true;
        }
        if (isContainSprite) PlaceSprites(mesh.Vertices);
        // Must come before AddUnderlines: FindBoxes takes the vertex count as the limit of the
        // characters, and extra quads would raise it.
        foreach (var link in _ListHrefInfos) FindBoxes(link, mesh.Vertices, units);
        if (_hyperLink.Alive()) HandOverUnderlines();
        else if (_ListHrefInfos.Count > 0) AddUnderlines(mesh);
    }

    void PlaceSprites(ReadOnlySpan<UiVertex> vertices)
    {
        var moved = false;
        // Lists are emptied but kept. An asset that the text no longer uses passes an empty list
        // below, which the manager ignores.
        foreach (var boxes in _DrawSpriteInfo.Values) boxes.Clear();
        foreach (var (first, sprite) in _SpriteInfo)
        {
            for (var i = 0; i < 4; i++)
            {
                // What was cut off with the end of the text shrinks to nothing.
                var corner = first + 4 <= vertices.Length ? vertices[first + i].Position - new Vector3(0, sprite._Size.Y * Sunk, 0) : default;
                if (sprite._Pos[i] == corner) continue;
                sprite._Pos[i] = corner;
                moved = true;
            }
            if (!_DrawSpriteInfo.TryGetValue(sprite._assetID, out var list)) _DrawSpriteInfo.Add(sprite._assetID, list = []);
            list.Add(sprite);
        }
        if (_InlineManager.Alive() && Canvas is { } canvas)
            foreach (var (id, list) in _DrawSpriteInfo) _InlineManager.updateMeshInfoOfAsset(id, this, list, canvas.Transform.WorldScale);
        if (moved) onSpriteSetPos?.Invoke(Owner);
    }

    void FindBoxes(HrefInfo link, ReadOnlySpan<UiVertex> vertices, float units)
    {
        link.boxes.Clear();
        var lines = Generator.Lines;
        // The first character behind the link: an endIndex of 26 gives (26 + 2) / 4 = 7, so 6 is
        // the last one read. The vertex count limits it where the end of the text was cut off.
        var end = Math.Min((link.endIndex + 2) / 4, vertices.Length / 4);
        var line = 0;
        Vector2 min = default, max = default;
        var open = false;
        for (var i = link.startIndex / 4; i < end; i++)
        {
            // A link that runs over several lines gets a box for each. Lines before the link are
            // passed here too, while nothing is open to be closed.
            while (line + 1 < lines.Count && lines[line + 1].FirstCharacter <= i)
            {
                line++;
                Close(ref open);
            }
            // Tags, blanks and breaks take no room.
            if (vertices[i * 4].Position == vertices[i * 4 + 2].Position) continue;
            // The pen's place counts along with the corners, so the box reaches down at least to
            // the pen even where the glyphs sit higher.
            var pen = Generator.Characters[i].Pen * units;
            if (!open) min = max = pen;
            open = true;
            min = Vector2.Min(min, pen);
            for (var k = 0; k < 4; k++)
            {
                var corner = vertices[i * 4 + k].Position;
                min = Vector2.Min(min, new(corner.X, corner.Y));
                max = Vector2.Max(max, new(corner.X, corner.Y));
            }
        }
        Close(ref open);

        void Close(ref bool started)
        {
            if (started) link.boxes.Add(new(min, max - min));
            started = false;
        }
    }

    Color ColorOf(HrefInfo link) => UIMiscUtils.HexToColorOr(link.linkColor, _underlineColor);

    void AddUnderlines(MeshBuilder mesh)
    {
        // A texture rectangle without size gives all four corners the same point of the "_" glyph,
        // so the line is evenly filled at any length.
        LayoutGenerator.Populate("_", GetSettings(default));
        // From the middle of the glyph, which is full everywhere.
        var full = (LayoutGenerator.Vertices[0].Uv0 + LayoutGenerator.Vertices[2].Uv0) / 2;
        foreach (var link in _ListHrefInfos)
            foreach (var box in link.boxes)
                mesh.AddQuad(new Rect(box.X, box.Y, box.Width, FontSize * Thickness), new Rect(full, default), ColorOf(link));
    }

    void HandOverUnderlines()
    {
        // A new list each time, because the HyperLink keeps it and converts its positions in
        // place. It stays null without boxes, and then the lines of the last build are taken away.
        List<UiVertex>? lines = null;
        foreach (var link in _ListHrefInfos)
            foreach (var box in link.boxes)
            {
                lines ??= [];
                var vertex = UiVertex.Default;
                vertex.Color = ColorOf(link);
                // With an offset of -1, font size 20 and a box that ends at -30, the line reaches
                // from -31 up to -29.6.
                float low = box.Y + _hyperLink!.offsetOfLine, high = low + FontSize * Thickness;
                foreach (var corner in (ReadOnlySpan<Vector2>)[new(box.X, high), new(box.XMax, high), new(box.XMax, low), new(box.X, low)])
                {
                    vertex.Position = new(corner, 0);
                    lines.Add(vertex);
                }
            }
        if (lines == null) _hyperLink!.deleteUIVertex(this);
        else _hyperLink!.addUIVertex(this, lines);
    }
}
