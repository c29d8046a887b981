namespace Practice;

public sealed partial class PracticeServer
{
    const int NearChannel = 0, WorldChannel = 1, PrivateChannel = 2, SystemChannel = 3, ConsoleChannel = 255;
    const int LongestLine = 200, Earshot = 40;
    const double ChatterSeconds = 45;

    double chatterAt = ChatterSeconds;
    // Nothing is said again before all else has been.
    readonly List<string> unsaid = [];

    void Chat(Role role, BodyReader body)
    {
        var channel = body.U8();
        var to = body.Fix(33);
        var text = body.Fix(Math.Min((int)body.U16(), body.Left));
        if (channel == ConsoleChannel)
        {
            var answer = options.Developer ? RunLine(text, role) : "the server takes no console lines";
            role.Session?.Send(10, 1, ChatBody(ConsoleChannel, null, answer));
            return;
        }
        if (text.Length > LongestLine) text = text[..LongestLine];
        if (channel > PrivateChannel)
        {
            Say($"{role.Name} talks on channel {channel}, which nobody hears");
            Refuse(role, "Nobody would hear that: talk to those nearby, to the world or to somebody by name");
            return;
        }
        if (string.IsNullOrWhiteSpace(text)) return;
        Say($"{role.Name}{(to.Length > 0 ? " to " + to : "")}: {text}");
        var other = channel == PrivateChannel ? Named(to) : null;
        if (channel == PrivateChannel && (other is null || other.Session is null && !robots.Contains(other)))
        {
            Tell(role, $"$R[{(other is null ? "Nobody has that name" : "That player is not here now")}].");
            return;
        }
        Speak(role, channel, text, other);
        Answer(role, channel, text, other);
    }

    /// <summary>A piece that somebody shows around.</summary>
    void Describe(Role role, uint id)
    {
        var owner = areas.Values.SelectMany(area => area.Roles).FirstOrDefault(r => r.Items.Exists(item => item.ThisId == id));
        if (owner is null) Refuse(role, "Its owner isn't here any more, or has parted with it");
        else role.Session?.Send(10, 2, new BodyWriter().U8(0).Item(owner.Items.First(item => item.ThisId == id), owner.Name, Data.ItemTail).U8(0));
    }

    /// <summary>Private words go to both: who speaks sees them too, with the other one's name.</summary>
    void Speak(Role speaker, int channel, string text, Role? to = null)
    {
        var line = ChatBody(channel, speaker, text, to);
        Everyone(session =>
        {
            if (session.Role is not { } role) return;
            var hears = channel switch
            {
                NearChannel => role.Area == speaker.Area && role.Distance(speaker) <= Earshot,
                PrivateChannel => role == speaker || role == to,
                _ => true,
            };
            if (hears) session.Send(10, 1, line);
        });
    }

    /// <summary>A line of the system to one role; it may hold the codes of chat.</summary>
    static void Tell(Role role, string text) => role.Session?.Send(10, 1, ChatBody(SystemChannel, null, text));

    /// <summary>What others have done to a role: a hint, which stays as a line. Whoever is away hears it when he is back.</summary>
    static void LetKnow(Role role, string text)
    {
        const int concerns = 15, most = 10;
        if (role.Session is { } session) session.Send(10, 1, ChatBody(concerns, null, text));
        else if (role.Unheard.Count < most) role.Unheard.Add(text);
    }

    static void TellUnheard(Role role)
    {
        foreach (var text in role.Unheard) Tell(role, text);
        role.Unheard.Clear();
    }

    void TellAll(string text)
    {
        foreach (var session in sessions)
            if (session.Role is { } role) Tell(role, text);
    }

    static string NameCode(Role role) => $"#N$U[{Unmarked(role.Name)}&{role.Id}]";

    /// <summary>What a player wrote, for a line of the system: marks in it would count as codes, or end one early.</summary>
    static string Unmarked(string text) => string.Concat(text.Where(c => !"<>[]#$&".Contains(c)));

    /// <summary>Robots answer who speaks to them, and mostly who speaks beside them.</summary>
    void Answer(Role asker, int channel, string text, Role? to)
    {
        var robot = to ?? robots.Find(r => channel == WorldChannel || r.Area == asker.Area && r.Distance(asker) <= Earshot);
        if (robot is null || !robots.Contains(robot)) return;
        var fitting = Data.Chatter.Where(row => row.Has("hears") && text.Contains(row["hears"], StringComparison.OrdinalIgnoreCase)).ToList();
        if (fitting.Count == 0) fitting = [.. Data.Chatter.Where(row => row["hears"] == "*")];
        if (fitting.Count == 0 || to is null && random.Next(4) == 0) return;
        var answer = fitting[random.Next(fitting.Count)]["say"];
        At(2 + random.NextDouble() * 3, () => Speak(robot, channel, answer, to is null ? null : asker));
    }

    /// <summary>Now and then a robot says something to the whole world, and nothing about itself by name.</summary>
    void Chatter(double now)
    {
        if (now < chatterAt) return;
        chatterAt = now + ChatterSeconds * (1 + random.NextDouble());
        if (unsaid.Count == 0) unsaid.AddRange(Data.Chatter.Where(row => !row.Has("hears")).Select(row => row["say"]));
        if (unsaid.Count == 0) return;
        var next = random.Next(unsaid.Count);
        var speakers = robots.FindAll(robot => !unsaid[next].Contains(robot.Name));
        if (speakers.Count == 0) return;
        Speak(speakers[random.Next(speakers.Count)], WorldChannel, unsaid[next]);
        unsaid.RemoveAt(next);
    }

    static BodyWriter ChatBody(int channel, Role? speaker, string text, Role? to = null)
    {
        var bytes = System.Text.Encoding.UTF8.GetBytes(text);
        return new BodyWriter().U8(channel).U64(speaker?.Id ?? 0).Fix(speaker?.Name ?? "", 33).Fix(to?.Name ?? "", 33).U16(bytes.Length).Bytes(bytes);
    }
}
