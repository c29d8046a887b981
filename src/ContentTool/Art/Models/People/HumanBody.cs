/*
 * Builds a person's mesh from simple solids, with bone positions taken from the frame and build,
 * clothes and colours from the look. Make is the way in, as the constructor is private: it creates
 * one body, lets the part methods add their shapes to the shared sculptor, and turns the sum into
 * a mesh on the frame's skeleton. Parts are written in unscaled units, which the sculptor's Place
 * brings to the frame's size. Heights count from the ground, front is positive Z and the left side
 * is negative X. Solids also name the bones that move them, through a Hold.
 */
using System.Numerics;
using Engine;
using static ContentTool.Tint;

namespace ContentTool;

/// <summary>Dresses a frame: body, head, hair, clothes.</summary>
sealed partial class HumanBody
{
    readonly HumanFrame frame;
    readonly HumanLook look;
    readonly Sculptor sculptor = new();
    /// <summary>
    /// Bone numbers, looked up once because many solids are bound to them. A plain number serves as
    /// a hold on that bone alone, while Hold(a, b, s) gives b the share s and leaves the rest to a.
    /// </summary>
    readonly int pelvis, spine, chest, head, hair;
    /// <summary>
    /// Unscaled heights of the pelvis and head bones. Torso, skirt, cape and back load are placed
    /// from hips, the beard from neck.
    /// </summary>
    readonly float hips, neck;

    HumanBody(HumanFrame frame, HumanLook look)
    {
        (this.frame, this.look) = (frame, look);
        (pelvis, spine, chest, head, hair) = (frame.Bone(HumanFrame.Pelvis), frame.Bone(HumanFrame.Spine), frame.Bone(HumanFrame.Chest),
            frame.Bone(HumanFrame.Head), frame.Bone(HumanFrame.Hair));
        // Enlarges by the same factor that At divides out, so that sizes such as 0.1f grow with
        // the person while bones stay where the frame has them. With a scale of 1.2, a pelvis at
        // 1.2 is written as 1 and comes out at 1.2 again.
        sculptor.Place = Matrix4x4.CreateScale(frame.Scale);
        hips = At(HumanFrame.Pelvis).Y;
        neck = At(HumanFrame.Head).Y;
    }

    /// <param name="hew">What becomes of every colour.</param>
    public static Mesh Make(string name, HumanFrame frame, HumanLook look, Func<Color, Color>? hew = null)
    {
        var body = new HumanBody(frame, look);
        // Set before the first part is built, so that no solid goes in without it.
        if (hew != null) body.sculptor.Paints = (_, color) => hew(color);
        body.Torso();
        // x is the sign of the side: an offset times x points outward, times -x toward the middle,
        // so one method serves both limbs.
        foreach (var (side, x) in new[] { ("L", -1f), ("R", 1f) })
        {
            body.Leg(side, x);
            body.Arm(side, x);
        }
        body.HeadAndFace();
        body.HairAndHat();
        body.Extras();
        return body.sculptor.ToMesh(name, frame.Skeleton);
    }

    Vector3 At(string bone) => frame[bone] / frame.Scale;

