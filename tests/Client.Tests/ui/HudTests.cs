/*
 * Opens the scripted windows against the practice world and checks what they show, how they make
 * room for one another and how they answer events and input. The tests open windows by name with
 * Open, change the player in me or send an event, let frames pass with Steps and read texts and
 * nodes back by window and path. Errors gathers what went wrong in scripts, so a test that ends
 * with it empty also proves that none of them failed silently. BuiltContent is made once and
 * shared by the tests of the class.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The scripted windows of the practice world, with their templates, scripts and bindings.</summary>
[Collection("Game")]
public class HudTests(BuiltContent content) : ScriptedWindowTest(content), IClassFixture<BuiltContent>
{
    static readonly string[] hud =
    [
        "HeadUI", "SkillControl", "Console", "chat/chatMiniUI", "netMsgTip", "chat/gameTVMsg", "chat/ActiveMsg", "chat/specialTvMsg", "chat/popupTvMsg",
        "chat/hintMsg", "timeIngActiveTopBtnUI", "RoleSculptChangeBtnsUI", "LoadMapHint", "LowConsumptionStateUI", "MiniMap",
    ];

    [Fact]
    public void All_windows_of_the_game_open_at_once()
    {
        Open(hud);
        Assert.Equal(string.Join(' ', hud), Shown(hud));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Every_bound_window_opens()
    {
        string[] bound = [.. DataManager.getInstance().popUIElementList!.Select(binding => binding.uiName).Where(name => name != UINameDict.UIFrame)];
        // These show a certain thing or person and have none here, so they must not stay open.
        string[] aboutSomething = [UINameDict.SelectTargetInfo, "ItemToolTips", "SkillTips", "UseMany", UINameDict.PropOperationUI, UINameDict.PropBagSelUI, UINameDict.VisitNpc,
            UINameDict.CollectionUI, UINameDict.ChangeGuildNameUI, UINameDict.MovieChatBubbleUI, UINameDict.HunLingPoTips, "Film"];
        foreach (var name in bound)
        {
            Open(name);
            // The name stands in the pair only to tell in a failure which window it was. The
            // windows stay open, so later ones also have to bear the earlier ones.
            Assert.Equal((name, !aboutSomething.Contains(name)), (name, ui.IsOpen(name)));
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void What_makes_room_for_a_panel_stays_away_when_another_menu_closes()
    {
        const int skills = (int)UIStaticLayoutType.BOTTOM_RIGHT;
        var menus = MenuScale.getInstance();
        // Here true hides and false shows. The group is hidden by name first and then once more
        // together with all others.
        menus.setUIHideShow([skills], true, 0);
        menus.setUIHideShow(true, 0);
        menus.setUIHideShow(false, 0);
        // Showing all takes back only the hiding of all. The group that was hidden by name waits
        // for its own call.
        Assert.False(ui.GetStaticTransform(skills)!.Owner.Active);
        menus.setUIHideShow([skills], false, 0);
        Assert.True(ui.GetStaticTransform(skills)!.Owner.Active);
    }

    [Fact]
    public void A_page_doesnt_open_behind_the_window_over_the_map()
    {
        const string shop = "charge/ChargeMainFrame";
        Open(shop);
        Assert.True(ui.IsShow(shop));
        ui.ShowMainFrame(3, 0, 0);
        Steps(3);
        // The main frame takes the place of the shop instead of opening on top of it or behind it.
        Assert.Equal((false, true), (ui.IsShow(shop), ui.IsShow(UINameDict.UIFrame)));
    }

    [Fact]
    public void The_head_follows_the_own_player()
    {
        Open("HeadUI");
        // Money is shortened to 1.2M, while gold is written out with separators.
        Assert.Equal(("12", "450 / 900", "2,500", "1.2M"), (Word("HeadUI", "levelBg/level"), Word("HeadUI", "hp/value"), Word("HeadUI", "gold"), Word("HeadUI", "money")));
        me.roleVo!.hp = 90;
        // Changing the role alone tells the window nothing; it reads the values again when this
        // event comes. 90 of 900 is 10 percent.
        EventManager.getInstance().Send(RoleEvent.UPDATE_MAINUSER_HP);
        Assert.Equal(10, Node("HeadUI", "hp").GetComponent<Progressbar>()!.Percentage);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_new_level_runs_through_the_bar_of_experience()
    {
        Open("Console");
        // Gives the bar time to settle at 30 / 120 = 25 percent.
        Steps(60);
        Assert.Equal(("30/120", 25), (Word("Console", "ExpText"), Filled()));
        (me.mainData!.exp, me.mainData.nextexp) = (12000, 120000);
        // The new share is 12000 / 120000 = 10 percent, less than the 25 before. The bar takes
        // this for a new level and fills up before it starts again from the left.
        EventManager.getInstance().Send(RoleEvent.UPDATE_MAINUSER_ATTACKEXP);
        Assert.True(Node("Console", "UIProgressbar2/Bar/effect").Active);
        Steps(20);
        // On its way the bar must be beyond the old 25; a bar that simply shrank to 10 would fail
        // here.
        Assert.InRange(Filled(), 30, 100);
        Steps(60);
        Assert.Equal(("12K/120K", 10), (Word("Console", "ExpText"), Filled()));
        Assert.False(Node("Console", "UIProgressbar2/Bar/effect").Active);
        // A level that comes as a gift leaves the experience as it was.
        me.mainData.nextexp = 240000;
        EventManager.getInstance().Send(RoleEvent.UPDATE_MAINUSER_DATA);
        Assert.Equal("12K/240K", Word("Console", "ExpText"));

        // Measures the drawn width against that of the parent, so it sees the animation and not
        // just the value set.
        int Filled() => (int)MathF.Round(Node("Console", "UIProgressbar2/Bar").Transform is RectNode { Parent: RectNode whole } bar ? bar.Width * 100 / whole.Width : 0);
    }

    [Fact]
    public void The_skill_bar_shows_what_is_learned()
    {
        // Set before the window opens, since the bar is filled for the role's type.
        me.roleVo!.type = 2;
        Open("SkillControl");
        Assert.Equal("skill0", Skills());
        var learned = new rtAddUserSkillPropertyUserCmd { mainSkillDatas = [new() { data = { skillid = 203 } }, new() { data = { skillid = 1 } }] };
        SkillManager.getInstance().addUserSkillPropertyUserCmd(learned);
        // Two skills have come, but only one more slot has got a picture.
        Assert.Equal("skill0 skill2", Skills());

        // What explains a skill goes with it, also when the pointer doesn't move.
        Node("SkillControl", "skill2").GetComponent<PointerHooks>()!.OnPointerEnter(new() { Position = new(1) });
        Steps(40);
        Assert.True(ui.IsOpen("SkillTips"));
        // Hides the window without any event of the pointer leaving; the explanation has to notice
        // by itself that its button is gone.
        ui.getUiGameObjectByName("SkillControl")!.Active = false;
        Steps(3);
        Assert.False(ui.IsOpen("SkillTips"));
        ui.getUiGameObjectByName("SkillControl")!.Active = true;
        Assert.Empty(Errors);

        // Asks for ActiveInScene, so icons below a hidden window don't count either.
        string Skills() => string.Join(' ', ui.getUiGameObjectByName("SkillControl")!.Transform.Children.Where(slot => slot.Find("skillIcon") is { Owner.ActiveInScene: true }).Select(slot => slot.Name));
    }

    [Fact]
    public void The_back_key_closes_windows_and_leaves_the_hud()
    {
        Open(hud);
        Open("PopA", "Notes", "Relive");
        ui.getBackUI();
        Assert.Equal("", Shown("PopA", "Notes"));
        // The window for reviving isn't closed by the back key, unlike the other two.
        Assert.Equal("Relive", Shown("Relive"));
        ui.getBackUI();
        Assert.Equal(string.Join(' ', hud), Shown(hud));
    }

    [Fact]
    public void Windows_hide_return_and_are_kept_as_bound()
    {
        string[] all = ["PopA", "PopB", "TopPop", "Cached"];
        Open("PopA");
        Press("PopA", "others/open1");
        Steps(3);
        // PopB has only hidden PopA, which returns once PopB is closed.
        Assert.Equal("PopB", Shown(all));
        Assert.Contains("from PopA", Word("PopB", "steps"));
        Open("TopPop", "Cached");
        // Windows opened this way stand beside PopB and don't hide it.
        Assert.Equal("PopB TopPop Cached", Shown(all));
        Press("PopB", "CloseButton");
        Press("Cached", "CloseButton");
        Assert.Equal("PopA TopPop", Shown(all));
        Open("Cached");
        // Closing has kept the script of this window: it began once and was shown twice.
        Assert.Equal("begun 1, shown 2 ", Word("Cached", "steps"));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Each row breaks another step in the life of a window script.
    /// </summary>
    [Theory]
    [InlineData("Init")]
    [InlineData("onAddEventListen")]
    [InlineData("Show")]
    [InlineData("buttonDownCloseTransforms")]
    public void A_broken_script_costs_only_its_own_window(string step)
    {
        Directory.CreateDirectory(Path.Combine(Folder, "data", "Lua", "UI"));
        // The doubled braces give single ones, so for the first row the file reads: return { Init
        // = function() error("broken") end }.
        File.WriteAllText(Path.Combine(Folder, "data", "Lua", "UI", "Broken.lua"), $"return {{ {step} = function() error(\"broken\") end }}");
        ui.UiBindClass(new() { uiName = "Broken", className = "UI/Broken", useLuaScript = true, clickOutSideCloseUI = true, prefabPath = "Pop", type = (int)UICanvasType.PopupCanvas });
        Open("Broken", "HeadUI");
        // Exactly one message, which names script and step; the window opened after the broken one
        // works as usual.
        Assert.Contains("UI/Broken." + step, Assert.Single(Errors));
        Assert.Equal("450 / 900", Word("HeadUI", "hp/value"));
        ui.Close("Broken");
        Assert.False(ui.IsOpen("Broken"));
    }

    [Fact]
    public void Functions_open_with_the_level()
    {
        var told = new List<string>();
        foreach (var name in new[] { "EVENTFUNCTIONINIT", "EVENTFUNCTIONOPEN", "FUNCTION_BTM_ACTIVATE" })
            EventManager.getInstance().Add(name, (e, id) => { told.Add($"{e} {id}"); return true; });
        new ScriptManager("functionOpenManager").Call("begin");
        // The second call must not announce anything again, as the single list below shows.
        new ScriptManager("functionOpenManager").Call("begin");
        Assert.Equal(["EVENTFUNCTIONINIT ", "EVENTFUNCTIONOPEN 227", "EVENTFUNCTIONOPEN 30", "EVENTFUNCTIONOPEN 68", "EVENTFUNCTIONOPEN 230", "EVENTFUNCTIONOPEN 140", "EVENTFUNCTIONOPEN 224", "EVENTFUNCTIONOPEN 287"], told);
        told.Clear();
        me.setRoleLevel(20);
        EventManager.getInstance().Send(RoleEvent.MAINUSER_LEVELUP);
        // At a new level each function is announced twice, as open and for the lower bar; at the
        // beginning the second message is missing.
        Assert.Equal(["EVENTFUNCTIONOPEN 144", "FUNCTION_BTM_ACTIVATE 144", "EVENTFUNCTIONOPEN 231", "FUNCTION_BTM_ACTIVATE 231"], told);
        Assert.True(DataManager.getInstance().isFunctionOpen(144));
    }

    [Fact]
    public void Configured_operations_open_windows()
    {
        var button = System.Xml.Linq.XElement.Parse("<opt type=\"1\" ui=\"Notes\"/>").ToString();
        EventManager.getInstance().Send(GameOptEvent.EXECUTEOPTEVENT, new CommonOptVo(ConfigXml.Parse(button)));
        Steps(3);
        Node("Notes", "input").GetComponent<InputField>()!.Value = "Buy bread";
        Press("Notes", "add");
        Assert.Equal("Buy bread", Word("Notes", "list/rows/note(Clone)/Text"));
        ui.Close("Notes");
        Open("Notes");
        // The note is still there after closing and opening again. Pressing it takes it away,
        // which is complete one step later.
        Press("Notes", "list/rows/note(Clone)");
        Steps(1);
        Assert.Null(ui.getUiGameObjectByName("Notes")!.Transform.Find("list/rows/note(Clone)"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void What_a_press_uncovers_explains_itself_only_to_a_pointer_that_has_come_there()
    {
        me.roleVo!.type = 2;
        Open("SkillControl", UINameDict.TopFunction);
        Steps(5);
        foreach (var (window, button, tips) in new[] { ("SkillControl", "skill0", "SkillTips"), (UINameDict.TopFunction, "LeftDownBtn", UINameDict.CommonRichTextTips) })
        {
            var corners = ((RectNode)Node(window, button).Transform).WorldCorners();
            // Two opposite corners of the button give its middle, which is then turned into a
            // place on the screen.
            var at = JoystickBase.worldPosToScreenPos((corners[0] + corners[2]) / 2);
            var cover = ObjectTemplate.Parse("<object name=\"cover\" stretch=\"0\"><Image/></object>").Create(ui.GetParentTransform((int)UICanvasType.TopPopupCanvas));
            Steps(1);
            // The pointer presses the cover, which lies on a higher canvas, and stays there. Once
            // the cover is gone it rests on the button without having moved.
            Input.FeedPointer(at);
            Input.FeedButton(0, true);
            Steps(1);
            Input.FeedButton(0, false);
            Steps(1);
            Objects.Destroy(cover);
            Steps(40);
            Assert.False(ui.IsOpen(tips), button);
            // Only leaving and coming back counts as pointing at the button, so now the
            // explanation opens.
            Input.FeedPointer(Screen.Size / 2);
            Steps(2);
            Input.FeedPointer(at + new Vector2(3));
            Steps(40);
            Assert.True(ui.IsOpen(tips), button);
            // Moves off again, so that the explanation is closed before the next window has its
            // turn.
            Input.FeedPointer(Screen.Size / 2);
            Steps(2);
        }
    }

    [Fact]
    public void A_press_wakes_the_resting_game()
    {
        Open("LowConsumptionStateUI");
        EventManager.getInstance().Send(GameEvent.EnterLowConsumptionState);
        Steps(2);
        Assert.True(GameMain.isLowConsumptionState);
        Assert.True(Node("LowConsumptionStateUI", "night").ActiveInScene);
        Press("LowConsumptionStateUI", "night");
        Assert.False(GameMain.isLowConsumptionState);
        Assert.False(Node("LowConsumptionStateUI", "night").Active);
        EventManager.getInstance().Send(GameEvent.ABSENCE_OF_MIND);
        Assert.True(GameMain.isLowConsumptionState);
        // The key wakes the game as well, not only a press on the dark cover.
        Input.FeedKey(KeyCode.Escape, true);
        Steps(3);
        Assert.False(GameMain.isLowConsumptionState);
    }
}
