/*
 * Builds a crowded scene for tests that need a heavy one. Open sets up a world camera and a UI
 * camera, then fills the world with avatars that share one skeleton, mesh and graph from MakeBody,
 * and puts their titles and the windows on one canvas. As frames run, Walking moves an avatar and
 * its Title follows it across the canvas. A runtime must exist before Open is called, since the
 * scene objects are made in it.
 */
using System.Numerics;

namespace Engine.Tests;

/// <summary>As much as a busy map shows: 60 walking avatars with their titles, and three open windows of twenty rows.</summary>
static class BusyMap
{
    public static void Open()
    {
        var eye = new SceneObject("MainCamera").AddComponent<Camera>();
        eye.Transform.Position = new(0, 5, -12);
        eye.Transform.LookAt(new Vector3(0, 0, 5));
        // Mask 1 is bit 0, for layer 0. The UI camera's mask 2 is bit 1, for layer 1, on which the
        // canvas, titles and windows lie.
        eye.CullingMask = 1;

        var front = new SceneObject("UICamera").AddComponent<Camera>();
        (front.Orthographic, front.CullingMask, front.Clear, front.Depth) = (true, 2, CameraClear.Depth, 1);
        front.Transform.Position = new(0, 0, -10);
        var canvas = new SceneObject("Canvas", typeof(RectNode), typeof(Canvas), typeof(CanvasFit)) { Layer = 1 }.GetComponent<Canvas>()!;
        canvas.Camera = front;

        var (skeleton, body, graph) = MakeBody();
        var title = ObjectTemplate.Parse("""<object name="title" layer="1" size="200,30"> <Text Align="Center"/> </object>""");
        for (int i = 0; i < 60; i++)
        {
            var avatar = new SceneObject("avatar");
            // Whole-number division makes rows of ten: avatar 0 stands at (-5, 0, 0), avatar 59 at
            // (4, 0, 10).
            avatar.Transform.Position = new(i % 10 - 5, 0, i / 10 * 2);
            avatar.AddComponent<Walking>();
            avatar.AddComponent<SkinnedRenderer>().Mesh = body;
            var animator = avatar.AddComponent<Animator>();
            (animator.Skeleton, animator.Graph, animator.Culling) = (skeleton, graph, AnimatorCulling.Stops);
            var above = title.Create(canvas.Transform).AddComponent<Title>();
            (above.Avatar, above.Eye, above.Canvas) = (avatar.Transform, eye, canvas.Node);
            above.GetComponent<Text>()!.Value = $"Player {i} 玩家";
        }

        var rows = Enumerable.Range(0, 20).Select(i => $"""<object name="row{i}" size="280,14"> <Image/> <object name="label" size="280,14"> <Text Value="Row {i}" FontSize="12"/> </object> </object>""");
        var window = ObjectTemplate.Parse($"""
            <object name="window" layer="1" size="300,300">
              <Image/>
              <object name="rows" size="300,300"> <ColumnLayout/> {string.Concat(rows)} </object>
            </object>
            """);
        // The windows sit at x = -200, 0 and 200 and are 300 wide, so neighbours overlap by 100.
        for (int w = 0; w < 3; w++) window.Create<RectNode>(canvas.Transform).AnchoredPosition = new(w * 200 - 200, 0);
    }

    static (Skeleton, Mesh, AnimatorGraph) MakeBody()
    {
        string[] bones = [.. Enumerable.Range(0, 40).Select(i => "bone" + i)];
        // The parents run from -1 to 38, so bone i hangs on bone i - 1 in a single chain. 40
        // offsets of 0.05 add up to 2, the height of the box below.
        var skeleton = new Skeleton(bones, [.. Enumerable.Range(-1, 40)], [.. bones.Select(_ => new Vector3(0, 0.05f, 0))], [.. bones.Select(_ => Quaternion.Identity)]);
        var body = Mesh.Box(new(0.5f, 2, 0.5f));
        (body.BoneNames, body.BindPoses) = (bones, [.. bones.Select(_ => Matrix4x4.Identity)]);
        // Keys 0 and 30 fall on the same point of the sine, so the looping clip has no jump at its
        // seam.
        var run = new AnimationClip("run", 1, true)
        {
            Bones = [.. bones.Select(b => new BoneTrack(b, [], [.. Enumerable.Range(0, 31).Select(i => Geo.FromEuler(new(MathF.Sin(i * MathF.Tau / 30) * 5, 0, 0)))], []))],
        };
        return (skeleton, body, new() { Layers = [new() { States = [new() { Name = "run", Clip = run }] }] });
    }

    sealed class Title : Component
    {
        public Transform Avatar = null!;
        public Camera Eye = null!;
        public RectNode Canvas = null!;

        /// <summary>
        /// Viewport coordinates have their middle at 0.5, anchored ones at 0. On a canvas 800 wide,
        /// a viewport X of 0.75 becomes (0.75 - 0.5) * 800 = 200.
        /// </summary>
        public override void OnAfterFrame()
        {
            var at = Eye.WorldToViewport(Avatar.Position + new Vector3(0, 2, 0));
            ((RectNode)Transform).AnchoredPosition = (new Vector2(at.X, at.Y) - new Vector2(0.5f)) * Canvas.Size;
        }
    }

    sealed class Walking : Component
    {
        /// <summary>
        /// Adding up sin(t) * dt sways the avatar within a width of about 2 units instead of
        /// carrying it away.
        /// </summary>
        public override void OnFrame() => Transform.Position += new Vector3(MathF.Sin(GameTime.Now) * GameTime.Delta, 0, 0);
    }
}
