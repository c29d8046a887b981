/*
 * Turns the client's task requests into talks, choices, deliveries and gathering. Visit picks what
 * an NPC says through TalkOf, sends it as a script and notes the offered choice in role.Talk;
 * Choose accepts only that choice and then begins a task or ends a step. Report, HandOver and
 * HandMoney end steps without a talk. Gather only notes a herb and an end time in role.Gathering,
 * and Gathered must be called later to bring the harvest. Steps count from 0 in a TaskState but
 * from 1 in keys, choices and messages.
 */
using System.Text;

namespace Practice;

/// <summary>What players ask about tasks: to be heard, to accept, to hand in, to gather, to be shown the way.</summary>
public sealed partial class PracticeServer
{
    const double TalkReach = 6, GatherReach = 5, GatherSeconds = 3;
    const int GatherState = 11;

    bool HandleTasks(Role role, Frame frame, BodyReader body)
    {
        switch (frame.Key)
        {
            case "32/1":
                Visit(role, body.U64(), body.U32());
                return true;
            case "32/3":
                Choose(role, body.U64(), body.Fix(16));
                return true;
            case "32/54":
                Gather(role, body.U64());
                return true;
            case "32/60":
                // The parts are read from left to right, in the order of the bytes; regrouping
                // them would mix up the fields.
                role.Seeks = (body.U32(), body.Skip(1).U32(), (int)body.Skip(1).U32());
                WhereIs(role, role.Seeks.Npc, role.Seeks.Map);
                return true;
            case "32/116":
                Loop(role, body.U8(), body.Skip(1).U32());
                return true;
            case "32/164" or "32/175":
                Report(role, body.U32());
                return true;
            case "32/171":
                HandOver(role, body.U32(), body.Skip(4).U32());
                return true;
            case "32/174":
                HandMoney(role, body.U32());
                return true;
            case "32/170" or "32/172" or "32/178":
                HandleGuildTasks(role, frame, body);
                return true;
            default:
                return false;
        }
    }

    void Visit(Role role, ulong id, uint followed)
    {
        // Anything that isn't an NPC of type 7 in the role's own area is passed over without an
        // answer.
        if (role.Area!.Monsters.Find(m => m.Id == id) is not { What.Type: 7 } npc) return;
        if (npc.Distance(role) > TalkReach)
        {
            Refuse(role, $"{npc.What.Name} is too far away");
            return;
        }
        // An NPC with somewhere to go takes the role along and never gets as far as a talk.
        if (npc.What.To.Length > 0)
        {
            TakeAlong(role, npc.What, followed);
            return;
        }
        // Only with no task followed; whoever follows one still gets the ordinary talk here.
        if (followed == 0 && npc.What.Id == LoopGiver && GuildOf(role) != null && GuildLoopOf(role).Turns > 0)
        {
            // The clerk minds the guilds' lever for those who have gone away from it.
            const int guilds = 1;
            role.Session?.Send(32, 72, new BodyWriter().U32(0).U32(guilds).Fix("dailyTaskTurnTabel", 125));
            return;
        }
        var (key, choice) = TalkOf(role, npc.What.Id, followed);
        // Without a text for the key the NPC's own greeting is used; without that either, nothing
        // is sent and the last talk stays valid.
        if (!Data.Talks.TryGetValue(key, out var talk) && !Data.Talks.TryGetValue(npc.What.Talk, out talk)) return;
        // Replaces whatever an earlier talk offered, so only the newest can be answered.
        role.Talk = (id, choice);
        // Prizes come with the end of a task, so they are named only when its last step is handed
        // in.
        var gifts = choice.StartsWith("done", StringComparison.Ordinal) && IsLast(role, choice) ? Prizes(role, Data.Tasks[Chosen(choice).Task]) : [];
        SendTalk(role, npc, choice, Script(talk, gifts).Replace("{0}", $"{Missing(role, key)}"));
        // Others hear no more than the first line of a greeting.
        if (Data.Talks.TryGetValue(npc.What.Talk, out var greeting)) ToOthers(role, 5, 99, () => Speech(npc, greeting["text"].Split('|')[0]));
    }

