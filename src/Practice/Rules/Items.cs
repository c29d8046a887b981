/*
 * Handles what a role carries, wears and stores. HandleItems picks the method by frame key; that
 * method reads the rest of the body, checks the request and drops it without an answer in most
 * cases of refusal. A thing's place is its Grid and Slot in role.Items, so moving, wearing and
 * swapping only rewrite these two through Place. Give and Take change counts and tell the role's
 * session, if there is one. Trade and use are built on both, and new things get their ids from
 * lastThing.
 */
namespace Practice;

public sealed partial class PracticeServer
{
    /// <summary>
    /// These numbers go to the client and come back in its frames, so they can't be renumbered here
    /// alone.
    /// </summary>
    const int Bag = 1;
    const int Worn = 2;
    const int Warehouse = 3;
    /// <summary>
    /// MoveItem and Split hold slots of the other grids to this bound, too.
    /// </summary>
    const int BagSlots = 80;

    /// <summary>
    /// False means that the key is none of these, and that nothing has been read from the body.
    /// </summary>
    bool HandleItems(Role role, Frame frame, BodyReader body)
    {
        switch (frame.Key)
        {
            case "4/7":
                Use(role, body.U32(), body.U32());
                return true;
            case "4/3":
                MoveItem(role, body);
                return true;
            case "4/4":
                Split(role, body);
                return true;
            case "4/186":
                Tidy(role, body.U8());
                return true;
            case "4/65":
                SendBag(role);
                return true;
            case "4/130":
                PickUp(role, body.U32());
                return true;
            case "4/47":
                Rename(role, body.Fix(33));
                return true;
            case "12/10":
                Buy(role, frame.Body);
                return true;
            case "12/41":
                Sell(role, frame.Body);
                return true;
            default:
                return false;
        }
    }

    Row? What(uint prop) => Data.Items.GetValueOrDefault(prop);

    /// <summary>
    /// The lowest free slot, or -1 when all are taken. With 0, 1 and 3 in use it is 2.
    /// </summary>
    static int FreeSlot(Role role, int grid, int most = BagSlots)
    {
        for (var slot = 0; slot < most; slot++)
            if (!role.Items.Exists(i => i.Grid == grid && i.Slot == slot)) return slot;
        return -1;
    }

    /// <summary>Puts things into the bag, onto stacks first; what finds no room is lost and said.</summary>
    void Give(Role role, uint prop, uint count, bool told = true)
    {
        // A kind without a row, or without a stack size, doesn't stack. With stacks of 10 and one
        // of 7 in the bag, 15 more fill that one with 3 and then make new ones of 10 and 2.
        var most = (uint)(What(prop)?.Int("stack", 1) ?? 1);
        foreach (var item in role.Items.Where(i => i.Grid == Bag && i.PropId == prop && i.Count < most))
        {
            var part = Math.Min(count, most - item.Count);
            item.Count += part;
            count -= part;
            if (told) SendCount(role, item);
            if (count == 0) return;
        }
        while (count > 0)
        {
            var slot = FreeSlot(role, Bag);
            // What was put onto stacks before this stays there; only the rest is lost.
            if (slot < 0)
            {
                Say($"{role.Name}'s bag is full");
                return;
            }
            var item = new Item { ThisId = ++lastThing, PropId = prop, Count = Math.Min(count, most), Slot = slot };
            count -= item.Count;
            role.Items.Add(item);
            if (told) role.Session?.Send(4, 1, new BodyWriter().U8(1).Item(item, role.Name, Data.ItemTail).U8(0));
        }
    }

    void Give(Role role, (uint Prop, uint Count) pile) => Give(role, pile.Prop, pile.Count);

    /// <summary>Reads "1001x3", three things of the kind 1001.</summary>
    static (uint Prop, uint Count) Pile(string text)
    {
        var cut = text.Split('x');
        return (uint.Parse(cut[0]), uint.Parse(cut[1]));
    }

    static void SendCount(Role role, Item item) =>
        role.Session?.Send(4, 6, new BodyWriter().U32(item.ThisId).U32(item.Count).U8(0).U8(0));

    /// <summary>
    /// Takes no more than there is, so the unsigned count can't wrap. An emptied thing leaves
    /// role.Items, so nobody may call this while enumerating that list.
    /// </summary>
    static void Take(Role role, Item item, uint count)
    {
        item.Count -= Math.Min(count, item.Count);
        if (item.Count > 0)
        {
            SendCount(role, item);
            return;
        }
        role.Items.Remove(item);
        role.Session?.Send(4, 2, new BodyWriter().U32(item.ThisId));
    }

