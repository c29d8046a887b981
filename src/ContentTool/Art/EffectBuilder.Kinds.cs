/*
 * Describes what each kind of effect looks like, as emitters written in template text. Build finds
 * a method in Kinds by the rule's second word and hands it an Effect with the colours and size of
 * the rule; the method appends emitters to it or sets its Components. Flash and Dust are shared
 * pieces that the other methods time with a delay, so that they meet the moment of impact. Places
 * are passed unscaled because Add multiplies them by the size, while lengths in the attributes
 * must be scaled here, by e.Length or by e.Size.
 */
using System.Numerics;
using Engine;

namespace ContentTool;

static partial class EffectBuilder
{
    /// <summary>
    /// Turns an emitter's forward axis, +z, to point upward; FallingStar uses the opposite turn of
    /// 90 to send its star down.
    /// </summary>
    static readonly Vector3 Up = new(-90, 0, 0);

    /// <summary>
    /// The keys are the words that a rule may use as its kind. Build prints them in its error for
    /// an unknown kind, and the sorted dictionary keeps that list in order.
    /// </summary>
    static readonly SortedDictionary<string, Action<Effect, ArtRule>> Kinds = new()
    {
        ["hit"] = (e, _) => Flash(e, default, 1),
        ["slash"] = Slash,
        ["bite"] = Bite,
        ["star"] = FallingStar,
        ["spike"] = Spike,
        ["bolt"] = Bolt,
        ["trace"] = Trace,
        ["beam"] = BeamOf,
        ["haste"] = Haste,
        ["floor"] = Floor,
        ["levelup"] = LevelUp,
        ["blink"] = Blink,
        ["dash"] = Dash,
        ["land"] = Land,
        ["selection"] = Selection,
        ["loot"] = Loot,
        ["mark"] = Mark,
        ["stage"] = Stage,
        ["drift"] = Drift,
        ["aura"] = Aura,
        ["trail"] = Trail,
        ["cell"] = Cell,
        ["shine"] = Shine,
    };

    /// <summary>A burst of light with sparks.</summary>
    static void Flash(Effect e, Vector3 at, float size, float delay = 0)
    {
        // The same delay goes into all three emitters, so that star, ring and sparks start
        // together.
        var wait = $" StartDelay=\"{N(delay)}\"";
        // Both factors count: with size 1.25 in an effect of size 1.4 the star measures 2 * 1.25 *
        // 1.4 = 3.5. The sparks write their attributes out instead of using Once, because Once
        // fixes the shape to a point and the speed to zero.
        e.Add("star", $"{Once}{wait} Life=\"0.22,0.22\" Size=\"{e.Length(2 * size)}\" Rotation=\"0,90\" Spin=\"80,80\"", Burst(1) + Sizes((0, 0.35f), (0.25f, 1), (1, 0.7f)) + Fade(Color.Lerp(e.Color, e.Second, 0.5f), (0, 1), (0.5f, 0.8f), (1, 0)), at)
            .Add("ring", $"{Once}{wait} Life=\"0.28,0.28\" Size=\"{e.Length(1.7f * size)}\"", Burst(1) + Sizes((0, 0.25f), (1, 1)) + Fade(e.Color, (0, 0.7f), (1, 0)), at)
            .Add("dot", $"Loop=\"false\" Duration=\"0.1\" Rate=\"0\"{wait} Shape=\"Sphere\" Radius=\"0.1\" Look=\"Stretched\" Stretch=\"0.05\" Life=\"0.2,0.45\" Speed=\"{e.Length(2.5f * size, 6 * size)}\" Size=\"{e.Length(0.08f, 0.15f)}\" Gravity=\"7\"",
                Burst(14) + Speeds((0, 1), (1, 0.3f)) + Shift((0, e.Second), (0.3f, e.Color), (1, e.Color.WithAlpha(0))), at);
    }

