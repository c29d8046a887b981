/*
 * Enters the practice world, opens windows that have a first-time hint, and watches the hint
 * through the guide model and the mask on the guide canvas. Both tests end the guide that runs on
 * arrival before they open the mounts tab, so that the next hint is the one under test.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The practice world's hints to windows that one opens for the first time.</summary>
public class FirstHintTests(BuiltContent content) : EnteringTest(content)
{
    /// <summary>
    /// Mounts and Map are guide numbers; Role and MountsTab choose the window and its tab.
    /// </summary>
    const int Mounts = 21, Map = 22, Role = 2, MountsTab = 3;

    static FunctionGuideModel Guides => FunctionGuideModel.getInstance();
    static UIManager Windows => UIManager.getInstance();

    [Fact]
    public void A_dark_hint_makes_way_for_a_window_that_must_be_answered()
    {
        Launch();
        Enter("go");
        UntilThere();
        Guides.endCurrentGuide(false);
        Windows.ShowMainFrame(Role, MountsTab, 0);
        // Looked up afresh on every call, and a missing mask counts as not dark.
        var dark = () => Windows.GetParentTransform((int)UICanvasType.GuideCanvas)!.GetComponent<HollowOutMask>() is { Enabled: true };
        Until(dark, "the hint to the mounts");
        // Falling opens the Relive window, which has to be answered, so the mask must be off as
        // soon as that window shows.
        Server.Run("kill");
        Until(() => Windows.IsShow("Relive"), "the player has fallen");
        Assert.False(dark());
    }

    [Fact]
    public void A_hint_darkens_all_but_its_button_until_one_rides_and_whoever_skips_it_is_spared_the_next()
    {
        Launch();
        Enter("go");
        UntilThere();
        Guides.endCurrentGuide(false);
        Windows.ShowMainFrame(Role, MountsTab, 0);
        Until(() => Guides.isFunctionGuideing(Mounts, 0), "the hint to the mounts");
        Until(() => Windows.GetParentTransform((int)UICanvasType.GuideCanvas)!.GetComponent<HollowOutMask>() is { Enabled: true }, "it is dark");
        // The hint ends through the real ride button, not through a call to the model.
        Click(Window(UINameDict.UIFrame), "content/MountsPage(Clone)/panel/ride");
        Until(() => !Guides.isFunctionGuideing(), "the player rides");
        Guides.onClearGameData();
        Windows.Show("MapUI");
        Until(() => Guides.isFunctionGuideing(Map, 0), "the hint to the map");
        // True means skipped, where the false above merely ended the guide. Skipping the map's
        // hint must mark the mounts' hint as passed too.
        Guides.endCurrentGuide(true);
        Assert.True(Guides.isFunctionGuidePass(Mounts));
    }
}
