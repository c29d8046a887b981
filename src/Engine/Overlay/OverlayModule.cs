namespace Engine;

/// <summary>
/// Each component is asked twice a frame: the first time its calls are only measured and placed, the second time they draw and answer.
/// The calls of one component stand below each other, from the upper left corner of the screen.
/// </summary>
sealed partial class OverlayModule : RuntimeModule
{
    public enum Way { Row, Column, Area, Scroll, Leaf }

    struct Node
    {
        public Way Way;
        public int Parent;
        /// <summary>What was asked for; 0 follows the content.</summary>
        public Vector2 Wanted;
        public Vector2 Size;
        public bool Flexible;
        public Rect Place;
        /// <summary>Where the next child stands while places are given.</summary>
        public float Pen, Free;
        public int FlexibleChildren;
        public Vector2 Scrolled;
    }

    const float Gap = 4;

    readonly List<int> open = [];
    Node[] nodes = new Node[64];
    int count, next;
    bool drawing;
    Component? owner;

    public Color Tint = Color.White;

    protected internal override void OnStart()
    {
        Runtime.AddStage(FrameStage.Overlay, Step);
        StartDrawing();
    }

    void Step()
    {
        BeginPointer();
        Runtime.CallOverlay();
        Flush();
        EndPointer();
    }

    /// <summary>Both passes of one component, so that what it decides in between stays its own affair.</summary>
    public void Run(Component c)
    {
        owner = c;
        try
        {
            drawing = false;
            count = 0;
            open.Clear();
            Tint = Color.White;
            OpenNode(new() { Way = Way.Column, Parent = -1 });
            c.OnOverlay();
            Arrange();
            drawing = true;
            next = 1;
            open.Clear();
            open.Add(0);
            clips.Clear();
            Tint = Color.White;
            if (c.Running) c.OnOverlay();
        }
        finally
        {
            (owner, drawing) = (null, false);
            Tint = Color.White;
        }
    }

    void OpenNode(in Node node)
    {
        if (count == nodes.Length) Array.Resize(ref nodes, count * 2);
        nodes[count] = node;
        open.Add(count++);
    }

    /// <summary>The node of this call: a new one while measuring, the one measured before while drawing. −1 when the calls differ.</summary>
    int Take(Way way, Vector2 wanted, Vector2 content, bool flexible = false)
    {
        if (owner is null) throw new InvalidOperationException("The overlay is drawn in OnOverlay only.");
        if (drawing)
        {
            if (next < count && nodes[next].Way == way) return next++;
            return -1;
        }
        if (count == nodes.Length) Array.Resize(ref nodes, count * 2);
        nodes[count] = new()
        {
            Way = way, Parent = open.Count > 0 ? open[^1] : 0, Wanted = wanted, Flexible = flexible,
            Size = new(wanted.X > 0 ? wanted.X : content.X, wanted.Y > 0 ? wanted.Y : content.Y),
        };
        return count++;
    }

    public void Begin(Way way, float width, float height)
    {
        int node = Take(way, new(width, height), default);
        open.Add(node);
    }

    public void End(Way way)
    {
        if (open.Count <= 1) return;
        open.RemoveAt(open.Count - 1);
        if (drawing && way is Way.Area or Way.Scroll && clips.Count > 0) clips.RemoveAt(clips.Count - 1);
    }

    public void BeginArea(Rect place)
    {
        int node = Take(Way.Area, place.Size, default);
        open.Add(node);
        if (!drawing) nodes[node].Place = place;
        else clips.Add(Clipped(place));
    }

