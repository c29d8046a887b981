/*
 * Drives the function bar with a level and a server time set by hand, without a real server.
 * OpenBar has to come first in a test, since it sets the level and starts the script that shows
 * the bar; At then moves the clock and tells listeners about it. The tests read button numbers,
 * menus, panels and countdowns from the scene. They share singletons, and xUnit runs the tests of
 * one collection one after another.
 */
using System.Globalization;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The function bar of the practice world.</summary>
[Collection("Game")]
public class FunctionBarTests(BuiltContent content) : ScriptedWindowTest(content), IClassFixture<BuiltContent>
{
    /// <summary>
    /// The path lacks its last digit; callers append 1, 2 or 3 for the row.
    /// </summary>
    const string Row = "TopRightGroup/GroupParent/Group";

    static DataManager Data => DataManager.getInstance();

    /// <summary>
    /// Opening takes two stages: the request alone must leave the bar closed, and it appears only
    /// after the script manager has begun.
    /// </summary>
    void OpenBar(ushort level)
    {
        me.setRoleLevel(level);
        TopFunctionManager.getInstance().OpenTopFunction();
        Steps(3);
        Assert.False(ui.IsOpen(UINameDict.TopFunction));
        new ScriptManager("functionOpenManager").Call("begin");
        Steps(5);
    }

    /// <summary>The numbers of the buttons that one can see in a group.</summary>
    string Seen(string group) => string.Join(' ', Node(UINameDict.TopFunction, group).Transform.Children
        .Select(child => child.GetComponent<TopBtnCom>()).Where(button => button is { Owner.ActiveInScene: true }).Select(button => button!.getButtonDataID()));

    /// <summary>
    /// Searches hidden buttons too, so a folded one can be clicked; Single throws if the number is
    /// missing or occurs twice.
    /// </summary>
    TopBtnCom Button(int id) => ui.getUiGameObjectByName(UINameDict.TopFunction)!.FindAllBelow<TopBtnCom>(true).Single(button => button.getButtonDataID() == id);

    void Click(int id) => Button(id).OnPackageBtnClick(Button(id).Owner);

    /// <summary>
    /// The order matters: cached results of time checks are dropped after the clock is set and
    /// before the event, or listeners would judge by the old time.
    /// </summary>
    static void At(DateTime time)
    {
        Data.setTestCurServerTime(time.ToString("yyyyMMdd HH:mm:ss", CultureInfo.InvariantCulture));
        CheckTimeVo.ClearCheckResultInfo();
        EventManager.getInstance().Send(SceneEvent.SERVER_SYN_TIME);
    }

