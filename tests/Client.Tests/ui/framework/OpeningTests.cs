/*
 * Checks what UIManager does with a window over its life: the methods it calls on opening, on a
 * repeated request and on closing, how long it keeps a closed window, where it puts it and what
 * hides it. The windows come from Bind with a changed record for each case, and their Steps or the
 * recorded events are compared with the expected sequence.
 */
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class OpeningTests : WindowTest
{
    [Fact]
    public void A_window_runs_its_first_steps_once_and_its_showing_steps_each_time()
    {
        // needCache keeps the closed window, so the third request gets the same instance back.
        Bind("Bag", more: r => r with { needCache = true });
        Record("WIN_OPEN", "WIN_CLOSE");
        Ui.Show("Bag", "a");
        var window = Window("Bag");
        Ui.Show("Bag", "b");
        Ui.Close("Bag");
        Assert.False(Ui.IsShow("Bag"));
        Ui.Show("Bag", "c");
        Assert.Same(window, Window("Bag"));
        // A request for an open window arrives as onUpdate and sends no second WIN_OPEN. Reopening
        // skips Init and AddNetListen but repeats onAddEventListen, since closing removes the
        // event handlers.
        Assert.Equal(["Init", "AddNetListen", "onAddEventListen", "Show a", "onUpdate b", "onClose", "onAddEventListen", "Show c"], window.Steps);
        Assert.Equal(["WIN_OPEN Bag", "WIN_CLOSE Bag", "WIN_OPEN Bag"], Events);
    }

    [Fact]
    public void What_shines_in_a_window_stays_below_the_next_one()
    {
        foreach (var name in new[] { "Shop", "HowMany" }) Bind(name, more: r => r with { canRevert = false });
        Ui.Show("Shop");
        Ui.Show("HowMany");
        // More than one apart, so that an order stays free between the two for what shines in the
        // lower window.
        Assert.True(Order("Shop") + 1 < Order("HowMany"));
        Ui.Close("Shop");
        Ui.Show("Shop");
        Assert.True(Order("HowMany") + 1 < Order("Shop"));

        int Order(string name) => UIManager.OrderOf(Window(name).Owner.FindAbove<Canvas>());
    }

    [Fact]
    public void A_parked_window_is_released_after_ten_minutes_at_the_next_request()
    {
        Bind("Bag", more: r => r with { needCache = true });
        Bind("Other");
        Ui.Show("Bag");
        var window = Window("Bag");
        Ui.Close("Bag");
        // 1801 thirds of a second are a little over 600 seconds. The time alone releases nothing:
        // the window is still alive until another one is asked for and a step has passed.
        for (var i = 0; i < 1801; i++) Run.Step(1f / 3);
        Assert.True(window.Alive());
        Ui.Show("Other");
        Run.Step(0.1f);
        Assert.False(window.Alive());
    }

    [Fact]
    public void A_hide_mark_outlives_the_window_and_hides_the_next_one()
    {
        Bind("Bag");
        // Marks are kept by name and reason, even before the window exists. With two reasons set,
        // taking back one leaves it hidden, though it counts as open.
        Ui.SetUIActive("Bag", false, (int)EUIHideType.CommonOpt);
        Ui.SetUIActive("Bag", false, (int)EUIHideType.Movie);
        Ui.Show("Bag");
        Assert.True(Ui.IsOpen("Bag"));
        Assert.False(Ui.IsShow("Bag"));
        Ui.SetUIActive("Bag", true, (int)EUIHideType.CommonOpt);
        Assert.False(Ui.IsShow("Bag"));
        Ui.SetUIActive("Bag", true, (int)EUIHideType.Movie);
        Assert.True(Ui.IsShow("Bag"));
    }

    /// <summary>
    /// On the static canvases static_type picks the anchor group, 5 being BottomCenter and 0
    /// TopLeft. The others take the window directly, each at its own depth.
    /// </summary>
    [Theory]
    [InlineData(UICanvasType.PopupCanvas, 0, "PopupCanvas", 0)]
    [InlineData(UICanvasType.EffectsCanvas, 0, "EffectsCanvas", -1000)]
    [InlineData(UICanvasType.MovieCanvas, 0, "MovieCanvas", -5000)]
    [InlineData(UICanvasType.StaticCanvas, 5, "BottomCenter", 0)]
    [InlineData(UICanvasType.StaticCanvasTop, 0, "TopLeft", 0)]
    public void Windows_stand_on_their_canvas_or_anchor_group(UICanvasType canvas, int anchor, string parent, float depth)
    {
        Bind("Sub/Bag", canvas, r => r with { static_type = anchor, prefabPath = "Sub/Bag" });
        Ui.Show("Sub/Bag");
        var window = Window("Sub/Bag").Owner;
        Assert.Equal(parent, window.Transform.Parent!.Name);
        // Only the last part of the path names the object, with "(Clone)" added.
        Assert.Equal("Bag(Clone)", window.Name);
        Assert.Equal(depth, window.Transform.LocalPosition.Z);
        Assert.Equal(window.Transform.Parent.Owner.Layer, window.Layer);
    }

    [Fact]
    public void A_window_without_template_is_forgotten_and_gives_the_main_frame_back()
    {
        // Only bound, never shown: GetUIActive tells whether a hide mark from the failed opening
        // was left on it.
        Bind("UIFrame", UICanvasType.FrameCanvas);
        Ui.UiBindClass(new() { uiName = "Lost", className = "RecordingWindow", type = (int)UICanvasType.FrameCanvas });
        Ui.Show("Lost");
        Assert.False(Ui.IsOpen("Lost"));
        Assert.True(Ui.GetUIActive("UIFrame"));
    }

    [Fact]
    public void Closing_takes_the_event_handlers_along()
    {
        Bind("Bag");
        Ui.Show("Bag");
        var heard = 0;
        Window("Bag").registEventListen("Tick", (_, _) => ++heard > 0);
        EventManager.getInstance().Send("Tick");
        Ui.Close("Bag");
        // Must go unheard, which leaves the count at 1.
        EventManager.getInstance().Send("Tick");
        Assert.Equal(1, heard);
    }
}
