namespace Practice;

/// <summary>What sunken chests hold waits in a store of its own until the player takes it out. What maps show lies in the ground, and is guarded.</summary>
public sealed partial class PracticeServer
{
    /// <summary>Something grows only where a way leads.</summary>
    static Monster? Landmark(Role role) =>
        role.Area!.Monsters.Where(m => m is { What.Type: 14, Spawned: false } && role.Distance(m) >= 10).MinBy(m => role.Distance(m));

    /// <summary>The map that goes when a chest is dug up: whoever comes late, or another day, reads it again. 0 for what needs none.</summary>
    uint MapOf(Monster chest) => Data.Items.FirstOrDefault(thing => thing.Value.Int("buried") == chest.What.Id).Key;

    string? MapMissing(Role role, Monster chest) => MapOf(chest) is not 0 and var map && Owned(role, map) == 0 ? $"That takes a {What(map)!["name"].ToLowerInvariant()}" : null;

    /// <summary>Somebody has no more chests in the ground than maps: one that he reads again shows the same place, and its chest comes to light anew.</summary>
    void Bury(Role role, Monster landmark, uint chest, uint maps)
    {
        const double hidden = 600;
        var area = landmark.Area!;
        var (x, y) = area.Ground.Near(landmark.X + 2, landmark.Y + 2);
        role.Chests.RemoveAll(shown => shown.Dead);
        if (role.Chests.Count >= maps)
        {
            var shown = role.Chests[0];
            if (shown.Area == area) (x, y) = (shown.X, shown.Y);
            Unbury(shown);
        }
        var buried = AddMonster(area, Data.Npcs[chest], x, y, 180, true);
        role.Chests.Add(buried);
        At(hidden, () => Unbury(buried));
    }

    void Unbury(Monster chest)
    {
        if (chest.Dead) return;
        chest.Hp = 0;
        chest.GoneAt = Clock.Running;
        Decay(chest, Clock.Running);
    }

    void Wake(Role role, Monster dug)
    {
        if (dug.What.Wakes == 0) return;
        foreach (var side in (int[])[-2, 2])
        {
            var (x, y) = dug.Area!.Ground.Near(dug.X + side, dug.Y);
            Fight(AddMonster(dug.Area, Data.Npcs[dug.What.Wakes], x, y, 180, true), role);
        }
    }

    /// <summary>Nobody sells or melts gear and runes, and what couldn't be taken out would lie in the way of all later finds.</summary>
    bool HasPlace(Role role, uint find) => Superfluous(role, find) is null
        && (Home(find) is var home && home == Bag || role.Items.Count(i => i.Grid == home || i.Grid == Finds && Home(i.PropId) == home) < Slots(home));

    void Find(Role role, string chest, uint count)
    {
        var things = Data.Drops[chest].ToArray();
        for (; count > 0; count--)
        {
            var kind = (uint)things[random.Next(things.Length)].Number("item");
            var found = Make(HasPlace(role, kind) ? kind : LorePage);
            (found.Grid, found.Slot) = (Finds, FreeSlot(role, Finds));
            role.Items.Add(found);
            SendItem(role, found);
        }
    }

    void TakeFind(Role role, Item? find)
    {
        if (find is not { Grid: Finds }) return;
        // Of what serves but once, older finds may hold many.
        var (kind, count) = (ServesOnce(find.PropId) && role.Items.Exists(i => i != find && i.PropId == find.PropId) ? LorePage : find.PropId, find.Count);
        if (!HasRoom(role, (kind, count)))
        {
            Refuse(role, FullFor(kind));
            return;
        }
        Take(role, find, count);
        if (Stack(kind) > 1)
        {
            Give(role, kind, count);
            return;
        }
        // No two pieces are alike.
        (find.ThisId, find.Count, find.Grid, find.Slot) = (++lastThing, count, Home(kind), FreeSlot(role, Home(kind)));
        role.Items.Add(find);
        SendItem(role, find);
    }
}
