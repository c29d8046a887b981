/*
 * Sets out text samples in two columns: wrapping, tags, placeholders and effects on the left,
 * alignments and sizes on the right. Fill places them all by hand around the centre of the root.
 * AddPlaceholders reads the finished geometry of a text to put boxes on its quad tags, and
 * TwoColors recolours a text's mesh as it is built.
 */
namespace Client;

/// <summary>Latin and Chinese texts with tags, wrapping, placeholders and alignment.</summary>
public sealed class TextScene : InterfaceScene
{
    protected override void Fill(RectNode root)
    {
        AddPanel(root, "left", -284, 0, 540, 610, Paper);
        AddPanel(root, "right", 284, 0, 540, 610, Paper);
        AddText(root, "Text 文字", -284, 270, 500, 40, 30);
        AddText(root, "Plain words wrap at blanks, and averyverylongwordthatfitsnowhereatallbreaksinsideofitselfsomewhere.", -284, 205, 500, 80);
        AddText(root, "中文在任意两个字之间换行，也可以与 Latin words 混排；标点跟在字后面。勇士们，准备战斗！", -284, 125, 500, 80);
        AddText(root, "<b>bold</b> <i>italic</i> <b><i>both</i></b> <color=#C03020>red <size=30>large</size> red</color> <color=blue>blue</color> <b>粗体</b> <i>斜体</i>", -284, 50, 500, 50);
        AddText(root, "Unclosed <b>and <unknown>tags</unknown> show as typed", -284, 5, 500, 30);

        var badge = AddText(root, "Level <quad size=24 width=2 /> 12 <quad size=40/> reached 达到", -284, -45, 500, 50);
        AddPlaceholders(badge);

        AddText(root, "Cut where the area ends: one two three four five six seven eight nine ten eleven twelve thirteen fourteen fifteen sixteen seventeen eighteen", -284, -110, 500, 50);
        var best = AddText(root, "Best fit 自动大小", -284, -175, 500, 60);
        (best.BestFit, best.MaxSize) = (true, 60);
        var shadow = AddText(root, "Gradient 渐变色", -284, -245, 500, 60, 44, Align.Center, Color.White);
        shadow.Owner.AddComponent<TwoColors>();

        AddText(root, "Alignment 对齐", 284, 280, 500, 30);
        // Column is i % 3 and row i / 3 in whole numbers: 5 gives column 2, row 1, thus x 454 and
        // y 125. The casts need Align to run from 0 to 8 in reading order.
        for (int i = 0; i < 9; i++)
        {
            float x = 284 + (i % 3 - 1) * 170, y = 215 - i / 3 * 90;
            AddPanel(root, "cell", x, y, 160, 80, Color.White);
            AddText(root, $"{(Align)i}\n对齐", x, y, 150, 74, 16, (Align)i);
        }
        AddText(root, "Sizes 字号", 284, -25, 500, 30);
        int[] sizes = [10, 12, 14, 16, 18, 20, 24, 28];
        float at = -45;
        foreach (int size in sizes)
        {
            // Half a line is taken off before the text and half after it, as y is its middle: size
            // 10 stands at -55, size 12 at -72.2.
            at -= size * 0.6f + 4;
            AddText(root, $"{size}: The quick brown fox 敏捷的狐狸", 284, at, 500, size * 1.4f, size).HorizontalOverflow = HorizontalOverflow.Overflow;
            at -= size * 0.6f;
        }
    }

    // Pictures on the empty boxes that the text leaves for them.
    static void AddPlaceholders(Text text)
    {
        // The vertices read below exist only once the text has been built with its present value.
        text.Rebuild();
        float units = 1 / text.PixelsPerUnit;
        for (int i = text.Value.IndexOf("<quad", StringComparison.Ordinal); i >= 0; i = text.Value.IndexOf("<quad", i + 1, StringComparison.Ordinal))
        {
            // Each character of the value, tags included, has four vertices, and a quad's box sits
            // at its "<". In "Level <quad" that is index 6, so corners 25 and 27.
            Vector3 topRight = text.Generator.Vertices[i * 4 + 1].Position * units, bottomLeft = text.Generator.Vertices[i * 4 + 3].Position * units;
            var middle = (topRight + bottomLeft) / 2;
            Box(text.Transform, "picture", middle.X, middle.Y, topRight.X - bottomLeft.X, topRight.Y - bottomLeft.Y).Owner.AddComponent<Image>().Color = new(0.9f, 0.6f, 0.2f);
        }
    }
}

/// <summary>Colours the upper and lower corners of each quad.</summary>
public sealed class TwoColors : MeshModifier
{
    public override void ModifyMesh(MeshBuilder mesh)
    {
        // Relies on four vertices per quad, the upper two first; the colour they had is replaced.
        for (int i = 0; i < mesh.VertexCount; i++)
            mesh[i].Color = i % 4 < 2 ? new Color(1, 0.85f, 0.3f) : new Color(0.85f, 0.2f, 0.1f);
    }
}