    [Fact]
    public void Functions_join_the_bar_with_the_level_and_fold_away()
    {
        OpenBar(1);
        Assert.Equal(("900 901", ""), (Seen(Row + 1), Seen(Row + 2)));
        me.setRoleLevel(10);
        // Setting the level is not enough for the bar; this event makes it look again.
        EventManager.getInstance().Send(RoleEvent.MAINUSER_LEVELUP);
        Assert.Equal(("900 901 902", "903 907"), (Seen(Row + 1), Seen(Row + 2)));
        Press(UINameDict.TopFunction, "TopRightBtn");
        // Thirty steps let the folding finish before the rows are read.
        Steps(30);
        Assert.Equal("903 904 905 907 908", Seen(Row + 2));
        Press(UINameDict.TopFunction, "TopRightBtn");
        Steps(30);
        Assert.Equal(("900 901 902", ""), (Seen(Row + 1), Seen(Row + 2)));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_lower_panel_takes_the_place_of_the_skills()
    {
        OpenBar(1);
        var panel = (RectNode)Node(UINameDict.TopFunction, "LeftDownGroup").Transform;
        // The resting position is kept, so the test needs no fixed coordinate and can check that
        // the panel returns exactly there.
        var hidden = panel.AnchoredPosition.X;
        Press(UINameDict.TopFunction, "LeftDownBtn");
        Steps(40);
        Assert.True(panel.AnchoredPosition.X < hidden);
        Assert.Equal("904 905 908", Seen(Row + 2));
        // A click on the ground must put the panel away and empty the second row again.
        EventManager.getInstance().Send(MoveEvent.CLICK_MOVE_TERRAIN);
        Steps(40);
        Assert.Equal(hidden, panel.AnchoredPosition.X);
        Assert.Equal("", Seen(Row + 2));
    }

    [Fact]
    public void A_group_offers_what_is_open_now()
    {
        OpenBar(1);
        Press(UINameDict.TopFunction, "TopRightBtn");
        // At nine only the first entry is within its hours; at thirteen the second, the hunt,
        // joins it.
        At(new(2024, 1, 1, 9, 0, 0));
        Assert.Equal("childBtn_1", Offered(905, "btnGroup1"));
        // Offered has already clicked this button, so this click closes the menu and the next
        // Offered opens it under the new time.
        Click(905);
        At(new(2024, 1, 1, 13, 0, 0));
        Assert.Equal("childBtn_1 childBtn_2", Offered(905, "btnGroup1"));
        Assert.Equal("Hunt", Group().Part<Text>("btnGroup1/childBtn_2/caption")!.Value);
        Click(905);
        Assert.Equal("childBtn_1 childBtn_2", Offered(904, "btnGroup0"));
        Group().Part<Button>("btnGroup0/childBtn_2")!.Click();
        Steps(3);
        Assert.True(ui.IsOpen("Notes"));
        // Choosing an entry opens its window and must also put the menu away.
        Assert.False(Group().Active);
        Assert.Empty(Errors);

        SceneObject Group() => TopFunctionManager.getInstance().childBtnGroupCom!.Owner;

        // Clicks the button first, then names only the entries that are visible, so the answer
        // depends on whether the menu was closed before.
        string Offered(int button, string list)
        {
            Click(button);
            return string.Join(' ', Group().Transform.Find(list)!.Children.Where(entry => entry.Owner.ActiveInScene).Select(entry => entry.Name));
        }
    }

    [Fact]
    public void The_back_key_closes_a_menu_before_it_asks_whether_to_quit()
    {
        OpenBar(1);
        Press(UINameDict.TopFunction, "TopRightBtn");
        new SceneObject("back").GetOrAdd<CheckBackApp>();
        // Three different kinds of menu: a group of the bar, the menu at a player and the lower
        // panel.
        Action[] menus = [() => Click(904), AtAPlayer, () => Press(UINameDict.TopFunction, "LeftDownBtn")];
        foreach (var open in menus)
        {
            open();
            Steps(2);
            // Exactly one open menu also proves that the previous round left none behind.
            Assert.Equal(1, ui.OpenMenus);
            Back();
            Assert.Equal((0, false), (ui.OpenMenus, ui.isMessageBoxShowing()));
        }
        // What the panel has opened closes first.
        Press(UINameDict.TopFunction, "LeftDownBtn");
        Open("Notes");
        Back();
        // The first press takes only Notes; the panel still counts as one open menu. The second
        // press closes the panel, and the third finds nothing left and asks.
        Assert.Equal((1, false, false), (ui.OpenMenus, ui.IsOpen("Notes"), ui.isMessageBoxShowing()));
        Back();
        Back();
        Assert.True(ui.isMessageBoxShowing());

        // The menu is emptied before it is filled, so no entries of an earlier use remain.
        void AtAPlayer()
        {
            ui.m_popMenuUI!.clearMenuState();
            ui.m_popMenuUI.addMenu("Bo", 0, [PopMenuType.WATCH]);
            ui.m_popMenuUI.showMenu(new(300, 400, 0), 0, 0);
        }

        // The key is released as well, so that the next call is a new press and not one held down.
        void Back()
        {
            Input.FeedKey(KeyCode.Escape, true);
            Steps(2);
            Input.FeedKey(KeyCode.Escape, false);
            Steps(2);
        }
    }

    [Fact]
    public void Red_dots_go_when_their_reason_goes()
    {
        OpenBar(1);
        Assert.False(IsMarked());
        GamePromptMarkManager.getInstance().setConditionValue("RoleHasGrown", 1);
        Steps(2);
        Assert.True(IsMarked());
        GamePromptMarkManager.getInstance().setConditionValue("RoleHasGrown", 0);
        // No steps are run here: the dot must vanish at once when the value falls to 0, while its
        // appearance may take two steps.
        Assert.False(IsMarked());

        // A dot that was never created and one that is hidden both count as unmarked.
        bool IsMarked() => Button(900).btnTran!.Find("gamePromptMarkImg(Clone)") is { Owner.ActiveInScene: true };
    }

    /// <summary>Half an hour at a time, from the last days of a year into the next one.</summary>
    [Fact]
    public void A_week_of_activities_keeps_its_hours()
    {
        OpenBar(1);
        var wrong = new List<string>();
        // Samples fall at quarter past and quarter to, never on the hour at which something starts
        // or ends. Seven days of 48 samples make 336 checks, across the change of year.
        for (var time = new DateTime(2024, 12, 28, 0, 15, 0); time < new DateTime(2025, 1, 4); time = time.AddMinutes(30))
        {
            At(time);
            int hour = time.Hour, day = (int)time.DayOfWeek;
            var fair = day is 0 or 6 && hour is >= 10 and < 18;
            // Worked out independently of the game. On Monday at 20:15 the evening activity and
            // the one for Monday, Wednesday and Friday give 2; on Saturday at 12:15 noon and the
            // fair give 2 as well.
            var running = (hour is 12 or 13 ? 1 : 0) + (hour is >= 18 and < 22 ? 1 : 0) + (day is 1 or 3 or 5 && hour == 20 ? 1 : 0) + (fair ? 1 : 0);
            var count = new ScriptManager("timeIngActiveManager").Number("getTimeingActivities");
            // Mismatches are gathered, so a failure lists every wrong half hour instead of the
            // first.
            if (count != running || Seen(Row + 3) != (fair ? "910" : "")) wrong.Add($"{time:ddd HH:mm}: {count} and not {running}, {Seen(Row + 3)}");
        }
        Assert.Empty(wrong);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_timed_activity_counts_down_and_takes_the_place_of_the_tasks()
    {
        const string buttons = "timeIngActiveTopBtnUI", panels = "LeftCenterSideBar";
        OpenBar(12);
        // Four minutes before noon, so the countdown to the start reads 03:5x once a second has
        // gone by.
        At(new(2024, 1, 2, 11, 56, 0));
        Open(UINameDict.Task, buttons);
        Assert.StartsWith("03:5", Word(buttons, "item(Clone)/timeText"));
        // As after a machine has slept.
        At(new(2024, 1, 2, 12, 30, 0));
        // A single step must be enough: the remaining time has to come from the clock and not from
        // counting steps. From 12:30 to 14:00 is an hour and a half, which soon reads 01:2x.
        Steps(1);
        Assert.StartsWith("01:2", Word(buttons, "item(Clone)/timeText"));
        Press(buttons, "item(Clone)/icon_btn");
        Steps(3);
        Assert.Equal((panels, "Wolf hunt"), (Shown(panels, UINameDict.Task), Word(panels, "tabGroup/dungeon/selectImg/Text")));
        Assert.StartsWith("01:2", Word(panels, "content/ActivityPanel(Clone)/time"));
        // One second past the end the panel must give the place back to the tasks.
        At(new(2024, 1, 2, 14, 0, 1));
        Steps(3);
        Assert.Equal(UINameDict.Task, Shown(panels, UINameDict.Task));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_small_map_shows_how_near_the_hunted_are_as_long_as_the_hunt_goes_on()
    {
        OpenBar(12);
        // The map number 101 sits above the low twelve bits of the id.
        GameMain.getInstance().currMapVo = new() { mapTempId = 101 << 12, tileCol = 200, tileRow = 200 };
        Open("MiniMap");
        // Read anew at each call, because the circles change with the hunt.
        float Width(int circle) => ((RectNode)Node("MiniMap", "miniMain/bkImg/mapImg/circleCenter/circle" + circle).Transform).Width;
        At(new(2024, 1, 2, 12, 30, 0));
        Assert.True(Width(2) > Width(1) && Width(1) > 0, $"{Width(2)}, {Width(1)}");
        At(new(2024, 1, 2, 14, 0, 1));
        Steps(2);
        // Width 0 is how a circle disappears once the hunt is over.
        Assert.Equal((0, 0), (Width(1), Width(2)));
        Assert.Empty(Errors);
    }
}
