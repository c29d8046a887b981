/*
 * Checks which windows show, hide and return as others open and close on the same or on a higher
 * canvas. A hidden window still counts as open, so the tests tell IsShow from IsOpen. The third
 * argument of Show names a window to close for the new one; it waits below and returns when the
 * new one goes. Shown lists the visible ones among A, B and High in that fixed order.
 */
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class StackTests : WindowTest
{
    [Fact]
    public void Every_canvas_shows_its_windows()
    {
        for (var canvas = UICanvasType.PopupCanvas; canvas < UICanvasType.Canvas_Max; canvas++)
        {
            Bind(canvas.ToString(), canvas);
            Ui.Show(canvas.ToString());
            Steps(1);
            var camera = Ui.GetParentCanvasInfo((int)canvas)!.canvas!.Camera!;
            // Outside the near and far planes a window would not be drawn, although the manager
            // reports it as shown.
            Assert.InRange(camera.WorldToScreen(Window(canvas.ToString()).Transform.Position).Z, camera.Near, camera.Far);
        }
    }

    string Shown() => string.Join(' ', new[] { "A", "B", "High" }.Where(Ui.IsShow));

    [Fact]
    public void The_newest_window_hides_the_one_below_and_all_higher_canvases()
    {
        Bind("A");
        Bind("B");
        Bind("High", UICanvasType.TopPopupCanvas);
        Ui.Show("High");
        Assert.Equal("High", Shown());
        // A stands on a lower canvas than High and hides it all the same, because the newest
        // request wins.
        Ui.Show("A");
        Assert.Equal("A", Shown());
        Ui.Show("B");
        Assert.Equal("B", Shown());
        Ui.Close("B");
        Assert.Equal("A", Shown());
        Ui.Close("A");
        Assert.Equal("High", Shown());
    }

    [Fact]
    public void A_lower_window_that_is_asked_for_comes_to_the_top()
    {
        Bind("A");
        Bind("B");
        Ui.Show("A");
        Ui.Show("B");
        Ui.Show("A");
        Assert.Equal("A", Shown());
        Assert.Equal(["A"], Ui.GetCanvasActiveUIs());
        // B returns, so A was moved to the top and not entered a second time; a leftover entry
        // would bring A back here.
        Ui.Close("A");
        Assert.Equal("B", Shown());
    }

    [Fact]
    public void A_window_that_closes_itself_while_it_opens_hides_nothing()
    {
        Bind("A");
        Bind("B");
        Ui.Show("A");
        // RecordingWindow runs the action inside Show, so B is closed before its opening has
        // finished. A must not stay hidden for it.
        Ui.Show("B", () => Ui.Close("B"));
        Assert.Equal("A", Shown());
    }

    [Fact]
    public void A_window_that_a_lower_canvas_hides_shows_when_it_is_asked_for()
    {
        Bind("High", UICanvasType.TopPopupCanvas);
        Bind("A");
        Ui.Show("High");
        Ui.Show("A");
        // High is open but hidden by A. The request closes A for it, and A returns once High goes.
        Ui.Show("High", null, "A");
        Assert.Equal("High", Shown());
        Ui.Close("High");
        Assert.Equal("A", Shown());
    }

    /// <summary>
    /// Closes High while its own window is being disabled, so the set of open windows changes in
    /// the middle of the manager's hiding.
    /// </summary>
    sealed class ClosesAnother : Component
    {
        public override void OnDisabled() => UIManager.getInstance().Close("High");
    }

    [Fact]
    public void A_window_that_hides_may_close_others()
    {
        Bind("A");
        Bind("High", UICanvasType.TopPopupCanvas);
        Bind("Higher", UICanvasType.TopPopupCanvas);
        Ui.Show("High");
        Ui.Show("Higher");
        Window("Higher").Owner.AddComponent<ClosesAnother>();
        Ui.Show("A");
        Assert.Equal(("A", false), (Shown(), Ui.IsOpen("High")));
        Ui.Close("A");
        Assert.True(Ui.IsShow("Higher"));
    }

    [Fact]
    public void A_window_closed_for_another_returns_with_it_gone()
    {
        Bind("A");
        Bind("B", UICanvasType.TopPopupCanvas);
        Ui.Show("A", "data");
        Ui.Show("B", null, "A");
        Assert.Equal("B", Shown());
        // Closed for B, yet still open in the manager's eyes, which is how it can return.
        Assert.True(Ui.IsOpen("A"));
        Ui.Close("B");
        Assert.Equal("A", Shown());
    }

    /// <summary>
    /// Both orders, so that the result cannot depend on which window was bound first.
    /// </summary>
    [Theory]
    [InlineData("A", "B")]
    [InlineData("B", "A")]
    public void The_back_key_closes_windows_with_those_that_wait_below(string lower, string upper)
    {
        Bind("A");
        Bind("B");
        Bind("High", UICanvasType.TopPopupCanvas);
        Ui.Show(lower);
        Ui.Show(upper, null, lower);
        Ui.Show("High", null, upper);
        // A single call must take down the whole chain: High, the one that waits for it and the
        // one below that.
        Ui.getBackUI();
        Assert.False(Ui.IsOpen("A") || Ui.IsOpen("B") || Ui.IsOpen("High"));
    }

    /// <summary>
    /// One name has no binding at all, the other is bound but has no template. In both cases A must
    /// not be given up.
    /// </summary>
    [Theory]
    [InlineData("nowhere")]
    [InlineData("without template")]
    public void A_window_closed_for_one_that_never_comes_stays_open(string other)
    {
        Bind("A");
        Ui.UiBindClass(new UIManager.uiBindInfo { uiName = "without template", className = "RecordingWindow", type = (int)UICanvasType.PopupCanvas });
        Ui.Show("A");
        Ui.Show(other, null, "A");
        Steps(3);
        Assert.Equal("A", Shown());
    }

    [Fact]
    public void A_map_change_clears_the_stacks_and_the_hide_marks()
    {
        Bind("A");
        // Neither revertible nor an ordinary window, so the map change is checked for both kinds.
        Bind("B", more: r => r with { canRevert = false, isMessageBoxUI = true });
        Ui.SetUIActive("X", false, 0);
        Ui.Show("A");
        Ui.Show("B");
        EventManager.getInstance().Send(SceneEvent.PREPARE_CHANGEMAP);
        Assert.False(Ui.IsOpen("A") || Ui.IsOpen("B"));
        Assert.True(Ui.GetUIActive("X"));
    }

    [Fact]
    public void Clearing_everything_forgets_the_bindings()
    {
        Bind("A");
        Ui.Show("A");
        Ui.ClearAllUI();
        // The binding is gone, so the request finds nothing to open.
        Ui.Show("A");
        Assert.False(Ui.IsOpen("A"));
    }

    [Fact]
    public void The_low_consumption_state_hides_the_canvases_of_windows()
    {
        GameMain.isLowConsumptionState = true;
        EventManager.getInstance().Send(GameEvent.LowConsumptionStateChange);
        // Hides canvas 9 for a reason of its own, numbered 7, on top of the low consumption state.
        Ui.SetCanvasActive(9, false, 7);
        // The flag is static, so resetting it before the first assertion keeps a failure from
        // leaving it set. The canvases follow the event and not the flag, which is why 4 to 9 are
        // still hidden in the next check.
        GameMain.isLowConsumptionState = false;
        var hidden = Enumerable.Range(1, 10).Where(i => !Ui.GetParentTransform(i)!.Owner.Active);
        Assert.Equal([4, 5, 6, 7, 8, 9], hidden);
        EventManager.getInstance().Send(GameEvent.LowConsumptionStateChange);
        // The state is over but reason 7 still holds canvas 9.
        Assert.False(Ui.GetParentTransform(9)!.Owner.Active);
        Ui.SetCanvasActive(9, true, 7);
        Assert.True(Ui.GetParentTransform(9)!.Owner.Active);
    }
}
