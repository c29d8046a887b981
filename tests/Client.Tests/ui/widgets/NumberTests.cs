/*
 * Checks the widgets that show numbers: two that count up in steps, one that builds a number from
 * pictures and one that writes a rank with signs. The tests read what is displayed, the text, the
 * places of pictures or the names of sprites, after setting a value. Limits get the most
 * attention: thresholds, the largest ulong, leftovers of a longer number and values that can't be
 * shown.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class NumberTests : WidgetTest
{
    /// <summary>
    /// A threshold must be exceeded: 1000 is above 500 and gives 50, 300 is above 100 and gives 5.
    /// Exactly 100 exceeds neither and gives 10, so the entry for 0 with its 99 doesn't count
    /// either.
    /// </summary>
    [Theory]
    [InlineData(1000, 50)]
    [InlineData(300, 5)]
    [InlineData(100, 10)]
    public void The_step_grows_with_what_is_added(int added, int step)
    {
        var fractions = Make<UINumberEffectCom>();
        fractions.stepList = [new(100, 5), new(500, 50)];
        var whole = Make<UINumberEffectComNew>();
        whole.stepList_long = [new() { x = 0, y = 99 }, new() { x = 100, y = 5 }, new() { x = 500, y = 50 }];
        Assert.Equal((step, (ulong)step), (fractions.getRateNum(added), whole.getRateNum((ulong)added)));
    }

    [Fact]
    public void A_text_counts_up_and_ends_at_the_sum()
    {
        var power = Make<UINumberEffectComNew>("delayTime=\"0.5\"", beside: "<Text/>");
        var text = power.GetComponent<Text>()!;
        // The sum is exactly the largest ulong, so a step past the end would wrap round to a small
        // number. At 0.45 s the delay of 0.5 isn't over and the start is still shown.
        power.playEff(ulong.MaxValue - 25, 25);
        Steps(45, 0.01f);
        Assert.Equal($"{ulong.MaxValue - 25}", text.Value);
        Steps(10, 0.05f);
        Assert.Equal($"{ulong.MaxValue}", text.Value);

        var way = Make<UINumberEffectCom>("delayTime=\"0\" defaultNum=\"0.25\"", beside: "<Text/>");
        // Steps of 0.25 from 12 lead to 12.25 and 12.5; the next would be 12.75 and is cut to the
        // sum of 12.6. The text is read before each frame, so the first entry is the start itself.
        way.playEff(12, 0.6f);
        var seen = new List<string>();
        for (var i = 0; i < 5; i++)
        {
            seen.Add(way.GetComponent<Text>()!.Value);
            Steps(1, 0.05f);
        }
        Assert.Equal(["12", "12.25", "12.5", "12.6", "12.6"], seen);
    }

    [Fact]
    public void A_number_of_pictures_has_a_picture_for_each_character()
    {
        var number = Make<UIImageNum>(beside: "<Image/>", size: "20,30");
        // The pictures are no part of this test.
        UIResManager.getInstance();
        var canvas = number.Transform.Parent!;
        // All children but the number itself, which is the last. Skipping them leaves its own
        // picture and those it adds beside itself.
        var others = canvas.ChildCount - 1;
        number.gap = 2;
        number.setCurNum(-1);
        number.setImageNums("none", "n");
        number.setImageHorzAlign(1);
        // Width 20 and gap 2 make 22 a character, and the row starts half its length to the left:
        // three characters at -3 * 22 / 2 = -33. Going from three to one to five also shows that
        // surplus pictures are taken away and new ones added.
        foreach (var (value, places) in new[] { (123, "-33 -11 11"), (7, "-11"), (12345, "-55 -33 -11 11 33") })
        {
            number.setCurNum(value);
            Assert.Equal(places, string.Join(' ', canvas.Children.Skip(others).Select(c => c.LocalPosition.X)));
        }
    }

    [Theory]
    [InlineData(-1, "")]
    [InlineData(7, "7")]
    [InlineData(10, "X")]
    [InlineData(15, "X5")]
    [InlineData(20, "2X")]
    [InlineData(35, "3X5")]
    [InlineData(40, "4X")]
    [InlineData(100, "")]
    public void A_rank_is_written_with_a_sign_for_ten(int rank, string signs)
    {
        var shown = Make<RankTextCom>(parts: string.Concat(Enumerable.Range(0, 3).Select(i => $"""<object name="num_{i}"><Image/></object>""")));
        shown.NumImgs = [.. "0123456789X".Select(sign => new Sprite(new Texture(1, 1)) { Name = $"{sign}" })];
        // 99 comes first so that more places are in use than most ranks need. Any sign that isn't
        // hidden afterwards would show up in the result.
        shown.setNumber(99);
        shown.setNumber(rank);
        Assert.Equal(signs, string.Concat(shown.Transform.Children.Where(c => c.Owner.Active).Select(c => c.GetComponent<Image>()!.Sprite!.Name)));
    }
}
