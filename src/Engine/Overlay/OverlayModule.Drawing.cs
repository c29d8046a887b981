/*
 * Collects what the controls paint into one UiDrawList and hands it to the backend once a frame.
 * AddText, AddRect and Line append vertices and indexes, and Close then makes a batch of them or
 * lengthens the last one. The incoming places have y down from the top, the vertices y up from the
 * bottom, so the flip happens here. Flush comes after all components; it draws the list, empties
 * it and sets the counters of the text caches back to 0.
 */
namespace Engine;

sealed partial class OverlayModule
{
    // The same call in the next frame finds its text laid out already.
    sealed class Written
    {
        /// <summary>
        /// Used by the entries of texts; those of measures use the other fields, as key and result.
        /// </summary>
        public readonly TextGenerator Generator = new();
        public string Text = "";
        public OverlayStyle? Style;
        public float Width;
        public bool Plain;
        public Vector2 Size;
    }

    readonly List<Rect> clips = [];
    /// <summary>
    /// Entries go by the order of the calls in a frame, not by content. If a call is added or
    /// dropped, the later ones meet a neighbour's entry, which costs a new layout but gives no
    /// wrong result.
    /// </summary>
    readonly List<Written> texts = [], measures = [];
    readonly TextGenerator measuring = new();
    /// <summary>
    /// Two triangles that share the edge from corner 0 to corner 2.
    /// </summary>
    readonly int[] quad = [0, 1, 2, 0, 2, 3];
    readonly UiVertex[] corners = [UiVertex.Default, UiVertex.Default, UiVertex.Default, UiVertex.Default];
    readonly DrawPass pass = new();
    UiDrawList list = null!;
    int textCount, measureCount;

    void StartDrawing() => list = new(null!);

    /// <summary>
    /// The last clip is enough: each was cut to the one below it when it was pushed.
    /// </summary>
    Rect Clipped(Rect r) => clips.Count > 0 ? r.Intersect(clips[^1]) : r;

    /// <summary>
    /// A width of 0 means one unwrapped line. The alignment is cast by number, so the order of
    /// OverlayAlign has to agree with Align.
    /// </summary>
    static TextSettings SettingsOf(OverlayStyle style, float width, bool plain) => new(Font.Default, style.FontSize)
    {
        Color = style.Color, Align = (Align)style.Align, RichText = !plain, Pivot = new(0, 1), Area = new(width, 0),
        HorizontalOverflow = width > 0 ? HorizontalOverflow.Wrap : HorizontalOverflow.Overflow, VerticalOverflow = VerticalOverflow.Overflow,
    };

    public Vector2 Measure(string text, OverlayStyle? style, float width) => Measure(text, style ?? Plain, width, plain: false);

    Vector2 Measure(string text, OverlayStyle style, float width, bool plain)
    {
        if (measureCount == measures.Count) measures.Add(new());
        var m = measures[measureCount++];
        // OverlayStyle is a record and compares by value, so a style newly made each frame still
        // finds its size.
        if (m.Text == text && m.Width == width && m.Plain == plain && m.Style == style) return m.Size;
        (m.Text, m.Width, m.Plain, m.Style) = (text, width, plain, style);
        var settings = SettingsOf(style, width, plain);
        return m.Size = new(width > 0 ? width : measuring.PreferredWidth(text, settings), measuring.PreferredHeight(text, settings));
    }

    void AddText(Rect place, string text, OverlayStyle style, bool middle, bool plain = false)
    {
        // What a list has scrolled out of view needs no layout.
        if (text.Length == 0 || clips.Count > 0 && (place.Y >= clips[^1].YMax || place.YMax <= clips[^1].Y)) return;
        if (textCount == texts.Count) texts.Add(new());
        var written = texts[textCount++];
        float scale = 1, down = 0;
        bool wraps = !middle;
        if (middle)
        {
            var size = Measure(text, style, 0, plain);
            // Plain text, as in text fields, is neither wrapped nor made smaller here.
            if (size.X > place.Width && !plain)
            {
                // A label stays inside its control: on several lines where they fit, else smaller.
                float height = Measure(text, style, place.Width, plain).Y;
                wraps = height <= place.Height;
                if (wraps) size.Y = height;
                else scale = place.Width / size.X;
            }
            down = Math.Max(0, (place.Height - size.Y * scale) / 2);
        }
        // Laid out at the unscaled width, then shrunk with the vertices: a text 200 wide in a
        // place of 100 gets scale 0.5, is laid out in 200 and ends up 100 wide.
        var settings = SettingsOf(style, place.Width / scale, plain);
        settings.HorizontalOverflow = wraps ? HorizontalOverflow.Wrap : HorizontalOverflow.Overflow;
        written.Generator.Populate(text, settings);

        var vertices = written.Generator.VertexSpan;
        int first = list.Add(vertices), firstIndex = list.IndexCount;
        Vector3 shift = new(MathF.Round(place.X), Screen.Height - MathF.Round(place.Y + down), 0);
        foreach (ref var v in list.Vertices.AsSpan(first, vertices.Length))
        {
            v.Position = v.Position * scale + shift;
            // Tint is applied to the finished vertices and is no part of the settings, so changing
            // it doesn't change the layout asked for.
            if (Tint != Color.White) v.Color = (Color)v.Color * Tint;
        }
        for (int q = 0; q + 4 <= vertices.Length; q += 4) list.Add(quad, first + q);
        Close(firstIndex, GlyphAtlas.Current.Texture, clips.Count > 0 ? clips[^1] : place);
    }

