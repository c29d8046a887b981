/*
 * Fills the running game with 300 timed triggers and 200 marked images, then measures one pass
 * over the triggers and one change of a single mark. Setup begins the scene before it touches the
 * player, the managers and the popup canvas. Both measures work on what Setup left there, and End
 * takes it down.
 */
using BenchmarkDotNet.Attributes;
using Client;
using Engine;

/// <summary>What the clock costs in each frame of the second in which it is asked, and a red dot that changes among many.</summary>
public class ActivityBench
{
    const int Activities = 300, Dots = 200;

    readonly string folder = Directory.CreateTempSubdirectory("activity-bench-").FullName;
    Runtime run = null!;
    IDisposable files = null!;
    int value;

    [GlobalSetup]
    public void Setup()
    {
        (run, files) = OpenScene.Begin(folder);
        GameMain.getInstance().m_SelfPlayer.mainData = new() { level = 50 };
        // Spreads the triggers over hours and repeat types: id 7 ends at 17:30 with repeatType 4,
        // id 12 at 10:30 with repeatType 1.
        using (ConfigStreams.UseFolder(folder))
            AutoTriggerManager.getInstance().serializeGameConfig($"<root>{string.Concat(Enumerable.Range(1, Activities).Select(id =>
                $"""<trigger type="3" triggerId="{id}" keepTime="0"><condition minLevel="1" maxLevel="99"/><timeInfo startTime="20240101 10:00:00" endTime="20240101 {10 + id % 12}:30:00" repeatType="{id % 4 + 1}" days="1;3"/></trigger>"""))}</root>");
        AutoTriggerManager.getInstance().tryTrigger();
        var canvas = UIManager.getInstance().GetParentTransform((int)UICanvasType.PopupCanvas)!;
        for (int i = 0; i < Dots; i++)
        {
            var node = new SceneObject($"marked{i}").AddComponent<Image>();
            node.Transform.SetParent(canvas, false);
            GamePromptMarkManager.getInstance().addDynamicLuaPromptMarkCom(node.Transform, "Bench", node.Name, $"Dot{i}", 0, 0);
            GamePromptMarkManager.getInstance().setConditionValue($"Dot{i}", 1);
        }
        for (int i = 0; i < 10; i++) run.Step(1f / 45);
    }

    [Benchmark] public void Triggers() => AutoTriggerManager.getInstance().tryTrigger();

    /// <summary>
    /// Flips between 1 and 0, so that from the second call on the value differs from the one
    /// before; Setup left it at 1, which the first call sends again.
    /// </summary>
    [Benchmark] public void RedDot() => GamePromptMarkManager.getInstance().setConditionValue("Dot7", value ^= 1);

    [GlobalCleanup]
    public void End()
    {
        files.Dispose();
        run.Dispose();
        Directory.Delete(folder, true);
    }
}
