/*
 * Plays the own character through the client's buttons, keys and managers and checks what fighting
 * does on both sides of the connection. Most tests begin with Play, bring the player to the level,
 * job or place they need by commands to the practice server, and put a target near with Spawn.
 * What was asked for is read from Casts, what happened from the counts of frames in the log, and
 * what is selected or ready from World and SkillManager. The log isn't emptied between the steps
 * of a test, so expected strings and counts cover all that went before. Server answers take frames
 * to arrive, which is why commands are followed by Until or Steps.
 */
using System.Numerics;
using Engine;
using Practice;
using Xunit;

namespace Client.Tests;

/// <summary>The own player fights in the practice world, by buttons and keys.</summary>
public class FightingTests(BuiltContent content) : EnteringTest(content)
{
    const uint Strike = 101, Whirl = 102, Thrown = 104, Haste = 105, Rush = 106, Slime = 2001, GreatSlime = 2007;

    static SkillManager Skills => SkillManager.getInstance();
    static World Scene => World.getInstance();

    void Play()
    {
        Launch();
        Enter("go");
        UntilThere();
        Steps(45);
    }

    /// <summary>A slime so many cells to the east, which the player faces.</summary>
    SceneMonster Spawn(int distance, uint kind = Slime)
    {
        // The player is turned to the east first, where the monster will stand. Tests that want it
        // behind him turn him round afterwards.
        Own.setDir(Vector3.UnitX, 0);
        var at = Own.GetGridPos() + new Vector2(distance, 0);
        Assert.Equal("ok", Server.Run($"spawn {kind} 1 {(int)at.X} {(int)at.Y}"));
        SceneMonster? found = null;
        // Takes the first loaded monster of that kind, not the nearest. Whoever needs a second one
        // of the same kind has to look for it himself and leave out those already known.
        Until(() => (found = SceneNpcManager.getInstance().monsterObjDict.Values.FirstOrDefault(m => m.npcData?.baseId == kind && m.isLoaded())) != null, "the slime is there");
        return found!;
    }

    /// <summary>
    /// Slots count from 0 and don't simply follow the numbers of the skills: the tests expect 101
    /// from slot 0 and 104 from slot 3, but 105 from slot 5 and 109 from slot 6.
    /// </summary>
    void Press(int slot) => Click(Window(UINameDict.SkillControl), "skill" + slot);

    /// <summary>What the client has asked for, as skill and step of the combination.</summary>
    string Casts => string.Join(' ', Server.Log.Frames.Where(frame => frame is { FromClient: true, Key: "13/4" }).Select(frame =>
    {
        // The skill lies behind the first 23 bytes as 32 bits, and the step is one byte after 8
        // more. A strike and its second step thus read "101.0 101.1".
        var body = frame.Read().Skip(23);
        return $"{body.U32()}.{body.Skip(8).U8()}";
    }));

    /// <summary>
    /// Frames of both directions are counted, from the start of the log.
    /// </summary>
    int Count(string key) => Server.Log.Frames.Count(frame => frame.Key == key);

    [Fact]
    public void Whoever_presses_the_attack_button_walks_to_the_next_monster_and_strikes_it_down()
    {
        Play();
        var slime = Spawn(9);
        Press(0);
        Assert.Same(slime, Scene.curSelAvatar);
        Until(Own.isMoving, "the player walks", 2);
        // Nothing may be asked for yet: nine cells are too far for a strike, so the press first
        // starts a walk.
        Assert.Equal("", Casts);
        Until(() => Count("13/6") > 0 && Own.isAttacking(), "the slime is struck");
        // A dash has taken the player over the last part of the way.
        Assert.Equal(1, Count("6/6"));
        // Forty blows are the limit, so that a slime that never falls makes the check below fail
        // instead of holding up the test.
        for (int blows = 0; blows < 40 && Count("13/9") == 0; blows++)
        {
            Press(0);
            Steps(30);
        }
        Assert.Equal(1, Count("13/9"));
        Assert.DoesNotContain(Complaints, line => line.Level == LogLevel.Error);
    }

    [Fact]
    public void A_press_strikes_whoever_is_nearest_by_now_and_the_next_ones_strike_him_too()
    {
        Play();
        var far = Spawn(20);
        Until(() => Scene.curSelAvatar == far, "it is selected, though not by the player", 4);
        Server.Run($"spawn {Slime} 1 {(int)Own.GetGridPos().X} {(int)Own.GetGridPos().Y + 4}");
        SceneMonster? near = null;
        Until(() => (near = SceneNpcManager.getInstance().monsterObjDict.Values.FirstOrDefault(m => m != far && m.npcData?.baseId == Slime && m.isLoaded())) != null, "another one comes");
        // The far slime was selected without the player's doing, so a press may drop it for the
        // nearer one.
        Press(0);
        Assert.Same(near, Scene.curSelAvatar);
        Server.Run($"spawn {Slime} 1 {(int)Own.GetGridPos().X} {(int)Own.GetGridPos().Y + 1}");
        Steps(30);
        // The third slime is only one cell away, yet the second was chosen by a press and is kept.
        Press(0);
        Assert.Same(near, Scene.curSelAvatar);
    }

