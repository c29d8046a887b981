/*
 * Builds the mesh of a four-legged animal from tubes, balls, locks and a sheet, sized by a look
 * and placed by the joints of a frame. Make is the way in: it creates one instance, runs the part
 * methods in turn and has the result turned into a mesh over the frame's skeleton. The part
 * methods return nothing; they add to one shared sculptor. Shapes are given the bone or pair of
 * bones that holds them, which lets the mesh follow a posed skeleton. The animal faces positive Z,
 * its two sides mirror each other on X, and the look's kind chooses head, tail and extras.
 */
using System.Numerics;
using Engine;
using static ContentTool.Tint;

namespace ContentTool;

/// <summary>Trunk, legs and head of an animal, with what makes its kind: ears, horns, mane, saddle.</summary>
sealed class BeastBody
{
    readonly BeastFrame frame;
    readonly BeastLook look;
    /// <summary>
    /// Gathers the shapes of all the parts. Its Paints setting stays in force from one call to the
    /// next, so a part that sets it has to clear it.
    /// </summary>
    readonly Sculptor s = new();
    /// <summary>
    /// Bone numbers, looked up once because several parts share them. They say what moves a shape;
    /// where a joint lies comes from the frame's indexer instead.
    /// </summary>
    readonly int hips, chest, neck, head, jaw;

    BeastBody(BeastFrame frame, BeastLook look)
    {
        (this.frame, this.look) = (frame, look);
        (hips, chest) = (frame.Bone(BeastFrame.Hips), frame.Bone(BeastFrame.Chest));
        (neck, head, jaw) = (frame.Bone(BeastFrame.Neck), frame.Bone(BeastFrame.Head), frame.Bone(BeastFrame.Jaw));
    }

    /// <summary>
    /// Kinds are compared as plain text, and an unknown one is no error here: it gets the default
    /// head and the bushy tail. The seats are looked up for a stag alone, so other frames can do
    /// without them.
    /// </summary>
    public static Mesh Make(string name, BeastFrame frame, BeastLook look)
    {
        var body = new BeastBody(frame, look);
        body.Trunk();
        foreach (string leg in BeastFrame.Legs) body.Leg(leg);
        body.HeadAndNeck();
        body.Tail();
        if (look.Kind == "stag") body.Saddle();
        return body.s.ToMesh(name, frame.Skeleton);
    }

    void Trunk()
    {
        // The tint below goes by height alone. With h at 1 and c at 0.3 it gives the belly colour
        // up to 0.7, the ring's own colour from 0.88, and a blend in between.
        var (h, l, c, r) = (look.Height, look.Half, look.Chest, look.Rump);
        // The underside is lighter.
        s.Paints = (place, color) => Color.Lerp(look.Belly, color, Math.Clamp((place.Y - h + c * 1.0f) / (c * 0.6f), 0, 1));
        // Makes the shoulder rings of a bull taller and also lifts their centres, so that the
        // growth shows on the back and hardly on the belly. At 0 the same rings serve the other
        // kinds.
        float hump = look.Kind == "bull" ? c * 0.28f : 0;
        Ring R(float z, float width, float tall, float y, float shade, Hold hold) => new(new(0, h + y, z), width, tall, Shade(look.Coat, shade), hold);
        // The rings run from rump to chest. Where two parts of the body meet, a ring is held by
        // both bones, so the skin bends there instead of creasing at one edge.
        s.Tube(
        [
            R(-l - r * 0.95f, r * 0.42f, r * 0.42f, r * 0.12f, -0.1f, hips),
            R(-l - r * 0.55f, r * 0.9f, r * 0.9f, r * 0.05f, -0.05f, hips),
            R(-l * 0.7f, r * 1.02f, r * 1.05f, 0, 0, hips),
            R(-l * 0.1f, (r + c) * 0.47f, (r + c) * 0.5f, 0, 0, new(hips, chest, 0.5f)),
            R(l * 0.5f, c * 1.02f, c * 1.04f + hump, hump * 0.7f, 0.02f, chest),
            R(l + c * 0.25f, c * 0.94f, c * 1.02f + hump * 0.6f, hump * 0.5f, 0.04f, chest),
            R(l + c * 0.85f, c * 0.5f, c * 0.6f, c * 0.1f, 0.02f, new(chest, neck, 0.3f)),
        ], 10, Vector3.UnitX, Vector3.UnitY);
        // Legs and head go into the same sculptor, and without this they would take on the belly
        // colour wherever they are low enough.
        s.Paints = null;
    }

