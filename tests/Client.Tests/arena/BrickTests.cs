/*
 * Plays the brick task against a server: take a brick, use or put down its skills, and deliver it.
 * Commands to the server set the scene, input goes through keys and buttons, and Until waits for
 * the answer, since results come some frames later. The tests judge by the server's frame log, the
 * windows shown and the player's record.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>A brick takes both hands: until it is delivered or put down, the player has the skills that the scripts name.</summary>
public class BrickTests(BuiltContent content) : EnteringTest(content)
{
    const uint Mason = 1008, Builder = 1009;

    int Speeches => Server.Log.Frames.Count(frame => frame.Key == "5/99");
    static bool Carries => Own.moveBrickState;

    /// <summary>
    /// Moves next to the npc and waits until the client knows it, because the walk needs its
    /// position. Talking begins after the walk, so callers wait for the effect themselves.
    /// </summary>
    void Visit(uint npc, string beside)
    {
        Transfer(beside);
        Until(() => AutoFindTarget.getTargetNpc(npc) != null, "somebody is there");
        Own.MoveToTarget(AutoMoveVo.getAutoMoveTo(AutoMoveType.MOVE_TYPE_BY_NPCID, AutoFindTarget.getTargetNpc(npc)!.getPos(), npc), "test");
    }

    [Fact]
    public void A_shove_throws_back_whoever_stands_near()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("map 101 120 110");
        UntilThere(101);
        Server.Run("state add 145");
        Until(() => UIManager.getInstance().IsShow(UINameDict.MoveRoBrickSkillControl), "the player has a brick");
        Server.Run("spawn 2001 1 122 110");
        SceneMonster? slime = null;
        // The slime has to be the one just spawned, within one cell of 122, 110, and loaded, or
        // the push would have no visible target.
        Until(() => (slime = SceneNpcManager.getInstance().monsterObjDict.Values.FirstOrDefault(near => near.npcCfg?.npcId == 2001 && Vector2.Distance(near.GetGridPos(), new(122, 110)) < 1)) is { } made && made.isLoaded(), "a slime is there");
        Input.FeedKey(KeyCode.D1, true);
        Steps(2);
        Input.FeedKey(KeyCode.D1, false);
        Until(() => Server.Log.Frames.Any(f => f.Key == "6/4"), "it is pushed", 3);
        Steps(30);
        // The slime stood at 122 with the player at 120, so it was pushed 2 to 4 cells away from
        // the player.
        Assert.InRange(slime!.GetGridPos().X, 124, 126);
    }

    [Fact]
    public void A_brick_is_taken_put_down_and_delivered_for_money()
    {
        Launch();
        Enter("go");
        UntilThere();
        Complaints.Clear();
        // The first round uses the skills and puts the brick down; the second stops after taking
        // one, so that there is something to deliver.
        for (int go = 0; go < 2; go++)
        {
            Visit(Mason, "66 66");
            Until(() => Carries && UIManager.getInstance().IsShow(UINameDict.MoveRoBrickSkillControl), "the mason gives a brick");
            Assert.False(UIManager.getInstance().IsShow(UINameDict.SkillControl));
            Until(() => Own.getTransformForPos()!.Owner.FindAllBelow<MeshRenderer>().Any(part => part.Transform.Parent?.Name.StartsWith("bricks", StringComparison.Ordinal) == true), "one sees what the player carries");
            if (go > 0) continue;
            var bar = Window(UINameDict.MoveRoBrickSkillControl);
            Click(bar, "BtnGroup/Attack2");
            Until(() => Server.Log.Frames.Any(f => !f.FromClient && f.Key == "13/4"), "its skills work");
            Click(bar, "gvieUpBtn");
            Click(Box!.Transform, "OkBtn");
            Until(() => !Carries && UIManager.getInstance().IsShow(UINameDict.SkillControl), "it is put down");
        }
        uint money = Own.mainData!.bindMoney;
        Visit(Builder, "98 156");
        Until(() => !Carries && Own.mainData!.bindMoney > money, "the builder pays");
        Assert.True(UIManager.getInstance().IsShow(UINameDict.SkillControl));
        // Without a brick the builder pays nothing but speaks, so a rise in the number of speeches
        // is the sign to wait for.
        int said = Speeches;
        Visit(Builder, "98 156");
        Until(() => Speeches > said, "the builder says what she wants");
        Assert.Empty(Complaints);
    }
}
