/*
 * Lets the own player hunt by itself in the practice world and judges it by the messages in the
 * server's log and by its own state. A test enters the world, is moved by server commands, starts
 * the fight by the button or directly, and waits with Until for a result. The counters run over
 * the whole log, so tests that need only what comes later remember a number first and compare with
 * it. FightInTheField is the usual beginning; FillBag, Free and ToldOfRoom serve the tests about a
 * bag without room.
 */
using System.Numerics;
using Engine;
using Practice;
using Xunit;
using static Client.AutoAttackTarget.EAutoAttackState;

namespace Client.Tests;

/// <summary>The own player fights by itself among the slimes of the field.</summary>
public class AutoBattleTests(BuiltContent content) : EnteringTest(content)
{
    /// <summary>
    /// A cast is a 13/4 from the client, a kill a 13/9 and a thing taken a 4/21. The log is counted
    /// anew on each access.
    /// </summary>
    int Casts => Server.Log.Frames.Count(frame => frame.FromClient && frame.Key == "13/4");
    int Kills => Server.Log.Frames.Count(frame => frame.Key == "13/9");
    int Taken => Server.Log.Frames.Count(frame => frame.Key == "4/21");

    /// <summary>
    /// The skill stands behind six fields of 4, 1, 1, 8, 1 and 8 bytes, that is at byte 23. They
    /// are read only to move on, and a tuple reads them in order.
    /// </summary>
    IEnumerable<uint> SkillsUsed => Server.Log.Frames.Where(frame => frame.FromClient && frame.Key == "13/4").Select(frame =>
    {
        var body = frame.Read();
        (_, _, _, _, _, _) = (body.U32(), body.U8(), body.U8(), body.U64(), body.U8(), body.U64());
        return body.U32();
    }).Distinct();

    protected override string Situation => $"{Own.getAutoAttackState()} at {Own.GetGridPos()}, {Kills} kills, {Taken} taken, {Casts} casts; {base.Situation}";

    /// <summary>
    /// Returns with at least one kill in the log, so callers compare with a remembered number and
    /// not with zero.
    /// </summary>
    void FightInTheField()
    {
        Launch();
        Enter("go");
        UntilThere();
        Assert.Equal("ok", Server.Run("map 101 96 140"));
        UntilThere(Field);
        // Entering and changing the map may complain; the tests look only at what the fight itself
        // brings up.
        Complaints.Clear();
        Click(Window("AutoGatherUI"), "Button");
        Until(() => Kills > 0, "the first one falls");
    }

    [Fact]
    public void A_camp_is_cleared_with_all_skills_and_what_falls_is_taken()
    {
        FightInTheField();
        // Each five kills have a limit of their own, so a fight that stalls is noticed soon and
        // the message tells how far it came.
        for (int kills = 5; kills <= 25; kills += 5) Until(() => Kills >= kills, $"{kills} have fallen", 90);
        Assert.True(Taken >= 5 && SkillsUsed.Count() >= 5, $"{Taken} things were taken, {SkillsUsed.Count()} skills were used");
        Assert.Empty(Complaints);
    }

    /// <summary>Whoever may fight anybody still has friends, and in a cellar everybody is one.</summary>
    [Theory]
    [InlineData("101", "96 140", true)]
    [InlineData("103", "", false)]
    public void Who_walks_along_is_neither_fought_nor_in_the_way(string map, string place, bool inTeam)
    {
        Launch();
        Enter("go");
        UntilThere();
        // In this mode checkPkRule lets every kind of player be attacked, so the mode can't be
        // what spares Bo. Each step waits until the mode has really changed; otherwise the loop
        // would ask again on the strength of the old value.
        while (Own.mainData!.pkmode != (byte)PKModeType.ALL)
        {
            byte mode = Own.mainData.pkmode;
            new ScriptManager("pkModeManager").Call("next_mode");
            Until(() => Own.mainData.pkmode != mode, "the next mode");
        }
        if (inTeam) new ScriptManager("teamManager").Call("InviteTeam", "Bo");
        Server.Run($"map {map} {place}");
        UntilThere(uint.Parse(map));
        // Puts Bo on the cell next to the player, where he is within reach and could be in the
        // way.
        Server.Run($"@Bo map {map} {(int)Own.GetGridPos().X + 1} {(int)Own.GetGridPos().Y}");
        PlayerBase? bo = null;
        Until(() => (bo = ScenePlayerManager.getInstance().getPlayerByName("Bo"))?.isLoaded() == true, "Bo is there too");
        // A dungeon begins with fighting.
        if (!Own.isAutoAttacking()) Click(Window("AutoGatherUI"), "Button");
        Until(() => Kills > 2, "three have fallen");
        Assert.Equal(bo!.roleVo!.maxHp, bo.roleVo.hp);
        // The target's id follows fields of 4, 1 and 1 bytes in a cast, hence the six bytes that
        // are skipped.
        Assert.DoesNotContain(Server.Log.Frames, frame => frame is { FromClient: true, Key: "13/4" } && frame.Read().Skip(6).U64() == bo.tempId);
    }

