namespace Practice;

/// <summary>Pieces become material again, and hidden weapons are found with values of their own.</summary>
public sealed partial class PracticeServer
{
    /// <summary>What is carried only. Gems that were set come back, and what finds no room lies at the role's feet.</summary>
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
        foreach (var gem in item.Gems.Where(gem => gem != 0)) Give(role, gem, 1);
        foreach (var pile in rule["gives"].Split(' ').Select(Pile)) Give(role, pile);
    }

    /// <summary>How many percent a worn hidden weapon adds to each blow.</summary>
    int Darts(Role role) => At(role, Special, WeaponSlot) is { } weapon && What(weapon.PropId) is { } what
        ? (what.Int("adds") + Math.Min(weapon.Level, 10)) * (weapon.SuitLevel >= what.Int("twice") ? 2 : 1) : 0;

    /// <summary>"5:40-80 7:10-20" draws a value for each kind of attribute.</summary>
    List<Roll> Draw(uint prop, string name) => [.. (What(prop)?[name] ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(text => text.Split(':', '-'))
        .Select(drawn => new Roll(int.Parse(drawn[0]), random.Next(int.Parse(drawn[1]), int.Parse(drawn[2]) + 1)))];
}
