namespace Client;

/// <summary>
/// The bag, as the client asks for it. The scripts keep all items and send every request about them; each question goes to the function of its
/// name there. Without an answer the client goes on as if the player had nothing.
/// </summary>
[LuaVisible]
public sealed class PropManager : IGameDataManager
{
    /// <summary>What can be switched off, one bit for each function.</summary>
    public enum EDebugElement
    {
        getPropVo,
        getPropListByGridType,
        getPropListValueByGridType,
        getPropIntroTragetGrid,
        getPropNumByTypeAndPropId,
        getPropNumByPropId,
        getPropVoByTypeAndThisId,
        getAllPropNumById,
        onSellItem,
        equipIsCanWear,
        buyMallItem,
        getNullGridIndexByGridType,
        packHaveNullGrid,
        SwapProp,
        getPropVoByPropID,
        getPropsByPropId,
        getCompareImgName,
        rqWarehouseItemList,
        getBagPropById,
        onClearGameData,
        sendTidyCmd,
        isFightPetEquipGrid,
        dumpWarshipEquip,
        dumpHorseEquip,
        dumpPetEquip,
        getCanXQRuneIndex,
        dumpFightPetEquip,
        GetWearEquipGuard,
    }

    public static BitStateUtil propVoDebugState;

    static readonly string[] functions = Enum.GetNames<EDebugElement>();
    static readonly ScriptManager scripts = new("luaPropManager");
    static PropManager? instance;

    PropManager() => DataManager.getInstance().addGameDataManager(this);

    public static PropManager getInstance() => instance ??= new PropManager();

    public static bool checkDebug(int bit) => propVoDebugState.isBitUse(bit);

    /// <summary>The item in one slot; what is worn lies in the slot of its position − 1.</summary>
    public PropVo? getPropVo(uint gridType, int pos) => scripts.Get<PropVo>(Of(EDebugElement.getPropVo), gridType, pos);

    /// <summary>The items of a grid by slot; null when the scripts know no such grid.</summary>
    public Dictionary<int, PropVo>? getPropListByGridType(uint gridType, bool create)
    {
        using var table = scripts.Get<LuaTableRef>(Of(EDebugElement.getPropListByGridType), gridType, create);
        if (table == null) return null;
        var bySlot = new Dictionary<int, PropVo>();
        foreach (var (_, item) in table.Pairs())
            if (item is PropVo found) bySlot.TryAdd(found.propPos.y, found);
        return bySlot;
    }

    public List<PropVo>? getPropListValueByGridType(uint gridType) =>
        checkDebug((int)EDebugElement.getPropListValueByGridType) || getPropListByGridType(gridType, false) is not { } items ? null : [.. items.Values];

    /// <summary>Where a part goes that is split off.</summary>
    public int getPropIntroTragetGrid(PropVo item) => scripts.Int(Of(EDebugElement.getPropIntroTragetGrid), item);
    public uint getPropNumByTypeAndPropId(int gt, uint propId) => (uint)scripts.Int(Of(EDebugElement.getPropNumByTypeAndPropId), gt, propId);
    /// <summary>How many the player holds and can spend.</summary>
    public uint getPropNumByPropId(uint propId) => (uint)scripts.Int(Of(EDebugElement.getPropNumByPropId), propId);
    public PropVo? getPropVoByTypeAndThisId(int gridType, uint thisId) => scripts.Get<PropVo>(Of(EDebugElement.getPropVoByTypeAndThisId), gridType, thisId);
    /// <summary>How many the player has anywhere.</summary>
    public uint getAllPropNumById(uint propId) => (uint)scripts.Int(Of(EDebugElement.getAllPropNumById), propId);
    public void onSellItem(PropVo item) => scripts.Call(Of(EDebugElement.onSellItem), item);
    public bool equipIsCanWear(PropVo item) => scripts.Is(Of(EDebugElement.equipIsCanWear), item);

    public void buyMallItem(uint propId, uint buyNum, byte mallTabId, byte buyType, bool showMsg) =>
        scripts.Call(Of(EDebugElement.buyMallItem), propId, buyNum, mallTabId, buyType, showMsg);

