using System.Globalization;
using System.Text;

namespace Client;

/// <summary>
/// What the map editor changed on a map, as a text that lies beside the map's picture. A line names the first of some cells in a row, by
/// column and row, and how many they are: <c>blocked 117,104 4</c>, <c>avoided …</c>, <c>free …</c>, <c>road …</c>.
/// </summary>
public sealed class MapCells
{
    const uint Free = 0, Avoided = (uint)TileBlockType.TILE_FINDPATH_BLOCK, Blocked = Avoided | (uint)TileBlockType.TILE_BLOCK, Road = uint.MaxValue;

    static readonly (string Word, uint Meaning)[] words = [("blocked", Blocked), ("avoided", Avoided), ("free", Free), ("road", Road)];

    /// <summary>The flags of changed cells by row and column.</summary>
    public readonly SortedDictionary<(int Row, int Col), uint> Flags = [];
    public readonly SortedSet<(int Row, int Col)> Roads = [];

    /// <summary>A line that means nothing is a <see cref="FormatException"/> with its number.</summary>
    public static MapCells Read(string text)
    {
        var cells = new MapCells();
        string[] lines = text.Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            string[] parts = lines[i].Split('#')[0].Split([' ', '\r'], StringSplitOptions.RemoveEmptyEntries);
            if (parts.Length == 0) continue;
            int word = Array.FindIndex(words, w => w.Word == parts[0]);
            if (word < 0 || parts.Length is < 2 or > 3 || parts[1].Split(',') is not [var x, var y] || !Number(x, out int col) || !Number(y, out int row)
                || !Number(parts.Length > 2 ? parts[2] : "1", out int count) || count > short.MaxValue)
                throw new FormatException($"line {i + 1}: \"{lines[i].Trim()}\" means no cells");
            for (int end = col + count; col < end; col++)
                if (words[word].Meaning == Road) cells.Roads.Add((row, col));
                else cells.Flags[(row, col)] = words[word].Meaning;
        }
        return cells;

        static bool Number(string text, out int number) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number) && number <= short.MaxValue;
    }

    public string Write()
    {
        var text = new StringBuilder("# Changed with the map editor: column, row, and how many cells from there on.\n");
        var all = Flags.Select(cell => (cell.Key, cell.Value)).Concat(Roads.Select(cell => (cell, Road))).ToList();
        for (int i = 0, next; i < all.Count; i = next)
        {
            var ((row, col), meaning) = all[i];
            for (next = i + 1; next < all.Count && all[next] == ((row, col + next - i), meaning); next++) { }
            text.Append(CultureInfo.InvariantCulture, $"{Array.Find(words, w => w.Meaning == meaning).Word} {col},{row}{(next - i > 1 ? $" {next - i}" : "")}\n");
        }
        return text.ToString();
    }

    /// <summary>Gives the changed cells of a grid their flags. Those beyond its edges belong to an older, larger picture.</summary>
    public void Apply(ZjNode?[,] grid)
    {
        foreach (var ((row, col), flags) in Flags)
            if (row < grid.GetLength(0) && col < grid.GetLength(1) && grid[row, col] is { } node) node.obstacleFlag = flags;
    }

    /// <summary>Takes up the cells whose flags are no longer those of before, and all road marks.</summary>
    public void TakeUp(ZjNode?[,] grid, uint[] before, RoadNodeEditorVo?[,] marks)
    {
        Roads.Clear();
        foreach (var node in grid)
        {
            if (node == null) continue;
            var at = (node.GetRow(), node.GetColumn());
            if (node.obstacleFlag != before[node.m_nIndex]) Flags[at] = node.hasFlag(TileBlockType.TILE_BLOCK) ? Blocked : node.obstacleFlag & Avoided;
            if (marks[at.Item1, at.Item2]?.isRoadMark == true) Roads.Add(at);
        }
    }
}
