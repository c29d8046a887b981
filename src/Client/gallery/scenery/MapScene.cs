/*
 * Shows one map under a free camera, with a hero that can be sent running. MapScene.Open loads the
 * map, adds a FlyingCamera to the main camera's object, hands its Walker to the hero, and sets the
 * view from options or defaults. After that FlyingCamera.OnFrame does the work: keys and wheel
 * change the view, Click may set a goal, Run moves Focus towards it, and walker and camera are
 * placed from the result. Focus is the state that all of these steps share.
 */
namespace Client;

/// <summary>
/// A map of the practice world with a camera that flies over it: W A S D moves, Q and E turn, the wheel changes the distance. A click marks
/// what it hits, and the hero runs to a place on the ground.
/// <c>--x 88 --y 173 [--far 16] [--yaw 225] [--pitch 27]</c> tells where it begins.
/// </summary>
public sealed class MapScene(string map, float x, float y) : ModelScene
{
    public override void Open()
    {
        if (Files == null) return;
        AppConst.useABModel = false;
        Scenes.Load("Resources/ProjectArt/Scene/" + map);
        if (Camera.Main is not { } camera) return;
        var flight = camera.Owner.AddComponent<FlyingCamera>();
        if (Add(Creatures + "character/101.prefab", -Vector3.UnitY, 200, flight.Walker) is { } hero)
        {
            flight.Hero = hero.GetComponent<Animator>();
            World.setObjectLayerId(hero, EngineConfig.getLayerId("MyRole"), -1, -1);
            Add("Assets/Resources/Prefab/ShadowCast.prefab", default, 0, flight.Walker)!.Transform.LocalEuler = new(49, 253, 0);
        }
        flight.Focus = new(x, 0, y);
        // Both options must be given and readable; one alone leaves the focus at the constructor's
        // x and y.
        if (Number("--x") is { } east && Number("--y") is { } north) flight.Focus = new(east, 0, north);
        flight.Distance = Number("--far") ?? flight.Distance;
        flight.Yaw = Number("--yaw") ?? flight.Yaw;
        flight.Pitch = Number("--pitch") ?? flight.Pitch;
    }

    internal static float? Number(string option) => float.TryParse(Gallery.Option(option), out float number) ? number : null;
}

/// <summary>Looks at a point above the ground, as the game's own camera does. Triggers take the point for the own player.</summary>
public sealed class FlyingCamera : Component
{
    const float Pace = 4.5f;

    Transform? walker;
    MeshRenderer? mark;
    Vector3? goal;

    public Animator? Hero { get; set; }

    public Vector3 Focus { get; set; }
    public float Distance { get; set; } = 16;
    public float Yaw { get; set; } = 225;
    public float Pitch { get; set; } = 27;

    public override void OnFrame()
    {
        float Axis(KeyCode less, KeyCode more) => (Input.Key(more) ? 1 : 0) - (Input.Key(less) ? 1 : 0);
        Yaw += Axis(KeyCode.Q, KeyCode.E) * 90 * GameTime.Delta;
        // The wheel scales the distance instead of adding to it, so a step feels alike near and
        // far: a wheel value of 1 turns 16 into 14.4.
        Distance = Math.Clamp(Distance * (1 - Input.Wheel * 0.1f), 2, 300);
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, Yaw * Geo.ToRadians);
        // The pace grows with the distance: at 16 the focus moves 24 units a second, at 2 only 3.
        Focus += Vector3.Transform(new(Axis(KeyCode.A, KeyCode.D), 0, Axis(KeyCode.S, KeyCode.W)), turn) * Distance * 1.5f * GameTime.Delta;
        Click();
        Run();
        // The ray covers heights from 60 down to -40; where it meets no terrain, the ground counts
        // as 0. It follows Run, which may still move the focus.
        float ground = Physics.Ray(Focus with { Y = 60 }, -Vector3.UnitY, 100, Layers.Mask("Terrain"), out var hit) ? hit.Point.Y : 0;
        Walker.Position = Focus with { Y = ground + 1 };
        Transform.Euler = new(Pitch, Yaw, 0);
        // Forward depends on the angles, so they must be set before this step back from the focus.
        Transform.Position = Focus with { Y = ground + 1.21f } - Transform.Forward * Distance;
    }

    void Click()
    {
        if (!Input.ButtonDown(0) || !Physics.Ray(GetComponent<Camera>()!.ScreenRay(Input.PointerPosition), 500, Layers.Mask("Terrain"), out var hit)) return;
        if (mark == null)
        {
            mark = new SceneObject("Mark").AddComponent<MeshRenderer>();
            (mark.Mesh, mark.Material) = (Mesh.Box(new(0.4f, 0.06f, 0.4f)), new("Engine/Unlit"));
        }
        // A normal above 0.7 means a slope of less than about 45 degrees. A steeper hit still
        // moves the mark and turns it red, but an earlier goal stays.
        bool level = hit.Normal.Y > 0.7f;
        (mark.Transform.Position, mark.Transform.Up) = (hit.Point, hit.Normal);
        mark.Material!.Color = level ? new(0.4f, 0.9f, 0.4f) : new(0.95f, 0.35f, 0.25f);
        if (level) goal = hit.Point;
    }

    void Run()
    {
        if (goal is { } to)
        {
            var way = (to - Focus) with { Y = 0 };
            // Ending here also avoids turning the hero by a direction of almost no length.
            if (way.Length() < 0.05f) goal = null;
            else if (Hero.OrNull() is { } hero) hero.Transform.Forward = way;
            Focus = Geo.MoveToward(Focus, to with { Y = Focus.Y }, Pace * GameTime.Delta);
        }
        string movement = goal == null ? "idle" : "run";
        // Checking the next state too keeps a blend under way from being started again in each
        // frame.
        if (Hero.OrNull() is { } body && !body.Current().Is(movement) && !body.Next().Is(movement)) body.CrossFade(movement, 0.1f);
    }

    public Transform Walker
    {
        get
        {
            // Made on first use and kept, so the hero and the frame loop move one and the same
            // object.
            if (walker != null) return walker;
            var made = new SceneObject("Walker") { Tag = World.TAG_Player };
            made.AddComponent<BoxShape>().Size = new(0.6f, 1.8f, 0.6f);
            made.AddComponent<TouchBody>();
            return walker = made.Transform;
        }
    }
}