    void Torso()
    {
        var (b, w) = (look.Bulk, frame.Width);
        var (top, trim) = (look.Top, look.Trim);
        float waist = look.Woman ? 0.093f : 0.112f;
        float breast = look.Woman ? 0.012f : 0;
        // Bulk widens and deepens a ring but leaves its height alone, so a stout person isn't
        // taller. The frame's width is multiplied in just by the three rings from 0.2f up to the
        // collar.
        Ring R(float y, float width, float depth, Color color, Hold hold, float z = 0, Color? next = null) =>
            new(new(0, hips + y, z), width * b, depth * b, color, hold, next);
        // Rings run from the bottom up, and colours change at those with a next: trousers to coat
        // at -0.01, coat to trim at the collar, trim to skin at 0.425. The holds climb from pelvis
        // to head in the same order, which spreads a bend over several rings. OnCoat gets X
        // divided by the collar's half width, so that 1 is its edge, and Y counted from the hips.
        sculptor.Tube(
        [
            R(-0.09f, 0.1f, 0.08f, Shade(look.Legs, -0.2f), pelvis),
            R(-0.01f, 0.128f, 0.1f, Shade(look.Legs, -0.1f), pelvis, next: Shade(top, -0.25f)),
            R(FacePainter.Belt, waist, 0.085f, FacePainter.Coat(top, FacePainter.Belt), new(pelvis, spine, 0.6f)),
            R(0.2f, 0.132f * w, 0.1f, FacePainter.Coat(top, 0.2f), new(spine, chest, 0.5f), breast / 2),
            R(0.29f, 0.155f * w, 0.108f + breast, FacePainter.Coat(top, 0.29f), chest, breast),
            R(FacePainter.Collar, 0.15f * w, 0.092f, FacePainter.Coat(top, FacePainter.Collar), chest, next: trim),
            R(0.425f, 0.078f, 0.07f, Shade(trim, 0.1f), chest, next: look.Skin),
            R(0.49f, 0.048f, 0.05f, Shade(look.Skin, -0.22f), new(chest, head, 0.6f)),
        ], 10, square: 2.3f, open: 2, drawn: (InFront, p => FacePainter.OnCoat(p.X / (0.15f * w * b), p.Y - hips)));
        // Keeps the drawing to the front between belt and collar. Here p is compared with hips
        // directly, so it is unscaled, unlike the place that Holds receives in Skirt.
        bool InFront(Vector3 p) => p.Z > 0.03f && p.Y > hips + FacePainter.Belt && p.Y < hips + FacePainter.Collar;
        // The belt hides where the coat begins.
        sculptor.Tube(
        [
            new(new(0, hips + 0.045f, 0), 0.128f * b, 0.106f * b, Shade(trim, -0.35f), new Hold(pelvis, spine, 0.3f)),
            new(new(0, hips + 0.095f, 0), (waist + 0.014f) * b, 0.101f * b, Shade(trim, -0.15f), new Hold(pelvis, spine, 0.6f)),
        ], 10, square: 2.3f, open: 3);
        // The buckle sits halfway between the belt's two rings, at 0.07 between 0.045 and 0.095,
        // and its share of 0.45 is the mean of their 0.3 and 0.6, so that it moves along with the
        // belt.
        sculptor.Box(new(0, hips + 0.07f, 0.108f * b), new(0.05f, 0.045f, 0.02f), Shade(trim, 0.4f), new Hold(pelvis, spine, 0.45f));
        if (look.Skirt > 0) Skirt(look.Skirt, b);
    }

