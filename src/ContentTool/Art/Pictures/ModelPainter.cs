/*
 * Renders models without a graphics device: Add collects posed triangle corners in one list, and
 * Draw rasterises that list into an area of a Painter. Models that should hide one another are
 * added to the same instance before Draw, as they share its depth buffer. The list is never
 * emptied, so another Draw shows the same corners again. Draw works at two or three times the
 * final resolution, averages down, and blends first the outline and then the model over the
 * picture.
 */
using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>A generated model as pictures need it: what it looks like, and how it can stand.</summary>
sealed record MadeModel(Mesh Mesh, Painter? Texture = null, Skeleton? Skeleton = null, IReadOnlyList<AnimationClip>? Clips = null);

/// <summary>Draws models on pictures: heads, weapons, things. Light comes from above on the left.</summary>
sealed class ModelPainter
{
    /// <summary>
    /// The texture is kept per corner because one list can hold several models.
    /// </summary>
    readonly record struct Corner(Vector3 Place, Vector3 Normal, Color Color, Painter? Texture, Vector2 Uv);

    readonly List<Corner> corners = [];

    /// <summary>Adds a model, in the pose of a clip if one is named. What a bone holds is added with its place.</summary>
    public Matrix4x4[] Add(MadeModel model, string clip = "", float moment = 0, Matrix4x4? at = null)
    {
        Matrix4x4[] pose = [];
        // The moment is a share of the clip's length, so 0.5 is its half. A name that matches no
        // clip leaves the model in its rest pose.
        if (model.Skeleton is { } skeleton)
            pose = model.Clips?.FirstOrDefault(c => c.Name == clip) is { } found ? skeleton.PoseAt(found, moment * found.Length) : skeleton.RestPose();
        var place = at ?? Matrix4x4.Identity;
        var mesh = model.Mesh;
        // Vertices are repeated for each index, so three corners in a row are one triangle, which
        // Draw relies on.
        foreach (int index in mesh.Indices)
        {
            var v = mesh.Vertices[index];
            var (position, normal) = (v.Position, v.Normal);
            if (pose.Length > 0 && mesh.BindPoses.Length > 0)
            {
                (position, normal) = (default, default);
                Span<(byte Bone, byte Weight)> held = [(v.Bones.A, v.Weights.A), (v.Bones.B, v.Weights.B), (v.Bones.C, v.Weights.C)];
                foreach (var (bone, weight) in held)
                {
                    if (weight == 0) continue;
                    // The left matrix acts first: the bind pose takes the vertex into the bone's
                    // space, the pose brings it back out where the bone is now. Weights are bytes,
                    // and 255 in total is full weight.
                    var m = mesh.BindPoses[bone] * pose[bone];
                    position += Vector3.Transform(v.Position, m) * (weight / 255f);
                    normal += Vector3.TransformNormal(v.Normal, m) * (weight / 255f);
                }
            }
            corners.Add(new(Vector3.Transform(position, place), Geo.Normalized(Vector3.TransformNormal(normal, place)), v.Color, model.Texture, v.Uv0));
        }
        // Empty without a skeleton. The matrices don't contain the given place, only the pose.
        return pose;
    }

