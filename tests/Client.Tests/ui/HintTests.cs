/*
 * Follows short messages on the screen through their life: how they stack, how long they stay and
 * which one gives way. The tests show messages through Ui, let frames pass with Steps and then
 * look at the lines that are still showing.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class HintTests : WindowTest
{
    /// <summary>
    /// Filtered anew at each use, so it tells the state of the moment; a test that compares later
    /// has to copy it first.
    /// </summary>
    IEnumerable<HintMgrCom> Lines => Ui.GameHintMgr!.HintList.Where(line => line.isShowing());

    [Fact]
    public void Hints_stack_up_stay_and_go()
    {
        Ui.ShowHintMsg("one", "00FF00");
        Steps(5);
        Ui.ShowHintMsg("two");
        Steps(20);
        var lines = Lines.ToArray();
        Assert.Equal(["one", "two"], lines.Select(line => line.Transform.Find("Hint/Text")!.GetComponent<Text>()!.Value));
        // The newest hint stands at 0 and has pushed the older one up by a line.
        Assert.Equal([lines[0].getHeight(), 0], lines.Select(line => line.Transform.LocalPosition.Y));
        Assert.Equal(new Color(0, 1, 0), lines[0].Transform.Find("Hint/Text")!.GetComponent<Text>()!.Color);
        Steps(90);
        Assert.Empty(Lines);
    }

    [Fact]
    public void The_same_hint_again_stays_longer_instead_of_taking_a_line()
    {
        Ui.ShowHintMsg("one");
        Steps(45);
        Ui.ShowHintMsg("one");
        Assert.Single(Lines);
        // 0.6 s of flashing, then the whole stay of 1.5 s again.
        Steps(85);
        // By now 45 + 85 = 130 steps have passed since the first call. In the test above "two" is
        // gone after 20 + 90 = 110, so only the repetition can have kept this line.
        Assert.Single(Lines);
        Steps(50);
        Assert.Empty(Lines);
    }

    [Fact]
    public void When_all_lines_are_taken_the_oldest_gives_way()
    {
        for (var i = 0; i < 6; i++)
        {
            Ui.ShowHintMsg("hint " + i);
            Steps(1);
        }
        Assert.Equal(5, Lines.Count());
        Assert.DoesNotContain(Lines, line => line.getHintStr().StartsWith("hint 0"));
    }

    [Fact]
    public void Hints_of_one_frame_stand_in_their_order_and_the_newest_stay()
    {
        for (var i = 0; i < 7; i++) Ui.ShowHintMsg("hint " + i);
        Steps(20);
        // Sorted from top to bottom, the oldest comes first. Only the digit behind "hint " is
        // compared, whatever else the string bears.
        Assert.Equal(["2", "3", "4", "5", "6"],
            Lines.OrderByDescending(line => line.Transform.LocalPosition.Y).Select(line => line.getHintStr()["hint ".Length..][..1]));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("  ")]
    public void Blank_hints_show_nothing(string? text)
    {
        Ui.ShowHintMsg(text);
        Assert.Empty(Lines);
    }

    [Fact]
    public void Centre_messages_keep_three_lines()
    {
        foreach (var text in new[] { "a", "b", "c", "d" })
        {
            Ui.ShowCenterMsg(text);
            Steps(1);
        }
        var lines = Ui.GetParentTransform((int)UICanvasType.MovieCanvas)!.Find("GameCentreMsg")!.Children
            .Where(x => x.Owner.Active).Select(x => (x.GetComponent<Text>()!.Value, ((RectNode)x).AnchoredPosition.Y)).OrderBy(x => x.Y);
        // The newest line stands at 0 and each older one 38 higher; "a" had to go for "d".
        Assert.Equal([("<color=#ff0000>d</color>", 0), ("<color=#ff0000>c</color>", 38), ("<color=#ff0000>b</color>", 76)], lines);
        Steps(3 * 45);
        Assert.DoesNotContain(Ui.GetParentTransform((int)UICanvasType.MovieCanvas)!.Find("GameCentreMsg")!.Children, x => x.Owner.Active);
    }
}
