using System.Text.Json.Serialization;

namespace Practice;

/// <summary>Whoever stands on a map: position, life and states.</summary>
public abstract class Being
{
    public ulong Id { get; set; }
    public float X { get; set; }
    public float Y { get; set; }

    /// <summary>Degrees as the wire has them: (450 − yaw) mod 360.</summary>
    public int Rotation { get; set; }
    public int Level { get; set; } = 1;
    public ulong Hp { get; set; } = 100;
    public ulong MaxHp { get; set; } = 100;

    /// <summary>Milliseconds for one cell.</summary>
    public int Speed { get; set; } = 220;
    [JsonIgnore] public Dictionary<int, double> States { get; } = [];
    [JsonIgnore] public List<(uint Temp, uint Id, double Until)> Buffs { get; } = [];
    [JsonIgnore] public Area? Area { get; set; }

    /// <summary>1 a player, 0 a monster or person, as requests and results name the kinds.</summary>
    [JsonIgnore] public abstract int Kind { get; }
    [JsonIgnore] public bool Dead => Hp == 0;

    public double Distance(Being other) => Distance(other.X, other.Y);
    public double Distance(float x, float y) => Math.Sqrt((X - x) * (X - x) + (Y - y) * (Y - y));
}

public sealed class Item
{
    public uint ThisId { get; set; }
    public uint PropId { get; set; }
    public uint Count { get; set; } = 1;

    /// <summary>1 the bag, 2 what is worn, 3 the warehouse.</summary>
    public int Grid { get; set; } = 1;
    public int Slot { get; set; }
    public bool Bound { get; set; }
    public int Level { get; set; }
    public int SuitLevel { get; set; }
    /// <summary>The kind in each opened slot; 0 for an empty one.</summary>
    public List<uint> Gems { get; set; } = [];
    public List<Roll> Rolls { get; set; } = [];
    /// <summary>What a hidden weapon was found with, or the classes and kinds of attributes that a piece of gear was born with.</summary>
    public List<Roll> Inborn { get; set; } = [];
    /// <summary>Of a piece of equipment or gear: how many of its attributes are excellent.</summary>
    public int Stars { get; set; }
    /// <summary>When it goes out, in Unix time; 0 for what doesn't burn yet, or never.</summary>
    public uint Due { get; set; }
    /// <summary>A guild has had its worth once. Given again, it brings back only the points that it has cost.</summary>
    public bool Paid { get; set; }
}

/// <summary>An attribute that appraising has found in a piece.</summary>
public sealed record Roll(int Kind, int Value);

public sealed class TaskState
{
    public uint Main { get; set; }
    public int Step { get; set; }
    public uint Done { get; set; }
}

/// <summary>How far a role has come with the daily tasks.</summary>
public sealed class DailyLoop
{
    /// <summary>The day that it belongs to.</summary>
    public uint Day { get; set; }
    public int Done { get; set; }
    public int Turns { get; set; }
    /// <summary>The wheel that waits: 1 with things, 2 with money.</summary>
    public int Wheel { get; set; }
    /// <summary>What the last one has given; a thing until the player has seen it.</summary>
    public uint Prize { get; set; }
    /// <summary>How much of the day's salary is spent.</summary>
    public uint Salary { get; set; }
    /// <summary>The wheel is one of an earlier day. The rounds of this one begin when it has turned.</summary>
    public bool Late { get; set; }
}

/// <summary>Rounds of the guild's tasks done on a day, and the turns at the lever that are left.</summary>
public sealed class GuildLoop
{
    public uint Day { get; set; }
    public int Done { get; set; }
    public int Turns { get; set; }
}

/// <summary>The look of a player, in the order of the wire's look record.</summary>
public sealed class Look
{
    public uint Horse { get; set; }
    public uint Body { get; set; }
    public uint Hand { get; set; }
    public uint Trump { get; set; }
    public uint BodyEffect { get; set; }
    public uint WeaponEffect { get; set; }
    public uint Flag { get; set; }
    public uint Guard { get; set; }
    public uint SmallMount { get; set; }
    public uint MapModel { get; set; }
    public uint MkModel { get; set; }
    public uint Soul { get; set; }

    public bool Set(string field, uint value)
    {
        switch (field)
        {
            case "horse": Horse = value; return true;
            case "body": Body = value; return true;
            case "hand": Hand = value; return true;
            case "trump": Trump = value; return true;
            case "bodyEffect": BodyEffect = value; return true;
            case "weaponEffect": WeaponEffect = value; return true;
            case "flag": Flag = value; return true;
            case "guard": Guard = value; return true;
            case "small": SmallMount = value; return true;
            case "model": MapModel = value; return true;
            case "mk": MkModel = value; return true;
            case "soul": Soul = value; return true;
            default: return false;
        }
    }
}

