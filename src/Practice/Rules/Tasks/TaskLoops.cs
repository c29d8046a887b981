/*
 * Keeps each role's round of daily tasks in role.Daily: the rounds done, the waiting wheel, its
 * prize and the salary spent. Loop takes the client's wishes, and GoOnWithLoop counts a finished
 * round and either begins the next task or leaves a wheel waiting. TurnWheel settles the money
 * wheel at once, but a drawn thing is handed over only when the client reports Seen, which also
 * lets the tasks go on. SendLoop tells the client how things stand and is where a new day is
 * noticed.
 */
namespace Practice;

/// <summary>The daily tasks: twenty a day, one after the other, with a wheel after the tenth and after the last.</summary>
public sealed partial class PracticeServer
{
    const uint LoopGiver = 1004;
    const string AllDone = "You have done all of them today";
    const int LoopLevel = 3, LoopLength = 20, WheelAt = 10, ThingWheel = 1, MoneyWheel = 2;
    // What a client may wish for at the lever, and the silver that the whole of it brings.
    const uint QuickPrice = 10, MostMoney = 5_000_000, MostSilver = 2000;

    uint Today => Clock.Day;
    // 0 until the first step.
    uint day;

    TaskKind[] LoopTasks => field ??= [.. Data.Tasks.Values.Where(t => t.Type == TaskKind.Daily)];

    /// <summary>
    /// The kinds take turns: with 7 of them, 9 rounds done give index 2. An empty list would divide
    /// by zero, so SendLoop and MayBeginLoop look at its length first.
    /// </summary>
    TaskKind LoopTask(Role role) => LoopTasks[role.Daily.Done % LoopTasks.Length];

    TaskState? InLoop(Role role) => role.Tasks.Find(t => Data.Tasks[t.Main].Type == TaskKind.Daily);

    /// <summary>
    /// Only the first round is begun at the giver; GoOn begins the later ones.
    /// </summary>
    bool MayBeginLoop(Role role) => role.Level >= LoopLevel && LoopTasks.Length > 0 && role.Daily.Done == 0 && InLoop(role) is null;

    void SendLoop(Role role)
    {
        if (role.Level < LoopLevel || LoopTasks.Length == 0) return;
        if (role.Daily.Day != Today) BeginDay(role);
        var task = LoopTask(role);
        // The task's id goes out as 0 while a wheel waits or when all rounds are done.
        role.Session?.Send(32, 115, new BodyWriter().U32(role.Daily.Done).U16(role.Daily.Turns).U8(role.Daily.Wheel)
            .U32(role.Daily is { Done: < LoopLength, Wheel: 0 } ? task.Id : 0).U8(1).U64(task.ExpAt(role.Level)).U32(task.Money));
    }

    /// <summary>
    /// A daily task still running stays in role.Tasks and counts for the new day.
    /// </summary>
    void BeginDay(Role role)
    {
        // Kept before the reset wipes it. Daily.Salary counts what was spent, so the client needs
        // new figures only if it wasn't 0.
        var spent = role.Daily.Salary;
        // What has been earned and not yet taken waits for its player.
        if (role.Daily.Wheel == 0) role.Daily = new() { Day = Today };
        else (role.Daily.Day, role.Daily.Salary, role.Daily.Late) = (Today, 0, true);
        if (spent > 0) SendGold(role);
    }

    void Loop(Role role, int wish, uint claim)
    {
        const int Finish = 1, FinishAll = 2, Accept = 5, Turn = 6, Seen = 7;
        // A wish whose condition fails lands in default and returns without any message.
        switch (wish)
        {
            case Accept when MayBeginLoop(role) && claim == LoopTask(role).Id:
                Begin(role, LoopTask(role));
                break;
            // Paying stands last, so nothing is taken unless a task is running and the claim fits
            // it; claim 0 means whichever is running.
            case Finish when InLoop(role) is { } state && (claim == 0 || claim == state.Main) && PayWithSalary(role, QuickPrice):
                EndLoopTask(role, state);
                break;
            case FinishAll:
                FinishLoop(role);
                break;
            case Turn:
                TurnWheel(role, claim);
                break;
            case Seen when role.Daily is { Wheel: ThingWheel, Prize: not 0 }:
                Give(role, role.Daily.Prize, 1);
                (role.Daily.Wheel, role.Daily.Prize) = (0, 0);
                // A late prize belongs to an earlier day, so no task follows it; the reset below
                // opens the new day instead.
                if (!role.Daily.Late) GoOn(role);
                break;
            default:
                return;
        }
        // Has to come before SendLoop, which reports the counts. The salary spent since the day
        // began is carried over.
        if (role.Daily is { Late: true, Wheel: 0 }) role.Daily = new() { Day = Today, Salary = role.Daily.Salary };
        SendLoop(role);
        SendMarks(role);
    }

    /// <summary>The salary goes first, as the client reckons.</summary>
    static bool PayWithSalary(Role role, uint gold)
    {
        // With 4 of salary left and a price of 10, Pay takes 6 gold. If that fails, no salary is
        // booked either.
        var salary = Math.Min(role.Salary, gold);
        if (!Pay(role, 0, gold - salary)) return false;
        role.Daily.Salary += salary;
        SendGold(role);
        return true;
    }

