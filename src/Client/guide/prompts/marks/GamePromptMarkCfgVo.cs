using System.Xml;

namespace Client;

/// <summary>A named value, and from which number on it lights a red dot.</summary>
public sealed class GamePromptMarkConditionVo : IStreamRecord
{
    public string conditionName = "";
    public int conditionNum;
    public int startIndex, endIndex;

    public void Fields(StreamFields s)
    {
        s.Field(ref conditionName);
        s.Field(ref conditionNum);
        s.Field(ref startIndex);
        s.Field(ref endIndex);
    }
}

/// <summary>A red dot: where it sits, and which conditions light it.</summary>
[LuaVisible]
public sealed class GamePromptMarkCfgVo : IStreamRecord
{
    const string BarWindow = "TopFunction(Clone)", BarButton = "/FunBtn_";

    /// <summary>The object's name of a window or page, with the suffix of an instance.</summary>
    public string uiName = "";
    /// <summary>The path of the marked node below it.</summary>
    public string uiControlName = "";
    /// <summary>What a dot was made from that code placed.</summary>
    public string conditionStr = "";
    public string?[]? conditionArr = [];
    public float offsetX, offsetY;
    public float scaleNum = 1;

    public string getConditionStr() => string.Join(",", (conditionArr ?? []).SkipWhile(string.IsNullOrEmpty));

    [LuaHidden]
    public void ReadXml(XmlElement xml)
    {
        uiName = xml.GetAttribute("uiName");
        uiControlName = xml.GetAttribute("windowName");
        conditionArr = xml.GetAttribute("conditionName").Split(';');
        offsetX = xml.FloatOr("offsetX");
        offsetY = xml.FloatOr("offsetY");
        scaleNum = xml.FloatOr("scaleNum", 1);
        if (scaleNum <= 0) scaleNum = 1;
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref uiName);
        s.Field(ref uiControlName);
        s.Nullable(ref conditionArr);
        s.Field(ref offsetX);
        s.Field(ref offsetY);
        s.Field(ref scaleNum);
    }

    /// <summary>The button of the function bar that it sits on; 0 for none.</summary>
    public int getTopBtnID() =>
        uiName == BarWindow && uiControlName.LastIndexOf(BarButton, StringComparison.Ordinal) is >= 0 and var at
        && int.TryParse(uiControlName[(at + BarButton.Length)..], out var id) ? id : 0;
}
