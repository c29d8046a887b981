/*
 * Checks the popup menu, the tooltips, the renaming window, the self-repeating button and the
 * reincarnation manager together with their Lua side. Tests put items into the scripts' bag with
 * Give, or replace a Lua manager's function by one that records calls or does nothing. Steps
 * advances frames alone; Pass also runs the delayed calls, which the repeating button needs.
 * Several tests end by checking that no complaints were gathered.
 */
using System.Xml.Linq;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Menus, tooltips and buttons that repeat, with the scripts and windows of the practice world.</summary>
[Collection("Game")]
public class ExplainingTests(BuiltContent content) : ScriptedWindowTest(content), IClassFixture<BuiltContent>
{
    const uint Bread = 1001, PlainHelmet = 1107014, FineHelmet = 1107034;
    const uint Bag = 1, Worn = 2, Special = 10;

    static readonly ToolTipsManager tips = ToolTipsManager.getInstance();

    /// <summary>
    /// Counts the items given so far; it supplies both the next bag slot and the next thisId.
    /// </summary>
    uint things;

    /// <summary>As if the server had given it.</summary>
    PropVo Give(uint kind, uint count = 1, uint grid = Bag)
    {
        // Worn and special items go to the slot their kind prescribes, where pos starts at one and
        // slots at zero. Bag items take the running count, so the first gets slot 0 and thisId 1.
        int slot = grid is Worn or Special ? GameTblManager.getInstance().getPropBaseVo(kind)!.pos - 1 : (int)things;
        var item = new PropVo { propId = kind, num = count, thisId = ++things, propPos = new() { gridType = grid, y = slot } };
        // The Lua text returns a function, which is then called with the item; using releases the
        // reference to it afterwards.
        using var put = (LuaFunctionRef)GameLuaClient.GetMainLuaState()!.DoText(
            """local holdings = require "Data/bag/holdings" return function(item) holdings:put(item) end""", "test")[0]!;
        put.Call(item);
        return item;
    }

    void PressAt(float x, float y)
    {
        // Press and release are fed in separate frames, so that the input sees both changes.
        Input.FeedPointer(new(x, y));
        Input.FeedButton(0, true);
        Steps(1);
        Input.FeedButton(0, false);
        Steps(1);
    }

