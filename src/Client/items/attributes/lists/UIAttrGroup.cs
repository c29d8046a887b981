/*
 * Turns attribute records, strings or dictionaries into one dictionary of names and values, which
 * Fill spreads over the lines of an AttributeGrid. Lines are made as needed and reused by later
 * calls, and each UIAttrGroupItem formats its own texts. The options for colour, name suffix and
 * shared text are read during Fill, so set them before the data. Colours set through setColor
 * reach the lines in use at that moment, so call it after the data.
 */
namespace Client;

/// <summary>A list of attributes with their values.</summary>
[LuaVisible]
public sealed class UIAttrGroup
{
    readonly AttributeGrid<UIAttrGroupItem> grid;
    readonly string _midStr;
    Dictionary<string, object>? validyDic;

    public string? proetyClorStr { get; set; }
    /// <summary>Names and values share a text.</summary>
    public bool isShowOneTxt { get; set; }
    public string nameAddStr { get => field ?? ""; set; }

    /// <param name="midStr">Stands in front of every value.</param>
    public UIAttrGroup(Transform itemTrans, float spaceY, string midStr, float spaceX, int col) =>
        (grid, _midStr) = (new(itemTrans, new(spaceX, spaceY), col), midStr);

    public void setData(GameBasePropertyVo? propVo) => Fill(DataManager.getInstance().getVaildObj(propVo, false), true);

    /// <summary>Rows of key, value and kind; kind 1 is a percentage.</summary>
    public void setDataStr(string validyStr)
    {
        var values = new Dictionary<string, object>();
        // Rows with fewer than three parts are skipped, and parts after the third are ignored.
        // Keys must differ, since Add throws on a repeated one.
        foreach (var row in StrSplitUtils.strComplexSplByArr(validyStr, ';', ',') ?? [])
            if (row is [var key, var value, var kind, ..]) values.Add(key, kind == "1" ? ConfigXml.Float(value) : ConfigXml.Int(value));
        Fill(values, false);
    }

    /// <summary>The keys are names already.</summary>
    public void setDataDic(Dictionary<string, object> proety) => Fill(proety, false);

    /// <summary>The names of some attributes, without values.</summary>
    public void forceDataByStr(string? str)
    {
        // A null or empty string leaves the earlier rows as they are. The translated names become
        // the keys, so two attributes with the same name would make ToDictionary throw.
        if (!string.IsNullOrEmpty(str)) Fill(str.Split(',').ToDictionary(key => DataManager.getInstance().getPropName(key, false), _ => (object)0), false);
    }

    /// <summary>
    /// Counts the entries of the last fill, not the lines, of which more may exist from a longer
    /// list.
    /// </summary>
    public int getProetyCount() => validyDic?.Count ?? 0;

    void Fill(Dictionary<string, object> values, bool needTrans)
    {
        validyDic = values;
        grid.Grow(values.Count);
        int line = 0;
        foreach (var (key, value) in values)
            grid.Lines[line++].setData(needTrans ? DataManager.getInstance().getPropName(key, false) : key, value, _midStr, isShowOneTxt, nameAddStr, proetyClorStr);
        // Lines left over from a longer list get a null name, which hides them.
        for (; line < grid.Lines.Count; line++) grid.Lines[line].setData(null, null, "+", false, "", null);
    }

    public void setColor(Color color)
    {
        foreach (var line in grid.Lines.Take(getProetyCount())) line.setColor(color);
    }

    public void DestroyAllItem() => grid.Destroy();

    public void onMoveAttrList(float value)
    {
        for (int i = 0; i < grid.Lines.Count; i++) grid.Lines[i].Transform.LocalPosition = grid.Places[i] + new Vector3(0, value, 0);
    }

    public void resetAttrPosList() => onMoveAttrList(0);
}

/// <summary>A line of a <see cref="UIAttrGroup"/>.</summary>
[LuaVisible]
public sealed class UIAttrGroupItem : Component
{
    static readonly string[] perName = ["卓越一击", "卓越抵抗"];

    Text? propName, proetyValue;

    /// <summary>
    /// Called by both setters, so a line can be filled or coloured in any order; parts already
    /// found are kept.
    /// </summary>
    public void init()
    {
        propName ??= this.Part<Text>("name");
        proetyValue ??= this.Part<Text>("value");
    }

    /// <summary>Without a name the line is hidden.</summary>
    public void setData(string? nameStr, object? value, string addStr, bool isShowOneTxt, string nameAddStr, string? proetyClorStr)
    {
        init();
        Owner.Active = nameStr != null;
        // These two attributes are rates whatever type they arrive in. They are recognised by the
        // name as written here or by its Wording form, and turned into a float so that the next
        // step formats them as a percentage.
        if (Array.Exists(perName, name => nameStr == name || nameStr == Wording.Of(name))) value = ConfigXml.FloatOrZero(value?.ToString() ?? "");
        // The type of the value picks the format: with "+" in front, a float 250 gives "+2.50%"
        // and an int 250 gives "+250".
        string text = value switch { null => "", float rate => $"{addStr}{rate / 100:0.00}%", _ => addStr + value };
        if (proetyClorStr != null) text = UIMiscUtils.getHtmlColorTxt(proetyClorStr, text);
        propName.OrNull()?.Value = nameStr + nameAddStr + (isShowOneTxt ? text : "");
        proetyValue.OrNull()?.Value = isShowOneTxt ? "" : text;
    }

    public void setColor(Color color)
    {
        init();
        propName.OrNull()?.Color = color;
        proetyValue.OrNull()?.Color = color;
    }
}
