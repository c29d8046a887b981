using BenchmarkDotNet.Attributes;
using Client;
using Client.Tests;
using ContentTool;
using Engine;
using Practice;

/// <summary>
/// The whole game, played by itself against the practice server: one minute after the other of an automatic battle in the field. Together they
/// are an hour, which has to end with the objects, handlers and pools of its first minutes.
/// </summary>
[WarmupCount(0), IterationCount(60)]
public class FightBench
{
    const int Settled = 10, Hour = 60;
    const uint Bag = 1;
    const float Frame = 0.1f;

    readonly string folder = Directory.CreateTempSubdirectory("fight-bench-").FullName;
    Runtime run = null!;
    PracticeServer server = null!;
    int minutes;
    Amounts first;
    Dictionary<string, int> heardFirst = [], seenFirst = [];

    record struct Amounts(int Objects, int Handlers, int Pooled, long Megabytes);

    static MainPlayer Self => GameMain.getInstance().m_SelfPlayer;

    [GlobalSetup]
    public void Setup()
    {
        ContentBuild.Run(new BuildOptions { Content = Path.GetFullPath("content"), Out = folder });
        server = PracticeServer.Start(new PracticeOptions { Folder = Path.Combine(folder, "server"), WebFolder = Path.Combine(folder, "web"), Stepped = true });
        run = new Runtime(new RuntimeOptions { Folder = Path.Combine(folder, "run"), StreamingFolder = Path.Combine(folder, "app") });
        StaticState.Reset();
        StartOptions.Parse(["--assets", Path.Combine(folder, "Assets")]).Start();
        foreach (var route in server.Routes) Routes.Add(route);
        Until(() => UIManager.getInstance().IsShow(UINameDict.LoginUI) && Login("enterGame/onClick").Owner.ActiveInScene);
        Login("enterGame/InputAccountName").GetComponent<InputField>()!.Value = "go";
        Login("enterGame/enter").GetComponent<Button>()!.OnPointerClick(new());
        Until(() => IsOn(100));
        server.Run("level 20");
        server.Run("map 101 96 140");
        Until(() => IsOn(101));
        Self.changeAutoAttackState();
    }

    static Transform Login(string path) => UIManager.getInstance().getUiGameObjectByName(UINameDict.LoginUI)!.Transform.Find(path)!;

    static bool IsOn(uint map) => GameMain.getInstance().OrNull()?.currMapVo?.mapId == map && Self.isLoaded() && !DataManager.getInstance().m_isSceneLoading;

    // Other threads load and answer meanwhile.
    void Until(Func<bool> condition)
    {
        while (!condition())
        {
            Step(0.01f);
            Thread.Sleep(10);
        }
    }

    void Step(float seconds)
    {
        run.Step(seconds);
        server.Step(seconds);
    }

    [Benchmark]
    public void Minute()
    {
        // What a full bag leaves on the ground would count as left behind.
        foreach (var item in PropManager.getInstance().getPropListValueByGridType(Bag) ?? []) new rqSellObjectCmd { propThisId = item.thisId }.SendCmd();
        for (int i = 0; i < 60 / Frame; i++) Step(Frame);
        if (++minutes == Settled) (first, heardFirst, seenFirst) = (Count(), EventManager.getInstance().Listening, Seen());
        if (minutes != Hour) return;
        var last = Count();
        // Who happens to stand around makes a difference of some bodies.
        if (last.Objects > first.Objects * 1.1 || last.Handlers > first.Handlers + 5 || last.Pooled > first.Pooled + 30 || last.Megabytes > first.Megabytes + 10)
            Fail($"An hour of fighting leaves something behind: {first} has become {last}. New handlers: {New(EventManager.getInstance().Listening, heardFirst)}; new objects: {New(Seen(), seenFirst)}");
        if (Self.isDeath() || !Self.isAutoAttacking()) Fail("The fight has ended by itself");
    }

    static Dictionary<string, int> Seen() => Objects.FindAll<Transform>(true).CountBy(one => one.Name).ToDictionary();

    static string New(IReadOnlyDictionary<string, int> now, Dictionary<string, int> before) => string.Join(", ",
        from one in now
        let more = one.Value - before.GetValueOrDefault(one.Key)
        where more > 0
        orderby more descending
        select $"{one.Key} {more}");

    // A measure that fails is reported without its reason, and isn't asked to clean up. The next ones want a game of their own.
    void Fail(string why)
    {
        System.Console.Error.WriteLine(why);
        End();
        throw new InvalidOperationException(why);
    }

    static Amounts Count() => new(Objects.FindAll<Transform>(true).Length, EventManager.getInstance().Listening.Values.Sum(),
        GamePoolManager.getInstance().getAssetCount(), GC.GetTotalMemory(true) >> 20);

    [GlobalCleanup]
    public void End()
    {
        run.Dispose();
        server.Dispose();
        Directory.Delete(folder, true);
    }
}