    [Fact]
    public void Strikes_in_time_make_a_combination()
    {
        Play();
        // Steps before each of seven presses. Those after 10 and 5 frames ask for nothing. The one
        // after 90 still brings step 2, because an early press came before it. The one after 40
        // starts again at step 0, as the round is complete, and the last comes too late to go on
        // and starts again as well.
        foreach (int frames in new[] { 0, 10, 20, 5, 90, 40, 90 })
        {
            Steps(frames);
            Press(0);
        }
        // The second and the fourth came too early. After such a one the next goes on, however late it comes.
        Steps(3);
        Assert.Equal("101.0 101.1 101.2 101.0 101.0", Casts);
    }

    [Fact]
    public void A_combination_hits_with_every_step_whether_it_flies_or_not()
    {
        const uint ray = 601;
        Play();
        Server.Run("job 6");
        // Job and skill are both waited for, since a press before the skill is known wouldn't test
        // the combination.
        Until(() => Own.getJob() == 6 && Skills.isSkillStudy(ray), "the player is a seer");
        Spawn(5);
        for (int step = 0; step < 3; step++)
        {
            Press(0);
            Steps(35);
        }
        Assert.Equal("601.0 601.1 601.2", Casts);
        // The skill is the first thing in the frame. Three hits for three steps mean that none was
        // lost and none counted twice.
        Assert.Equal(3, Server.Log.Frames.Count(frame => frame.Key == "13/6" && frame.Read().U32() == ray));
    }

    [Fact]
    public void Keys_strike_too_but_not_behind_a_question()
    {
        Play();
        var ui = UIManager.getInstance();
        ui.PopMessageBox(MessageBoxType.EN_OK, "Somebody else has entered", 4, "OK", "", null, null, null, 0);
        Type(KeyCode.D1);
        Type(KeyCode.F);
        // Neither key did anything while the box was open. The same two keys are typed again after
        // it is hidden, which shows that the box was what held them back.
        Assert.Equal(("", false), (Casts, Own.isAutoAttacking()));
        ui.HideMessageBox();
        Type(KeyCode.D1);
        Assert.Equal("101.0", Casts);
        Type(KeyCode.F);
        Assert.True(Own.isAutoAttacking());

        void Type(KeyCode key)
        {
            // Five more steps follow the release, so that a request has time to get into the log
            // before Casts is read.
            Input.FeedKey(key, true);
            Steps(2);
            Input.FeedKey(key, false);
            Steps(5);
        }
    }

    [Fact]
    public void Whoever_strikes_beside_what_he_has_won_takes_it_as_soon_as_he_rests_wherever_in_its_cell_it_fell()
    {
        Play();
        var cell = Vector2.Round(Own.GetGridPos());
        // It falls into the far corner of a cell.
        Walk(0.95f, 0.95f);
        Server.Run("drop 1001");
        // From the place of the drop this is 1.45 cells to one side and 1.95 to the other, so the
        // player stands near but not on it.
        Walk(-0.5f, -1);
        Steps(45);
        // The game still shows what fell.
        Assert.Equal(0, Count("4/21"));
        // The strike needs no enemy. It has to be over before the player rests and the thing is
        // taken.
        Press(0);
        Steps(45 * 3);
        Assert.Equal(1, Count("4/21"));

        void Walk(float x, float y)
        {
            var goal = cell + new Vector2(x, y);
            Own.gotoPos(MapLoader.gridToPos3D(goal));
            // Being idle isn't enough, since he is idle before the walk begins, too; the distance
            // shows that he has arrived.
            Until(() => Own.isIdle() && Vector2.Distance(Own.GetGridPos(), goal) < 0.04f, "the player is there", 5);
        }
    }

    [Fact]
    public void What_waits_for_room_in_the_bag_comes_by_itself_and_isnt_asked_for()
    {
        const uint blade = 1101012, ruby = 120101;
        Play();
        Server.Run($"give {blade} 80");
        Server.Run($"give {ruby}");
        // At least 79 blades in the bag and two drops announced mean that the bag is full and that
        // the rest, the ruby included, had to stay outside.
        Until(() => PropManager.getInstance().getPropNumByPropId(blade) >= 79 && Count("4/20") == 2, "the rest lies there");
        Steps(45 * 5);
        // Selling one blade makes the room that the waiting things need.
        new rqSellObjectCmd { propThisId = PropManager.getInstance().getPropListValueByGridType(1)!.First(item => item.propId == blade).thisId }.SendCmd();
        Until(() => Count("4/21") > 0, "some of it comes");
        // Things came in, yet the client never sent or got a frame of this key, so they came
        // unasked.
        Assert.Equal(0, Count("4/130"));
    }

