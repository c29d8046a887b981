/*
 * Checks a camera's projection to the screen and back, the order in which cameras draw, what they
 * leave out, and the notices around a drawing. The culling tests put small boxes on layer 3 in
 * front of a new camera, draw a frame with Run.Step and read SeenByAnyCamera. That flag tells of
 * the latest step, so a changed setting shows only after another one.
 */
namespace Engine.Tests;

public class CameraTests : EngineTest
{
    static Camera NewCamera() => new SceneObject("Camera").AddComponent<Camera>();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Points_go_to_the_screen_and_back(bool orthographic)
    {
        var camera = NewCamera();
        (camera.Orthographic, camera.Viewport) = (orthographic, new(0.25f, 0, 0.5f, 1));
        camera.Transform.Position = new(3, 4, -5);
        camera.Transform.Euler = new(20, 130, 0);
        foreach (var (x, y, z) in new[] { (0f, 0f, 5f), (1, 2, 20), (-3, 1, 7) })
        {
            var world = camera.Transform.PointToWorld(new(x, y, z));
            var screen = camera.WorldToScreen(world);
            Assert.Equal(z, screen.Z, 3);
            // The viewport covers 0.25 to 0.75 of the width, so its middle is that of the screen,
            // 1136 / 2 = 568. The 0.01 keeps rounding at x = 0 from counting as right of it.
            Assert.Equal(x > 0, screen.X > 1136 / 2f + 0.01f);
            Assert.True(Vector3.Distance(world, camera.ScreenToWorld(screen)) < 0.01f);
            var ray = camera.ScreenRay(new(screen.X, screen.Y));
            // The cross product vanishes when the point lies on the ray, however far along it is.
            Assert.True(Vector3.Cross(world - ray.Origin, ray.Direction).Length() < 0.02f);
        }
        Assert.True(camera.WorldToScreen(camera.Transform.PointToWorld(new(0, 0, -3))).Z < 0);
    }

    [Fact]
    public void Cameras_draw_by_depth_then_by_age()
    {
        var (a, b, c) = (NewCamera(), NewCamera(), NewCamera());
        (a.Depth, b.Depth, c.Depth) = (1, 0, 0);
        Assert.Equal([b, c, a], Camera.All);
        b.Enabled = false;
        Assert.Equal([c, a], Camera.All);
    }

    [Fact]
    public void Layers_are_culled_at_their_own_distance()
    {
        var camera = NewCamera();
        camera.LayerCullDistances[3] = 20;
        var near = Box(new(0, 0, 15));
        var far = Box(new(0, 0, 25));
        // 18 ahead, but 21 away.
        var aside = Box(new(11, 0, 18));
        // By depth, 15 and 18 are below the limit of 20 and 25 is not. As a sphere, aside is the
        // root of 11² + 18², about 21.1, away and drops out.
        Run.Step(0.02f);
        Assert.Equal((true, false, true), (near.SeenByAnyCamera, far.SeenByAnyCamera, aside.SeenByAnyCamera));
        camera.LayerCullSpherical = true;
        Run.Step(0.02f);
        Assert.Equal((true, false, false), (near.SeenByAnyCamera, far.SeenByAnyCamera, aside.SeenByAnyCamera));

    }

    static MeshRenderer Box(Vector3 at, string shader = "Engine/Lit")
    {
        var r = new SceneObject("Box") { Layer = 3 }.AddComponent<MeshRenderer>();
        (r.Mesh, r.SharedMaterial) = (Mesh.Box(new(0.1f)), new(shader));
        r.Transform.Position = at;
        return r;
    }

    [Fact]
    public void What_the_fog_hides_is_left_out()
    {
        NewCamera();
        (Atmosphere.Fog, Atmosphere.FogEnd) = (true, 50);
        MeshRenderer near = Box(new(0, 0, 49)), far = Box(new(0, 0, 51)), clear = Box(new(0, 0, 51), "Engine/Sky");
        bool[] Seen()
        {
            Run.Step(0.02f);
            return [near.SeenByAnyCamera, far.SeenByAnyCamera, clear.SeenByAnyCamera];
        }
        // Fog alone hides nothing. FogHides drops the box at 51, past the fog's end at 50, but
        // spares the one with the sky shader.
        Assert.Equal([true, true, true], Seen());
        Atmosphere.FogHides = true;
        Assert.Equal([true, false, true], Seen());
    }

    [Fact]
    public void Notices_come_around_each_drawing()
    {
        var camera = NewCamera();
        List<string> told = [];
        camera.BeforeDraw += c => told.Add($"before {ReferenceEquals(Camera.Drawing, c)}");
        camera.AfterDraw += _ => told.Add("after");
        Run.Step(0.02f);
        camera.Enabled = false;
        // The disabled camera still draws when asked directly, which gives the second pair of
        // notices.
        camera.RenderTo(new(10, 10));
        Assert.Equal(["before True", "after", "before True", "after"], told);
    }
}
