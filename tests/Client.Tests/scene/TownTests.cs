/*
 * Checks how the client shows players, monsters, pets, statues, names and speech when the practice
 * server moves them about. EnterTown brings the client to a town where Bo stands; Command then
 * changes the server's world, and Until steps the client until the change is seen. Expected
 * results are read from the client's managers, from the title manager for what floats above heads,
 * and in one test from the server's log of frames. Objects are looked up by name or baseId at the
 * moment of use, since a change of map or line may put others in their place.
 */
using System.Numerics;
using Engine;
using Practice;
using Xunit;

namespace Client.Tests;

/// <summary>Everybody who is on a map, as the practice server plays them.</summary>
public class TownTests(BuiltContent content) : EnteringTest(content)
{
    static AvatarTitleManager Titles => UIManager.getInstance().m_titleManager!;

    /// <summary>
    /// Matches the end of the role name, so something may stand before it. Null while nobody of
    /// that name is around, which the waits turn into false by comparing with true.
    /// </summary>
    static Player? Who(string name) => ScenePlayerManager.getInstance().playerDict.Values.FirstOrDefault(player => player.getRoleName().EndsWith(name));
    /// <summary>
    /// Makes a new array at each call, in the order of the dictionary. Townspeople, pets, graves
    /// and bosses are found here as well as monsters, by their baseId.
    /// </summary>
    static SceneMonster[] All(uint kind) => [.. SceneNpcManager.getInstance().monsterObjDict.Values.Where(npc => npc.npcData!.baseId == kind)];
    static bool HasBar(GameAvatar avatar) => Titles.getTitleInfo(avatar.avaterTitleUUid)!.isShowElement(TitleShowElementType.ProgressBarRoot);

    void EnterTown()
    {
        Launch();
        Enter("go");
        // Being in the dictionary isn't enough: the tests go on to measure and move Bo, so his
        // model and the player's own must be created and loading must be over.
        Until(() => !DataManager.getInstance().m_isSceneLoading && Own.isModCreated() && Who("Bo")?.isModCreated() == true, "Bo stands in the town", 60);
    }

    /// <summary>
    /// Insisting on "ok" makes a refused command fail right here, instead of as a later wait that
    /// runs out without telling why.
    /// </summary>
    void Command(string line) => Assert.Equal("ok", Server.Run(line));

    [Fact]
    public void Others_walk_ride_dress_and_jump()
    {
        EnterTown();
        var bo = Who("Bo")!;
        Assert.True(bo.isRideHorse());
        Assert.Equal("[East wind] Lanterns", bo.getGuildName(true));

        Command("go Bo 83,160");
        Until(() => bo.isMoving(), "Bo sets out");
        // Both halves are needed: he could be near the goal while still walking, or stand still
        // somewhere else.
        Until(() => Vector2.Distance(bo.GetGridPos(), new(83, 160)) < 0.5f && !bo.isMoving(), "Bo arrives");

        Command("look Bo horse=0");
        Until(() => !bo.isRideHorse(), "Bo dismounts");
        Command("jump Bo");
        Command("robot Dan");
        Until(() => Who("Dan")?.isModCreated() == true, "Dan comes");
        // Up to eight cells away in both directions, and a little more where houses stand.
        Assert.InRange(Vector2.Distance(Own.GetGridPos(), Who("Dan")!.GetGridPos()), 0, 15);

        Command("map 101 150 130");
        Until(() => GameMain.getInstance().currMapVo!.mapId == 101 && Who("Cy")?.isModCreated() == true, "Cy stands in the field", 60);
        // The player's dictionary must let go of those left behind on the former map, or Bo would
        // still be found in the field.
        Assert.Null(Who("Bo"));
        Assert.DoesNotContain(Complaints, line => line.Text.Contains("command"));
    }

