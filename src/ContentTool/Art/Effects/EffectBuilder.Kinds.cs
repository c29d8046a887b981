/*
 * Maps the name of a kind to the method that builds it, and builds the kinds for level-ups, loot,
 * signs, movement, scenery and windows. A method gets the Effect to fill and, where the kind can
 * be varied, the rule to read its options from. Emitters go into the effect's text through Add,
 * while what belongs on the effect's own object goes into Components. Where the origin lies
 * differs by kind: on the ground for some, inside a body for others, and kinds for windows measure
 * in points, so heights and sizes can't be carried from one to another unchecked.
 */
using System.Numerics;
using Engine;
using static ContentTool.Emitter;

namespace ContentTool;

// All kinds, and what makes those that are not about fighting: marks, lights and traces of whoever moves.
static partial class EffectBuilder
{
    /// <summary>
    /// Methods that read options stand here directly; the others are wrapped in a lambda that drops
    /// the rule. A new kind needs its method and an entry here. A name entered twice would raise no
    /// error, because the later entry replaces the earlier one. The keys are case-sensitive, and
    /// going through the table gives them in sorted order.
    /// </summary>
    static readonly SortedDictionary<string, Action<Effect, ArtRule>> Kinds = new()
    {
        ["hit"] = (e, _) => Hit(e),
        ["slash"] = Slash,
        ["bite"] = (e, _) => Bite(e),
        ["star"] = (e, _) => FallingStar(e),
        ["spike"] = (e, _) => Spike(e),
        ["bolt"] = Bolt,
        ["trace"] = Trace,
        ["beam"] = (e, _) => Beam(e),
        ["haste"] = (e, _) => Haste(e),
        ["floor"] = (e, _) => Floor(e),
        ["levelup"] = (e, _) => LevelUp(e),
        ["blink"] = (e, _) => Blink(e),
        ["dash"] = (e, _) => Dash(e),
        ["land"] = (e, _) => Land(e),
        ["selection"] = (e, _) => Selection(e),
        ["loot"] = Loot,
        ["mark"] = Mark,
        ["stage"] = Stage,
        ["drift"] = Drift,
        ["aura"] = (e, _) => Aura(e),
        ["hooves"] = (e, _) => Hooves(e),
        ["veil"] = (e, _) => Veil(e),
        ["spray"] = (e, _) => Spray(e),
        ["trail"] = (e, _) => Trail(e),
        ["cell"] = (e, _) => Cell(e),
        ["shine"] = (e, _) => Shine(e),
        ["pop"] = (e, _) => Pop(e),
        ["drop"] = Drop,
        ["rift"] = (e, _) => Rift(e),
        ["flame"] = (e, _) => Flame(e),
        ["pillar"] = (e, _) => Pillar(e),
        ["whirl"] = (e, _) => Whirl(e),
        ["nova"] = Nova,
        ["shock"] = (e, _) => Shock(e),
        ["comet"] = (e, _) => Comet(e),
        ["passing"] = (e, _) => Passing(e),
        ["flare"] = (e, _) => Flare(e),
        ["festive"] = (e, _) => Festive(e),
        ["cheer"] = (e, _) => Cheer(e),
    };

    /// <summary>Turns an emitter's way from the front to the top.</summary>
    static readonly Vector3 Up = new(-90, 0, 0);

