/*
 * Compares two attribute records line by line. setData turns both into dictionaries, setProetyData
 * walks the keys and hands each AttrRenderUI a value and a gain, and the line formats them. The
 * text options are read while the lines are filled, so set them before the data. Lines come from
 * an AttributeGrid and are reused; those beyond the present count are hidden.
 */
namespace Client;

public enum EpropertyTextType { None, TextType1 }

/// <summary>A list of attributes that can show beside each value what another record has instead, as the gain.</summary>
[LuaVisible]
public sealed class UIAttrGroupNew
{
    readonly AttributeGrid<AttrRenderUI> grid;
    /// <summary>
    /// Kept besides the grid's step because getTotalHeight needs it.
    /// </summary>
    readonly float spaceY;
    readonly string _midStr;
    Dictionary<string, object>? validyDic, validyDicNext;
    int totalVaildPropertyNum;
    bool needAtuo, needFullName;
    string preNameStr = "";
    EpropertyTextType epropertyTextType;

    public bool isShowOneTxt { get; set; }

    // The gap counts inwards here, other than in UIAttrGroup: templates rely on it.
    public UIAttrGroupNew(Transform itemTrans, float spaceY, string midStr, float spaceX, int col) =>
        (grid, this.spaceY, _midStr) = (new(itemTrans, new(spaceX, -spaceY), col), spaceY, midStr);

    /// <summary>
    /// The number is cast unchecked; 1 is TextType1, and other numbers give the ordinary layout.
    /// </summary>
    public void setPropertyTextType(int type) => epropertyTextType = (EpropertyTextType)type;
    /// <summary>Each value follows its name at once.</summary>
    public void setIsAuto(bool s) => needAtuo = s;
    public void setPreNameStr(string str) => preNameStr = str;

    public void setData(GameBasePropertyVo? propVo, GameBasePropertyVo? nextPropVo, bool isFullName)
    {
        var data = DataManager.getInstance();
        (validyDic, validyDicNext, needFullName) = (data.getVaildObj(propVo, isFullName), nextPropVo == null ? null : data.getVaildObj(nextPropVo, isFullName), isFullName);
        setProetyData(true);
    }

    public void setDataDic(Dictionary<string, object> proety)
    {
        validyDic = proety;
        setProetyData(false);
    }

    public void setProetyData(bool needTrans)
    {
        int now = validyDic?.Count ?? 0, next = validyDicNext?.Count ?? 0;
        totalVaildPropertyNum = Math.Max(now, next);
        grid.Grow(totalVaildPropertyNum);
        int index = 0;
        // The keys come from the dictionary with more entries, the current one on a tie. With 2
        // current and 3 next entries there are 3 lines, as many as Grow has just provided.
        foreach (string key in (now < next ? validyDicNext : validyDic)?.Keys ?? Enumerable.Empty<string>())
        {
            var line = grid.Lines[index];
            line.isShowOneTxt = isShowOneTxt;
            line.setIsAuto(needAtuo);
            // A key missing on one side gives "0" and an empty side gives the number 0. The line
            // shows no gain for either.
            object value = now == 0 ? 0 : getValueObj(validyDic, key), gain = next == 0 ? 0 : getValueObj(validyDicNext, key);
            string name = needTrans ? DataManager.getInstance().getPropName(key, needFullName) : key;
            // The name moves into the value text, in front of the middle string, and the name text
            // stays empty. The empty string matters: null would hide the line. This layout applies
            // only when keys are translated.
            if (needTrans && epropertyTextType == EpropertyTextType.TextType1) line.setData("", value, name + _midStr, gain, key);
            else line.setData(needTrans ? preNameStr + name : name, value, _midStr, gain, key);
            line.GetComponent<SimpleAttrMoveCom>()?.play(index);
            index++;
        }
        for (; index < grid.Lines.Count; index++)
        {
            grid.Lines[index].setIsAuto(needAtuo);
            // The null name hides the line, and the empty key keeps it from loading a picture.
            grid.Lines[index].setData(null, null, "+", null, "");
        }
    }

    public object getValueObj(Dictionary<string, object>? dic, string str) => dic?.GetValueOrDefault(str) ?? "0";

    IEnumerable<AttrRenderUI> Filled => grid.Lines.Take(validyDic?.Count ?? 0);

    public void setColor(Color color)
    {
        foreach (var line in Filled) line.setColor(color);
    }

