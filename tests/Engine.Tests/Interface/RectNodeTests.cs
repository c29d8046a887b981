/*
 * Checks how RectNode derives size and position from anchors, pivot, anchored position and size
 * delta, and how it maps between screen, local and world coordinates. Nodes come from the
 * inherited Node helper; with a null parent their coordinates count from the middle of the canvas.
 * After a change of resolution a step must run before the canvas size is read.
 */
namespace Engine.Tests;

public sealed class RectNodeTests : InterfaceTest
{
    // Parent 200 × 100 with its pivot in the middle.
    [Theory]
    // anchorMin, anchorMax, pivot, anchored position, size delta → size, local position
    [InlineData(0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 10, 20, 40, 30, 40, 30, 10, 20)]
    [InlineData(0, 0, 0, 0, 0, 0, 5, 5, 40, 30, 40, 30, -95, -45)]
    [InlineData(1, 1, 1, 1, 1, 1, -5, -5, 40, 30, 40, 30, 95, 45)]
    [InlineData(0, 0, 1, 1, 0.5f, 0.5f, 0, 0, -20, -10, 180, 90, 0, 0)]
    [InlineData(0, 0, 1, 1, 0, 1, 10, -10, -20, -20, 180, 80, -90, 40)]
    [InlineData(0.25f, 0, 0.75f, 0, 0, 0.5f, 0, 15, 0, 30, 100, 30, -50, -35)]
    public void Anchors_give_size_and_place(float minX, float minY, float maxX, float maxY, float pivotX, float pivotY, float x, float y, float w, float h,
        float width, float height, float localX, float localY)
    {
        var parent = Node("parent", null, 0, 0, 200, 100);
        var node = Node("node", parent, x, y, w, h);
        (node.AnchorMin, node.AnchorMax, node.Pivot) = (new(minX, minY), new(maxX, maxY), new(pivotX, pivotY));

        // Size is the parent's size times the anchor span, plus the size delta: in the last row
        // 200 × 0.5 + 0 = 100 and 100 × 0 + 30 = 30. The position starts at the point between the
        // anchors that the pivot picks, there (-50, -50), and adds the anchored (0, 15).
        Assert.Equal(new(width, height), node.Size);
        Assert.Equal(new(localX, localY, 0), node.LocalPosition);
        Assert.Equal(new Rect(-pivotX * width, -pivotY * height, width, height), node.Rect);

        // Both are views of one value.
        node.LocalPosition += new Vector3(7, -3, 0);
        Assert.True(Geo.Near(new Vector3(x + 7, y - 3, 0), new(node.AnchoredPosition, 0)));

        // The anchored position stays when the parent grows.
        parent.SizeDelta = new(400, 300);
        // The parent grew by 200 both ways, from 200 to 400 and from 100 to 300, so one factor
        // serves width and height.
        Assert.Equal(new(width + 200 * (maxX - minX), height + 200 * (maxY - minY)), node.Size);
        Assert.True(Geo.Near(new Vector3(x + 7, y - 3, 0), new(node.AnchoredPosition, 0)));
    }

    [Fact]
    public void Canvas_fills_the_picture_and_finds_points()
    {
        Assert.Equal(new Vector2(1136, 640), Canvas.Node.Size);
        var node = Node("node", null, 100, 50, 40, 20);
        var corners = node.WorldCorners();
        Assert.True(Geo.Near(new(80 / 64f, 40 / 64f, 90), corners[0]));
        Assert.True(Geo.Near(new(80 / 64f, 60 / 64f, 90), corners[1]));
        Assert.True(Geo.Near(new(120 / 64f, 60 / 64f, 90), corners[2]));
        Assert.True(Geo.Near(new(120 / 64f, 40 / 64f, 90), corners[3]));

        // The screen's middle is (568, 320), so this point is (105, 45) on the canvas and (5, -5)
        // from the node's centre.
        Assert.True(RectNode.ScreenToLocal(node, new(568 + 105, 320 + 45), Camera, out var local));
        Assert.True(Vector2.Distance(new(5, -5), local) < 0.01f);
        Assert.True(RectNode.Contains(node, new(568 + 119, 320 + 59), Camera));
        Assert.False(RectNode.Contains(node, new(568 + 121, 320 + 59), Camera));

        // Seen edge on, the node's plane runs parallel to the view ray, so there is no point to
        // return.
        node.LocalEuler = new(0, 90, 0);
        Assert.False(RectNode.ScreenToLocal(node, new(568, 320), Camera, out _));
    }

    [Theory]
    [InlineData(1136, 640, 1136, 640)]
    [InlineData(2340, 1080, 1386.667f, 640)]
    [InlineData(1024, 768, 1136, 852)]
    public void Canvas_is_never_smaller_than_its_reference(int screenX, int screenY, float width, float height)
    {
        // The smaller ratio of screen to reference sets the scale: 1080 / 640 = 1.6875 beats 2340
        // / 1136 = 2.06, and 2340 / 1.6875 = 1386.667.
        Screen.SetResolution(screenX, screenY);
        Steps(1);
        Assert.Equal(width, Canvas.Node.Size.X, 0.01f);
        Assert.Equal(height, Canvas.Node.Size.Y, 0.01f);
        Assert.Equal(screenX / width, Canvas.PixelsPerUnit, 0.001f);
    }

    [Fact]
    public void Bounds_of_a_branch_leave_inactive_objects_out()
    {
        var a = Node("a", null, 0, 0, 100, 100);
        Node("b", a, 100, 0, 100, 20);
        // If c counted, the right edge would be 550 instead of b's 100 + 50 = 150.
        Node("c", a, 500, 0, 100, 20).Owner.Active = false;
        var bounds = RectNode.BoundsOf(a, a);
        Assert.True(Geo.Near(new(-50, -50, 0), bounds.Min));
        Assert.True(Geo.Near(new(150, 50, 0), bounds.Max));
    }
}