    static void LevelUp(Effect e)
    {
        // The origin is inside the body here, so the ground lies at about -0.78 and what is flat
        // gets a negative height. The wave sits 0.02 higher than the circle, which keeps the two
        // out of one plane.
        e.Add(Once("circle", 1.8f) with
        {
            Look = ParticleLook.Flat, At = new(0, -0.78f, 0), Size = new(2.6f), Spin = new(90),
            Sizes = [(0, 0.1f), (0.15f, 1), (1, 1.1f)],
            Colors = Fade(e.Color, (0, 0), (0.1f, 1), (0.7f, 0.9f), (1, 0)),
        });
        // An upright picture is placed by its middle: 0.75 less half of 3.2 puts its foot at
        // -0.85, just below the circle. Height and size must change together.
        e.Add(Once("column", 1.5f) with
        {
            Look = ParticleLook.Upright, At = new(0, 0.75f, 0), Size = new(3.2f),
            Sizes = [(0, 0.2f), (0.12f, 1), (1, 1.1f)],
            Colors = Fade(e.Color, (0, 0), (0.12f, 0.9f), (0.6f, 0.6f), (1, 0)),
        });
        e.Add(Once("wave", 0.6f) with
        {
            Look = ParticleLook.Flat, Delay = 0.1f, At = new(0, -0.76f, 0), Size = new(4.4f),
            Sizes = [(0, 0.1f), (1, 1)],
            Colors = Fade(e.Second, (0, 1), (1, 0)),
        });
        // Gives about 26 stars in its one unit of time. They have hardly any speed and rise
        // through negative gravity; the last are gone by 1 + 1.1 = 2.1, which makes them the
        // longest part of the effect.
        e.Add(new("star")
        {
            Loop = false, Duration = 1, Rate = 26, Shape = EmitterShape.Ring, Radius = 0.7f, At = new(0, -0.7f, 0), Turn = Up,
            Life = new(0.6f, 1.1f), Speed = new(0, 0.2f), Size = new(0.18f, 0.4f), Spin = new(-200, 200), Gravity = -3.4f,
            Colors = Fade(e.Second, (0, 0), (0.2f, 1), (1, 0)),
        });
        Flash(e, new(0, 0.2f, 0), 1.5f);
    }

    static void Blink(Effect e)
    {
        // Column and ring both shrink, the reverse of most effects here, so the light seems to
        // close in on the spot. The foot of the column is at 1.4 - 1.5 = -0.1, a little below the
        // ground.
        e.Add(Once("column", 0.55f) with
        {
            Look = ParticleLook.Upright, At = new(0, 1.4f, 0), Size = new(3),
            Sizes = [(0, 1.2f), (0.3f, 0.9f), (1, 0.3f)],
            Colors = Fade(e.Color, (0, 1), (0.5f, 0.8f), (1, 0)),
        });
        e.Add(Once("ring", 0.5f) with
        {
            Look = ParticleLook.Flat, At = new(0, 0.06f, 0), Size = new(2.4f),
            Sizes = [(0, 1), (1, 0.1f)],
            Colors = Fade(e.Second, (0, 0.2f), (0.5f, 1), (1, 0)),
        });
        // The turn stands the box on end, so its third side, 1.6, becomes the height. Around a
        // middle of 0.8 it fills the space from the ground to 1.6, about as tall as a body.
        e.Add(new("dot")
        {
            Loop = false, Duration = 0.3f, Rate = 60, Shape = EmitterShape.Box, Box = new(0.7f, 0.7f, 1.6f), At = new(0, 0.8f, 0), Turn = Up,
            Life = new(0.3f, 0.6f), Speed = new(1, 3), Size = new(0.06f, 0.14f),
            Colors = Fade(e.Second, (0, 1), (1, 0)),
        });
    }

    static void Dash(Effect e)
    {
        // Both emitters run for as long as the effect is there, with no end of their own. The turn
        // by 180 sends the streaks backwards, and StaysBehind leaves them where they arose instead
        // of dragging them along with the runner.
        e.Add(new("streak")
        {
            StaysBehind = true, Rate = 34, Shape = EmitterShape.Box, Box = new(0.8f, 1.4f, 0.3f), At = new(0, 0.9f, 0), Turn = new(0, 180, 0),
            Look = ParticleLook.Stretched, Stretch = 0.14f, Life = new(0.18f, 0.32f), Speed = new(3, 6), Size = new(0.1f, 0.2f),
            Colors = Fade(e.Color, (0, 0.9f), (1, 0)),
        });
        e.Add(new("smoke")
        {
            Covers = true, StaysBehind = true, Rate = 18, At = new(0, 0.15f, 0), Turn = Up,
            Life = new(0.3f, 0.6f), Speed = new(0.2f, 0.6f), Size = new(0.4f, 0.7f), Rotation = new(0, 360),
            Sizes = [(0, 0.5f), (1, 1.4f)],
            Colors = Fade(new(0.85f, 0.82f, 0.75f), (0, 0.35f), (1, 0)),
        });
    }