    /// <summary>The server isn't told of the last hair of a way.</summary>
    [Theory]
    [InlineData(-3f)]
    [InlineData(-3.04f, -2.995f)]
    public void Whoever_stands_three_cells_away_takes_what_he_has_won(params float[] stops)
    {
        Play();
        Server.Run("drop 1001");
        Steps(1);
        // After nine bytes come the two coordinates of the thing, 16 bits each. The stops are
        // measured from there and not from the player.
        var body = Server.Log.Frames.Last(frame => frame.Key == "4/20").Read().Skip(9);
        var thing = new Vector2(body.U16(), body.U16());
        // Each walk starts only if nothing has been asked for so far, so 3.5 and 3.04 cells must
        // still be too far. The last way of the second case, from 3.04 to 2.995, is just 0.045
        // long.
        foreach (float stop in stops.Prepend(-3.5f))
        {
            Assert.Equal(0, Count("4/130"));
            var goal = thing + new Vector2(stop, 0);
            Own.gotoPos(MapLoader.gridToPos3D(goal));
            // The tolerance has to be far below those 0.045 cells, or the last stop would count as
            // reached before he moved.
            Until(() => Own.isIdle() && Vector2.Distance(Own.GetGridPos(), goal) < 0.001f, "the player is there", 5);
        }
        Steps(45 * 5);
        Assert.Equal(1, Count("4/21"));
    }

    [Fact]
    public void Skills_rest_alone_or_with_their_group_until_the_time_is_over_or_the_attack_is_refused()
    {
        const int group = 7;
        Play();
        // The two skills are put into one group by changing the loaded table, before either is
        // used.
        GameTblManager.getInstance().getSkillCfgVo(Whirl, 1)!.extend_ints[0] = group;
        GameTblManager.getInstance().getSkillCfgVo(Thrown, 1)!.extend_ints[0] = group;
        Press(1);
        // One press makes both skills of the group rest. Left rounds up, so a time slightly under
        // 4 still reads as 4.
        Assert.Equal((4, 4, 0), Left());
        Assert.True(Button(3).IsCding());
        Press(3);
        Steps(60);
        Assert.Equal((3, 3, 0), Left());
        // The press on slot 3 was refused: its skill has never been cast itself, but rests with
        // the group.
        Assert.Equal("102.0", Casts);
        // Resetting one skill of the group frees the other, too.
        Skills.resetSkillCD(GameTblManager.getInstance().getSkillCfgVo(Whirl, 1)!);
        Assert.Equal((0, 0, 0), Left());
        Assert.False(Button(1).IsCding() || Button(3).IsCding());
        Press(5);
        Steps(3);
        // Haste isn't in the group, so its 20 leave the other two at 0.
        Assert.Equal((0, 0, 20), Left());
        Assert.Equal("102.0 105.0", Casts);

        (int, int, int) Left() => ((int)MathF.Ceiling(Skills.getSkillLastCD(Whirl)), (int)MathF.Ceiling(Skills.getSkillLastCD(Thrown)), (int)MathF.Ceiling(Skills.getSkillLastCD(Haste)));
    }

    static SkillButton Button(int slot) => Window(UINameDict.SkillControl).Find("skill" + slot)!.GetComponent<SkillButton>()!;

    [Fact]
    public void A_skill_that_goes_to_a_point_is_aimed_by_dragging_it_off_its_button()
    {
        const uint cleave = 103;
        Play();
        Own.setDir(Vector3.UnitX, 0);
        var button = Button(2).GetComponent<PointerHooks>()!;
        var drag = new PointerEvent { PressPosition = new(900, 100), Position = new(900, 200) };
        // The three calls stand for a finger that goes down on the button, moves 100 upwards and
        // is lifted. The order is that of a real drag.
        button.OnPointerDown(drag);
        button.OnDrag(drag);
        button.OnEndDrag(drag);
        Steps(5);
        var body = Server.Log.Frames.Last(frame => frame is { FromClient: false, Key: "13/4" }).Read().Skip(23);
        // This read also moves on to the coordinates that are read below, so it has to stay before
        // them.
        Assert.Equal(cleave, body.U32());
        // Up on the screen leads away from the camera.
        var away = Vector3.Transform(Vector3.UnitZ, Geo.FromEuler(new(0, CameraManager.getInstance().GetTransformForPos()!.Euler.Y, 0))) * 7;
        // The direction was turned by the camera's sideways angle alone, so it stays level and
        // keeps its length of 7. The cast must have gone to that point, give or take 1.5 cells.
        var place = Own.GetGridPos() + new Vector2(away.X, away.Z);
        Assert.InRange(Vector2.Distance(place, new(body.U16(), body.U16())), 0, 1.5f);
        // Divided by 7 this is the cosine of the angle between his view and the goal; 0.9 allows
        // about 26 degrees.
        Assert.InRange(Vector3.Dot(Own.getVec3Dir(), away) / 7, 0.9f, 1.1f);
        Assert.Equal("103.0", Casts);
    }