    /// <summary>The way of a blade before the attacker, at the height of the chest.</summary>
    static void Slash(Effect e, ArtRule rule)
    {
        // The turn lays the plane of the cut, and from and spin move the blade within it. Over its
        // life of 0.24 a spin of -620 turns it by 148.8, from 70 to about -79, which is nearly
        // even about the middle. "right" has the same motion as "left" but is rolled by 168 = 180
        // - 12, which mirrors it.
        var (turn, spin, from) = rule.Text("way", "left") switch
        {
            "left" => (new Vector3(0, 0, 12), -620f, 70f), // from the right to the left
            "right" => (new Vector3(0, 0, 168), -620f, 70f),
            "down" => (new Vector3(0, 0, 90), 620f, -80f),
            var way => throw rule.Wrong($"There is no way \"{way}\" (left, right, down)"),
        };
        // Three blades follow each other at 0.2, 0.215 and 0.25. The last is the widest and has a
        // light of only 0.35, so it reads as an afterglow.
        foreach (var (size, light, color, delay) in new[] { (2.3f, 1f, e.Color, 0f), (2.05f, 0.9f, e.Second, 0.015f), (2.5f, 0.35f, e.Color, 0.05f) })
            e.Add("slash", $"{Once} StartDelay=\"{N(0.2f + delay)}\" Life=\"0.24,0.24\" Size=\"{e.Length(size)}\" Rotation=\"{N(from)},{N(from)}\" Spin=\"{N(spin)},{N(spin)}\"", Burst(1) + Fade(color, (0, light), (0.55f, light), (1, 0)), new(0, 0.05f, 0.1f), turn, mesh: "crescent");
        // The sparks start at 0.22, just after the first blade, and a rate of 70 over 0.16 gives
        // about 11 of them. Radius takes a single number, so it is scaled with N, where e.Length
        // would write a pair.
        e.Add("dot", $"Loop=\"false\" Duration=\"0.16\" StartDelay=\"0.22\" Rate=\"70\" Shape=\"Ring\" Radius=\"{N(1.4f * e.Size)}\" Look=\"Stretched\" Stretch=\"0.06\" Life=\"0.15,0.35\" Speed=\"{e.Length(1, 3)}\" Size=\"{e.Length(0.05f, 0.1f)}\"", Fade(e.Second, (0, 1), (1, 0)), new(0, 0.05f, 0.5f), turn + Up);
    }

    /// <summary>Two rows of teeth close on the target.</summary>
    static void Bite(Effect e, ArtRule rule)
    {
        // Three teeth stand above the target and three below, 0.26 apart. The turn of 90 or -90
        // sends each row towards the other: at speed 1.9 and life 0.2 a tooth travels 0.38 of its
        // 0.48 and stops 0.1 short of the middle. The upper row is rotated by 180 so that its
        // picture faces the lower one.
        foreach (var side in new[] { 1f, -1f })
            for (var i = -1; i <= 1; i++)
                e.Add("petal", $"Loop=\"false\" Duration=\"0.1\" Rate=\"0\" Shape=\"Point\" Life=\"0.2,0.2\" Speed=\"{N(1.9f * e.Size)},{N(1.9f * e.Size)}\" Size=\"{e.Length(0.42f)}\" Rotation=\"{(side > 0 ? 180 : 0)},{(side > 0 ? 180 : 0)}\"", Burst(1) + Fade(e.Second, (0, 0.2f), (0.3f, 1), (0.9f, 1), (1, 0)), new(i * 0.26f, side * 0.48f, 0.2f), new(side * 90, 0, 0));
        // Starts at 0.17, shortly before the teeth end at 0.2, so that the light covers their
        // going.
        Flash(e, new(0, 0, 0.2f), 0.7f, 0.17f);
    }

    /// <summary>
    /// A circle marks the ground at once, a star drops on it, and flash, wave and dust follow at
    /// the impact.
    /// </summary>
    static void FallingStar(Effect e, ArtRule rule)
    {
        // The time from the start to the impact. Height 5.6 and speed 5.6 / 0.32 = 17.5 bring the
        // star to the ground just as its life ends, and everything that belongs to the impact
        // waits for the same time. Height and speed both grow with the size, so the time holds for
        // any size; a new height has to be changed in both places.
        const float fall = 0.32f;
        e.Add("circle", $"{Once} Look=\"Flat\" Life=\"0.9,0.9\" Size=\"{e.Length(1.9f)}\" Spin=\"120,120\"", Burst(1) + Sizes((0, 0.3f), (0.25f, 1), (1, 1.05f)) + Fade(e.Color, (0, 0), (0.2f, 0.8f), (0.5f, 0.7f), (1, 0)), new(0, 0.06f, 0))
            .Add("dot", $"Loop=\"false\" Duration=\"0.05\" Rate=\"0\" Shape=\"Point\" Look=\"Stretched\" Stretch=\"0.14\" Life=\"{N(fall)},{N(fall)}\" Speed=\"{e.Length(5.6f / fall)}\" Size=\"{e.Length(0.75f)}\"", Burst(1) + Fade(e.Color, (0, 0.4f), (0.3f, 1), (1, 1)), new(0, 5.6f, 0), new(90, 0, 0))
            .Add("star", $"Loop=\"false\" Duration=\"0.05\" Rate=\"0\" Shape=\"Point\" Life=\"{N(fall)},{N(fall)}\" Speed=\"{e.Length(5.6f / fall)}\" Size=\"{e.Length(1.2f)}\" Spin=\"500,500\"", Burst(1) + Fade(e.Second, (0, 0.5f), (1, 1)), new(0, 5.6f, 0), new(90, 0, 0));
        Flash(e, new(0, 0.3f, 0), 1.25f, fall);
        // The wave lies at 0.08 and the circle at 0.06, so the two flat pictures don't share a
        // plane.
        e.Add("wave", $"{Once} StartDelay=\"{N(fall)}\" Look=\"Flat\" Life=\"0.45,0.45\" Size=\"{e.Length(3)}\"", Burst(1) + Sizes((0, 0.1f), (0.5f, 0.8f), (1, 1)) + Fade(e.Color, (0, 1), (1, 0)), new(0, 0.08f, 0));
        Dust(e, 8, fall, new Color(0.75f, 0.7f, 0.62f));
    }

