/*
 * Drives the client against a practice server and checks how monsters follow, strike and are
 * struck, and that a fight comes to an end. Each test starts with Wild, which launches and enters
 * the game, moves the player to the field and returns a monster that is spawned, loaded and
 * selected. Where a fight is needed, Provoke or a key press starts it. Commands go out as text
 * through Server.Run, and results are read from the scene objects or from the frames in
 * Server.Log. Until and Steps let the game run on, so a check placed before them sees the older
 * state.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Monsters strike, and are struck, where one sees them, and a fight has an end.</summary>
public class ChaseTests(BuiltContent content) : EnteringTest(content)
{
    const uint Wolf = 2002, Line = 103;

    /// <summary>
    /// The monster is put whole cells to the east of the player and then sought among those already
    /// loaded. The limit on distance keeps a monster of the same kind that lives farther off from
    /// being taken for it.
    /// </summary>
    SceneMonster Wild(int distance, uint kind = Wolf)
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("level 20");
        Server.Run("map 101 120 120");
        UntilThere(Field);
        Steps(45);
        var at = Own.GetGridPos() + new Vector2(distance, 0);
        Server.Run($"spawn {kind} 1 {(int)at.X} {(int)at.Y}");
        SceneMonster? wolf = null;
        Until(() => (wolf = SceneNpcManager.getInstance().monsterObjDict.Values.FirstOrDefault(m => m.npcData?.baseId == kind && m.isLoaded() && Away(m) <= distance)) != null);
        World.getInstance().setSelectAvatar(wolf, true);
        return wolf!;
    }

    static float Away(GameAvatar other) => Vector2.Distance(other.GetGridPos(), Own.GetGridPos());
    /// <summary>
    /// Counts whatever blow is in the log, whoever struck it, and the log goes on growing. A caller
    /// has to compare with a count taken earlier.
    /// </summary>
    int Blows => Server.Log.Frames.Count(frame => frame.Key == "13/6");

    /// <summary>
    /// The key stays down for two steps, so that the game has frames in which to see it held before
    /// it is let go.
    /// </summary>
    void Press(KeyCode key)
    {
        Input.FeedKey(key, true);
        Steps(2);
        Input.FeedKey(key, false);
    }

    /// <summary>So that the wolf bites, and neither falls.</summary>
    void Provoke(SceneMonster wolf)
    {
        Press(KeyCode.D1);
        Until(() => Own.isInFightState && wolf.IsHaveState((int)StateDict.USTATE_BATTLETIME_NPC), "they fight");
        Server.Run("hp 100000");
    }

    /// <summary>Skills are chosen by where it will be soon.</summary>
    [Fact]
    public void A_slime_far_away_is_not_taken_for_one_that_has_come_near()
    {
        var slow = Wild(2, 2001);
        Provoke(slow);
        var start = Own.GetGridPos();
        // The monster stands to the east, so thirteen cells to the west lead straight away from
        // it.
        Own.gotoPos(MapLoader.gridToPos3D((int)start.X - 13, (int)start.Y));
        Until(() => Away(slow) > 9, "it is left behind", 5);
        // Each of the 135 frames is looked at, since a gap between the shown and the real place
        // could open and close again before a single check at the end.
        for (int i = 0; i < 45 * 3; i++)
        {
            Steps(1);
            Assert.InRange(Vector2.Distance(slow.GetGridPos(), slow.GetRealGridPos()), 0, 4);
        }
        // Still walking at the end, the slime can't owe the small gap to having stopped.
        Assert.True(slow.isMoving());
    }

    [Fact]
    public void Whoever_runs_from_a_wolf_is_bitten_when_it_is_there()
    {
        var wolf = Wild(2);
        Provoke(wolf);
        Steps(30);
        var start = Own.GetGridPos();
        Own.gotoPos(MapLoader.gridToPos3D((int)start.X - 13, (int)start.Y));
        Until(() => Away(wolf) > 6, "it is left behind", 5);
        for (int bites = 0; bites < 3; bites++)
        {
            // The count is taken anew in each pass, so three further bites are needed, and the
            // distance is measured as soon as each one is counted.
            int before = Blows;
            Until(() => Blows > before, "the wolf bites", 12);
            Assert.InRange(Away(wolf), 0, 3);
        }
    }

    [Fact]
    public void A_line_of_fire_meets_whoever_walks_there()
    {
        var wolf = Wild(6);
        Until(wolf.isMoving, "the wolf walks", 20);
        Steps(15);
        Press(KeyCode.D3);
        // The order of reading matters: the first 32 bits are compared with the skill and the next
        // 64 with the wolf's id. Thus neither another skill nor another target ends the wait.
        Until(() => Server.Log.Frames.Any(frame => frame.Key == "13/6" && frame.Read() is var body && body.U32() == Line && body.U64() == wolf.tempId), "it is struck", 3);
    }

    [Theory]
    [InlineData("map 100")]
    [InlineData("cut")]
    [InlineData("kill")]
    [InlineData("flee")]
    public void Nobody_mounts_in_a_fight_and_none_lasts_for_ever(string end)
    {
        var wolf = Wild(2);
        Provoke(wolf);
        Server.Run($"look {Own.name} horse=2");
        Until(Own.isRideHorse, "the stag is there");
        Own.rideOrDown(PRideState.DOWN, true);
        Until(() => !Own.isRideHorse(), "the player is on foot");
        Steps(30);
        // The first fight may have faded while the player got off, so it is made sure of again
        // before mounting is tried.
        Provoke(wolf);
        Own.rideOrDown(PRideState.RIDE, false);
        Steps(30);
        Assert.False(Own.isRideHorse());

        if (end != "flee") Server.Run(end);
        else
        {
            // The way is long enough for the mount, once nobody strikes any more.
            Own.gotoPos(MapLoader.gridToPos3D(80, 120));
            Until(Own.isRideHorse, "the player rides on", 12);
        }
        Until(() => !Own.isInFightState && !Own.IsHaveState(StateDict.USTATE_BATTLETIME), "the player is at peace", 15);
        // The wolf is looked up by its id instead of through the old object. If it isn't found,
        // the comparison is of null with false and fails, so the wolf has to be present and at
        // peace. After "map 100" the player is elsewhere and it isn't asked for.
        if (end != "map 100") Until(() => SceneNpcManager.getInstance().getNpcByTempId(wolf.tempId)?.IsHaveState((int)StateDict.USTATE_BATTLETIME_NPC) == false, "and so is the wolf", 15);
    }

    [Fact]
    public void Whoever_helps_with_a_boss_leaves_its_experience_and_loot_to_its_owner()
    {
        const uint oldHorn = 2010;
        Wild(2);
        Server.Run("boss");
        SceneMonster? boss = null;
        Until(() => (boss = SceneNpcManager.getInstance().monsterObjDict.Values.FirstOrDefault(m => m.npcData?.baseId == oldHorn && m.isLoaded() && Away(m) < 8)) != null, "the boss is there");
        World.getInstance().setSelectAvatar(boss, true);
        Press(KeyCode.D1);
        Until(() => boss!.objLockOwner?.id == Own.tempId, "it belongs to the player", 10);
        Server.Run("hunt 8");
        ulong before = Own.mainData!.exp;
        int level = Own.level;
        // Health is filled up at every check, as the fight may last long and the player must
        // outlive it.
        Until(() =>
        {
            Server.Run("hp 100000");
            return Server.Log.Frames.Any(frame => frame.Key == "13/9" && frame.Read().U64() == boss!.tempId);
        }, "the others bring it down", 120);
        var end = Server.Log.Frames.Last(frame => frame.Key == "13/9" && frame.Read().U64() == boss!.tempId).Read();
        // Skips the boss's id, so that the next read yields the second id in the frame, which
        // mustn't be the player's.
        end.U64();
        Assert.NotEqual(Own.tempId, end.U64());
        Steps(5);
        // A new level may leave less experience than before, so either sign of a gain will do.
        Assert.True(Own.level > level || Own.mainData.exp > before);
    }

    [Fact]
    public void Whoever_is_struck_on_his_way_can_dodge()
    {
        var wolf = Wild(2);
        Provoke(wolf);
        UIMiscUtils.MoveToTargetAndDoOpt(150, 120, Field, 0, 0, "test");
        // The key is pressed only once the walk is under way and protected, because it is such a
        // walk that the dodge has to break.
        Until(() => Own.isMoving() && Own.moveProtected, "the player is on his way", 5);
        Press(KeyCode.Space);
        Until(Own.isJumping, "he jumps aside", 1);
    }

    [Fact]
    public void Old_Horn_runs_where_he_moves_and_rests_where_he_belongs()
    {
        const uint oldHorn = 2010;
        Wild(2);
        Server.Run("boss");
        SceneMonster? boss = null;
        Until(() => (boss = SceneNpcManager.getInstance().monsterObjDict.Values.FirstOrDefault(m => m.npcData?.baseId == oldHorn && m.isLoaded() && Away(m) < 8)) != null, "he is there");
        var home = boss!.GetGridPos();
        // He is left alone for 675 frames before anybody selects him, which shows that he doesn't
        // stray without a fight.
        Steps(15 * 45);
        Assert.Equal(home, boss.GetGridPos());
        World.getInstance().setSelectAvatar(boss, true);
        Press(KeyCode.D1);
        Until(() => boss.IsHaveState((int)StateDict.USTATE_BATTLETIME_NPC), "he fights", 10);
        Server.Run("hp 100000");
        Own.gotoPos(MapLoader.gridToPos3D(80, 120));
        int glides = 0;
        var last = boss.GetGridPos();
        Until(() =>
        {
            // A glide is a change of place since the last check while he neither walks nor
            // attacks. The condition of the wait does the counting, so it runs as often as the
            // wait looks.
            if (boss.GetGridPos() != last && !boss.isMoving() && !boss.isAttacking()) glides++;
            last = boss.GetGridPos();
            return !boss.IsHaveState((int)StateDict.USTATE_BATTLETIME_NPC);
        }, "he is at peace again", 60);
        Assert.InRange(glides, 0, 5);
        Assert.InRange(Vector2.Distance(home, boss.GetGridPos()), 0, 1.5f);
        // The pattern also fails on null: an owner must be there, with type 0.
        Assert.True(boss.objLockOwner is { type: 0 });
    }
}
