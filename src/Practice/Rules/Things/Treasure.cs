namespace Practice;

/// <summary>What sunken chests hold waits in a store of its own until the player takes it out. What maps show lies in the ground, and is guarded.</summary>
public sealed partial class PracticeServer
{
    /// <summary>Something grows only where a way leads.</summary>
    static Monster? Landmark(Role role) =>
        role.Area!.Monsters.Where(m => m is { What.Type: 14, Spawned: false } && role.Distance(m) >= 10).MinBy(m => role.Distance(m));

    void Bury(Monster landmark, uint chest)
    {
        const double hidden = 600;
        var area = landmark.Area!;
        var (x, y) = area.Ground.Near(landmark.X + 2, landmark.Y + 2);
        var buried = AddMonster(area, Data.Npcs[chest], x, y, 180, true);
        At(hidden, () =>
        {
            buried.GoneAt = Clock.Running;
            if (!buried.Dead) Decay(buried, Clock.Running);
        });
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

    void Find(Role role, string chest, uint count)
    {
        var things = Data.Drops[chest].ToArray();
        for (; count > 0; count--)
        {
            var found = Make((uint)things[random.Next(things.Length)].Number("item"));
            (found.Grid, found.Slot) = (Finds, FreeSlot(role, Finds));
            role.Items.Add(found);
            SendItem(role, found);
        }
    }

    void TakeFind(Role role, Item? find)
    {
        if (find is not { Grid: Finds }) return;
        if (!HasRoom(role, (find.PropId, find.Count)))
        {
            Refuse(role, BagFull);
            return;
        }
        var (kind, count) = (find.PropId, find.Count);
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
