/*
 * Makes the clips of people and beasts, samples each at 30 pictures a second and gathers every
 * jump or sunken foot as a line of text. Faults is an iterator, so nothing is sampled until None
 * lists its lines and fails with the first twenty. The other tests hold the limb solver against
 * goals inside and outside its reach, and the slime's baked positions against the description that
 * says which rows belong to which clip.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace ContentTool.Tests;

/// <summary>Movements are made by code from a few poses, so what must hold for all of them is checked on all of them.</summary>
public class MovementTests
{
    /// <summary>
    /// Except compares exactly, so the mixed case of names such as Roll and idleToAttack must match
    /// the clips.
    /// </summary>
    static readonly string[] Played =
    [
        "idle", "run", "hit", "die", "jump", "jump_in", "Roll", "gather", "hang", "birth", "spell", "dance", "idle_fight", "idleToAttack", "attackToIdle", "quicknear", "ui_idle", "idle_display", "roleDisplay", "roleDisplay_ui",
        "cool", "up_ride", "down_ride", "idle_ride", "run_ride", "addSpeed_run", "shootSun", "login_idle", "attack", "attack1", "attack2", "attack3", "attack4", "cast",
    ];

    public static TheoryData<string> Styles => ["blade", "bow", "staff", "twins", "hands"];

    [Theory, MemberData(nameof(Styles))]
    public void A_person_has_every_movement_and_moves_without_a_jerk_with_feet_above_the_ground(string style)
    {
        var frame = new HumanFrame(1.75f);
        var clips = HumanClips.Make(frame, style).ToDictionary(c => c.Name);
        Assert.Empty(Played.Except(clips.Keys));
        foreach (var name in new[] { "roleDisplay", "roleDisplay_ui", "cool", "shootSun", "die" }) Assert.False(clips[name].Loops, name);
        foreach (var name in new[] { "idle", "run", "idle_ride", "spell" }) Assert.True(clips[name].Loops, name);
        // DistinctBy keeps the first of a name, so an ordinary clip wins over a riding one;
        // without it ToDictionary would throw on a shared name.
        if (style != "hands") clips = clips.Values.Concat(HumanClips.MakeRiding(frame, style, 1)).DistinctBy(clip => clip.Name).ToDictionary(c => c.Name);
        None(clips.Values.SelectMany(clip => Faults(clip, frame.Skeleton, clip.Name.Contains("ride") ? [] : ["Bip01 L Foot", "Bip01 R Foot"])));
    }

    [Fact]
    public void Animals_move_without_a_jerk_and_stand_on_the_ground()
    {
        var frame = new BeastFrame(new BeastLook());
        None(BeastClips.Make(frame, 1, 0.5f).SelectMany(clip => Faults(clip, frame.Skeleton, ["FL2", "FR2", "BL2", "BR2"])));
    }

    static void None(IEnumerable<string> faults)
    {
        if (faults.ToList() is { Count: > 0 } all) Assert.Fail(string.Join('\n', all.Take(20)));
    }

    /// <summary>No bone moves farther between two pictures than a blow could carry it: that is how a limb that bends the wrong way shows.</summary>
    static IEnumerable<string> Faults(AnimationClip clip, Skeleton skeleton, string[] feet)
    {
        // The limit is for one thirtieth of a second. The prefix also gives attackToIdle the wider
        // one.
        var farthest = clip.Name.StartsWith("attack", StringComparison.Ordinal) ? 1 : 0.7f;
        Vector3[]? before = null;
        for (var i = 0; i <= (int)(clip.Length * 30); i++)
        {
            Vector3[] places = [.. skeleton.PoseAt(clip, i / 30f).Select(m => m.Translation)];
            for (var bone = 0; bone < places.Length; bone++)
            {
                var way = before == null ? 0 : (places[bone] - before[bone]).Length();
                // The first picture has no predecessor and counts as no movement. The negated
                // comparison also reports a NaN, for which every comparison is false.
                if (!(way < farthest)) yield return $"{clip.Name}: {skeleton.Bones[bone]} jumps {way:0.00} at {i / 30f:0.00} s";
            }
            foreach (var foot in feet)
                if (places[skeleton.IndexOf(foot)].Y < -0.03f) yield return $"{clip.Name}: {foot} is below the ground at {i / 30f:0.00} s";
            before = places;
        }
    }

    [Fact]
    public void A_limb_reaches_its_goal_as_far_as_its_length_allows()
    {
        // Both halves measure 0.5, so goals about 0.62 and 0.90 away can be reached, while the one
        // 3 away must leave the limb almost straight.
        foreach (var (goal, reached) in new[] { (new Vector3(0.2f, -0.5f, 0.3f), true), (new Vector3(0, -3, 0), false), (new Vector3(0, -0.9f, 0.05f), true) })
        {
            var (upper, lower) = Limb.Reach(default, goal, 0.5f, 0.5f, Vector3.UnitZ);
            // Each half hangs down at rest and both turns are in the same space, so the two turned
            // vectors are simply added; the lower turn is not relative to the upper.
            var end = Vector3.Transform(new(0, -0.5f, 0), upper) + Vector3.Transform(new(0, -0.5f, 0), lower);
            if (reached) Assert.True((end - goal).Length() < 0.01f, $"{end} instead of {goal}");
            else Assert.InRange(end.Length(), 0.98f, 1);
            // The joint points to the pole.
            Assert.True(Vector3.Transform(new(0, -0.5f, 0), upper).Z >= end.Z * 0.5f - 0.01f);
        }
    }

    [Fact]
    public void Baked_clips_lie_on_their_rows_and_loops_close()
    {
        var mesh = Slime.Shape(new ArtRule(new SourceRow("", 0))).ToMesh("slime");
        var (places, component) = Slime.Bake(mesh);
        Assert.Equal(mesh.Vertices.Length, places.Width);
        var element = TemplateElement.Parse(component);
        // Twenty rows make a second and the first row is time zero: 41 rows would last 40 / 20 = 2
        // seconds.
        Assert.Equal((places.Height - 1) / 20f, float.Parse(element["totalAnimLen"]!), 3);
        Vector4 At(int row, int vertex) => System.Runtime.InteropServices.MemoryMarshal.Cast<byte, Vector4>(places.Data)[row * places.Width + vertex];
        foreach (var clip in element.Children[0].Children)
        {
            // The description gives seconds, so a start of 0.5 is row 10.
            int from = (int)MathF.Round(float.Parse(clip["startNum"]!) * 20), to = (int)MathF.Round(float.Parse(clip["endNum"]!) * 20);
            Assert.InRange(to, from + 1, places.Height - 1);
            if (clip["isLoop"] == "true") Assert.Equal(At(from, 5), At(to, 5));
        }
        Assert.NotNull(Texture.Decode(places.EncodeFloats()));
        Assert.Null(Texture.Decode(places.EncodeFloats().AsSpan(0, 400)));
    }
}
