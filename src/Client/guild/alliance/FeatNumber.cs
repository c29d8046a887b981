namespace Client;

/// <summary>A score, cut down to two decimals of its unit.</summary>
static class FeatNumber
{
    static readonly (ulong Unit, int Text)[] units = [(1_000_000_000_000, 3648), (100_000_000, 3646), (10_000, 3647)];

    public static string Of(ulong number, bool needToInt)
    {
        foreach (var (unit, text) in units)
        {
            if (number < unit) continue;
            var hundredths = number / (unit / 100);
            var whole = hundredths / 100;
            return (needToInt || hundredths % 100 == 0 ? whole.ToString() : $"{whole:N0}.{hundredths % 100:00}") + PrefabTextDatabase.getText(text);
        }
        return number.ToString();
    }
}
