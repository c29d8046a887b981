/*
 * Turns the tree below a canvas into one vertex list with as few batches as the drawing order
 * allows. Sort walks the tree and leaves the graphics in order, each with the alpha, hit flags and
 * clip it inherits; Fill then transforms their built vertices into canvas space, groups them and
 * writes indices batch by batch. Two flags keep unchanged work away: reorder asks for a new walk,
 * refill for new vertices, and a new walk brings a refill with it. A nested canvas with its own
 * order is handed the state reached at its node and sorts itself.
 */
namespace Engine;

public sealed partial class Canvas
{
    /// <summary>
    /// Has to be made with new(): a default value skips the initialisers, and its Alpha of 0 would
    /// hide everything.
    /// </summary>
    struct Inherited()
    {
        public float Alpha = 1;
        public bool Clipped, TakesHits = true, Interactable = true;
        public Rect Clip;
    }

    /// <summary>
    /// One graphic's share of a batch. Next is the index of the batch's following piece, -1 at the
    /// end; a chain is needed because pieces of one batch needn't be neighbours in drawing order.
    /// </summary>
    struct Piece
    {
        public Graphic Graphic;
        public int FirstVertex, Next;
    }

    struct Group
    {
        public Material? Material;
        public Texture? Texture;
        public Rect Clip, Bounds;
        public bool Clipped;
        public int First, Last;
    }

    // How far back a graphic may join an earlier batch.
    const int LookBack = 24;
    // What has to vanish for a while is put this far away, and costs nothing there.
    const float OutOfSight = 8000;

    readonly List<Graphic> graphics = [];
    readonly List<Canvas> nested = [];
    Piece[] pieces = new Piece[16];
    Group[] groups = new Group[8];
    /// <summary>
    /// Kept from the last walk of the canvas above, so that this one can sort again without it.
    /// </summary>
    Inherited inherited = new();
    bool reorder = true, refill = true;

    /// <summary>In drawing order.</summary>
    internal List<Graphic> Graphics => graphics;

    /// <summary>Something about the order, the masks or the groups below has changed.</summary>
    internal void Reorder()
    {
        // A walk that is already due covers this change too, so the module is told once.
        if (reorder) return;
        reorder = refill = true;
        InterfaceModule.Current.Changed();
    }

    /// <summary>A graphic moved or changed its look.</summary>
    internal void Refill() => refill = true;

    void Forget()
    {
        // Another canvas may have taken the graphic over since; its claim must stay.
        foreach (var graphic in graphics)
            if (ReferenceEquals(graphic.DrawnBy, this)) graphic.DrawnBy = null;
        graphics.Clear();
        nested.Clear();
        reorder = true;
    }

    /// <summary>Brings order and hit data up to date.</summary>
    internal void Sort()
    {
        // The flag stays set here, so the walk is made up for once the canvas runs and is
        // separate.
        if (!reorder || !Running || !Separate) return;
        Forget();
        // Only after Forget, which sets the flag itself.
        reorder = false;
        refill = true;
        var toCanvas = Transform.WorldToLocal;
        Walk(Transform, inherited, toCanvas);
    }

    /// <summary>
    /// The state is passed by value: what a node changes reaches its own branch and not its
    /// siblings.
    /// </summary>
    void Walk(Transform node, Inherited state, in Matrix4x4 toCanvas)
    {
        if (node is RectNode rect)
        {
            if (rect.OwnCanvas is { Running: true, OwnOrder: true } canvas && !ReferenceEquals(canvas, this))
            {
                nested.Add(canvas);
                canvas.Inherit(state, this);
                return;
            }
            // A disabled canvas hides its whole branch; an enabled one without its own order is
            // walked like any other node.
            if (rect.OwnCanvas is { } own && !ReferenceEquals(own, this) && !own.Enabled) return;
            if (rect.Fade is { Running: true } fade)
            {
                // Starts afresh for alpha and hits only; the clip of the masks above stays in
                // force.
                if (fade.IgnoresParents) (state.Alpha, state.TakesHits, state.Interactable) = (1, true, true);
                state.Alpha *= fade.Alpha;
                state.TakesHits &= fade.TakesHits;
                state.Interactable &= fade.Interactable;
            }
            if (rect.Graphic is { Running: true } graphic)
            {
                graphic.DrawnBy = this;
                (graphic.GroupAlpha, graphic.GroupTakesHits, graphic.GroupInteractable) = (state.Alpha, state.TakesHits, state.Interactable);
                (graphic.Clipped, graphic.Clip) = (state.Clipped, state.Clip);
                graphics.Add(graphic);
            }
            // Comes after the node's own graphic, which is therefore not cut by the mask beside
            // it, only by those further up.
            if (rect.Mask is { Running: true } mask)
            {
                var clip = InCanvas(mask.ClipRect, rect.LocalToWorld * toCanvas);
                state.Clip = state.Clipped ? state.Clip.Intersect(clip) : clip;
                state.Clipped = true;
            }
        }
        for (var i = 0; i < node.ChildCount; i++)
        {
            var child = node.Child(i);
            if (child.Owner.Active) Walk(child, state, toCanvas);
        }
    }

