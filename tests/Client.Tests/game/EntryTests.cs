using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The road into the world and back, when something beside it goes wrong.</summary>
public class EntryTests(BuiltContent content) : EnteringTest(content)
{
    [Fact]
    public void Failing_scripts_keep_nobody_out()
    {
        Launch();
        string[] moments = ["SetGameSceneState", "StartEnterGame", "ClearSceneData", "OnOpenDefaultWindow", "EnterGame", "EnterLogin", "rest"];
        var failing = GameLuaClient.GetMainLuaState()!.DoText("return function() error('broken') end")[0];
        DataManager.getInstance().getLuaManager("sceneMapDropManager")!["Clear"] = failing;
        DataManager.getInstance().getLuaManager("luaStateManager")!["processStateEffect"] = failing;
        foreach (var moment in moments)
            (moment == "OnOpenDefaultWindow" ? UIManager.getInstance().luaUIManager : DataManager.getInstance().luaDataManager)![moment] = failing;
        Enter("go");
        UntilThere();
        MessageEventsMgr.getInstance().ReturnLogin(true);
        Until(() => UIManager.getInstance().IsShow(UINameDict.LoginUI), "the login is back");
        Enter("go");
        UntilThere();
        foreach (var moment in moments) Assert.Contains(Complaints, line => line.Text.StartsWith(moment + " of the scripts"));
    }
}
