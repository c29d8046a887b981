/*
 * Checks how long hits, deaths and loot flights show on monsters and player, by counting frames at
 * 45 to the second. Spawn puts a monster into the scene through the NPC manager and runs frames
 * before handing it out, because the tests reach for its body at once. A death takes two calls in
 * this order: onNpcDeath names the victim and the killer, then SetDeathMark reports the server's
 * removal, which a visible death may outlast.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Stiff, lifted, fading and dying monsters, and what flies from their loot to the player.</summary>
[Collection("Game")]
public class BodyEffectTests : SceneTest, IClassFixture<BuiltContent>
{
    const uint Stiff = 1, Lift = 2, Fade = 4;

    /// <summary>
    /// Raised before use, so the first monster is 101 and a victim and its killer never share an id
    /// within a test.
    /// </summary>
    ulong monsters = 100;

    public BodyEffectTests(BuiltContent content) : base(content) { }

    SceneMonster Spawn(uint kind = 2002, float x = 10)
    {
        var record = new NpcVo { tempID = ++monsters, baseId = kind, x = x, y = 10, states = new byte[200], hp = 1, maxHp = 1 };
        SceneNpcManager.getInstance().AddNpc(record);
        Steps(4);
        var monster = SceneNpcManager.getInstance().getNpcByTempId(record.tempID)!;
        // The position is brought up to date before the last frames, so tests that compare places
        // start from a settled one.
        monster.updateMovePos();
        Steps(2);
        return monster;
    }

    static Animator Animator(GameAvatar avatar) => avatar.getBodyTransform()!.GetComponent<Animator>()!;

    [Fact]
    public void A_stiff_body_moves_again_a_second_after_the_last_hit()
    {
        var monster = Spawn();
        monster.onStiffOrHang(Stiff, 0.2f);
        Assert.Equal(0.2f, Animator(monster).Speed);
        Steps(30);
        // The second hit restarts the second but does not change the speed. After 40 more frames,
        // 70 since the first hit, the body is still at 0.2; 50 frames after the second hit it
        // moves normally.
        monster.onStiffOrHang(Stiff, 0.5f);
        Steps(40);
        Assert.Equal(0.2f, Animator(monster).Speed);
        Steps(10);
        Assert.Equal(1, Animator(monster).Speed);
        // The component serves the next hit.
        monster.onStiffOrHang(Stiff, 0.3f);
        Assert.Equal(0.3f, Animator(monster).Speed);
        Assert.Single(monster.getBodyTransform()!.Owner.GetComponents<StiffEffectCom>());
    }

    [Fact]
    public void A_lifted_body_comes_down()
    {
        var monster = Spawn();
        float ground = monster.getPos().Y;
        monster.onStiffOrHang(Lift, 2);
        // A third of a second is enough to reach the full height of 2, and the 50 frames after
        // that cover the way down.
        Steps(15);
        Assert.Equal(ground + 2, monster.getPos().Y, 0.01f);
        Steps(50);
        Assert.Equal(ground, monster.getPos().Y, 0.01f);
    }

    [Fact]
    public void A_model_that_faded_away_is_solid_for_the_next_who_wears_it()
    {
        var monster = Spawn();
        // Material and shader are taken before the fade, since the last assertion compares them
        // after the monster has let go of its model.
        var material = monster.getBodyTransform()!.Owner.FindBelow<SkinnedRenderer>()!.Material!;
        var shader = material.Shader;
        monster.onStiffOrHang(Fade, 0.5f);
        Steps(15);
        Assert.InRange(material.Color.A, 0, 0.9f);
        // No death came before this, so the monster goes at once, in the middle of its fade. The
        // material has to be opaque again at that moment, without a further frame.
        monster.SetDeathMark(NpcDeleteState.ServerRemove, false);
        Assert.Equal((1, shader), (material.Color.A, material.Shader));
    }

    /// <summary>The server has it removed at once; it stays to be seen.</summary>
    [Theory]
    [InlineData(0, 0, 0.3f)]
    [InlineData(1, 1, 2.5f)]
    // Whoever killed it has left: it falls where it stands.
    [InlineData(1, 0, 0)]
    public void A_killed_monster_leaves_once_its_death_was_seen(float castRate, ulong killer, float seconds)
    {
        var monster = Spawn();
        // Nobody here has the id 9999, so it plays a killer who has left. A killer who is present
        // stands three units to the right, which is why the victim is expected to be thrown more
        // than two units to the left.
        ulong slayer = killer == 0 ? 9999 : Spawn(x: 13).tempId;
        monster.npcCfg!.deathCastRate = castRate;
        GameTblManager.getInstance().getSkillCfgVo(101, 1)!.castPath = 1;
        var from = monster.getPos();
        SceneNpcManager.getInstance().onNpcDeath(new() { dwNpcTempID = monster.tempId, dwAttTempID = slayer, skillID = 101 });
        monster.SetDeathMark(NpcDeleteState.ServerRemove, false);
        // Its last turn arrives late.
        monster.setDir(Vector3.UnitZ, 0.2f);
        // The cast runs 13 frames for 0.3 seconds and 112 for 2.5. With 0 seconds no frame passes
        // and the monster must be gone already; in the other cases it is still there and goes
        // within the next 90 frames.
        Steps((int)(seconds * 45));
        Assert.Equal(seconds > 0, monster.IsCreated());
        if (castRate == 1 && seconds > 0) Assert.True(monster.getTransformForDir()!.Position.X < from.X - 2);
        Steps(90);
        Assert.False(monster.IsCreated());
        monster.npcCfg?.deathCastRate = 0;
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_dying_monster_vanishes_when_the_dungeon_ends()
    {
        var monster = Spawn();
        monster.npcCfg!.deathCastRate = 0;
        SceneNpcManager.getInstance().onNpcDeath(new() { dwNpcTempID = monster.tempId, dwAttTempID = 9999 });
        monster.SetDeathMark(NpcDeleteState.ServerRemove, false);
        // Shows that the death would still be visible here, so that the event alone accounts for
        // the removal below.
        Assert.True(monster.IsCreated());
        EventManager.getInstance().Send("DungeonTime");
        Assert.False(monster.IsCreated());
    }

    /// <summary>
    /// Both ways of flying are tried with a hero who stands and with one who runs at 7 units a
    /// second.
    /// </summary>
    [Theory]
    [InlineData(typeof(PickUpBeizerEffectMgr), 0)]
    [InlineData(typeof(PickUpEffectMgr), 0)]
    [InlineData(typeof(PickUpBeizerEffectMgr), 7)]
    [InlineData(typeof(PickUpEffectMgr), 7)]
    public void Picked_up_items_fly_to_the_player_and_follow_nobody_who_runs_on(Type kind, float speed)
    {
        var game = new SceneObject("game", kind);
        game.AddComponent<GameMain>().m_SelfPlayer.transGameObject = new("hero", typeof(Runner));
        SceneObject.Find("hero")!.GetComponent<Runner>()!.Speed = speed;
        // Asking for the common type finds whichever of the two was put on the object.
        var flights = game.GetComponent<PickUpFlights>()!;
        var drop = new MapPropActor();
        drop.setMapPropVo(new() { num = 1, dropBagVo = new() { propId = 1001, x = 6, y = 3 } });
        drop.Load();
        Steps(4);
        flights.addPickUpItem(drop);
        // The same drop is added twice on purpose: it gives two lights, which the later count of 2
        // relies on.
        flights.addPickUpItem(drop);
        Steps(20);
        var lights = SceneObject.Find("MapPropEffect")!.Transform;
        Assert.All(lights.Children, light => Assert.True(light.Owner.Active));
        // By now a running hero is some 26 units further on, and the lights must have ended all
        // the same instead of chasing him.
        Steps(150);
        Assert.All(lights.Children, light => Assert.False(light.Owner.Active));
        // The third flight takes over a light that went dark, so the count stays at 2.
        flights.addPickUpItem(drop);
        Assert.Equal(2, lights.ChildCount);
        // Clearing removes the root with its lights. The next flight has to build a new root,
        // which then holds a single light.
        flights.onClearGameData();
        Steps(1);
        Assert.Null(SceneObject.Find("MapPropEffect"));
        flights.addPickUpItem(drop);
        Assert.Equal(1, SceneObject.Find("MapPropEffect")!.Transform.ChildCount);
        Assert.Empty(Errors);
    }

    sealed class Runner : Component
    {
        public float Speed;

        /// <summary>
        /// Scaled by the length of the frame, so Speed is in units a second whatever the frame
        /// rate.
        /// </summary>
        public override void OnFrame() => Transform.Position += new Vector3(Speed * GameTime.Delta, 0, 0);
    }
}