    void Leg(string name)
    {
        // Relies on the frame numbering the three bones of a leg one after another from the top,
        // as just the first is looked up by name. The joints are found by name, with 1 and 2
        // added.
        int upper = frame.Bone(name), lower = upper + 1, foot = upper + 2;
        // The first letter of the name tells fore from hind. It sets the thickness of the thigh
        // and the trunk bone that the leg is joined to.
        bool front = name[0] == 'F';
        Vector3 top = frame[name], joint = frame[name + "1"], ankle = frame[name + "2"];
        float w = look.Legs;
        float wide = front ? 1.5f : 1.85f;
        int body = front ? chest : hips;
        // Goes from the ankle upwards. The last ring lies 0.8 w above the top joint and is shared
        // with the trunk's bone, so that the leg reaches into the body and no gap opens when it
        // swings.
        s.Tube(
        [
            new(ankle, w * 0.72f, w * 0.78f, Shade(look.Dark, -0.05f), new Hold(foot, lower, 0.5f)),
            new(Vector3.Lerp(ankle, joint, 0.55f), w * 0.72f, w * 0.82f, look.Dark, lower),
            new(joint, w * 0.95f, w * 1.1f, Color.Lerp(look.Dark, look.Coat, 0.6f), new Hold(lower, upper, 0.5f)),
            new(Vector3.Lerp(joint, top, 0.6f), w * wide * 0.85f, w * wide * 1.15f, look.Coat, upper),
            new(top + new Vector3(0, w * 0.8f, 0), w * wide * 0.9f, w * wide * 1.2f, look.Coat, new Hold(upper, body, 0.5f)),
        ], 7, open: 1);
        // The sole of a hoof is put at height 0 and not measured from the ankle, so it meets the
        // ground however long the leg is. A paw runs from w behind the ankle to 1.9 w in front of
        // it, with its heights taken as shares of ankle.Y.
        if (look.Hooves)
            s.Tube(
            [
                new(new(ankle.X, 0, ankle.Z + w * 0.1f), w * 1.15f, w * 1.3f, Shade(look.Horn, -0.6f), foot),
                new(ankle + new Vector3(0, w * 0.2f, 0), w * 0.8f, w * 0.9f, Shade(look.Horn, -0.45f), foot),
            ], 7);
        else
            s.Tube(
            [
                new(new(ankle.X, ankle.Y * 0.5f, ankle.Z - w), w * 0.7f, ankle.Y * 0.5f, look.Dark, foot),
                new(new(ankle.X, ankle.Y * 0.62f, ankle.Z + w * 0.3f), w * 1.1f, ankle.Y * 0.66f, look.Dark, foot),
                new(new(ankle.X, ankle.Y * 0.45f, ankle.Z + w * 1.9f), w * 0.75f, ankle.Y * 0.45f, Shade(look.Dark, 0.12f), foot),
            ], 6, Vector3.UnitX, Vector3.UnitY, 2.6f);
    }

