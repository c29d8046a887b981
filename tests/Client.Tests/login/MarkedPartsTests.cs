/*
 * Creates single components on bare objects and checks whether their owner ends up active, or
 * their button usable, under given review flags, levels, functions and times. Add configures each
 * part before it wakes, so the first evaluation already sees the test's values. Later changes
 * reach a part through refresh, setUIElementVisible or a level-up event. The last test reads
 * reported steps from the engine log instead. Player, flags and managers are shared, so each test
 * sets the values it depends on.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Parts of windows that show by review, publisher, level and function, and the steps that they report.</summary>
[Collection("Game")]
public class MarkedPartsTests : WindowTest
{
    /// <summary>
    /// The object is created inactive and switched on only after set has run. A component that
    /// reads its fields on waking would otherwise see the defaults.
    /// </summary>
    static T Add<T>(Action<T> set) where T : Component
    {
        var part = new SceneObject("part") { Active = false }.AddComponent<T>();
        set(part);
        part.Owner.Active = true;
        return part;
    }

    [Fact]
    public void The_publisher_decides_before_the_review()
    {
        // Has visible_Normal false but no publisher enabled, so it must stay visible to the end.
        var idle = Add<SDKSetUIElementVisibleCom>(part => part.visible_Normal = false);
        var part = Add<SDKSetUIElementVisibleCom>(part => (part.androidEnable, part.visible_Verfiying) = (true, false));
        // The three readings are: visible at the start, hidden once the review flag is set and
        // refresh has run, and visible again after setUIElementVisible(true).
        var seen = new List<bool> { part.Owner.Active };
        AppConst.iosVerfiying = true;
        part.refresh();
        seen.Add(part.Owner.Active);
        Ui.setUIElementVisible(true);
        seen.Add(part.Owner.Active);
        Assert.Equal([true, false, true], seen);
        Assert.True(idle.Owner.Active);
    }

    /// <summary>
    /// The part is active when hide and review differ: hide true with review true gives false, and
    /// hide false with review true gives true.
    /// </summary>
    [Theory]
    [InlineData(true, false, true)]
    [InlineData(true, true, false)]
    [InlineData(false, false, false)]
    [InlineData(false, true, true)]
    public void A_review_hides_or_shows(bool hide, bool review, bool active)
    {
        AppConst.iosVerfiying = review;
        Assert.Equal(active, Add<IosVerfiyingDisableCom>(part => part.hide = hide).Owner.Active);
    }

    /// <summary>
    /// A limit of -1 is not checked. Level 35 fails the limit of under 30 but passes 20, and the
    /// part shows, so ExceedPlayerLevel overrules UnderPlayerLevel when both are set.
    /// </summary>
    [Theory]
    [InlineData(25, 30, 20, true)]
    [InlineData(35, 30, 20, true)]
    [InlineData(35, 30, -1, false)]
    [InlineData(15, -1, 20, false)]
    public void The_last_condition_decides(ushort level, int under, int exceed, bool active)
    {
        new SceneObject("game").AddComponent<GameMain>().m_SelfPlayer.setRoleLevel(level);
        var part = Add<GameADCom>(part => (part.UnderPlayerLevel, part.ExceedPlayerLevel) = (under, exceed));
        Steps(2);
        Assert.Equal(active, part.Owner.Active);
    }

    [Fact]
    public void A_part_appears_with_the_level()
    {
        var me = new SceneObject("game").AddComponent<GameMain>().m_SelfPlayer;
        me.setRoleLevel(19);
        var part = Add<GameADCom>(part => part.ExceedPlayerLevel = 20);
        Steps(2);
        Assert.False(part.Owner.Active);
        // The limit is inclusive: 19 hides the part and 20 shows it. The event alone updates it,
        // with no step in between.
        me.setRoleLevel(20);
        EventManager.getInstance().Send(RoleEvent.MAINUSER_LEVELUP);
        Assert.True(part.Owner.Active);
    }

    /// <summary>
    /// Level, function and time must all allow it. Function 0 asks for none, 8 is opened below and
    /// 7 is not, and the last row's time span lies in the past.
    /// </summary>
    [Theory]
    [InlineData(20, 0, "", true)]
    [InlineData(21, 0, "", false)]
    [InlineData(20, 7, "", false)]
    [InlineData(20, 8, "", true)]
    [InlineData(20, 8, """<t startTime="20200101 0:0:0" endTime="20200102 0:0:0" repeatType="0"/>""", false)]
    public void A_part_opens_with_its_function(int level, int function, string time, bool open)
    {
        new SceneObject("game").AddComponent<GameMain>().m_SelfPlayer.setRoleLevel(20);
        DataManager.getInstance().addOpenFunction(8);
        void Set(FunctionOpenCom part) => (part.level, part.functionId, part.checkTimeText) = (level, function, time);
        var shown = Add<FunctionOpenCom>(Set);
        var hidden = Add<FunctionOpenCom>(part =>
        {
            Set(part);
            // With isExclude the same conditions give the opposite result.
            part.isExclude = true;
        });
        Assert.Equal((open, !open), (shown.Owner.Active, hidden.Owner.Active));
        var button = new SceneObject("button") { Active = false }.AddComponent<Button>();
        Set(button.Owner.AddComponent<FunctionOpenCom>());
        // With activeType 1 the result goes to the button's Interactable. It is set while the
        // object is still inactive, before the first evaluation.
        button.GetComponent<FunctionOpenCom>()!.activeType = 1;
        button.Owner.Active = true;
        Assert.Equal(open, button.Interactable);
        // What is missing here comes with an event.
        if (level == 21)
        {
            GameMain.getInstance().m_SelfPlayer.setRoleLevel(21);
            EventManager.getInstance().Send(RoleEvent.MAINUSER_LEVELUP);
            Assert.True(shown.Owner.Active && button.Interactable);
        }
    }

    [Fact]
    public void Each_step_of_a_window_is_reported_once()
    {
        AppConst.getGameManagerNode().AddComponent<NetSystem>();
        var told = new List<string>();
        // Strips the fixed prefix from each log line, which leaves the window's id and the step,
        // as in 3 -- 20.
        void Hear(LogLine line) => told.Add(line.Text.Replace("请求埋点信息", ""));
        EngineLog.Written += Hear;
        var manager = EventTrackingManager.getInstance();
        // Index 1 picks step 20 from the list. It is reported once although onReport runs twice,
        // while the part with isAlwaysRq further down reports its 20 both times.
        var once = new EventTrackingCom { UiId = 3, flagIdx = 1, StepList = [10, 20] };
        once.onReport();
        once.onReport();
        once.flagIdx = 5;
        once.onReport();
        manager.setEventTrackingMsgIndex(3, 0);
        manager.setEventTrackingMsgIndex(3, 7);
        once.onReport();
        new EventTrackingCom { UiId = 3 }.onReport();
        var always = new EventTrackingCom { UiId = 40, flagIdx = 1, StepList = [10, 20], isAlwaysRq = true };
        always.onReport();
        always.onReport();
        // Unhooked before the checks, so that a failing assertion leaves no listener on the shared
        // log event.
        EngineLog.Written -= Hear;
        Assert.Equal(["3 -- 20", "3 -- 10", "3 -- 10", "40 -- 20", "40 -- 20"], told.Where(text => text.Contains(" -- ")));
        Assert.Equal((-1, 3), (manager.getEventTrackingMsg(3), manager.getHashSet(3)!.Count));
    }
}
