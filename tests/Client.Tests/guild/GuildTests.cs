/*
 * Plays whole guild stories against the practice server, through real windows and the commands
 * that they send. Each test begins with Play, which enters the world and raises the level. After
 * that nearly every action is followed by Until, because the server's answer arrives some steps
 * later. Messages handed to Deliver, and lists set on the guild manager, change only the client;
 * they imitate what other players do at an awkward moment. The sent frames in the server's log
 * show what really went out.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Joining, founding and leading a guild in the practice world, by the buttons of its windows.</summary>
public class GuildTests(BuiltContent content) : EnteringTest(content)
{
    /// <summary>
    /// Names the guild's frame for ShowMainFrame, whose next argument picks the page: 0 for
    /// InfoPage, 1 for MembersPage, 2 for StorePage.
    /// </summary>
    const int GuildFrame = 7;

    static GuildManager Guilds => GuildManager.getInstance();
    static UIManager UI => UIManager.getInstance();

    /// <summary>
    /// Has to come first in each test. It returns only when the client itself knows of level 30,
    /// not as soon as the server was told.
    /// </summary>
    void Play()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("level 30");
        Until(() => Own.level == 30, "the level is there");
    }

    void OpenList()
    {
        UI.Show(UINameDict.GuildList);
        // The window can be shown before its script and its rows are there, so all three are
        // awaited. Otherwise a test could press a cell that has no guild yet.
        Until(() => UI.IsShow(UINameDict.GuildList) && Window(UINameDict.GuildList).GetComponent<GuildList>() != null && GuildCells().Length > 0, "the guilds are listed");
    }

    /// <summary>
    /// Cells that haven't been given a guild are left out, so callers may use guildSortInfo without
    /// a check.
    /// </summary>
    static GuildListItemRender[] GuildCells() =>
        [.. Window(UINameDict.GuildList).Owner.FindAllBelow<GuildListItemRender>().Where(cell => cell.guildSortInfo != null)];

    /// <summary>
    /// Waits for the page itself, so it may be called straight after ShowMainFrame. Only the
    /// beginning of the name is compared, so anything that follows it does no harm.
    /// </summary>
    Transform Page(string name)
    {
        Until(() => UI.isFrameElementOpen(GuildFrame) && Window(UINameDict.UIFrame).Owner.FindAllBelow<UIFrameElementBase>().Any(p => p.Owner.Name.StartsWith(name, StringComparison.Ordinal)), name + " opens");
        return Window(UINameDict.UIFrame).Owner.FindAllBelow<UIFrameElementBase>().First(p => p.Owner.Name.StartsWith(name, StringComparison.Ordinal)).Transform;
    }

    [Fact]
    public void Whoever_applies_is_taken_and_welcomed_and_may_leave_again()
    {
        Play();
        OpenList();
        var lanterns = GuildCells().First(cell => cell.guildSortInfo!.guildName == "Lanterns");
        Click(lanterns.Transform, "optButton");
        Until(() => UI.IsShow(UINameDict.GuildJoinWelcomeUI), "the guild welcomes the player");
        Assert.Equal("Bo", TextOf(Window(UINameDict.GuildJoinWelcomeUI), "masterName"));
        Assert.Equal("Lanterns", TextOf(Page("InfoPage"), "guildName"));
        Assert.False(UI.IsShow(UINameDict.GuildList));
        // A new member holds the lowest office, so he may not judge applications and sees no
        // button to raise the guild's level.
        Assert.Equal((false, false, (int)GuildOfficial.MASSES),
            (Guilds.canChangeGuildData(GuildManager.GuildOptType.JOINREQUEST), Shows(Page("InfoPage"), "upLevBtn"), Guilds.getSelfGuildOfficial()));
        Until(() => !UI.IsShow(UINameDict.GuildJoinWelcomeUI), "the welcome ends by itself");
        // Handed to the client as if the server had sent it, with markup that a guild's officer
        // could have typed.
        MessageEventsMgr.getInstance().Deliver(new stNoticeChangeCmd { notice = "<size=90>Big</size> <color=#FF0000>red</color> [hyperlk_1#link]" });
        // The size tags and the link get a wide opening sign and so appear as plain text, while
        // the colour tag keeps working.
        Assert.Equal("＜size=90>Big＜/size> <color=#FF0000>red</color> ［hyperlk_1#link]",
            Page("InfoPage").Find("notice/noticeTextScroll/Viewport/Content")!.GetComponent<InlineText>()!.Value);

        new rqGuildMemberLeaveGuildCmd().SendCmd();
        // The player's own data, the guild manager and the windows learn of the leaving
        // separately, so each is awaited.
        Until(() => Own.dwGuildID == 0 && !Guilds.hasGuildNumber() && UI.IsShow(UINameDict.GuildList), "the player is free again");
        Assert.DoesNotContain(Complaints, line => line.Level == LogLevel.Error);
    }

    [Fact]
    public void Whoever_has_a_charter_founds_a_guild_and_leads_it()
    {
        Play();
        Server.Run("money 5000");
        OpenList();
        var list = Window(UINameDict.GuildList);
        Click(list, "createBtn");
        list.Find("createGuild/guildNameInput")!.GetComponent<InputField>()!.Value = "Otters";
        Click(list, "createGuild/createButton");
        // Time for an answer to arrive, since there is no event to wait for when nothing is
        // supposed to happen.
        Steps(20);
        Assert.Equal(0ul, Own.dwGuildID);
        // The list steps aside while one looks where to get a charter.
        Click(list, "createGuild/GetButton");
        Until(() => UI.isFrameElementOpen(13) && Window(UINameDict.UIFrame).Owner.FindAllBelow<UIFrameElementBase>().Any(), "the bosses are shown");
        // The list is hidden but not closed: the same transform is alive and comes back below.
        Assert.False(list.Owner.ActiveInScene);
        UI.Close(UINameDict.UIFrame);
        Until(() => !UI.isFrameElementOpen(13) && list.Alive() && list.Owner.ActiveInScene, "the list is back");

        Server.Run("give 500");
        Until(() => PropManager.getInstance().getPropNumByPropId(500) == 1, "the charter is in the bag");
        // The name isn't typed again. That the guild ends up as "Otters" shows that the hidden
        // window kept it.
        Click(list, "createBtn");
        Click(list, "createGuild/createButton");
        Until(() => Guilds.isGuildMaster() && Own.dwGuildID != 0, "the guild is founded");
        // Founding has used up the charter, and the founder is the only member.
        Assert.Equal((0u, "Otters", 1), (PropManager.getInstance().getPropNumByPropId(500), Guilds.guildBaseInfo!.guildName, Guilds.getMemberNum()));

        // Robots ask to join by themselves. One follows an invitation, gets an office and is sent away.
        Until(() => Guilds.requestUserList.Count > 0, "somebody wants to join");
        // The last byte of the answer is 0 for a refusal and 1 for a consent, as the later call
        // with agreeButton shows.
        Assert.Equal(0, Answered("refuseButton"));
        Guilds.handleGuildInvite("Ann", 0, "", 0);
        Guilds.handleGuildInvite("Ann", 0, "", 0);
        Until(() => Guilds.getMemberNum() == 2, "Ann comes");
        // Two invitations were handled, but only one application may have gone out.
        Assert.Equal(1, Server.Log.Frames.Count(frame => frame is { FromClient: true, Key: "19/5" }));
        UI.ShowMainFrame(GuildFrame, 1, 0);
        var members = Page("MembersPage").Find("memberGroup")!;
        // Only the client hears of Zed. He gives the list a second row to press while Ann's office
        // is being chosen.
        MessageEventsMgr.getInstance().Deliver(new stBroadcastGuildMemberInfo { byState = (byte)GuildMemberStatus.GUILD_MEMBER_STATUS_NEWMEMBER, memberVo = new() { memberName = "Zed" } });
        Press("Ann");
        Click(members, "memberOptGroup/optButton0");
        // Another row is pressed while one chooses.
        Press("Zed");
        Click(members, "OfficialSet/checkBox3");
        Click(members, "OfficialSet/OkBtn");
        // The office goes to Ann, for whom the choice was opened, and not to Zed, who was pressed
        // last.
        Until(() => Guilds.getMemberVo("Ann")?.rank == 3, "Ann is a deputy");

        // A new name reaches the guild, and takes no card that one has got meanwhile.
        Server.Run("gold 1000");
        UI.Show(UINameDict.ChangeUserNameUI);
        // Without a card the window asks for gold, so its price has to be visible before the card
        // is given.
        Until(() => UI.IsShow(UINameDict.ChangeUserNameUI) && Shows(Window(UINameDict.ChangeUserNameUI), "cost"), "a new name has its price");
        Server.Run("give 3001");
        Until(() => !Shows(Window(UINameDict.ChangeUserNameUI), "cost"), "there is a card");
        // Read once the price has gone. At the end the gold is the same and no card is left, so it
        // was the card that paid.
        uint gold = Own.mainData!.gold;
        Window(UINameDict.ChangeUserNameUI).Find("InputField")!.GetComponent<InputField>()!.Value = "Otter";
        Click(Window(UINameDict.ChangeUserNameUI), "OkBtn");
        Until(() => Guilds.getMemberVo("Otter") != null && Guilds.guildBaseInfo!.masterName == "Otter", "the guild knows the new name");
        Assert.Equal((gold, 0u, true), (Own.mainData.gold, PropManager.getInstance().getPropNumByPropId(3001), Guilds.isGuildMaster()));
        // The notice that was agreed to is sent, whatever another officer writes meanwhile.
        UI.ShowMainFrame(GuildFrame, 0, 0);
        var info = Page("InfoPage");
        (Guilds.guildBaseInfo!.dwLevel, Guilds.guildBaseInfo.noteNotifyCount) = (2, (ushort)Guilds.setNodeFreeCount);
        // The client's data now say that the free changes are used up, so saving leads to a
        // question instead of sending at once.
        Click(info, "notice/editBtn");
        var text = info.Find("EditNotice/InputField")!.GetComponent<InputField>()!;
        text.Value = "Mine";
        MessageEventsMgr.getInstance().Deliver(new stNoticeChangeCmd { notice = "Ann's" });
        // A notice that arrives during editing must not overwrite what is being typed.
        Assert.Equal("Mine", text.Value);
        Click(info, "EditNotice/saveNotifyBtn");
        // Changed after the question has appeared. What goes out has to be "Mine", the text that
        // the question was about.
        text.Value = "Not yet";
        Click(Box!.Transform, "OkBtn");
        Until(() => Server.Log.Frames.Any(frame => frame is { FromClient: true, Key: "19/10" }), "it is sent");
        Assert.Equal("Mine", Server.Log.Frames.Last(frame => frame is { FromClient: true, Key: "19/10" }).Read().Skip(1).Fix(512));
        // Whoever is pressed while one is asked stays.
        Until(() => Guilds.requestUserList.Count > 0, "somebody else wants to join");
        // Kept now, because the entry can leave the list once it is answered.
        string newcomer = Guilds.requestUserList[0].name;
        Assert.Equal(1, Answered("agreeButton"));
        Until(() => Guilds.getMemberVo(newcomer) != null, "he is taken");
        UI.ShowMainFrame(GuildFrame, 1, 0);
        // Press reads this variable, so it has to point at the page as it is now before the next
        // row is looked up.
        members = Page("MembersPage").Find("memberGroup")!;
        // The three are the master, Ann and the newcomer. Zed, of whom the server never knew, is
        // no longer among them.
        Until(() => members.Owner.FindAllBelow<GuildMemberInfoItemRender>().Count(row => row.memberVo != null) == 3, "all are listed");
        Press("Ann");
        Click(members, "memberOptGroup/optButton5");
        // Moves the selection while the question about Ann is open. Ann has to be the one who
        // goes.
        Press(newcomer);
        Click(Box!.Transform, "OkBtn");
        Until(() => Guilds.getMemberNum() == 2, "one has gone");
        Assert.Null(Guilds.getMemberVo("Ann"));

        // Of the plain pieces the master leaves one out, and somebody gives another.
        UI.ShowMainFrame(GuildFrame, 2, 0);
        var store = Page("StorePage");
        // The server's empty list has to arrive first, or it could replace the pieces that Keep
        // puts in.
        Until(() => Guilds.warehouseItemList is { Length: 0 }, "nobody has given anything");
        Keep(3);
        Click(store, "batchProcessBtn");
        store.Find("checkBox")!.GetComponent<Toggle>()!.On = true;
        Until(() => Ticked() is [1, 2, 3], "all are chosen");
        // Takes the tick from the second piece, which leaves 1 and 3.
        store.Owner.FindAllBelow<GuildWarehouseItemRender>().First(cell => cell.itemInfo?.index == 2).OnPointerClick(new());
        Click(store, "donateEquipBtn");
        Keep(4);
        // The list was rebuilt with a fourth piece while the question was open. Neither that one
        // nor the second, which was left out, may have become ticked.
        Assert.Equal([1, 3], Ticked());
        Assert.NotNull(Box);
        // What is better than the quality that one chose isn't there to be destroyed.
        const uint coat = 1109012, helmet = 1107014, captains = 1107045;
        // Gives the pieces the numbers 1 to 3 in the order helmet, coat, captain's piece. Only the
        // helmet has a suit level, which marks it as worked on.
        Guilds.warehouseItemList = [.. new[] { helmet, coat, captains }.Select((kind, i) => new GuildWarehouseItemInfo { index = (uint)i + 1, propVo = new() { thisId = (uint)i + 1, propId = kind, suitLevel = kind == helmet ? 1 : 0 } })];
        store.Find("equipQuality")!.GetComponent<Dropdown>()!.Value = 1;
        Steps(30);
        // The chosen quality hides the third piece. Cells for exchange items don't come from this
        // list and are left out, and the ids are sorted, so the helmet stands first.
        Assert.Equal([helmet, coat], store.Owner.FindAllBelow<GuildWarehouseItemRender>().Where(cell => cell.itemInfo is { isClientExchangeItem: false }).Select(cell => cell.itemInfo!.propVo.propId).Order());
        // Nor is a piece plain that somebody has worked on.
        Assert.Equal([2], Ticked());
        Assert.DoesNotContain(Complaints, line => line.Level == LogLevel.Error);

        // What the server hears about whoever stands first among those who ask.
        int Answered(string button)
        {
            // Remembered before the click, since the answer takes this asker off the list.
            var asker = Guilds.requestUserList[0];
            UI.Show(UINameDict.GuildApplyListUI);
            Until(() => UI.IsShow(UINameDict.GuildApplyListUI) && Window(UINameDict.GuildApplyListUI).Owner.FindAllBelow<GuildApplyItemRender>().Any(), "the applications are listed");
            Click(Window(UINameDict.GuildApplyListUI).Owner.FindAllBelow<GuildApplyItemRender>().First().Transform, button);
            Steps(3);
            UI.Close(UINameDict.GuildApplyListUI);
            var answer = Server.Log.Frames.Last(frame => frame is { FromClient: true, Key: "19/14" });
            // The frame starts with the id of the one who asked, so an answer meant for somebody
            // else would show here.
            Assert.Equal(asker.userID, answer.Read().U64());
            return answer.Body[^1];
        }

        // Presses the row itself and looks it up by name each time, because rows may change places
        // when the list does.
        void Press(string name) => members.Owner.FindAllBelow<GuildMemberInfoItemRender>().First(row => row.memberVo?.memberName == name).OnPointerClick(new());

        // Replaces the client's list with plain helmets numbered from 1, sends the event that
        // redraws the page, and leaves time for the cells to be filled. The server isn't told.
        void Keep(int count)
        {
            Guilds.warehouseItemList = [.. Enumerable.Range(1, count).Select(i => new GuildWarehouseItemInfo { index = (uint)i, propVo = new() { thisId = (uint)i, propId = 1107014 } })];
            EventManager.getInstance().Send(GuildEvent.UPDATE_WAREHOUSE_ITEM);
            Steps(30);
        }

        // Sorted, so that the checks don't depend on the order in which the cells are found.
        uint[] Ticked() => [.. store.Owner.FindAllBelow<GuildWarehouseItemRender>().Where(cell => cell.isWarehouseItemSelect()).Select(cell => cell.itemInfo!.index).Order()];
    }

    [Fact]
    public void The_warehouse_takes_what_fits_and_gives_for_points()
    {
        Play();
        // Sent directly, as the way through the list is tested elsewhere.
        new rqJoinGuildCmd { guildName = "Lanterns" }.SendCmd();
        Until(() => Own.dwGuildID != 0, "the player is a member");
        // Its page opens by itself.
        Page("InfoPage");
        UI.ShowMainFrame(GuildFrame, 2, 0);
        var page = Page("StorePage");
        Until(() => Guilds.warehouseItemList is { Length: 4 }, "the pieces are listed");
        // An open page goes on after a short cut.
        CutAndReturn(() => Server.Run("@Bo level 77"));
        // Bo's level changed while the connection was cut, so the client can know it only if it
        // asks for the members again on its return.
        Until(() => Guilds.getMemberVo("Bo")?.level == 77, "the members are known as they are now", 5);
        Server.Run("give 1107014");
        Until(() => PropManager.getInstance().getPropNumByPropId(1107014) == 1, "the helmet is in the bag");
        Click(page, "donateEquipBtn");
        Until(() => UI.IsShow(UINameDict.GuildDonateEquip), "the bag's pieces are shown");
        UseFrom(Window(UINameDict.GuildDonateEquip), 1107014, "Give", "Brings 30 points");
        // Giving away a piece that the player could wear himself needs his consent first.
        Until(() => Box != null, "who wears no helmet is asked");
        Click(Box!.Transform, "OkBtn");
        Until(() => Guilds.warehouseItemList!.Length == 5 && Guilds.curWarehouseScore == 30, "the helmet is in the warehouse");
        Assert.Equal(("Points: 30", 0u), (TextOf(page, "scoreText"), PropManager.getInstance().getPropNumByPropId(1107014)));
        UI.Close(UINameDict.GuildDonateEquip);
        UseFrom(page, 1107014, "Take", "Costs 30 points");
        Until(() => Guilds.warehouseItemList!.Length == 4 && PropManager.getInstance().getPropNumByPropId(1107014) == 1, "it is back");
        // Taking the helmet used up all 30 points. It is given again, with 0 as the operation for
        // giving, so that there are points to lose below.
        Guilds.sendWarehouseOptCmd(0, 0, PropManager.getInstance().getBagPropById(1107014), null);
        Until(() => Guilds.curWarehouseScore == 30, "the points are back");
        // Whoever wants what isn't there any more doesn't pay for what lies in its place.
        Guilds.sendWarehouseOptCmd(1, (uint)Guilds.warehouseItemList!.First(item => item.propVo.propId == 1107014).propVo.propPos.y, new() { thisId = 1 }, null);
        Steps(10);
        // The place was right, but the thisId didn't match the piece that lies there. So neither
        // the 30 points nor the helmet may move.
        Assert.Equal((30u, 0u), (Guilds.curWarehouseScore, PropManager.getInstance().getPropNumByPropId(1107014)));

        UseFrom(page, 1004, "Exchange", "Costs 10 points");
        Until(() => UI.IsShow("Guild/GuildWarehouseExchange"), "the exchange opens");
        Click(Window("Guild/GuildWarehouseExchange"), "numInput/maxBtn");
        // At 10 points each the 30 points reach for three pages, so the largest number costs
        // everything.
        Assert.Equal("<color=#3f9b1a>30</color>", TextOf(Window("Guild/GuildWarehouseExchange"), "needScoreText"));
        // Two steps down from three leave one page, which is why 20 points remain below.
        for (int i = 0; i < 2; i++) Click(Window("Guild/GuildWarehouseExchange"), "numInput/subBtn");
        Click(Window("Guild/GuildWarehouseExchange"), "okBtn");
        Until(() => Guilds.curWarehouseScore == 20 && PropManager.getInstance().getPropNumByPropId(1004) == 1, "the page is bought");

        const uint last = 1107024;
        // Fills the whole warehouse. Only the very last place holds the other helmet, so finding
        // it proves that the end of the list can be reached.
        Guilds.warehouseItemList = [.. Enumerable.Range(1, Guilds.warehouseGridNum).Select(i => new GuildWarehouseItemInfo { index = (uint)i, propVo = new() { propId = i < Guilds.warehouseGridNum ? 1107014 : last } })];
        EventManager.getInstance().Send(GuildEvent.UPDATE_WAREHOUSE_ITEM);
        Steps(30);
        // Position 0 is the lower end. Time has to pass afterwards, so that the cells there are
        // given their items.
        page.Find("equipList")!.GetComponent<ScrollView>()!.VerticalPosition = 0;
        Steps(30);
        Assert.Contains(page.Owner.FindAllBelow<GuildWarehouseItemRender>(), cell => cell.getPropID() == last);
    }

    /// <summary>Presses an item's cell, and the button of the panel that tells of it and of its price.</summary>
    void UseFrom(Transform place, uint kind, string label, string price)
    {
        // Searched anew at each call, because the cells can be filled or replaced while the test
        // waits.
        UIItemRender? Cell() => place.Owner.FindAllBelow<UIItemRender>().FirstOrDefault(cell => cell.propVo?.propId == kind);
        Until(() => Cell() != null, $"{kind} has a cell");
        Cell()!.OnPointerClick(new());
        Until(() => UI.IsShow(UINameDict.ItemToolTips), "its panel opens");
        // The same button gives, takes and exchanges, so its label is checked before it is
        // pressed.
        Assert.Equal(label, TextOf(Window(UINameDict.ItemToolTips), "item/buttons/use/Text"));
        Assert.Contains(price, TextOf(Window(UINameDict.ItemToolTips), "item/about"));
        Click(Window(UINameDict.ItemToolTips), "item/buttons/use");
    }

    [Fact]
    public void What_is_done_for_the_alliance_is_counted_and_exchanged()
    {
        Play();
        // What was done before brings nothing, as the window of ranks says.
        Server.Run("rounds 1");
        new rqJoinGuildCmd { guildName = "Lanterns" }.SendCmd();
        // The alliance comes with the guild and arrives a little later. Points count only from
        // then on, so the tasks below must not start earlier.
        Until(() => Own.mainData!.allianceFlag != 0, "the player belongs to an alliance");
        UI.Show("Alliance/FeatChange");
        Until(() => UI.IsShow("Alliance/FeatChange"), "the exchange opens");
        var window = Window("Alliance/FeatChange");
        // The round that was done before joining has left no points.
        Assert.Equal(("0", "0", "100 each"), (TextOf(window, "curAlliance"), TextOf(window, "numTitle"), TextOf(window, "costAlliance")));
        for (var i = 1; i <= 5; i++) Server.Run("rounds " + i);
        // All five rounds count now and bring 250 points. At 100 for each page that pays for two
        // and leaves 50, which the text shows behind the arrow.
        Until(() => TextOf(window, "curAlliance") == "250->50", "five daily tasks are remembered");
        Click(window, "changeBtn");
        Until(() => Box != null, "the player is asked first");
        // The question names what is really spent, 2 × 100, and not the 250 that the player has.
        Assert.Equal("Give 200 alliance points for 2 × Page of lore?", TextOf(Box!.Transform, "Text"));
        Click(Box.Transform, "OkBtn");
        Until(() => TextOf(window, "curAlliance") == "50" && PropManager.getInstance().getPropNumByPropId(1004) == 2, "two pages are bought");
    }

    [Theory]
    [InlineData(UINameDict.GuildHegemonyMap)]
    [InlineData(UINameDict.TobeNumberLocalMap)]
    public void The_maps_of_events_show_the_player_at_his_place(string name)
    {
        Play();
        UI.Show(name);
        Until(() => UI.IsShow(name), "the map opens");
        var picture = Window(name).Find("mapImg")!.GetComponent<Image>()!;
        var map = GameMain.getInstance().currMapVo!;
        // The size of this picture is needed below, so it has to be loaded before anything is
        // measured.
        Assert.NotNull(picture.OverrideSprite);
        // Turns tiles into points of the picture, each direction by itself. On a map of 100
        // columns with a picture 500 wide, column 20 lies at 100.
        var expected = Own.GetGridPos() * picture.OverrideSprite!.Size / new System.Numerics.Vector2(map.tileCol, map.tileRow);
        var shown = ((RectNode)picture.Transform.Find("npcPointGroup/mainPlayerIcon")!).AnchoredPosition;
        // Allows a distance of one point, so that rounding doesn't fail the test.
        Assert.InRange(System.Numerics.Vector2.Distance(expected, shown), 0, 1);
        Assert.DoesNotContain(Complaints, line => line.Level == LogLevel.Error);
        // Opened a second time to show that closing leaves nothing behind that keeps the map from
        // opening again.
        UI.Close(name);
        UI.Show(name);
        Until(() => UI.IsShow(name), "it opens again");
    }
}
