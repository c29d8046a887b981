namespace Client;

/// <summary>What all pages of the forge show of the player's things.</summary>
static class ForgePieces
{
    public const int WornSlots = 12, Equipment = 1;

    /// <summary>Cells without explanation, since a press chooses the piece.</summary>
    public static readonly ItemRenderParam Chosen = new((int)UICanvasType.FrameCanvas, false, true, "", null, true, false, true, false);

    /// <summary>The same in scrolled lists, whose edge particles would cross.</summary>
    public static readonly ItemRenderParam Listed = new((int)UICanvasType.FrameCanvas, false, true, "", null, false, false, true, false);

    public static void FillWorn(RenderListCreater? list)
    {
        if (!list.Alive()) return;
        var worn = PropManager.getInstance().getPropListByGridType((uint)GridType.GRIDTYPE_EQUIP, false);
        for (int slot = 0; slot < WornSlots; slot++) list.CreateOrUpdateRender(worn?.GetValueOrDefault(slot), slot, Chosen);
    }

    public static List<PropVo> Bag => PropManager.getInstance().getPropListValueByGridType((uint)GridType.GRIDTYPE_COMMON) ?? [];

    /// <summary>The item of an item event: the bag sends its record, or the command that brought it.</summary>
    public static PropVo? ItemOf(object? payload) => payload switch { PropVo item => item, stItemAddUserCmd add => add.propVo, _ => null };

    public static PropBaseVo? Row(this PropVo? item) => item == null ? null : GameTblManager.getInstance().getPropBaseVo(item.propId);
}
