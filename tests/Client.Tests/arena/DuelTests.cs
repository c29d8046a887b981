/*
 * Plays arena duels against a running client and test server and checks what the player sees on
 * the way in, during the fight and on the way back. Most tests enter the town, start a duel
 * through Challenge, a server command or a hand-made result, and then wait with Until for a
 * fighter's state or a window. Server commands given in between bring the disturbances: cuts,
 * journeys, gifts, a death, other players. UntilBack holds the common end state. The order of
 * commands matters, because a test often needs its disturbance to fall into one phase of the duel.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>From the ladder into the ring, through the duel that the server has decided, and back to the map.</summary>
public class DuelTests(BuiltContent content) : EnteringTest(content)
{
    static ArenaPkManager Arena => ArenaPkManager.getInstance();
    static UIManager Ui => UIManager.getInstance();
    /// <summary>
    /// Looks at the canvas object itself, so hints count as showing when the canvas is active in
    /// the scene, whether or not any hint is on it.
    /// </summary>
    static bool HintsShow => Ui.GetParentTransform((int)UICanvasType.GuideCanvas)!.Owner.ActiveInScene;

    /// <summary>
    /// Returns as soon as the arena flag is set. The fighters may not exist yet, so callers that
    /// need them wait for AUTOATTACK themselves.
    /// </summary>
    void Challenge()
    {
        Launch();
        Enter("go");
        UntilThere();
        // Emptied only after the town is reached, so that the check in UntilBack judges the duel
        // and not the launch.
        Complaints.Clear();
        Click(Window("HeadUI"), "arena");
        Until(() => Shows(Window("Arena/Ladder"), "row4/fight"), "the ladder shows");
        // The menu is clicked just before the fight is asked for, so that the last check can show
        // that no menu stays open over the ring.
        Click(Window("HeadUI"), "menu");
        Click(Window("Arena/Ladder"), "row4/fight");
        Until(() => ArenaPkManager.IsInArenaScene, "the way to the ring begins");
        Assert.Equal((false, false), (Ui.IsOpen(UINameDict.uiMnue), Window("HeadUI").Owner.ActiveInScene));
    }

    /// <summary>
    /// Checks what a duel changes for its duration: the arena flag, the speed of time, the hint
    /// canvas and the target of the camera. It fits only tests that end in the default place of
    /// UntilThere and expect no complaint.
    /// </summary>
    void UntilBack()
    {
        UntilThere();
        Assert.Equal((false, 1f, true), (ArenaPkManager.IsInArenaScene, GameTime.Scale, HintsShow));
        Assert.Same(Own.getTransformForPos(), CameraManager.getInstance().GetCameraFollowTargetCom()!.target);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_duel_is_fought_to_the_end_that_was_decided()
    {
        Challenge();
        Until(() => Arena.getArenaRoleAICom(true)?.state == ArenaRoleAIState.AUTOATTACK, "they fight", 60);
        Assert.False(HintsShow);
        // Kept in a local because the blows and the winner are still needed after the fight has
        // moved on.
        var duel = Arena.arenaPKInfo!;
        // Waiting for both losses matters: Taken holds sums from the first blow on, so a loss of 0
        // would not be found among them.
        Until(() => Lost(true) > 0 && Lost(false) > 0, "both have been hit");
        // Each has lost what the other's blows take.
        Assert.Contains(Lost(true), Taken(1));
        Assert.Contains(Lost(false), Taken(0));
        Until(() => Ui.IsShow(UINameDict.ArenaPKResult), "the result shows", 90);
        // The argument asks for the challenger or the defender. With isSucc 1 the challenger has
        // won, the comparison gives false, and the defender must lie dead; with any other value it
        // is the challenger.
        Assert.Equal(ArenaRoleAIState.DIE, Arena.getArenaRoleAICom(duel.isSucc != 1)!.state);
        Click(Window(UINameDict.ArenaPKResult), "card/back");
        UntilBack();

        // A fighter who does not exist yet counts as unhurt, so the wait goes on instead of
        // failing.
        static ulong Lost(bool challenger) => Arena.getArenaRoleAICom(challenger) is { } fighter ? fighter.maxHp - fighter.curHp : 0;

        // Gives the running totals of one side's blows, since the test can't know how many have
        // landed when it looks. Blows of 10, 20 and 5 give 10, 30 and 35, so a loss of 30 is right
        // and one of 20 is not. Striker 0 is the challenger, whose blows the defender takes. The
        // lambda adds to sum as it goes, which works because the list is built at once, in order
        // and only once.
        IEnumerable<ulong> Taken(int striker)
        {
            ulong sum = 0;
            return [.. duel.pkRoundInfoList.Where(blow => blow.attDir == striker).Select(blow => sum += blow.dam)];
        }
    }

    [Fact]
    public void A_skipped_duel_may_be_followed_by_another()
    {
        Challenge();
        // The second duel starts from the result window of the first. After the second round that
        // window stays open for the steps below.
        for (int duel = 0; duel < 2; duel++)
        {
            Until(() => Ui.IsShow(UINameDict.ArenaPKSkip), "it can be skipped", 90);
            Click(Window(UINameDict.ArenaPKSkip), "skipBtn");
            Until(() => Ui.IsShow(UINameDict.ArenaPKResult), "the result shows", 20);
            if (duel == 0) Click(Window(UINameDict.ArenaPKResult), "card/next");
        }
        // Escape with the result open must not bring up a box; the three steps give the key time
        // to take effect.
        Input.FeedKey(KeyCode.Escape, true);
        Steps(3);
        Assert.Null(Box);
        Click(Window(UINameDict.ArenaPKResult), "card/back");
        UntilBack();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(77)] // has no skills
    public void A_close_duel_takes_its_time_and_ends(ushort job)
    {
        const int blows = 28;
        Launch();
        Enter("go");
        UntilThere();
        // Blows alternate, so each side strikes 14 times for 10. The defender thus loses 140 of
        // his 1000 points by the numbers, yet must fall, because isSucc and not the sum of the
        // blows decides the end.
        var duel = new stArenaPkInfoUserCmd { isSucc = 1, pkRoundInfoList = [.. Enumerable.Range(0, blows).Select(i => new ArenaPkRoundInfo { attDir = (byte)(i % 2), damType = 1, dam = 10 })] };
        foreach (var fighter in new[] { duel.challengeRoleInfo, duel.defenceRoleInfo })
        {
            (fighter.type, fighter.place) = (1, 9);
            (fighter.roleVo.type, fighter.roleVo.hp, fighter.roleVo.maxHp) = (job, 1000, 1000);
            (fighter.roleVo.sculpt.bodyId, fighter.roleVo.sculpt.handId) = (1120017, 1140002);
        }
        // Handed straight to the arena manager without the server, so that the number of blows and
        // the outcome are fixed.
        Arena.setArenaPkInfo(duel);
        Until(() => Arena.getArenaRoleAICom(true)?.state == ArenaRoleAIState.AUTOATTACK, "they fight", 60);
        float begun = GameTime.Now;
        Until(() => Arena.getArenaRoleAICom(false)!.state == ArenaRoleAIState.DIE, "the defender falls", 60);
        // For 28 blows this allows roughly 0.18 to 0.71 of game time each, so a fight that rushes
        // through its blows fails as well as one that drags.
        Assert.InRange(GameTime.Now - begun, 5, 20);
        Until(() => Ui.IsShow(UINameDict.ArenaPKResult), "the result shows", 20);
    }

    [Fact]
    public void The_open_ladder_shows_after_a_short_cut_what_has_changed_meanwhile()
    {
        Launch();
        Enter("go");
        UntilThere();
        Click(Window("HeadUI"), "arena");
        Until(() => TextOf(Window("Arena/Ladder"), "left").StartsWith("10 "), "the ladder shows");
        // The duel is fought on the server during the cut, and the ladder is not opened again. The
        // window that is already open has to fetch the new number itself.
        CutAndReturn(() => Server.Run("@Quick duel"));
        Until(() => TextOf(Window("Arena/Ladder"), "left").StartsWith("9 "), "one duel less is left", 5);
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("map 101")]
    [InlineData("line 2")]
    [InlineData("line 2", "on the way back")]
    [InlineData("cut", "on the way back")]
    public void A_duel_that_is_cut_off_leaves_nothing_behind(string what, string when = "")
    {
        Challenge();
        Until(() => Arena.getArenaRoleAICom(true)?.state == ArenaRoleAIState.AUTOATTACK, "they fight", 60);
        // Starts the return first, so that the disturbance strikes while the town is coming back
        // and not during the fight.
        if (when == "on the way back") Arena.LeaveArenaMap();
        // Read before the command runs. Read later, it might already include the entry that the
        // wait is looking for.
        int entries = Entries;
        Server.Run(what);
        Until(() => !ArenaPkManager.TakesMapsPlace && Entries > entries, "the duel ends");
        UntilThere(what == "map 101" ? Field : Town);
        // A duel broken off must give back normal speed, free movement and a visible player, since
        // its regular end was never reached.
        Assert.Equal((1f, false, true), (GameTime.Scale, MainPlayer.IsMoveDisabled(), Own.isVisible()));
        // The scene that is active and the map that the game believes it is on must agree; the
        // expected ending is the first argument.
        Assert.EndsWith(Scenes.ActiveName, GameMain.getInstance().getCurMapFileName());
        Assert.Same(Own.getTransformForPos(), CameraManager.getInstance().GetCameraFollowTargetCom()!.target);
    }

    [Theory]
    [InlineData("map 101")]
    [InlineData("line 2")]
    public void A_duel_that_a_journey_overtakes_is_shown_there(string journey)
    {
        Launch();
        Enter("go");
        UntilThere();
        // No step lies between the duel and the journey, so the client gets the journey while it
        // has hardly begun with the duel.
        Server.Run("duel");
        int entries = Entries;
        Server.Run(journey);
        Until(() => Entries > entries, "the player is elsewhere");
        Until(() => Ui.IsShow(UINameDict.ArenaPKSkip), "it can be skipped", 90);
        Click(Window(UINameDict.ArenaPKSkip), "skipBtn");
        Until(() => Ui.IsShow(UINameDict.ArenaPKResult), "the result shows", 20);
        Click(Window(UINameDict.ArenaPKResult), "card/back");
        UntilThere(journey == "map 101" ? Field : Town);
    }

    [Fact]
    public void A_duel_waits_for_the_map_that_still_loads_and_what_was_offered_comes_again()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("map 104");
        UntilThere(104);
        Server.Run("give 1109012");
        Until(() => Ui.IsShow(UINameDict.GuidePropUI), "a coat is offered");
        Server.Run("map 100");
        // Only a few steps, so that the duel arrives while the map is still loading.
        Steps(10);
        Server.Run("duel");
        Until(() => ArenaPkManager.IsInArenaScene, "the way to the ring begins");
        Assert.False(Ui.IsShow(UINameDict.GuidePropUI));
        // What comes during the duel waits as well.
        Server.Run("give 1003");
        Until(() => Ui.IsShow(UINameDict.ArenaPKSkip), "it can be skipped", 90);
        Click(Window(UINameDict.ArenaPKSkip), "skipBtn");
        Until(() => Ui.IsShow(UINameDict.ArenaPKResult), "the result shows", 20);
        Click(Window(UINameDict.ArenaPKResult), "card/back");
        UntilBack();
        Assert.True(Own.isVisible());
        Until(() => Ui.IsShow(UINameDict.GuidePropUI), "it is offered again");
    }

    [Fact]
    public void Nobody_strikes_whoever_looks_at_his_duel_and_a_death_is_told_afterwards()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("map 101 120 120");
        UntilThere(Field);
        Server.Run("spawn 2002 1 122 120");
        Steps(45);
        // Other monsters may roam the field, so the one nearest to the spawning point is taken.
        var wolf = SceneNpcManager.getInstance().monsterObjDict.Values.MinBy(monster => System.Numerics.Vector2.Distance(monster.GetGridPos(), new(122, 120)))!;
        World.getInstance().setSelectAvatar(wolf, true);
        Click(Window(UINameDict.SkillControl), "skill0");
        Until(() => Own.isInFightState, "they fight");
        // The first request comes in the middle of a fight and must not lead to the ring. The same
        // command works further down, once the fight is over.
        Server.Run("duel");
        Steps(10);
        Assert.False(ArenaPkManager.IsInArenaScene);

        Own.gotoPos(MapLoader.gridToPos3D(105, 120));
        Until(() => !Own.isInFightState, "the wolf is left behind", 20);
        Server.Run("duel");
        Until(() => Ui.IsShow(UINameDict.ArenaPKSkip), "it can be skipped", 90);
        Assert.False(wolf.IsHaveState((int)StateDict.USTATE_BATTLETIME_NPC));
        // The player dies while he watches. The window for the dead must wait until he has left
        // the result.
        Server.Run("kill");
        Click(Window(UINameDict.ArenaPKSkip), "skipBtn");
        Until(() => Ui.IsShow(UINameDict.ArenaPKResult), "the result shows", 20);
        Assert.False(Ui.IsShow("Relive"));
        // The dead are refused another duel, and need the way back.
        int answers = Server.Log.Count("38/72", false);
        Click(Window(UINameDict.ArenaPKResult), "card/next");
        Until(() => Server.Log.Count("38/72", false) > answers, "the server refuses", 5);
        Steps(5);
        Click(Window(UINameDict.ArenaPKResult), "card/back");
        Until(() => Ui.IsShow("Relive"), "the player hears that he has fallen", 20);
    }

    /// <summary>A friend who was walking when it began and has gone somewhere else since, what he has dropped there, his double, and monsters, which wander all the time.</summary>
    [Fact]
    public void After_a_duel_everybody_stands_where_he_went_meanwhile_and_shows_his_name()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("map 101 120 120");
        UntilThere(Field);
        Server.Run("robot Tom");
        Server.Run("@Tom map 101 116 120");
        Server.Run("@Tom double");
        Until(() => ScenePlayerManager.getInstance().getPlayerByName("Tom")?.isLoaded() == true, "a friend is there");
        // The same object is read again after the duel, so the checks at the end also need it to
        // have lived through the duel.
        var tom = ScenePlayerManager.getInstance().getPlayerByName("Tom")!;
        // He has to be on his way when the duel begins; the second order then changes his goal
        // while the map is out of sight.
        Server.Run("go Tom 100,120");
        Until(() => tom.isMoving(), "he walks");
        Server.Run("duel");
        Until(() => ArenaPkManager.IsInArenaScene, "the way to the ring begins");
        Server.Run("go Tom 118,137");
        // Eve first appears during the duel, so her name has to show although her figure came
        // while the arena was up.
        Server.Run("robot Eve");
        Until(() => Ui.IsShow(UINameDict.ArenaPKSkip), "it can be skipped", 90);
        Click(Window(UINameDict.ArenaPKSkip), "skipBtn");
        Until(() => Ui.IsShow(UINameDict.ArenaPKResult), "the result shows", 20);
        Server.Run("@Tom drop 1001");
        Steps(45 * 5);
        Click(Window(UINameDict.ArenaPKResult), "card/back");
        UntilThere(Field);
        Steps(45 * 3);
        Assert.InRange(System.Numerics.Vector2.Distance(tom.GetGridPos(), new(118, 137)), 0, 1);
        Assert.Contains(World.getInstance().mapPropListTransform!.Children, thing => System.Numerics.Vector3.Distance(thing.Position, tom.getPos()) < 5);
        Assert.True(Ui.m_titleManager!.getTitleInfo(ScenePlayerManager.getInstance().getPlayerByName("Eve")!.avaterTitleUUid)!.isNeedShow());
        var npcs = SceneNpcManager.getInstance();
        // Without this the loop below could pass without having looked at a single double.
        Assert.NotEmpty(npcs.nineHumanNpcDic);
        // Whoever still has a destination is walking, and his figure may rightly trail behind his
        // grid position. Only those without a mover or without a destination must stand within one
        // cell of it.
        foreach (GameAvatar other in (GameAvatar[])[.. npcs.nineHumanNpcDic.Values, .. npcs.getMonsterObjList()])
            if (other.m_MoveController is not { destPosition: var to } || to == default)
                Assert.InRange(System.Numerics.Vector2.Distance(other.GetGridPos(), other.GetRealGridPos()), 0, 1);
    }

    /// <summary>How often the client has heard which map it is on.</summary>
    int Entries => Server.Log.Frames.Count(frame => frame.Key == "3/28");
}
