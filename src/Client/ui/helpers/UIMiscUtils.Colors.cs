using System.Globalization;

namespace Client;

// Colours travel as hexadecimal digits without "#".
public static partial class UIMiscUtils
{
    public static string ColorToHex(Color color) => $"{Channel(color.R):X2}{Channel(color.G):X2}{Channel(color.B):X2}{Channel(color.A):X2}";

    static int Channel(float value) => (int)MathF.Round(value * 255);

    /// <summary>Six digits, or eight with alpha. Black for an empty text; anything else that is no colour is an error.</summary>
    public static Color HexToColor(string? hex)
    {
        if (string.IsNullOrEmpty(hex)) return new Color(0, 0, 0);
        return new Color(Part(0), Part(2), Part(4), hex.Length >= 8 ? Part(6) : 1);

        float Part(int start) => byte.Parse(hex.AsSpan(start, 2), NumberStyles.AllowHexSpecifier) / 255f;
    }

    /// <summary>For colours out of texts that players or servers write: what is no colour gives the other one.</summary>
    [LuaHidden]
    public static Color HexToColorOr(string? hex, Color otherwise) =>
        hex is { Length: 6 or 8 } && uint.TryParse(hex, NumberStyles.AllowHexSpecifier, null, out _) ? HexToColor(hex) : otherwise;

    public static string getHtmlColorTxt(string color, string str) => $"<color={color}>{str}</color>";

    public static string getLuaColorTxt(object? luaObj, string color, string str) => $"<color=#{color}>{str}</color>";

    public static void setGraphicColor(Graphic? g, string color)
    {
        if (g.Alive()) g.Color = HexToColor(color);
    }

    public static void setGraphicColor(Graphic? g, Color color)
    {
        if (g.Alive()) g.Color = color;
    }

    public static void setGradientColor(Transform trans, string colorButtom, string colorTop)
    {
        if (trans.GetComponent<Gradient>() is not { } gradient) return;
        gradient.colorBottom = HexToColor(colorButtom);
        gradient.colorTop = HexToColor(colorTop);
    }
}
