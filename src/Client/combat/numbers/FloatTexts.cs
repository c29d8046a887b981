using System.Text;

namespace Client;

/// <summary>What a floating text says. Numbers come again and again in a fight, so theirs are kept.</summary>
static class FloatTexts
{
    const int MostKept = 4096;

    static readonly Dictionary<(BloodEffCfg Look, ulong Number), string> numbers = [];
    static readonly StringBuilder sb = new();

    public static string Of(BloodEffCfg look, ulong number)
    {
        if (numbers.TryGetValue((look, number), out string? text)) return text;
        if (numbers.Count >= MostKept) numbers.Clear();
        numbers.Add((look, number), text = Of(look, number.ToString()));
        return text;
    }

    /// <summary>A look with ten pictures shows whole numbers in them, and no zero.</summary>
    public static string Of(BloodEffCfg look, string text)
    {
        sb.Clear().Append(look.titleStr);
        if (look.numStrArr.Length == 10 && uint.TryParse(text, out uint number))
        {
            if (number == 0) return look.titleStr;
            foreach (char digit in number.ToString()) sb.Append(look.numStrArr[digit - '0']);
        }
        else if (!DataManager.getInstance().getBloodJustTitleByType(look.type)) sb.Append(text);
        return sb.ToString();
    }
}

/// <summary>Fonts by their path, for all layers of texts and the banner of combat power.</summary>
static class FloatFonts
{
    static readonly Dictionary<string, AssetGameObjectProxy> fontAssetGOProxyDict = [];

    /// <summary>Null for a path without a font.</summary>
    public static Font? Get(string path)
    {
        if (path.Length == 0) return null;
        if (!fontAssetGOProxyDict.TryGetValue(path, out var proxy))
        {
            fontAssetGOProxyDict.Add(path, proxy = AssetGameObjectProxy.Create());
            proxy.LoadRes(path, GameAssetType.GameAsset_Font);
        }
        return proxy.getAssetItem() as Font;
    }
}