    /// <summary>Takes a number of one kind of thing from all its stacks, or nothing when there are too few.</summary>
    static bool TakeKind(Role role, uint prop, uint count)
    {
        // A copy, because Take removes emptied stacks from the list. The sum is checked before the
        // first is touched, so a refusal costs nothing.
        var stacks = role.Items.Where(i => i.PropId == prop && i.Grid == Bag).ToList();
        if (stacks.Sum(i => i.Count) < count) return false;
        foreach (var stack in stacks)
        {
            var part = Math.Min(count, stack.Count);
            if (part == 0) break;
            Take(role, stack, part);
            count -= part;
        }
        return true;
    }

    void Use(Role role, uint thisId, uint count)
    {
        // Things in the warehouse can't be used, nor can those whose kind has no row.
        if (role.Items.Find(i => i.ThisId == thisId) is not { Grid: Bag or Worn } item || What(item.PropId) is not { } what) return;
        if (role.Dead || count == 0) return;
        var owned = (uint)role.Items.Where(i => i.PropId == item.PropId && i.Grid == Bag).Sum(i => i.Count);
        count = Math.Min(count, owned);
        // The value of "wear" is the slot on the Worn grid. The count means nothing here, which is
        // why a worn thing passes though only the bag was counted.
        if (what.Int("wear") is > 0 and var place)
        {
            Wear(role, item, place);
            SendOwn(role);
            return;
        }
        if (!what.Has("heal") && !what.Has("gives")) return;
        // The stack that was clicked goes first and others of its kind make up the rest: 5 out of
        // a stack of 3 take 3 here and 2 elsewhere.
        var part = Math.Min(count, item.Count);
        Take(role, item, part);
        if (count > part) TakeKind(role, item.PropId, count - part);
        if (what.Has("heal"))
        {
            role.Hp = Math.Min(role.MaxHp, role.Hp + (ulong)(what.Number("heal") * count));
            SendHp(role);
        }
        // The used things are gone by now, so a slot they emptied can take what they give. Two of
        // a thing that gives "1001x3 1002x1" bring six of 1001 and two of 1002.
        for (var i = 0; i < count && what.Has("gives"); i++)
            foreach (var given in what["gives"].Split(' ')) Give(role, Pile(given));
        if (what.Has("gold"))
        {
            role.Gold += (uint)what.Number("gold") * count;
            SendGold(role);
        }
    }

    static void Wear(Role role, Item item, int place)
    {
        // Using a worn thing takes it off. With a full bag it stays on.
        if (item.Grid == Worn)
        {
            var free = FreeSlot(role, Bag);
            if (free >= 0) Place(role, item, Bag, free);
            return;
        }
        // The old piece goes where the new one came from, so a change of clothes needs no free
        // slot.
        var slot = item.Slot;
        if (role.Items.Find(i => i.Grid == Worn && i.Slot == place) is { } old) Place(role, old, Bag, slot);
        Place(role, item, Worn, place);
    }

    /// <summary>
    /// Doesn't look whether the slot is taken; that is up to the caller.
    /// </summary>
    static void Place(Role role, Item item, int grid, int slot)
    {
        (item.Grid, item.Slot) = (grid, slot);
        role.Session?.Send(4, 3, new BodyWriter().U32(item.ThisId).U8(item.Bound ? 1 : 0).U32(0).U32(grid).U32(0).U16(0).U16(slot));
    }

    void MoveItem(Role role, BodyReader body)
    {
        var thisId = body.U32();
        var item = role.Items.Find(i => i.ThisId == thisId);
        body.Skip(5);
        var (grid, _, _, slot) = (body.U32(), body.U32(), body.U16(), body.U16());
        if (item is null || grid is not (Bag or Worn or Warehouse) || slot >= BagSlots) return;
        // Asked before Place, which overwrites item.Grid. Taking something off changes the looks
        // as much as putting it on.
        var dresses = Worn == grid || Worn == item.Grid;
        // Whatever lies there changes places with the item, and must go first, while the item
        // still knows its old place.
        if (role.Items.Find(i => i.Grid == grid && i.Slot == slot && i != item) is { } there) Place(role, there, item.Grid, item.Slot);
        Place(role, item, (int)grid, slot);
        if (dresses) SendOwn(role);
    }

