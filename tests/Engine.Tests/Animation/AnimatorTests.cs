/*
 * Plays clips on small models and compares the state, its time and the events told with expected
 * text. Clip, Graph and Model build an animated object, Run.Step moves the engine on, and Now
 * turns the outcome into one line. Events reach an Ears component, which writes to the log that
 * the test shares with it; Now empties that log, so each line holds only what happened since the
 * last. Further tests cover bone placement, culling, clips that drive interface fields, the byte
 * format and allocations.
 */
namespace Engine.Tests;

public sealed class AnimatorTests : EngineTest
{
    readonly List<string> log = [];
    /// <summary>
    /// Each bone sits one above its parent, so at rest the hips are at 1, the arm at 2 and the hand
    /// at 3.
    /// </summary>
    readonly Skeleton skeleton = new(["Hips", "Arm", "Hand"], [-1, 0, 1], [new(0, 1, 0), new(0, 1, 0), new(0, 1, 0)],
        [Quaternion.Identity, Quaternion.Identity, Quaternion.Identity]);

    sealed class Ears : Component
    {
        public List<string> Log = null!;
        public bool Ends;
        /// <summary>
        /// Clip events find this method by its name. The text is logged before the owner is
        /// destroyed, so the event that ends the model still shows.
        /// </summary>
        public void Step(string text)
        {
            Log.Add(text);
            if (Ends) Objects.Destroy(Owner);
        }
    }

