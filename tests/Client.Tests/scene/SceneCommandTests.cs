/*
 * Feeds server commands straight to the scene's managers and checks the players, monsters, states
 * and title plates that result. Server hands over one or more commands in order, Frames lets the
 * scene run on, and Role and Npc build records that a test may alter before sending. Players and
 * Npcs hold the avatars by temp id, while the player's own avatar is me, under the id Me. Many
 * tests deal with reconnects: avatars are marked, records come again, and whatever is still marked
 * at the end of the initial data is removed. Other tests watch events, error lines or the clip an
 * avatar plays.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>What the scene's managers make of server commands.</summary>
public class SceneCommandTests(BuiltContent content) : CommandTest(content)
{
    [Fact]
    public void Wrong_commands_cost_a_line_and_nothing_else()
    {
        // Nobody has the ids 7 and 8 yet. Moves, jumps and deletes for them must pass without a
        // line in the log.
        Server(
            new rtNotifyUserMoveCmd { tempId = 7, sx = 5, sy = 5, speed = 220 },
            new rtDelRole { tempId = 7 },
            new RoleJumpRspd { byType = 1, dwTempID = 7 },
            new rtNpcMoveCmd { tempId = 8, x = 5, y = 5, speed = 300 },
            new deleteNpcCmd { tempId = 8 });
        Assert.Empty(Complaints);

        // Kind 99999 still gets its entry, so both counts are 2, but a model is demanded only from
        // the slime beside it.
        Server(new rtAddRoleList { roleStateList = { Role(1), Role(2) } }, new notifyMonsterListRspd { monsters = { Npc(11, 99999), Npc(12, Slime) } });
        Assert.Equal((2, 2), (Players.playerDict.Count, Npcs.monsterObjDict.Count));
        Assert.True(Players.playerDict[2].isModCreated() && Npcs.monsterObjDict[12].isModCreated());
        Complaints.Clear();

        // Off the map: the others still move.
        Server(new rtNotifyUserMoveCmd { tempId = 1, sx = 900, sy = 5, speed = 220 }, new rtNotifyUserMoveCmd { tempId = 2, sx = 12, sy = 10, speed = 220 });
        Assert.Single(Complaints);
        Assert.True(Players.playerDict[2].isMoving());

        // One that fails in the middle is not tried again, and the next one works.
        Complaints.Clear();
        // The missing sculpt breaks the first command, and that is the one complaint. The two
        // deletes after it still run, and the second finds nobody and stays silent.
        Server(new rtAddNineScreenStateUserCmd { dwUserID = 1, sculpt = null! }, new rtDelRole { tempId = 2 }, new rtDelRole { tempId = 2 });
        Assert.Single(Complaints);
        Assert.Equal([1ul], Players.playerDict.Keys);
        // A failed command left in this list would be tried again.
        Assert.Empty(ScenePlayerService.getInstance().cacheMsgList);
    }

    [Fact]
    public void A_model_that_nobody_made_is_missing_alone()
    {
        var tables = GameTblManager.getInstance();
        tables.getNpcBaseCfgData(Slime)!.modelName = "npc/none";
        tables.getAvatarGuiseCfg(51)!.modelName = "character/none";
        tables.getAvatarGuiseCfg(1140001)!.modelName = "none";
        tables.getModeBaseVoByTypeAndId(1, 2)!.pathVoScence.assetName = "horse/none";
        tables.getModeBaseVoByTypeAndId(2, 3)!.pathVoScence.assetName = "wing/none";
        tables.getNpcAnimCfg("npc/wolf")!.run = "npc/none_run";
        var dressed = Role(1);
        (dressed.sculpt.bodyId, dressed.sculpt.handId, dressed.sculpt.dwHorseId, dressed.sculpt.dwBattleFlagEffect) = (1, 1140001, 2, 3);
        var bodiless = Role(2);
        bodiless.sculpt.bodyId = 51;
        Server(new rtAddRoleList { roleStateList = { dressed, bodiless, Role(3) } }, new notifyMonsterListRspd { monsters = { Npc(11, Slime), Npc(12, 2002), Npc(13, OldHorn) } });
        Frames(60);
        // Moving comes after the models had time to load, so walking is tried with missing clips
        // and even with a missing body.
        Server(new rtNpcMoveCmd { tempId = 12, x = 20, y = 11, speed = 300 }, new rtNotifyUserMoveCmd { tempId = 2, sx = 12, sy = 10, speed = 220 }, new rtNotifyUserMoveCmd { tempId = 1, sx = 12, sy = 10, speed = 220 });
        Frames(60);
        // Lines about missing models are allowed; an exception is not.
        Assert.DoesNotContain(Complaints, line => line.Level == LogLevel.Exception);
        Assert.Equal([true, false, true], Players.playerDict.Values.Select(player => player.isModCreated()));
        Assert.Equal([false, true, true], Npcs.monsterObjDict.Values.Select(monster => monster.isModCreated()));
    }

    [Fact]
    public void A_refresh_without_a_place_leaves_a_player_where_it_stands()
    {
        Server(new rtAddRoleList { roleStateList = { Role(1, 30, 40) } });
        // A place of 0, 0 counts as no place, so 30, 40 stays, while the new job 2 from the same
        // record is taken over.
        Server(new stAddUserMapSceneStateUserCmd { data = Role(1, 0, 0, 2) });
        Assert.Equal((30f, 40f, (ushort)2), (Players.playerDict[1].roleVo!.x, Players.playerDict[1].roleVo!.y, Players.playerDict[1].getJob()));
    }

    [Fact]
    public void After_a_reconnect_only_those_stay_who_are_sent_again()
    {
        Server(new rtAddRoleList { roleStateList = { Role(1), Role(2) } }, new notifyMonsterListRspd { monsters = { Npc(11, Slime), Npc(12, Slime) } });
        var known = Players.playerDict[2];
        // Marking removes nobody by itself. A new record lifts the mark, and the end of the
        // initial data removes whoever still carries it, here player 1 and monster 11.
        Players.MarkReConnectDel();
        Npcs.MarkReConnectDel();
        Server(new rtAddRoleList { roleStateList = { Role(2) } }, new notifyMonsterListRspd { monsters = { Npc(12, Slime) } }, new stEndOfInitDataDataUserCmd());
        // It must be the same object and not a new one with the same id, so that references held
        // elsewhere stay good.
        Assert.Same(known, Assert.Single(Players.getPlayerObjList()));
        Assert.Equal([12ul], Npcs.monsterObjDict.Keys);
    }

    [Fact]
    public void What_a_monster_ended_unheard_ends_with_its_next_record()
    {
        Server(new notifyMonsterListRspd { monsters = { Npc(11, Slime) } });
        Frames(10);
        var monster = Npcs.monsterObjDict[11];
        // The first argument tells the kind of avatar: 0 looks among the monsters, 1 among the
        // players.
        StateManager.getInstance().updateAvatarState(0, 11, (int)StateDict.USTATE_VIEWERS, true, 0);
        Assert.True(monster.isViewers());
        // The end of the state is never sent. The next record does not carry it, and that has to
        // be enough to end it.
        Npcs.MarkReConnectDel();
        Server(new notifyMonsterListRspd { monsters = { Npc(11, Slime) } });
        Assert.False(monster.isViewers());
    }

    [Fact]
    public void After_a_reconnect_a_player_stands_where_it_went_meanwhile()
    {
        Server(new rtAddRoleList { roleStateList = { Role(1), Role(2) } });
        Players.playerDict[1].jump(20, 10, (int)JumpTypeDict.MOVE_JUMP_NORMAL, 0);
        Players.MarkReConnectDel();
        Server(new rtAddRoleList { roleStateList = { Role(1, 40, 30), Role(2, 11, 11) } });
        Frames(40);
        // Player 1 is far from the new place, so 40, 30 wins over the jump still under way to 20,
        // 10. Player 2 is one cell off each way and is left at 10, 10.
        Assert.Equal([new(40, 30), new(10, 10)], Players.getPlayerObjList().Select(player => player.GetGridPos()));
    }

    [Fact]
    public void Whoever_is_put_elsewhere_on_his_way_stays_there()
    {
        Server(new rtAddRoleList { roleStateList = [Role(7)] });
        Server(new rtNotifyUserMoveCmd { tempId = 7, sx = 30, sy = 10, speed = 220 });
        // The jump arrives while he is still walking to 30, 10. The old path must be dropped, or
        // the following frames would pull him away from 50, 50.
        Server(new stUserInstantJumpMoveUserCmd { type = 1, tempId = 7, x = 50, y = 50 });
        Frames(30);
        Assert.Equal(new(50, 50), Players.getPlayer(7)!.GetGridPos());
    }

    [Fact]
    public void A_revival_that_went_unheard_shows_with_the_next_record()
    {
        Server(new rtAddRoleList { roleStateList = { Role(1) } });
        Frames(10);
        var player = Players.playerDict[1];
        Check("idle", true, Role(1));
        Check("die", false, Dead(1));
        // The body changes while he lies dead. The new model must lie down as well and not start
        // in idle.
        Check("die", false, Dead(2));
        Check("idle", true, Role(1));

        static RoleVo Dead(uint body)
        {
            var role = Role(1);
            // Death is told by the record's state list alone here; no separate death command is
            // sent.
            role.states![(int)StateDict.USTATE_DEATH] = 1;
            role.sculpt.bodyId = body;
            return role;
        }

        void Check(string clip, bool hasTitle, RoleVo now)
        {
            Server(new rtAddRoleList { roleStateList = { now } });
            Frames(20);
            // The plate goes with death and returns with life, so clip and title are compared
            // together.
            Assert.Equal((clip, hasTitle), (Clip(player), player.avaterTitleUUid != GameAvatar.NoTitle));
        }
    }

    [Fact]
    public void What_another_player_ended_unheard_ends_with_its_next_record()
    {
        Server(new rtAddRoleList { roleStateList = { Role(1) } });
        Frames(10);
        var player = Players.playerDict[1];
        var before = Clip(player);
        foreach (var state in new[] { StateDict.USTATE_GATHER, StateDict.USTATE_FISHING, StateDict.USTATE_VIEWERS })
            StateManager.getInstance().updateAvatarState(1, 1, (int)state, true, 0);
        Frames(5);
        // Makes sure that the states really changed the clip; otherwise finding the old clip again
        // would prove nothing.
        Assert.True(player.isViewers() && Clip(player) != before);
        Server(new rtAddRoleList { roleStateList = { Role(1) } });
        Frames(20);
        Assert.Equal((false, before), (player.isViewers(), Clip(player)));
    }

    /// <summary>
    /// Each story is a row of words played in order. A sign starts or ends a state, so "+GATHER"
    /// switches USTATE_GATHER on and "-GATHER" switches it off. The other words are actions. The
    /// last column is the clip that must remain: death outlasts the end of gathering, and a mount
    /// taken in mid-jump is still ridden after landing.
    /// </summary>
    [Theory]
    [InlineData("+GATHER +DEATH -DEATH -GATHER", "idle")]
    [InlineData("+GATHER +DEATH -GATHER", "die")]
    [InlineData("+SHIFT +DEATH -SHIFT", "die")]
    [InlineData("+FISHING +DEATH mount", "die")]
    [InlineData("jump +DEATH dress", "die")]
    [InlineData("jump mount", "ride_idle")]
    [InlineData("jump mount hide land show", "ride_idle")]
    public void Whatever_happens_at_once_ends_well(string story, string clip)
    {
        RoleVo role = Role(1);
        Server(new rtAddRoleList { roleStateList = { role } });
        var player = Players.playerDict[1];
        Frames(10);
        foreach (string word in story.Split(' '))
            switch (word)
            {
                // No frame runs here, so the next word meets him in the air. "land" is what lets
                // the jump finish.
                case "jump": player.jump(12, 12, (int)JumpTypeDict.MOVE_JUMP_NORMAL, 0); break;
                case "land": Frames(40); break;
                case "hide" or "show": player.setVisible(word == "show"); break;
                case "mount" or "dress":
                    if (word == "mount") role.sculpt.dwHorseId = 2;
                    else role.sculpt.bodyId = 2;
                    // The same record is altered and sent again, as when the server reports new
                    // looks for a known player.
                    Players.AddPlayer(role, false);
                    break;
                default:
                    StateManager.getInstance().updateAvatarState(1, 1, (int)Enum.Parse<StateDict>("USTATE_" + word[1..]), word[0] == '+', 0);
                    Frames(2);
                    break;
            }
        // Long enough for jumps, loading and clip changes to settle before the clip is read.
        Frames(120);
        Assert.Equal(clip, Clip(player));
    }

    [Fact]
    public void Whoever_has_left_is_selected_no_longer_even_without_a_model()
    {
        // A selection is told to the server.
        game.Owner.AddComponent<NetSystem>();
        GameTblManager.getInstance().getAvatarGuiseCfg(51)!.modelName = "character/none";
        RoleVo first = Role(1), second = Role(2);
        // Body 51 has lost its model above, so neither player has one and leaving cannot rely on a
        // model being taken down.
        first.sculpt.bodyId = second.sculpt.bodyId = 51;
        Server(new rtAddRoleList { roleStateList = { first, second } });
        var world = World.getInstance();
        world.setSelectAvatar(Players.playerDict[1], true);
        Server(new rtDelRole { tempId = 1 });
        Assert.Null(world.curSelAvatar);

        world.setSelectAvatar(Players.playerDict[2], true);
        // The second way to leave: the player is marked and no record follows, so the end of the
        // initial data removes him and must clear the selection too.
        Players.MarkReConnectDel();
        Server(new stEndOfInitDataDataUserCmd());
        Assert.Null(world.curSelAvatar);
    }

    /// <summary>
    /// The same job tells nothing. From 4 to 5 and from 6 to 3 both events come, in this order,
    /// while 5 to 6 brings the change alone.
    /// </summary>
    [Theory]
    [InlineData(1, 1, "")]
    [InlineData(4, 5, "MainRoleJobChange MainRoleJobNirvana")]
    [InlineData(5, 6, "MainRoleJobChange")]
    [InlineData(6, 3, "MainRoleJobChange MainRoleJobNirvana")]
    public void The_own_record_tells_of_a_new_job(ushort before, ushort after, string told)
    {
        Players.AddPlayer(Role(Me, 50, 50, before), false);
        Listen("MainRoleJobChange", "MainRoleJobNirvana");
        Players.AddPlayer(Role(Me, 50, 50, after), true);
        Assert.Equal(told, string.Join(' ', events));
        // The own record goes to me and not into the dictionary of other players, though getPlayer
        // finds it under its id.
        Assert.Empty(Players.playerDict);
        Assert.Same(me, Players.getPlayer(Me));
    }

    [Fact]
    public void A_monster_dies_goes_and_comes_back()
    {
        Listen("MonsterDeath", "KillMonster", "RemoveSceneNpc");
        Server(new notifyMonsterListRspd { monsters = { Npc(11, Slime) } });
        var slime = Npcs.monsterObjDict[11];
        // Life at 0 and the death command both report the same end, yet MonsterDeath and
        // KillMonster may each be heard once.
        Server(new rtNpcHPMapScreenUserCmd { tempId = 11, dwHp = 0, dwMaxHp = 10 }, new stNpcDeathUserCmd { dwNpcTempID = 11, dwAttTempID = 1 });
        Assert.True(slime.isDeath());
        Assert.Equal("die", Clip(slime));
        // The second delete finds nothing and must not send RemoveSceneNpc again.
        Server(new deleteNpcCmd { tempId = 11 }, new deleteNpcCmd { tempId = 11 });
        Assert.Equal("MonsterDeath KillMonster RemoveSceneNpc", string.Join(' ', events));
        Server(new notifyMonsterListRspd { monsters = { Npc(11, Slime) } });
        Assert.False(Npcs.monsterObjDict[11].isDeath());
        Assert.Equal("idle", Clip(Npcs.monsterObjDict[11]));

        // Without a delete in between, the body makes room.
        Server(new stNpcDeathUserCmd { dwNpcTempID = 11 }, new notifyMonsterListRspd { monsters = { Npc(11, Slime) } });
        Assert.False(Npcs.monsterObjDict[11].isDeath());
    }

    [Fact]
    public void A_boss_belongs_to_one_and_another_boss_changes_nothing()
    {
        Server(new rtAddRoleList { roleStateList = { Role(1), Role(2) } });
        Server(new stUpdateBossOwn { objLockOwner = new() { type = 1, id = 1, npcId = OldHorn } });
        // 0 stands for no boss. The owner is told by player id, but what he keeps is the kind of
        // the boss.
        Assert.Equal((OldHorn, 0u), (Players.playerDict[1].belongMonsterId, Players.playerDict[2].belongMonsterId));
        Assert.Equal("P1", Players.getBlonePlayerName(OldHorn));
        // Player 2 owns the slime, which is another kind, so the claim of player 1 on the first
        // boss must not be cleared.
        Players.checkOnePlayer(Players.playerDict[1], new() { type = 1, id = 2, npcId = Slime });
        Assert.Equal(OldHorn, Players.playerDict[1].belongMonsterId);
        // The same boss changes hands: the new owner gets it and the old one falls back to 0.
        Server(new stUpdateBossOwn { objLockOwner = new() { type = 1, id = 2, npcId = OldHorn } });
        Assert.Equal((0u, OldHorn), (Players.playerDict[1].belongMonsterId, Players.playerDict[2].belongMonsterId));
    }

    [Fact]
    public void A_monster_takes_the_shape_of_a_player()
    {
        t_MapNineHumanNpcData Look(ulong id) => new() { npcTempID = id, job = 2, masterName = "Ann", type = 1, masterID = 5 };
        Server(new notifyMonsterListRspd { monsters = { Npc(11, Mara) } });
        // Id 11 is a known monster and moves over into nineHumanNpcDic. Id 12 has no monster, so
        // its look makes no entry.
        Server(new stHumanNpcDataMapScreenUserCmd { humanDataList = { Look(11), Look(12) } });
        Assert.Empty(Npcs.monsterObjDict);
        Assert.Equal("Ann", Assert.Single(Npcs.nineHumanNpcDic).Value.getRoleName());
    }

    /// <summary>
    /// Both states of a row share one reason for standing still. The reason must last until the
    /// second state has ended too.
    /// </summary>
    [Theory]
    [InlineData(StateDict.USTATE_ACTIVITY_MENGQUAN, StateDict.USTATE_FISHING, EMoveDisabledState.STATE_MENGQUAN)]
    [InlineData(StateDict.USTATE_STOP, StateDict.USTATE_SKILL_BOOM, EMoveDisabledState.STOP_STATE)]
    public void The_end_of_one_state_does_not_free_from_another(StateDict first, StateDict second, EMoveDisabledState reason)
    {
        Players.AddPlayer(Role(Me), false);
        var states = StateManager.getInstance();
        states.updateAvatarState(1, Me, (int)first, true, 0);
        states.updateAvatarState(1, Me, (int)second, true, 0);
        states.updateAvatarState(1, Me, (int)first, false, 0);
        Assert.True(MainPlayer.IsMoveStateUse(reason));
        states.updateAvatarState(1, Me, (int)second, false, 0);
        Assert.False(MainPlayer.IsMoveStateUse(reason));
    }

    [Theory]
    [InlineData(StateDict.USTATE_STOP)]
    [InlineData(StateDict.USTATE_SKILL_BOOM)]
    [InlineData(StateDict.USTATE_SKILL_AIM)]
    [InlineData(StateDict.USTATE_SKILL_TUOGUAN)]
    public void A_state_whose_end_was_missed_holds_nobody(StateDict state)
    {
        Players.AddPlayer(Role(Me), false);
        Frames(30);
        // Starts without any reason, so that MOVIE and the tested state are the ones in play.
        MainPlayer.ClearMoveDisabledState(true);
        // Another reason stays as it is.
        MainPlayer.SetMoveDisabled(EMoveDisabledState.MOVIE);
        StateManager.getInstance().updateAvatarState(1, Me, (int)state, true, 0);
        // This answers true when MOVIE is the one reason left. It is false while the state adds
        // another, and true again once the fresh record has ended that state.
        Assert.False(MainPlayer.IsMoveDisableByState(EMoveDisabledState.MOVIE));
        Players.AddPlayer(Role(Me), true);
        Assert.True(MainPlayer.IsMoveDisableByState(EMoveDisabledState.MOVIE));
    }

    [Theory]
    [InlineData(StateDict.USTATE_BATTLETIME)]
    [InlineData(StateDict.USTATE_BATTLETIME_NPC)]
    [InlineData(StateDict.USTATE_VIEWERS)]
    [InlineData(StateDict.USTATE_MOVEBRICK)]
    public void Nobody_goes_on_fighting_watching_or_carrying_when_the_end_was_missed(StateDict state)
    {
        Players.AddPlayer(Role(Me), false);
        Frames(30);
        StateManager.getInstance().updateAvatarState(1, Me, (int)state, true, 0);
        // Each state sets at least one of these three flags. After the fresh record none of them
        // may be left.
        Assert.True(me.isInFightState || me.isViewers() || me.moveBrickState);
        Players.AddPlayer(Role(Me), true);
        Assert.False(me.isInFightState || me.isViewers() || me.moveBrickState);
    }

    [Fact]
    public void Whoever_enters_dead_lies_there_on_every_map()
    {
        RoleVo Dead(ulong id)
        {
            var role = Role(id);
            (role.states![(int)StateDict.USTATE_DEATH], role.hp) = (1, 0);
            return role;
        }

        Players.AddPlayer(Dead(1), false);
        // Each round clears the own player and adds him dead again, as on a change of map. The
        // second round shows that nothing left from the first keeps him standing.
        for (int map = 0; map < 2; map++)
        {
            me.Clear();
            Players.AddPlayer(Dead(Me), false);
            Frames(60);
            Assert.Equal("die", Clip(me));
            Assert.True(me.isDeath() && MainPlayer.IsMoveStateUse(EMoveDisabledState.DEATH));
        }
        // The other player was added once, before both rounds, and must have stayed down
        // throughout.
        Assert.Equal("die", Clip(Players.playerDict[1]));
    }

    [Fact]
    public void States_decide_what_the_own_player_may_do()
    {
        Players.AddPlayer(Role(Me), false);
        var states = StateManager.getInstance();
        Assert.True(states.canMoveOperator(false) && states.canAttackOperator(false, 0));
        states.updateAvatarState(1, Me, (int)StateDict.USTATE_DIZZINESS, true, 0);
        // The negated or demands that both moving and attacking are forbidden.
        Assert.False(states.canMoveOperator(false) || states.canAttackOperator(false, 0));
        // No such state exists. It must cost one error line that names the number, and no
        // exception.
        states.updateAvatarState(1, Me, 5000, true, 0);
        Assert.Contains("5000", Assert.Single(Errors));
    }

    [Fact]
    public void Experience_money_and_life_change_the_own_data()
    {
        Players.AddPlayer(Role(Me), false);
        var service = ScenePlayerService.getInstance();
        // The first data sets level 5 before anyone listens, so the level event heard later comes
        // from the step to 6.
        service.onMyRoleMainDataUpdate(new() { userData = new() { tempID = Me, level = 5, hp = 80, maxhp = 100, diamond = 7 } });
        Listen("MainUserLevelUp", "MainUserUpdateGold", "UPDATE_MAINUSER_HP");
        service.onMyRoleMainDataUpdate(new() { userData = new() { tempID = Me, level = 6, hp = 80, maxhp = 100, diamond = 7 } });
        service.updateUserGold(new() { gold = 30, timeGold = 5 });
        service.onUpdateMainUserHPMP(new() { hp = 90 });
        service.onMainUserAttackAddExp(new() { dwExp = 10, dwUserExp = 77 });
        Assert.Equal("MainUserLevelUp MainUserUpdateGold UPDATE_MAINUSER_HP", string.Join(' ', events));
        // Gold is the sum of both kinds, 30 + 5 = 35. Experience is the new total of 77, not the
        // gain of 10.
        Assert.Equal((35u, 77ul, 90ul, (ushort)6), (me.mainData!.gold, me.mainData.exp, me.roleVo!.hp, me.level));

        // Before there is a role, nothing fails.
        me.clearRoleVo();
        service.updatehonourValue(new() { honourValue = 1 });
        service.onFightSoulRspd(new() { fightSoul = 1 });
        service.onUpdateMainUserHPMP(new() { hp = 1 });
        service.onLevelUpdate(new() { place = 3 });
    }

    [Fact]
    public void Kills_are_counted_for_each_activity()
    {
        Server(new rtTotalNpcKillUserCmd { actID = 3, npcKillList = { [1] = 5, [2] = 6 } });
        // With isAll at 1 the list is merged into what is known: kind 2 rises to 7 and kind 1
        // keeps its 5. Without it, as in the last command, the list replaces the old one and kind
        // 1 falls back to 0.
        Server(new rtTotalNpcKillUserCmd { actID = 3, isAll = 1, npcKillList = { [2] = 7 } });
        Assert.Equal((5u, 7u), (DataManager.getInstance().getMapNpcKillNum(3, 1), DataManager.getInstance().getMapNpcKillNum(3, 2)));
        Server(new rtTotalNpcKillUserCmd { actID = 3, npcKillList = { [2] = 1 } });
        Assert.Equal(0u, DataManager.getInstance().getMapNpcKillNum(3, 1));
    }

    [Fact]
    public void A_plate_serves_one_avatar_after_the_other()
    {
        Server(new rtAddRoleList { roleStateList = { Role(1) } });
        uint plate = Players.playerDict[1].avaterTitleUUid;
        Assert.NotEqual(GameAvatar.NoTitle, plate);
        Server(new rtDelRole { tempId = 1 });
        Server(new notifyMonsterListRspd { monsters = { Npc(11, Mara) } });
        // The plate of the removed player is handed to the monster under the same id, so it must
        // show nothing of its former owner.
        Assert.Equal(plate, Npcs.monsterObjDict[11].avaterTitleUUid);
        Assert.Equal("Mara", Word("title"));

        // Colour and other tags in angle brackets are cut out, leaving the visible word.
        static string Word(string node) =>
            System.Text.RegularExpressions.Regex.Replace(Titles.m_textRoot!.Child(0).Find(node)!.GetComponent<Text>()!.Value, "<.*?>", "");
    }

    /// <summary>
    /// 1 of 1000 would round to nothing, so a living monster shows 3 percent. 500 gives its true
    /// 50, and 0 stays empty.
    /// </summary>
    [Theory]
    [InlineData(1, 3)]
    [InlineData(500, 50)]
    [InlineData(0, 0)]
    public void Who_lives_shows_a_little_life_at_least(uint life, int percent)
    {
        Server(new notifyMonsterListRspd { monsters = { Npc(11, Slime) } });
        Npcs.monsterObjDict[11].setHpBarBattleVisible(true);
        Server(new rtNpcHPMapScreenUserCmd { tempId = 11, dwHp = life, dwMaxHp = 1000 });
        Assert.Equal(percent, Titles.m_ImagesRoot!.Owner.FindBelow<Progressbar>()!.Percentage);
    }

    /// <summary>
    /// Five stars are filled round by round, each round in the next colour. Level 7 is one full
    /// round and two more, so two stars have colour 2 and three keep colour 1. From 15 on the row
    /// stays at its highest colour.
    /// </summary>
    [Theory]
    [InlineData(3, "111")]
    [InlineData(7, "22111")]
    [InlineData(15, "33333")]
    [InlineData(16, "33333")]
    public void Stars_count_a_level(int level, string colours)
    {
        Server(new rtAddRoleList { roleStateList = { Role(1) } });
        Titles.SetStarImageInfo(Players.playerDict[1].avaterTitleUUid, level, 1);
        Frames(2);
        var row = Titles.m_ImagesRoot!.Child(0).Find("starImgGroup(Clone)")!;
        // The colour is the digit in front of the four-character ending of the sprite's path;
        // inactive stars are left out.
        Assert.Equal(colours, string.Concat(row.Children.Where(star => star.Owner.Active)
            .Select(star => UIResManager.getInstance().getImageSpriteResPath(star.GetComponent<Image>())![^5])));
    }

    [Fact]
    public void A_standing_scene_makes_no_garbage()
    {
        Server(new rtAddRoleList { roleStateList = { Role(1), Role(2, 12), Role(3, 14) } }, new notifyMonsterListRspd { monsters = { Npc(11, Slime), Npc(12, Mara) } });
        // Models, plates and clips are set up in these frames. Their allocations belong to
        // arriving, not to standing still, and must be over before the measuring starts.
        Frames(20);
        AllocatesNothing(() =>
        {
            Npcs.Update();
            Players.Update();
            StateManager.getInstance().Update();
            Titles.updateTitlePosition();
        });
    }
}
