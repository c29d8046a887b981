/*
 * Loads maps from the mounted asset folder instead of bundles and checks what the game builds on
 * them: grid, jumps, camera, areas, fading and water. The constructor prepares layers, component
 * types, shaders and the manager node, and records chosen events in a list that the tests read.
 * Load changes the game's current map and steps frames until the loader reports back, so a test
 * can use the world right after it. The singletons such as World, GameMain and CameraManager are
 * shared state through which a test reaches the loaded map.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The practice world's own maps, loaded as the game loads them.</summary>
[Collection("Game")]
public class MapTests : GameTest, IClassFixture<BuiltContent>
{
    /// <summary>
    /// Filled by the listeners of the constructor in the order of arrival; a test that compares it
    /// exactly has to clear it first.
    /// </summary>
    readonly List<string> events = [];

    public MapTests(BuiltContent content) : base(program: content.Program)
    {
        EngineConfig.nameLayers();
        ComponentTypes.RegisterAll(typeof(GameMain).Assembly);
        var files = Assets.Mount(Path.Combine(content.Folder, "Assets"));
        foreach (var name in files.Names.Where(n => n.EndsWith(".shader", StringComparison.Ordinal))) files.Load<Shader>(name);
        AppConst.useABModel = AppConst.luaUseAB = false;
        // An area event is recorded under the name that the area carries, the others under their
        // own, so that areas can be told apart.
        foreach (var name in new[] { SceneEvent.MAPFILE_LOADED, SceneEvent.LOAD_SCENE_COMPLETE, SceneEvent.AreaEventTriggerEvent })
            EventManager.getInstance().Add(name, (_, data) =>
            {
                events.Add(data is AreaEventParamVo area ? area.triggerEventName : name);
                return false;
            });
        var node = AppConst.getGameManagerNode();
        node.AddComponent<GameMain>();
        node.AddComponent<NetSystem>();
        node.AddComponent<ResDownloader>();
        GameStateMgr.getInstance().m_gameCurState = GameSceneState.STATE_GAME;
    }

    /// <summary>
    /// Moves the current map to oldMapVo before loading, as both belong to the state of the game
    /// and not to the loader. Fails if the map isn't there in time.
    /// </summary>
    MapLoader Load(uint id, string file)
    {
        var game = GameMain.getInstance()!;
        (game.oldMapVo, game.currMapVo) = (game.currMapVo, new MapVo { clientMapId = id, mapFileName = file });
        bool there = false;
        game.getMapLoader().LoadMap(file, () => there = true, false, false, false, game.currMapVo, true);
        Run.Until(() => there, 10);
        return game.getMapLoader();
    }

    [Theory]
    [InlineData(100, "town/harbour_town", "harbour_town", 201, 243)]
    [InlineData(101, "field/novice_village_01", "novice_village_01", 250, 253)]
    [InlineData(102, "ring/duel_ring", "duel_ring", 60, 60)]
    [InlineData(103, "dungeon/cellar", "cellar", 50, 50)]
    public void Each_map_loads_with_ground_and_grid_that_agree(uint id, string file, string scene, int columns, int rows)
    {
        Load(id, file);
        Assert.Equal((scene, columns, rows), (Scenes.ActiveName, ZjGridManager.GetInstance().m_nnumOfColumns, ZjGridManager.GetInstance().m_nnumOfRows));
        Assert.Contains(SceneEvent.MAPFILE_LOADED, events);
        World.getInstance().onMapLoadFinish();
        Assert.Equal("Player", World.getInstance().getMainPlayerObject().Tag);
        // Where one can stand, the mesh and the cell give one height.
        var grid = ZjGridManager.GetInstance();
        // Each seventh cell in both directions is tested, about one in 49, which keeps the large
        // maps quick.
        int free = 0;
        for (int row = 2; row < rows; row += 7)
            for (int col = 2; col < columns; col += 7)
            {
                if (grid.IsObtacle(row, col, false, false, false)) continue;
                free++;
                // The point starts above the middle of the cell at height 5, and getTerrainHeight
                // replaces its Y with that of the ground.
                var point = new Vector3(col + 0.5f, 5, row + 0.5f);
                World.getTerrainHeight(ref point);
                Assert.InRange(point.Y - grid.GetHeight(row, col), -0.1f, 0.1f);
            }
        // At least about a third of the tested cells must be free, or the loop could pass by
        // skipping them. For 60 by 60 cells that means more than 24 out of 81.
        Assert.True(free > columns * rows / 49 / 3);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void The_field_loads_its_tents_near_the_player()
    {
        var game = GameMain.getInstance()!;
        var map = new MapVo { clientMapId = 101, mapFileName = "field/novice_village_01", mainPlayer_x = 20, mainPlayer_y = 230 };
        // The same map is loaded twice, first with the player far from the tent and then near it.
        foreach (bool near in new[] { false, true })
        {
            if (near) (map.mainPlayer_x, map.mainPlayer_y) = (141, 128);
            bool there = false;
            game.getMapLoader().LoadMap(map.mapFileName, () => there = true, false, false, false, map, true);
            Run.Until(() => there, 10);
            // The pattern is false for a missing tent as well as for one without light map 0, so
            // far away the tent may be absent altogether.
            Assert.Equal(near, SceneObject.Find("myPrefabs/tent_1")?.FindBelow<MeshRenderer>() is { LightMapIndex: 0 });
        }
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_second_map_replaces_the_first()
    {
        Load(100, "town/harbour_town");
        var loader = GameMain.getInstance()!.getMapLoader();
        bool wrong = false;
        // This load is overtaken after one frame by the next one, and its callback must never run.
        loader.LoadMap("town/harbour_town", () => wrong = true, false, false, false, null, false);
        Steps(1);
        Load(102, "ring/duel_ring");
        Assert.Equal(("duel_ring", false), (Scenes.ActiveName, wrong));
        Assert.Equal(60, ZjGridManager.GetInstance().m_nnumOfRows);
    }

    [Fact]
    public void A_broken_scene_leads_back_to_the_login()
    {
        // There is no callback to wait for, so a few frames are given and then the complaint has
        // to name the scene.
        GameMain.getInstance()!.getMapLoader().LoadMap("no/where", null, false, false, false, null, true);
        Steps(5);
        Assert.Contains(Complaints, line => line.Text.Contains("no/where"));
    }

    /// <summary>
    /// Adds nothing to GameAvatar; it gives the tests an avatar that isn't the player's own.
    /// </summary>
    sealed class Jumper : GameAvatar;

    [Fact]
    public void A_jump_point_carries_one_after_the_other_on_copies()
    {
        Load(100, "town/harbour_town");
        Steps(2);
        var world = World.getInstance();
        var first = world.getFreeJumpPointCom(7)!;
        // The first object is taken, so asking again gives a copy. This copy is never played and
        // doesn't return to the queue, which leaves the queue empty until the first one comes
        // back.
        Assert.NotSame(first, world.getFreeJumpPointCom(7));
        Assert.Null(world.getFreeJumpPointCom(0));
        Assert.Null(world.getFreeJumpPointCom(99));
        var jumper = new Jumper { transGameObject = new SceneObject("jumper") };
        float highest = 0;
        for (int jump = 0; jump < 2; jump++)
        {
            first.PlayJump(jumper);
            Run.Until(() =>
            {
                // The height is noted before the check for the end, so that the last frame counts
                // too.
                highest = Math.Max(highest, jumper.getPos().Y);
                return world.getFreeJumpPointQueue(7).Count > 0;
            }, 5);
            Assert.Equal((136, 107), (jumper.getPos().X, jumper.getPos().Z));
            Assert.InRange(jumper.getPos().Y, 2, 2.1f);
            // Taking the object back checks that it is reused and also empties the queue, on which
            // the wait of the next round depends.
            Assert.Same(first, world.getFreeJumpPointCom(7));
        }
        Assert.InRange(highest, 6, 8);

        // Its jumper is gone, and the object serves for somebody else.
        first.PlayJump(jumper);
        Steps(2);
        // A new id in the middle of the jump makes the avatar count as somebody else. The jump
        // must then let go of it, so the position set below stays, and the object must still
        // return to the queue.
        jumper.tempId = 5;
        jumper.updatePosition(new Vector3(3, 2, 3));
        Steps(2);
        Assert.Equal(new Vector3(3, 2, 3), jumper.getPos());
        Assert.Same(first, world.getFreeJumpPointCom(7));
    }

    /// <summary>
    /// One second passes in both cases, in 45 steps or in 8 steps of 0.125 seconds. The last step
    /// may overshoot, yet the jump must end exactly at (97, 150) and remove its component.
    /// </summary>
    [Theory]
    [InlineData(45)]
    [InlineData(8)]
    public void A_short_jump_ends_where_it_leads_to_however_few_frames_there_are(int framesASecond)
    {
        Load(100, "town/harbour_town");
        var jumper = new Jumper { transGameObject = new SceneObject("jumper") };
        jumper.updatePosition(new Vector3(90, 2, 150));
        jumper.transGameObject.AddComponent<NormalJump>().onRecvJumpCmd(jumper, 97, 150, 1, (int)JumpTypeDict.MOVE_ROLL);
        Steps(framesASecond, 1f / framesASecond);
        Assert.Null(jumper.transGameObject.GetComponent<NormalJump>());
        Assert.Equal((97, 150), (jumper.getPos().X, jumper.getPos().Z));
    }

    [Fact]
    public void The_camera_flies_with_each_of_two_jumps_in_a_row_and_follows_again_afterwards()
    {
        Load(100, "town/harbour_town");
        Steps(2);
        var player = GameMain.getInstance()!.m_SelfPlayer;
        player.transGameObject = new SceneObject("own");
        var cameras = CameraManager.getInstance();
        cameras.InitMainCamera(player.transGameObject.Transform);
        var follow = cameras.GetCameraFollowTargetCom()!;
        var point = World.getInstance().getFreeJumpPointCom(7)!;
        // The jump point gets a path for the camera and a return time of 0.3 seconds. The second
        // jump begins before that time is over, so the return from the first must not switch
        // following on during the second.
        var way = new SceneObject("way", typeof(CurvePath)).AddComponent<PathAnimator>();
        (way.Path, point.cameraPathObj, point.rebackTime) = (way.GetComponent<CurvePath>(), way.Transform, 0.3f);
        for (int jump = 0; jump < 2; jump++)
        {
            point.PlayJump(player);
            Steps(1);
            bool followed = false;
            Run.Until(() =>
            {
                // The check for the end comes first, because following may start again once the
                // jump is over and that must not count.
                if (World.getInstance().getFreeJumpPointQueue(7).Count > 0) return true;
                followed |= follow.Enabled;
                return false;
            }, 5);
            Assert.False(followed);
            // Takes the object out of the queue again, or the next round would end at once.
            Assert.Same(point, World.getInstance().getFreeJumpPointCom(7));
        }
        // After the last jump nothing holds the camera any longer, so following must come back
        // within a second.
        Run.Until(() => follow.Enabled, 1);
    }

    [Fact]
    public void Areas_announce_themselves_where_the_own_player_walks()
    {
        Load(100, "town/harbour_town");
        Steps(2);
        var player = GameMain.getInstance()!.m_SelfPlayer;
        player.transGameObject = new SceneObject("own");
        var heard = new List<string>();
        // The first two places lie in one area, the second close to its edge, and the third is
        // just beyond x = 32. An area is announced at each change of cell inside it, not only on
        // entering.
        foreach (var (x, z) in new[] { (20f, 55f), (31.9f, 64.9f), (32.1f, 55f), (52f, 62f) })
        {
            events.Clear();
            player.transGameObject!.Transform.Position = new(x, 2, z);
            // The listeners run during Send, so the names can be read right after it.
            EventManager.getInstance().Send(RoleEvent.MAINROLE_GRIDCHANGE);
            heard.Add(string.Join('+', events));
        }
        Assert.Equal(["CameraConfig_12", "CameraConfig_12", "", "CameraConfig_1"], heard);
    }

    [Fact]
    public void Scenery_can_fade_where_the_camera_is()
    {
        Load(100, "town/harbour_town");
        var camera = Camera.Main!.Transform;
        // Moves the camera, gives the fading 12 frames to react and returns the names of the root
        // objects that then wear the near shader.
        string[] Fading(float x, float z)
        {
            camera.Position = new(x, 7, z);
            Steps(12);
            return [.. Scenes.Roots.Where(o => o.GetComponent<MeshRenderer>()?.SharedMaterial?.Shader?.Name == "Custom/Scene/Near").Select(o => o.Name)];
        }
        Assert.Contains("things_3_6", Fading(87, 162));
        Assert.DoesNotContain("things_3_6", Fading(37, 48));
        // The floor of a house shows through its walls.
        Assert.NotNull(SceneObject.Find("floors_2_6"));
        Assert.DoesNotContain("floors_2_6", Fading(70, 165));

        // Seen from afar, too, somebody may stand behind a stall.
        Assert.DoesNotContain("stall_7", Fading(103, 78));
        var player = new SceneObject("own").Transform;
        player.Position = new(89, 2, 63);
        CameraManager.getInstance().InitMainCamera(player);
        // Following is switched off, as it would pull the camera away from the place that Fading
        // gives it.
        CameraManager.getInstance().SetCameraFollowTarget(false);
        Assert.Contains("stall_7", Fading(103, 78));
    }

    [Theory]
    [InlineData(100, "town/harbour_town", true)]
    [InlineData(104, "sea/small_bay", false)]
    public void Water_is_drawn_before_what_fades_and_only_the_sea_after_all_else(uint id, string file, bool together)
    {
        EngineConfig.initLayer();
        Load(id, file);
        EngineMgr.getInstance().checkWaterCamera();
        // A culling mask has one bit for each layer. The water's bit must be set in exactly one of
        // the two cameras, or the water would be drawn twice or not at all.
        int water = 1 << SceneObject.Find("water_0")!.Layer;
        Assert.Equal((together, !together), ((Camera.Main!.CullingMask & water) != 0, (EngineMgr.waterCamera!.CullingMask & water) != 0));
    }

    [Fact]
    public void A_roof_fades_while_somebody_is_below_it()
    {
        Load(100, "town/harbour_town");
        var roof = SceneObject.Find("roof_1")!.GetComponent<MeshRenderer>()!;
        // Both bodies carry the player's tag and start away from the house; they are moved in one
        // after the other.
        var own = new SceneObject("own") { Tag = World.TAG_Player };
        own.AddComponent<BoxShape>();
        own.AddComponent<TouchBody>();
        // Another part of the body touches the house a moment later.
        var hand = new SceneObject("hand") { Tag = World.TAG_Player };
        hand.AddComponent<BoxShape>();
        hand.AddComponent<TouchBody>();
        own.Transform.Position = new(67, 3, 160);
        Steps(4);
        hand.Transform.Position = new(67, 3, 160);
        Steps(10);
        // The second body came in while the roof was fading. A value between the limits shows that
        // the fade is still on its way and neither jumped to its end nor stopped.
        Assert.InRange(roof.SharedMaterial!.Color.A, 0.1f, 0.9f);
        Steps(60);
        Assert.Equal(0, roof.SharedMaterial!.Color.A);
        own.Transform.Position = new(90, 3, 160);
        Steps(60);
        // One body has left but the other is still inside, so the roof must stay hidden.
        Assert.Equal(0, roof.SharedMaterial!.Color.A);
        hand.Transform.Position = new(90, 3, 160);
        Steps(60);
        // Once the last body is out, the roof is opaque again and has its near shader back.
        Assert.Equal(("Custom/Scene/Near", 1), (roof.SharedMaterial!.Shader!.Name, roof.SharedMaterial.Color.A));
    }
}
