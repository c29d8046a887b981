/*
 * Builds the effects that set skills apart, such as falling things, flames, whirls and great
 * bursts, along with a few others for pickups, departures and the whole screen. The Kinds table
 * calls these methods, and they fill the Effect they are given, with help from Flash, Dust, Stones
 * and Trail. An effect in stages keeps the length of its first stage in one value, fall or gather,
 * and later emitters use it as their delay. Flare and Festive measure in points, the others in
 * units of the world.
 */
using System.Numerics;
using Engine;
using static ContentTool.Emitter;

namespace ContentTool;

// What tells the skills of one job from those of another: things that fall, fly, whirl and break out of the ground.
static partial class EffectBuilder
{
    /// <summary>
    /// The opposite of Up: turns an emitter's way from the front to the ground, so that a positive
    /// speed falls.
    /// </summary>
    static readonly Vector3 Down = new(90, 0, 0);

    /// <summary>A sword, an arrow, a rock or a light comes down. What has a point sticks in the ground for a moment.</summary>
    static void Drop(Effect e, ArtRule rule)
    {
        // The form also serves as the name of the mesh, so a rule may name others than those
        // tested here. "sword" and "arrow" stay stuck in the ground, and "rock" throws up stones.
        string form = rule.Text("form", "sword");
        // The thing falls to 0.2 above the ground in exactly fall: with the defaults its speed is
        // (5 - 0.2) / 0.3 = 16. fall is a divisor and must not be 0.
        float height = rule.Number("height", 5), fall = rule.Number("fall", 0.3f), size = rule.Number("thing", 1.5f);
        bool sticks = form is "sword" or "arrow";
        e.Add(Once("solid", fall) with
        {
            Mesh = form, At = new(0, height, 0), Turn = Down, Speed = new((height - 0.2f) / fall), Size = new(size),
            Colors = [(0, Color.Lerp(e.Color, e.Second, 0.5f)), (1, e.Second)],
        });
        // A glow that starts above the thing by 0.4 of its size and falls at the same speed for as
        // long, so the distance between them stays the same and it looks like a tail.
        e.Add(Once("dot", fall) with
        {
            At = new(0, height + size * 0.4f, 0), Turn = Down, Speed = new((height - 0.2f) / fall), Size = new(size * 0.36f), Look = ParticleLook.Stretched, Stretch = 0.11f,
            Colors = Fade(e.Color, (0, 0.2f), (0.4f, 1), (1, 1)),
        });
        // The falling mesh is gone when its life ends at fall, so a second one without speed takes
        // over at that moment. It stands for 0.7 of its 0.55 and then shrinks away.
        if (sticks)
            e.Add(Once("solid", 0.55f) with
            {
                Mesh = form, Delay = fall, At = new(0, 0.12f, 0), Turn = Down, Size = new(size),
                Sizes = [(0, 1), (0.7f, 1), (1, 0.05f)],
                Colors = [(0, e.Second), (1, e.Color)],
            });
        // What sticks gets the smaller flash and less dust, so that the thing in the ground isn't
        // hidden; the others end in the impact itself.
        Flash(e, new(0, 0.25f, 0), sticks ? 0.7f : 1.3f, fall);
        e.Add(Once("wave", 0.4f) with
        {
            Look = ParticleLook.Flat, Delay = fall, At = new(0, 0.08f, 0), Size = new(size * 1.5f),
            Sizes = [(0, 0.1f), (0.5f, 0.8f), (1, 1)],
            Colors = Fade(e.Color, (0, 0.9f), (1, 0)),
        });
        Dust(e, sticks ? 4 : 10, fall, new(0.75f, 0.7f, 0.62f));
        if (form == "rock") Stones(e, 9, fall);
    }

