/*
 * Plays effects of different shapes between two bodies and checks where they show, when they hit,
 * and what the bodies are told. Row makes a minimal effect that a test then alters, Play starts it
 * through MagicManager, and Frames moves the scene and the manager on together. Results are read
 * from the scene roots, through Shown, and from the notes the two Body objects keep. The manager
 * is shared, so an effect stays in its count until it ends and an update has run.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>An attacker at (10, 2, 10) faces a target five steps to the right.</summary>
[Collection("Game")]
public class SkillEffectTests : SceneTest, IClassFixture<BuiltContent>
{
    readonly Body attacker, target;

    public SkillEffectTests(BuiltContent content) : base(content) =>
        (attacker, target) = (new(new(10, 2, 10), Vector3.UnitX), new(new(15, 2, 10)) { Id = 2 });

    /// <summary>
    /// The tests use shape 1 for drops, 2 for traces, 3 for a plain effect, 4 for a line, 5 for a
    /// beam and 6 for projectiles. The life is in milliseconds; 5000 outlasts the frames the tests
    /// run unless they set it shorter.
    /// </summary>
    static MagicData Row(int shape) => new() { effectType = shape, actionSpecialEffects = ["hit"], lifeTime = 5000, bindMode = "none" };

    /// <summary>
    /// The attack number is what a later HitEffect call uses to find the effect; 0 is for tests
    /// that confirm nothing.
    /// </summary>
    Magic Play(MagicData row, uint skill = 7, ulong attack = 0) =>
        MagicManager.getInstance().PlayEffect(row, attacker, target, skill, 0, true, attack, true)!;

    /// <summary>
    /// MagicManager is not moved on by Steps, so its update follows each frame by hand.
    /// </summary>
    void Frames(int count, float seconds = FrameSeconds)
    {
        for (int i = 0; i < count; i++)
        {
            Steps(1, seconds);
            MagicManager.getInstance().Update();
        }
    }

    /// <summary>
    /// Takes active roots only: an effect hung below a body is not in it, nor is one that has been
    /// switched off.
    /// </summary>
    static List<Vector3> Shown => [.. Scenes.Roots.Where(root => root.Name == "hit(Clone)" && root.Active).Select(root => root.Transform.Position)];

    static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 0.02f, $"{actual}, not {expected}");

    /// <summary>Delay of the hit, life, length of a frame, shape and what the attacker hears.</summary>
    [Theory]
    [InlineData(200, 1000, 0.05f, 3, "7 reached 2")]
    [InlineData(0, 1000, 0.05f, 3, "")]
    [InlineData(200, 0, 0.05f, 3, "")]
    // A long frame holds the hit and the end.
    [InlineData(200, 250, 0.3f, 3, "7 reached 2")]
    // Projectiles tell of their hits themselves.
    [InlineData(200, 1000, 0.05f, 6, "")]
    // Nothing is left to report once the traces arrive, but the target is hit.
    [InlineData(50, 1000, 0.05f, 2, "7 reached 2,0 reached 2")]
    [InlineData(0, 1000, 0.05f, 2, "7 reached 2")]
    public void The_attacker_hears_of_the_hit(int delay, int life, float frame, int shape, string heard)
    {
        var row = Row(shape);
        (row.isDelay, row.lifeTime) = (delay, life);
        // Half a unit a frame over five units.
        (row.flyTraceCount, row.flySpan, row.bindOffsetX) = (1, 1, 0.5f);
        Play(row);
        // Forty frames of 0.05 make two seconds, longer than any life given. A trace needs ten
        // frames for its way, so with a delay of 50 the timed report comes first and the arrival
        // then names skill 0; without a delay the arrival itself names skill 7.
        Frames(40, frame);
        Assert.Equal(heard, string.Join(',', attacker.Told));
        Assert.Equal(shape == 2 ? ["hit"] : [], target.Told);
        Assert.Equal(0, MagicManager.getInstance().getMagicCount());
    }

    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(0, 180, 0)]
    [InlineData(-60, 0, 0)]
    public void Only_what_is_in_the_picture_darkens_it(float z, float yaw, int times)
    {
        // The bodies stand at z 10. From z 0 the camera looks at them, turned by 180 degrees it
        // looks away, and from -60 it is 70 units off, too far to count.
        var camera = new SceneObject("MainCamera").AddComponent<Camera>().Transform;
        CameraManager.getInstance().InitMainCamera(null);
        (camera.Position, camera.Euler) = (new(12, 2, z), new(0, yaw, 0));
        int heard = 0;
        // The handler must return a bool, so the comparison both counts the call and answers true.
        EventManager.getInstance().Add(MagicEvent.MAGIC_TRIGGEREFFECT + 1, (_, _) => ++heard > 0);
        var row = Row(3);
        row.triggerEffect = 1;
        Play(row);
        Assert.Equal(times, heard);
    }

    [Fact]
    public void The_end_undoes_what_the_beginning_did_and_is_told_once()
    {
        var row = Row(3);
        (row.rimPower, row.actionName, row.childDatas) = (2, "cast", [Row(3)]);
        var magic = Play(row);
        int told = 0;
        // The callback ends the effect once more from within its own end, and die is called twice
        // outside as well; it must still be told once.
        magic.magicEndCallBack += ended =>
        {
            told++;
            ended.die();
        };
        // One for the effect and one for its child row; both have to vanish with the one call to
        // die.
        Assert.Equal(2, Shown.Count);
        magic.die();
        magic.die();
        Assert.Equal((1, 0), (told, Shown.Count));
        Assert.Equal(["rim 2", "rim 0"], target.Told);
        Assert.Equal(["stop"], attacker.Told);
        // The manager lets go of an ended effect in its next update, not in die itself.
        Frames(1);
        Assert.Null(MagicManager.getInstance().getMagicByUUID(magic.uuid));
    }

    [Fact]
    public void A_delayed_effect_begins_later_and_lives_from_then_on()
    {
        var row = Row(3);
        (row.delayShowTime, row.lifeTime, row.rimPower) = (0.5f, 400, 1);
        Play(row);
        // The delay of 0.5 seconds ends in frame 23 and the life of 0.4 lasts 18 frames more. At
        // frame 36 the effect therefore still shows and by 51 it is over; counted from the call,
        // its life would have ended before it began.
        Frames(20);
        Assert.Empty(target.Told);
        Frames(6);
        Assert.Equal(["rim 1"], target.Told);
        Frames(10);
        Assert.Single(Shown);
        Frames(15);
        Assert.Equal(["rim 1", "rim 0"], target.Told);
    }

    [Fact]
    public void A_line_opens_step_by_step_before_the_attacker()
    {
        var row = Row(4);
        (row.dropMaxNum, row.dropHeight, row.dropDelayTime) = (3, 2, "200");
        Play(row);
        Frames(1);
        Near(new(11, 2, 10), Assert.Single(Shown));
        Frames(9);
        Near(new(13, 2, 10), Shown[1]);
        Frames(10);
        Near(new(15, 2, 10), Shown[2]);
    }

    [Fact]
    public void Drops_fall_around_the_target_each_at_its_time()
    {
        var row = Row(1);
        (row.dropMaxNum, row.dropRadius, row.dropDelayTime) = (3, 2, "0,200");
        Play(row);
        // Three drops share two times: two are there after the first frame, the third once the 200
        // milliseconds have passed.
        Frames(1);
        Assert.Equal(2, Shown.Count);
        Frames(10);
        Assert.Equal(3, Shown.Count);
        Assert.All(Shown, at => Assert.InRange(Vector3.Distance(at, target.getPos()), 0, 2.01f));
    }

    [Fact]
    public void Traces_fly_side_by_side()
    {
        var row = Row(2);
        (row.flyTraceCount, row.flySpan, row.bindOffsetX, row.bindOffsetY) = (3, 1, 0.1f, 1);
        Play(row);
        // The traces stand one unit apart, but not evenly about the attacker's z of 10. Sorted,
        // because the order in which they were made does not matter.
        Assert.Equal([9.5f, 10.5f, 11.5f], Shown.Select(at => at.Z).Order());
        // bindOffsetX is the way covered in a frame, so ten frames of 0.1 lead from x 10 to 11.
        Frames(10);
        Assert.All(Shown, at => Assert.Equal(11, at.X, 0.01f));
    }

    [Fact]
    public void A_beam_stays_stretched_between_two_who_move()
    {
        var row = Row(5);
        (row.bindMode, row.bindBone) = ("bone", "hip");
        Play(row);
        Assert.Empty(Shown);
        // Moved after the start, so the beam has to read both ends anew in its update. It begins
        // at the attacker's hip, one unit up, points along z and is stretched to the distance of
        // 4.
        target.Transform.Position = new(10, 2, 14);
        Frames(1);
        Near(new(10, 3, 10), Assert.Single(Shown));
        var beam = Scenes.Roots.First(root => root.Name == "hit(Clone)").Transform;
        Near(Vector3.UnitZ, beam.Forward);
        Assert.Equal(4, beam.LocalScale.Z, 0.01f);
    }

    [Fact]
    public void An_arc_rises_and_shows_the_hit_that_the_server_confirms()
    {
        var row = Row(6);
        (row.AreaType, row.actionSpecialEffects, row.dropMaxNum, row.dropDelayTime, row.dropHeight, row.flySpan) = (1, ["bolt"], 2, "100", 2, 1000);
        Play(row, attack: 99);
        // About half of the 1000 milliseconds of flight, so the first bolt is near the middle of
        // the five units and well above its start.
        Frames(23);
        var bolts = Scenes.Roots.Where(root => root.Name == "bolt(Clone)").ToList();
        Assert.InRange(bolts[0].Transform.Position.X, 12, 13);
        Assert.True(bolts[0].Transform.Position.Y > 2.5f);
        MagicManager.getInstance().HitEffect(99);
        // The second bolt runs 100 milliseconds, four to five frames, behind the first. After
        // three frames only the first shows its hit, after eight both do.
        Frames(3);
        Assert.Equal([true, false], bolts.Select(Hit));
        Frames(5);
        Assert.Equal([true, true], bolts.Select(Hit));

        static bool Hit(SceneObject bolt) => bolt.Transform.Find("hit")!.Owner.Active;
    }

    /// <summary>Also without a picture: the skill has to hit.</summary>
    [Theory]
    [InlineData("bolt")]
    [InlineData("")]
    [InlineData("nothing_like_it")]
    public void A_homing_projectile_reaches_who_runs_and_hits_once(string effect)
    {
        var row = Row(6);
        (row.AreaType, row.actionSpecialEffects, row.dropMaxNum, row.flySpan) = (2, [effect], 2, 200);
        Play(row);
        for (int i = 0; i < 60; i++)
        {
            // The target runs sideways, three units in all, so a projectile aimed at its first
            // place would miss.
            target.Transform.Position += new Vector3(0, 0, 0.05f);
            Frames(1);
        }
        // Two projectiles fly, but the skill is reported once.
        Assert.Equal(["7 reached 2"], attacker.Told);
    }

    [Fact]
    public void What_follows_a_body_goes_when_somebody_else_wears_it()
    {
        var row = Row(3);
        (row.bindMode, row.bindTarget) = ("pos", "enemy");
        Play(row);
        target.Transform.Position += Vector3.UnitZ;
        Frames(1);
        // Held on to before the body changes hands, because afterwards it can no longer be found
        // below the target.
        var effect = target.Transform.Find("hit(Clone)")!;
        Near(target.getPos(), effect.Position);
        target.Id = 3;
        Frames(1);
        Assert.Null(target.Transform.Find("hit(Clone)"));
        Assert.False(effect.Owner.Active);
    }

    [Fact]
    public void One_that_fails_ends_alone()
    {
        var magic = Play(Row(4));
        Play(Row(3));
        // Without its row the first effect fails in its update. The manager has to drop that one
        // and still move the other on, which leaves a count of 1.
        magic.cfgData = null;
        Frames(2);
        Assert.Equal(1, MagicManager.getInstance().getMagicCount());
        MagicManager.getInstance().OnDestroy();
        Assert.Empty(Shown);
    }
}
