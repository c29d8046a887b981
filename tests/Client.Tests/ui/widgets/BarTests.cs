/*
 * Runs progress bars and a ring in steps of mostly a hundredth of a second and compares what they
 * show, or when they finish, with a timetable. Shown turns the width of the part named Bar into a
 * percentage, and Course plays equal stretches of time and lists that percentage after each. The
 * expected strings are therefore the whole motion, not only its end.
 */
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class BarTests : WidgetTest
{
    const string Fill = """<object name="Bar" size="0,10"><Image/></object>""";

    /// <summary>
    /// A full bar is 200 wide, so half the width is the percentage.
    /// </summary>
    static int Shown(Component bar) => (int)MathF.Round(((RectNode)bar.Transform.Find("Bar")!).Width / 2);

    /// <summary>What the bar shows after each so many seconds.</summary>
    string Course(Component bar, int times, float seconds)
    {
        var seen = new List<int>();
        for (var i = 0; i < times; i++)
        {
            // The division is rounded because 0.51 / 0.01 need not come out as exactly 51.
            Steps((int)MathF.Round(seconds / 0.01f), 0.01f);
            seen.Add(Shown(bar));
        }
        return string.Join(' ', seen);
    }

    [Fact]
    public void A_new_level_fills_the_bar_and_begins_it_anew()
    {
        var bar = Make<UIAniProgressBar>(parts: Fill);
        var reached = 0;
        bar.complete(() => reached++);
        bar.SetPercentage(80, false);
        Assert.Equal("41 80 80", Course(bar, 3, 0.51f));
        bar.SetPercentage(30, true);
        // A new level first fills the bar from 80 to 100, then runs from 0 to 30, each in about a
        // second. The callback comes once for the whole, so two calls so far make two.
        Assert.Equal("90 100 15 30 30", Course(bar, 5, 0.505f));
        Assert.Equal(2, reached);
        bar.SetPercentage(90, false);
        Steps(20);
        // Called in the middle of a run: the bar must be empty at once, and the next run starts
        // from 0.
        bar.InitPercentage();
        Assert.Equal(0, Shown(bar));
        // More than 100 is cut to 100, as 51 after 0.51 seconds shows.
        bar.SetPercentage(150, false);
        Assert.Equal("51 100", Course(bar, 2, 0.51f));
    }

    [Theory]
    [InlineData("acceleration=\"0.1\"", "9 17 26")]
    [InlineData("subTimeType=\"SpeedRate\" playTime=\"10\"", "5 25 35")]
    public void What_waits_makes_the_bar_hurry(string pace, string seconds)
    {
        var bar = Make<UIAniProgressBar>(pace, Fill);
        List<int> tenths = [];
        var began = GameTime.Now;
        bar.complete(() => tenths.Add((int)MathF.Round((GameTime.Now - began) * 10)));
        // All three are given at once, so the later ones wait. With SpeedRate the steps of 10, 40
        // and 20 points take 0.5, 2 and 1 seconds, which is 20 points a second. With acceleration
        // each takes less than the usual second.
        foreach (var percent in new[] { 10, 50, 70 }) bar.SetPercentage(percent, false);
        Steps(400, 0.01f);
        Assert.Equal(seconds, string.Join(' ', tenths));
    }

    [Theory]
    [InlineData(40, false, "52 45 40 40")]
    [InlineData(80, false, "93 86 80 80")]
    [InlineData(80, true, "80 80 80 80")]
    [InlineData(40, true, "40 40 40 40")]
    public void A_boss_drains_and_refills_when_a_hit_goes_through(int to, bool healed, string course)
    {
        var layer = Make<progressbarAnim>(beside: "<Image/><UIProgressbar/>",
            parts: """<object name="Bar" anchor="0,0.5" size="200,10"><Image/><object name="Bar"><Image/></object></object>""");
        layer.init(60, 1, 4, true);
        Steps(2);
        layer.SetPercentage(60);
        layer.init(to, 1, 4, healed);
        // A hit from 60 to 40 drains straight down. A hit from 60 to 80 means that the bar ran
        // out, so it goes on from 100 down to 80. Healing shows the new value at once.
        Assert.Equal(course, Course(layer, 4, 0.1f));
        Assert.True(layer.GetComponent<Image>()!.Enabled);
        layer.init(to, 4, 1, healed);
        Assert.False(layer.GetComponent<Image>()!.Enabled);
    }

    [Fact]
    public void A_ring_started_twice_keeps_its_pace()
    {
        var ring = Make<CircleProcess>("process=\"#ring\" repeatRate=\"0.1\"", """<object name="ring"><Image Kind="Filled" FillAmount="0"/></object>""");
        var image = ring.process!.GetComponent<Image>()!;
        ring.setSpeed(2);
        ring.targetProcess = 50;
        ring.startProcess();
        ring.startProcess();
        Steps(50, 0.01f);
        // Half a second should give 0.25, give or take one tick of 0.05. Two timers running side
        // by side would already have reached 0.5.
        Assert.Equal(0.25f, image.FillAmount, 0.051f);
        Steps(150, 0.01f);
        Assert.Equal(0.5f, image.FillAmount, 0.001f);
    }
}
