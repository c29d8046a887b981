/*
 * Starts a dance from the page of looks, counts the server's messages about it and ends it with a
 * step; then a robot dances, to check how another player's dance appears here. The server's log
 * tells what was sent, and the players' animation states tell what is shown.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The dances of the practice world, chosen on the page of looks.</summary>
public class DanceTests(BuiltContent content) : EnteringTest(content)
{
    [Fact]
    public void Everybody_sees_a_dance_until_the_dancer_takes_a_step()
    {
        const int roleFrame = 2, looks = 1;
        Launch();
        Enter("go");
        UntilThere();
        UIManager.getInstance().ShowMainFrame(roleFrame, looks, 0);
        // Looked up anew at each call and null until the frame and its page exist, so Until can
        // poll it.
        Transform? Page() => UIManager.getInstance().getUiGameObjectByName(UINameDict.UIFrame)?.FindAllBelow<UIFrameElementBase>()
            .FirstOrDefault(page => page.Owner.Name.StartsWith("LooksPage", StringComparison.Ordinal))?.Transform;
        Until(() => Page()?.Owner.ActiveInScene == true, "the page of looks is open");
        Click(Page()!, "panel/dance2");
        int Told() => Server.Log.Frames.Count(frame => frame is { FromClient: false, Key: "13/4" });
        Until(() => Told() == 1 && Own.isAttacking(), "the dance begins");
        // Waits for the second and then the third such message, asserting at each poll that the
        // dance hasn't broken off in between.
        for (int told = 2; told < 4; told++)
            Until(() =>
            {
                Assert.True(Own.isDanceing() && Own.isAttacking(), "the dancer stands still");
                return Told() == told;
            }, "all are told of the dance again and again");
        Input.FeedKey(KeyCode.W, true);
        Until(() => !Own.isDanceing() && Own.avatarAni!.getCurAniState() == LoopAnimationState.Loop_Run, "a step ends it");
        Input.FeedKey(KeyCode.W, false);

        Server.Run("robot Dan");
        Until(() => ScenePlayerManager.getInstance().getPlayerByName("Dan")?.isLoaded() == true, "another dancer is there");
        Server.Run("cast Dan 821");
        Until(() => ScenePlayerManager.getInstance().getPlayerByName("Dan")!.avatarAni!.getCurAniState() == LoopAnimationState.Loop_Skill, "one sees him dance");
        // Only complaints of level Error fail the test.
        Assert.DoesNotContain(Complaints, line => line.Level == LogLevel.Error);
    }
}