    [Theory]
    [InlineData(5, 1, 2, Slime)]
    [InlineData(9, 1, 2, Slime)]
    [InlineData(14, 1, 2, Slime)]
    [InlineData(12, 1, 2, GreatSlime)]
    [InlineData(14, 2, 3, Slime)]
    public void Pressed_it_goes_to_the_next_enemy_from_where_it_reaches_him(int distance, byte job, int slot, uint kind)
    {
        Play();
        Server.Run($"job {job}");
        // The number of the skill comes from job and slot: job 2 and slot 3 make 204. This holds
        // for the slots used here, not for all of them.
        Until(() => Own.getJob() == job && Skills.isSkillStudy((uint)(job * 100 + slot + 1)), "the player knows it");
        var slime = Spawn(distance, kind);
        // Facing west with the slime in the east, he has to turn by himself before he can hit.
        Own.setDir(-Vector3.UnitX, 0);
        Press(slot);
        Until(() => Count("13/6") > 0, "the slime behind the player is hit");
        Assert.Same(slime, Scene.curSelAvatar);
    }

    [Theory]
    [InlineData(4)]
    [InlineData(14)]
    public void Cast_without_a_press_it_goes_to_the_enemy_too_from_where_it_reaches_him(int distance)
    {
        const uint cleave = 103;
        Play();
        Spawn(distance);
        // Where an earlier one went.
        Skills.setSkillTargetPos(Own.getPos() - Vector3.UnitX * 5);
        // The target point left above lies five cells behind him. If it were used again, the slime
        // in the east would be missed.
        Skills.AutoUseSkill(cleave, false);
        Until(() => Casts != "", "it is cast", 10);
        Until(() => Count("13/6") > 0, "the slime is hit", 2);
        // However far he had to walk, the skill was asked for once.
        Assert.Equal("103.0", Casts);
    }

    [Fact]
    public void A_skill_may_follow_a_plain_strike_at_once()
    {
        Play();
        Spawn(2);
        Press(0);
        Steps(2);
        Press(1);
        // Exactly one hit of each: the second press, two frames later, has neither swallowed the
        // strike nor been swallowed by it.
        Until(() => Hits(Strike) == 1 && Hits(Whirl) == 1, "both have hit", 3);

        int Hits(uint skill) => Server.Log.Frames.Count(frame => frame.Key == "13/6" && frame.Read().U32() == skill && frame.Read().Skip(13).U8() == 11);
    }

    [Fact]
    public void Whoever_strengthens_himself_holds_no_enemy_by_it()
    {
        Play();
        Server.Run("level 6");
        Until(() => Skills.isSkillStudy(Haste), "the skill is learned");
        var far = Spawn(12);
        // Selected without a lock, as if the player hadn't chosen it. Haste needs no enemy and
        // mustn't turn this into a choice.
        Scene.setSelectAvatar(far, false);
        Press(5);
        Until(() => Casts == "105.0", "it is cast");
        Assert.False(Scene.isSelectedLock());
    }

    [Fact]
    public void A_level_brings_a_skill_and_its_introduction()
    {
        Play();
        Server.Run("level 1");
        Server.Run("job 1");
        // The skill has to be gone first, or the press below would cast it and the new level would
        // bring nothing new.
        Until(() => !Skills.isSkillStudy(Thrown), "the player is a beginner");
        Press(3);
        Steps(5);
        Assert.Equal("", Casts);
        Server.Run("level 3");
        // Level 3 brings two skills at once. Their introductions share one window, so they are
        // told apart by the name in it and must come one after the other.
        Until(() => UIManager.getInstance().IsShow(UINameDict.SkillStudyGuide), "the first new skill is introduced");
        Assert.Equal("Cleave", TextOf(Window(UINameDict.SkillStudyGuide), "name"));
        Until(() => TextOf(Window(UINameDict.SkillStudyGuide), "name") == "Thrown blade", "the second one follows");
        Until(() => !UIManager.getInstance().IsShow(UINameDict.SkillStudyGuide), "the introduction ends");
        Press(3);
        Steps(5);
        Assert.DoesNotContain(Complaints, line => line.Level == LogLevel.Error);
    }

    /// <summary>
    /// In the first case 30 is out of sight and the others come by distance, from 3 to 9, and then
    /// from the start again. In the last nobody is in sight, and each press gives the nearest, 26.
    /// </summary>
    [Theory]
    [InlineData("9 3 30 6", "3 6 9 3 6")]
    [InlineData("4 30", "4 4")]
    [InlineData("34 26", "26 26")]
    public void A_key_selects_those_in_sight_in_turn_or_else_the_nearest(string distances, string expected)
    {
        Play();
        var here = Own.GetGridPos();
        var places = new Dictionary<GameAvatar, string>();
        foreach (string distance in distances.Split(' '))
        {
            Server.Run($"spawn {Slime} 1 {(int)here.X + int.Parse(distance)} {(int)here.Y}");
            SceneMonster? slime = null;
            // Slimes already in the dictionary are left out, so each one found belongs to the
            // distance just spawned.
            Until(() => (slime = SceneNpcManager.getInstance().monsterObjDict.Values.FirstOrDefault(m => m.npcData?.baseId == Slime && m.isLoaded() && !places.ContainsKey(m))) != null, "it is there");
            places[slime!] = distance;
        }
        // A slime may have been selected by itself while they were spawned, and the turn would
        // then begin in the middle.
        Scene.clearSelectAvatar();
        var chosen = new List<string>();
        foreach (string _ in expected.Split(' '))
        {
            Input.FeedKey(KeyCode.Tab, true);
            Steps(1);
            Input.FeedKey(KeyCode.Tab, false);
            Steps(1);
            chosen.Add(places[Scene.curSelAvatar!]);
            // Whoever is chosen by the key is held, as after a press on a button.
            Assert.True(Scene.isSelectedLock());
        }
        Assert.Equal(expected, string.Join(' ', chosen));
    }

