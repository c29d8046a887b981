namespace Client;

/// <summary>A score, cut down to two decimals of its unit.</summary>
static class FeatNumber
{
    public static string Of(ulong number, bool needToInt)
    {
        var (unit, text) = UIMiscUtils.UnitOf(number);
        var (whole, rest) = Math.DivRem(number, unit);
        var hundredths = rest * 100 / unit;
        return (needToInt || hundredths == 0 ? whole.ToString() : $"{whole:N0}.{hundredths:00}") + text;
    }
}
