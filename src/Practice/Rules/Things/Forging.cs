/*
 * Betters a role's things on request: levels, gems, ranks, suits, appraisals and the seal.
 * HandleForge reads the frame, looks the piece up among the role's own and lets Forge choose a
 * method by the kind of request. Methods that cost something check the piece and its table rows
 * first, then call Spend, and only then change anything, since nothing spent is handed back. They
 * answer true for success, false for failure and null when no result is to be sent. Changed or
 * Dress then tells the client, and Dress reckons the role's numbers anew, with Forged and Bound
 * adding what the forge has given.
 */
namespace Practice;

/// <summary>The forge: every request names pieces of the role's own, and price, materials and chance are the server's.</summary>
public sealed partial class PracticeServer
{
    /// <summary>
    /// The kinds of request that Forge tells apart, as the client sends them in the first byte of
    /// 4/231.
    /// </summary>
    const int Enhance = 1, SetGem = 2, TakeGem = 3, JoinGems = 4, RankUp = 5, Inherit = 6, RaiseSuit = 7, Appraise = 8, RaiseSeal = 14;
    /// <summary>
    /// The "type" under which the rows of each sort of step stand in the "step" table; gear brings
    /// its own type from the gear dictionary.
    /// </summary>
    const int EnhanceStep = 0, SealStep = 3, SuitStep = 20, GemStep = 21;
    /// <summary>
    /// LowestForged is a quality, the least that Combine, Raise and Look accept from equipment. The
    /// last three are limits: gem slots in a piece, gems joined at once, and appraised attributes
    /// on a piece.
    /// </summary>
    const int Equipment = 1, Gem = 12, LowestForged = 4, GemSlots = 3, Together = 3, RollSlots = 4;
    const uint Seal = 9762;
    /// <summary>
    /// The first two are slots in the Special grid, not places on the body.
    /// </summary>
    const int WeaponSlot = 1, SealSlot = 2, HintChannel = 14;

