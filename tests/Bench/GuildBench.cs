using BenchmarkDotNet.Attributes;
using Client;
using Client.Tests;
using ContentTool;
using Engine;

/// <summary>A guild of 500: its member list arrives, is sorted and shown on the open page.</summary>
[IterationCount(5)]
public class GuildBench
{
    const int Members = 500, Guild = 7, MemberPage = 1;
    const float Frame = 1f / 45;

    readonly string folder = Directory.CreateTempSubdirectory("guild-bench-").FullName;
    Runtime run = null!;
    uint changes;

    [GlobalSetup]
    public void Setup()
    {
        ContentBuild.Run(new BuildOptions { Content = Path.GetFullPath("content"), Out = folder });
        run = new Runtime(new RuntimeOptions { Folder = Path.Combine(folder, "run") });
        StaticState.Reset();
        ComponentTypes.RegisterAll(typeof(UIManager).Assembly);
        var project = Path.Combine(folder, "Assets");
        WindowBench.Start(Assets.Mount(project), project);
        Step(60);
        GameMain.getInstance().m_SelfPlayer.roleVo!.dwGuildID = 1;
        Deliver(new stGuildBaseInfoCmd { guildBaseInfo = new() { guildName = "Lanterns", masterName = "Ann" } });
        UIManager.getInstance().ShowMainFrame(Guild, MemberPage, 0);
        Step(60);
        MembersChange();
        Step(60);
        if (GuildManager.getInstance().memberList.Count != Members || !UIManager.getInstance().IsShow(UINameDict.UIFrame))
            throw new InvalidOperationException("the members don't show");
    }

    void Step(int frames)
    {
        for (var i = 0; i < frames; i++) run.Step(Frame);
    }

    static void Deliver(BaseRespond command) => MessageEventsMgr.getInstance().Deliver(command);

    [Benchmark]
    public void MembersChange()
    {
        changes++;
        Deliver(new stGuildMemberListCmd
        {
            memberList = [.. Enumerable.Range(0, Members).Select(i => new GuildMemberVo
            {
                tempID = (ulong)i + 1, memberName = "Member " + i, level = (ushort)(1 + (i * 37 + changes) % 90), byOnline = (byte)((i + changes) % 2),
            })],
        });
        run.Step(Frame);
    }

    [Benchmark] public void FrameWithTheMembers() => run.Step(Frame);

    [GlobalCleanup]
    public void End()
    {
        run.Dispose();
        Directory.Delete(folder, true);
    }
}
