using System.Text;

namespace Client;

/// <summary>Helpers for windows, cells and scripts.</summary>
[LuaVisible]
public static partial class UIMiscUtils
{
    const ulong TenThousand = 10_000;
    const ulong HundredMillion = 100_000_000;
    const ulong Trillion = 1_000_000_000_000;

    static readonly StringBuilder strBuilder = new(256);

    static string TenThousands => UITexts.TenThousands;
    static string HundredMillions => UITexts.HundredMillions;
    static string Trillions => UITexts.Trillions;

    public static string Format(string format, object?[] args)
    {
        strBuilder.Clear();
        return strBuilder.AppendFormat(format, args).ToString();
    }

    [LuaHidden]
    public static string numFormat(ulong number)
    {
        if (number < TenThousand) return number.ToString();
        return number < HundredMillion
            ? WithUnit((int)((float)number / TenThousand), "{0}", TenThousands)
            : WithUnit((float)number / HundredMillion, "{0:0.#}", HundredMillions);
    }

    [LuaHidden]
    public static string numberFormat(ulong number, bool needToInt)
    {
        var (quotient, unit) = number switch
        {
            >= Trillion => (number / Trillion, Trillions),
            >= HundredMillion => ((float)number / HundredMillion, HundredMillions),
            >= TenThousand => ((float)number / TenThousand, TenThousands),
            _ => (number, ""),
        };
        return WithUnit(needToInt ? MathF.Floor(quotient) : quotient, "{0:0.#}", unit);
    }

    /// <summary>One decimal, always rounded down or always up.</summary>
    [LuaHidden]
    public static string numberFormatFloorOrCeil(ulong number, bool needFloor)
    {
        var (quotient, unit) = number switch
        {
            >= HundredMillion => ((float)number / HundredMillion, HundredMillions),
            >= TenThousand => ((float)number / TenThousand, TenThousands),
            _ => (number, ""),
        };
        var tenfold = quotient * 10;
        return WithUnit((needFloor ? MathF.Floor(tenfold) : MathF.Ceiling(tenfold)) / 10, "{0:0.#}", unit);
    }

    public static string numberFormatYi(ulong number)
    {
        var (quotient, unit) = number switch
        {
            >= Trillion => ((float)number / Trillion, Trillions),
            >= HundredMillion => ((float)number / HundredMillion, HundredMillions),
            >= TenThousand => ((float)number / TenThousand, TenThousands),
            _ => (number, ""),
        };
        return WithUnit(quotient, "{0:0.##}", unit);
    }

    /// <summary>Fighting power: whole hundred millions, then whole ten thousands.</summary>
    [LuaHidden]
    public static string getFormatPowerStr(ulong powerNum)
    {
        if (powerNum < HundredMillion) return powerNum.ToString();
        // In whole numbers: single precision shows wrong digits from a few hundred millions on.
        if (HundredMillions.StartsWith('0')) return numberFormat(powerNum, false);
        var text = powerNum / HundredMillion + HundredMillions;
        var rest = powerNum % HundredMillion / TenThousand;
        return rest == 0 ? text : text + rest + TenThousands;
    }

    // Languages that count in thousands begin a unit with zeros: 12 and "0K" are 120K.
    static string WithUnit(float number, string format, string unit)
    {
        for (; unit.StartsWith('0'); unit = unit[1..]) number *= 10;
        strBuilder.Clear();
        return strBuilder.AppendFormat(format, number).Append(unit).ToString();
    }
}
