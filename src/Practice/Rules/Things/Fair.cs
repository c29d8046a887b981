namespace Practice;

/// <summary>While the fair is on, a pedlar stands on the town's square.</summary>
public sealed partial class PracticeServer
{
    const uint Town = 100, Pedlar = 1011;
    static readonly (int X, int Y, int Facing) pedlarsPlace = (82, 166, 60);

    /// <summary>The hours of the activity "Town fair", as players read them.</summary>
    bool HasFair => Clock.Shown is { Hour: >= 10 and < 18, DayOfWeek: DayOfWeek.Saturday or DayOfWeek.Sunday };

    void HoldFair()
    {
        if (!Data.Npcs.TryGetValue(Pedlar, out var kind)) return;
        foreach (var town in areas.Values.Where(area => area.Id == Town))
        {
            var there = town.Monsters.Find(somebody => somebody.What.Id == Pedlar);
            if (HasFair == there is not null) continue;
            if (there is null)
            {
                AddMonster(town, kind, pedlarsPlace.X, pedlarsPlace.Y, pedlarsPlace.Facing, true);
                continue;
            }
            town.Monsters.Remove(there);
            ToArea(town, 5, 51, new BodyWriter().U64(there.Id));
        }
    }
}
