/*
 * Holds the switches of the current map on the game's main object. TakeFlags copies those that
 * come from the map's row, and the other properties are left to whoever sets them. Some setters do
 * more than store: on a change they refresh the titles of players, update the monster graves, or
 * hold back and resume the guides.
 */
namespace Client;

// What is special about the current map: half of it comes from the map's row, half from scripts.
public sealed partial class GameMain
{
    const int HideOwnership = 1, AlwaysShowHp = 2, IgnoreRoleLayer = 7;

    /// <summary>Fatigue NPC types of the current map.</summary>
    public HashSet<int> mapFatigueNpcTypeSet = [];

    public bool isHideBlone { get; set; }
    public bool isForceShowHp { get; set; }
    public bool needIgnoreRaycastRoleLayer { get; set; }
    public int isKuaFuMap { get; set; }
    public bool isToBeNumberOneMap { get; set => Mark(ref field, value); }
    public bool isKingBattleMap { get; set => Mark(ref field, value); }
    public bool is3v3ActMap { get; set; }
    public bool isMasima { get; set; }

    public int worldBossMapType
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            // A change between two non-zero types updates the graves too; a return to 0 does not.
            if (value != 0) SceneNpcManager.getInstance().updateAllMonsterGraveInfo();
        }
    }

    public bool isChongWuMap
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (value) GuideService.HoldBack();
            else EventManager.getInstance().Send(GuideEvent.DO_NEXT_GUIDE);
        }
    }

    // Colours and scores above the heads are others where everybody is a rival.
    static void Mark(ref bool flag, bool value)
    {
        // Without this check each repeated assignment would refresh the titles again.
        if (flag == value) return;
        flag = value;
        ScenePlayerManager.getInstance().RefreshTitles();
    }

    /// <summary>
    /// A null config counts as type 0.
    /// </summary>
    public bool npcIsFatigueType(NpcBaseCfgData? npcCfg) => mapFatigueNpcTypeSet.Contains(npcCfg?.type ?? 0);

    void TakeFlags(MapCfgVo config)
    {
        isHideBlone = config.checkMapOptMark(HideOwnership);
        isForceShowHp = config.checkMapOptMark(AlwaysShowHp);
        needIgnoreRaycastRoleLayer = config.checkMapOptMark(IgnoreRoleLayer);
        isKuaFuMap = config.isKuaFu;
        // A new set leaves no type of the former map behind. Entries that are not whole numbers
        // are skipped: "3,,x,7" gives 3 and 7.
        mapFatigueNpcTypeSet = [];
        foreach (var type in config.fatigueNpcType.Split(','))
            if (int.TryParse(type, out var number)) mapFatigueNpcTypeSet.Add(number);
    }
}
