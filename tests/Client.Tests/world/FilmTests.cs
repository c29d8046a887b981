/*
 * Walks a player to the storyteller three times and ends the film in three ways: by a press, by
 * itself and by a change of map. Listen brings the film on and checks that everything named in
 * Shown is hidden; GivenBack waits until all of it is visible again. Both also check that the
 * camera's following is switched off and on. The three rounds run in one test and one session, so
 * each starts from what the one before gave back.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>A story told on the map hides whoever and whatever doesn't belong to it, and gives it back however it ends.</summary>
public class FilmTests(BuiltContent content) : EnteringTest(content)
{
    /// <summary>
    /// The id by which the storyteller is both looked for and walked to.
    /// </summary>
    const uint Storyteller = 1010;

    static UIManager Ui => UIManager.getInstance();

    /// <summary>Other players, people, monsters, names, the player's own picture, the market.</summary>
    static bool[] Shown() =>
    [
        .. new[] { World.getInstance().playerListTransform, World.getInstance().otherNpcListTransform, World.getInstance().monsterNpcListTransform }.Select(t => t!.Owner.ActiveInScene),
        .. new[] { UICanvasType.SceneCanvas, UICanvasType.StaticCanvas, UICanvasType.StaticCanvasTop }.Select(c => Ui.GetParentTransform((int)c)!.Owner.ActiveInScene),
        SceneObject.Find("stall_1", true)!.ActiveInScene,
    ];

    void Listen()
    {
        // After a transfer the people of the place take a while to appear. The position below can
        // be read only once the storyteller is found.
        Until(() => AutoFindTarget.getTargetNpc(Storyteller) != null, "the storyteller is there");
        Own.MoveToTarget(AutoMoveVo.getAutoMoveTo(AutoMoveType.MOVE_TYPE_BY_NPCID, AutoFindTarget.getTargetNpc(Storyteller)!.getPos(), Storyteller), "test");
        Until(() => Ui.IsShow("Film"), "the story begins");
        Assert.DoesNotContain(true, Shown());
        Assert.False(CameraManager.getInstance().GetCameraFollowTargetCom()!.Enabled);
    }

    void GivenBack(string how)
    {
        // The film closing and the things coming back needn't fall in the same frame, so they are
        // waited for together.
        Until(() => !Ui.IsShow("Film") && Shown().All(shown => shown), how);
        Assert.False(World.getInstance().isPlayMovie);
        Assert.True(CameraManager.getInstance().GetCameraFollowTargetCom()!.Enabled);
    }

    [Fact]
    public void All_that_a_story_hides_comes_back()
    {
        Launch();
        Enter("go");
        UntilThere();
        Transfer("99 180");
        // Only complaints from here on count, not those of launching and entering.
        Complaints.Clear();
        Listen();
        // Something is dropped while the film hides the map. It must not be lost: after the film
        // it has to lie within 50 of the player.
        Server.Run("@Bo drop 1001");
        Steps(45);
        Click(Window("Film"), "all");
        GivenBack("a press ends it");
        Until(() => World.getInstance().mapPropListTransform!.Children.Any(thing => Vector3.Distance(thing.Position, Own.getPos()) < 50), "what fell meanwhile lies there", 5);
        Transfer("101 180");
        Listen();
        // Nothing is pressed this time, so the film has to run to its end.
        GivenBack("it ends by itself");
        Transfer("100 181");
        Listen();
        // The map changes under the running film. On arrival the film must be over and the flag
        // cleared, with no press and no natural end to do it.
        Server.Run("map 101 141 128");
        UntilThere(101);
        Assert.False(Ui.IsShow("Film") || World.getInstance().isPlayMovie);
        Assert.True(World.getInstance().otherNpcListTransform!.Owner.ActiveInScene && Ui.GetParentTransform((int)UICanvasType.StaticCanvas)!.Owner.ActiveInScene);
        Assert.Empty(Complaints);
    }
}