    bool HandleForge(Role role, Frame frame, BodyReader body)
    {
        switch (frame.Key)
        {
            case "4/231":
                var kind = body.U8();
                // A tuple is evaluated from left to right, so the three numbers are read in the
                // order in which they lie in the body.
                var (id, other, third) = (body.U32(), body.U32(), body.U32());
                // An id that isn't the role's own, or lies where the forge doesn't reach, counts
                // as a plain failure and is answered with 0.
                var done = Forgeable(role, id) is { } piece ? Forge(role, kind, piece, other, third) : false;
                // The answer repeats the id that was asked for, even when that piece has meanwhile
                // been used up.
                if (done is { } worked) role.Session?.Send(4, 129, new BodyWriter().U8(kind).U8(worked ? 1 : 0).U32(id));
                return true;
            case "8/16":
                TakeApart(role, Own(role, body.U32()));
                return true;
            case "4/99":
                SendMelting(role);
                return true;
            case "4/101":
                Melt(role, body);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Whether it worked. Null says nothing: the reason has been told.</summary>
    bool? Forge(Role role, int kind, Item piece, uint other, uint third) => kind switch
    {
        Enhance => TryEnhance(role, piece),
        SetGem => PutGem(role, piece, Own(role, other), third),
        TakeGem => PullGem(role, piece, third),
        JoinGems => Join(role, piece),
        RankUp when Data.Recipes.TryGetValue(piece.PropId, out var recipe) => Compose(role, recipe, [piece, Own(role, other), Own(role, third)]),
        RankUp => Combine(role, [piece, Forgeable(role, other), Forgeable(role, third)]),
        Inherit => PassOn(role, piece, Forgeable(role, other)),
        RaiseSuit => Raise(role, piece),
        Appraise => Look(role, piece),
        RaiseSeal => Burn(role, piece),
        _ => false,
    };

    /// <summary>
    /// Things in the warehouse or among the finds are left out, so they can't be worked on from
    /// afar.
    /// </summary>
    static Item? Forgeable(Role role, uint id) => Own(role, id) is { } item && (item.Grid is Bag or Worn or Special or Hidden || IsGearBag(item.Grid) || IsGearPlace(item.Grid)) ? item : null;

    /// <summary>
    /// Returns null in each case, so that a forging method can tell the reason and end in one
    /// statement without a failure being sent as well.
    /// </summary>
    static bool? Refuse(Role role, string reason)
    {
        role.Session?.Send(10, 1, ChatBody(HintChannel, null, reason));
        return null;
    }

    /// <summary>Whether something stands in the way, which the player then hears.</summary>
    static bool IsRefused(Role role, string? reason)
    {
        if (reason is not null) Refuse(role, reason);
        return reason is not null;
    }

    /// <summary>
    /// The row for a level holds both the cost of leaving it and, for Forged, what the level itself
    /// adds. No row means that the thing can't go further.
    /// </summary>
    Row? Step(int type, int pos, int level) => Data.Forge["step"].FirstOrDefault(row => row.Int("type") == type && row.Int("pos") == pos && row.Int("level") == level);

    /// <summary>Pieces that are made better level by level.</summary>
    bool Grows(Item item) => What(item.PropId)?.Int("type") == Equipment || IsHidden(item.PropId);

    bool IsGear(Item item) => gear.ContainsKey(What(item.PropId)?.Int("type") ?? 0);

    /// <summary>The first six places of the body share their steps, and so do the others. Gear has steps for each of its places.</summary>
    Row? StepOf(Item item) => What(item.PropId) is not { } what ? null
        : gear.TryGetValue(what.Int("type"), out var family) ? Step(family.Steps, what.Int("place"), item.Level)
        : Grows(item) ? Step(EnhanceStep, what.Int("place") <= 6 ? 1 : 2, item.Level)
        : item.PropId == Seal ? Step(SealStep, 3, item.Level) : null;

    /// <summary>What levels, gems and appraisals add to a worn piece.</summary>
    int Forged(Item item, string attribute) => (IsHidden(item.PropId) ? Sharpened(item, attribute) : StepOf(item)?.Int(attribute) ?? 0) + item.Gems.Sum(gem => What(gem)?.Int(attribute) ?? 0)
        + Sum(item.Rolls, attribute) + Born(item, attribute);

    /// <summary>
    /// The rows of attributes that a piece of gear may be born with at its place; empty for
    /// anything that isn't gear.
    /// </summary>
    IEnumerable<Row> Births(uint prop) => What(prop) is { } what && gear.TryGetValue(what.Int("type"), out var family)
        ? Data.Forge["inborn"].Where(row => row.Int("of") == family.Born && row.Int("pos") == what.Int("place")) : [];

    /// <summary>Gear is found with any of the attributes that its place can have, or with none. It is told their class and kind; their values follow from its quality.</summary>
    List<Roll> BornWith(uint prop) => [.. Births(prop).Where(_ => random.Next(2) == 0).Select(row => new Roll(row.Int("class"), row.Int("kind")))];

    /// <summary>
    /// A piece stores only class and kind, and the value is looked up by its present quality. So
    /// attributes that Compose hands on to a better piece take the values of that piece's quality.
    /// </summary>
    int Born(Item item, string attribute) => IsGear(item) && item.Inborn.Count > 0
        ? Sum(Births(item.PropId).Where(row => item.Inborn.Contains(new(row.Int("class"), row.Int("kind")))).Select(row => new Roll(row.Int("kind"), ValueAt(row, What(item.PropId)!.Int("quality")))), attribute)
        : 0;

    /// <summary>
    /// Quality counts from 1 and is held within the list: of "5 10 20", quality 2 gives 10, quality
    /// 0 gives 5 and quality 7 gives 20.
    /// </summary>
    static int ValueAt(Row row, int quality)
    {
        var values = row["values"].Split(' ');
        return int.Parse(values[Math.Clamp(quality - 1, 0, values.Length - 1)]);
    }

    /// <summary>What weapon, helmet and pauldrons give together: the lowest of their suit levels counts.</summary>
    int Bound(Role role, string attribute)
    {
        var level = SuitLevel(role);
        return Listed(Data.Forge["suit"].FirstOrDefault(row => row.Int("level") == level)?["values"] ?? "", attribute);
    }

    /// <summary>What a list such as "2-100 5-5" adds to one attribute.</summary>
    int Listed(string values, string attribute) =>
        Sum(values.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(value => value.Split('-')).Select(value => new Roll(int.Parse(value[0]), int.Parse(value[1]))), attribute);

    /// <summary>
    /// Slots on the body, counted from 0. The "place" in the data is one higher, so these are the
    /// places 1, 7 and 8.
    /// </summary>
    static readonly int[] suitPlaces = [0, 6, 7];

    static int SuitLevel(Role role)
    {
        // An empty slot counts as 0: levels 3, 2 and 5 give 2, but without the helmet the suit
        // gives 0.
        return suitPlaces.Min(place => At(role, Worn, place)?.SuitLevel ?? 0);
    }

    /// <summary>A suit and a hidden weapon have skills, as long as they are worn.</summary>
    void LearnFromGear(Role role)
    {
        const uint kinship = 741;
        // 0 stands for no skill, here and in the list below.
        var thrown = At(role, Special, WeaponSlot) is { } weapon ? (uint)(What(weapon.PropId)?.Int("throws") ?? 0) : 0;
        uint[] has = [SuitLevel(role) > 0 ? kinship : 0, thrown];
        // Count does the removing: it calls Remove for each skill that only gear can give and that
        // the role no longer has a claim to, and counts those that were really there.
        var lost = Data.Items.Values.Where(what => what.Has("throws")).Select(what => (uint)what.Int("throws")).Append(kinship).Except(has).Count(role.Skills.Remove);
        if (lost > 0) SendSkills(role);
        // TryAdd leaves a skill that is already known at its level, and only a new one is sent.
        foreach (var skill in has)
            if (skill != 0 && role.Skills.TryAdd(skill, 1)) SendSkill(role, skill);
    }

    /// <summary>Money, diamonds and materials of a row, all or nothing.</summary>
    bool Spend(Role role, Row cost)
    {
        var (money, gold) = ((uint)cost.Number("price"), (uint)cost.Number("gold"));
        var needs = cost["needs"].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Pile).ToList();
        // Find gives a pile of zeros when nothing is lacking, which is why Prop 0 below means that
        // all materials are there. Only what lies in the bag counts.
        var lacking = needs.Find(pile => Owned(role, pile.Prop) < pile.Count);
        if (IsRefused(role, lacking.Prop == 0 ? null : $"{What(lacking.Prop)?["name"]}: you need {lacking.Count} and have {Owned(role, lacking.Prop)}")) return false;
        // Paying comes after the check of materials and before they are taken, so a role that
        // can't pay keeps them.
        if (!Pay(role, money, gold)) return false;
        foreach (var pile in needs) TakeKind(role, pile.Prop, pile.Count);
        return true;
    }

    /// <summary>
    /// Sends the whole piece again. Only a piece in a grid that strengthens the role changes its
    /// numbers, so one in the bag needs no Dress.
    /// </summary>
    void Changed(Role role, Item item)
    {
        SendItem(role, item);
        if (Strengthens(item.Grid)) Dress(role);
    }

    bool? TryEnhance(Role role, Item piece)
    {
        if (!Grows(piece) && !IsGear(piece)) return false;
        if (piece.Level >= What(piece.PropId)!.Int("most") || StepOf(piece) is not { } step) return Refuse(role, "This piece can't be enhanced further");
        // The cost is due before the draw: a failed try uses up money and materials, but the piece
        // keeps its level.
        if (!Spend(role, step)) return null;
        // Next(100) gives 0 to 99, so a chance of 30 succeeds with 0 to 29, and 100 can't fail.
        if (random.Next(100) >= step.Int("chance", 100)) return false;
        piece.Level++;
        Changed(role, piece);
        return true;
    }

    /// <summary>Pieces of the first rank have one slot, and one more with each further rank.</summary>
    int SlotsFor(Item piece) => Math.Min(GemSlots, What(piece.PropId)?.Int("rank") ?? 0);

    bool? PutGem(Role role, Item piece, Item? gem, uint wanted)
    {
        // The bound on the wanted slot also makes the cast below harmless and keeps the index
        // within the list that Open fills up.
        if (What(piece.PropId)?.Int("type") != Equipment || gem is not { Grid: Bag } || What(gem.PropId)?.Int("type") != Gem || wanted >= SlotsFor(piece)) return false;
        var slot = (int)wanted;
        Open(piece);
        var before = piece.Gems[slot];
        // The new gem leaves the bag before the old one comes back, so its slot counts as free if
        // it was the last of its stack. In a full bag a single gem can be exchanged, but one from
        // a stack of five only if the old gem fits onto a stack.
        if (before != 0 && !HasRoom(role, Freed(role, gem.PropId, 1, gem), (before, 1))) return Refuse(role, "Your bag has no room for the gem that is in there");
        piece.Gems[slot] = gem.PropId;
        Take(role, gem, 1);
        if (before != 0) Give(role, before, 1);
        Changed(role, piece);
        return true;
    }

    /// <summary>
    /// Costs nothing. The list of gems is only as long as Open has made it, so a piece that never
    /// held a gem has no slot to empty.
    /// </summary>
    bool? PullGem(Role role, Item piece, uint wanted)
    {
        if (wanted >= piece.Gems.Count) return false;
        var slot = (int)wanted;
        if (piece.Gems[slot] == 0) return false;
        if (!HasRoom(role, (piece.Gems[slot], 1))) return Refuse(role, "Your bag has no room for the gem");
        Give(role, piece.Gems[slot], 1);
        piece.Gems[slot] = 0;
        Changed(role, piece);
        return true;
    }

    /// <summary>
    /// Fills the list up with 0, which stands for an empty slot. Gems already set keep their index.
    /// </summary>
    void Open(Item piece)
    {
        while (piece.Gems.Count < SlotsFor(piece)) piece.Gems.Add(0);
    }

    bool? Join(Role role, Item gem)
    {
        var what = What(gem.PropId);
        if (gem.Grid != Bag || what?.Int("type") != Gem) return false;
        // The next grade of a gem has the next higher id, and both that thing and a step for the
        // present grade must exist.
        if (What(gem.PropId + 1) is null || Step(GemStep, 0, what.Int("grade")) is not { } step) return Refuse(role, "This gem is perfect already");
        if (Owned(role, gem.PropId) < Together) return Refuse(role, $"It takes {Together} of {what["name"]}");
        // Reckons with the slots that the three gems leave: stacks of two and two free one slot, a
        // single stack of five frees none.
        if (!HasRoom(role, Freed(role, gem.PropId, Together), (gem.PropId + 1, 1))) return Refuse(role, BagFull);
        if (!Spend(role, step)) return null;
        TakeKind(role, gem.PropId, Together);
        Give(role, gem.PropId + 1, 1);
        return true;
    }

    /// <summary>Three equal pieces become one of the next rank, with the best that each had.</summary>
    bool? Combine(Role role, Item?[] pieces)
    {
        // The second and third piece are null if the role doesn't have them, and one piece named
        // twice would otherwise count as two.
        if (pieces.Any(piece => piece is null || piece.PropId != pieces[0]!.PropId) || pieces.Distinct().Count() < pieces.Length) return Refuse(role, "It takes three equal pieces");
        // The same piece of the next rank has an id higher by 10: 1101012 becomes 1101022.
        var (first, what, next) = (pieces[0]!, What(pieces[0]!.PropId), pieces[0]!.PropId + 10);
        if (what?.Int("type") != Equipment || what.Int("quality") < LowestForged || What(next) is not { } better
            || Data.Forge["rankUp"].FirstOrDefault(row => row.Int("rank") == what.Int("rank")) is not { } cost)
            return Refuse(role, "Nothing better comes of these pieces");
        // Pieces with a level, suit level or appraisal also cost what inheriting costs at the new
        // rank. Both rows go through one Spend, so a lack in either takes nothing.
        var carries = pieces.Any(piece => piece!.Level > 0 || piece.SuitLevel > 0 || piece.Rolls.Count > 0);
        var price = carries ? Data.Forge["inherit"].FirstOrDefault(row => row.Int("rank") == better.Int("rank")) : null;
        if (!Spend(role, price is null ? cost : Row.Parse("").With(price).With(cost))) return null;

        // Level and suit level are each the highest of the three: levels 3, 5, 0 and suit levels
        // 2, 0, 1 give 5 and 2. Appraisals aren't mixed but come whole from the piece whose set is
        // worth most.
        var result = new Item
        {
            ThisId = ++lastThing, PropId = next, Grid = first.Grid, Slot = first.Slot, Bound = pieces.Any(piece => piece!.Bound), Stars = StarsOf(next),
            Level = pieces.Max(piece => piece!.Level), SuitLevel = pieces.Max(piece => piece!.SuitLevel),
            Rolls = pieces.MaxBy(piece => Worth(piece!.Rolls))!.Rolls,
        };
        // The old pieces go first, so that their slots are free when a place for the result is
        // sought.
        foreach (var piece in pieces) Take(role, piece!, 1);
        // The better piece may ask for a higher level than the role has, and then can't take the
        // worn place of the first.
        if (!Fits(role, result, result.Grid, result.Slot)) (result.Grid, result.Slot) = (Bag, FreeSlot(role, Bag));
        // FreeSlot gives -1 for a full bag.
        if (result.Slot < 0) (result.Grid, result.Slot) = (Warehouse, FreeSlot(role, Warehouse));
        role.Items.Add(result);
        SendItem(role, result);
        // Only after the result is in the list, or a returning gem could be given its slot.
        ReturnGems(role, pieces!);
        // Needed even if the result lies in the bag, for the second or third piece may have been
        // the worn one.
        Dress(role);
        return true;
    }

    /// <summary>Level, suit and appraisal go over to the better piece, which takes the place of a worn one.</summary>
    bool? PassOn(Role role, Item from, Item? to)
    {
        // Hidden weapons aren't equipment and would fail the check below.
        if (to is not null && IsHidden(from.PropId) && IsHidden(to.PropId)) return PassLevel(role, from, to);
        if (to is null || to == from || What(from.PropId) is not { } old || What(to.PropId) is not { } better || old.Int("type") != Equipment || better.Int("type") != Equipment)
            return false;
        // A higher quality or a higher rank is enough to be the better piece, and one of level,
        // suit and appraisal must gain by it. All this is settled before the price is taken.
        if (IsRefused(role, old.Int("place") != better.Int("place") || old.Int("jobs") != better.Int("jobs") ? "Both pieces must have the same place on the same body"
            : role.Level < better.Int("level") ? $"You need level {better.Int("level")} for the better piece"
            : better.Int("quality") <= old.Int("quality") && better.Int("rank") <= old.Int("rank") ? "It goes over to a better piece only"
            : from.Level <= to.Level && from.SuitLevel <= to.SuitLevel && Worth(from.Rolls) <= Worth(to.Rolls)
                ? "The better piece has all of it already" : null))
            return null;
        // After payment the old piece falls to level and suit level 0, and the better one keeps
        // the higher of both: 5 and 3 give 5, not 8.
        if (Data.Forge["inherit"].FirstOrDefault(row => row.Int("rank") == better.Int("rank")) is { } price && !Spend(role, price)) return null;
        (from.Level, to.Level) = (0, Math.Max(from.Level, to.Level));
        (from.SuitLevel, to.SuitLevel) = (0, Math.Max(from.SuitLevel, to.SuitLevel));
        // Appraisals change hands only as a whole set and only if worth more; otherwise both
        // pieces keep their own.
        if (Worth(from.Rolls) > Worth(to.Rolls)) (from.Rolls, to.Rolls) = ([], from.Rolls);
        SendItem(role, from);
        SendItem(role, to);
        // Move exchanges the two pieces and calls Dress itself, hence the else.
        if (from.Grid == Worn && to.Grid == Bag) Move(role, to, (Worn, from.Slot));
        else Dress(role);
        return true;
    }

    bool? Raise(Role role, Item piece)
    {
        // Hidden weapons use the same suit steps but are bound neither to these places nor to the
        // quality asked for below. Place less one gives the slot.
        if (!IsHidden(piece.PropId) && !suitPlaces.Contains(What(piece.PropId)!.Int("place") - 1)) return Refuse(role, "Weapon, helmet and pauldrons make a suit, and nothing else");
        if (!Grows(piece) || What(piece.PropId)!.Int("quality") < LowestForged && !IsHidden(piece.PropId)) return Refuse(role, "Only precious pieces can belong to a suit");
        // There is no draw here: once paid, the level rises.
        if (Step(SuitStep, 0, piece.SuitLevel) is not { } step) return Refuse(role, "This piece has the highest suit level");
        if (!Spend(role, step)) return null;
        piece.SuitLevel++;
        Changed(role, piece);
        return true;
    }

    /// <summary>Draws one attribute, into the first free place or instead of a weaker one.</summary>
    bool? Look(Role role, Item piece)
    {
        if (What(piece.PropId) is not { } what || what.Int("type") != Equipment) return false;
        if (Data.Forge["roll"].FirstOrDefault(row => row.Int("pos") == what.Int("place") && row.Int("rank") == what.Int("rank")) is not { } rolls
            || what.Int("quality") < LowestForged || Data.Forge["appraisal"].FirstOrDefault(row => row.Int("rank") == what.Int("rank")) is not { } price)
            return Refuse(role, "There is nothing to find in this piece");
        // The price is for the draw, so it is gone even if the result is too weak to be kept.
        if (!Spend(role, price)) return null;
        // An entry has the form kind:least-most. "5:10-20" is split into 5, 10 and 20, and the 1
        // added below lets 20 itself be drawn.
        var drawn = rolls["values"].Split(' ')[random.Next(rolls["values"].Split(' ').Length)].Split(':', '-');
        var roll = new Roll(int.Parse(drawn[0]), random.Next(int.Parse(drawn[1]), int.Parse(drawn[2]) + 1));
        // The change goes into a copy, so that nothing else holding the old list, such as a piece
        // that handed it on, changes with it.
        piece.Rolls = [.. piece.Rolls];
        // With four attributes the one worth least gives way, and only to one worth more; an equal
        // draw changes nothing.
        if (piece.Rolls.Count < RollSlots) piece.Rolls.Add(roll);
        else if (piece.Rolls.MinBy(known => Worth([known])) is var weakest && Worth([weakest!]) < Worth([roll])) piece.Rolls[piece.Rolls.IndexOf(weakest!)] = roll;
        else return Refuse(role, "Nothing better than what this piece has");
        Changed(role, piece);
        return true;
    }

    bool? Burn(Role role, Item seal)
    {
        // Only a seal in its Special slot can be raised, not one in the bag.
        if (seal is not { PropId: Seal, Grid: Special }) return false;
        if (seal.Level >= What(Seal)!.Int("most") || StepOf(seal) is not { } step) return Refuse(role, "The seal has its highest level");
        if (!Spend(role, step)) return null;
        seal.Level++;
        Changed(role, seal);
        return true;
    }
}