    /// <summary>What an NPC says, and what the answer does. The task that the player follows comes first.</summary>
    (string Key, string Choice) TalkOf(Role role, uint npc, uint followed)
    {
        // The sort is stable: the followed task moves to the front and the others keep their
        // order.
        var mine = role.Tasks.Where(t => StepOf(t).Hears == npc).OrderByDescending(t => t.Main == followed).ToList();
        var offer = Offered(role).Where(t => t.Start == npc).OrderByDescending(t => t.Id == followed).FirstOrDefault();
        if (npc == LoopGiver && MayBeginLoop(role) && followed == LoopTask(role).Id) return ("daily.accept", "");
        // A finished step goes before a new offer, unless the offer is the very task being
        // followed. Step 2 of task 7 (counted from 0) gives the key 7.3 and the choice done.7.3.
        if (offer?.Id != followed && mine.Find(IsDone) is { } done) return ($"{done.Main}.{done.Step + 1}", $"done.{done.Main}.{done.Step + 1}");
        if (offer != null) return ($"{offer.Id}.accept", $"accept.{offer.Id}");
        if (npc == LoopGiver && MayBeginLoop(role)) return ("daily.accept", "");
        // Empty strings lead Visit to the greeting, and Choose ignores an empty choice.
        if (mine.Count == 0) return ("", "");
        // Nothing is finished here, so the followed task, or else the oldest in the list, tells
        // what is still missing.
        var busy = $"{mine[0].Main}.{mine[0].Step + 1}";
        // Who lets one into a dungeon has something to offer.
        return ($"{busy}.busy", StepOf(mine[0]).Kind == "clear" ? $"enter.{busy}" : "");
    }

    /// <summary>How many the one still waits for who says that the task goes on.</summary>
    uint Missing(Role role, string key) =>
        key.Split('.') is [var task, _, "busy"] && role.Tasks.Find(t => $"{t.Main}" == task) is { } state ? StepOf(state).Count - state.Done : 0;

    /// <summary>
    /// Reads "done.7.3" as task 7, step 2, and "accept.7" as task 7, step 0. Text without a number
    /// after the first dot throws, so callers make sure of the form beforehand.
    /// </summary>
    static (uint Task, int Step) Chosen(string choice)
    {
        var cut = choice.Split('.');
        return (uint.Parse(cut[1]), cut.Length > 2 ? int.Parse(cut[2]) - 1 : 0);
    }

    bool IsLast(Role role, string choice) => role.Tasks.Exists(t => t.Main == Chosen(choice).Task && t.Step == Data.Tasks[t.Main].Steps.Length - 1);

    /// <summary>What shows in a bubble above the speaker.</summary>
    static BodyWriter Speech(Monster speaker, string text) => new BodyWriter().U8(0).U64(speaker.Id).Fix(text, 121);

    /// <summary>The lines of both take turns. A talk that ends a task names what it gives.</summary>
    static string Script(Row talk, IEnumerable<(uint, uint)> gifts)
    {
        var script = new StringBuilder();
        // Lines and replies are paired by position: "a|b" with the reply "c" plays as a, c, b. An
        // empty reply is left out, and so are replies beyond the last line.
        var lines = talk["text"].Split('|');
        var replies = talk["say"].Split('|');
        for (var i = 0; i < lines.Length; i++)
        {
            script.Append($"this:AddTalk(\"<de>{lines[i]}</de>");
            // The gifts go inside the last line's text, before it is closed.
            if (i == lines.Length - 1)
                foreach (var gift in gifts) script.Append(Gift(gift));
            script.Append("\")\n");
            if (i < replies.Length && replies[i].Length > 0) script.Append($"this:AddUserTalk(\"<de>{replies[i]}</de>\")\n");
        }
        // Without an "answer" in the row the talk has no button to choose by.
        if (talk.Has("answer")) script.Append($"this:AddChoseButton(\"{talk["answer"]}\",1)\n");
        return script.ToString();
    }

    /// <summary>How texts name something that they bring.</summary>
    static string Gift((uint Prop, uint Count) gift) => $"<object id='{gift.Prop},{gift.Count}' />";

    static void SendTalk(Role role, Monster npc, string step, string script)
    {
        // The length sent counts bytes, not characters, which differ as soon as a text leaves
        // ASCII.
        var bytes = Encoding.UTF8.GetBytes(script);
        // The choice travels in a field of 16 and is read back by HandleTasks in the same width,
        // so it has to fit in there to match in Choose.
        role.Session?.Send(32, 2, new BodyWriter().U64(npc.Id).U32(npc.What.Id).Fix(step, 16).U32(bytes.Length).Bytes(bytes));
    }

    /// <summary>Only what the last talk has offered can be chosen, and once.</summary>
    void Choose(Role role, ulong id, string choice)
    {
        if (role.Talk.Npc != id || role.Talk.Step != choice || choice.Length == 0) return;
        // Forgotten before anything happens, so the same answer sent twice works once.
        role.Talk = default;
        // While its step isn't done, an "enter" choice changes nothing here but the marks.
        var (task, step) = Chosen(choice);
        if (choice.StartsWith("accept", StringComparison.Ordinal))
        {
            // What is offered is worked out anew, as the role may no longer meet the conditions it
            // met during the talk.
            if (Offered(role).FirstOrDefault(t => t.Id == task) is { } offer) Begin(role, offer);
        }
        else if (role.Tasks.Find(t => t.Main == task && t.Step == step) is { } state && IsDone(state)) EndStep(role, state);
        SendMarks(role);
    }

