using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Installed files that a disk, another program or a player has damaged.</summary>
public class DamagedFilesTests(BuiltContent content) : EnteringTest(content)
{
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
        if (halfThere) File.WriteAllBytes(damaged, File.ReadAllBytes(damaged)[..500]);
        else File.Delete(damaged);
        Downloads = true;
        Begin();
        Until(() => GameStateMgr.getInstance().m_gameCurState == GameSceneState.STATE_LOGIN);
        Downloads = false;
        // The box that came with the program stands in for the one that may be damaged.
        MessageBox? open = null;
        Until(() => (open = Box ?? GameLogingUIMgr.getInstance().messageBoxInWEXOLogin.OrNull()) is { MustBeAnswered: true });
        Assert.Equal(Wording.Of(LaunchStop.Damaged), open!.Transform.Find("Text")!.GetComponent<Text>()!.Value);
        open.Transform.Find("OkBtn")!.GetComponent<Button>()!.Click();
        Assert.True(App.Quitting);
        Assert.Empty(Directory.GetFiles(installed));
    }
}
