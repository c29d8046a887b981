/*
 * Checks that windows with a showPriority wait while the arbiter holds them and open afterwards,
 * highest priority first. The constructor binds three such windows and Plain, whose priority of 0
 * lets it open at once. Open lists the open ones in the fixed order of its array, not in the order
 * of opening.
 */
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class DelayedWindowTests : WindowTest
{
    readonly GameDelayOptManager arbiter;

    public DelayedWindowTests()
    {
        arbiter = GameDelayOptManager.getInstance();
        foreach (var (name, priority) in new[] { ("Five", 5), ("Seven", 7), ("Seven2", 7), ("Plain", 0) })
            Bind(name, more: r => r with { showPriority = priority, canRevert = false });
    }

    string Open() => string.Join(' ', new[] { "Five", "Seven", "Seven2", "Plain" }.Where(Ui.IsOpen));

    [Fact]
    public void Held_windows_open_one_after_another_by_priority()
    {
        arbiter.startHidden();
        foreach (var name in new[] { "Five", "Seven", "Seven2", "Seven", "Plain" }) Ui.Show(name);
        Assert.Equal("Plain", Open());
        Ui.Close("Plain");
        var order = new List<string>();
        // Closing the open window lets the next held one open, until none is left. Seven was asked
        // for twice but comes once, and equal priorities keep the order of their requests.
        for (arbiter.leaveHidden(); Open() is { Length: > 0 } open; Ui.Close(open)) order.Add(open);
        Assert.Equal(["Seven", "Seven2", "Five"], order);
    }

    [Fact]
    public void A_window_that_fails_to_load_does_not_block_the_others()
    {
        // Bound but without a template; its priority of 9 puts it before Five in the queue.
        Ui.UiBindClass(new() { uiName = "Lost", className = "RecordingWindow", showPriority = 9, type = 5 });
        arbiter.startHidden();
        Ui.Show("Lost");
        Ui.Show("Five");
        arbiter.leaveHidden();
        Assert.Equal("Five", Open());
    }

    [Fact]
    public void What_is_recorded_while_it_plays_holds_nobody_back_for_good()
    {
        t_MainUserData before = new(), after = new();
        Assert.False(arbiter.checkPushDelayPropEffect(before, after));
        Assert.False(arbiter.checkPushGetObject(new()));
        // The same question as at first, now answered with true because something is already being
        // played.
        Assert.True(arbiter.checkPushDelayPropEffect(before, after));
        Ui.Show("Five");
        Assert.Equal("", Open());
        // 225 rounds of a step and a trigger update, after which Five must have been let through.
        for (var i = 0; i < 5 * 45; i++)
        {
            Steps(1);
            AutoTriggerManager.getInstance().Update();
        }
        Assert.Equal("Five", Open());
    }

    [Fact]
    public void Clearing_drops_what_was_recorded()
    {
        arbiter.startHidden();
        Ui.Show("Five");
        arbiter.Clear();
        arbiter.tryExecuteQueueDelayOpt();
        Assert.Equal("", Open());
    }
}
