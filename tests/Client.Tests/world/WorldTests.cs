/*
 * Tests what the world object keeps about a running scene: the selected target, the objects that
 * can be clicked, the lists that hold avatars, and the shadow camera's fit. The constructor adds
 * the game's components and a listener that writes down each change of target. The world is one
 * shared instance, so the tests reach it through the same property and read its state after each
 * call.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class WorldTests : SceneTest, IClassFixture<BuiltContent>
{
    /// <summary>
    /// Id of the target at each change, or "none"; its length shows whether an event was sent too
    /// often.
    /// </summary>
    readonly List<string> told = [];
    static World world => World.getInstance();

    public WorldTests(BuiltContent content) : base(content)
    {
        AppConst.getGameManagerNode().AddComponent<GameMain>();
        AppConst.getGameManagerNode().AddComponent<NetSystem>();
        EventManager.getInstance().Add(SceneEvent.UPDATE_SELECT_TARGET, (_, _) =>
        {
            told.Add(world.curSelAvatar?.tempId.ToString() ?? "none");
            return false;
        });
    }

    static SceneMonster Monster(ulong id, uint kind)
    {
        // The id stands in both the avatar and its data, and the scene object is needed because
        // the ring is hung below it.
        var monster = new SceneMonster { tempId = id, transGameObject = new SceneObject("monster " + id), npcData = new NpcVo { tempID = id, baseId = kind } };
        return monster;
    }

    [Fact]
    public void A_target_is_selected_once_and_marked_with_a_ring()
    {
        SceneMonster slime = Monster(1, 2001), wolf = Monster(2, 2002), pup = Monster(3, 4001);
        world.setSelectAvatar(slime, false);
        var ring = slime.transGameObject!.Transform.Find("SelEffect_1000097")!;
        Assert.True(ring.Owner.ActiveInScene);
        world.setSelectAvatar(slime, true);
        // Single also proves that the first ring no longer hangs below the slime, as it is both
        // inactive and moved away.
        Assert.True(world.isSelectedLock());
        // Whom the player chooses has the ring of a friend or a foe.
        Assert.Equal((false, true), (ring.Owner.Active, slime.transGameObject.Transform.Children.Single().Name.StartsWith("SelEffect_100004", StringComparison.Ordinal)));
        Assert.Equal(0, slime.choosTime);
        world.setSelectAvatar(wolf, false);
        Assert.Same(wolf.transGameObject!.Transform, ring.Parent);
        // A monster of kind 4001 can't be selected, so the wolf remains the target.
        world.setSelectAvatar(pup, true);
        Assert.Same(wolf, world.curSelAvatar);
        // Removing the slime, which is no longer the target, tells nothing. Removing the wolf
        // tells "none", and clearing an empty selection adds no further entry.
        world.onSceneRemoveAvatar(1);
        world.onSceneRemoveAvatar(2);
        world.clearSelectAvatar();
        Assert.Equal(["1", "2", "none"], told);
        Assert.False(ring.Owner.Active);
        // The ring that went with its target's object is made anew.
        world.setSelectAvatar(wolf, false);
        Objects.DestroyNow(wolf.transGameObject);
        world.setSelectAvatar(slime, false);
        Assert.NotNull(slime.transGameObject.Transform.Find("SelEffect_1000097"));
    }

    [Fact]
    public void A_click_selects_whoever_the_object_belongs_to()
    {
        var slime = Monster(1, 2001);
        SceneObject body = new("body"), stone = new("stone");
        world.registerHitObject(body, slime);
        // A second owner for the same object doesn't replace the first, as the click below shows.
        world.registerHitObject(body, Monster(2, 2002));
        world.registerHitObject(stone, GameMain.getInstance()!.m_SelfPlayer);
        Assert.True(world.onHit(body));
        Assert.False(world.onHit(stone));
        Assert.Same(slime, world.curSelAvatar);
        // The object is already destroyed when it is unregistered; the entry must still be found
        // and the selection dropped with it.
        Objects.Destroy(body);
        world.unRegisterHitObject(body, slime);
        Assert.Null(world.curSelAvatar);
    }

    [Fact]
    public void A_list_shows_again_when_its_last_reason_to_hide_is_gone()
    {
        var list = world.playerListTransform!.Owner;
        var shown = new List<bool>();
        // Reasons are kept as a set, not counted: reason 1 is given twice but taken back once, and
        // afterwards only reason 2 still hides the list.
        foreach (var (reason, hide) in new[] { (1, true), (1, true), (2, true), (1, false), (2, false) })
        {
            world.setPlayerListShieldState(reason, hide);
            shown.Add(list.Active);
        }
        Assert.Equal([false, false, false, false, true], shown);
        Assert.True(world.isListNodeShow(ENodeListType.PlayerList));
        ScenePlayerManager.getInstance().isInActivityId = 1;
        world.setMonsterListShieldState(3, true);
        // With isInActivityId set to 1, a reason to hide leaves the monster list visible.
        Assert.True(world.monsterNpcListTransform!.Owner.Active && world.isListNodeShow(ENodeListType.MonsterList));
    }

    [Fact]
    public void Kept_lists_outlive_a_scene_and_go_before_the_next_map()
    {
        var before = world.playerListTransform!.Owner;
        world.setListNodeDontDestroy();
        Scenes.Load("Resources/ProjectArt/Scene/ring/duel_ring");
        world.onMapLoadFinish();
        // onMapLoadFinish takes over a list that survived and makes new ones only after
        // DestroyNodeList.
        Assert.Same(before, world.playerListTransform!.Owner);
        world.DestroyNodeList();
        world.onMapLoadFinish();
        Assert.NotSame(before, world.playerListTransform!.Owner);
        Assert.Equal("PlayerList", world.playerListTransPet!.Parent!.Owner.Name);
    }

    [Fact]
    public void The_shadow_camera_fits_its_box()
    {
        var camera = new SceneObject("light").AddComponent<Camera>();
        camera.Transform.Euler = new(90, 0, 0);
        ShadowUtils.SetLightCamera(new Bounds(new(0, 1, -4), new(14, 4, 14)), camera);
        // The camera looks straight down on a box of 14 by 14, which gives aspect 1 and half its
        // height, 7. The far plane is the box's height of 4, and the camera sits on its top at 1 +
        // 4 / 2 = 3.
        Assert.Equal((1f, 7f, 0f, 4f), (MathF.Round(camera.Aspect, 3), MathF.Round(camera.OrthographicSize, 3), camera.Near, MathF.Round(camera.Far, 3)));
        Assert.Equal(3, camera.Transform.Position.Y, 3);
    }
}
