/*
 * Runs the tasks that roles get from NPCs, from the offer to the reward. Visit picks what an NPC
 * says and remembers the open choice in role.Talk; Choose takes the client's answer only if it
 * matches, then calls Accept or HandIn. In between, Progress moves each TaskState along the steps
 * written in the task's row, for example when Gathered has picked a herb. The Send methods and the
 * two body builders keep the client's lists, and the marks on NPCs, in line with role.Tasks and
 * role.FinishedTasks.
 */
using System.Text;

namespace Practice;

public sealed partial class PracticeServer
{
    const double TalkReach = 6;
    const double GatherSeconds = 3;
    const int GatherState = 11;
    const uint Ferrywoman = 1003;
    const uint HerbPlant = 3001, Herb = 1002;

    bool HandleTasks(Role role, Frame frame, BodyReader body)
    {
        switch (frame.Key)
        {
            case "32/1":
                Visit(role, body.U64());
                return true;
            case "32/3":
                Choose(role, body.U64(), body.Fix(16));
                return true;
            case "32/54":
                Gather(role, body.U64());
                return true;
            case "32/60":
                body.Skip(5);
                // The arguments are read from left to right, so the npc comes first in the frame,
                // then one skipped byte, then the map.
                WhereIs(role, body.U32(), body.Skip(1).U32());
                return true;
            default:
                return false;
        }
    }

    static string[] Steps(Row task) => task["steps"].Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// A step is written as kind, npc and count: "gather:3001:5" gives ("gather", 3001, 5). Without
    /// a third part the count is 0, and such a step needs no progress to be fulfilled.
    /// </summary>
    static (string Kind, uint Npc, uint Count) StepOf(Row task, int index)
    {
        var cut = Steps(task)[index].Split(':');
        return (cut[0], uint.Parse(cut[1]), cut.Length > 2 ? uint.Parse(cut[2]) : 0);
    }

    /// <summary>
    /// Only the last step can finish a task. Done counts what was achieved, not what is still
    /// carried, so HandIn has to check the herbs itself.
    /// </summary>
    bool Finished(Row task, TaskState state) => state.Step == Steps(task).Length - 1 && state.Done >= StepOf(task, state.Step).Count;

    /// <summary>
    /// Nothing is stored: each pass over the result looks at the role's level and tasks as they are
    /// then. A task is on offer if the level suffices, it is neither running nor finished, and the
    /// one named in "after" is finished.
    /// </summary>
    IEnumerable<Row> Offered(Role role) => Data.Tasks.Values.Where(t =>
        role.Level >= t.Int("level", 1) && !role.FinishedTasks.Contains((uint)t.Number("id")) && role.Tasks.TrueForAll(s => s.Main != (uint)t.Number("id"))
        && (!t.Has("after") || role.FinishedTasks.Contains((uint)t.Number("after"))));

    void Visit(Role role, ulong id)
    {
        if (role.Area!.Monsters.Find(m => m.Id == id) is not { What.Type: 7 } npc || npc.Distance(role) > TalkReach) return;
        if (npc.What.Id == Ferrywoman)
        {
            // One lands where her boat lies on the other side.
            var map = role.MapId == 100 ? 101 : 100;
            var landing = AreaOf(map, 0, 0).Monsters.Find(m => m.What.Id == Ferrywoman);
            // The sum is worked out before the ??, so one lands 2 and 3 beside her, or at 0, 0 if
            // she isn't on that map.
            Travel(role, map, 0, landing?.X + 2 ?? 0, landing?.Y + 3 ?? 0);
            return;
        }
        var key = npc.What.Talk;
        var step = "";
        // The first running task that ends at this NPC decides. If it is finished, its step shuts
        // out new offers below; if it is still busy, step stays empty and an offer may replace its
        // text.
        foreach (var state in role.Tasks)
        {
            var task = Data.Tasks[state.Main];
            if ((uint)task.Number("end") == npc.What.Id)
            {
                var done = Finished(task, state);
                key = $"{npc.What.Talk}.{(done ? "done" : "busy")}.{state.Main}";
                step = done ? $"done.{state.Main}" : "";
                break;
            }
        }
        if (step.Length == 0 && Offered(role).FirstOrDefault(t => (uint)t.Number("start") == npc.What.Id) is { } offer)
        {
            key = $"{npc.What.Talk}.accept.{offer["id"]}";
            step = $"accept.{offer["id"]}";
        }
        // A task without words of its own falls back to the NPC's plain talk but keeps its step,
        // so it can still be accepted or handed in. With neither text nothing opens, and role.Talk
        // stays as it was.
        if (!Data.Talks.TryGetValue(key, out var talk) && !Data.Talks.TryGetValue(npc.What.Talk, out talk)) return;
        role.Talk = (id, step);
        SendTalk(role, npc, step, Script(talk));
        if (Data.Talks.TryGetValue(npc.What.Talk, out var greeting)) role.Session?.Send(5, 99, Speech(npc, greeting["text"]));
    }

