/*
 * Runs the scripted windows as a player would: opens a page of the gallery or a window by name,
 * presses its buttons and reads the words it then shows. Press, Node, Word and Open come from the
 * base class and find things by their path within a window. Errors gathers what goes wrong
 * meanwhile, so each test ends by requiring it to be empty, which also catches faults that leave
 * the display looking right. Some tests run Lua text to open a window with a callback and to read
 * the answer back.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The frame that shows all widgets at work, and the windows that ask for a number and play a game.</summary>
[Collection("Game")]
public class WidgetPageTests(BuiltContent content) : ScriptedWindowTest(content), IClassFixture<BuiltContent>
{
    /// <summary>
    /// The id of the main frame whose tabs are the widget pages. The tests below choose a page by
    /// its tab number, so reordering the tabs breaks them.
    /// </summary>
    const int Gallery = 30;

    [Fact]
    public void Every_button_of_every_page_works()
    {
        me.roleVo!.type = 1;
        // The count comes from the frame's own table, so a page added there is tried without a
        // change here.
        for (var tab = 0; tab < DataManager.getInstance().GetUIFrameVo(Gallery)!.elementList.Count; tab++)
        {
            ui.ShowMainFrame(Gallery, tab, 0);
            Steps(5);
            // The content may hold several pages, of which the active one belongs to the current
            // tab.
            var page = Node("UIFrame", "content").Transform.Children.First(child => child.Owner.Active).Owner;
            // The second round finds the buttons in the state that the first one left, and looks
            // them up again, since clicks may have added or removed some.
            for (var round = 0; round < 2; round++)
            {
                foreach (var button in page.FindAllBelow<Button>())
                {
                    // An earlier click in the same round may have stopped this button from
                    // running, in which case it is passed over.
                    if (button.Running) button.Click();
                    Steps(2);
                }
                Steps(40);
            }
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_guide_leads_through_its_steps()
    {
        ui.ShowMainFrame(Gallery, 5, 0);
        Steps(5);
        const string page = "content/GuidePage(Clone)/";
        // "step3" is pressed out of turn and must not count: after "step2" the guide still asks
        // for the third step. Only the next press ends it and takes the mask away.
        foreach (var button in new[] { "begin", "step1", "step3", "step2" }) Press("UIFrame", page + "panel/" + button);
        Assert.Equal("Press here: 3 of 3", Word("UIFrame", page + "tip/Text"));
        Press("UIFrame", page + "panel/step3");
        Assert.False(Node("UIFrame", page + "mask").Active);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_tween_tells_scripts_how_far_it_is()
    {
        ui.ShowMainFrame(Gallery, 9, 0);
        Steps(5);
        const string flight = "content/SignalsPage(Clone)/panel/flight/";
        Press("UIFrame", flight + "fly");
        List<string> told = [];
        // Up to 600 frames are watched and a word is noted only when it differs from the last one,
        // so the list holds the changes in their order.
        for (var i = 0; i < 600 && told.LastOrDefault() != "It has come"; i++)
        {
            if (Word("UIFrame", flight + "about") is var word && word != told.LastOrDefault()) told.Add(word);
            Steps(1);
        }
        // The word shown before the flight begins may or may not be caught, depending on the
        // frame, so it is left out of the comparison.
        Assert.Equal(["It has left", "It turns round", "It has come"], told.Where(word => word != "It is told to fly"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Taps_and_drags_are_answered()
    {
        ui.ShowMainFrame(Gallery, 11, 0);
        Steps(5);
        const string page = "content/HandsPage(Clone)/panel/";
        for (var i = 0; i < 3; i++) Press("UIFrame", page + "burst/tap");
        // 20 frames after the last tap the page is still waiting for more. Only a longer pause
        // closes the burst and gives the total.
        Steps(20);
        Assert.Equal("Counted when you pause", Word("UIFrame", page + "burst/told"));
        Steps(60);
        Assert.Equal("3 taps at once", Word("UIFrame", page + "burst/told"));
        var star = Node("UIFrame", page + "turn/star");
        star.GetComponent<DragEventListener>()!.OnPointerDown(new());
        // The finger goes 30 to the right of where it was put down and the star turns clockwise by
        // 30 degrees, read as 330.
        star.GetComponent<DragEventListener>()!.OnDrag(new() { Position = new(30, 0) });
        Assert.Equal(("The star", 330), (Word("UIFrame", page + "turn/held"), MathF.Round(star.Transform.LocalEuler.Z)));
        Node("UIFrame", page + "letters/letter1/seal").GetComponent<mailItemClick>()!.OnPointerClick(new());
        Assert.Equal("The cellar is quiet. Thank you.", Word("UIFrame", page + "letters/text"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_number_that_is_asked_for_comes_back_once()
    {
        // The second Show takes over the window while the first question is unanswered. Only its
        // callback may run: "another" among the answers would mean that the old one was kept.
        GameLuaClient.GetMainLuaState()!.DoText("""
            answers = {}
            UIManager.getInstance():Show("HowMany", { most = 2, verb = "Give", done = function() table.insert(answers, "another") end })
            UIManager.getInstance():Show("HowMany", { most = 9, verb = "Take", done = function(number) table.insert(answers, number) end })
            """);
        Steps(3);
        // Twenty presses are more than the limit of 9 allows, so the number stops there; one press
        // back gives the 8 that is sent.
        for (var i = 0; i < 20; i++) Press("HowMany", "number/addBtn");
        Assert.Equal("Take 9", Word("HowMany", "ok/Text"));
        Press("HowMany", "number/subBtn");
        Press("HowMany", "ok");
        Assert.False(ui.IsOpen("HowMany"));
        Assert.Equal(["8"], GameLuaClient.GetMainLuaState()!.DoText("return table.concat(answers, ' ')")!);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_number_is_typed_and_sent_by_keys()
    {
        GameLuaClient.GetMainLuaState()!.DoText("""
            UIManager.getInstance():Show("HowMany", { most = 99, verb = "Take", done = function(number) answer = number end })
            """);
        Steps(40);
        Input.FeedText("47");
        // Return must confirm what was typed just before it, without a press on any button.
        Input.FeedKey(KeyCode.Return, true);
        Steps(2);
        Assert.False(ui.IsOpen("HowMany"));
        Assert.Equal(["47"], GameLuaClient.GetMainLuaState()!.DoText("return tostring(answer)")!);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Fishing_ends_with_a_catch()
    {
        Open("Fishing");
        Assert.False(Node("Fishing", "again").Active);
        // Nobody touches a button, and the game still has to end within 3000 frames and offer
        // another go.
        for (var i = 0; i < 3000 && !Node("Fishing", "again").Active; i++) Steps(1);
        Assert.StartsWith("You have caught", Word("Fishing", "about"));
        Press("Fishing", "again");
        // The window is closed in the middle of the second game, which must not leave anything
        // behind that fails.
        Press("Fishing", "CloseButton");
        Assert.Empty(Errors);
    }
}
