/*
 * Plays the tasks of the practice world from start to end and through what may disturb them: a
 * full bag, lost requests, a death, a cut line, closing windows and a player who steers. Play
 * stands for a patient player who taps when nothing happens, and Talk presses the answers.
 * ComeForHerbs, AskInVain and FaceOldHorn bring a character to a certain point, each to be called
 * once at the beginning. Progress is read from the client's task manager, and requests from the
 * server's log. Lasting inaction is checked after a fixed number of steps, 45 to a second.
 */
using System.Numerics;
using Engine;
using Practice;
using Xunit;

namespace Client.Tests;

/// <summary>The tasks of the practice world, played with nothing but taps on the task and on the answers of a dialogue.</summary>
public class TaskChainTests(BuiltContent content) : EnteringTest(content)
{
    static TaskManager Tasks => TaskManager.getInstance();
    static UIManager Windows => UIManager.getInstance();
    /// <summary>
    /// Becomes (0, 0) when no main task is left, which ends the long playthrough.
    /// </summary>
    static (uint Main, uint Step) Now => (Tasks.GetCurrentMainTaskMainId(), Tasks.GetCurrentSubTaskMainId());

    /// <summary>
    /// The frames without activity since the last tap or deed, and the taps Play has made so far.
    /// </summary>
    int quiet, taps;

    protected override string Situation => $"step {Now}, follows {Tasks.autoDoTaskData.mainId}.{Tasks.autoDoTaskData.subId}, after {taps} taps, at {Own.GetGridPos()} of {GameMain.getInstance().currMapVo?.mapId}; {base.Situation}";

    // The answer presses itself when nobody does; nobody waits for that here.
    static bool Talk()
    {
        // The result tells whether a window was open, so callers can press on until it is false or
        // count a talk as activity.
        if (!Windows.IsShow(UINameDict.VisitNpc)) return false;
        Window(UINameDict.VisitNpc).Find("bottomImg")!.GetComponent<EventTriggerListener>()!.OnPointerClick(new());
        return true;
    }

    /// <summary>Taps the task whenever nothing has happened for two seconds.</summary>
    void Play(TaskType type = TaskType.TaskType_Main)
    {
        const int frames = 90;
        // Talk comes first and acts as well: with an open dialogue it presses the answer, and the
        // other conditions aren't looked at.
        bool busy = Talk() || Own.isMoving() || Own.isGathering() || Own.isAutoAttacking() || DataManager.getInstance().m_isSceneLoading;
        // A single busy frame starts the count again, so 90 quiet ones in a row, two seconds, are
        // needed for a tap.
        quiet = busy ? 0 : quiet + 1;
        if (quiet < frames) return;
        quiet = 0;
        taps++;
        Tasks.DOTaskByType((uint)type, true);
    }

    [Fact]
    public void A_few_taps_lead_from_the_square_to_the_boss_and_back()
    {
        Launch();
        Enter("go");
        UntilThere();
        List<(uint, uint)> seen = [];
        for (int frame = 0; frame < 45 * 900 && !seen.Contains((0, 0)); frame++)
        {
            Steps(1);
            // Notes a step only when it differs from the last one noted; the check for an empty
            // list comes first because seen[^1] would throw.
            if (seen.Count == 0 || seen[^1] != Now) seen.Add(Now);
            Play();
        }
        Assert.Equal("(1, 1) (1, 2) (2, 1) (2, 2) (3, 1) (4, 1) (4, 2) (4, 3) (0, 0)", string.Join(' ', seen));
        // At least one tap is needed to begin, and at most three for nine entries means that most
        // steps follow by themselves.
        Assert.InRange(taps, 1, 3);
        Until(() => Own.IsOnPath, "the daily tasks go on by themselves", 5);
        // Only the boss leaves these.
        foreach (uint left in new uint[] { 9762, 9764 }) Assert.Equal(1u, PropManager.getInstance().getPropNumByTypeAndPropId(1, left));
    }