    /// <summary>
    /// A ring of smoke that spreads from the ground and slows to a tenth of its speed. It takes the
    /// alpha-blended material, since additive smoke would brighten what is behind it instead of
    /// covering it.
    /// </summary>
    static void Dust(Effect e, int count, float delay, Color color) =>
        e.Add("smoke", $"Loop=\"false\" Duration=\"0.1\" StartDelay=\"{N(delay)}\" Rate=\"0\" Shape=\"Ring\" Radius=\"{N(0.25f * e.Size)}\" Life=\"0.4,0.8\" Speed=\"{e.Length(1, 2.2f)}\" Size=\"{e.Length(0.5f, 0.9f)}\" Rotation=\"0,360\" Spin=\"-60,60\"",
            Burst(count) + Speeds((0, 1), (1, 0.1f)) + Sizes((0, 0.4f), (1, 1.3f)) + Fade(color, (0, 0), (0.15f, 0.5f), (1, 0)), new(0, 0.2f, 0), Up, mix: true);

    /// <summary>Stone or ice breaks out of the ground.</summary>
    static void Spike(Effect e, ArtRule rule)
    {
        // One tall shard stands in the middle and three smaller ones come up around it, each a
        // little later; leans of -18 and 16 tip two of them to opposite sides. Each shoots up to
        // 1.12 of its size, settles at 1, stands until three quarters of its life and then shrinks
        // away.
        foreach (var (x, z, size, lean, delay) in new[] { (0f, 0f, 1.5f, 0f, 0f), (0.3f, 0.12f, 1f, -18f, 0.04f), (-0.28f, -0.08f, 0.9f, 16f, 0.06f), (0.05f, -0.3f, 0.7f, 6f, 0.08f) })
            e.Add("solid", $"{Once} StartDelay=\"{N(delay)}\" Life=\"0.95,0.95\" Size=\"{e.Length(size)}\" Rotation=\"0,360\"", Burst(1) + Sizes((0, 0.05f), (0.1f, 1.12f), (0.16f, 1), (0.75f, 1), (1, 0.02f)) + Shift((0, Color.Lerp(e.Color, e.Second, 0.3f)), (1, e.Color)), new(x, 0, z), new(lean * 0.5f, 0, lean), mesh: "shard");
        e.Add("wave", $"{Once} Look=\"Flat\" Life=\"0.4,0.4\" Size=\"{e.Length(1.9f)}\"", Burst(1) + Sizes((0, 0.2f), (1, 1)) + Fade(e.Second, (0, 0.9f), (1, 0)), new(0, 0.07f, 0));
        // Takes seven tenths of an earthy tone into the effect's colour, so that ice and stone
        // raise dust of different tints.
        Dust(e, 7, 0, Color.Lerp(e.Color, new(0.7f, 0.65f, 0.55f), 0.7f));
    }