    /// <summary>
    /// Neither part has a delay, because the effect is started at the moment of landing itself.
    /// Here the origin is on the ground, so the wave lies just above 0.
    /// </summary>
    static void Land(Effect e)
    {
        // It lies below the player for good and plays again at each landing.
        e.Components = "<ParticleEffectCom/>";
        e.Add(Once("wave", 0.35f) with
        {
            Look = ParticleLook.Flat, At = new(0, 0.07f, 0), Size = new(2.2f),
            Sizes = [(0, 0.2f), (1, 1)],
            Colors = Fade(e.Color, (0, 0.8f), (1, 0)),
        });
        Dust(e, 12, 0, new(0.86f, 0.8f, 0.68f));
    }

    /// <summary>Turns on the ground below whoever is selected.</summary>
    static void Selection(Effect e)
    {
        // A life of 4 at a spin of 90 makes exactly one whole turn, so the sign starts again where
        // it ended. Changing one number without the other makes it jump.
        e.Add(Always("select", 4) with
        {
            // Light added to bright ground would be pale.
            Covers = true, Look = ParticleLook.Flat, At = new(0, 0.07f, 0), Size = new(2), Spin = new(90),
            Colors = Fade(e.Color, (0, 1)),
        });
        // Closes in from 1.75 * 1.15, about 2.01, to 1.225 and then starts again from outside. It
        // is invisible at both ends of its life, which hides that leap.
        e.Add(Always("ring", 1.2f) with
        {
            Covers = true, Look = ParticleLook.Flat, At = new(0, 0.08f, 0), Size = new(1.75f),
            Sizes = [(0, 1.15f), (1, 0.7f)],
            Colors = Fade(e.Color, (0, 0), (0.4f, 0.7f), (1, 0)),
        });
    }

    static void Loot(Effect e, ArtRule rule)
    {
        // The curves for size and light end on the values they begin with, so the pulse repeats
        // without a jerk. The ground is at about -0.93 here, since the origin lies above it.
        e.Add(Always("dot", 2) with
        {
            Look = ParticleLook.Flat, At = new(0, -0.93f, 0), Size = new(1.3f),
            Sizes = [(0, 0.9f), (0.5f, 1.1f), (1, 0.9f)],
            Colors = Fade(e.Color, (0, 0.7f), (0.5f, 1), (1, 0.7f)),
        });
        e.Add(new("dot")
        {
            Rate = 9, Shape = EmitterShape.Ring, Radius = 0.3f, At = new(0, -0.9f, 0), Turn = Up,
            Life = new(0.8f, 1.4f), Size = new(0.05f, 0.11f), Gravity = -0.9f, SeenWithin = 11,
            Colors = Fade(e.Second, (0, 0), (0.3f, 1), (1, 0)),
        });
        // The column needs exactly "yes"; a missing option or another word leaves it out. What is
        // meant for loot of either sort has to be added above this line.
        if (rule.Text("column") != "yes") return;
        e.Add(Always("column", 2) with
        {
            Look = ParticleLook.Upright, At = new(0, 0.15f, 0), Size = new(2.2f),
            Colors = Fade(e.Color, (0, 0.5f), (0.5f, 0.75f), (1, 0.5f)),
        });
    }

    /// <summary>A sign over somebody's head, with a small light behind it.</summary>
    static void Mark(Effect e, ArtRule rule)
    {
        e.Add(Always("dot", 1.6f) with
        {
            At = new(0, -0.2f, 0),
            Sizes = [(0, 0.65f), (0.5f, 0.8f), (1, 0.65f)],
            Colors = Fade(e.Color, (0, 0.4f), (0.5f, 0.6f), (1, 0.4f)),
        });
        // The rule may name another picture, with "mark1" as the fallback. No colours are given,
        // so the effect's own don't tint the sign. It shares the life of 1.6 with the light behind
        // it, which keeps the two pulses in step.
        e.Add(Always(rule.Text("sign", "mark1"), 1.6f) with
        {
            Covers = true, At = new(0, -0.2f, 0), Size = new(0.5f),
            Sizes = [(0, 1), (0.5f, 1.12f), (1, 1)],
        });
    }

