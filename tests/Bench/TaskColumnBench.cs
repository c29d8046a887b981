using BenchmarkDotNet.Attributes;
using Client;
using Client.Tests;
using ContentTool;
using Engine;

/// <summary>200 tasks in the column at the screen's side: one of them changes, and all are sorted and drawn again.</summary>
[IterationCount(5)]
public class TaskColumnBench
{
    const uint Branch = 3, Tasks = 200, First = 11;

    readonly string folder = Directory.CreateTempSubdirectory("task-bench-").FullName;
    Runtime run = null!;
    uint done;

    [GlobalSetup]
    public void Setup()
    {
        ContentBuild.Run(new BuildOptions { Content = Path.GetFullPath("content"), Out = folder });
        run = new Runtime(new RuntimeOptions { Folder = Path.Combine(folder, "run") });
        StaticState.Reset();
        ComponentTypes.RegisterAll(typeof(UIManager).Assembly);
        var project = Path.Combine(folder, "Assets");
        WindowBench.Start(Assets.Mount(project), project);
        UIManager.getInstance().Show(UINameDict.Task);
        // One task with as many steps: each looks like the first.
        var steps = TaskManager.getInstance().getMainTaskCfg(First)!.subTaskCfgs;
        for (var i = 2u; i <= Tasks; i++) steps.Add(new() { id = i, name = steps[0].name, npcCfg = steps[0].npcCfg });
        Deliver(new stAddRoleTaskListScriptUserCmd { taskList = [new() { id = First, type = Branch }] });
        Deliver(new stAddRoleTaskElementListScriptUserCmd { taskList = [.. Enumerable.Range(1, (int)Tasks).Select(i => Step((uint)i))] });
        for (var i = 0; i < 60; i++) run.Step(1f / 45);
    }

    static TaskSubVo Step(uint id)
    {
        var step = new TaskSubVo { mainId = First, subId = id, stateInfoList = [new() { state = uint.MaxValue, operate = 0 }], subElementVo = new() };
        step.UpdateState();
        return step;
    }

    static void Deliver(BaseRespond command) => MessageEventsMgr.getInstance().Deliver(command);

    [Benchmark] public void OneChange() => Deliver(new stRefreshOperateRoleTaskElementScriptUserCmd { mainTaskId = First, subTaskId = Tasks / 2, operate = ++done });

    [Benchmark]
    public void OneChangeAndItsFrame()
    {
        OneChange();
        run.Step(1f / 45);
    }

    [GlobalCleanup]
    public void End()
    {
        run.Dispose();
        Directory.Delete(folder, true);
    }
}
