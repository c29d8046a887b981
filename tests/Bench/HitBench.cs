/*
 * Measures what it costs to read attack results and show them on the monsters they hit. Setup
 * builds the scene, writes 1,000 results one after another into a buffer and plays 200 frames of
 * hits before anything is timed. Both benchmarks go through Show: Decode fills reused command
 * objects from the buffer and queues them, then the player manager handles the queue. The buffer's
 * position and the index next have to move together, so a result read anywhere else would put
 * Decode out of step.
 */
using BenchmarkDotNet.Attributes;
using Client;
using Engine;

/// <summary>Attack results from the server's bytes to the numbers over thirty monsters.</summary>
[IterationCount(5)]
public class HitBench
{
    const int Results = 1000, Monsters = 30, InFrame = 60;
    // Somebody else strikes: the own player's blows also have effects, which have their own cost.
    const ulong FirstMonster = 1000, Self = 1, Fighter = 2;
    const uint Slime = 2001, Cut = 101;

    readonly string folder = Directory.CreateTempSubdirectory("hit-bench-").FullName;
    readonly BytesBuffer bytes = new(1 << 17);
    readonly rtMagicUserCmd[] commands = [.. Enumerable.Range(0, Results).Select(_ => new rtMagicUserCmd())];
    readonly List<BaseRespond> queue = [];
    Runtime run = null!;
    IDisposable files = null!;
    int next;

    [GlobalSetup]
    public void Setup()
    {
        (run, files) = OpenScene.Begin(folder);
        GameMain.getInstance().m_SelfPlayer.setMainPlayTempId(Self);
        ScenePlayerManager.getInstance().AddPlayer(new() { tempID = Self, name = "Ann", type = 1, x = 30, y = 30, hp = 1, maxHp = 1, states = new byte[200] }, false);
        ScenePlayerManager.getInstance().AddPlayer(new() { tempID = Fighter, name = "Bo", type = 1, x = 31, y = 30, hp = 1, maxHp = 1, states = new byte[200] }, false);
        var monsters = new notifyMonsterListRspd();
        // Six to a row and five rows: x runs from 27 to 32 and y from 27 to 31, a block with both
        // players inside it.
        for (int i = 0; i < Monsters; i++)
            monsters.monsters.Add(new() { tempID = FirstMonster + (ulong)i, baseId = Slime, x = 27 + i % 6, y = 27 + i / 6, hp = 10, maxHp = 10, states = new byte[200] });
        SceneNpcService.getInstance().onNpcService(monsters);
        for (int i = 0; i < 90; i++) Frame();
        var random = new Random(5);
        for (int i = 0; i < Results; i++)
            new AttackVo
            {
                // Each tenth result takes a state from 0 to 3 by turns: i = 19 gives 19 / 10 % 4 =
                // 1, and i = 49 gives 0 again. The amounts lie between 900 and 1,099.
                skillId = Cut, dwUserTempId = FirstMonster + (ulong)(i % Monsters), byRetCode = (byte)RTMagicType.RTMAGIC_SUCCESS, bySrc = 1, dwSrcTempID = Fighter,
                singlePropertys = [0, 0, (uint)random.Next(900, 1100), 0], singleStates = [(byte)(i % 10 == 9 ? i / 10 % 4 : 0), 0],
            }.Fields(Wire.Write(bytes));
        // All kinds of numbers have been shown, and have come to their end.
        for (int i = 0; i < 200; i++) FrameOfHits();
    }

    [GlobalCleanup]
    public void Cleanup()
    {
        files.Dispose();
        run.Dispose();
    }

    void Frame()
    {
        SceneNpcManager.getInstance().Update();
        ScenePlayerManager.getInstance().Update();
        run.Step(1f / 45);
    }

    void Decode(int count)
    {
        for (; count > 0; count--, next = (next + 1) % Results)
        {
            // Result 0 is at the buffer's start, but the writing in Setup and each full round
            // leave the position behind the last result.
            if (next == 0) bytes.position = 0;
            commands[next].unserialize(bytes);
            queue.Add(commands[next]);
        }
    }

    void Show(int count)
    {
        Decode(count);
        ScenePlayerManager.getInstance().handleMessageInList(queue, false);
    }

    /// <summary>Decoded, ruled and shown.</summary>
    [Benchmark]
    public void ThousandResults()
    {
        for (int i = 0; i < Results; i += 100) Show(100);
    }

    /// <summary>A whole frame of a hot fight.</summary>
    [Benchmark]
    public void FrameOfHits()
    {
        Show(InFrame);
        Frame();
    }
}
