/*
 * Writes the description of one piece of gear into its panel. The constructor finds the rows once
 * and keeps the full height of the special attributes; SetEquipInfo stores the piece, its table
 * row and its GearFamily, and the private steps read them from there. The family decides which
 * explanation, forging table and special values apply, so it has to be known before any step runs.
 * The panel can be filled again and again: each step hides or empties what the new piece does not
 * use.
 */
using System.Globalization;

namespace Client;

/// <summary>The panel that describes one piece of gear.</summary>
public sealed class NormalBaseInfoGroup
{
    public const int MAX_BASE_ATTR_NUM = 2;

    const int ExtremeLines = 4, LineHeight = 20, GreyStarQuality = 9;

    public readonly Transform baseRoot;

    /// <summary>
    /// An entry stays null when the scene lacks its row, in spite of the type; hence the null
    /// checks where rows are written.
    /// </summary>
    readonly AttrGroup[] baseAttrList = new AttrGroup[MAX_BASE_ATTR_NUM];
    readonly RectNode? superAttrGroup;
    readonly SceneObject? desGroup;
    readonly float superAttrHeight;

    GearFamily? family;
    PropBaseVo? definition;

    public PropVo? equipInfo { get; private set; }

    public NormalBaseInfoGroup(Transform root)
    {
        baseRoot = root;
        const string content = "Scroll View/Viewport/Content/";
        for (int i = 0; i < MAX_BASE_ATTR_NUM; i++)
            if (root.Part($"{content}baseAttrGroup/baseAttr{i}") is { } row) baseAttrList[i] = new(row.Transform);
        superAttrGroup = root.Part(content + "superAttrGroup")?.Transform as RectNode;
        // The height with all four lines. It is kept because setSuperAttrInfo shortens the block,
        // and each piece has to be reckoned from the full height.
        superAttrHeight = superAttrGroup?.SizeDelta.Y ?? 0;
        desGroup = root.Part(content + "desGroup");
    }

    public float getHeight() => ((RectNode)baseRoot).Size.Y;

    public void SetEquipInfo(PropVo propVo)
    {
        // A piece without a table row or a family is ignored, and the panel keeps the one before.
        if (GameTblManager.getInstance().getPropBaseVo(propVo.propId) is not { } row || GearFamily.Of(row) is not { } kind) return;
        (equipInfo, definition, family) = (propVo, row, kind);
        Explain();
        if (row.qualityLv > 0)
        {
            Picture("baseGroup/qualityBg", $"UITexture/Tooltip/qualityBg_{row.qualityLv}.png", false);
            Picture("baseGroup/qualityIcon", $"UITexture/gamebase1/qualityGrid_{row.qualityLv}.png", true);
        }
        Show("baseGroup/qualityIcon/bindState", propVo.isBind > 0);
        Write("baseGroup/name", row.getNameWithQualityColor(false, propVo.addLevel >= 1 ? $"+{propVo.addLevel}" : "", ""));
        Picture("baseGroup/qualityIcon/icon", $"UITexture/Icons/{row.iconName}.png", false);
        Write("baseGroup/score", string.Format(ItemTexts.Score, PowerCalculator.getScore(propVo)));
        Picture("baseGroup1/fight", PowerCalculator.getForceFightImg(), false);
        Write("baseGroup1/fight/num", PowerCalculator.getPower(propVo, PowerCalculator.isShowForceFight()).ToString());
        Show("isWear", GearFamily.IsWorn(propVo));
        setBaseAttrGroup();
        setSuperAttrInfo();
    }

    void Explain()
    {
        // The family gives the start of a run of ids and the position is added: a start of 400 and
        // position 3 read entry 403. Without an entry the section is hidden.
        var text = ToolTipsManager.getInstance().getTooltipsCfg(family!.Explained + definition!.pos);
        desGroup.OrNull()?.Active = text != null;
        if (text == null) return;
        desGroup?.Part<Text>("Label")?.Value = text.title;
        desGroup?.Part<Text>("Text")?.Value = text.content;
    }

    void setBaseAttrGroup()
    {
        // Pairs of display name and value. The first two get a row, further ones are not shown,
        // and without base values both rows are hidden.
        var values = definition!.BaseProperty is { } own ? DataManager.getInstance().getVaildValue(own, false).ToList() : [];
        for (int i = 0; i < baseAttrList.Length; i++)
        {
            baseAttrList[i]?.BaseRoot.Owner.Active = i < values.Count;
            if (i < values.Count) baseAttrList[i]?.SetAttrInfo(values[i].Key + ":", values[i].Value + getForgeAdd(values[i].Key, definition.pos));
        }
    }

