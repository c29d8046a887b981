namespace Client;

/// <summary>A score, cut down to two decimals of its unit.</summary>
static class FeatNumber
{
    static (ulong Unit, string Text)[] Units => [(1_000_000_000_000, UITexts.Trillions), (100_000_000, UITexts.HundredMillions), (10_000, UITexts.TenThousands)];

    public static string Of(ulong number, bool needToInt)
    {
        foreach (var (unit, text) in Units)
        {
            if (number < unit) continue;
            var hundredths = number / (unit / 100);
            var whole = hundredths / 100;
            return (needToInt || hundredths % 100 == 0 ? whole.ToString() : $"{whole:N0}.{hundredths % 100:00}") + text;
        }
        return number.ToString();
    }
}
