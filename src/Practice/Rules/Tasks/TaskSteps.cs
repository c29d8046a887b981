using System.Text;

namespace Practice;

/// <summary>How tasks begin, go on and end, and what a client hears of it.</summary>
public sealed partial class PracticeServer
{
    const double Arrived = 5, Breath = 3, LootReach = 15;

    TaskStep StepOf(TaskState state) => Data.Tasks[state.Main].Steps[state.Step];

    bool IsDone(TaskState state) => state.Done >= StepOf(state).Count;

    bool MayBegin(Role role, TaskKind task) => role.Level >= task.Level && !role.FinishedTasks.Contains(task.Id)
        && role.Tasks.TrueForAll(t => t.Main != task.Id) && (task.After == 0 || role.FinishedTasks.Contains(task.After))
        && (task.Type != TaskKind.Guild || MayDoGuildTasks(role, task) && GuildLoopOf(role).Done < GuildRounds);

    /// <summary>What somebody would give the role.</summary>
    IEnumerable<TaskKind> Offered(Role role) => Data.Tasks.Values.Where(t => t.Start != 0 && MayBegin(role, t));

    void Begin(Role role, TaskKind task)
    {
        var state = new TaskState { Main = task.Id };
        role.Tasks.Add(state);
        role.Session?.Send(32, 5, TaskBody(new BodyWriter(), task));
        role.Session?.Send(32, 7, StepBody(new BodyWriter(), role, state));
        Measure(role);
    }

    /// <summary>Somebody waits for the role to become strong enough.</summary>
    void Measure(Role role)
    {
        if (role.Area is null) return;
        foreach (var step in role.Tasks.Select(StepOf).ToArray())
            if (step.Kind == "power" && PowerOf(role) >= step.Who) Progress(role, "power", step.Who);
    }

    /// <summary>Gives a task anew, as if all that comes before it were done.</summary>
    void StartAt(Role role, TaskKind task)
    {
        role.FinishedTasks.Remove(task.Id);
        for (var before = task.After; before != 0; before = Data.Tasks[before].After) role.FinishedTasks.Add(before);
        role.Tasks.RemoveAll(t => t.Main == task.Id || role.FinishedTasks.Contains(t.Main));
        role.Tasks.Add(new() { Main = task.Id });
        SendTasks(role);
    }

    /// <summary>What has changed with a level or the end of a task: new tasks, new offers.</summary>
    void Renew(Role role)
    {
        if (role.Session is null) return;
        foreach (var task in Data.Tasks.Values.Where(t => t is { Start: 0, Type: not TaskKind.Daily } && MayBegin(role, t)).ToList()) Begin(role, task);
        SendOffers(role);
        SendLoop(role);
        SendGuildLoop(role);
        SendMarks(role);
    }

    void EndStep(Role role, TaskState state)
    {
        if (StepOf(state) is not { Thing: not 0 } step || TakeKind(role, step.Thing, step.Count)) Finish(role, state);
        else Recount(role);
    }

    /// <summary>Things may leave the bag again, and others of the same kind do as well.</summary>
    void Recount(Role role)
    {
        foreach (var state in role.Tasks)
        {
            if (StepOf(state) is not { Thing: not 0 } step || Math.Min(Owned(role, step.Thing), step.Count) is var there && there == state.Done) continue;
            state.Done = there;
            SendProgress(role, state);
            SendMarks(role);
        }
    }

    static void SendProgress(Role role, TaskState state) =>
        role.Session?.Send(32, 34, new BodyWriter().U32(state.Main).U32(state.Step + 1).U32(state.Done).U8(0));

