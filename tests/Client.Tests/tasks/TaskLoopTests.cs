/*
 * Plays the daily rounds, and those of a guild, in the running client: taking a task, fighting for
 * it, and the wheel or lever that pays after certain rounds. Come enters the game and waits for
 * daily tasks; ComeForSlimes and FellSlimes lead on to a hunt and to its end. Server.Run sets the
 * scene, Until waits for a state, and Steps lets time pass where something must not happen.
 * Several tests deliver a command to the client alone, to reach a moment that play would seldom
 * hit. The managers are singletons, so values to compare are read before the action.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The daily tasks with their wheels, played against the practice server.</summary>
public class TaskLoopTests(BuiltContent content) : EnteringTest(content)
{
    /// <summary>
    /// Three kinds of id: a grid type of the bag, the main id of a task, and the base id of a
    /// monster.
    /// </summary>
    const uint Bag = 1, Slimes = 21, FatSlime = 2012;

    static TaskManager Tasks => TaskManager.getInstance();
    static UIManager Windows => UIManager.getInstance();
    /// <summary>
    /// Adds up the pieces in each stack, so a prize that joins an existing stack counts too. A
    /// missing list counts as 0.
    /// </summary>
    static int Things => PropManager.getInstance().getPropListValueByGridType(Bag)?.Sum(item => (int)item.num) ?? 0;

    void Come()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("level 12");
        // The function can be open before the data has come; tests read dailyTaskData straight
        // afterwards, so both are awaited.
        Until(() => DataManager.getInstance().isFunctionOpen((int)FunctionOpenID.DAILY) && Tasks.dailyTaskData != null, "daily tasks are open");
    }

    /// <summary>The round of the slimes is next, and the player stands in the field.</summary>
    void ComeForSlimes(string place = "96 140")
    {
        Come();
        Server.Run("rounds 3");
        // The place is two coordinates that are appended to the map command.
        Server.Run("map 101 " + place);
        UntilThere(Field);
        Until(() => Today?.mainId == Slimes, "slimes are wanted");
    }

    /// <summary>The round then waits for its report only.</summary>
    void FellSlimes()
    {
        Tasks.DOTaskByType((uint)TaskType.TASK_TYPE_DAILY_HERO, true);
        // The task can be done while he is still fighting, so the end of the automatic attack is
        // awaited as well.
        Until(() => Today!.state == TaskState.TaskState_CanDone && !Own.isAutoAttacking(), "the task is done");
    }

    /// <summary>
    /// Null between two rounds and before the first one is offered, which is why the waits use it
    /// with a question mark.
    /// </summary>
    static TaskSubVo? Today => Tasks.getTaskVoByType(TaskType.TASK_TYPE_DAILY_HERO);

    [Fact]
    public void Whoever_comes_for_the_daily_task_hears_of_it_before_all_else()
    {
        Come();
        // The clerk has something else to offer then.
        Server.Run("task 14");
        // Both offers must be known before he sets out; otherwise the first button could be the
        // daily task merely because the other had not arrived.
        Until(() => Tasks.dailyTaskData!.taskData.taskId != 0 && Tasks.GetSubTaskVo(14) != null, "a round is offered");
        Tasks.DOTaskByType((uint)TaskType.TASK_TYPE_DAILY_HERO, true);
        Until(() => Windows.IsShow(UINameDict.VisitNpc), "the clerk speaks", 200);
        Assert.Equal(TaskTexts.AcceptDailyTask, TextOf(Window(UINameDict.VisitNpc), "optGroup/Button/Text"));
    }

    [Fact]
    public void Whoever_walks_up_to_a_slime_that_is_needed_no_more_stops()
    {
        ComeForSlimes("141 128");
        Tasks.DOTaskByType((uint)TaskType.TASK_TYPE_DAILY_HERO, true);
        Until(() => Own.IsOnPath, "he walks to one");
        // Reports 3 slimes to the client alone, in the middle of his walk. The target still lives,
        // so only the finished task can make him stop.
        MessageEventsMgr.getInstance().Deliver(new stRefreshOperateRoleTaskElementScriptUserCmd { mainTaskId = Slimes, subTaskId = 1, operate = 3 });
        Steps(90);
        Assert.Equal((false, false), (Own.IsOnPath, Own.isAutoAttacking()));
    }

    [Fact]
    public void While_a_task_waits_for_its_report_blows_are_returned_at_once_and_nobody_else_is_sought()
    {
        ComeForSlimes();
        Server.Run($"spawn {FatSlime}");
        Until(() => AutoFindTarget.getTargetNpc(FatSlime)?.isLoaded() == true, "another one is there");
        // He strikes the fat slime first and then goes hunting for his task, which leaves a
        // wounded enemy behind who is not part of it.
        World.getInstance().setSelectAvatar(AutoFindTarget.getTargetNpc(FatSlime), true);
        SkillManager.getInstance().AutoUseSkill(SkillManager.getInstance().getCanUseSkillId(), false);
        Until(() => Struck().Any(), "the player has struck him");
        FellSlimes();
        // Guards the setting: if the fat slime had died during the hunt, the checks below would
        // prove nothing.
        Assert.True(Struck().Any());
        Steps(45 * 30);
        Assert.Empty(Struck());
        // No wounded monster is left by now. Over the next 3150 steps the number of casts must
        // stay the same, so no fresh enemy is picked.
        int casts = Casts();
        Steps(45 * 70);
        Assert.Equal((casts, false), (Casts(), Own.isAutoAttacking()));

        // Counts what the client has sent under this key, so even a cast without effect would be
        // noticed.
        int Casts() => Server.Log.Frames.Count(frame => frame is { FromClient: true, Key: "13/4" });
        // Living monsters with less than full hp. Those whose data has not arrived are left out.
        static IEnumerable<SceneMonster> Struck() =>
            SceneNpcManager.getInstance().monsterObjDict.Values.Where(npc => !npc.isDeath() && npc.npcData is { } data && data.hp < data.maxHp);
    }

    [Fact]
    public void Whoever_fights_by_hand_while_a_task_waits_for_its_report_keeps_the_enemy_that_he_has_chosen()
    {
        ComeForSlimes();
        FellSlimes();
        Server.Run($"spawn {FatSlime} 2");
        SceneMonster[] both = [];
        // The condition stores what it finds, so that after the wait the array holds the two
        // slimes of the last look.
        Until(() => (both = [.. SceneNpcManager.getInstance().monsterObjDict.Values.Where(npc => npc.npcData?.baseId == FatSlime && npc.isLoaded())]).Length == 2, "two others are there");
        // Each of them is drawn into the fight in turn, so that the second one, too, could pull
        // the selection towards itself.
        foreach (var slime in both)
        {
            World.getInstance().setSelectAvatar(slime, true);
            Until(() =>
            {
                Use();
                return slime.IsHaveState((int)StateDict.USTATE_BATTLETIME_NPC);
            }, "he fights");
        }
        World.getInstance().setSelectAvatar(both[0], true);
        // The selection is checked at every step, not just at the end, since a short change to the
        // other slime would be a failure too. A blow falls on every 30th step until the chosen one
        // is dead.
        for (int i = 0; !both[0].isDeath(); i++)
        {
            Assert.Same(both[0], World.getInstance().curSelAvatar);
            if (i % 30 == 0) Use();
            Steps(1);
        }

        static void Use()
        {
            // The other tests call AutoUseSkill alone. This one is about fighting by hand and
            // sends the event of a used skill before it.
            EventManager.getInstance().Send(SkillEvent.PLAY_USE_SKILL);
            SkillManager.getInstance().AutoUseSkill(SkillManager.getInstance().getCanUseSkillId(), false);
        }
    }

    /// <summary>
    /// He is defending himself against a fat slime when somebody else is pressed. For 360 steps
    /// that choice must hold without a blow at the chosen one; then the defence takes the selection
    /// back. The monster cases go on to show that a repeated press, or a skill, does attack.
    /// </summary>
    [Theory]
    [InlineData("a monster")]
    [InlineData("a monster that a friend fights")]
    [InlineData("a friend")]
    public void Whoever_is_looked_at_while_blows_are_returned_is_neither_attacked_nor_deselected(string who)
    {
        const uint greedySlime = 2004;
        bool isFriend = who == "a friend", isFought = who == "a monster that a friend fights";
        ComeForSlimes();
        FellSlimes();
        Transfer("120 112");
        Server.Run("hp 100000");
        // The fat slime appears 3 away from the player and the greedy one 14 away, so the two can
        // be told apart as attacker and bystander.
        Server.Run($"spawn {FatSlime} 1 120 115");
        Server.Run($"spawn {greedySlime} 1 134 112");
        GameAvatar? looked = null;
        Until(() => (looked = isFriend ? ScenePlayerManager.getInstance().getPlayerByName("Cy") : AutoFindTarget.getTargetNpc(greedySlime))?.isLoaded() == true
            && AutoFindTarget.getTargetNpc(FatSlime)?.isLoaded() == true, "both are there");
        var slime = AutoFindTarget.getTargetNpc(FatSlime)!;
        World.getInstance().setSelectAvatar(slime, true);
        Until(() =>
        {
            // Strikes only while the slime is at full hp. One hit is enough, and what follows has
            // to come from the automatic defence.
            if (slime.npcData!.hp == slime.npcData.maxHp) SkillManager.getInstance().AutoUseSkill(SkillManager.getInstance().getCanUseSkillId(), false);
            return Own.getAutoAttackState() == AutoAttackTarget.EAutoAttackState.WaiteAttack;
        }, "he is struck");

        // The message carries the tempId of the monster as bytes. Its effect is checked two lines
        // below: only in this case is the monster in the state of battle.
        if (isFought) Server.Run($"send 5/63 00{Convert.ToHexString(BitConverter.GetBytes(looked!.tempId))}19000000000000000000");
        Steps(5);
        Assert.Equal(isFought, looked!.IsHaveState((int)StateDict.USTATE_BATTLETIME_NPC));
        Press();
        for (int i = 0; i < 45 * 8; i++)
        {
            Steps(1);
            Assert.Same(looked, World.getInstance().curSelAvatar);
        }
        // The choice does not last for ever: soon after the 360 steps the attacker is selected
        // again.
        Until(() => World.getInstance().curSelAvatar == slime, "he defends himself again", 6);
        // The rest is about attacking whoever is chosen, which applies to the monsters alone.
        if (isFriend) return;
        var monster = ((SceneMonster)looked).npcData!;
        Assert.Equal(monster.maxHp, monster.hp);
        // In the middle of a blow a second press on him counts, too, and so does a skill.
        Until(Own.isAttacking, "he strikes back");
        // The defence has moved the selection to the fat slime, so this press chooses the monster
        // anew and the next input confirms it. In the fought case that input is a skill, in the
        // other a second press.
        Press();
        if (isFought) Window(UINameDict.SkillControl).Find("skill0")!.GetComponent<SkillButton>()!.onButtonClick();
        else Press();
        Until(() => monster.hp < monster.maxHp, "who is chosen and struck is attacked", 6);

        // Imitates a tap on the body of the chosen avatar. selectedAgain is worked out before
        // onHit, which may change the selection, and First throws if the avatar has no body in the
        // scene.
        void Press()
        {
            var (game, world) = (GameMain.getInstance(), World.getInstance());
            game.selectedAgain = world.curSelAvatar == looked;
            Assert.True(world.onHit(world.gameObjectToAvatars.First(body => body.Value == looked).Key));
            game.onClickGameAvatar();
        }
    }

    [Fact]
    public void Whoever_walks_away_from_a_fight_while_a_task_waits_for_its_report_arrives()
    {
        const int byPlace = 0, x = 141, y = 128;
        ComeForSlimes();
        FellSlimes();
        Server.Run($"spawn {FatSlime}");
        SceneMonster? slime = null;
        Until(() => (slime = AutoFindTarget.getTargetNpc(FatSlime))?.isLoaded() == true, "another one is there");
        World.getInstance().setSelectAvatar(slime, true);
        // Keeps striking until a hit has reduced the hp, since a single try may fail to land.
        Until(() =>
        {
            SkillManager.getInstance().AutoUseSkill(SkillManager.getInstance().getCanUseSkillId(), false);
            return slime!.npcData!.hp < slime.npcData.maxHp;
        }, "the player has struck him");
        // His way begins after the blow.
        Until(() => Own.getAutoAttackState() == AutoAttackTarget.EAutoAttackState.WaiteAttack && Own.isAttacking(), "he strikes back");
        // The order to walk is given in the middle of a returned blow. The automatic defence must
        // not pull him back, so he has to get within 4 of the goal.
        Assert.True(Own.MoveToAttack(x, y, 0, 0, byPlace, "levels.hunt", true, true));
        Until(() => System.Numerics.Vector2.Distance(Own.GetGridPos(), new(x, y)) < 4, "he arrives", 60);
    }

    /// <summary>
    /// Something lies on the ground when the last slime is counted. In the second case the next
    /// round is also done at once, so a change of task falls into the pick-up as well.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_the_last_slime_has_left_is_picked_up_before_the_fight_ends(bool reportsAtOnce)
    {
        const uint herbs = 22;
        Come();
        Server.Run("rounds 3");
        Server.Run("map 101 141 128");
        UntilThere(Field);
        Until(() => Round(Slimes) != null, "slimes are wanted");
        Tasks.DOTaskByType((uint)TaskType.TASK_TYPE_DAILY_HERO, true);
        Until(() => Own.isAutoAttacking(), "he fights");
        Server.Run("delay 300");
        Server.Run("drop 1001");
        Until(() => Own.isAutoPickUpIng(), "something lies there");
        // The number so far; a higher one after the fight shows that the thing was still picked
        // up.
        int taken = Server.Log.Count("4/21", false);
        // Tells the client that the task is done just while he is picking up.
        MessageEventsMgr.getInstance().Deliver(new stRefreshOperateRoleTaskElementScriptUserCmd { mainTaskId = Slimes, subTaskId = 1, operate = 3 });
        if (reportsAtOnce)
        {
            Server.Run("rounds 4");
            Until(() => Round(herbs)?.state == TaskState.TaskState_CanDone, "the next task is done, too");
        }
        Until(() => !Own.isAutoAttacking(), "the fight is over", 10);
        Assert.True(Server.Log.Count("4/21", false) > taken);
        // The fight must not flare up again once it has ended.
        Steps(45 * 10);
        Assert.False(Own.isAutoAttacking());

        // Null for any other round than the one asked for, so the old task is not mistaken for the
        // next.
        TaskSubVo? Round(uint task) => Tasks.getTaskVoByType(TaskType.TASK_TYPE_DAILY_HERO) is { } now && now.mainId == task ? now : null;
    }

    [Fact]
    public void A_wheel_turns_by_itself_and_the_round_goes_on()
    {
        Come();
        int before = Things;
        // It has prizes for the highest, too.
        Server.Run("level 250");
        Server.Run("rounds 10");
        Until(() => Windows.IsShow(UINameDict.BountyTurnTableUI), "the wheel opens");
        // Nothing is clicked: the wheel has to start and close without help. Waiting for it to
        // open first keeps this from passing too early.
        Until(() => !Windows.IsShow(UINameDict.BountyTurnTableUI), "the wheel has turned and closed", 60);
        Assert.Equal(before + 1, Things);
        Assert.Equal((10, 22u), (Tasks.dailyTaskData!.curLoop, Tasks.getTaskVoByType(TaskType.TASK_TYPE_DAILY_HERO)!.mainId));
        // Turning by itself must ask for a prize once, not again when the window closes.
        Assert.Equal(1, Server.Log.Count("32/148", false));
    }

    /// <summary>
    /// With 9 or 19 rounds behind him, the one that now ends is the 10th or 20th, and each of these
    /// opens its own wheel.
    /// </summary>
    [Theory]
    [InlineData(9, UINameDict.BountyTurnTableUI)]
    [InlineData(19, UINameDict.DailyTaskTurnTable)]
    public void No_ferry_takes_whoever_has_earned_a_wheel_before_it(int rounds, string wheel)
    {
        const uint ferrywoman = 1003;
        Come();
        Server.Run($"rounds {rounds}");
        Until(() => Tasks.getTaskVoByType(TaskType.TASK_TYPE_DAILY_HERO) != null, "the next one has begun");
        Tasks.DOTaskByType((uint)TaskType.TASK_TYPE_DAILY_HERO, true);
        Until(() => Own.IsOnWayTo(ferrywoman) && Own.IsOnPath, "it leads to the ferry");
        // An open window keeps the ferrywoman from speaking when he arrives, so the round can be
        // ended by the command below instead.
        Windows.Show(UINameDict.TaskMainUI);
        Until(() => !Own.IsOnPath, "he is there", 200);
        Tasks.sendDailyOptCmd(1, 0, 0);
        Until(() => Windows.IsShow(wheel), "the wheel opens");
        // Copied first, because closing a window changes the collection that is being walked
        // through.
        foreach (string window in Windows.GetCanvasActiveUIs().ToArray()) Windows.Close(window);
        // With the windows gone nothing holds the ferry back any more, and still the client must
        // not have sent its request.
        Steps(60);
        Assert.Equal(0, Server.Log.Count("32/1", true));
    }

    [Fact]
    public void The_back_key_leaves_a_wheel_to_turn()
    {
        Come();
        Server.Run("rounds 10");
        Until(() => Windows.IsShow(UINameDict.BountyTurnTableUI), "the wheel opens");
        // Pressed while the wheel is open. It must neither lose the turn nor block the rounds, so
        // the next task has to appear.
        Windows.getBackUI();
        Until(() => Tasks.getTaskVoByType(TaskType.TASK_TYPE_DAILY_HERO) != null, "the round goes on", 60);
    }

    [Fact]
    public void The_lever_wins_what_the_server_says_and_only_once()
    {
        Come();
        // Read before the turn, because dailyTurnTableMoney holds the promise of 2000 now and the
        // sum actually won later.
        uint before = Own.mainData!.bindMoney, promised = Tasks.dailyTurnTableMoney;
        Assert.Equal(2000u, promised);
        Server.Run("rounds 20");
        Until(() => Windows.IsShow(UINameDict.DailyTaskTurnTable), "the last wheel opens");
        var window = Window(UINameDict.DailyTaskTurnTable);
        var ball = window.Find("ball")!;
        Steps(5);
        Pull(ball);
        Until(() => Shows(window, "award"), "the reels stand");
        Assert.Equal(Tasks.dailyTurnTableMoney.ToString(), TextOf(window, "award/moneyNum"));
        Assert.Equal(before + Tasks.dailyTurnTableMoney, Own.mainData.bindMoney);
        Assert.InRange(Tasks.dailyTurnTableMoney, 1u, promised);
        // A second pull at reels that stand must have no effect: the count below is still 1.
        Pull(ball);
        Steps(45);
        Assert.Equal(1, Server.Log.Count("32/148", false));
        Click(window, "award/confirmBtn");
        Assert.False(Windows.IsShow(UINameDict.DailyTaskTurnTable));
    }

    /// <summary>
    /// Two ways to leave in the middle of a turn, a lost connection and a return to the login. Both
    /// must end with exactly one more thing in the bag and the next round begun.
    /// </summary>
    [Theory]
    [InlineData("cut")]
    [InlineData("login")]
    public void A_wheel_that_was_left_while_it_turned_gives_its_prize(string leaving)
    {
        Come();
        int before = Things;
        Server.Run("rounds 10");
        Until(() => Windows.IsShow(UINameDict.BountyTurnTableUI), "the wheel opens");
        Click(Window(UINameDict.BountyTurnTableUI), "enterBtn");
        if (leaving == "cut") Server.Run("cut");
        else
        {
            // The turn must have been answered before he leaves, otherwise this would test a wheel
            // that never started.
            Until(() => Server.Log.Count("32/148", false) == 1, "it turns");
            MessageEventsMgr.getInstance().ReturnLogin(true);
            Until(() => Windows.IsShow(UINameDict.LoginUI), "the login is there");
            Enter("go");
            UntilThere();
        }
        Until(() => Things == before + 1 && Tasks.getTaskVoByType(TaskType.TASK_TYPE_DAILY_HERO) != null, "the wheel has given, and the round goes on", 90);
    }

    [Fact]
    public void What_the_wheels_owe_outlives_the_day()
    {
        Come();
        int things = Things;
        Server.Run("rounds 10");
        Until(() => Windows.IsShow(UINameDict.BountyTurnTableUI), "the wheel opens");
        // The day changes while the wheel is still open. The prize of the old day must come
        // nevertheless, and the rounds start again from 0.
        Server.Run("day");
        Until(() => Things == things + 1, "it has given its prize", 60);
        // Three things make the new day ready: no rounds counted, a task on offer, and the old
        // wheel closed.
        Until(() => Tasks.dailyTaskData is { curLoop: 0, taskData.taskId: not 0 } && !Windows.IsShow(UINameDict.BountyTurnTableUI), "the new rounds can begin");

        uint silver = Own.mainData!.bindMoney;
        Server.Run("rounds 20");
        Until(() => Windows.IsShow(UINameDict.DailyTaskTurnTable), "the last wheel opens");
        Server.Run("day");
        Steps(5);
        var window = Window(UINameDict.DailyTaskTurnTable);
        Pull(window.Find("ball")!);
        Until(() => Shows(window, "award"), "the reels stand");
        // The lever pays the sum it shows although the day has changed, and the payment adds
        // nothing to the new count of rounds.
        Assert.Equal((silver + uint.Parse(TextOf(window, "award/moneyNum")), 0), (Own.mainData.bindMoney, Tasks.dailyTaskData!.curLoop));
    }

    [Fact]
    public void A_cut_takes_nothing_of_what_the_lever_has_won()
    {
        Come();
        uint before = Own.mainData!.bindMoney;
        Server.Run("rounds 20");
        Until(() => Windows.IsShow(UINameDict.DailyTaskTurnTable), "the last wheel opens");
        var window = Window(UINameDict.DailyTaskTurnTable);
        Steps(5);
        Pull(window.Find("ball")!);
        // Cuts the connection straight after the pull, while the reels have yet to stop. Window,
        // sum and money must still agree when they do.
        Server.Run("cut");
        Until(() => Shows(window, "award"), "the reels stand");
        Assert.Equal(before + Tasks.dailyTurnTableMoney, Own.mainData!.bindMoney);
        Click(window, "award/confirmBtn");
        Assert.False(Windows.IsShow(UINameDict.DailyTaskTurnTable));
    }

    [Fact]
    public void A_question_about_tasks_goes_when_others_are_meant()
    {
        Come();
        Server.Run("gold 1000");
        Server.Run("rounds 5");
        // Two questions, one about finishing a single task and one about finishing all. Each names
        // a state that is out of date as soon as another round begins.
        foreach (var ask in new Action[] { () => Tasks.quickFinishLoopTask(TaskType.TASK_TYPE_DAILY_HERO), () => Tasks.OneKeyFinishLoopTask((uint)TaskType.TASK_TYPE_DAILY_HERO) })
        {
            // Waited for in each pass, because the pass before has moved the rounds on and the
            // next task takes time to come.
            Until(() => Tasks.getTaskVoByType(TaskType.TASK_TYPE_DAILY_HERO) != null && Own.mainData!.gold >= 1000, "a task is there");
            ask();
            Steps(3);
            Assert.True(Windows.isMessageBoxShowing());
            // Ends one more round behind the open question, which must then close without an
            // answer.
            Server.Run($"rounds {Tasks.dailyTaskData!.curLoop + 1}");
            Until(() => !Windows.isMessageBoxShowing(), "the question goes");
        }
    }

    /// <summary>
    /// The lever is held for 10 steps between the drag and its end, so it has time to follow before
    /// it is let go.
    /// </summary>
    void Pull(Transform ball)
    {
        var hooks = ball.GetComponent<PointerHooks>()!;
        var down = new PointerEvent { Position = new(0, 1) };
        hooks.OnDrag(down);
        Steps(10);
        hooks.OnEndDrag(down);
    }

    [Fact]
    public void All_rounds_can_be_bought_after_a_question()
    {
        Come();
        Server.Run("gold 1000");
        Until(() => Own.mainData!.gold >= 1000, "the purse is full");
        // The salary goes first.
        uint left = Own.mainData!.gold + Own.mainData.salary - 200;
        Tasks.OneKeyFinishLoopTask((uint)TaskType.TASK_TYPE_DAILY_HERO);
        Assert.Contains("200", TextOf(Box!.Transform, "Text"));
        Click(Box!.Transform, "OkBtn");
        Until(() => Windows.IsShow("TaskOneKeyFinishAwd"), "the rewards show");
        Assert.Equal((left, 20), (Own.mainData.gold, Tasks.dailyTaskData!.curLoop));
        Click(Window("TaskOneKeyFinishAwd"), "okBtn");
    }

    [Fact]
    public void A_guild_has_rounds_of_its_own_that_end_at_the_lever()
    {
        Come();
        // Set before the guild is joined, so that level and money are there when the command goes
        // out.
        foreach (string line in new[] { "level 170", "gold 5000", "money 1000" }) Server.Run(line);
        new rqJoinGuildCmd { guildName = "Lanterns" }.SendCmd();
        Until(() => Tasks.canRecvGuildTaskData != null && Windows.IsShow(UINameDict.UIFrame), "the guild has work");
        // Nobody speaks to somebody who reads.
        Windows.Close(UINameDict.UIFrame);
        Tasks.DOTaskByType((uint)TaskType.TaskType_Guild, true);
        Until(() =>
        {
            // The clerk's talk moves on by clicks, so the window is pressed whenever it is up
            // until the task has arrived.
            if (Windows.IsShow(UINameDict.VisitNpc)) Window(UINameDict.VisitNpc).Find("bottomImg")!.GetComponent<EventTriggerListener>()!.OnPointerClick(new());
            return Round != null;
        }, "the clerk has given it");
        // Spares the question at each quick finish. Handing in silver and finishing all rounds
        // still ask, as the clicks below show.
        Tasks.isIgnoreMsgBox = true;
        // Buys the way from step 1 to step 4. The variable names the step that is reached, and
        // each must arrive before the next is paid for.
        for (uint step = 2; step <= 4; step++)
        {
            Tasks.quickFinishLoopTask(TaskType.TaskType_Guild);
            Until(() => Round?.subId == step, "a step is paid for");
        }
        uint silver = Own.mainData!.bindMoney;
        Tasks.DOTaskByType((uint)TaskType.TaskType_Guild, true);
        Assert.Contains("500", TextOf(Box!.Transform, "Text"));
        Click(Box!.Transform, "OkBtn");
        Until(() => Round?.subId == 5, "the silver is handed in");
        // Step 4 costs exactly the 500 silver that the question names.
        Assert.Equal(silver - 500, Own.mainData.bindMoney);

        for (uint step = 6; step <= 8; step++)
        {
            Tasks.quickFinishLoopTask(TaskType.TaskType_Guild);
            Until(() => Round?.subId == step, "a step is paid for");
        }
        Tasks.DOTaskByType((uint)TaskType.TaskType_Guild, true);
        // This step wants a helmet that he lacks; it has a price, so the window offers to buy it
        // off.
        Click(Window(UINameDict.CommitTaskEquip), "equipGetWay/btnGroup/getwayBtn3");
        Until(() => Round?.subId == 9, "a helmet that nobody has is bought off");

        Tasks.OneKeyFinishLoopTask((uint)TaskType.TaskType_Guild);
        Click(Box!.Transform, "OkBtn");
        Until(() => Windows.IsShow("TaskOneKeyFinishAwd"), "the rewards show");
        Assert.Equal((8u, 8u), (Tasks.guildTaskData!.curLoop, Tasks.guildTaskData.leftTurnTime));
        // The guild's money is kept in two places, and both must show the same after the payments.
        Assert.Equal(GuildManager.getInstance().guildMoney, GuildManager.getInstance().guildBaseInfo!.dwMoney);
        Windows.Close("TaskOneKeyFinishAwd");
        Windows.Show(UINameDict.DailyTaskTurnTable, TurnTableType.GUILD_TASK);
        Until(() => Windows.IsShow(UINameDict.DailyTaskTurnTable), "the lever is there");
        var window = Window(UINameDict.DailyTaskTurnTable);
        Steps(5);
        Pull(window.Find("ball")!);
        Until(() => Shows(window, "award"), "the reels stand");
        Assert.Equal(Tasks.guildTaskTableContribute.ToString(), TextOf(window, "award/moneyNum"));
        Assert.InRange(Tasks.guildTaskTableContribute, 400u, 1000u);
        // One turn has been used: 8 were left, now 7, and the hint at the end names the same
        // number.
        Assert.Equal(7u, Tasks.guildTaskData.leftTurnTime);
        Click(window, "award/confirmBtn");
        Assert.Contains("guild clerk: 7", Windows.GameHintMgr!.HintList.Last(line => line.isShowing()).getHintStr());
    }

    [Fact]
    public void What_lies_far_behind_holds_up_no_round_of_the_guild()
    {
        Come();
        Server.Run("level 170");
        Server.Run("task 41");
        Server.Run("map 101 110 120");
        UntilThere(Field);
        // The thing is dropped before the transfer and so lies 40 behind him, while the monsters
        // appear within 2 of his new place.
        Server.Run("drop 1001");
        Transfer("150 120");
        Server.Run("spawn 2001 3 152 122");
        Steps(45);
        Tasks.DOTaskByType((uint)TaskType.TaskType_Guild, true);
        Until(() => Round!.state == TaskState.TaskState_CanDone, "they are driven off");
        Steps(45 * 15);
        // Another step than the first means that the round went on without his going back for it.
        Assert.NotEqual(1u, Round!.subId);
    }

    /// <summary>
    /// Null until the clerk has given the task, which the tests use to wait for it.
    /// </summary>
    static TaskSubVo? Round => Tasks.getTaskVoByType(TaskType.TaskType_Guild);
}
