using System.Globalization;

namespace Client;

public static partial class UIMiscUtils
{
    /// <summary>Eight digits: red, green, blue, alpha.</summary>
    public static string ColorToHex(Color color) => $"{Byte(color.R):X2}{Byte(color.G):X2}{Byte(color.B):X2}{Byte(color.A):X2}";

    /// <summary>Six or eight digits; an empty text is opaque black, anything else fails.</summary>
    public static Color HexToColor(string? hex)
    {
        if (string.IsNullOrEmpty(hex)) return Color.Black;
        return Color.FromBytes(Part(0), Part(2), Part(4), hex.Length >= 8 ? Part(6) : 255);

        int Part(int start) => byte.Parse(hex.AsSpan(start, 2), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);
    }

    /// <summary>The colour is a name, or "#" and its digits.</summary>
    public static string getHtmlColorTxt(string color, string str) => $"<color={color}>{str}</color>";

    static int Byte(float part) => (int)MathF.Round(part * 255);
}
