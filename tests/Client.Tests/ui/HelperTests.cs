/*
 * Checks helpers of UIMiscUtils and one of MathUtils by their results. Tests of the interface
 * build a box of 300 by 400 with Make, let a helper search or change it and read the nodes back;
 * the others compare returned values. The collection "Game" makes xUnit run its classes in turn,
 * not side by side.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class HelperTests : WindowTest
{
    Transform Make(string inner) =>
        ObjectTemplate.Parse($"""<object name="box" size="300,400">{inner}</object>""").Create(Ui.GetParentTransform((int)UICanvasType.PopupCanvas)).Transform;

    [Fact]
    public void A_row_is_centred_by_the_children_that_show()
    {
        var row = Make("""
            <object name="a" size="100,10"/><object name="hidden" size="40,10" active="false"/><object name="b" size="50,10"/><object name="c" size="100,10"/>
            """);
        // The shown children measure 100 + 50 + 100 and two gaps of 10, together 270, so the first
        // stands at -270 / 2 + 100 / 2 = -85. Each next one follows by the width before it plus
        // 10. The hidden child is left out of the sum but still takes its step: 25 + 40 + 10 = 75.
        UIMiscUtils.LayoutTransform(row, 0, 10, 0, 0);
        Assert.Equal([-85f, 25, 75, 135], row.Children.Select(child => child.LocalPosition.X));
        Objects.Destroy(row.Find("hidden")!.Owner);
        Steps(1);
        UIMiscUtils.LayoutTransform(row, 0, 10, 0, 0);
        Assert.Equal([-85f, 25, 85], row.Children.Select(child => child.LocalPosition.X));
    }

    [Fact]
    public void Children_are_found_at_any_depth_by_name_or_path()
    {
        var box = Make("""<object name="a"><object name="b"><object name="c"/></object></object><object name="c"/>""");
        // The direct child wins over the deeper "c", though that one comes first in the tree.
        Assert.Equal(box.Children.Last(), UIMiscUtils.findChildTransform(box, "c"));
        // A path may begin at any depth: "b" is no direct child of the box.
        Assert.Equal("c", UIMiscUtils.findChildTransform(box, "b/c")?.Name);
        Assert.Null(UIMiscUtils.findChildTransform(box, "d"));
    }

    [Fact]
    public void A_disabled_button_comes_back_whole()
    {
        var button = Make("<Image/><Button/>").GetComponent<Button>()!;
        UIMiscUtils.setButtonEnable(button, false);
        Assert.Equal((false, false), (button.Enabled, button.Interactable));
        UIMiscUtils.setButtonEnable(button, true);
        Assert.Equal((true, true, null), (button.Enabled, button.Interactable, button.GetComponent<Image>()!.Material));
    }

    [Fact]
    public void Marks_keep_one_of_the_two_numbers()
    {
        var box = (RectNode)Make("");
        UIMiscUtils.setTransformAnchoredPos(box, 1, 2, 0);
        // With 2 as the last number only the second value changes, with 1 only the first. The
        // other stays: 1 from the call before, 400 from the template.
        UIMiscUtils.setTransformAnchoredPos(box, 5, 7, 2);
        Assert.Equal(new Vector2(1, 7), box.AnchoredPosition);
        UIMiscUtils.setTransformSizeDelta(box, 5, 7, 1);
        Assert.Equal(new Vector2(5, 400), box.SizeDelta);
    }

    [Fact]
    public void The_membership_of_the_platform_is_read_from_its_bits()
    {
        var value = UIMiscUtils.getPtVipValue(7, true, true, false);
        Assert.Equal("UITexture/ui_glimra/glimr_n_7.png", UIMiscUtils.getGlimraIcon(value, out var yearly));
        Assert.True(yearly);
        Assert.Equal("UITexture/ui_glimra/glimr_s_7.png", UIMiscUtils.getGlimraIcon(UIMiscUtils.getPtVipValue(7, false, false, true), out _));
        Assert.Equal("", UIMiscUtils.getGlimraIcon(7, out _));
        Assert.True(UIMiscUtils.isMergeActId(513, UIMiscUtils.getMergeActIdByValue(3, 2, 1, 513)));
    }

    [Fact]
    public void Settings_belong_to_the_role_and_files_stay_in_the_folder()
    {
        UIMiscUtils.SetInt("volume", 4);
        Assert.True(UIMiscUtils.HasKey("volume"));
        Assert.Equal(4, UIMiscUtils.GetInt("volume"));
        Assert.Equal("", UIMiscUtils.GetStringByNoUserID("volume"));
        UIMiscUtils.RemoveData("volume");
        Assert.False(UIMiscUtils.HasKey("volume"));

        UIMiscUtils.writeBytesToLocal([1, 2, 3], "notes.bin");
        Assert.Equal([1, 2, 3], UIMiscUtils.readBytesFromLocal("notes.bin")?.bytes);
        Assert.False(UIMiscUtils.writeBytesToLocal([1], "../outside.bin"));
    }

    /// <summary>
    /// Segments on one line meet where they touch or overlap: 0 to 9 and 3 to 5 give 3, the start
    /// of the second, while 0 to 5 and 4 to 9 give 5, the end of the first. Separate or parallel
    /// ones give false and a zero point.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 2, 2, 0, 2, 2, 0, true, 1, 1)]
    [InlineData(0, 0, 1, 0, 2, 0, 3, 0, false, 0, 0)]
    [InlineData(2, 0, 5, 0, 0, 0, 2, 0, true, 2, 0)]
    [InlineData(0, 0, 9, 0, 3, 0, 5, 0, true, 3, 0)]
    [InlineData(0, 0, 1, 1, 0, 1, 1, 2, false, 0, 0)]
    [InlineData(1, 0, 1, 5, 1, 4, 1, 9, true, 1, 5)]
    public void Segments_meet(float ax, float ay, float bx, float by, float cx, float cy, float dx, float dy, bool meet, float x, float y)
    {
        // Both starts are passed first and both ends after them, unlike the order in the rows.
        Assert.Equal(meet, MathUtils.getIntersectPoint(new(ax, ay), new(cx, cy), new(bx, by), new(dx, dy), out var point));
        Assert.Equal(new Vector2(x, y), point);
    }
}