    /// <summary>The player says by himself that a step is done which nobody needs to hear of.</summary>
    void Report(Role role, uint task)
    {
        // Unlike EndsByItself this allows the last step as well, which is how such a task gets its
        // closing tap.
        if (role.Tasks.Find(t => t.Main == task) is not { } state || !IsDone(state) || StepOf(state) is not { Hears: 0, Kind: not "walk" }) return;
        EndStep(role, state);
        SendMarks(role);
    }

    /// <summary>Hands over a piece of equipment. The step names its quality in the last digit and the lowest rank before it.</summary>
    void HandOver(Role role, uint task, uint thing)
    {
        if (role.Tasks.Find(t => t.Main == task) is not { } state || StepOf(state) is not { Kind: "gear" } step) return;
        // The piece must lie in the bag itself, and numbers below 1,000,000 don't pass as
        // equipment.
        if (role.Items.Find(i => i.ThisId == thing) is not { Grid: Bag } item || item.PropId < 1_000_000)
        {
            Refuse(role, "That isn't in your bag any more");
            return;
        }
        // Who 53 asks for quality 3 and rank 5 or higher: 1107063 has quality 3 and rank 6 and
        // passes, while 1107064 fails, since the quality must match exactly.
        if (item.PropId % 10 != step.Who % 10 || item.PropId / 10 % 100 < step.Who / 10)
        {
            Refuse(role, "That isn't what is asked for");
            return;
        }
        // Taken only after both checks, so a refusal leaves the bag untouched.
        Take(role, item, 1);
        ReturnGems(role, [item]);
        state.Done = step.Count;
        EndStep(role, state);
        SendMarks(role);
    }

    void HandMoney(Role role, uint task)
    {
        // In a money step Who holds the amount of silver. Pay stands last, so nothing is taken
        // when the task or step doesn't fit.
        if (role.Tasks.Find(t => t.Main == task) is not { } state || StepOf(state) is not { Kind: "money" } step || !Pay(role, step.Who, 0)) return;
        state.Done = step.Count;
        EndStep(role, state);
        SendMarks(role);
    }

    void Gather(Role role, ulong id)
    {
        if (role.Dead) return;
        // A herb that is gone, dead or of another type gets the same answer.
        if (role.Area!.Monsters.Find(m => m.Id == id && !m.Dead) is not { What.Type: 14 } herb)
        {
            Refuse(role, "Somebody was faster");
            return;
        }
        if (herb.Distance(role) > GatherReach)
        {
            Refuse(role, $"{herb.What.Name} is too far away");
            return;
        }
        // Asked again in Gathered, because the map may have left the bag by then.
        if (IsRefused(role, MapMissing(role, herb))) return;
        LeaveOff(role);
        // Only the herb and the end time are stored; no timer is started here.
        role.Gathering = (id, Clock.Running + GatherSeconds);
        SetState(role, GatherState, true, 0, 0);
    }

    void Gathered(Role role)
    {
        // Read before StopGathering, which clears it.
        var id = role.Gathering.Herb;
        StopGathering(role);
        // Looked up afresh, as another player may have taken the herb during the wait.
        if (role.Area?.Monsters.Find(m => m.Id == id && !m.Dead) is not { } herb)
        {
            Refuse(role, "Somebody else was faster");
            return;
        }
        if (IsRefused(role, MapMissing(role, herb))) return;
        TakeKind(role, MapOf(herb), 1);
        // Each row is drawn by itself, so one herb may bring several things or none. A row without
        // a chance counts as 1 and always gives, since NextDouble stays below 1.
        foreach (var row in Data.Drops[herb.What.Drops])
            if (random.NextDouble() < row.Number("chance", 1)) Give(role, (uint)row.Number("item"), (uint)row.Number("count", 1));
        herb.Hp = 0;
        herb.GoneAt = Clock.Running;
        // Whoever goes on at once must not find it again.
        Decay(herb, Clock.Running);
        Wake(role, herb);
        // Comes only once the herb is really harvested, so a broken-off attempt never counts for a
        // step.
        Progress(role, "gather", herb.What.Id);
    }

    void StopGathering(Role role)
    {
        // Herb 0 means that nothing is being gathered, and then no state is touched.
        if (role.Gathering.Herb == 0) return;
        role.Gathering = default;
        SetState(role, GatherState, false, 0, 0);
    }
}
