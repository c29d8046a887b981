/*
 * Gives GuildManager its one shared instance, made on the first call of getInstance, and the
 * interfaces it is used through.
 */
namespace Client;

public partial class GuildManager : IUpdate, IGameDataManager
{
    static GuildManager? _instance;

    public static GuildManager getInstance() => _instance ??= new GuildManager();

    [NotBuilt] public stGuildSortListCmd? guildListInfo;

    [NotBuilt] public Dictionary<int, List<GuildSortInfoVo>>? guildListDict;
    /// <summary>
    /// stWarehouseItemCmd fills this by slot, and updateWarehouseBetterEquipPrompt compares it with
    /// what the player wears.
    /// </summary>
    [NotBuilt] public readonly Dictionary<int, uint> equipPosMaxScoreDict = [];

    [NotBuilt] public uint curGuildContribute;

    [NotBuilt] public void Update() { }
    [NotBuilt] public float GetSpace() => 0;
    [NotBuilt] public void onClearGameData() { }
    [NotBuilt] public void onFirstEnter() { }
    [NotBuilt] public void onLoadConfig() { }
    [NotBuilt] public void requestGuildList(ushort page) { }
    /// <summary>Null for a player without a guild.</summary>
    [NotBuilt] public GuildBaseInfoVo? guildBaseInfo;
    [NotBuilt] public void watchOrQuitWarehouse(bool isWatch) { }
}
