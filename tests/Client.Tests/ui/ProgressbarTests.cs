/*
 * Checks how the progress bars turn a value into the size of their "Bar" part. Bar<T> builds a
 * holder of 200 by 20 with a part of 200 by 10, the tests set or animate a value, and Fill reads
 * the resulting size. Animated bars need Steps to move on.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class ProgressbarTests : WindowTest
{
    T Bar<T>() where T : Component
    {
        var template = ObjectTemplate.Parse($"""
            <object name="bar" size="200,20"><Image/><{typeof(T).Name}/><object name="Bar" size="200,10"><Image/></object></object>
            """);
        return template.Create<T>(Ui.GetParentTransform((int)UICanvasType.PopupCanvas));
    }

    static Vector2 Fill(Component bar) => ((RectNode)bar.Transform.Find("Bar")!).SizeDelta;

    /// <summary>
    /// Two segments each take half the width but cover 20 and 80 of the value. So 20 fills 100, and
    /// 60 fills 100 + 40/80 * 100 = 150. Values over 100 stop at the full width, and NaN counts as
    /// empty.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(20, 100)]
    [InlineData(60, 150)]
    [InlineData(100, 200)]
    [InlineData(150, 200)]
    [InlineData(float.NaN, 0)]
    public void Segments_stretch_the_first_part_of_the_value(float percentage, float width)
    {
        var bar = Bar<UIProgressbar>();
        bar.subList = [new(50, 20), new(50, 80)];
        bar.SetPercentage(percentage);
        Assert.Equal(width, Fill(bar).X, 3);
    }

    /// <summary>
    /// With the flag set, the bar runs from 70 up to the end and starts again towards 30, which is
    /// 60 wide. The highest width seen on the way proves it did not simply shrink. That run does
    /// not report completion; the plain run to 50 does, once.
    /// </summary>
    [Fact]
    public void A_gained_level_runs_over_the_end()
    {
        var bar = Bar<UIProgressbar>();
        var done = 0;
        bar.complete(() => done++);
        bar.SetPercentage(70);
        bar.playAniProgress(30, true);
        var top = 0f;
        for (var i = 0; i < 20; i++)
        {
            Steps(1);
            top = Math.Max(top, Fill(bar).X);
        }
        Assert.InRange(top, 180, 200);
        Assert.Equal(60, Fill(bar).X, 3);
        Assert.Equal(0, done);
        bar.playAniProgress(50, false);
        Steps(10);
        Assert.Equal(100, Fill(bar).X, 3);
        Assert.Equal(1, done);
    }

    [Fact]
    public void The_head_bar_draws_at_once_and_the_upright_one_grows_up()
    {
        var head = Bar<Progressbar>();
        head.SetPercentage(1, 4);
        Assert.Equal(50, Fill(head).X);
        var upright = Bar<UIVProgressbar>();
        Steps(2);
        upright.SetPercentage(50);
        // Full height is 20, as in the holder, so 50 percent gives 10. The width stays untouched
        // until resetBarSize sets it.
        Assert.Equal(new Vector2(200, 10), Fill(upright));
        upright.resetBarSize(30);
        upright.SetPercentage(100);
        Assert.Equal(new Vector2(30, 20), Fill(upright));
    }

    /// <summary>
    /// Rounds down to whole phases: with 4 phases of 25, 55 holds two of them and gives 50, and 10
    /// holds none.
    /// </summary>
    [Theory]
    [InlineData(55, 4, 50)]
    [InlineData(10, 4, 0)]
    [InlineData(100, 4, 100)]
    public void Progress_is_shown_in_whole_phases(float progress, int phase, float expected) => Assert.Equal(expected, UIProgressbar.GetProgressPhase(progress, phase));
}