    /// <summary>Whatever the step wants, it is over.</summary>
    void Finish(Role role, TaskState state)
    {
        var task = Data.Tasks[state.Main];
        role.Session?.Send(32, 8, new BodyWriter().U32(state.Main).U32(state.Step + 1));
        if (state.Step < task.Steps.Length - 1)
        {
            (state.Step, state.Done) = (state.Step + 1, 0);
            role.Session?.Send(32, 7, StepBody(new BodyWriter(), role, state));
            Measure(role);
            return;
        }
        role.Tasks.Remove(state);
        role.Session?.Send(32, 6, new BodyWriter().U32(state.Main));
        if (!task.Again && task.Type is not (TaskKind.Daily or TaskKind.Guild)) role.FinishedTasks.Add(task.Id);
        Reward(role, task);
        if (task.Type == TaskKind.Daily) GoOnWithLoop(role);
        if (task.Type == TaskKind.Guild) EndRounds(role, 1);
        Renew(role);
    }

    void Reward(Role role, TaskKind task)
    {
        Earn(role, task.Money, 0);
        foreach (var prize in Prizes(role, task)) Give(role, prize);
        GainExp(role, task.ExpAt(role.Level), 0);
    }

    /// <summary>Of "1107014/1207014x2" everybody gets the two that the own job can wear.</summary>
    IEnumerable<(uint Prop, uint Count)> Prizes(Role role, TaskKind task) => task.Items.Select(item =>
    {
        var cut = item.Split('x');
        var kinds = cut[0].Split('/');
        return Pile($"{kinds.FirstOrDefault(kind => SuitsJob(role, uint.Parse(kind))) ?? kinds[0]}x{cut[1]}");
    });

    void Progress(Role role, string kind, uint who)
    {
        foreach (var state in role.Tasks.ToArray())
        {
            var step = StepOf(state);
            if (step.Kind != kind || step.Who != who || step.Thing != 0 || IsDone(state)) continue;
            state.Done++;
            SendProgress(role, state);
            if (!IsDone(state)) continue;
            SendMarks(role);
            if (EndsByItself(state)) EndSoon(role, state);
        }
    }

    /// <summary>Nobody has to hear of it, and it isn't the end of the task, which waits for a tap.</summary>
    bool EndsByItself(TaskState state) => IsDone(state) && StepOf(state) is { Hears: 0, Kind: not "walk" } && state.Step < Data.Tasks[state.Main].Steps.Length - 1;

    // Whoever fights on finds something new all the time.
    void EndSoon(Role role, TaskState state)
    {
        var until = Clock.Running + Lies;
        At(Breath, () => EndByItself(role, state, until));
    }

    /// <summary>The player takes what fell around him first. Whoever has left meanwhile goes on when he is back.</summary>
    void EndByItself(Role role, TaskState state, double until)
    {
        if (role.Area is null || !role.Tasks.Contains(state) || !EndsByItself(state)) return;
        if (Clock.Running < until && role.Area.Drops.Exists(drop => drop.Owner == role.Id && role.Distance(drop.X, drop.Y) < LootReach && HasRoom(role, (drop.PropId, drop.Count))))
        {
            At(1, () => EndByItself(role, state, until));
            return;
        }
        BringLeavings(role, drop => drop.Until < Waits);
        EndStep(role, state);
        SendMarks(role);
    }

    /// <summary>Who was sent to a place has only to come near it.</summary>
    void Arrive(Role role)
    {
        foreach (var state in role.Tasks.ToArray())
        {
            if (StepOf(state) is not { Kind: "walk" } step || role.Area?.Monsters.Find(m => m.What.Id == step.Who) is not { } goal || goal.Distance(role) > Arrived) continue;
            EndStep(role, state);
            SendMarks(role);
        }
    }

    void SendTasks(Role role)
    {
        // Other tasks may have been written since the role was here.
        role.Tasks.RemoveAll(t => !Data.Tasks.TryGetValue(t.Main, out var task) || t.Step >= task.Steps.Length);
        foreach (var state in role.Tasks.Where(EndsByItself)) EndSoon(role, state);
        var main = new BodyWriter().U32(role.Tasks.Count);
        var steps = new BodyWriter().U16(role.Tasks.Count);
        foreach (var state in role.Tasks)
        {
            TaskBody(main, Data.Tasks[state.Main]);
            StepBody(steps, role, state);
        }
        role.Session?.Send(32, 31, main);
        role.Session?.Send(32, 32, steps);
        Renew(role);
        Measure(role);
    }

