using System.Text;

namespace Client;

/// <summary>Writes numbers in ten signs of its own.</summary>
[LuaVisible]
public static class DigitalConversion
{
    const string digitalStr = "+*/?<>(),'";

    public static string getDigitalStr(int value)
    {
        var text = new StringBuilder();
        foreach (var digit in value.ToString()) text.Append(digitalStr[digit - '0']);
        return text.ToString();
    }

    /// <summary>Foreign characters count as 0.</summary>
    public static int analysis(string value)
    {
        double sum = 0;
        foreach (var sign in value) sum = sum * 10 + Math.Max(0, digitalStr.IndexOf(sign));
        return (int)sum;
    }
}
