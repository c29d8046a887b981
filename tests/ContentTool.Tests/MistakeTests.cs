/*
 * Checks that the content build names an author's mistakes at the right file and line, and that it
 * leaves correct scripts in peace. Two tables drive it: mistakes swaps one piece of a practice
 * world file for a wrong one, and scripts holds whole Lua files with the answer each should get.
 * Both tests lay a temporary folder over the repository's content as an overlay, so the real
 * sources are only read. Said builds with one changed file and returns all that was said, doubts
 * first and errors after them. A new case is a new row in one of the tables.
 */
using System.Runtime.CompilerServices;
using Engine;
using Xunit;

namespace ContentTool.Tests;

/// <summary>What an author writes wrongly into the practice world is named with its file and line.</summary>
[Collection("Content")]
public sealed class MistakeTests : IDisposable
{
    /// <summary>
    /// Holds the overlay in src and the output in out. xUnit makes a new object for each test, so
    /// the two tests never see each other's files.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("mistake-test-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>A source, a piece of it, what an author writes there instead, and the words that answer it.</summary>
    static readonly (string File, string Piece, string Mistake, string Answer)[] mistakes =
    [
        ("server/tasks.txt", "item=1001x3", "item=1001", "item=1001 is no list of things with their number, such as 1001x3"),
        ("server/tasks.txt", "id=2 after=1", "id=1 after=1", "id=1 is given twice"),
        ("server/tasks.txt", "exp=130", "epx=130", "tasks.txt has no field \"epx\"; ServerFields.cs lists all that it has"),
        ("server/shops.txt", "price=50\n", "price=5o\n", "price=5o is no whole number from 0 up"),
        ("server/shops.txt", "item=1001 price", "price", "item is missing"),
        ("server/shops.txt", "item=1001 ", "item=98765 ", "item: there is no item 98765"),
        ("server/drops.txt", "chance=0.5", "chance=0,5", "chance=0,5 is no chance above 0 and up to 1, such as 0.25"),
        ("server/drops.txt", "key=slime", "key=slmie", "nothing drops \"slmie\""),
        ("server/talk.txt", "text=\"Good day", "text=Good \"day", "\"day, traveller. The harbour is quiet today.\" belongs to no field: a text with blanks needs quotation marks"),
        ("server/talk.txt", "key=1.1 ", "key=1.7 ", "nobody says \"1.7\""),
        ("server/npcs.txt", "talk=ida", "talk=idda", "talk: there is no word in talk.txt idda"),
        ("server/robots.txt", "at=83,164", "at=83;164", "at=83;164 is no place such as 83,164"),
        ("server/accounts.txt", "refuse=33", "refsue=33", "accounts.txt has no field \"refsue\"; ServerFields.cs lists all that it has"),
        ("config/tasks.xml", "num=\"5\"", "nun=\"5\"", "neither the client nor a script reads \"nun\" of <npc>"),
        ("config/tasks.xml", "num=\"5\"", "", "num is missing"),
        ("config/tasks.xml", "<state2><de>Ask &#8203;</de><goto id=\"1002\" action=\"4\" mapid=\"100\"/></state2>", "<state3><de>Ask</de></state3>", "a step has no part <state3>, only npc, state1 and state2"),
        ("config/tasks.xml", "id=\"1002\" action=\"4\"", "id=\"1002\" action=\"44\"", "action=\"44\": one is sent to somebody (4) or reports with a tap (10)"),
        ("config/tasks.xml", "<goto id=\"1002\" ", "<goto ", "id is missing"),
        ("config/tasks.xml", "mapid=\"101\"", "mapid=\"100\"", "1005 doesn't stand on map 100"),
        ("config/tasks.xml", "<state1><de>Hear more from &#8203;</de><goto id=\"1002\"", "<state1><de>Ask &#8203;</de><goto id=\"1003\"", "1003 takes players to another map at once and says nothing: this needs somebody without a \"to\" in server/npcs.txt"),
        ("config/tasks.xml", "<goto id=\"0\" action=\"10\" mapid=\"0\"/>", "<goto id=\"1004\" action=\"4\" mapid=\"100\"/>", "players get no further here: server/talk.txt needs key=21.1 with an answer"),
        ("server/npcs.txt", "to=\"100 101\"", "to=101", "no way leads home from map 101: somebody who stands there needs a \"to\" that leads back"),
        ("config/tasks.xml", "items=\"1003:2;1001:5\"", "items=\"1003\"", "items=\"1003\" has to look like \"1003:2;1001:5\""),
        ("config/skills.xml", "skillID=\"102\"", "skillID=\"1022\"", "skill@skillID: there is no skill 1022"),
        ("config/GameConfig/buttons.xml", "frame=\"3\"", "frame=\"e\"", "frame=\"e\" has a letter among its numbers"),
        ("config/UIConfig/hud.xml", "uiName=\"HeadUI\"", "uiName=\"HaedUI\"", "uiName=\"HaedUI\": there is no such template"),
        ("config/UIConfig/windows.xml", "className=\"UI/GmList\"", "className=\"UI/GmLits\"", "className=\"UI/GmLits\": there is no such class or script"),
        ("config/GameConfig/stronger.xml", "<opt ", "<otp ", "neither the client nor a script reads an element <otp>"),
        ("tables/Map_c.tbl", "mapFileName=town/harbour_town", "mapFileName=town/habour_town", "mapFileName: there is no map picture town/habour_town"),
        ("tables/effects/jobs.tbl", "childMagic=2072", "childMagic=20722", "childMagic: there is no effect 20722"),
        ("maps/harbour_town.map", "npc 1001 ", "npc 1999 ", "npc: there is no person or monster 1999"),
        ("maps/harbour_town.map", "npc 1001 at 83,170", "npc 1001 at 283,170", "283,170 lies outside the map, which is 201 x 243 cells large"),
        ("maps/novice_village_01.map", "count 5", "coun 5", "can't be read; such a line says: monster N at X,Y( facing N)?( count N)?"),
        ("tables/SkillBase_c.tbl", "skillId=103 ", "skillId=102 ", "an earlier row has the same key"),
        ("tables/ObjBase_c.tbl", "needLevel=1", "needLevel=x", "needLevel=x is no number that fits there"),
        ("config/guides.xml", "point=\"150,-60\"", "point=\"15o,-60\"", "The input string '15o' was not in a correct format."),
        ("config/GameConfig/damage.xml", "scale=\"1;1;1\"", "scale=\"1;1\"", "does not hold three numbers"),
        ("app/update_server_list.json", "goodversion", "godversion", "the client reads no \"godversion\""),
        ("app/GameSundry.json", "\"game_server_list\": {", "\"game_server_list\" {", "LineNumber: 1 | BytePositionInLine: 21."),
        ("maps/novice_village_01.map", "lowLv=1", "lowLevel=1", "\"monster\" has no value \"lowLevel\""),
        ("maps/small_bay.map", "map sea/small_bay", "map sea/smal_bay", "its sky, fog and cameras are missing: scenes/sea/smal_bay.xml"),
        ("maps/small_bay.map", "map sea/small_bay", "map sea/smal_bay", "nobody gets there: no row of tables/Map_c.tbl has mapFileName=sea/smal_bay"),
        ("server/maps.txt", "x=88 ", "x=888 ", "888,173 lies outside the map, which is 201 x 243 cells large"),
        ("lua/Data/treasure.lua", "local ", "locl ", "syntax error near 'hunts'"),
        ("lua/UI/Notes.lua", "UIMiscUtils.SetString", "UIMiscUtil.SetString", "neither the client nor a script knows \"UIMiscUtil\""),
        ("lua/UI/Notes.lua", "Objects.Destroy", "Objects.Destory", "Objects has no \"Destory\""),
        ("lua/UI/Notes.lua", "\"MainUserLevelUp\"", "\"MainUserLevlUp\"", "neither the client nor another script knows the event \"MainUserLevlUp\""),
        ("templates/Prefab/UI/Notes.xml", "Value=\"Add\"", "Value=\"Add & keep\"", "an \"&\" that stands for itself is written \"&amp;\""),
        ("templates/Prefab/UI/Notes.xml", "size=\"460,400\">\n  <set", "size=\"460,400\" <set", "a \"<\" stands inside a tag: a \">\" is missing before it"),
        ("templates/Prefab/UI/Notes.xml", "size=\"460,400\">\n  <set", "size=\"460,400> <set", "a \"<\" stands in an attribute: a quotation mark is missing before it"),
        ("config/sounds.xml", "name=\"sea/small_bay\"", "name=\"sea/smal_bay\"", "m@name: there is no map picture sea/smal_bay"),
        ("config/triggers.xml", "btnId=\"910\"", "btnId=\"911\"", "trigger@btnId: there is no button in config/GameConfig 911"),
        ("config/sounds.xml", "id=\"3\"", "id=\"1\"", "id=\"1\" is given twice"),
        ("config/UIConfig/windows.xml", "uiName=\"GmList\"", "uiName=\"GMInput\"", "uiName=\"GMInput\" is given twice"),
        ("tables/ObjBase_c.tbl", "propType=16", "propType=17", "propType: there is no PropType in config/GameConfig 17"),
        ("tables/NpcBase_c.tbl", "type=7", "type=77", "type=77: no such kind; 1 is a monster, 7 somebody to talk to, 14 something to gather"),
        ("config/triggers.xml", "endTime=\"20240101 14:00:00\"", "endTime=\"20240102 02:00:00\"", "what lasts over midnight needs a second one from 0:00:00 on"),
        ("config/triggers.xml", "days=\"6;0\"", "days=\"6;7\"", "it needs days from 0, which is Sunday, to 6, joined by \";\""),
        ("config/triggers.xml", "repeatType=\"1\"", "repeatType=\"9\"", "5 some days of the month, 6 rounds"),
        ("config/triggers.xml", "activity=\"1\"", "activity=\"9\"", "opt@activity: there is no activity in lua/Data/activities.lua 9"),
        ("lua/Data/activities.lua", "map = 101", "map = 110", "map: there is no map 110"),
        ("lua/Data/activities.lua", "to = \"14:00\"", "to = \"24:00\"", "to = \"24:00\" is no time of a day, the last of which is \"23:59\""),
        ("config/tasks.xml", "<state2><de>Ask &#8203;</de><goto id=\"1002\" action=\"4\" mapid=\"100\"/>", "<state2><de>Look around</de>", "its <state2> needs a <goto action=\"4\"> to somebody"),
        ("config/tasks.xml", "<npc name=\"Slime\" id=\"2001\" num=\"5\"><de>Drive off &#8203;</de><goto id=\"2001\"", "<npc name=\"Ida\" id=\"1005\" num=\"1\"><de>Ask &#8203;</de><goto id=\"1005\"",
            "nobody can slay 1005, as action=\"4\" asks here: a monster has fights=1 in server/npcs.txt, and a talk is a step without <npc>"),
        ("config/tasks.xml", "parm=\"1002\"", "parm=\"1001\"", "3001 doesn't drop 1001: server/npcs.txt names what it \"drops\", and server/drops.txt says what that is"),
        ("config/tasks.xml", "<goto id=\"1005\" action=\"4\" mapid=\"101\"/></state2>\n    </subTask>\n  </task>\n  <task id=\"3\"", "<goto id=\"2001\" action=\"4\" mapid=\"101\"/></state2>\n    </subTask>\n  </task>\n  <task id=\"3\"",
            "nobody can talk to 2001: such a person has type=7 in tables/NpcBase_c.tbl"),
        ("config/tasks.xml", "<goto id=\"103\"", "<goto id=\"104\"", "goto@id: there is no row in server/dungeons.txt for map 104"),
        ("config/tasks.xml", "startlv=\"1\"", "startlv=\"-1\"", "startlv=\"-1\" is no whole number from 0 up"),
        ("server/tasks.txt", "id=1 exp", "id=1 after=3 exp", "task 1 never begins, as it waits for itself: after 3, after 2, after 1"),
        ("server/tasks.txt", "after=12", "after=31", "task 13 never begins: task 31 can be done again and again, and is never over"),
        ("server/npcs.txt", "drops=slime fights=1", "drops=slime", "a monster needs fights=1, or fights=0 if nobody can strike it"),
        ("tables/SkillBase_c.tbl", "skillId=102 ", "skillId=107 ", "server/skills.txt has no row with id=107"),
        ("config/global/mounts.xml", "horseId=\"3\"", "horseId=\"1\"", "server/mounts.txt has no row with id=1"),
        ("tables/SkillBase_c.tbl", "cdTime=4000", "cdTime=-4000", "cdTime=-4000 is no number from 0 up"),
        ("tables/NpcBase_c.tbl", "level=3", "level=-3", "level=-3 is no number from 1 to 999"),
        ("tables/ModeBase_c.tbl", "rotation=0-180-0", "rotation=0--90-0", "rotation=0--90-0: The input string '' was not in a correct format."),
        ("server/dungeons.txt", "2001x4", "1001x4", "waves: there is no row with fights=1 in server/npcs.txt for 1001"),
        ("server/dungeons.txt", "map=103", "map=102", "map: there is no row with mapType=2 in tables/Map_c.tbl for map 102"),
        ("config/GameConfig/buttons.xml", "ui=\"Notes\"", "ui=\"Base/MessageBox\"", "opt@ui: there is no window in config/UIConfig Base/MessageBox"),
        ("lua/Data/activities.lua", "Show(\"Fishing\"", "Show(\"Fihsing\"", "there is no window \"Fihsing\" in config/UIConfig"),
        ("config/tasks.xml", "<task id=\"13\"", "<task id=\"12\"", "An item with the same key has already been added. Key: 12"),
    ];

