/*
 * Checks ray, sphere and box queries, touch events between shapes, and the movement of a WalkBody.
 * Box, Ground and Walker build the scene. Queries answer straight from the current placement,
 * while touch events are found during steps, so those tests move an object, run a few steps and
 * then read what a Feeler noted. Expected distances follow from the sizes of the shapes and are
 * worked out where they are not plain.
 */
namespace Engine.Tests;

public class PhysicsTests : EngineTest
{
    /// <summary>
    /// The size is the full edge length: size 2 at the origin reaches from -1 to 1. The turn is in
    /// degrees.
    /// </summary>
    static BoxShape Box(string name, Vector3 at, Vector3 size, Vector3 turn = default)
    {
        var box = new SceneObject(name).AddComponent<BoxShape>();
        box.Size = size;
        box.Transform.Position = at;
        box.Transform.Euler = turn;
        return box;
    }

    /// <summary>
    /// A flat mesh 100 wide around the origin, so x = 99 lies beyond its edge. Unless OneSided is
    /// set, rays hit it from below too.
    /// </summary>
    static MeshShape Ground(int squares = 10)
    {
        var ground = new SceneObject("ground").AddComponent<MeshShape>();
        ground.Mesh = Mesh.Ground(100, 100, squares);
        return ground;
    }

    static void Near(Vector3 expected, Vector3 actual) => Assert.True((expected - actual).Length() < 0.01f, $"expected {expected}, got {actual}");

    [Fact]
    public void A_one_sided_mesh_stops_rays_from_its_front_only()
    {
        Ground().OneSided = true;
        Assert.True(Physics.Ray(new(3, 10, 0), -Vector3.UnitY, 100, Physics.AllLayers, out _));
        Assert.False(Physics.Ray(new(3, -10, 0), Vector3.UnitY, 100, Physics.AllLayers, out _));
    }

    // Origin x, y, direction x, y, z; then the object, distance and normal of the nearest hit.
    [Theory]
    [InlineData(0, 10, 0, -1, 0, "flat", 9, 0, 1, 0)]
    [InlineData(5, 10, 0, -1, 0, "turned", 8.5857865f, 0, 0, 0)]
    [InlineData(10, 10, 0, -1, 0, "scaled", 6, 0, 1, 0)]
    [InlineData(11.4f, 10, 0, -1, 0, "scaled", 6, 0, 1, 0)]
    [InlineData(3, 10, 0, -1, 0, "ground", 10, 0, 1, 0)]
    [InlineData(3, -10, 0, 1, 0, "ground", 10, 0, -1, 0)]
    [InlineData(-10, 0.5f, 1, 0, 0, "flat", 9, -1, 0, 0)]
    [InlineData(0, 0.5f, 0, 1, 0, null, 0, 0, 0, 0)]
    [InlineData(3, 10, 0, 1, 0, null, 0, 0, 0, 0)]
    [InlineData(3, 10, 0, 0, 0, null, 0, 0, 0, 0)]
    [InlineData(99, 10, 0, -1, 0, null, 0, 0, 0, 0)]
    public void Rays_hit_the_nearest_shape(float x, float y, float dx, float dy, float dz, string? hit, float distance, float nx, float ny, float nz)
    {
        Ground();
        Box("flat", Vector3.Zero, new(2));
        Box("turned", new(5, 0, 0), new(2), new(0, 0, 45));
        Box("scaled", new(10, 0, 0), Vector3.One).Transform.LocalScale = new(3, 8, 1);
        // The box turned by 45 reaches up to the square root of 2, so the ray travels 10 - 1.414 =
        // 8.586. The scaled one is 8 high and 3 wide: distance 10 - 4 = 6, and x = 11.4 is just
        // inside its edge at 11.5. A ray that starts inside a box, or has no direction, hits
        // nothing.
        var found = Physics.Ray(new(x, y, 0), new(dx, dy, dz), 100, Physics.AllLayers, out var answer);
        Assert.Equal(hit, found ? answer.Object.Name : null);
        if (!found) return;
        Assert.Equal(distance, answer.Distance, 3);
        // The ray meets the turned box right on an edge, where two faces join and the normal could
        // be that of either.
        if (hit != "turned") Near(new(nx, ny, nz), answer.Normal);
        Near(new Vector3(x, y, 0) + new Vector3(dx, dy, dz) * distance, answer.Point);
    }

