/*
 * Holds one row of the item table and derives from it what windows show: icon, coloured name,
 * position name and who may wear it. Read fills the columns; the split icons and the base property
 * are worked out on first use and then kept. GameTblManager, extended below, loads the rows by id
 * and also groups them by searchType for the market search.
 */
namespace Client;

/// <summary>What is fixed about a kind of item.</summary>
[LuaVisible]
public sealed partial class PropBaseVo : TableRow
{
    /// <summary>
    /// The bit of specialMark which says that the icon column holds a list, one icon for each job.
    /// </summary>
    const int JobIcons = 0;
    /// <summary>
    /// Puts an item into search group 2, but only when marketMainType is below 1: a rune with a
    /// market type lands in group 1.
    /// </summary>
    const int RuneType = 89;
    /// <summary>
    /// Only jobs above this are looked up a second time in iconName when the icon list is too short
    /// for them.
    /// </summary>
    const int LastPlainJob = 4;

    public uint id;
    public string name = "";
    string _iconName = "";
    /// <summary>
    /// A bit mask in which bit 0 stands for job 1: the value 5, binary 101, lets jobs 1 and 3 wear
    /// the item. A job below 1 passes canWearByJob without a look at the mask.
    /// </summary>
    public int needJob;
    public int needLevel;
    public string dropStr = "";
    public int maxNum;
    public int propType;
    public int propLv;
    public int qualityLv;
    public int maxLevel;
    public int canUse;
    public int pos;
    public int weaponType;
    public int buffType;
    public int reincarnateLevel;
    public uint selPrice;
    public uint buyPrice;
    public int rankLv;
    public string attrKey = "";
    public string desc = "";
    public int markType;
    public int repeatUseValue;
    public int repeatUseValue1;
    public int gameOptId;
    public int useEffect;
    public int validTime;
    public int marketMainType;
    public int marketSubType;
    public int useSoundId;
    public string showTypeName = "";
    public BitStateUtil specialMark;
    public uint dayUseType;
    public int bianshen;
    public int assistPackage;

    /// <summary>
    /// The parts of _iconName, split on first use; null until then, and for items with a single
    /// icon.
    /// </summary>
    string[]? jobIcons;
    GameBasePropertyVo? _baseProperty;
    BitStateUtil _needJobBitState;

    protected override void Read(RowFields row)
    {
        id = row.UInt(nameof(id));
        name = row.Text(nameof(name));
        // The column bears the name of the public property, while the raw text goes into the
        // private field; renaming the property would change the column that is looked up.
        _iconName = row.Text(nameof(iconName));
        needJob = row.Int(nameof(needJob));
        needLevel = row.Int(nameof(needLevel));
        dropStr = row.Text(nameof(dropStr));
        maxNum = row.Int(nameof(maxNum));
        propType = row.Int(nameof(propType));
        propLv = row.Int(nameof(propLv));
        qualityLv = row.Int(nameof(qualityLv));
        maxLevel = row.Int(nameof(maxLevel));
        canUse = row.Int(nameof(canUse));
        pos = row.Int(nameof(pos));
        weaponType = row.Int(nameof(weaponType));
        buffType = row.Int(nameof(buffType));
        reincarnateLevel = row.Int(nameof(reincarnateLevel));
        selPrice = row.UInt(nameof(selPrice));
        buyPrice = row.UInt(nameof(buyPrice));
        rankLv = row.Int(nameof(rankLv));
        attrKey = row.Text(nameof(attrKey));
        desc = row.Text(nameof(desc));
        markType = row.Int(nameof(markType));
        repeatUseValue = row.Int(nameof(repeatUseValue));
        repeatUseValue1 = row.Int(nameof(repeatUseValue1));
        gameOptId = row.Int(nameof(gameOptId));
        useEffect = row.Int(nameof(useEffect));
        validTime = row.Int(nameof(validTime));
        marketMainType = row.Int(nameof(marketMainType));
        marketSubType = row.Int(nameof(marketSubType));
        useSoundId = row.Int(nameof(useSoundId));
        showTypeName = row.Text(nameof(showTypeName));
        specialMark = row.Bits(nameof(specialMark));
        dayUseType = row.UInt(nameof(dayUseType));
        bianshen = row.Int(nameof(bianshen));
        assistPackage = row.Int(nameof(assistPackage));
    }

