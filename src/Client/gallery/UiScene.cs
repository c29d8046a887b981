/*
 * Sets up a camera and a canvas for a page, then hands over to the subclass through Build.
 * Subclasses fill the canvas with the Add helpers, which all go through the generic Add for
 * placing. Canvas is null until Open has made it, so the helpers belong in Build or later. The
 * rounded sprite behind panels and buttons is made on first use and kept for the page.
 */
namespace Client;

/// <summary>A page with a canvas of the reference size, and short ways to fill it.</summary>
public abstract class UiScene : GalleryScene
{
    protected static readonly Color Panel = new(0.16f, 0.18f, 0.24f), Accent = new(0.85f, 0.6f, 0.25f), Dark = new(0.09f, 0.1f, 0.13f);
    /// <summary>
    /// Made once per page by Round and shared by its panels.
    /// </summary>
    Sprite? round;

    protected RectNode Canvas { get; private set; } = null!;

    public sealed override void Open()
    {
        var camera = new SceneObject("UICamera").AddComponent<Camera>();
        (camera.Clear, camera.Background, camera.Orthographic, camera.OrthographicSize) = (CameraClear.Color, Dark, true, 320);
        (camera.Near, camera.Far) = (-1000, 1000);
        var canvas = new SceneObject("Canvas", typeof(RectNode), typeof(CanvasFit), typeof(Canvas)).GetComponent<Canvas>()!;
        canvas.Camera = camera;
        Canvas = canvas.Node;
        Build();
    }

    protected abstract void Build();

    /// <summary>Placed by its upper left corner inside the parent, y down.</summary>
    protected static T Add<T>(RectNode parent, string name, float x, float y, float width, float height) where T : Component
    {
        var o = new SceneObject(name, typeof(RectNode));
        var node = (RectNode)o.Transform;
        node.SetParent(parent, false);
        // Anchors and pivot sit in the upper left corner, and y is negated below because it runs
        // upwards here: a call with (30, 20) gives (30, -20).
        node.AnchorMin = node.AnchorMax = new(0, 1);
        node.Pivot = new(0, 1);
        node.SizeDelta = new(width, height);
        node.AnchoredPosition = new(x, -y);
        // The component comes last, onto a node that already has its parent, size and place.
        return o.AddComponent<T>();
    }

    protected Image AddPanel(RectNode parent, float x, float y, float width, float height, Color color)
    {
        var image = Add<Image>(parent, "Panel", x, y, width, height);
        (image.Sprite, image.Kind, image.Color) = (Round, ImageKind.Sliced, color);
        return image;
    }

    /// <summary>
    /// Text takes no hits, so a label never catches the click meant for the button under it.
    /// </summary>
    protected static Text AddText(RectNode parent, string value, float x, float y, float width, float height, int size = 20, Align align = Align.TopLeft)
    {
        var text = Add<Text>(parent, "Text", x, y, width, height);
        (text.Value, text.FontSize, text.Align, text.TakesHits) = (value, size, align, false);
        return text;
    }

    protected Button AddButton(RectNode parent, string label, float x, float y, float width, float height, Action click)
    {
        var button = AddPanel(parent, x, y, width, height, Accent).Owner.AddComponent<Button>();
        AddText(button.Node, label, 0, 0, width, height, 20, Align.Center);
        button.OnClick.Add(click);
        return button;
    }

    /// <summary>A white square with round corners.</summary>
    protected Sprite Round => round ??= MakeRound();

    static Sprite MakeRound()
    {
        const int size = 32, radius = 10;
        var texture = new Texture(size, size) { Name = "round" };
        for (int y = 0; y < size; y++)
            for (int x = 0; x < size; x++)
            {
                // The nearest point of the square that lies 10 inside each edge; its distance to
                // the pixel measures how far out the pixel is.
                Vector2 p = new(x + 0.5f, y + 0.5f), inner = Vector2.Clamp(p, new(radius), new(size - radius));
                // Alpha falls from 1 to 0 over one pixel around the radius. Pixel (0, 16) is 9.5
                // away and solid; corner pixel (0, 0) is about 13.4 away and clear.
                texture.SetPixel(x, y, new(1, 1, 1, Math.Clamp(radius + 0.5f - Vector2.Distance(p, inner), 0, 1)));
            }
        texture.Apply();
        // Borders of 10 keep the round corners unstretched and leave the middle 12 pixels to
        // stretch.
        return new(texture, new Vector4(radius));
    }
}
