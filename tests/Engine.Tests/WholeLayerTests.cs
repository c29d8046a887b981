namespace Engine.Tests;

/// <summary>As much as a busy map shows: 60 walking avatars with their titles, and three windows.</summary>
public sealed class WholeLayerTests : InterfaceTest
{
    sealed class Title : Component
    {
        public Transform Avatar = null!;
        public Camera Eye = null!;
        public RectNode Canvas = null!;

        public override void OnAfterFrame()
        {
            var at = Eye.WorldToViewport(Avatar.Position + new Vector3(0, 2, 0));
            ((RectNode)Transform).AnchoredPosition = (new Vector2(at.X, at.Y) - new Vector2(0.5f)) * Canvas.Size;
        }
    }

    sealed class Walking : Component
    {
        public override void OnFrame() => Transform.Position += new Vector3(MathF.Sin(GameTime.Now) * GameTime.Delta, 0, 0);
    }

    [Fact]
    public void ABusyMapStepsWithoutAllocating()
    {
        var eye = new SceneObject("MainCamera").AddComponent<Camera>();
        eye.Transform.Position = new(0, 5, -12);
        eye.Transform.LookAt(new Vector3(0, 0, 5));
        eye.CullingMask = 1;
        Camera.CullingMask = 2;
        Canvas.Owner.Layer = 1;

        string[] bones = [.. Enumerable.Range(0, 40).Select(i => "bone" + i)];
        var skeleton = new Skeleton(bones, [.. Enumerable.Range(-1, 40)], [.. bones.Select(_ => new Vector3(0, 0.05f, 0))], [.. bones.Select(_ => Quaternion.Identity)]);
        var body = Mesh.Box(new(0.5f, 2, 0.5f));
        (body.BoneNames, body.BindPoses) = (bones, [.. bones.Select(_ => Matrix4x4.Identity)]);
        var run = new AnimationClip("run", 1, true)
        {
            Bones = [.. bones.Select(b => new BoneTrack(b, [], [.. Enumerable.Range(0, 31).Select(i => Geo.FromEuler(new(MathF.Sin(i * MathF.Tau / 30) * 5, 0, 0)))], []))],
        };
        var graph = new AnimatorGraph { Layers = [new() { States = [new() { Name = "run", Clip = run }] }] };
        for (int i = 0; i < 60; i++)
        {
            var avatar = new SceneObject("avatar");
            avatar.Transform.Position = new(i % 10 - 5, 0, i / 10 * 2);
            avatar.AddComponent<Walking>();
            avatar.AddComponent<SkinnedRenderer>().Mesh = body;
            var animator = avatar.AddComponent<Animator>();
            (animator.Skeleton, animator.Graph, animator.Culling) = (skeleton, graph, AnimatorCulling.Stops);
            var title = PutText("title", null, $"Player {i} 玩家", 200, 30).Owner.AddComponent<Title>();
            (title.Avatar, title.Eye, title.Canvas) = (avatar.Transform, eye, Canvas.Node);
        }
        for (int w = 0; w < 3; w++)
        {
            var window = Put<Image>("window", null, w * 200 - 200, 0, 300, 300);
            var rows = Node("rows", window.Transform, 0, 0, 300, 300);
            rows.Owner.AddComponent<ColumnLayout>();
            for (int i = 0; i < 20; i++) PutText("row", Put<Image>("row", rows, 0, 0, 280, 14).Transform, $"Row {i}", 280, 14, 12);
        }
        Steps(90);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Steps(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
