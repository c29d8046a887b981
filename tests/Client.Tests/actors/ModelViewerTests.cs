/*
 * Drives a UI3dModelCreater through loading, weapon changes, removal and pointer drags, and reads
 * the outcome from the scene objects. The constructor redirects the config streams to the built
 * content, reopens the tables, mounts the same folder for assets and hangs the viewer on a new
 * scene object. The tests call CreateModel and step a few frames before they look at getObj. The
 * counter fed by onLoadFinish tells how many loads were reported.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Models in windows, from the built content.</summary>
[Collection("Game")]
public class ModelViewerTests : GameTest, IClassFixture<BuiltContent>
{
    const uint Sword = 1140001, Bow = 1540001, Blades = 1240001;

    readonly IDisposable files;
    readonly UI3dModelCreater viewer;
    int finished;

    public ModelViewerTests(BuiltContent content)
    {
        // The redirection comes before Reopen, so that the tables are read from the built content.
        // The handle is kept because Dispose has to end the redirection.
        files = ConfigStreams.UseFolder(Path.Combine(content.Folder, "Assets"));
        GameTblManager.Reopen();
        EngineConfig.initLayer();
        AnimPriority.registerAnimPrioritys();
        AppConst.useABModel = false;
        Assets.Mount(Path.Combine(content.Folder, "Assets"));
        var camera = new SceneObject("camera").AddComponent<Camera>();
        camera.Transform.Position = new(0, 1, -10);
        viewer = new SceneObject("viewer").AddComponent<UI3dModelCreater>();
        viewer.onLoadFinish = _ => finished++;
    }

    public override void Dispose()
    {
        files.Dispose();
        base.Dispose();
    }

    static RoleVo Role(uint weapon) => new() { type = 1, sculpt = new() { handId = weapon } };

    /// <summary>
    /// Sorts and joins the names on each hand bone with '+', then joins the two bones with a space.
    /// The space stays when a hand is empty: a sword on wuqiZDR alone gives " sword", a bow on
    /// wuqiZDL alone gives "bow ", and bare hands give " ".
    /// </summary>
    string Hands()
    {
        var body = viewer.getObj()!.Transform;
        return string.Join(' ', new[] { "wuqiZDL", "wuqiZDR" }.Select(hand =>
            string.Join('+', body.Find("Bip01/" + hand)!.Children.Select(child => child.Name.Replace("(Clone)", "")).Order())));
    }

    [Fact]
    public void A_figure_turns_when_one_drags_it()
    {
        var canvas = new SceneObject("canvas", typeof(RectNode), typeof(CanvasFit)).AddComponent<Canvas>();
        canvas.Camera = new SceneObject("UICamera").AddComponent<Camera>();
        (canvas.Camera.Orthographic, canvas.Camera.Transform.Position) = (true, new(0, 0, -10));
        var area = new SceneObject("area", typeof(RectNode)).AddComponent<Image>();
        area.Transform.SetParent(canvas.Transform, false);
        area.Node.SizeDelta = new(400, 400);
        viewer.clickRect = area.Node;
        viewer.CreateModel(Role(Sword));
        Steps(3);
        // A page comes into its window when all of it is there.
        viewer.Transform.SetParent(canvas.Transform, false);
        Input.FeedPointer(new(568, 320));
        Input.FeedButton(0, true);
        Steps(2);
        // The button is down already, so these ten moves of 15 are a drag from x 568 to 718.
        for (int i = 1; i <= 10; i++)
        {
            Input.FeedPointer(new(568 + i * 15, 320));
            Steps(1);
        }
        var body = viewer.getObj()!.Transform;
        float turned = body.LocalEuler.Y;
        // A drag to the right turns the body the negative way, so 300 to 355 means 5 to 60 degrees
        // back from zero.
        Assert.InRange(turned, 300, 355);
        // It runs out.
        Input.FeedButton(0, false);
        Steps(100);
        // The body must go on by at least 5 degrees after the release, but not past 240.
        Assert.InRange(body.LocalEuler.Y, 240, turned - 5);
    }

    [Fact]
    public void A_role_stands_in_the_window_and_holds_what_it_wears()
    {
        // A role of type 1 takes its scale and offset from index 0, as the check of the body below
        // shows.
        viewer.JobModelParamArr[0] = new() { modelScale = new(2), offestPos = new(0, -1, 0) };
        viewer.CreateModel(Role(Sword));
        Steps(3);
        var body = viewer.getObj()!;
        Assert.Equal(viewer.Transform, body.Transform.Parent);
        Assert.Equal((new Vector3(2), new Vector3(0, -1, 0)), (body.Transform.LocalScale, body.Transform.LocalPosition));
        Assert.Equal(EngineConfig.ui3dLayerId, body.Layer);
        Assert.Equal(1, finished);

        Assert.Equal(" sword", Hands());
        // A second role with the same figure keeps the body and exchanges just what the hands
        // hold. Each of the four CreateModel calls still reports its end, hence finished is 4 at
        // the close.
        viewer.CreateModel(Role(Blades));
        Steps(1);
        Assert.Equal("blades blades", Hands());
        viewer.CreateModel(Role(Bow));
        Steps(1);
        Assert.Equal("bow ", Hands());
        viewer.CreateModel(Role(0));
        Steps(1);
        Assert.Equal(" ", Hands());
        Assert.Same(body, viewer.getObj());
        Assert.Equal(4, finished);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void An_npc_stands_and_rests()
    {
        const uint townswoman = 1001;
        viewer.CreateModel(townswoman);
        Steps(3);
        var animator = viewer.getObj()!.GetComponent<Animator>()!;
        Assert.Equal(viewer.Transform, viewer.getObj()!.Transform.Parent);
        Assert.True(animator.Current().Is("idle") || animator.Current().Is("ui_idle"));
        viewer.removeChildren();
        Steps(1);
        Assert.Null(viewer.getObj());
        Assert.Equal(0, viewer.Transform.ChildCount);
    }

    [Fact]
    public void A_drag_turns_the_model_and_it_runs_out()
    {
        viewer.CreateModel(Role(0));
        Steps(3);
        var body = viewer.getObj()!.Transform;
        // No clickRect is set in this test, and the drag has to work without one.
        Input.FeedPointer(new(100, 100));
        Input.FeedButton(0, true);
        Steps(2);
        for (int i = 0; i < 10; i++)
        {
            Input.FeedPointer(new(100 + i * 20, 100));
            Steps(1);
        }
        // DeltaAngle gives a signed angle, so a body at 350 degrees counts as -10 and the sign
        // tells the direction.
        float turned = Geo.DeltaAngle(0, body.LocalEuler.Y);
        Assert.True(turned < -1, $"{turned}");
        Input.FeedButton(0, false);
        Steps(1);
        float before = body.LocalEuler.Y;
        Steps(5);
        Assert.NotEqual(before, body.LocalEuler.Y);
        Steps(200);
        before = body.LocalEuler.Y;
        Steps(1);
        // After 200 more frames the turn must have died down: one further frame may change the
        // angle by no more than the tolerance.
        Assert.Equal(before, body.LocalEuler.Y, 0.01f);
    }
}
