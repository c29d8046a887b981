namespace Engine;

// A press means what lay there when the player decided on it. So the hub remembers for a moment what lay where, and a press on anything that has
// only just come to its place, or is seen there again, reaches nobody.
public sealed partial class PointerHub
{
    /// <summary>So long nobody can have meant what has come by itself.</summary>
    const float Unasked = 0.5f;
    /// <summary>The second press of a double click comes within this time.</summary>
    const float DoubleClickSeconds = 0.3f;
    /// <summary>Whoever presses the same thing again and again does so within this time.</summary>
    const float Again = 1;
    /// <summary>A hand that rests moves no farther.</summary>
    const float Rest = 15;
    const float Interval = 0.05f;

    readonly record struct Patch(Graphic Graphic, Canvas Canvas, Rect Area);

    sealed class Picture
    {
        public readonly List<Patch> Patches = [];
        public float Time;
    }

    // The oldest first.
    readonly List<Picture> pictures = [];
    readonly List<(SceneObject Branch, float Time, bool Asked)> renewed = [];
    SceneObject? lastReached;
    Vector2 lastPlace;
    float lastPress = float.NegativeInfinity, lastMoved = float.NegativeInfinity;
    (SceneObject? Target, float Wait, float Time) refused;

    /// <summary>
    /// Tells that a branch shows something else than the player has seen there, such as the next question in the same box: presses on it wait a
    /// moment, as they do on all that comes to its place. What others than the player have asked for waits longer.
    /// </summary>
    public void Renew(SceneObject branch, bool asked = true)
    {
        var now = GameTime.UnscaledNow;
        renewed.RemoveAll(entry => entry.Branch.Gone || ReferenceEquals(entry.Branch, branch) || now - entry.Time > Again);
        renewed.Add((branch, now, asked));
    }

    /// <summary>
    /// Whether a key that stands for a press on something counts now: it has been seen for a moment, or was pressed just before and is still the same.
    /// </summary>
    public bool TakesKey(SceneObject target)
    {
        var came = RenewedAt(target.Transform, out _);
        if (!IsAgain(target, came) && (Age(came) < Unasked || !HasBeenSeen(target))) return false;
        (lastReached, lastPlace, lastPress) = (target, Input.PointerPosition, GameTime.UnscaledNow);
        return true;
    }

    bool HasBeenSeen(SceneObject target)
    {
        for (var i = pictures.Count - 1; i >= 0 && Age(pictures[i].Time) < Unasked; i--)
            if (!pictures[i].Patches.Exists(patch => IsPartOf(patch.Graphic, target))) return false;
        return true;
    }

    static float Age(float time) => GameTime.UnscaledNow - time;
    static bool IsPartOf(Graphic graphic, SceneObject target) => !graphic.Gone && graphic.Transform.IsBelow(target.Transform);
    bool IsAgain(SceneObject? target, float came) => target is not null && ReferenceEquals(target, lastReached) && Age(lastPress) < Again && came <= lastPress;

    float RenewedAt(Transform node, out bool asked)
    {
        var time = float.NegativeInfinity;
        asked = true;
        foreach (var entry in renewed)
            if (entry.Time > time && !entry.Branch.Gone && node.IsBelow(entry.Branch.Transform)) (time, asked) = (entry.Time, entry.Asked);
        return time;
    }

    void Remember()
    {
        var now = GameTime.UnscaledNow;
        Picture picture;
        if (pictures.Count > 1 && now - pictures[1].Time > Unasked)
        {
            picture = pictures[0];
            pictures.RemoveAt(0);
        }
        else picture = new();
        pictures.Add(picture);
        picture.Time = now;
        picture.Patches.Clear();
        Order();
        foreach (var canvas in ordered)
        {
            canvas.Sort();
            var toCanvas = canvas.Transform.WorldToLocal;
            var graphics = canvas.Graphics;
            for (var i = graphics.Count - 1; i >= 0; i--)
            {
                var graphic = graphics[i];
                if (!graphic.TakesHits || !graphic.GroupTakesHits || !graphic.Running) continue;
                var area = Canvas.InCanvas(graphic.Node.Rect, graphic.Transform.LocalToWorld * toCanvas);
                if (graphic.Clipped) area = area.Intersect(graphic.Clip);
                if (area.Size is { X: > 0, Y: > 0 }) picture.Patches.Add(new(graphic, canvas, area));
            }
        }
    }

    static Graphic? Top(Picture picture, Vector2 position)
    {
        Canvas? canvas = null;
        Vector2 point = default;
        var seen = false;
        foreach (var patch in picture.Patches)
        {
            if (!ReferenceEquals(canvas, patch.Canvas))
            {
                canvas = patch.Canvas;
                seen = !canvas.Gone && RectNode.ScreenToLocal(canvas.Node, position, canvas.ShownBy, out point);
            }
            if (seen && patch.Area.Contains(point) && (!patch.Graphic.Running || patch.Graphic.Accepts(position, canvas.ShownBy))) return patch.Graphic;
        }
        return null;
    }

    /// <summary>Whether a press may reach what lies at its place now.</summary>
    bool IsMeant(Vector2 position, SceneObject? target)
    {
        Remember();
        var here = Top(pictures[^1], position);
        // On a bare panel a press does nothing.
        if (here is not null && target is null) return true;
        var asked = true;
        var renewal = here is null ? float.NegativeInfinity : RenewedAt(here.Transform, out asked);
        if (IsAgain(target, renewal)) return true;
        var came = renewal;
        for (var i = pictures.Count - 2; i >= 0 && Age(pictures[i].Time) < Unasked + Interval; i--)
        {
            var before = Top(pictures[i], position);
            if (ReferenceEquals(before, here) || before is not null && target is not null && IsPartOf(before, target)) continue;
            came = Math.Max(came, pictures[i + 1].Time);
            break;
        }
        // A list stays where he has dragged or rolled it.
        if (came <= lastMoved + Interval * 2 && came > renewal) return true;
        // What the player has opened by a press he may use at once, but for the second half of a double click.
        asked &= lastReached is not null && came >= lastPress && came - lastPress < Unasked;
        var wait = !asked ? Unasked : Vector2.Distance(position, lastPlace) < Rest ? DoubleClickSeconds : 0;
        if (Age(came) < wait) refused = new(target, wait, GameTime.UnscaledNow);
        // Whoever presses on without a pause, as in a fight, hasn't seen it yet.
        else if (ReferenceEquals(refused.Target, target) && Age(refused.Time) < refused.Wait) refused.Time = GameTime.UnscaledNow;
        else return true;
        return false;
    }
}
