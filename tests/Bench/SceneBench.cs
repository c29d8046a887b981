using BenchmarkDotNet.Attributes;
using Client;
using Engine;

/// <summary>A crowd on an open map: a frame in which a hundred players walk, and the arrival of two hundred players and monsters at once.</summary>
[IterationCount(5)]
public class SceneBench
{
    const int Walkers = 100, Half = 100;
    const uint Slime = 2001;
    const float Frame = 1f / 45;

    readonly string folder = Directory.CreateTempSubdirectory("scene-bench-").FullName;
    readonly Random random = new(3);
    Runtime run = null!;
    IDisposable files = null!;
    ulong lastId = 1000;

    static ScenePlayerManager Players => ScenePlayerManager.getInstance();
    static SceneNpcManager Npcs => SceneNpcManager.getInstance();

    [GlobalSetup]
    public void Setup()
    {
        (run, files) = OpenScene.Begin(folder);
    }

    RoleVo Role() => new()
    {
        tempID = ++lastId, name = "P" + lastId, type = (ushort)random.Next(1, 5), x = random.Next(20, 40), y = random.Next(20, 40), hp = 50, maxHp = 100,
        movespeed = 220, states = new byte[200],
    };

    NpcVo Monster() => new() { tempID = ++lastId, baseId = Slime, x = random.Next(20, 40), y = random.Next(20, 40), hp = 10, maxHp = 10, states = new byte[200] };

    void Step()
    {
        Npcs.Update();
        Players.Update();
        run.Step(Frame);
    }

    [IterationSetup(Target = nameof(HundredWalkers))]
    public void LetThemWalk()
    {
        while (Players.playerDict.Count < Walkers) Players.AddPlayer(Role(), false);
        foreach (ulong id in Players.playerDict.Keys) Players.RoleMove(id, random.Next(5, 190), random.Next(5, 190), 220, 0);
        Step();
    }

    /// <summary>A second of 45 frames.</summary>
    [Benchmark(OperationsPerInvoke = 45)]
    public void HundredWalkers()
    {
        for (int i = 0; i < 45; i++) Step();
    }

    [IterationSetup(Target = nameof(TwoHundredArrive))]
    public void EmptyTheMap()
    {
        Players.Clear();
        Npcs.Clear();
        Step();
        var players = new rtAddRoleList();
        var monsters = new notifyMonsterListRspd();
        for (int i = 0; i < Half; i++)
        {
            players.roleStateList.Add(Role());
            monsters.monsters.Add(Monster());
        }
        ScenePlayerService.getInstance().onRoleService(players);
        SceneNpcService.getInstance().onNpcService(monsters);
    }

    [Benchmark]
    public int TwoHundredArrive()
    {
        Step();
        return Players.playerDict.Count + Npcs.monsterObjDict.Count;
    }

    [GlobalCleanup]
    public void End()
    {
        files.Dispose();
        run.Dispose();
        Directory.Delete(folder, true);
    }
}
