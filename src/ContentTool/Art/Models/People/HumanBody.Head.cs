/*
 * Shapes the head of a person, the hair and the hat, and adds them as tubes, balls and locks to
 * the sculptor that the class's methods share. Nearly all measures are in head sizes from the neck
 * joint, and small local functions turn them into the model's space with frame.HeadSize and neck.
 * HeadAndFace makes the skull and ties its front to FacePainter's texture. HairAndHat picks the
 * hair by name, building on Cap, Fringe and Strand, and then calls Hat, whose pieces are made wide
 * enough to go over that hair. Holds decide what a piece follows: the head, the hair or the chest.
 */
using System.Numerics;
using Engine;
using static ContentTool.Tint;

namespace ContentTool;

// The head with its hair and what is worn on it.
sealed partial class HumanBody
{
    void HeadAndFace()
    {
        var (h, skin) = (frame.HeadSize, look.Skin);
        Ring R(float y, float width, float depth, float z, float shade) => new(new(0, neck + y * h, z * h), width * h, depth * h, Shade(skin, shade), head);
        // Slims only the two rings of the jaw, from 0.13 to 0.121 at the cheeks; the skull above
        // stays the same, so hair and hats fit men and women alike.
        float narrow = look.Woman ? 0.93f : 1;
        // The rings run from the chin to the crown. The pair in "drawn" first asks which points
        // belong to the face and then where they lie on the texture; both divide by the head size,
        // as FacePainter counts in head sizes.
        sculptor.Tube(
        [
            R(-0.012f, 0.03f, 0.04f, 0.045f, -0.25f),
            R(0.022f, 0.082f * narrow, 0.09f, 0.03f, -0.12f),
            R(0.08f, 0.13f * narrow, 0.13f, 0.014f, 0),
            R(0.16f, 0.15f, 0.148f, 0.004f, 0),
            R(0.24f, 0.148f, 0.152f, -0.004f, 0),
            R(0.315f, 0.112f, 0.12f, -0.01f, 0),
            R(0.362f, 0.045f, 0.05f, -0.01f, 0),
        ], 12, square: 2.15f, drawn: (p => FacePainter.Shows((p.Y - neck) / h, p.Z / h), p => FacePainter.Place(new Vector2(p.X, p.Y - neck) / h)));
        foreach (float x in new[] { -1f, 1f })
            sculptor.Ball(new Vector3(x * 0.148f * h, neck + 0.135f * h, -0.005f), new(0.018f * h, 0.034f * h, 0.024f * h), Shade(skin, -0.15f), skin, head, 5, 3);
        // The middle lies about on the skin, whose front is at 0.146 at this height, so that half
        // of the ball stands out.
        var nose = new Vector3(0, neck + 0.103f * h, 0.148f * h);
        sculptor.Ball(nose, new(0.011f * h, 0.013f * h, 0.016f * h), Shade(skin, -0.12f), Shade(skin, 0.05f), head, 4, 2);
    }

    /// <summary>Hair around the skull, which leaves the face free.</summary>
    void Cap(Color color, float thick, float brow, float nape, Hold? low = null)
    {
        // Follows the skull's form with every ring wider by "thick", in head sizes: 0.15 becomes
        // 0.17 with 0.02. The helm uses it too, with more thickness, to lie over the hair.
        float h = frame.HeadSize;
        Ring R(float y, float width, float depth, float z, float shade, Hold hold) =>
            new(new(0, neck + y * h, z * h), (width + thick) * h, (depth + thick) * h, Shade(color, shade), hold);
        sculptor.Tube(
        [
            R(0.02f, 0.1f, 0.09f, -0.02f, -0.3f, low ?? head), R(0.09f, 0.135f, 0.125f, -0.01f, -0.2f, head), R(0.17f, 0.15f, 0.145f, -0.004f, -0.08f, head),
            R(0.25f, 0.148f, 0.152f, -0.008f, 0.02f, head), R(0.325f, 0.112f, 0.122f, -0.014f, 0.14f, head), R(0.375f, 0.05f, 0.055f, -0.014f, 0.22f, head),
        ], 12, open: 1, keep: p =>
        {
            // Above the brow everything stays; below it only what lies behind 0.035 and above the
            // nape. With a brow of 0.24 and a nape of 0.07, a point at height 0.15 is kept at the
            // ear but not at the cheek.
            var (y, z) = ((p.Y - neck) / h, p.Z / h);
            return y > brow || z < 0.035f && y > nape;
        });
    }