    /// <summary>A projectile: "Fly" shows its head and its tail, "Hit" a flash, "Death" nothing more.</summary>
    static void Bolt(Effect e, ArtRule rule)
    {
        // Any form other than "thorn" gets the glowing ball.
        var thorn = rule.Text("form") == "thorn";
        // The head is gathered in an Effect of its own, because its emitters must end up inside
        // the child "fly" and not directly in the effect. It gets the same size, so its lengths
        // and places scale as they do elsewhere.
        var head = new Effect(e.Color, e.Second, e.Size, Shared);
        // A single particle whose life of 4 equals the loop's duration: the next burst replaces it
        // as it ends, so the head stays visible while the projectile flies.
        if (thorn) head.Add("solid", $"Loop=\"true\" Duration=\"4\" Rate=\"0\" Shape=\"Point\" Speed=\"0,0\" Life=\"4,4\" Size=\"{e.Length(0.75f)}\"", Burst(1) + Shift((0, e.Color)), new(0, 0, -0.3f), new(90, 0, 0), mesh: "shard")
            .Add("dot", $"Loop=\"true\" Duration=\"4\" Rate=\"0\" Shape=\"Point\" Speed=\"0,0\" Life=\"4,4\" Size=\"{e.Length(0.7f)}\"", Burst(1) + Fade(e.Color, (0, 0.7f)));
        else
            head.Add("dot", $"Loop=\"true\" Duration=\"4\" Rate=\"0\" Shape=\"Point\" Speed=\"0,0\" Life=\"4,4\" Size=\"{e.Length(0.95f)}\"", Burst(1) + Fade(e.Color, (0, 1)))
                .Add("star", $"Loop=\"true\" Duration=\"4\" Rate=\"0\" Shape=\"Point\" Speed=\"0,0\" Life=\"4,4\" Size=\"{e.Length(1.1f)}\" Spin=\"360,360\"", Burst(1) + Fade(e.Second, (0, 1)));
        // These dots are not in local space, so they stay where they were emitted and form the
        // tail behind the moving head. A thorn gets finer ones, up to 0.2 instead of 0.4.
        head.Add("dot", $"LocalSpace=\"false\" Rate=\"55\" Shape=\"Sphere\" Radius=\"{N(0.08f * e.Size)}\" Life=\"0.2,0.4\" Speed=\"0,0.5\" Size=\"{e.Length(0.12f, thorn ? 0.2f : 0.4f)}\"", Sizes((0, 1), (1, 0)) + Fade(e.Color, (0, 0.9f), (1, 0)));
        var hit = new Effect(e.Color, e.Second, e.Size, Shared);
        Flash(hit, default, 1.1f);
        // The animator has to sit on the effect's own object, since its clips address "fly" and
        // "hit" as paths below it.
        e.Components = $"<Animator Graph=\"@{Shared}projectile.animator\"/> <BoxShape Size=\"0.5,0.5,0.5\" Trigger=\"true\"/>";
        // The two names must match the curve paths in the clips that Build writes. The hit part
        // starts inactive, so its flash does not play before the animator turns it on.
        e.Raw($"<object name=\"fly\">{head}</object> <object name=\"hit\" active=\"false\">{hit}</object>");
    }

    /// <summary>
    /// Leaves a tail of dots behind a moving object, with a spinning star at its head. At a rate of
    /// 90 and lives of 0.25 to 0.35 about 22 to 32 dots are alive at a time.
    /// </summary>
    static void Trace(Effect e, ArtRule rule)
    {
        e.Add("dot", $"LocalSpace=\"false\" Rate=\"90\" Shape=\"Point\" Life=\"0.25,0.35\" Speed=\"0,0\" Size=\"{e.Length(0.4f)}\"", Sizes((0, 1), (1, 0.1f)) + Fade(e.Color, (0, 1), (1, 0)))
            .Add("star", $"Duration=\"3\" Rate=\"0\" Shape=\"Point\" Speed=\"0,0\" Life=\"3,3\" Size=\"{e.Length(0.9f)}\" Spin=\"400,400\"", Burst(1) + Fade(e.Second, (0, 1)));
    }

    /// <summary>Runs one unit to the front; whoever shows it draws it out.</summary>
    static void BeamOf(Effect e, ArtRule rule)
    {
        // The beam mesh is one unit long and is not scaled by the effect's size, so that whoever
        // stretches it can count on that length.
        e.Raw($"<object name=\"beam\"> <MeshRenderer Mesh=\"@{Shared}beam.mesh\" SharedMaterial=\"@{Shared}beam_add.mat\"/> </object>");
        // A star sits at either end of the beam. Add multiplies places by the size, so z is
        // divided by it first: at size 1.4 the far star is passed as 1 / 1.4 and lands at 1 again.
        foreach (var z in new[] { 0f, 1f })
            e.Add("star", $"Duration=\"0.12\" Rate=\"0\" Shape=\"Point\" Speed=\"0,0\" Life=\"0.12,0.12\" Size=\"{e.Length(0.8f, 1.4f)}\" Rotation=\"0,90\"", Burst(1) + Fade(e.Color, (0, 1), (1, 0.6f)), new(0, 0, z / e.Size));
    }

