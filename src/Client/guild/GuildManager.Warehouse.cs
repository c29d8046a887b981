namespace Client;

// The guild's warehouse. The server tells of it while it is watched.
public sealed partial class GuildManager
{
    const int LeastLevel = 100;
    const float RewatchSeconds = 1800;
    const byte PutIn = 0;

    public GuildWarehouseItemInfo[]? warehouseItemList;
    public GuildWarehouseLogInfo[]? warehouseLogList;
    /// <summary>For each place on the body, the best score among what the player could wear.</summary>
    public readonly Dictionary<int, uint> equipPosMaxScoreDict = [];
    public uint warehouseScore;
    public bool isWarehouseUIOpen;
    rqWatchGuildWarehouse? watchWarehouseCmd;
    float nextRequestTime;

    static bool IsOldEnough => Own?.level >= LeastLevel;

    [LuaHidden] public float GetSpace() => 0;

    // A new look from time to time keeps the red dot true.
    [LuaHidden]
    public void Update()
    {
        if (nextRequestTime <= 0 || GameTime.Now <= nextRequestTime) return;
        if (IsOldEnough) watchOrQuitWarehouse(true);
        nextRequestTime = GameTime.Now + RewatchSeconds;
    }

    public void watchOrQuitWarehouse(byte watch)
    {
        watchWarehouseCmd ??= new();
        watchWarehouseCmd.watch = watch;
        watchWarehouseCmd.SendCmd();
    }

    [LuaHidden] public void watchOrQuitWarehouse(bool watch) => watchOrQuitWarehouse((byte)(watch ? 1 : 0));

    /// <summary>0 puts in, 2 destroys and 3 clears away.</summary>
    public void sendWarehouseOptCmd(byte opt, uint id, PropVo? item, ushort[]? indexArr)
    {
        if (opt == PutIn && warehouseItemList?.Length >= warehouseGridNum)
        {
            Refuse(GuildTexts.WarehouseIsFull);
            return;
        }
        var request = new rqGuildWarehouseOpt { optType = opt, id = id, itemId = item?.thisId ?? 0 };
        if (indexArr is { Length: > 0 }) (request.deleteNum, request.deleteItemIndexArr) = ((ushort)indexArr.Length, indexArr);
        request.SendCmd();
    }

    /// <summary>The red dot for something better than what the player wears. One look is enough for it.</summary>
    public void updateWarehouseBetterEquipPrompt()
    {
        var looks = !isWarehouseUIOpen && guildBaseInfo != null && IsOldEnough;
        GamePromptMarkManager.getInstance().setConditionValue(PromptMarkConditonNameDict.GuildWarehouseBetterEquip,
            looks && equipPosMaxScoreDict.Any(best => IsBetter(best.Key, best.Value)) ? 1 : 0);
        if (looks && watchWarehouseCmd is { watch: 1 }) watchOrQuitWarehouse(false);
    }

    static bool IsBetter(int place, uint score) =>
        PropManager.getInstance().getPropVo((uint)GridType.GRIDTYPE_EQUIP, place - 1) is not { } worn || PowerCalculator.getScore(worn) < score;
}
