/*
 * Opens the main frame through OpenFrame, changes tabs by toggle or selecteTable and leaves with
 * PressClose, then compares Opened, which reads "4/2" for tab 2 of frame 4, and whether the HUD
 * shows. The constructor listens to the open and close events of pages and collects them in pages
 * as "+Name" and "-Name". Several tests build their case by changing the frame records held by
 * DataManager, some before the frame opens and one after a tab was left.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The main frame with the own player's pages (frame 2) and the settings (frame 4).</summary>
[Collection("Game")]
public class MainFrameTests : ScriptedWindowTest, IClassFixture<BuiltContent>
{
    const int Role = 2, Settings = 4;

    readonly List<string> pages = [];

    public MainFrameTests(BuiltContent content) : base(content)
    {
        foreach (var (name, mark) in new[] { (UIEvent.FRAMEELEMENT_OPEN, "+"), (UIEvent.FRAMEELEMENT_CLOSE, "-") })
            EventManager.getInstance().Add(name, (_, page) =>
            {
                // Takes the part after the first slash and drops "Page", so a name ending in
                // "/LooksPage" is noted as "Looks". A name without a slash would throw here.
                pages.Add(mark + ((UIFrameEventVo)page!).uiName.Split('/')[1].Replace("Page", ""));
                return false;
            });
    }

    UIFrame Frame => (UIFrame)ui.getUICountollerBase("UIFrame")!;
    string Opened => $"{Frame.getFraneID()}/{Frame.curIndex}";

    /// <summary>
    /// A tab of -1 leaves the choice to the frame. The steps give the frame and its page time to
    /// appear.
    /// </summary>
    void OpenFrame(int frame, int tab = 0)
    {
        ui.ShowMainFrame(frame, tab, 0);
        Steps(3);
    }

    Toggle Tab(int tab) => Node("UIFrame", $"tabGroup/tabList/Viewport/Content/UIFrameTabItem_{tab}").FindBelow<Toggle>()!;

    /// <summary>
    /// Waits 20 steps so that the frame has slid out, or the one before has come back, when the
    /// caller looks.
    /// </summary>
    void PressClose()
    {
        Press("UIFrame", "titleGroup/closeBtn");
        Steps(20);
    }

    /// <summary>
    /// Reads the static canvas, which the main frame switches off while it is open.
    /// </summary>
    bool HudShows => ui.GetParentTransform((int)UICanvasType.StaticCanvas)!.Owner.Active;

    [Fact]
    public void Tabs_load_their_page_once_and_the_close_button_gives_the_hud_back()
    {
        me.roleVo!.type = 1;
        OpenFrame(Role);
        Assert.False(HudShows);
        Assert.Equal(("2500", "1234K", "Level 12  ·  Blade"), (Word("UIFrame", "titleGroup/goldGroup/numText"), Word("UIFrame", "titleGroup/moneyGroup/numText"),
            Word("UIFrame", "content/AttributesPage(Clone)/panel/job")));
        Tab(1).On = true;
        Steps(2);
        var looks = Node("UIFrame", "content/LooksPage(Clone)");
        Tab(0).On = true;
        Tab(1).On = true;
        // The second visit must find the object of the first, so a page is hidden on leaving and
        // not created again.
        Assert.Same(looks, Node("UIFrame", "content/LooksPage(Clone)"));
        // Opening gives the first entry, and each of the three tab changes adds a close followed
        // by an open.
        Assert.Equal("+Attributes -Attributes +Looks -Looks +Attributes -Attributes +Looks", string.Join(' ', pages));
        PressClose();
        Assert.True(HudShows);
        Assert.False(ui.IsOpen("UIFrame"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_locked_tab_says_what_it_needs_and_opens_for_nobody()
    {
        OpenFrame(Role);
        Assert.True(Node("UIFrame", "tabGroup/tabList/Viewport/Content/UIFrameTabItem_2/clickMask").Active);
        // The refusal must also put the toggles back: tab 0 stays on and tab 2 does not light up.
        Frame.selecteTable(2);
        Assert.Equal((0, true, false), (Frame.curIndex, Tab(0).On, Tab(2).On));
        // Asks from Lua as the scripts do. isFunOpen hands back two values, the answer and the
        // kind of lock, and the number arrives as a long, hence the cast in the comparison.
        using var ask = (LuaFunctionRef)GameLuaClient.GetMainLuaState()!.DoText("return function(tab) return tab.tabName, UIFrame.isFunOpen(tab, 0) end")[0]!;
        var tab = DataManager.getInstance().GetUIFrameVo(Role)!.elementList[2];
        Assert.Equal([tab.tabName, false, (long)ElementCloseType.ReincarnateLevel], ask.Call(tab));
        me.mainData!.reincarnationeLevel = 3;
        Frame.selecteTable(2);
        Assert.Equal(2, Frame.curIndex);
    }

    [Fact]
    public void A_page_that_nobody_drives_shows_on_its_own_tab_only()
    {
        var tab = DataManager.getInstance().GetUIFrameVo(Settings)!.elementList[1];
        (tab.useLuaScript, tab.className) = (false, "NoSuchPage");
        OpenFrame(Settings, 1);
        Assert.True(Node("UIFrame", "content/PicturePage(Clone)").Active);
        Frame.selecteTable(0);
        Assert.False(Node("UIFrame", "content/PicturePage(Clone)").Active);
    }

    [Fact]
    public void The_bag_button_beside_the_chat_opens_the_bag()
    {
        Open("chat/chatMiniUI");
        Press("chat/chatMiniUI", "btnGroup/bag");
        Steps(3);
        Assert.Equal("1/0", Opened);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_frame_over_another_leads_back_to_the_tab_that_was_left()
    {
        OpenFrame(Role, 1);
        OpenFrame(Settings, 2);
        Assert.Equal("4/2", Opened);
        // The first close returns to tab 1 of frame 2 instead of closing; the second finds no
        // further way back and closes the frame.
        PressClose();
        Assert.Equal("2/1", Opened);
        Assert.True(Tab(1).On);
        PressClose();
        Assert.False(ui.IsOpen("UIFrame"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_frame_that_stays_out_of_the_history_breaks_nobodys_way_back()
    {
        DataManager.getInstance().GetUIFrameVo(Settings)!.ignoreSaveHistory = true;
        OpenFrame(Role, 1);
        // Leaves no entry in the history, so the close after the next opening leads past it to
        // 2/1, the tab left at the start.
        OpenFrame(Settings);
        OpenFrame(Role);
        PressClose();
        Assert.Equal("2/1", Opened);
        OpenFrame(Settings, 1);
        PressClose();
        Assert.Equal("2/1", Opened);
    }

    [Fact]
    public void An_overlay_whose_way_back_is_locked_by_now_can_be_closed()
    {
        var tabs = DataManager.getInstance().GetUIFrameVo(Settings)!.elementList;
        // Makes tab 1 an overlay: closing it leads back to the tab below rather than out of the
        // frame.
        tabs[1].overrideTable = true;
        OpenFrame(Settings, 2);
        Frame.selecteTable(1);
        // Locks tab 2 after it was left. The first close cannot go back and stays on 4/1, but it
        // must use up that way back, or the second close would be stuck as well.
        tabs[2].needReincarnateLevel = 9;
        PressClose();
        Assert.Equal("4/1", Opened);
        PressClose();
        Assert.False(ui.IsOpen("UIFrame"));
    }

    [Fact]
    public void An_overlay_tab_leads_back_and_a_page_may_hold_the_closing()
    {
        DataManager.getInstance().GetUIFrameVo(Settings)!.elementList[1].overrideTable = true;
        OpenFrame(Settings, 2);
        Frame.selecteTable(1);
        PressClose();
        Assert.Equal(("4/2", true), (Opened, Tab(2).On));
        // From here the frame waits after a close: the 20 steps of PressClose leave it open until
        // ColseFrame is sent.
        EventManager.getInstance().Send("NeedDelayColseFrame");
        PressClose();
        Assert.True(ui.IsOpen("UIFrame"));
        EventManager.getInstance().Send("ColseFrame");
        Steps(20);
        Assert.False(ui.IsOpen("UIFrame"));
    }

    [Fact]
    public void Who_opens_a_frame_that_slides_out_keeps_it()
    {
        OpenFrame(Settings);
        // Pressed directly instead of through PressClose, because only 3 steps may pass: the new
        // request has to arrive while the frame is still sliding out.
        Press("UIFrame", "titleGroup/closeBtn");
        Steps(3);
        OpenFrame(Settings, 1);
        Steps(20);
        // The page has to rest at X 414, half of 828, so that nothing of the broken-off slide
        // remains in its place.
        Assert.Equal(("4/1", false, 0f), (Opened, HudShows, Node("UIFrame", "content/PicturePage(Clone)").Transform.LocalPosition.X - 828 / 2f));
    }

    [Fact]
    public void A_red_dot_shows_what_is_new_and_is_opened_first()
    {
        var marks = GamePromptMarkManager.getInstance();
        // Ties tab 1 to the condition that is set next.
        DataManager.getInstance().GetUIFrameVo(Role)!.elementList[1].promptName = "New looks";
        marks.setConditionValue("New looks", 1);
        EventManager.getInstance().Send(RoleEvent.MAINUSER_LEVELUP);
        Open("HeadUI");
        Assert.True(Dot("HeadUI", "head"));
        // The first opening lands on tab 0 and the dot at the head is gone after it; the second,
        // after HideMainFrame, lands on the marked tab 1.
        OpenFrame(Role, -1);
        Assert.Equal(0, Frame.curIndex);
        Assert.False(Dot("HeadUI", "head"));
        ui.HideMainFrame();
        OpenFrame(Role, -1);
        Assert.Equal(1, Frame.curIndex);

        bool Dot(string window, string path) => Node(window, path + "/gamePromptMarkImg(Clone)").Active;
    }

    /// <summary>
    /// The data hold frame, tab and a third number. The cases are no data, a frame alone, an
    /// unknown frame, and a tab beyond either end.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData(new[] { 2 })]
    [InlineData(new[] { 99, 0, 0 })]
    [InlineData(new[] { 2, 7, 0 })]
    [InlineData(new[] { 2, -5, 0 })]
    public void Bad_data_opens_an_empty_frame_or_the_first_tab(int[]? data)
    {
        ui.Show("UIFrame", data);
        Steps(3);
        Assert.True(ui.IsShow("UIFrame"));
        // The flag is static and would outlast this frame if it stayed set, so a proper request
        // follows to prove that the frame still opens.
        Assert.False(UIFrame.isLoading);
        OpenFrame(Settings, 1);
        Assert.Equal("4/1", Opened);
    }
}
