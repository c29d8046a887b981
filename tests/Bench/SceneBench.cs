/*
 * Measures crowds of players and monsters in the open scene, each benchmark with an iteration
 * setup that prepares its map. With such a setup the library calls the benchmark once per
 * iteration, so each timed call starts from what the setup left. Step is the one frame they share:
 * both managers are updated, then the runtime. Benchmarks of 45 frames divide their time by 45 and
 * so give the cost of a frame.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Client;
using Engine;

/// <summary>A crowd on an open map: a frame in which a hundred players walk, the arrival of two hundred players and monsters at once, and a frame of a
/// fight of thirty against thirty, and one with all that a long fight leaves on the ground.</summary>
[IterationCount(5)]
public class SceneBench
{
    const int Walkers = 100, Half = 100, Fighters = 30;
    const int Things = 250;
    const uint Slime = 2001, Bread = 1001;
    const float Frame = 1f / 45;

    readonly string folder = Directory.CreateTempSubdirectory("scene-bench-").FullName;
    /// <summary>
    /// The fixed seed gives the same jobs, places and goals in each run, so that two runs can be
    /// compared.
    /// </summary>
    readonly Random random = new(3);
    Runtime run = null!;
    IDisposable files = null!;
    /// <summary>
    /// Players and monsters draw from the same counter, so no two of them share an id.
    /// </summary>
    ulong lastId = 1000;

    static ScenePlayerManager Players => ScenePlayerManager.getInstance();
    static SceneNpcManager Npcs => SceneNpcManager.getInstance();

    [GlobalSetup]
    public void Setup()
    {
        (run, files) = OpenScene.Begin(folder);
    }

    /// <summary>
    /// The id is raised before the name is put together, so the two agree: the first role is 1001
    /// and P1001. The upper bounds are exclusive: types are 1 to 4, places 20 to 39.
    /// </summary>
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
        // New goals before each timed second, so that the players have somewhere to go.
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
        // The lists go in through the services that take the server's messages, and no frame
        // follows here: the next one belongs to TwoHundredArrive.
        ScenePlayerService.getInstance().onRoleService(players);
        SceneNpcService.getInstance().onNpcService(monsters);
    }

    [Benchmark]
    public int TwoHundredArrive()
    {
        Step();
        return Players.playerDict.Count + Npcs.monsterObjDict.Count;
    }

    [IterationSetup(Target = nameof(ThirtyAgainstThirty))]
    public void LetThemFight()
    {
        if (Players.playerDict.Count == Fighters && Npcs.monsterObjDict.Count == Fighters) return;
        EmptyTheMap();
        for (int i = 0; i < Fighters; i++)
        {
            Players.AddPlayer(Role(), false);
            Npcs.AddNpc(Monster());
        }
        // One untimed round first, so that what the skills need at their first use isn't charged
        // to the measure.
        Fight();
    }

    /// <summary>A second in which all cast once, at those who stand opposite.</summary>
    [Benchmark(OperationsPerInvoke = 45)]
    public void ThirtyAgainstThirty() => Fight();

    void Fight()
    {
        // Copies, because the frames below may change the dictionaries, and pair i has to stay the
        // same two throughout. Each side needs at least Fighters members, or the index runs out of
        // range.
        var players = Players.playerDict.Values.ToArray();
        var monsters = Npcs.monsterObjDict.Values.ToArray();
        for (int i = 0; i < 45; i++)
        {
            // One pair casts in each of the first 30 frames; the last 15 let the effects go on.
            if (i < Fighters)
            {
                // Four skills by turns for each job: job 2 and i = 5 give 2 * 100 + 1 + 1 = 202.
                uint skill = (uint)(players[i].getJob() * 100 + 1 + i % 4);
                players[i].PlaySkill(skill, monsters[i], 0, 0, (ulong)i + 1);
                monsters[i].PlaySkill(901, players[i], 0, 0, 0);
            }
            MagicManager.getInstance().Update();
            Step();
        }
    }

    readonly List<MapPropActor> things = [];

    [IterationSetup(Target = nameof(ThingsOnTheGround))]
    public void LayThings()
    {
        // The things stay for all iterations; laying them again would double them.
        if (things.Count > 0) return;
        EmptyTheMap();
        for (int i = 0; i < Things; i++)
        {
            var thing = new MapPropActor();
            thing.setMapPropVo(new() { num = 1, dropBagVo = new() { tempId = (uint)i + 1, propId = Bread, x = (ushort)random.Next(20, 40), y = (ushort)random.Next(20, 40) } });
            thing.Load();
            things.Add(thing);
        }
        // Two seconds of frames, so that loading and falling into place stay out of the measure.
        for (int i = 0; i < 90; i++) Step();
    }

    /// <summary>A second in which the camera goes on, and the names of all things with it.</summary>
    [Benchmark(OperationsPerInvoke = 45)]
    public void ThingsOnTheGround()
    {
        var focus = SceneObject.Find("focus")!.Transform;
        for (int i = 0; i < 45; i++)
        {
            // On for 22 frames and back for 23, so that no frame finds the camera's focus at rest.
            focus.Position += new Vector3(i < 22 ? 0.05f : -0.05f, 0, 0);
            Step();
        }
    }

    [GlobalCleanup]
    public void End()
    {
        // The folder goes last, after those that may still hold its files open.
        files.Dispose();
        run.Dispose();
        Directory.Delete(folder, true);
    }
}