public sealed class Role : Being
{
    public string Name { get; set; } = "";
    public int Job { get; set; } = 1;
    public int Face { get; set; }
    public int Hair { get; set; }
    public int Slot { get; set; }
    public uint CreatedAt { get; set; }
    public int MapId { get; set; } = 100;
    public int Line { get; set; }
    public ulong Exp { get; set; }
    [JsonIgnore] public double NextFishAt { get; set; }
    public uint Money { get; set; } = 1000;
    public uint Gold { get; set; } = 100;
    /// <summary>So much of his wounds closes every few seconds while somebody strikes him.</summary>
    [JsonIgnore] public ulong HealsInFight => MaxHp / 50;
    /// <summary>What is left of what an office brings each day.</summary>
    [JsonIgnore] public uint Salary => Math.Max((uint)Level * 10, Daily.Salary) - Daily.Salary;
    public int Vip { get; set; }
    /// <summary>Membership of the game hall, as the hall packs it.</summary>
    [JsonIgnore] public int HallMember { get; set; }
    /// <summary>Experience that waits until a member takes it.</summary>
    public ulong StoredExp { get; set; }
    /// <summary>How often it was reborn.</summary>
    public int Reborn { get; set; }
    /// <summary>Against which players it fights.</summary>
    public int PkMode { get; set; }
    public string Guild { get; set; } = "";
    public ulong GuildId { get; set; }
    /// <summary>In the guild; see <see cref="Offices"/>.</summary>
    public int Office { get; set; }
    public int Alliance { get; set; }
    /// <summary>The number of the team in which it walks; 0 for none.</summary>
    [JsonIgnore] public uint Team { get; set; }
    /// <summary>What it has done for its alliance.</summary>
    public uint Feat { get; set; }
    public Look Look { get; set; } = new();
    /// <summary>Has a mount, if any, but doesn't sit on it.</summary>
    [JsonIgnore] public bool OnFoot { get; set; }
    public List<Item> Items { get; set; } = [];
    /// <summary>What a boss has left to it, and what had no room in its bags, until it has that.</summary>
    public List<Drop> Leavings { get; set; } = [];
    /// <summary>What its treasure maps have shown, until it is dug up.</summary>
    [JsonIgnore] public List<Monster> Chests { get; } = [];
    public Dictionary<uint, int> Skills { get; set; } = [];
    /// <summary>The level of each sub-skill, by skill × 10 + place.</summary>
    public Dictionary<uint, int> SubSkills { get; set; } = [];
    /// <summary>Every ten levels bring a better ship.</summary>
    [JsonIgnore] public int ShipRank => Math.Min(Level / 10, 2);
    /// <summary>On the ladder of the ring; 0 before the first duel that was won.</summary>
    public int ArenaPlace { get; set; }
    public int Duels { get; set; }
    public long DuelDay { get; set; }
    /// <summary>What was done to it while it was away.</summary>
    public List<string> Unheard { get; set; } = [];
    /// <summary>A duel was decided that its player hasn't begun to look at.</summary>
    [JsonIgnore] public bool HasDuel { get; set; }
    [JsonIgnore] public double WatchesSince { get; set; } = double.MaxValue;
    [JsonIgnore] public bool Watches => WatchesSince < double.MaxValue;
    public List<TaskState> Tasks { get; set; } = [];
    public HashSet<uint> FinishedTasks { get; set; } = [];
    public DailyLoop Daily { get; set; } = new();
    /// <summary>The day of the last award for members, in whatever guild.</summary>
    public uint GuildPaidOn { get; set; }
    public GuildLoop GuildLoop { get; set; } = new();
    public HashSet<uint> Guides { get; set; } = [];
    public int MeltLevel { get; set; }
    public int MeltExp { get; set; }
    /// <summary>Until something changes them.</summary>
    [JsonIgnore] public Numbers? Numbers { get; set; }
    [JsonIgnore] public Session? Session { get; set; }
    /// <summary>When its last connection ended.</summary>
    [JsonIgnore] public double GoneAt { get; set; }
    /// <summary>Whom it has asked the way to last, and for which task.</summary>
    [JsonIgnore] public (uint Task, uint Npc, int Map) Seeks { get; set; }
    [JsonIgnore] public uint Step { get; set; } = 1;
    [JsonIgnore] public double MovedAt { get; set; }
    [JsonIgnore] public double StunnedAt { get; set; }
    [JsonIgnore] public Dictionary<uint, double> ReadyAt { get; } = [];
    /// <summary>Up to 100, when it allows the greatest skill.</summary>
    [JsonIgnore] public int Rage { get; set; }
    /// <summary>When it can cast anything at all.</summary>
    [JsonIgnore] public double NextCast { get; set; }
    [JsonIgnore] public List<Cast> Casts { get; } = [];
    [JsonIgnore] public (ulong Npc, string Step) Talk { get; set; }
    [JsonIgnore] public (ulong Herb, double Until) Gathering { get; set; }
    /// <summary>A skill of another job.</summary>
    [JsonIgnore] public (uint Skill, double Until) Lent { get; set; }
    [JsonIgnore] public uint Ticket { get; set; }
    /// <summary>The key of the login that was greeted: whoever lost the connection comes back with the same.</summary>
    [JsonIgnore] public uint GreetedFor { get; set; }
    /// <summary>When it was last struck, and when its wounds close next.</summary>
    [JsonIgnore] public double StruckAt { get; set; }
    [JsonIgnore] public double HealsAt { get; set; }
    /// <summary>When it last sold, moved or used something out of its bags.</summary>
    [JsonIgnore] public double UnpackedAt { get; set; }
    /// <summary>Kills one after another.</summary>
    [JsonIgnore] public uint Score { get; set; }
    [JsonIgnore] public (int Kills, double Until) Run { get; set; }

