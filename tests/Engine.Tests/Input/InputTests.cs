/*
 * Tests how fed pointer, button, key and text events appear to a game frame by frame. Feed calls
 * only queue input, and the next Step makes it visible, so the order of feeding and stepping is
 * what the tests check. Frame and Heard step once and pack the resulting state into a string, so
 * that a single comparison covers all of it.
 */
namespace Engine.Tests;

public class InputTests : EngineTest
{
    /// <summary>
    /// Steps one frame, then names the button's states followed by the touch phase, or "-" without
    /// a touch: "down held Began".
    /// </summary>
    string Frame()
    {
        Run.Step(1f / 45);
        string button = $"{(Input.ButtonDown(0) ? "down " : "")}{(Input.Button(0) ? "held " : "")}{(Input.ButtonUp(0) ? "up " : "")}";
        return button + (Input.TouchCount == 0 ? "-" : Input.GetTouch(0).Phase.ToString());
    }

    [Fact]
    public void A_press_shows_as_pointer_and_as_touch()
    {
        Input.FeedPointer(new(100, 50));
        Input.FeedButton(0, true);
        // The elements are evaluated from left to right, so these are two successive frames: the
        // press and the frame after it.
        List<string> frames = [Frame(), Frame()];
        Input.FeedPointer(new(120, 50));
        frames.Add(Frame());
        Input.FeedButton(0, false);
        frames.AddRange([Frame(), Frame()]);
        Assert.Equal(["down held Began", "held Stationary", "held Moved", "up Ended", "-"], frames);
    }

    [Fact]
    public void A_press_shorter_than_a_frame_takes_two()
    {
        Input.FeedButton(0, true);
        Input.FeedButton(0, false);
        Input.FeedPointer(new(300, 300));
        Assert.Equal("down held Began", Frame());
        // The move was fed after the release, so it must not show while the press is still being
        // reported, or the press would land in the wrong place.
        Assert.Equal(default, Input.PointerPosition);
        Assert.Equal("up Ended", Frame());
        Frame();
        Assert.Equal(new(300, 300), Input.PointerPosition);
    }

    [Fact]
    public void Keys_have_their_character_codes_and_move_the_axes()
    {
        // Keys with a character use its code: D1 is 49 for '1', A is 97 for a small 'a'. Pad0 and
        // UpArrow lie from 256 up.
        Assert.Equal((9, 27, 49, 97, 256, 273), ((int)KeyCode.Tab, (int)KeyCode.Escape, (int)KeyCode.D1, (int)KeyCode.A, (int)KeyCode.Pad0, (int)KeyCode.UpArrow));
        Input.FeedKey(KeyCode.W, true);
        Run.Step(0.1f);
        // An axis glides towards its end: after 0.1 s it is on its way, after another 45 steps,
        // one second, it is exactly 1.
        Assert.InRange(Input.Axis("Vertical"), 0.01f, 0.99f);
        Steps(45);
        Assert.Equal(1, Input.Axis("Vertical"));
        Input.FeedKey(KeyCode.W, false);
        Input.FeedKey(KeyCode.LeftArrow, true);
        Steps(45);
        Assert.Equal((0, -1), (Input.Axis("Vertical"), Input.Axis("Horizontal")));
    }

    [Fact]
    public void A_typed_key_shorter_than_a_frame_is_held_for_one_and_nothing_waits_for_it()
    {
        // Unlike a short button press, a tap does not hold back what follows it. Both taps, the
        // text and Return arrive in one frame, the second tap merges with the first, and the next
        // frame shows only the release.
        Input.FeedTap(KeyCode.W);
        Input.FeedText("w");
        Input.FeedTap(KeyCode.W);
        Input.FeedKey(KeyCode.Return, true);
        Run.Step(0.1f);
        Assert.Equal((true, true, "w", true), (Input.KeyDown(KeyCode.W), Input.Key(KeyCode.W), Input.Text, Input.KeyDown(KeyCode.Return)));
        Run.Step(0.1f);
        Assert.Equal((false, false, true), (Input.KeyDown(KeyCode.W), Input.Key(KeyCode.W), Input.KeyUp(KeyCode.W)));
    }

    [Fact]
    public void While_all_rests_a_key_is_noticed_and_heard_by_nobody_up_to_its_release()
    {
        // Gives AnyKeyDown and the text, then four flags for each key: down, held, typed, up.
        string Heard(params KeyCode[] keys)
        {
            Run.Step(0.1f);
            return $"{Input.AnyKeyDown} '{Input.Text}'" + string.Concat(keys.Select(key => $" {Input.KeyDown(key)} {Input.Key(key)} {Input.KeyTyped(key)} {Input.KeyUp(key)}"));
        }
        Input.Resting = true;
        Input.FeedText("w");
        Input.FeedKey(KeyCode.W, true);
        // While Resting is set only AnyKeyDown reports the press. The text and the key's own flags
        // stay empty.
        Assert.Equal("True '' False False False False", Heard(KeyCode.W));
        Input.Resting = false;
        Input.FeedText("ww");
        // W went down during the rest and is still held, so the text it repeats is dropped even
        // now that the rest is over.
        Assert.Equal("True '' False False False False", Heard(KeyCode.W));
        Input.FeedText("s");
        Input.FeedKey(KeyCode.S, true);
        // S is a fresh press and is heard in full, while W stays silent beside it.
        Assert.Equal("True 's' False False False False True True True False", Heard(KeyCode.W, KeyCode.S));
        Assert.True(Input.Axis("Vertical") < 0);
        Input.FeedKey(KeyCode.W, false);
        // Even the release of W goes unreported. Only the next press counts again.
        Assert.Equal("False '' False False False False", Heard(KeyCode.W));
        Input.FeedKey(KeyCode.W, true);
        Assert.Equal("True '' True True True False", Heard(KeyCode.W));
        Input.Resting = true;
        Input.FeedText("字");
        Assert.Equal("True ''", Heard());
    }

    [Fact]
    public void A_held_key_types_again()
    {
        Input.FeedKey(KeyCode.Backspace, true);
        int typed = 0;
        // 50 steps of 0.02 s make one second. 10 to 20 typed frames mean that the key repeats, but
        // not in every frame.
        for (int i = 0; i < 50; i++)
        {
            Run.Step(0.02f);
            if (Input.KeyTyped(KeyCode.Backspace)) typed++;
        }
        Assert.InRange(typed, 10, 20);
    }
}