    [Fact]
    public void Where_nobody_is_to_be_fought_the_way_leads_over_the_water_to_the_field()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("map 100 98 75");
        // The row tells that the player has arrived: the command sends him to 75, and the check
        // accepts what is below 80.
        Until(() => !Own.isChangeSceneing() && Own.GetGridPos().Y < 80, "the player is near the harbour");
        Click(Window("AutoGatherUI"), "Button");
        UntilThere(Field);
        Until(() => Kills > 0, "the first one falls");
    }

    [Fact]
    public void A_treasure_map_lets_one_dig_up_a_chest_and_fight_its_guards_and_no_others()
    {
        const uint map = 1010, slime = 2001, chest = 3002;
        Launch();
        Enter("go");
        UntilThere();
        Server.Run($"give {map}");
        Until(() => Own is not null && PropManager.getInstance().getPropNumByPropId(map) == 1, "the map is in the bag");
        UseMap();
        Steps(45);
        // Used on the wrong map, the item is neither spent nor does it start a hunt.
        Assert.Equal((1u, StopAuto), ((uint)PropManager.getInstance().getPropNumByPropId(map), Own.getAutoAttackState()));

        Server.Run("map 101 96 140");
        UntilThere(Field);
        // Herbs have been gathered for a task before.
        Own.targetGatherNpcId = 3001;
        // Whoever comes late reads it again, and leaves nothing behind that takes another map.
        ulong shown = 0;
        for (int reads = 0; reads < 2; reads++)
        {
            UseMap();
            // On the second reading the id has to differ, so the first chest must have gone and a
            // new one come. At first shown is 0, and any chest will do.
            Until(() => Chests() is [var found] && found != shown, "it shows one chest");
            shown = Chests()[0];
            Assert.Equal(1u, (uint)PropManager.getInstance().getPropNumByPropId(map));
        }
        Until(() => Kills == 2, "both guards have fallen");
        Until(() => !Own.isAutoAttacking(), "the hunt is over");
        // Reading has left the map in the bag twice; only now, with the chest gone, is it used up.
        Assert.Equal((2, 0, 0u), (Kills, Chests().Length, (uint)PropManager.getInstance().getPropNumByPropId(map)));
        Assert.DoesNotContain(Server.Log.Frames, frame => frame is { FromClient: true, Key: "13/4" } && TargetOf(frame)?.npcData?.baseId == slime);

        static ulong[] Chests() => [.. SceneNpcManager.getInstance().monsterObjDict.Values.Where(monster => monster.npcData?.baseId == chest).Select(monster => monster.tempId)];
        void UseMap() => DataManager.getInstance().CallLuaDataManagerFunction("luaPropUseOrEquipManager", "useProp", PropManager.getInstance().getPropVoByPropID(map, false));
        static SceneMonster? TargetOf(Frame frame) => SceneNpcManager.getInstance().getNpcByTempId(frame.Read().Skip(6).U64());
    }

    [Fact]
    public void Who_stays_around_a_place_comes_back_to_it_from_what_he_picks_up()
    {
        FightInTheField();
        Own.StopAutoAttackTarget();
        // With 1 the fight keeps to a fixed place, with 0 it may roam. It is set while the fight
        // is stopped, so the state set next begins with it and the place can be read at once.
        SettingDataBase.getInstance().autoAttackRangType = 1;
        Own.setAutoAttackState(AutoAttack);
        var place = Own.getAutoAttackFixedGridPos();
        int taken = Taken;
        Server.Run("spawn 2001 6");
        // More than one thing has to be taken, and the player has to be back in the fight at his
        // place, before the place is compared.
        Until(() => Taken > taken + 1 && Own.isFixedPosAutoAttacking(), "things are taken");
        Assert.Equal(place, Own.getAutoAttackFixedGridPos());
    }

    /// <summary>
    /// The last two numbers bound the skills that may be cast: five of them at sea, and 811 alone
    /// with the brick.
    /// </summary>
    [Theory]
    [InlineData("map 104", 801, 805)]
    [InlineData("state add 145", 811, 811)]
    public void At_sea_and_with_a_brick_the_skills_of_the_bar_are_used(string way, uint first, uint last)
    {
        Launch();
        Enter("go");
        UntilThere();
        if (!way.StartsWith("map", StringComparison.Ordinal)) Server.Run("map 101 137 129");
        Server.Run(way);
        UntilThere(way.StartsWith("map", StringComparison.Ordinal) ? 104 : Field);
        Until(() => !Own.isPlayEnterMapEffect(), "the player has come");
        Server.Run("spawn 2001 3");
        Steps(45);
        Own.StartAutoAttackTarget("test");
        Until(() => Casts > 4, "the player fights");
        Assert.All(SkillsUsed, skill => Assert.InRange(skill, first, last));
    }

    [Fact]
    public void What_the_player_doesnt_want_stays_on_the_ground()
    {
        FightInTheField();
        SettingDataBase.getInstance().autoCollectStr = "0";
        int kills = Kills, taken = Taken;
        Until(() => Kills > kills + 6, "the fight goes on");
        // One thing may still come in, as the player can be on his way to it when the setting
        // changes.
        Assert.InRange(Taken - taken, 0, 1);
        // Shows that more things appeared than were taken, so there was something to leave.
        Assert.True(Server.Log.Frames.Count(frame => frame.Key == "4/20") > Taken + 1);
    }

    [Fact]
    public void Who_has_a_full_bag_leaves_things_where_they_lie()
    {
        const uint helmet = 1107014;
        FightInTheField();
        // Equipment alone: what slimes leave may join what is in the bag.
        SettingDataBase.getInstance().autoCollectStr = "1";
        FillBag();
        for (int i = 0; i < 3; i++) Server.Run($"drop {helmet}");
        int kills = Kills;
        Until(() => Kills > kills + 5, "the fight goes on");
        // A hidden weapon has a bag of its own, and is taken.
        var lying = Server.Log.Frames.Where(frame => frame.Key == "4/20" && frame.Read().Skip(5).U32() == helmet).Select(frame => frame.Read().Skip(1).U32()).ToHashSet();
        Assert.True(lying.Count >= 3);
        Assert.DoesNotContain(Server.Log.Frames, frame => frame is { FromClient: true, Key: "4/130" } && lying.Contains(frame.Read().U32()));
    }

    /// <summary>
    /// Gives charters until no slot is free. Each round waits for Free to fall, since the bag
    /// changes only when the server's answer has come; without the wait the loop would flood it
    /// with commands.
    /// </summary>
    void FillBag()
    {
        const uint charter = 500;
        while (Free > 0)
        {
            int free = Free;
            Server.Run($"give {charter} 5");
            Until(() => Free < free, "the bag fills");
        }
    }

    [Fact]
    public void Who_has_a_full_bag_takes_what_joins_a_stack_or_goes_into_a_bag_of_its_own()
    {
        const uint helmet = 1107014, bread = 1001, bridle = 106002013, darts = 29002013;
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("map 101 137 120");
        UntilThere(Field);
        // One bread goes in before the bag is filled, so that there is a stack for the others to
        // join.
        Server.Run($"give {bread}");
        FillBag();
        uint[] fitting = [bread, bridle, bread, darts, bridle, darts, bread];
        // The helmet falls first and fits nowhere. All seven others have to be taken nevertheless,
        // and the helmet may not be counted with them.
        foreach (uint kind in (uint[])[helmet, .. fitting]) Server.Run($"drop {kind}");
        Until(() => DataManager.getInstance().isHaveDropItem, "things lie about");
        Own.StartAutoAttackTarget("test");
        Until(() => !Own.isAutoPickUpIng(), "the fight goes on", 30);
        Assert.Equal(fitting.Length, Taken);
    }

    [Fact]
    public void Whose_bag_for_pets_is_full_hears_so_by_its_name_and_not_again_and_again()
    {
        const uint collar = 107001013;
        FightInTheField();
        for (int i = 0; i < 20; i++) Server.Run($"give {collar}");
        Until(() => PropManager.getInstance().getAllPropNumById(collar) == 20, "all are there");
        Assert.Equal(["You can't carry more gear for pets"], ToldOfRoom(60, second =>
        {
            // Falls in the seconds 0, 15, 30 and 45: four collars without room, but one message.
            if (second % 15 == 0) Server.Run($"drop {collar}");
        }));
    }

    /// <summary>What he reads in so many seconds of what has no room.</summary>
    List<string> ToldOfRoom(int seconds, Action<int>? each = null)
    {
        var (told, shown) = (new List<string>(), new HashSet<string>());
        for (int second = 0; second < seconds; second++)
        {
            each?.Invoke(second);
            Steps(45);
            var now = UIManager.getInstance().GameHintMgr!.HintList.Where(line => line.isShowing()).Select(line => line.getHintStr().Split('[')[0])
                .Where(text => text.Contains("carry") || text.Contains("full")).ToHashSet();
            // Only what wasn't there a second ago is added. A hint that stays up counts once, and
            // one that goes and comes back counts again.
            told.AddRange(now.Except(shown));
            shown = now;
        }
        return told;
    }

    [Fact]
    public void Whoever_steps_up_to_what_waits_for_room_hears_why_it_stays()
    {
        Launch();
        Enter("go");
        UntilThere();
        FillBag();
        // The hints that filling the bag may have caused get time to vanish, or they would be
        // counted below.
        Steps(45 * 5);
        var here = Own.getPos();
        Server.Run("give 500");
        Assert.Equal(["Your bag is full: the rest lies at your feet"], ToldOfRoom(10));
        // Away from the thing nothing is said. Each return brings the shorter message once, the
        // second time as well as the first.
        for (int times = 0; times < 2; times++)
        {
            Own.gotoPos(here + new Vector3(-6, 0, 0));
            Assert.Empty(ToldOfRoom(5));
            Own.gotoPos(here);
            Assert.Equal(["Your bag is full"], ToldOfRoom(10));
        }
        // There is room for one of two.
        Server.Run("give 1201012");
        Assert.Equal(["Your bag is full: the rest lies at your feet"], ToldOfRoom(10));
        // Selling a charter frees one slot. One of the two things takes it, so Free is 0 again,
        // and the other stays without a new message.
        new rqSellObjectCmd { propThisId = PropManager.getInstance().getPropListValueByGridType(1)!.First(item => item.propId == 500).thisId }.SendCmd();
        Assert.Empty(ToldOfRoom(10));
        Assert.Equal(0, Free);
    }

    [Fact]
    public void The_furnace_takes_plain_finds_and_nothing_that_was_earned()
    {
        const uint bow = 1201012;
        FightInTheField();
        (SettingDataBase.getInstance().autoCollectStr, SettingDataBase.getInstance().autoRonglian) = ("1", 1);
        // The bow that is given goes straight into the bag, the one dropped below is picked up.
        // Both are of one kind, so only the way they came can tell the furnace which to spare.
        Server.Run("give " + bow);
        Until(() => Bows() == 1);
        Server.Run("drop " + bow);
        Until(() => Server.Log.Count("4/102", false) > 0, "what lay there is molten");
        Steps(60);
        Assert.Equal(1, Bows());

        int Bows() => (int)PropManager.getInstance().getAllPropNumById(bow);
    }

    /// <summary>With a full bag nothing makes him pause between two fights, and the third and fourth job suffer most from it.</summary>
    [Theory]
    [InlineData(15, 3)]
    [InlineData(30, 4)]
    [InlineData(45, 4)]
    [InlineData(60, 4)]
    public void Whoever_is_left_alone_with_what_hunting_has_chosen_lives_and_learns(int level, int job)
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run($"job {job}");
        Server.Run($"level {level}");
        Server.Run("map 101");
        UntilThere(Field);
        while (Free > 0)
        {
            int free = Free;
            Server.Run("give 500 5");
            Until(() => Free < free, "the bag fills");
        }
        new ScriptManager("levelManager").Call("hunt");
        Until(() => Kills > 0, "the first one falls", 180);
        var (kills, least) = (0, 1.0);
        // Counts from here on, so what fell before isn't among the forty. Adding up as frames
        // arrive also saves searching a log of ten minutes.
        Server.Log.Added += frame => kills += frame.Key == "13/9" ? 1 : 0;
        // Fifteen frames a second, as on a weak machine.
        for (int i = 0; i < 15 * 60 * 10; i++)
        {
            Steps(1, 1f / 15);
            least = Math.Min(least, Own.roleVo!.hp / (double)Own.roleVo.maxHp);
        }
        Assert.True(least > 0.3 && kills > 40, $"{kills} have fallen, and he was down to {least:P0}");
        Assert.Empty(Complaints);
    }

    [Theory]
    [InlineData(30, 2006, "28 226", "")]
    [InlineData(45, 2007, "160 226", "")]
    [InlineData(60, 2008, "212 24", "")]
    [InlineData(60, 2008, "212 24", "at a place")]
    [InlineData(30, 2006, "28 226", "with a friend")]
    public void Whoever_outgrows_the_monsters_that_hunting_has_chosen_is_led_to_stronger_ones_unless_he_stays(int level, uint next, string place, string stays)
    {
        Launch();
        Enter("go");
        UntilThere();
        // One level below the goal, so that the rise comes in the middle of the fight and not
        // before it.
        Server.Run($"level {level - 1}");
        if (stays == "with a friend") new ScriptManager("teamManager").Call("InviteTeam", "Bo");
        Server.Run("map 101 " + place);
        UntilThere(Field);
        SettingDataBase.getInstance().autoAttackRangType = stays == "at a place" ? 1 : 0;
        Click(Window("AutoGatherUI"), "Button");
        Until(() => Kills > 1, "the first ones fall", 120);
        var here = Own.GetGridPos();
        Server.Run($"level {level}");
        if (stays != "")
        {
            // Whoever stays is watched for 900 steps and may not stray more than 20 cells from
            // where he was at the rise.
            Steps(45 * 20);
            Assert.InRange(Vector2.Distance(here, Own.GetGridPos()), 0, 20);
            return;
        }
        // Walking there isn't enough: he has to be attacking, with a monster of the expected kind
        // selected.
        Until(() => Own.isAttacking() && World.getInstance().curSelAvatar is SceneMonster { npcData.baseId: var kind } && kind == next, "the player fights the stronger ones", 240);
    }

    static int Free => Convert.ToInt32(new ScriptManager("luaPropManager").Call("free_slots", 1)![0]);

    [Fact]
    public void What_nobody_can_reach_or_gets_keeps_nobody_from_the_fight()
    {
        FightInTheField();
        var here = Own.GetGridPos();
        int x = (int)here.X + 8, y = (int)here.Y + 8;
        // The four calls draw a closed ring around x, y: two rows of five cells at y - 2 and y +
        // 2, and two columns of three between them at x - 2 and x + 2. The nine cells inside can't
        // be reached.
        ZjGridManager.GetInstance().SetDynamicAreaObstacles(x - 2, y - 2, 5, 1, 1);
        ZjGridManager.GetInstance().SetDynamicAreaObstacles(x - 2, y + 2, 5, 1, 1);
        ZjGridManager.GetInstance().SetDynamicAreaObstacles(x - 2, y - 1, 1, 3, 1);
        ZjGridManager.GetInstance().SetDynamicAreaObstacles(x + 2, y - 1, 1, 3, 1);
        // The server knows nothing of these things, so it never gives them. Most lie where no way leads.
        for (int i = 0; i < 16; i++)
        {
            var body = new BodyWriter().U8(1).U32(9000 + (uint)i).U32(1001);
            // The things 0 to 11 lie in the middle of the ring. The last four lie in the player's
            // own row, from two cells left of him (12 - 14 = -2) to one cell right (15 - 14 = 1).
            foreach (int cell in (int[])[i < 12 ? x : (int)here.X + i - 14, i < 12 ? y : (int)here.Y, x, y]) body.U16(cell);
            body.U32(1).U16(1).U8(0).U8(0).U8(1).U64(0).U32(60).U32(0).U32(0).U32(0);
            Assert.Equal("ok", Server.Run("send 4/20 " + Convert.ToHexString(body.ToArray())));
        }
        Until(() => Own.isAutoPickUpIng(), "the player goes for them");
        int kills = Kills;
        Until(() => Kills > kills + 2, "the fight goes on", 30);
        // Sixteen requests for sixteen things: what the server doesn't give isn't asked for again
        // and again.
        Assert.Equal(16, Server.Log.Frames.Count(frame => frame.FromClient && frame.Key == "4/130" && frame.Read().U32() >= 9000));
    }

    [Fact]
    public void Whom_one_clicks_comes_before_what_lies_about()
    {
        const uint ida = 1005;
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("map 101 137 120");
        UntilThere(Field);
        Until(() => AutoFindTarget.getTargetNpc(ida) != null, "Ida is there");
        for (int i = 0; i < 5; i++) Server.Run("drop 1001");
        Until(() => DataManager.getInstance().isHaveDropItem, "things lie about");
        Own.StartAutoAttackTarget("test");
        // The click has to come while he is really on his way to a thing, or it would have nothing
        // to take precedence over.
        Until(() => Own.isAutoPickUpIng() && Own.IsOnPath, "the player goes for them");
        World.getInstance().setSelectAvatar(AutoFindTarget.getTargetNpc(ida), true);
        GameMain.getInstance().onClickGameAvatar();
        Until(() => UIManager.getInstance().IsShow(UINameDict.VisitNpc), "she speaks", 10);
    }

    [Fact]
    public void What_lies_too_far_away_holds_up_no_fight()
    {
        FightInTheField();
        // The thing lies at 100 60 and the fight began at 96 140, so it is about 80 cells away.
        var body = new BodyWriter().U8(1).U32(9000).U32(1001).U16(100).U16(60).U16(100).U16(60);
        body.U32(1).U16(1).U8(0).U8(0).U8(1).U64(0).U32(60).U32(0).U32(0).U32(0);
        Server.Run("send 4/20 " + Convert.ToHexString(body.ToArray()));
        Steps(45 * 5);
        SettingDataBase.getInstance().autoCollectStr = "2";
        int waits = 0;
        for (int i = 0; i < 45 * 20; i++)
        {
            Steps(1);
            if (Own.isAutoPickUpIng()) waits++;
        }
        // What the slimes leave takes its time.
        Assert.InRange(waits, 0, 45 * 15);
    }

    [Fact]
    public void Whoever_steers_by_hand_takes_over_and_the_fight_goes_on_afterwards_until_it_is_stopped()
    {
        FightInTheField();
        Input.FeedKey(KeyCode.W, true);
        Until(() => Own.getAutoAttackState() == TempStopAuto, "the keys steer");
        int casts = Casts;
        // While the key is held no cast may be added; once it is released the fight resumes
        // without another click.
        Steps(45);
        Assert.Equal(casts, Casts);
        Input.FeedKey(KeyCode.W, false);
        Until(() => Casts > casts, "the fight goes on");

        Click(Window("AutoGatherUI"), "Button");
        Assert.Equal((false, StopAuto), (Own.isAutoAttacking(), Own.getAutoAttackState()));
        // A blow that has begun may still end in a cast, so the number is taken only after it.
        Until(() => !Own.isAttacking(), "the last blow ends");
        casts = Casts;
        Steps(45 * 10);
        Assert.Equal(casts, Casts);
    }

    [Theory]
    [InlineData("kill")]
    [InlineData("cut")]
    public void The_fight_goes_on_after_a_death_and_a_lost_connection(string what)
    {
        FightInTheField();
        Server.Run(what);
        if (what == "kill")
        {
            Until(() => UIManager.getInstance().IsShow(UINameDict.ReliveUI), "the player may rise");
            Click(Window(UINameDict.ReliveUI), "card/here");
            Until(() => !Own.isDeath(), "the player rises");
        }
        else
        {
            // The loss has to be seen first. Otherwise the next condition would be met by the old
            // connection, before anything was cut.
            Until(() => !NetSystem.getInstance().IsConnected(), "the loss is noticed");
            Until(() => NetSystem.getInstance().IsConnected() && !MessageEventsMgr.getInstance().isReConnecting(), "the connection is back");
        }
        int kills = Kills;
        Until(() => Kills > kills + 2, "the fight goes on");
    }

    [Fact]
    public void Nobody_walks_back_to_a_boss_that_he_has_felled()
    {
        const uint oldHorn = 2010;
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("level 200");
        Server.Run("map 101 190 200");
        UntilThere(Field);
        new ScriptManager("levelManager").Call("boss");
        Until(() => Kills > 0, "the boss falls");
        Until(() => AutoFindTarget.getTargetNpc(oldHorn) != null, "he is back");
        for (int i = 0; i < 45 * 60; i++)
        {
            Steps(1);
            // With nobody or a player selected the value is null, which passes; only the boss
            // himself as the target fails. It is asked in each step, because a short selection
            // would be enough to send the player back.
            Assert.NotEqual(oldHorn, (World.getInstance().curSelAvatar as SceneMonster)?.npcData?.baseId);
        }
        Assert.True(Own.isAutoAttacking());
    }

    [Fact]
    public void Whoever_rises_in_safety_stays_there()
    {
        FightInTheField();
        Server.Run("kill");
        Until(() => UIManager.getInstance().IsShow(UINameDict.ReliveUI), "the player may rise");
        Click(Window(UINameDict.ReliveUI), "card/town");
        Until(() => !Own.isDeath(), "the player rises");
        // Taken after the player has risen, so the comparison shows that he neither walks off nor
        // begins to fight.
        var place = Own.GetGridPos();
        Steps(45 * 5);
        Assert.Equal((false, place), (Own.isAutoAttacking(), Own.GetGridPos()));
    }

    [Fact]
    public void Wrong_results_cost_a_line_at_most_and_the_fight_goes_on()
    {
        // Hexadecimal digits as they stand in a message: 16 for an id of 8 bytes, 8 for a skill of
        // 4.
        const string somebody = "E703000000000000", nobodysSkill = "DB030000", bite = "85030000";
        FightInTheField();
        string[] faults =
        [
            // A result that is too short, one of a skill that nobody knows, and a cast of it.
            "short 13/6 2",
            $"send 13/6 {nobodysSkill}{somebody}000B000000{somebody}{new string('0', 70)}",
            $"send 13/4 000000000000{somebody}00{somebody}{nobodysSkill}{new string('0', 44)}",
            // A bite by somebody who has gone, at somebody who never was.
            $"send 13/6 {bite}{somebody}000B000000{somebody}{new string('0', 70)}",
        ];
        foreach (string fault in faults)
        {
            Assert.Equal("ok", Server.Run(fault));
            int kills = Kills;
            // Asked after each fault, so a fight that stops is laid to the one that stopped it.
            Until(() => Kills > kills, "the fight goes on");
        }
        // A player's log keeps errors alone.
        Assert.StartsWith("队列消息13,6处理异常", Assert.Single(Complaints).Text);
    }

    [Fact]
    public void Who_is_attacked_strikes_back_after_a_minute_unless_the_user_does()
    {
        Launch();
        Enter("go");
        UntilThere();
        var told = new List<object?>();
        EventManager.getInstance().Add(RoleEvent.AUTO_ATTACK_STATECHANGE, (_, state) =>
        {
            told.Add(state);
            return true;
        });
        // To strengthen oneself is no attack.
        Click(Window(UINameDict.SkillControl), "skill5");
        Steps(45);
        Assert.Empty(told);
        // The first attack starts the waiting, the use of a skill ends it, and the second attack
        // starts it anew. These are the three states expected after 59 seconds.
        EventManager.getInstance().Send(SceneEvent.MAIN_BE_ATTACKED, new AttackCmdVo { entryType = 1, dwUserTempID = 77 });
        EventManager.getInstance().Send(SkillEvent.PLAY_USE_SKILL);
        EventManager.getInstance().Send(SceneEvent.MAIN_BE_ATTACKED, new AttackCmdVo());
        Wait(59);
        Assert.Equal([WaiteAttack, StopAuto, WaiteAttack], told);
        Wait(2);
        Own.StopMoveAndAttack("", false, true);
        Wait(4);
        // The second stop comes 4 seconds after the first and begins the pause again. After 8
        // seconds in all the fight still rests, and 2 seconds later, 6 after the second stop, it
        // is back. Both stops report only one change of state.
        Own.StopMoveAndAttack("", false, true);
        Wait(4);
        Assert.Equal([AutoAttack, GoPathTempStopAuto], told.Skip(3));
        Wait(2);
        Assert.Equal(AutoAttack, told[^1]);

        // Who is taunted has no choice.
        Own.SetFreshInfo(new() { tempType = 1, tempID = ScenePlayerManager.getInstance().playerDict.Keys.First(), leftTimeMSec = 5000 });
        // The taunt lasts 5000 ms, so this stop has no effect, and the one after 6 more seconds
        // has.
        Own.StopAutoAttackTarget();
        Assert.Equal(AutoAttack, Own.getAutoAttackState());
        Wait(6);
        Own.StopAutoAttackTarget();
        Assert.Equal(StopAuto, Own.getAutoAttackState());

        // Five steps of 0.2 seconds make a second, so the wait of 59 seconds takes 295 steps.
        void Wait(int seconds) => Steps(seconds * 5, 0.2f);
    }
}
