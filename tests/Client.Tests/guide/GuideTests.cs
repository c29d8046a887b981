/*
 * Runs the guide model on small configurations written in the tests, with two plain buttons as
 * targets. Configure loads the guides, opening a window sends the event that triggers one, and
 * presses move it on. Handlers added in the constructor write starts, ends and operations into one
 * list, so the tests can check their order as a single text.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The guide through the interface, with two buttons to press and a server that is only written to.</summary>
[Collection("Game")]
public class GuideTests : GameTest
{
    readonly List<string> events = [];
    readonly SceneObject first, second;

    static FunctionGuideModel Guides => FunctionGuideModel.getInstance();

    public GuideTests()
    {
        // The guide writes to the server, so the network component must exist, though nobody
        // answers.
        AppConst.getGameManagerNode().GetOrAdd<NetSystem>();
        (first, second) = (Button("first"), Button("second"));
        // Gives entries such as start7, end7 or opt4. An operation is known by its data, the other
        // two by the end of the event's name.
        foreach (var name in new[] { "FUNCTION_GUIDE_START", "FUNCTION_GUIDE_END", "EXECUTE_OPT" })
            EventManager.getInstance().Add(name, (_, data) =>
            {
                events.Add(data is CommonOptVo operation ? "opt" + operation.optType : (name.EndsWith("END") ? "end" : "start") + data);
                return true;
            });
    }

    /// <summary>
    /// The guide finds its targets by name, so the name given here must match targetWindowName in a
    /// step.
    /// </summary>
    static SceneObject Button(string name)
    {
        var button = new SceneObject(name, typeof(RectNode));
        button.AddComponent<Button>();
        return button;
    }

    /// <summary>
    /// Writes the configuration and reads it back, so the tests use guides that went through both
    /// directions. The folder is redirected only until the method returns.
    /// </summary>
    void Configure(string guides)
    {
        using var folder = ConfigStreams.UseFolder(Folder);
        Guides.serializeConfig($"<root>{guides}</root>");
        Guides.unSerializeConfig();
    }

    static void Open(string window) => EventManager.getInstance().Send(UIEvent.WIN_OPEN, window);
    /// <summary>
    /// Does nothing if the button has no listener, which is how a press on a control that isn't
    /// awaited can pass without effect.
    /// </summary>
    static void Press(SceneObject target) => target.GetComponent<EventTriggerListener>()?.OnPointerClick(new());

    /// <summary>
    /// Builds a number of equal steps as XML; clicks is how many presses one step takes.
    /// </summary>
    static string Steps(int count, string target = "first", int clicks = 1) =>
        string.Concat(Enumerable.Repeat($"""<step targetWindowName="{target}" needClickTime="{clicks}" showMask="0"/>""", count));

    [Fact]
    public void Each_press_on_the_named_control_is_a_step_and_the_last_one_ends_the_guide()
    {
        // Three steps: first, first, and second with two presses. The early press on second
        // doesn't count, the two on first lead to step 2, one on second leaves it there, and the
        // next ends the guide.
        Configure($"""<guide id="7" triggerType="2" triggerCondition="Shop" minPassStep="3">{Steps(2)}{Steps(1, "second", 2)}</guide>""");
        Open("Bag");
        Assert.False(Guides.isFunctionGuideing());
        Open("Shop");
        Press(second);
        Press(first);
        Assert.True(Guides.isFunctionGuideing(7, 1));
        Press(first);
        Press(second);
        Assert.True(Guides.isFunctionGuideing(7, 2));
        Press(second);
        Assert.Equal("start7 end7", string.Join(' ', events));
        // A guide that was completed must not start again.
        Open("Shop");
        Assert.False(Guides.isFunctionGuideing());
    }

    [Fact]
    public void A_skipped_guide_takes_its_group_along_and_runs_its_operations_once()
    {
        // The second guide shares a group with the first. The operation with time 9 would
        // otherwise wait, but skipping runs it at once.
        Configure($"""
            <guide id="1" triggerType="2" triggerCondition="Shop" minPassStep="5">{Steps(5)}<skipOpt type="4"/><timeOutOpt time="9" type="5"/></guide>
            <guide id="2" triggerType="2" triggerCondition="Bag" minPassStep="5">{Steps(1)}</guide><funGroup>1,2</funGroup>
            """);
        Open("Shop");
        Guides.endCurrentGuide(true);
        Open("Bag");
        // Start2 is missing although Bag was opened, and the operations come after the end, once
        // each.
        Assert.Equal("start1 end1 opt4 opt5", string.Join(' ', events));
        Assert.True(Guides.isFunctionGuidePass(2));
    }

    [Fact]
    public void A_missing_control_is_waited_for_but_not_for_long()
    {
        Configure($"""<guide id="1" triggerType="2" triggerCondition="Shop" minPassStep="1">{Steps(1, "third")}</guide><guide id="2" triggerType="2" triggerCondition="Bag" minPassStep="1">{Steps(1, "fourth")}</guide>""");
        Open("Shop");
        Pass(2);
        // The button appears only after two seconds of waiting, and a tenth of a second is enough
        // for the guide to find it.
        var third = Button("third");
        Pass(0.1f);
        Press(third);
        Assert.Equal("start1 end1", string.Join(' ', events));
        Open("Bag");
        // The fourth control never comes: the guide still waits after about 2.5 seconds and has
        // given up after about 3.5.
        Pass(2.5f);
        Assert.True(Guides.isFunctionGuideing());
        Pass(1);
        Assert.Equal("start1 end1 start2 end2", string.Join(' ', events));
    }

    /// <summary>
    /// Advances time in slices of a tenth and updates the guides by hand after each one.
    /// </summary>
    void Pass(float seconds)
    {
        for (; seconds > 0; seconds -= 0.1f)
        {
            // The number as second argument selects the inherited Steps, not the one here that
            // builds XML.
            Steps(1, 0.1f);
            Guides.Update();
        }
    }

    [Fact]
    public void The_next_role_begins_without_the_guide_of_the_last_one()
    {
        Configure($"""<guide id="1" triggerType="2" triggerCondition="Shop" minPassStep="2">{Steps(2, clicks: 2)}</guide>""");
        Open("Shop");
        // One of the two presses for step 0. If clearing kept it, the single press further down
        // would complete the step and the last check would fail.
        Press(first);
        Guides.onClearGameData();
        Assert.False(Guides.isFunctionGuideing());
        Open("Shop");
        Press(first);
        Assert.True(Guides.isFunctionGuideing(1, 0));
    }

    [Fact]
    public void Whoever_hears_of_the_end_may_start_the_next_guide()
    {
        Configure($"""<guide id="1" triggerType="2" triggerCondition="Shop" minPassStep="1">{Steps(1)}</guide><guide id="2" triggerType="1000" minPassStep="1">{Steps(1)}</guide>""");
        EventManager.getInstance().Add("FUNCTION_GUIDE_END", (_, id) =>
        {
            // Starts guide 2 while the end of guide 1 is still being announced. Cleaning up after
            // guide 1 must not wipe out its successor.
            if (id is 1) Guides.triggerFunctionGuide(2, true);
            return true;
        });
        Open("Shop");
        Press(first);
        Assert.True(Guides.isFunctionGuideing(2, 0));
    }
}
