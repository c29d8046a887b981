/*
 * Plays a busy map for an hour of game time and checks that memory, objects and event handlers do
 * not pile up. Second sends one second's worth of arrivals, departures, deaths and walks and then
 * runs its frames; Minutes repeats that and measures what is left. The two id lists mirror who is
 * on the map, so commands name only those who have come and not yet gone.
 */
using System.Buffers.Binary;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Many who come, walk and go.</summary>
public class CrowdTests(BuiltContent content) : CommandTest(content)
{
    const float Frame = 0.25f;

    /// <summary>
    /// The fixed seed gives the same sequence of choices in each run, so a failure can be repeated.
    /// </summary>
    readonly Random random = new(5);
    readonly List<ulong> players = [], monsters = [];
    /// <summary>
    /// Players and monsters draw from the same counter, so no id is used twice; the first is 1001.
    /// </summary>
    ulong lastId = 1000;

    /// <summary>One second of a busy map.</summary>
    void Second()
    {
        var commands = new List<BaseRespond>();
        for (int i = 0; i < 2; i++)
        {
            // The oldest leaves before a new one comes, so the number of players settles at 21.
            // Monsters are added first and removed after, so theirs settles at 20.
            if (players.Count > 20) commands.Add(new rtDelRole { tempId = Taken(players) });
            var role = Role(New(players), Any(), Any(), (ushort)random.Next(1, 5));
            role.sculpt.dwHorseId = (uint)(random.Next(4) == 0 ? 1 : 0);
            role.states![(int)StateDict.USTATE_BATTLETIME] = (byte)random.Next(2);
            commands.Add(new rtAddRoleList { roleStateList = { role } });
            var npc = Npc(New(monsters), random.Next(3) switch { 0 => Slime, 1 => 2002u, _ => OldHorn }, Any(), Any());
            commands.Add(new notifyMonsterListRspd { monsters = { npc } });
            if (monsters.Count <= 20) continue;
            ulong dead = Taken(monsters);
            // The attacker is the player who has been here longest; one was added above, so the
            // list is not empty.
            commands.Add(new stNpcDeathUserCmd { dwNpcTempID = dead, dwAttTempID = players[0] });
            commands.Add(new deleteNpcCmd { tempId = dead });
        }
        foreach (ulong id in players)
            if (random.Next(3) == 0) commands.Add(new rtNotifyUserMoveCmd { tempId = id, sx = Any(), sy = Any(), speed = 220 });
        foreach (ulong id in monsters)
            if (random.Next(4) == 0) commands.Add(new rtNpcMoveCmd { tempId = id, x = (ushort)Any(), y = (ushort)Any(), speed = 300 });
        Send(commands);
        // Four frames of a quarter second, which keeps an hour of play affordable.
        for (float t = 0; t < 1; t += Frame)
        {
            Npcs.Update();
            Players.Update();
            MagicManager.getInstance().Update();
            Run.Step(Frame);
        }
    }

    /// <summary>
    /// The upper bound is excluded, so places run from 5 to 59 and stay within the 64 by 64 tiles
    /// of LayGround.
    /// </summary>
    int Any() => random.Next(5, 60);

    ulong New(List<ulong> list)
    {
        list.Add(++lastId);
        return lastId;
    }

    static ulong Taken(List<ulong> list)
    {
        ulong id = list[0];
        list.RemoveAt(0);
        return id;
    }

    /// <summary>What there is after that time; memory in KB.</summary>
    (int Objects, string Handlers, long Memory) Minutes(int count)
    {
        for (int i = 0; i < count * 60; i++)
        {
            Second();
            if (i % 60 == 0) GamePoolManager.getInstance().Update();
        }
        // Passing true makes the runtime collect garbage before it measures, so what counts is
        // memory still held; the shift by ten turns bytes into KB.
        return (Objects.FindAll<Transform>(true).Length, EventManager.getInstance().getDebugInfo(), GC.GetTotalMemory(true) >> 10);
    }

    void LayGround()
    {
        const int side = 64;
        var file = new byte[stCliMapHead.Size + side * side * stCliMapTile.Size];
        BinaryPrimitives.WriteInt32LittleEndian(file, side);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(4), side);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(8), 1);
        BinaryPrimitives.WriteDoubleLittleEndian(file.AsSpan(12), 1);
        // The same float goes one byte into each tile, and the other bytes of a tile stay zero.
        for (int at = stCliMapHead.Size; at < file.Length; at += stCliMapTile.Size) BinaryPrimitives.WriteSingleLittleEndian(file.AsSpan(at + 1), 2);
        ZjGridManager.GetInstance().LoadObjstaclesBaseInfo(file);
    }

    [Fact]
    public void An_hour_of_coming_and_going_leaves_nothing_behind()
    {
        LayGround();
        // The crowd is full after eleven seconds, two arrivals a second, so five minutes give a
        // settled base. Over the next 55 the handlers must not change at all, objects may grow by
        // 30 percent and memory by 5000 KB.
        var first = Minutes(5);
        var last = Minutes(55);
        Assert.Empty(Complaints.Select(line => line.Text).Distinct());
        Assert.Equal(first.Handlers, last.Handlers);
        Assert.InRange(last.Objects, 0, first.Objects * 1.3);
        Assert.InRange(last.Memory, 0, first.Memory + 5000);
    }
}
