/*
 * Holds an item's id, count and marks for display, and can compare, copy and stream them. The id
 * passes through the virtual getPropID and setPropID, so a subclass can supply it from elsewhere.
 */
namespace Client;

/// <summary>An item stack as lists and rewards show it.</summary>
[LuaVisible]
public class ShowPropBase : IStreamRecord
{
    public uint _propId;
    public int isBind;
    public ulong _num;
    public int composeOn = -1;
    public int exprate;
    public int jpMark;
    public bool isWareMark;
    public bool isShow;

    public uint propId
    {
        // 0 means not known yet: getPropID is asked and its result kept, so a later change in its
        // source goes unnoticed once an id is stored.
        get => _propId != 0 ? _propId : _propId = getPropID();
        set => setPropID(value);
    }

    /// <summary>The count's low 32 bits.</summary>
    public uint num { get => (uint)_num; set => _num = value; }

    /// <summary>The count to show: experience rewards depend on the own player's level.</summary>
    public ulong showExp
    {
        // An exprate below 1 marks a fixed count; from 1 on, DataManager works out the number.
        get => exprate < 1 ? _num : DataManager.getInstance().getDynamicnum(propId, _num, exprate);
        set => _num = value;
    }

    public void setNum(ulong value) => _num = value;

    public virtual void setPropID(uint value) => _propId = value;
    public virtual uint getPropID() => _propId;

    /// <summary>
    /// Compares the low 32 bits of the counts only, while isSameAs compares all 64 and the reward
    /// marks too.
    /// </summary>
    public virtual bool EqualPropVo(object? obj) =>
        obj is ShowPropBase other && propId == other.propId && num == other.num && isBind == other.isBind;

    public bool isSameAs(object? data) =>
        data is ShowPropBase other && propId == other.propId && _num == other._num
        && isBind == other.isBind && exprate == other.exprate && jpMark == other.jpMark;

    public void fromObj(object? data)
    {
        // Null or another type leaves this object as it was.
        if (data is not ShowPropBase other) return;
        setPropID(other.propId);
        _num = other._num;
        isBind = other.isBind;
        exprate = other.exprate;
        jpMark = other.jpMark;
        isWareMark = other.isWareMark;
    }

    public void Fields(StreamFields s)
    {
        s.Field(ref _propId);
        s.Field(ref isBind);
        s.Field(ref _num);
        s.Field(ref composeOn);
        s.Field(ref exprate);
        s.Field(ref jpMark);
        s.Field(ref isWareMark);
    }
}
