/*
 * Checks that the interface does no needless work: meshes are rebuilt once a frame at most and
 * only for changes that touch them, and frames run without allocating.
 */
namespace Engine.Tests;

public sealed class MeshTests : InterfaceTest
{
    sealed class Counted : Graphic
    {
        public int Built;
        protected override void OnBuildMesh(MeshBuilder mesh)
        {
            Built++;
            base.OnBuildMesh(mesh);
        }
    }

    /// <summary>
    /// Colour, dirty mark and size change together, yet cost one build, and not before the next
    /// frame. Moving and fading leave the mesh as it is.
    /// </summary>
    [Fact]
    public void A_mesh_is_built_once_a_frame_and_only_after_a_change()
    {
        var graphic = Put<Counted>("graphic", null, 0, 0, 10, 10);
        Steps(3);
        Assert.Equal(1, graphic.Built);
        graphic.Color = Color.Red;
        graphic.SetVerticesDirty();
        graphic.Node.SizeDelta = new(20);
        Assert.Equal(1, graphic.Built);
        Steps(1);
        Assert.Equal(2, graphic.Built);
        graphic.Node.AnchoredPosition = new(5);
        graphic.FadeTo(0, 0);
        Steps(1);
        Assert.Equal(2, graphic.Built);
    }

    [Fact]
    public void An_unchanged_interface_allocates_nothing()
    {
        for (int w = 0; w < 3; w++)
        {
            var window = Put<Image>("window", null, w * 100, 0, 300, 300);
            window.Owner.AddComponent<RectMask>();
            var rows = Node("rows", window.Transform, 0, 0, 300, 300);
            rows.Owner.AddComponent<ColumnLayout>();
            for (int i = 0; i < 20; i++)
            {
                var row = Put<Image>("row", rows, 0, 0, 280, 14);
                row.Owner.AddComponent<Button>();
                PutText("text", row.Transform, $"Row <b>{i}</b> 中文", 280, 14, 12);
            }
        }
        // The pointer rests on the windows, so hit tests are measured too. The 60 frames let first
        // builds finish, whose allocations would otherwise count.
        Point(0, 0);
        Steps(60);
        AllocatesNothing(() =>
        {
            Steps(100);
        });

        // One that moves costs time but no memory either.
        var mover = (RectNode)SceneObject.Find("window")!.Transform;
        // Movement takes paths that resting frames don't, so it gets a warm-up of its own before
        // it is measured.
        for (int i = 0; i < 60; i++)
        {
            mover.AnchoredPosition += new Vector2(1, 0);
            Steps(1);
        }
        AllocatesNothing(() =>
        {
            for (int i = 0; i < 100; i++)
            {
                mover.AnchoredPosition += new Vector2(1, 0);
                Steps(1);
            }
        });
    }
}