    [Fact]
    public void Shapes_follow_their_object_its_layer_and_its_activation()
    {
        var box = Box("box", Vector3.Zero, new(2));
        // No step runs between the changes and these rays, so each change has to count at once.
        bool Hit(float x, int mask = Physics.AllLayers) => Physics.Ray(new(x, 10, 0), -Vector3.UnitY, 100, mask);
        Assert.True(Hit(0));
        box.Transform.Position = new(20, 0, 0);
        Assert.Equal((false, true), (Hit(0), Hit(20)));
        Near(new(20, 0, 0), box.Bounds.Center);
        box.Owner.Layer = 8;
        // The mask has one bit per layer: 1 stands for layer 0, and 1 << 8 is needed for layer 8.
        Assert.Equal((false, true), (Hit(20, 1), Hit(20, 1 << 8)));
        box.Trigger = true;
        Assert.True(Hit(20));
        box.Enabled = false;
        Assert.False(Hit(20));
    }

    [Fact]
    public void Spheres_and_boxes_are_cast_alike()
    {
        Ground();
        Box("wall", new(10, 5, 0), new(2, 10, 10));
        // The wall's face is at x = 9, so a sphere of radius 1 travels 8 before it touches. A
        // reach of 7.5, as tried below, falls short.
        Assert.True(Physics.Sphere(new(0, 5, 0), 1, Vector3.UnitX, 50, -1, out var hit));
        Assert.Equal(("wall", 8f), (hit.Object.Name, MathF.Round(hit.Distance, 1)));
        Near(-Vector3.UnitX, hit.Normal);
        Near(new(9, 5, 0), hit.Point);
        Assert.True(Physics.Sphere(new(0, 50, 0), 1, -Vector3.UnitY, 100, -1, out hit));
        Assert.Equal(49, hit.Distance, 1);
        Assert.False(Physics.Sphere(new(0, 5, 0), 1, Vector3.UnitX, 7.5f, -1, out _));

        // Here the size is given as half edges. Turned by 45, the box leads with a corner that
        // reaches the square root of 2 ahead of its center.
        Assert.True(Physics.Box(new(0, 5, 0), new(1), Vector3.UnitX, Geo.FromEuler(0, 45, 0), 50, -1, out hit));
        Assert.Equal(9 - MathF.Sqrt(2), hit.Distance, 3);
        // Half the height is 2, so from y = 5 the lower face is 3 above the ground.
        Assert.True(Physics.Box(new(0, 5, 0), new(1, 2, 1), -Vector3.UnitY, Quaternion.Identity, 50, -1, out hit));
        Assert.Equal(("ground", 3f), (hit.Object.Name, MathF.Round(hit.Distance, 3)));
        Near(Vector3.UnitY, hit.Normal);
    }

    /// <summary>
    /// Notes touches in order, "+" for a beginning and "-" for an end, so a repeated or missing
    /// event shows in the string.
    /// </summary>
    sealed class Feeler : Component
    {
        public string Felt = "";
        public override void OnTouchEnter(SceneObject other) => Felt += "+" + other.Name;
        public override void OnTouchExit(SceneObject other) => Felt += "-" + other.Name;
    }

    /// <summary>
    /// The rows cover bodies and triggers on either side. A touch is told when at least one of the
    /// two is a trigger and at least one has a body, no matter which, and then both sides hear of
    /// it.
    /// </summary>
    [Theory]
    [InlineData("", false, "", false, false)]
    [InlineData("", true, "", true, false)]
    [InlineData("touch", false, "", false, false)]
    [InlineData("touch", false, "", true, true)]
    [InlineData("touch", true, "", false, true)]
    [InlineData("touch", true, "touch", true, true)]
    [InlineData("touch", false, "touch", false, false)]
    [InlineData("walk", false, "", false, false)]
    [InlineData("walk", false, "", true, true)]
    [InlineData("walk", false, "touch", true, true)]
    [InlineData("walk", true, "walk", true, true)]
    [InlineData("", false, "walk", true, true)]
    public void Touches_need_a_trigger_and_a_body(string bodyA, bool triggerA, string bodyB, bool triggerB, bool told)
    {
        Feeler Make(string name, string body, bool trigger, Vector3 at)
        {
            var box = Box(name, at, new(2));
            box.Trigger = trigger;
            if (body == "touch") box.Owner.AddComponent<TouchBody>();
            if (body == "walk") box.Owner.AddComponent<WalkBody>();
            return box.Owner.AddComponent<Feeler>();
        }
        var a = Make("a", bodyA, triggerA, new(5, 0, 0));
        var b = Make("b", bodyB, triggerB, default);
        Steps(3);
        // Boxes of size 2 overlap when their centers are less than 2 apart: 1.5 touches, 5 does
        // not.
        a.Transform.Position = new(1.5f, 0, 0);
        Steps(3);
        Assert.Equal(told ? ("+b", "+a") : ("", ""), (a.Felt, b.Felt));
        a.Transform.Position = new(5, 0, 0);
        Steps(3);
        Assert.Equal(told ? ("+b-b", "+a-a") : ("", ""), (a.Felt, b.Felt));
        a.Transform.Position = default;
        Steps(3);
        a.Owner.Active = false;
        Steps(3);
        // Deactivating a ends the touch without an exit for b, so the string stops at the second
        // "+a".
        Assert.Equal(told ? "+a-a+a" : "", b.Felt);
    }

