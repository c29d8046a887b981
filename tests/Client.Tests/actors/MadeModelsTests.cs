/*
 * Loads generated prefabs from the built content and checks the names, poses and particle
 * behaviour the game relies on. The constructor mounts the built assets and sets up a camera for
 * each test, and the tests then create their objects through Make. Bodies and the projectile are
 * checked by playing animator states and looking at their nodes, effects by letting time pass and
 * asking their emitters whether they stopped.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>What the game looks up on generated models and expects of generated effects.</summary>
[Collection("Game")]
public class MadeModelsTests : GameTest, IClassFixture<BuiltContent>
{
    const string Art = "Assets/Resources/ProjectArt/";
    readonly BundleFile files;

    public MadeModelsTests(BuiltContent content)
    {
        EngineConfig.nameLayers();
        files = Assets.Mount(Path.Combine(content.Folder, "Assets"));
        new SceneObject("camera").AddComponent<Camera>().Transform.Position = new(0, 1, -5);
    }

    /// <summary>
    /// The path is relative to Art and has no extension: skill/bolt loads
    /// Assets/Resources/ProjectArt/skill/bolt.prefab.
    /// </summary>
    SceneObject Make(string path) => files.Load<ObjectTemplate>($"{Art}{path}.prefab")!.Create();

    [Fact]
    public void Bodies_have_the_nodes_for_weapons_wings_cameras_and_seats_and_these_follow_the_movement()
    {
        string[] nodes =
        [
            "CamPos", "Bip01/CamLookAtPos", "Bip01/wuqiZDL", "Bip01/wuqiZDR", "Bip01/Bip01 Pelvis/Bip01 Spine/Bip01 Spine1/chibangZD",
            "Bip01/Bip01 L Hand", "Bip01/Bip01 R Hand",
        ];
        for (int job = 101; job <= 106; job++)
            foreach (string twin in new[] { "", "_ui" })
            {
                var body = Make($"Creatures/character/{job}{twin}").Transform;
                foreach (string node in nodes)
                    Assert.True(body.Find(node) != null, $"{job} has no {node}");
                Assert.InRange(body.GetComponent<BoxShape>()!.Size.Y, 1.5f, 2.4f);
                var animator = body.GetComponent<Animator>()!;
                var hand = body.Find("Bip01/wuqiZDR")!;
                animator.Play("spell", 0, 0);
                // Advancing by zero applies the pose just chosen without letting time pass, so the
                // height read next belongs to the first moment of the clip.
                animator.Advance(0);
                float raised = hand.Position.Y;
                animator.Play("idle", 0, 0);
                animator.Advance(0);
                Assert.True(raised > hand.Position.Y + 0.5f);
            }
        var mount = Make("Creatures/horse/stag").Transform;
        Assert.True(mount.Find("seat1")!.Position.Z > mount.Find("seat2")!.Position.Z);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Effects_that_show_something_once_end_and_the_others_go_on()
    {
        string[] once = ["hit", "cut_left", "cut_down", "falling_star", "ground_spike", "bite", "level_up", "blink", "jump_duty", "1000094"];
        string[] lasting = ["1000041", "1000050", "taskState_2"];
        foreach (var name in once.Concat(lasting))
        {
            var effect = Make("skill/" + name);
            Steps(10);
            var emitters = effect.FindAllBelow<Particles>();
            // Something must be running early on, or an effect that never started would pass for
            // one that has ended.
            Assert.Contains(emitters, e => !e.Stopped);
            Steps(45 * 6);
            // Compares two truths: an effect in once must have every emitter stopped, and a
            // lasting one must still have at least one running after the 280 steps.
            Assert.True(emitters.All(e => e.Stopped) == once.Contains(name), name);
            Objects.Destroy(effect);
        }
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_projectile_shows_its_flight_and_then_its_hit()
    {
        var bolt = Make("skill/bolt");
        var animator = bolt.GetComponent<Animator>()!;
        // Each state must switch both nodes: Hit has to hide the flight as well as show the hit,
        // and Death hides both.
        foreach (var (state, flies, hits) in new[] { ("Fly", true, false), ("Hit", false, true), ("Death", false, false) })
        {
            animator.Play(state);
            Steps(2);
            Assert.Equal((flies, hits), (bolt.Transform.Find("fly")!.Owner.Active, bolt.Transform.Find("hit")!.Owner.Active));
        }
    }
}
