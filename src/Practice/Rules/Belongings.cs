using System.Globalization;

namespace Practice;

/// <summary>What stands on a map for the sake of a player: pets, graves and statues, and whom a boss belongs to.</summary>
public sealed partial class PracticeServer
{
    const uint PupKind = 4001, GraveKind = 5001, StatueKind = 5002;
    const double PetStays = 2, PetIsLost = 15;

    string? BelongingsLine(Role role, string[] words)
    {
        switch (role.Area is null ? "" : words[0])
        {
            case "owner" when role.Area!.Monsters.Find(m => m.What.Id == words.Number(1, 2010)) is { } boss:
                ToArea(role.Area, 5, 39, new BodyWriter().U32(1).U64(boss.Id).Owner(Named(words.Word(2)), boss.What.Id));
                return "ok";
            case "grave":
                AddGrave(role, words.Number(1, 60));
                return "ok";
            case "pet":
                AddPet(role);
                return "ok";
            case "statue":
                var model = Named(words.Word(1)) ?? role;
                AddBeside(role, StatueKind, m => (76, new BodyWriter().Statue(m, model).Npc(m, false)));
                return "ok";
            default:
                return null;
        }
    }

    Monster AddBeside(Role role, uint kind, Func<Monster, (int Para, BodyWriter Body)> entry, Role? master = null)
    {
        var (x, y) = role.Area!.Ground.Near(role.X + random.Next(-4, 5), role.Y + random.Next(-4, 5));
        return AddMonster(role.Area, Data.Npcs[kind], x, y, 180, true, entry, master);
    }

    /// <summary>A second one for the same role only counts down anew.</summary>
    void AddGrave(Role killer, int seconds)
    {
        if (killer.Area!.Monsters.Find(m => m.What.Id == GraveKind) is { } old)
        {
            ToArea(killer.Area, 5, 110, new BodyWriter().U32(1).U64(old.Id).Grave(killer.Name, seconds));
            return;
        }
        var until = Clock.Running + seconds;
        AddBeside(killer, GraveKind, m => (71, new BodyWriter().Fix("", 33).Grave(killer.Name, (int)Math.Max(0, until - Clock.Running)).Npc(m, false)));
    }

    void AddPet(Role master) => AddBeside(master, PupKind, m => (72, new BodyWriter().Pet(m, master).Npc(m, false)), master);

    /// <summary>A pet that lost its master comes back to its side, on another map too.</summary>
    void Follow(Monster pet, Role master)
    {
        // It goes straight: a corner in between holds it as well.
        if (master.Area != pet.Area || pet.Distance(master) > PetIsLost
            || (pet.Distance(master) > PetStays && !pet.Area!.Ground.FreeLine(pet.X, pet.Y, master.X, master.Y)))
        {
            ToArea(pet.Area, 5, 51, new BodyWriter().U64(pet.Id));
            pet.Area!.Monsters.Remove(pet);
            if (master.Area is not null) AddPet(master);
            return;
        }
        if (pet.Distance(master) > PetStays) MoveMonster(pet, master.X, master.Y, pet.Distance(master) - PetStays / 2);
        pet.NextMove = Clock.Running + 0.4;
    }
}