    /// <summary>
    /// Wisps and dots rise around a body. They hardly have a speed of their own; the negative
    /// gravity lifts them.
    /// </summary>
    static void Haste(Effect e, ArtRule rule)
    {
        e.Add("wisp", $"Loop=\"false\" Duration=\"0.8\" Rate=\"46\" Shape=\"Ring\" Radius=\"{N(0.5f * e.Size)}\" Look=\"Upright\" Life=\"0.4,0.7\" Speed=\"0,0\" Size=\"{e.Length(0.8f, 1.5f)}\" Gravity=\"-4\"", Fade(e.Color, (0, 0), (0.3f, 1), (1, 0)), new(0, -0.5f, 0), Up)
            .Add("dot", $"Loop=\"false\" Duration=\"0.9\" Rate=\"40\" Shape=\"Ring\" Radius=\"{N(0.45f * e.Size)}\" Life=\"0.5,0.9\" Speed=\"0,0.3\" Size=\"{e.Length(0.06f, 0.13f)}\" Gravity=\"-3\"", Fade(e.Second, (0, 1), (1, 0)), new(0, -0.7f, 0), Up);
    }

    /// <summary>A circle that opens on the ground.</summary>
    static void Floor(Effect e, ArtRule rule)
    {
        // The circle opens within a quarter of its life and then only creeps from 1 to 1.1, while
        // the wave is over after half that time.
        e.Add("circle", $"{Once} Look=\"Flat\" Life=\"1,1\" Size=\"{e.Length(2.4f)}\" Spin=\"140,140\"", Burst(1) + Sizes((0, 0.1f), (0.25f, 1), (1, 1.1f)) + Fade(e.Color, (0, 0), (0.2f, 1), (0.6f, 0.8f), (1, 0)), new(0, 0.06f, 0))
            .Add("wave", $"{Once} Look=\"Flat\" Life=\"0.5,0.5\" Size=\"{e.Length(2.8f)}\"", Burst(1) + Sizes((0, 0.1f), (1, 1)) + Fade(e.Second, (0, 0.7f), (1, 0)), new(0, 0.07f, 0));
    }

    /// <summary>
    /// A circle, a column of light, a wave and rising stars around somebody who gained a level.
    /// </summary>
    static void LevelUp(Effect e, ArtRule rule)
    {
        // The flat pictures lie at -0.78 and -0.76, not just above zero as in Floor: the effect's
        // origin is expected above the ground, at the height of a body.
        e.Add("circle", $"{Once} Look=\"Flat\" Life=\"1.8,1.8\" Size=\"{e.Length(2.6f)}\" Spin=\"90,90\"", Burst(1) + Sizes((0, 0.1f), (0.15f, 1), (1, 1.1f)) + Fade(e.Color, (0, 0), (0.1f, 1), (0.7f, 0.9f), (1, 0)), new(0, -0.78f, 0))
            .Add("column", $"{Once} Look=\"Upright\" Life=\"1.5,1.5\" Size=\"{e.Length(3.2f)}\"", Burst(1) + Sizes((0, 0.2f), (0.12f, 1), (1, 1.1f)) + Fade(e.Color, (0, 0), (0.12f, 0.9f), (0.6f, 0.6f), (1, 0)), new(0, 0.75f, 0))
            .Add("wave", $"{Once} StartDelay=\"0.1\" Look=\"Flat\" Life=\"0.6,0.6\" Size=\"{e.Length(4.4f)}\"", Burst(1) + Sizes((0, 0.1f), (1, 1)) + Fade(e.Second, (0, 1), (1, 0)), new(0, -0.76f, 0))
            .Add("star", $"Loop=\"false\" Duration=\"1\" Rate=\"26\" Shape=\"Ring\" Radius=\"{N(0.7f * e.Size)}\" Life=\"0.6,1.1\" Speed=\"0,0.2\" Size=\"{e.Length(0.18f, 0.4f)}\" Gravity=\"-3.4\" Spin=\"-200,200\"", Fade(e.Second, (0, 0), (0.2f, 1), (1, 0)), new(0, -0.7f, 0), Up);
        Flash(e, new(0, 0.2f, 0), 1.5f);
    }