    /// <param name="from">Where the viewer stands: yaw, and pitch from above.</param>
    /// <param name="middle">The place that comes to the middle of the area; none fits the whole model.</param>
    /// <param name="size">Height of what is shown, in the model's units.</param>
    public void Draw(Painter painter, Vector2 from, Vector3? middle, float size, Vector2 low, Vector2 high, float outline = 1.6f, float roll = 0)
    {
        int width = (int)(high.X - low.X), height = (int)(high.Y - low.Y);
        // Each point is the mean of several; large pictures need fewer.
        int fine = height > 240 ? 2 : 3;
        int w = width * fine, h = height * fine;
        // The angles are negative because the model is turned instead of the viewer: first yaw,
        // then pitch, then roll within the picture.
        var view = Matrix4x4.CreateRotationY(-from.X * MathF.PI / 180)
            * Matrix4x4.CreateRotationX(-from.Y * MathF.PI / 180) * Matrix4x4.CreateRotationZ(roll * MathF.PI / 180);
        var seen = new Vector3[corners.Count];
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        for (int i = 0; i < seen.Length; i++)
        {
            seen[i] = Vector3.Transform(corners[i].Place, view);
            (min, max) = (Vector3.Min(min, seen[i]), Vector3.Max(max, seen[i]));
        }
        var center = middle is { } given ? Vector3.Transform(given, view) : (min + max) / 2;
        // With a middle, size alone sets the scale. Without one, size is ignored and the tighter
        // of width and height decides, with 2 percent left free on each side.
        float scale = middle != null ? h / size : Math.Min(w / (max.X - min.X), h / (max.Y - min.Y)) * 0.96f;
        float[] depth = new float[w * h];
        Array.Fill(depth, float.MaxValue);
        var colors = new Vector4[w * h];
        // Compared with normals already turned by the view, so the light stays at the viewer's
        // upper left however the model is turned.
        var sun = Vector3.Normalize(new(-0.5f, 0.8f, -0.75f));
        for (int i = 0; i + 2 < seen.Length; i += 3)
        {
            Vector2 At(int k) => new((seen[k].X - center.X) * scale + w / 2f, (seen[k].Y - center.Y) * scale + h / 2f);
            Vector2 a = At(i), b = At(i + 1), c = At(i + 2);
            // Twice the signed area, negative for clockwise corners as y grows upwards. Dropping 0
            // as well keeps the divisions below valid.
            float area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
            // Front faces run clockwise.
            if (area >= 0) continue;
            for (int y = Math.Max(0, (int)Math.Min(a.Y, Math.Min(b.Y, c.Y))); y < Math.Min(h, Math.Max(a.Y, Math.Max(b.Y, c.Y)) + 1); y++)
                for (int x = Math.Max(0, (int)Math.Min(a.X, Math.Min(b.X, c.X))); x < Math.Min(w, Math.Max(a.X, Math.Max(b.X, c.X)) + 1); x++)
                {
                    Vector2 p = new(x + 0.5f, y + 0.5f);
                    // The weights of the three corners at this point: u for the first, v for the
                    // second, t for the third. They add up to 1, and a negative one means the
                    // point lies outside.
                    float u = ((b.X - p.X) * (c.Y - p.Y) - (b.Y - p.Y) * (c.X - p.X)) / area;
                    float v = ((c.X - p.X) * (a.Y - p.Y) - (c.Y - p.Y) * (a.X - p.X)) / area;
                    float t = 1 - u - v;
                    if (u < 0 || v < 0 || t < 0) continue;
                    float z = seen[i].Z * u + seen[i + 1].Z * v + seen[i + 2].Z * t;
                    // Smaller z is nearer to the viewer, so triangles may come in any order.
                    if (z >= depth[y * w + x]) continue;
                    depth[y * w + x] = z;
                    var normal = Geo.Normalized(Vector3.TransformNormal(corners[i].Normal * u + corners[i + 1].Normal * v + corners[i + 2].Normal * t, view));
                    var color = corners[i].Color * u + corners[i + 1].Color * v + corners[i + 2].Color * t;
                    if (corners[i].Texture is { } texture) color *= texture.At(corners[i].Uv * u + corners[i + 1].Uv * v + corners[i + 2].Uv * t);
                    // Surfaces turned away from the sun keep 0.62; those facing it reach 1.14.
                    float light = 0.62f + 0.52f * Math.Max(0, Vector3.Dot(normal, sun));
                    // A normal with z of -1 faces the viewer and adds nothing; towards the
                    // silhouette the addition rises steeply to 0.35.
                    float rim = MathF.Pow(1 - Math.Clamp(-normal.Z, 0, 1), 3) * 0.35f;
                    colors[y * w + x] = new(color.R * light + rim, color.G * light + rim, color.B * light + rim, 1);
                }
        }
        var small = new Vector4[width * height];
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                var sum = Vector4.Zero;
                for (int k = 0; k < fine * fine; k++) sum += colors[(y * fine + k / fine) * w + x * fine + k % fine];
                // W counts the samples that were hit. Colour is divided by that count, so empty
                // samples don't darken the edge, and cover by all samples: 6 of 9 give 0.67.
                small[y * width + x] = sum.W > 0 ? new(sum.X / sum.W, sum.Y / sum.W, sum.Z / sum.W, sum.W / (fine * fine)) : default;
            }
        if (outline > 0)
            for (int y = 0; y < height; y++)
                for (int x = 0; x < width; x++)
                {
                    float cover = 0f;
                    for (int k = 0; k < 12; k++)
                    {
                        // Looks at twelve places on a circle around the pixel and takes the
                        // strongest cover found. The outline also lies under the model itself,
                        // which is blended over it afterwards.
                        int ox = x + (int)MathF.Round(MathF.Cos(k * MathF.Tau / 12) * outline), oy = y + (int)MathF.Round(MathF.Sin(k * MathF.Tau / 12) * outline);
                        if (ox >= 0 && oy >= 0 && ox < width && oy < height) cover = Math.Max(cover, small[oy * width + ox].W);
                    }
                    if (cover > 0) painter.Blend((int)low.X + x, (int)low.Y + y, new Color(0.1f, 0.07f, 0.12f), cover * 0.85f);
                }
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
                if (small[y * width + x] is { W: > 0 } c) painter.Blend((int)low.X + x, (int)low.Y + y, new Color(c.X, c.Y, c.Z), c.W);
    }
}
