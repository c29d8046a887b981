/*
 * Plays the number pads and the fishing game through their buttons, keys and presses beside them.
 * Quantity and Make build the widgets from the button names that Path and Key know, and Record
 * collects the events a widget sends, so a test can count them. Frame lengths matter: the pads
 * wait for a pause of spaceTime before they tell a number, and the game must take equally long at
 * different frame rates.
 */
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class PadTests : WidgetTest
{
    /// <summary>
    /// Ten digits lie below "key", with "clear" and "enter" beside it. The layout is shared by all
    /// pads tested here.
    /// </summary>
    static readonly string keys = $"""
        <object name="key">{string.Concat(Enumerable.Range(0, 10).Select(i => Key($"{i}")))}</object> {Key("clear")} {Key("enter")}
        """;

    static string Key(string name) => $"""<object name="{name}"><Button/></object>""";

    /// <summary>
    /// The pad itself starts hidden and is opened by a click on "numText". The bounds that the
    /// cases run into are 1 and 50, not the 99 passed with them.
    /// </summary>
    KeyboardInput Quantity(uint least = 1, uint most = 50)
    {
        var made = Make<KeyboardInput>(parts: $"""
            <object name="numText"><Button/><object name="Text"><Text/></object></object> {Key("addBtn")} {Key("subBtn")} {Key("maxBtn")}
            <object name="keyboard" active="false" size="200,100">{keys}</object>
            """);
        made.setMaxVal(99, most);
        made.setMinValue(least);
        return made;
    }

    // Digits are keys of the pad; "c" clears, "e" enters, "+", "-" and "m" are the buttons beside the number.
    static string Path(char key) => key switch
    {
        '+' => "addBtn", '-' => "subBtn", 'm' => "maxBtn", 'o' => "numText", 'c' => "keyboard/clear", 'e' => "keyboard/enter",
        _ => "keyboard/key/" + key,
    };

    /// <summary>
    /// The first digit replaces the old number, and 73 is cut to 50. In "o05" the 0 is raised to
    /// the least of 1, to which 5 is added as a digit, giving 15. "m" adds 10 at a time, so five of
    /// them from 1 would be 51 and end at 50.
    /// </summary>
    [Theory]
    [InlineData("o7", 7)]
    [InlineData("o73", 50)]
    [InlineData("o05", 15)]
    [InlineData("o12e", 12)]
    [InlineData("o12c4", 4)]
    [InlineData("+++-", 3)]
    [InlineData("--", 1)]
    [InlineData("m", 11)]
    [InlineData("mmmmm", 50)]
    [InlineData("mmmmm+", 50)]
    public void A_quantity_stays_within_its_bounds(string pressed, int chosen)
    {
        var quantity = Quantity();
        quantity.setMaxClickAddValue(10);
        foreach (var key in pressed) Click(quantity, Path(key));
        // The value and the text on screen are compared together, so that they can't drift apart.
        Assert.Equal(((uint)chosen, $"{chosen}"), (quantity.getTextVal(), quantity.transformText()));
    }

    [Fact]
    public void Changes_are_told_once_and_a_press_beside_the_pad_closes_it()
    {
        var quantity = Quantity();
        Record("keyboardValChange");
        quantity.initDataNum(8);
        // Two digits give two events. Neither the initial 8 nor opening the pad is told.
        Click(quantity, "numText", Path('3'), Path('3'));
        Assert.Equal(["keyboardValChange ", "keyboardValChange "], Events);
        // The pad is 200 by 100 around the middle: (60, 30) is on it, (160, 30) is beside it.
        PressAt(60, 30);
        Assert.True(quantity.isKeyboardShow());
        PressAt(160, 30);
        Assert.False(quantity.isKeyboardShow());
        // After reopening, a digit begins a new number instead of being added to 33.
        Click(quantity, "numText", Path('4'));
        Assert.Equal(4u, quantity.getTextVal());
        // Also behind the key that closes it.
        Click(quantity, Path('e'));
        PressAt(160, 30);
        Click(quantity, "numText", Path('2'));
        Assert.Equal(2u, quantity.getTextVal());
    }

    [Fact]
    public void A_pad_waits_until_its_keys_rest()
    {
        var pad = Make<KeyboardCom>("maxNum=\"500\" spaceTime=\"0.5\"", keys);
        Record("keyboardValChange", "keyboardValShure");
        foreach (var key in "123")
        {
            Click(pad, "key/" + key);
            // Each key is followed by 0.2 s, less than the 0.5 s the pad waits, and each starts
            // the wait anew. So nothing is told after 0.6 s, but one event has come 0.52 s after
            // the last key.
            Steps(20, 0.01f);
        }
        Assert.Empty(Events);
        Steps(32, 0.01f);
        Assert.Equal((1, 123), (Events.Count, pad.getNum()));
        // "clear" takes away one digit here: 123 becomes 12, and two nines make 1299. The limit of
        // 500 isn't applied until the wait is over.
        Click(pad, "clear", "key/9", "key/9");
        Assert.Equal(1299, pad.getNum());
        Steps(52, 0.01f);
        Assert.Equal(500, pad.getNum());
        // Twelve nines behind 500 make fifteen digits, more than a 32-bit number can hold. The pad
        // must bear that without failing.
        for (var i = 0; i < 12; i++) Click(pad, "key/9");
        Events.Clear();
        // What was typed last counts, and nothing of it is left for the next number.
        Click(pad, "enter");
        Assert.False(pad.Owner.Active);
        // Shown again and left alone for longer than the wait, the pad must send nothing more:
        // "enter" has used up the pending change.
        pad.setVisible(true);
        Steps(52, 0.01f);
        Assert.Equal(["keyboardValChange ", "keyboardValShure "], Events);
    }

    [Fact]
    public void The_other_kind_begins_a_new_number_after_each()
    {
        var pad = Make<OneKeyboardCom>("spaceTime=\"0.5\"", keys);
        Record("keyboardValChange", "keyboardValShure");
        List<int> numbers = [];
        // The number is read inside the event, while it is still the one being told.
        EventManager.getInstance().Add("keyboardValChange", (_, _) =>
        {
            numbers.Add(pad.getNum());
            return false;
        });
        Click(pad, "key/1", "key/2");
        Steps(52, 0.01f);
        Click(pad, "key/3");
        Steps(52, 0.01f);
        // 3 and not 123: once a number has been told, the next key starts from nothing.
        Assert.Equal([12, 3], numbers);
        PressAt(300, 0);
        Assert.False(pad.Owner.Active);
        Assert.Equal(2, Events.Count);
    }

    /// <summary>
    /// The children that UIRandomMoveCom works with: the moving fish with its filled bar, the zone,
    /// and two buttons, each with an effect.
    /// </summary>
    static readonly string pond = """
        <object name="move"><object name="content"><Image Kind="Filled"/></object></object> <object name="rect" size="10,40"/>
        <object name="leftBtn"><UIButtonPointerDownCom/><object name="eff"/></object> <object name="rightBtn"><UIButtonPointerDownCom/><object name="eff"/></object>
        """;

    /// <summary>Frames until the bar is full.</summary>
    int Fish(string water, float seconds)
    {
        var game = Make<UIRandomMoveCom>(water, pond);
        Record("FISHING_POWER_FULL");
        game.initRandomMove(game.Transform);
        game.play();
        var frames = 0;
        // The limit of 1000 frames ends the loop if the bar doesn't fill; Assert.Single then fails
        // because no event came.
        for (; Events.Count == 0 && frames < 1000; frames++) Steps(1, seconds);
        // A button pressed after the end, and five more frames, must not send the event again.
        game.leftDown();
        Steps(5);
        Assert.Single(Events);
        return frames;
    }

    /// <summary>
    /// 29 frames at 1/45 s and 58 at 1/90 s are both about 0.64 s. One frame either way is allowed,
    /// as the end falls somewhere within a frame.
    /// </summary>
    [Theory]
    [InlineData("rectWidth=\"900\"", 1 / 45f, 29)]
    [InlineData("rectWidth=\"900\"", 1 / 90f, 58)]
    [InlineData("centerPosX=\"5000\"", 1 / 45f, 143)]
    public void The_catch_takes_as_long_on_any_machine(string water, float frame, int frames) => Assert.InRange(Fish(water, frame), frames - 1, frames + 1);

    [Fact]
    public void Whoever_holds_a_button_keeps_the_fish_at_the_end_of_the_water()
    {
        // Both rates are 0 so that the bar stays as it is and the game goes on through the 200
        // frames.
        var game = Make<UIRandomMoveCom>("outRate=\"0\" inRate=\"0\"", pond);
        game.initRandomMove(game.Transform);
        game.play();
        var fish = game.Transform.Find("move")!;
        Input.FeedKey(KeyCode.C, true);
        Steps(200);
        // Held, the key drives the fish to the edge at 200 and keeps it exactly there. Released,
        // it must come away from the edge, but not far in 20 frames.
        Assert.Equal(200, fish.LocalPosition.X);
        Assert.True(game.Transform.Find("leftBtn/eff")!.Owner.Active);
        Input.FeedKey(KeyCode.C, false);
        Steps(20);
        Assert.InRange(fish.LocalPosition.X, 140, 199);
    }
}

static class Shown
{
    /// <summary>
    /// Reads the text on screen, as a counterpart to the widget's own getTextVal.
    /// </summary>
    public static string transformText(this KeyboardInput quantity) => quantity.Transform.Find("numText/Text")!.GetComponent<Text>()!.Value;
}
