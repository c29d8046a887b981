/*
 * Lays out copies of one template line by line number and keeps them for reuse. Grow adds what is
 * missing up to the wanted count; filling and hiding lines is left to the owner of the grid.
 */
namespace Client;

/// <summary>Lines in columns, copied from a hidden one, which is itself the first. Lines that aren't needed are hidden and stay.</summary>
sealed class AttributeGrid<TLine> where TLine : Component
{
    public readonly List<TLine> Lines = [];
    /// <summary>Where each line was laid out.</summary>
    public readonly List<Vector3> Places = [];
    readonly SceneObject template;
    readonly Vector2 step;
    readonly int columns;
    readonly Vector3 origin;

    public AttributeGrid(Transform template, Vector2 gap, int columns)
    {
        this.template = template.Owner;
        // At least 1, because Grow divides by it.
        this.columns = Math.Max(1, columns);
        var size = ((RectNode)template).Size;
        (LineHeight, step, origin) = (size.Y, size + gap, template.LocalPosition);
        this.template.Active = false;
    }

    public float LineHeight { get; }
    public int Columns => columns;

    public void Grow(int count)
    {
        for (int i = Lines.Count; i < count; i++)
        {
            var line = i == 0 ? template : Objects.Clone(template, template.Transform.Parent);
            line.Transform.LocalPosition = new(origin.X + i % columns * step.X, origin.Y - i / columns * step.Y, 0);
            line.Active = true;
            Lines.Add(line.GetOrAdd<TLine>());
            Places.Add(line.Transform.LocalPosition);
        }
    }

    public void Destroy()
    {
        foreach (var line in Lines)
            if (line.Alive()) Objects.Destroy(line.Owner);
        Lines.Clear();
        Places.Clear();
    }
}
