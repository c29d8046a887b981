/*
 * Writes the description of one hidden weapon into its panel and fits the panel's height to it.
 * The constructor looks up the blocks once; SetEquipInfo then stores the piece, its table row and
 * the script's data in fields that the private steps read. Time limit and head come first, then
 * base attributes, spirit and skill, while tempProp gathers the values for the fighting power.
 * Power and height are written last, since they need what the earlier steps leave behind. GradeOf
 * also serves the list of grades in HIddenEquipTips.
 */
using System.Text.RegularExpressions;

namespace Client;

/// <summary>The panel that describes one hidden weapon. Attributes stand in the order attack, defence, life.</summary>
public sealed partial class HiddenTipsGroup
{
    public const int MAX_BASE_ATTR_NUM = 3;
    internal const int Grades = 4;

    const int ShownQuality = 5, ShownLevel = 500, ShownSuit = 50, ShownSkill = 999;
    const float AroundList = 197, BesideScreen = 50, Margin = 18;

    static readonly int[] kinds = [(int)PropertyType.PropertyType_pDamage, (int)PropertyType.PropertyType_pDefence, (int)PropertyType.PropertyType_MaxHP];
    /// <summary>
    /// Stands in the order of kinds, as one index runs through both.
    /// </summary>
    static readonly uint[] shownSpirit = [55000, 27500, 1650000];
    static readonly string[] rankArr = ["", "A", "S", "SS", "SSS"];
    static readonly ScriptManager scripts = new("hiddenWeaponManager");

    public readonly Transform baseRoot;

    readonly RectNode? viewContent, fulingAttrGroup, durTextTransform, skillGroup;
    readonly AttrGroup?[] baseAttrList = new AttrGroup?[MAX_BASE_ATTR_NUM], fulingAttrList = new AttrGroup?[MAX_BASE_ATTR_NUM];
    readonly float startHeight;

    PropBaseVo? propBaseVo;
    /// <summary>
    /// The script's answer in parts: 0 is the name, 1 the skill's id, 2 the second skill with the
    /// suit level it needs.
    /// </summary>
    string[] anqiArr = [];
    /// <summary>
    /// Base values raised by the rate, and the spirit's values. It is made anew for each piece, or
    /// values of the piece before would remain in it.
    /// </summary>
    GameBasePropertyVo tempProp = new();
    bool isJipinShow;

    /// <summary>
    /// Null until SetEquipInfo has found a table row; the private steps rely on it being set.
    /// </summary>
    public PropVo? equipInfo { get; private set; }

    /// <summary>The piece was never found: it has no values of its own yet.</summary>
    bool noBase => equipInfo!.epicProp == null;

    public HiddenTipsGroup(Transform root)
    {
        baseRoot = root;
        viewContent = root.Part("Scroll View/Viewport/Content")?.Transform as RectNode;
        if (viewContent == null) return;
        fulingAttrGroup = Block("fulingAttrGroup");
        durTextTransform = Block("durText");
        skillGroup = Block("skillGroup");
        var baseAttrGroup = Block("baseAttrGroup");
        for (int i = 0; i < MAX_BASE_ATTR_NUM; i++)
        {
            baseAttrList[i] = Row(baseAttrGroup, i);
            fulingAttrList[i] = Row(fulingAttrGroup, i);
        }
        // The lower edge of the base attributes, where the first movable block begins. Positions
        // fall from there: a block at -10 that is 90 high gives -100.
        if (baseAttrGroup != null) startHeight = baseAttrGroup.AnchoredPosition.Y - baseAttrGroup.Size.Y;
        if (root.Part<Button>("baseGroup/bg") is { } head) head.OnClick.Add(openScoreTips);

        RectNode? Block(string name) => viewContent.Part(name)?.Transform as RectNode;
        static AttrGroup? Row(RectNode? group, int i) => group?.Part($"baseAttr{i}") is { } row ? new(row.Transform) : null;
    }

    public float getHeight() => ((RectNode)baseRoot).Size.Y;

    void openScoreTips() => EventManager.getInstance().Send(HiddenEquipEvent.OPEN_SCORE_TIPS, equipInfo);

    /// <summary>One of the grades of a rank, from 0: a title behind the first field, then from where to where each attribute goes.</summary>
    internal static string[] GradeOf(int rankLv, int grade) =>
        scripts.Text("getPingfenData", rankLv).Split(';') is var grades && grade < grades.Length ? grades[grade].Split('-') : [];

