/*
 * Checks the loading screen: the counting percentage, the progress text and the dungeon doors.
 * PercentInfo moves towards its target with each Update; LoadingManager turns that into a line and
 * a bar, and DungeonLoading uses one to decide when its doors part. Open sets the game state and
 * builds the screen from its snippet under a new canvas.
 */
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class LoadingTests : WindowTest
{
    static GameStateMgr states => GameStateMgr.getInstance();

    LoadingManager Open(GameSceneState state)
    {
        states.m_gameCurState = state;
        var canvas = new SceneObject("Canvas");
        canvas.AddComponent<Canvas>();
        var screen = Assets.Find<ObjectTemplate>("Assets/Snippets/Loading")!.Create(canvas.Transform);
        return screen.GetOrAdd<LoadingManager>();
    }

    /// <summary>
    /// The step is the target divided by the frames, as a whole number and at least 1: 60 in 5
    /// gives 12, 100 in 40 gives 2, and 3 in 0 frames gives 1. It stops at the target.
    /// </summary>
    [Theory]
    [InlineData(60, 5, new[] { 12, 24, 36, 48, 60, 60 })]
    [InlineData(3, 0, new[] { 1, 2, 3, 3 })]
    [InlineData(100, 40, new[] { 2, 4, 6 })]
    public void A_percentage_counts_up(int to, int frames, int[] shown)
    {
        var percent = new PercentInfo();
        percent.setPercenge(to, frames, 0, 0, 0, 0);
        // Each expected number costs one Update, so the length of the array is the number of
        // frames played.
        Assert.Equal(shown, shown.Select(_ =>
        {
            percent.Update();
            return percent.showPercentage;
        }));
        // A target of 0 resets at once instead of counting down, and clears minPercent too.
        percent.minPercent = 1;
        percent.setPercenge(0, 5, 0, 0, 0, 0);
        percent.Update();
        Assert.Equal((0, 0), (percent.showPercentage, percent.minPercent));
    }

    [Fact]
    public void The_screen_shows_progress_and_goes_at_the_end()
    {
        Record(UIEvent.SCENE_LOADINGUISTATRT, UIEvent.SCENE_LOADINGUIFINISH);
        var screen = Open(GameSceneState.STATE_LOGIN);
        var line = screen.Transform.Find("normalLoadIng/jindu")!.GetComponent<Text>()!;
        screen.Show();
        screen.setLoadingInfo("Loading");
        screen.setPercenge(50, 1);
        Steps(1);
        Assert.Equal((true, 50, "Loading【50%】"), (screen.isProgressShowing(), screen.getCurLoadPercent(), line.Value));
        // Showing a visible screen again neither resets the percentage nor sends a second start
        // event.
        screen.Show();
        Assert.Equal(50, screen.getCurLoadPercent());
        // Sizes are given in bytes, so 1 << 20 reads 1.00M. The line then shows 1.00% and not the
        // target 40.
        screen.setPercenge(40, 1, false, 0, 5, 1 << 20, 3 << 20);
        Steps(1);
        Assert.Equal("Loading1.00%【0/5】【1.00/3.00M】", line.Value);
        Assert.Equal(1, screen.Transform.Find("normalLoadIng/UIProgressbar")!.GetComponent<UIProgressbar>()!.Percentage);
        // Reaching 100 closes the progress and sends the finish event.
        screen.setPercenge(100, 1);
        Steps(1);
        Assert.False(screen.isProgressShowing());
        // Once progress is switched off, Show has no effect, so the events below contain just one
        // start.
        screen.setProgressActive(false);
        screen.Show();
        Assert.False(screen.isShow());
        Assert.Equal([UIEvent.SCENE_LOADINGUISTATRT + " ", UIEvent.SCENE_LOADINGUIFINISH + " "], Events);
    }

    [Fact]
    public void A_dungeon_opens_like_doors()
    {
        var screen = Open(GameSceneState.STATE_GAME);
        var root = screen.Transform.Find("dungeonLoading")!;
        var left = root.Find("leftMove")!;
        var start = left.LocalPosition.X;
        var doors = new DungeonLoading(screen, root.Owner);
        doors.Show();
        // A target of 100 in one frame lets the single Update below start the opening.
        doors.percentInfo.setPercenge(100, 1, 0, 0, 0, 0);
        doors.Update();
        Steps(30);
        Assert.True(root.Owner.Active);
        // After 30 frames the left door is on its way and the root still visible; 40 more frames
        // end the movement and hide it.
        Assert.InRange(left.LocalPosition.X, start - 100, start - 1);
        Steps(40);
        Assert.False(root.Owner.Active);
        doors.Show();
        // Showing it again must put the door back, or the next opening would begin from where the
        // last one ended.
        Assert.Equal(start, left.LocalPosition.X);
    }
}
