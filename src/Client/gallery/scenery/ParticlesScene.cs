/*
 * Lines up four emitters from left to right, each with a different look, and lets an object with a
 * trail circle behind them. Open fills in the settings; the local Add creates each emitter and
 * decides its direction and space. Nothing here runs per frame, as the components play by
 * themselves.
 */
namespace Client;

/// <summary>Emitters of every look, and a trail behind an object on a path.</summary>
public sealed class ParticlesScene : GalleryScene
{
    public override void Open()
    {
        AddLand(30, new(0.25f, 0.3f, 0.35f), 30);
        var camera = AddCamera("MainCamera", new(0, 4, -8.5f), new(0, 2, 0));
        camera.Owner.Tag = "MainCamera";

        // At 60 a second and lives of 0.6 to 1.2 seconds, between 36 and 72 flames are alive at a
        // time.
        var fire = Add("Fire", new(-5, 0.6f, 0));
        (fire.Rate, fire.Life, fire.Speed, fire.Size, fire.Radius, fire.Angle) = (60, new(0.6f, 1.2f), new(1.5f, 3), new(0.8f, 1.4f), 0.4f, 8);
        fire.ColorOverLife = [new() { Color = new(1, 0.7f, 0.2f) }, new() { At = 0.6f, Color = new(0.9f, 0.2f, 0.05f) }, new() { At = 1, Color = Color.Clear }];
        fire.SizeOverLife = [new(), new() { At = 1, Value = 0.2f }];

        var sparks = Add("Sparks", new(-1.7f, 0, 0));
        (sparks.Look, sparks.Rate, sparks.Life, sparks.Speed, sparks.Size, sparks.Gravity) = (ParticleLook.Stretched, 80, new(0.8f, 1.4f), new(5, 9), new(0.1f, 0.15f), 9.8f);
        (sparks.Radius, sparks.StartColor, sparks.StartColorTo) = (0.1f, new(0.4f, 0.8f, 1), Color.White);

        // Equal bounds for life, size and spin make all rings alike; 2 a second living 1.5 seconds
        // give about three at once.
        var ring = Add("Ring", new(1.8f, 0.05f, 0));
        (ring.Look, ring.Rate, ring.Life, ring.Speed, ring.Size, ring.Shape, ring.Spin) = (ParticleLook.Flat, 2, new(1.5f, 1.5f), default, new(4, 4), EmitterShape.Point, new(90, 90));
        ring.SizeOverLife = [new() { Value = 0 }, new() { At = 1 }];
        ring.StartColor = ring.StartColorTo = new(0.3f, 1, 0.4f);

        var stones = Add("Stones", new(5, 0, 0));
        (stones.Look, stones.Mesh) = (ParticleLook.Mesh, Mesh.Box(Vector3.One));
        (stones.Rate, stones.Life, stones.Speed, stones.Size, stones.Gravity) = (15, new(1.2f, 1.6f), new(5, 7), new(0.15f, 0.4f), 9.8f);
        (stones.Radius, stones.Spin, stones.SharedMaterial) = (0.3f, new(-360, 360), Colored("Engine/Lit", new(0.7f, 0.6f, 0.5f)));

        var path = new SceneObject("Path").AddComponent<CurvePath>();
        path.Closed = true;
        // The points run left to right below and return above. Closing the path joins the last to
        // the first, so the loop has no jump.
        foreach (var (x, y) in new[] { (-5f, 5f), (0f, 4f), (5f, 5f), (0f, 6.5f) }) path.Add(new(x, y, 2), Quaternion.Identity);
        var flyer = new SceneObject("Flyer").AddComponent<PathAnimator>();
        (flyer.Path, flyer.Mode, flyer.Speed, flyer.PlayOnStart, flyer.Look) = (path, PathPlay.Loop, 8, true, PathLook.Along);
        var trail = flyer.Owner.AddComponent<Trail>();
        (trail.Time, trail.StartWidth, trail.StartColor) = (1, 0.6f, new(1, 0.4f, 0.9f));
    }

    /// <summary>
    /// The name decides the set-up: "Ring" keeps its direction and uses local space, while other
    /// names are turned upwards. Renaming the ring would change how it looks.
    /// </summary>
    static Particles Add(string name, Vector3 at)
    {
        var particles = new SceneObject(name).AddComponent<Particles>();
        particles.Transform.Position = at;
        // Emitters point along +z.
        particles.Transform.Euler = name == "Ring" ? default : new(-90, 0, 0);
        particles.LocalSpace = name is "Ring";
        return particles;
    }
}