    void Inherit(in Inherited state, Canvas from)
    {
        inherited = state;
        if (state.Clipped) inherited.Clip = InCanvas(state.Clip, from.Transform.LocalToWorld * Transform.WorldToLocal);
        Reorder();
        Sort();
    }

    /// <summary>
    /// Encloses all four corners, as a turned rectangle has its extremes at any of them: a square
    /// of side 1 turned by 45 degrees gives one of about 1.41.
    /// </summary>
    internal static Rect InCanvas(Rect r, in Matrix4x4 matrix)
    {
        Vector2 a = Vector2.Transform(r.Min, matrix), b = Vector2.Transform(r.Max, matrix);
        Vector2 c = Vector2.Transform(new(r.XMin, r.YMax), matrix), d = Vector2.Transform(new(r.XMax, r.YMin), matrix);
        var min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        return new(min, Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)) - min);
    }

    /// <summary>Hands the cameras a new list when anything has changed.</summary>
    internal void Fill()
    {
        if (!Running || !Separate)
        {
            SetShown(false);
            return;
        }
        // Has to come before the test of refill, which a new walk sets.
        Sort();
        SetShown(true);
        if (!refill) return;
        refill = false;
        list.Clear();
        list.Layer = Owner.Layer;
        (list.SortingLayer, list.SortingOrder, list.Sequence, list.Camera) = (SortingLayer, SortingOrder, Id, ShownBy);

        int pieceCount = 0, groupCount = 0;
        var toCanvas = Transform.WorldToLocal;
        if (pieces.Length < graphics.Count) pieces = new Piece[graphics.Count * 3 / 2];
        foreach (var graphic in graphics)
        {
            var alpha = graphic.GroupAlpha * graphic.FadeAlpha * graphic.Tint.A;
            if (alpha <= 0.001f) continue;
            if (graphic.BuiltIndexCount == 0) continue;
            if (graphic.Clipped && (graphic.Clip.Width <= 0 || graphic.Clip.Height <= 0)) continue;
            var place = graphic.Transform.LocalToWorld * toCanvas;
            // What is clipped is as far away as its mask: a long text begins far above the part of it that shows.
            var at = Vector3.Abs(graphic.Clipped ? new(graphic.Clip.Min, place.M43) : place.Translation);
            if (MathF.Max(at.X, MathF.Max(at.Y, at.Z)) > OutOfSight) continue;
            if (graphic is Text) SnapToPixels(ref place);
            var first = Append(graphic, place, alpha, out var bounds);
            // The bounds are known only once the vertices are in the list, so those of a graphic
            // wholly outside its clip are taken back again.
            if (graphic.Clipped && !graphic.Clip.Overlaps(bounds))
            {
                list.VertexCount = first;
                continue;
            }
            // A graphic wholly within its clip is drawn unclipped, and so can share a batch with
            // others whatever their masks.
            var cut = graphic.Clipped && !Inside(bounds, graphic.Clip);
            var group = FindGroup(graphic, cut, bounds, groupCount);
            pieces[pieceCount] = new() { Graphic = graphic, FirstVertex = first, Next = -1 };
            if (group < 0)
            {
                if (groupCount == groups.Length) Array.Resize(ref groups, groupCount * 2);
                groups[groupCount++] = new()
                {
                    Material = graphic.DrawnMaterial, Texture = graphic.DrawnTexture,
                    Clip = graphic.Clip, Clipped = cut, Bounds = bounds, First = pieceCount, Last = pieceCount,
                };
            }
            else
            {
                ref var joined = ref groups[group];
                pieces[joined.Last].Next = pieceCount;
                joined.Last = pieceCount;
                var min = Vector2.Min(joined.Bounds.Min, bounds.Min);
                joined.Bounds = new(min, Vector2.Max(joined.Bounds.Max, bounds.Max) - min);
            }
            pieceCount++;
        }

        // Indices wait until all groups are known, because a batch is one unbroken run of them,
        // while vertices stay in the order of the graphics.
        for (var g = 0; g < groupCount; g++)
        {
            ref var group = ref groups[g];
            var start = list.IndexCount;
            for (var p = group.First; p >= 0; p = pieces[p].Next)
                list.Add(pieces[p].Graphic.BuiltIndices.AsSpan(0, pieces[p].Graphic.BuiltIndexCount), pieces[p].FirstVertex);
            list.Add(new UiBatch
            {
                First = start, Count = list.IndexCount - start, Material = group.Material, Texture = group.Texture,
                Clip = group.Clip, Clipped = group.Clipped,
            });
        }
        // Drops the references, so that the reused arrays don't keep graphics, materials and
        // textures alive.
        Array.Clear(groups, 0, groupCount);
        Array.Clear(pieces, 0, pieceCount);
        list.Apply();
    }

    // Glyphs are rasterised for whole pixels and blur in between.
    void SnapToPixels(ref Matrix4x4 place)
    {
        // Scaled or turned text has no whole pixels to meet and is left alone.
        if (Math.Abs(place.M11 - 1) > 1e-3f || Math.Abs(place.M22 - 1) > 1e-3f || Math.Abs(place.M12) > 1e-3f) return;
        var unit = PixelsPerUnit;
        var corner = Node.Rect.Min;
        // Counts pixels from the canvas's lower left corner. With 2 pixels per unit and a corner
        // at -100, 10.3 lies 220.6 pixels in, is rounded to 221 and becomes 10.5.
        place.M41 = corner.X + MathF.Round((place.M41 - corner.X) * unit) / unit;
        place.M42 = corner.Y + MathF.Round((place.M42 - corner.Y) * unit) / unit;
    }

    static bool Inside(Rect r, Rect clip) => r.X >= clip.X && r.Y >= clip.Y && r.XMax <= clip.XMax && r.YMax <= clip.YMax;

    int FindGroup(Graphic graphic, bool cut, Rect bounds, int groupCount)
    {
        // From the newest batch back: with 30 batches it looks at 29 down to 6.
        for (var g = groupCount - 1; g >= 0 && g >= groupCount - LookBack; g--)
        {
            ref var group = ref groups[g];
            // Tested before the overlap, since a piece joining a batch is drawn after those
            // already in it. The clip matters only when it cuts.
            if (ReferenceEquals(group.Material, graphic.DrawnMaterial) && ReferenceEquals(group.Texture, graphic.DrawnTexture)
                && group.Clipped == cut && (!cut || group.Clip == graphic.Clip)) return g;
            // What lies on top of a later batch has to be drawn after it.
            if (group.Bounds.Overlaps(bounds)) return -1;
        }
        return -1;
    }

    int Append(Graphic graphic, in Matrix4x4 place, float alpha, out Rect bounds)
    {
        var first = list.Add(graphic.Built.AsSpan(0, graphic.BuiltVertices));
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        var tint = graphic.Tint;
        var tinted = tint.R != 1 || tint.G != 1 || tint.B != 1;
        foreach (ref var vertex in list.Vertices.AsSpan(first, graphic.BuiltVertices))
        {
            vertex.Position = Vector3.Transform(vertex.Position, place);
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
            // Adding 0.5 rounds to the nearest, as the cast cuts off: 255 at half alpha gives 128.
            // The tint's own alpha is already part of this factor.
            if (alpha < 1) vertex.Color.A = (byte)(vertex.Color.A * alpha + 0.5f);
            if (!tinted) continue;
            vertex.Color.R = (byte)(vertex.Color.R * tint.R + 0.5f);
            vertex.Color.G = (byte)(vertex.Color.G * tint.G + 0.5f);
            vertex.Color.B = (byte)(vertex.Color.B * tint.B + 0.5f);
        }
        bounds = new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
        return first;
    }
}
