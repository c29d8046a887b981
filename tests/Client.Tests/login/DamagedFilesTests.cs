/*
 * Damages installed files and checks that the player is offered a repair instead of being stuck. A
 * file that fails on the way to the login leads to a box after which the installed folder is
 * emptied; one that fails later is replaced by the delivered copy. In both cases the game quits
 * once the box is confirmed. The last test makes sure that damage met during play raises no such
 * box at the next login.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Installed files that a disk, another program or a player has damaged.</summary>
public class DamagedFilesTests(BuiltContent content) : EnteringTest(content)
{
    /// <summary>
    /// The files as they come with the program: the source of the installed copies and the measure
    /// for a repaired one.
    /// </summary>
    readonly string delivered = Path.Combine(content.Program, "Android/firstPackage");

    [Theory]
    [InlineData("allPackage", false)]
    [InlineData("assets@resources@prefab@ui@base.ab", true)]
    [InlineData("assets@resources@prefab@ui@loginui.ab", false)]
    [InlineData("assets@resources@stream@binary.ab", true)]
    [InlineData("assets@resources@stream@json.ab", true)]
    [InlineData("lua.ab", true)]
    public void What_the_login_cannot_read_leads_to_the_repair(string file, bool halfThere)
    {
        var installed = Directory.CreateDirectory(Path.Combine(Folder, "persistent")).FullName;
        foreach (var path in Directory.GetFiles(delivered)) File.Copy(path, Path.Combine(installed, Path.GetFileName(path)));
        var damaged = Path.Combine(installed, file);
        // Cutting at 500 bytes leaves a file that exists but can't be read to its end. The other
        // cases take the file away altogether.
        if (halfThere) File.WriteAllBytes(damaged, File.ReadAllBytes(damaged)[..500]);
        else File.Delete(damaged);
        Downloads = true;
        Begin();
        Until(() => GameStateMgr.getInstance().m_gameCurState == GameSceneState.STATE_LOGIN);
        Downloads = false;
        // The box that came with the program stands in for the one that may be damaged.
        MessageBox? open = null;
        // Either box will do, but it has to be one that must be answered.
        Until(() => (open = Box ?? GameLogingUIMgr.getInstance().messageBoxInWEXOLogin.OrNull()) is { MustBeAnswered: true });
        Assert.Equal(Wording.Of(LaunchStop.Damaged), open!.Transform.Find("Text")!.GetComponent<Text>()!.Value);
        open.Transform.Find("OkBtn")!.GetComponent<Button>()!.Click();
        Assert.True(App.Quitting);
        // The repair clears the whole folder, not just the damaged file.
        Assert.Empty(Directory.GetFiles(installed));
    }

    /// <summary>
    /// Each file is paired with an account whose way into the game needs it.
    /// </summary>
    [Theory]
    [InlineData("assets@resources@prefab@ui@selectroleui.ab", "two")]
    [InlineData("assets@resources@prefab@ui@createrole.ab", "nina")]
    [InlineData("assets@resources@projectart@creatures@character@101.ab", "go")]
    [InlineData("town@harbour_town_ab.sab", "go")]
    [InlineData("town_other.ab", "go")]
    public void What_cannot_be_read_behind_the_login_is_repaired_there(string file, string account)
    {
        LaunchFromBundles();
        Steps(200);
        var installed = GameFileUtil.getPersistFilePath(file);
        // Written only after the launch, so the damage is met behind the login and not on the way
        // there.
        File.WriteAllText(installed, "nothing");
        Enter(account);
        Until(() => Box != null, "the player is told");
        Assert.Equal(Wording.Of("发现异常的场景资源,请点击确认进行修复"), Box!.Transform.Find("Text")!.GetComponent<Text>()!.Value);
        Click(Box.Transform, "OkBtn");
        Until(() => App.Quitting, "the game starts again");
        // Here the repair puts back the one file, byte for byte as delivered.
        Assert.Equal(File.ReadAllBytes(Path.Combine(delivered, file)), File.ReadAllBytes(installed));
    }

    [Fact]
    public void What_the_game_met_before_needs_no_repair_at_the_next_login()
    {
        LaunchFromBundles();
        Enter("go");
        UntilThere();
        var installed = GameFileUtil.getPersistFilePath("ring_other.ab");
        File.WriteAllText(installed, "nothing");
        // Makes sure that the file really can't be opened; otherwise the missing box below would
        // prove nothing.
        Assert.Null(BundleFile.Open(installed));
        MessageEventsMgr.getInstance().ReturnLogin(true);
        Until(() => UIManager.getInstance().IsShow(UINameDict.LoginUI), "the login opens");
        // Leaves time for a box to appear before its absence is checked.
        Steps(200);
        Assert.Null(Box);
    }
}
