/*
 * Plays the boss step of one task, in which other fighters, a lost connection or the player's own
 * plans get in the way. Come brings a fresh character to the boss at step 2, and Fell or FellAlone
 * let simulated hunters bring him down. The tests then tap the task, steer or cut the line, and
 * read the outcome from the step number, the chosen target and the bag. Server commands arrange
 * the situation; Until waits for an event, while Steps lets a fixed time pass, at 45 steps a
 * second, where something must not happen.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The task of Old Horn, whom others fight as well.</summary>
public class BossTaskTests(BuiltContent content) : EnteringTest(content)
{
    const uint Task = 4, OldHorn = 2010, OldThornling = 2006;

    static TaskManager Tasks => TaskManager.getInstance();
    static TaskSubVo? Step => Tasks.GetSubTaskVo(Task);
    /// <summary>
    /// Null while he is down or out of the client's sight, so the tests use it to wait for his fall
    /// and his return.
    /// </summary>
    static SceneMonster? Boss => AutoFindTarget.getTargetNpc(OldHorn);
    /// <summary>
    /// Gives 0 when nothing is selected or the selected avatar is no monster.
    /// </summary>
    static uint Chosen => (World.getInstance().curSelAvatar as SceneMonster)?.npcData?.baseId ?? 0;

    protected override string Situation => $"{Own.getAutoAttackState()} at {Own.GetGridPos()}, step {Step?.subId}, chosen {Chosen}; {base.Situation}";

    /// <summary>A newcomer in the ring of stones, who is to bring the boss down.</summary>
    void Come()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("level 5");
        Server.Run($"task {Task}");
        Server.Run("map 101 178 180");
        UntilThere(Field);
        Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
        // The condition also acts: at each check it presses the answer of an open dialogue, until
        // the talk has moved the task to step 2.
        Until(() =>
        {
            if (UIManager.getInstance().IsShow(UINameDict.VisitNpc)) Window(UINameDict.VisitNpc).Find("bottomImg")!.GetComponent<EventTriggerListener>()!.OnPointerClick(new());
            return Step?.subId == 2;
        }, "Jonas has told of him");
        Transfer("194 198");
        Until(() => Boss != null, "he is there");
    }

    /// <summary>Others bring him down.</summary>
    void Fell()
    {
        Server.Run("hunt 8");
        Until(() => Boss == null, "he falls");
    }

    /// <summary>They are gone afterwards, and help nobody.</summary>
    void FellAlone()
    {
        Fell();
        // Goes through twenty names although Fell sends for eight hunters, so none of those eight
        // is left to strike him when he returns.
        for (int i = 0; i < 20; i++) Server.Run($"@Hunter{i} kill");
    }

    /// <summary>
    /// The values are strikes, cut and hasLeftBread. One who has struck gets step 3, even if the
    /// line is lost while the boss falls or his bread lies far away; one who hasn't stays at step
    /// 2.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(true, true)]
    [InlineData(true, false, true)]
    [InlineData(false)]
    public void Whoever_has_struck_a_boss_has_felled_him_for_his_task(bool strikes, bool cut = false, bool hasLeftBread = false)
    {
        Come();
        if (hasLeftBread)
        {
            Transfer("150 150");
            Server.Run("drop 1001");
            Transfer("194 198");
        }
        Server.Run("hunt 1");
        // Makes sure that another fighter has drawn first blood before the player joins in.
        Until(() => Boss!.npcData!.hp < Boss.npcData.maxHp, "somebody else fights him");
        if (strikes)
        {
            Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
            Until(() => Server.Log.Frames.Any(frame => frame is { FromClient: true, Key: "13/4" }), "the player strikes him, too");
            Steps(20);
            // The player stops after a few blows, so that the hunters bring the boss down and not
            // he.
            Own.StopMoveAndAttack("test", true, false);
        }
        if (cut)
        {
            // The hunters are sent before the cut, and the server is stepped 200 times by 0.1
            // inside the callback, so the boss falls while the player is away.
            Server.Run("hunt 8");
            CutAndReturn(() =>
            {
                for (int i = 0; i < 10 * 20; i++) Server.Step(0.1);
            });
        }
        else Fell();
        // What lies elsewhere has nothing to do with it.
        if (hasLeftBread)
        {
            Steps(45 * 8);
            Assert.Equal(3u, Step!.subId);
        }
        else if (strikes) Until(() => Step!.subId == 3, "the deed is his, too");
        else
        {
            // That nothing comes can't be waited for with Until, so eight seconds pass before the
            // step is checked.
            Steps(45 * 8);
            Assert.Equal(2u, Step!.subId);
        }
    }

    /// <summary>
    /// An empty plan means that the player just waits. He and the one who looked at a duel attack
    /// by themselves when the boss returns; steering or riding along ends that, and "fights" has a
    /// check of its own.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("steers")]
    [InlineData("fights")]
    [InlineData("looks at a duel")]
    [InlineData("rides along")]
    public void Whoever_finds_a_boss_down_waits_for_him_unless_he_has_other_plans(string plan)
    {
        Come();
        // A duel takes longer than so many need for the next one.
        if (plan == "looks at a duel") FellAlone();
        else Fell();
        Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
        // Waits for the start of the walk first; otherwise the next line could be satisfied before
        // he has set out.
        Until(() => Own.IsOnPath, "the player goes there");
        Until(() => !Own.IsOnPath, "he has come");
        Steps(45 * 5);
        Assert.Equal((false, false), (Own.isAutoAttacking(), Own.isMoving()));
        if (plan == "steers")
        {
            Input.FeedKey(KeyCode.W, true);
            Steps(20);
            Input.FeedKey(KeyCode.W, false);
        }
        else if (plan == "fights")
        {
            // Fighting on his own account he may choose targets, but in fifteen seconds not once
            // the thornling. The case returns here, since the boss's return doesn't matter to it.
            Own.changeAutoAttackState();
            for (int i = 0; i < 45 * 15; i++)
            {
                Steps(1);
                Assert.NotEqual(OldThornling, Chosen);
            }
            return;
        }
        else if (plan == "looks at a duel") Server.Run("duel");
        else if (plan == "rides along")
        {
            Server.Run("robot Tom");
            Server.Run("look Tom horse=2");
            Own.applyRide("Tom");
            Until(() => MainPlayer.IsMoveDisableByState(EMoveDisabledState.FOLLOW), "a friend takes the player along");
            Server.Run("@Tom state add 164");
            Until(() => !MainPlayer.IsMoveDisabled(), "the friend carries a keg, and nobody else");
        }
        Until(() => Boss != null, "the boss is back");
        Steps(45 * 3);
        if (plan == "looks at a duel")
        {
            Until(() => UIManager.getInstance().IsShow(UINameDict.ArenaPKResult), "it is over", 60);
            Click(Window(UINameDict.ArenaPKResult), "card/back");
            UntilThere(Field);
            Steps(45 * 3);
        }
        // The boss is selected in each remaining case; what the plan decides is whether the player
        // attacks him by himself.
        Assert.Equal((plan is "" or "looks at a duel", OldHorn), (Own.isAutoAttacking(), Chosen));
    }

    /// <summary>
    /// The number is the time limit in seconds for the story to go on, and it also picks the
    /// course: above 10 the loot must first stay where it is for ten seconds.
    /// </summary>
    [Theory]
    [InlineData("stands some steps away", 60)]
    [InlineData("comes back for it", 60)]
    [InlineData("runs on", 10)]
    [InlineData("loses the line", 10)]
    [InlineData("travels", 10)]
    [InlineData("has no room", 10)]
    public void What_a_boss_has_left_comes_to_whoever(string plan, float soon)
    {
        const uint seal = 9762, blade = 1101012;
        Come();
        Server.Run("level 40");
        // Fills the bag beforehand, so the task goes on although no seal gets into it.
        if (plan == "has no room") Server.Run($"give {blade} 80");
        Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
        Until(() => Step!.state == TaskState.TaskState_CanDone, "the player fells him", 90);
        // Ends following and fighting, so that the player isn't simply led to the loot by his
        // task.
        Own.OnUserOptionMove();
        Own.StopMoveAndAttack("test", true, false);
        if (plan == "travels")
        {
            Server.Run("map 100");
            UntilThere();
        }
        else
        {
            // Row 170 takes him far from the fight near row 198, while row 197 leaves him close
            // by.
            Assert.True(Own.gotoPos(MapLoader.gridToPos3D(197, plan == "runs on" ? 170 : 197)));
            if (plan == "loses the line") CutAndReturn();
        }
        if (soon > 10)
        {
            Steps(45 * 10);
            // He stands near, yet nothing has been credited or picked up. After this one case taps
            // the task again and the other does nothing, and both must reach step 3.
            Assert.Equal((2u, 0u), (Step!.subId, Seals()));
        }
        if (plan == "comes back for it") Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
        Until(() => Step!.subId == 3, "his story goes on", soon);
        Assert.Equal(plan == "has no room" ? 0u : 1u, Seals());

        static uint Seals() => PropManager.getInstance().getPropNumByTypeAndPropId(1, seal);
    }

    [Fact]
    public void Whoever_waits_for_a_boss_and_fells_somebody_else_by_hand_notices_him()
    {
        const uint fatSlime = 2012;
        Come();
        Server.Run("level 30");
        FellAlone();
        Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
        Until(() => Own.IsOnPath, "the player goes there");
        Until(() => !Own.IsOnPath, "he has come");
        var here = Own.GetGridPos();
        Server.Run($"spawn {fatSlime} 1 {(int)here.X - 12} {(int)here.Y}");
        SceneMonster? slime = null;
        // Selecting needs an avatar that has been found and loaded, so both are awaited.
        Until(() => (slime = AutoFindTarget.getTargetNpc(fatSlime))?.isLoaded() == true, "another one is there");
        World.getInstance().setSelectAvatar(slime, true);
        // Uses a skill every 20 steps, as by hand, instead of the automatic fight, and gives up
        // after 900 steps, which are 20 seconds.
        for (int i = 0; !slime!.isDeath(); i++)
        {
            if (i % 20 == 0)
            {
                SkillManager.getInstance().AutoUseSkill(SkillManager.getInstance().getCanUseSkillId(), false);
                EventManager.getInstance().Send(SkillEvent.PLAY_USE_SKILL);
            }
            Steps(1);
            Assert.True(i < 45 * 20, "He doesn't fall");
        }
        // The boss must still be away, or the waiting that follows would prove nothing.
        Assert.Null(Boss);
        Until(() => Boss != null, "the boss is back");
        Until(() => Own.isAutoAttacking() && Chosen == OldHorn, "the player fights him", 10);
    }

    [Fact]
    public void Whoever_waits_for_a_boss_defends_himself_meanwhile()
    {
        const uint fatSlime = 2012;
        Come();
        Server.Run("level 30");
        FellAlone();
        // No stone of the ring stands between them.
        Server.Run($"spawn {fatSlime} 1 195 199");
        SceneMonster? slime = null;
        Until(() => (slime = AutoFindTarget.getTargetNpc(fatSlime))?.isLoaded() == true, "another one is there");
        World.getInstance().setSelectAvatar(slime, true);
        Until(() =>
        {
            // A blow may miss.
            SkillManager.getInstance().AutoUseSkill(SkillManager.getInstance().getCanUseSkillId(), false);
            return slime!.npcData!.hp < slime.npcData.maxHp;
        }, "the player has struck him");
        // The task is tapped in the middle of the fight. The slime must fall all the same, before
        // the boss is back, which the two checks below establish.
        Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
        Until(() => slime!.isDeath(), "he falls", 20);
        Assert.Null(Boss);
        Until(() => Boss != null, "the boss is back");
        Until(() => Own.isAutoAttacking() && Chosen == OldHorn, "the player fights him");
    }
}