    /// <summary>
    /// The script may answer with fewer parts than are asked for; a missing one counts as empty.
    /// </summary>
    string About(int part) => part < anqiArr.Length ? anqiArr[part] : "";

    /// <summary>With <paramref name="isJipin"/> the best that such a weapon can become.</summary>
    public void SetEquipInfo(PropVo propVo, bool isEquip, bool isJipin)
    {
        // An id without a table row leaves the panel as it was, with the piece before.
        if (GameTblManager.getInstance().getPropBaseVo(propVo.propId) is not { } row) return;
        (equipInfo, propBaseVo, isJipinShow, tempProp) = (propVo, row, isJipin, new());
        anqiArr = scripts.Text("anqiData", row.rankLv, propVo.suitLevel).Split(';');
        ShowTimeLimit();
        ShowHead(isEquip);
        setBaseAttrGroup();
        float y = startHeight;
        y = Place(fulingAttrGroup, y, setFuLingAttrInfo());
        y = Place(skillGroup, y, setSkillInfo());
        // ShowTimeLimit has already decided whether this text is active; a hidden one must take no
        // height.
        y = Place(durTextTransform, y, durTextTransform is { Owner.Active: true } ? durTextTransform.Size.Y : 0);
        // y runs below zero, hence Abs. From -100, with a spirit block of 60 and a skill block of
        // 80, it ends at -240 and the content becomes 240 high.
        viewContent?.SizeDelta = new(viewContent.SizeDelta.X, Math.Abs(y));
        Picture("baseGroup1/fight", PowerCalculator.getForceFightImg(), false);
        // Has to follow the base attributes and the spirit, which fill tempProp.
        Write("baseGroup1/fight/num", PowerCalculator.getBaseFightCapacity(tempProp, PowerCalculator.isShowForceFight()).ToString());
        FitHeight(Math.Abs(y));
    }

    static float Place(RectNode? block, float y, float height)
    {
        block?.AnchoredPosition = new(block.AnchoredPosition.X, y);
        return y - height;
    }

    void FitHeight(float content)
    {
        // Caps the delta: -150 becomes -197, -210 stays, and a second call changes nothing.
        if (baseRoot.Part("Scroll View")?.Transform is RectNode list && list.SizeDelta.Y > -AroundList) list.SizeDelta = new(list.SizeDelta.X, -AroundList);
        var (head, foot, root) = (baseRoot.Part("baseGroup")?.Transform as RectNode, baseRoot.Part("baseGroup1")?.Transform as RectNode, (RectNode)baseRoot);
        if (head == null || foot == null) return;
        foot.AnchoredPosition = new(foot.AnchoredPosition.X, foot.Size.Y);
        // The panel grows with its content up to a limit. Head 100, content 240, foot 80 and the
        // margin of 18 give 438; with a maximum resolution of 1080 it would stop at 1030.
        root.SizeDelta = new(root.SizeDelta.X, Math.Min(AppConst.MAX_RESOLUTION.Y - BesideScreen, head.Size.Y + content + foot.Size.Y + Margin));
    }

    /// <summary>
    /// An overDue of 0 means no limit. The icon is set in that case too, which takes away the grey
    /// that an expired piece left before.
    /// </summary>
    void ShowTimeLimit()
    {
        bool isTimeout = false;
        durTextTransform?.Owner.Active = equipInfo!.overDue != 0;
        if (equipInfo!.overDue != 0)
        {
            isTimeout = !TimeUtils.GetLeftTimeStr(equipInfo.overDue, ItemTexts.Expired, out string left);
            durTextTransform?.Owner.GetComponent<Text>()?.Value = string.Format(ItemTexts.TimeLeft, left);
        }
        UIMiscUtils.setImageGray(baseRoot.Part<Image>("baseGroup/qualityIcon/icon"), isTimeout);
    }

