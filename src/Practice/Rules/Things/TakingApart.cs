namespace Practice;

/// <summary>Pieces become material again.</summary>
public sealed partial class PracticeServer
{
    /// <summary>What is carried only. What finds no room lies at the role's feet.</summary>
    void TakeApart(Role role, Item? item)
    {
        if (item is not { Grid: Bag or Hidden } || What(item.PropId) is not { } what) return;
        var rule = Data.Forge["apart"].FirstOrDefault(row => row.Int("type") == what.Int("type") && row.Int("rank") == what.Int("rank") && row.Int("quality") == what.Int("quality")
            && row["places"].Split(' ').Contains($"{what.Int("place")}"));
        if (rule is null)
        {
            Refuse(role, "Nothing would be left of it");
            return;
        }
        Take(role, item, 1);
        ReturnGems(role, [item]);
        foreach (var pile in rule["gives"].Split(' ').Select(Pile)) Give(role, pile);
    }

    /// <summary>Whatever becomes of a piece, the gems that were set in it stay with the role.</summary>
    void ReturnGems(Role role, IEnumerable<Item> from)
    {
        foreach (var gem in from.SelectMany(piece => piece.Gems).Where(gem => gem != 0)) Give(role, gem, 1);
    }
}