    /// <summary>
    /// Each row is tried alone against an otherwise unchanged practice world. A row depends on the
    /// exact text of the content: when somebody edits that file, the piece has to be found again,
    /// and the answer has to be the full end of the message. One mistake may earn several messages,
    /// and then it has a row for each, as the misspelt sea/small_bay does with its missing scene
    /// and its missing table row.
    /// </summary>
    [Fact]
    public void Each_mistake_is_named_where_it_stands()
    {
        // Naming a type with typeof doesn't run the module initializers of its assembly, so they
        // are run here by hand before the build asks what the client knows.
        RuntimeHelpers.RunModuleConstructor(typeof(Client.Program).Module.ModuleHandle);
        // Templates and scripts are checked against the client's components, so these have to be
        // registered before the first build.
        ComponentTypes.RegisterAll(typeof(Client.Program).Assembly);
        // Failures are gathered instead of asserted one by one, so a single run shows each row
        // that went wrong, with what was wanted and what was said.
        var unnamed = new List<string>();
        foreach (var (file, piece, mistake, answer) in mistakes)
        {
            string text = File.ReadAllText(Repository.At("content/" + file));
            // Only the first occurrence is replaced. A piece that is found more than once needs
            // some of its neighbouring text to reach the right spot, which is why some rows carry
            // a trailing blank or run on into the next lines.
            int at = text.IndexOf(piece, StringComparison.Ordinal);
            // Without this check a piece that is gone would give -1, and the slice below would
            // throw without saying which row is out of date.
            Assert.True(at >= 0, $"{file} holds no {piece}");
            string said = Said(file, text[..at] + mistake + text[(at + piece.Length)..]), place = $"{file}({text.AsSpan(0, at).Count('\n') + 1}): ";
            if (!said.Split('\n').Any(line => line.StartsWith(place, StringComparison.Ordinal) && line.EndsWith(answer, StringComparison.Ordinal)))
                unnamed.Add($"{place}{piece} -> {mistake}\n   wanted: {answer}\n   said: {said}");
        }
        Assert.True(unnamed.Count == 0, string.Join('\n', unnamed));
    }

