/*
 * Lays out sprites from the bundle in rows, one page at a time. Open filters the names and hands
 * them with the canvas to a Sheet, whose Turn clears the page and fills the next one. The field
 * next carries the position from page to page.
 */
namespace Client;

/// <summary>The pictures of the interface on sheets; with <c>--only NAME</c> those whose path holds the name. The down key turns the page.</summary>
public sealed class PicturesScene : ModelScene
{
    const float Width = 1136, Height = 640, Gap = 8;

    public override void Open()
    {
        var canvas = AddCanvas(new(0.36f, 0.43f, 0.4f));
        if (Files == null) return;
        // The names kept below all start with "assets/uitexture/", so "/" lets each of them
        // through.
        string only = Gallery.Option("--only") ?? "/";
        var pictures = Files.Names.Where(n => n.StartsWith("assets/uitexture/", StringComparison.Ordinal) && !n.EndsWith(".set", StringComparison.Ordinal));
        var sheet = canvas.Owner.AddComponent<Sheet>();
        (sheet.Canvas, sheet.Names) = (canvas.Node, [.. pictures.Where(n => n.Contains(only, StringComparison.OrdinalIgnoreCase))]);
    }

    sealed class Sheet : Component
    {
        public RectNode Canvas = null!;
        public string[] Names = [];
        int next;

        public override void OnFirstFrame() => Turn();

        public override void OnFrame()
        {
            if (Input.KeyDown(KeyCode.DownArrow)) Turn();
        }

        void Turn()
        {
            // Counting down keeps the remaining indexes right even if a child leaves the list at
            // once.
            for (int i = Canvas.ChildCount - 1; i >= 0; i--) Objects.Destroy(Canvas.Child(i).Owner);
            if (next >= Names.Length) next = 0;
            float x = Gap, y = Gap, line = 0;
            for (; next < Names.Length; next++)
            {
                if (Files!.Load<Sprite>(Names[next]) is not { } sprite) continue;
                // What is to be sliced shows so.
                bool sliced = sprite.Border != Vector4.Zero;
                var size = sliced ? new(Math.Max(150, sprite.Size.X), Math.Max(60, sprite.Size.Y)) : sprite.Size;
                // Shrinks the longer side to 300 and never enlarges: 600 x 200 becomes 300 x 100.
                size *= Math.Min(1, 300 / Math.Max(size.X, size.Y));
                if (x + size.X > Width - Gap) (x, y, line) = (Gap, y + line + Gap, 0);
                // Leaves next on this picture, so the following page begins with it.
                if (y + size.Y > Height) break;
                // x and y count from the top left, but the anchored position from the centre with
                // y upwards: a 100 x 100 picture at 8, 8 lands at -510, 262.
                var node = (RectNode)new SceneObject(Names[next], typeof(RectNode)).Transform;
                node.SetParent(Canvas, false);
                (node.AnchoredPosition, node.SizeDelta) = (new(x + size.X / 2 - Width / 2, Height / 2 - y - size.Y / 2), size);
                var image = node.Owner.AddComponent<Image>();
                (image.Sprite, image.Kind) = (sprite, sliced ? ImageKind.Sliced : ImageKind.Simple);
                (x, line) = (x + size.X + Gap, Math.Max(line, size.Y));
            }
        }
    }
}
