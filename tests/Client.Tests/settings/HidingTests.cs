/*
 * Enters the game, changes what the settings hide and compares the avatars' visibility with their
 * kind. Two tests write shieldStr themselves and then send the event that makes avatars already in
 * the scene follow it; the other clicks the box on the settings page, the way a player would.
 * Settings and scene managers are singletons, so a test reads the state its own steps have
 * produced there.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>What the settings hide, and what stays.</summary>
public class HidingTests(BuiltContent content) : EnteringTest(content)
{
    [Fact]
    public void Hiding_monsters_leaves_people_herbs_and_chests()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run($"map {Field}");
        UntilThere(Field);
        Steps(40);
        var around = SceneNpcManager.getInstance().monsterObjDict.Values;
        Assert.Contains(around, one => one.npcCfg!.isMonster());
        Assert.Contains(around, one => !one.npcCfg!.isMonster());
        SettingDataBase.getInstance().shieldStr = "4";
        EventManager.getInstance().Send("SETTING_EVENT_HIDE_MONSTER");
        Assert.All(around, one => Assert.Equal(!one.npcCfg!.isMonster(), one.isVisible()));
    }

    [Fact]
    public void Players_hide_and_come_back_as_the_box_is_ticked()
    {
        Launch();
        Enter("go");
        UntilThere();
        // The query is deferred: Any, Count and All below look at the players anew, as visible as
        // they are at that moment.
        var others = ScenePlayerManager.getInstance().playerDict.Values.Where(player => !player.isMainRole());
        Until(() => others.Any(player => player.isVisible()), "others are there");
        int shown = others.Count(player => player.isVisible());
        const string box = "content/PlayersPage(Clone)/panel/players";
        UIManager.getInstance().ShowMainFrame(4, 2, 0);
        Until(() => Shows(Window("UIFrame"), box), "the page opens");
        Click(Window("UIFrame"), box);
        Assert.All(others, player => Assert.False(player.isVisible()));
        Click(Window("UIFrame"), box);
        Assert.Equal(shown, others.Count(player => player.isVisible()));
    }

    [Fact]
    public void A_king_hidden_with_the_players_comes_back_with_them()
    {
        Launch();
        SettingDataBase.getInstance().shieldStr = "1";
        Enter("go");
        UntilThere();
        Until(() => SceneNpcManager.getInstance().nineHumanNpcDic.Values.Any(one => one.IsImperialCityKing()), "the king stands there");
        // The text is a list of hidden numbers, so "0" still names number 0 but no longer the 1
        // that hid the players and the king.
        SettingDataBase.getInstance().shieldStr = "0";
        EventManager.getInstance().Send("SETTING_EVENT_HIDE_PLAYER");
        Assert.All(SceneNpcManager.getInstance().nineHumanNpcDic.Values, one => Assert.True(one.isVisible()));
    }
}
