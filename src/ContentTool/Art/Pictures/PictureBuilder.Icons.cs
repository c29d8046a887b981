/*
 * Draws plates that carry a symbol, a model or a figure with text, each picture from the values of
 * one ArtRule. Icon, Portrait and Card are called through the Kinds table; each makes its own
 * Painter, paints from back to front and returns it in a Picture. Later paint covers earlier
 * paint, so the order of calls is the order of layers: Plate goes first and Caption last. Y grows
 * upwards, so a larger p.Y is nearer the top.
 */
using System.Numerics;
using Engine;

namespace ContentTool;

// Signs, things and people on plates.
static partial class PictureBuilder
{
    /// <summary>The plate of an icon: light in the middle, a metal rim.</summary>
    static Func<Vector2, float> Plate(Painter painter, ArtRule rule, Color color)
    {
        var (width, height) = (painter.Width, painter.Height);
        int size = Math.Min(width, height);
        bool round = rule.Text("plate", "square") == "round";
        // The outline of the plate, drawn in by "less" pixels on each side; the corner radius of a
        // square plate shrinks by only 0.6 of that.
        Func<Vector2, float> Form(float less) => round
            ? Shapes.Circle(painter.Center, size / 2f - less)
            : Shapes.Box(painter.Center, new Vector2(width, height) - new Vector2(less * 2), size * 0.15f - less * 0.6f);
        // At 80 pixels the rim is 2.8, and the forms lie 0, 1.4, 4.48 and 5.6 pixels inside the
        // edge: dark border, metal, dark groove, face. At 36 pixels the share would be 1.26, so
        // the minimum of 1.6 holds.
        float rim = Math.Max(1.6f, size * 0.035f);
        painter.Fill(Form(0), Night);
        painter.Fill(Form(rim * 0.5f), p => Shade(Color.Lerp(color, Gold, 0.45f), (p.Y / height - 0.35f) * 0.8f));
        painter.Fill(Form(rim * 1.6f), Night);
        var face = Form(rim * 2);
        painter.Fill(face, p =>
        {
            // The light sits 8% of the size above the middle and turns into shadow where far
            // passes 0.24 / 1.15, about 17 pixels out on a plate of 80.
            float far = (p - painter.Center - new Vector2(0, size * 0.08f)).Length() / size;
            return Shade(color, 0.24f - far * 1.15f);
        });
        return face;
    }

    /// <summary>
    /// Paints nothing for an empty label, so callers need not check. It must run after the symbol
    /// or model, which would otherwise cover the letters.
    /// </summary>
    static void Caption(Painter painter, ArtRule rule)
    {
        string label = rule.Text("label");
        int size = Math.Min(painter.Width, painter.Height);
        if (label.Length > 0) painter.Text(label, new(painter.Width / 2f, size * 0.19f), size * 0.17f, painter.Width * 0.8f, Color.White, new Color(0, 0, 0, 0.85f));
    }

    static Picture Icon(ArtRule rule)
    {
        var (width, height) = rule.Size(80, 80);
        var painter = new Painter(width, height);
        int size = Math.Min(width, height);
        var (color, ink) = (rule.Color("colour", "#34506E"), rule.Color("ink", "#F7E8BC"));
        Plate(painter, rule, color);
        // A label needs room below: at 80 pixels the symbol moves up by 6.4 and its radius falls
        // from 24.8 to 20.8.
        var center = painter.Center + new Vector2(0, rule.Has("label") ? size * 0.08f : 0);
        float radius = size * (rule.Has("label") ? 0.26f : 0.31f);
        var shape = Shape(rule, "star", center, radius);
        // Asking the shape at a point further up moves it down, and subtracting from the distance
        // makes it grow: a shadow 2.4 pixels lower and 2 wider at size 80.
        painter.Fill(p => shape(p + new Vector2(0, size * 0.03f)) - size * 0.025f, Shade(color, -0.75f).WithAlpha(0.8f));
        Color low = Shade(Color.Lerp(ink, color, 0.35f), -0.05f), high = Shade(ink, 0.25f);
        // Runs from low at the bottom of the radius to high at its top; the clamp is for symbols
        // that reach beyond it, such as the helmet.
        painter.Fill(shape, p => Color.Lerp(low, high, Math.Clamp((p.Y - center.Y) / radius * 0.5f + 0.5f, 0, 1)));
        // The upper edges catch the light.
        painter.Fill(Shapes.Cut(shape, p => shape(p + new Vector2(-size * 0.012f, size * 0.022f))), Color.White.WithAlpha(0.55f));
        Caption(painter, rule);
        return new(painter);
    }