    void SendOffers(Role role)
    {
        // The guild's are offered in a list of their own, and the client knows by itself what can be done again.
        var offers = Offered(role).Where(t => t is { Type: not TaskKind.Guild, Again: false }).ToList();
        var main = new BodyWriter().U32(offers.Count);
        var steps = new BodyWriter().U16(offers.Count);
        foreach (var task in offers)
        {
            TaskBody(main, task);
            StepBody(steps, role, new TaskState { Main = task.Id });
        }
        role.Session?.Send(32, 56, main);
        role.Session?.Send(32, 57, steps);
    }

    static BodyWriter TaskBody(BodyWriter w, TaskKind task)
    {
        var text = Encoding.UTF8.GetBytes(task.Text);
        return w.U32(task.Id).U32(task.Level).U32(task.Type).U32(1).U32(0).U8(0).Fix(task.Name, 32).U16(2 + text.Length).U16(0).Bytes(text);
    }

    BodyWriter StepBody(BodyWriter w, Role role, TaskState state)
    {
        var task = Data.Tasks[state.Main];
        var step = StepOf(state);
        // The task panel reads what a task brings out of its text.
        const uint Silver = 10012, Experience = 10014;
        (uint Prop, uint Count)[] prizes = [(Experience, task.ExpAt(role.Level)), (Silver, task.Money), .. Prizes(role, task)];
        var text = Encoding.UTF8.GetBytes(task.Text + string.Concat(prizes.Where(prize => prize.Count > 0).Select(Gift)));
        w.U32(state.Main).U32(state.Step + 1).U8(1).U32(step.Count).U32(state.Done).Fix(task.Name, 32);
        w.U16(12 + 8 * task.Items.Length + 12 + text.Length).U32(task.ExpAt(role.Level)).U32(task.Money).U16(task.Items.Length);
        foreach (var (prop, count) in Prizes(role, task)) w.U32(prop).U32(count);
        return w.U16(2).U16((int)step.Who).U16(1).U16(101).U16((int)step.Hears).U16(1).U16(100).Bytes(text);
    }

    /// <summary>The marks above all who have to do with the role's tasks. The way to another map is marked too.</summary>
    void SendMarks(Role role)
    {
        if (role.Area is not { } area) return;
        const int None = 0, Waits = 1, Offers = 2, Patient = 3;
        var marks = Data.Npcs.Values.Where(n => n.Type == 7).ToDictionary(n => n.Id, _ => None);
        foreach (var state in role.Tasks)
        {
            var step = StepOf(state);
            if (step.Kind == "walk") Mark(step.Who, Waits);
            else if (IsDone(state)) Mark(step.Hears, Waits);
            else Mark(step.Hears, Patient);
            var next = IsDone(state) && step.Hears != 0 ? step.Hears : step.Who;
            if (Data.Tasks[state.Main].Type == TaskKind.Main && !IsOn(area.Id, next)) Mark(GuideFrom(area, map => IsOn(map, next)), Waits);
        }
        foreach (var offer in Offered(role)) Mark(offer.Start, Offers);
        if (MayBeginLoop(role)) Mark(LoopGiver, Offers);
        var w = new BodyWriter().U8(marks.Count);
        foreach (var (npc, mark) in marks) w.U32(npc).U32(1).U32(role.MapId).U8(mark);
        role.Session?.Send(32, 35, w);

        void Mark(uint npc, int mark)
        {
            if (marks.TryGetValue(npc, out var known) && (known == None || mark < known)) marks[npc] = mark;
        }
    }
}
