/*
 * Plays the client against the practice server with keys, clicks and text that come sooner than
 * the game has answered the last ones. Play brings the own player into the scene and lets it
 * settle, so it comes first in each test. Key and Press put input in and run frames, and the
 * number of frames between two inputs decides how far the game has got when the next one arrives.
 * The checks then read windows, focus, tasks and position from the running client.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Whoever is quicker than what he has asked for gets no question in its place, and goes on where he wanted to.</summary>
public class QuickKeysTests(BuiltContent content) : EnteringTest(content)
{
    /// <summary>
    /// The item counted at the end of the gathering test, to show that nothing was gained.
    /// </summary>
    const uint Leaves = 1002;

    static UIManager Windows => UIManager.getInstance();

    void Play()
    {
        Launch();
        Enter("go");
        UntilThere();
        Steps(90);
    }

    /// <summary>
    /// The key is down for one frame. Its release is fed without a frame of its own, so the caller
    /// has to run Steps before the client can act on it.
    /// </summary>
    void Key(KeyCode key)
    {
        Input.FeedKey(key, true);
        Steps(1);
        Input.FeedKey(key, false);
    }

    /// <summary>
    /// Corners 0 and 2 lie opposite each other, so half their sum is the middle of the node. Button
    /// down and up are fed before a single frame runs, as in a very quick click; frames is the time
    /// left for the answer.
    /// </summary>
    void Press(Transform node, int frames)
    {
        var corners = ((RectNode)node).WorldCorners();
        Input.FeedPointer(JoystickBase.worldPosToScreenPos((corners[0] + corners[2]) / 2));
        Input.FeedButton(0, true);
        Input.FeedButton(0, false);
        Steps(frames);
    }

    [Fact]
    public void Escape_closes_what_is_on_its_way_and_Cancel_is_heard_after_it()
    {
        Play();
        (string Window, string Button)[] opening = [(UINameDict.ChatMiniUI, "btnGroup/bag"), ("HeadUI", "head"), ("HeadUI", "settings")];
        foreach (var (window, button) in opening)
            foreach (int frames in new[] { 1, 2, 4 })
            {
                // After 1, 2 or 4 frames the window is still on its way, and Escape has to catch
                // it there.
                Press(Window(window).Find(button)!, frames);
                Key(KeyCode.Escape);
                Steps(45);
                // The button is in the tuple only so that a failure names it. No box may be there,
                // as the early Escape belongs to the window and must not raise the question.
                Assert.Equal((button, false, false), (button, Box != null, Windows.IsShow(UINameDict.UIFrame)));
                // The same button has to work again: an Escape that came early must not keep the
                // window from opening later.
                Press(Window(window).Find(button)!, 60);
                Assert.True(Windows.IsShow(UINameDict.UIFrame), button);
                Key(KeyCode.Escape);
                Steps(45);
            }
        // With no window left Escape does raise the question, and Cancel is pressed only nine
        // frames later.
        Key(KeyCode.Escape);
        Steps(9);
        Press(Box!.Transform.Find("CancelBtn")!, 3);
        Assert.Null(Box);
    }

    [Fact]
    public void Whoever_opens_the_chat_writes_at_once_and_who_steers_or_fights_goes_on()
    {
        Play();
        static bool Writes() => MyKeyBoardCharacterController.IsInputState();
        Open();
        Assert.True(Writes());
        Input.FeedText("Hello");
        Key(KeyCode.Return);
        Until(() => Server.Log.Count("10/1", true) == 1, "the server hears it");
        Assert.True(Writes());
        Input.FeedText("On second thoughts");
        Steps(1);
        Key(KeyCode.Escape);
        Steps(9);
        Assert.Equal((false, false, true), (Windows.IsOpen(UINameDict.ChatMainUI), Writes(), Box == null));

        // W is held before the chat opens, so the line must not take the focus, or the walk would
        // break off.
        Input.FeedKey(KeyCode.W, true);
        Steps(9);
        Open();
        Assert.Equal((false, true), (Writes(), Own.isMoving()));
        // Key and chat are given up first, so that the fight alone can be what keeps the line from
        // taking the focus.
        Input.FeedKey(KeyCode.W, false);
        Windows.Close(UINameDict.ChatMainUI);
        Server.Run("state add 17");
        Until(() => Own.isInFightState, "the player fights");
        Open();
        Assert.False(Writes());

        void Open()
        {
            Press(Window(UINameDict.ChatMiniUI).Find("panel")!, 20);
            Assert.True(Windows.IsShow(UINameDict.ChatMainUI));
        }
    }

    [Theory]
    [InlineData(1 / 45f)]
    [InlineData(0.1f)]
    public void Whoever_writes_is_there_and_the_key_that_wakes_neither_writes_nor_steers(float frame)
    {
        // 180 frames of a third of a second make 60 seconds.
        const int minute = 180;
        const float longest = 1 / 3f;
        Play();
        Press(Window(UINameDict.ChatMiniUI).Find("panel")!, 20);
        for (int i = 0; i < 6; i++)
        {
            Input.FeedText("a");
            Steps(minute, longest);
        }
        var field = Window(UINameDict.ChatMainUI).Find("write/input")!.GetComponent<InputField>()!;
        Assert.Equal((false, "aaaaaa"), (GameMain.isLowConsumptionState, field.Value));

        Steps(5 * minute, longest);
        Assert.Equal((true, false), (GameMain.isLowConsumptionState, field.Focused));
        var place = Own.getPos();
        // W wakes the client and its letter is lost, while d and s are written: "aaaaaa" becomes
        // "aaaaaads". The keys stay down, yet the place is the same.
        Type(KeyCode.W, "w");
        Type(KeyCode.D, "d");
        Type(KeyCode.S, "s");
        Steps(9, frame);
        Assert.Equal((false, "aaaaaads", place), (GameMain.isLowConsumptionState, field.Value, Own.getPos()));

        foreach (var held in new[] { KeyCode.W, KeyCode.D, KeyCode.S }) Input.FeedKey(held, false);
        Key(KeyCode.Escape);
        Steps(9, frame);
        EventManager.getInstance().Send(GameEvent.ABSENCE_OF_MIND);
        Type(KeyCode.W, "w");
        Steps(9, frame);
        Assert.Equal((false, place), (GameMain.isLowConsumptionState, Own.getPos()));
        // W went on being held without steering after it woke the client. It must be released and
        // pressed anew before it walks.
        Input.FeedKey(KeyCode.W, false);
        Type(KeyCode.W, "w");
        Steps(9, frame);
        Assert.NotEqual(place, Own.getPos());

        // Each stays down, as under quick hands.
        void Type(KeyCode key, string letter)
        {
            Input.FeedText(letter);
            Input.FeedKey(key, true);
            Steps(1, frame);
        }
    }

    [Fact]
    public void A_task_that_is_pressed_again_and_again_goes_on_through_its_talk()
    {
        Play();
        Server.Run("task 1");
        Transfer("84 175");
        static UITaskItem Main() => Window(UINameDict.Task).Owner.FindAllBelow<UITaskItem>().First(row => row.currTaskVo?.taskType == (uint)TaskType.TaskType_Main);
        // The row is looked up anew for each press, and the loop ends as soon as the first main
        // task is done, after 15 presses at most.
        for (int i = 0; i < 15 && Main().currTaskVo!.mainId == 1; i++) Press(Main().Transform, 27);
        Assert.Equal(2u, Main().currTaskVo!.mainId);
    }

    [Fact]
    public void Whoever_walks_off_while_he_gathers_leaves_the_panel_behind()
    {
        Play();
        Server.Run("task 3");
        Server.Run("map 101 141 128");
        UntilThere(Field);
        Server.Run("spawn 3001 1 136 128");
        TaskManager.getInstance().DOTaskByType((uint)TaskType.TaskType_Main, true);
        Until(() => Own.isGathering() && Windows.IsShow(UINameDict.CollectionUI), "the player gathers");
        // Set only once he gathers, so that the server's answers lag behind the step that breaks
        // it off.
        Server.Run("delay 300");
        Input.FeedKey(KeyCode.S, true);
        Until(() => !Own.isGathering(), "he has walked off", 5);
        Steps(45);
        Input.FeedKey(KeyCode.S, false);
        Assert.False(Windows.IsShow(UINameDict.CollectionUI));
        Assert.Equal(0u, PropManager.getInstance().getPropNumByPropId(Leaves));
    }
}