    [Fact]
    public void Somebody_calls_out_when_a_task_begins()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("task 3");
        Until(() => Windows.IsShow("NpcChatUI"), "Ida calls", 5);
        Steps(3);
        Assert.Equal("Ida", TextOf(Window("NpcChatUI"), "name"));
        Until(() => !Windows.IsShow("NpcChatUI"), "she has said it", 8);
        Assert.Empty(Complaints);
    }

    void ComeForHerbs()
    {
        Launch();
        Enter("go");
        UntilThere();
        // The task is set before the journey, so the player arrives in the field with the herbs
        // already to be gathered.
        Server.Run("task 3");
        Server.Run("map 101 137 129");
        UntilThere(101);
    }

    [Fact]
    public void Gathering_goes_on_whatever_the_body_does()
    {
        ComeForHerbs();
        Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
        for (uint gathered = 1; gathered <= 3; gathered++)
        {
            Until(() => Tasks.GetSubTaskVo(3, 1)!.getKillNum() == gathered, $"herb {gathered}", 60);
            // Automatic gathering lasts through the first two herbs and has ended with the third,
            // which completes the number.
            Assert.Equal(gathered < 3, Own.isAutoGathering());
            // It comes just when the player would go on.
            Own.playAni("cool");
        }
    }

    [Fact]
    public void Whoever_reaches_a_plant_without_a_connection_gathers_it_with_the_next()
    {
        ComeForHerbs();
        Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
        // Cuts the line within one field of the plant, just before he would ask for it; the herb
        // must then come over the new connection without another tap.
        Until(() => Vector2.Distance(Own.GetGridPos(), new(122.5f, 125.5f)) < 1, "the plant is near");
        Server.Run("cut");
        Until(() => Tasks.GetSubTaskVo(3, 1)!.getKillNum() > 0, "a herb");
    }

    [Fact]
    public void Whoever_presses_on_while_he_gathers_is_led_on_all_the_same()
    {
        const uint herb = 3001;
        ComeForHerbs();
        Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
        for (uint gathered = 1; gathered <= 3; gathered++)
        {
            // The count is accepted as well, since a herb may be finished between two checks, and
            // waiting for the gathering alone would then miss it.
            Until(() => Own.isGathering() || Tasks.GetSubTaskVo(3, 1)!.getKillNum() == gathered, $"he gathers herb {gathered}", 60);
            // Selecting the plant and clicking it repeats by hand what the task is already doing.
            World.getInstance().setSelectAvatar(AutoFindTarget.getTargetNpc(herb), true);
            GameMain.getInstance().onClickGameAvatar();
            Until(() => Tasks.GetSubTaskVo(3, 1)!.getKillNum() == gathered, $"herb {gathered}", 60);
        }
        Until(() => Windows.IsShow(UINameDict.VisitNpc), "he brings them", 60);
    }

    /// <summary>
    /// Reads the ids of the plants the client has asked for, in order, from the log. It is built
    /// anew at each use, so it can be awaited.
    /// </summary>
    ulong[] Asked => [.. Server.Log.Frames.Where(frame => frame is { FromClient: true, Key: "32/54" }).Select(frame => frame.Read().U64())];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_has_no_room_for_a_herb_reads_so_once_and_stands_until_he_has(bool walksOff)
    {
        const uint bread = 1001, charter = 500;
        ComeForHerbs();
        // The bread is the one thing to be sold later, and must be in the bag before the charters
        // fill it.
        Server.Run($"give {bread}");
        var bag = new ScriptManager("luaPropManager");
        // Gives charters until no slot is free. Each round waits for the number to fall, since the
        // gift reaches the client later than the command.
        for (int free; (free = Free()) > 0;)
        {
            Server.Run($"give {charter} 5");
            Until(() => Free() < free, "the bag fills");
        }
        Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
        Steps(45 * 60);
        // After a minute with a full bag there is one request and one notice, so he neither asks
        // nor is told again and again.
        Assert.Single(Asked);
        Assert.Single(Server.Log.Frames, frame => frame.Key == "10/1" && System.Text.Encoding.UTF8.GetString(frame.Body).Contains("Your bag is full"));
        if (walksOff) Own.OnUserOptionMove();
        new rqSellObjectCmd { propThisId = PropManager.getInstance().getPropListValueByGridType(1)!.First(item => item.propId == bread).thisId }.SendCmd();
        // Room brings the herb already asked for. Who stayed goes on to all 3; who walked off gets
        // that 1, without a second request and without being moved.
        Until(() => Tasks.GetSubTaskVo(3, 1)!.getKillNum() == (walksOff ? 1 : 3), "the herb comes, and he goes on by himself");
        Steps(45 * 5);
        if (walksOff) Assert.Equal((1, false), (Asked.Length, Own.isMoving()));

        int Free() => Convert.ToInt32(bag.Call("free_slots", 1)![0]);
    }

    /// <summary>The player asks for a plant, and the server doesn't hear him.</summary>
    void AskInVain()
    {
        ComeForHerbs();
        // Holds for one request: a later one is answered unless the command is given again, as the
        // tests that use this show.
        Server.Run("ignore 32/54");
        Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
        Until(() => Asked.Length == 1, "the player asks for a plant");
    }

    /// <summary>
    /// Puts a message of the test's own making on the line to the client, its body written as
    /// hexadecimal digits.
    /// </summary>
    void Send(string key, BodyWriter body) => Server.Run($"send {key} {Convert.ToHexString(body.ToArray())}");

    /// <summary>
    /// The plant is lost either before the player has begun to gather or, with true, while he is
    /// already at it.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_asks_for_a_plant_that_somebody_else_gets_goes_on_to_another(bool begins)
    {
        AskInVain();
        const int player = 1, gathering = 11;
        // Lets the client believe that the gathering has begun, though the server has ignored the
        // request; 5/64 below takes the same state away again.
        if (begins) Send("5/63", new BodyWriter().U8(player).U64(Own.tempId).U16(gathering).U32(0).U32(0));
        Steps(45);
        Assert.Equal(begins, Own.isGathering());
        // Names the plant he asked for first, which is thereby gone for him.
        Send("5/51", new BodyWriter().U64(Asked[0]));
        if (begins) Send("5/64", new BodyWriter().U8(player).U64(Own.tempId).U16(gathering));
        Until(() => Tasks.GetSubTaskVo(3, 1)!.getKillNum() > 0, "a herb", 20);
        // Two different ids show that he has turned to another plant and not asked for the same
        // one again.
        Assert.Equal(2, Asked.Distinct().Count());
    }

    [Fact]
    public void Whoever_has_sold_his_herbs_goes_on_to_another_plant_as_well()
    {
        const uint herb = 1002, plant = 3001;
        ComeForHerbs();
        // Three herbs complete the step at once, so the tap leads to Ida. Selling them turns it
        // back to being done, which is the state this test is about.
        Server.Run($"give {herb} 3");
        Steps(20);
        Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
        Until(() => Windows.IsShow(UINameDict.VisitNpc), "Ida speaks");
        Windows.Close(UINameDict.VisitNpc);
        new rqSellObjectCmd { propThisId = PropManager.getInstance().getPropListValueByGridType(1)!.First(item => item.propId == herb).thisId }.SendCmd();
        Until(() => Tasks.GetSubTaskVo(3, 1)!.state == TaskState.TaskState_Doing, "they are sold");
        Server.Run("ignore 32/54");
        // The plant is clicked by hand here; the task isn't tapped again, and still the unheard
        // request must be repeated.
        World.getInstance().setSelectAvatar(AutoFindTarget.getTargetNpc(plant), true);
        GameMain.getInstance().onClickGameAvatar();
        Until(() => Asked.Length == 1, "the player asks for a plant");
        Until(() => Asked.Length == 2, "he asks again", 10);
    }

    [Fact]
    public void What_refuses_itself_twice_is_left_alone()
    {
        AskInVain();
        // The second request is swallowed, too. Ten seconds later there must be no third.
        Server.Run("ignore 32/54");
        Steps(45 * 10);
        Assert.Equal(2, Asked.Length);
    }

    [Fact]
    public void Whoever_goes_his_own_way_after_a_plant_was_refused_isnt_led_back()
    {
        AskInVain();
        Steps(45);
        // Taking over the steering must end the repetition: after the short walk he stands still,
        // and the first request remains the only one.
        Own.OnUserOptionMove();
        Assert.True(Own.gotoPos(Own.getPos() + new Vector3(1, 0, 0)));
        Steps(45 * 5);
        Assert.Single(Asked);
        Assert.False(Own.isMoving());
    }

    [Fact]
    public void A_talk_that_was_closed_stays_so_when_the_last_plant_grew_beside_it()
    {
        ComeForHerbs();
        // Two herbs are given and a plant is set near Ida, so the third is gathered right beside
        // her and the talk follows at once.
        Server.Run("give 1002 2");
        Server.Run("spawn 3001 1 140 129");
        Steps(20);
        Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
        Until(() => Windows.IsShow(UINameDict.VisitNpc), "Ida speaks");
        Windows.Close(UINameDict.VisitNpc);
        // Four seconds give the end of the gathering time to open the window again, which it must
        // not.
        Steps(45 * 4);
        Assert.False(Windows.IsShow(UINameDict.VisitNpc));
    }

    [Fact]
    public void A_notice_that_closes_neither_breaks_into_a_talk_nor_leads_to_the_boss()
    {
        Launch();
        Enter("go");
        UntilThere();
        // Only beginners are led on.
        Server.Run("level 3");
        Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
        Until(() => Windows.IsShow(UINameDict.VisitNpc), "Mara speaks");
        CloseNotice();
        // The server has sent 32/2 once, so the closing notice hasn't made it begin the talk a
        // second time.
        Assert.Equal(1, Server.Log.Count("32/2", false));
        // Presses answers until the window is gone, so the next task doesn't begin behind an open
        // dialogue.
        while (Talk()) { }
        Server.Run("task 4");
        Server.Run("map 101 170 172");
        UntilThere(101);
        Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
        // Nobody presses here: the answer that leads from (4, 1) to (4, 2) goes off by itself, and
        // the talk is then closed by hand.
        Until(() => Now == (4, 2) && Windows.IsShow(UINameDict.VisitNpc), "Jonas speaks");
        Windows.Close(UINameDict.VisitNpc);
        CloseNotice();
        Assert.False(Own.isMoving());
    }

    void CloseNotice()
    {
        // No notice is opened; the event of its closing is enough, and a second passes for what it
        // sets off.
        EventManager.getInstance().Send(UIEvent.WIN_CLOSE, "skillStudyGuide");
        Steps(45);
    }

    [Fact]
    public void A_notice_that_closes_leads_on_only_who_has_come_for_his_task()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("level 3");
        Server.Run("map 101 160 60");
        UntilThere(101);
        // Without a task being followed the notice must not set him in motion.
        CloseNotice();
        Assert.False(Own.isMoving());
        // In each round he is led on after a mere stop, but not after he has steered himself. The
        // second round shows that a new tap takes back the effect of the steering.
        for (int press = 0; press < 2; press++)
        {
            Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
            // Somebody calls him, and he stops to hear it.
            Tasks.stopAutoTask(false, "test");
            CloseNotice();
            Assert.True(Own.isMoving());
            Tasks.stopAutoTask(false, "test");
            Own.OnUserOptionMove();
            CloseNotice();
            Assert.False(Own.isMoving());
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_steers_while_the_end_of_a_chapter_is_read_stays_where_he_has_gone(bool steers)
    {
        FaceOldHorn();
        Until(() => Now == (4, 3), "Old Horn is down", 60);
        Steps(20);
        if (steers)
        {
            Input.FeedKey(KeyCode.S, true);
            Steps(10);
            Input.FeedKey(KeyCode.S, false);
        }
        Steps(20);
        // The place is taken after the steering, so the distance below measures only where he is
        // led and not his own steps.
        var here = Own.GetGridPos();
        Steps(45 * 12);
        // Who hasn't steered still follows and has come more than 20 fields; who has is neither
        // following nor gone. In neither case does he fight.
        Assert.Equal((!steers, !steers, false), (Tasks.isFollowing(), Vector2.Distance(Own.GetGridPos(), here) > 20, Own.isAutoAttacking()));
    }

    [Fact]
    public void Whoever_is_led_on_at_the_end_of_a_chapter_takes_along_what_lies_there()
    {
        const uint bread = 1001;
        FaceOldHorn();
        Until(() => Now == (4, 3), "Old Horn is down", 60);
        // Counted before the bread is dropped, so that exactly one more can be asked for after he
        // has left.
        uint had = PropManager.getInstance().getPropNumByPropId(bread);
        var here = Own.GetGridPos();
        Server.Run($"drop {bread}");
        Until(() => Vector2.Distance(Own.GetGridPos(), here) > 20, "he is led on", 20);
        Assert.Equal(had + 1, PropManager.getInstance().getPropNumByPropId(bread));
    }

    void FaceOldHorn()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("level 12");
        Server.Run("task 4");
        Server.Run("map 101 170 172");
        UntilThere(101);
        Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
        // Talk runs only once step (4, 2) is reached; it then presses the remaining answers and is
        // false when the window is closed, which ends the waiting.
        Until(() => Now == (4, 2) && !Talk(), "Jonas has spoken");
        Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
        // Waits for a blow sent by the client as well, so the fight has really begun when the
        // callers go on.
        Until(() => Own.isAutoAttacking() && Server.Log.Count("13/4", true) > 0, "he fights", 30);
    }

    [Fact]
    public void A_task_chosen_while_the_ferry_leaves_leads_back_over_the_water_to_its_end()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("level 6");
        Server.Run("map 101 92 32");
        UntilThere(101);
        Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
        // Chosen directly after the main task, so that it replaces it, and just before the server
        // moves the player to the other map.
        Tasks.doTaskCommand(Tasks.getTaskVoByType(TaskType.TaskType_Challenge), true);
        Server.Run("map 100 95 70");
        UntilThere(100);
        // No command brings him back to 101: the chosen task must do that by itself.
        UntilThere(101);
        Until(Own.isAutoAttacking, "the player faces the rogue", 60);
    }

    [Fact]
    public void A_followed_task_goes_on_after_a_death_and_a_lost_connection()
    {
        Launch();
        Enter("go");
        UntilThere();
        Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
        Go((2, 2));
        Until(Own.isAutoAttacking, "the player fights");
        Server.Run("kill");
        Until(() => Windows.IsShow(UINameDict.ReliveUI), "the player may rise");
        Click(Window(UINameDict.ReliveUI), "card/town");
        Go((3, 1));
        // Two seconds let him get on his way before the line is cut.
        Steps(90);
        Server.Run("cut");
        Go((4, 1));

        // Presses answers but doesn't tap the task, so a step comes only if the following has
        // outlived the death or the cut.
        void Go((uint, uint) step) => Until(() =>
        {
            Talk();
            return Now == step;
        }, $"step {step} comes by itself", 200);
    }

    [Fact]
    public void Branches_daily_tasks_and_the_challenge_are_played_the_same_way()
    {
        Launch();
        Enter("go");
        UntilThere();
        // The first round ends as soon as task 12 exists, the second when no branch task is left.
        Do(TaskType.TaskType_Branch, () => Tasks.GetMainTaskVo(12) != null);
        // The condition is checked at each frame and also presses the buttons that Talk doesn't
        // know: handing over equipment and confirming a message.
        Do(TaskType.TaskType_Branch, () =>
        {
            if (Windows.IsShow(UINameDict.CommitTaskEquip)) Click(Window(UINameDict.CommitTaskEquip), "commitEquipGroup/commitBtn");
            if (Windows.isMessageBoxShowing()) Click(Box!.Transform, "OkBtn");
            return Tasks.getBranchTaskList().Count == 0;
        });
        Do(TaskType.TASK_TYPE_DAILY_HERO, () => Tasks.dailyTaskData?.curLoop == 2);
        Do(TaskType.TaskType_Challenge, () => Tasks.getTaskVoByType(TaskType.TaskType_Challenge) == null);

        void Do(TaskType type, Func<bool> done)
        {
            for (int frame = 0; !done(); frame++)
            {
                // Ends a chain that is stuck after 400 seconds and reports where it stood.
                Assert.True(frame < 45 * 400, $"{type}: {Situation}");
                Steps(1);
                Play(type);
            }
        }
    }

    [Fact]
    public void An_answer_presses_itself_in_time_but_not_once_the_talk_is_closed()
    {
        // Seventeen seconds: the same time shows that a closed talk stays without effect and that
        // an open one moves on to (1, 2).
        const int longerThanItWaits = 45 * 17;
        Launch();
        Enter("go");
        UntilThere();
        Ask();
        Windows.Close(UINameDict.VisitNpc);
        Steps(longerThanItWaits);
        Assert.Equal((1u, 1u), Now);
        Ask();
        Steps(longerThanItWaits);
        Assert.Equal((1u, 2u), Now);

        // Presses on until the option button shows and leaves that one alone, so the answer that
        // ends the step is still to come.
        void Ask()
        {
            Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
            Until(() => Windows.IsShow(UINameDict.VisitNpc), "Mara speaks");
            while (!Shows(Window(UINameDict.VisitNpc), "optGroup/Button")) Talk();
        }
    }

    [Fact]
    public void After_ten_daily_tasks_the_wheel_gives_what_it_points_at()
    {
        const byte accept = 5, finish = 1;
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("gold 1000");
        Until(() => Tasks.dailyTaskData != null, "there are daily tasks");
        Tasks.sendDailyOptCmd(accept, 0, Tasks.dailyTaskData!.taskData.taskId);
        // Finishes one task per round; the wait for curLoop keeps the next round from finishing
        // the same task twice.
        for (int done = 1; done <= TaskManager.MAX_PROPTURNTABLE_LOOPNUM; done++)
        {
            Until(() => Daily != null, "another task");
            Tasks.sendDailyOptCmd(finish, 0, Daily!.mainId);
            Until(() => Tasks.dailyTaskData.curLoop == done, "it is paid for");
        }
        Until(() => Windows.IsShow(UINameDict.BountyTurnTableUI) && Shows(Window(UINameDict.BountyTurnTableUI), "enterBtn"), "the wheel is there");
        // No new task is handed out while the prize is waiting; it comes after the click on the
        // wheel.
        Assert.Null(Daily);
        Click(Window(UINameDict.BountyTurnTableUI), "enterBtn");
        Until(() => Daily != null, "the next task follows the prize");
        Until(() => !Windows.IsShow(UINameDict.BountyTurnTableUI), "the wheel closes by itself");
    }

    /// <summary>
    /// Null between two daily tasks, which the wheel test uses to tell them apart.
    /// </summary>
    static TaskSubVo? Daily => Tasks.getTaskVoByType(TaskType.TASK_TYPE_DAILY_HERO);
}
