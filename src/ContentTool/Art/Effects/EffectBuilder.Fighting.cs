/*
 * Writes the template text of fighting effects: flashes, blade cuts, bites, projectiles, beams and
 * things that hit or break the ground. The Kinds table leads from a kind to its method, which
 * appends emitters and raw tags to the Effect it is handed; that Effect is the state they share.
 * Flash and Dust are reused by several kinds, Cut serves Slash, and Head serves Bolt and Trace.
 * Stages follow one another through delays that match or come close to the life of an earlier
 * emitter, so such numbers must be changed together.
 */
using System.Numerics;
using Engine;
using static ContentTool.Emitter;

namespace ContentTool;

// Strikes and skills.
static partial class EffectBuilder
{
    /// <summary>A burst of light with sparks.</summary>
    static void Flash(Effect e, Vector3 at, float size, float delay = 0)
    {
        e.Add(Once("star", 0.22f) with
        {
            Delay = delay, At = at, Size = new(2 * size), Rotation = new(0, 90), Spin = new(80),
            Sizes = [(0, 0.35f), (0.25f, 1), (1, 0.7f)],
            Colors = Fade(Color.Lerp(e.Color, e.Second, 0.5f), (0, 1), (0.5f, 0.8f), (1, 0)),
        });
        e.Add(Once("ring", 0.28f) with
        {
            Delay = delay, At = at, Size = new(1.7f * size),
            Sizes = [(0, 0.25f), (1, 1)],
            Colors = Fade(e.Color, (0, 0.7f), (1, 0)),
        });
        // The Life range below sets how long the sparks last, hence the 0 for Once. Speed grows
        // with size but the sparks themselves don't: at size 1.25 they start at 3.125 to 7.5.
        e.Add(Once("dot", 0) with
        {
            Delay = delay, Burst = 14, Shape = EmitterShape.Sphere, Radius = 0.1f, At = at,
            Look = ParticleLook.Stretched, Stretch = 0.05f,
            Life = new(0.2f, 0.45f), Speed = new(2.5f * size, 6 * size), Size = new(0.08f, 0.15f), Gravity = 7,
            Speeds = [(0, 1), (1, 0.3f)],
            Colors = [(0, e.Second), (0.3f, e.Color), (1, e.Color.WithAlpha(0))],
        });
    }

    /// <summary>Between whoever is struck and the camera, so that the body doesn't hide it.</summary>
    static void Hit(Effect e)
    {
        // Add and AddRaw write to one text, so what Flash adds before the closing tag ends up
        // inside this object. The order of the three calls is the nesting.
        e.AddRaw("<object name=\"front\"> <SetEffectPos/> ");
        Flash(e, new(0, 0, 0.5f), 1);
        e.AddRaw("</object>");
    }

    /// <summary>
    /// The puffs come up from nothing to half strength, so they don't pop into view, and slow to a
    /// tenth of their speed as they swell. Callers whose effect has an impact pass its moment as
    /// the delay.
    /// </summary>
    static void Dust(Effect e, int count, float delay, Color color) =>
        e.Add(Once("smoke", 0) with
        {
            Covers = true, Delay = delay, Burst = count, Shape = EmitterShape.Ring, Radius = 0.25f, At = new(0, 0.2f, 0), Turn = Up,
            Life = new(0.4f, 0.8f), Speed = new(1, 2.2f), Size = new(0.5f, 0.9f), Rotation = new(0, 360), Spin = new(-60, 60),
            Speeds = [(0, 1), (1, 0.1f)],
            Sizes = [(0, 0.4f), (1, 1.3f)],
            Colors = Fade(color, (0, 0), (0.15f, 0.5f), (1, 0)),
        });

    /// <summary>The way of a blade before the attacker, at the height of the chest; "cross" is that of two.</summary>
    static void Slash(Effect e, ArtRule rule)
    {
        // A rule without a way gets "left". "cross" leaves before the switch because it takes two
        // cuts, while the switch yields the numbers for one and throws on an unknown way.
        string way = rule.Text("way", "left");
        if (way == "cross")
        {
            // 142 is 180 - 38, so the second cut mirrors the first and the two form an X.
            Cut(e, new(0, 0, 38), -700, 70);
            Cut(e, new(0, 0, 142), -700, 70);
            return;
        }
        // Spin and starting angle belong together: in the blade's life of 0.24, "left" runs from
        // 70 to 70 - 620 * 0.24 = -78.8, about evenly past the front, and "down" from -80 to 68.8.
        // "right" keeps the spin and turns the plane over instead, with 168 = 180 - 12.
        var (turn, spin, from) = way switch
        {
            "left" => (new Vector3(0, 0, 12), -620f, 70f), // from the right to the left
            "right" => (new Vector3(0, 0, 168), -620f, 70f),
            "down" => (new Vector3(0, 0, 90), 620f, -80f),
            _ => throw rule.Wrong($"There is no way \"{way}\" (left, right, down, cross)"),
        };
        Cut(e, turn, spin, from);
    }

