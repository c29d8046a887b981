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
        var (size, unit) = UnitOf(number, HundredMillion);
        return Write(number < HundredMillion ? number / size : (double)number / size, "{0:0.#}", unit);
    }

    [LuaHidden]
    public static string numberFormat(ulong number, bool needToInt)
    {
        var (size, unit) = UnitOf(number);
        return Write(needToInt || number >= Trillion ? number / size : (double)number / size, "{0:0.#}", unit);
    }

    /// <summary>One decimal, always rounded down or always up.</summary>
    [LuaHidden]
    public static string numberFormatFloorOrCeil(ulong number, bool needFloor)
    {
        var (size, unit) = UnitOf(number, HundredMillion);
        var tenfold = number * 10.0 / size;
        return Write((needFloor ? Math.Floor(tenfold) : Math.Ceiling(tenfold)) / 10, "{0:0.#}", unit);
    }

    public static string numberFormatYi(ulong number)
    {
        var (size, unit) = UnitOf(number);
        return Write((double)number / size, "{0:0.##}", unit);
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

    /// <summary>The largest unit that the number reaches. Languages that count in thousands begin a unit of ten thousand with a zero, which belongs to the number.</summary>
    internal static (ulong Size, string Unit) UnitOf(ulong number, ulong largest = Trillion)
    {
        var (size, unit) = number switch
        {
            >= Trillion when largest >= Trillion => (Trillion, Trillions),
            >= HundredMillion => (HundredMillion, HundredMillions),
            >= TenThousand => (TenThousand, TenThousands),
            _ => (1ul, ""),
        };
        for (; unit.StartsWith('0') && size >= 10; unit = unit[1..]) size /= 10;
        return (size, unit);
    }

    static string Write(double number, string format, string unit)
    {
        strBuilder.Clear();
        return strBuilder.AppendFormat(format, number).Append(unit).ToString();
    }
}