    /// <summary>The entrance of a role: a circle, light from below, and what suits the job.</summary>
    static void Stage(Effect e, ArtRule rule)
    {
        // The parts start close together but not at once: the circle at 0.3, dust at 0.32, wave
        // and column at 0.34, the flakes at 0.35. To shift the entrance, move these delays by the
        // same amount.
        e.Add(Once("circle", 2.6f) with
        {
            Look = ParticleLook.Flat, Delay = 0.3f, At = new(0, 0.05f, 0), Size = new(3.2f), Spin = new(50),
            Sizes = [(0, 0.1f), (0.12f, 1), (1, 1.05f)],
            Colors = Fade(e.Color, (0, 0), (0.1f, 1), (0.8f, 0.8f), (1, 0)),
        });
        e.Add(Once("wave", 0.6f) with
        {
            Look = ParticleLook.Flat, Delay = 0.34f, At = new(0, 0.06f, 0), Size = new(6),
            Sizes = [(0, 0.05f), (1, 1)],
            Colors = Fade(e.Second, (0, 1), (1, 0)),
        });
        e.Add(Once("column", 1.1f) with
        {
            Look = ParticleLook.Upright, Delay = 0.34f, At = new(0, 1.95f, 0), Size = new(4),
            Sizes = [(0, 0.3f), (0.15f, 1), (1, 1)],
            Colors = Fade(e.Color, (0, 0), (0.15f, 0.8f), (1, 0)),
        });
        // The rule picks the picture of the flakes. About 66 of them arise in 2.2, and the last
        // fades by 0.35 + 2.2 + 1.8 = 4.35, long after the circle, which ends at 2.9.
        e.Add(new(rule.Text("flakes", "star"))
        {
            Loop = false, Duration = 2.2f, Delay = 0.35f, Rate = 30, Shape = EmitterShape.Ring, Radius = 1.1f, At = new(0, 0.1f, 0), Turn = Up,
            Life = new(0.9f, 1.8f), Speed = new(0, 0.5f), Size = new(0.12f, 0.3f), Rotation = new(0, 360), Spin = new(-160, 160), Gravity = -1.4f,
            Colors = Fade(Color.Lerp(e.Color, e.Second, 0.4f), (0, 0), (0.2f, 1), (1, 0)),
        });
        Dust(e, 12, 0.32f, new(0.8f, 0.78f, 0.74f));
    }

    /// <summary>Lights or petals that pass through the air for as long as it is there.</summary>
    static void Drift(Effect e, ArtRule rule) =>
        e.Add(new(rule.Text("flakes", "dot"))
        {
            Rate = rule.Number("rate", 14), Shape = EmitterShape.Box, Box = new(9, 4, 5), At = new(0, 2, 2), Turn = new(0, 70, 0),
            Life = new(3, 6), Speed = new(0.2f, 0.7f), Size = new(0.05f, 0.14f), Rotation = new(0, 360), Spin = new(-90, 90), Gravity = 0.03f,
            Colors = Fade(e.Color, (0, 0), (0.2f, 0.9f), (0.8f, 0.9f), (1, 0)),
        });

    /// <summary>Surrounds a body.</summary>
    static void Aura(Effect e)
    {
        // Six at a spin of 60 is one whole turn, and the light is the same throughout, so the loop
        // shows no seam.
        e.Add(Always("circle", 6) with
        {
            Look = ParticleLook.Flat, At = new(0, 0.06f, 0), Size = new(1.8f), Spin = new(60),
            Colors = Fade(e.Color, (0, 0.75f)),
        });
        e.Add(new("dot")
        {
            Rate = 14, Shape = EmitterShape.Ring, Radius = 0.6f, At = new(0, 0.05f, 0), Turn = Up,
            Life = new(0.8f, 1.5f), Size = new(0.06f, 0.13f), Gravity = -1.6f,
            Colors = Fade(e.Second, (0, 0), (0.3f, 1), (1, 0)),
        });
    }

