/*
 * Chooses how an item is explained. ShowPropTips turns its argument into a PropVo and looks up the
 * definition; isShowSuperTips may then open a window of its own, else TypeOf picks the type that
 * showToolTips passes on.
 */
namespace Client;

public sealed partial class ToolTipsManager
{
    const int OtherItem = 1;
    const uint WeddingRing = 1001011;

    /// <summary>Takes an item, a market listing or the bare number of an item.</summary>
    public static void ShowPropTips(object? data)
    {
        if (data == null) return;
        var item = data as PropVo ?? (data as MarketPropVo)?.propVo;
        if (item == null)
        {
            if (!uint.TryParse(data.ToString(), out var propId)) return;
            data = item = new PropVo { propId = propId };
        }
        if (GameTblManager.getInstance().getPropBaseVo(item.propId) is not { } definition || isShowSuperTips(data, definition.id)) return;
        var type = TypeOf(definition);
        // For OtherItem the scripts are asked first; an answer of true ends the call before
        // showToolTips.
        if (type == OtherItem && scripts.Is("showItemToolTips", null, item, data)) return;
        getInstance().showToolTips(type, data, false);
    }

    /// <summary>
    /// Arms are tried from the top, so the WeddingRing guard must stay first: that id with propType
    /// 29 and pos 2 gives 5, not 9.
    /// </summary>
    static int TypeOf(PropBaseVo definition) => definition.propType switch
    {
        1 or 29 when definition.id == WeddingRing => 5,
        29 when definition.pos == 2 => 9,
        1 or 29 => 2,
        104 => 11,
        106 or 107 or 119 => 14,
        109 => 10,
        121 => 16,
        _ => OtherItem,
    };

    /// <summary>True when the item has a tooltip of its own, which is open now.</summary>
    public static bool isShowSuperTips(object? data, uint propid)
    {
        if (new ScriptManager("superToolTipsManager").Get<object>("getSuperTipsVoByPropId", propid) == null) return false;
        UIManager.getInstance().Show(UINameDict.SuperTips, data);
        return true;
    }
}
