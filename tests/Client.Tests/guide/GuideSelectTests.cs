/*
 * Points the hint at a control's window, lays other windows over it, and checks that the hint
 * withdraws while covered and returns afterwards.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The hint that points to a control.</summary>
[Collection("Game")]
public class GuideSelectTests(BuiltContent content) : ScriptedWindowTest(content), IClassFixture<BuiltContent>
{
    const string Cover = "Notes", Question = "Stall";

    /// <summary>
    /// Hidden means faded, not closed: the hint must be fully opaque and also take presses.
    /// </summary>
    bool HintShows => ui.getUiGameObjectByName(UINameDict.GuideSelect)!.GetComponent<FadeGroup>() is { Alpha: 1, TakesHits: true };

    void PointTo(string window)
    {
        ui.Show(UINameDict.GuideSelect, new GuideSelectVo { targetTransform = (RectNode)ui.getUiGameObjectByName(window)!.Transform });
        Steps(3);
    }

    [Fact]
    public void A_hint_steps_aside_for_the_window_that_covers_its_control()
    {
        const int hintOfTheMap = 22;
        // Marks the map's own hint as passed, so that it can't interfere with the one shown here.
        FunctionGuideModel.getInstance().setFunctionGuidePass(hintOfTheMap);
        Open(UINameDict.Console);
        PointTo(UINameDict.Console);
        Assert.True(HintShows);
        Open(Cover);
        Assert.False(HintShows);
        ui.Close(Cover);
        Steps(3);
        Assert.True(HintShows);
        Open(Cover);
        // Aimed at the covering window itself, the hint must show, because its target is now on
        // top.
        PointTo(Cover);
        Assert.True(HintShows);
        // A window that hides no others covers what lies on the same canvas too.
        Open(Question);
        Assert.False(HintShows);
        Assert.Empty(Complaints);
    }
}