    /// <summary>With the game's delayed calls, which its loop makes.</summary>
    void Pass(int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            Steps(1);
            AutoTriggerManager.getInstance().Update();
        }
    }

    [Fact]
    public void A_menu_shows_what_is_answered_and_closes_on_a_press_outside()
    {
        var menu = ui.m_popMenuUI!;
        Assert.Same(menu, ui.m_popMenuUI);
        menu.clearMenuState();
        // Five entries are asked for and two appear: besides the two explained below, 999 is no
        // known type and must be passed over without a complaint.
        menu.addMenu("Bo", 0, [PopMenuType.WATCH, PopMenuType.MAKE_FRIENDS, PopMenuType.TARGET, PopMenuType.CHAT, 999]);
        menu.showMenu(new(300, 400, 0), 0, 0);
        Steps(1);
        var ground = (RectNode)menu.Transform.Find("popMenu")!;
        // Nothing answers a friendship, and who is out of sight can't be selected.
        Assert.Equal(["Look at", "Whisper"], ground.Owner.FindAllBelow<MenuItemRender>().Select(entry => entry.menuLabel!.Value));
        // The menu has to be the last among its siblings.
        Assert.Equal(menu.Transform.Parent!.ChildCount - 1, menu.Transform.SiblingIndex);
        PressAt(310, 395);
        Assert.True(ground.Owner.Active);
        PressAt(100, 100);
        Assert.False(ground.Owner.Active);
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// The panel starts 40 to the right of the click: 200 gives 240. From 1000 a width of 300 would
    /// reach 1340, so it goes to the left: 1000 - 40 - 300 = 660. A panel of 1000 fits on neither
    /// side and lands at 100. Downwards, y is the click less 640, so 440 gives -200; 140 would give
    /// -500 and is raised to -320.
    /// </summary>
    [Theory]
    [InlineData(200, 640, 300, 100, 240, 0)]
    [InlineData(1000, 640, 300, 100, 660, 0)]
    [InlineData(300, 640, 1000, 100, 100, 0)]
    [InlineData(200, 140, 300, 300, 240, -320)]
    [InlineData(200, 440, 300, 300, 240, -200)]
    public void A_panel_lies_beside_the_click_and_on_the_screen(float clickX, float clickY, float width, float height, float x, float y)
    {
        // The design's own resolution, whatever that of the test's screen is.
        var scale = Screen.Size / AppConst.MAX_RESOLUTION;
        // Dividing by the vertical scale leaves the design height as it was and changes only the
        // width, to suit the screen's shape.
        if (Math.Abs(scale.X - scale.Y) > 0.001f) AppConst.MAX_RESOLUTION = Screen.Size / scale.Y;
        var panel = new SceneObject("panel", typeof(RectNode));
        tips.setClickMousePos(new(clickX * scale.X, clickY * scale.Y, 0));
        // The offset holds for one placing only: the first result contains 5 and 7, the second,
        // made without setting it again, does not.
        ToolTipsManager.offsetPos = new(5, 7);
        ToolTipsManager.setToolTipsShowPos(panel.Transform, new(width, height), 0);
        var first = ((RectNode)panel.Transform).AnchoredPosition;
        ToolTipsManager.setToolTipsShowPos(panel.Transform, new(width, height), 0);
        var second = ((RectNode)panel.Transform).AnchoredPosition;
        Assert.Equal((x + 5, y + 7, x, y), (MathF.Round(first.X), MathF.Round(first.Y), MathF.Round(second.X), MathF.Round(second.Y)));
    }

    [Fact]
    public void A_helmet_is_compared_with_the_worn_one()
    {
        // The worn helmet must be there before the tooltip is shown, as the difference is taken
        // from it: 180 - 60 = +120, in green.
        Give(PlainHelmet, 1, Worn);
        ToolTipsManager.ShowPropTips(Give(FineHelmet));
        Steps(2);
        Assert.Contains("+180 Maximum health  <color=#7BE07A>+120</color>", Word("ItemToolTips", "item/about"));
        Assert.Contains("+60 Maximum health", Word("ItemToolTips", "worn/about"));
        Assert.Equal("Wear", Word("ItemToolTips", "item/buttons/use/Text"));
        // A seal too, though it lies in a place of its own.
        const uint seal = 9762;
        // Both seals are of one kind, so only the worn one's added level makes the new one worse.
        // The expected sign is the typographic minus, not a hyphen.
        Give(seal, 1, Special).addLevel = 2;
        ToolTipsManager.ShowPropTips(Give(seal));
        Steps(2);
        Assert.Contains("#F07A6A>−", Word("ItemToolTips", "item/about"));
        // A bare number explains the kind, and an unknown one nothing.
        ToolTipsManager.ShowPropTips(Bread);
        Steps(1);
        Assert.False(Node("ItemToolTips", "worn").Active);
        // None of these values may open or change a tooltip, which is why the bread's text must
        // still be there afterwards.
        foreach (object? nothing in new object?[] { null, 4294967295u, "bread", -5 }) ToolTipsManager.ShowPropTips(nothing);
        Assert.Contains("Warm and plain", Word("ItemToolTips", "item/about"));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Fixed_explanations_come_from_their_configuration()
    {
        // The explanations are looked up by id in what this call loads, so it has to come before
        // the first one is shown.
        tips.onLoadConfig();
        tips.showToolTips(0, 3, true);
        Steps(2);
        var panel = (RectNode)ui.getUiGameObjectByName(UINameDict.CommonRichTextTips)!.Transform;
        Assert.Equal(("Level", new(300, 110)), (Word(UINameDict.CommonRichTextTips, "title/Text"), panel.SizeDelta));
        // An id that is not configured shows the general text 3566 instead of failing.
        tips.showToolTips(0, "nobody wrote this", true);
        Steps(1);
        Assert.Equal(PrefabTextDatabase.getText(3566), Word(UINameDict.CommonRichTextTips, "content"));
        tips.hideToolTips();
        Assert.False(ui.IsOpen(UINameDict.CommonRichTextTips));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Each_fixed_explanation_fits_its_panel()
    {
        const float margin = 12;
        tips.onLoadConfig();
        // Collects the ids that don't fit, so that one run names them together.
        List<int> cut = [];
        foreach (var about in XDocument.Load(Repository.At("content/config/tooltips.xml")).Descendants("obj"))
        {
            int id = (int)about.Attribute("id")!;
            tips.showToolTips(0, id, true);
            Steps(1);
            var (panel, text) = ((RectNode)ui.getUiGameObjectByName(UINameDict.CommonRichTextTips)!.Transform, Node(UINameDict.CommonRichTextTips, "content").GetComponent<InlineText>()!);
            // The text's y is negative below the panel's top, so subtracting it gives the depth of
            // the text's lower edge. For example, a height of 60 at -40 ends at 100, too deep for
            // a panel of 110 with a margin of 12. The width must leave that margin on both sides.
            if (text.PreferredHeight - text.Node.AnchoredPosition.Y > panel.Height - margin || text.Node.Width > panel.Width - 2 * margin) cut.Add(id);
        }
        Assert.Empty(cut);
    }

    [Fact]
    public void A_new_name_is_paid_once_and_only_when_it_fits()
    {
        // Replaces the purchase by a function that notes the id. The returned table is the one it
        // writes to, so its length can be read after the presses.
        using var sold = (LuaTableRef)GameLuaClient.GetMainLuaState()!.DoText(
            """local sold = {} require("Data/managers").luaPropManager.buyMallItem = function(_, id) sold[#sold + 1] = id end return sold""", "test")[0]!;
        Open("changeUserNameUI");
        var field = Node("changeUserNameUI", "InputField").GetComponent<InputField>()!;
        // An empty name and one of twelve wide characters must buy nothing. "Bo" buys once, and
        // the second press must not pay again while the first purchase is on its way.
        foreach (var name in new[] { "", new string('中', 12), "Bo", "Bo" })
        {
            field.Value = name;
            Press("changeUserNameUI", "OkBtn");
        }
        Assert.Equal((1, true), (sold.Length, ui.IsShow("changeUserNameUI")));
        // The window waits for the bought item: it closes only when that is in the bag and the
        // bag's update has been announced.
        Give(3001);
        EventManager.getInstance().Send(PropEvent.UPDATE_BAG_ITEM);
        Assert.False(ui.IsOpen("changeUserNameUI"));
    }

    [Fact]
    public void A_repeated_step_buys_what_is_missing_and_gives_up_when_nothing_comes()
    {
        var (runs, told) = (0, new List<string>());
        // Both events are noted in the order they come, so that the checks below can tell buying
        // from giving up.
        foreach (var name in new[] { "BUY_MALLITEMS", GameOptEvent.AUTO_FUNEXECUTE_STOP })
        {
            EventManager.getInstance().Add(name, (e, _) =>
            {
                told.Add(e);
                return false;
            });
        }
        // Nobody sells here.
        GameLuaClient.GetMainLuaState()!.DoText("""require("Data/managers").luaPropManager.buyMallItem = function() end""", "test");
        var owner = new SceneObject("repeated");
        var (repeated, box, button) = (owner.AddComponent<FunctionExecute>(), owner.AddComponent<Toggle>(), owner.AddComponent<Button>());
        repeated.registerBtn(null, button, "Stop", () => runs++, "", "", "", "", false);
        repeated.setAutoBuyCheckBox(box);
        // With the box off nothing is bought. The step is simply repeated after the delay, which
        // for 500 ends between the 20th and the 25th frame.
        box.On = false;
        repeated.doAutoExecuteBtn();
        repeated.doExecuteBtn();
        Assert.Equal(1, runs);
        repeated.setAutoBuyData(new() { propId = Bread, num = 1 }, 500);
        Pass(20);
        Assert.Equal(1, runs);
        Pass(5);
        Assert.Equal(2, runs);
        // With the box on, the missing item is bought first: the purchase is announced, the step
        // does not run, and needFlyProp is off meanwhile.
        box.On = true;
        repeated.setAutoBuyData(repeated.pvo, 100);
        Pass(8);
        Assert.Equal((2, "BUY_MALLITEMS", false), (runs, string.Join(' ', told), DataManager.getInstance().needFlyProp));
        // Nothing arrives, so it stops by itself, announces that, and puts needFlyProp back.
        Pass(50);
        Assert.Equal((2, "BUY_MALLITEMS AUTO_FUNEXECUTE_STOP", true, false),
            (runs, string.Join(' ', told), DataManager.getInstance().needFlyProp, repeated.isAutoing));
        // A slow line brings it late, and the answer to its use as late again.
        repeated.doAutoExecuteBtn();
        // Thirty frames before the item and forty after it make 70, more than the 58 within which
        // the attempt above gave up. It must have run once and still be repeating, so the item's
        // arrival has to prolong the wait.
        Pass(30);
        Give(Bread);
        Pass(40);
        Assert.Equal((3, true), (runs, repeated.isAutoing));
        // Once stopped, the step can still be run by hand, and needFlyProp is on again.
        repeated.stopAutoExecute();
        repeated.doExecuteBtn();
        Assert.Equal((4, true), (runs, DataManager.getInstance().needFlyProp));
    }

    [Fact]
    public void Reincarnation_is_asked_about_once_for_each_level()
    {
        // Stands in for the Lua manager and counts the questions it gets. The id is built from the
        // arguments, so 5, 2 and 1 give 521 and a mixed-up order would show.
        using var scripts = (LuaTableRef)GameLuaClient.GetMainLuaState()!.DoText(
            """
            local asked = { tips = 0, button = 0 }
            function asked:getReincarnateTaskTipsId(a, b, c) self.tips = self.tips + 1 return a * 100 + b * 10 + c end
            function asked:isCanShowReincarnateBtn() self.button = self.button + 1 return true end
            require("Data/managers").luaReincarnateManager = asked
            return asked
            """, "test")[0]!;
        var manager = ReincarnateManager.getInstance();
        manager.maxReincarnateLevel = 3;
        for (var i = 0; i < 2; i++) Assert.Equal((521, true), (manager.getReincarnateTaskTipsId(5, 2, 1), manager.isCanShowReincarnateBtn()));
        // After the new level and the clearing, the button is asked about again, while the tips id
        // still comes from memory. Clearing also takes back the highest level set above, so tab 2
        // is no longer allowed.
        me.setRoleLevel(13);
        manager.onClearGameData();
        Assert.Equal((521, true, false), (manager.getReincarnateTaskTipsId(5, 2, 1), manager.isCanShowReincarnateBtn(), manager.isCanShowTab(2)));
        // Six calls from C# reached Lua three times: once for the tips id and twice for the
        // button.
        Assert.Equal("1 2", $"{scripts["tips"]} {scripts["button"]}");
    }
}
