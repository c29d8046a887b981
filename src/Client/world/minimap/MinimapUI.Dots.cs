/*
 * Keeps one coloured dot on the minimap for each other avatar that should have one. Events add,
 * move, recolour and remove single dots, while initMapElement, placeMapElements and recolorAll go
 * through everybody. Dots are clones of mapElementIcon and are found again by temporary id in
 * npcDic or roleDic. The colour depends on the avatar's record, the map's marks and the relation
 * to the own player.
 */
namespace Client;

// A dot for everybody else on the map.
public sealed partial class MinimapUI
{
    const long Enemy = 2;

    static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1), Yellow = new(1, 235 / 255f, 4 / 255f);

    /// <summary>Monsters and people, by temporary id.</summary>
    readonly Dictionary<ulong, SceneObject> npcDic = [];
    /// <summary>Whoever has the shape of a player.</summary>
    readonly Dictionary<ulong, SceneObject> roleDic = [];
    SceneObject? mapElementIcon;

    /// <summary>
    /// The spread copies everybody into a new list, so a change to the managers' dictionaries does
    /// not disturb a loop over it.
    /// </summary>
    static IEnumerable<GameAvatar> Others =>
        [.. SceneNpcManager.getInstance().monsterObjDict.Values, .. SceneNpcManager.getInstance().nineHumanNpcDic.Values, .. ScenePlayerManager.getInstance().playerDict.Values];

    void initMapElement()
    {
        foreach (var avatar in Others) onNewElement(avatar);
    }

    /// <summary>
    /// The dictionaries are what leads back to the dots, so the objects are destroyed before the
    /// entries go.
    /// </summary>
    void clearMapElement()
    {
        foreach (var dot in npcDic.Values.Concat(roleDic.Values)) Objects.Destroy(dot);
        npcDic.Clear();
        roleDic.Clear();
    }

    void placeMapElements()
    {
        foreach (var avatar in Others) onUpdateElement(avatar);
    }

    /// <summary>
    /// The shape of the avatar picks the dictionary, and null means no dot. The own player is
    /// tested before PlayerBase because roleIcon already stands for it.
    /// </summary>
    Dictionary<ulong, SceneObject>? DotsOf(object? avatar) => avatar switch
    {
        MainPlayer => null,
        SceneMonster => npcDic,
        PlayerBase => roleDic,
        _ => null,
    };

    bool onNewElement(object? data)
    {
        if (DotsOf(data) is not { } dots || data is not GameAvatar avatar || avatar.getElementBaseVo() is not { } record) return true;
        // An avatar can be reported both by initMapElement and by its own event; the ContainsKey
        // test keeps it from getting a second dot.
        if (mapElementIcon == null || dots.ContainsKey(avatar.tempId) || ColorOf(avatar, record) is not { } color) return true;
        var dot = Objects.Clone(mapElementIcon, mapElementIcon.Transform.Parent);
        dot.GetComponent<Image>()?.Color = color;
        dot.Active = true;
        dots.Add(avatar.tempId, dot);
        // While no picture is loaded the scale is 0 and the dot lands at the origin;
        // placeMapElements puts it right after loading.
        updateImagePos(dot, avatar);
        // The new dot joins the arrow's siblings, so the arrow is moved to the end again to be
        // drawn over it.
        roleIcon?.SetAsLast();
        return true;
    }

    /// <summary>None for whoever has no dot.</summary>
    static Color? ColorOf(GameAvatar avatar, SceneElementBaseVo record) => record is not NpcVo npc ? getRoleColor((PlayerBase)avatar, (RoleVo)record)
        : npc.petVo != null || GameTblManager.getInstance().getNpcBaseCfgData(npc.baseId) is not { } row || !HasDot((NPCTYPE)row.type) ? null : getNpcColor(row, npc);

    /// <summary>Friends and foes change with teams, guilds and the way one fights.</summary>
    bool recolorAll()
    {
        foreach (var avatar in Others) recolor(avatar);
        return true;
    }

    bool recolor(object? data)
    {
        // Only dots that exist are painted. If ColorOf now gives none, the dot keeps its last
        // colour and is not removed.
        if (data is GameAvatar avatar && avatar.getElementBaseVo() is { } record && DotsOf(avatar)?.TryGetValue(avatar.tempId, out var dot) == true
            && ColorOf(avatar, record) is { } color) dot.GetComponent<Image>()?.Color = color;
        return true;
    }

    /// <summary>
    /// Comparing with true lets pets keep their dots when there is no map row to ask.
    /// </summary>
    static bool HasDot(NPCTYPE type) => type switch
    {
        NPCTYPE.NpcType_ANCHORS or NPCTYPE.NpcType_Show => false,
        NPCTYPE.NpcType_Pet => CurrentRow?.checkMapOptMark((int)EMapOptMark.HideWujiang) != true,
        _ => true,
    };

    /// <summary>
    /// Tribe 0 means none, so two players without a tribe do not count as members of the same one.
    /// </summary>
    static bool IsOwnTribe(ulong tribe) => tribe != 0 && tribe == Self?.getTribeID();

    static Color getNpcColor(NpcBaseCfgData row, NpcVo record) =>
        IsOwnTribe(record.tribeID) ? Green : (NPCTYPE)row.type is >= NPCTYPE.NpcType_Normal and <= NPCTYPE.NpcType_PurpleBoss ? Red : Color.White;

    /// <summary>
    /// The first rule that fits decides, so the order matters: a team mate of the own tribe is
    /// green and not blue, and a team mate with leftPKTime set is black.
    /// </summary>
    static Color getRoleColor(PlayerBase player, RoleVo record)
    {
        // Without an own player this is false, which leads to green in the rules that use it.
        bool canAttack = Self?.checkPkRule(player) == true;
        // On maps with this mark only the fight rule counts; tribe, team and friend list are not
        // looked at.
        if (CurrentRow?.checkMapOptMark((int)EMapOptMark.MiniMapOnlyChcekPkRule) == true) return canAttack ? Red : Green;
        if (IsOwnTribe(record.tribeID)) return Green;
        if (record.leftPKTime != 0) return Color.Black;
        // The pattern looks at the first result only, and an empty answer does not match.
        if (new ScriptManager("friendManager").Call("getRelationTypeByTempId", record.tempID) is [Enemy, ..]) return Color.Black;
        if (record.dwTeamState != 0 && record.teamId == Self?.teamId) return Blue;
        return canAttack ? Yellow : Green;
    }

    bool onUpdateElement(object? data)
    {
        if (data is GameAvatar avatar && DotsOf(avatar)?.TryGetValue(avatar.tempId, out var dot) == true) updateImagePos(dot, avatar);
        return true;
    }

    void updateImagePos(SceneObject dot, GameAvatar avatar) => ((RectNode)dot.Transform).AnchoredPosition = gridPtToPixelPt(avatar.GetGridPos());

    // Whoever leaves has no record any more.
    bool onDelElement(object? data)
    {
        if (data is GameAvatar avatar && DotsOf(avatar)?.Remove(avatar.tempId, out var dot) == true) Objects.Destroy(dot);
        return true;
    }
}