    /// <summary>
    /// Everything draws together instead of opening: the column narrows from 1.2 to 0.3 and the
    /// ring closes from 1 to 0.1, brightest at half of its life.
    /// </summary>
    static void Blink(Effect e, ArtRule rule)
    {
        // The turn Up stands the box on end, so its third measure, 1.6, becomes the height in
        // which the sparks appear.
        e.Add("column", $"{Once} Look=\"Upright\" Life=\"0.55,0.55\" Size=\"{e.Length(3)}\"", Burst(1) + Sizes((0, 1.2f), (0.3f, 0.9f), (1, 0.3f)) + Fade(e.Color, (0, 1), (0.5f, 0.8f), (1, 0)), new(0, 1.4f, 0))
            .Add("ring", $"{Once} Look=\"Flat\" Life=\"0.5,0.5\" Size=\"{e.Length(2.4f)}\"", Burst(1) + Sizes((0, 1), (1, 0.1f)) + Fade(e.Second, (0, 0.2f), (0.5f, 1), (1, 0)), new(0, 0.06f, 0))
            .Add("dot", $"Loop=\"false\" Duration=\"0.3\" Rate=\"60\" Shape=\"Box\" Box=\"0.7,0.7,1.6\" Life=\"0.3,0.6\" Speed=\"1,3\" Size=\"{e.Length(0.06f, 0.14f)}\"", Fade(e.Second, (0, 1), (1, 0)), new(0, 0.8f, 0), Up);
    }

    /// <summary>
    /// Streaks and dust behind a runner, looping for as long as the effect is shown.
    /// </summary>
    static void Dash(Effect e, ArtRule rule)
    {
        // Forward is +z, so a turn of 180 about the upright axis sends the streaks backwards. Both
        // emitters work outside local space, so what they emit is left behind by the runner.
        e.Add("streak", $"Loop=\"true\" Duration=\"1\" LocalSpace=\"false\" Rate=\"34\" Shape=\"Box\" Box=\"0.8,1.4,0.3\" Look=\"Stretched\" Stretch=\"0.14\" Life=\"0.18,0.32\" Speed=\"{e.Length(3, 6)}\" Size=\"{e.Length(0.1f, 0.2f)}\"", Fade(e.Color, (0, 0.9f), (1, 0)), new(0, 0.9f, 0), new(0, 180, 0))
            .Add("smoke", $"Loop=\"true\" Duration=\"1\" LocalSpace=\"false\" Rate=\"18\" Shape=\"Point\" Life=\"0.3,0.6\" Speed=\"0.2,0.6\" Size=\"{e.Length(0.4f, 0.7f)}\" Rotation=\"0,360\"", Sizes((0, 0.5f), (1, 1.4f)) + Fade(new(0.85f, 0.82f, 0.75f), (0, 0.35f), (1, 0)), new(0, 0.15f, 0), Up, mix: true);
    }

    /// <summary>
    /// Only the wave takes the rule's colour; the dust keeps its fixed sandy tone.
    /// </summary>
    static void Land(Effect e, ArtRule rule)
    {
        e.Add("wave", $"{Once} Look=\"Flat\" Life=\"0.35,0.35\" Size=\"{e.Length(2.2f)}\"", Burst(1) + Sizes((0, 0.2f), (1, 1)) + Fade(e.Color, (0, 0.8f), (1, 0)), new(0, 0.07f, 0));
        Dust(e, 12, 0, new(0.86f, 0.8f, 0.68f));
    }

    /// <summary>Turns on the ground below whoever is selected.</summary>
    static void Selection(Effect e, ArtRule rule)
    {
        // Life and duration are both 4, and a spin of 90 makes 4 * 90 = 360, a full turn. The next
        // particle therefore starts at the angle where the last one ended, and the loop shows no
        // jump; change these numbers together.
        e.Add("select", $"Duration=\"4\" Rate=\"0\" Shape=\"Point\" Speed=\"0,0\" Look=\"Flat\" Life=\"4,4\" Size=\"{e.Length(2)}\" Spin=\"90,90\"", Burst(1) + Fade(e.Color, (0, 1)), new(0, 0.07f, 0))
            .Add("ring", $"Duration=\"1.2\" Rate=\"0\" Shape=\"Point\" Speed=\"0,0\" Look=\"Flat\" Life=\"1.2,1.2\" Size=\"{e.Length(1.75f)}\"", Burst(1) + Sizes((0, 1.15f), (1, 0.7f)) + Fade(e.Color, (0, 0), (0.4f, 0.7f), (1, 0)), new(0, 0.08f, 0));
    }