    void EndLoopTask(Role role, TaskState state)
    {
        // The client hears of steps counted from 1, so a task of three steps is reported as ended
        // at step 3.
        state.Step = Data.Tasks[state.Main].Steps.Length - 1;
        role.Session?.Send(32, 8, new BodyWriter().U32(state.Main).U32(state.Step + 1));
        role.Session?.Send(32, 6, new BodyWriter().U32(state.Main));
        // Removed before GoOnWithLoop, which may add the next daily task at once.
        role.Tasks.Remove(state);
        Reward(role, Data.Tasks[state.Main]);
        GoOnWithLoop(role);
    }

    void FinishLoop(Role role)
    {
        // A running task isn't counted in Done, so it is among those paid for: 8 done leave 12,
        // for 120 gold.
        var left = LoopLength - role.Daily.Done;
        if (role.Level < LoopLevel || IsRefused(role, role.Daily.Wheel != 0 ? "Turn the wheel first" : left <= 0 ? AllDone : null)) return;
        if (!PayWithSalary(role, QuickPrice * (uint)left)) return;
        if (InLoop(role) is { } state) Drop(role, state);
        const uint Bread = 1001, Chest = 1003;
        List<(uint Prop, uint Count)> prizes = [(Bread, (uint)left), (Chest, 1)];
        // Below ten rounds the thing wheel hasn't come up yet, so its prize is drawn here and
        // handed over with the rest.
        if (role.Daily.Done < WheelAt) prizes.Add((DrawPrize(role), 1));
        // Adds up the money of the very tasks that would have come, so it must run before Done is
        // raised.
        var silver = Enumerable.Range(role.Daily.Done, left).Sum(done => LoopTasks[done % LoopTasks.Length].Money);
        Earn(role, (ulong)silver, 0);
        // Silver goes first in the list, hence one more than the prizes.
        var w = new BodyWriter().U8(TaskKind.Daily).U8(1 + prizes.Count).U32(SilverThing).U64((ulong)silver);
        foreach (var prize in prizes)
        {
            Give(role, prize);
            w.U32(prize.Prop).U64(prize.Count);
        }
        role.Session?.Send(32, 179, w);
        GainExp(role, (ulong)left * LoopTask(role).ExpAt(role.Level), 0);
        Serve(role, left);
        (role.Daily.Done, role.Daily.Wheel) = (LoopLength, MoneyWheel);
    }

    /// <summary>
    /// Takes the task away without reward and without counting a round.
    /// </summary>
    static void Drop(Role role, TaskState state)
    {
        role.Tasks.Remove(state);
        role.Session?.Send(32, 8, new BodyWriter().U32(state.Main).U32(state.Step + 1));
        role.Session?.Send(32, 6, new BodyWriter().U32(state.Main));
    }

    /// <summary>One more is done. Where a wheel waits, the next task comes after it.</summary>
    void GoOnWithLoop(Role role)
    {
        role.Daily.Done++;
        Serve(role, 1);
        role.Daily.Wheel = role.Daily.Done switch { WheelAt => ThingWheel, LoopLength => MoneyWheel, _ => 0 };
        if (role.Daily.Wheel == 0) GoOn(role);
    }

    /// <summary>
    /// Sets the count one short and lets GoOnWithLoop add the last, so a wheel appears as usual: 10
    /// gives 9, then 10 with the thing wheel. Values are held within 1 to 20.
    /// </summary>
    void SkipRounds(Role role, int done)
    {
        if (InLoop(role) is { } state) Drop(role, state);
        role.Daily = new() { Day = Today, Done = Math.Clamp(done, 1, LoopLength) - 1, Salary = role.Daily.Salary };
        GoOnWithLoop(role);
        SendLoop(role);
    }

    void GoOn(Role role)
    {
        if (role.Daily.Done < LoopLength) Begin(role, LoopTask(role));
    }

    /// <summary>The moment at which the lever was let go tells how much of the prize it brings: never less than two fifths, nor more than all.</summary>
    static uint Won(uint wish, uint most, uint prize) => (uint)((ulong)Math.Clamp(wish, most / 5 * 2, most) * prize / most);

    uint DrawPrize(Role role)
    {
        // Takes the first row whose "to" reaches the level, so the rows must rise by "to", and a
        // level above them all throws. A prop listed in two fields is twice as likely.
        var fields = Data.Wheels.First(wheel => role.Level <= wheel.Int("to"))["fields"].Split(' ');
        role.Daily.Turns++;
        return uint.Parse(fields[random.Next(fields.Length)]);
    }

    /// <summary>Each wheel gives one of the fields that the player sees, once. Whoever asks again, after a cut for one, hears again what that was.</summary>
    void TurnWheel(Role role, uint wish)
    {
        var loop = role.Daily;
        if (loop.Wheel == ThingWheel)
        {
            // The prize stays on the role until Seen, so asking again can't draw another.
            if (loop.Prize == 0) loop.Prize = DrawPrize(role);
            role.Session?.Send(32, 148, new BodyWriter().U16(loop.Turns).U8(loop.Wheel).U32(loop.Prize));
        }
        else if (loop.Wheel == MoneyWheel)
        {
            // A wish of 3,000,000 brings 1200 silver; anything up to 2,000,000 brings 800.
            var money = Won(wish, MostMoney, MostSilver);
            Earn(role, money, 0);
            loop.Turns++;
            (loop.Wheel, loop.Prize) = (0, money);
        }
        // Reached right after the money wheel and also when asked again, since the amount stays in
        // Prize while Wheel is 0.
        if (loop is { Wheel: 0, Done: LoopLength, Prize: not 0 }) role.Session?.Send(32, 148, new BodyWriter().U16(loop.Turns).U8(0).U32(loop.Prize));
    }
}
