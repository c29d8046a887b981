/*
 * Fills a left panel with InlineText samples and a right one with TextPic samples. Pictures makes
 * the node that the inline texts need, AddRich puts a text below it and AddPicture adds a line on
 * the right. The click handlers of the inline texts all write to one label, told, which therefore
 * has to exist before them.
 */
namespace Client;

/// <summary>Texts with links, small pictures that move and pictures from files. A click tells what it hit.</summary>
public sealed class RichTextScene : InterfaceScene
{
    const string Story =
        "[hyperlk_3$Ann&7#<color=#6cdce0>Ann</color>] found [hyperlk_1$1001$2#<color=#599ced>【A loaf of bread that is so long that it ends on the next line】</color>] "
        + "in the old field [1#laugh] and 在旧田野里找到了 [hyperlk_9$4#【没有颜色的链接】] [1#love][1#wow] [99#none] [not a tag] [a#b]";

    protected override void Fill(RectNode root)
    {
        AddPanel(root, "left", -284, 0, 540, 610, Ink);
        AddPanel(root, "right", 284, 0, 540, 610, Paper);
        var told = AddText(root, "Click a link or a face", -284, -270, 500, 40, 18, Align.Left, Color.White);

        // The lines below the links lie in the texts themselves ...
        AddRich(Pictures(root, "own lines"), Story, 190, told);
        // ... or in one mesh for all texts below a node.
        var shared = Pictures(root, "shared lines");
        shared.Owner.AddComponent<HyperLink>().TakesHits = false;
        AddRich(shared, Story, 20, told);
        // Shows each face beside its tag; without the asset Faces is empty and so is this text.
        AddRich(shared, string.Concat(Faces().Select(face => $"{face} [1#{face}]  ")), -110, told);
        // Malformed input: a colour that is not hexadecimal, links broken off before their text,
        // and a face and a colour tag that are never closed.
        AddRich(shared, "[hyperlk_cut#<color=#zz>No colour</color>] [hyperlk_ [hyperlk_4 [1#smile <color=#f00", -200, told);

        // The left side is complete without files, only lacking its faces; the right panel then
        // stays empty.
        if (ModelScene.Files == null) return;
        // A static setting, so it holds beyond this scene; it is set before the first text that
        // names a picture file.
        AppConst.useABModel = false;
        AddText(root, "Pictures from files", 284, 260, 500, 40, 24);
        var y = 200;
        foreach (var level in (ReadOnlySpan<int>)[120, 400, 600, 1000])
        {
            AddPicture(root, $"Level {level}: {UIMiscUtils.getLevelTextPic(level, 24)} among words", y);
            // Four levels take the heights 200, 150, 100 and 50, which leaves 0 for the last line.
            y -= 50;
        }
        AddPicture(root, "Two <quad imagePath=UITexture/common/star_1.png size=32/> in one <quad imagePath=UITexture/common/check.png size=20/> line", y);
    }

    static IEnumerable<string> Faces() => Asset?.listSpriteGroup.Select(face => face.tag) ?? [];
    static SpriteAsset? Asset => ModelScene.Files?.Load<SpriteAsset>("Assets/UITexture/chat/faces.asset");

    /// <summary>A node whose texts know the faces of chat.</summary>
    static RectNode Pictures(Transform root, string name)
    {
        // The node for the faces is made here, before any text, and so comes first among the
        // children.
        var node = Box(root, name, -284, 0, 500, 600);
        var graphic = Box(node, "faces", 0, 0, 500, 600).Owner.AddComponent<SpriteGraphic>();
        (graphic.m_spriteAsset, graphic.TakesHits) = (Asset, false);
        node.Owner.AddComponent<InlineManager>()._IsStatic = false;
        return node;
    }

    static void AddRich(RectNode parent, string words, float y, Text told)
    {
        var text = Box(parent, "text", 0, y, 500, 130).Owner.AddComponent<InlineText>();
        (text.FontSize, text.Align, text.Color) = (18, Align.TopLeft, Color.White);
        text.OnHrefClick = (_, key, _) => told.Value = "Link " + key;
        text.OnSpriteTagClick = (asset, tag) => told.Value = $"Picture {tag} of asset {asset}";
        text.onClick = _ => told.Value = "Neither";
        text.SetText(words);
    }

    static void AddPicture(RectNode root, string words, float y)
    {
        var text = Box(root, "text", 284, y, 500, 40).Owner.AddComponent<TextPic>();
        (text.FontSize, text.Align, text.Color) = (20, Align.Left, Ink);
        text.SetText(words);
    }
}
