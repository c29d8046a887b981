/*
 * Gives a page its canvas and a rounded panel sprite, then lets the subclass put things on it in
 * Fill. Every helper goes through Box, which makes a named node with a place and a size; the
 * others add an image, a text or a button to it. AddPanel needs the Panel sprite, so Open makes
 * that before it calls Fill. Positions are set as given, without turning y round.
 */
namespace Client;

/// <summary>A page with one canvas, and short ways to put things on it.</summary>
public abstract class InterfaceScene : GalleryScene
{
    protected static readonly Color Ink = new(0.16f, 0.18f, 0.24f), Paper = new(0.95f, 0.94f, 0.9f), Accent = new(0.25f, 0.5f, 0.85f);

    protected Canvas Canvas { get; private set; } = null!;
    protected Sprite Panel { get; private set; } = null!;

    /// <summary>
    /// Sealed, so subclasses can't change the order: canvas and sprite must both exist before Fill
    /// runs.
    /// </summary>
    public sealed override void Open()
    {
        Canvas = AddCanvas(new(0.55f, 0.62f, 0.7f));
        Panel = RoundedPanel();
        Fill(Canvas.Node);
    }

    protected abstract void Fill(RectNode root);

    /// <summary>
    /// Sets only place and size. Anchors and pivot keep their defaults, and callers that need
    /// others set them afterwards.
    /// </summary>
    protected static RectNode Box(Transform parent, string name, float x, float y, float width, float height)
    {
        var node = (RectNode)new SceneObject(name, typeof(RectNode)).Transform;
        node.SetParent(parent, false);
        (node.AnchoredPosition, node.SizeDelta) = (new(x, y), new(width, height));
        return node;
    }

    protected Image AddPanel(Transform parent, string name, float x, float y, float width, float height, Color color)
    {
        var image = Box(parent, name, x, y, width, height).Owner.AddComponent<Image>();
        (image.Sprite, image.Kind, image.Color) = (Panel, ImageKind.Sliced, color);
        return image;
    }

    /// <summary>
    /// The colour is nullable because a Color can't be a constant default; null becomes Ink. Texts
    /// take no hits, so clicks reach the button beneath.
    /// </summary>
    protected static Text AddText(Transform parent, string value, float x, float y, float width, float height, int size = 20, Align align = Align.Left, Color? color = null)
    {
        var text = Box(parent, "text", x, y, width, height).Owner.AddComponent<Text>();
        (text.Value, text.FontSize, text.Align, text.Color, text.TakesHits) = (value, size, align, color ?? Ink, false);
        return text;
    }

    /// <summary>
    /// Returns the Button without a handler; the caller adds one to OnClick. The object is named
    /// after the label.
    /// </summary>
    protected Button AddButton(Transform parent, string label, float x, float y, float width, float height)
    {
        var image = AddPanel(parent, label, x, y, width, height, Accent);
        AddText(image.Transform, label, 0, 0, width, height, 18, Align.Center, Color.White);
        return image.Owner.AddComponent<Button>();
    }

    /// <summary>White with round corners and a darker rim, to be sliced.</summary>
    static Sprite RoundedPanel()
    {
        const int size = 32, radius = 10;
        var texture = new Texture(size, size) { Name = "panel" };
        for (int y = 0; y < size; y++)
            for (int x = 0; x < size; x++)
            {
                Vector2 p = new(x + 0.5f, y + 0.5f);
                var inner = Vector2.Clamp(p, new(radius), new(size - radius));
                // How far the pixel lies inside the rounded outline, negative when outside.
                float edge = radius - Vector2.Distance(p, inner);
                // Darkens the rim. On a straight side, pixel (0, 16) has edge 0.5 and is dark,
                // while (1, 16) has 1.5 and is already white.
                float shade = edge < 1.5f ? 0.75f : 1;
                texture.SetPixel(x, y, new(shade, shade, shade, Math.Clamp(edge + 0.5f, 0, 1)));
            }
        texture.Apply();
        // One more than the radius, so the rim's corners stay whole; the middle 10 pixels stretch.
        return new(texture, new Vector4(radius + 1));
    }
}
