/*
 * Tints a mesh by height: ModifyMesh first finds the lowest and highest vertex, then multiplies
 * each vertex colour by a blend of the two colours.
 */
namespace Client;

/// <summary>Colours a graphic from top to bottom.</summary>
public sealed class Gradient : MeshModifier
{
    public Color colorTop { get; set { field = value; Touch(); } } = Color.White;
    public Color colorBottom { get; set { field = value; Touch(); } } = Color.Black;

    public override void ModifyMesh(MeshBuilder mesh)
    {
        var vertices = mesh.Vertices;
        float low = float.MaxValue, high = float.MinValue;
        foreach (ref readonly var vertex in vertices)
        {
            low = Math.Min(low, vertex.Position.Y);
            high = Math.Max(high, vertex.Position.Y);
        }
        // A flat or empty mesh has no height to divide by.
        if (high <= low) return;
        foreach (ref var vertex in vertices)
        {
            // With heights from 10 to 30, a vertex at 20 gets 0.5, midway between both colours.
            var shade = Color.Lerp(colorBottom, colorTop, (vertex.Position.Y - low) / (high - low));
            vertex.Color = (Color32)((Color)vertex.Color * shade);
        }
    }
}
