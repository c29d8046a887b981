/*
 * Checks widgets that move, turn, stretch or pulse by comparing their place at chosen moments with
 * the place worked out from their template. A test makes the widget, starts the motion, passes
 * time with Steps and reads the transform, mostly once under way and once at the end. Several
 * tests start a motion a second time before the first has finished, because the widget must then
 * go on from where it is and still arrive exactly.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class MotionTests : WidgetTest
{
    /// <summary>
    /// The tests set and compare the anchored position, since the slide is expressed in it.
    /// </summary>
    static Vector2 Place(Component part) => ((RectNode)part.Transform).AnchoredPosition;

    [Fact]
    public void A_panel_slides_between_its_place_and_a_hidden_one()
    {
        var panel = Make<UIAnchorsPosAni>("time=\"1\"");
        ((RectNode)panel.Transform).AnchoredPosition = new(50, 20);
        panel.awarkInit = false;
        var other = Make<UIAnchorsPosAni>("awarkInit=\"false\" time=\"1\"");
        ((RectNode)other.Transform).AnchoredPosition = new(50, 20);
        // Axis 0 is X and the hidden place lies 300 to the left of (50, 20), at (-250, 20). Half
        // of the second spent going there leaves the panel at 50 - 150 = -100.
        other.SetAniInfo(0, -300, 1, Ease.Linear);
        other.PlayAni(false);
        Steps(50, 0.01f);
        Assert.Equal(-100, Place(other).X, 4);
        other.PlayAni(true);
        // Two frames more than the full second, so that rounding in the sum of frame times can't
        // leave the panel just short of its place.
        Steps(102, 0.01f);
        Assert.Equal(new(50, 20), Place(other));
        other.SetAnchorsPosition(false);
        Assert.Equal(new(-250, 20), Place(other));
        // The panel stands at X -250 when the axis changes to Y, yet 50 is expected: the resting
        // place is kept, not read again from where the panel is. PlayAni puts it at the start, 20
        // + 100 = 120, before any frame passes.
        other.SetAniInfo(1, 100, 1, 0.5f, Ease.Linear);
        other.PlayAni(true);
        Assert.Equal(new(50, 120), Place(other));
    }

    [Fact]
    public void Children_leave_one_after_another_and_find_home_from_anywhere()
    {
        var row = Make<ChildInOutEffectCom>("dirType=\"vertical\" offsetPos=\"40\" gapTime=\"0.1\" itemPlayTime=\"0.3\" completeEvent=\"gone\"",
            string.Concat(Enumerable.Range(0, 3).Select(i => $"""<object name="c{i}" at="{i * 50},5"/>""")));
        Record("gone");
        row.playEffect(true);
        // After 0.15 s the first child is moving, while the third waits for two gaps of 0.1 s and
        // still stands at 5.
        Steps(15, 0.01f);
        Assert.True(row.Transform.Child(0).LocalPosition.Y > 5 && row.Transform.Child(2).LocalPosition.Y == 5);
        row.playEffect(false);
        // The way back takes two gaps and one play time, 0.2 + 0.3 = 0.5 s. At 0.48 s nothing may
        // be told, at 0.52 s the event must have come. It comes once, so the interrupted way out
        // doesn't report as well.
        Steps(48, 0.01f);
        Assert.Empty(Events);
        Steps(4, 0.01f);
        Assert.Equal(["gone False"], Events);
        Assert.All(row.Transform.Children, child => Assert.Equal(5, child.LocalPosition.Y));
    }

    [Fact]
    public void An_object_comes_from_where_its_template_lets_it_begin()
    {
        var icon = Make<UIAnimationCom>("delay=\"0.2\" duration=\"0.5\" startLocalPosition=\"0,-100,0\" startLocalAngles=\"0,0,90\"");
        Assert.Equal(0, icon.Transform.LocalPosition.Y);
        Steps(22, 0.01f);
        // 0.22 s have passed, just beyond the delay of 0.2, when the trigger manager is updated by
        // hand. Four frames later the icon must still be near its start, below -50 and turned by
        // more than 45 degrees.
        AutoTriggerManager.getInstance().Update();
        Steps(4, 0.01f);
        Assert.True(icon.Transform.LocalPosition.Y < -50 && icon.Transform.LocalEuler.Z > 45 && icon.Transform.LocalScale == Vector3.One);
        // Longer than the duration of 0.5 s, so both place and angle are back at zero.
        Steps(55, 0.01f);
        Assert.True(Geo.Near(icon.Transform.LocalPosition, default) && Geo.Near(icon.Transform.LocalEuler, default));
    }

    [Fact]
    public void Sizes_and_lines_open_to_their_full_width()
    {
        var panel = Make<UIStretchingCom>("srcSize=\"0,40\" duration=\"0.5\"", size: "200,40");
        var line = Make<UILineAnimCom>(size: "200,4");
        // Replaying must set the width to 0 at once, without waiting for a frame.
        line.rePlayAni();
        Assert.Equal(0, ((RectNode)line.Transform).Width);
        Steps(25, 0.01f);
        // Half of the duration gives about 100 of 200. The range leaves room for the frame that
        // Make has already spent.
        Assert.InRange(((RectNode)panel.Transform).Width, 90, 125);
        Steps(30, 0.01f);
        Assert.Equal((new(200, 40), new(200, 4)), (((RectNode)panel.Transform).Size, ((RectNode)line.Transform).Size));
    }

    [Fact]
    public void What_a_number_gains_rises_from_it()
    {
        var rise = Make<UIRiseAnimation>(parts: """<object name="Text" active="false"><Text/></object>""");
        rise.setDesc("+");
        // The first value is only what later ones are compared with. 130 gains 30 and gives a
        // text, while the fall to 120 and the repeated 120 give none.
        foreach (var value in new[] { 100, 130, 120, 120 }) rise.setValue(value);
        rise.setRogValue(0, true);
        rise.setRogValue(5, false);
        Steps(10, 0.05f);
        // The first child is the inactive template and is skipped. The other three are the texts
        // made from it: one from setValue and one from each setRogValue.
        Assert.Equal("+30 +120 +5", string.Join(' ', rise.Transform.Children.Skip(1).Select(text => text.GetComponent<Text>()!.Value)));
        Assert.Equal(30, rise.Transform.Child(1).LocalPosition.Y, 4);
        Steps(12, 0.05f);
        // 1.1 s after they began all the texts have been removed and only the template remains.
        Assert.Equal(1, rise.Transform.ChildCount);
    }

    [Theory]
    [InlineData("effectType=\"UI_SCALE\" offest=\"0.1\"", "1.1 0")]
    [InlineData("effectType=\"UI_SCALE\" offest=\"0.1\" moveType=\"TOP\"", "1 0")]
    [InlineData("effectType=\"UI_CIRLE\"", "1 270")]
    [InlineData("effectType=\"UI_CIRLE\" rotationType=\"NEGATIVE\"", "1 90")]
    public void Pulsing_and_spinning_follow_their_phase(string kind, string expected)
    {
        // At π/2 a second, one second brings the phase to a quarter turn. The sine is then 1 and
        // the scale 1 + 0.1 = 1.1, while a spinning widget has turned by 90 degrees, read as 270
        // in one direction and 90 in the other.
        var effect = Make<UISimpleEffectCom>($"{kind} speed=\"{MathF.PI / 2}\"");
        effect.starPlay(true);
        Steps(50, 0.01f);
        // Starting what already runs must not reset the phase: half a second alone would give 1.07
        // or 45 degrees.
        effect.starPlay(true);
        Steps(50, 0.01f);
        Assert.Equal(expected, FormattableString.Invariant($"{effect.Transform.LocalScale.X:0.##} {MathF.Round(effect.Transform.LocalEuler.Z)}"));
        effect.starPlay(false);
        Assert.Equal(Vector3.One, effect.Transform.LocalScale);
    }

    [Fact]
    public void A_press_beside_a_small_window_hides_it()
    {
        var window = Make<bounced>();
        // The window is 200 by 100, so (90, 40) lies just inside its corner and (110, 0) just
        // beyond its right edge.
        PressAt(90, 40);
        Assert.True(window.Owner.Active);
        PressAt(110, 0);
        Assert.False(window.Owner.Active);
    }
}
