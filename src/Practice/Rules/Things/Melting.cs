/*
 * Turns carried things into furnace experience for a role. Melt reads a count and that many ids,
 * keeps what Own and MayMelt accept, adds up experience, removes the things and returns their
 * gems. Then it raises MeltLevel as far as MeltExp reaches, and SendMelting reports the new state.
 */
namespace Practice;

/// <summary>The furnace: what goes in is gone and brings experience.</summary>
public sealed partial class PracticeServer
{
    const int MostMelted = 200, MeltOnly = 93, Ring = 2, Bracelet = 5, MemberLevel = 4;

    int MeltDamage(Role role) => Data.Forge["melt"].FirstOrDefault(level => level.Int("level") == role.MeltLevel)?.Int("damage") ?? 0;

    void SendMelting(Role role) => role.Session?.Send(4, 100,
        new BodyWriter().U32(role.MeltLevel).U32(role.MeltExp).U8(0).U8(role.Vip >= MemberLevel ? 1 : 0).U32(0));

    bool MayMelt(Item? item) => item is { Grid: Bag } && What(item.PropId) is { } what && what.Int("type") switch
    {
        MeltOnly => true,
        Equipment => what.Int("place") is not (Ring or Bracelet),
        _ => false,
    };

    void Melt(Role role, BodyReader body)
    {
        int count = body.U16();
        if (IsRefused(role, count > MostMelted ? $"The furnace takes {MostMelted} things at once" : null)) return;
        // A set, so that an id sent twice brings experience once.
        var melted = new HashSet<Item>();
        for (var i = 0; i < count; i++)
            if (Own(role, body.U32()) is { } item && MayMelt(item)) melted.Add(item);
        // Both refusals come before anything is removed, so a refused role keeps all its things.
        if (Data.Forge["melt"].All(level => level.Int("level") <= role.MeltLevel))
        {
            Refuse(role, "The furnace has its highest level");
            return;
        }
        if (melted.Count == 0)
        {
            Refuse(role, "Choose what you want to melt");
            return;
        }
        var gained = 0;
        foreach (var item in melted)
        {
            var what = What(item.PropId)!;
            // Quality 3, rank 1 and level 5 give 2 + 9 / 2 + 10 = 16, as the division drops the
            // half; a member then gets 24.
            gained += what.Int("type") == MeltOnly ? (int)item.Count : 2 + 3 * what.Int("quality") * what.Int("rank") / 2 + 2 * item.Level;
            role.Items.Remove(item);
        }
        if (role.Vip >= MemberLevel) gained += gained / 2;
        var gone = new BodyWriter().U32(melted.Count);
        foreach (var item in melted) gone.U32(item.ThisId);
        role.Session?.Send(4, 102, gone);
        ReturnGems(role, melted);

        role.MeltExp += gained;
        // Each level's exp is its own price, not a running total: the rest counts towards the
        // next.
        while (Data.Forge["melt"].FirstOrDefault(level => level.Int("level") == role.MeltLevel + 1) is { } next && role.MeltExp >= next.Int("exp"))
        {
            role.MeltExp -= next.Int("exp");
            role.MeltLevel++;
        }
        SendMelting(role);
        SendOwn(role);
    }
}