    void HeadAndNeck()
    {
        Vector3 from = frame[BeastFrame.Neck], to = frame[BeastFrame.Head];
        var along = Geo.Normalized(to - from);
        // Stands at right angles to the neck and to X. A neck rising forwards along (0, 0.7, 0.7)
        // gives (0, 0.7, -0.7), which points up and back.
        var up = Vector3.Cross(along, Vector3.UnitX);
        float w = look.NeckWidth;
        Hold middle = new(neck, head, 0.2f);
        // Begins 0.8 w before the neck joint and ends 0.2 w past the head joint, so that it
        // overlaps trunk and skull and the seams stay covered when the neck bends.
        s.Tube(
        [
            new(from - along * w * 0.8f, w * 1.25f, w * 1.5f, look.Coat, new Hold(chest, neck, 0.3f)),
            new(Vector3.Lerp(from, to, 0.35f), w * 1.05f, w * 1.2f, Shade(look.Coat, 0.04f), neck),
            new(Vector3.Lerp(from, to, 0.8f), w * 0.85f, w * 0.95f, Shade(look.Coat, 0.08f), middle),
            new(to + along * w * 0.2f, w * 0.7f, w * 0.8f, Shade(look.Coat, 0.08f), head),
        ], 8, Vector3.UnitX, up, open: 3);

        float k = look.Head;
        float n = look.Snout;
        // Head measures count from the head joint in units of k, so one set of numbers fits any
        // head size. They are scaled but not turned, so the head looks straight ahead whatever the
        // slope of the neck.
        Vector3 P(float x, float y, float z) => to + new Vector3(x, y, z) * k;
        // Puts a ring on the middle line, held by the head. The optional second colour is given
        // where the coat gives way to the muzzle.
        Ring R(float y, float z, float width, float tall, Color color, Color? next = null) => new(P(0, y, z), width * k, tall * k, color, head, next);
        var (coat, belly) = (look.Coat, look.Belly);
        switch (look.Kind)
        {
            case "bull":
                s.Tube(
                [
                    R(0, -0.1f, 0.07f, 0.08f, coat),
                    R(0.01f, -0.03f, 0.115f, 0.125f, coat),
                    R(0, 0.08f, 0.12f, 0.12f, Shade(coat, 0.08f)),
                    R(-0.04f, 0.2f, 0.085f, 0.09f, Shade(coat, 0.12f), belly),
                    R(-0.06f, 0.27f, 0.088f, 0.075f, belly),
                    R(-0.065f, 0.31f, 0.05f, 0.045f, Shade(belly, -0.1f)),
                ], 9, Vector3.UnitX, Vector3.UnitY);
                // The lower jaw has a bone of its own, unlike the skull above it, so the mouth can
                // open.
                s.Bar(P(0, -0.105f, 0.03f), P(0, -0.12f, 0.21f), 0.052f * k, 0.03f * k, Shade(belly, -0.2f), jaw, 6, 0.8f);
                Eyes(0.098f, 0.045f, 0.095f, 0.021f);
                // The side, -1 or 1, multiplies just the sideways measures, which makes the two
                // halves mirror images.
                foreach (float x in new[] { -1f, 1f })
                {
                    // A horn sets off sideways, so its rings are spread over Z and Y, where a tube
                    // running along Z takes X and Y. The tip is 0.003 without k and so stays a
                    // point on a large head too.
                    s.Tube(
                    [
                        new(P(x * 0.075f, 0.085f, 0), 0.046f * k, 0.046f * k, Shade(look.Horn, -0.4f), head),
                        new(P(x * 0.2f, 0.1f, 0.01f), 0.042f * k, 0.042f * k, Shade(look.Horn, -0.15f), head),
                        new(P(x * 0.3f, 0.17f, 0.06f), 0.032f * k, 0.032f * k, look.Horn, head),
                        new(P(x * 0.32f, 0.29f, 0.12f), 0.003f, 0.003f, Shade(look.Horn, 0.5f), head),
                    ], 6, new(0, 0, 1), new(0, 1, 0), open: 2);
                    Ear(x, 0.115f, 0.035f, -0.03f, 0.2f, -0.015f, -0.05f, 0.035f);
                    s.Ball(P(x * 0.036f, -0.045f, 0.305f), 0.014f * k, Shade(look.Dark, -0.5f), head, 5, 3);
                }
                // A ring through the nose.
                s.Lock(P(-0.03f, -0.085f, 0.31f), P(0, -0.17f, 0.35f), P(0.03f, -0.085f, 0.31f), 0.011f * k, 0.011f * k, look.Eyes, look.Eyes, head, steps: 3);
                // The factors 1.4 and 1.6 fan the forelock out as it falls: 0.04 becomes 0.056 and
                // then 0.064, while the middle lock stays at 0.
                foreach (var (x, z) in new[] { (-0.04f, 0.06f), (0.04f, 0.07f), (0, 0.1f) })
                    s.Lock(P(x, 0.13f, -0.04f), P(x * 1.4f, 0.18f, z),
                        P(x * 1.6f, 0.055f, z + 0.06f), 0.045f * k, 0.022f * k, look.Dark, Shade(look.Dark, 0.2f), head);
                break;
            case "stag":
                s.Tube(
                [
                    R(0.01f, -0.07f, 0.05f, 0.06f, coat),
                    R(0.02f, 0, 0.078f, 0.085f, coat),
                    R(0.005f, 0.09f, 0.068f, 0.07f, Shade(coat, 0.08f)),
                    R(-0.03f, 0.2f, 0.044f, 0.046f, Shade(coat, 0.1f), belly),
                    R(-0.045f, 0.26f, 0.042f, 0.038f, belly),
                    R(-0.05f, 0.285f, 0.024f, 0.02f, Shade(look.Dark, -0.4f)),
                ], 8, Vector3.UnitX, Vector3.UnitY);
                s.Bar(P(0, -0.065f, 0.05f), P(0, -0.08f, 0.22f), 0.028f * k, 0.018f * k, belly, jaw, 6, 0.7f);
                Eyes(0.07f, 0.035f, 0.07f, 0.019f);
                foreach (float x in new[] { -1f, 1f })
                {
                    Ear(x, 0.06f, 0.06f, -0.03f, 0.19f, 0.1f, -0.08f, 0.035f);
                    // These points serve twice, as the beam of the antler and, for the first
                    // three, as the roots of the tines. Moving one takes its tine along.
                    Vector3[] beam = [P(x * 0.04f, 0.085f, -0.01f), P(x * 0.12f, 0.22f, -0.09f), P(x * 0.24f, 0.34f, -0.1f), P(x * 0.24f, 0.52f, -0.03f)];
                    // Thins evenly from 0.024 at the root to 0.0045 at the fourth point, in units
                    // of k. A fifth point would come out below zero, so a longer beam needs a
                    // smaller step.
                    float Thick(int i) => (0.024f - i * 0.0065f) * k;
                    s.Tube([.. beam.Select((p, i) => new Ring(p, Thick(i), Thick(i), Shade(look.Horn, i * 0.12f - 0.2f), head))], 5, Vector3.UnitX, Vector3.UnitZ);
                    s.Lock(
                        beam[0] + new Vector3(0, 0.02f, 0), P(x * 0.07f, 0.13f, 0.08f), P(x * 0.08f, 0.2f, 0.13f), 0.015f * k, 0.015f * k,
                        look.Horn, Shade(look.Horn, 0.4f), head, steps: 1);
                    s.Lock(beam[1], P(x * 0.12f, 0.3f, 0.02f), P(x * 0.11f, 0.39f, 0.06f), 0.015f * k, 0.015f * k, look.Horn,
                        Shade(look.Horn, 0.4f), head, steps: 1);
                    s.Lock(beam[2], P(x * 0.34f, 0.38f, -0.08f), P(x * 0.37f, 0.49f, -0.06f), 0.014f * k, 0.014f * k, look.Horn,
                        Shade(look.Horn, 0.4f), head, steps: 1);
                }
                // A mane down the neck.
                for (int i = 0; i < 4; i++)
                {
                    // The sign is chosen so that the offset never points towards positive Z, which
                    // keeps the mane off the throat. The tufts sit at 0, 0.27, 0.54 and 0.81 of
                    // the way from head to chest.
                    var at = Vector3.Lerp(to, from, i * 0.27f) + up * w * (up.Z < 0 ? 0.6f : -0.6f);
                    s.Lock(
                        at + new Vector3(0, 0.06f, 0.01f), at + new Vector3(0, 0, -0.13f), at + new Vector3(0, -0.17f, -0.14f), 0.045f,
                        0.05f, look.Dark, Shade(look.Dark, 0.2f), i == 0 ? head : neck);
                }
                break;
            // Serves wolf, pup and any other kind. The snout length n stretches the muzzle alone:
            // the skull rings keep their places, while the tip lies at 0.1625 for n of 0.5 and at
            // 0.25 for n of 1.
            default:
                s.Tube(
                [
                    R(0.02f, -0.08f, 0.06f, 0.06f, coat),
                    R(0.025f, -0.01f, 0.105f, 0.098f, coat),
                    R(0.015f, 0.065f, 0.092f, 0.08f, Shade(coat, 0.08f)),
                    R(-0.012f, 0.065f + 0.06f * n, 0.05f, 0.046f, Color.Lerp(coat, belly, 0.5f)),
                    R(-0.022f, 0.07f + 0.15f * n, 0.034f, 0.03f, belly),
                    R(-0.02f, 0.075f + 0.175f * n, 0.015f, 0.015f, belly),
                ], 8, Vector3.UnitX, Vector3.UnitY);
                s.Bar(P(0, -0.052f, 0.05f), P(0, -0.058f, 0.06f + 0.14f * n), 0.03f * k, 0.012f * k, Shade(belly, -0.15f), jaw, 6, 0.7f);
                // Follows n much as the last ring does, 0.248 against 0.25 at n of 1, so the nose
                // stays on the tip. The two formulas have to change together.
                s.Ball(P(0, 0, 0.078f + 0.17f * n), new(0.018f * k, 0.014f * k, 0.014f * k), Shade(look.Dark, -0.7f), Shade(look.Dark, -0.5f), head, 6, 3);
                Eyes(look.Kind == "pup" ? 0.056f : 0.051f, 0.045f, 0.085f, look.Kind == "pup" ? 0.026f : 0.016f);
                foreach (float x in new[] { -1f, 1f })
                {
                    // A pup's ear hangs, its tip falling from 0.08 to 0.02; the others stand up,
                    // from 0.07 to 0.185.
                    if (look.Kind == "pup") Ear(x, 0.075f, 0.08f, -0.01f, 0.17f, 0.02f, 0.0f, 0.045f);
                    else Ear(x, 0.06f, 0.07f, -0.02f, 0.085f, 0.185f, -0.02f, 0.05f);
                    // Cheeks of fur.
                    s.Lock(P(x * 0.075f, 0.02f, 0), P(x * 0.14f, -0.015f, 0), P(x * 0.145f, -0.07f, -0.05f), 0.045f * k, 0.035f * k, coat, belly, head, steps: 1);
                }
                if (look.Kind == "wolf")
                    for (int i = 0; i < 5; i++)
                    {
                        // A rough collar runs down the neck.
                        var at = Vector3.Lerp(to + new Vector3(0, 0.04f, -0.06f), from - new Vector3(0, 0, w * 1.6f), i / 4f)
                            + new Vector3((i % 2 - 0.5f) * w * 0.5f, w * 0.62f, 0);
                        // The five tufts lie by turns a quarter of w to either side of the middle.
                        // The first moves with the head, the last with the chest and the rest with
                        // the neck, so the collar stretches as the neck turns.
                        s.Lock(
                            at + new Vector3(0, -w * 0.4f, w * 0.3f),
                            at + new Vector3(0, w * 0.12f, -w * 0.2f),
                            at + new Vector3(0, -w * 0.12f, -w * 1.1f),
                            w * 0.42f, w * 0.3f, look.Coat, look.Dark,
                            i == 0 ? head : i == 4 ? chest : neck,
                            steps: 1);
                    }
                break;
        }

        void Eyes(float x, float y, float z, float size)
        {
            foreach (float side in new[] { -1f, 1f })
            {
                s.Ball(P(side * x, y, z), new(size * k * 0.8f, size * k, size * k), look.Eyes, Shade(look.Eyes, 0.2f), head, 6, 4);
                // The pupil is pushed outwards and forwards until it breaks through the eyeball.
                // At size 0.02 its front reaches 0.01 + 0.012 = 0.022, just past the eyeball's
                // 0.02.
                s.Ball(
                    P(side * (x + size * 0.34f), y, z + size * 0.5f),
                    new(size * k * 0.55f, size * k * 0.7f, size * k * 0.6f),
                    new(0.07f, 0.05f, 0.09f), new(0.07f, 0.05f, 0.09f), head, 5, 3);
            }
        }

        // The middle point is halfway between root and tip but 0.02 higher, which gives the ear
        // its arch. For a pup that is 0.07 instead of 0.05.
        void Ear(float side, float x, float y, float z, float tx, float ty, float tz, float width) =>
            s.Lock(P(side * x, y, z),
                P(side * (x + tx) / 2, (y + ty) / 2 + 0.02f, (z + tz) / 2),
                P(side * tx, ty, tz), width * k, 0.016f * k, look.Coat, look.Dark, head, steps: 1);
    }