    [Fact]
    public void What_a_task_asks_for_is_hunted_until_it_is_done_or_the_player_wants_something_else()
    {
        const uint wolf = 2002;
        Play();
        var slime = Spawn(20);
        Server.Run($"spawn {wolf} 1 {(int)Own.GetGridPos().X + 3} {(int)Own.GetGridPos().Y}");
        Until(() => SceneNpcManager.getInstance().monsterObjDict.Values.Any(m => m.npcData?.baseId == wolf && m.isLoaded()), "a wolf is nearer");
        foreach (var change in (Action[])[TaskDone, () => Own.MoveToAttack(88, 170, 0, 0, 0, "map"), () => Own.FindNextTarget()])
        {
            // Set anew in each pass, since the change at the end of the last one has taken it
            // away. While it holds, the slime at 20 cells goes before the wolf at 3.
            Own.SetTargetNpcId(Slime);
            Assert.Same(slime, Own.FindAttackTarget());
            change();
            // With the wish gone, the nearest is hunted again. The second argument lets a derived
            // type pass.
            Assert.Equal(wolf, Assert.IsType<SceneMonster>(Own.FindAttackTarget(), false).npcData!.baseId);
        }

        // Stands for the message that a part of a task is done, without playing the task itself.
        static void TaskDone() => EventManager.getInstance().Send(TaskEvent.DELETE_SUB_TASK, new stDelRoleTaskElementCmd { mainTaskId = 2, subTaskId = 2 });
    }

    [Fact]
    public void Whoever_falls_rises_in_safety_for_nothing_or_on_the_spot_for_diamonds()
    {
        Play();
        Server.Run("gold 100");
        foreach (var (button, price, stays) in new[] { ("card/here", 10u, true), ("card/town", 0u, false) })
        {
            // Both rounds start from the same place far from the gate, so the row below 80 tells
            // whether he rose where he fell.
            Server.Run("map 100 98 75");
            Until(() => Own.GetGridPos().Y < 80, "the player is far from the gate");
            uint gold = Own.mainData!.gold;
            Server.Run("kill");
            Until(() => UIManager.getInstance().IsShow(UINameDict.ReliveUI), "the player may rise");
            Click(Window(UINameDict.ReliveUI), button);
            Until(() => !Own.isDeath(), "the player rises");
            Steps(5);
            // Price and place are compared together: 10 diamonds and he stays, or nothing and he
            // is back near the gate.
            Assert.Equal((gold - price, stays), (Own.mainData.gold, Own.GetGridPos().Y < 80));
        }
        Server.Run("map 100 98 75");
        Until(() => Own.GetGridPos().Y < 80, "the player is far from the gate");
        Server.Run("kill");
        Until(() => Own.isDeath());
        CutAndReturn();
        Until(() => !Own.isDeath(), "whoever is cut off rises, too");
        Steps(20);
        Assert.InRange(Vector2.Distance(Own.GetGridPos(), new(88, 173)), 0, 10);
        // The server must know him at the same place as the client, compared in whole cells.
        Assert.Contains($"at {Own.GetGridPos().X:0},{Own.GetGridPos().Y:0}", Server.Run("where"));
    }

    [Fact]
    public void Nobody_mounts_in_a_fight()
    {
        const int fight = 25;
        Play();
        // The horse is written straight into the client's data, so that only the fight can keep
        // him from mounting.
        Own.roleVo!.sculpt.dwHorseId = 2;
        Server.Run($"state add {fight}");
        Until(() => Own.isInFightState, "the fight begins");
        var goal = Own.getPos() + new Vector3(0, 0, -40);
        Assert.True(Own.gotoPos(goal));
        Steps(60);
        // The way is long enough to ride, and he goes it, but on foot.
        Assert.Equal((true, false), (Own.isMoving(), Own.isRideState()));
        Server.Run($"state del {fight}");
        Until(() => !Own.isInFightState, "the fight is over");
        Assert.True(Own.gotoPos(goal));
        // Looked at without a step in between: once the fight is over, the same order mounts at
        // once.
        Assert.True(Own.isRideState());
    }

    [Theory]
    [InlineData(0, 2)]
    [InlineData(300, 8)]
    public void Whoever_hastens_in_the_saddle_and_goes_a_long_way_rides_on(int delay, int frames)
    {
        Play();
        Server.Run("level 6");
        Server.Run($"look {Own.name} horse=2");
        Until(() => Own.isRideHorse() && Skills.isSkillStudy(Haste), "the player rides");
        Steps(45);
        Server.Run($"delay {delay}");
        Press(5);
        Steps(frames);
        // In the second case the server answers late, so the long way may begin while the answer
        // to the cast is still to come. That answer mustn't take him out of the saddle.
        Assert.True(Own.gotoPos(Own.getPos() + new Vector3(0, 0, -60)));
        Steps(90);
        Assert.Equal("105.0", Casts);
        Assert.True(Own.isRideHorse() && Own.isRideState() && Own.isMoving());
    }