    void ShowHead(bool isEquip)
    {
        var (piece, row) = (equipInfo!, propBaseVo!);
        int quality = isJipinShow ? ShownQuality : row.qualityLv;
        // Below 1 no picture is chosen and the former ones stay.
        if (quality >= 1)
        {
            Picture("baseGroup/qualityBg", $"UITexture/Tooltip/qualityBg_{quality}.png", false);
            Picture("baseGroup/qualityIcon", $"UITexture/gamebase1/qualityGrid_{quality}.png", true);
        }
        Show("isWear", isEquip && !isJipinShow);
        Show("isJipin", isJipinShow || noBase);
        Show("baseGroup/qualityIcon/bindState", piece.isBind > 0);
        // The fixed +380 is what getAddLevel makes of ShownLevel and ShownSuit, 500 - 120, so the
        // three have to change together.
        Write("baseGroup/name", isJipinShow ? $"<color=#f5a506>{ItemTexts.Perfect}{row.name} +380</color>"
            : $"<color=#{row.getQualityColor()}>{getName()} +{getAddLevel(piece.addLevel, piece.suitLevel)}</color>");
        Picture("baseGroup/qualityIcon/icon", $"UITexture/Icons/{row.iconName}.png", false);
        bool reached = GameMain.getInstance().m_SelfPlayer.level >= row.needLevel;
        Write("baseGroup/level", string.Format(reached ? ItemTexts.LevelReached : ItemTexts.LevelMissing, ItemTexts.LevelOf, UIMiscUtils.getZhiZunLv(row.needLevel)));
        string rank = ItemTexts.Stars;
        Write("baseGroup/rank", row.rankLv < 1 ? "" : row.rankLv + rank);
        Show("baseGroup1/rank", row.rankLv >= 1);
        if (row.rankLv >= 1) Write("baseGroup1/rank", UIMiscUtils.GetChineseNumStr((uint)row.rankLv) + rank);
        Write("baseGroup1/job", ItemTexts.AllJobs);
    }

    /// <summary>
    /// The script's name for this rank and suit level goes before the name in the table.
    /// </summary>
    string getName() => About(0) is { Length: > 0 } name ? name : propBaseVo!.name;

    /// <summary>Weapons that have been made anew once or twice count their levels from there.</summary>
    internal static int getAddLevel(int lv, int suitlv) => lv switch
    {
        > 119 when suitlv > 11 => lv - 120,
        >= 60 when suitlv > 5 => lv - 60,
        _ => lv,
    };

    void setBaseAttrGroup()
    {
        var (level, suit) = isJipinShow ? (ShownLevel, ShownSuit) : (equipInfo!.addLevel, equipInfo.suitLevel);
        int rate = scripts.Int("getAddRate", level, suit);
        Write("Scroll View/Viewport/Content/baseAttrGroup/title/attrVal", rate >= 1 ? $"+{rate}%" : "");
        bool graded = isJipinShow || noBase;
        // The last grade is the best one. If the script gives fewer grades the array is empty, and
        // each value below becomes 0.
        string[] best = graded ? GradeOf(propBaseVo!.rankLv, Grades - 1) : [];
        var plain = new GameBasePropertyVo();
        uint attack = 0;
        for (int i = 0; i < kinds.Length; i++)
        {
            // Adding 2 skips the first field and the title. A piece that is not graded has
            // epicProp, as noBase covers null; an attribute missing from its list counts as 0.
            uint value = graded ? Highest(best, i + 2) : equipInfo!.epicProp!.propertyList.Find(own => own.pType == kinds[i])?.pValue ?? 0;
            if (i == 0) attack = value;
            // The text rounds up while the value for the power is cut: 1001 at a rate of 50 shows
            // +501, and tempProp gets 1501 from 1501.5.
            string more = rate >= 1 ? $"  +{Math.Ceiling(value * (double)rate / 100)}" : "";
            baseAttrList[i]?.SetAttrInfo(value + UIMiscUtils.getHtmlColorTxt("#0BF639FF", more), "");
            // The rate is left out of plain, so the score rests on the bare values.
            PowerCalculator.addProperty(plain, kinds[i], (int)value);
            PowerCalculator.addProperty(tempProp, kinds[i], (int)((rate / 100d + 1) * value));
        }
        Write("baseGroup/scoreTxt", PowerCalculator.getBaseFightCapacity(plain, false).ToString());
        // A graded panel takes the top entry, SSS. Otherwise the script judges by the bare attack:
        // 0 hides the button, and a number outside rankArr leaves it as it was.
        int grade = graded ? Grades : scripts.Int("getPingfenRank", propBaseVo!.rankLv, attack);
        if (grade >= 0 && grade < rankArr.Length) ShowGrade(rankArr[grade]);
    }