    /// <summary>The lower part of the coat follows the legs, on each side its own. What reaches below the knees hangs from there.</summary>
    void Skirt(float length, float b)
    {
        float knee = At("Bip01 L Calf").Y;
        // A length of 1 gives an end of 0.42 and a flare of 0.09: the hem lies 0.48 below the hips
        // and is 0.235 wide to each side, before bulk.
        float end = length * 0.42f;
        float flare = 0.042f + length * 0.048f;
        Vector3 low = new(0, hips - 0.06f - end, 0), middle = new(0, hips - 0.06f - end * 0.45f, 0);
        // The skirt's rings carry no hold of their own, because a point's bones depend on where it
        // lies around the body as well as on its height.
        sculptor.Holds = place =>
        {
            float y = place.Y / frame.Scale;
            // Rises from 0 just under the hips to its full value 0.3 lower; the pelvis keeps what
            // is left. For a short skirt, a point 0.17 below the hips gets 0.5 * 0.8 = 0.4. A long
            // one follows more closely, but loses 0.7 for each unit below the knee.
            float follow = Math.Clamp((hips - 0.02f - y) / 0.3f, 0, 1) * (low.Y < knee ? 0.96f - Math.Max(0, knee - y) * 0.7f : 0.8f);
            // Splits the pull between the legs: even at the middle, all to the right from X = 0.08
            // and all to the left from -0.08. Without this blend the cloth would tear apart at the
            // centre.
            float share = Math.Clamp(0.5f + place.X / frame.Scale / 0.16f, 0, 1);
            string part = y < knee ? "Calf" : "Thigh";
            int left = frame.Bone($"Bip01 L {part}"), right = frame.Bone($"Bip01 R {part}");
            return new(pelvis, right, follow * share, left, follow * (1 - share));
        };
        // A skirt that ends more than 0.1 below the knee gets an extra ring just under it, so that
        // the cloth has somewhere to bend.
        sculptor.Tube(
        [
            new(low, (0.145f + flare) * b, (0.125f + flare) * b, look.Trim),
            new(low + new Vector3(0, 0.035f, 0), (0.143f + flare) * b, (0.123f + flare) * b, look.Trim, default, Shade(look.Top, -0.3f)),
            .. low.Y < knee - 0.1f ? [new Ring(new(0, knee - 0.05f, 0), (0.152f + flare * 0.6f) * b, (0.133f + flare * 0.6f) * b, Shade(look.Top, -0.2f))] : Array.Empty<Ring>(),
            new(middle, (0.152f + flare * 0.4f) * b, (0.133f + flare * 0.4f) * b, Shade(look.Top, -0.16f)),
            new(new(0, hips - 0.02f, 0), 0.146f * b, 0.124f * b, Shade(look.Top, -0.06f)),
            new(new(0, hips + 0.055f, 0), 0.122f * b, 0.1f * b, look.Top),
        ], 12, square: 2.2f, open: 2, lid: Shade(look.Top, -0.5f));
        // Must be cleared, as the same sculptor goes on to build legs, arms and head, which name
        // their own holds.
        sculptor.Holds = null;
    }

    void Leg(string side, float x)
    {
        // Relies on the frame numbering calf and foot directly after the thigh. The positions
        // below are looked up by name, so another bone order would bind the leg wrongly while its
        // shape still looked right.
        int thigh = frame.Bone($"Bip01 {side} Thigh"), calf = thigh + 1, foot = thigh + 2;
        Vector3 hip = At($"Bip01 {side} Thigh"), knee = At($"Bip01 {side} Calf"), ankle = At($"Bip01 {side} Foot");
        float b = look.Bulk;
        var boot = look.Boots;
        // What a coat covers has its colour, so that it doesn't show where it meets the cloth.
        var legs = look.Skirt > 1.2f ? Shade(look.Top, -0.16f) : look.Legs;
        // From ankle to hip: the boot ends at 0.78 of the way to the knee, and under a skirt the
        // upper thigh takes the coat's colour. The top ring is shared evenly with the pelvis and
        // shifted inward, so that the leg stays joined to the body when it swings.
        sculptor.Tube(
        [
            new(ankle - new Vector3(0, 0.03f, 0), 0.046f * b, 0.052f * b, Shade(boot, -0.2f), new Hold(foot, calf, 0.4f)),
            new(Vector3.Lerp(ankle, knee, 0.45f) - new Vector3(0, 0, 0.008f), 0.056f * b, 0.062f * b, boot, calf),
            new(Vector3.Lerp(ankle, knee, 0.78f), 0.066f * b, 0.068f * b, Shade(boot, 0.15f), calf, Shade(legs, -0.25f)),
            new(knee + new Vector3(0, 0.015f, 0.006f), 0.057f * b, 0.06f * b, Shade(legs, -0.05f), new Hold(calf, thigh, 0.5f)),
            new(Vector3.Lerp(knee, hip, 0.5f), 0.07f * b, 0.075f * b, legs, thigh, look.Skirt > 0 ? Shade(look.Top, -0.16f) : null),
            new(
                hip + new Vector3(-x * 0.012f, 0.02f, 0),
                0.074f * b, 0.084f * b,
                Shade(look.Skirt > 0 ? look.Top : look.Legs, -0.1f),
                new Hold(thigh, pelvis, 0.5f)),
        ], 7, open: 3);
        // Height is both the ring's centre and its half height, which keeps the underside on the
        // ground along the foot. In front of the ankle the centre drifts outward, by 0.01 at the
        // toe (0.168 * 0.06).
        Ring Sole(float z, float width, float height, float lift = 0) =>
            new(new(ankle.X + x * Math.Max(0, z) * 0.06f, height + lift, z), width, height, Shade(boot, z > 0.05f ? 0.08f : -0.05f), foot);
        // The foot runs from heel to toe along Z, so its rings are spanned by X and Y.
        sculptor.Tube(
        [
            Sole(-0.068f, 0.036f, 0.036f), Sole(-0.045f, 0.05f, 0.052f), Sole(0.045f, 0.056f, 0.05f), Sole(0.12f, 0.056f, 0.036f),
            Sole(0.168f, 0.034f, 0.024f),
        ], 6, Vector3.UnitX, Vector3.UnitY, 2.8f);
    }