    void Split(Role role, BodyReader body)
    {
        var thisId = body.U32();
        body.Skip(4);
        var part = body.U32();
        var (grid, _, _, slot) = (body.U32(), body.U32(), body.U16(), body.U16());
        // The part must be smaller than the whole, so that neither half is empty, and its slot
        // must be free: splitting never swaps or merges.
        if (role.Items.Find(i => i.ThisId == thisId) is not { } item || part < 1 || part >= item.Count || grid is not (Bag or Warehouse)
            || slot >= BagSlots || role.Items.Exists(i => i.Grid == grid && i.Slot == slot))
            return;
        item.Count -= part;
        var half = new Item { ThisId = ++lastThing, PropId = item.PropId, Count = part, Grid = (int)grid, Slot = slot, Bound = item.Bound };
        role.Items.Add(half);
        role.Session?.Send(4, 4, new BodyWriter().U32(item.ThisId).U32(half.ThisId).U32(part).U32(grid).U32(0).U16(0).U16(slot));
    }

    void Tidy(Role role, int grid)
    {
        if (grid is not (Bag or Warehouse)) return;
        var slot = 0;
        // Sorts by kind, bigger stacks first, and numbers the slots from 0 without gaps. Stacks
        // aren't merged. OrderBy has read everything before the first slot changes.
        foreach (var item in role.Items.Where(i => i.Grid == grid).OrderBy(i => i.PropId).ThenByDescending(i => i.Count))
            item.Slot = slot++;
        SendBag(role);
    }

    void PickUp(Role role, uint id)
    {
        // An owner of 0 leaves the drop to anyone. A free slot is asked for even if a stack could
        // take it all, because the drop is gone before Give runs.
        if (role.Area!.Drops.Find(d => d.Id == id) is not { } drop || role.Distance(drop.X, drop.Y) > 3 || (drop.Owner != 0 && drop.Owner != role.Id)
            || FreeSlot(role, Bag) < 0)
            return;
        role.Area.Drops.Remove(drop);
        ToArea(role.Area, 4, 21, new BodyWriter().U32(drop.Id));
        Give(role, drop.PropId, drop.Count);
    }

    void Rename(Role role, string name)
    {
        const uint RenameCard = 3001;
        // Checked before the card is taken, so a refused name doesn't cost one.
        if (name.Trim().Length == 0 || name.Any(char.IsControl) || NameInUse(name))
        {
            Tell(role, "Nobody can take this name.");
            return;
        }
        if (!TakeKind(role, RenameCard, 1)) return;
        role.Name = name;
        ToArea(role.Area, 5, 70, Records.Appearance(role, true));
    }

    void Buy(Role role, byte[] bytes)
    {
        var body = new BodyReader(bytes);
        var prop = body.U32();
        // A count of 0 buys one, and 500 buys 99.
        var count = Math.Clamp(body.U32(), 1, 99);
        if (Data.Shops.SelectMany(s => s).FirstOrDefault(r => (uint)r.Number("item") == prop) is not { } offer) return;
        var (money, gold) = ((uint)offer.Number("price") * count, (uint)offer.Number("gold") * count);
        // Both prices must be covered before either is paid.
        if (role.Money < money || role.Gold < gold) return;
        role.Money -= money;
        role.Gold -= gold;
        if (money > 0) SendMoney(role);
        if (gold > 0) SendGold(role);
        Give(role, prop, count);
    }

    void Sell(Role role, byte[] bytes)
    {
        var body = new BodyReader(bytes);
        var thisId = body.U32();
        if (role.Items.Find(i => i.ThisId == thisId) is not { Grid: Bag } item) return;
        // Half the price for the whole stack, halved last: three at 5 bring 15 / 2 = 7. This must
        // come before Take, which sets the count to 0.
        role.Money += (uint)(What(item.PropId)?.Number("price") ?? 0) * item.Count / 2;
        Take(role, item, item.Count);
        SendMoney(role);
    }

    static void SendMoney(Role role) => role.Session?.Send(3, 252, new BodyWriter().U32(role.Money).U8(0));

    static void SendGold(Role role) =>
        role.Session?.Send(3, 253, new BodyWriter().U32(role.Gold).U32(0).U32(0).U8(0).U8(0));
}