    void Tail()
    {
        Vector3 from = frame[BeastFrame.Tail], to = frame[BeastFrame.TailEnd];
        // Counts on the tail's second bone being numbered right after the first.
        int tail = frame.Bone(BeastFrame.Tail), end = tail + 1;
        // Drops are shares of this height. Lerp does not stop at 0 or 1, so a t of -0.1 starts
        // ahead of the tail's root and 1.9 lies well beyond its end joint.
        float h = look.Height;
        // It hangs back and down at rest.
        Vector3 At(float t, float drop) => Vector3.Lerp(from, to, t) - new Vector3(0, drop * h, 0);
        if (look.Kind == "bull")
        {
            s.Tube(
            [
                new(At(0, 0), 0.028f, 0.028f, look.Coat, tail),
                new(At(0.35f, 0.16f), 0.02f, 0.02f, look.Coat, tail),
                new(At(0.45f, 0.42f), 0.015f, 0.015f, Shade(look.Coat, -0.2f), end),
            ], 5, Vector3.UnitX, Vector3.UnitZ);
            // Starts at a drop of 0.4, a little above the tube's end at 0.42, so that the tuft
            // hides the end.
            s.Lock(At(0.45f, 0.4f), At(0.55f, 0.5f), At(0.5f, 0.62f), 0.045f, 0.045f, look.Dark, look.Dark, end);
        }
        else if (look.Kind == "stag") s.Lock(At(-0.1f, -0.03f), At(0.5f, -0.06f), At(0.75f, 0.14f), 0.05f, 0.05f, look.Coat, look.Belly, tail);
        else
        {
            float w = look.Rump;
            s.Tube(
            [
                new(At(-0.1f, 0), w * 0.3f, w * 0.3f, look.Coat, new Hold(hips, tail, 0.6f)),
                new(At(0.5f, 0.03f), w * 0.62f, w * 0.62f, look.Coat, tail),
                new(At(1.15f, 0.1f), w * 0.6f, w * 0.6f, look.Dark, new Hold(tail, end, 0.6f)),
                new(At(1.9f, 0.22f), 0.004f, 0.004f, look.Belly, end),
            ], 7, Vector3.UnitX, Vector3.UnitY, open: 2);
        }
    }

