namespace Practice;

/// <summary>A role in numbers, as its player sees them. Rates are hundredths of a percent.</summary>
public sealed record Numbers(int Attack, int Defence, int Piercing, int Critical, int Toughness, int CriticalRate, int DodgeRate, int AgainstBosses);

/// <summary>What makes a role strong, and what that does in a fight: all that a player sees of it counts.</summary>
public sealed partial class PracticeServer
{
    /// <summary>What a point of critical hits or toughness adds to a chance, and the most that all of them give.</summary>
    const double ChanceOfPoint = 0.0025, MostChance = 0.5;
    const double Rates = 10000;
    /// <summary>What a role of the first level has: its fights are plain.</summary>
    const int FirstDefence = 6, FirstCritical = 6, FirstToughness = 1;

    Numbers NumbersOf(Role role) => role.Numbers ??= new(
        10 + role.Level * 3 + role.Reborn * StrengthOfRebirth + Gain(role, "damage") + MeltDamage(role),
        5 + role.Level + Gain(role, "defence"),
        role.Level * 2 + Gain(role, "puncture"),
        5 + role.Level + Gain(role, "bang"),
        role.Level + Gain(role, "flex"),
        Gain(role, "bang_rank"),
        Gain(role, "dodge_rank"),
        Gain(role, "hurtBoss"));

    /// <summary>As the scripts reckon it for the own player.</summary>
    ulong PowerOf(Role role)
    {
        var now = NumbersOf(role);
        return (ulong)(Worth("damage", now.Attack) + Worth("defence", now.Defence) + Worth("puncture", now.Piercing) + Worth("bang", now.Critical) + Worth("flex", now.Toughness)
            + Worth("bang_rank", now.CriticalRate) + Worth("dodge_rank", now.DodgeRate) + Worth("mxhp", role.MaxHp));
    }

    double Worth(string attribute, double value) => Data.Attributes.Find(row => row["name"] == attribute)!.Number("worth") * value;

    /// <summary>What findings are worth together.</summary>
    double Worth(IEnumerable<Roll> found) =>
        found.Sum(roll => Data.Attributes.Find(row => row.Int("kind") == roll.Kind) is { } row ? row.Number("worth") * row.Number("times", 1) * roll.Value : 0);

    /// <summary>What some of them add to one attribute.</summary>
    int Sum(IEnumerable<Roll> found, string attribute) =>
        found.Sum(roll => Data.Attributes.Find(row => row.Int("kind") == roll.Kind) is { } row && row["name"] == attribute ? row.Int("times", 1) * roll.Value : 0);

    double Strength(Role role, uint skill)
    {
        var now = NumbersOf(role);
        var level = role.Skills.GetValueOrDefault(skill, 1);
        var percent = (level - 1) * 5 + breaks.Count(b => level >= b) * 10 + Adds(role, skill, "harder") + Has(role, "harder")
            + (skill % 100 == 1 ? Has(role, "plain") : 0) + Darts(role);
        return (0.9 + role.Level * 0.004 + now.Attack * 0.01 + now.Piercing * 0.008) * (1 + percent / 100);
    }

    /// <summary>How much of a blow comes through somebody's defence.</summary>
    static double Through(int defence) => 100.0 / (100 + Math.Max(0, defence - FirstDefence));

    /// <summary>How a hit went, as the first state of its result tells.</summary>
    enum HitKind { Plain, Critical, Missed, Blocked }

    /// <summary>Each kind has its turn. Whoever is good at it strikes critically, dodges or blocks more often.</summary>
    HitKind NextHit(Being from, Being target)
    {
        var kind = ++hits % 12 == 0 ? HitKind.Missed : hits % 10 == 0 ? HitKind.Critical : hits % 15 == 7 ? HitKind.Blocked : HitKind.Plain;
        if (kind == HitKind.Plain && from is Role striker && Happens(Chance(NumbersOf(striker).Critical - FirstCritical, NumbersOf(striker).CriticalRate))) kind = HitKind.Critical;
        if (target is not Role struck) return kind;
        if (Happens(Chance(0, NumbersOf(struck).DodgeRate))) return HitKind.Missed;
        if (!Happens(Chance(NumbersOf(struck).Toughness - FirstToughness, 0))) return kind;
        return kind switch { HitKind.Critical => HitKind.Plain, HitKind.Plain => HitKind.Blocked, _ => kind };
    }

    static double Chance(int points, int rate) => Math.Min(MostChance, points * ChanceOfPoint + rate / Rates);

    bool Happens(double chance) => chance > 0 && random.NextDouble() < chance;
}