    // Turns the arm by so many degrees over the clip.
    static AnimationClip Clip(string name, float length, bool loops, float degrees)
    {
        // Eleven keys include both ends: for 90 degrees, key 5 is 45 and key 10 the full turn.
        var turns = Enumerable.Range(0, 11).Select(i => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, i / 10f * degrees * Geo.ToRadians)).ToArray();
        // The rate spreads ten gaps over the length, so a clip of half a second has 20 keys a
        // second and its last key falls on its end.
        return new(name, length, loops) { Rate = 10 / length, Bones = [new("Hips/Arm", [], turns, [])] };
    }

    /// <summary>
    /// The order matters: a model begins in the state of the first clip.
    /// </summary>
    static AnimatorGraph Graph(params AnimationClip[] clips) => new()
    {
        Layers = [new() { Name = "Base", States = [.. clips.Select(c => new AnimatorState { Name = c.Name, Clip = c })] }],
    };

    /// <summary>
    /// The weapon hangs directly under the hips and there is no object for the arm, so only the
    /// pose of the skeleton can carry the arm's turn to it.
    /// </summary>
    Animator Model(AnimatorGraph graph)
    {
        var model = new SceneObject("model");
        var hips = new SceneObject("Hips");
        hips.Transform.SetParent(model.Transform, false);
        var weapon = new SceneObject("Hand");
        weapon.Transform.SetParent(hips.Transform, false);
        model.AddComponent<Ears>().Log = log;
        var animator = model.AddComponent<Animator>();
        (animator.Skeleton, animator.Graph) = (skeleton, graph);
        return animator;
    }

    /// <summary>
    /// Times are normalised, with whole numbers counting finished rounds; a running fade reads like
    /// "hit 2.00 &gt; idle 0.00". Reading has a side effect, as the log is cleared.
    /// </summary>
    string Now(Animator animator)
    {
        StateInfo current = animator.Current(), next = animator.Next();
        string Name(StateInfo s) => new[] { "idle", "hit", "wave" }.FirstOrDefault(s.Is) ?? "none";
        var text = FormattableString.Invariant($"{Name(current)} {current.Time:0.00}");
        if (animator.InTransition()) text += FormattableString.Invariant($" > {Name(next)} {next.Time:0.00}");
        if (log.Count > 0) text += " " + string.Join(',', log);
        log.Clear();
        return text;
    }

    [Fact]
    public void A_state_tells_the_events_of_its_clip_and_fades_into_the_next()
    {
        var idle = Clip("idle", 1, true, 0);
        idle.AddEvent(0.5f, "Step", "foot");
        idle.AddEvent(0.5f, "Nobody", "");
        var hit = Clip("hit", 0.5f, false, 90);
        hit.AddEvent(0.25f, "Step", "blow");
        var graph = Graph(idle, hit);
        var animator = Model(graph);
        var told = new List<string>();
        // Longer spans are cut into steps of at most a quarter second. The small limit keeps a
        // rounding rest from causing one more step.
        void Step(float seconds, string expected)
        {
            for (; seconds > 0.001f; seconds -= 0.25f) Run.Step(Math.Min(0.25f, seconds));
            told.Add(expected);
            Assert.Equal(expected, Now(animator));
        }

        Assert.Equal("idle 0.00", Now(animator));
        Step(0.25f, "idle 0.25");
        Step(0.5f, "idle 0.75 foot");
        Step(1, "idle 1.75 foot");

        animator.Play(Animator.HashOf("hit"), -1, 0);
        // A quarter of a second is half of this clip. The blow lies at exactly that time and is
        // told by the next step, so a step covers its start but not its end.
        Step(0.25f, "hit 0.50");
        // A clip that doesn't loop counts on past 1, yet its event is not told again.
        Step(0.5f, "hit 1.50 blow");
        Step(0.25f, "hit 2.00");

        // Half of the current state's half second.
        animator.CrossFade(Animator.HashOf("idle"), 1, 0);
        Assert.Equal("hit 2.00 > idle 0.00", Now(animator));
        // The fade's length of 1 is measured in the state being left, here half a second, so both
        // states run now and only idle is left after the next step.
        Step(0.25f, "hit 2.50 > idle 0.25");
        Step(0.25f, "idle 0.50");
        Step(0.25f, "idle 0.75 foot");

        animator.Speed = 2;
        // Doubled speed turns 0.25 s into 0.50 of the clip, from 0.75 to 1.25, which doesn't pass
        // the event at half.
        Step(0.25f, "idle 1.25");
        animator.Speed = 1;

        // An unknown state changes nothing, 0 is the current one.
        animator.Play(Animator.HashOf("Idle"), -1, 0);
        Assert.Equal("idle 1.25", Now(animator));
        animator.Play(0, -1, 0.5f);
        Assert.Equal("idle 0.50", Now(animator));

        // Another clip goes on at the same normalised time.
        var overrides = new ClipOverrides(graph) { ["idle"] = Clip("wave", 2, true, 90) };
        animator.Graph = overrides;
        Assert.Equal(2, animator.Current().Length);
        // The override lasts two seconds, so half a second adds only 0.25. The state keeps its
        // name though it plays another clip.
        Step(0.5f, "idle 0.75");
        overrides["idle"] = null;
        Assert.Equal(new StateInfo(Animator.HashOf("idle"), false, 1, 0.75f), animator.Current());
        // Three quarters of the wave's 90 degrees is 67.5, which gives these two numbers. With
        // null as override the state still counts time at length 1, but the arm stays where the
        // wave left it; idle's own clip would have set it upright.
        Close(new(-0.9238795f, 0.3826834f, 0), Elbow(animator), 0.01f);
        Step(0.25f, "idle 1.00");
        Close(new(-0.9238795f, 0.3826834f, 0), Elbow(animator), 0.01f);
        overrides.Reset();

        animator.Enabled = false;
        Step(0.25f, "idle 1.00");
        animator.Enabled = true;
        animator.Play("hit");
        Step(0.25f, "hit 0.50");
        animator.Owner.Active = false;
        animator.Play("hit");
        // Switching the object off puts the animator back to the start of its first state, and a
        // Play meanwhile has no effect.
        Step(0.25f, "idle 0.00");
        animator.Owner.Active = true;
        Step(0.25f, "idle 0.25");
        animator.Graph = Graph(hit, idle);
        Assert.Equal("hit 0.00", Now(animator));
    }

    static void Close(Vector3 expected, Vector3 actual, float by) => Assert.True(Vector3.Distance(expected, actual) <= by, $"{actual} instead of {expected}");

    // The way from the arm to the hand in the model.
    static Vector3 Elbow(Animator animator)
    {
        var hand = animator.Transform.Find("Hips/Hand")!.Position - animator.Transform.Position;
        // The arm rests 2 above the model, so an upright hand comes out as (0, 1, 0).
        return hand - new Vector3(0, 2, 0);
    }

    [Fact]
    public void A_weapon_is_where_the_pose_puts_it()
    {
        var animator = Model(Graph(Clip("idle", 1, true, 0), Clip("hit", 0.5f, false, 90)));
        animator.Transform.Position = new(5, 0, 0);
        // No step has run yet, so the pose must already be applied when the graph is set.
        Close(new(0, 1, 0), Elbow(animator), 1e-4f);
        animator.Play("hit", -1, 1);
        // Advancing by nothing applies the pose of the new time without moving it on.
        animator.Advance(0);
        Close(new(-1, 0, 0), Elbow(animator), 1e-4f);
        // The pose is in the model's own space, so the 5 along X doesn't appear in it.
        Close(new(-1, 2, 0), skeleton.PoseAt(animator.CurrentClip()!, 0.5f)[2].Translation, 1e-4f);
        animator.Play("hit", -1, 0.5f);
        animator.Advance(0);
        Close(Geo.Normalized(new Vector3(-1, 1, 0)), Elbow(animator), 0.01f);
    }

    [Fact]
    public void Time_stands_still_while_no_camera_sees_the_model()
    {
        var camera = new SceneObject("camera").AddComponent<Camera>();
        camera.Transform.Position = new(0, 0, -10);
        var animator = Model(Graph(Clip("idle", 1, true, 0), Clip("hit", 0.5f, false, 90)));
        animator.Owner.AddComponent<MeshRenderer>().Mesh = Mesh.Box(Vector3.One);
        animator.Culling = AnimatorCulling.Stops;
        animator.Play("hit");
        Run.Step(0.1f);
        Assert.Equal("hit 0.20", Now(animator));
        animator.Transform.Position = new(100, 0, 0);
        Run.Step(0.1f);
        Run.Step(0.1f);
        Run.Step(0.1f);
        // Three steps would give 0.80. Only the first counts, because the model was still seen in
        // the picture before it was moved.
        Assert.Equal("hit 0.40", Now(animator));
        animator.Culling = AnimatorCulling.Always;
        Run.Step(0.1f);
        Assert.Equal("hit 0.60", Now(animator));
    }

    [Fact]
    public void An_event_may_destroy_the_model()
    {
        var clip = Clip("idle", 1, true, 0);
        clip.AddEvent(0.1f, "Step", "a");
        clip.AddEvent(0.1f, "Step", "b");
        var animator = Model(Graph(clip));
        animator.GetComponent<Ears>()!.Ends = true;
        Run.Step(0.3f);
        Run.Step(0.3f);
        // Both events lie at the same time, but the first destroys the model, so neither the
        // second nor a later round may be told.
        Assert.Equal(["a"], log);
    }

    [Fact]
    public void Clips_of_the_interface_move_fields()
    {
        const string text = """
            <clip name="open" length="1">
              <curve path="icon" field="Image.Color.A" keys="0:0, 1:1"/>
              <curve path="icon" field="RectNode.AnchoredPosition.X" keys="0:0, 1:100"/>
              <curve path="icon" field="Active" keys="0:0, 0.2:1" stepped="true"/>
              <curve path="icon" field="Image.Missing" keys="0:0"/>
              <event time="0.5" method="Step" text="half"/>
            </clip>
            """;
        var window = new SceneObject("window", typeof(RectNode));
        var icon = new SceneObject("icon", typeof(RectNode));
        icon.Transform.SetParent(window.Transform, false);
        var image = icon.AddComponent<Image>();
        window.AddComponent<Ears>().Log = log;
        var player = window.AddComponent<ClipPlayer>();
        player.Clips.Add(AnimationClip.Read(System.Text.Encoding.UTF8.GetBytes(text)));
        // Adding a clip makes it playable by name but not the one played without a name.
        Assert.False(player.Play());
        Assert.True(player.Play("open"));
        // Play applies the first keys at once, before any step: Active is 0 there.
        Assert.False(icon.Active);
        Run.Step(0.3f);
        Run.Step(0.3f);
        Assert.True(icon.Active);
        Assert.Equal(0.6f, image.Color.A, 0.001f);
        Assert.Equal(60, image.Node.AnchoredPosition.X, 0.001f);
        player.SetSpeed("open", 2);
        // At double speed 0.3 s moves the clip from 0.6 to 1.2, past its end, so it stops and
        // holds the last keys.
        Run.Step(0.3f);
        Assert.False(player.Playing);
        Assert.Equal(100, image.Node.AnchoredPosition.X, 0.001f);
        Assert.Equal(["half"], log);
    }

    [Fact]
    public void Clips_and_skeletons_come_back_from_their_bytes()
    {
        var clip = new AnimationClip("a", 2, true)
        {
            Rate = 15, Bones = [new("x/y", [Vector3.One, Vector3.UnitX], [Quaternion.Identity], [])],
            Values = [new("p", "Image.Color.A", [(0, 1), (1, 0)], true)],
        };
        clip.AddEvent(1, "Do", "it");
        var bytes = clip.ToBytes();
        var read = AnimationClip.Read(bytes);
        Assert.Equal(bytes, read.ToBytes());
        Assert.Equal(skeleton.ToBytes(), Skeleton.Read(skeleton.ToBytes()).ToBytes());
        // A cut at any place must end in this one exception, not in a half-read clip or an index
        // error.
        for (int cut = 4; cut < bytes.Length; cut++) Assert.Throws<InvalidDataException>(() => AnimationClip.Read(bytes.AsMemory(0, cut)));
    }

    [Fact]
    public void Many_models_play_without_allocating()
    {
        var graph = Graph(Clip("idle", 1, true, 40), Clip("hit", 0.5f, false, 90));
        var models = Enumerable.Range(0, 60).Select(_ => Model(graph)).ToArray();
        // The first steps let one-time allocations happen before counting starts.
        Steps(60);
        AllocatesNothing(() => Steps(100));
        Assert.All(models, m => Assert.True(m.Current().Time > 3));
    }
}
