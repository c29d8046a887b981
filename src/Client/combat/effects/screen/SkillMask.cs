/*
 * Draws a fan of triangles from angle theta to the full circle, and rebuilds it as OnFrame
 * advances theta.
 */
namespace Client;

/// <summary>A red sector that closes by one degree a frame.</summary>
public sealed class SkillMask : Graphic
{
    const int Step = 10, Round = 360;

    public RectNode? arrow;
    public Vector2 center;
    public Vector2 size = new(100);
    public float theta;

    public override void OnFrame()
    {
        theta += 1;
        if (theta > Round) theta -= Round;
        if (arrow.Alive()) (center, size) = (arrow.AnchoredPosition, arrow.SizeDelta);
        SetVerticesDirty();
    }

    protected override void OnBuildMesh(MeshBuilder mesh)
    {
        mesh.Clear();
        Color32 color = Color.Red.WithAlpha(128 / 255f);
        float radius = size.Y / 2;
        // Steps of 10 degrees, rounded up: theta 0 gives 369 / 10 = 36 triangles, theta 355 gives
        // 14 / 10 = 1.
        int last = (int)(Round + Step - 1 - theta) / Step;
        mesh.AddVertex(default, color, default);
        for (int k = 0; k <= last; k++)
        {
            // The limit ends the last, narrower triangle at 360 degrees. Sine serves as x, so
            // angle 0 points up.
            var (sin, cos) = MathF.SinCos(Math.Min(theta + Step * k, Round) * Geo.ToRadians);
            mesh.AddVertex(new(radius * sin, radius * cos, 0), color, default);
        }
        for (int k = 0; k < last; k++) mesh.AddTriangle(0, k + 1, k + 2);
    }
}
