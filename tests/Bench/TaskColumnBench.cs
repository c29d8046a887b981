using BenchmarkDotNet.Attributes;
using Client;
using Engine;

/// <summary>200 tasks in the column at the screen's side: one of them changes, and all are sorted and drawn again.</summary>
[IterationCount(5)]
public class TaskColumnBench : WindowMeasure
{
    const uint Branch = 3, Tasks = 200, First = 11;

    uint done;

    [GlobalSetup]
    public void Setup()
    {
        Begin();
        UIManager.getInstance().Show(UINameDict.Task);
        // One task with as many steps: each looks like the first.
        var steps = TaskManager.getInstance().getMainTaskCfg(First)!.subTaskCfgs;
        for (var i = 2u; i <= Tasks; i++) steps.Add(new() { id = i, name = steps[0].name, npcCfg = steps[0].npcCfg });
        Deliver(new stAddRoleTaskListScriptUserCmd { taskList = [new() { id = First, type = Branch }] });
        Deliver(new stAddRoleTaskElementListScriptUserCmd { taskList = [.. Enumerable.Range(1, (int)Tasks).Select(i => Step((uint)i))] });
        Step(60);
    }

    static TaskSubVo Step(uint id)
    {
        var step = new TaskSubVo { mainId = First, subId = id, stateInfoList = [new() { state = uint.MaxValue, operate = 0 }], subElementVo = new() };
        step.UpdateState();
        return step;
    }

    [Benchmark] public void OneChange() => Deliver(new stRefreshOperateRoleTaskElementScriptUserCmd { mainTaskId = First, subTaskId = Tasks / 2, operate = ++done });

    [Benchmark]
    public void OneChangeAndItsFrame()
    {
        OneChange();
        Step();
    }
}