    /// <summary>
    /// A glow on the ground below something that can be picked up, with dots rising from it.
    /// </summary>
    static void Loot(Effect e, ArtRule rule)
    {
        // Sizes and light end on the values they start with, 0.9 and 0.7, so the pulse repeats
        // without a step.
        e.Add("dot", $"Duration=\"2\" Rate=\"0\" Shape=\"Point\" Speed=\"0,0\" Look=\"Flat\" Life=\"2,2\" Size=\"{e.Length(1.3f)}\"", Burst(1) + Sizes((0, 0.9f), (0.5f, 1.1f), (1, 0.9f)) + Fade(e.Color, (0, 0.7f), (0.5f, 1), (1, 0.7f)), new(0, -0.93f, 0))
            .Add("dot", $"Rate=\"9\" Shape=\"Ring\" Radius=\"{N(0.3f * e.Size)}\" Life=\"0.8,1.4\" Speed=\"0,0\" Size=\"{e.Length(0.05f, 0.11f)}\" Gravity=\"-0.9\"", Fade(e.Second, (0, 0), (0.3f, 1), (1, 0)), new(0, -0.9f, 0), Up);
        // Only the exact word "yes" adds the column of light.
        if (rule.Text("column") == "yes")
            e.Add("column", $"Duration=\"2\" Rate=\"0\" Shape=\"Point\" Speed=\"0,0\" Look=\"Upright\" Life=\"2,2\" Size=\"{e.Length(2.2f)}\"", Burst(1) + Fade(e.Color, (0, 0.5f), (0.5f, 0.75f), (1, 0.5f)), new(0, 0.15f, 0));
    }

    /// <summary>A sign over somebody's head, with a small light behind it.</summary>
    static void Mark(Effect e, ArtRule rule)
    {
        // The sign is the name of a picture: Add builds the material's path from it, so it must be
        // one of those that Build writes from EffectPictures.
        var sign = rule.Text("sign", "mark1");
        // The sign gets no colour keys and the alpha-blended material, so the rule's colours tint
        // only the light behind it.
        e.Add("dot", $"Duration=\"1.6\" Rate=\"0\" Shape=\"Point\" Speed=\"0,0\" Life=\"1.6,1.6\" Size=\"{e.Length(1)}\"", Burst(1) + Sizes((0, 0.9f), (0.5f, 1.15f), (1, 0.9f)) + Fade(e.Color, (0, 0.4f), (0.5f, 0.6f), (1, 0.4f)), new(0, 0.35f, 0))
            .Add(sign, $"Duration=\"1.6\" Rate=\"0\" Shape=\"Point\" Speed=\"0,0\" Life=\"1.6,1.6\" Size=\"{e.Length(0.72f)}\"", Burst(1) + Sizes((0, 1), (0.5f, 1.12f), (1, 1)), new(0, 0.35f, 0), mix: true);
    }

    /// <summary>The entrance of a role: a circle, light from below, and what suits the job.</summary>
    static void Stage(Effect e, ArtRule rule)
    {
        // The parts are staggered between 0.3 and 0.35, with the dust at 0.32, so the circle opens
        // first and the rest bursts out of it. "flakes" names a picture, as "sign" does in Mark;
        // at a rate of 30 for 2.2 there are about 66 of them.
        e.Add("circle", $"{Once} StartDelay=\"0.3\" Look=\"Flat\" Life=\"2.6,2.6\" Size=\"{e.Length(3.2f)}\" Spin=\"50,50\"", Burst(1) + Sizes((0, 0.1f), (0.12f, 1), (1, 1.05f)) + Fade(e.Color, (0, 0), (0.1f, 1), (0.8f, 0.8f), (1, 0)), new(0, 0.05f, 0))
            .Add("wave", $"{Once} StartDelay=\"0.34\" Look=\"Flat\" Life=\"0.6,0.6\" Size=\"{e.Length(6)}\"", Burst(1) + Sizes((0, 0.05f), (1, 1)) + Fade(e.Second, (0, 1), (1, 0)), new(0, 0.06f, 0))
            .Add("column", $"{Once} StartDelay=\"0.34\" Look=\"Upright\" Life=\"1.1,1.1\" Size=\"{e.Length(4)}\"", Burst(1) + Sizes((0, 0.3f), (0.15f, 1), (1, 1)) + Fade(e.Color, (0, 0), (0.15f, 0.8f), (1, 0)), new(0, 1.95f, 0))
            .Add(rule.Text("flakes", "star"), $"Loop=\"false\" Duration=\"2.2\" StartDelay=\"0.35\" Rate=\"30\" Shape=\"Ring\" Radius=\"{N(1.1f * e.Size)}\" Life=\"0.9,1.8\" Speed=\"0,0.5\" Size=\"{e.Length(0.12f, 0.3f)}\" Gravity=\"-1.4\" Rotation=\"0,360\" Spin=\"-160,160\"", Fade(Color.Lerp(e.Color, e.Second, 0.4f), (0, 0), (0.2f, 1), (1, 0)), new(0, 0.1f, 0), Up);
        Dust(e, 12, 0.32f, new(0.8f, 0.78f, 0.74f));
    }