    /// <summary>A generated model on a plate: the head of somebody, or a whole thing.</summary>
    static Picture Portrait(ArtRule rule)
    {
        var (width, height) = rule.Size(80, 80);
        var painter = new Painter(width, height);
        int size = Math.Min(width, height);
        if (rule.Text("plate") != "none") Plate(painter, rule, rule.Color("colour", "#40608A"));
        string path = rule.Text("model");
        var model = rule.Model(path);
        var drawing = new ModelPainter();
        drawing.Add(model, rule.Text("clip"), rule.Number("at", 0));
        var (yaw, pitch, roll) = (rule.Number("yaw", 155), rule.Number("pitch", 8), rule.Number("roll", 0));
        float inset = size * 0.1f;
        // Without a skeleton the comparison with null is false, which gives "all".
        string part = rule.Text("part", model.Skeleton?.IndexOf(HumanFrame.Hair) >= 0 ? "head" : "all");
        if (part == "head" && model.Skeleton is { } skeleton)
        {
            // A missing bone has a negative index, so the larger index is the head that exists, of
            // either frame.
            int bone = Math.Max(skeleton.IndexOf(HumanFrame.Head), skeleton.IndexOf(BeastFrame.Head));
            if (bone < 0) throw rule.Wrong($"{path} has no head");
            // The view is centred by the rest pose, so the clip and its time do not move the
            // frame.
            var head = skeleton.RestPose()[bone].Translation;
            var middle = head + new Vector3(0, rule.Number("up", 0.17f), 0);
            var edge = new Vector2(inset * 0.8f);
            drawing.Draw(painter, new(yaw, pitch), middle, rule.Number("show", 0.66f), edge, new Vector2(width, height) - edge, size * 0.016f, roll);
        }
        else drawing.Draw(painter, new(yaw, pitch), null, 1, new(inset * 1.2f), new(width - inset * 1.2f, height - inset * 1.2f), size * 0.018f, roll);
        Caption(painter, rule);
        return new(painter);
    }

    /// <summary>Somebody at full height beside a title and a few words.</summary>
    static Picture Card(ArtRule rule)
    {
        var (width, height) = rule.Size(360, 220);
        var painter = new Painter(width, height);
        var color = rule.Color("colour", "#34506E");
        var shape = Shapes.Box(painter.Center, new(width, height), 12);
        painter.Fill(shape, p => Color.Lerp(Shade(color, 0.12f), Shade(color, -0.7f), p.X / width * 0.9f + 0.05f).WithAlpha(0.94f));
        for (int i = 0; i < 5; i++)
        {
            // Rays behind the figure.
            var from = new Vector2(height * 0.45f, height * 0.4f);
            // Angles are in radians from straight up: -1, -0.5, 0, 0.5 and 1.
            float turn = (i - 2) * 0.5f;
            Vector2 End(float angle) => from + new Vector2(MathF.Sin(angle), MathF.Cos(angle)) * height;
            var ray = Shapes.Polygon(from, End(turn - 0.09f), End(turn + 0.09f));
            // The larger distance is the overlap of both shapes, which keeps the rays inside the
            // card.
            painter.Fill(p => Math.Max(shape(p), ray(p)), Color.White.WithAlpha(0.07f));
        }
        painter.Outline(shape, 2.5f, Gold);
        var drawing = new ModelPainter();
        var model = rule.Model(rule.Text("model"));
        var pose = drawing.Add(model, rule.Text("clip", "idle_fight"), rule.Number("at", 0));
        // Needs the pose that Add returned, and must come before Draw so that the held things are
        // drawn too.
        Give(rule.Text("holds"), drawing, rule, model, pose);
        drawing.Draw(painter, new(rule.Number("yaw", 150), 6), null, 1, new(8, 8), new(height * 0.95f, height - 8), 2);
        string[] lines = rule.Text("text").Split('|');
        // The text gets what the figure leaves: at 360 by 220 it is centred on 281.2 with 137.6
        // pixels of room.
        var (middle, room) = ((width + height * 0.92f) / 2, width - height * 0.92f - 20);
        painter.Text(rule.Text("title"), new(middle, height * 0.72f), 24, room, new(1, 0.9f, 0.62f), new Color(0, 0, 0, 0.7f));
        for (int i = 0; i < lines.Length; i++)
            painter.Text(lines[i], new(middle, height * 0.5f - i * 20), 10, room, new(0.92f, 0.94f, 1), new Color(0, 0, 0, 0.5f), 0.15f);
        return new(painter);
    }

    /// <summary>Puts things into the hands of a model: "weapon/sword@R,weapon/bow@L".</summary>
    static void Give(string things, ModelPainter drawing, ArtRule rule, MadeModel model, Matrix4x4[] pose)
    {
        foreach (string held in things.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            // Exactly one "@" is accepted; "weapon/sword@R" looks for the bone "wuqiZDR". No
            // skeleton or no side gives -1, which is refused below.
            int hand = model.Skeleton is { } skeleton && held.Split('@') is [_, var side] ? skeleton.IndexOf("wuqiZD" + side) : -1;
            if (hand < 0) throw rule.Wrong($"\"{held}\" is in no hand of that model; a thing is held so: weapon/sword@R");
            drawing.Add(rule.Model(held.Split('@')[0]), at: pose[hand]);
        }
    }
}
