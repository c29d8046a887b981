/*
 * Measures a scroll list by moving its content and running one frame after each move. Setup builds
 * a camera, a canvas and the list from a template, then goes the whole way once, so that the first
 * timed frame isn't the first one drawn. That run ends at position 0, where ScrolledByARow begins.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Client;
using Engine;

/// <summary>A list of 5,000 rows: one frame in which it scrolls by a row, and the whole way from its first row to the last and back.</summary>
public class ListBench
{
    const int Rows = 5000, Height = 44, View = 520, FramesOneWay = 250;

    static readonly string[] names = [.. Enumerable.Range(1, Rows).Select(i => $"Row {i}")];

    Runtime run = null!;
    RectNode content = null!;

    [GlobalSetup]
    public void Setup()
    {
        run = new Runtime(new RuntimeOptions());
        ComponentTypes.RegisterAll(typeof(ScrollList).Assembly);
        var camera = new SceneObject("UICamera").AddComponent<Camera>();
        (camera.Orthographic, camera.OrthographicSize) = (true, 5);
        camera.Transform.Position = new(0, 0, -10);
        var canvas = new SceneObject("Canvas", typeof(RectNode), typeof(CanvasFit)).AddComponent<Canvas>();
        canvas.Camera = camera;
        var list = ObjectTemplate.Parse($"""
            <object name="list" size="300,{View}"> <Image/> <RectMask/> <ScrollView Content="#content" Vertical="true"/> <ScrollList item="#row"/>
              <object name="content" size="300,{View}"/>
              <object name="row" size="300,{Height}" active="false"> <Image/> <object name="name" size="200,30"><Text/></object> </object>
            </object>
            """).Create<ScrollList>(canvas.Transform);
        // The text is found by its place, so the object that holds it has to stay the row's first
        // child. The names are made beforehand, which keeps their building out of the measure.
        list.onItemRender = static (index, row) => row.Child(0).GetComponent<Text>()!.Value = names[index];
        list.SetChildCount(Rows, true);
        content = list.GetComponent<ScrollView>()!.Content!;
        EndToEndAndBack();
    }

    void ScrollTo(float y)
    {
        content.AnchoredPosition = new Vector2(0, y);
        run.Step(1f / 45);
    }

    /// <summary>
    /// The content's position is the only memory between calls. The farthest is 5,000 * 44 - 520 =
    /// 219,480: after 219,472 the next sum, 219,516, wraps to 36.
    /// </summary>
    [Benchmark]
    public void ScrolledByARow() => ScrollTo((content.AnchoredPosition.Y + Height) % (Rows * Height - View));

    [Benchmark]
    public void EndToEndAndBack()
    {
        // A step is 219,480 / 250, about 878 or twenty rows, more than the view's 520, so each
        // frame has wholly different rows to show.
        for (var i = 0; i <= FramesOneWay; i++) ScrollTo((Rows * Height - View) * (float)i / FramesOneWay);
        for (var i = FramesOneWay; i >= 0; i--) ScrollTo((Rows * Height - View) * (float)i / FramesOneWay);
    }

    [GlobalCleanup]
    public void End() => run.Dispose();
}
