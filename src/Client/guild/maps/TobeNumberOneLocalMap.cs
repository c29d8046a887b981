/*
 * Marks the monsters and players around the own player on the map of a free-for-all fight. Show
 * makes marks for those already in the scene, and the element events then add, move and remove
 * them. The marks are kept by tempId in two dictionaries, one for monsters and one for players,
 * and MarksOf picks the right one. The own player has no mark in either, as the base class moves
 * its icon. DrawPath dots the whole remaining way, piece by piece.
 */
namespace Client;

/// <summary>The map of a fight of all against all: every monster and every player, red where one may strike.</summary>
public sealed class TobeNumberOneLocalMap : EventLocalMap
{
    const int Pet = 9, Anchor = 19, Shown = 20;

    readonly Dictionary<ulong, RectNode> npcDic = [], roleDic = [];
    /// <summary>
    /// Pixels of short pieces passed since the last dot.
    /// </summary>
    float leftDistance;

    protected override float PathPointSpace => 10;

    protected override void ShowMap(MapCfgVo row, Image picture)
    {
        UIResManager.getInstance().changeImgSourceSprite(picture, "UITexture/" + row.mapIcon, true);
        TakeScale(picture);
        picture.Transform.LocalPosition += new Vector3(row.localMapOffX, row.localMapOffY, 0);
        picture.Transform.LocalEuler = new(0, 0, row.localRotation);
        // The marks lie inside the turned picture, so their template is turned back by the same
        // angle, and each clone stands upright.
        elementIcon.OrNull()?.LocalEuler = new(0, 0, -row.localRotation);
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(ElementEvent.CREATED_COMPLETE, (_, avatar) => onNewElement(avatar));
        registEventListen(ElementEvent.ELEMENT_DEL, (_, avatar) => onDelElement(avatar));
        registEventListen(ElementEvent.ELEMENT_UPDATE, (_, avatar) => onUpdateElement(avatar));
    }

    public override void Show(object? data)
    {
        // Elements that were created before the window opened send no event to it any more, so
        // they are picked up here.
        foreach (var monster in SceneNpcManager.getInstance().monsterObjDict.Values) onNewElement(monster);
        foreach (var player in ScenePlayerManager.getInstance().playerDict.Values) onNewElement(player);
    }

    protected override void DrawPath(List<Vector3> way, Vector3 target)
    {
        // Runs from the far end back to the player: the last waypoints first, then target to
        // way[0], then player to target. The target is thus the place being walked to now, and the
        // list holds what comes after it.
        for (var i = way.Count - 1; i > 0; i--) Dots(way[i], way[i - 1]);
        if (target == default) return;
        if (way.Count > 0) Dots(target, way[0]);
        Dots(Self.getPos(), target);
    }

    // Short pieces add up until there is room for a dot.
    void Dots(Vector3 from, Vector3 to)
    {
        var length = PixelsBetween(from, to);
        // With a spacing of 10, pieces of 4, 4 and 5 pixels add up to 4, 8 and 13, so only the
        // third gets a dot. A piece of 25 pixels skips the sum and gets dots at 0, 10 and 20.
        if (length < PathPointSpace && (leftDistance += length) < PathPointSpace) return;
        leftDistance = 0;
        drawPathsPoint(from, to, Math.Max(1, length / PathPointSpace));
    }

    bool onNewElement(object? avatar)
    {
        switch (avatar)
        {
            // Has to come before PlayerBase, which would match the own player as well.
            case MainPlayer: return true;
            case SceneMonster monster:
                // Left out are monsters without data, pets, those already marked, and those whose
                // configuration is missing or has one of the three types above. Show and the
                // created event may both bring the same monster, hence the ContainsKey test.
                if (monster.npcData is not { } data || data.petVo != null || npcDic.ContainsKey(monster.tempId)
                    || GameTblManager.getInstance().getNpcBaseCfgData(data.baseId) is not { type: not (Pet or Anchor or Shown) }) return true;
                Mark(npcDic, monster, new(1, 0, 0));
                break;
            case PlayerBase player:
                if (roleDic.ContainsKey(player.tempId)) return true;
                Mark(roleDic, player, getRoleColor(player));
                break;
        }
        // New clones come last in the group and would cover the player's icon, so it is moved
        // behind them in order and drawn on top.
        mainPlayerIcon.OrNull()?.SetAsLast();
        return true;
    }

    void Mark(Dictionary<ulong, RectNode> marks, GameAvatar avatar, Color color)
    {
        if (!elementIcon.Alive()) return;
        var mark = (RectNode)Objects.Clone(elementIcon.Owner, elementIcon.Parent).Transform;
        mark.Owner.Active = true;
        mark.GetComponent<Image>()?.Color = color;
        marks[avatar.tempId] = mark;
        mark.AnchoredPosition = gridPtToPixelPt(avatar.GetGridPos());
    }

    /// <summary>
    /// Red for a player whom the PK rule lets the own player strike, green for others.
    /// </summary>
    static Color getRoleColor(PlayerBase player) => Self.checkPkRule(player) ? new(1, 0, 0) : new(0, 1, 0);

    Dictionary<ulong, RectNode>? MarksOf(object? avatar) => avatar switch { SceneMonster => npcDic, PlayerBase and not MainPlayer => roleDic, _ => null };

    bool onDelElement(object? avatar)
    {
        // Remove is false for an avatar that was never marked, such as a pet, and then there is
        // nothing to destroy.
        if (MarksOf(avatar) is { } marks && marks.Remove(((GameAvatar)avatar!).tempId, out var mark)) Objects.Destroy(mark.Owner);
        return true;
    }

    bool onUpdateElement(object? avatar)
    {
        if (MarksOf(avatar) is { } marks && marks.TryGetValue(((GameAvatar)avatar!).tempId, out var mark) && mark.Alive())
            mark.AnchoredPosition = gridPtToPixelPt(((GameAvatar)avatar).GetGridPos());
        return true;
    }
}
