/*
 * Builds the content of the game into temporary folders and checks the bundles, the messages about
 * mistakes and what a repeated build leaves alone. Source writes files into an overlay that adds
 * to the real content or takes the place of a file with the same path. Options joins the two, and
 * ContentBuild.Run then builds or only checks. Mistakes end up together in one ContentException,
 * while mere suspicions go to the Doubts callback and don't stop the build.
 */
using Engine;
using Xunit;

namespace ContentTool.Tests;

/// <summary>
/// Tests of one collection don't run side by side, and xUnit makes a new instance for each test, so
/// each gets its own folder and an empty overlay.
/// </summary>
[Collection("Content")]
public sealed class BuildTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("content-test-").FullName;

    string Out => Path.Combine(folder, "out");

    static string Content => Repository.At("content");

    public void Dispose() => Directory.Delete(folder, true);

    void Source(string path, string text)
    {
        var full = Path.Combine(folder, "src", path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllText(full, text);
    }

    /// <summary>
    /// Made anew at each use; tests change single settings with a copy. The real content is only
    /// read, as both the overlay and the output lie in the temporary folder.
    /// </summary>
    BuildOptions Options => new() { Content = Content, Overlay = Path.Combine(folder, "src"), Out = Out };

    [Fact]
    public void The_practice_world_builds_into_bundles_that_the_engine_opens_and_an_unchanged_build_does_nothing()
    {
        Source("packages.txt", "*ring* 2 30\n");
        // The repeat replaces {n} in names, texts and sums but must leave {0} alone, because that
        // is a place for the client to fill. For n = 2 the position is 2 * 10 - 5 = 15.
        Source("templates/Prefab/UI/Ring/Row.xml", """
            <object name="Row" size="100,20">
              <object repeat="1..3" name="part{n}" at="{n*10-5},0"> <Text Value="{0} of {n}"/> </object>
              <use template="@Assets/Snippets/button" name="go"> <set at="Text" Text.Value="Go"/> </use>
              <Image Sprite="@UITexture/common/panel"/>
            </object>
            """);
        // Run answers true when it has built something. Assert.Fail as the callback turns any
        // doubt about the real content into a failed test.
        Assert.True(ContentBuild.Run(Options with { Doubts = Assert.Fail }));
        // Whoever may only read it finds it built, too.
        var turn = Path.Combine(Out, "build.lock");
        // Run has to return false here rather than throw. The attribute is taken off again below,
        // since on Windows Dispose couldn't delete a read-only file.
        File.SetAttributes(turn, FileAttributes.ReadOnly);
        Assert.False(ContentBuild.Run(Options));
        File.SetAttributes(turn, FileAttributes.Normal);
        Source("templates/Prefab/UI/Ring/Other.xml", "<object/>");
        // The event name is misspelt on purpose: it raises a doubt, not an error, so the build
        // still succeeds.
        Source("lua/Data/more.lua", "EventManager.getInstance():AddLuaEvent(\"MapLoadCpm\", print)\n");
        var doubts = new List<string>();
        Assert.True(ContentBuild.Run(Options with { Doubts = doubts.Add }));
        Assert.False(ContentBuild.Run(Options with { Doubts = doubts.Add }));
        // A build that finds nothing to do must repeat the doubt of the one before, or it would be
        // seen only once. The pattern asks for exactly two messages, and the joined list appears
        // if the test fails.
        Assert.True(doubts is [var told, var again] && told == again, string.Join('\n', doubts));

        // The client reads the built output from the streaming folder and writes to a folder of
        // its own. It is disposed when the method ends, before Dispose deletes the files that it
        // has open.
        using var run = new Runtime(new RuntimeOptions { Folder = Path.Combine(folder, "run"), StreamingFolder = Path.Combine(Out, "app") });
        var release = Path.Combine(Out, "web", "content");
        var manifest = BundleFile.Open(Path.Combine(release, "allPackage"))!.Load<BundleManifest>("AssetBundleManifest")!;
        const string ring = "assets@resources@prefab@ui@ring.ab";
        // The ring template uses a sprite from the common folder, so its bundle has to name that
        // bundle as a direct need; otherwise the picture would be missing when the row is created.
        Assert.Contains("assets@uitexture@common.ab", manifest.Direct(ring));
        // All also follows the needs of needed bundles, so each file that loading the ring can ask
        // for is opened once.
        foreach (var name in manifest.All(ring).Append(ring)) Assert.NotNull(BundleFile.Open(Path.Combine(release, name)));
        var row = Assets.Find<ObjectTemplate>("Assets/Resources/Prefab/UI/Ring/Row.prefab")!.Create().Transform;
        Assert.Equal("{0} of 2", row.Find("part2")!.GetComponent<Text>()!.Value);
        Assert.Equal(15, ((RectNode)row.Find("part2")!).AnchoredPosition.X);
        Assert.Equal("Go", row.Find("go/Text")!.GetComponent<Text>()!.Value);
        Assert.True(row.GetComponent<Image>()!.Sprite!.Border.X > 0);

        Assert.Contains("update_server_addr", BuiltIn.Load<string>("MyBuildIn/Config/update_server_list"));
        // The line in packages.txt keeps the ring bundle out of the first package, while the
        // common one stays in it.
        Assert.False(File.Exists(Path.Combine(Out, "app/Android/firstPackage", ring)));
        Assert.True(File.Exists(Path.Combine(Out, "app/Android/firstPackage/assets@uitexture@common.ab")));
    }

    [Fact]
    public void Everything_that_is_wrong_is_reported_with_its_place()
    {
        Source("templates/Prefab/A.xml", "<object>\n<Image Sprite=\"@UITexture/none.png\" Colour=\"1\"/></object>");
        Source("templates/Prefab/B.xml", "<object>\n\n<use template=\"@Assets/Snippets/none\"/></object>");
        Source("templates/Prefab/C.xml", "<object>\n<use template=\"@Assets/Snippets/button\">\n<set at=\"Text\" Text.Valeu=\"Go\"/></use>\n<use template=\"@Assets/Snippets/button\" at=\"left\"/></object>");
        // Four lines with one mistake each. The third climbs out of the output folder with "..",
        // which must be refused rather than written.
        Source("art/sprites-test.txt", "UITexture/x.png panel color=#FFFFFF\nUITexture/y.png icon shape=nothing\nUITexture/../../../out.png panel\nUITexture/z.png card model=character/101 holds=weapon/sword@X\n");
        Source("art/models-test.txt", "npc/none human hair=green\n");
        Source("art/effects-test.txt", "skill/none boom\n");
        // The same column is looked up in two places: without weaponPos the model is sought among
        // the characters, with it among the weapons.
        Source("tables/avt_c.tbl", "guiseId=1 modelName=none\nguiseId=2 modelName=axe weaponPos=wuqiZDR\n");
        Source("tables/SkillBase_c.tbl", "skillId=101 icon=99\n");
        Source("tables/ObjectUpBase_c.tbl", "job=1 needMaterial=1:2;3:4\n");
        // This takes the place of the whole table, so the row 1_71 that other tables refer to is
        // gone.
        Source("tables/Property_c.tbl", "type=1 id=1\n");
        Source("config/GameConfig/more.xml", "<root><Attribute><a key='bossAddHurt_rank' attrType='140' name='Attack'/></Attribute></root>");
        Source("config/SkillCameraConfig.xml", "<Config><camera/></Config>");
        Source("config/UIConfig/more.xml", "<root><MainUIElement><element id='77'><child tabId='1'/></element></MainUIElement></root>");
        // The names and steps of the server are compared with those of the client, so a row must
        // both exist there and say the same.
        Source("server/maps.txt", "id=100 name=Harbour\nid=9\n");
        Source("server/tasks.txt", "id=2 steps=\"talk:1005 slay:2002:6>1005\"\n");
        Source("tables/effects/more.tbl", "magicId=77 actionSpecialEffects=nowhere\n");
        Source("scenes/sea/small_bay.xml", "<scene><object name=\"Camera\"><Camera/></object></scene>");
        // All mistakes have to arrive in one message. If the check stopped at the first, the
        // asserts for the other files would fail.
        var error = Assert.Throws<ContentException>(() => ContentBuild.Run(Options with { CheckOnly = true })).Message;
        Assert.Contains("templates/Prefab/A.xml(2): Image has no field \"Colour\"", error);
        Assert.Contains("templates/Prefab/A.xml(2): Nothing makes \"UITexture/none.png\"", error);
        Assert.Contains("templates/Prefab/B.xml(3): There is no template \"Assets/Snippets/none\"", error);
        Assert.Contains("templates/Prefab/C.xml(3): Text has no field \"Valeu\"", error);
        Assert.Contains("templates/Prefab/C.xml(4): \"left\" has to be numbers", error);
        Assert.Contains("art/sprites-test.txt(1): A panel has no \"color\"", error);
        Assert.Contains("art/sprites-test.txt(2): There is no shape \"nothing\"", error);
        Assert.Contains("\"Assets/UITexture/../../../out.png\" leads out of the output folder", error);
        Assert.Contains("art/sprites-test.txt(4): \"weapon/sword@X\" is in no hand", error);
        Assert.Contains("art/models-test.txt(1): There is no hair \"green\"", error);
        Assert.Contains("art/effects-test.txt(1): There is no kind of effect \"boom\"", error);
        Assert.Contains("tables/avt_c.tbl(1): Nothing makes \"ProjectArt/Creatures/character/none\"", error);
        Assert.Contains("tables/avt_c.tbl(2): Nothing makes \"ProjectArt/Creatures/weapon/axe\"", error);
        Assert.Contains("tables/SkillBase_c.tbl(1): Nothing makes \"UITexture/skillIcons/99.png\"", error);
        Assert.Contains("tables/ObjectUpBase_c.tbl(1): needMaterial=1:2;3:4: three parts", error);
        Assert.Contains("attrKey=1_71: no such row", error);
        Assert.Contains("the attributes damage and bossAddHurt_rank are both called \"Attack\"", error);
        Assert.Contains("the tabs of main frame 77", error);
        // This message comes from the client's own reader of the configuration, which the check
        // runs over the sources.
        Assert.Contains("The client can't read its configuration: CameraManager.onLoadSkillCameraConfig: config/SkillCameraConfig.xml(1): <camera>: type is missing", error);
        Assert.Contains("server/maps.txt(1): name=\"Harbour\", but the client has \"Harbour Town\"", error);
        Assert.Contains("server/maps.txt(2): id=9: no such row of Map_c", error);
        Assert.Contains("server/tasks.txt(1): steps=\"talk:1005 slay:2002:6>1005\", but the client has \"talk:1005 slay:2001:5>1005\"", error);
        Assert.Contains("tables/effects/more.tbl(1): Nothing makes \"ProjectArt/skill/nowhere\"", error);
        Assert.Contains("scenes/sea/small_bay.xml(1): an object \"MainCamera\" with a <Camera/> is missing", error);
    }

    [Fact]
    public void What_contradicts_another_source_is_reported()
    {
        // Keeps the real rows and adds one at the end, unlike Source alone, which would replace
        // the file. The leading line break guards against a last line without one.
        void More(string path, string text) => Source(path, File.ReadAllText(Path.Combine(Content, path)) + text);
        More("server/items.txt", "\nid=4711 gives=\"1001x2 4712\"\n");
        More("server/drops.txt", "\nkey=wolf item=4713\n");
        More("server/npcs.txt", "\nid=2 drops=nothing\n");
        More("tables/SkillBase_c.tbl", "\nskillId=4714 effectStr=11-4715\n");
        // Here the replacement is wanted: with only map 100 and task 1 left, the client's map 101
        // and task 2 have no partner on the server.
        Source("server/maps.txt", "id=100\n");
        Source("server/tasks.txt", "id=1 item=1001x3\n");
        // Only the second event is unknown. The first shows that a known name on the line before
        // raises no doubt.
        Source("lua/Data/more.lua", "EventManager.getInstance():AddLuaEvent(\"MapLoadCmp\", print)\nEventManager.getInstance():AddLuaEvent(\"MapLoadCpm\", print)\n");
        Source("config/GameConfig/more.xml", "<root><GameButton><b lable=\"More\"><opt activty=\"5\"/></b></GameButton></root>");
        var doubts = new List<string>();
        // Runs just the two kinds of checks on a context of its own, without a build, so the
        // errors are gathered and thrown by hand.
        var build = new BuildContext(new(Options.Sources), Options with { Doubts = doubts.Add });
        ReferenceChecks.Run(build);
        WordChecks.Run(build);
        string errors = Assert.Throws<ContentException>(build.ThrowErrors).Message;
        // The whole list is compared, so a further doubt about the real content would fail the
        // test, too.
        Assert.Equal([
            "lua/Data/more.lua(2): neither the client nor another script knows the event \"MapLoadCpm\"",
            "config/GameConfig/more.xml(1): neither the client nor a script reads \"activty\" of <opt>"], doubts);
        foreach (string wanted in (string[])[
            "id: there is no item 4711", "gives: there is no item 4712", "item: there is no item 4713", "drops: there is no find in drops.txt nothing", "effectStr: there is no effect 4715",
            "tables/Map_c.tbl(4): server/maps.txt has no row with id=101", "server/tasks.txt has no row with id=2",
            "config/GameConfig/more.xml(1): neither the client nor a script reads \"lable\" of <b>"])
            Assert.Contains(wanted, errors);
        // Item 1001 exists and is named in two of the added rows; a complaint about it would end
        // its line with this number.
        Assert.DoesNotContain("1001\n", errors);
    }

    [Fact]
    public void Every_window_opens_and_what_its_template_or_script_lacks_is_named()
    {
        // Puts a changed copy of a real file into the overlay. Replace changes nothing if the text
        // isn't found, and then the expected message is missing; so these calls have to follow the
        // content when it is reworded.
        void Change(string path, string from, string to) => Source(path, File.ReadAllText(Path.Combine(Content, path)).Replace(from, to));
        Change("templates/Prefab/UI/LoginUI.xml", "\"repairRes\"", "\"repair\"");
        Change("templates/Prefab/UI/Notes.xml", "name=\"add\"", "name=\"plus\"");
        // Reading an unknown field in Lua gives nil instead of an error, so the mistake only shows
        // when the check looks at what was registered as the action.
        Change("lua/UI/Relive.lua", "\"MainPlayerDie\", self.draw", "\"MainPlayerDie\", self.darw");
        Change("lua/UI/GmList.lua", "self.close", "self.colse");
        Change("lua/UI/HeadUI.lua", "me.mainData.level", "me.mainData.levle");
        var doubts = new List<string>();
        var error = Assert.Throws<ContentException>(() => ContentBuild.Run(Options with { CheckOnly = true, Doubts = doubts.Add })).Message;
        // Sorted by character code, so the order in which the windows were opened doesn't matter;
        // capitals come before small letters. Equal also rules out any further error.
        Assert.Equal(["LoginUI (LoginUi) has no part \"repairRes\"", "Notes (UI/Notes) has no part \"add\"",
            "lua/UI/GmList.lua(13): \"CloseButton\" has no action", "lua/UI/Relive.lua(14): \"MainPlayerDie\" has no action"], error.Split('\n').Order(StringComparer.Ordinal));
        Assert.Equal(["lua/UI/HeadUI.lua(51): t_MainUserData has no \"levle\""], doubts);
    }

    [Fact]
    public void Two_builds_of_the_same_sources_give_the_same_bytes()
    {
        // Without the overlay both builds see the real content alone, and the second goes to a
        // folder beside the first.
        ContentBuild.Run(Options with { Overlay = null });
        ContentBuild.Run(Options with { Overlay = null, Out = Out + "2" });
        var version = File.ReadAllBytes(Path.Combine(Out, "web/content/wexoVersion.ver"));
        Assert.Equal(version, File.ReadAllBytes(Path.Combine(Out + "2", "web/content/wexoVersion.ver")));

        // A new text leaves the maps alone; what is gone or damaged comes back as it was.
        string map = Directory.GetFiles(Path.Combine(Out, "Assets/UITexture/BigMap"))[0], bundle = Path.Combine(Out, "web/content/lua.ab");
        var drawn = File.GetLastWriteTimeUtc(map);
        Source("tables/texts/more.tbl", "999999 \"new\"\n");
        Assert.True(ContentBuild.Run(Options));
        // The time of the last write tells whether a file was made again, even if its bytes would
        // be the same.
        Assert.Equal(drawn, File.GetLastWriteTimeUtc(map));
        // The version file has to change with any new text, which is why it can be compared in
        // place of the bundles.
        Assert.NotEqual(version, File.ReadAllBytes(Path.Combine(Out, "web/content/wexoVersion.ver")));
        // A line on one map makes that map anew, and no other.
        string[] kept = Directory.GetFiles(Path.Combine(Out, "kept"), "maps.*");
        var made = kept.ToDictionary(file => file, File.GetLastWriteTimeUtc);
        Source("maps/cellar.map", File.ReadAllText(Path.Combine(Content, "maps/cellar.map")) + "zone 0 at 25,25 size 2x2\n");
        Assert.True(ContentBuild.Run(Options));
        // One intermediate file is kept for each map, so only the one for the cellar may have a
        // new time.
        Assert.Equal(["maps.cellar.map"], kept.Where(file => File.GetLastWriteTimeUtc(file) != made[file]).Select(Path.GetFileName));
        byte[] picture = File.ReadAllBytes(map), scripts = File.ReadAllBytes(bundle);
        // One file is missing and another is there but empty, so looking only at whether files
        // exist would not find the second.
        File.Delete(map);
        File.WriteAllText(bundle, "");
        // Leaving out the overlay also takes back the new text and the added zone, so the version
        // must equal that of the very first build.
        Assert.True(ContentBuild.Run(Options with { Overlay = null }));
        Assert.Equal(picture, File.ReadAllBytes(map));
        Assert.Equal(scripts, File.ReadAllBytes(bundle));
        Assert.Equal(version, File.ReadAllBytes(Path.Combine(Out, "web/content/wexoVersion.ver")));
    }

    /// <summary>
    /// The name is the path in small letters with @ between folders, but how much of it counts
    /// depends on the kind. Icons and skill sounds share one bundle per folder, while music,
    /// effects and windows directly below UI get one each. Anything below an animation folder is
    /// cut off there, so animnew/run/run01.anim ends in "animnew.ab". Scenes start with the scene's
    /// folder instead, and scripts go into one bundle.
    /// </summary>
    [Theory]
    [InlineData("Assets/Resources/Prefab/UI/Bag/BagMainView.prefab", "assets@resources@prefab@ui@bag.ab")]
    [InlineData("Assets/Resources/Prefab/UI/Loading.prefab", "assets@resources@prefab@ui@loading.ab")]
    [InlineData("Assets/Resources/ProjectArt/Effect/fx_hit01.prefab", "assets@resources@projectart@effect@fx_hit01.ab")]
    [InlineData("Assets/Resources/ProjectArt/Creatures/Npc/npc01/anim/idle.anim", "assets@resources@projectart@creatures@npc@npc01@anim.ab")]
    [InlineData("Assets/Resources/ProjectArt/Creatures/Role/r1/animnew/run/run01.anim", "assets@resources@projectart@creatures@role@r1@animnew.ab")]
    [InlineData("Assets/Resources/stream/binary/UIConfig.bytes", "assets@resources@stream@binary.ab")]
    [InlineData("Assets/Resources/UpdateResources/PathObs/map01Obstacle.bytes", "assets@resources@updateresources.ab")]
    [InlineData("Assets/UITexture/Icons/Item/1001.png", "assets@uitexture@icons@item.ab")]
    [InlineData("Assets/UITexture/Common/btn_ok.png", "assets@uitexture@common.ab")]
    [InlineData("Assets/Resources/Audio/Skill/hit01.ogg", "assets@resources@audio@skill.ab")]
    [InlineData("Assets/Resources/Audio/Music/bgm_login.ogg", "assets@resources@audio@music@bgm_login.ab")]
    [InlineData("Assets/Resources/Audio/ogg/Music/launcher.ogg", "assets@resources@audio@ogg@music@launcher.ab")]
    [InlineData("Assets/Resources/Materials/water01.mat", "assets@resources@materials.ab")]
    [InlineData("Assets/Resources/Shader/Grey.shader", "assets@resources@shader.ab")]
    [InlineData("Assets/Resources/ProjectArt/Scene/Novice_village/myPrefabs/scene.xml", "novice_village_other.ab")]
    [InlineData("Assets/Resources/ProjectArt/Scene/Novice_village/camera/cam01.prefab", "novice_village@camera.ab")]
    [InlineData("Assets/Resources/ProjectArt/Scene/town/harbour_town.scene", "town@harbour_town_ab.sab")]
    [InlineData("Assets/Lua/Manage/LuaUIManager.lua", "lua.ab")]
    public void Bundles_are_named_as_the_client_asks_for_them(string path, string bundle) => Assert.Equal(bundle, BundleNames.Of(path));
}
