using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The tasks of the practice world, played with nothing but taps on the task and on the answers of a dialogue.</summary>
public class TaskChainTests(BuiltContent content) : EnteringTest(content)
{
    const uint LastOfChain = 4;

    static TaskManager Tasks => TaskManager.getInstance();
    static UIManager Windows => UIManager.getInstance();

    protected override string Situation => $"main {Tasks.GetCurrentMainTaskMainId()}.{Tasks.GetCurrentSubTaskMainId()} at {Own.GetGridPos()} of {GameMain.getInstance().currMapVo?.mapId}; {base.Situation}";

    // The answer presses itself when nobody does; nobody waits for that here.
    static void Talk()
    {
        if (!Windows.IsShow(UINameDict.VisitNpc)) return;
        Window(UINameDict.VisitNpc).Find("bottomImg")!.GetComponent<EventTriggerListener>()!.OnPointerClick(new());
    }

    [Fact]
    public void One_tap_after_the_other_leads_from_the_square_to_the_boss_and_back()
    {
        Launch();
        Enter("go");
        UntilThere();
        var seen = new List<(uint Main, uint Step)>();
        int idle = 0;
        int frames = 0;
        Until(() =>
        {
            if (frames++ % 450 == 0) File.AppendAllText("/tmp/chain.txt", $"{DateTime.Now:T} {frames / 45} taps {taps} {Clip} {Windows.IsShow(UINameDict.VisitNpc)} {Own.getElementBaseVo()?.hp} col={Windows.IsShow(UINameDict.CollectionUI)} gathers={Server.Log.Frames.Count(f => f.Key == "32/54")} sel={World.getInstance().curSelAvatar?.getName()} {Situation}\n");
            (uint, uint) now = (Tasks.GetCurrentMainTaskMainId(), Tasks.GetCurrentSubTaskMainId());
            if (seen.Count == 0 || seen[^1] != now) seen.Add(now);
            Talk();
            bool rests = !Windows.IsShow(UINameDict.VisitNpc) && !Own.isMoving() && !Own.isGathering() && !Own.ChcekAutoAttackState(AutoAttackTarget.EAutoAttackState.AutoAttack);
            idle = rests ? idle + 1 : 0;
            if (idle == 90) (idle, taps) = (0, taps + 1);
            if (idle == 0 && rests) Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
            return now.Item1 == 0 && seen.Count > 1 || frames > 45 * 600;
        }, "the chain is done", 400);
        Assert.Fail(string.Join(" ", seen) + " taps " + taps + Situation);
    }

    static string Clip => AniNameMgr.GetNameFromHash(Own.avatarAni!.getCurAniHasId());
    int taps;
}