    /// <summary>What shows in a bubble above the speaker.</summary>
    static BodyWriter Speech(Monster speaker, string text) => new BodyWriter().U8(0).U64(speaker.Id).Fix(text, 121);

    static string Script(Row talk)
    {
        var script = new StringBuilder();
        script.Append($"this:AddTalk(\"{talk["text"]}\")\n");
        if (talk.Has("say")) script.Append($"this:AddUserTalk(\"{talk["say"]}\")\n");
        if (talk.Has("answer")) script.Append($"this:AddChoseButton(\"{talk["answer"]}\",1)\n");
        return script.ToString();
    }

    static void SendTalk(Role role, Monster npc, string step, string script)
    {
        // The length in the frame counts bytes, which can be more than the characters of the text.
        var bytes = Encoding.UTF8.GetBytes(script);
        role.Session?.Send(32, 2, new BodyWriter().U64(npc.Id).U32(npc.What.Id).Fix(step, 16).U32(bytes.Length).Bytes(bytes));
    }

    void Choose(Role role, ulong id, string step)
    {
        // The client only repeats what Visit has offered. Any other NPC or step is dropped, and so
        // is the empty step of a talk without a choice.
        if (role.Talk.Npc != id || role.Talk.Step != step || step.Length == 0) return;
        // Cleared before acting, so one talk can't be answered twice.
        role.Talk = default;
        // "accept.12" becomes "accept" and "12"; the other kind of step is "done".
        var cut = step.Split('.');
        var task = Data.Tasks[uint.Parse(cut[1])];
        if (cut[0] == "accept") Accept(role, task);
        else if (role.Tasks.Find(t => t.Main == (uint)task.Number("id")) is { } state && Finished(task, state)) HandIn(role, task, state);
        SendMarks(role);
    }

    void Accept(Role role, Row task)
    {
        // Looked up again, because the role may have changed since the NPC made the offer.
        if (!Offered(role).Contains(task)) return;
        var state = new TaskState { Main = (uint)task.Number("id") };
        role.Tasks.Add(state);
        role.Session?.Send(32, 5, TaskBody(new BodyWriter(), task));
        role.Session?.Send(32, 7, SubTaskBody(new BodyWriter(), task, state));
    }

    void HandIn(Role role, Row task, TaskState state)
    {
        var (kind, npc, count) = StepOf(task, state.Step);
        // The herbs are taken only now, and before anything else changes: if some are missing, the
        // task stays open and there is no reward.
        if (kind == "gather" && npc == HerbPlant && !TakeKind(role, Herb, count)) return;
        role.Tasks.Remove(state);
        role.FinishedTasks.Add(state.Main);
        role.Session?.Send(32, 8, new BodyWriter().U32(state.Main).U32(state.Step + 1));
        role.Session?.Send(32, 6, new BodyWriter().U32(state.Main));
        GainExp(role, (ulong)task.Number("exp"), 0);
        role.Money += (uint)task.Number("money");
        SendMoney(role);
        if (task.Has("item")) Give(role, Pile(task["item"]));
        // A finished task may open others that name it in "after".
        SendOffers(role);
    }

    /// <summary>
    /// One deed counts for all running tasks whose present step asks for this kind and npc. Steps
    /// that have reached their count are passed over, so Done never goes beyond it here.
    /// </summary>
    void Progress(Role role, string kind, uint npc)
    {
        foreach (var state in role.Tasks)
        {
            var task = Data.Tasks[state.Main];
            var step = StepOf(task, state.Step);
            if (step.Kind != kind || step.Npc != npc || state.Done >= step.Count) continue;
            state.Done++;
            role.Session?.Send(32, 34, new BodyWriter().U32(state.Main).U32(state.Step + 1).U32(state.Done).U8(0));
            if (state.Done >= step.Count && state.Step < Steps(task).Length - 1)
            {
                // The client counts steps from 1, and the old one must be closed before Step moves
                // on: after step index 0 this sends 1, and the next frame opens 2.
                role.Session?.Send(32, 8, new BodyWriter().U32(state.Main).U32(state.Step + 1));
                (state.Step, state.Done) = (state.Step + 1, 0);
                role.Session?.Send(32, 7, SubTaskBody(new BodyWriter(), task, state));
            }
            if (Finished(task, state)) SendMarks(role);
        }
    }

    void Gather(Role role, ulong id)
    {
        if (role.Area!.Monsters.Find(m => m.Id == id && !m.Dead) is not { What.Type: 14 } herb || herb.Distance(role) > 3 || role.Dead)
            return;
        // Only the herb and the time when it will be ready are kept; a second call replaces the
        // first.
        role.Gathering = (id, Clock.Running + GatherSeconds);
        SetState(role, GatherState, true, 0, 0);
    }