    /// <summary>Who sits on the same mount, and whether this one steers it.</summary>
    [JsonIgnore] public Role? RidesWith { get; set; }
    [JsonIgnore] public bool Steers { get; set; }
    /// <summary>Where a role without a player takes its guests.</summary>
    [JsonIgnore] public List<(float X, float Y)> Tour { get; } = [];

    /// <summary>Where a role without a player walks, and how far it has come.</summary>
    [JsonIgnore] public List<(float X, float Y)> Walk { get; } = [];
    [JsonIgnore] public int WalkIndex { get; set; }
    [JsonIgnore] public double WalkAt { get; set; }
    /// <summary>Whom a role without a player strikes back.</summary>
    [JsonIgnore] public Being? Enemy { get; set; }
    /// <summary>It goes for the monsters around it, with all that its job can do.</summary>
    [JsonIgnore] public bool Hunts { get; set; }
    [JsonIgnore] public bool JumpsAtCorners { get; set; }
    [JsonIgnore] public override int Kind => 1;
}

public sealed class Account
{
    public string Name { get; set; } = "";
    public ulong UserId { get; set; }
    /// <summary>The membership of the game hall that was paid for, as the hall packs it.</summary>
    public int HallMember { get; set; }

    /// <summary>A new list for each new role, so that another thread can go through the one that it has.</summary>
    public List<Role> Roles { get; set; } = [];
    [JsonIgnore] public uint Key { get; set; }
    [JsonIgnore] public Session? Session { get; set; }
    [JsonIgnore] public bool DirectEnter { get; set; }
}

public sealed class Monster : Being
{
    public required NpcKind What { get; init; }
    public bool IsBoss => What.Type == 4;
    public float HomeX { get; init; }
    public float HomeY { get; init; }
    public double NextMove { get; set; }
    public bool Walks { get; private set; }
    /// <summary>Where its walk leads; its place while it stands.</summary>
    public (float X, float Y) Goal => Walks ? goal : (X, Y);
    (float X, float Y) goal;
    (float X, float Y, double At) setOut;
    public double NextAttack { get; set; }
    public double GoneAt { get; set; }
    /// <summary>Whom it fights; a boss belongs to him.</summary>
    public Role? Enemy { get; set; }
    /// <summary>All who have struck it since it was whole.</summary>
    public HashSet<Role> StruckBy { get; } = [];
    /// <summary>Until then it waits for an enemy whom it can't get at.</summary>
    public double Patience { get; set; }
    /// <summary>Where a boss has turned on his way from home.</summary>
    public List<(float X, float Y)> Trail { get; } = [];
    public Role? Master { get; init; }
    public string SlainBy { get; set; } = "";
    /// <summary>Of a grave: brings back whoever lies there.</summary>
    public Action? Rise { get; init; }
    public bool Spawned { get; init; }

    public void SetOut(float x, float y, double now) => (setOut, goal, Walks) = ((X, Y, now), (x, y), true);

    /// <summary>Something has thrown it there, and its walk is over.</summary>
    public void PutAt(float x, float y) => (X, Y, Walks) = (x, y, false);

    /// <summary>Its place follows its walk, as all see it.</summary>
    public void GoOn(double now)
    {
        if (!Walks) return;
        var (x, y, at) = setOut;
        var (dx, dy) = (goal.X - x, goal.Y - y);
        var part = Math.Min(1, (now - at) * 1000 / Speed / Math.Max(0.01, Math.Sqrt(dx * dx + dy * dy)));
        (X, Y) = ((float)(x + dx * part), (float)(y + dy * part));
        Walks = part < 1;
    }

    /// <summary>How it enters the screen, where a plain NPC record doesn't do.</summary>
    public Func<Monster, (int Para, BodyWriter Body)>? Entry { get; init; }
    public override int Kind => 0;
}

/// <summary>A cast that can still hit: its effect is on the way, or the client tells whom it meets.</summary>
public sealed record Cast(uint Skill, int TargetKind, ulong Target, float X, float Y, ulong Attack, double Until)
{
    public HashSet<ulong> Met { get; } = [];
}

/// <summary>Found is what a monster has left, and not what had no room in a bag.</summary>
public sealed record Drop(uint Id, uint PropId, uint Count, float X, float Y, float FromX, float FromY, ulong Owner, double Until, bool Found);