    /// <summary>
    /// The three crescents share starting angle and spin, so the delay sets how far one lags: at a
    /// spin of 620, 0.05 is 31 degrees. The sparks have a delay of their own, which must move along
    /// with the 0.2 here.
    /// </summary>
    static void Cut(Effect e, Vector3 turn, float spin, float from)
    {
        // A blade of light with a bright edge before it and a weak one after it.
        foreach (var (size, light, color, delay) in new[] { (2.3f, 1f, e.Color, 0f), (2.05f, 0.9f, e.Second, 0.015f), (2.5f, 0.35f, e.Color, 0.05f) })
            e.Add(Once("slash", 0.24f) with
            {
                Mesh = "crescent", Delay = 0.2f + delay, At = new(0, 0.05f, 0.1f), Turn = turn,
                Size = new(size), Rotation = new(from), Spin = new(spin),
                Colors = Fade(color, (0, light), (0.55f, light), (1, 0)),
            });
        // Flows from 0.22 to 0.38, while the first blade is seen from 0.2 to 0.44, and gives about
        // 11 sparks. Adding Up to the turn lays the ring into the plane of the cut.
        e.Add(new("dot")
        {
            Loop = false, Duration = 0.16f, Delay = 0.22f, Rate = 70, Shape = EmitterShape.Ring, Radius = 1.4f, At = new(0, 0.05f, 0.5f), Turn = turn + Up,
            Look = ParticleLook.Stretched, Stretch = 0.06f, Life = new(0.15f, 0.35f), Speed = new(1, 3), Size = new(0.05f, 0.1f),
            Colors = Fade(e.Second, (0, 1), (1, 0)),
        });
    }

    /// <summary>Two rows of teeth close on the target.</summary>
    static void Bite(Effect e)
    {
        // Side 1 is the upper row, sent down by a turn of 90, and -1 the lower, sent up. The teeth
        // start 0.48 from the middle and cover 1.9 * 0.2 = 0.38, so the rows all but meet; the
        // flash comes at 0.17, just before they vanish.
        foreach (float side in new[] { 1f, -1f })
            for (int i = -1; i <= 1; i++)
                e.Add(Once("petal", 0.2f) with
                {
                    At = new(i * 0.26f, side * 0.48f, 0.2f), Turn = new(side * 90, 0, 0),
                    Speed = new(1.9f), Size = new(0.42f), Rotation = new(side > 0 ? 180 : 0),
                    Colors = Fade(e.Second, (0, 0.2f), (0.3f, 1), (0.9f, 1), (1, 0)),
                });
        Flash(e, new(0, 0, 0.2f), 0.7f, 0.17f);
    }

    static void FallingStar(Effect e)
    {
        // Head and star fly at height / fall = 17.5 and live for fall, so they reach the ground as
        // they vanish. Flash, wave and dust take fall as their delay; a number of their own would
        // part the impact from the landing.
        const float height = 5.6f, fall = 0.32f;
        var down = new Vector3(90, 0, 0);
        e.Add(Once("circle", 0.9f) with
        {
            Look = ParticleLook.Flat, At = new(0, 0.06f, 0), Size = new(1.9f), Spin = new(120),
            Sizes = [(0, 0.3f), (0.25f, 1), (1, 1.05f)],
            Colors = Fade(e.Color, (0, 0), (0.2f, 0.8f), (0.5f, 0.7f), (1, 0)),
        });
        e.Add(Once("dot", fall) with
        {
            At = new(0, height, 0), Turn = down, Speed = new(height / fall), Size = new(0.75f), Look = ParticleLook.Stretched, Stretch = 0.14f,
            Colors = Fade(e.Color, (0, 0.4f), (0.3f, 1), (1, 1)),
        });
        e.Add(Once("star", fall) with
        {
            At = new(0, height, 0), Turn = down, Speed = new(height / fall), Size = new(1.2f), Spin = new(500),
            Colors = Fade(e.Second, (0, 0.5f), (1, 1)),
        });
        Flash(e, new(0, 0.3f, 0), 1.25f, fall);
        e.Add(Once("wave", 0.45f) with
        {
            Look = ParticleLook.Flat, Delay = fall, At = new(0, 0.08f, 0), Size = new(3),
            Sizes = [(0, 0.1f), (0.5f, 0.8f), (1, 1)],
            Colors = Fade(e.Color, (0, 1), (1, 0)),
        });
        Dust(e, 8, fall, new Color(0.75f, 0.7f, 0.62f));
    }

