/*
 * Reads the text of one map into a grid of characters, a list of house blocks and the rows of
 * words that remain. The constructor does all of it in a fixed order: it takes out the picture,
 * reads the rows, keeps the map's size, checks the picture against that size and then gathers the
 * houses. Lines are stored from the south up, so a line's index grows with y. The static helpers
 * read places, areas, numbers and colours from a row, and throw an error made by that row when a
 * text can't be read.
 */
using System.Globalization;
using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>What one character of a map picture stands for.</summary>
enum Soil : byte { Grass, Meadow, Paving, Path, Sand, Water, Planks, Rock, Woods, House }

/// <summary>A rectangle in the ground plane: x runs east, y north.</summary>
readonly record struct Area(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;
    public float Top => Y + Height;
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);
    public Area Grow(float by) => new(X - by, Y - by, Width + by * 2, Height + by * 2);
}

/// <summary>One block of house characters, with the letter that tells its looks.</summary>
sealed record HouseBlock(char Letter, Area Area);

/// <summary>A scene's text picture: one character covers 5 x 5 cells, the last line is the south. Lines of words below it place the rest.</summary>
sealed class MapSource
{
    public const int Tile = 5;

    /// <summary>
    /// A character that is missing here counts as a house, and FindHouses then accepts capital
    /// letters alone. As T means woods, it can't be the letter of a house.
    /// </summary>
    static readonly Dictionary<char, Soil> Signs = new()
    {
        ['.'] = Soil.Grass, ['"'] = Soil.Meadow, [','] = Soil.Paving, ['-'] = Soil.Path, ['_'] = Soil.Sand, ['='] = Soil.Water,
        ['%'] = Soil.Planks, ['^'] = Soil.Rock, ['T'] = Soil.Woods,
    };

    readonly List<string> lines = [];

    public string File { get; }
    /// <summary>The scene's path: "town/harbour_town".</summary>
    public string Scene { get; private set; } = "";
    public string Name => Scene[(Scene.IndexOf('/') + 1)..];
    public int Width { get; private set; }
    public int Height { get; private set; }
    public List<SourceRow> Rows { get; } = [];
    public List<HouseBlock> Houses { get; } = [];
    public int Columns => lines[0].Length;
    public int Lines => lines.Count;

    public MapSource(string text, string file)
    {
        File = file;
        string[] all = text.Split('\n');
        int from = Array.IndexOf(all, "picture"), to = Array.IndexOf(all, "end");
        // The end has to stand at least two lines below the start, so there is at least one
        // picture line; Columns and Sign rely on that.
        if (from < 0 || to < from + 2) throw new ContentException(file, 1, "a map needs a picture between the lines \"picture\" and \"end\"");
        // Read from the bottom up, so that index 0 is the southernmost line.
        for (int i = to - 1; i > from; i--) lines.Add(all[i]);
        for (int i = from; i <= to; i++) all[i] = "";
        foreach (var row in TableText.Read(string.Join('\n', all), file))
        {
            // The map row is kept out of Rows. Its size is cut to whole cells by the cast to int.
            if (row.Words is ["map", var scene, "size", var size])
            {
                Scene = scene;
                (Width, Height) = ((int, int))Pair(row, size, 'x');
            }
            else Rows.Add(row);
        }
        if (Scene.Split('/').Length != 2) throw new ContentException(file, 1, "a map begins with: map folder/name size 201x243");
        // The picture may reach beyond the map but not fall short of it: a width of 201 needs 41
        // characters, as 40 cover just 200 cells. Index i lies at line to - i of the file, counted
        // from 1, because the lines were turned round.
        for (int i = 0; i < lines.Count; i++)
            if (lines[i].Length * Tile < Width || lines[i].Length != lines[0].Length)
                throw new ContentException(file, to - i, $"this line has {lines[i].Length} characters");
        if (lines.Count * Tile < Height) throw new ContentException(file, from, $"the picture has {lines.Count} lines");
        FindHouses(to);
    }

    /// <summary>Beyond the edges the outermost characters go on.</summary>
    public char Sign(int column, int line) => lines[Math.Clamp(line, 0, lines.Count - 1)][Math.Clamp(column, 0, Columns - 1)];

    public Soil this[int column, int line] => Signs.TryGetValue(Sign(column, line), out var soil) ? soil : Soil.House;

    /// <summary>
    /// At x = 12.4 this is column 2; at x = -3 it is column -1, which Sign moves back to 0.
    /// </summary>
    public Soil At(float x, float y) => this[(int)MathF.Floor(x / Tile), (int)MathF.Floor(y / Tile)];

    void FindHouses(int end)
    {
        var taken = new HashSet<(int, int)>();
        for (int y = 0; y < Lines; y++)
            for (int x = 0; x < Columns; x++)
            {
                char letter = Sign(x, y);
                if (this[x, y] != Soil.House || taken.Contains((x, y))) continue;
                if (!char.IsAsciiLetterUpper(letter)) throw new ContentException(File, end - y, $"'{letter}' means nothing on a map");
                // The first free house character is the south-west corner. The block grows east
                // while the letter stays the same, then north while the whole width repeats it.
                // With "AAA" in one line and "A.." in the line north of it, this gives a block of
                // 3 x 1 and another of 1 x 1.
                int w = 1, h = 1;
                while (x + w < Columns && Sign(x + w, y) == letter) w++;
                while (y + h < Lines && Enumerable.Range(x, w).All(c => Sign(c, y + h) == letter)) h++;
                for (int i = 0; i < w * h; i++) taken.Add((x + i % w, y + i / w));
                Houses.Add(new(letter, new(x * Tile, y * Tile, w * Tile, h * Tile)));
            }
    }

    public static (float, float) Pair(SourceRow row, string text, char between = ',')
    {
        string[] parts = text.Split(between);
        return parts.Length == 2 && float.TryParse(parts[0], CultureInfo.InvariantCulture, out float a)
            && float.TryParse(parts[1], CultureInfo.InvariantCulture, out float b)
            ? (a, b) : throw row.Wrong($"\"{text}\" is no pair of numbers");
    }

    /// <summary>The value behind a word: "at 90,170".</summary>
    public static string? After(SourceRow row, string word)
    {
        // A word in first place is the kind of the row and not a label, so it doesn't count. Null
        // comes back too when nothing follows the word.
        int at = row.Words.IndexOf(word);
        return at > 0 && at + 1 < row.Words.Count ? row.Words[at + 1] : null;
    }

    public static Vector2 Place(SourceRow row, string word = "at")
    {
        var (x, y) = Pair(row, After(row, word) ?? throw row.Wrong($"\"{word}\" is missing"));
        return new(x, y);
    }

    /// <summary>The rectangle of "at 60,140 size 60x40", which counts from its middle.</summary>
    public static Area AreaOf(SourceRow row)
    {
        var at = Place(row);
        var (w, h) = Pair(row, After(row, "size") ?? throw row.Wrong("\"size\" is missing"), 'x');
        // For "at 60,140 size 60x40" the corner is 30,120, and the area ends at 90,160.
        return new(at.X - w / 2, at.Y - h / 2, w, h);
    }

    /// <summary>
    /// Only a missing value gives the default; one that is there but can't be read throws, so that
    /// a slip of the pen doesn't pass unseen.
    /// </summary>
    public static float Number(SourceRow row, string name, float otherwise) => row.Find(name) is not { } text ? otherwise
        : float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : throw row.Wrong($"{name} is no number");

    public static Color Tint(SourceRow row, string name, string otherwise) =>
        Color32.TryParse(row.Find(name) ?? otherwise, out var color) ? color : throw row.Wrong($"{name} is no colour");
}
