/*
 * Holds one item instance and knows how to read it from server bytes, compare it and copy it. A
 * record is a part of fixed size, which ReadFixed takes, and a tail in expandData whose size the
 * configuration decides. For a list of records SizeOf works out the bytes per record first, and
 * the unserialize overload with a size then reads one record and moves the buffer to its end.
 * EqualPropVo joins the isSame methods, and clone builds a new item through setPropID and setNum.
 * DynamicPropVo replaces the stored id by one computed from five values.
 */
namespace Client;

/// <summary>One item as the game server describes it.</summary>
[LuaVisible]
public class PropVo : ShowPropBase
{
    public const int AppraisalCount = 4;
    /// <summary>
    /// Must equal the number of bytes that ReadFixed takes. SizeOf and the sized unserialize add
    /// the tail size to it, so a field added to ReadFixed has to be counted here too.
    /// </summary>
    const int FixedSize = 347;

    public bool isLock;
    public uint index;
    public uint gemState;
    public uint thisId;
    public string owner = "";
    public uint dur;
    public uint overDue;
    public int addLevel;
    public int jingZhuLev;
    public uint JZLuckValue;
    public short engraveLev;
    public short soulRefineLev;
    public PropPosVo propPos = new();
    public EquipGemVo? equipGemVo;
    public EquipShenWenVo? equipShenWenVo;
    public uint curBottleExp;
    public uint totalExp;
    public ObjRandomPropVo?[] equipAppraisalList = new ObjRandomPropVo?[AppraisalCount];
    public int suitLevel;
    public JiLianVo? jiLianVo;
    public EpicPropVo? epicProp;
    public uint bless;
    public ComposeMaterialData? compMatData;
    public short tgLevel;
    public uint equipPower;
    internal uint forcePower;
    public uint equipScore;
    NetExpandData? _expandData;

    /// <summary>The tail whose size the configuration gives; made on first access.</summary>
    public NetExpandData expandData => _expandData ??= new NetExpandData(ENetExpandDataType.PropVoExpand);

    /// <summary>
    /// Takes 0 to 3 and throws outside of that. An entry is null until a record has been read.
    /// </summary>
    public ObjRandomPropVo? getAppraisal(int index) => equipAppraisalList[index];

    public void unserialize(BytesBuffer buffer)
    {
        // Without a given size the tail is read as the configuration describes it, so this
        // overload fits records that are known to match.
        ReadFixed(buffer);
        expandData.unserialize(buffer);
    }

    /// <summary>A record that takes so many bytes. One with another tail than the configuration gives comes without it.</summary>
    internal void unserialize(BytesBuffer buffer, int size)
    {
        // The end is worked out before anything moves the position.
        int end = buffer.position + size;
        ReadFixed(buffer);
        // With a fixed part of 347 and a configured tail of 13, only a size of 360 has its tail
        // read. With 350 the tail object keeps what it had.
        if (size == FixedSize + expandData.Size) expandData.unserialize(buffer);
        // Jumps over an unread tail, so that the next record starts at the right byte.
        buffer.position = end;
    }

    /// <summary>The bytes of each of so many records that fill the rest of a body but for <paramref name="behind"/> bytes.</summary>
    internal static int SizeOf(BytesBuffer buffer, int count, int behind)
    {
        // Example with 3 items and an expected size of 360: a rest of 1080 bytes returns 360, one
        // of 1050 returns 350 with a warning, and one of 1000 throws, because it doesn't divide by
        // 3.
        int all = buffer.Left - behind;
        Wire.Read(buffer).Fit(count, FixedSize);
        int expected = FixedSize + new NetExpandData(ENetExpandDataType.PropVoExpand).Size;
        if (all == count * expected) return expected;
        if (all % count != 0) throw new InvalidDataException($"{count} items of {expected} bytes in a rest of {all} bytes");
        EngineLog.Warning($"Items come with {all / count} bytes each, the configuration gives them {expected}");
        return all / count;
    }

    /// <summary>
    /// The order of the reads is the layout of the record, so a swapped pair spoils the values
    /// after it. Some fields are wider than their bytes: addLevel, jingZhuLev and suitLevel come as
    /// 16 bits, tgLevel as one byte.
    /// </summary>
    void ReadFixed(BytesBuffer buffer)
    {
        thisId = buffer.readUInt32();
        propId = buffer.readUInt32();
        owner = buffer.readString33();
        setNum(buffer.readUInt32());
        propPos.unserialize(buffer);
        isBind = buffer.readByte();
        dur = buffer.readUInt32();
        overDue = buffer.readUInt32();
        addLevel = buffer.readUShort();
        jingZhuLev = buffer.readUShort();
        JZLuckValue = buffer.readUInt32();
        engraveLev = buffer.readShort();
        soulRefineLev = buffer.readShort();
        tgLevel = buffer.readByte();
        curBottleExp = buffer.readUInt32();
        totalExp = buffer.readUInt32();
        // The parts are made anew for each read, so whoever still holds the former objects doesn't
        // see them change.
        equipGemVo = new EquipGemVo();
        equipGemVo.unserialize(buffer);
        equipShenWenVo = new EquipShenWenVo();
        equipShenWenVo.unserialize(buffer);
        for (int i = 0; i < AppraisalCount; i++)
        {
            var appraisal = new ObjRandomPropVo();
            appraisal.unserialize(buffer);
            // The array itself stays and its entries are replaced; a clone holds the same array
            // and so sees the new entries.
            equipAppraisalList[i] = appraisal;
        }
        suitLevel = buffer.readUShort();
        jiLianVo = new JiLianVo();
        jiLianVo.unserialize(buffer);
        epicProp = new EpicPropVo();
        epicProp.unserialize(buffer);
        compMatData = new ComposeMaterialData();
        compMatData.unserialize(buffer);
        // These three are not in the record. Zero drops the numbers that belonged to the item read
        // before.
        equipPower = forcePower = equipScore = 0;
    }

