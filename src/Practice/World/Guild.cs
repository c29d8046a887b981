/*
 * Holds a guild as plain data: its members, requests, store and deeds. Members are found by going
 * through the list, and what follows from it, such as the master and the total power, is worked
 * out at each reading and kept out of the JSON. Rights hang on the office number alone, which the
 * extension methods in Offices compare.
 */
using System.Text.Json.Serialization;

namespace Practice;

public sealed class GuildMember
{
    public ulong Id { get; set; }
    public string Name { get; set; } = "";
    public int Level { get; set; } = 1;
    public int Job { get; set; } = 1;
    public int Vip { get; set; }
    /// <summary>0 a plain member, 4 the master.</summary>
    public int Office { get; set; }
    public bool Online { get; set; }
    public uint LeftAt { get; set; }
    public ulong Power { get; set; }
    public uint Contribution { get; set; }
    /// <summary>The part of it that came in one week, and which that was.</summary>
    public uint InWeek { get; set; }
    public uint Week { get; set; }
    /// <summary>What was given to the warehouse, less what was taken.</summary>
    public uint Points { get; set; }

    /// <summary>
    /// The week's old count is read through In before the new pair is stored, so points of another
    /// week drop out. With InWeek 30 and Week 5, 10 points in week 5 make 40, but in week 6 they
    /// make 10. Contribution grows both times.
    /// </summary>
    public void Contribute(uint points, uint week)
    {
        Contribution += points;
        (InWeek, Week) = (In(week) + points, week);
    }

    /// <summary>
    /// A count left from another week reads as 0, so nothing has to reset it when a week begins.
    /// </summary>
    public uint In(uint week) => Week == week ? InWeek : 0;
}

public sealed class GuildRequest
{
    public ulong Id { get; set; }
    public string Name { get; set; } = "";
    public int Level { get; set; }
    public int Job { get; set; }
    public int Vip { get; set; }
    public ulong Power { get; set; }
}

public sealed record GuildDeed(int What, ulong Who, string Name, Item Item, uint Points, uint At);

public sealed class Guild
{
    public ulong Id { get; set; }
    public string Name { get; set; } = "";
    public int Level { get; set; } = 1;
    public uint Money { get; set; }
    public int Alliance { get; set; }
    public int Group { get; set; }
    public string Notice { get; set; } = "";
    /// <summary>Notices sent to all members.</summary>
    public int Notices { get; set; }
    /// <summary>Who fulfils the conditions is taken at once.</summary>
    public bool TakesAtOnce { get; set; }
    public int NeedsLevel { get; set; }
    public uint NeedsPower { get; set; }
    public List<GuildMember> Members { get; set; } = [];
    public List<GuildRequest> Requests { get; set; } = [];
    public List<Item> Store { get; set; } = [];
    public List<GuildDeed> Deeds { get; set; } = [];

    /// <summary>
    /// Null when no member holds that office.
    /// </summary>
    [JsonIgnore] public GuildMember? Master => Members.Find(m => m.Office == Offices.Master);
    public GuildMember? Member(string name) => Members.Find(m => m.Name == name);
    public GuildMember? Member(ulong id) => Members.Find(m => m.Id == id);
    [JsonIgnore] public ulong Power => (ulong)Members.Sum(m => (long)m.Power);
}

public static class Offices
{
    /// <summary>
    /// The order matters, because rights are tested with &gt;=: a higher number includes the rights
    /// of the lower ones.
    /// </summary>
    public const int Elder = 2, Deputy = 3, Master = 4;

    public static bool Welcomes(this GuildMember member) => member.Office >= Elder;
    public static bool Leads(this GuildMember member) => member.Office >= Deputy;
}