    /// <summary>Small scripts, and what the build says of each: what stops it, what it only tells after "?", or nothing.</summary>
    static readonly (string Script, string Answer)[] scripts =
    [
        ("-- local x = require \"Data/none\" Utill.Log(x) w:hear(\"NoMore\", x)", ""),
        ("--[==[ ]] require \"Data/none\"\nUtill.Log(x) ]==] Utill.Log(1)", "?(2): neither the client nor a script knows \"Utill\""),
        ("return [[Mr.Smith]], [=[ ]] \"Mr.Smith ]=], 'require \"Data/none\"', \"a \\\"Mr.Smith\\\" \\z\n  Mr.Smith\"", ""),
        ("return function(rows, Text) for _, Row in ipairs(rows(function(x) return x end)) do if Row.price() then print(Text.letters()) end end end", ""),
        ("local function f(Row) return Row.price end\nreturn function() return f(Row.price) end", "?(2): neither the client nor a script knows \"Row\""),
        ("local a, First <const>, Objects <const> = 1, {}, {}\nreturn First.x, Objects.x()", ""),
        ("local s = \"--\" Objects.DestroyNow(s)", "(1): Objects has no \"DestroyNow\""),
        ("local p = Vector3()\nreturn Vector3.Distance(p, p)", "(2): Vector3 has no \"Distance\""),
        ("local f = UIManager.Show\nreturn UIManager.getInstance():Show(\"Notes\"), UIManager:Show(\"Notes\")", "(2): UIManager is a class, and only its objects have \"Show\""),
        ("return GameMain.m_SelfPlayer", "(1): GameMain is a class, and only its objects have \"m_SelfPlayer\""),
        ("function table.second(t) return t[2] end\nreturn table.second({}) or table.third({})", "(2): table has no \"third\""),
        ("return function()\nreturn GameMain.getInstance().m_SelfPlayer:getRoleVo().nmae, GameMain.getInstance().m_SelfPlayer.roleVo.name end", "?(2): RoleVo has no \"nmae\""),
        ("return function() UIManager.getInstance():Shwo(\"Notes\") end", "?(1): UIManager has no \"Shwo\""),
        ("GameTime.Now = 0", "(1): GameTime has no \"Now\" that can be set"),
        ("if (Later ~= nil) then Later.start() end", "?(1): neither the client nor a script knows \"Later\""),
        ("if Objects.Later then\nObjects.Later() end", "?(1): Objects has no \"Later\""),
        ("if Objects.later() then return end", "(1): Objects has no \"later\""),
        ("for _, name in ipairs { \"Drawer\" } do _G[name] = require(\"Data/\" .. name) end\nreturn Drawer.x", ""),
        ("return function(self) Shelf, self.count = {}, 0 end, function() return Shelf.x, AvatarMove.checkMoveCmd end", ""),
        ("return require(\"Data/\" .. \"bag\"), require \"Data.managers\", pcall(require, \"Data/none\")", ""),
        ("local s, x = \"--\", require 'Data/none'", "(1): there is no script lua/Data/none.lua"),
        ("return pcall(function()\nreturn require \"Data/none\" end)", "?(2): there is no script lua/Data/none.lua"),
        ("local s = \"open\nreturn \"Mr.Smith\", \"Mr.Smith\"", "(1): unfinished string near '\"open'"),
        ("return function(w) w:hear(\"Bread-ready\", print) w:Send('Good morning') EventManager.getInstance():Send('Bread-ready') end", ""),
        ("return function(w) w:hear(\"Bread-raedy\", print) end", "?(1): neither the client nor another script knows the event \"Bread-raedy\""),
    ];