    /// <summary>
    /// One lock from a root (x, y, z) by way of a middle (mx, my, mz) to a tip (tx, ty, tz), all in
    /// head sizes, as are width and depth. The root follows the head; a hold for the tip lets the
    /// end move differently.
    /// </summary>
    void Strand(float x, float y, float z, float mx, float my, float mz, float tx, float ty, float tz, float width,
        float depth = 0.018f, Hold? tip = null, int steps = 2)
    {
        float h = frame.HeadSize;
        Vector3 P(float a, float b, float c) => new(a * h, neck + b * h, c * h);
        sculptor.Lock(P(x, y, z), P(mx, my, mz), P(tx, ty, tz), width * h, depth * h,
            Shade(look.HairColor, 0.08f), Shade(look.HairColor, 0.26f), head, tip, 4, steps);
    }

    /// <summary>Strands over the brow, parted on one side. Under a hat they begin at its edge.</summary>
    void Fringe(float low)
    {
        // These three hats close around the head near 0.24. Roots at the usual 0.33 would lie
        // inside the crown and the strands would come through it, so they begin lower and further
        // forward.
        var (top, front) = look.Hat is "straw" or "cap" or "pointed" ? (0.245f, 0.145f) : (0.33f, 0.1f);
        float high = look.Hat is "straw" or "cap" or "pointed" ? 0.235f : 0.315f;
        // The tips end above "low" by 0.005, 0.03, 0.045 and 0.015, so the fringe is longest at
        // the temples. With 0.2 the outer ones reach 0.205 and 0.215, about where FacePainter has
        // the brows.
        Strand(-0.02f, top, front, -0.09f, high - 0.015f, 0.165f, -0.118f, low + 0.005f, 0.13f, 0.048f);
        Strand(-0.01f, top, front, -0.035f, high - 0.005f, 0.185f, -0.052f, low + 0.03f, 0.163f, 0.042f);
        Strand(0.0f, top, front, 0.03f, high + 0.005f, 0.185f, 0.022f, low + 0.045f, 0.168f, 0.04f);
        Strand(0.02f, top, front, 0.1f, high - 0.005f, 0.165f, 0.1f, low + 0.015f, 0.143f, 0.048f);
    }

