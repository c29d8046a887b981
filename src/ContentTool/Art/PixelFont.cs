namespace ContentTool;

/// <summary>Letters of five by seven dots, the same on every machine. Rows are five-bit numbers from the top.</summary>
static class PixelFont
{
    public const int Height = 7;

    const string Letters = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ+-./:!?%,()_";

    static readonly string[] Rows =
    [
        "EHPLJHE", "464444E", "EHG842V", "EHGCGHE", "8CA9V88", "V1FGGHE", "C21FHHE", "VG84222", "EHHEHHE", "EHHUG86",
        "EHHVHHH", "FHHFHHF", "EH111HE", "FHHHHHF", "V11F11V", "V11F111", "EH1THHU", "HHHVHHH", "E44444E", "S888896",
        "H95359H", "111111V", "HRLLHHH", "HHJLPHH", "EHHHHHE", "FHHF111", "EHHHL9M", "FHHF59H", "U11EGGF", "V444444",
        "HHHHHHE", "HHHHHA4", "HHHLLLA", "HHA4AHH", "HHHA444", "VG8421V", "044V440", "000V000", "0000066", "0G84210",
        "0660660", "4444404", "EHG8404", "3J842PO", "0000642", "8422248", "2488842", "000000V",
    ];

    /// <summary>The dots of a text, [x, y] from below. Unknown characters are blank.</summary>
    public static bool[,] Dots(string text)
    {
        var dots = new bool[Math.Max(1, text.Length * 6 - 1), Height];
        for (var i = 0; i < text.Length; i++)
        {
            var at = Letters.IndexOf(text[i]);
            if (at < 0) at = Letters.IndexOf(char.ToUpperInvariant(text[i]));
            if (at < 0) continue;
            var rows = Rows[at];
            for (var y = 0; y < Height; y++)
            {
                var bits = rows[y] <= '9' ? rows[y] - '0' : rows[y] - 'A' + 10;
                for (var x = 0; x < 5; x++)
                    if ((bits >> x & 1) != 0) dots[i * 6 + x, Height - 1 - y] = true;
            }
        }
        return dots;
    }
}