    /// <summary>
    /// An answer that begins with "(" is an error that stops the build, one with "?(" is only a
    /// doubt, and an empty one means silence. The same slip can be either: a plain require of a
    /// missing script is an error, but inside pcall it is a doubt, because the script may be ready
    /// for the failure. Likewise "if Objects.Later then" only asks whether something exists, while
    /// "if Objects.later()" calls it at once.
    /// </summary>
    [Fact]
    public void Right_scripts_are_left_alone_and_what_may_be_right_stops_nothing()
    {
        Directory.CreateDirectory($"{folder}/src/lua");
        // Two digits keep the sorted file names in the order of the table, which the comparison at
        // the end relies on. All cases are built together, so a global or an event that one of
        // them introduces may be known to the others; a new case should use names of its own.
        for (int i = 0; i < scripts.Length; i++) File.WriteAllText($"{folder}/src/lua/case{i:00}.lua", scripts[i].Script);
        var said = new List<string>();
        // Doubts arrive through this callback and errors through ThrowErrors, so the doubts get
        // their "?" here to be told apart in one list. Replace marks each parenthesis in the
        // doubt, not just the one before the line number, and an expected answer has to be written
        // accordingly.
        var options = new BuildOptions { Content = Repository.At("content"), Overlay = $"{folder}/src", Out = $"{folder}/out", Doubts = doubt => said.Add(doubt.Replace("(", "?(")) };
        var build = new BuildContext(new(options.Sources), options);
        // The steps are called one by one here, without the rest of ContentBuild.Configure. They
        // share the one context, which collects their errors, so a case with an error doesn't keep
        // the later cases from being checked.
        TextAssets.Build(build);
        ServerFiles.Build(build);
        ScriptChecks.Run(build);
        WordChecks.Run(build);
        ScriptChecks.Modules(build);
        // Some cases must be errors, so a build that throws nothing fails the test here. The
        // message holds one error to a line, and splitting it makes each an entry beside the
        // doubts.
        said.AddRange(Assert.Throws<ContentException>(build.ThrowErrors).Message.Split('\n'));
        // The whole list is compared, so a script with an empty answer is tested by its absence:
        // one complaint about it, or about the practice world's own files, is an entry too many.
        // Index numbers the rows before the silent ones are dropped, so row 1 is still expected as
        // lua/case01.lua?(2) and so on. Each remaining script has to be named exactly once.
        Assert.Equal(scripts.Index().Where(one => one.Item.Answer != "").Select(one => $"lua/case{one.Index:00}.lua{one.Item.Answer}"), said.Order());
    }