    [Fact]
    public void Nobody_strikes_whom_they_only_talked_to()
    {
        const uint mara = 1001;
        Play();
        var known = SceneNpcManager.getInstance().monsterObjDict.Values.First(m => m.npcData?.baseId == mara);
        Scene.setSelectAvatar(known, true);
        Press(0);
        Steps(5);
        // The villager was selected on purpose and nobody else is near to be struck, so nothing is
        // sent and the player is told why.
        Assert.Equal(("", "This skill isn't for such a target"), (Casts, Hint));
        var slime = Spawn(2);
        Press(0);
        Steps(5);
        // With an enemy near, the same press leaves the villager and strikes the slime.
        Assert.Equal((slime, "101.0"), (Scene.curSelAvatar, Casts));
        Server.Run("kill");
        Until(Own.isDeath, "the player has fallen");
        Press(0);
        Steps(5);
        // The list of casts is unchanged, so the press after his fall was stopped before anything
        // was sent.
        Assert.Equal(("101.0", "Not while you are dead"), (Casts, Hint));
    }

    [Theory]
    [InlineData(Strike, false)]
    [InlineData(Thrown, false)]
    [InlineData(Strike, true)]
    public void Whoever_looks_at_a_friend_strikes_the_nearest_enemy_unless_the_skill_is_for_friends(uint skill, bool forFriends)
    {
        Play();
        Server.Run("level 6");
        Until(() => Skills.isSkillStudy(skill), "the skill is learned");
        Server.Run("robot Dan");
        PlayerBase? dan = null;
        Until(() => (dan = ScenePlayerManager.getInstance().getPlayerByName("Dan"))?.isLoaded() == true, "Dan is there");
        var slime = Spawn(2);
        Scene.chooseAvatar(dan);
        var row = GameTblManager.getInstance().getSkillCfgVo(skill, 1)!;
        int targets = row.attackTragetType;
        try
        {
            // Adds friends to the targets the skill already has. The row belongs to the loaded
            // table, so the old value is put back even if the wait fails.
            if (forFriends) row.attackTragetType |= 1 << (int)ESkillTragetType.FREIND;
            Skills.UseSkill(skill, true);
            Until(() => Casts.Length > 0, "he strikes");
        }
        finally
        {
            row.attackTragetType = targets;
        }
        // With friends allowed Dan stays selected; otherwise the strike goes over to the slime,
        // though Dan was the one chosen.
        Assert.Equal(forFriends ? dan : slime, Scene.curSelAvatar);
    }

    [Fact]
    public void Whoever_strikes_at_a_rival_in_a_safe_place_fights_nobody_else()
    {
        Play();
        Server.Run("map 101 141 119");
        UntilThere(Field);
        var players = ScenePlayerManager.getInstance();
        foreach (string line in (string[])["robot Dan", "robot Eve", "@Dan map 101 141 126", "@Eve map 101 145 117"]) Server.Run(line);
        Until(() => players.getPlayerByName("Dan") is { } safe && safe.isLoaded() && safe.isInAbsoluteArea() && players.getPlayerByName("Eve")?.isLoaded() == true, "both are there");
        // Each call moves one mode on, and the ten steps give the server time to confirm it. This
        // goes round until the wanted mode is reached.
        Until(() =>
        {
            new ScriptManager("pkModeManager").Call("next_mode");
            Steps(10);
            return Own.mainData!.pkmode == (byte)PKModeType.ALL;
        }, "he fights players");
        var dan = players.getPlayerByName("Dan");
        Scene.chooseAvatar(dan);
        Press(0);
        Until(() => Casts.Length > 0, "he strikes");
        // Eve stands about 4.5 cells away and Dan 7, so a search for the nearest would have taken
        // her.
        Assert.Same(dan, Scene.curSelAvatar);
    }

    /// <summary>
    /// Gives the last hint that is still showing, or an empty string if there is none, so a hint
    /// that has faded doesn't count.
    /// </summary>
    static string Hint => UIManager.getInstance().GameHintMgr!.HintList.LastOrDefault(line => line.isShowing())?.Transform.Find("Hint/Text")!.GetComponent<Text>()!.Value ?? "";

