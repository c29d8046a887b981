/*
 * Checks what the root provides for windows: canvases, anchor groups, the background, the blocking
 * of presses and the closing by a press outside. Background and blocking are each held by numbered
 * reasons, so the tests set two and expect the effect to last until the second is withdrawn.
 */
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class RootTests : WindowTest
{
    [Fact]
    public void The_root_brings_every_canvas_and_anchor_group()
    {
        Assert.Empty(Complaints);
        for (var i = 0; i < (int)UICanvasType.Canvas_Max; i++) Assert.NotNull(Ui.GetParentTransform(i));
        for (var i = 0; i < (int)UIStaticLayoutType.MAXCOUNT; i++) Assert.NotNull(Ui.GetStaticTransform(i));
        // Numbers outside the range give null instead of throwing.
        Assert.Null(Ui.GetParentCanvasInfo(-1));
        Assert.Null(Ui.GetParentCanvasInfo(11));
    }

    [Fact]
    public void The_background_hides_the_static_canvases_until_its_last_reason_goes()
    {
        var events = EventManager.getInstance();
        bool Hud() => Ui.GetParentTransform((int)UICanvasType.StaticCanvas)!.Owner.Active;
        events.Send(UIEvent.SHOW_BGIMG, ShowBgInfo.Create(5, ""));
        events.Send(UIEvent.SHOW_BGIMG, ShowBgInfo.Create((int)UIManager.EBgActiveType.Movie, ""));
        Assert.False(Hud());
        // One reason goes, but Movie still holds the background, so the static canvas stays off.
        events.Send(UIEvent.HIDE_BGIMG, 5);
        Assert.False(Hud());
        events.Send(UIEvent.HIDE_BGIMG, (int)UIManager.EBgActiveType.Movie);
        Assert.True(Hud());
    }

    [Fact]
    public void The_interface_swallows_presses_while_a_reason_is_set()
    {
        Input.FeedPointer(new(600, 300));
        Steps(1);
        Assert.False(Ui.IsPointerOverUIObject(null, null));
        Ui.SetDisableGameMouse(1, true);
        Ui.SetDisableGameMouse(2, true);
        // Reason 2 remains, so presses are still swallowed.
        Ui.SetDisableGameMouse(1, false);
        Assert.True(Ui.IsPointerOverUIObject(null, null));
        Ui.SetDisableGameMouse(2, false);
        Assert.False(Ui.IsPointerOverUIObject(null, null));
    }

    [Fact]
    public void A_press_outside_closes_the_window_that_asks_for_it()
    {
        Bind("Bag", more: r => r with { clickOutSideCloseUI = true, needCache = true });
        // The second time it comes from the cache.
        for (var time = 1; time <= 2; time++)
        {
            Ui.Show("Bag");
            Steps(1);
            // The centre lies inside the window of 300 × 200 and must not close it; the corner at
            // 5, 5 lies outside.
            Press(Screen.Width / 2, Screen.Height / 2);
            Assert.True(Ui.IsShow("Bag"));
            Press(5, 5);
            Assert.False(Ui.IsShow("Bag"));
        }

        // The step takes in the pointer position before the click callback, called by hand here,
        // judges where the press fell.
        void Press(float x, float y)
        {
            Input.FeedPointer(new(x, y));
            Steps(1);
            GameMain.onUIClickCallBack?.Invoke();
        }
    }
}
