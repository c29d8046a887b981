/*
 * Tests parts of the running game one by one: the loop that updates managers, the time scale, the
 * limit for a stay in the background, the bonus for weak players, the loading bar and the start
 * options. Where time matters, a test makes a GameMain with Start and moves it with Steps, given a
 * number of frames and often their length. Nothing waits for real time, so the numbers chosen lie
 * just before and just after a limit.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The central object, its states and its frame.</summary>
[Collection("Game")]
public class GameTests : GameTest
{
    static GameMain Start() => new SceneObject("game").AddComponent<GameMain>();

    sealed class Manager(float space, bool broken = false) : IUpdate
    {
        public int Updates;
        public float GetSpace() => space;

        public void Update()
        {
            // Counted before the throw, so the failing update is in the count too, and later
            // updates succeed.
            Updates++;
            if (broken && Updates == 1) throw new InvalidOperationException("broken manager");
        }
    }

    [Fact]
    public void A_failing_manager_stops_no_other()
    {
        var loop = new GameLoopManager();
        Manager failing = new(0, true), every = new(0), slow = new(0.1f), slowToo = new(0.25f);
        // Twenty ticks of 0.05 make one second. A space of 0 means every tick, 0.1 every second
        // one and 0.25 every fifth, hence 20, 10 and 4. The manager that throws at its first tick
        // is still called at the other 19.
        for (var i = 0; i < 20; i++) loop.Tick([failing, every, slow, slowToo], 0.05f);
        Assert.Equal((20, 20, 10, 4), (failing.Updates, every.Updates, slow.Updates, slowToo.Updates));
        Assert.Contains("broken manager", Assert.Single(Complaints).Text);
    }

    [Fact]
    public void A_slowed_game_returns_to_normal_speed()
    {
        var game = Start();
        Steps(1);
        game.ChangeTimeScale(0.5f);
        // 19.5 seconds leave the game slowed, and one more second takes it past the limit. The
        // stop with scale 0 below ends between 9.5 and 10.5 seconds, and a scale above 1 is still
        // there after 30.
        Steps(195, 0.1f);
        Assert.Equal(0.5f, GameTime.Scale);
        Steps(10, 0.1f);
        Assert.Equal((1, 0.05f), (GameTime.Scale, GameTime.FixedStep));

        game.ChangeTimeScale(0);
        Steps(95, 0.1f);
        Assert.Equal(0, GameTime.Scale);
        Steps(10, 0.1f);
        Assert.Equal(1, GameTime.Scale);

        game.ChangeTimeScale(2);
        Steps(300, 0.1f);
        Assert.Equal(2, GameTime.Scale);
    }

    [Theory]
    [InlineData(590, false)]
    [InlineData(640, true)]
    public void A_long_stay_in_the_background_ends_the_session(int seconds, bool ends)
    {
        var game = Start();
        var ended = false;
        EventManager.getInstance().Add(GameEvent.GAME_RUN_BACKGROUND_OUTTIME, (_, _) => ended = true);
        Steps(1);
        game.onSetRunBackgroundState(true);
        Steps(seconds, 1);
        Assert.Equal(ends, ended);
        Assert.Equal(ends, game.isRunBackgroundOutTime);
    }

    [Theory]
    [InlineData((ushort)110, 150, "80%")]
    [InlineData((ushort)110, 151, "83%")]
    [InlineData((ushort)110, 195, "225%")]
    [InlineData((ushort)110, 205, "250%")]
    [InlineData((ushort)110, 100, "0%")]
    [InlineData((ushort)109, 150, "0%")]
    public void Weak_players_learn_faster(ushort level, uint world, string bonus)
    {
        var game = Start();
        game.m_SelfPlayer.setRoleLevel(level);
        game.worldLv = world;
        // At level 110 a world level 40 higher gives 80% and one 41 higher 83%. Level 109 gets
        // nothing in the same world, nor does a player whose world is below him.
        Assert.Equal(bonus, game.getWorldAddPersent());
    }

    [Theory]
    [InlineData(0.5f, 38)]
    [InlineData(1, 67)]
    public void Loading_fills_the_bar_by_phases(float progress, int percent) => Assert.Equal(percent, LoginLoadPercent.getSceneAb(progress));

    [Fact]
    public void Start_options_are_read_and_wrong_ones_refused()
    {
        var options = StartOptions.Parse(["--edition", "hall", "token=1", "--after", "2.5", "--route", "a:1=b:2", "--route", "c:1=d:2", "--headless"]);
        Assert.Equal(("hall", 2.5f, 2, true, false), (options.Edition, options.After, options.Routes.Count, options.Headless, options.Developer));
        // The message has to name the word that was refused, without its dashes.
        foreach (var wrong in (string[][])[["--edition", "other"], ["--route"], ["--what"], ["word"], ["--after", "soon"]])
            Assert.Contains(wrong[0].TrimStart('-'), Assert.Throws<FormatException>(() => StartOptions.Parse(wrong)).Message);
    }
}
