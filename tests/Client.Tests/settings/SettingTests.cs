/*
 * Checks how the settings are loaded, changed, kept and applied. Calling setDefaultSeting stands
 * for the next start: it fills the singleton store from what was kept, and from configured values
 * where nothing usable is found. Most tests therefore change a value, spoil or replace the copy in
 * memory, load again and compare. Changes come from the store itself, from the pages of the
 * settings window and from the Lua scripts. The last test looks at the effect of playerNum on the
 * scene instead.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>
/// xUnit runs the tests of one collection one after another, which these need because they write to
/// process-wide singletons.
/// </summary>
[Collection("Game")]
public class SettingTests(BuiltContent content) : ScriptedWindowTest(content), IClassFixture<BuiltContent>
{
    static SettingDataBase Store => SettingDataBase.getInstance();

    [Fact]
    public void What_was_never_set_gets_the_configured_value_and_a_damaged_one_too()
    {
        // "many" is no number, so playerNum falls back to 30, while "25" is taken as it stands for
        // yinyueValue.
        Preferences.SetString("1_3", "many");
        Preferences.SetString("1_4", "25");
        Store.setDefaultSeting();
        Assert.Equal((2, 30, 25, 80, 1), (Store.frameQuialy, Store.playerNum, Store.yinyueValue, Store.yinxiaoValue, Store.autoPetSkill));
        // The load also writes back: the damaged "many" has been replaced by "30" under its key.
        Assert.Equal(("30", "1", "0"), (Preferences.GetString("1_3"), UIMiscUtils.GetString("2_6"), UIMiscUtils.GetString("2_4")));
    }

    /// <summary>
    /// The last case is split into "0", "", "33" and "x". The empty part and the letter are
    /// skipped, and 33 turns up as 1, as in a 32-bit mask, where a shift by 33 is one by 33 mod 32
    /// = 1.
    /// </summary>
    [Theory]
    [InlineData("1-4-6", "1 4 6")]
    [InlineData("", "")]
    [InlineData("0--33-x", "0 1")]
    public void Hidden_things_are_the_numbers_of_one_text(string text, string hidden)
    {
        Store.shieldStr = text;
        Assert.Equal(hidden, string.Join(' ', Enumerable.Range(0, 32).Where(Store.isShield)));
    }

    [Fact]
    public void The_pages_change_it_at_once_and_the_next_start_finds_it()
    {
        Store.setDefaultSeting();
        ui.ShowMainFrame(4, 0, 0);
        Steps(3);
        Node("UIFrame", "content/SoundPage(Clone)/panel/music/slider").GetComponent<Slider>()!.Value = 15;
        Node("UIFrame", "content/SoundPage(Clone)/panel/silent").GetComponent<Toggle>()!.On = true;
        ((UIFrame)ui.getUICountollerBase("UIFrame")!).selecteTable(1);
        Steps(2);
        Node("UIFrame", "content/PicturePage(Clone)/panel/quality/level3").GetComponent<Toggle>()!.On = true;
        World.getInstance().onMapLoadFinish();
        ((UIFrame)ui.getUICountollerBase("UIFrame")!).selecteTable(2);
        Steps(2);
        Node("UIFrame", "content/PlayersPage(Clone)/panel/pets").GetComponent<Toggle>()!.On = true;
        Assert.Equal((15, 3, true), (Store.yinyueValue, Store.frameQuialy, Store.isShield(6)));
        Assert.False(World.getInstance().petListTransPet!.Owner.Active);
        ((UIFrame)ui.getUICountollerBase("UIFrame")!).selecteTable(3);
        Steps(2);
        foreach (string choice in (string[])["stay", "melt", "rage"]) Node("UIFrame", $"content/FightingPage(Clone)/panel/{choice}").GetComponent<Toggle>()!.On = true;
        Node("UIFrame", "content/FightingPage(Clone)/panel/kind2").GetComponent<Toggle>()!.On = false;

        (Store.yinyueValue, Store.shieldStr, Store.autoAttackRangType, Store.autoCollectStr) = (1, "", 0, "");
        // The line above spoils four values in memory without touching what was kept, so the 15
        // and the hidden 6 checked below can come from nowhere but the load.
        EngineConfig.setEngineProfile(2);
        Store.setDefaultSeting();
        Assert.Equal((15, 3, true), (Store.yinyueValue, Store.frameQuialy, Store.isShield(6)));
        // The three toggles switched on come back as 1, and kind2, switched off, is missing as the
        // 2 between 1 and 3.
        Assert.Equal((1, 1, 1, "0-1-3-4-5"), (Store.autoAttackRangType, Store.autoRonglian, Store.autoShiShen, Store.autoCollectStr));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Whatever_the_scripts_keep_is_loaded_at_the_next_start()
    {
        var script = File.ReadAllText(Repository.At("content/lua/Data/settings.lua"));
        // Picks the names to which the script gives a key, a quoted digit, underscore and digits.
        // A setting added there in this form is tested without a change here.
        var kept = Regex.Matches(script, "(\\w+) = \"\\d_\\d+\"").Select(match => match.Groups[1].Value).ToList();
        Assert.Contains("playerNum", kept);
        foreach (string name in kept)
        {
            // Single throws if the store has no public member of that name, so a setting known to
            // the scripts alone fails here.
            var property = typeof(SettingDataBase).GetMember(name).Single();
            object? Now() => property is PropertyInfo p ? p.GetValue(Store) : ((FieldInfo)property).GetValue(Store);
            void Set(object value) { if (property is PropertyInfo p) p.SetValue(Store, value); else ((FieldInfo)property).SetValue(Store, value); }
            bool isText = Now() is not int;
            new ScriptManager("settingManager").Call("set", name, isText ? "0-3" : 1);
            // Clears the value in C# after the script has kept it; otherwise the check could pass
            // without anything being loaded.
            Set(isText ? "" : 0);
            Store.setDefaultSeting();
            // The name is compared with itself so that a failure tells which setting it was.
            Assert.Equal((name, isText ? "0-3" : 1), (name, Now()));
        }
    }

    [Fact]
    public void A_picture_that_was_lowered_stays_so_until_the_next_start()
    {
        Store.setDefaultSeting();
        Store.frameQuialy = 1;
        // Lowering changes the current value to 3 but leaves the kept "1", whereas an assignment
        // to frameQuialy is kept. So the reload holds on to 3 until 2 is assigned, which ends the
        // lowering and survives the next load.
        Store.LowerQuality(3);
        Assert.Equal(3, Store.frameQuialy);
        // The own data change, and with them all settings are loaded anew.
        Store.setDefaultSeting();
        Assert.Equal((3, "1"), (Store.frameQuialy, UIMiscUtils.GetStringByNoUserID("1_1")));
        Store.frameQuialy = 2;
        Store.setDefaultSeting();
        Assert.Equal(2, Store.frameQuialy);
    }

    [Fact]
    public void The_most_important_players_are_shown_and_few_while_the_device_is_slow()
    {
        var players = ScenePlayerManager.getInstance();
        // Ids and levels both run from 1 to 8, so the ids listed by Shown can be read as levels: a
        // limit of 6 leaves 3 to 8.
        for (ushort i = 1; i <= 8; i++) players.AddPlayer(new() { tempID = i, type = 1, level = i, x = 10, y = 10 }, false);
        // The true rate is the machine's.
        EngineConfig.fpsCount.f_updateInternal = float.MaxValue;
        (EngineConfig.fpsCount.f_Fps, EngineConfig.fpsCount.averageFps) = (40, 40);
        Store.playerNum = 6;
        Assert.Equal("3 4 5 6 7 8", Shown());
        (EngineConfig.fpsCount.f_Fps, EngineConfig.fpsCount.averageFps) = (15, 15);
        // At 15 frames one place fewer is granted, 5 instead of 6, and the lowest level shown, 3,
        // goes. The recovery below is left to the running game instead of a call.
        Store.refreshPlayerVisable();
        Assert.Equal("4 5 6 7 8", Shown());
        (EngineConfig.fpsCount.f_Fps, EngineConfig.fpsCount.averageFps) = (40, 40);
        Steps(160);
        // The counter is static and outlives the test, so its interval is put back before an
        // assertion can end the method.
        EngineConfig.fpsCount.f_updateInternal = 0.5f;
        Assert.Equal("3 4 5 6 7 8", Shown());

        string Shown() => string.Join(' ', players.playerDict.Values.Where(p => p.isVisible()).Select(p => p.tempId).Order());
    }
}
