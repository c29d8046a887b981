/*
 * Checks position, rotation and scale through a hierarchy, reparenting, lookup by name and path,
 * and the vector and angle helpers of Geo. Make builds a named object under an optional parent and
 * returns its transform, and Near allows for the rounding that rotations bring. Angles are in
 * degrees, and a Euler vector holds pitch before yaw.
 */
namespace Engine.Tests;

public class TransformTests : EngineTest
{
    static Transform Make(string name, Transform? parent = null)
    {
        var o = new SceneObject(name);
        if (parent != null) o.Transform.SetParent(parent, false);
        return o.Transform;
    }

    /// <summary>
    /// A NaN in the actual vector fails as well, because a comparison with NaN is false.
    /// </summary>
    static void Near(Vector3 expected, Vector3 actual) => Assert.True((expected - actual).Length() < 1e-3f, $"expected {expected}, got {actual}");

    [Theory]
    [InlineData(0, 0, 0, 0, 1)]
    [InlineData(90, 0, 1, 0, 0)]
    [InlineData(180, 0, 0, 0, -1)]
    [InlineData(270, 0, -1, 0, 0)]
    [InlineData(0, 90, 0, -1, 0)]
    [InlineData(0, 30, 0, -0.5f, 0.8660254f)]
    [InlineData(90, 330, 0.8660254f, 0.5f, 0)]
    public void Yaw_turns_clockwise_and_pitch_looks_down(float yaw, float pitch, float x, float y, float z)
    {
        var t = Make("t");
        // The rows give yaw first, but Euler takes pitch first. Yaw 90 turns forward from +Z to
        // +X, and pitch 30 gives y = -sin 30 = -0.5. Angles read back as 330, not -30.
        t.Euler = new(pitch, yaw, 0);
        Near(new(x, y, z), t.Forward);
        Near(new(pitch, yaw, 0), t.Euler);
    }