    void AddRect(Rect r, Color color, Texture? texture = null)
    {
        covered.Add(Clipped(r));
        // On a screen 1080 high, a Y of 10 and a height of 20 give top 1070 and bottom 1050.
        float top = Screen.Height - r.Y, bottom = top - r.Height;
        Color32 tinted = color * Tint;
        Set(0, new(r.X, bottom, 0), new(0, 0), tinted);
        Set(1, new(r.X, top, 0), new(0, 1), tinted);
        Set(2, new(r.XMax, top, 0), new(1, 1), tinted);
        Set(3, new(r.XMax, bottom, 0), new(1, 0), tinted);
        AddQuad(texture, r);
    }

    void Set(int corner, Vector3 at, Vector2 uv, Color32 color) =>
        (corners[corner].Position, corners[corner].Uv0, corners[corner].Color) = (at, uv, color);

    void AddQuad(Texture? texture, Rect r)
    {
        int firstIndex = list.IndexCount;
        // The inner call runs first and returns where the four corners begin; the indexes are
        // counted from there.
        list.Add(quad, list.Add(corners));
        Close(firstIndex, texture, clips.Count > 0 ? clips[^1] : r);
    }

    void Close(int firstIndex, Texture? texture, Rect clip)
    {
        int added = list.IndexCount - firstIndex;
        // A text without visible glyphs may add nothing, and an empty batch is not wanted.
        if (added == 0) return;
        bool clipped = clips.Count > 0;
        // The lower edge becomes Y: on a height of 1080, a clip from 100 to 300 starts at 780.
        // Without an open clip the rectangle passed in is ignored, so that all unclipped batches
        // compare equal.
        Rect up = clipped ? new(clip.X, Screen.Height - clip.YMax, clip.Width, clip.Height) : default;
        if (list.BatchCount > 0)
        {
            ref var last = ref list.Batches[list.BatchCount - 1];
            // Only the last batch may grow, which keeps the order of painting. A button makes two,
            // its rectangle without texture and its text with the atlas, and the next button can't
            // join the first.
            if (ReferenceEquals(last.Texture, texture) && last.Clipped == clipped && last.Clip == up)
            {
                last.Count += added;
                return;
            }
        }
        list.Add(new UiBatch { First = firstIndex, Count = added, Texture = texture, Clipped = clipped, Clip = up });
    }

    public void Texture(Rect place, Texture? texture, Color color)
    {
        if (drawing) AddRect(place, color, texture);
    }

    public void Line(Vector3 from, Vector3 to, Color color, float thickness)
    {
        if (!drawing || Camera.Main is not { } camera) return;
        Vector3 eye = camera.Transform.Position, forward = camera.Transform.Forward;
        // Distances beyond the near plane, negative in front of it. With a = -1 and b = 3 the line
        // is cut at -1 / -4 = 0.25 of its length, just on the plane.
        float a = Vector3.Dot(from - eye, forward) - camera.Near, b = Vector3.Dot(to - eye, forward) - camera.Near;
        if (a < 0 && b < 0) return;
        // The part behind the camera has no place in the picture.
        if (a < 0) from = Vector3.Lerp(from, to, a / (a - b));
        else if (b < 0) to = Vector3.Lerp(to, from, b / (b - a));
        Vector3 start = camera.WorldToScreen(from) with { Z = 0 }, end = camera.WorldToScreen(to) with { Z = 0 };
        var along = Geo.Normalized(end - start);
        var aside = new Vector3(-along.Y, along.X, 0) * (thickness / 2);
        Color32 tinted = color * Tint;
        Set(0, start - aside, default, tinted);
        Set(1, start + aside, default, tinted);
        Set(2, end + aside, default, tinted);
        Set(3, end - aside, default, tinted);
        // Goes past AddRect, so a line never hides anything from the pointer.
        AddQuad(null, default);
    }

    void Flush()
    {
        var backend = Runtime.Module<BackendModule>().Backend;
        if (list.BatchCount > 0 && backend.Draws)
        {
            GlyphAtlas.Current.Paint();
            list.Apply();
            var picture = Runtime.Module<RenderModule>().Picture;
            pass.Clear();
            (pass.Target, pass.Viewport, pass.View) = (picture, new(0, 0, picture.Width, picture.Height), Matrix4x4.Identity);
            // One unit is one pixel of the picture, with 0, 0 at the lower left, as the vertices
            // were built.
            pass.Projection = Matrix4x4.CreateOrthographicOffCenterLeftHanded(0, picture.Width, 0, picture.Height, -1, 1);
            ref var item = ref pass.Add(default);
            (item.Kind, item.List, item.Count, item.World) = (DrawKind.Interface, list, list.BatchCount, Matrix4x4.Identity);
            backend.Run(pass);
        }
        // Also done when nothing was drawn, or the list would grow from frame to frame and the
        // cache entries would no longer line up with the calls.
        list.Clear();
        textCount = measureCount = 0;
    }
}