    void Arm(string side, float x)
    {
        int arm = frame.Bone($"Bip01 {side} UpperArm"), fore = frame.Bone($"Bip01 {side} Forearm"), hand = frame.Bone($"Bip01 {side} Hand");
        Vector3 shoulder = At($"Bip01 {side} UpperArm"), elbow = At($"Bip01 {side} Forearm"), wrist = At($"Bip01 {side} Hand"), grip = At($"wuqiZD{side}");
        float b = look.Bulk;
        var sleeve = look.Top;
        // A wide sleeve ends short of the wrist in an open cuff that ignores bulk; a narrow one
        // meets a glove that reaches 0.62 of the way to the elbow. This also decides whether the
        // hand below is bare or gloved.
        if (look.WideSleeves)
            sculptor.Tube(
            [
                new(Vector3.Lerp(wrist, elbow, 0.12f) - new Vector3(0, 0.01f, 0.02f), 0.082f, 0.105f, look.Trim, fore),
                new(Vector3.Lerp(wrist, elbow, 0.26f) - new Vector3(0, 0, 0.014f), 0.076f, 0.094f, look.Trim, fore, Shade(sleeve, -0.25f)),
                new(elbow, 0.052f * b, 0.056f * b, Shade(sleeve, -0.08f), new Hold(fore, arm, 0.5f)),
                new(shoulder - new Vector3(0, 0.03f, 0), 0.06f * b, 0.064f * b, sleeve, arm),
                new(shoulder + new Vector3(-x * 0.012f, 0.045f, 0), 0.036f * b, 0.045f * b, Shade(sleeve, 0.12f), new Hold(arm, chest, 0.4f)),
            ], 7);
        else
            sculptor.Tube(
            [
                new(wrist - new Vector3(0, 0.012f, 0), 0.036f * b, 0.04f * b, Shade(look.Gloves, -0.1f), new Hold(fore, hand, 0.4f)),
                new(Vector3.Lerp(wrist, elbow, 0.62f), 0.05f * b, 0.052f * b, Shade(look.Gloves, 0.12f), fore, Shade(sleeve, -0.25f)),
                new(elbow, 0.044f * b, 0.047f * b, Shade(sleeve, -0.1f), new Hold(fore, arm, 0.5f)),
                new(shoulder - new Vector3(0, 0.06f, 0), 0.056f * b, 0.06f * b, sleeve, arm),
                new(shoulder + new Vector3(-x * 0.014f, 0.045f, 0), 0.036f * b, 0.045f * b, Shade(sleeve, 0.12f), new Hold(arm, chest, 0.4f)),
            ], 7);
        var skin = look.WideSleeves ? look.Skin : look.Gloves;
        // The hand is closed around the grip point rather than placed at the wrist; the bar after
        // it lies on its inner front side as a thumb.
        sculptor.Ball(grip + new Vector3(0, 0.012f, 0), new(0.036f, 0.052f, 0.046f), Shade(skin, -0.14f), Shade(skin, 0.05f), hand, 6, 4, square: 2.6f);
        sculptor.Bar(grip + new Vector3(-x * 0.026f, 0.03f, 0.024f), grip + new Vector3(-x * 0.03f, -0.014f, 0.04f), 0.012f, 0.012f, skin, hand, end: 0.7f);

        // An empty name means bare shoulders. A name the switch doesn't know adds nothing either,
        // whereas an unknown back throws.
        if (look.Shoulders == "") return;
        var plate = Shade(look.Trim, 0.1f);
        // Nearly half goes to the chest, so that the piece lifts only partly with the arm.
        var hold = new Hold(arm, chest, 0.45f);
        var at = shoulder + new Vector3(x * 0.018f, 0.025f, 0);
        switch (look.Shoulders)
        {
            case "plate":
                sculptor.Ball(at, new(0.088f, 0.07f, 0.092f), Shade(plate, -0.3f), Shade(plate, 0.15f), hold, 7, 4, p => p.Y > at.Y - 0.04f);
                // The two minus signs cancel in X: this lower ball moves outward by 0.014 and down
                // by 0.055, and shows under the plate, which is cut off 0.04 below its centre.
                sculptor.Ball(at - new Vector3(-x * 0.014f, 0.055f, 0), new(0.076f, 0.055f, 0.08f), Shade(look.Top, -0.4f), look.Top, hold, 7, 3);
                break;
            case "spike":
                sculptor.Ball(at, new(0.08f, 0.06f, 0.084f), Shade(plate, -0.3f), plate, hold, 7, 4);
                sculptor.Lock(
                    at + new Vector3(x * 0.03f, 0.03f, 0),
                    at + new Vector3(x * 0.1f, 0.06f, 0),
                    at + new Vector3(x * 0.14f, 0.15f, -0.01f),
                    0.03f, 0.03f, plate, Shade(plate, 0.4f), hold);
                break;
            case "puff":
                sculptor.Ball(at - new Vector3(0, 0.02f, 0), new(0.078f, 0.075f, 0.08f), Shade(look.Top, -0.1f), Shade(look.Top, 0.2f), hold, 8, 4);
                break;
        }
    }

