/*
 * Drives the running client against a test server to find out when the player goes on by himself
 * with a walk, a fight or a task, and when he lets it go. A test enters the world, sets the scene
 * by server commands, starts a plan, interrupts it and then looks at the player's state. Until
 * waits for something that must come, while Steps lets a fixed number of frames pass in which
 * something must not come. State lives in the client's singletons and not in this class, so each
 * test launches the client before anything else.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The own player does by itself what the user wants now, and nothing that he has given up.</summary>
public class OwnPlansTests(BuiltContent content) : EnteringTest(content)
{
    const uint Herb = 1002;

    static TaskManager Tasks => TaskManager.getInstance();

    /// <summary>
    /// Leaves the player in the field with the given task. The task is given before the change of
    /// map, and sixty frames more pass after the arrival, so that a test doesn't start in the
    /// middle of it.
    /// </summary>
    void Play(uint task)
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run($"task {task}");
        Server.Run("map 101 137 129");
        UntilThere(Field);
        Steps(60);
    }

    void FollowTask()
    {
        // Asking for the task doesn't put him on a path at once, so the wait belongs to it: after
        // this method a false IsOnPath means that the way has ended, not that it hasn't begun.
        Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
        Until(() => Own.IsOnPath, "the player is on the way");
    }

    void ClickGround()
    {
        // The place is reckoned from where the player stands now, so a second click lies as far
        // from him as the first. The pointer gets a frame of its own before the button goes down.
        var screen = CameraManager.getInstance().getMainCamera()!.WorldToScreen(Own.getPos() + new Vector3(-2, 0, 1));
        Input.FeedPointer(new(screen.X, screen.Y));
        Steps(1);
        Input.FeedButton(0, true);
        Steps(3);
        Input.FeedButton(0, false);
        Steps(3);
    }

    void Cut()
    {
        CutAndReturn();
        // A plan that is wrongly taken up again has 180 frames to show itself before the caller
        // looks.
        Steps(45 * 4);
    }

    [Fact]
    public void A_way_that_was_given_up_is_neither_taken_up_after_a_fight_nor_after_a_cut()
    {
        Play(4);
        FollowTask();
        // The first click only asks whether one means it.
        ClickGround();
        Assert.True(Own.IsOnPath);
        ClickGround();
        Until(() => !Own.isMoving(), "the player stands where he was sent");
        // Asking him outright to go on must be refused as well: no goal may be left over from the
        // task.
        Assert.False(Own.continueMoveToTarget());
        Cut();
        Assert.Equal((false, false), (Own.isMoving(), Own.IsOnPath));

        // The counterpart to the first half, which would also pass if a cut ended all walks. The
        // window counts too, since he may reach his goal within the frames that Cut lets pass.
        FollowTask();
        Cut();
        Assert.True(Own.IsOnPath || UIManager.getInstance().IsShow(UINameDict.VisitNpc), "whoever was on the way goes on");
    }

    [Fact]
    public void The_next_role_follows_no_task_of_the_last_one()
    {
        Play(4);
        FollowTask();
        // The client isn't launched again here, so whatever its managers hold of the first role is
        // still there for the second unless the return to the login clears it.
        MessageEventsMgr.getInstance().ReturnLogin(true);
        Until(() => UIManager.getInstance().IsShow(UINameDict.LoginUI) && Scenes.ActiveName == "TOV_Game", "the login comes back");
        Enter("go");
        UntilThere(Field);
        Steps(45 * 3);
        Assert.Equal((0u, false), (Tasks.autoDoTaskData.mainId, Own.isMoving()));
    }

    [Fact]
    public void What_is_brought_to_somebody_counts_while_it_is_in_the_bag()
    {
        Play(3);
        // The test watches this one object to the end, so it relies on news from the server
        // changing it in place.
        TaskSubVo soup = Tasks.GetSubTaskVo(3, 1)!;
        Server.Run($"give {Herb} 3");
        Until(() => soup.state == TaskState.TaskState_CanDone, "others are as good as one's own");
        // Makes this the task that is done automatically. Without it nothing could be taken up
        // when the herbs are gone, and the last check would prove little.
        Tasks.autoDoTaskData.FillData(soup);
        // The sale names the thing in the bag by its own id, not by its kind. It takes away what
        // had been counted, so the task falls back from CanDone to Doing.
        new rqSellObjectCmd { propThisId = PropManager.getInstance().getPropVoByPropID(Herb, false)!.thisId }.SendCmd();
        Until(() => soup.getKillNum() == 0, "they are missing again");
        Steps(45);
        Assert.Equal((TaskState.TaskState_Doing, false), (soup.state, Own.isAutoAttacking()));
    }

    /// <summary>
    /// Being active isn't enough for a mark to count: one whose x is -5000 or less lies far off the
    /// screen and is taken as hidden.
    /// </summary>
    static bool SaysOnTheWay => UIManager.getInstance().GetStaticTransform((int)UIStaticLayoutType.BOTTOM_CENTER)!.Find("autoMarkParent")!.Children
        .Any(mark => mark.Owner.Active && mark.LocalPosition.X > -5000 && mark.Name.StartsWith("autoMoveAni", StringComparison.Ordinal));

    [Fact]
    public void Nobody_is_on_his_way_once_he_talks()
    {
        Launch();
        Enter("go");
        UntilThere(Town);
        // Between Tomas and the player stands his stall: the way to him is no longer than that to its edge.
        foreach (var (x, y) in new[] { (79, 190), (79, 182), (76, 184), (82, 184) })
        {
            Own.gotoPos(MapLoader.gridToPos3D(x, y));
            Until(() => !Own.IsOnPath, "the player stands there");
            // The first talk may need some steps towards him. The second begins where the first
            // has left the player, so both a short way and hardly any are tried from each of the
            // four places.
            for (int talks = 0; talks < 2; talks++)
            {
                var tomas = AutoFindTarget.getTargetNpc(1002)!;
                World.getInstance().setSelectAvatar(tomas, true);
                GameMain.getInstance().onClickGameAvatar();
                Until(() => UIManager.getInstance().IsShow(UINameDict.VisitNpc) || UIManager.getInstance().IsShow("Stall"), "Tomas speaks");
                UIManager.getInstance().Close(UINameDict.VisitNpc);
                UIManager.getInstance().Close("Stall");
                Steps(10);
                Assert.Equal((false, false, false), (Own.IsOnPath, Own.moveProtected, SaysOnTheWay));
            }
        }
    }

    [Fact]
    public void Whoever_walks_off_while_he_picks_up_fights_on_for_no_task_that_is_done()
    {
        const uint wolf = 2002;
        Launch();
        Enter("go");
        UntilThere(Town);
        Server.Run("level 20");
        Server.Run("task 11");
        Server.Run("map 101 170 60");
        UntilThere(Field);
        Steps(60);
        Tasks.DOTaskByType((uint)TaskType.TaskType_Branch, true);
        Until(() => Own.isAutoAttacking(), "the player fights wolves");
        Until(() => Tasks.GetSubTaskVo(11, 1)!.state == TaskState.TaskState_CanDone, "three are slain", 200);
        // The things are dropped only after the third wolf, so he picks them up at a time when the
        // task gives no more reason to fight.
        for (int i = 0; i < 3; i++) Server.Run("drop 1001");
        // A dash to the last one takes no keys.
        Until(() => Own.isAutoPickUpIng() && !MainPlayer.isQuickNearing(), "the player picks up what they had");
        Input.FeedKey(KeyCode.W, true);
        Steps(20);
        Input.FeedKey(KeyCode.W, false);
        // These 360 frames are his chance to return to the fight wrongly. The wolf looked up at
        // the end shows that he had somebody to fight and left him alone.
        Steps(45 * 8);
        Assert.Equal((false, false), (Own.isAutoAttacking(), Own.IsOnPath));
        Assert.NotNull(AutoFindTarget.getTargetNpc(wolf));
    }

    [Fact]
    public void Whoever_begins_a_fight_before_the_server_has_told_the_way_to_his_task_fights_on()
    {
        Launch();
        Enter("go");
        UntilThere(Town);
        Server.Run("task 4");
        Steps(20);
        Tasks.DOTaskByType((uint)TaskType.TaskType_Main, true);
        // The question to the server is still open. The fight has to begin in this gap, with no
        // frame in between, so that the answer comes when the player is already doing something
        // else.
        Assert.NotNull(Tasks.npcCoordUserCmd);
        Own.changeAutoAttackState();
        Until(() => Tasks.npcCoordUserCmd == null, "the server has told");
        Steps(10);
        Assert.Equal((true, false), (Own.isAutoAttacking(), Tasks.isFollowing()));
    }

    [Fact]
    public void The_key_of_a_talk_pressed_once_too_often_doesnt_end_the_way_that_follows()
    {
        Play(4);
        FollowTask();
        Press();
        Assert.True(Own.IsOnPath && !MainPlayer.IsMoveStateUse(EMoveDisabledState.WAITECMD));
        Own.StopMoveAndAttack("test", true, false);
        Steps(10);
        // The same key does two things. Pressed on the way it left the path and the movement as
        // they were; now that the way has been stopped it is taken, and movement is disabled.
        Press();
        Assert.True(MainPlayer.IsMoveDisabled());

        void Press()
        {
            Input.FeedKey(KeyCode.Space, true);
            Steps(1);
            Input.FeedKey(KeyCode.Space, false);
        }
    }

    [Theory]
    [InlineData("dash")]
    [InlineData("jump")]
    [InlineData("fight")]
    public void Whatever_the_hero_does_by_himself_the_way_that_is_chosen_leads_on(string moment)
    {
        const uint fatSlime = 2012, ida = 1005;
        Play(4);
        Server.Run("level 14");
        Server.Run("hp 100000");
        Server.Run("map 101 152 128");
        Steps(45 * 3);
        // The player stands at 152, 128. A slime at 137 is nine cells off, which makes him dash to
        // it, while one at 130 is two cells off and can be fought on the spot.
        Server.Run($"spawn {fatSlime} 1 152 {(moment == "dash" ? 137 : 130)}");
        Until(() => AutoFindTarget.getTargetNpc(fatSlime)?.isLoaded() == true, "somebody to fight is there");
        World.getInstance().setSelectAvatar(AutoFindTarget.getTargetNpc(fatSlime), true);
        if (moment == "jump") Own.jumpToForward();
        else if (moment == "fight") Own.changeAutoAttackState();
        else SkillManager.getInstance().AutoUseSkill(SkillManager.getInstance().getCanUseSkillId(), false);
        Until(() => moment switch { "jump" => Own.isJumping(), "fight" => Own.isAttacking(), _ => MainPlayer.isQuickNearing() }, "he is at it");
        if (moment == "fight")
        {
            World.getInstance().setSelectAvatar(AutoFindTarget.getTargetNpc(ida), true);
            GameMain.getInstance().onClickGameAvatar();
            Until(() => UIManager.getInstance().IsShow(UINameDict.VisitNpc), "whom he has chosen speaks");
        }
        else
        {
            // The order must be accepted although he is in the middle of a jump or a dash, and
            // carried out afterwards: the goal lies eleven cells from his start.
            Assert.True(Own.MoveToAttack(141, 128, 0, 0, 0, "map", true, true));
            Until(() => Vector2.Distance(Own.GetGridPos(), new(141, 128)) < 4, "he arrives");
        }
    }

    [Fact]
    public void Whoever_charges_at_a_monster_on_his_way_stays_with_it()
    {
        const uint fatSlime = 2012, charge = 106;
        Play(4);
        Server.Run("level 30");
        Server.Run("map 101 96 140");
        Steps(45 * 3);
        Server.Run($"spawn {fatSlime} 1 102 140");
        Until(() => AutoFindTarget.getTargetNpc(fatSlime)?.isLoaded() == true, "somebody is on the way");
        Assert.True(Own.MoveToAttack(141, 128, 0, 0, 0, "map", true, true));
        Until(() => Own.IsOnPath, "the player is on the way");
        World.getInstance().setSelectAvatar(AutoFindTarget.getTargetNpc(fatSlime), true);
        SkillManager.getInstance().AutoUseSkill(charge, false);
        Until(MainPlayer.isQuickNearing, "he charges");
        Steps(45 * 4);
        Assert.False(Own.IsOnPath);
        // The goal of the walk is about forty cells from the slime (39 across, 12 along), so
        // within eight cells of it he can't have gone on.
        Assert.InRange(Vector2.Distance(Own.GetGridPos(), new(102, 140)), 0, 8);
    }

    [Fact]
    public void Whoever_asks_for_a_hunt_while_he_picks_things_up_goes_there()
    {
        Play(4);
        Server.Run("level 14");
        for (int i = 0; i < 3; i++) Server.Run("drop 1001");
        Own.changeAutoAttackState();
        Until(() => Own.isAutoPickUpIng(), "the player picks things up");
        var here = Own.GetGridPos();
        new ScriptManager("levelManager").Call("hunt_thornlings");
        // More than twenty cells tell the journey to the hunt from the few steps between things
        // that lie about.
        Until(() => Vector2.Distance(Own.GetGridPos(), here) > 20, "he is on his way");
    }

    [Fact]
    public void Whoever_walks_to_a_plant_that_somebody_else_gets_fights_nobody()
    {
        Play(4);
        var plant = AutoFindTarget.getTargetNpc(3001)!;
        World.getInstance().setSelectAvatar(plant, true);
        GameMain.getInstance().onClickGameAvatar();
        Until(() => Own.IsOnPath, "the player is on the way");
        // Handed to the client directly, as if the server had told that the plant is gone. The
        // player is still on his way then and arrives where nothing is left to gather.
        MessageEventsMgr.getInstance().Deliver(new deleteNpcCmd { tempId = plant.npcData!.tempID });
        Until(() => !Own.IsOnPath, "he is there");
        Steps(45);
        Assert.False(Own.isAutoAttacking());
    }
}
