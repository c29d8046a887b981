using System.Globalization;

namespace Practice;

/// <summary>What stands on a map for the sake of a player: pets, graves and statues, and whom a boss belongs to.</summary>
public sealed partial class PracticeServer
{
    const uint PupKind = 4001, PageKind = 4002, DoubleKind = 4003, GraveKind = 5001, StatueKind = 5002, KingKind = 5003;
    const double PetStays = 2.8, PetIsLost = 15, PetStep = 0.6;
    const float PetPlace = 2;

    string? BelongingsLine(Role role, string[] words)
    {
        switch (role.Area is null ? "" : words[0])
        {
            case "owner" when role.Area!.Monsters.Find(m => m.What.Id == words.Number(1, 2010)) is { } boss:
                ToArea(role.Area, 5, 39, OwnerOf(boss, Named(words.Word(2))));
                return "ok";
            case "grave":
                AddGrave(role, words.Number(1, 60));
                return "ok";
            case "pet":
                AddPet(role, PupKind);
                return "ok";
            case "page":
                AddPet(role, PageKind);
                return "ok";
            case "double":
                AddBeside(role, DoubleKind, LikeOf(() => role), role);
                return "ok";
            case "statue" or "king":
                var model = Named(words.Word(1)) ?? role;
                AddBeside(role, words[0] == "king" ? KingKind : StatueKind, LikeOf(() => model));
                return "ok";
            default:
                return null;
        }
    }

    Monster AddBeside(Role role, uint kind, Func<Monster, (int Para, BodyWriter Body)> entry, Role? master = null)
    {
        var ground = role.Area!.Ground;
        var (x, y) = ground.Near((int)role.X + random.Next(-4, 5), (int)role.Y + random.Next(-4, 5));
        // Behind a corner it would be lost again.
        if (master is not null && !ground.FreeLine(x, y, (int)role.X, (int)role.Y)) (x, y) = ((int)role.X, (int)role.Y);
        var made = AddMonster(role.Area, Data.Npcs[kind], x, y, 180, true, entry, master);
        if (master is not null) made.NextMove = Clock.Running + 0.1;
        return made;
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

    /// <summary>A boss comes back when its time is over, or when somebody calls it.</summary>
    void LayToRest(Monster boss, int seconds, Action comeBack)
    {
        var (area, until) = (boss.Area!, Clock.Running + seconds);
        Monster? grave = null;
        void Rise()
        {
            if (!area.Monsters.Remove(grave!)) return;
            ToArea(area, 5, 51, new BodyWriter().U64(grave!.Id));
            comeBack();
        }

        grave = AddMonster(area, Data.Npcs[GraveKind], boss.X, boss.Y, 180, true,
            m => (71, new BodyWriter().Fix("", 33).Grave(boss.SlainBy, (int)Math.Max(0, until - Clock.Running)).Npc(m, false)), rise: Rise);
        At(seconds, Rise);
    }

    void CallBoss(Role role)
    {
        const uint horn = 44001;
        if (role.Dead || role.Area!.Monsters.Find(m => m.Rise != null && role.Distance(m) <= Earshot) is not { } grave) Refuse(role, "Nobody hears it here");
        else if (TakeKind(role, horn, 1)) grave.Rise!();
    }

    void AddPet(Role master, uint kind) =>
        AddBeside(master, kind, m => (72, new BodyWriter().Pet(m, master, kind == PageKind).Npc(m, false)), master);

    /// <summary>Somebody who looks like a player: a statue, the king of the city, or a player's double. Nobody stands for a player who isn't there.</summary>
    static Func<Monster, (int Para, BodyWriter Body)> LikeOf(Func<Role?> model) => m => model() is { } role
        ? (76, new BodyWriter().Alike(m, role, m.What.Id == KingKind, m.What.Id == DoubleKind).Npc(m, false))
        : (69, new BodyWriter().Npc(m, false));

    /// <summary>A pet that lost its master comes back to its side, on another map too.</summary>
    void Follow(Monster pet, Role master)
    {
        // Each has a place of its own around the master, if it is free.
        var place = MathF.Tau / 5 * pet.Area!.Monsters.Count(other => other.Master == master && other.Id < pet.Id);
        var (x, y) = (MathF.Round(master.X + MathF.Cos(place) * PetPlace), MathF.Round(master.Y + MathF.Sin(place) * PetPlace));
        // What counts is where it will be.
        var goal = pet.Goal;
        bool Reaches(float x, float y) => pet.Area.Ground.FreeLine(goal.X, goal.Y, x, y);
        var hasPlace = Reaches(x, y);
        if (!hasPlace) (x, y) = ((int)master.X, (int)master.Y);
        var way = Math.Sqrt((goal.X - x) * (goal.X - x) + (goal.Y - y) * (goal.Y - y));
        // It goes straight: a corner in between holds it as well.
        if (master.Area != pet.Area || way > PetIsLost || (way > PetStays && !hasPlace && !Reaches(x, y)))
        {
            ToArea(pet.Area, 5, 51, new BodyWriter().U64(pet.Id));
            pet.Area.Monsters.Remove(pet);
            if (master.Area is not null) AddBeside(master, pet.What.Id, pet.Entry!, master);
            return;
        }
        if (way > (hasPlace ? 1 : PetStays))
        {
            // It is still on its way when news of its master come, and so never stops in between.
            MoveMonster(pet, x, y, PetIsLost, PetStep + 0.4);
            pet.NextMove = Clock.Running + PetStep;
        }
        else pet.NextMove = Clock.Running + 0.1;
    }
}