    [Fact]
    public void The_greatest_skill_waits_for_full_rage_and_takes_it_all()
    {
        const uint great = 109;
        Play();
        Server.Run("level 6");
        Until(() => Skills.angerySkillId == great, "the skill is learned");
        // Pressed without rage it must do nothing. That shows only at the end, where Casts holds a
        // single entry.
        Press(6);
        Server.Run("rage 100");
        Until(() => Skills.isAngeryValMax, "the player is full of rage");
        // Full rage alone isn't enough for it to be used by itself; the switch has to be on, too.
        Assert.NotEqual(great, Skills.getCanUseSkillId());
        // Both pages of the skills have the switch, and it is kept.
        Skills.setJobSkillAutoUse(4, true);
        Assert.Equal((1, great), (SettingDataBase.getInstance().autoShiShen, Skills.getCanUseSkillId()));
        // The setting takes effect as soon as it is written, without being stored.
        SettingDataBase.getInstance().autoShiShen = 0;
        Assert.NotEqual(great, Skills.getCanUseSkillId());
        SettingDataBase.getInstance().autoShiShen = 1;
        SettingDataBase.getInstance().setCacheSeting();
        Assert.Equal(great, Skills.getCanUseSkillId());
        Press(6);
        Until(() => !Skills.isAngeryValMax, "the rage is gone");
        Assert.Equal("109.0", Casts);
        // The switch is still on, so it is the spent rage that rules the skill out.
        Assert.NotEqual(great, Skills.getCanUseSkillId());
        Server.Run("job 2");
        Until(() => Skills.angerySkillId == 209, "another job has another one");
    }

    [Fact]
    public void A_suit_a_bottle_and_a_ship_have_skills_too()
    {
        const uint frost = 1013, kinship = 741, frostRing = 302, ghost = 805;
        const int bay = 104;
        Play();
        Server.Run("level 12");
        Server.Run("money 100000");
        Server.Run("give 10016 60");
        Steps(20);
        // Its page has them bound one by one.
        foreach (uint kind in new[] { 1101014u, 1107014u, 1008014u })
        {
            Server.Run($"give {kind}");
            Until(() => Held(kind) != null, "the piece is there");
            Use(kind);
            Until(() => Held(kind)!.propPos.gridType == (uint)GridType.GRIDTYPE_EQUIP, "it is worn");
            new SuitEquipUpCmd().sendSuitEquip(Held(kind));
            // Each piece is held, worn and bound in this order, and each step is waited for
            // because the next one needs it.
            Until(() => Held(kind)!.suitLevel == 1, "it is bound");
        }
        Until(() => Button(7).skillId == kinship, "the suit has its skill");
        Assert.Equal(kinship, Skills.getCanUseSkillId());
        Spawn(3);
        Press(7);

        Server.Run($"give {frost}");
        Until(() => Held(frost) != null, "the bottle is there");
        Use(frost);
        Until(() => Button(8).skillId == frostRing, "the skill is lent");
        // The borrowed skill now goes before the one of the suit, which was the choice until here.
        Assert.Equal(frostRing, Skills.getCanUseSkillId());
        Steps(45);
        Press(8);
        Steps(45);
        Assert.Equal("741.0 302.0", Casts);
        // The bottle lends its skill for a time, after which the slot is empty again. The wait has
        // to be longer than that time.
        Until(() => Button(8).skillId == 0, "the time is over", 70);

        Server.Run($"map {bay} 60 50");
        UntilThere(bay);
        Spawn(3);
        Steps(45);
        Click(Window(UINameDict.ShipSkillControl), "HHSkillGroup/skill0");
        // The space before the number keeps a longer number with the same ending from passing.
        Until(() => Casts.EndsWith($" {ghost}.0"), "the ship strikes");

        static PropVo? Held(uint kind) => PropManager.getInstance().getPropVoByPropID(kind, false);
        static void Use(uint kind) => DataManager.getInstance().CallLuaDataManagerFunction("luaPropUseOrEquipManager", "useProp", [Held(kind), 1, false]);
    }

    [Fact]
    public void Haste_makes_everybody_faster_as_long_as_it_lasts()
    {
        const uint sails = 803, fire = 804;
        const int bay = 104;
        Play();
        Server.Run("level 10");
        var pace = Own.getSrcMoveSpeed();
        Press(5);
        Until(() => Own.getSrcMoveSpeed() > pace * 1.3f, "the player runs faster", 2);
        // The pace has to come back exactly, not nearly, so nothing of the haste may be left over.
        Until(() => Own.getSrcMoveSpeed() == pace, "it is over", 12);
        Server.Run($"map {bay} 60 50");
        UntilThere(bay);
        Steps(45);
        // Measured again, since the ship's pace needn't be that of the player on foot.
        pace = Own.getSrcMoveSpeed();
        Skills.UseSkill(sails, true);
        Until(() => Own.getSrcMoveSpeed() > pace * 1.3f, "the ship sails faster", 2);

        // The next rank of the ship brings one more, which tells so.
        Window(UINameDict.ShipSkillControl).Owner.FindAllBelow<SkillButton>().First(button => button.skillId == fire).GetComponent<Button>()!.Click();
        Until(() => UIManager.getInstance().IsShow("SkillTips"), "it is explained", 2);
        Assert.Contains("rank 2", TextOf(Window("SkillTips"), "about"));
        // A click beside the explanation must close it.
        Input.FeedPointer(new(700, 500));
        Input.FeedButton(0, true);
        Input.FeedButton(0, false);
        Steps(2);
        Assert.False(UIManager.getInstance().IsShow("SkillTips"));
    }