    /// <summary>Pieces of the ground fly up and fall back.</summary>
    static void Stones(Effect e, int count, float delay) =>
        e.Add(Once("solid", 0) with
        {
            Mesh = "rock", Delay = delay, Burst = count, Shape = EmitterShape.Cone, Radius = 0.35f, At = new(0, 0.1f, 0), Turn = Up,
            Life = new(0.5f, 0.8f), Speed = new(2.5f, 5), Size = new(0.12f, 0.26f), Rotation = new(0, 360), Spin = new(-500, 500), Gravity = 13,
            Sizes = [(0, 1), (0.7f, 1), (1, 0.1f)],
            Colors = [(0, new(0.52f, 0.46f, 0.4f)), (1, new(0.36f, 0.32f, 0.3f))],
        });

    /// <summary>The ground breaks open and light comes out.</summary>
    static void Rift(Effect e)
    {
        // The crack is dark, and light that is added can't darken anything, so it has to cover the
        // ground. Its colour is fixed; the effect's own shows in the column that rises from it.
        e.Add(Once("streak", 0.85f) with
        {
            Covers = true, Look = ParticleLook.Flat, At = new(0, 0.05f, 0), Size = new(2),
            Sizes = [(0, 0.2f), (0.12f, 1), (1, 1)],
            Colors = Fade(new(0.12f, 0.08f, 0.06f), (0, 0), (0.1f, 0.9f), (0.7f, 0.8f), (1, 0)),
        });
        e.Add(Once("column", 0.55f) with
        {
            Look = ParticleLook.Upright, At = new(0, 0.95f, 0), Size = new(2),
            Sizes = [(0, 0.3f), (0.2f, 1), (1, 0.8f)],
            Colors = Fade(e.Color, (0, 1), (0.4f, 0.8f), (1, 0)),
        });
        Stones(e, 7, 0.02f);
        Dust(e, 7, 0, new(0.68f, 0.6f, 0.5f));
    }

    static void Flame(Effect e)
    {
        // Over its life a tongue of flame goes from the second colour to the first, then seven
        // tenths of the way to a dark red, and fades. It also shrinks to a quarter, which gives
        // the fire its pointed top. The last is gone by 0.5 + 0.55 = 1.05.
        e.Add(new("smoke")
        {
            Loop = false, Duration = 0.5f, Rate = 42, Shape = EmitterShape.Cone, Radius = 0.3f, Angle = 12, At = new(0, 0.1f, 0), Turn = Up,
            Life = new(0.3f, 0.55f), Speed = new(1.8f, 3.6f), Size = new(0.55f, 0.95f), Rotation = new(0, 360), Spin = new(-120, 120),
            Sizes = [(0, 0.5f), (0.3f, 1), (1, 0.25f)],
            Colors = [(0, e.Second), (0.25f, e.Color), (0.75f, Color.Lerp(e.Color, new(0.8f, 0.12f, 0.05f), 0.7f)), (1, e.Color.WithAlpha(0))],
        });
        e.Add(new("dot")
        {
            Loop = false, Duration = 0.6f, Rate = 24, Shape = EmitterShape.Cone, Radius = 0.3f, Angle = 20, At = new(0, 0.4f, 0), Turn = Up,
            Life = new(0.4f, 0.8f), Speed = new(1.5f, 4), Size = new(0.05f, 0.11f), Gravity = -1,
            Colors = Fade(e.Second, (0, 1), (1, 0)),
        });
        e.Add(Once("dot", 0.8f) with
        {
            Look = ParticleLook.Flat, At = new(0, 0.06f, 0), Size = new(1.9f),
            Colors = Fade(e.Color, (0, 0.9f), (0.6f, 0.7f), (1, 0)),
        });
    }