    /// <summary>
    /// The cheap checks stand among the deep ones, and the first difference ends the chain. isLock,
    /// index, gemState, bless, compMatData, equipPower, forcePower and equipScore take no part
    /// here, and of epicProp only jiPinStar counts.
    /// </summary>
    public override bool EqualPropVo(object? obj) =>
        base.EqualPropVo(obj) && obj is PropVo other
        && thisId == other.thisId && owner == other.owner && soulRefineLev == other.soulRefineLev
        && propPos.isSame(other.propPos) && dur == other.dur && overDue == other.overDue
        && addLevel == other.addLevel && curBottleExp == other.curBottleExp && totalExp == other.totalExp
        && isSameEuipShenWenVo(other) && isSameEuipGemVo(other) && suitLevel == other.suitLevel
        && isSameJiPinStar(other) && jingZhuLev == other.jingZhuLev && JZLuckValue == other.JZLuckValue
        && composeOn == other.composeOn && isSameAppraisalAttr(other) && engraveLev == other.engraveLev
        && isSameJilianAttr(other) && isSameExpandData(other) && tgLevel == other.tgLevel;

    /// <summary>
    /// Without an own object the other side must lack one too; otherwise IsSame gets the other
    /// object, which may be null.
    /// </summary>
    public bool isSameEuipGemVo(PropVo other) =>
        equipGemVo == null ? other.equipGemVo == null : equipGemVo.IsSame(other.equipGemVo);

    public bool isSameEuipShenWenVo(PropVo other) =>
        equipShenWenVo == null ? other.equipShenWenVo == null : equipShenWenVo.IsSame(other.equipShenWenVo);

    public bool isSameJiPinStar(PropVo other) => epicProp?.jiPinStar == other.epicProp?.jiPinStar;

    public bool isSameJilianAttr(PropVo other) =>
        jiLianVo == null ? other.jiLianVo == null : jiLianVo.isSame(other.jiLianVo);

    /// <summary>Entries that this side lacks are not compared.</summary>
    public bool isSameAppraisalAttr(PropVo other)
    {
        // The answer can depend on which side is asked: own entries of null and X compare only
        // index 1. The other array must reach as far as the last own entry that is set.
        for (int i = 0; i < equipAppraisalList.Length; i++)
            if (equipAppraisalList[i] is { } own && !own.isSame(other.equipAppraisalList[i])) return false;
        return true;
    }

    /// <summary>
    /// Going through the property makes a missing tail on either side, so neither operand is null.
    /// </summary>
    public bool isSameExpandData(PropVo other) => expandData.Equals(other.expandData);

    /// <summary>The appraisal, the gem and pattern slots and the epic attributes are shared with the source.</summary>
    public PropVo clone()
    {
        // The result is a plain PropVo even for a DynamicPropVo. Null parts for gems, patterns,
        // epic and refining become empty objects, while isLock, index, gemState, compMatData and
        // the power and score values start at their defaults.
        var copy = new PropVo
        {
            isBind = isBind,
            thisId = thisId,
            owner = owner,
            dur = dur,
            overDue = overDue,
            addLevel = addLevel,
            composeOn = composeOn,
            isWareMark = isWareMark,
            curBottleExp = curBottleExp,
            totalExp = totalExp,
            suitLevel = suitLevel,
            jingZhuLev = jingZhuLev,
            JZLuckValue = JZLuckValue,
            engraveLev = engraveLev,
            soulRefineLev = soulRefineLev,
            bless = bless,
            tgLevel = tgLevel,
            propPos = propPos.clone(),
            equipGemVo = equipGemVo?.clone() ?? new EquipGemVo(),
            equipShenWenVo = equipShenWenVo?.clone() ?? new EquipShenWenVo(),
            epicProp = epicProp?.clone() ?? new EpicPropVo(),
            jiLianVo = jiLianVo?.clone() ?? new JiLianVo(),
            equipAppraisalList = equipAppraisalList,
            _expandData = expandData.clone(),
        };
        copy.setPropID(propId);
        copy.setNum(_num);
        return copy;
    }
}

/// <summary>A piece of equipment that the client builds itself; its id follows from the five values.</summary>
[LuaVisible]
public sealed class DynamicPropVo : PropVo
{
    public int equipType;
    public int job;
    public int pos;
    public int rank;
    public int quality;

    /// <summary>
    /// Sets the five values together, since the id depends on the whole combination.
    /// </summary>
    public void setDynamicPropVo(int pEquipType, int pJob, int pPos, int pRank, int pQuality)
    {
        equipType = pEquipType;
        job = pJob;
        pos = pPos;
        rank = pRank;
        quality = pQuality;
    }

    /// <summary>
    /// Ignores the value, because getPropID computes the id from the five fields on each call and a
    /// stored one could contradict them.
    /// </summary>
    public override void setPropID(uint value) { }
    public override uint getPropID() => DataManager.GetBuildEquipID(equipType, job, pos, rank, quality);
}
