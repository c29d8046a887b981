using Engine;
using Xunit;
using static Client.AutoAttackTarget.EAutoAttackState;

namespace Client.Tests;

/// <summary>The own player fights by itself among the slimes of the practice world.</summary>
public class AutoBattleTests(BuiltContent content) : EnteringTest(content)
{
    const string Camp = "map 101 96 140";

    IEnumerable<string> Errors => Complaints.Select(line => line.Text);

    int Casts => Server.Log.Frames.Count(frame => frame.FromClient && frame.Key == "13/4");
    int Kills => Server.Log.Frames.Count(frame => frame.Key == "13/9");
    int Taken => Server.Log.Frames.Count(frame => frame.Key == "4/21");

    void GoToCamp()
    {
        Launch();
        Enter("go");
        UntilThere();
        Assert.Equal("ok", Server.Run(Camp));
        UntilThere(Field);
    }

    [Fact]
    public void A_camp_is_cleared_for_minutes_and_what_falls_is_taken()
    {
        GoToCamp();
        Click(Window("AutoGatherUI"), "Button");
        int quiet = 0, longest = 0, kills = 0;
        for (int second = 0; second < 600; second++)
        {
            Steps(45);
            quiet = Kills > kills ? 0 : quiet + 1;
            if (quiet > longest) (longest) = quiet;
            kills = Kills;
            if (quiet > 30)
            {
                var w = World.getInstance();
                var t = w.curSelAvatar as SceneMonster;
                throw new($"second {second} kills {Kills} casts {Casts} taken {Taken}: state {Own.getAutoAttackState()} at {Own.GetGridPos()} hp {Own.roleVo!.hp} dead {Own.isDeath()} sel {t?.npcCfg?.name} {t?.npcData?.hp} {t?.GetGridPos()} lock {w.isSelectedLock()} moving {Own.isMoving()} clip {AniNameMgr.GetNameFromHash(Own.avatarAni!.getCurAniHasId())} next {SkillManager.getInstance().isCanDoNextAction()} can {StateManager.getInstance().canAttackOperator(false,0)} quick {MainPlayer.isQuickNearing()} skill {SkillManager.getInstance().getCanUseSkillId()} disabled {MainPlayer.IsMoveDisabled()} paths {Own.getWillPaths()?.Count} canpick {Own.isCanPickUp()} drop {DataManager.getInstance().isHaveDropItem} frames {string.Join(" ", Server.Log.Frames.TakeLast(40).Select(f => (f.FromClient ? ">" : "<") + f.Key))}");
            }
        }
        throw new($"kills {Kills} casts {Casts} taken {Taken} longest {longest} {string.Join("|", Errors)}");
    }
}
