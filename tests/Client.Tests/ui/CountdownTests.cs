/*
 * Checks four components that count time: an image that empties, a button that locks itself, a
 * text with closing words and a run of whole seconds. Make builds each from a template on the
 * popup canvas, and the tests then advance the time in frames of fixed length. Expected values
 * follow from the sum of those frames, so changing a step count changes the result.
 */
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class CountdownTests : WindowTest
{
    /// <summary>
    /// The element for T is written from its type name, after the components it works with and
    /// before the child objects.
    /// </summary>
    T Make<T>(string components, string children = "") where T : Component =>
        ObjectTemplate.Parse($"""<object name="timer" size="100,40">{components}<{typeof(T).Name}/>{children}</object>""")
            .Create<T>(Ui.GetParentTransform((int)UICanvasType.PopupCanvas));

    [Fact]
    public void A_cooldown_empties_its_image_and_tells_the_end()
    {
        var cooldown = Make<CdEffect>("", """<object name="cdImage" size="40,40"><Image/></object><object name="left"><Text/></object>""");
        cooldown.cd_text = cooldown.Transform.Find("left")!.GetComponent<Text>();
        var image = cooldown.Transform.Find("cdImage")!.GetComponent<Image>()!;
        var ended = 0;
        cooldown.SetCDOverEvent(() => ended++);
        Assert.False(image.Owner.Active);
        cooldown.StartCdEffect(5);
        for (var i = 0; i < 10; i++) Steps(1, 0.2f);
        // Ten frames of 0.2 have used 2 of the 5 seconds. A second start while the first is
        // running must change nothing: 3 of 5 remain, hence 0.6 and "3.0".
        cooldown.StartCdEffect(60);
        Assert.Equal(0.6f, image.FillAmount, 3);
        Assert.Equal("3.0", cooldown.cd_text!.Value);
        // Another 3.2 seconds go past the remaining 3; the end must be told exactly once.
        for (var i = 0; i < 16; i++) Steps(1, 0.2f);
        Assert.Equal((1, false, false), (ended, image.Owner.Active, cooldown.IsPlaying()));
    }

    [Fact]
    public void A_clicked_button_locks_itself_and_stays_locked_in_the_next_window()
    {
        var first = Lock();
        Assert.True(first.GetComponent<Button>()!.Interactable);
        first.OnPointerClick(new PointerEvent());
        Seconds(0.6f);
        Assert.Equal(("2", false), (first.CDText!.Value, first.GetComponent<Button>()!.Interactable));
        // The lock must outlive the button. The second one shares only the key "chat" with the
        // first, so the remaining time has to be kept under that key.
        Objects.Destroy(first.Owner);
        Steps(1);

        var second = Lock();
        Assert.False(second.GetComponent<Button>()!.Interactable);
        Seconds(2.4f);
        Assert.Equal(("Send", true), (second.CDText!.Value, second.GetComponent<Button>()!.Interactable));

        CollDownOnClick Lock()
        {
            var button = Make<CollDownOnClick>("<Image/><Button/>", """<object name="label"><Text Value="Send"/></object>""");
            // The key and the text are set before the first frame, so that the new button can find
            // a running lock in it.
            button.cdKey = "chat";
            button.CDText = button.Transform.Find("label")!.GetComponent<Text>();
            Steps(1);
            return button;
        }
    }

    [Fact]
    public void A_count_down_text_ends_with_its_closing_words()
    {
        var down = Make<UITimeDown>("<Text/>");
        var text = down.GetComponent<Text>()!;
        down.tNormalColor = "FFFFFFFF";
        down.tTimeDownColor = "FF0000FF";
        down.txtAfterExtralStr = " s";
        // Starting at 3 with a limit of 3 already shows the countdown colour. The suffix also
        // follows the closing words, and the normal colour returns with them.
        down.setNowTime(3, 3, "over");
        Assert.Equal(("3 s", new Color(1, 0, 0)), (text.Value, text.Color));
        Seconds(1.1f);
        Assert.Equal("2 s", text.Value);
        Seconds(2.2f);
        Assert.Equal(("over s", new Color(1, 1, 1)), (text.Value, text.Color));

        down.setNowTime(30, 3, "over");
        // A fixed text ends the counting: after 2 seconds no number may have replaced it.
        down.setFixedText("later");
        Seconds(2);
        Assert.Equal("later", text.Value);
    }

    [Fact]
    public void Whole_seconds_run_down_to_one()
    {
        var down = Make<CountDownEffCom>("<Text/><Image/>");
        var (text, image) = (down.GetComponent<Text>()!, down.GetComponent<Image>()!);
        down.DOCountDown(image, text, 5, null, true, 10);
        var seen = new List<string>();
        // Sixty frames of 0.1 make 6 seconds, one more than needed. Only changes are noted, so a
        // "0" at the end would show up in the list.
        for (var i = 0; i < 60; i++)
        {
            Steps(1, 0.1f);
            if (seen.LastOrDefault() != text.Value) seen.Add(text.Value);
        }
        Assert.Equal(["5", "4", "3", "2", "1"], seen);
        Assert.False(text.Owner.Active);
    }

    void Seconds(float seconds)
    {
        // Rounds because a product such as 1.1 * 20 may fall just below 22, and the cast would
        // then lose a frame. The timers are updated once, after the frames.
        Steps((int)MathF.Round(seconds * 20), 0.05f);
        TimerManager.getInstance().Update();
    }
}