    /// <summary>A free slot; below 0 when the grid is full.</summary>
    public int getNullGridIndexByGridType(uint girdType) => scripts.Int(Of(EDebugElement.getNullGridIndexByGridType), girdType);
    public bool packHaveNullGrid(uint gridType, int num) => scripts.Is(Of(EDebugElement.packHaveNullGrid), gridType, num);
    /// <summary>Moves an item; with slot −1 the scripts choose the place.</summary>
    public void SwapProp(PropVo item, int targetGridType, int findGridIndex) => scripts.Call(Of(EDebugElement.SwapProp), item, targetGridType, findGridIndex);
    /// <summary>Any item of that kind; with <paramref name="checkDue"/> none that has expired.</summary>
    public PropVo? getPropVoByPropID(uint propId, bool checkDue) => scripts.Get<PropVo>(Of(EDebugElement.getPropVoByPropID), propId, checkDue);

    public List<PropVo>? getPropsByPropId(uint propId)
    {
        if (checkDebug((int)EDebugElement.getPropsByPropId)) return null;
        var items = new List<PropVo>();
        using var table = scripts.Get<LuaTableRef>(Of(EDebugElement.getPropsByPropId), propId);
        for (int i = 1; table?.Get<PropVo>(i) is { } item; i++) items.Add(item);
        return items;
    }

    /// <summary>"better" when the item is better than what is worn in its place.</summary>
    public string getCompareImgName(PropVo item) => scripts.Text(Of(EDebugElement.getCompareImgName), item);
    /// <summary>
    /// The player has put work into it, or it is better than what he wears: whatever takes it for good asks first. Older scripts know the second only.
    /// </summary>
    [LuaHidden] public bool isPrecious(PropVo item) => scripts.Truth(nameof(isPrecious), item) ?? getCompareImgName(item) == "better";
    /// <summary>Whether there is work in a piece: levels, a suit, gems or findings.</summary>
    [LuaHidden] public bool isForged(PropVo item) => scripts.Truth(nameof(isForged), item) == true;
    /// <summary>Whether the bag takes so many of a kind; whoever lacks the room hears so. Where the scripts can't tell, the server does.</summary>
    [LuaHidden] public bool HasRoomFor(uint propId, uint count) => scripts.Truth("has_room_for", propId, count) != false;

    /// <summary>For a question about a thing: whether so many of it still lie where they lay when this was asked for.</summary>
    [LuaHidden]
    public Func<bool> Stays(PropVo item, uint count = 1)
    {
        var (grid, id) = ((int)item.propPos.gridType, item.thisId);
        return () => getPropVoByTypeAndThisId(grid, id)?.num >= count;
    }

    public void rqWarehouseItemList() => scripts.Call(Of(EDebugElement.rqWarehouseItemList));
    /// <summary>An item of that kind in the main bag.</summary>
    public PropVo? getBagPropById(int propId) => scripts.Get<PropVo>(Of(EDebugElement.getBagPropById), propId);
    public void onClearGameData() => scripts.Call(Of(EDebugElement.onClearGameData));
    public void sendTidyCmd(int gridType) => scripts.Call(Of(EDebugElement.sendTidyCmd), gridType);
    public bool isFightPetEquipGrid(uint gridType) => scripts.Is(Of(EDebugElement.isFightPetEquipGrid), gridType);
    public void dumpWarshipEquip(PropVo item) => scripts.Call(Of(EDebugElement.dumpWarshipEquip), item);
    public void dumpHorseEquip(PropVo item) => scripts.Call(Of(EDebugElement.dumpHorseEquip), item);
    public void dumpPetEquip(PropVo item) => scripts.Call(Of(EDebugElement.dumpPetEquip), item);
    public void dumpFightPetEquip(PropVo item) => scripts.Call(Of(EDebugElement.dumpFightPetEquip), item);
    /// <summary>The slot in which the rune can be inlaid; −1 for none.</summary>
    public int getCanXQRuneIndex(PropVo item) => scripts.Int(Of(EDebugElement.getCanXQRuneIndex), item);

    /// <summary>The guard that is worn for a kind of weapon, and its place among the special items; −1 without one.</summary>
    public PropVo? GetWearEquipGuard(int weaponType, out SpecialItemPos pos)
    {
        pos = (SpecialItemPos)(-1);
        if (scripts.Call(Of(EDebugElement.GetWearEquipGuard), weaponType) is not [PropVo guard, { } place, ..]) return null;
        pos = (SpecialItemPos)Convert.ToInt32(place);
        return guard;
    }

    /// <summary>What is switched off has no name there, and no answer.</summary>
    static string Of(EDebugElement function) => checkDebug((int)function) ? "" : functions[(int)function];
}

/// <summary>Places in the grid of special items.</summary>
public enum SpecialItemPos
{
    MarriageRing,
    HiddenWeapon,
    Seal,
}
