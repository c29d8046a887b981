/*
 * Checks three rules of avatars without loading a model: how scripts add functions to a class of
 * avatars, which moves from the server are accepted, and which animation may replace another. The
 * tests set the shared state they need themselves, namely the script table on DataManager, the map
 * on GameMain and the ranks in AnimPriority.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>
/// Classes of one collection don't run side by side, which the singletons of the game require.
/// </summary>
[Collection("Game")]
public class AvatarRuleTests : GameTest
{
    sealed class Lizard : GameAvatar;

    [Fact]
    public void Scripts_extend_a_class_of_avatars()
    {
        using var lua = new LuaState();
        lua.ShowMarked(typeof(GameAvatar).Assembly);
        // The table handed out depends on the count of calls: the first has greet, the second has
        // late. So the order in which the two lizards ask matters below.
        DataManager.getInstance().luaDataManager = (LuaTableRef)lua.DoText("""
            made = 0
            return { luaSceneManager = { luaCreateGameAvatarFun = function(self, class, avatar)
                made = made + 1
                local table = { class = class, avatar = avatar }
                if made == 1 then table.greet = function(self, name) return self.class .. " greets " .. name end
                else table.late = function() return true end end
                return table
            end } }
            """)[0]!;
        var first = new Lizard();
        var second = new Lizard();
        Assert.Equal("Lizard greets you", first.tryCallLuaFunction("greet", "you")![0]);
        Assert.Same(first, first.expandData!["avatar"]);
        // The first avatar that asks decides for its class.
        Assert.Null(first.tryCallLuaFunction("late"));
        // Its own table does have late, but the class was found to lack it when the first lizard
        // asked.
        Assert.Null(second.tryCallLuaFunction("late"));
        first.Clear();
        Assert.Null(first.expandData);
        // The switch keeps new avatars from getting a table and also silences those that have one.
        AppConst.useLuaProxy = false;
        Assert.Null(new Lizard().expandData);
        Assert.Null(second.tryCallLuaFunction("greet", "you"));
    }

    [Theory]
    [InlineData(1, 1, 1, true)]
    [InlineData(99.5f, 49.5f, 100000, true)]
    [InlineData(0, 5, 220, false)]
    [InlineData(100, 5, 220, false)]
    [InlineData(5, 50, 220, false)]
    [InlineData(float.NaN, 5, 220, false)]
    [InlineData(5, 5, 0, false)]
    [InlineData(5, 5, 100001, false)]
    public void A_server_move_stays_on_the_map(float x, float y, float speed, bool possible)
    {
        var game = new SceneObject("game").AddComponent<GameMain>();
        // Without a map there are no bounds, and no move is possible.
        Assert.False(AvatarMoveBase.checkMoveCmd(x, y, speed, out _));
        game.currMapVo = new() { tileCol = 100, tileRow = 50 };
        // Both edges are excluded: on 100 by 50 tiles x = 99.5 passes, 0 and 100 don't. NaN fails
        // as well, and the speed must lie between 1 and 100000.
        Assert.Equal(possible, AvatarMoveBase.checkMoveCmd(x, y, speed, out _));
    }

    [Theory]
    [InlineData(LoopAnimationState.Loop_Hit, LoopAnimationState.Loop_Run, false)]
    [InlineData(LoopAnimationState.Loop_Run, LoopAnimationState.Loop_Hit, true)]
    [InlineData(LoopAnimationState.Loop_Idle, LoopAnimationState.Loop_Run, false)]
    [InlineData(LoopAnimationState.Loop_Hit, LoopAnimationState.Loop_Idle, true)]
    [InlineData(LoopAnimationState.Loop_Birth, LoopAnimationState.Loop_Birth, true)]
    [InlineData(LoopAnimationState.Loop_RideUp, LoopAnimationState.Loop_Die, false)]
    public void States_have_their_ranks(LoopAnimationState next, LoopAnimationState current, bool may)
    {
        AnimPriority.registerAnimPrioritys();
        // The wanted state comes first and the current one second: a run may break off a hit, but
        // a hit can't break off a run.
        Assert.Equal(may, AnimPriority.canPlayAnim(next, current));
    }
}
