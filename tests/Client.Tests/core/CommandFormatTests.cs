/*
 * Checks the byte layout of commands by counting: objects are written through Fields or read
 * through unserialize, and the buffer's position afterwards must equal a size spelled out in the
 * test. Tables of commands come first, then values that are calculated while reading, then bodies
 * that are too short, carry false counts or name unknown states. Some sizes depend on static
 * settings in DataManager, which those tests assign before they read. The shared "Game" collection
 * keeps xUnit from running its classes in parallel over that static state.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Sizes behind the six-byte head, as the servers send and expect them.</summary>
[Collection("Game")]
public class CommandFormatTests : GameTest
{
    /// <summary>
    /// Returns the size a writer produces, read from the buffer's position after the fields went
    /// in. The room of 70000 bytes lies far above the largest request in the table, which takes
    /// 802.
    /// </summary>
    static int Written(Action<Wire> fields)
    {
        var buffer = new BytesBuffer(70000);
        fields(Wire.Write(buffer));
        return buffer.position;
    }

    /// <summary>
    /// Covers both directions for one table: a command is written and measured, then a new object
    /// of the same type reads those bytes and must consume the same number. Only positions are
    /// compared, so two swapped fields of equal width would pass here. Sizes are spelled as sums,
    /// with the fixed part first and then the variable entries.
    /// </summary>
    [Fact]
    public void Commands_have_the_sizes_of_the_protocol()
    {
        // The highest usable state number is one below this limit, so the arrays below get 406
        // places, 0 to 405.
        DataManager.MaxStateNum = 406;
        var states = new byte[406];
        // Two states are set because a set state takes 2 bytes on the wire while an unset one
        // takes none. That is the 4 in 60 + 4 for the npc and the 2 * 2 in 341 + 2 * 2 + 8 for the
        // role, whose last 8 bytes are the single follower id.
        states[1] = states[45] = 1;
        RoleVo role = new() { states = states, followList = [7] };
        NpcVo npc = new() { states = states };
        (BaseRespond command, int size)[] cases =
        [
            (new stServerReturnLoginSuccCmd(), 51), (new ReconnectPasswdLoginCmdRspd(), 41), (new stUserInfoCmd(), 874), (new stNewUserInfoUserCmd(), 218),
            (new rtLoginReturnCmd(), 1), (new rtRoleGetName(), 33), (new stMainUserDataUserCmd(), 288), (new stSceneMapInitUserCmd(), 159),
            (new stStartOfInitDataDataUserCmd(), 8), (new stEndOfInitDataDataUserCmd(), 0), (new stTimeSyncRspdCmd(), 56),
            (new rtAddUserAndPosMapScreenStateUserCmd { data = role }, 341 + 2 * 2 + 8), (new rtAddRoleList { roleStateList = [role, new()] }, 4 + 340 + 12 + 340),
            (new stAddUserMapSceneStateUserCmd { data = role }, 322 + 12), (new rtDelRole(), 8), (new rtDelRoleList { tempIdList = [1, 2] }, 2 + 16),
            (new rtAddNineScreenStateUserCmd(), 76), (new rtFreshHumanPocketMapScreenUserCmd { followList = [1] }, 10 + 8),
            (new rtAddMapNpcMapScreenStateUserCmd { npcDataPos = npc }, 60 + 4), (new notifyMonsterListRspd { monsters = [npc, new()] }, 4 + 64 + 60),
            (new rtAddMapNpcAndPosMapScreenStateUserCmd(), 132), (new NpcPetDataAddRspd(), 196), (new stAddMapHumanNpcMapScreenStateUserCmd(), 228),
            (new deleteNpcCmd(), 8), (new deleteNpcListCmd { baseIdList = [1] }, 2 + 8), (new rtNpcHPMapScreenUserCmd(), 24), (new rtNpcMoveCmd(), 14),
            (new stNpcPoPoTalk9pUserCmd(), 130), (new rtNpcGraveInfoUserCmd { npcGraveDataList = [new()] }, 4 + 47),
            (new stResponseNpcOwnerDataUserCmd { npcOwnerDataList = [new()] }, 4 + 75), (new stUpdateBossOwn(), 67),
            (new rtNotifyUserMoveCmd(), 24), (new RoleJumpRspd { movePos = [new(), new()] }, 42 + 16), (new rtChangeDirNineUserCmd(), 12),
            (new rtSkillStartCmd(), 49), (new showAttackMagicUserCmd(), 14),
            (new showAttackMagicUserCmd { cmdVo = new() { dwDefenceTempID = 1, xDes = 1, newY = 1, attTempID = 1 } }, 39),
            (new stUserAttackAddExpUserCmd(), 34), (new stNpcDeathUserCmd(), 22), (new stNotifySceneUserHp(), 24), (new stSceneTargetHpChange(), 18),
            (new stSetUserStateCmd(), 19), (new stCancleUserStateCmd(), 11), (new stMainUserDieUserCmd(), 84), (new stMainUserReliveUserCmd(), 14), (new rtFreshTaunterUserCmd(), 17),
            (new stMainUserUpdateHPMP(), 12), (new stMainPropsDataUserCmd { props = [new(), new()] }, 1 + 20), (new stRefreshVipUserCmd(), 10),
            (new rtAddUserSkillPropertyUserCmd { mainSkillDatas = [new()] }, 2 + 54), (new stAddBuffListCmd { buffList = [new(), new()] }, 13 + 30),
            (new stAddBuffCmd(), 24), (new stClearBuffCmd(), 13), (new PropMapAddRspd(), 50), (new stBagGridMaxNum(), 8), (new rtUpLevelSkillPropertyUserCmd(), 17),
            (new stResponsePropertyUserCmd(), 6), (new stItemNumChangeCmd(), 10), (new stItemDelUserCmd(), 4), (new PropMapDelRspd(), 4),
            (new stAddRoleTaskListScriptUserCmd { taskList = [new() { taskDesc = "abc" }] }, 4 + 55 + 5),
            (new stAddRoleTaskElementListScriptUserCmd { taskList = [SubTask()] }, 2 + 51 + 12 + 8 + 6 + 3),
            (new stVisitNpcUserCmd { szScript = "talk" }, 32 + 4), (new stRefreshOperateRoleTaskElementScriptUserCmd(), 13), (new stRetNpcCoordUserCmd(), 18),
            (new stUpdateNpcTaskStateList { npcTaskStateList = [new()] }, 1 + 13), (new stRetHeroTaskDataUserCmd(), 24), (new stGuildTaskDataCmd { taskData = [new()] }, 13 + 25),
            (new stTurnTableRewardCmd(), 7), (new stOneKeyFinishTaskRewardUserCmd { awardItemList = [new()] }, 2 + 12),
            (new stGuildBaseInfoCmd(), 695), (new stGuildMemberListCmd { memberList = [new()] }, 2 + 83), (new stGuildSortListCmd { guildSortInfoList = [new()] }, 9 + 610),
            (new stGuildRequestListCmd { requestUserList = [new()] }, 2 + 65), (new stMengZhuZDList(), 11 * 51), (new stRetOfficialUserCmd(), 11),
            (new stArenaPkInfoUserCmd { pkRoundInfoList = [new()] }, 400 + 6), (new stRefreshMoneyUserCmd(), 5), (new stRefreshGoldUserCmd(), 14), (new rtSpeedDataUserCmd(), 2),
        ];
        // An entry that is new() with no states contributes its bare size. For rtAddRoleList this
        // gives 4 for the count, 340 + 12 for the filled role and 340 for the empty one, 696 in
        // all.
        foreach ((BaseRespond command, int size) in cases)
        {
            string name = command.GetType().Name;
            var buffer = new BytesBuffer(4000);
            command.Fields(Wire.Write(buffer));
            // The message is built even when the check passes, and it carries the type name
            // because one loop serves the whole table.
            Assert.True(size == buffer.position, $"{name} is written with {buffer.position} bytes instead of {size}");

            // The reader gets the written bytes with the expected size as their length, not the
            // 4000 of the write buffer, so it works under the same limit as with a body of exactly
            // that size.
            var body = new BytesBuffer(buffer.bytes, size);
            // A fresh object is needed, since the written one already holds lists and states that
            // could hide a field the reader skips. The types in the table therefore need a public
            // constructor without parameters.
            var read = (BaseRespond)Activator.CreateInstance(command.GetType())!;
            read.unserialize(body);
            Assert.True(size == body.position, $"{name} reads {body.position} bytes instead of {size}");
        }
        // Matching positions are not enough: a reader may also report trouble and go on, so the
        // whole table has to pass without a complaint.
        Assert.Empty(Complaints);

        // Fills the nested collections, so that the parts with their own counts are exercised too.
        // The expected size is 2 + 51 + 12 + 8 + 6 + 3 = 82 bytes.
        static TaskSubVo SubTask() => new()
        {
            stateInfoList = [new() { state = 5, operate = 4 }],
            subElementVo = new() { elementDict = { [1001] = 2 }, npcDict = [new() { npcId = 7 }], descArr = ["a", "b"] },
        };
    }

    /// <summary>
    /// Requests are only written, so one direction is measured. The melt list gets 250 ids of 4
    /// bytes, yet 2 + 800 is expected: no more than 200 of them may go out. The four entries of
    /// checkEntryPosAccCollectUserCmd take 17 bytes apiece after a head of 4, which makes 72.
    /// </summary>
    [Fact]
    public void Requests_have_the_sizes_of_the_protocol()
    {
        (BaseRequest command, int size)[] cases =
        [
            (new stPasswdLogonUserCmd(), 66), (new stLoginSelectUserCmd(), 8), (new stCreateRoleCmd(), 42), (new stRoleGetName(), 1), (new reqSendTimeToGame(), 12),
            (new stMoveCmd(), 27), (new rqFreshChangeDirNineUserCmd(), 3), (new RqJumpRqst(1, 2, JumpTypeDict.MOVE_JUMP, 3), 11), (new rqApproachMoveCmd(), 24), (new rqSetBufferStateCmd(), 1),
            (new rqSelectPropertyUserCmd(), 18), (new reqSkillStartCmd(), 49), (new rqUseSkillRealAttack(), 8), (new rqMainUserReliveUserCmd(), 2),
            (new rqVisitNpcUserCmd(), 13), (new stDialogSelectScriptUserCmd(), 32), (new rqVisitStaticNpcUserCmd(), 8), (new rqNpcCoordUserCmd(), 14), (new stReqTransToCoordUserCmd(), 20),
            (new rqUseItemUserCmd(), 13), (new rqSwapItemUserCmd(), 21), (new sqItemSplitCmd(), 24), (new rqPackageTidy(), 1), (new rqOpenWarehouse(), 1), (new rqPickUpPropCmd(), 20),
            (new rqBuyMallObjectCmd(), 11), (new rqSellObjectCmd(), 12), (new rqChangeRoleNamePropertyUserCmd(), 33), (new rqSkillLvUpCmd(), 4), (new rqUpgradeSubSkillCmd(), 5),
            (new rqOptDoubleRideMapScreenUserCmd(EDoubleRideOpt.RespondInvite, "x"), 34), (new rqReplyOptDoubleRideMapScreenUserCmd(EDoubleRideOpt.RespondApply, "x", true), 35),
            (new rqFinishFunctionGuide(), 5), (new rqQuitLoginCmd(), 0), (new checkEntryPosAccCollectUserCmd { entries = [new(), new(), new(), new()] }, 4 + 4 * 17),
            (new stRequestMeltEquipCmd { list = [.. new uint[250]] }, 2 + 800), (new rqSaveSkillBarUserCmd { skillBarList = [1, 2, 3] }, 28),
            (new rqGuildWarehouseOpt { deleteNum = 2, deleteItemIndexArr = [1, 2, 3] }, 11 + 6),
        ];
        // Fields runs twice for a request, once for the check and once for the message, so writing
        // must not change the object.
        foreach ((BaseRequest command, int size) in cases)
            Assert.True(size == Written(command.Fields), $"{command.GetType().Name} has {Written(command.Fields)} bytes instead of {size}");
    }

    /// <summary>
    /// The size of an item and of an attack result is not fixed in the classes but follows from
    /// configured counts. Here an item takes 386 bytes, so a list of two needs 3 + 2 * 386 = 775.
    /// </summary>
    [Fact]
    public void Items_and_attack_results_end_where_the_configuration_says()
    {
        DataManager.getInstance().netExpandDataConfigDict[ENetExpandDataType.PropVoExpand] = new() { expand_string = 1, expand_short = 1, expand_int = 1 };
        (DataManager.bloodDataConfig.AttackVo_SiglePropertyCount, DataManager.bloodDataConfig.AttackVo_SingleStatesCount, DataManager.bloodDataConfig.AttackVo_AttackInfoCount) = (4, 2, 1);
        (BaseRespond command, int size, byte count)[] cases =
        [
            (new stItemAddUserCmd(), 388, 0), (new stItemAddListUserCmd(), 3 + 2 * 386, 2), (new rtMagicUserCmd(), 60, 0),
            (new stNotifyWarehouseLog(), 2 + 1 + 8 + 33 + 386 + 8, 1),
        ];
        foreach ((BaseRespond command, int size, byte count) in cases)
        {
            var body = new BytesBuffer(size);
            // The commands with a list keep the low byte of their count at offset 1. The others
            // get 0 there, which leaves their body blank.
            body.bytes[1] = count;
            command.unserialize(body);
            Assert.True(size == body.position, $"{command.GetType().Name} reads {body.position} bytes instead of {size}");
        }
        // Four property values of 4 bytes start at offset 37: 0, 5, 7 and 0. Their sum is the
        // damage of 12 expected below. The single bytes 1 and 2 become byAttType and defState, and
        // the last four bytes are 9 in little-endian order.
        byte[] result = [.. new byte[37], 0, 0, 0, 0, 5, 0, 0, 0, 7, 0, 0, 0, 0, 0, 0, 0, 1, 2, 3, 9, 0, 0, 0];
        var attack = new AttackVo();
        attack.unserialize(new BytesBuffer(result, 60));
        Assert.Equal((12u, 1, 2, 9u), (attack.dam, attack.byAttType, attack.defState, attack.attdmg));
        // Resetting clears the damage but keeps the property array at its configured length of 4.
        attack.ResetData();
        Assert.Equal((0u, 4), (attack.dam, attack.singlePropertys!.Length));
    }

    /// <summary>
    /// The gold that is read is the sum of two written fields, 100 + 20 = 120. The second half sets
    /// properties by number: 13 keeps just the low 16 bits, so 0x12345 becomes 0x2345, while 1
    /// holds values beyond 32 bits.
    /// </summary>
    [Fact]
    public void Main_data_carry_the_sum_of_the_gold()
    {
        var buffer = new BytesBuffer(288);
        new t_MainUserData { tempID = 9, diamond = 100, activityGold = 20, xxlScore = 3 }.Fields(Wire.Write(buffer));
        // Writing left the position at the end, so it has to go back before the same buffer can be
        // read.
        buffer.resetPosition();
        var data = new t_MainUserData();
        data.unserialize(buffer);
        Assert.Equal((9ul, 120u, 3u), (data.tempID, data.gold, data.xxlScore));
        data.setPropertyByType(13, 0x12345);
        data.setPropertyByType(1, 5_000_000_000);
        data.setPropertyByType(3, 7);
        Assert.Equal((0x2345, 5_000_000_000ul), (data.moveSpeed, data.hp));
    }

    /// <summary>
    /// The three rounds come back as six that alternate between the sides. Damage is added up by
    /// attDir and divided by three: 100 + 200 gives 300 / 3 = 100 a blow, and 50 / 3 gives 16, with
    /// the remainder of 2 dropped.
    /// </summary>
    [Fact]
    public void Short_fights_are_shown_in_six_blows()
    {
        var buffer = new BytesBuffer(1000);
        new stArenaPkInfoUserCmd { pkRoundInfoList = [new() { dam = 100 }, new() { attDir = 1, dam = 50 }, new() { dam = 200 }] }.Fields(Wire.Write(buffer));
        buffer.resetPosition();
        var fight = new stArenaPkInfoUserCmd();
        fight.unserialize(buffer);
        Assert.Equal([100u, 16, 100, 16, 100, 16], fight.pkRoundInfoList.Select(round => round.dam));
        Assert.All(fight.pkRoundInfoList, round => Assert.Equal(1, round.damType));
    }

    /// <summary>
    /// The configuration describes items of 386 bytes, while the body carries 386, 390 or 347. The
    /// shortest lacks 39 bytes, the configured short (2) and int (4) plus 33 for the string.
    /// </summary>
    [Theory]
    [InlineData(386, false)]
    [InlineData(390, true)]
    [InlineData(347, true)]
    public void Items_with_another_tail_than_configured_are_read_and_told(int size, bool told)
    {
        DataManager.getInstance().netExpandDataConfigDict[ENetExpandDataType.PropVoExpand] = new() { expand_string = 1, expand_short = 1, expand_int = 1 };
        var body = new BytesBuffer(3 + 2 * size);
        (body.bytes[0], body.bytes[1]) = (1, 2);
        // The first byte of an item is the low byte of thisId. The second item's 6 is found only
        // if the reader steps by the real entry size, for example (783 - 3) / 2 = 390, and not by
        // the configured one.
        for (var i = 0; i < 2; i++) body.bytes[3 + i * size] = (byte)(i + 5);
        var list = new stItemAddListUserCmd();
        list.unserialize(body);
        Assert.Equal([5u, 6u], list.addList.Select(add => add.propVo.thisId));
        // A wrong size is told once for the whole list, not once per item.
        Assert.Equal(told, Complaints.Count == 1);
    }

    /// <summary>
    /// Counts and lengths come from the body, so they must be checked against it before memory is
    /// reserved. The first row claims 4,000,000,000 tasks (0xEE6B2800) with two bytes left, and the
    /// visit text claims 2,147,483,647 bytes with none left.
    /// </summary>
    [Fact]
    public void Lying_counts_allocate_nothing()
    {
        (BaseRespond command, byte[] body)[] cases =
        [
            (new stAddRoleTaskListScriptUserCmd(), [0, 40, 107, 238, 1, 2]), (new stResponseNpcOwnerDataUserCmd(), [255, 255, 255, 255]),
            (new rtObjUseNumUserCmd(), [1, 255, 255, 255, 255, 0]), (new stFinishHeroTaskUserCmd(), [0, 0, 0, 0, 0, 0, 0, 0, 255, 255, 255, 255]),
            (new stRetCanRevRoleTaskElementListUserCmd(), [255, 255]), (new stVisitNpcUserCmd(), [.. new byte[28], 255, 255, 255, 127]),
            (new stItemAddListUserCmd(), [1, 255, 255]), (new stWarehouseItemCmd(), [2, 255, 255]),
            // A place that is no number.
            (new rtNotifyUserMoveCmd(), [.. new byte[12], 0, 0, 192, 127, .. new byte[8]]),
        ];
        foreach ((BaseRespond command, byte[] body) in cases)
        {
            // Counting by thread keeps allocations of other threads out of the difference. The
            // limit also has to cover the buffer and the exception itself.
            long before = GC.GetAllocatedBytesForCurrentThread();
            Assert.True(Record.Exception(() => command.unserialize(new BytesBuffer(body, body.Length))) != null, command.GetType().Name);
            Assert.True(GC.GetAllocatedBytesForCurrentThread() - before < 100_000, command.GetType().Name);
        }
    }

    /// <summary>
    /// The body holds type 1, tempId 2, a count of 0xFFFFFFFF and then just 4 of the 15 bytes of a
    /// buff entry. Unlike the commands above, this one must not throw: what was read before the end
    /// stays, and the list stays at one or two entries despite the count.
    /// </summary>
    [Fact]
    public void A_command_read_field_by_field_survives_a_short_body()
    {
        var command = new stAddBuffListCmd();
        byte[] body = [1, 2, 0, 0, 0, 0, 0, 0, 0, 255, 255, 255, 255, 7, 0, 0, 0];
        command.unserialize(new BytesBuffer(body, body.Length));
        Assert.Equal((1, 2ul), (command.type, command.tempId));
        Assert.Equal(7u, command.buffList[0].buffTempID);
        Assert.InRange(command.buffList.Count, 1, 2);
        Assert.All(Complaints, line => Assert.StartsWith("Cmd = 4 Para = 32:", line.Text));
        Assert.InRange(Complaints.Count, 1, 10);
    }

    /// <summary>
    /// The count claims 65535 entries but 3 bytes follow. Both commands together may leave ten
    /// lines at most, so reading has to stop early instead of reporting entry by entry.
    /// </summary>
    [Fact]
    public void A_long_list_that_is_cut_inside_an_entry_costs_a_few_lines()
    {
        byte[] body = [255, 255, 0, 0, 0];
        BaseRespond[] commands = [new PropMapShowListRspd(), new PropMapDelListRspd()];
        foreach (var command in commands) command.unserialize(new BytesBuffer(body, body.Length));
        Assert.InRange(Complaints.Count, 1, 10);
    }

    /// <summary>
    /// With a limit of 10 the valid numbers are 0 to 9, so 10 is the first one outside. It is
    /// reported once and marks nothing.
    /// </summary>
    [Fact]
    public void A_state_outside_the_numbered_ones_is_passed_over()
    {
        DataManager.MaxStateNum = 10;
        var buffer = new BytesBuffer(62);
        // Skips the fixed part of the npc. At offset 59 stands the number of states as one byte,
        // followed by 2 bytes per state, which fills the 62 bytes.
        buffer.movePosition(59);
        buffer.write((byte)1);
        buffer.write((ushort)10);
        buffer.resetPosition();
        var record = new NpcVo();
        record.unserialize(buffer);
        Assert.DoesNotContain((byte)1, record.states!);
        Assert.Single(Complaints);
    }
}