    void ShowGrade(string name)
    {
        Show("baseGroup/scoreBtn", name.Length > 0);
        if (name.Length > 0) Picture("baseGroup/scoreBtn", $"UITexture/hiddenWeapeon/{name}.png", false);
    }

    /// <summary>
    /// A field "100~200" gives 200. A missing field, one without exactly two parts or one whose end
    /// is no number gives 0.
    /// </summary>
    static uint Highest(string[] grade, int field) =>
        field < grade.Length && grade[field].Split('~') is [_, var highest] && uint.TryParse(highest, out uint value) ? value : 0;

    /// <summary>What the weapon's spirit adds. Gives back the height of the block, as the next one does.</summary>
    float setFuLingAttrInfo()
    {
        for (int i = 0; i < kinds.Length; i++)
        {
            // noBase is asked first, so a piece without values shows 0 even in the perfect view.
            // The list may hold empty entries, which the search passes over.
            uint value = noBase ? 0 : isJipinShow ? shownSpirit[i] : Array.Find(equipInfo!.equipAppraisalList, own => own?.pType == kinds[i])?.pValue ?? 0;
            fulingAttrList[i]?.attrValue?.Value = value.ToString();
            PowerCalculator.addProperty(tempProp, kinds[i], (int)value);
        }
        return fulingAttrGroup?.Size.Y ?? 0;
    }

    float setSkillInfo()
    {
        // A part that is no number, or an id without a skill, hides the block. The height given
        // back is then 0, so the time text moves up into its place.
        var skill = uint.TryParse(About(1), out uint id) ? GameTblManager.getInstance().getSkillCfgVo(id, 1) : null;
        skillGroup?.Owner.Active = skill != null;
        if (skill == null || skillGroup == null) return 0;
        int level = isJipinShow ? ShownSkill : equipInfo!.addLevel;
        UIResManager.getInstance().changeImgSourceSprite(skillGroup.Part<Image>("icon"), $"UITexture/hiddenWeapeon/{skill.skillId}.png", false);
        skillGroup.Part<Text>("name")?.Value = skill.name;
        skillGroup.Part<Text>("level")?.Value = Wording.Of("等级：{0}", UIMiscUtils.getHtmlColorTxt("#ffd37f", Wording.Of("{0}级", level)));
        string rate = scripts.Text("getSkillRate", id, level) is { Length: > 0 } answer ? answer : "0";
        // With a rate of 12, "deals s damage" becomes "deals 12% damage", while the s in "skills"
        // or "it's" stays. Line breaks are made first: in a raw \n followed by s, the n would
        // count as a letter beside it and the s would be missed.
        skillGroup.Part<Text>("desc")?.Value = Rate().Replace(Lines(skill.getTipsDes(skill.level)), rate + "%");
        setGiftSkill();
        return skillGroup.Size.Y;
    }

    /// <summary>A second skill, which the weapon has from a suit level on.</summary>
    void setGiftSkill()
    {
        // A part "6-1234" means skill 1234 from suit level 6. An empty part splits into a single
        // field and so gives no skill.
        string[] gift = About(2).Split('-');
        var skill = gift.Length > 1 && uint.TryParse(gift[1], out uint id) ? GameTblManager.getInstance().getSkillCfgVo(id, 1) : null;
        var text = skillGroup!.Part<Text>("desc1");
        text?.Owner.Active = skill != null;
        if (skill == null) return;
        // A skill not yet reached is still described, but in grey.
        bool has = isJipinShow || int.TryParse(gift[0], out int need) && equipInfo!.suitLevel >= need;
        text?.Value = $"<color=#{(has ? "FFFFFF" : "8D8D8DFF")}>{Lines(skill.getTipsDes(skill.level))}</color>";
    }

    /// <summary>
    /// The tables write a line break as a backslash and an n, which the text field gets as a real
    /// one.
    /// </summary>
    static string Lines(string text) => text.Replace("\\n", "\n");

    /// <summary>Descriptions name the skill's rate by an "s" that stands alone.</summary>
    [GeneratedRegex(@"(?<![\w'’/<])s(?![\w'’>=])")]
    private static partial Regex Rate();

    void Show(string path, bool shown) => baseRoot.Part(path)?.Active = shown;
    void Write(string path, string text) => baseRoot.Part<Text>(path)?.Value = text;
    void Picture(string path, string file, bool native) => UIResManager.getInstance().changeImgSourceSprite(baseRoot.Part<Image>(path), file, native);
}
