namespace Client;

public static partial class UIMiscUtils
{
    /// <summary>"owned/needed", red while it is not enough.</summary>
    public static void setPropText(ShowPropBase? propVo, Text numTxt)
    {
        if (propVo == null)
        {
            numTxt.Value = "";
            return;
        }
        var owned = PropManager.getInstance().getPropNumByPropId(propVo.propId);
        var color = owned < propVo.num ? "#FF0000FF" : "#00FF00FF";
        numTxt.Value = $"<color={color}>{owned}/{propVo.num}</color>";
    }

    /// <summary>A text that another player chose, so that no tag in it takes effect.</summary>
    [LuaHidden]
    public static string plainText(string? text) => text?.Replace('<', '＜') ?? "";

    public static string getReplaceStr(string str, string oldStr, string newStr) => str.Replace(oldStr, newStr);

    public static bool CharIsSurrogate(string? str) => !string.IsNullOrEmpty(str) && char.IsSurrogate(str[0]);

    /// <summary>The advances of all characters, tags included.</summary>
    public static int getTextWidth(Text text)
    {
        var width = 0f;
        foreach (var character in text.Value) width += text.Font.Advance(character, text.FontSize, text.FontStyle);
        return (int)width;
    }

    public static void copyContent(string str) => Device.Clipboard = str;

    /// <summary>A text from the text table no longer replaces one that was set here.</summary>
    public static void setText(SceneObject obj, string text)
    {
        if (obj.GetComponent<MultiLanguageComp>() is { } translated) translated.overrideText = text;
        if (obj.GetComponent<Text>() is { } shown) shown.Value = text;
    }
}
