/*
 * Find draws random things from a chest's drops into the Finds store, and TakeFind moves one from
 * there to the role by Take and Give.
 */
namespace Practice;

/// <summary>What sunken chests hold waits in a store of its own until the player takes it out.</summary>
public sealed partial class PracticeServer
{
    void Find(Role role, string chest, uint count)
    {
        var things = Data.Drops[chest].ToArray();
        for (; count > 0; count--)
        {
            var found = new Item { ThisId = ++lastThing, PropId = (uint)things[random.Next(things.Length)].Number("item"), Grid = Finds, Slot = FreeSlot(role, Finds) };
            role.Items.Add(found);
            SendItem(role, found);
        }
    }

    void TakeFind(Role role, Item? find)
    {
        if (find is not { Grid: Finds }) return;
        // Asked before Take, so a refused find stays in its store.
        if (!HasRoom(role, (find.PropId, find.Count)))
        {
            Refuse(role, "Your bag is full");
            return;
        }
        // Kept from before Take, for Give to use.
        var (kind, count) = (find.PropId, find.Count);
        Take(role, find, count);
        Give(role, kind, count);
    }
}