    void Saddle()
    {
        var (h, l, c) = (look.Height, look.Half, look.Chest);
        var cloth = look.Eyes;
        // A blanket over the back, and two saddles on it.
        Vector3[] Rail(float z, float grow) => [.. Enumerable.Range(0, 7).Select(i =>
        {
            // Seven points from -1.5 to 1.5 radians make an arch over the back, 0.03 outside the
            // chest's measure. With c at 0.3 and grow at 1, the outer points are 0.329 to the side
            // and, after their extra drop of 0.04, about 0.017 below h.
            float angle = (i - 3) * 0.5f;
            return new Vector3(MathF.Sin(angle) * (c + 0.03f) * grow, h + MathF.Cos(angle) * (c + 0.03f) * grow - MathF.Max(0, MathF.Abs(i - 3) - 2) * 0.04f, z);
        })];
        // The rails go from front to back. The first two and the last two lie close together,
        // which makes the border narrow, and the holds pass from chest to hips so that the blanket
        // bends with the trunk.
        s.Sheet(
            [Rail(l * 0.62f, 1.02f), Rail(l * 0.5f, 1.02f), Rail(-l * 0.25f, 0.98f), Rail(-l * 1.0f, 1.04f), Rail(-l * 1.12f, 1.04f)],
            (r, i) => r is 0 or 4 || i is 0 or 6 ? look.Horn : Shade(cloth, -0.05f),
            (r, _) => r < 2 ? new Hold(chest) : r == 2 ? new Hold(hips, chest, 0.5f) : new Hold(hips));
        // Each seat is held by the bone under it, not by both, so it stays stiff while the back
        // bends.
        foreach (var (seat, hold) in new[] { ("seat1", chest), ("seat2", hips) })
        {
            var at = frame[seat];
            s.Ball(at - new Vector3(0, 0.015f, 0), new(0.12f, 0.05f, 0.16f), Shade(look.Dark, -0.3f), Shade(look.Dark, 0.1f), hold, 8, 4);
            s.Ball(at + new Vector3(0, 0.05f, -0.15f), new(0.1f, 0.07f, 0.035f), look.Dark, look.Horn, hold, 7, 3);
        }
    }
}
