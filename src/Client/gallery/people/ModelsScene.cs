namespace Client;

/// <summary>All models in rows; with <c>--only NAME</c> those whose path holds the name.</summary>
public sealed class ModelsScene : ModelScene
{
    public override void Open()
    {
        string only = Gallery.Option("--only") ?? "/";
        // The stages are as large as a whole page.
        string[] shown = [.. Templates(Creatures).Where(n => n.Contains(only, StringComparison.OrdinalIgnoreCase) && !n.Contains("_ui.") && (only != "/" || !n.Contains("/stage/")))];
        if (shown.Length == 0) EngineLog.Warning($"No model's path holds \"{only}\".");
        int columns = Math.Max(1, (int)MathF.Ceiling(MathF.Sqrt(shown.Length * 2f - 1))), rows = (shown.Length + columns - 1) / columns;
        float width = columns * 1.8f, depth = (rows - 1) * 2.1f;
        Stage(new(0, 1.6f + depth * 0.8f, -width * 0.53f - 1.8f), new(0, 0.7f, depth * 0.4f)).FieldOfView = 45;
        for (int i = 0; i < shown.Length; i++)
        {
            if (Add(shown[i], new((i % columns - (columns - 1) / 2f) * 1.8f, 0, (rows - 1 - i / columns) * 2.1f), 215) is not { } model) continue;
            // Weapons stand on their grips, and whatever hangs on a body otherwise stands on the ground.
            if (shown[i].Contains("/weapon/")) model.Transform.LocalEuler = new(-90, 30, 0);
            if (model.FindAllBelow<Renderer>() is { Length: > 0 } parts) model.Transform.Position -= new Vector3(0, parts.Min(p => p.Bounds.Min.Y), 0);
            AddSpot(model.Transform.Position, 0.7f);
        }
    }
}