    /// <summary>What the tool says of the practice world with another text in one of its files.</summary>
    string Said(string file, string text)
    {
        // The overlay mirrors the layout of the content folder, so the changed text takes the
        // place of the file with the same relative path.
        string path = $"{folder}/src/{file}";
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        string doubts = "";
        // Each doubt ends with a line break, so that the first error added after it starts a line
        // of its own. The caller compares the beginnings of lines and would miss it otherwise.
        var options = new BuildOptions { Content = Repository.At("content"), Overlay = $"{folder}/src", Out = $"{folder}/out", Doubts = doubt => doubts += doubt + "\n" };
        try
        {
            // A new context for each call keeps the errors of one mistake out of the answer to the
            // next.
            var build = new BuildContext(new(options.Sources), options);
            ContentBuild.Configure(build);
            // The server's files are built after the configuration and before ThrowErrors, so one
            // message can hold what is wrong in either. Some mistakes only show between the two,
            // such as a task in config/tasks.xml that needs a line in server/talk.txt.
            build.Try("server", () => ServerFiles.Build(build));
            build.ThrowErrors();
            // Reached when nothing stops the build; the mistake may still have been answered by a
            // doubt, and if not, the caller finds no matching line and lists the row.
            return doubts;
        }
        catch (ContentException e)
        {
            // Only a ContentException counts as an answer to the author. Any other exception
            // leaves this method and ends the test.
            return doubts + e.Message;
        }
        finally
        {
            // The changed file has to go even after a failure, or the next row would be built with
            // two mistakes at once.
            File.Delete(path);
        }
    }
}
