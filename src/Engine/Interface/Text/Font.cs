namespace Engine;

/// <summary>
/// A chain of faces: each character comes from the first face that has it. Sizes are em sizes, so a Chinese character
/// at size 24 is 24 wide.
/// </summary>
public class Font : EngineObject
{
    const int LargestSize = 400;

    readonly List<(FontFace Face, FontFace? Bold)> faces = [];
    readonly Dictionary<ulong, Glyph> glyphs = [];

    const string Words = "fontsettings";

    static Font() => Assets.Register<Font>(static data =>
    {
        var name = Path.GetFileNameWithoutExtension(data.Name);
        return data.Name.EndsWith(Words, StringComparison.OrdinalIgnoreCase) ? FromWords(data.Text, name) : FromBytes(data.Bytes.ToArray(), name);
    }, "ttf", "otf", "ttc", Words);

    private protected Font(string name) => Name = name;

    /// <summary>A Latin face of the system, then one with Chinese glyphs.</summary>
    public static Font Default => Runtime.Current.Module<Fonts>().Default;

    /// <summary>From the bytes of a font file or collection, with the system's faces behind it; null when they are none.</summary>
    public static Font? FromBytes(byte[] data, string name = "")
    {
        if (TrueTypeFace.Open(data) is not { } face) return null;
        var font = new Font(name);
        font.faces.Add((face, null));
        font.faces.AddRange(Default.faces);
        return font;
    }

    /// <summary>The default font with characters that show as words; see <see cref="WordFace"/> for the text's form.</summary>
    public static Font FromWords(string text, string name = "")
    {
        var letters = Default;
        var words = new WordFace(letters, letters.faces[0].Face.Measures);
        words.Read(text);
        var font = new Font(name);
        font.faces.Add((words, null));
        font.faces.AddRange(letters.faces);
        return font;
    }

    internal static Font FromSystem()
    {
        var font = new Font("Default");
        if (FirstWith('A', SystemFonts.Latin()) is { } latin) font.faces.Add((latin, FirstWith('A', SystemFonts.LatinBold)));
        if (FirstWith('中', SystemFonts.Chinese()) is { } chinese) font.faces.Add((chinese, null));
        else if (font.faces.Count > 0) EngineLog.Warning("No font with Chinese glyphs was found on this system: they show as boxes.");
        if (font.faces.Count == 0)
        {
            EngineLog.Warning("No font was found on this system: texts show as boxes.");
            font.faces.Add((new FixedFace(), null));
        }
        return font;
    }

    static TrueTypeFace? FirstWith(char character, IEnumerable<string> paths)
    {
        foreach (var path in paths)
            if (TrueTypeFace.Open(path) is { } face && face.Has(character)) return face;
        return null;
    }

    private protected void Add(FontFace face) => faces.Add((face, null));

    /// <summary>Pixels above the baseline.</summary>
    public float Ascent(int size) => MathF.Round(faces[0].Face.Measures.Ascent * size);
    /// <summary>Pixels below the baseline.</summary>
    public float Descent(int size) => MathF.Round(faces[0].Face.Measures.Descent * size);

    /// <summary>How far a character moves the pen, in pixels.</summary>
    public float Advance(char character, int size, FontStyle style = FontStyle.Normal) => Find(character, size, style).Shape.Advance;

    public GlyphShape Shape(int codepoint, int size, FontStyle style = FontStyle.Normal) => Find(codepoint, size, style).Shape;

