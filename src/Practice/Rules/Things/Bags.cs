namespace Practice;

/// <summary>Where the things of a role lie: in the bag, on the body or in the warehouse, each in a slot of its own.</summary>
public sealed partial class PracticeServer
{
    const int Bag = 1, Worn = 2, Warehouse = 3, Special = 10, Finds = 11, Hidden = 25, GuardItem = 29;
    const uint WeddingRing = 1001011;
    /// <summary>Who keeps a warehouse: it is open on the maps where one of them stands.</summary>
    const uint Keeper = 1002;

    /// <summary>What ships, mounts, pets and fighting pets wear, by its type: the grid in which it is carried, the one in which it is worn, the steps by which it gets better,
    /// the attributes that it may be born with, and what players call it. Runes and souls of the elements, which players carry in themselves, have neither steps nor such attributes.</summary>
    static readonly Dictionary<int, (int Carried, int Worn, int Steps, int Born, string Called)> gear = new()
    {
        [104] = (5, 23, 2, 3, "ship's parts"), [106] = (12, 13, 4, 4, "gear for mounts"), [107] = (14, 15, 5, 5, "gear for pets"),
        [119] = (26, 136, 6, 6, "gear for fighting pets"), [89] = (21, 22, 0, 0, "runes"), [124] = (7, 6, 0, 0, "souls"),
    };

    static bool IsGearBag(int grid) => gear.Values.Any(family => family.Carried == grid);
    static bool IsGearPlace(int grid) => gear.Values.Any(family => family.Worn == grid);
    static bool Strengthens(int grid) => grid is Worn or Special || IsGearPlace(grid);

    static int Slots(int grid) => grid switch
    {
        Bag => 80, Worn => 12, Warehouse => 40, Special => 4, Finds => 40, Hidden => 20,
        _ => IsGearBag(grid) ? 20 : IsGearPlace(grid) ? 2 : 0,
    };

    /// <summary>The grid in which things of a kind are carried.</summary>
    int Home(uint prop) => IsHidden(prop) ? Hidden : gear.TryGetValue(What(prop)?.Int("type") ?? 0, out var family) ? family.Carried : Bag;

    /// <summary>What is full when nothing more of a kind has room.</summary>
    string FullFor(uint prop) => IsHidden(prop) ? "You can't carry more hidden weapons"
        : gear.TryGetValue(What(prop)?.Int("type") ?? 0, out var family) ? $"You can't carry more {family.Called}" : BagFull;

    static Item? Own(Role role, uint thisId) => role.Items.Find(i => i.ThisId == thisId);
    static Item? At(Role role, int grid, int slot) => role.Items.Find(i => i.Grid == grid && i.Slot == slot);
    static uint Owned(Role role, uint prop) => (uint)role.Items.Where(i => i.PropId == prop && i.Grid == Bag).Sum(i => i.Count);

    static (int Grid, int Slot) Place(BodyReader body)
    {
        var grid = body.U32();
        body.Skip(6);
        return (grid < byte.MaxValue && Slots((int)grid) > 0 ? (int)grid : 0, body.U16());
    }

    static int FreeSlot(Role role, int grid)
    {
        for (var slot = 0; slot < Slots(grid); slot++)
            if (At(role, grid, slot) is null) return slot;
        return -1;
    }

    uint Stack(uint prop) => (uint)Math.Max(1, What(prop)?.Int("stack") ?? 1);

    /// <summary>Whether the bags take all of these: onto stacks of the same things first, and the rest into free slots.</summary>
    bool HasRoom(Role role, params (uint Prop, uint Count)[] piles) => HasRoom(role, 0, piles);

