namespace Practice;

/// <summary>What players do with things: use, open, pick up, buy and sell them.</summary>
public sealed partial class PracticeServer
{
    const int Sundry = 4;
    const string BagFull = "Your bag is full", Fallen = "Not while you have fallen", MemberAlready = "You are a member of this level already";
    const double Lies = 60, Waits = double.MaxValue;
    /// <summary>A hair more than players reach: the last bit of a way isn't told.</summary>
    const double ArmsLength = 3.1;

    bool HandleItems(Role role, Frame frame, BodyReader body)
    {
        if (frame.Key is "4/3" or "4/7" or "12/41") role.UnpackedAt = Clock.Running;
        switch (frame.Key)
        {
            case "4/7":
                Use(role, Own(role, body.U32()), body.U32(), body.U8(), body.U32());
                return true;
            case "4/3":
                var moved = Own(role, body.U32());
                body.Skip(5);
                Move(role, moved, Place(body));
                return true;
            case "4/4":
                var stack = Own(role, body.U32());
                body.Skip(4);
                Split(role, stack, body.U32(), Place(body));
                return true;
            case "38/83":
                Refill(role);
                return true;
            case "38/84":
                CallBoss(role);
                return true;
            case "4/186":
                Tidy(role, body.U8());
                return true;
            case "3/60":
                TakeStored(role);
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
            case "61/10":
                TakeFind(role, Own(role, body.U32()));
                return true;
            case "12/10":
                Buy(role, body.U32(), body.U32(), body.Skip(1).U8());
                return true;
            case "12/41":
                Sell(role, Own(role, body.U32()));
                return true;
            default:
                return false;
        }
    }

    /// <summary>What makes a thing one that can be used, besides a choice inside it.</summary>
    static readonly string[] uses = ["heal", "gives", "gold", "vip", "finds", "teaches", "soul", "buried", "lends", "state"];

    /// <summary>Rewards also name things that are only counted, such as silver.</summary>
    bool LiesInBags(uint prop) => What(prop) is { } what && (what.Int("type") != Sundry || what.Has("sells") || uses.Any(what.Has));

    Row? What(uint prop) => Data.Items.GetValueOrDefault(prop);
    int StarsOf(uint prop) => What(prop)?.Int("stars") ?? 0;

    /// <summary>Reads "1001x3", three things of the kind 1001.</summary>
    static (uint Prop, uint Count) Pile(string text)
    {
        var cut = text.Split('x');
        return (uint.Parse(cut[0]), uint.Parse(cut[1]));
    }

    /// <summary>A count above the stack takes further stacks of the same kind.</summary>
    void Use(Role role, Item? item, uint count, int kind, uint argument)
    {
        if (item is not { Grid: Bag } || What(item.PropId) is not { } what) return;
        if (IsRefused(role, role.Dead ? Fallen : role.Level < what.Int("level") ? $"You need level {what.Int("level")} for that" : null)) return;
        count = Math.Min(count, Owned(role, item.PropId));
        var choice = what["choose"].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (count == 0 || choice.Length > 0 && (argument < 1 || argument > choice.Length)) return;
        if (choice.Length == 0 && !uses.Any(what.Has)) return;
        if (what.Has("soul"))
        {
            CallSoul(role, (uint)what.Number("soul"));
            return;
        }
        if (what.Has("heal") && role.Hp >= role.MaxHp || what.Has("vip") && role.Vip >= what.Int("vip"))
        {
            Refuse(role, what.Has("heal") ? "You are in full health" : MemberAlready);
            return;
        }
        if (IsBurden(what.Int("state")) && IsRefused(role, role.Area!.AtSea ? "Nobody would see it aboard a ship" : Burdened(role, what.Int("state")))) return;
        if (IsRefused(role, Mastered(role, what))) return;
        if (what.Has("finds"))
        {
            // As many chests as there is room for.
            count = Math.Min(count, (uint)(Slots(Finds) - role.Items.Count(i => i.Grid == Finds)));
            if (IsRefused(role, count == 0 ? "Take some of your finds out first" : null)) return;
        }
        if (what.Has("buried"))
        {
            if (Landmark(role) is { } landmark) Bury(role, landmark, (uint)what.Number("buried"), Owned(role, item.PropId));
            else Refuse(role, "The map shows the old field");
            return;
        }
        if (what.Has("teaches")) count = 1;
        var costs = (ulong)what.Number("costs") * count;
        var piles = what["gives"].Split(' ', StringSplitOptions.RemoveEmptyEntries).ToList();
        if (choice.Length > 0) piles.Add(choice[argument - 1]);
        (uint Prop, uint Count)[] inside = [.. piles.Select(Pile).Select(pile => (pile.Prop, pile.Count * count))];
        if (!HasRoom(role, Freed(role, item.PropId, count, item), inside))
        {
            Refuse(role, "Your bag is too full for what is inside");
            return;
        }
        if (!Pay(role, 0, costs)) return;
        var part = Math.Min(count, item.Count);
        Take(role, item, part);
        TakeKind(role, item.PropId, count - part);
        if (what.Has("heal"))
        {
            role.Hp = Math.Min(role.MaxHp, role.Hp + (ulong)(what.Number("heal") * count));
            SendHp(role);
        }
        foreach (var pile in inside) Give(role, pile);
        if (what.Has("gold")) Earn(role, 0, (ulong)what.Number("gold") * count);
        if (what.Has("state")) SetState(role, what.Int("state"), true, 0, (uint)what.Number("lasts"));
        if (what.Has("finds")) Find(role, what["finds"], count);
        if (what.Has("lends")) Lend(role, (uint)what.Number("lends"));
        if (what.Has("teaches"))
        {
            role.Skills[(uint)what.Number("teaches")] = 1;
            SendSkill(role, (uint)what.Number("teaches"));
            Dress(role);
        }
        if (what.Has("vip"))
        {
            Enrol(role, Math.Max(role.Vip, what.Int("vip")));
            LetKnow(role, $"You are a member of level {role.Vip} now");
        }
    }