    /// <summary>Stone or ice breaks out of the ground.</summary>
    static void Spike(Effect e)
    {
        (float X, float Z, float Size, float Lean, float Delay)[] shards =
        [
            (0, 0, 1.5f, 0, 0), (0.3f, 0.12f, 1, -18, 0.04f), (-0.28f, -0.08f, 0.9f, 16, 0.06f), (0.05f, -0.3f, 0.7f, 6, 0.08f),
        ];
        // A shard shoots up past its size to 1.12, settles at 1, stands until three quarters of
        // its life and shrinks away. The delays let the big one in the middle come first, and the
        // two at its sides lean away from it.
        foreach (var (x, z, size, lean, delay) in shards)
            e.Add(Once("solid", 0.95f) with
            {
                Mesh = "shard", Delay = delay, At = new(x, 0, z), Turn = new(lean * 0.5f, 0, lean), Size = new(size), Rotation = new(0, 360),
                Sizes = [(0, 0.05f), (0.1f, 1.12f), (0.16f, 1), (0.75f, 1), (1, 0.02f)],
                Colors = [(0, Color.Lerp(e.Color, e.Second, 0.3f)), (1, e.Color)],
            });
        e.Add(Once("wave", 0.4f) with
        {
            Look = ParticleLook.Flat, At = new(0, 0.07f, 0), Size = new(1.9f),
            Sizes = [(0, 0.2f), (1, 1)],
            Colors = Fade(e.Second, (0, 0.9f), (1, 0)),
        });
        Dust(e, 7, 0, Color.Lerp(e.Color, new(0.7f, 0.65f, 0.55f), 0.7f));
    }

    /// <summary>
    /// A projectile: "Fly" shows its head and its tail, "Hit" a flash, "Death" nothing more. It runs along the ground, and what is seen of it at
    /// the height of the chest: the client steers for its target's feet.
    /// </summary>
    static void Bolt(Effect e, ArtRule rule)
    {
        // Emitters are scaled by the effect's size, so the height is divided by it beforehand: up
        // 1 at size 2 gives 0.5, which is drawn at 1 again. Size must not be 0 here.
        var up = new Vector3(0, rule.Number("up", 1) / e.Size, 0);
        // Head and flash need texts of their own because they go into separate objects. Nothing
        // but their text is taken over below, so Components set on them would be lost.
        var head = new Effect(e.Color, e.Second, e.Size, Shared);
        Head(head, rule.Text("form", "light"), up);
        head.Add(new("dot")
        {
            StaysBehind = true, Rate = 55, Shape = EmitterShape.Sphere, Radius = 0.08f, At = up,
            Life = new(0.2f, 0.4f), Speed = new(0, 0.5f), Size = new(0.12f, 0.34f),
            Sizes = [(0, 1), (1, 0)],
            Colors = Fade(e.Color, (0, 0.9f), (1, 0)),
        });
        var hit = new Effect(e.Color, e.Second, e.Size, Shared);
        Flash(hit, up, 1.1f);
        e.Components = $"""<Animator Graph="@{Shared}projectile.animator"/> <BoxShape Size="0.5,0.5,0.5" Trigger="true"/>""";
        // The interpolation turns both into text here, so their emitters must have been added
        // before. "hit" starts inactive, which keeps the flash from showing at the launch.
        e.AddRaw($"""<object name="fly">{head}</object> <object name="hit" active="false">{hit}</object>""");
    }

