/*
 * Counts a role's guild rounds for the day and hands out what they bring. HandleGuildTasks takes a
 * turn at the lever, finishes a step for pay, or finishes the remaining rounds for pay. EndRounds
 * grants a turn for each round, and both rounds and turns book their points through EarnPoints,
 * for the member and the guild alike.
 */
namespace Practice;

/// <summary>The guild's tasks: eight rounds a day, and after each a turn at the lever that brings points.</summary>
public sealed partial class PracticeServer
{
    const int GuildRounds = 8;
    // What a client may wish for at the lever: the whole of it brings as much as a round.
    const int MostPoints = 15000;
    const uint PointsOfRound = 1000, GuildPoints = 41021, SilverThing = 10012;

    /// <summary>
    /// Looked up once and then kept; as long as none is found, the search is repeated.
    /// </summary>
    TaskKind? GuildTask => field ??= Data.Tasks.Values.FirstOrDefault(t => t.Type == TaskKind.Guild);

    static bool MayDoGuildTasks(Role role, TaskKind task) => role.GuildId != 0 && role.Level >= task.Level;

    // Turns at the lever wait for their player.
    GuildLoop GuildLoopOf(Role role) => role.GuildLoop.Day == Today ? role.GuildLoop : role.GuildLoop = new() { Day = Today, Turns = role.GuildLoop.Turns };

    void HandleGuildTasks(Role role, Frame frame, BodyReader body)
    {
        if (GuildTask is not { } task || GuildOf(role) is not { } guild || !MayDoGuildTasks(role, task)) return;
        var state = role.Tasks.Find(t => t.Main == task.Id);
        switch (frame.Para)
        {
            case 170 when GuildLoopOf(role).Turns > 0:
                TurnForPoints(role, guild, body.U32());
                break;
            // Steps are sent counting from 1, so a stored 2 must arrive as 3. Payment stands last,
            // so that a wrong task or step costs nothing.
            case 172 when state != null && body.U32() == task.Id && body.U32() == state.Step + 1 && PayWithSalary(role, QuickPrice):
                Finish(role, state);
                SendMarks(role);
                break;
            case 178:
                FinishRounds(role, task, state);
                break;
        }
    }

    /// <summary>What has been done today, and the round that can be begun.</summary>
    void SendGuildLoop(Role role, bool roundIsOver = false)
    {
        if (GuildTask is not { } task || !MayDoGuildTasks(role, task)) return;
        var loop = GuildLoopOf(role);
        role.Session?.Send(32, 103, new BodyWriter().U32(loop.Done).U32(loop.Turns).U8(roundIsOver ? 1 : 0).U32(0));
        var offer = new BodyWriter();
        if (!MayBegin(role, task)) offer.U32(0);
        else offer.U32(1).U32(task.Id).U8(1).U64(task.ExpAt(role.Level)).U32(task.Money).U32(PointsOfRound).U32(PointsOfRound);
        role.Session?.Send(32, 101, offer);
    }

    void EndRounds(Role role, int rounds)
    {
        var loop = GuildLoopOf(role);
        // Two rounds add two turns and 2000 points.
        loop.Done += rounds;
        loop.Turns += rounds;
        EarnPoints(role, PointsOfRound * (uint)rounds);
        SendGuildLoop(role, true);
    }

    void EarnPoints(Role role, uint points)
    {
        if (GuildOf(role) is not { } guild || guild.Member(role.Id) is not { } me) return;
        me.Contribute(points, Clock.Week);
        me.Points += points;
        guild.Money += points;
        SendPoints(role, guild, me);
        TellBase(guild);
    }

    void TurnForPoints(Role role, Guild guild, uint wish)
    {
        var points = Won(wish, MostPoints, PointsOfRound);
        // Used up before the new state is sent. The caller has checked that there is a turn.
        GuildLoopOf(role).Turns--;
        EarnPoints(role, points);
        role.Session?.Send(32, 169, new BodyWriter().U32(points));
        SendGuildLoop(role);
    }

    void FinishRounds(Role role, TaskKind task, TaskState? state)
    {
        var rounds = GuildRounds - GuildLoopOf(role).Done;
        // With 2 rounds done, 10 steps to a round and 4 steps made, 6 * 10 - 4 = 56 steps must be
        // paid. With no rounds left this may be zero or less, but the refusal below comes before
        // the cast.
        var left = rounds * task.Steps.Length - (state?.Step ?? 0);
        if (IsRefused(role, rounds <= 0 ? AllDone : null)) return;
        // Between two rounds a client can't say what is left.
        if (state is null && rounds < GuildRounds)
        {
            Refuse(role, "Begin the next round first");
            return;
        }
        if (!PayWithSalary(role, QuickPrice * (uint)left)) return;
        // The begun round is among those paid for, so its task must not stay open.
        if (state != null) Drop(role, state);
        // The number of entries is written ahead of them: points, silver and one for each of the
        // task's items. Prizes must yield just as many.
        var w = new BodyWriter().U8(TaskKind.Guild).U8(2 + task.Items.Length).U32(GuildPoints).U64(PointsOfRound * (uint)rounds).U32(SilverThing).U64(task.Money * (uint)rounds);
        foreach (var (prop, count) in Prizes(role, task)) w.U32(prop).U64(count * (uint)rounds);
        for (var i = 0; i < rounds; i++) Reward(role, task);
        role.Session?.Send(32, 179, w);
        EndRounds(role, rounds);
        SendMarks(role);
    }
}
