/*
 * Turns the living particles into triangles for one camera. Collect works out size, color and
 * place from the share of life that has passed, and Look decides how the quad or mesh is turned.
 * The triangles are made again at each call because several looks depend on where the camera is.
 */
namespace Engine;

public sealed partial class Particles
{
    EffectMesh? mesh;

    internal override void Collect(RenderModule module, DrawPass pass, Camera camera, float distance)
    {
        if (count == 0) return;
        mesh ??= new();
        mesh.Clear();
        var eye = camera.Transform;
        // Particles outside local space were brought into the world when they were emitted.
        var toWorld = LocalSpace ? Transform.LocalToWorld : Matrix4x4.Identity;
        var turn = LocalSpace ? Transform.Rotation : Quaternion.Identity;
        var scale = Math.Abs(Transform.WorldScale.X);
        Vector3 right = eye.Right, up = eye.Up;
        for (var i = 0; i < count; i++)
        {
            ref var p = ref all[i];
            var share = p.Age / p.Life;
            var half = p.Size * At(SizeOverLife, share) * scale / 2;
            Color32 color = p.Color * At(ColorOverLife, share);
            var place = Vector3.Transform(p.Position, toWorld);
            var (sin, cos) = MathF.SinCos(p.Rotation * Geo.ToRadians);
            switch (Look)
            {
                case ParticleLook.Mesh:
                    if (Mesh.Alive()) mesh.Add(Mesh, place, turn * Geo.FromEuler(0, p.Rotation, 0), half * 2, color);
                    continue;
                case ParticleLook.Stretched:
                    var way = Vector3.TransformNormal(p.Velocity, toWorld);
                    var along = Geo.Normalized(way);
                    // At right angles to both the motion and the line of sight. It is zero for a
                    // particle that stands still or flies straight along that line, which is then
                    // left out.
                    var across = Geo.Normalized(Vector3.Cross(along, place - eye.Position));
                    if (across == default) continue;
                    // Size 1 at speed 5 with Stretch 0.1 reaches 0.5 + 0.25 to either side, 1.5 in
                    // all.
                    mesh.Add(place, across * half, along * (half + way.Length() * Stretch / 2), Picture(share), color);
                    continue;
                case ParticleLook.Flat:
                    mesh.Add(place, new Vector3(cos, 0, sin) * half, new Vector3(-sin, 0, cos) * half, Picture(share), color);
                    continue;
                case ParticleLook.Upright:
                    var side = Geo.Normalized(new Vector3(right.X, 0, right.Z));
                    mesh.Add(place, side * half, Vector3.UnitY * half, Picture(share), color);
                    continue;
                default:
                    mesh.Add(place, (right * cos + up * sin) * half, (up * cos - right * sin) * half, Picture(share), color);
                    continue;
            }
        }
        mesh.Show(module, pass, this, distance);
    }

    Rect Picture(float share)
    {
        var pictures = SheetColumns * SheetRows;
        if (pictures <= 1) return new(0, 0, 1, 1);
        // With 4 by 4 pictures and one cycle, share 0.4 gives picture 6: column 2, row 1 from the
        // top, so the rectangle begins at 0.5, 0.5. Min keeps to the last picture should rounding
        // reach 16.
        var i = Math.Min((int)(Geo.Repeat(share * SheetCycles, 1) * pictures), pictures - 1);
        float width = 1f / SheetColumns, height = 1f / SheetRows;
        return new(i % SheetColumns * width, 1 - (i / SheetColumns + 1) * height, width, height);
    }
}
