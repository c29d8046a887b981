/*
 * Checks the quads, lines and sizes that TextGenerator computes from a text and its TextSettings.
 * Most expectations rest on TestFont, whose fixed widths let them be worked out by hand; the last
 * tests use the real default font for its widths, the glyph atlas and fonts made from words.
 * Populate fills Vertices, Lines and Characters, which the tests then read, with Box turning the
 * four vertices of a character into text that is easy to compare.
 */
namespace Engine.Tests;

public sealed class TextGeneratorTests : EngineTest
{
    readonly TestFont font = new();
    readonly TextGenerator generator = new();

    // Size 20: Latin characters are 10 wide, all others 20; lines are 20 high, 16 above the baseline.
    TextSettings Settings(float width, float height) => new(font, 20) { Area = new(width, height), Pivot = new(0, 1), Align = Align.TopLeft };

    /// <summary>
    /// Four vertices belong to each UTF-16 unit, tag characters included, and four more to the end
    /// of the text: "abc" gives (3 + 1) × 4 = 16, and the emoji counts as two units. At width 70
    /// "one two" just fits and the space after it hangs over, so the next line starts at 8. With
    /// height 40 the third line is dropped along with the line break before it, leaving (3 + 1) ×
    /// 4.
    /// </summary>
    [Theory]
    // text, width, height → vertices, lines as "first character:width"
    [InlineData("abc", 200, 100, 16, "0")]
    [InlineData("", 200, 100, 4, "0")]
    [InlineData("a\nb", 200, 100, 16, "0 2")]
    [InlineData("one two three", 70, 100, 56, "0 8")]
    [InlineData("one two three", 60, 100, 56, "0 4 8")]
    [InlineData("中文字符", 50, 100, 20, "0 2")]
    [InlineData("ab中文", 40, 100, 20, "0 3")]
    [InlineData("abcdefgh", 45, 100, 36, "0 4")]
    [InlineData("a\nb\nc", 200, 40, 16, "0 2")]
    [InlineData("😀a", 200, 100, 16, "0")]
    [InlineData("<b>x</b>", 200, 100, 36, "0")]
    [InlineData("<b>x", 200, 100, 20, "0")]
    public void Every_unit_has_four_vertices(string text, float width, float height, int vertices, string lines)
    {
        generator.Populate(text, Settings(width, height));
        Assert.Equal(vertices, generator.Vertices.Count);
        Assert.Equal(lines, string.Join(' ', generator.Lines.Select(l => l.FirstCharacter)));
        Assert.All(generator.Lines, l => Assert.Equal(20, l.Height));
    }

    // The box of a character as "left bottom right top".
    string Box(int character)
    {
        // Vertices go clockwise from the top left: 0 top left, 1 top right, 2 bottom right, 3
        // bottom left. The two asserts make sure the quad is an upright rectangle, so corners 3
        // and 1 are enough to describe it.
        var v = generator.Vertices;
        int i = character * 4;
        Assert.Equal((v[i].Position.X, v[i].Position.Y), (v[i + 3].Position.X, v[i + 1].Position.Y));
        Assert.Equal((v[i + 2].Position.X, v[i + 2].Position.Y), (v[i + 1].Position.X, v[i + 3].Position.Y));
        return FormattableString.Invariant($"{v[i + 3].Position.X} {v[i + 3].Position.Y} {v[i + 1].Position.X} {v[i + 1].Position.Y}");
    }

    [Fact]
    public void Tags_are_empty_quads_at_the_pen()
    {
        // The largest character sets the baseline for the line: 40 × 0.8 = 32 below the top. The
        // small "a" therefore reaches from -32 - 4 = -36 to -32 + 16 = -16.
        generator.Populate("a<color=#FF000080><size=40>中</size></color>b<quad size=30 width=2 />c", Settings(400, 100));
        var text = "a<color=#FF000080><size=40>中</size></color>b<quad size=30 width=2 />c";
        Assert.Equal(text.Length * 4 + 4, generator.Vertices.Count);
        Assert.Equal("0 -36 10 -16", Box(0));
        Assert.Equal("10 -32 10 -32", Box(1));
        int wide = text.IndexOf('中');
        Assert.Equal("10 -40 50 0", Box(wide));
        Assert.Equal(new Color32(255, 0, 0, 128), generator.Vertices[wide * 4].Color);
        // The quad's box hangs on its "<": it is 30 × 2 = 60 wide and stands on the baseline, from
        // -32 to -2. The other characters of the tag are empty at the pen behind it.
        int quad = text.IndexOf("<quad", StringComparison.Ordinal);
        Assert.Equal("60 -32 120 -2", Box(quad));
        Assert.Equal("120 -32 120 -32", Box(quad + 1));
        Assert.Equal("120 -36 130 -16", Box(text.Length - 1));
        Assert.Equal(new Color32(255, 255, 255), generator.Vertices[(text.Length - 1) * 4].Color);
    }

    /// <summary>
    /// The flags say, from the first character on, whether a quad has any width. A closing tag
    /// without its opening one and a size that is no number stay visible; in the latter case the
    /// closing tag does too.
    /// </summary>
    [Theory]
    [InlineData("<b>x</i></b>", 0, 0, 0, 1, 1, 1, 1, 1)]
    [InlineData("<foo>x", 1, 1, 1, 1, 1, 1)]
    [InlineData("<size=x>y</size>", 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1)]
    public void Unknown_and_unclosed_tags_show_as_typed(string text, params int[] visible)
    {
        generator.Populate(text, Settings(1000, 100));
        for (int i = 0; i < visible.Length; i++)
            Assert.Equal(visible[i] == 1, generator.Vertices[i * 4].Position.X < generator.Vertices[i * 4 + 1].Position.X);
    }

