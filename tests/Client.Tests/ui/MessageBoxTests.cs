/*
 * Drives the message box through the window manager and checks which callback runs, with what
 * data, and what is on show afterwards. Boxes opened with PopMessageBox stay open after an OK or
 * cancel callback, which has to hide them itself, while UIManager.Ask closes a question before it
 * runs the answer and lets questions from others wait their turn. A test opens a box, acts through
 * Click or PressWithMouse, and compares the answers list, which the callbacks fill in the order
 * they are called.
 */
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class MessageBoxTests : WindowTest
{
    /// <summary>
    /// xunit creates a new instance of the class for each test, so the list starts empty.
    /// </summary>
    readonly List<string> answers = [];

    /// <summary>
    /// Arrays are joined with commas, so "p" and false become "cancel p,False". Null adds nothing
    /// after the space, which is why some expected answers end in a blank, as "next " does.
    /// </summary>
    MessageBox.CommonEvent Note(string name) => data => answers.Add(name + " " + (data is object?[] list ? string.Join(",", list) : data));

    SceneObject Part(string path) => Ui.m_messageBoxUI!.Transform.Find(path)!.Owner;

    /// <summary>
    /// Calls the button directly and bypasses the pointer, so the pause that shields a new question
    /// from a second press does not apply here.
    /// </summary>
    void Click(string button) => Part(button).GetComponent<Button>()!.Click();

    /// <summary>
    /// Goes through the pointer input instead: the button's place is turned into screen coordinates
    /// by the canvas above it, then pressed and released there. The three steps let the game handle
    /// the press, and they also count towards any pause a test is measuring.
    /// </summary>
    void PressWithMouse(string button)
    {
        var node = (RectNode)Part(button).Transform;
        var at = node.Owner.FindAbove<Canvas>()!.ShownBy!.WorldToScreen(node.Position);
        Input.FeedPointer(new(at.X, at.Y));
        Input.FeedButton(0, true);
        Input.FeedButton(0, false);
        Steps(3);
    }

    void Pop(MessageBoxType type, bool callbacks = true, float seconds = 0) => Ui.PopMessageBox(type, "Sure?", 4, "Yes", "No",
        callbacks ? Note("ok") : null, callbacks ? Note("cancel") : null, "p", seconds);

    [Fact]
    public void Callbacks_answer_and_leave_the_box_open()
    {
        Pop(MessageBoxType.EN_OK_AND_CANCEL);
        Assert.Equal(95, Part("OkBtn").Transform.LocalPosition.X);
        Assert.Equal("Sure?", Part("Text").GetComponent<Text>()!.Value);
        Click("OkBtn");
        Click("CancelBtn");
        // Cancel receives the state of the check box after the data, even in a box opened without
        // one, while OK receives the bare data.
        Assert.Equal(["ok p", "cancel p,False"], answers);
        Assert.True(Ui.isMessageBoxShowing());
    }

    [Fact]
    public void Without_callback_every_button_closes()
    {
        foreach (var (type, button) in new[] { (MessageBoxType.EN_OK, "OkBtn"), (MessageBoxType.EN_OK_AND_CANCEL, "OkBtn"), (MessageBoxType.EN_OK_AND_CANCEL, "CancelBtn") })
        {
            Pop(type, false);
            Click(button);
            Assert.False(Ui.isMessageBoxShowing());
        }
    }

    [Fact]
    public void A_second_request_replaces_the_first()
    {
        Pop(MessageBoxType.EN_OK_AND_CANCEL);
        Ui.PopMessageBox(MessageBoxType.EN_OK, "Next", 4, "Fine", "", Note("next"), null, null);
        Assert.False(Part("CancelBtn").Active);
        Click("OkBtn");
        Assert.Equal(["next "], answers);
    }

    /// <summary>
    /// The close button runs the cancel callback and closes the box, unlike the cancel button. The
    /// first callback opens a new box during that click, so closing must not hit the box that has
    /// just come. The second answer is "cancel " without the "p" of Pop, because this button does
    /// not pass the data on.
    /// </summary>
    [Fact]
    public void The_close_button_cancels_once_and_a_box_opened_by_the_answer_stays()
    {
        Ui.PopMessageBox(MessageBoxType.EN_OK, "First", 4, "", "", null, data => Pop(MessageBoxType.EN_OK), null);
        Click("CloseButton");
        Assert.True(Ui.isMessageBoxShowing());
        Click("CloseButton");
        Assert.Equal(["cancel "], answers);
        Assert.False(Ui.isMessageBoxShowing());
    }

    /// <summary>
    /// If the question were closed after its answer ran, the follow-up asked inside the answer
    /// would be hidden with it.
    /// </summary>
    [Fact]
    public void A_question_is_gone_before_its_answer_asks_the_next()
    {
        UIManager.Ask("Sell it?", () => UIManager.Ask("For nothing?", ignore => answers.Add("ignore " + ignore)), () => answers.Add("no"));
        Click("OkBtn");
        Assert.Equal("For nothing?", Part("Text").GetComponent<Text>()!.Value);
        Part("checkBox").GetComponent<Toggle>()!.On = true;
        Click("OkBtn");
        Assert.False(Ui.isMessageBoxShowing());
        UIManager.Ask("Sell it?", () => answers.Add("yes"), () => answers.Add("no"));
        Click("CancelBtn");
        Assert.False(Ui.isMessageBoxShowing());
        Assert.Equal(["ignore True", "no"], answers);
    }

    /// <summary>
    /// Own questions come before those of others. Ann and Bo wait behind "Remove Zed?", and the
    /// repeated Ann is dropped because the same question is already waiting.
    /// </summary>
    [Fact]
    public void What_others_ask_waits_and_comes_back_after_an_own_question()
    {
        string? Shown() => Ui.isMessageBoxShowing() ? Part("Text").GetComponent<Text>()!.Value : null;
        UIManager.Ask("Remove Zed?", () => answers.Add("removed"));
        UIManager.Ask("Join Ann?", () => answers.Add("Ann"), fromOthers: true);
        UIManager.Ask("Join Bo?", () => answers.Add("Bo"), fromOthers: true);
        UIManager.Ask("Join Ann?", () => answers.Add("Ann"), fromOthers: true);
        Assert.Equal("Remove Zed?", Shown());
        Click("OkBtn");
        Assert.Equal("Join Ann?", Shown());
        // A repeat is also dropped while the same question is on show, so "Ann" is answered once
        // in the end.
        UIManager.Ask("Join Ann?", () => answers.Add("Ann"), fromOthers: true);
        // An own question pushes Ann aside but does not discard her: she returns ahead of Bo once
        // it is answered.
        UIManager.Ask("Sell it?", () => answers.Add("sold"));
        Click("OkBtn");
        Assert.Equal("Join Ann?", Shown());
        Click("OkBtn");
        Click("OkBtn");
        Assert.Null(Shown());
        Assert.Equal(["removed", "sold", "Ann", "Bo"], answers);
    }

    /// <summary>
    /// A question ignores pointer presses for a short while after it appears, so that a double
    /// press cannot answer something the player has not read. The first press comes too early and
    /// leaves "Remove Zed?" standing; after 30 steps the next one counts, and its twin does not
    /// touch "Really?".
    /// </summary>
    [Fact]
    public void A_second_press_answers_no_question_that_has_just_come()
    {
        UIManager.Ask("Remove Zed?", () => UIManager.Ask("Really?", () => answers.Add("removed")));
        UIManager.Ask("Join Ann?", () => answers.Add("Ann"), fromOthers: true);
        PressWithMouse("OkBtn");
        Assert.True(Ui.m_messageBoxUI!.Asks("Remove Zed?"));
        Steps(30);
        PressWithMouse("OkBtn");
        PressWithMouse("OkBtn");
        Assert.True(Ui.m_messageBoxUI!.Asks("Really?"));
        Steps(30);
        PressWithMouse("OkBtn");
        PressWithMouse("OkBtn");
        PressWithMouse("CloseButton");
        // What others ask waits until the hand has come to rest.
        Assert.False(Ui.isMessageBoxShowing());
        Steps(60);
        Assert.True(Ui.m_messageBoxUI!.Asks("Join Ann?"));
        Assert.Equal(["removed"], answers);
    }

    /// <summary>
    /// The condition is checked twice: on the answer, where a false result closes the box without
    /// running the callback, and on asking, where it keeps the box from opening at all.
    /// </summary>
    [Fact]
    public void A_question_goes_when_what_it_is_about_has_changed()
    {
        bool holds = true;
        UIManager.Ask("Finish it for 10 diamonds?", () => answers.Add("paid"), holds: () => holds);
        holds = false;
        Click("OkBtn");
        Assert.False(Ui.isMessageBoxShowing());
        UIManager.Ask("Finish it for 10 diamonds?", () => answers.Add("paid"), holds: () => holds);
        Assert.False(Ui.isMessageBoxShowing());
        Assert.Empty(answers);
    }

    /// <summary>
    /// One second has not run out after 44 steps but has after 47. Running out of time closes the
    /// box without calling either callback.
    /// </summary>
    [Fact]
    public void It_closes_by_itself_when_its_time_is_over()
    {
        Pop(MessageBoxType.EN_OK, seconds: 1);
        Steps(44);
        Assert.True(Ui.isMessageBoxShowing());
        Steps(3);
        Assert.False(Ui.isMessageBoxShowing());
        Assert.Empty(answers);
    }

    [Fact]
    public void The_check_box_travels_with_the_answer()
    {
        UIManager.ShowCheckBoxMsgBox(MessageBoxType.EN_OK, "Again?", 4, "", "", Note("ok"), null, 7);
        Part("checkBox").GetComponent<Toggle>()!.On = true;
        Click("OkBtn");
        // The OK callback leaves the box open, so it is hidden here before the next one is opened.
        Ui.HideMessageBox();
        Pop(MessageBoxType.EN_OK);
        Assert.False(Part("checkBox").Active);
        Click("OkBtn");
        Assert.Equal(["ok 7,True", "ok p"], answers);

        UIManager.ShowCheckBoxMsgBox(MessageBoxType.EN_OK, "Again?", 4, "", "", Note("ok"), null, 8);
        Part("checkBox").GetComponent<Toggle>()!.On = true;
        // This replaces a box whose check box was ticked but never answered. The tick must not
        // carry over, hence "ok 9,False".
        UIManager.ShowCheckBoxMsgBox(MessageBoxType.EN_OK, "And this?", 4, "", "", Note("ok"), null, 9);
        Click("OkBtn");
        Assert.Equal("ok 9,False", answers[^1]);
    }

    [Fact]
    public void A_page_that_goes_takes_only_its_own_question_along_and_news_wait()
    {
        UIManager.Ask("Leave?", () => answers.Add("leave"));
        UIManager.Ask("Join us?", () => answers.Add("join"), fromOthers: true);
        UIManager.Tell("Bo would rather walk", isNews: true);
        Assert.True(Ui.m_messageBoxUI!.Asks("Leave?"));
        // The first call removes "Leave?" without an answer. The second finds no own question and
        // must leave "Join us?" alone.
        Ui.HideOwnQuestion();
        Ui.HideOwnQuestion();
        Assert.True(Ui.m_messageBoxUI!.Asks("Join us?"));
        Click("OkBtn");
        Assert.True(Ui.m_messageBoxUI!.Asks("Bo would rather walk"));
        Assert.Equal(["join"], answers);
    }

    [Fact]
    public void Raised_boxes_go_back_to_their_place()
    {
        Pop(MessageBoxType.EN_OK);
        var box = Ui.m_messageBoxUI!.Transform;
        Ui.showMessageBoxInTop();
        // Raising twice is deliberate: the second call must not take the raised place for the home
        // place, or hiding would leave the box on top instead of at index 0.
        Ui.showMessageBoxInTop();
        Assert.Equal(box.Parent!.ChildCount - 1, box.SiblingIndex);
        Ui.HideMessageBox();
        Assert.Equal(0, box.SiblingIndex);
    }

    /// <summary>
    /// The blurred box replaces the first "Sure?", which is not answered later, and then resists
    /// both hiding and replacing. Requests made meanwhile queue up behind it, and a box opened by
    /// its own callback comes before that queue.
    /// </summary>
    [Fact]
    public void What_must_be_answered_stays_until_it_is_and_the_rest_comes_after_it()
    {
        Pop(MessageBoxType.EN_OK);
        Ui.PopMessageBlurBg(MessageBoxType.EN_OK, "Logged in elsewhere", 4, "Back", "", data =>
        {
            answers.Add("back");
            Ui.HideMessageBox();
            Ui.PopMessageBox(MessageBoxType.EN_OK, "Its own question", 4, "", "", null, null, null);
        }, null, null, true, true);
        Ui.HideMessageBox();
        Pop(MessageBoxType.EN_OK);
        Ui.PopMessageBox(MessageBoxType.EN_OK, "Last", 4, "", "", Note("last"), null, null);
        Assert.Equal("Logged in elsewhere", Part("Text").GetComponent<Text>()!.Value);
        Click("OkBtn");
        Assert.Equal("Its own question", Part("Text").GetComponent<Text>()!.Value);
        // Closes itself, the others leave that to their callbacks.
        foreach (var next in new[] { "Sure?", "Last" })
        {
            // The first click closes "Its own question", which has no callback, and brings up
            // "Sure?". The second answers "Sure?", which stays until it is hidden and makes room
            // for "Last".
            Click("OkBtn");
            if (next == "Last") Ui.HideMessageBox();
            Assert.Equal(next, Part("Text").GetComponent<Text>()!.Value);
        }
        Click("OkBtn");
        Ui.HideMessageBox();
        Assert.Equal(["back", "ok p", "last "], answers);
        Assert.False(Ui.isMessageBoxShowing());
    }
}