    /// <summary>The soul that is there already goes.</summary>
    void CallSoul(Role role, uint soul)
    {
        role.Look.Soul = role.Look.Soul == soul ? 0 : soul;
        ToArea(role.Area, 5, 95, Records.NewLook(role));
    }

    void PickUp(Role role, uint id)
    {
        // What waits for room comes by itself.
        if (role.Area!.Drops.Find(d => d.Id == id) is not { Until: < Waits } drop || role.Distance((int)drop.X, (int)drop.Y) > ArmsLength || (drop.Owner != 0 && drop.Owner != role.Id)
            || !HasRoom(role, (drop.PropId, drop.Count)))
            return;
        Vanish(role.Area, drop);
        role.Leavings.Remove(drop);
        Give(role, drop.PropId, drop.Count, found: drop.Found);
    }

    /// <summary>Whether something of his comes by itself: its minute is over, he has been away, or there is room for what had none. Whoever goes on selling, storing or using things would press on that, too.</summary>
    bool Comes(Role role, Drop drop) => !role.Area!.Drops.Contains(drop)
        || drop.Until == Waits && Clock.Running >= role.UnpackedAt + Breath && HasRoom(role, (drop.PropId, drop.Count));

    /// <summary>What lies there for its owner comes to him. What has no room in his bags lies at his feet, like all else.</summary>
    void BringLeavings(Role role, Predicate<Drop> comes)
    {
        var (isOfBoss, rests) = (false, new HashSet<string>());
        foreach (var drop in role.Leavings.ToArray())
        {
            // One before it may have taken its room, or lies in one heap with it.
            if (!comes(drop) || !role.Leavings.Remove(drop)) continue;
            Vanish(role.Area!, drop);
            isOfBoss |= drop.Until < Waits;
            if (Stow(role, drop.PropId, drop.Count, true, drop.Found) is { } rest) rests.Add(rest);
        }
        if (isOfBoss) LetKnow(role, string.Join(". ", rests.Prepend("What the boss has left comes to you")));
        else foreach (var rest in rests) Refuse(role, rest);
    }

    static void Vanish(Area area, Drop drop)
    {
        if (area.Drops.Remove(drop)) ToArea(area, 4, 21, new BodyWriter().U32(drop.Id));
    }

    Drop Lay(Role role, uint prop, uint count, double seconds, bool found)
    {
        // Around him, so that one sees what lies there.
        var there = role.Area?.Drops.Count(drop => drop.Owner == role.Id) ?? 0;
        var (x, y) = role.Area?.Ground.Near(role.X + 1 - there % 3, role.Y + 1 - there / 3 % 3) ?? (role.X, role.Y);
        var drop = new Drop(++lastThing, prop, count, x, y, role.X, role.Y, role.Id, Clock.Running + seconds, found);
        role.Area?.Drops.Add(drop);
        ToArea(role.Area, 4, 20, DropBody(1, drop));
        return drop;
    }

    /// <summary>Equal things lie in one heap, up to a stack: whoever gathers on with a full bag would have hundreds.</summary>
    void LeaveRest(Role role, uint prop, uint count, bool found)
    {
        var most = Stack(prop);
        if (role.Leavings.Find(drop => drop.Until == Waits && drop.PropId == prop && drop.Found == found && drop.Count < most) is { } heap)
        {
            role.Leavings.Remove(heap);
            if (role.Area is { } area) Vanish(area, heap);
            count += heap.Count;
        }
        for (; count > 0; count -= Math.Min(count, most)) role.Leavings.Add(Lay(role, prop, Math.Min(count, most), Waits, found));
    }