    /// <summary>A column of light on a sign.</summary>
    static void Pillar(Effect e)
    {
        e.Add(Once("circle", 0.8f) with
        {
            Look = ParticleLook.Flat, At = new(0, 0.06f, 0), Size = new(1.5f), Spin = new(160),
            Sizes = [(0, 0.2f), (0.2f, 1), (1, 1)],
            Colors = Fade(e.Color, (0, 0), (0.15f, 1), (0.6f, 0.8f), (1, 0)),
        });
        // Its foot is at 1.75 - 1.8 = -0.05, right on the sign. It waits 0.08, as the stars do, so
        // that the sign is there first.
        e.Add(Once("column", 0.6f) with
        {
            Look = ParticleLook.Upright, Delay = 0.08f, At = new(0, 1.75f, 0), Size = new(3.6f),
            Sizes = [(0, 0.95f), (0.15f, 1), (1, 0.95f)],
            Colors = Fade(Color.Lerp(e.Color, e.Second, 0.35f), (0, 0), (0.12f, 1), (0.5f, 0.7f), (1, 0)),
        });
        e.Add(new("star")
        {
            Loop = false, Duration = 0.4f, Delay = 0.08f, Rate = 24, Shape = EmitterShape.Ring, Radius = 0.4f, At = new(0, 0.2f, 0), Turn = Up,
            Life = new(0.4f, 0.8f), Size = new(0.14f, 0.34f), Spin = new(-200, 200), Gravity = -5,
            Colors = Fade(e.Second, (0, 1), (1, 0)),
        });
    }

    /// <summary>Blades of light run around whoever stands in the middle.</summary>
    static void Whirl(Effect e)
    {
        // The remainders scatter tilts and heights without chance, so the effect comes out the
        // same at each build. Blade 1, for example, gets the height 0.45 + 0.35 = 0.8 and the
        // tilts 37 % 24 - 12 = 1 and 53 % 28 - 14 = 11. Odd blades are smaller and run the other
        // way. Starts are 0.13 apart and a life is 0.32, so two or three are seen at once, and the
        // last ends at 0.97.
        for (int i = 0; i < 6; i++)
            e.Add(Once("slash", 0.32f) with
            {
                Mesh = "crescent", Delay = i * 0.13f, At = new(0, 0.45f + i % 3 * 0.35f, 0), Turn = new(i * 37 % 24 - 12, 0, i * 53 % 28 - 14),
                Size = new(2 - i % 2 * 0.4f), Rotation = new(i * 140), Spin = new(i % 2 == 0 ? 900 : -900),
                Colors = Fade(i % 3 == 2 ? e.Second : e.Color, (0, 0.3f), (0.2f, 1), (0.6f, 0.9f), (1, 0)),
            });
        e.Add(new("dot")
        {
            Loop = false, Duration = 0.9f, Rate = 60, Shape = EmitterShape.Ring, Radius = 1.5f, At = new(0, 0.7f, 0), Turn = Up,
            Look = ParticleLook.Stretched, Stretch = 0.07f, Life = new(0.2f, 0.4f), Speed = new(1, 4), Size = new(0.05f, 0.11f),
            Colors = Fade(e.Second, (0, 1), (1, 0)),
        });
        Dust(e, 10, 0.1f, new(0.8f, 0.76f, 0.7f));
    }