    void Extras()
    {
        // The beard is measured in head sizes from the neck, so it fits a larger or smaller head.
        float h = frame.HeadSize;
        if (look.Beard != "")
        {
            var color = look.HairColor;
            Vector3 P(float x, float y, float z) => new(x * h, neck + y * h, z * h);
            foreach (float x in new[] { -1f, 1f })
                sculptor.Lock(
                    P(x * 0.004f, 0.082f, 0.155f), P(x * 0.05f, 0.08f, 0.165f), P(x * 0.085f, 0.045f, 0.13f), 0.02f * h, 0.014f * h, color,
                    Shade(color, 0.15f), head, steps: 1);
            // Any other beard that isn't empty stays at the two locks above, a moustache.
            if (look.Beard == "full")
                sculptor.Tube(
                [
                    new(P(0, -0.14f, 0.11f), 0.01f, 0.01f, Shade(color, 0.3f), head),
                    new(P(0, -0.05f, 0.11f), 0.075f * h, 0.045f * h, Shade(color, 0.12f), head),
                    new(P(0, 0.03f, 0.075f), 0.112f * h, 0.07f * h, color, head),
                    new(P(0, 0.075f, 0.035f), 0.138f * h, 0.1f * h, Shade(color, -0.1f), head),
                ], 8, open: 3);
        }
        if (look.Cape is { } cape) Cape(cape);
        if (look.Apron is { } apron)
        {
            float b = look.Bulk;
            Vector3 A(float x, float y, float z) => new(x * b, hips + y, z * b);
            int left = frame.Bone("Bip01 L Thigh"), right = frame.Bone("Bip01 R Thigh");
            // Rows go from chest to hem and stand further out below the waist, clear of the legs.
            // In the last row the outer columns follow their own thigh by 0.55, while the middle
            // one takes 0.3 from each and leaves 0.4 to the pelvis, so it stays between the legs
            // in a stride.
            sculptor.Sheet(
                [
                    [A(-0.075f, 0.3f, 0.125f), A(0, 0.3f, 0.135f), A(0.075f, 0.3f, 0.125f)],
                    [A(-0.1f, 0.1f, 0.105f), A(0, 0.1f, 0.12f), A(0.1f, 0.1f, 0.105f)],
                    [A(-0.13f, -0.1f, 0.16f), A(0, -0.1f, 0.178f), A(0.13f, -0.1f, 0.16f)],
                    [A(-0.14f, -0.32f, 0.185f), A(0, -0.34f, 0.205f), A(0.14f, -0.32f, 0.185f)],
                ],
                (r, _) => Shade(apron, -0.06f * r),
                (r, i) => r switch
                {
                    0 => new Hold(chest),
                    1 => new Hold(spine, pelvis, 0.4f),
                    2 => new Hold(pelvis),
                    _ => new Hold(pelvis, i == 2 ? right : left, i == 1 ? 0.3f : 0.55f, right, i == 1 ? 0.3f : 0),
                });
        }
        switch (look.Back)
        {
            case "": break;
            case "quiver":
                Vector3 low = new(0.07f, hips + 0.12f, -0.15f), top = new(-0.09f, hips + 0.46f, -0.17f);
                sculptor.Bar(low, top, 0.042f, 0.042f, Shade(look.Boots, -0.1f), chest, 7, 1.2f, look.Boots);
                // Three shafts leave the mouth along the quiver's own slant. Their X shifts are
                // -0.026, 0 and 0.026, and the middle one is set 0.024 forward so that they don't
                // stand in a row.
                for (int i = 0; i < 3; i++)
                {
                    var shift = new Vector3(i * 0.026f - 0.026f, 0, (i % 2) * 0.024f - 0.01f);
                    sculptor.Bar(top + shift, top + shift + Vector3.Normalize(top - low) * 0.11f, 0.011f, 0.02f, Shade(look.Trim, 0.35f), chest, 4, 1.2f);
                }
                break;
            case "pack":
                sculptor.Ball(new(0, hips + 0.24f, -0.18f), new(0.12f, 0.14f, 0.085f), Shade(look.Boots, -0.15f), Shade(look.Boots, 0.2f), chest, 8, 4, square: 3);
                sculptor.Bar(new(-0.15f, hips + 0.4f, -0.17f), new(0.15f, hips + 0.4f, -0.17f), 0.045f, 0.045f, look.Trim, chest, 7);
                break;
            default: throw new ArgumentException($"There is no back \"{look.Back}\" (quiver, pack)");
        }
    }