    /// <summary>The same after so many slots of the bag have become free.</summary>
    bool HasRoom(Role role, int freed, params (uint Prop, uint Count)[] piles) => piles.GroupBy(pile => Home(pile.Prop)).All(home =>
    {
        var needed = home.Sum(pile =>
        {
            var most = Stack(pile.Prop);
            var onStacks = role.Items.Where(i => i.Grid == home.Key && i.PropId == pile.Prop && !i.Bound).Sum(i => (long)most - i.Count);
            return (Math.Max(0, pile.Count - onStacks) + most - 1) / most;
        });
        return needed <= Slots(home.Key) - role.Items.Count(i => i.Grid == home.Key) + (home.Key == Bag ? freed : 0);
    });

    /// <summary>How many slots become free when so many of a kind go, those of the first stack before the others.</summary>
    static int Freed(Role role, uint prop, uint count, Item? first = null)
    {
        var freed = 0;
        foreach (var stack in role.Items.Where(i => i.PropId == prop && i.Grid == Bag).OrderBy(i => i != first))
        {
            if (stack.Count > count) break;
            count -= stack.Count;
            freed++;
        }
        return freed;
    }

    /// <summary>Puts things into the bag, onto stacks first. What finds no room there lies at the role's feet until there is some.</summary>
    void Give(Role role, uint prop, uint count, bool told = true, bool found = false)
    {
        if (Stow(role, prop, count, told, found) is { } rest) Refuse(role, rest);
    }

    /// <summary>The same, but only returns what there is to say of the rest.</summary>
    string? Stow(Role role, uint prop, uint count, bool told, bool found)
    {
        var most = Stack(prop);
        var home = Home(prop);
        foreach (var item in role.Items.Where(i => i.Grid == home && i.PropId == prop && !i.Bound && i.Count < most))
        {
            if (count == 0) return null;
            var part = Math.Min(count, most - item.Count);
            item.Count += part;
            count -= part;
            if (told) SendCount(role, item, true);
        }
        while (count > 0)
        {
            var slot = FreeSlot(role, home);
            if (slot < 0)
            {
                LeaveRest(role, prop, count, found);
                return FullFor(prop) + ": the rest lies at your feet";
            }
            var item = Make(prop);
            (item.Count, item.Grid, item.Slot) = (Math.Min(count, most), home, slot);
            count -= item.Count;
            role.Items.Add(item);
            if (told) SendItem(role, item, found);
        }
        return null;
    }

    /// <summary>A new thing. Hidden weapons and gear have attributes of their own from the start.</summary>
    Item Make(uint prop)
    {
        var born = BornWith(prop);
        return new() { ThisId = ++lastThing, PropId = prop, Inborn = [.. Draw(prop, "inborn"), .. born], Rolls = Draw(prop, "spirit"), Stars = StarsOf(prop) + born.Count };
    }

    void Give(Role role, (uint Prop, uint Count) pile, bool told = true) => Give(role, pile.Prop, pile.Count, told);

    /// <summary>What a monster has left behind is told from what was bought or earned.</summary>
    void SendItem(Role role, Item item, bool found = false) =>
        role.Session?.Send(4, 1, new BodyWriter().U8(1).Item(item, role.Name, Data.ItemTail).U8(found ? 1 : 0));