    /// <summary>The greatest skill of a job: light gathers, and bursts.</summary>
    static void Nova(Effect e, ArtRule rule)
    {
        // The moment of the burst. Column, waves, flash, flakes and dust use it as their delay and
        // the gathering light as its life, so changing it here moves them together. The dots that
        // run inwards do so through a negative speed on a ring.
        const float gather = 0.55f;
        e.Add(Once("circle", 1.7f) with
        {
            Look = ParticleLook.Flat, At = new(0, 0.07f, 0), Size = new(6.4f), Spin = new(70),
            Sizes = [(0, 0.05f), (0.2f, 1), (1, 1.04f)],
            Colors = Fade(e.Color, (0, 0), (0.15f, 1), (0.7f, 0.9f), (1, 0)),
        });
        // Runs inwards.
        e.Add(new("dot")
        {
            Loop = false, Duration = gather * 0.8f, Rate = 120, Shape = EmitterShape.Ring, Radius = 3, At = new(0, 0.9f, 0), Turn = Up,
            Look = ParticleLook.Stretched, Stretch = 0.05f, Life = new(0.34f, 0.42f), Speed = new(-8, -6.5f), Size = new(0.09f, 0.18f),
            Colors = Fade(e.Second, (0, 0), (0.3f, 1), (1, 1)),
        });
        // Swells until 0.8 of the gathering and then draws together to 0.4 while its light still
        // grows, so the burst seems to come out of a small bright core.
        e.Add(Once("dot", gather) with
        {
            At = new(0, 0.9f, 0), Size = new(2.6f),
            Sizes = [(0, 0.1f), (0.8f, 1), (1, 0.4f)],
            Colors = Fade(e.Color, (0, 0.3f), (1, 1)),
        });
        e.Add(Once("column", 0.9f) with
        {
            Look = ParticleLook.Upright, Delay = gather, At = new(0, 3.4f, 0), Size = new(7),
            Sizes = [(0, 0.92f), (0.12f, 1.02f), (1, 1)],
            Colors = Fade(Color.Lerp(e.Color, e.Second, 0.4f), (0, 1), (0.3f, 0.9f), (1, 0)),
        });
        // The second wave starts 0.12 later and is smaller and weaker, so it reads as an echo of
        // the first.
        foreach (var (size, delay, light) in new[] { (9f, 0f, 1f), (6.5f, 0.12f, 0.7f) })
            e.Add(Once("wave", 0.6f) with
            {
                Look = ParticleLook.Flat, Delay = gather + delay, At = new(0, 0.09f, 0), Size = new(size),
                Sizes = [(0, 0.05f), (0.5f, 0.8f), (1, 1)],
                Colors = Fade(e.Second, (0, light), (1, 0)),
            });
        Flash(e, new(0, 0.9f, 0), 2.6f, gather);
        // A rate of 300 over 0.15 gives about 45 flakes in a very short stream. They slow to a
        // fifth of their speed and sink.
        e.Add(new(rule.Text("flakes", "star"))
        {
            Loop = false, Duration = 0.15f, Delay = gather, Rate = 300, Shape = EmitterShape.HalfSphere, Radius = 0.5f, At = new(0, 0.4f, 0), Turn = Up,
            Life = new(0.7f, 1.4f), Speed = new(2, 7), Size = new(0.14f, 0.36f), Rotation = new(0, 360), Spin = new(-300, 300), Gravity = 3,
            Speeds = [(0, 1), (1, 0.2f)],
            Colors = Fade(Color.Lerp(e.Color, e.Second, 0.5f), (0, 1), (0.6f, 0.9f), (1, 0)),
        });
        Dust(e, 22, gather, new(0.8f, 0.76f, 0.7f));
    }

    /// <summary>A wave that bends the picture. Its colours say which way.</summary>
    static void Shock(Effect e)
    {
        // Appends, so Components that are already there are kept. The wave's colour is data for
        // the bending and not a tint, which is why the effect's own colours aren't used; fading it
        // out lets the picture settle again.
        e.Components += """<AttachPostEffect petype="PE_Dissort"/>""";
        e.Add(Once("wave", 0.7f) with
        {
            Layer = "dissort", At = new(0, 1, 0), Size = new(11),
            Sizes = [(0, 0.05f), (0.5f, 0.75f), (1, 1)],
            Colors = Fade(new(0.55f, 0.55f, 0), (0, 1), (0.5f, 0.8f), (1, 0)),
        });
    }