    [Fact]
    public void The_town_makes_no_garbage_while_nothing_happens()
    {
        EnterTown();
        Command("mute 600");
        // Lets what entering set in motion come to rest before anything is measured.
        Steps(300);
        // Allocated ahead of the loop, so the array itself isn't counted in any of the measured
        // steps.
        var made = new long[100];
        for (var i = 0; i < made.Length; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Run.Step(FrameSeconds);
            made[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // Takes the element at index 50 of the hundred sorted values. If it is 0, at least 51
        // steps allocated nothing, while up to 49 may have, so a rare allocation doesn't fail the
        // test but a steady one does.
        Assert.Equal(0, made.Order().ElementAt(made.Length / 2));
    }

    [Fact]
    public void Monsters_wander_and_show_their_life_in_a_fight()
    {
        EnterTown();
        Command("spawn 2001 3");
        Until(() => All(2001) is { Length: 3 } slimes && slimes.All(slime => slime.isModCreated()), "three slimes come");
        var slime = All(2001)[0];
        Assert.False(HasBar(slime));
        // Sets the fighting state in the client itself for this one slime; further down the
        // player's own state goes by way of the server.
        StateManager.getInstance().updateAvatarState(0, slime.tempId, (int)StateDict.USTATE_BATTLETIME_NPC, true, 0);
        Until(() => HasBar(slime), "the slime's life shows");

        // Places are compared by index later, which relies on All giving the same slimes in the
        // same order each time.
        var places = All(2001).Select(one => one.getPos()).ToArray();
        Until(() => All(2001).Where((one, i) => one.getPos() != places[i]).Any(), "a slime wanders");

        Command("state add 17");
        Until(() => HasBar(Own), "the own life shows");
        Command("state del 17");
        Until(() => !HasBar(Own), "the own life hides");
    }

    [Fact]
    public void Pets_follow_graves_count_down_and_statues_stand()
    {
        EnterTown();
        Command("pet");
        Command("grave 60");
        Command("statue Bo");
        Command("boss");
        // One pet, one grave and one boss make the sum of 3. The statue isn't among the monsters
        // and is sought among the human figures instead.
        Until(() => All(4001).Length + All(5001).Length + All(2010).Length == 3 && Alike(human => human.isMounumentNpc() && human.getName() == "Bo")?.isModCreated() == true,
            "pet, grave, boss and statue stand there");
        Command("owner 2010 Quick");
        Until(() => Own.belongMonsterId == 2010, "the boss belongs to the player");

        Assert.True(Own.gotoPos(MapLoader.gridToPos3D(94, 140)));
        // The pet needs to be well on its way before its steps are judged; its start would
        // otherwise count as rest.
        Steps(90);
        // Each step of the pet begins before the last one has ended.
        int rests = 0;
        // Counts the steps in which the pet's position is exactly what it was before. Nine of 180
        // is one in twenty, so a pet that halted briefly between two stretches of its way would
        // soon exceed the limit.
        for (int i = 0; i < 180; i++)
        {
            var before = All(4001)[0].getPos();
            Steps(1);
            if (All(4001)[0].getPos() == before) rests++;
        }
        Assert.InRange(rests, 0, 9);
        Until(() => All(4001) is [var pet] && Vector2.Distance(pet.GetGridPos(), new(94, 140)) < 3, "the pet comes along");
        Command("line 2");
        // Changing the line has to clear the tie to the boss too: belongMonsterId goes back to 0
        // as the boss vanishes, while the pet is there again.
        Until(() => Own.belongMonsterId == 0 && All(4001).Length == 1 && All(2010).Length == 0, "only the pet comes to the other line");
        Assert.DoesNotContain(Complaints, line => line.Text.Contains("command"));
    }

    /// <summary>
    /// The first human figure that fits, or null. Statues, the king and doubles share this
    /// dictionary, so the predicate has to tell them apart.
    /// </summary>
    static HumanNpc? Alike(Predicate<HumanNpc> which) => SceneNpcManager.getInstance().nineHumanNpcDic.Values.FirstOrDefault(human => which(human));

    [Fact]
    public void A_double_and_a_page_keep_to_their_master_and_the_king_to_his_place()
    {
        EnterTown();
        var king = Alike(human => human.IsImperialCityKing())!;
        Until(() => king.isModCreated(), "the king stands in the town");
        // Compared as one tuple, so a failure shows name, size and colour together. Vector3(1.5f)
        // sets all three axes, so a king stretched along one of them would fail.
        Assert.Equal(("Bo", new Vector3(1.5f), "FFD76A"), (king.getName(), king.dirGameObject!.Transform.LocalScale, king.getNameColor()));
        // Its pedestal carries it, and the name stands above its golden head.
        Assert.InRange(king.getPos().Y - Own.getPos().Y, 0.9f, 1.3f);
        Assert.InRange(king.getBodyHeight(), 2.6f, 3.6f);

        Command("double");
        Command("page");
        // The pattern [var child] also demands that there is exactly one page, and Seat tells
        // whether it already rides.
        Until(() => Alike(human => human.isIncarnation())?.isModCreated() == true && All(4002) is [var child] && Seat(child) is { Name: "seat1" },
            "the double stands there and the page sits on its fawn");
        var self = Alike(human => human.isIncarnation())!;
        // The double is tied to the player in two ways: by its master's id, and by hanging below
        // the list kept for doubles.
        Assert.Equal((Own.tempId, World.getInstance().petListTransIncarnation), (self.getMasterID(), self.transGameObject!.Transform.Parent));
        Assert.True(Own.gotoPos(MapLoader.gridToPos3D(100, 160)));
        // Who lost its master comes back as another one.
        Until(() => Alike(human => human.isIncarnation()) is { } follower && All(4002) is [var page] && Near(follower) && Near(page), "both come along");
        Assert.DoesNotContain(Complaints, line => line.Text.Contains("command"));

        static bool Near(GameAvatar one) => Vector2.Distance(one.GetGridPos(), new(100, 160)) < 3;
    }

    /// <summary>
    /// A rider's model hangs below the seat of its mount, so the parent's name shows whether and
    /// where it sits. Null as long as there is no model.
    /// </summary>
    static Transform? Seat(GameAvatar rider) => rider.assetGameObject?.getInstObj().OrNull()?.Transform.Parent;

    [Fact]
    public void Each_mount_has_a_button_and_a_rider_moves_with_the_skin_of_a_dyed_jelly()
    {
        EnterTown();
        // Adds a third mount to the script's table before the page opens, so the click on mount3
        // needs a button made from the table. It borrows the rank of the first and has no colours.
        GameLuaClient.GetMainLuaState()!.DoText("""local all = require("Data/managers").mountManager:all() all[3] = { rank = all[1].rank, models = { 6 }, colours = {} }""", "test");
        UIManager.getInstance().ShowMainFrame(2, 3, 0);
        Until(() => Window("UIFrame").Find("content/MountsPage(Clone)") != null, "the page with the mounts opens");
        var page = Window("UIFrame").Find("content/MountsPage(Clone)/panel")!;
        Click(page, "mounts/mount3");
        Assert.Equal("Plum jelly", TextOf(page, "name"));
        Click(page, "mounts/mount2");
        // The dye changes the name on the page, and later the model that is ridden; both are
        // checked, as one could change without the other.
        Click(page, "dyes/dye2");
        Assert.Equal("Rose jelly", TextOf(page, "name"));
        Click(page, "ride");
        Click(Window("UIFrame"), "titleGroup/closeBtn");
        Until(() => Seat(Own) is { Name: "seat1" }, "the player sits on it");

        var seat = Seat(Own)!;
        Assert.Contains("jelly_rose", seat.Parent!.Name);
        // Follows the lowest and highest place of the seat through 90 steps. A seat going between
        // 0.9 and 1.05 gives 0.15 and passes; one that stays still gives 0 and fails, since the
        // rider must move with the jelly's skin.
        float low = float.MaxValue, high = 0;
        for (int i = 0; i < 90; i++)
        {
            Steps(1);
            (low, high) = (MathF.Min(low, seat.LocalPosition.Y), MathF.Max(high, seat.LocalPosition.Y));
        }
        Assert.InRange(high - low, 0.05f, 0.3f);
    }

    [Fact]
    public void A_statue_has_its_title_only_while_it_is_seen()
    {
        EnterTown();
        Command("map 100 104 65");
        Until(() => Statue?.isModCreated() == true, "the statue is there");
        // The title must stay away, so the test gives it 30 steps in which it could appear before
        // looking.
        Steps(30);
        Assert.False(HasTitle());
        Command("map 100 88 173");
        Until(() => HasTitle(), "one stands before it");

        // A missing statue asks for title 0, and a missing title gives null; both count as having
        // none, so the wait can ask before the statue is there.
        static bool HasTitle() => Titles.getTitleInfo(Statue?.avaterTitleUUid ?? 0)?.isShowElement(TitleShowElementType.ModeTitle) == true;
    }

    static HumanNpc? Statue => SceneNpcManager.getInstance().nineHumanNpcDic.Values.FirstOrDefault(npc => npc.isMounumentNpc());

    [Fact]
    public void Whoever_follows_somebody_sees_it_until_he_goes_elsewhere()
    {
        EnterTown();
        UntilThere();
        Follow();
        Command("go Bo 83,160");
        Until(() => Own.isMoving(), "the player goes along");
        var elsewhere = MapLoader.gridToPos3D(93, 172);
        Own.MoveToTarget(AutoMoveVo.getAutoMoveTo(AutoMoveType.MOVE_TYPE_BY_POS, elsewhere, 0), "map");
        Steps(2);
        Assert.Null(Mark);
        Until(() => !Own.isMoving() && Vector2.Distance(Own.GetGridPos(), new(93, 172)) < 2.5f, "the player arrives", 20);
        // Follows anew, because the walk ended the first following; now fighting by oneself has to
        // end it, and at once, without a step in between.
        Follow();
        Own.setAutoAttackState(AutoAttackTarget.EAutoAttackState.AutoAttack);
        Assert.Null(Mark);

        // Opens the menu through the script's manager and hands the click straight to the entry
        // labelled "Follow". Bo must be present, as his tempId is passed along. The mark has to be
        // there as soon as the click returns.
        void Follow()
        {
            DataManager.getInstance().CallLuaDataManagerFunction("luaPopMenuManager", "at_player", ["Bo", Who("Bo")!.tempId]);
            var entry = UIManager.getInstance().m_popMenuUI!.Owner.FindAllBelow<MenuItemRender>().First(entry => entry.menuLabel!.Value == "Follow");
            entry.OnPointerClick(new());
            Assert.Equal("You follow Bo", Mark);
        }
    }

    [Fact]
    public void Whoever_comes_while_monsters_walk_hears_how_far_they_are()
    {
        EnterTown();
        Command("map 101");
        UntilThere(Field);
        SceneMonster? walker = null;
        Vector2 goal = default;
        // Reads the newest 6/21 frame: the monster's id in eight bytes, two bytes skipped, then
        // the goal as two 16-bit numbers. Walker and goal are set again on each try, so in the end
        // both come from the same frame. More than 2.5 cells must remain, so that the monster is
        // still walking when the player enters again.
        Until(() =>
        {
            if (Server.Log.Frames.LastOrDefault(frame => frame.Key == "6/21") is not { } frame) return false;
            var body = frame.Read();
            walker = SceneNpcManager.getInstance().monsterObjDict.GetValueOrDefault(body.U64());
            goal = new(body.Skip(2).U16(), body.U16());
            return walker != null && Vector2.Distance(walker.GetGridPos(), goal) > 2.5f;
        }, "a monster sets out");
        // Only the id is kept, since entering the map again may give the monster another object.
        ulong id = walker!.tempId;
        var own = Own.GetGridPos();
        // Enters the same map at the player's own cell; the casts drop the fraction, so 150.5
        // becomes 150.
        Server.Run($"map 101 {(int)own.X} {(int)own.Y}");
        Steps(3);
        var told = Server.Log.Frames.SkipWhile(frame => frame.Key != "5/92").ToList();
        // Leaves the last 5/92 frame in front and what followed it behind. From A, 5/92, B, 5/92,
        // C remain 5/92 and C, so told[0] belongs to the latest entering.
        told.RemoveRange(0, told.FindLastIndex(frame => frame.Key == "5/92"));
        // The place stands behind what else is told of the monster.
        var place = new BodyReader(told[0].Body[(told[0].Body.AsSpan().IndexOf(BitConverter.GetBytes(id)) + 53)..]);
        // If the place told were already the goal, there would be no walk left to hear of and the
        // next check would mean little.
        Assert.True(Vector2.Distance(new(place.U16(), place.U16()), goal) > 1, "it isn't there yet");
        // The newcomer must be sent the walk as well, after the place; otherwise the monster would
        // stand still for him.
        Assert.Contains(told, frame => frame.Key == "6/21" && frame.Read().U64() == id);
    }

    [Fact]
    public void A_boss_rages_once_half_its_life_is_gone()
    {
        EnterTown();
        Command("map 101 150 130");
        UntilThere(Field);
        Command("boss");
        Command("hunt 1");
        Until(() => Moves("run_1") && Moves("idle_fight_1"), "it lowers its horns");

        // Asks which clips the animator has, not which one is playing. While the model or its
        // animator is missing, the answer is false.
        static bool Moves(string clip) =>
            All(2010).Any(horn => horn.assetGameObject?.getInstObj()?.GetComponent<Animator>()?.Clips.Any(each => each.Name == clip) == true);
    }

    [Fact]
    public void One_fishes_from_the_pier_and_has_the_fish()
    {
        const uint fish = 1031;
        EnterTown();
        UntilThere();
        Server.Run("level 50");
        Command("map 100 70 60");
        Until(() => Vector2.Distance(Own.GetGridPos(), new(70, 60)) < 2, "the player stands on the quay");
        // A new level may lead to a page, behind which the game rests.
        Until(() => UIManager.getInstance().IsShow(UINameDict.UIFrame), "the page of the new level is open");
        UIManager.getInstance().Close(UINameDict.UIFrame);
        UIManager.getInstance().Show("Fishing");
        // Showing the window first sends the player walking; it is open only once he has arrived,
        // hence the two waits in this order.
        Until(() => Own.isMoving(), "the way there begins");
        Until(() => UIManager.getInstance().IsShow("Fishing"), "the line is cast at the end of the pier");
        // He set out from about 60, so a Y from 35 to 42 proves that he really walked out along
        // the pier.
        Assert.InRange(Own.GetGridPos().Y, 35, 42);
        Until(() => PropManager.getInstance().getPropNumByPropId(fish) > 0, "the fish is in the bag");
        Until(() => Own.avatarAni!.getCurAniHasId() == AniNameMgr.getHashFromName("fishingIdle"), "the line rests", 5);
    }

    /// <summary>
    /// A text more than 1000 away from its parent's origin counts as not shown: it is enough that
    /// the mark has been moved out of sight. Null if no such text is near.
    /// </summary>
    static string? Mark => UIManager.getInstance().GetStaticTransform((int)UIStaticLayoutType.BOTTOM_CENTER)!.Find("autoMarkParent")!
        .Owner.FindAllBelow<Text>().FirstOrDefault(text => text.Value.Contains("follow") && text.Transform.LocalPosition.Length() < 1000)?.Value;

    [Fact]
    public void Names_float_above_heads_and_words_last_five_seconds()
    {
        EnterTown();
        var mara = All(1001)[0];
        var title = Titles.getTitleInfo(mara.avaterTitleUUid)!;
        Steps(2);
        // The plates aren't children of the figures but lie together under "titleText", so Mara's
        // is found by the words on it.
        var plate = (RectNode)SceneObject.Find("titleText")!.Transform.Children.First(text => text.Find("title")!.GetComponent<Text>()!.Value.Contains("Mara"));
        var head = mara.getPos() + new Vector3(0, mara.getBodyHeight(), 0);
        // Projects the top of her head onto the canvas and allows less than one unit between it
        // and the plate; depth is left out by Flat.
        Assert.True(Vector2.Distance(plate.AnchoredPosition, Flat(UIManager.getInstance().WorldPointToCanvasPos(head))) < 1);

        Command("say 1001 \"Fresh bread\"");
        Until(() => title.HasNpcBubbleGroup() && title.showBubbleTime > 0, "Mara speaks");
        Until(() => title.showBubbleTime == 0, "her words fade", 10);

        // The clerk stands behind the camera, where words have no place.
        Command("say 1004 \"Next, please\"");
        Steps(5);
        Assert.False(Titles.getTitleInfo(All(1004)[0].avaterTitleUUid)!.HasNpcBubbleGroup());

        static Vector2 Flat(Vector3 point) => new(point.X, point.Y);
    }

    [Fact]
    public void Of_names_that_lie_over_each_other_the_most_precious_is_read()
    {
        EnterTown();
        // Bread and chest name the same cell and differ in the first group only; aside is bread
        // once more, in another cell.
        const string bread = "E9030000 01000000 00 5A00 AA00 00000000", chest = "EB030000 01000000 00 5A00 AA00 00000000", aside = "E9030000 01000000 00 5C00 A800 00000000";
        Command($"send 4/115 0500 {bread} {bread} {chest} {bread} {aside}");
        Until(() => Names().Count() == 5, "all lie there");
        Steps(20);
        // Five names exist but two are drawn: the chest, which wins the shared cell, and a single
        // bread. Sorting makes the order of the plates irrelevant.
        Assert.Equal(["Bread", "Wooden chest"], Names().Where(name => name.Drawn).Select(name => name.Text).Order());

        // Names that give way are kept and pushed far back in Z, so hidden ones are still listed
        // here, with Drawn false.
        static IEnumerable<(string Text, bool Drawn)> Names() =>
            from plate in SceneObject.Find("titleText")!.Transform.Children
            let text = plate.Find("title")!.GetComponent<Text>()!.Value
            from thing in new[] { "Bread", "Wooden chest" }
            where text.Contains(thing)
            select (thing, plate.LocalPosition.Z > -1000);
    }

    /// <summary>
    /// Runs with the usual step and with a long one of 0.1, so the outcome may not hang on how many
    /// steps fit into a second.
    /// </summary>
    [Theory]
    [InlineData(FrameSeconds)]
    [InlineData(0.1f)]
    public void Names_of_people_make_room_first_the_own_and_never_that_of_the_chosen(float frame)
    {
        EnterTown();
        // A busy machine would show fewer players.
        EngineConfig.fpsCount.f_updateInternal = float.MaxValue;
        (EngineConfig.fpsCount.f_Fps, EngineConfig.fpsCount.averageFps) = (45, 45);
        // The second and the last are as tall as the own player.
        foreach (string name in (string[])["Pia", "Max", "Tom", "Kay", "Ben", "Eva"]) Command($"robot {name}");
        Until(() => Who("Eva")?.isModCreated() == true && Who("Max")?.isModCreated() == true, "both stand there");
        // Measuring resumes once the crowd is complete. The counter is reached through
        // EngineConfig and not through this test, so the interval shouldn't be left at its huge
        // value.
        EngineConfig.fpsCount.f_updateInternal = 0.5f;
        Player eva = Who("Eva")!, max = Who("Max")!;
        var (x, y) = (Own.GetGridPos().X, Own.GetGridPos().Y);
        // Written with the invariant culture, because a decimal comma would run into the comma
        // that parts the two numbers.
        Command(FormattableString.Invariant($"go Eva {x},{y}"));
        Command(FormattableString.Invariant($"go Max {x},{y}"));
        Until(() => Covered(eva) && Covered(max), "all three stand together");
        Steps(45, frame);
        Assert.False(Drawn(Own));
        Assert.True(Drawn(eva) != Drawn(max));

        // Chooses the one whose name is hidden at the moment, so the choice has to swap the two;
        // choosing the other would prove nothing.
        var hidden = Drawn(eva) ? max : eva;
        World.getInstance().setSelectAvatar(hidden, false);
        Steps(20, frame);
        Assert.Equal((true, false), (Drawn(hidden), Drawn(hidden == eva ? max : eva)));

        // It comes back once, however they walk away.
        int changes = 0;
        bool before = Drawn(Own);
        Command("go Eva 60,160");
        Command("go Max 110,190");
        // Counts time and not steps, so both frame lengths watch the same span; with 0.1 that is
        // about fifty steps. The last state is renewed after each comparison, so each change
        // counts once.
        for (float past = 0; past < 5; past += frame, before = Drawn(Own))
        {
            Steps(1, frame);
            if (Drawn(Own) != before) changes++;
        }
        // One change that ends in being drawn means the name came back and stayed. Flickering
        // while the two walk off would give 3 or more.
        Assert.Equal((1, true), (changes, before));

        // Standing still matters as well as nearness, since somebody walking through the spot
        // would cover the player only for a moment.
        bool Covered(Player other) => Vector2.Distance(other.GetGridPos(), Own.GetGridPos()) < 0.3f && !other.isMoving();
    }

    [Fact]
    public void Whoever_always_stands_there_is_read_after_players()
    {
        EnterTown();
        Command("robot Eva");
        Command("@Eva map 100 87 170");
        Until(() => Who("Eva")?.isModCreated() == true, "she has come");
        var eva = Who("Eva")!;
        var mara = SceneNpcManager.getInstance().monsterObjDict.Values.First(npc => npc.npcData!.baseId == 1001);
        Command(FormattableString.Invariant($"go Eva {mara.GetGridPos().X},{mara.GetGridPos().Y}"));
        Until(() => Vector2.Distance(eva.GetGridPos(), mara.GetGridPos()) < 0.3f && !eva.isMoving(), "both stand together");
        Steps(45);
        // The same two in the same place give opposite results before and after the choice: a
        // player goes before a townswoman, but whoever is chosen goes before both.
        Assert.Equal((true, false), (Drawn(eva), Drawn(mara)));
        World.getInstance().setSelectAvatar(mara, false);
        Steps(20);
        Assert.Equal((false, true), (Drawn(eva), Drawn(mara)));
    }

    /// <summary>
    /// Looks at the root of the title, which stands for all of it, and needs the figure to have a
    /// title already.
    /// </summary>
    static bool Drawn(GameAvatar who) => Titles.getTitleInfo(who.avaterTitleUUid)!.isShowElement(TitleShowElementType.Root);

    [Fact]
    public void Things_on_display_lie_where_the_server_says()
    {
        EnterTown();
        // Two kinds: what, how many, bound, and the cell.
        Command("send 4/115 0200 E9030000 01000000 00 5A00 AA00 00000000 EB030000 01000000 00 5C00 AA00 00000000");
        // One child for each thing sent; the count must be exactly two, so a thing laid down twice
        // would fail as well as one missing.
        Until(() => World.getInstance().mapPropListTransform!.ChildCount == 2, "both lie there");
    }
}
