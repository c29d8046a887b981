namespace Client;

/// <summary>What an item is offered for; the number is also that of the configured step.</summary>
[LuaVisible]
public enum GuideType
{
    GUIDE_NO,
    GUIDE_STUDY_SKILL,
    GUIDE_WEAR_EQUIP,
    GUIDE_PROP_USE,
    GUIDE_WEAR_RUNEEQUIP,
    GUIDE_EQUIP_DUR,
    GUIDE_PROP_WILLDUR,
    GUIDE_WEAR_ELESOULEQUIP,
    GUIDE_BESTPROP_USE,
}

/// <summary>A received item that its window offers to the player.</summary>
[LuaVisible]
public sealed class GuideBufferVo
{
    public int type;
    /// <summary>Items of one id; the first is the one that shows.</summary>
    public List<PropVo>? data;

    public GuideBufferVo() { }
    internal GuideBufferVo(GuideType type, List<PropVo> data) => (this.type, this.data) = ((int)type, data);

    internal GuideType Kind => (GuideType)type;
    internal PropVo? First => data is [var first, ..] ? first : null;

    /// <summary>Adds items; one that is known by its instance gets the newer record.</summary>
    internal void Take(List<PropVo> items)
    {
        foreach (var item in items)
        {
            int known = data!.FindIndex(own => own.thisId == item.thisId);
            if (known >= 0) data[known] = item;
            else data.Add(item);
        }
    }
}