    /// <summary>Somebody leaves the world: a puff, and lights that rise.</summary>
    static void Passing(Effect e)
    {
        // The dust comes at 0.35 and the lights at 0.4, so they seem to rise out of the puff.
        // Three fifths of a pale grey are mixed into its colour.
        Dust(e, 9, 0.35f, Color.Lerp(e.Color, new(0.8f, 0.78f, 0.74f), 0.6f));
        e.Add(new("dot")
        {
            Loop = false, Duration = 0.7f, Delay = 0.4f, Rate = 34, Shape = EmitterShape.Ring, Radius = 0.45f, At = new(0, 0.2f, 0), Turn = Up,
            Life = new(0.7f, 1.3f), Speed = new(0, 0.3f), Size = new(0.07f, 0.16f), Gravity = -2.2f,
            Colors = Fade(e.Second, (0, 0), (0.25f, 1), (1, 0)),
        });
        // Rises by 1.4 * 0.9 = 1.26, from 0.5 to 1.76, and is faded out by the time it gets there.
        e.Add(Once("dot", 0.9f) with
        {
            Delay = 0.4f, At = new(0, 0.5f, 0), Turn = Up, Speed = new(1.4f), Size = new(0.7f),
            Sizes = [(0, 0.4f), (0.4f, 1), (1, 0.2f)],
            Colors = Fade(e.Color, (0, 0), (0.3f, 0.8f), (1, 0)),
        });
    }

    /// <summary>Follows what was picked up on its way to the player.</summary>
    static void Comet(Effect e)
    {
        // Must come before anything else is put into Components, because Trail overwrites them.
        // The two lights below loop and move along with the object, while the trail marks its way.
        Trail(e);
        e.Add(Always("dot", 2) with { Size = new(0.55f), Colors = Fade(e.Color, (0, 1)) });
        e.Add(Always("star", 2) with { Size = new(0.5f), Spin = new(300), Colors = Fade(e.Second, (0, 1)) });
    }

    /// <summary>Rays run from the middle of the screen over its edges. Windows measure in points.</summary>
    static void Flare(Effect e)
    {
        // Rays are born on a ring of 230 points, which leaves the middle of the screen free. The
        // fastest and longest-lived gets 1700 * 0.4 = 680 points further, to 910 from the middle.
        e.Add(new("streak")
        {
            Loop = false, Duration = 0.45f, Rate = 130, Shape = EmitterShape.Ring, Radius = 230,
            Look = ParticleLook.Stretched, Stretch = 0.16f, Life = new(0.22f, 0.4f), Speed = new(900, 1700), Size = new(8, 24),
            Colors = Fade(e.Second, (0, 0), (0.3f, 0.8f), (1, 0)),
        });
        e.Add(Once("ring", 0.5f) with
        {
            Size = new(1500),
            Sizes = [(0, 0.1f), (0.6f, 0.85f), (1, 1)],
            Colors = Fade(e.Color, (0, 0.9f), (0.5f, 0.5f), (1, 0)),
        });
        e.Add(Once("dot", 0.5f) with
        {
            Size = new(1300),
            Colors = Fade(e.Color, (0, 0), (0.15f, 0.5f), (1, 0)),
        });
    }

    /// <summary>Stars rise over the whole screen.</summary>
    static void Festive(Effect e)
    {
        // The stars start in a wide, low strip 300 points below the middle. They have no speed of
        // their own here, so it is the strong negative gravity that carries them up, faster and
        // faster.
        e.Add(new("star")
        {
            Loop = false, Duration = 1.1f, Rate = 45, Shape = EmitterShape.Box, Box = new(1000, 40, 1), At = new(0, -300, 0),
            Life = new(1.1f, 1.9f), Size = new(16, 46), Rotation = new(0, 360), Spin = new(-140, 140), Gravity = -330,
            Sizes = [(0, 0.2f), (0.3f, 1), (1, 0.3f)],
            Colors = Fade(Color.Lerp(e.Color, e.Second, 0.3f), (0, 0), (0.2f, 1), (0.7f, 0.8f), (1, 0)),
        });
        e.Add(Once("dot", 1.2f) with
        {
            At = new(0, -330, 0), Size = new(1500),
            Colors = Fade(e.Color, (0, 0), (0.3f, 0.5f), (1, 0)),
        });
    }
}