    public Vector2 BeginScroll(Vector2 position, float width, float height)
    {
        int node = Take(Way.Scroll, new(width, height), default);
        open.Add(node);
        if (!drawing)
        {
            nodes[node].Scrolled = position;
            // How long it is comes from what stands in it; the wanted size is only its window.
            nodes[node].Size = default;
            return position;
        }
        if (node < 0)
        {
            clips.Add(Clipped(default));
            return position;
        }
        var place = nodes[node].Place;
        var free = Vector2.Max(nodes[node].Size - place.Size, default);
        if (Clipped(place).Contains(pointer)) position.Y -= wheel * 40;
        if (scrolling == Id(node)) position -= pointer - lastPointer;
        else if (pressed && hot == 0 && Clipped(place).Contains(pointer)) scrolling = Id(node);
        clips.Add(Clipped(place));
        if (free.Y > 0)
        {
            float part = place.Height / nodes[node].Size.Y;
            AddRect(new(place.XMax - 6, place.Y + position.Y * part, 6, place.Height * part), new(1, 1, 1, 0.4f));
        }
        return Vector2.Clamp(position, default, free);
    }

    public void Space(float pixels, bool flexible)
    {
        int parent = open.Count > 0 ? open[^1] : 0;
        bool row = parent >= 0 && nodes[parent].Way == Way.Row;
        Take(Way.Leaf, default, row ? new(pixels, 0) : new(0, pixels), flexible);
    }

    // Children come after their parents in the list, so sizes are found from the end and places from the start.
    void Arrange()
    {
        nodes[0].Place = new(0, 0, Screen.Width, Screen.Height);
        for (int i = count - 1; i > 0; i--)
        {
            ref var node = ref nodes[i];
            if (node.Way is Way.Row or Way.Column && node.Size is { X: > 0 } or { Y: > 0 }) Close(ref node);
            if (node.Way == Way.Area) continue;
            ref var parent = ref nodes[node.Parent];
            var size = node.Way == Way.Scroll ? node.Wanted : node.Size;
            if (parent.Way == Way.Row) parent.Size = new(parent.Size.X + size.X + Gap, Math.Max(parent.Size.Y, size.Y));
            else parent.Size = new(Math.Max(parent.Size.X, size.X), parent.Size.Y + size.Y + Gap);
            if (node.Flexible || (node.Way == Way.Scroll && (parent.Way == Way.Row ? node.Wanted.X : node.Wanted.Y) <= 0)) parent.FlexibleChildren++;
        }
        for (int i = 0; i < count; i++)
        {
            ref var node = ref nodes[i];
            if (i > 0 && node.Way != Way.Area) Place(ref node, ref nodes[node.Parent]);
            (node.Pen, node.Free) = (0, 0);
            if (node.FlexibleChildren > 0)
                node.Free = Math.Max(0, node.Way == Way.Row ? node.Place.Width - node.Size.X : node.Place.Height - node.Size.Y) / node.FlexibleChildren;
        }
    }

    // A group with a wanted size keeps it, whatever stands inside.
    static void Close(ref Node node)
    {
        if (node.Wanted.X > 0) node.Size.X = node.Wanted.X;
        if (node.Wanted.Y > 0) node.Size.Y = node.Wanted.Y;
    }

    static void Place(ref Node node, ref Node parent)
    {
        bool row = parent.Way == Way.Row;
        var size = node.Way == Way.Scroll ? node.Wanted : node.Size;
        bool grows = node.Flexible || (node.Way == Way.Scroll && (row ? node.Wanted.X : node.Wanted.Y) <= 0);
        if (grows) size += row ? new Vector2(parent.Free, 0) : new Vector2(0, parent.Free);
        // Groups fill their parent across its way, so that flexible space inside them has room.
        if (node.Way is Way.Row or Way.Column or Way.Scroll)
        {
            if (!row && node.Wanted.X <= 0) size.X = Math.Max(size.X, parent.Place.Width);
            if (row && node.Wanted.Y <= 0) size.Y = Math.Max(size.Y, parent.Place.Height);
        }
        var at = new Vector2(parent.Place.X, parent.Place.Y) - parent.Scrolled + (row ? new(parent.Pen, 0) : new(0, parent.Pen));
        node.Place = new(at, size);
        parent.Pen += (row ? size.X : size.Y) + Gap;
    }

    long Id(int node) => owner is null ? 0 : (long)owner.Id << 16 | (uint)(node + 1);
}
