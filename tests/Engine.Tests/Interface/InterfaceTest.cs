/*
 * Builds the camera and canvas in the constructor, so every derived test starts with a place to
 * put things. Node makes a placed rectangle, and Put and PutText add components to it. Point,
 * Press and Click feed the pointer and run a frame after each step.
 */
namespace Engine.Tests;

/// <summary>A camera that shows one canvas of 1136 × 640, and short ways to put things on it.</summary>
public abstract class InterfaceTest : EngineTest
{
    protected readonly Camera Camera;
    protected readonly Canvas Canvas;
    protected readonly TestFont Font = new();

    protected InterfaceTest()
    {
        Camera = new SceneObject("UICamera").AddComponent<Camera>();
        Camera.Orthographic = true;
        Camera.OrthographicSize = 5;
        Camera.Transform.Position = new(0, 0, -10);
        // Add is used because Node and Put fall back on Canvas, which isn't set yet.
        Canvas = Add<Canvas>("Canvas", null);
        Canvas.Owner.AddComponent<CanvasFit>();
        Canvas.Camera = Camera;
    }

    /// <summary>
    /// A null parent leaves the object at the root of the scene, whereas for Node and Put it means
    /// the canvas.
    /// </summary>
    protected static T Add<T>(string name, Transform? parent) where T : Component
    {
        var owner = new SceneObject(name, typeof(RectNode));
        if (parent is not null) owner.Transform.SetParent(parent, false);
        return owner.AddComponent<T>();
    }

    protected RectNode Node(string name, Transform? parent, float x, float y, float width, float height)
    {
        var node = (RectNode)new SceneObject(name, typeof(RectNode)).Transform;
        node.SetParent(parent ?? Canvas.Transform, false);
        node.AnchoredPosition = new(x, y);
        node.SizeDelta = new(width, height);
        return node;
    }

    protected T Put<T>(string name, Transform? parent, float x, float y, float width, float height) where T : Component =>
        Node(name, parent, x, y, width, height).Owner.AddComponent<T>();

    protected Text PutText(string name, Transform? parent, string value, float width, float height, int size = 20)
    {
        var text = Put<Text>(name, parent, 0, 0, width, height);
        text.Font = Font;
        text.FontSize = size;
        text.Value = value;
        return text;
    }

    /// <summary>The pointer on a point of the canvas, from its middle.</summary>
    protected void Point(float x, float y)
    {
        // Half of 1136 × 640 is added, so (0, 0) feeds pixel (568, 320).
        Input.FeedPointer(new Vector2(x + 568, y + 320));
        Steps(1);
    }

    protected void Press(bool down)
    {
        Input.FeedButton(0, down);
        Steps(1);
    }

    /// <summary>Until what has come to its place takes presses.</summary>
    protected void Settle() => Steps(40);

    /// <summary>
    /// Takes three frames, and the pointer stays where it was clicked.
    /// </summary>
    protected void Click(float x, float y)
    {
        Point(x, y);
        Press(true);
        Press(false);
    }
}
