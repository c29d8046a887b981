/*
 * Presses at real screen positions, so that the pointer has to decide between a hint and what lies
 * behind it. Most tests first make sure that the hint is really hit at that spot, or wait until it
 * is settled, and then look at what the press caused. The words of a hint, its pointing hand and
 * the balloon beside a task are told apart, and a hand that has just appeared is tested
 * separately.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>What a hint shows on the screen means the hint, and not the world, the map or the talk behind it.</summary>
public class HintPressTests(BuiltContent content) : EnteringTest(content)
{
    static UIManager Windows => UIManager.getInstance();
    static Transform Hint => Window(UINameDict.GuideSelect);
    static Transform Words => Hint.Find("TipMsg")!;
    static Transform Hand => Hint.Find("HandGroup/HandGroup")!;
    /// <summary>
    /// Null while no task row shows a balloon, which the tests use to wait for one.
    /// </summary>
    static Transform? Balloon => Window(UINameDict.Task).Owner.FindAllBelow<UITaskItem>().Select(row => row.Transform.Find("taskGuide")).FirstOrDefault(part => part is { Owner.ActiveInScene: true });

    /// <summary>
    /// The middle between two opposite corners, turned into screen coordinates. The pattern only
    /// names the corners and always matches.
    /// </summary>
    static Vector2 OnScreen(Transform part) => JoystickBase.worldPosToScreenPos(((RectNode)part).WorldCorners() is var corners ? (corners[0] + corners[2]) / 2 : default);

    void Press(Transform part) => Press(OnScreen(part));

    /// <summary>
    /// Moves the pointer, holds the button for four steps so that the press is noticed, and then
    /// gives the world twenty steps to react.
    /// </summary>
    void Press(Vector2 at)
    {
        Input.FeedPointer(at);
        Input.FeedButton(0, true);
        Steps(4);
        Input.FeedButton(0, false);
        Steps(20);
    }

    /// <summary>
    /// Waits for the window, the running guide at its first step and the visible words together.
    /// </summary>
    void Until(string window, int guide)
    {
        Until(() => Windows.IsShow(window) && FunctionGuideModel.getInstance().isFunctionGuideing(guide, 0) && Shows(Hint, "TipMsg"), $"{window} has a hint");
        // The eye is slower, and a hint that is new to the hand may still be guarded.
        Steps(60);
    }

    [Fact]
    public void A_newcomer_who_presses_the_words_of_a_hint_is_led_nowhere_and_by_its_hand_goes_on()
    {
        const int task = 1, talk = 2, map = 22;
        Launch();
        Enter("newcomer");
        Until(() => Windows.IsShow(UINameDict.CreateRole), "a role can be made");
        Steps(45);
        Window(UINameDict.CreateRole).Find("rightGroup/createGroup/NameImage/InputText")!.GetComponent<InputField>()!.Value = "Newcomer";
        Click(Window(UINameDict.CreateRole), "rightGroup/createGroup/createRoleBtn");
        UntilThere();

        Until(UINameDict.Task, task);
        var place = Own.getPos();
        // The words must take the press themselves; if it fell through to the ground, the player
        // would walk off.
        Press(Words);
        Assert.Equal(place, Own.getPos());
        var camera = CameraManager.getInstance().getMainCamera()!.Owner.FindAbove<CameraFollowTarget>()!;
        float distance = camera.startingDistance;
        // The wheel, unlike a press, still reaches the camera while the hint is up.
        Input.FeedWheel(-1);
        Steps(2);
        Assert.True(camera.startingDistance > distance);
        Press(Hand);
        Until(UINameDict.VisitNpc, talk);
        var talks = Window(UINameDict.VisitNpc);
        string said = TextOf(talks, "Text");
        Press(Words);
        // The talk must be open with the same text, since a press that fell through would have
        // turned to the next one.
        Assert.Equal((true, said), (Windows.IsShow(UINameDict.VisitNpc), TextOf(talks, "Text")));
        Press(Hand);
        Assert.NotEqual(said, TextOf(talks, "Text"));

        Windows.Close(UINameDict.VisitNpc);
        Steps(60);
        Windows.Show("MapUI");
        Until("MapUI", map);
        // Taken again, because following the hints may have moved the player.
        place = Own.getPos();
        Press(Words);
        Assert.Equal(place, Own.getPos());
        Press(Hand);
        Until(() => !Windows.IsShow("MapUI"), "the hand leads to whom it points at", 3);
    }

    [Fact]
    public void Who_presses_a_row_of_the_map_means_that_one_also_where_the_hand_of_a_hint_covers_it()
    {
        const int map = 22;
        Launch();
        Enter("go");
        UntilThere();
        Windows.Show("MapUI");
        Until("MapUI", map);
        var tomas = Window("MapUI").Find("list/rows")!.Children.First(row => TextOf(row, "name") == "Tomas");
        var edge = JoystickBase.worldPosToScreenPos(((RectNode)tomas).WorldCorners()[1]);
        // Takes the hand's X and a Y just inside Tomas's row, a point that belongs to both. The
        // next check makes sure the hand really lies on top there.
        var at = new Vector2(OnScreen(Hand).X, edge.Y - 5);
        Assert.Same(Hand, PointerHub.Current.Cast(at)[0].Transform);
        Press(at);
        // Tomas's stall opens only if the press counted for the row and not for what the hand
        // points at.
        Until(() => Windows.IsShow("Stall"), "Tomas sells his bread", 15);
    }

    [Fact]
    public void What_a_hint_covers_on_the_main_screen_can_be_pressed_and_the_words_beside_a_task_do_what_it_does()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("level 3");
        Until(() => Balloon != null, "somebody needs help");
        Steps(60);
        // The words beside the task must open the same window as the task itself.
        Press(Balloon!);
        Assert.True(Windows.IsShow(UINameDict.TaskMainUI));
        Windows.Close(UINameDict.TaskMainUI);
        Steps(60);

        var (bag, stage) = (Window(UINameDict.ChatMiniUI).Find("btnGroup/bag")!, Windows.GetParentTransform((int)UICanvasType.GuideCanvas)!);
        var corners = ((RectNode)bag).WorldCorners();
        // Lays words exactly over the bag button while the hint points at the task window, so the
        // bag is covered by a hint that isn't about it.
        Windows.Show(UINameDict.GuideSelect, new GuideSelectVo
        {
            targetTransform = (RectNode)Window(UINameDict.Task), guideTip = new() { msg = "Words", point = stage.PointToLocal((corners[0] + corners[2]) / 2) },
        });
        Steps(60);
        // Without this the press below might hit the bag directly and prove nothing.
        Assert.Same(Words.Owner, PointerHub.Current.Cast(OnScreen(bag))[0].Object);
        Press(bag);
        Until(() => Windows.IsShow(UINameDict.UIFrame), "the bag opens", 3);
    }

    [Fact]
    public void A_press_that_was_meant_for_the_ground_isnt_for_the_hand_of_a_hint_that_has_just_come_there()
    {
        Launch();
        Enter("go");
        UntilThere();
        var bag = (RectNode)Window(UINameDict.ChatMiniUI).Find("btnGroup/bag")!;
        // The offset keeps the hand away from the bag itself, so a press there can reach the bag
        // only through the hint.
        Windows.Show(UINameDict.GuideSelect, new GuideSelectVo { targetTransform = bag, arrowType = (int)EArrowsType.Hand, arrowOffset = new(0, 90, 0) });
        PressAtOnce();
        Windows.Show(UINameDict.TaskMainUI);
        Steps(90);
        // While another window covers the control, the hand must not be hit at all. When it comes
        // back it counts as new, and the press right after must again have no effect.
        Assert.DoesNotContain(PointerHub.Current.Cast(OnScreen(Hand)), hit => hit.Transform == Hand);
        Windows.Close(UINameDict.TaskMainUI);
        PressAtOnce();
        // After sixty steps the hand is no longer new, and the same press opens the bag.
        Steps(60);
        Press(Hand);
        Until(() => Windows.IsShow(UINameDict.UIFrame), "the bag opens", 3);

        // Presses in the first moment the pointer can hit the hand. Waiting for longer would let
        // the guard run out, and the bag would open.
        void PressAtOnce()
        {
            Until(() => Windows.IsShow(UINameDict.GuideSelect) && PointerHub.Current.Cast(OnScreen(Hand)).Any(hit => hit.Transform == Hand), "the hand is there");
            Press(Hand);
            Assert.False(Windows.IsShow(UINameDict.UIFrame));
        }
    }
}