    void Gathered(Role role)
    {
        var id = role.Gathering.Herb;
        role.Gathering = default;
        SetState(role, GatherState, false, 0, 0);
        // Looked for once more, since the herb may have gone during the wait; then the role gets
        // nothing.
        if (role.Area?.Monsters.Find(m => m.Id == id && !m.Dead) is not { } herb) return;
        Give(role, Herb, 1);
        // Tasks count the plant, not the piece that was put in the bag.
        Progress(role, "gather", herb.What.Id);
        herb.Hp = 0;
        herb.GoneAt = Clock.Running;
    }

    void WhereIs(Role role, uint npc, uint map)
    {
        // Map 0 or an unknown one means a search through all maps, and the first place found is
        // the answer.
        var rows = map != 0 && Data.Maps.TryGetValue((int)map, out var asked) ? [asked] : Data.Maps.Values.ToArray();
        foreach (var row in rows)
        {
            // The fourth word holds the cell, so shorter lines can't be used.
            var spawn = Data.GroundOf(row).Spawns.Find(s => s.Words.Count > 3 && s.Words[0] is "npc" or "monster" && s.Words[1] == npc.ToString());
            if (spawn is not null)
            {
                var (x, y) = Area.Cell(spawn.Words[3]);
                role.Session?.Send(32, 61, new BodyWriter().U32(npc).U8(1).U32(row.Int("id")).U32(row.Int("id")).U16((int)x).U16((int)y).U8(0));
                return;
            }
        }
    }

    void SendTasks(Role role)
    {
        var main = new BodyWriter().U32(role.Tasks.Count);
        var sub = new BodyWriter().U16(role.Tasks.Count);
        foreach (var state in role.Tasks)
        {
            TaskBody(main, Data.Tasks[state.Main]);
            SubTaskBody(sub, Data.Tasks[state.Main], state);
        }
        role.Session?.Send(32, 31, main);
        role.Session?.Send(32, 32, sub);
        SendOffers(role);
    }

    void SendOffers(Role role)
    {
        // Made a list so that the count written first and the entries after it come from the same
        // pass.
        var offers = Offered(role).ToList();
        var main = new BodyWriter().U32(offers.Count);
        var sub = new BodyWriter().U16(offers.Count);
        foreach (var task in offers)
        {
            TaskBody(main, task);
            SubTaskBody(sub, task, new TaskState { Main = (uint)task.Number("id") });
        }
        role.Session?.Send(32, 56, main);
        role.Session?.Send(32, 57, sub);
    }

    static BodyWriter TaskBody(BodyWriter w, Row task)
    {
        var text = Encoding.UTF8.GetBytes(task["text"]);
        // The 2 added to the text's length is for the U16 of zero between the length and the text.
        return w.U32((long)task.Number("id")).U32(task.Int("level", 1)).U32(task.Int("type", 1)).U32(1).U32(0).U8(0)
            .Fix(task["name"], 32).U16(2 + text.Length).U16(0).Bytes(text);
    }

    static BodyWriter SubTaskBody(BodyWriter w, Row task, TaskState state)
    {
        var (_, npc, count) = StepOf(task, state.Step);
        var text = Encoding.UTF8.GetBytes(task["text"]);
        (uint Prop, uint Count)? item = task.Has("item") ? Pile(task["item"]) : null;
        var end = (int)task.Number("end");
        w.U32(state.Main).U32(state.Step + 1).U8(1).U32(count).U32(state.Done).Fix(task["name"], 32);
        // The length covers all that follows: 12 bytes for exp, money, the number of items and the
        // U16(2), 8 for an item, 12 for the six numbers after that, then the text. With an item
        // and a text of 20 bytes it is 52.
        w.U16(12 + (item is null ? 0 : 8) + 12 + text.Length).U32((long)task.Number("exp")).U32((long)task.Number("money")).U16(item is null ? 0 : 1);
        if (item is { } pile) w.U32(pile.Prop).U32(pile.Count);
        return w.U16(2).U16((int)npc).U16(1).U16(101).U16(end).U16(1).U16(100).Bytes(text);
    }

    void SendMarks(Role role)
    {
        // Later entries replace earlier ones: 1 for an offer, then 2 for a running task or 3 for a
        // finished one at the NPC where it ends. The rest of type 7 get 0, which also clears marks
        // sent before.
        var marks = new Dictionary<uint, int>();
        foreach (var offer in Offered(role)) marks[(uint)offer.Number("start")] = 1;
        foreach (var state in role.Tasks)
        {
            var task = Data.Tasks[state.Main];
            marks[(uint)task.Number("end")] = Finished(task, state) ? 3 : 2;
        }
        foreach (var npc in Data.Npcs.Values.Where(n => n.Type == 7)) marks.TryAdd(npc.Id, 0);
        var w = new BodyWriter().U8(marks.Count);
        foreach (var (npc, mark) in marks) w.U32(npc).U32(1).U32(role.MapId).U8(mark);
        role.Session?.Send(32, 35, w);
    }
}