    public void setColor1(string color) => setColor(UIMiscUtils.HexToColor(color));

    public void setAddValueColor(string color)
    {
        foreach (var line in Filled) line.setAddValueColor(color);
    }

    public void ResetAllAttrUI()
    {
        foreach (var line in grid.Lines) line.resetUI();
    }

    /// <summary>Of all rows that are in use, a partly filled one included.</summary>
    public float getTotalHeight()
    {
        // Division rounded up: 5 attributes in 2 columns give (5 + 2 - 1) / 2 = 3 rows.
        int rows = (totalVaildPropertyNum + grid.Columns - 1) / grid.Columns;
        // The gaps are subtracted because rows overlap by spaceY. Three rows of height 30 with
        // spaceY 4 take 90 - 8 = 82.
        return rows == 0 ? 0 : rows * grid.LineHeight - (rows - 1) * spaceY;
    }

    public void DestroyAllItem() => grid.Destroy();
}

/// <summary>A line with a name, a value and maybe what would be gained.</summary>
[LuaVisible]
public sealed class AttrRenderUI : Component
{
    Text? propName, proetyValue, addValue;
    Image? upArrow, icon;
    bool needAtuo, isInit;

    public bool isShowOneTxt { get; set; }

    /// <summary>
    /// Runs at the start of each method that touches the parts, so a line can be coloured before it
    /// has data. The flag limits the search to one run even when optional parts are absent.
    /// </summary>
    void Bind()
    {
        if (isInit) return;
        isInit = true;
        propName = this.Part<Text>("name");
        proetyValue = this.Part<Text>("value");
        addValue = this.OptionalPart<Text>("addValue");
        upArrow = this.OptionalPart<Image>("addValue/up");
        icon = this.OptionalPart<Image>("icon");
    }

    public void resetUI()
    {
        Bind();
        propName.OrNull()?.Value = "";
        proetyValue.OrNull()?.Value = "0";
        addValue.OrNull()?.Value = "0";
    }

    public void setColor(Color color)
    {
        Bind();
        propName.OrNull()?.Color = color;
        proetyValue.OrNull()?.Color = color;
        addValue.OrNull()?.Color = color;
    }

    public void setColor1(string color) => setColor(UIMiscUtils.HexToColor(color));

    public void setAddValueColor(string color)
    {
        Bind();
        addValue.OrNull()?.Color = UIMiscUtils.HexToColor(color);
    }

    public void setIsAuto(bool s) => needAtuo = s;

    /// <summary>Without a name the line is hidden. <paramref name="key"/> names the attribute's picture.</summary>
    public void setData(string? nameStr, object? value, string addStr, object? addNum, string key)
    {
        Owner.Active = nameStr != null;
        Bind();
        if (icon.Alive() && key.Length > 0) UIResManager.getInstance().changeImgSprite(icon, $"UITexture/common/{key}.png", true);
        // The width of the name is estimated as one font size of the value text per character. A
        // name of 4 characters at size 20 puts the value 80 to the right of the name's own X; its
        // Y is kept.
        if (needAtuo && nameStr != null && propName.Alive() && proetyValue.Alive())
            proetyValue.Transform.LocalPosition =
                new(propName.Transform.LocalPosition.X + nameStr.Length * proetyValue.FontSize, proetyValue.Transform.LocalPosition.Y, 0);
        // Empty means no gain. A float 150 gives "1.50%", while a float 0, an int 0, the text "0"
        // and null give nothing. The arm for nonzero floats must stay first, since the second one
        // takes all floats.
        string gain = addNum switch
        {
            float rate when rate != 0 => $"{rate / 100:0.00}%",
            null or float => "",
            _ => addNum.ToString() is "0" or null ? "" : addNum.ToString()!,
        };
        // The arrow already says that the value rises, so "+" is written only where the template
        // has no arrow.
        addValue.OrNull()?.Value = gain.Length > 0 && !upArrow.Alive() ? "+" + gain : gain;
        upArrow.OrNull()?.Owner.Active = gain.Length > 0;
        string text = value switch { null => "", float rate => $"{addStr}{rate / 100:0.00}%", _ => addStr + value };
        propName.OrNull()?.Value = nameStr + (isShowOneTxt ? text : "");
        proetyValue.OrNull()?.Value = isShowOneTxt ? "" : text;
    }
}