    /// <summary>Only what is new to the role counts as gained.</summary>
    static void SendCount(Role role, Item item, bool gained = false) =>
        role.Session?.Send(4, 6, new BodyWriter().U32(item.ThisId).U32(item.Count).U8(gained ? 1 : 0).U8(0));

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
        if (Owned(role, prop) < count) return false;
        foreach (var stack in role.Items.Where(i => i.PropId == prop && i.Grid == Bag).ToList())
        {
            var part = Math.Min(count, stack.Count);
            if (part == 0) break;
            Take(role, stack, part);
            count -= part;
        }
        return true;
    }

    bool SuitsJob(Role role, uint prop) => What(prop) is { } what && (what.Int("jobs") & 1 << (role.Job - 1)) != 0;

    /// <summary>What is worn has one place on the body and asks for job and level; the warehouse needs its keeper.</summary>
    bool Fits(Role role, Item item, int grid, int slot) => slot < Slots(grid) && grid switch
    {
        Worn => What(item.PropId) is { } what && what.Int("type") == Equipment && what.Int("place") == slot + 1 && SuitsJob(role, item.PropId) && role.Level >= what.Int("level"),
        Special => slot switch
        {
            SealSlot => item.PropId == Seal,
            WeaponSlot => IsHidden(item.PropId) && role.Level >= What(item.PropId)!.Int("level"),
            LightSlot => Burns(item) > 0 && role.Level >= What(item.PropId)!.Int("level"),
            _ => item.PropId == WeddingRing,
        },
        Bag or Warehouse => Home(item.PropId) == Bag,
        Finds => false,
        _ when IsGearPlace(grid) => What(item.PropId) is { } piece && gear.TryGetValue(piece.Int("type"), out var family) && family.Worn == grid
            && piece.Int("place") == slot + 1 && role.Level >= piece.Int("level"),
        _ => Home(item.PropId) == grid,
    };

    /// <summary>Why the role can't wear it yet, or never; null for what isn't to be worn.</summary>
    string? Unfit(Role role, Item item, int grid) => What(item.PropId) is not { } what || !Strengthens(grid) ? null
        : role.Level < what.Int("level") ? $"You need level {what.Int("level")} for that"
        : grid == Worn && !SuitsJob(role, item.PropId) ? "That isn't for your job" : null;

    string KeeperAway => $"The warehouse is open only where {Data.Npcs[Keeper].Name} is";

    static bool Opens(Role role, int grid) => grid != Warehouse || role.Area!.Monsters.Exists(m => m.What.Id == Keeper);

    /// <summary>Onto a stack of the same things they are joined; anything else there changes places.</summary>
    void Move(Role role, Item? item, (int Grid, int Slot) to)
    {
        if (item is null || IsRefused(role, Opens(role, to.Grid) && Opens(role, item.Grid) ? Unfit(role, item, to.Grid) : KeeperAway)) return;
        if (!Fits(role, item, to.Grid, to.Slot)) return;
        var there = At(role, to.Grid, to.Slot);
        if (there == item) return;
        var (grid, slot) = (item.Grid, item.Slot);
        if (there is not null)
        {
            if (there.PropId == item.PropId && there.Bound == item.Bound && there.Count < Stack(item.PropId))
            {
                var part = Math.Min(Stack(item.PropId) - there.Count, item.Count);
                there.Count += part;
                SendCount(role, there);
                Take(role, item, part);
                return;
            }
            if (IsRefused(role, Unfit(role, there, grid)) || !Fits(role, there, grid, slot)) return;
        }
        Put(role, item, to.Grid, to.Slot);
        if (to is (Special, LightSlot) && item.Due == 0) Light(role, item);
        if (there is not null) Put(role, there, grid, slot);
        if (Strengthens(grid) || Strengthens(to.Grid)) Dress(role);
    }

    static void Put(Role role, Item item, int grid, int slot)
    {
        (item.Grid, item.Slot) = (grid, slot);
        role.Session?.Send(4, 3, new BodyWriter().U32(item.ThisId).U8(item.Bound ? 1 : 0).U32(0).U32(grid).U32(0).U16(0).U16(slot));
    }

    void Split(Role role, Item? item, uint part, (int Grid, int Slot) to)
    {
        if (item is null || part < 1 || part >= item.Count || to.Grid is not (Bag or Warehouse) || !Fits(role, item, to.Grid, to.Slot)
            || At(role, to.Grid, to.Slot) is not null || IsRefused(role, Opens(role, to.Grid) && Opens(role, item.Grid) ? null : KeeperAway))
            return;
        item.Count -= part;
        var half = new Item { ThisId = ++lastThing, PropId = item.PropId, Count = part, Grid = to.Grid, Slot = to.Slot, Bound = item.Bound };
        role.Items.Add(half);
        role.Session?.Send(4, 4, new BodyWriter().U32(item.ThisId).U32(half.ThisId).U32(part).U32(to.Grid).U32(0).U16(0).U16(to.Slot));
    }

    /// <summary>Equipment first, then by kind, the precious before the plain; stacks of the same things are joined.</summary>
    void Tidy(Role role, int grid)
    {
        if (grid is not (Bag or Warehouse)) return;
        var slot = 0;
        foreach (var kind in role.Items.Where(i => i.Grid == grid).ToLookup(i => (i.PropId, i.Bound))
            .OrderBy(kind => What(kind.Key.PropId)?.Int("type") ?? int.MaxValue).ThenByDescending(kind => What(kind.Key.PropId)?.Int("quality"))
            .ThenBy(kind => kind.Key))
        {
            var (most, left) = (Stack(kind.Key.PropId), (uint)kind.Sum(i => i.Count));
            foreach (var item in kind)
            {
                if (left == 0)
                {
                    role.Items.Remove(item);
                    continue;
                }
                (item.Count, item.Slot) = (Math.Min(left, most), slot++);
                left -= item.Count;
            }
        }
        SendBag(role);
    }

    /// <summary>A piece that no longer has its place goes into the bag. What is worn shows on the body and in the numbers.</summary>
    void Dress(Role role)
    {
        foreach (var item in role.Items.Where(i => i.Grid == Worn && !Fits(role, i, Worn, i.Slot)))
            if (FreeSlot(role, Bag) is >= 0 and var free) Put(role, item, Bag, free);
        // Jobs without weapons of their own carry what they always have.
        role.Look.Hand = Data.Items.ContainsKey(FirstWeapon(role.Job)) ? Seen(role, "hand") : WeaponLooks[role.Job - 1];
        role.Look.Body = Seen(role, "body") is > 0 and var body ? body + (uint)role.Job : (uint)role.Job;
        role.MaxHp = MostHp(role);
        role.Hp = Math.Min(role.Hp, role.MaxHp);
        ToArea(role.Area, 5, 95, Records.NewLook(role));
        SendOwn(role);
        LearnFromGear(role);
    }

    /// <summary>Who has no weapon of the job yet gets the first one.</summary>
    void Arm(Role role)
    {
        var weapon = FirstWeapon(role.Job);
        if (What(weapon) is null || At(role, Worn, 0) is not null) return;
        if (role.Items.Find(i => i.PropId == weapon) is { } own)
        {
            Put(role, own, Worn, 0);
            return;
        }
        role.Items.Add(new Item { ThisId = ++lastThing, PropId = weapon, Grid = Worn });
        SendItem(role, role.Items[^1]);
    }

    ulong MostHp(Role role) => (ulong)((200 + role.Level * 60 + Gain(role, "mxhp") + Has(role, "health")) * (1 + Has(role, "hardy") / 100));

    uint Seen(Role role, string look) =>
        (uint)(role.Items.Where(i => i.Grid == Worn).Select(i => What(i.PropId)).FirstOrDefault(what => what?.Has(look) == true)?.Number(look) ?? 0);

    int Gain(Role role, string attribute) => role.Items.Where(i => Strengthens(i.Grid) && !IsBurntOut(i)).Sum(i => (What(i.PropId)?.Int(attribute) ?? 0) + Forged(i, attribute))
        + Bound(role, attribute) + Ranked(role, attribute);

    static uint FirstWeapon(int job) => (uint)(1_000_000 + job * 100_000 + 1012);

    void SendBag(Role role)
    {
        role.Session?.Send(4, 234, new BodyWriter().U16(Slots(Bag)).U16(Slots(Warehouse)).U16(0).U16(0));
        Item[][] batches = role.Items.Count == 0 ? [[]] : [.. role.Items.Chunk(40)];
        for (var i = 0; i < batches.Length; i++)
        {
            var w = new BodyWriter().U8(batches.Length - i).U16(batches[i].Length);
            foreach (var item in batches[i]) w.Item(item, role.Name, Data.ItemTail);
            role.Session?.Send(4, 41, w);
        }
    }
}
