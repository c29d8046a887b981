namespace Practice;

/// <summary>Hidden weapons: no two are found alike, and each blow takes a dart along.</summary>
public sealed partial class PracticeServer
{
    bool IsHidden(uint prop) => What(prop) is { } what && what.Int("type") == GuardItem && what.Int("place") == WeaponSlot + 1;

    /// <summary>How many percent a worn hidden weapon adds to each blow.</summary>
    int Darts(Role role) => At(role, Special, WeaponSlot) is { } weapon && What(weapon.PropId) is { } what
        ? (what.Int("adds") + Math.Min(weapon.Level, 10)) * (weapon.SuitLevel >= what.Int("twice") ? 2 : 1) : 0;

    /// <summary>"5:40-80 7:10-20" draws a value for each kind of attribute.</summary>
    List<Roll> Draw(uint prop, string name) => [.. (What(prop)?[name] ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(text => text.Split(':', '-'))
        .Select(drawn => new Roll(int.Parse(drawn[0]), random.Next(int.Parse(drawn[1]), int.Parse(drawn[2]) + 1)))];

    /// <summary>Each level makes a hidden weapon's own values higher by a tenth, and so does each of its suit.</summary>
    int Sharpened(Item item, string attribute) => Sum(item.Inborn, attribute) * (10 + item.Level + item.SuitLevel) / 10;

    bool? PassLevel(Role role, Item from, Item to)
    {
        if (from == to || from.Level <= to.Level && from.SuitLevel <= to.SuitLevel) return Refuse(role, "The other weapon is as sharp already");
        (from.Level, to.Level) = (Math.Min(from.Level, to.Level), Math.Max(from.Level, to.Level));
        (from.SuitLevel, to.SuitLevel) = (Math.Min(from.SuitLevel, to.SuitLevel), Math.Max(from.SuitLevel, to.SuitLevel));
        Changed(role, from);
        Changed(role, to);
        return true;
    }
}