    [Fact]
    public void World_values_follow_every_ancestor()
    {
        var a = Make("a");
        var b = Make("b", a);
        var c = Make("c", b);
        c.LocalPosition = Vector3.UnitZ;
        b.LocalScale = new(2);
        Near(new(0, 0, 2), c.Position);
        a.Euler = new(0, 90, 0);
        a.Position = new(10, 0, 0);
        // The scale of b makes the offset 2, the turn of a carries it from +Z to +X, and 10 + 2
        // gives 12.
        Near(new(12, 0, 0), c.Position);
        Near(Vector3.UnitX, c.Forward);
        // Moves must change when an ancestor moves, though c itself is not touched.
        var moves = c.Moves;
        a.Translate(Vector3.UnitY);
        Assert.NotEqual(moves, c.Moves);
        Near(new(12, 1, 0), c.Position);
        Near(new(1, 2, 3), c.PointToLocal(c.PointToWorld(new(1, 2, 3))));
        Near(new(2), c.WorldScale);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_new_parent_keeps_the_world_or_the_local_place(bool keepWorld)
    {
        var parent = Make("parent");
        parent.Position = new(5, 0, 0);
        parent.Euler = new(0, 90, 0);
        parent.LocalScale = new(2);
        var t = Make("t");
        t.Position = new(1, 2, 3);
        t.SetParent(parent, keepWorld);
        // Keeping the local place puts t under the parent's turn and scale, so its forward becomes
        // +X and its world scale 2.
        Near(new(1, 2, 3), keepWorld ? t.Position : t.LocalPosition);
        Near(keepWorld ? Vector3.UnitZ : Vector3.UnitX, t.Forward);
        Near(keepWorld ? Vector3.One : new(2), t.WorldScale);
        // This would close a loop, since t is already a child of parent; the call leaves parent
        // without one.
        parent.SetParent(t, true);
        Assert.Null(parent.Parent);
    }

    [Fact]
    public void What_is_scaled_to_nothing_keeps_sound_numbers()
    {
        var parent = Make("parent");
        parent.LocalScale = default;
        var t = Make("t");
        t.Position = new(1, 2, 3);
        // Keeping the world place under a scale of 0 would mean dividing by zero. The local values
        // must stay finite, and usable once the parent is scaled back to 1.
        t.SetParent(parent, true);
        Assert.True(float.IsFinite(t.LocalPosition.Length()) && float.IsFinite(t.LocalScale.Length()));
        parent.LocalScale = Vector3.One;
        Near(Vector3.One, t.WorldScale);
    }

    [Fact]
    public void Objects_are_found_by_name_and_path_and_keep_their_order()
    {
        var root = Make("root");
        var a = Make("a", root);
        var b = Make("b", root);
        var deep = Make("deep", Make("mid", b));
        // From here Transform.Find still walks through mid, while SceneObject.Find passes over it
        // and deep unless the second argument is true.
        b.Find("mid")!.Owner.Active = false;
        Assert.Same(deep, root.Find("b/mid/deep"));
        Assert.Null(root.Find("b/deep"));
        Assert.Null(SceneObject.Find("deep"));
        Assert.Same(deep.Owner, SceneObject.Find("deep", true));
        Assert.Null(SceneObject.Find("root/b/mid/deep"));
        Assert.Same(a.Owner, SceneObject.Find("root/a"));
        // A later root object of the same name does not displace the earlier a in the search.
        Make("a");
        Assert.Same(a.Owner, SceneObject.Find("a"));
        a.SetAsLast();
        Assert.Equal((1, 0), (a.SiblingIndex, b.SiblingIndex));
        // An index below the range is clamped to 0.
        a.SiblingIndex = -5;
        Assert.Equal((0, 1), (a.SiblingIndex, b.SiblingIndex));
        Assert.Equal("root/b/mid/deep", deep.Owner.Path);
    }

    [Fact]
    public void A_transform_class_takes_the_place_of_the_plain_one()
    {
        var parent = Make("parent");
        var t = Make("t", parent);
        var child = Make("child", t);
        t.LocalPosition = new(1, 2, 3);
        child.LocalPosition = Vector3.UnitX;
        Near(new(2, 2, 3), child.Position);
        // The new transform takes over parent, place among the siblings, and children; the old one
        // then equals null.
        var special = t.Owner.AddComponent<Special>();
        Assert.Same(special, child.Parent);
        Assert.Same(special, parent.Child(0));
        Assert.True(t == null);
        special.Position = Vector3.Zero;
        Near(new(1, 0, 0), child.Position);
        Assert.IsType<Special>(new SceneObject("other", typeof(NeedsSpecial)).Transform);
    }

    sealed class Special : Transform;

    [Needs(typeof(Special))]
    sealed class NeedsSpecial : Component;

    [Fact]
    public void Geometry_where_the_library_is_silent()
    {
        Assert.Equal(default, Geo.Normalized(Vector3.Zero));
        Assert.Equal(-20, Geo.DeltaAngle(10, 350), 3);
        // The short way from 350 to 30 is 40 upward, and half of it gives 370, not wrapped to 10.
        // MoveToward below takes plain numbers instead: 350 goes down by 50.
        Assert.Equal(370, Geo.LerpAngle(350, 30, 0.5f), 3);
        Assert.Equal(300, Geo.MoveToward(350, 10, 50));
        // Length is blended along with direction, so 1 and 2 give 1.5. Opposite vectors have no
        // single arc between them and give their midpoint, zero.
        Near(new(0, 0, 1.5f), Geo.Slerp(Vector3.UnitZ, Vector3.UnitZ * 2, 0.5f));
        Near(Vector3.Zero, Geo.Slerp(Vector3.UnitZ, -Vector3.UnitZ, 0.5f));
        Near(new(0.70710677f, 0, 0.70710677f), Geo.Slerp(Vector3.UnitZ, Vector3.UnitX, 0.5f));
        var t = Make("t");
        t.Euler = new(10, 20, 30);
        // Neither this nor a zero Forward names a direction, so the rotation must stay as it was.
        t.LookAt(t.Position);
        t.Forward = Vector3.Zero;
        Near(new(10, 20, 30), t.Euler);
        // Straight up and down are the hard cases, being parallel to the usual up axis.
        foreach (var direction in new[] { Vector3.UnitY, -Vector3.UnitY, new Vector3(1, 2, 3) })
            Near(Geo.Normalized(direction), Geo.LookRotation(direction).Rotate(Vector3.UnitZ));
    }
}