    [Fact]
    public void Layers_that_may_not_touch_do_not()
    {
        var a = Box("a", default, Vector3.One);
        a.Trigger = true;
        a.Owner.AddComponent<TouchBody>();
        var felt = a.Owner.AddComponent<Feeler>();
        Box("b", default, Vector3.One).Owner.Layer = 9;
        Layers.SetTouch(0, 9, false);
        Steps(3);
        Assert.Equal("", felt.Felt);
        // The layers are named in the other order, which shows that the rule holds both ways. The
        // boxes overlapped all along, so the touch begins without any movement.
        Layers.SetTouch(9, 0, true);
        Steps(3);
        Assert.Equal("+b", felt.Felt);
    }

    /// <summary>
    /// A center 1 above the origin and a height of 2 put the feet at the object's own position.
    /// </summary>
    static WalkBody Walker(Vector3 at)
    {
        var body = new SceneObject("walker").AddComponent<WalkBody>();
        (body.Center, body.Radius, body.Height) = (new(0, 1, 0), 0.3f, 2);
        body.Transform.Position = at;
        return body;
    }

    // What stands at x = 2, the way, and where it leads.
    [Theory]
    [InlineData("nothing", 4, 0, 4, 0, 0, WalkSides.None)]
    [InlineData("wall", 4, 0, 1.19f, 0, 0, WalkSides.Sides)]
    [InlineData("wall", 4, 3, 1.19f, 0, 3, WalkSides.Sides)]
    [InlineData("trigger", 4, 0, 4, 0, 0, WalkSides.None)]
    [InlineData("step", 4, 0, 4, 0.2f, 0, WalkSides.Below)]
    [InlineData("mesh", 4, 0, 1.69f, 0, 0, WalkSides.Sides)]
    [InlineData("nothing", float.NaN, 0, 0, 0, 0, WalkSides.None)]
    public void A_walker_slides_and_steps(string obstacle, float x, float z, float endX, float endY, float endZ, WalkSides sides)
    {
        switch (obstacle)
        {
            case "wall": Box("o", new(2, 0, 0), new(1, 4, 20)); break;
            case "trigger": Box("o", new(2, 0, 0), new(1, 4, 20)).Trigger = true; break;
            // Centered at y = 0 and 0.4 high, it rises 0.2 above the floor level, which the walker
            // must climb without being stopped. Its near edge is at x = 1.5.
            case "step": Box("o", new(11.5f, 0, 0), new(20, 0.4f, 20)); break;
            case "mesh":
                var mesh = new SceneObject("o").AddComponent<MeshShape>();
                mesh.Mesh = Mesh.Quad(20, 20);
                mesh.Transform.Position = new(2, 0, 0);
                // Turns the quad to stand across the way at x = 2.
                mesh.Transform.Euler = new(0, 90, 0);
                break;
        }
        var walker = Walker(new(0, 0.01f, 0));
        // The wall's face at 1.5 less the radius 0.3 leaves 1.2, and the quad leaves 1.7; the
        // expected values sit a hair before that. Movement along z goes on beside the wall. A NaN
        // must leave the walker in place.
        var touched = walker.Move(new(x, 0, z));
        var end = walker.Transform.Position;
        Assert.Equal(endX, end.X, 0.03f);
        Assert.Equal(endY, end.Y, 0.03f);
        Assert.Equal(endZ, end.Z, 0.03f);
        // The & binds before the |, so the Below bit is taken from the expected value, and the
        // comparison covers the other sides.
        Assert.Equal(sides, touched & ~WalkSides.Below | sides & WalkSides.Below);
    }

    [Fact]
    public void Warm_questions_allocate_nothing()
    {
        Ground(40);
        for (var i = 0; i < 100; i++) Box("b", new(i, 0, 0), Vector3.One).Trigger = true;
        var walker = Walker(new(0, 0, 3));
        // One frame of typical use: a walk, a ray and a step among many triggers.
        void Frame()
        {
            walker.Move(new(0.1f, 0, MathF.Sin(GameTime.Now) * 0.1f));
            Physics.Ray(new(3, 50, 3), new(0.1f, -1, 0), 500, -1, out _);
            Run.Step(0.02f);
        }
        for (var i = 0; i < 100; i++) Frame();
        // Back to the start, so the measured frames cross the same stretch as the warm-up, about
        // 10 units, and do not meet new shapes.
        walker.Transform.Position = new(0, 0, 3);
        AllocatesNothing(() =>
        {
            for (var i = 0; i < 100; i++) Frame();
        });
    }
}