    /// <summary>What flies ahead, its point to the front.</summary>
    static void Head(Effect e, string form, Vector3 at)
    {
        if (form == "light")
        {
            e.Add(Always("dot", 4) with { At = at, Size = new(0.95f), Colors = Fade(e.Color, (0, 1)) });
            e.Add(Always("star", 4) with { At = at, Size = new(1.1f), Spin = new(360), Colors = Fade(e.Second, (0, 1)) });
            return;
        }
        // A weaker glow than that of "light", since a mesh comes on top. Apart from "moon", the
        // form itself is the name of the mesh, so a new form needs a mesh of that name and no new
        // case.
        e.Add(Always("dot", 4) with { At = at, Size = new(0.8f), Colors = Fade(e.Color, (0, 0.7f)) });
        if (form == "moon")
            // Spins flat, like a thrown blade.
            foreach (var (size, color) in new[] { (1.5f, e.Color), (1.25f, e.Second) })
                e.Add(Always("slash", 4) with { Mesh = "crescent", At = at, Turn = new(0, 0, 12), Size = new(size), Spin = new(-1300), Colors = Fade(color, (0, 1)) });
        else
            e.Add(Always("solid", 4) with
            {
                Mesh = form, At = at, Size = new(form == "shield" ? 0.95f : 1.15f), Spin = new(form == "shield" ? 900 : 0),
                Colors = [(0, Color.Lerp(e.Color, e.Second, 0.4f))],
            });
    }

    static void Trace(Effect e, ArtRule rule)
    {
        // No head is drawn if the rule gives no form or an empty one. Where the form is missing
        // altogether, the star at the end takes its place.
        if (rule.Text("form") is { Length: > 0 } form) Head(e, form, default);
        e.Add(new("dot")
        {
            StaysBehind = true, Rate = 90, Life = new(0.25f, 0.35f), Size = new(0.4f),
            Sizes = [(0, 1), (1, 0.1f)],
            Colors = Fade(e.Color, (0, 1), (1, 0)),
        });
        if (!rule.Has("form")) e.Add(Always("star", 3) with { Size = new(0.9f), Spin = new(400), Colors = Fade(e.Second, (0, 1)) });
    }

    /// <summary>Runs one unit to the front; whoever shows it draws it out.</summary>
    static void Beam(Effect e)
    {
        // Raw text isn't scaled by the effect's size as emitters are, so the mesh keeps its
        // length. The stars make up for their scaling: at size 2 the far one is written at 0.5 and
        // lands at 1.
        e.AddRaw($"""<object name="beam"> <MeshRenderer Mesh="@{Shared}beam.mesh" SharedMaterial="@{Shared}beam_add.mat"/> </object>""");
        // Its ends stay one unit apart, however large the effect is.
        foreach (float end in new[] { 0f, 1f })
            e.Add(Always("star", 0.12f) with
            {
                At = new(0, 0, end / e.Size), Size = new(0.8f, 1.4f), Rotation = new(0, 90),
                Colors = Fade(e.Color, (0, 1), (1, 0.6f)),
            });
    }

    /// <summary>
    /// Both rings start below the origin, which lies inside the body, and negative gravity lifts
    /// them. They end by themselves: the last wisp is gone by 0.8 + 0.7 = 1.5, the last dot by 1.8.
    /// </summary>
    static void Haste(Effect e)
    {
        e.Add(new("wisp")
        {
            Loop = false, Duration = 0.8f, Rate = 46, Shape = EmitterShape.Ring, Radius = 0.5f, At = new(0, -0.5f, 0), Turn = Up,
            Look = ParticleLook.Upright, Life = new(0.4f, 0.7f), Size = new(0.8f, 1.5f), Gravity = -4,
            Colors = Fade(e.Color, (0, 0), (0.3f, 1), (1, 0)),
        });
        e.Add(new("dot")
        {
            Loop = false, Duration = 0.9f, Rate = 40, Shape = EmitterShape.Ring, Radius = 0.45f, At = new(0, -0.7f, 0), Turn = Up,
            Life = new(0.5f, 0.9f), Speed = new(0, 0.3f), Size = new(0.06f, 0.13f), Gravity = -3,
            Colors = Fade(e.Second, (0, 1), (1, 0)),
        });
    }

    /// <summary>A circle that opens on the ground.</summary>
    static void Floor(Effect e)
    {
        e.Add(Once("circle", 1) with
        {
            Look = ParticleLook.Flat, At = new(0, 0.06f, 0), Size = new(2.4f), Spin = new(140),
            Sizes = [(0, 0.1f), (0.25f, 1), (1, 1.1f)],
            Colors = Fade(e.Color, (0, 0), (0.2f, 1), (0.6f, 0.8f), (1, 0)),
        });
        e.Add(Once("wave", 0.5f) with
        {
            Look = ParticleLook.Flat, At = new(0, 0.07f, 0), Size = new(2.8f),
            Sizes = [(0, 0.1f), (1, 1)],
            Colors = Fade(e.Second, (0, 0.7f), (1, 0)),
        });
    }
}
