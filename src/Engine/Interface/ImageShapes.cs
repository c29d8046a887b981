/*
 * Turns a sprite or a plain rectangle into quads and triangles for an image's mesh. Slice and Tile
 * share a grid of three by three cells: Shrunk fits the borders into the rectangle, Cuts finds the
 * matching lines in the texture, and empty cells are left out. Fill shows a part of the picture,
 * either as one cropped quad or, through FillRound, as a fan of triangles. The fan is worked out
 * in a unit square, where Edge and NextCorner find its outline, and is stretched to the rectangle
 * only when a vertex is added.
 */
namespace Engine;

static class ImageShapes
{
    const int MostTiles = 16_000;

    public static void Slice(MeshBuilder mesh, Rect place, Sprite sprite, Vector4 border, Color32 color, bool center)
    {
        border = Shrunk(border, place);
        var uv = sprite.Uv;
        // Four lines bound three columns: a rectangle from 0 to 100 with borders 20 and 30 is cut
        // at 0, 20, 70 and 100.
        Span<float> x = [place.XMin, place.XMin + border.X, place.XMax - border.Z, place.XMax];
        Span<float> y = [place.YMin, place.YMin + border.Y, place.YMax - border.W, place.YMax];
        Cuts(sprite, uv, out var u, out var v);
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                if (!center && row == 1 && column == 1) continue;
                if (x[column + 1] <= x[column] || y[row + 1] <= y[row]) continue;
                mesh.AddQuad(Rect.MinMax(x[column], y[row], x[column + 1], y[row + 1]),
                    Rect.MinMax(u[column], v[row], u[column + 1], v[row + 1]), color);
            }
    }

    static void Cuts(Sprite sprite, Rect uv, out Vector4 u, out Vector4 v)
    {
        // The lower bound keeps an empty sprite from dividing by zero. The cuts use the sprite's
        // unshrunk border, so a shrunk corner still shows its whole picture, only smaller.
        var size = Vector2.Max(sprite.Size, new(1e-5f));
        u = new(uv.XMin, uv.XMin + uv.Width * sprite.Border.X / size.X, uv.XMax - uv.Width * sprite.Border.Z / size.X, uv.XMax);
        v = new(uv.YMin, uv.YMin + uv.Height * sprite.Border.Y / size.Y, uv.YMax - uv.Height * sprite.Border.W / size.Y, uv.YMax);
    }

    // Borders that don't fit shrink together.
    static Vector4 Shrunk(Vector4 border, Rect place)
    {
        float across = Share(border.X + border.Z, place.Width), up = Share(border.Y + border.W, place.Height);
        return border * new Vector4(across, up, across, up);

        // Borders of 30 and 30 in a width of 40 get the share 2/3 and become 20 each, which leaves
        // no middle. Each axis shrinks on its own.
        static float Share(float wanted, float there) => wanted > there && wanted > 0 ? there / wanted : 1;
    }

    public static void Tile(MeshBuilder mesh, Rect place, Sprite sprite, Vector4 border, float unitsPerPixel, Color32 color, bool center)
    {
        border = Shrunk(border, place);
        Cuts(sprite, sprite.Uv, out var u, out var v);
        var inner = new Rect(place.X + border.X, place.Y + border.Y, place.Width - border.X - border.Z, place.Height - border.Y - border.W);
        // The middle of the sprite, without its borders, in canvas units. If it has no extent, one
        // tile stretches over the whole inner part.
        var tile = (sprite.Size - new Vector2(sprite.Border.X + sprite.Border.Z, sprite.Border.Y + sprite.Border.W)) * unitsPerPixel;
        if (tile.X <= 0) tile.X = inner.Width;
        if (tile.Y <= 0) tile.Y = inner.Height;
        // Without a middle the borders still show.
        if (tile.X <= 0) tile.X = 1;
        if (tile.Y <= 0) tile.Y = 1;
        // Enlarges both sides alike to keep the count near the limit: 40,000 tiles are 2.5 times
        // too many, so each side grows by the root of 2.5, about 1.58.
        if (inner.Width / tile.X * (inner.Height / tile.Y) > MostTiles) tile *= MathF.Sqrt(inner.Width / tile.X * (inner.Height / tile.Y) / MostTiles);

        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                if (!center && row == 1 && column == 1) continue;
                float x0 = column switch { 0 => place.XMin, 1 => inner.XMin, _ => inner.XMax }, x1 = column switch { 0 => inner.XMin, 1 => inner.XMax, _ => place.XMax };
                float y0 = row switch { 0 => place.YMin, 1 => inner.YMin, _ => inner.YMax }, y1 = row switch { 0 => inner.YMin, 1 => inner.YMax, _ => place.YMax };
                if (x1 <= x0 || y1 <= y0) continue;
                // Only the middle column and row repeat; elsewhere the step is the whole cell, so
                // corners get one quad and edges repeat along one axis.
                float stepX = column == 1 ? tile.X : x1 - x0, stepY = row == 1 ? tile.Y : y1 - y0;
                // The tolerance avoids a sliver of a tile when rounding leaves the last step just
                // short of the end.
                for (var y = y0; y < y1 - 1e-3f; y += stepY)
                    for (var x = x0; x < x1 - 1e-3f; x += stepX)
                    {
                        // The last tile is cut, not squeezed: a width of 100 with tiles of 40 ends
                        // in a piece of 20 that shows half of the texture's span.
                        float right = Math.Min(x + stepX, x1), top = Math.Min(y + stepY, y1);
                        mesh.AddQuad(Rect.MinMax(x, y, right, top), Rect.MinMax(
                            u[column], v[row],
                            u[column] + (u[column + 1] - u[column]) * (right - x) / stepX,
                            v[row] + (v[row + 1] - v[row]) * (top - y) / stepY), color);
                    }
            }
    }

    public static void Fill(MeshBuilder mesh, Rect place, Rect uv, Color32 color, Image image)
    {
        var amount = image.FillAmount;
        if (amount <= 0) return;
        if (amount >= 1)
        {
            mesh.AddQuad(place, uv, color);
            return;
        }
        if (image.FillMethod is FillMethod.Horizontal or FillMethod.Vertical)
        {
            Vector2 part = image.FillMethod == FillMethod.Horizontal ? new(amount, 1) : new(1, amount);
            // Origin 1 starts from the right or the top: an amount of 0.3 gives an offset of 0.7.
            // The same shares apply to the texture, so the picture is cropped.
            var from = image.FillOrigin == 1 ? Vector2.One - part : default;
            mesh.AddQuad(new(place.Min + place.Size * from, place.Size * part), new(uv.Min + uv.Size * from, uv.Size * part), color);
            return;
        }
        FillRound(mesh, place, uv, color, image, amount);
    }

    // A fan around the centre of turning: its corners are the corners of the square that the angle has passed, in units of the rectangle.
    static void FillRound(MeshBuilder mesh, Rect place, Rect uv, Color32 color, Image image, float amount)
    {
        // Keeps the origin within 0 to 3, so 5 counts as 1.
        var origin = image.FillOrigin & 3;
        Vector2 center;
        float start, sweep;
        switch (image.FillMethod)
        {
            case FillMethod.Radial90:
                center = origin switch { 0 => new(0, 0), 1 => new(0, 1), 2 => new(1, 1), _ => new(1, 0) };
                start = origin switch { 0 => 90, 1 => 0, 2 => 270, _ => 180 };
                sweep = 90;
                break;
            case FillMethod.Radial180:
                center = origin switch { 0 => new(0.5f, 0), 1 => new(0, 0.5f), 2 => new(0.5f, 1), _ => new(1, 0.5f) };
                start = origin switch { 0 => 180, 1 => 90, 2 => 0, _ => 270 };
                sweep = 180;
                break;
            default:
                center = new(0.5f);
                start = origin switch { 0 => 270, 1 => 0, 2 => 90, _ => 180 };
                sweep = 360;
                break;
        }
        // Angles grow against the clock, from the right; clockwise filling runs down from the start.
        var turn = image.FillClockwise ? -1 : 1;
        // Moves the start to the other end of the sweep, so that both directions cover the same
        // quarter or half. A full turn begins at the same place either way.
        if (!image.FillClockwise) start -= sweep * (image.FillMethod == FillMethod.Radial360 ? 0 : 1);
        float end = sweep * amount, at = 0;
        var first = mesh.VertexCount;
        Add(center);
        Add(Edge(center, start));
        // At a quarter of Radial360, clockwise from the bottom, the outline runs from 270 degrees
        // to the corner at 225 and ends at 180, which makes two triangles.
        while (at < end - 1e-3f)
        {
            // The outline bends at the corners of the rectangle.
            var next = NextCorner(center, start + turn * at, turn);
            at = Math.Min(end, at + Math.Max(next, 0.01f));
            Add(Edge(center, start + turn * at));
            var last = mesh.VertexCount - 1;
            // The swapped order gives the triangles the same winding in both directions.
            if (turn < 0) mesh.AddTriangle(first, last - 1, last);
            else mesh.AddTriangle(first, last, last - 1);
        }

        void Add(Vector2 p) => mesh.AddVertex(new(place.Min + place.Size * p, 0), color, uv.Min + uv.Size * p);
    }

    static Vector2 Edge(Vector2 center, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * Geo.ToRadians);
        // The nearest side that the ray meets decides its length. Directions almost parallel to a
        // side skip it: with the centre on that side, a sine that is only rounding error would
        // otherwise give length 0 and pull the point back to the centre.
        var reach = float.MaxValue;
        if (cos > 1e-5f) reach = Math.Min(reach, (1 - center.X) / cos);
        if (cos < -1e-5f) reach = Math.Min(reach, -center.X / cos);
        if (sin > 1e-5f) reach = Math.Min(reach, (1 - center.Y) / sin);
        if (sin < -1e-5f) reach = Math.Min(reach, -center.Y / sin);
        return Vector2.Clamp(center + new Vector2(cos, sin) * reach, default, Vector2.One);
    }

    static float NextCorner(Vector2 center, float degrees, int turn)
    {
        var nearest = 360f;
        for (var corner = 0; corner < 4; corner++)
        {
            var to = new Vector2(corner & 1, corner >> 1) - center;
            // A centre that is itself a corner, as in Radial90, has no direction to that corner.
            if (to == default) continue;
            var way = (MathF.Atan2(to.Y, to.X) / Geo.ToRadians - degrees) * turn % 360;
            // The remainder keeps its sign, so negative angles are brought into 0 to 360.
            if (way < 0) way += 360;
            // Leaves out the corner that the outline stands on, or the walk would find it again at
            // once.
            if (way > 0.05f && way < 359.95f) nearest = Math.Min(nearest, way);
        }
        return nearest;
    }
}
