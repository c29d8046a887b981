/*
 * Builds players from records and checks what they wear, ride, turn into and bring along while all
 * this changes. Role makes a record, Enter loads a Player from it and steps 30 frames, and Again
 * makes a later record for the same player, which setRoleVo takes as an update. Hands and Back
 * then read the equipment from the bones by mesh name. Many tests act between an update and the
 * next frame, because a new body is still loading then and late or outdated requests could do
 * harm.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class PlayerTests(BuiltContent content) : SceneTest(content), IClassFixture<BuiltContent>
{
    const uint Sword = 1140001, Bow = 1540001, Blades = 1240001, Stag = 2, RedWings = 101;
    const int Slimed = 129;

    /// <summary>
    /// Raised before each use, so two players in one test have different ids.
    /// </summary>
    ulong lastId = 1ul << 60;

    /// <summary>
    /// Sets bodyId before wear runs, so a test may choose another body. The states are indexes into
    /// the 200 bytes, each of which is set to 1.
    /// </summary>
    RoleVo Role(Action<t_MapUserSculpt>? wear = null, params int[] states)
    {
        var role = new RoleVo { tempID = ++lastId, name = "1.Ann", type = 1, x = 5, y = 7, hp = 50, maxHp = 100, states = new byte[200] };
        role.sculpt.bodyId = 1;
        wear?.Invoke(role.sculpt);
        foreach (int state in states) role.states[state] = 1;
        return role;
    }

    // The same player, as the server tells it the next time.
    RoleVo Again(Player player, Action<t_MapUserSculpt>? wear = null, params int[] states)
    {
        // Starts from a bare record, so anything that wear doesn't name is taken off the player.
        // The new id is replaced by the player's own, which makes the record an update.
        var role = Role(wear, states);
        role.tempID = player.tempId;
        return role;
    }

    Player Enter(RoleVo role)
    {
        var player = new Player();
        player.setRoleVo(role);
        player.Load();
        Steps(30);
        return player;
    }

    static SceneObject Body(GameAvatar avatar) => avatar.assetGameObject!.getInstObj()!;

    /// <summary>
    /// Names the things hung on a bone, sorted and joined with '+'. Children without TAG_Role are
    /// skipped, and the name is the part of the mesh name after the last underscore.
    /// </summary>
    static string Below(SceneObject? node) =>
        string.Join('+', node!.Transform.Children.Where(child => child.Owner.Tag == World.TAG_Role).Select(child => MeshOf(child.Owner.FindBelow<Renderer>(true)!)).Order());

    // Pooled objects lose their names.
    static string MeshOf(Renderer renderer) => (renderer is SkinnedRenderer skinned ? skinned.Mesh : ((MeshRenderer)renderer).Mesh)!.Name.Split('_')[^1];

    /// <summary>
    /// The space between the hands always stays: " sword" is a sword on wuqiZDR with nothing on
    /// wuqiZDL, "bow " the reverse.
    /// </summary>
    static string Hands(Player player) => $"{Below(Body(player).Transform.Find("Bip01/wuqiZDL")!.Owner)} {Below(Body(player).Transform.Find("Bip01/wuqiZDR")!.Owner)}";
    static string Back(Player player) => Below(UIMiscUtils.findChildTransform(Body(player).Transform, "chibangZD")!.Owner);

    [Fact]
    public void A_player_rides_with_weapon_and_wings()
    {
        var player = Enter(Role(look => (look.handId, look.dwBattleFlagEffect, look.dwHorseId) = (Sword, RedWings, Stag)));
        Assert.Equal((" sword", "red"), (Hands(player), Back(player)));
        // A rider's body hangs below a seat of the horse instead of the player's own
        // dirGameObject, to which it must return when the ride ends.
        var seat = Body(player).Transform.Parent!;
        Assert.Equal("seat1", seat.Name);
        Assert.True(player.isRideState());
        Assert.Equal("ride_idle", Clip(player));
        // The name floats above the rider's head, and comes down with him.
        float onFoot = Enter(Role()).getBodyHeight();
        Assert.Equal(onFoot + 0.75f, player.getBodyHeight(), 0.01f);
        Assert.Equal(new Vector2(5, 7), player.GetGridPos());
        Assert.All(player.transGameObject!.FindAllBelow<Shape>(), shape => Assert.True(shape.Trigger));

        // The record names just the weapon, so wings and horse have to go in the same update.
        player.setRoleVo(Again(player, look => look.handId = Blades));
        Steps(60);
        Assert.Equal(("blades blades", ""), (Hands(player), Back(player)));
        Assert.False(player.isRideHorse());
        Assert.Equal(player.dirGameObject!.Transform, Body(player).Transform.Parent);
        Assert.Equal("idle", Clip(player));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Clothes_that_change_while_they_load_leave_nothing_behind()
    {
        var player = new Player();
        player.setRoleVo(Role(look => (look.handId, look.dwHorseId) = (Sword, Stag)));
        player.Load();
        // Both updates arrive before a frame has passed since Load. The last one alone may count:
        // no bow, no wings and no horse from the earlier records.
        player.setRoleVo(Again(player, look => (look.handId, look.dwBattleFlagEffect) = (Bow, RedWings)));
        player.setRoleVo(Again(player, look => (look.bodyId, look.handId) = (2, Blades)));
        Steps(90);
        Assert.Equal(("blades blades", ""), (Hands(player), Back(player)));
        Assert.EndsWith("102", player.assetGameObject!.resPath);
        // A clone standing active at the root would be the result of an overtaken load that nobody
        // took in or put away.
        Assert.DoesNotContain(Objects.Roots, root => root.ActiveInScene && root.Name.EndsWith("(Clone)"));
        Assert.Equal(1, player.dirGameObject!.Transform.Children.Count(child => child.Owner.Tag == World.TAG_Role));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_state_turns_a_player_into_something_else_and_back()
    {
        var player = Enter(Role(look => (look.handId, look.dwBattleFlagEffect) = (Sword, RedWings)));
        // The run starts on the old body, so that the new one has to take it up, as the clip shows
        // below.
        player.playRun(false);
        player.roleVo!.states![Slimed] = 1;
        player.StartMorph(201);
        Steps(5);
        Assert.True(player.IsMorphing());
        Assert.EndsWith("slime", player.assetGameObject!.resPath);
        Assert.Equal("run", Clip(player));
        // While the player is something else, a request to mount is refused.
        Assert.False(player.attachHorse(true));

        // The record without the state ends it.
        player.setRoleVo(Again(player, look => (look.handId, look.dwBattleFlagEffect) = (Bow, RedWings)));
        Steps(5);
        Assert.False(player.IsMorphing());
        Assert.EndsWith("101", player.assetGameObject!.resPath);
        Assert.Equal(("bow ", "red"), (Hands(player), Back(player)));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_transformation_waits_for_the_end_of_a_jump()
    {
        var player = Enter(Role(null, Slimed));
        player.EndMorph();
        Steps(3);
        player.roleVo!.states![Slimed] = 0;
        player.EndMorph();
        Steps(3);
        Assert.False(player.IsMorphing());
        // The jump has to be under way before StartMorph, which then only notes the wish.
        // OnJumpComplete carries it out.
        player.OnNormalJump(false);
        player.roleVo.states[Slimed] = 1;
        player.StartMorph(201);
        Assert.False(player.IsMorphing());
        player.OnJumpComplete(player.getPos(), 0);
        Steps(3);
        Assert.True(player.IsMorphing());
    }

    [Fact]
    public void A_transformation_that_is_over_before_the_landing_never_begins()
    {
        var player = Enter(Role(null));
        player.OnNormalJump(false);
        player.StartMorph(201);
        // Ending the transformation in mid-air must also drop the waiting request, or the landing
        // would begin it.
        player.EndMorph();
        player.OnJumpComplete(player.getPos(), 0);
        Steps(3);
        Assert.False(player.IsMorphing());
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void States_that_change_while_a_body_loads_count(bool before, bool after)
    {
        var player = Enter(Role(null));
        // One case ends a transformation whose body is still loading; the other begins one while
        // new clothes load.
        if (before)
        {
            player.roleVo!.states![Slimed] = 1;
            player.StartMorph(201);
        }
        else player.setRoleVo(Again(player, look => look.bodyId = 2));
        // Makes sure that the load is really unfinished, since otherwise the change below would
        // test nothing.
        Assert.False(player.isModCreated());
        player.roleVo!.states![Slimed] = after ? (byte)1 : (byte)0;
        if (after) player.StartMorph(201);
        else player.EndMorph();
        Steps(10);
        Assert.Equal((after, true), (player.IsMorphing(), player.isModCreated()));
        Assert.Equal(after, player.assetGameObject!.resPath.EndsWith("slime"));
    }

    [Theory]
    [InlineData(false, "idle")]
    [InlineData(true, "die")]
    public void What_ends_while_a_body_loads_is_not_taken_up_again(bool dies, string clip)
    {
        var player = Enter(Role(null));
        player.move(20, 7, 1);
        Assert.Equal("run", Clip(player));
        // The exchange of the body begins in the middle of a run. The stop or death then happens
        // without a body, and the new one must show that state and not resume the run.
        player.setRoleVo(Again(player, look => look.bodyId = 2));
        Assert.False(player.isModCreated());
        if (dies) player.OnDeath();
        player.m_MoveController!.stopMove();
        Steps(30);
        Assert.Equal(clip, Clip(player));
    }

    [Fact]
    public void An_old_body_is_as_new_and_obeys_its_next_owner_alone()
    {
        var first = Enter(Role(null));
        // The material is held on to, since it belongs to the body that changes hands. Its colour
        // is read again after the next player has the body.
        var material = first.getAvatarRenderer()!.Material!;
        var rim = material.GetColor("_RimColor");
        first.changeRimColor(Color.Red, 2, default, 1);
        first.setAvatarAniSpeed(3);
        // The other body makes the first player give up its old one, which is then free for the
        // next.
        first.setRoleVo(Again(first, look => look.bodyId = 2));
        var next = new Player();
        next.setRoleVo(Role(null));
        next.Load();
        // No frame has passed, yet the second player has a body: it is the used one. Its rim
        // colour and speed must be back at their defaults.
        Assert.Equal((false, true), (first.isModCreated(), next.isModCreated()));
        Assert.Equal((rim, 1), (material.GetColor("_RimColor"), next.getAvaterAniSpeed()));
        // The first player has no body now. Its run must not reach the one it gave away, nor may
        // its new body's arrival remove the second player's callback.
        first.move(20, 7, 1);
        Steps(1);
        Assert.Equal("idle", Clip(next));
        Steps(5);
        Assert.NotNull(next.avatarAni!.aniSwitchCallBack);
    }

    [Fact]
    public void A_clip_fetched_on_demand_outlives_the_exchange_of_others()
    {
        string clips = $"{Folder}/Assets/Resources/ProjectArt/Creatures/test";
        Directory.CreateDirectory(clips);
        // The length of 3.5 is the clip's mark, by which the last check knows it again.
        File.WriteAllText(clips + "/fishingIdle.anim", "<clip length=\"3.5\" loops=\"true\"/>");
        Assets.Mount($"{Folder}/Assets");
        DataManager.getInstance().getJobConfig(1)!.replaceAniPath = "ProjectArt/Creatures/test/";
        DataManager.getInstance().needLoadRoleAniCfgDict = new() { ["fishingIdle"] = new() { aniName = "fishingIdle", aniClipFileNameArr = ["fishingIdle"] } };
        var player = Enter(Role(null));
        player.avatarAni!.reBindAniByIdAndAniStr("idle", "test/fishingIdle", true);
        player.PlayAnimation("fishingIdle", false);
        Steps(5);
        // Undoes the exchange of idle. The clip that was loaded for fishingIdle has to stay bound
        // all the same.
        player.avatarAni.resetOverrideController();
        Assert.Equal(3.5f, Body(player).GetComponent<Animator>()!.Current().Length);
    }

    [Fact]
    public void A_hidden_player_loads_nothing_and_is_armed_when_it_shows()
    {
        var player = new Player();
        player.setRoleVo(Role(look => look.handId = Sword));
        // Hidden before Load, so there is nothing to load until it is shown.
        player.setVisible(false);
        player.Load();
        Steps(3);
        Assert.False(player.isModCreated());
        player.setVisible(true);
        Steps(3);
        Assert.Equal(" sword", Hands(player));
        player.setVisible(false);
        // The weapon changes while nobody sees the player, and the bow must be in hand once it
        // shows again.
        player.setRoleVo(Again(player, look => look.handId = Bow));
        player.setVisible(true);
        Steps(3);
        Assert.Equal("bow ", Hands(player));
    }

    [Fact]
    public void A_cleared_player_leaves_the_scene_and_can_come_back()
    {
        var player = Enter(Role(look => (look.handId, look.dwBattleFlagEffect, look.dwHorseId) = (Sword, RedWings, Stag)));
        player.setShiftState(true);
        player.Clear();
        Assert.False(player.isInShiftState);
        // Clear and ResetData together make the object fit for another record, which then goes the
        // usual way through setRoleVo and Load.
        player.ResetData();
        Steps(2);
        Assert.Equal(0, World.getInstance().playerListTransform!.Children.Count(child => child.Name.StartsWith("OtherPlayerPos")));
        player.setRoleVo(Role(look => look.handId = Bow));
        player.Load();
        Steps(5);
        Assert.Equal("bow ", Hands(player));
        Assert.False(player.isRideState());
        player.move(9, 7, 1);
        Steps(1);
        Assert.True(player.isMoving());
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_magic_weapon_circles_its_owner_and_hides_with_it()
    {
        var player = Enter(Role(look => look.trumpId = 1));
        var lantern = player.getFaBaoTransform()!;
        Assert.NotSame(player, player.getFaqiObj());
        var places = new HashSet<Vector3>();
        for (int i = 0; i < 10; i++)
        {
            Steps(10);
            places.Add(lantern.Position);
            // The distance is measured on the ground alone, as the lantern's height doesn't
            // matter. Ten different places, each 1 to 2 away, show that it keeps circling.
            var way = lantern.Position - player.getPos();
            Assert.InRange(new Vector2(way.X, way.Z).Length(), 1, 2);
        }
        Assert.Equal(10, places.Count);
        player.setVisible(false);
        Assert.False(lantern.Owner.ActiveInScene);
        player.setVisible(true);
        Assert.True(lantern.Owner.ActiveInScene);
        // A record without trumpId takes the lantern away at once, with no frame in between.
        player.setRoleVo(Again(player));
        Assert.Null(player.getFaBaoTransform());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Death_and_skills_end_the_ride()
    {
        var player = Enter(Role(look => look.dwHorseId = Stag));
        // The skill must end the ride within the call. The next record puts the player back on the
        // horse, so that death can be tried as well.
        player.PlaySkill(101, null, 0, 0, 0);
        Assert.False(player.isRideHorse());
        player.setRoleVo(Again(player, look => look.dwHorseId = Stag));
        Assert.True(player.isRideHorse());
        player.OnDeath();
        Assert.False(player.isRideHorse());
        Assert.Equal(player.dirGameObject!.Transform, Body(player).Transform.Parent);
    }

    [Fact]
    public void A_passenger_sits_behind_its_driver_wherever_it_goes()
    {
        Player driver = Enter(Role(look => look.dwHorseId = Stag)), guest = Enter(Role());
        driver.passenger = guest;
        // Setting the passenger seats nobody; this call puts the guest on the second seat.
        driver.refreshPassengerState();
        Assert.Equal("seat2", guest.transGameObject!.Transform.Parent!.Name);
        driver.updatePosition(new Vector3(30, 2, 30));
        Assert.InRange(Vector3.Distance(guest.getPos(), driver.getPos()), 0.5f, 3);
        // A guest has no say in its place: though sent to 1, 1, it must stay within 3 of the
        // driver at 30, 30.
        guest.updatePosition(new Vector3(1, 2, 1));
        Assert.InRange(Vector3.Distance(guest.getPos(), driver.getPos()), 0.5f, 3);
        Steps(20);
        Assert.Equal("ride_idle", Clip(guest));

        // The driver loses the horse, so the guest goes back to the player list, unlocked,
        // standing and with a scale of one after hanging below a seat.
        driver.setRoleVo(Again(driver));
        Steps(60);
        Assert.Equal(World.getInstance().playerListTransform, guest.transGameObject.Transform.Parent);
        Assert.False(guest.isLockDirAndPos());
        Assert.Equal("idle", Clip(guest));
        Assert.Equal(Vector3.One, guest.transGameObject.Transform.LocalScale);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_passenger_stays_while_the_driver_changes_its_clothes()
    {
        Player driver = Enter(Role(look => look.dwHorseId = Stag)), guest = Enter(Role());
        driver.passenger = guest;
        driver.refreshPassengerState();
        // The horse stays the same while the body is replaced, so the guest must keep its seat
        // through the driver's loading.
        driver.setRoleVo(Again(driver, look => (look.dwHorseId, look.bodyId) = (Stag, 2)));
        Steps(60);
        Assert.True(driver.isRideHorse());
        Assert.Equal("seat2", guest.transGameObject!.Transform.Parent!.Name);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The number and dot before a name are dropped, and angle brackets become their wide forms, so
    /// a name can't act as markup. The mecha adds a coloured prefix, the warcar none.
    /// </summary>
    [Theory]
    [InlineData("31.<b>Ann</b>", "", "＜b＞Ann＜/b＞")]
    [InlineData("Ann", "warcar", "Ann")]
    [InlineData("Ann", "mecha", "<color=#47f266>[] </color>Ann")]
    public void A_player_is_named(string name, string kind, string shown)
    {
        var role = Role(look =>
        {
            if (kind == "mecha") look.bodyEffect = 250;
            if (kind == "warcar") look.mapUseModelId = 999;
        });
        role.name = name;
        var player = new Player();
        player.setRoleVo(role);
        Assert.Equal(shown, player.getName());
        Assert.Equal("E3E6E7FF", player.getNameColor());
        // The colour is worked out at each request, so a change to the record shows without
        // another setRoleVo.
        role.leftPKTime = 9;
        Assert.Equal("ff1e65ff", player.getNameColor());
    }

    [Fact]
    public void A_standing_crowd_allocates_nothing()
    {
        var players = new List<Player>();
        for (int i = 0; i < 40; i++)
        {
            // Every second player rides, and the four types and bodies take turns, so the crowd
            // covers many mixtures.
            var role = Role(look => (look.handId, look.dwBattleFlagEffect, look.dwHorseId) = (Sword, RedWings, i % 2 == 0 ? Stag : 0));
            (role.type, role.sculpt.bodyId, role.y) = ((ushort)(i % 4 + 1), (uint)(i % 4 + 1), i + 1);
            players.Add(Enter(role));
        }
        // These 90 frames let loading and first uses pass, so that the measured 20 frames show the
        // standing crowd alone.
        Frames(90);
        AllocatesNothing(() => Frames(20));

        void Frames(int count)
        {
            for (; count > 0; count--)
            {
                for (int i = 0; i < players.Count; i++) players[i].updateMovePos();
                Steps(1);
            }
        }
    }
}