    /// <summary>What breakthroughs and levels of forging add to an attribute, by its display name.</summary>
    string getForgeAdd(string attrName, int pos)
    {
        // Stops before the breakthroughs too, so a piece at level 0 shows no addition from either
        // source.
        if (equipInfo!.addLevel == 0) return "";
        int added = 0;
        // Breakthroughs count for a worn piece with a curBottleExp, which the script takes as its
        // key. Any miss on the way, or a value that is no whole number, leaves the addition at 0.
        if (GearFamily.IsWorn(equipInfo) && equipInfo.curBottleExp != 0
            && new ScriptManager("warshipManager").Get<GameBasePropertyVo>("getTupoAddProperty", equipInfo.curBottleExp, pos) is { } step
            && DataManager.getInstance().getVaildValue(step, false).TryGetValue(attrName, out string? text) && int.TryParse(text, out int value))
            added = value;
        var upgrade = GameTblManager.getInstance().getPropUpBaseVo(0, pos, equipInfo.addLevel, (int)family!.Upgrade);
        // A negative or missing forging value counts as 0. A breakthrough of 30 and a forging
        // value of 45 are shown as one addition of 75.
        added += Math.Max(0, EquipDataManager.getInstance().getDate(upgrade).GetValueOrDefault(attrName));
        return added >= 1 ? string.Format(ItemTexts.Added, added) : "";
    }

    void setSuperAttrInfo()
    {
        // Hidden at first, so that the early returns below leave no lines of the piece before. The
        // stars are set ahead of them, as they must also be right for a piece without special
        // attributes.
        superAttrGroup.OrNull()?.Owner.Active = false;
        ShowStars();
        if (equipInfo!.epicProp is not { propertyList.Count: > 0 } extreme) return;
        // Sorting has to come before Take, since the order decides which four attributes remain.
        extreme.sortJPProperty();
        // Filtering after Take means that a fifth attribute does not move up: if one of the first
        // four has no value, three lines are shown.
        var shown = extreme.propertyList.Take(ExtremeLines).Where(attribute => attribute.isHaveValue()).ToList();
        if (shown.Count == 0 || !superAttrGroup.Alive()) return;
        superAttrGroup.Owner.Active = true;
        // Three lines take 20 off the full height, one line takes 60.
        superAttrGroup.SizeDelta = new(superAttrGroup.SizeDelta.X, superAttrHeight - (ExtremeLines - shown.Count) * LineHeight);
        superAttrGroup.Part<Text>("title")?.Value = extreme.isClientRecommend
            ? string.Format(ItemTexts.SpecialAttributesCounted, shown.Count) : ItemTexts.SpecialAttributes;
        // Runs over all four texts, not just those in use, to empty the rest.
        for (int i = 0; i < ExtremeLines; i++)
            superAttrGroup.Part<Text>($"attr{i}")?.Value = i < shown.Count ? LineOf(shown[i], extreme.isClientRecommend) : "";
    }

    string LineOf(ObjRandomPropVo attribute, bool recommended)
    {
        // In these attributes pValue is the id of the attribute, not its amount, and pType picks
        // the colour. The amount is worked out by getJPPropertyValue.
        if (DataManager.getInstance().GetAttributeCfgVo((int)attribute.pValue) is not { } about) return "";
        float value = EquipDataManager.getInstance().getJPPropertyValue(family!.ExtremeType, attribute, equipInfo!);
        // Percentages are kept in hundredths: 1250 becomes 12.5%. Seven digits are about what a
        // float holds, which keeps rounding noise out of the text.
        string number = about.isPercent == 1 ? (value / 100).ToString("G7", CultureInfo.InvariantCulture) + "%" : value.ToString("G7", CultureInfo.InvariantCulture);
        return $"<color=#{getColorByRandomPropType(attribute.pType)}>{(recommended ? ItemTexts.Fine : "")}{about.name} +{number}</color>";
    }

    /// <summary>The best qualities always have their stars; ships only those that they earned.</summary>
    void ShowStars()
    {
        int earned = equipInfo!.epicProp?.jiPinStar ?? 0, quality = family!.IsShip ? 0 : definition!.qualityLv;
        for (int i = 0; i < ExtremeLines; i++)
        {
            string path = $"baseGroup/qualityIcon/attrStar{i}";
            // Quality 8 shows three stars and hides the fourth, 9 adds the fourth in grey without
            // its effect, and from 10 on all four shine. Below 8, and for ships, which count as 0
            // here, the first earned stars are shown without effect.
            bool last = i == ExtremeLines - 1, always = quality >= GreyStarQuality - 1 && !(last && quality == GreyStarQuality - 1);
            bool grey = last && quality == GreyStarQuality;
            Show(path, always || quality < GreyStarQuality - 1 && i < earned);
            Show(path + "/effect", always && !grey);
            // Only the last star changes its picture, so it is set each time to undo the grey of
            // an earlier piece.
            if (last) Picture(path, grey ? "UITexture/Tooltip/attrStarGray.png" : "UITexture/gallery/star.png", false);
        }
    }

    /// <summary>
    /// Types outside the table take its first or last colour; with no table the result is empty.
    /// </summary>
    public static string getColorByRandomPropType(int type) =>
        DataManager.getInstance().RandomPropColor is { Length: > 0 } colours ? colours[Math.Clamp(type, 0, colours.Length - 1)] : "";

    void Show(string path, bool shown) => baseRoot.Part(path)?.Active = shown;
    void Write(string path, string text) => baseRoot.Part<Text>(path)?.Value = text;
    void Picture(string path, string file, bool native) => UIResManager.getInstance().changeImgSourceSprite(baseRoot.Part<Image>(path), file, native);
}