    [Fact]
    public void A_hidden_weapon_is_thrown_as_long_as_it_is_worn()
    {
        const uint wrist = 29002013, darts = 9800;
        Play();
        Server.Run("level 12");
        Server.Run($"give {wrist}");
        Until(() => PropManager.getInstance().getPropListValueByGridType(25) is [_], "it is there");
        var weapon = PropManager.getInstance().getPropListValueByGridType(25)![0];
        // Moves the weapon from the bag of kind 25 to where it is worn; the way back at the end
        // uses the same call.
        PropManager.getInstance().SwapProp(weapon, 10, 1);
        Until(() => Button(9).skillId == darts, "the weapon has its skill");
        // It is used by itself only for whoever wants that.
        Assert.NotEqual(darts, Skills.getCanUseSkillId());
        SettingDataBase.getInstance().autoHidden = 1;
        // The choice follows the setting at once, and the weapon then goes before the ordinary
        // skills.
        Assert.Equal(darts, Skills.getCanUseSkillId());
        Spawn(3);
        Press(9);
        Until(() => Count("13/6") > 0, "the dart has hit");
        Assert.Equal("9800.0", Casts);
        PropManager.getInstance().SwapProp(weapon, 25, -1);
        Until(() => Button(9).skillId == 0, "without the weapon the skill is gone");
    }

    [Fact]
    public void A_mark_tells_of_sub_skills_that_can_be_raised()
    {
        const uint herb = 1002;
        Play();
        Skills.onLoadXMLConfig($"""
            <SkillCfg>
              <SkillJob job="1" baseSkillID="101">
                <skill skillID="102" canDragUse="0" subSkillIds="111"/>
                <skill skillID="103" canDragUse="0" subSkillIds="112;113"/>
                <skill skillID="109" canDragUse="0" subSkillIds="113"/>
              </SkillJob>
              <SubSkill>
                <skill id="111"><level lv="1" needProp="{herb};9"/></skill>
                <skill id="112"><level lv="1" needReincarnateLv="1"/></skill>
                <skill id="113"><level lv="1" needProp="{herb};2"/></skill>
              </SubSkill>
            </SkillCfg>
            """);
        // Without any herbs, 111 and 113 lack material and both answer 5, while 112 lacks a
        // rebirth level and answers 3.
        Assert.Equal((5, 3, 5), (Skills.subSkillCanUpgrade(102, 111), Skills.subSkillCanUpgrade(103, 112), Skills.subSkillCanUpgrade(103, 113)));
        // Two herbs are enough for 113 but not for the nine of 111. Sub-skill 113 stands under 103
        // and under 109, yet only 103 is learned, so the mark is on place 1 and not on place 2.
        Server.Run($"give {herb} 2");
        Until(() => Mark("") == 1, "the mark is there");
        // Nor is anything offered of a skill that isn't learned yet.
        Assert.Equal((0, 1, 0), (Mark("0"), Mark("1"), Mark("2")));

        static int Mark(string which) => GamePromptMarkManager.getInstance().getConditionValue(PromptMarkConditonNameDict.SUBSKILL_UPGRADE + which);
    }

    [Fact]
    public void What_fights_by_itself_takes_borrowed_skills_then_those_that_scripts_choose_then_the_highest_place_that_is_ready()
    {
        Play();
        Assert.Equal(Rush, Skills.getCanUseSkillId());
        // Place 3 of this queue is Rush, unlike button 3, which is Thrown. With Rush switched off,
        // the next lower place is taken.
        Skills.setJobSkillAutoUse(3, false);
        Assert.Equal(Thrown, Skills.getCanUseSkillId());
        Skills.setSkillCD(Thrown, 0, 0);
        Assert.Equal(103u, Skills.getCanUseSkillId());
        // The list of a script goes before the places, but a resting skill in it is passed over:
        // Thrown rests, so Whirl is chosen.
        Skills.curUseSkillList = [Whirl, Thrown, 999];
        Assert.Equal(Whirl, Skills.getCanUseSkillId());
        // Borrowed skills go before the script's list and are tried in the order written: 902
        // first, and 901 once 902 rests.
        Skills.changeTempCloneSkill("902:1;901:1");
        Assert.Equal(902u, Skills.getCanUseSkillId());
        Skills.setSkillCD(902, 0, 1);
        Assert.Equal(901u, Skills.getCanUseSkillId());
        // Both borrowed skills and the list are taken away, so the queue decides again. With Rush
        // off and the others resting, the plain strike is left.
        Skills.changeTempCloneSkill("");
        Skills.curUseSkillList = null;
        Skills.setSkillCD(103, 0, 0);
        Skills.setSkillCD(Whirl, 0, 0);
        Assert.Equal(Strike, Skills.getCanUseSkillId());

        // The choice outlives the game.
        Skills.onClearGameData();
        Skills.onMainRoleCreated();
        // Place 3 is still off and place 2 still on after the data were cleared and the player
        // made anew.
        Assert.Equal((0u, 1u), (Skills.getSkillQueueSkill(3)!.needAutoUse, Skills.getSkillQueueSkill(2)!.needAutoUse));
    }
}
