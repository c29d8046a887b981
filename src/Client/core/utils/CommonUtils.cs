/*
 * Spells numbers in Chinese numerals, and holds small helpers for vectors, dates and checks. The
 * numeral method joins two tables, one of digits and one of powers of ten, and the digit table is
 * built on first use and shared from then on.
 */
using System.Text;

namespace Client;

/// <summary>Small helpers of features and scripts.</summary>
[LuaVisible]
public static partial class CommonUtils
{
    static readonly string[] chineseModifyStrArr = ["", "十", "百", "千", "万", "十万", "百万", "千万", "亿"];

    static string[]? _chineseNumArr;

    public static string[] chineseNumArr => _chineseNumArr ??= ["零", "一", "二", "三", "四", "五", "六", "七", "八", "九"];

    /// <summary>
    /// The casts cut towards zero, so -1.7 becomes -1 and not -2.
    /// </summary>
    public static void INTPART(ref Vector3 vector) => vector = new Vector3((int)vector.X, (int)vector.Y, (int)vector.Z);
    public static void INTPART(ref Vector2 vector) => vector = new Vector2((int)vector.X, (int)vector.Y);

    /// <summary>Meant for the small counts of levels and chapters.</summary>
    public static string GetChineseNumStr(uint num)
    {
        var digits = num.ToString();
        // A language whose zero is a digit counts in digits.
        if (Wording.Of(chineseNumArr[0]) == "0") return digits;
        if (digits.Length == 1) return chineseNumArr[num];
        var text = new StringBuilder();
        var skippedZero = false;
        for (var i = 0; i < digits.Length; i++)
        {
            var digit = digits[i] - '0';
            if (digit == 0)
            {
                // A run of zeros is only remembered: 1005 gives 一千零五 with one 零, and 100 gives 一百,
                // as no digit follows.
                skippedZero = true;
                continue;
            }
            if (skippedZero) text.Append(chineseNumArr[0]);
            skippedZero = false;
            // Only a two-digit number drops its leading one: 12 is 十二, but 112 is 一百一十二.
            if (digits.Length != 2 || i != 0 || digit != 1) text.Append(chineseNumArr[digit]);
            // The index is the power of ten, and the table reaches nine digits.
            text.Append(chineseModifyStrArr[digits.Length - 1 - i]);
        }
        return text.ToString();
    }

    public static string getAfterDayStr(int day) => ServerClock.Current.Now.AddDays(day).ToString("yyyy'/'MM'/'dd");

    public static bool isVectorValid(Vector3 vector) => true;

    public static void AssetValid(bool condition, string exceptionMsg)
    {
        if (!condition) throw new Exception(exceptionMsg);
    }
}
