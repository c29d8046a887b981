/*
 * Shows two ranks side by side: the one the player's alliance score has reached and the one after
 * it. Init looks up the parts, and both Show and the score event end in setData, which works
 * everything out anew from the level list and the player's score. Describe fills either side,
 * while ShowAttributes turns the current rank's attribute string into a power number and attribute
 * lines. Parts that weren't found are passed over, so a layout may lack some of them.
 */
namespace Client;

/// <summary>What the player's rank in the alliance gives, and what the next one asks for.</summary>
public sealed class AllianceFeatProety : UIControllerBase
{
    const int Columns = 2;
    const float ColumnGap = 30;

    Image? curAllianceImg, nextAllianceImg;
    Text? curName, curDes, nextName, nextDes, needAllianceNum, powerTxt;
    UIAttrGroup? proetyGroup;
    SceneObject? buttomFrame, fullFrame;

    public override void Init()
    {
        base.Init();
        curAllianceImg = this.Part<Image>("leftFrame/iconImg");
        curName = this.Part<Text>("leftFrame/name");
        curDes = this.Part<Text>("leftFrame/des");
        buttomFrame = this.Part("rightFrame/bottomFrame");
        nextAllianceImg = this.Part<Image>("rightFrame/bottomFrame/iconImg");
        nextName = this.Part<Text>("rightFrame/bottomFrame/name");
        needAllianceNum = this.Part<Text>("rightFrame/bottomFrame/featTitle/value");
        nextDes = this.Part<Text>("rightFrame/bottomFrame/desTitle/value");
        fullFrame = this.Part("rightFrame/fullFrame");
        powerTxt = this.Part<Text>("rightFrame/topImg/power/value");
        if (this.Part("rightFrame/topImg/proety") is { } line) proetyGroup = new(line.Transform, 0, "", ColumnGap, Columns);
        registerBtnClick("CloseButton", _ => Close());
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen("Event_AllianceFeaScoreChange", onMainChangeUp);
    }

    public override void Show(object? data)
    {
        base.Show(data);
        setData();
    }

    bool onMainChangeUp(string eventName, object? data)
    {
        setData();
        return true;
    }

    /// <summary>
    /// Takes the last level whose maxExp is no higher than the score, so the list must run from low
    /// to high. With thresholds 0, 100 and 300, a score of 150 gives index 1, and the next level
    /// asks for 300.
    /// </summary>
    void setData()
    {
        var levels = DataManager.getInstance().allianceLvList;
        if (levels.Count == 0) return;
        // Without main data the score counts as 0.
        var score = GameMain.getInstance().m_SelfPlayer.mainData?.allianceFeat ?? 0;
        // FindLastIndex gives -1 when the score is below every threshold; Math.Max then shows the
        // first level instead of indexing out of range.
        var index = Math.Max(0, levels.FindLastIndex(level => level.maxExp <= score));
        Describe(levels[index], curName, curDes, curAllianceImg);
        ShowAttributes(levels[index].attrValues);

        var next = index + 1 < levels.Count ? levels[index + 1] : null;
        // Exactly one of the two frames is on: the full one at the last level, the bottom one as
        // long as another level follows.
        fullFrame?.Active = next == null;
        buttomFrame?.Active = next != null;
        if (next == null) return;
        Describe(next, nextName, nextDes, nextAllianceImg);
        // FeatNumber cuts the score and doesn't round it, so the progress can't read higher than
        // it is: with a unit of 10,000, a score of 12,999 gives 1.29 and the unit's text.
        needAllianceNum.OrNull()?.Value = string.Format(GuildTexts.FeatProgress, FeatNumber.Of(score, false), UIMiscUtils.numberFormat(next.maxExp, false));
    }

    static void Describe(AllianceLvVo level, Text? name, Text? about, Image? icon)
    {
        name.OrNull()?.Value = level.name;
        about.OrNull()?.Value = level.attrDes;
        if (icon.Alive()) UIResManager.getInstance().changeImgSourceSprite(icon, level.icon);
    }

    void ShowAttributes(string values)
    {
        var given = new GameBasePropertyVo();
        PowerCalculator.setPropertyVoByStr(given, values);
        var power = PowerCalculator.getFightCapacity(given);
        powerTxt.OrNull()?.Value = power.ToString();
        // A power of 0 means there are no values worth listing, so the names alone are shown, each
        // with a 0.
        if (power != 0) proetyGroup?.setData(given);
        else proetyGroup?.setDataDic(NamesOf(values));
    }

    /// <summary>A rank that gives nothing yet still names what the ranks are about.</summary>
    static Dictionary<string, object> NamesOf(string values)
    {
        // Each part between semicolons starts with an attribute type before its first hyphen:
        // "3-0;5-0" yields the types 3 and 5. Parts without a number or with an unknown type are
        // skipped, and TryAdd keeps a repeated name from throwing.
        var names = new Dictionary<string, object>();
        foreach (var part in values.Split(';'))
            if (int.TryParse(part.Split('-')[0], out var type) && DataManager.getInstance().GetAttributeCfgVo(type) is { } attribute)
                names.TryAdd(DataManager.getInstance().getPropName(attribute.attrKey, false), 0);
        return names;
    }
}