    /// <summary>The icon for the own player's job where an item has one for each.</summary>
    public string iconName
    {
        get
        {
            // Without the mark the column is one icon name and is returned whole.
            if (!specialMark.isBitUse(JobIcons)) return _iconName;
            jobIcons ??= _iconName.Split(';');
            // While there is no game yet, no job is known and the first icon stands in.
            if (GameMain.getInstance() is not { } game) return jobIcons[0];
            int job = game.m_SelfPlayer.getJob();
            // With five icons and job 7, the job is asked for again with true; an answer of 3 then
            // picks the fourth icon.
            if (job >= jobIcons.Length && job > LastPlainJob) job = game.m_SelfPlayer.getJob(true);
            // A job that is still past the end falls back to the first icon.
            return jobIcons[job < jobIcons.Length ? job : 0];
        }
    }

    /// <summary>The group of the market search: 1 for market goods, 2 for runes, 0 for none.</summary>
    public int searchType => marketMainType >= 1 ? 1 : propType == RuneType ? 2 : 0;

    /// <summary>
    /// The colour encloses everything: preStr, the quality word if wanted, the name, then addStr.
    /// With isHavePre, qualityLv must lie within qualityName, from 0 to 6.
    /// </summary>
    public string getNameWithQualityColor(bool isHavePre, string addStr, string preStr)
    {
        string text = preStr + (isHavePre ? Wording.Of(PropDict.qualityName[qualityLv]) : "") + name + addStr;
        return $"<color=#{getQualityColor()}>{text}</color>";
    }

    /// <summary>
    /// Levels above 10 share the last colour, so 12 gives the same as 10; a negative level would
    /// throw.
    /// </summary>
    public string getQualityColor() => PropDict.qualityColor[Math.Min(qualityLv, 10)];

    /// <summary>
    /// Requires pos from 0 to 12, the range of the name table; 0 has an empty name.
    /// </summary>
    public string getEquipPosName() => Wording.Of(PropDict.equipPosName[pos]);

    /// <summary>
    /// Looked up by attrKey on first use and kept; a null result is not kept, so the next read
    /// looks again.
    /// </summary>
    public GameBasePropertyVo? BaseProperty => _baseProperty ??= GameTblManager.getInstance().getGameBasePropertyVo(attrKey);

    public BitStateUtil needJobBitState
    {
        get
        {
            // Set anew on each read, so it follows needJob even if that has changed since.
            _needJobBitState.setStateValue(needJob);
            return _needJobBitState;
        }
    }

    /// <summary>An item without any job in its mask can be worn by nobody.</summary>
    public bool canWearByJob(int job) => job < 1 || BitStateUtil.IsBitUse(needJob, job - 1);
}

public sealed partial class GameTblManager
{
    /// <summary>
    /// Rows are keyed by id and classed by searchType; class 0 is filtered out, so items in neither
    /// search group are reached by id or through the full list only.
    /// </summary>
    readonly TblDataInfo<uint, PropBaseVo> ObjBase_c_Dict =
        Table<uint, PropBaseVo>(ETabType.ObjBase_c, "ObjBase_c", row => row.id).In(row => row.searchType, type => type != 0);

    public PropBaseVo? getPropBaseVo(uint key) => ObjBase_c_Dict.getValue(key);

    [LuaHidden]
    public List<PropBaseVo> getAllPropBaseVos() => ObjBase_c_Dict.getAllValues();

    /// <summary>Items of a market search class: 1 or 2.</summary>
    public void ForEachObjBaseListBySearchType(int searchType, ForEachFun fun, out object? outObject) =>
        ObjBase_c_Dict.ForEachByClassifyType(searchType, fun, out outObject);
}