    /// <summary>What a running mount leaves on its way: dust, and petals that whirl up.</summary>
    static void Hooves(Effect e)
    {
        // The petals take the first colour and the dust the second, so a rule can tint them apart.
        // StaysBehind keeps both on the way behind the mount.
        e.Add(new("petal")
        {
            Covers = true, StaysBehind = true, Rate = 16, Shape = EmitterShape.Ring, Radius = 0.4f, At = new(0, 0.15f, 0), Turn = Up,
            Life = new(0.7f, 1.3f), Speed = new(0.2f, 0.6f), Size = new(0.1f, 0.18f), Rotation = new(0, 360), Spin = new(-200, 200), Gravity = -0.4f,
            Colors = Fade(e.Color, (0, 1), (0.7f, 1), (1, 0)),
        });
        e.Add(new("smoke")
        {
            Covers = true, StaysBehind = true, Rate = 9, Shape = EmitterShape.Ring, Radius = 0.25f, At = new(0, 0.1f, 0), Turn = Up,
            Life = new(0.5f, 0.9f), Speed = new(0.05f, 0.2f), Size = new(0.35f, 0.6f), Rotation = new(0, 360), Gravity = -0.1f,
            Sizes = [(0, 0.5f), (1, 1.2f)], Colors = Fade(e.Second, (0, 0.35f), (1, 0)),
        });
    }

    /// <summary>Mist that covers the whole screen for a moment, and then is gone.</summary>
    static void Veil(Effect e)
    {
        // NeedDestroy asks for the object to be removed once it has played, whereas the landing
        // effect leaves it out because it is played again. This assignment replaces whatever
        // Components held before.
        e.Components = """<ParticleEffectCom NeedDestroy="true"/>""";
        e.Add(Once("dot", 1.6f) with
        {
            Covers = true, Layer = "PopUI", Size = new(4200),
            Colors = Fade(e.Color, (0, 1), (0.3f, 0.9f), (1, 0)),
        });
        // The 26 puffs come in one burst over an area of 1400 by 700 points. They may last 1.8
        // against the 1.6 of the plain cover, so the mist breaks up into shreds at the end.
        e.Add(new("smoke")
        {
            Covers = true, Layer = "PopUI", Loop = false, Duration = 0.1f, Burst = 26, Shape = EmitterShape.Box, Box = new(1400, 700, 1),
            Life = new(1.1f, 1.8f), Speed = new(20, 60), Size = new(380, 620), Rotation = new(0, 360), Spin = new(-12, 12),
            Colors = Fade(e.Second, (0, 0.9f), (0.4f, 0.7f), (1, 0)),
        });
    }

    /// <summary>Foam that a bow throws up, for as long as it lasts.</summary>
    static void Spray(Effect e)
    {
        e.Add(new("smoke")
        {
            Covers = true, StaysBehind = true, Rate = 34, Shape = EmitterShape.Ring, Radius = 0.5f, Turn = Up,
            Life = new(0.4f, 0.8f), Speed = new(0.5f, 1.4f), Size = new(0.5f, 1), Rotation = new(0, 360), Gravity = 0.3f,
            Sizes = [(0, 0.5f), (1, 1.3f)], Colors = Fade(e.Color, (0, 0.75f), (1, 0)),
        });
        // Drops leave in a wide cone and are pulled down, while the foam above them hangs near its
        // ring. At a rate of 60 and a life of 0.8 at most, up to about 48 are in the air.
        e.Add(new("dot")
        {
            Covers = true, StaysBehind = true, Rate = 60, Shape = EmitterShape.Cone, Angle = 50, Radius = 0.4f, Turn = Up,
            Life = new(0.4f, 0.8f), Speed = new(2, 4), Size = new(0.08f, 0.18f), Gravity = 1,
            Colors = Fade(e.Second, (0, 1), (0.7f, 1), (1, 0)),
        });
    }

    /// <summary>
    /// Adds no emitter: the trail is a component on the effect's own object. Emitters are scaled
    /// when they are written but this text isn't, so the width is multiplied by the size here; size
    /// 1.5 gives 0.3. It runs out to width 0 and to the second colour without any opacity. The
    /// assignment replaces earlier Components, so call it before adding others.
    /// </summary>
    static void Trail(Effect e) =>
        e.Components = $"""
            <Trail SharedMaterial="@{Shared}beam_add.mat" Time="0.35" StartWidth="{0.2f * e.Size:0.####}" EndWidth="0"
              StartColor="#{e.Color.ToHex()}" EndColor="#{e.Second.WithAlpha(0).ToHex()}"/>
            """;