    [Fact]
    public void Plain_text_shows_every_character()
    {
        // As plain text the eight characters are 8 × 10 wide; with tags read, just the x remains.
        var settings = Settings(1000, 100) with { RichText = false };
        Assert.Equal(80, generator.PreferredWidth("<b>x</b>", settings));
        settings.RichText = true;
        Assert.Equal(10, generator.PreferredWidth("<b>x</b>", settings));
    }

    /// <summary>
    /// A limit of 0 means no wrapping. A final line break opens one more line, so "a\nbcd\n" is 3 ×
    /// 20 high. The quad of 50 stands on the baseline above the text's 4 of depth, which makes 54.
    /// </summary>
    [Theory]
    [InlineData("one two three", 60, 130, 60)]
    [InlineData("中文字符", 0, 80, 20)]
    [InlineData("a\nbcd\n", 0, 30, 60)]
    [InlineData("x<quad size=50/>", 0, 60, 54)]
    public void Preferred_size_is_that_of_any_text(string text, float limit, float width, float height)
    {
        // Another text is laid out first, so a result left over from it would show.
        generator.Populate("something else", Settings(500, 500));
        Assert.Equal(width, generator.PreferredWidth(text, Settings(0, 0)));
        Assert.Equal(height, generator.PreferredHeight(text, Settings(limit, 0)));
    }

    [Theory]
    [InlineData(Align.TopLeft, 0, -20)]
    [InlineData(Align.Center, 90, -60)]
    [InlineData(Align.BottomRight, 180, -100)]
    public void Alignment_places_the_block(Align align, float x, float y)
    {
        // The pivot (0, 1) puts the area at x 0 to 200 and y 0 to -100. Centred, the 20 × 20 block
        // starts at (200 - 20) / 2 = 90 and ends at -50 - 10 = -60.
        generator.Populate("ab", Settings(200, 100) with { Align = align });
        Assert.Equal((x, y), (generator.Vertices[3].Position.X, generator.Vertices[3].Position.Y));
    }

    [Fact]
    public void Pixels_follow_the_unit()
    {
        generator.Populate("ab", Settings(200, 100) with { PixelsPerUnit = 2 });
        Assert.Equal("0 -40 20 0", Box(0));
        Assert.Equal("20 -40 40 0", Box(1));
    }

    [Fact]
    public void Best_fit_takes_the_largest_size_that_fits()
    {
        // At 25 the four characters fill one line, 4 × 25 = 100. At 26 they need two lines, and 2
        // × 26 = 52 is more than the height of 40.
        generator.Populate("中文中文", Settings(100, 40) with { BestFit = true, MinSize = 8, MaxSize = 60 });
        Assert.Equal(25, generator.FontSize);
    }

    [Fact]
    public void Cut_text_ends_with_the_last_visible_character()
    {
        generator.Populate("ab  \ncd", Settings(200, 20));
        // Just "a", "b" and the end mark are left: once "cd" is cut, the spaces and the line break
        // before it go as well, and the end stands at the pen after "b".
        Assert.Equal(2 * 4 + 4, generator.Vertices.Count);
        Assert.Equal("20 -16 20 -16", Box(2));
    }

    [Fact]
    public void Chinese_characters_are_as_wide_as_the_size()
    {
        Assert.Equal(24, Font.Default.Advance('中', 24));
        Assert.InRange(Font.Default.Advance('W', 24), 15, 30);
    }

    [Fact]
    public void Repacking_keeps_every_glyph_in_place()
    {
        var many = new string([.. Enumerable.Range(0x4E00, 3000).Select(i => (char)i)]);
        var settings = new TextSettings(Font.Default, 40) { Area = new(4000, 8000) };
        int told = 0;
        GlyphAtlas.Current.Repacked += () => told++;
        generator.Populate(many, settings);
        Assert.True(told > 0);
        // The first vertex of each quad tells where its glyph lies in the atlas; Take drops the
        // end mark. Coordinates kept from before a repack could coincide with those of other
        // glyphs and lower the count of distinct places.
        var places = generator.Vertices.Where((_, i) => i % 4 == 0).Select(v => v.Uv0).Take(3000).ToHashSet();
        Assert.InRange(places.Count, 2950, 3000);
    }

    [Fact]
    public void A_character_can_stand_for_a_word()
    {
        // A line holds a character, a space and its word, with an underscore for a space inside
        // the word. B has no word and gets no width, and characters without a line, such as 7,
        // come from the default font.
        var words = Font.FromWords("a Attack_+\nB\n");
        var plain = Font.Default;
        Assert.Equal("Attack +".Sum(c => plain.Advance(c, 20)), words.Advance('a', 20));
        Assert.Equal((0, plain.Advance('7', 20)), (words.Advance('B', 20), words.Advance('7', 20)));
        generator.Populate("aB7", Settings(400, 40) with { Font = words });
        Assert.Equal(16, generator.Vertices.Count);
        Assert.Equal(words.Advance('a', 20), generator.Characters[2].Pen.X);
        var shape = words.Shape('a', 20);
        int width = (int)(shape.MaxX - shape.MinX), height = (int)(shape.MaxY - shape.MinY);
        // One byte for each pixel, row after row. The strips checked below are four pixels wide,
        // so the last one starts at width - 4 to stay inside its row.
        var painted = new byte[width * height];
        words.Find('a', 20, FontStyle.Normal).Face.Paint('a', 20, false, painted, width, height, width);
        // Ink from the first letter to the last.
        Assert.All([0, width / 3, width - 4], from => Assert.Contains(Enumerable.Range(0, height), y => painted.AsSpan(y * width + from, 4).ContainsAnyExcept((byte)0)));
    }
}
