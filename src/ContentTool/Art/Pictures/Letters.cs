/*
 * Turns text into line segments whose distance Painter.Text can measure. For each character,
 * Strokes finds the strokes in Shapes, places their points from the pen, rounds the letters listed
 * in Round with Bend, and moves the pen on. Lengths are in heights of a capital: six grid steps up
 * make 1, one step across is 0.155.
 */
using System.Numerics;

namespace ContentTool;

/// <summary>Letters as strokes on a grid of four by six, the same on every machine. Small letters are shown as capitals.</summary>
static class Letters
{
    // Points as "xy", strokes separated by blanks. Below 0 there are letters: "a" is −1.
    static readonly Dictionary<char, string> Shapes = new()
    {
        ['0'] = "20100105163645413020", ['1'] = "152620 1030", ['2'] = "051636454400 0040", ['3'] = "05163645443313 334241301001",
        ['4'] = "30360242", ['5'] = "4606 0604 04344341301001", ['6'] = "4536160501103041423303", ['7'] = "064610",
        ['8'] = "23130405163645443323 23334241301001021323", ['9'] = "0110304145361605041343",
        ['A'] = "002640 1232", ['B'] = "0006 063645443303 033342413000", ['C'] = "4536160501103041", ['D'] = "0006 062644422000",
        ['E'] = "46060040 0333", ['F'] = "460600 0333", ['G'] = "453616050110304143 4323", ['H'] = "0006 4046 0343",
        ['I'] = "1030 1636 2026",
        ['J'] = "4641301001", ['K'] = "0006 4602 1340", ['L'] = "060040", ['M'] = "0006234640", ['N'] = "00064046",
        ['O'] = "20100105163645413020", ['P'] = "0006 063645443303", ['Q'] = "20100105163645413020 2240", ['R'] = "0006 063645443303 2340",
        ['S'] = "453616050413334241301001",
        ['T'] = "0646 2620", ['U'] = "060110304146", ['V'] = "062046", ['W'] = "0610233046", ['X'] = "0046 0640", ['Y'] = "062346 2320",
        ['Z'] = "06460040", ['+'] = "2125 0343", ['-'] = "0333", ['.'] = "2020", [','] = "201a", ['/'] = "0046", [':'] = "2121 2424",
        ['!'] = "2622 2020", ['?'] = "051636452322 2020", ['%'] = "0046 0606 4040", ['('] = "36141230", [')'] = "16343210", ['_'] = "0040",
        ['\''] = "2624", ['*'] = "0044 0440", ['>'] = "154311", ['<'] = "354331",
    };

    // These have bends, the others corners.
    const string Round = "0235689BCDGJOPQRSU()?";

    /// <summary>The lines of a text in heights of a capital, from its lower left corner.</summary>
    public static List<(Vector2 A, Vector2 B)> Strokes(string text, out float width)
    {
        var lines = new List<(Vector2, Vector2)>();
        float pen = 0f;
        foreach (char letter in text)
        {
            // The character itself is tried before its capital. A blank or an unknown character
            // draws nothing and only moves the pen.
            if (!Shapes.TryGetValue(letter, out string? shape) && !Shapes.TryGetValue(char.ToUpperInvariant(letter), out shape))
            {
                pen += 0.45f;
                continue;
            }
            // These use the grid's columns 1 to 3 at most, so column 1 is moved to the pen and the
            // width counts as 2.
            bool narrow = letter is 'I' or '1' or '!' or '.' or ',' or ':' or '\'' or '(' or ')';
            int left = narrow ? 1 : 0;
            foreach (string stroke in shape.Split(' '))
            {
                var points = new List<Vector2>();
                for (int i = 0; i + 1 < stroke.Length; i += 2) points.Add(At(stroke, i));
                if (Round.Contains(char.ToUpperInvariant(letter))) points = Bend(Bend(points));
                // A dot such as "2020" gives a segment of no length, which still has a distance
                // and so appears as a round point.
                for (int i = 0; i + 1 < points.Count; i++) lines.Add((points[i], points[i + 1]));
            }
            // Has to follow the strokes, as At reads the pen. A usual letter takes 4 * 0.155 +
            // 0.33 = 0.95; the 4.6 of M and W is 4 * 1.15, matching their stretch in At.
            pen += (narrow ? 2 : letter is 'M' or 'W' ? 4.6f : 4) * 0.155f + 0.33f;

            Vector2 At(string points, int i) => new(pen + (Step(points[i]) - left) * 0.155f * (letter is 'M' or 'W' ? 1.15f : 1), Step(points[i + 1]) / 6f);
        }
        // Takes off the gap after the last letter; empty text would give -0.33 and is held at 0.
        width = Math.Max(0, pen - 0.33f);
        return lines;

        // Cuts the corners between the ends.
        static List<Vector2> Bend(List<Vector2> points)
        {
            if (points.Count < 3) return points;
            var bent = new List<Vector2> { points[0] };
            for (int i = 0; i + 1 < points.Count; i++)
            {
                // Each inner corner gives way to two points a quarter of a side away from it,
                // while the ends stay. (0,0) (0,4) (4,4) becomes (0,0) (0,3) (1,4) (4,4).
                if (i > 0) bent.Add(Vector2.Lerp(points[i], points[i + 1], 0.25f));
                if (i + 2 < points.Count) bent.Add(Vector2.Lerp(points[i], points[i + 1], 0.75f));
            }
            bent.Add(points[^1]);
            return bent;
        }

        static int Step(char c) => c >= 'a' ? -(c - 'a' + 1) : c - '0';
    }
}
