/*
 * Checks that a timer and a looping dance effect run once at a time, however often they are
 * stopped, lost or started. Both tests count what happens over a number of frames and go on
 * counting after the stop.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>What goes on until it is stopped, and begins again after that.</summary>
[Collection("Game")]
public class RepeatingTests(BuiltContent content) : SceneTest(content), IClassFixture<BuiltContent>
{
    [Fact]
    public void A_timer_that_was_stopped_twice_starts_again()
    {
        int calls = 0;
        var timers = new SceneObject("timers").AddComponent<AnimatorEvent>();
        timers.addEvent(0.5f, "blink", _ => calls++);
        timers.startAnimator("blink", false);
        timers.stopAnimator("blink");
        timers.stopAnimator("blink");
        timers.startAnimator("blink", false);
        // These 45 frames have room for one call at an interval of 0.5; a second would mean that
        // two timers run.
        Steps(45);
        Assert.Equal(1, calls);
        timers.stopAnimator("blink");
        Steps(90);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void A_dance_that_outlasts_its_effect_shows_it_again()
    {
        var effects = MagicManager.getInstance();
        new SceneObject("game").AddComponent<GameMain>();
        var dance = new SceneObject("dancer").AddComponent<PlayerLoopDanceCom>();
        dance.startPlayDance(1, 1, 1);
        Assert.Equal(1, effects.getMagicCount());
        // Removes the effect while the dance goes on. The dance must show it again, and later
        // still have just one.
        effects.OnDestroy();
        Steps(50);
        Assert.Equal(1, effects.getMagicCount());
        Steps(50);
        Assert.Equal(1, effects.getMagicCount());
        dance.stopDance();
        effects.Update();
        Assert.Equal(0, effects.getMagicCount());
    }
}
