namespace Practice;

/// <summary>The ways that lead to somebody, also over other maps. Only whoever has a "to" in npcs.txt takes players there.</summary>
public sealed partial class PracticeServer
{
    /// <summary>From a map of the list one comes to the next, from any other to the first.</summary>
    void TakeAlong(Role role, NpcKind guide, uint followed)
    {
        var map = guide.To[(Array.IndexOf(guide.To, role.MapId) + 1) % guide.To.Length];
        if (IsRefused(role, TooYoungFor(role, map))) return;
        // One lands where the boat lies on the other side.
        var landing = AreaOf(map, 0).Monsters.Find(m => m.What.Id == guide.Id);
        var (task, npc, goal) = role.Seeks;
        Travel(role, map, 0, landing?.X + 2 ?? 0, landing?.Y + 3 ?? 0, then: () =>
        {
            // The client waits for the map to which the task leads, and doesn't ask on the way.
            if (followed != 0 && followed == task && goal != map) WhereIs(role, npc, goal);
        });
    }

    string? TooYoungFor(Role role, int map) => Data.Maps[map].Int("level") is var level && role.Level < level ? $"You need level {level} to go there" : null;

    bool IsOn(int map, uint npc)
    {
        var wanted = npc.ToString();
        return Data.GroundOf(Data.Maps[map]).Spawns.Exists(s => s.Words is ["npc" or "monster", var id, ..] && id == wanted);
    }

    /// <summary>Who takes a player from there towards the nearest map that fits; 0 for nobody.</summary>
    uint GuideFrom(Area here, Func<int, bool> fits) =>
        Data.Ways[here.Id].Where(way => fits(way.Int("to"))).MinBy(way => way.Int("legs")) is { } way ? (uint)way.Number("by") : 0;

    void WhereIs(Role role, uint npc, int map)
    {
        var here = role.Area!;
        if (map != 0 && map != here.Id) npc = GuideFrom(here, other => other == map);
        (float X, float Y)? place = null;
        foreach (var spawn in here.Ground.Spawns.Where(s => s.Words.Count > 3 && s.Words[0] is "npc" or "monster" && s.Words[1] == npc.ToString()))
        {
            var (x, y) = Area.Cell(spawn.Words[3]);
            if (place is not { } known || role.Distance(x, y) < role.Distance(known.X, known.Y)) place = (x, y);
        }
        // Whoever is on the square stands in sight there.
        if (place is { } found && !here.IsQuiet)
            role.Session?.Send(32, 61, new BodyWriter().U32(npc).U8(1).U32(here.Id).U32(here.Id).U16((int)found.X).U16((int)found.Y).U8(0));
        else Refuse(role, here.IsQuiet ? "That is outside: press \"Leave\" first" : here.AtSea ? "That is ashore: press \"To the harbour\" first" : "No way leads there from here");
    }
}