    /// <summary>
    /// Hair comes first and the hat last, whatever the hair. An unknown name throws an
    /// ArgumentException, the kind that ModelBuilder.Build turns into an error of the rule's row.
    /// </summary>
    void HairAndHat()
    {
        var color = look.HairColor;
        float h = frame.HeadSize;
        switch (look.Hair)
        {
            case "none": break;
            case "short":
                Cap(color, 0.02f, 0.24f, 0.07f);
                Fringe(0.215f);
                break;
            case "spiky":
                Cap(color, 0.018f, 0.25f, 0.06f);
                Fringe(0.2f);
                foreach (var (x, y, z, size) in new[]
                {
                    (0f, 1f, -0.3f, 1f), (-0.6f, 0.8f, -0.2f, 0.9f), (0.6f, 0.8f, -0.2f, 0.9f), (0f, 0.55f, -0.9f, 1f),
                    (-0.55f, 0.1f, -0.8f, 0.9f), (0.55f, 0.1f, -0.8f, 0.9f),
                })
                {
                    var way = Vector3.Normalize(new(x, y, z));
                    // Spikes start 0.1 from a point within the skull, so their roots are hidden,
                    // and end lifted and swept back. The one towards (0, 0.55, -0.9) runs from (0,
                    // 0.252, -0.095) to (0, 0.358, -0.258).
                    var from = way * 0.1f + new Vector3(0, 0.2f, -0.01f);
                    var to = from + way * 0.155f * size + new Vector3(0, 0.025f, -0.03f);
                    Strand(from.X, from.Y, from.Z, from.X + way.X * 0.1f, from.Y + way.Y * 0.11f, from.Z + way.Z * 0.09f, to.X, to.Y, to.Z, 0.062f, 0.05f, steps: 1);
                }
                break;
            case "tail":
                Cap(color, 0.018f, 0.24f, 0.1f);
                Fringe(0.2f);
                Tail(0, 0.25f, -0.16f, 0.5f, 0.055f);
                break;
            case "tails":
                Cap(color, 0.018f, 0.24f, 0.1f);
                Fringe(0.2f);
                Tail(-0.13f, 0.24f, -0.1f, 0.42f, 0.045f);
                Tail(0.13f, 0.24f, -0.1f, 0.42f, 0.045f);
                break;
            case "long":
                Cap(color, 0.02f, 0.24f, 0.03f);
                Fringe(0.2f);
                // The fall hangs from the head at the top and follows the hair at the bottom; the
                // two rings between them blend holds, so that it bends instead of breaking off.
                // The second also heeds the chest, on which it lies.
                sculptor.Tube(
                [
                    Fall(-0.4f, 0.075f, 0.022f, -0.19f, 0.25f, hair), Fall(-0.24f, 0.13f, 0.045f, -0.185f, 0.12f, new(hair, chest, 0.25f)),
                    Fall(-0.05f, 0.14f, 0.06f, -0.15f, 0, new(head, hair, 0.6f)), Fall(0.14f, 0.135f, 0.07f, -0.105f, 0, head),
                ], 8);
                foreach (float x in new[] { -1f, 1f }) Strand(x * 0.135f, 0.22f, 0.05f, x * 0.18f, 0.1f, 0.075f, x * 0.125f, -0.06f, 0.085f, 0.032f, 0.022f);
                break;
            case "bun":
                Cap(color, 0.018f, 0.245f, 0.07f);
                Fringe(0.225f);
                sculptor.Ball(new(0, neck + 0.35f * h, -0.12f * h), new(0.078f * h), Shade(color, -0.05f), Shade(color, 0.2f), head, 8, 4);
                break;
            default: throw new ArgumentException($"There is no hair \"{look.Hair}\" (none, short, spiky, tail, tails, long, bun)");
        }
        Hat();

        Ring Fall(float y, float width, float depth, float z, float shade, Hold hold) =>
            new(new(0, neck + y * h, z * h), width * h, depth * h, Shade(color, shade), hold);

        void Tail(float x, float y, float z, float length, float width)
        {
            // 0 for a single tail, which then hangs straight down the middle; -1 or 1 for a pair,
            // which pushes each one outwards, away from the neck.
            int aside = MathF.Sign(x);
            Vector3 P(float a, float b, float c) => new(a * h, neck + b * h, c * h);
            // The hair tie, which also hides where the tail meets the cap.
            sculptor.Ball(P(x * 1.08f, y, z - 0.02f), new(0.034f * h), Shade(look.Trim, -0.2f), look.Trim, head, 6, 3);
            // From the tip up to the root: a tail at 0.25 with a length of 0.5 ends at -0.25,
            // below the neck joint. The root is held by the head and the lower half by the hair,
            // with a blend between, so it swings without coming loose.
            sculptor.Tube(
            [
                new(P(x + aside * 0.07f, y - length, z - 0.12f), 0.004f, 0.004f, Shade(color, 0.35f), hair),
                new(P(x + aside * 0.085f, y - length * 0.62f, z - 0.13f), width * 0.95f * h, width * 0.75f * h, Shade(color, 0.16f), hair),
                new(P(x + aside * 0.06f, y - length * 0.22f, z - 0.11f), width * h, width * 0.9f * h, Shade(color, 0.02f), new Hold(hair, head, 0.3f)),
                new(P(x, y, z - 0.01f), width * 0.5f * h, width * 0.5f * h, Shade(color, -0.15f), head),
            ], 6, open: 3);
        }
    }

