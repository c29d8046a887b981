/*
 * Lets guild members trade equipment through a shared store of 30 slots. HandleGuildStore reads a
 * request and passes it to Donate, TakeFrom or Drop, and TellStore then shows the result to those
 * who have the store open. Pieces change hands as copies made by Alike, which get new ids, and
 * Keep and Drop write each move into the guild's deeds.
 */
namespace Practice;

/// <summary>The warehouse of a guild: members give pieces of equipment for points, and take others for them.</summary>
public sealed partial class PracticeServer
{
    const int StoreSlots = 30, MostDeeds = 40, LeastRank = 1, LeastQuality = 4, MostQuality = 6;
    const int Gave = 0, Took = 1, Destroyed = 2, Cleared = 3;

    /// <summary>
    /// An entry may outlast a session or a membership, so TellStore checks both before it sends.
    /// </summary>
    readonly HashSet<Role> storeWatchers = [];

    bool HandleGuildStore(Role role, Guild guild, GuildMember me, Frame frame, BodyReader body)
    {
        if (frame.Para == 117)
        {
            storeWatchers.Remove(role);
            if (body.U8() == 0) return true;
            storeWatchers.Add(role);
            SendStore(role, guild);
            return true;
        }
        // The values are read from left to right, so their order must match the message. For
        // Destroyed the slots follow after them.
        var (what, id, itemId, count) = (body.U8(), body.U32(), body.U32(), body.U16());
        switch (what)
        {
            case Gave:
                Donate(role, guild, me, Own(role, itemId));
                break;
            case Took:
                // Another piece may lie there by now.
                if (guild.Store.Find(i => i.Slot == id && i.ThisId == itemId) is { } wanted) TakeFrom(role, guild, me, wanted);
                else Refuse(role, "Somebody else has taken it");
                break;
            case Destroyed when me.Welcomes():
                // The count comes from the client, so the loop also ends when fewer than the two
                // bytes of a slot are left.
                for (var i = 0; i < count && body.Left >= 2; i++)
                {
                    var slot = body.U16();
                    if (guild.Store.Find(item => item.Slot == slot) is { } item) Drop(guild, me, item, Destroyed);
                }
                break;
            // When it is nearly full, anybody may clear away what is worth least.
            case Cleared when StoreSlots - guild.Store.Count <= 8:
                // Half of the pieces go, rounded down: of 23 the 11 cheapest. The list is copied
                // because Drop changes the store.
                foreach (var item in guild.Store.OrderBy(PointsOf).Take(guild.Store.Count / 2).ToList()) Drop(guild, me, item, Cleared);
                break;
            // An unknown action, or one whose condition fails, counts as handled but sends no new
            // list.
            default: return true;
        }
        TellStore(guild);
        return true;
    }

    void TellStore(Guild guild)
    {
        foreach (var watcher in storeWatchers.Where(w => w.GuildId == guild.Id && w.Session is not null).ToList()) SendStore(watcher, guild);
    }

    void SendStore(Role role, Guild guild)
    {
        role.Session?.Send(19, 118, GuildRecords.Store(guild, Data.ItemTail, Clock.Seconds));
        role.Session?.Send(19, 119, GuildRecords.Deeds(guild, Data.ItemTail));
    }

    static void SendPoints(Role role, Guild guild, GuildMember me) =>
        role.Session?.Send(19, 20, new BodyWriter().U32(me.Contribution).U32(me.Points).U32(guild.Money));

    /// <summary>A piece costs what it has brought: its kind, its suit and its findings count.</summary>
    uint PointsOf(Item item) =>
        What(item.PropId) is { } what ? (uint)(what.Int("rank", 1) * 10 + what.Int("quality", 1) * 5 + item.SuitLevel * 20 + item.Rolls.Count * 5) : 0;

