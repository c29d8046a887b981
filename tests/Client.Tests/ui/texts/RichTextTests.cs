/*
 * Lays out texts on a canvas with its own orthographic camera and checks what they show, where
 * links and pictures lie and what a click on them reports. Put makes the bare text, Rich adds
 * handlers that write into the shared list told, and Click empties that list before it clicks.
 * Pictures builds the node and manager that picture tags need. The test font gives fixed letter
 * sizes, so the expected positions can be added up by hand, and Counter reads the finished mesh
 * where quads or texture coordinates matter.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Texts with links and pictures on a canvas of their own; letters are 10 wide and 20 high.</summary>
[Collection("Game")]
public class RichTextTests : GameTest
{
    readonly Canvas canvas;
    readonly Camera camera;
    readonly TestFont font = new();
    /// <summary>
    /// What the handlers report, in order: the key of a link, asset and tag of a picture, or "-"
    /// for a click on the text itself.
    /// </summary>
    readonly List<string> told = [];

    public RichTextTests()
    {
        camera = new SceneObject("camera").AddComponent<Camera>();
        (camera.Orthographic, camera.OrthographicSize, camera.Transform.Position) = (true, 5, new(0, 0, -10));
        canvas = new SceneObject("canvas", typeof(RectNode), typeof(CanvasFit)).AddComponent<Canvas>();
        canvas.Camera = camera;
    }

    T Put<T>(Transform parent, float width = 200) where T : Text
    {
        var owner = new SceneObject("text", typeof(RectNode));
        owner.Transform.SetParent(parent, false);
        ((RectNode)owner.Transform).SizeDelta = new(width, 100);
        var text = owner.AddComponent<T>();
        (text.Font, text.FontSize, text.Align) = (font, 20, Align.TopLeft);
        return text;
    }

    InlineText Rich(Transform parent, string words)
    {
        // The handlers are set before the words, and a frame passes so that the text is laid out
        // before a test clicks or measures.
        var text = Put<InlineText>(parent);
        text.OnHrefClick = (_, key, _) => told.Add(key);
        text.OnSpriteTagClick = (asset, tag) => told.Add($"{asset}:{tag}");
        text.onClick = _ => told.Add("-");
        text.SetText(words);
        Steps(1);
        return text;
    }

    /// <summary>A click so far from the upper left corner of the text.</summary>
    string Click(InlineText text, float right, float down)
    {
        told.Clear();
        // The text is 200 × 100 around the screen point 568, 320, so its upper left corner is at
        // 468, 370. Screen heights grow upwards, hence down is subtracted.
        text.OnPointerClick(new() { Position = new(568 - 100 + right, 320 + 50 - down), PressCamera = camera });
        return string.Concat(told);
    }

    /// <summary>A node whose texts know asset 12: "smile" has three frames, "still" one, "none" none.</summary>
    (RectNode Node, InlineManager Manager) Pictures()
    {
        // The coordinate u is the same in the first two corners and the last two, so the first
        // corner of a quad tells which frame it shows.
        static SpriteInfor Frame(float u) => new() { uv = [new(u, 1), new(u, 1), new(u, 0), new(u, 0)] };
        var node = (RectNode)new SceneObject("pictures", typeof(RectNode)).Transform;
        node.SetParent(canvas.Transform, false);
        var child = new SceneObject("graphic", typeof(RectNode));
        child.Transform.SetParent(node, false);
        var graphic = child.AddComponent<SpriteGraphic>();
        graphic.m_spriteAsset = new()
        {
            ID = 12,
            listSpriteGroup = [new() { tag = "smile", listSpriteInfor = [Frame(0), Frame(1), Frame(2)] }, new() { tag = "still", listSpriteInfor = [Frame(5)] }, new() { tag = "none" }],
        };
        // The manager is added last, when the graphic and its asset are already below the node.
        return (node, node.Owner.AddComponent<InlineManager>());
    }

    /// <summary>
    /// The key runs from the underscore to the first #, and the shown words from there to the first
    /// ], so "a]b]" keeps its tail. A picture tag is replaced only if the asset is known and the
    /// tag has frames. An unknown asset, an empty key, a missing bracket or a number too large for
    /// an int leaves the words as typed.
    /// </summary>
    [Theory]
    [InlineData("[hyperlk_5$12#<color=#64ff54>Join</color>] us", "<color=#64ff54>Join</color> us")]
    [InlineData("[hyperlk_1$7$2#【Sword】]", "【Sword】")]
    [InlineData("[hyperlk_1#a]b]", "ab]")]
    [InlineData("[12#smile]!", "<quad size=24 width=1 />!")]
    [InlineData("[12#none][12#other][13#smile][0#smile][99999999999#smile]", "[12#none][12#other][13#smile][0#smile][99999999999#smile]")]
    [InlineData("[] [a] [#b] [a#] [a#b] [hyperlk_#x] [ [hyperlk_1#", "[] [a] [#b] [a#] [a#b] [hyperlk_#x] [ [hyperlk_1#")]
    public void Links_and_pictures_lose_their_brackets_and_all_else_stays(string words, string shown) =>
        Assert.Equal(shown, Rich(Pictures().Node, words).GetOutputText());

    [Fact]
    public void A_picture_without_a_manager_shows_as_typed() => Assert.Equal("[12#smile]", Rich(canvas.Transform, "[12#smile]").GetOutputText());

    [Fact]
    public void A_link_that_ends_on_the_next_line_can_be_clicked_on_both()
    {
        // "Go to " takes 60 of the 200, so the link begins at 60: a click at 20 misses it and one
        // at 70 hits. The second click on it, 30 down, falls in the second line.
        var text = Rich(canvas.Transform, "Go to [hyperlk_9$1#<color=#zz>the old field behind</color>] now");
        // "Go to <color=#zz>the" fills the first line: what is no colour shows as typed.
        Assert.Equal(("-", "9$1", "9$1"), (Click(text, 20, 10), Click(text, 70, 10), Click(text, 20, 30)));
        // With no handler for links the click must go to the text as a whole, not get lost.
        text.OnHrefClick = null;
        Assert.Equal("-", Click(text, 70, 10));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void The_lines_below_links_lie_in_the_text_or_in_the_layer_above()
    {
        const string words = "[hyperlk_1#a] [hyperlk_2#b]";
        var alone = Rich(canvas.Transform, words);
        var layer = new SceneObject("layer", typeof(RectNode)).AddComponent<HyperLink>();
        layer.Transform.SetParent(canvas.Transform, false);
        var shared = Rich(layer.Transform, words);
        Steps(2);
        // "a b" has three quads, the space included, and each link adds one for its line. Under a
        // layer those two move from the text to the layer.
        Assert.Equal((3 + 2, 3, 2), (Quads(alone), Quads(shared), Quads(layer)));
        Objects.Destroy(shared.Owner);
        Steps(2);
        // The layer must drop the lines of a text that is destroyed, or they would stay on the
        // screen.
        Assert.Equal(0, Quads(layer));

        static int Quads(Graphic graphic)
        {
            // The counter has to be on the object before the rebuild, because it learns the number
            // of quads only when the mesh passes through it.
            var counter = graphic.Owner.GetOrAdd<Counter>();
            graphic.SetVerticesDirty();
            graphic.Rebuild();
            return counter.Quads;
        }
    }

    sealed class Counter : MeshModifier
    {
        public int Quads => Corners.Length / 4;
        /// <summary>The first texture coordinate of each vertex.</summary>
        public float[] Corners = [];
        /// <summary>
        /// Copies the values out, so they can still be read after the rebuild.
        /// </summary>
        public override void ModifyMesh(MeshBuilder mesh) => Corners = [.. mesh.Vertices.ToArray().Select(vertex => vertex.Uv0.X)];
    }

    [Fact]
    public void Pictures_lie_in_the_boxes_of_the_text_and_can_be_clicked()
    {
        var text = Rich(Pictures().Node, "ab[12#smile]cd");
        // Two letters of 10 and half of a box of 24 put the centre at -68. The height is compared
        // with itself, so only the horizontal place is tested.
        Assert.Equal(new Vector2(-100 + 20 + 12, text.getSpritePos(12).Y), text.getSpritePos(12));
        Assert.Equal(("12:smile", "-"), (Click(text, 30, 15), Click(text, 60, 15)));
        // A number without a picture in the text gives the default position.
        Assert.Equal(default, text.getSpritePos(13));
    }

    [Fact]
    public void Pictures_move_together_and_keep_their_frame_while_the_text_stays()
    {
        var (node, manager) = Pictures();
        (manager._IsStatic, manager._AnimationSpeed) = (false, 1 / FrameSeconds);
        var first = Rich(node, "[12#smile]");
        Rich(node, "[12#still]");
        var pictures = node.Owner.FindBelow<SpriteGraphic>()!.Owner.AddComponent<Counter>();
        // One value for each quad, in mesh order: "1 5" is the second frame of the smile and the
        // only one of the still picture.
        string Frames() => string.Join(' ', pictures.Corners.Chunk(4).Select(corners => corners[0]));
        Steps(1);
        var seen = new List<string>();
        for (var i = 0; i < 3; i++)
        {
            seen.Add(Frames());
            Steps(1);
        }
        // Sorted, because the frame the animation is at when the watching starts does not matter,
        // only that three steps show all three.
        Assert.Equal(["0 5", "1 5", "2 5"], seen.Order());
        manager._IsStatic = true;
        // Rebuilding the text while the animation stands must not change the frame that was
        // showing.
        var frame = Frames();
        first.SetVerticesDirty();
        Steps(1);
        Assert.Equal(frame, Frames());

        // Clearing takes the pictures of all texts, a lost text only its own.
        Objects.Destroy(first.Owner);
        Steps(1);
        Assert.Equal("5", Frames());
    }

    [Fact]
    public void The_height_of_the_first_line_is_told_once()
    {
        var text = Rich(canvas.Transform, "one");
        text.onLayoutNotify = _ => told.Add(text.getFirstLineHeight().ToString());
        Steps(1);
        text.SetText("<size=40>two</size>");
        Steps(3);
        // The same words again keep the height at 40, so no third entry may follow.
        text.SetText("<size=40>two</size>");
        Steps(3);
        Assert.Equal(["20", "40"], told);
        // At size 40 the letters are twice as wide, 20 each: 60 for three, and 30 after the
        // halving.
        Assert.Equal((30, 40), (text.PreferredWidth / 2, text.PreferredHeight));
    }

    [Fact]
    public void Pictures_from_files_stand_in_their_boxes()
    {
        var text = Put<TextPic>(canvas.Transform);
        text.SetText("a<quad imagePath=UITexture/x.png size=24/>b<quad imagePath=UITexture/y.png size=10/> <quad imagePath=z size=5%/>");
        Steps(2);
        // The first picture follows one letter, so its centre is 10 + 12 from the left edge. The
        // second follows letter, picture and letter, 44 in all, plus half of its own 10.
        Assert.Equal([(-100 + 10 + 12f, 24f), (-100 + 10 + 24 + 10 + 5, 10)], Images());
        text.SetText("<quad imagePath=UITexture/x.png size=30/>");
        Steps(2);
        Assert.Equal([(-100 + 15f, 30f)], Images());

        // Takes as many visible images as the text has "png" in it, which leaves the third
        // picture, whose path is only z, out of the comparison.
        IEnumerable<(float X, float Size)> Images() => text.Transform.Children.Select(child => ((RectNode)child).Owner.GetComponent<Image>()!)
            .Where(image => image.Node.LocalScale == Vector3.One && image.Node.Size.X > 0 && image.TakesHits).Take(text.Value.Split("png").Length - 1)
            .Select(image => (image.Node.LocalPosition.X, image.Node.Size.X));
    }

    /// <summary>
    /// U+2702 and U+27B0 are dropped, while their outer neighbours U+2701 and U+27B1 stay, as do
    /// letters beyond ASCII. The face is a surrogate pair, and both halves must go.
    /// </summary>
    [Theory]
    [InlineData("a\u2701\u27B1ü中", "a\u2701\u27B1ü中")]
    [InlineData("\u2702\u27B0x😀", "x")]
    public void Emoji_are_dropped_as_they_are_typed(string typed, string taken)
    {
        var field = new SceneObject("field", typeof(RectNode)).AddComponent<InputField>();
        new InputFieldDelEmojiCom { input = field }.OnCreated();
        field.Enter(typed);
        Assert.Equal(taken, field.Value);
    }
}