    void Hat()
    {
        float h = frame.HeadSize;
        var (color, trim) = (look.Top, look.Trim);
        Vector3 P(float x, float y, float z) => new(x * h, neck + y * h, z * h);
        // Round, unlike the rings of the skull. "next" gives a ring a second colour, used where
        // the band ends and the hat's own colour begins.
        Ring R(float x, float y, float z, float size, Color c, Color? next = null) => new(P(x, y, z), size * h, size * h, c, head, next);
        switch (look.Hat)
        {
            case "": return;
            case "pointed":
                // The radius goes from 0.17 out to 0.29 and back to 0.175 within 0.04 of height,
                // which makes the brim. The upper rings shift backwards, so the point droops.
                sculptor.Tube(
                [
                    R(0, 0.235f, -0.01f, 0.17f, Shade(color, -0.4f)),
                    R(0, 0.245f, -0.015f, 0.29f, Shade(color, 0.1f)),
                    R(0, 0.275f, -0.015f, 0.175f, trim),
                    R(0, 0.325f, -0.015f, 0.158f, trim, Shade(color, -0.1f)),
                    R(0, 0.45f, -0.03f, 0.105f, color),
                    R(0.01f, 0.58f, -0.075f, 0.052f, Shade(color, 0.12f)),
                    R(0.02f, 0.66f, -0.15f, 0.006f, Shade(color, 0.25f)),
                ], 12, open: 3);
                break;
            case "straw":
                var straw = new Color(0.93f, 0.78f, 0.46f);
                // Here the brim's outer ring lies lower than the inner one, 0.225 against 0.24, so
                // it slopes down.
                sculptor.Tube(
                [
                    R(0, 0.24f, -0.01f, 0.165f, Shade(straw, -0.35f)), R(0, 0.225f, -0.01f, 0.31f, Shade(straw, -0.05f)),
                    R(0, 0.275f, -0.01f, 0.172f, trim), R(0, 0.315f, -0.01f, 0.162f, trim, straw),
                    R(0, 0.395f, -0.01f, 0.115f, Shade(straw, 0.2f)), R(0, 0.415f, -0.01f, 0.02f, Shade(straw, 0.3f)),
                ], 12, open: 1);
                break;
            case "cap":
                sculptor.Tube(
                [
                    R(0, 0.255f, -0.01f, 0.168f, Shade(Color.White, -0.15f)),
                    R(0, 0.315f, -0.01f, 0.166f, Shade(Color.White, -0.05f), Color.White),
                    R(0, 0.37f, -0.015f, 0.2f, Color.White),
                    R(0, 0.43f, -0.02f, 0.165f, Color.White),
                    R(0, 0.455f, -0.02f, 0.06f, Shade(Color.White, -0.05f)),
                ], 10, open: 1);
                break;
            case "hood":
                Hood(Shade(color, -0.05f));
                break;
            case "helm":
                var steel = Shade(trim, 0.15f);
                // At 0.034 it is thicker than the hair's 0.018 to 0.02, and its edge at 0.23 lies
                // below the hair's at the brow, so the steel covers the hair there.
                Cap(steel, 0.034f, 0.23f, 0.05f);
                sculptor.Lock(P(0, 0.37f, 0.1f), P(0, 0.6f, -0.06f), P(0, 0.3f, -0.32f), 0.028f * h, 0.07f * h, look.Cape ?? color,
                    Shade(look.Cape ?? color, 0.2f), head, steps: 4);
                foreach (float x in new[] { -1f, 1f })
                    sculptor.Lock(P(x * 0.16f, 0.22f, 0), P(x * 0.27f, 0.24f, -0.01f), P(x * 0.25f, 0.42f, -0.06f), 0.036f * h,
                        0.03f * h, steel, Shade(steel, 0.4f), head, steps: 2);
                break;
            case "crown":
                for (int i = 0; i < 7; i++)
                {
                    // Seven points from -1.26 to 1.26 radians, with 0 at the front; the back stays
                    // open. The middle one, i == 3, is the tallest.
                    float angle = (i - 3) * 0.42f;
                    var at = new Vector2(MathF.Sin(angle), MathF.Cos(angle)) * 0.172f;
                    sculptor.Lock(
                        P(at.X, 0.255f, at.Y - 0.01f),
                        P(at.X * 1.05f, 0.29f, at.Y),
                        P(at.X * 1.12f, i == 3 ? 0.385f : 0.335f, at.Y * 1.05f),
                        0.026f * h, 0.012f * h, trim, Shade(trim, 0.5f), head, steps: 1);
                }
                break;
            case "band":
                sculptor.Tube([R(0, 0.225f, -0.006f, 0.174f, Shade(trim, -0.1f)), R(0, 0.26f, -0.006f, 0.175f, Shade(trim, 0.15f))], 12, open: 3);
                // The knot's two loose ends: their roots follow the head and their tips the hair,
                // so they flutter.
                foreach (float x in new[] { -0.03f, 0.04f })
                    sculptor.Lock(P(x, 0.24f, -0.17f), P(x * 2, 0.2f, -0.26f), P(x * 3, 0.02f, -0.3f), 0.022f * h, 0.008f * h,
                        trim, Shade(trim, 0.2f), head, hair, steps: 2);
                break;
            default: throw new ArgumentException($"There is no hat \"{look.Hat}\" (pointed, straw, cap, hood, helm, crown, band)");
        }

        void Hood(Color cloth)
        {
            Ring C(float y, float width, float depth, float z, float shade, Hold hold) => new(P(0, y, z), width * h, depth * h, Shade(cloth, shade), hold);
            // Wider than the hair beneath. The lowest ring is held by the chest, so the hood stays
            // on the shoulders while the head turns. Below 0.27 only what lies behind 0.07 is
            // kept, which leaves the face open.
            sculptor.Tube(
            [
                C(-0.06f, 0.16f, 0.13f, -0.02f, -0.25f, chest), C(0.06f, 0.172f, 0.16f, -0.02f, -0.12f, head),
                C(0.18f, 0.188f, 0.18f, -0.014f, 0, head), C(0.28f, 0.176f, 0.182f, -0.024f, 0.08f, head),
                C(0.37f, 0.12f, 0.14f, -0.035f, 0.16f, head), C(0.43f, 0.03f, 0.05f, -0.07f, 0.24f, head),
            ], 12, open: 1, keep: p => (p.Y - neck) / h > 0.27f || p.Z / h < 0.07f);
        }
    }
}