    void Donate(Role role, Guild guild, GuildMember me, Item? item)
    {
        if (item is not { Grid: Bag } || What(item.PropId) is not { } what) return;
        // The first objection that applies is the one told, and nothing has been changed by then.
        if (IsRefused(role, guild.Store.Count >= StoreSlots ? "The guild's warehouse is full"
            : what.Int("type") != Equipment || what.Int("rank") < LeastRank || what.Int("quality") is < LeastQuality or > MostQuality || item.Stars == 0
                ? "The guild's warehouse takes precious equipment only"
            : item.Bound || item.Level > 0 ? "The guild's warehouse takes nothing that is enhanced, or bound to you" : null)) return;
        Take(role, item, item.Count);
        // Alike doesn't copy gems, so they go back to the giver here.
        ReturnGems(role, [item]);
        Keep(guild, me, item);
        SendPoints(role, guild, me);
    }

    void Keep(Guild guild, GuildMember me, Item item)
    {
        var kept = Store(guild, Alike(item));
        // Rank 3, quality 5, suit level 1 and two findings make 30 + 25 + 20 + 10 = 85 points.
        var points = PointsOf(kept);
        me.Points += points;
        // A piece that was bought here gives its points back, but no contribution and no money.
        // Otherwise taking and giving the same piece in turn would raise both without end.
        if (!item.Paid)
        {
            me.Contribute(points, Clock.Week);
            guild.Money += points * 10;
        }
        Record(guild, me, kept, Gave, points);
        TellBase(guild);
    }

    void TakeFrom(Role role, Guild guild, GuildMember me, Item item)
    {
        var points = PointsOf(item);
        // Points and room are checked before anything moves, so a refusal leaves store and member
        // as they were.
        if (IsRefused(role, me.Points < points ? PointsMissing(me, points) : HasRoom(role, (item.PropId, 1)) ? null : BagFull)) return;
        me.Points -= points;
        Drop(guild, me, item, Took);
        // The guild's list of deeds goes on showing the piece as it was.
        var taken = Alike(item);
        (taken.ThisId, taken.Stars, taken.Slot, taken.Paid) = (++lastThing, item.Stars, FreeSlot(role, taken.Grid), true);
        // The copy is marked as paid, which Keep looks at if the piece is given back.
        role.Items.Add(taken);
        SendItem(role, taken);
        SendPoints(role, guild, me);
    }

    static string PointsMissing(GuildMember me, ulong price) => $"That costs {price} of your points. You have {me.Points}.";

    /// <summary>The same piece with all that was made of it; its gems stay with whoever set them.</summary>
    static Item Alike(Item item) => new() { PropId = item.PropId, SuitLevel = item.SuitLevel, Rolls = item.Rolls };

    Item Store(Guild guild, Item item)
    {
        (item.ThisId, item.Stars) = (++lastThing, StarsOf(item.PropId));
        // Takes the lowest free slot: with 0, 1 and 3 in use it is 2. First throws when all are
        // taken, so callers must check for room.
        item.Slot = Enumerable.Range(0, StoreSlots).First(slot => guild.Store.All(i => i.Slot != slot));
        guild.Store.Add(item);
        return item;
    }

    void Drop(Guild guild, GuildMember me, Item item, int what)
    {
        guild.Store.Remove(item);
        Record(guild, me, item, what, 0);
    }

    void Record(Guild guild, GuildMember me, Item item, int what, uint points)
    {
        // The newest deed stands first, so the one cut off at the end is the oldest.
        guild.Deeds.Insert(0, new GuildDeed(what, me.Id, me.Name, item, points, Clock.Seconds));
        if (guild.Deeds.Count > MostDeeds) guild.Deeds.RemoveAt(MostDeeds);
    }

    /// <summary>The shop of the warehouse takes points.</summary>
    void BuyForPoints(Role role, uint prop, uint count)
    {
        if (GuildOf(role) is not { } guild || guild.Member(role.Id) is not { } me || Data.Guilds.Find(r => r.Int("sells") == prop) is not { } offer) return;
        // Reckoned in 64 bits, so that a large count can't overflow before it is checked.
        var price = (ulong)offer.Int("points", 1) * count;
        if (count is < 1 or > 999) return;
        if (IsRefused(role, me.Points < price ? PointsMissing(me, price) : HasRoom(role, (prop, count)) ? null : BagFull)) return;
        // The points cover the price by now, so this can't fall below zero.
        me.Points -= (uint)price;
        Give(role, prop, count);
        SendPoints(role, guild, me);
    }
}