    /// <summary>With a rim of so many pixels around it.</summary>
    internal Glyph Find(int codepoint, int size, FontStyle style, int rim = 0)
    {
        size = Math.Clamp(size, 1, LargestSize);
        var bold = (style & FontStyle.Bold) != 0;
        var key = (ulong)(uint)codepoint << 32 | (uint)rim << 16 | (uint)size << 1 | (bold ? 1u : 0);
        if (glyphs.TryGetValue(key, out var glyph)) return glyph;
        var (face, boldFace) = faces[0];
        foreach (var entry in faces)
        {
            if (!entry.Face.Has(codepoint)) continue;
            (face, boldFace) = entry;
            break;
        }
        var thicken = bold;
        if (bold && boldFace != null && boldFace.Has(codepoint)) (face, thicken) = (boldFace, false);
        var shape = face.Shape(codepoint, size, thicken);
        if (rim > 0) shape = new(shape.Advance, shape.MinX - rim, shape.MinY - rim, shape.MaxX + rim, shape.MaxY + rim);
        glyph = new(face, codepoint, size, thicken, shape, rim);
        glyphs.Add(key, glyph);
        return glyph;
    }
}

/// <summary>
/// A font with fixed measures, so that layout results are exact on every machine: Latin characters are half as wide as the size,
/// all others as wide; lines are as high as the size.
/// </summary>
public sealed class TestFont : Font
{
    public TestFont() : base("Test") => Add(new FixedFace());
}

sealed class Fonts : RuntimeModule
{
    Font? font;
    public Font Default { get => font ??= Font.FromSystem(); set => font = value; }
}

static class SystemFonts
{
    static readonly string Windows = Environment.GetFolderPath(Environment.SpecialFolder.Fonts);

    static readonly string[] UsualLatin =
    [
        "/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf", "/usr/share/fonts/TTF/DejaVuSans.ttf", "/usr/share/fonts/dejavu-sans-fonts/DejaVuSans.ttf",
        "/usr/share/fonts/truetype/liberation/LiberationSans-Regular.ttf", "/usr/share/fonts/truetype/noto/NotoSans-Regular.ttf",
        Path.Combine(Windows, "segoeui.ttf"), Path.Combine(Windows, "arial.ttf"), "/System/Library/Fonts/Supplemental/Arial.ttf",
    ];

    public static readonly string[] LatinBold =
    [
        "/usr/share/fonts/truetype/dejavu/DejaVuSans-Bold.ttf", "/usr/share/fonts/TTF/DejaVuSans-Bold.ttf", "/usr/share/fonts/dejavu-sans-fonts/DejaVuSans-Bold.ttf",
        "/usr/share/fonts/truetype/liberation/LiberationSans-Bold.ttf", "/usr/share/fonts/truetype/noto/NotoSans-Bold.ttf",
        Path.Combine(Windows, "segoeuib.ttf"), Path.Combine(Windows, "arialbd.ttf"), "/System/Library/Fonts/Supplemental/Arial Bold.ttf",
    ];

    static readonly string[] UsualChinese =
    [
        "/usr/share/fonts/truetype/droid/DroidSansFallbackFull.ttf", "/usr/share/fonts/truetype/droid/DroidSansFallback.ttf",
        "/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc", "/usr/share/fonts/truetype/wqy/wqy-microhei.ttc", "/usr/share/fonts/truetype/wqy/wqy-zenhei.ttc",
        Path.Combine(Windows, "msyh.ttc"), Path.Combine(Windows, "simhei.ttf"), Path.Combine(Windows, "simsun.ttc"),
        "/System/Library/Fonts/PingFang.ttc", "/System/Library/Fonts/STHeiti Light.ttc", "/System/Library/Fonts/Hiragino Sans GB.ttc",
    ];

    /// <summary>Files that may hold the letters, the usual ones first.</summary>
    public static IEnumerable<string> Latin() => UsualLatin.Concat(Installed("*.ttf"));
    public static IEnumerable<string> Chinese() => UsualChinese.Concat(Installed("*CJK*"));

    static IEnumerable<string> Installed(string pattern)
    {
        const string folder = "/usr/share/fonts";
        var options = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        return Directory.Exists(folder) ? Directory.EnumerateFiles(folder, pattern, options).Order(StringComparer.Ordinal) : [];
    }
}