    void Cape(Color color)
    {
        int cloth = frame.Bone(HumanFrame.Cape), end = frame.Bone(HumanFrame.CapeEnd);
        float w = frame.Width;
        // Heights, widths and depths belong together by index, one entry for each of the five
        // rows, from the shoulders to the hem.
        float[] heights = [0.4f, 0.18f, -0.12f, -0.43f, -0.47f];
        float[] widths = [0.13f, 0.18f, 0.215f, 0.245f, 0.25f];
        float[] depths = [-0.095f, -0.15f, -0.175f, -0.205f, -0.21f];
        var rails = new Vector3[5][];
        // Columns run from -1 to 1 across the width, with the edges brought forward around the
        // body. Odd columns are pushed back more in each row, which makes folds, and dip 0.03 at
        // the hem. Row 4, column 1 lands at X -0.125 * w, 0.5 below the hips and Z -0.21 + 0.022 -
        // 0.048 = -0.236.
        for (int r = 0; r < 5; r++)
            rails[r] = [.. Enumerable.Range(0, 5).Select(i => new Vector3(
                (i - 2) / 2f * widths[r] * w,
                hips + heights[r] - (r == 4 && i % 2 == 1 ? 0.03f : 0),
                depths[r] + MathF.Abs(i - 2) * (r == 0 ? 0.03f : 0.022f) + (i % 2 == 0 ? 0 : -0.012f * r)))];
        // Folds are shaded darker, and the last row is the trim. The hold passes from the chest at
        // the top to the end bone at the bottom, so the cape hangs from the shoulders and swings
        // most at its hem.
        sculptor.Sheet(rails, (r, i) => r == 4 ? Shade(look.Trim, 0.05f) : Shade(color, 0.12f - r * 0.07f - (i % 2) * 0.07f),
            (r, _) => r switch { 0 => new(chest), 1 => new(cloth, chest, 0.3f), 2 => new(cloth, end, 0.5f), _ => new(end) });
    }
}