    /// <summary>Lights or petals that pass through the air for as long as it is there.</summary>
    static void Drift(Effect e, ArtRule rule) =>
        e.Add(rule.Text("flakes", "dot"), $"Rate=\"{N(rule.Number("rate", 14))}\" Shape=\"Box\" Box=\"{N(9 * e.Size)},{N(4 * e.Size)},{N(5 * e.Size)}\" Life=\"3,6\" Speed=\"0.2,0.7\" Size=\"{e.Length(0.05f, 0.14f)}\" Gravity=\"0.03\" Rotation=\"0,360\" Spin=\"-90,90\"", Fade(e.Color, (0, 0), (0.2f, 0.9f), (0.8f, 0.9f), (1, 0)), new(0, 2, 2), new(0, 70, 0));

    /// <summary>Surrounds a body.</summary>
    static void Aura(Effect e, ArtRule rule)
    {
        // As in Selection, the spin closes a full turn in one life, 6 * 60 = 360, so the renewal
        // of the circle can't be seen.
        e.Add("circle", $"Duration=\"6\" Rate=\"0\" Shape=\"Point\" Speed=\"0,0\" Look=\"Flat\" Life=\"6,6\" Size=\"{e.Length(1.8f)}\" Spin=\"60,60\"", Burst(1) + Fade(e.Color, (0, 0.75f)), new(0, 0.06f, 0))
            .Add("dot", $"Rate=\"14\" Shape=\"Ring\" Radius=\"{N(0.6f * e.Size)}\" Life=\"0.8,1.5\" Speed=\"0,0\" Size=\"{e.Length(0.06f, 0.13f)}\" Gravity=\"-1.6\"", Fade(e.Second, (0, 0), (0.3f, 1), (1, 0)), new(0, 0.05f, 0), Up);
    }

    /// <summary>
    /// Has no emitters: the whole effect is one component on its own object, a ribbon that narrows
    /// from 0.2 times the size to nothing and fades to a transparent second colour.
    /// </summary>
    static void Trail(Effect e, ArtRule rule) =>
        e.Components = $"<Trail SharedMaterial=\"@{Shared}beam_add.mat\" Time=\"0.35\" StartWidth=\"{N(0.2f * e.Size)}\" EndWidth=\"0\" StartColor=\"{C(e.Color)}\" EndColor=\"{C(e.Second.WithAlpha(0))}\"/>";

    /// <summary>Light that runs about the edge of an item's cell. Windows measure in points.</summary>
    static void Cell(Effect e, ArtRule rule)
    {
        // The glow starts and ends at size 0.92 and light 0.3, so its pulse has no step. The stars
        // keep full light and instead grow from zero and shrink back, which hides where they come
        // and go.
        e.Add("dot", $"Duration=\"1.4\" Rate=\"0\" Shape=\"Point\" Speed=\"0,0\" Life=\"1.4,1.4\" Size=\"{e.Length(92)}\"", Burst(1) + Sizes((0, 0.92f), (0.5f, 1.06f), (1, 0.92f)) + Fade(e.Color, (0, 0.3f), (0.5f, 0.55f), (1, 0.3f)))
            .Add("star", $"Rate=\"3\" Shape=\"Box\" Box=\"{N(58 * e.Size)},{N(58 * e.Size)},1\" Life=\"0.5,0.9\" Speed=\"0,0\" Size=\"{e.Length(14, 26)}\" Spin=\"-120,120\"", Sizes((0, 0), (0.5f, 1), (1, 0)) + Fade(e.Second, (0, 1)));
    }

    /// <summary>Calls the eye to a button.</summary>
    static void Shine(Effect e, ArtRule rule)
    {
        // The ring is transparent at both ends of its life, which hides the leap from 1.12 back to
        // 0.7 when it starts again. Sizes are in points here too.
        e.Add("ring", $"Duration=\"1\" Rate=\"0\" Shape=\"Point\" Speed=\"0,0\" Life=\"1,1\" Size=\"{e.Length(96)}\"", Burst(1) + Sizes((0, 0.7f), (1, 1.12f)) + Fade(e.Color, (0, 0), (0.3f, 0.9f), (1, 0)))
            .Add("star", $"Rate=\"5\" Shape=\"Ring\" Radius=\"{N(34 * e.Size)}\" Life=\"0.4,0.8\" Speed=\"0,8\" Size=\"{e.Length(14, 28)}\" Spin=\"-150,150\"", Sizes((0, 0), (0.4f, 1), (1, 0)) + Fade(e.Second, (0, 1)));
    }
}
