/*
 * Tests the central DataManager: return to login, its link to the Lua scripts, fatigue, debug
 * switches, equipment ids and attribute texts. Script gives the store a Lua manager whose
 * functions note their calls in a global list, and Calls reads that list and empties it, so each
 * reading covers only what came since the last. Lua state and static switches outlive a test and
 * are put back in Dispose.
 */
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class DataManagerTests : GameTest
{
    // Not a field: it would be filled before the base clears what the test before left.
    static DataManager store => DataManager.getInstance();
    LuaState? lua;

    /// <summary>
    /// The switches are static, so a test that changes one relies on this to restore the value that
    /// the others expect.
    /// </summary>
    public override void Dispose()
    {
        lua?.Dispose();
        AppConst.useLuaDelayLoadCfg = true;
        DataManager.setDisableMessage("");
        DataManager.ClearDebugLog();
        base.Dispose();
    }

    /// <summary>A script data manager that notes in "calls" what it is told.</summary>
    void Script(string text)
    {
        lua = new LuaState();
        lua.ShowMarked(typeof(DataManager).Assembly);
        // The given text runs after the noting functions are made and before manager is returned,
        // so it can add to them or replace them. Both calls and manager are Lua globals, so later
        // chunks can change them too. A note is the name followed by the argument, if there is
        // one: SetGameSceneState with 2 gives "SetGameSceneState2".
        store.luaDataManager = (LuaTableRef)lua.DoText("""
            calls = {}
            local function note(name) return function(self, argument) calls[#calls + 1] = argument == nil and name or name .. tostring(argument) end end
            manager = {}
            for _, name in ipairs({"onLoadLuaConfig", "StartEnterGame", "EnterGame", "EnterLogin", "ReEnterGame", "SetGameSceneState"}) do manager[name] = note(name) end
            """ + "\n" + text + "\nreturn manager")[0]!;
    }

    string Calls() => (string)lua!.DoText("local all = table.concat(calls, ' ') calls = {} return all")[0]!;

    sealed class Forgetful(Action clear) : IGameDataManager
    {
        public void onClearGameData() => clear();
    }

    [Fact]
    public void The_return_to_login_clears_every_manager_once()
    {
        int cleared = 0, announced = 0;
        var last = new Forgetful(() => cleared++);
        // Stands first in the list so that its exception would keep the next manager from being
        // cleared if it were not caught.
        store.addGameDataManager(new Forgetful(() => throw new InvalidOperationException("broken")));
        store.addGameDataManager(last);
        store.addGameDataManager(last);
        // Counts the announcement and returns false each time, as the counter is never below zero.
        EventManager.getInstance().Add("SceneLoadingStateChange", (_, _) => ++announced < 0);
        store.addOpenFunction(5);
        store.setFatigueValue(3, 7);
        store.m_isSceneLoading = false;
        (store.onLineEnterLv, store.m_isNewCreatePlay) = (30, true);

        store.enterLogin();

        Assert.Equal((0u, false), (store.onLineEnterLv, store.m_isNewCreatePlay));
        // Adding last twice still clears it once. The two announcements are counted from the
        // assignment of m_isSceneLoading onwards.
        Assert.Equal((1, 2), (cleared, announced));
        // Function 0 is open without having been added, and the clearing does not change that.
        Assert.Equal((false, true, 0), (store.isFunctionOpen(5), store.isFunctionOpen(0), store.getFatigueValue(3)));
        Assert.Contains(Complaints, line => line.Text.Contains("broken"));
    }

    [Fact]
    public void The_scripts_learn_how_far_the_game_is()
    {
        // No script manager exists yet. The login is remembered and told to the scripts later,
        // after StartEnterGame, and repeated calls of startEnterGame give only one note.
        store.startEnterGame();
        store.enterLogin();
        Script("");
        store.clearInitLuaDataManager();
        store.setSceneState(2);
        store.startEnterGame();
        store.startEnterGame();
        store.onTransferZone();
        Assert.Equal("onLoadLuaConfigtrue SetGameSceneState2 StartEnterGame EnterLogin ReEnterGame", Calls());
        // Without the delayed load clearInitLuaDataManager tells the scripts nothing, and
        // enterLogin is passed on directly.
        AppConst.useLuaDelayLoadCfg = false;
        store.clearInitLuaDataManager();
        store.enterLogin();
        Assert.Equal("EnterLogin", Calls());
    }

    [Fact]
    public void Features_ask_the_scripts()
    {
        Assert.False(store.hasCharge());
        Script("""
            manager.rechargeFirstManager = { yes = true, hasChargeCSharp = function(self) return self.yes end }
            manager.nobilityManager = { getTitleName = function(self, level) return "Duke " .. level end }
            manager.teamManager = { CheckKuaFuTimeLimit = function() return 5 end }
            manager.wrong = 5
            """);
        Assert.True(store.hasCharge());
        lua!.DoText("manager.rechargeFirstManager = { hasChargeCSharp = function() error('broken') end }");
        // A script error counts as no, and the replaced manager is seen at once.
        Assert.False(store.hasCharge());
        Assert.Equal("Duke 3", store.getNobilityName(3));
        Assert.Equal(["Duke 4"], store.CallLuaDataManagerFunction("nobilityManager", "getTitleName", (object)4));
        lua.DoText("manager.nobilityManager = { getTitleName = function() return 'Earl' end }");
        // This way of calling remembers the function it found, so the replacement takes effect
        // only after clearLuaCache.
        Assert.Equal(["Duke 4"], store.CallLuaDataManagerFunction("nobilityManager", "getTitleName", (object)4));
        store.clearLuaCache();
        Assert.Equal(["Earl"], store.CallLuaDataManagerFunction("nobilityManager", "getTitleName", (object)4));
        // The script answers with the number 5, which gives false here.
        Assert.False(store.teamKuaFuIsOpen());
        // The cast makes null a single argument instead of a missing array. A manager that is no
        // table throws, while an unknown one just gives null.
        Assert.Throws<InvalidCastException>(() => store.CallLuaDataManagerFunction("wrong", "any", (object?)null));
        Assert.Null(store.CallLuaDataManagerFunction("nobody", "any", (object?)null));
        Assert.Null(store.CallLuaDataManagerFunction("nobody", "any", Array.Empty<object?>()));
        Assert.Null(store.getLuaManager("late"));
        lua.DoText("manager.late = {}");
        // A failed lookup is remembered too, so a manager added later stays unseen.
        Assert.Null(store.getLuaManager("late"));
    }

    [Fact]
    public void Scripts_read_the_tails_of_records()
    {
        Script("""
            function manager.unserialize_t_MapUserSculpt(self, buffer, old)
              local n = buffer:readInt32()
              if n > 0 then return { n = n } end
              return nil
            end
            """);
        var record = new t_MapUserSculpt();
        // Room for three integers of four bytes, one for each reading below; the position is reset
        // so that reading starts at the first.
        var buffer = new BytesBuffer(12);
        buffer.writeInt32(7);
        buffer.writeInt32(0);
        buffer.writeInt32(8);
        buffer.resetPosition();

        store.VariableVoUnserialize(record, buffer);
        var first = (LuaTableRef)record.expandData!;
        // Reads the 0, for which the script returns nil, and the record keeps its table. The third
        // reading gives a new table with 8, and the old one is released.
        store.VariableVoUnserialize(record, buffer);
        Assert.Same(first, record.expandData);
        store.VariableVoUnserialize(record, buffer);
        Assert.Equal((8, true), (((LuaTableRef)record.expandData!).Get<int>("n"), first.Released));
    }

    [Fact]
    public void Fatigue_is_announced_on_change()
    {
        List<(string, object?)> sent = [];
        EventManager.getInstance().Add("FatigueChange3", (name, value) => { sent.Add((name, value)); return false; });
        // The value is 0 already, so nothing is sent; of the two calls with 5 only the first is a
        // change.
        store.setFatigueValue(3, 0);
        store.setFatigueValue(3, 5);
        store.setFatigueValue(3, 5);
        Assert.Equal([("FatigueChange3", (object?)5)], sent);
    }

    [Fact]
    public void Commands_can_be_switched_off_for_measuring()
    {
        // Empty and unreadable entries are skipped and do not become command 0, a repeated number
        // does no harm, and the blank before 7 is ignored.
        DataManager.setDisableMessage("12,,x,12, 7");
        Assert.Equal((true, true, false), (DataManager.HasDisableState(12), DataManager.HasDisableState(7), DataManager.HasDisableState(0)));
        DataManager.SetDebugFpsMark(2);
        // The mark 2 has bit 1 set. A C# int shift takes its count modulo 32, so 33 meets the same
        // bit as 1.
        Assert.Equal((true, true, false), (DataManager.CheckFpsDebug(1), DataManager.CheckFpsDebug(33), DataManager.CheckFpsDebug(0)));
        DataManager.SetDebugFpsMark(0);
    }

    /// <summary>
    /// The id is type, job, two digits of position, two of rank and one of quality: 1, 2, 08, 03
    /// and 10 give 1208030, a quality of 10 being written as 0. The job digit is 0 for type 2, and
    /// in the cases with job 5 or position 2.
    /// </summary>
    [Fact]
    public void Equipment_ids_follow_from_their_parts()
    {
        (int type, int job, int pos, int rank, int quality, uint id)[] cases =
        [
            (1, 2, 8, 3, 10, 1208030), (1, 3, 1, 0, 4, 1301004), (2, 3, 1, 0, 4, 2001004), (1, 5, 8, 0, 1, 1008001), (1, 3, 2, 1, 1, 1002011),
        ];
        foreach (var (type, job, pos, rank, quality, id) in cases) Assert.Equal(id, DataManager.GetBuildEquipID(type, job, pos, rank, quality));

        // Four parts are too few, five are enough. In the longer text the third part is the job,
        // the fourth the quality and the fifth the rank, which gives 1301024; the seventh is the
        // star count.
        Assert.Null(DataManager.buildEquipObject("1:1:1:4"));
        var item = DataManager.buildEquipObject("1:1:3:4:2:0:2:5-100-7")!;
        Assert.Equal((1301024u, 2, 9), (item.propId, item.epicProp!.jiPinStar, item.epicProp.propertyList.Count));
        Assert.Equal((5, 100u, 7u), (item.epicProp.propertyList[0].pType, item.epicProp.propertyList[0].pValue, item.epicProp.propertyList[0].extrValue));
        // The list has nine places whatever the text holds, and those not named stay without a
        // value.
        Assert.False(item.epicProp.propertyList[1].isHaveValue());
        Assert.Equal(0, DataManager.buildEquipObject("1:1:3:4:2")!.epicProp!.jiPinStar);
    }

    [Fact]
    public void Attributes_become_texts()
    {
        store.InitGameXML("""
            <root><Attribute><a key="damage" name="Att" fullName="Attack" attrType="5"/><a key="mxhp_rank" name="HP%" fullName="HP rate" attrType="102" isPercent="1"/>
            <a key="bang_rank" name="Crit" fullName="Critical" attrType="111"/></Attribute></root>
            """);
        var record = new GameBasePropertyVo { damage = 120, mxhp_rank = 1250, bang_rank = 375, defence = 9 };

        Assert.Equal("Attack +7", store.getProetyValueNameStr(5, true, 7));
        // Percentages are kept in hundredths, so 1250 is shown as 12.5%.
        Assert.Equal("HP% +12.5%", store.getProetyValueNameStr(102, false, 1250));
        Assert.Equal("", store.getProetyValueNameStr(6, false, 1));
        Assert.Equal("Att +50 (10 - 20)", store.getProetyValueNamePersenStr(5, false, 50, 100, 10, 20));
        // defence is set but has no Attribute entry, so it is left out. Each part ends with a
        // blank, the last one too.
        Assert.Equal("Att+120 HP%+12.5% Crit+375 ", store.getMutilePropetyNameStr(record, false));
        // Here bang_rank becomes 3.75% although its entry has no isPercent, while the joined text
        // above shows the plain 375.
        Assert.Equal([new("Att", "120"), new("HP%", "12.5%"), new("Crit", "3.75%")], store.getVaildValue(record, false));
        // The keys are the field names instead of the display names, and the rate comes as a float
        // where the other values stay unsigned integers.
        Assert.Equal([new("damage", 120u), new("mxhp_rank", 1250f), new("bang_rank", 375u)], store.getVaildObj(record, false));
    }
}