    void Rename(Role role, string name)
    {
        const uint RenameCard = 3001;
        if (!IsName(name) || NameInUse(name, role))
        {
            Refuse(role, NameInUse(name, role) ? "This name is taken" : "Nobody can take this name");
            return;
        }
        if (IsRefused(role, TakeKind(role, RenameCard, 1) ? null : $"That takes a {What(RenameCard)?["name"].ToLowerInvariant()}")) return;
        role.Name = name;
        ToArea(role.Area, 5, 70, Records.Appearance(role, true));
        TellName(role);
        if (TeamOf(role) is { } team) TellTeam(team, team);
    }

    /// <summary>Goods of a person are sold where that person stands, those of nobody anywhere. It is paid for as the buyer wishes, or not at all.</summary>
    void Buy(Role role, uint prop, uint count, int way)
    {
        const int WithMoney = 2;
        var offers = Data.Shops.SelectMany(shop => shop).Where(row => (uint)row.Number("item") == prop && row.Has(way == WithMoney ? "price" : "gold")).ToList();
        var offer = offers.Find(row => row.Int("npc") == 0 || IsNear(role, (uint)row.Int("npc")));
        if (offer is null)
        {
            Refuse(role, offers.Count > 0 ? "You are too far away from the stall" : way == WithMoney ? "Nobody sells this for silver" : "Nobody sells this for diamonds");
            return;
        }
        if (count is < 1 or > 99 || IsRefused(role, Superfluous(role, prop, count))) return;
        if (!HasRoom(role, (prop, count)))
        {
            Refuse(role, FullFor(prop));
            return;
        }
        var (money, gold) = ((ulong)offer.Number("price") * count, (ulong)offer.Number("gold") * count);
        if (!Pay(role, money, gold)) return;
        Give(role, prop, count);
    }

    /// <summary>What has nothing to teach or to lend to somebody.</summary>
    static string? Mastered(Role role, Row what) => what.Has("lends") && role.Skills.ContainsKey((uint)what.Number("lends")) ? "You can do this by yourself"
        : what.Has("teaches") && role.Skills.ContainsKey((uint)what.Number("teaches")) ? "You have learned this already" : null;

    /// <summary>One seal, ring, book, soul, rune or member's card is all that a role can use.</summary>
    bool ServesOnce(uint prop) => prop is Seal or WeddingRing || What(prop) is { } what
        && (what.Has("vip") || what.Has("soul") || what.Has("teaches") || gear.TryGetValue(what.Int("type"), out var family) && family.Steps == 0);

    /// <summary>Why somebody has no use for so many of a kind.</summary>
    string? Superfluous(Role role, uint prop, uint count = 1)
    {
        if (What(prop) is not { } what) return null;
        if (what.Has("vip") && role.Vip >= what.Int("vip")) return MemberAlready;
        return Mastered(role, what) ?? (!ServesOnce(prop) ? null
            : role.Items.Exists(i => i.PropId == prop) || role.Leavings.Exists(drop => drop.PropId == prop) ? "You have one already, and can't use two"
            : count > 1 ? "You can only use one of them" : null);
    }

    static string? Unpaid(Role role, ulong money, ulong gold) => role.Money < money ? $"That costs {money} silver. You have {role.Money}."
        : role.Gold < gold ? $"That costs {gold} diamonds. You have {role.Gold}." : null;

    bool IsNear(Role role, uint npc) => role.Area!.Monsters.Exists(m => m.What.Id == npc && role.Distance(m) <= Earshot / 4d);

    void Sell(Role role, Item? item)
    {
        if (item is not { Grid: Bag } || What(item.PropId)?.Number("sells") is not (> 0 and var price)) return;
        var earned = (ulong)price * item.Count;
        Take(role, item, item.Count);
        ReturnGems(role, [item]);
        Earn(role, earned, 0);
    }

    static void Earn(Role role, ulong money, ulong gold)
    {
        role.Money = (uint)Math.Min(uint.MaxValue, role.Money + money);
        role.Gold = (uint)Math.Min(uint.MaxValue, role.Gold + gold);
        if (money > 0) SendMoney(role);
        if (gold > 0) SendGold(role);
    }

    /// <summary>Takes all that something costs, or nothing and says what is missing.</summary>
    static bool Pay(Role role, ulong money, ulong gold)
    {
        if (IsRefused(role, Unpaid(role, money, gold))) return false;
        role.Money -= (uint)money;
        role.Gold -= (uint)gold;
        if (money > 0) SendMoney(role);
        if (gold > 0) SendGold(role);
        return true;
    }

    static void SendMoney(Role role) => role.Session?.Send(3, 252, new BodyWriter().U32(role.Money).U8(0));

    static void SendGold(Role role) =>
        role.Session?.Send(3, 253, new BodyWriter().U32(role.Gold).U32(0).U32(role.Salary).U8(0).U8(0));
}