    /// <summary>Light that runs about the edge of an item's cell. Windows measure in points.</summary>
    static void Cell(Effect e)
    {
        // Begins and ends at the same size and light, so the breathing repeats without a jerk. It
        // swells from about 85 points to 98 and back.
        e.Add(Always("dot", 1.4f) with
        {
            Size = new(92),
            Sizes = [(0, 0.92f), (0.5f, 1.06f), (1, 0.92f)],
            Colors = Fade(e.Color, (0, 0.3f), (0.5f, 0.55f), (1, 0.3f)),
        });
        // The light stays at full strength; the stars come and go by growing from 0 and shrinking
        // back to it. At a rate of 3 there are seldom more than two or three at a time.
        e.Add(new("star")
        {
            Rate = 3, Shape = EmitterShape.Box, Box = new(58, 58, 1), Life = new(0.5f, 0.9f), Size = new(14, 26), Spin = new(-120, 120),
            Sizes = [(0, 0), (0.5f, 1), (1, 0)],
            Colors = Fade(e.Second, (0, 1)),
        });
    }

    /// <summary>Stars fly out of a window's part, once.</summary>
    static void Cheer(Effect e)
    {
        e.Add(Once("ring", 0.5f) with
        {
            Size = new(170),
            Sizes = [(0, 0.1f), (1, 1)],
            Colors = Fade(e.Color, (0, 1), (1, 0)),
        });
        e.Add(Once("dot", 0.35f) with
        {
            Size = new(130),
            Sizes = [(0, 0.5f), (0.3f, 1), (1, 0.6f)],
            Colors = Fade(e.Color, (0, 0.9f), (1, 0)),
        });
        // Life is given as a range below, hence the 0 for Once. The stars lose four fifths of
        // their speed while the gravity of 90, in points like the rest, pulls them down, so they
        // fly out and then sink.
        e.Add(Once("star", 0) with
        {
            Burst = 16, Shape = EmitterShape.Ring, Radius = 12, Life = new(0.5f, 0.9f), Speed = new(60, 150), Size = new(18, 36), Spin = new(-200, 200), Gravity = 90,
            Speeds = [(0, 1), (1, 0.2f)],
            Colors = Fade(e.Second, (0, 1), (0.6f, 1), (1, 0)),
        });
    }

    /// <summary>Calls the eye to a button.</summary>
    static void Shine(Effect e)
    {
        // Opens from about 67 points to 108 and is invisible at both ends of its life, so the leap
        // back to the small size can't be seen.
        e.Add(Always("ring", 1) with
        {
            Size = new(96),
            Sizes = [(0, 0.7f), (1, 1.12f)],
            Colors = Fade(e.Color, (0, 0), (0.3f, 0.9f), (1, 0)),
        });
        e.Add(new("star")
        {
            Rate = 5, Shape = EmitterShape.Ring, Radius = 34, Life = new(0.4f, 0.8f), Speed = new(0, 8), Size = new(14, 28), Spin = new(-150, 150),
            Sizes = [(0, 0), (0.4f, 1), (1, 0)],
            Colors = Fade(e.Second, (0, 1)),
        });
    }

    /// <summary>Light that breaks out of a button once.</summary>
    static void Pop(Effect e)
    {
        // The ring grows from 48 points to 115 and outlasts the glow by 0.1, so the last thing
        // seen is a thin edge that leaves the button.
        e.Add(Once("ring", 0.35f) with
        {
            Size = new(96),
            Sizes = [(0, 0.5f), (1, 1.2f)],
            Colors = Fade(e.Color, (0, 1), (1, 0)),
        });
        e.Add(Once("dot", 0.25f) with
        {
            Size = new(80),
            Sizes = [(0, 0.8f), (1, 1.1f)],
            Colors = Fade(e.Second, (0, 0.7f), (1, 0)),
        });
    }
}
