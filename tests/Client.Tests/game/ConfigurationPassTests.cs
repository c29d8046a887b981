/*
 * Builds the repository's content into a temporary project with the content tool and reads it back
 * through the client's own loaders. The constructor does the build, installs an empty DataManager
 * and points ConfigStreams at the result, so each test starts from freshly built files and may
 * delete or overwrite them. The expected numbers and names therefore depend on what stands in the
 * content folder, and a change there can require a change here.
 */
using System.Text.RegularExpressions;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The practice world's own sources, through the content tool and into the client.</summary>
[Collection("Game")]
public class ConfigurationPassTests : GameTest
{
    readonly IDisposable files;
    readonly string project;

    public ConfigurationPassTests()
    {
        project = $"{Folder}/out/Assets";
        ContentTool.ConfigurationBuilder.Build([Repository.At("content")], $"{Folder}/out");
        DataManager.setInstance(new DataManager());
        files = ConfigStreams.UseFolder(project);
    }

    /// <summary>
    /// The redirection of ConfigStreams ends before the base class cleans up.
    /// </summary>
    public override void Dispose()
    {
        files.Dispose();
        base.Dispose();
    }

    // A slider sets the volume of a channel as it is: what sounds there with another one of its own would get louder when it is turned down.
    [Fact]
    public void Tunes_voices_and_loops_have_the_full_volume()
    {
        AudioCfgManager.getInstance().onLoadConfig();
        // Ids without a sound yield null, which OfType drops, so gaps in the numbering do no harm.
        var lasting = Enumerable.Range(1, 999).Select(AudioCfgManager.getInstance().getSoundCfgVo).OfType<SoundCfgVo>()
            .Where(sound => sound.isMusic || sound.isTalkSound || sound.isLoop).ToList();
        // Assert.All passes on an empty list, so this makes sure that there was something to
        // check.
        Assert.NotEmpty(lasting);
        // The id is paired with the volume so that a failure names the sound.
        Assert.All(lasting, sound => Assert.Equal((sound.soundId, 1f), (sound.soundId, sound.initVolume)));
    }

    [Fact]
    public void The_pass_reads_everything()
    {
        XmlLoader.Instance.LoadGameXml();
        var store = DataManager.getInstance();

        Assert.Equal(6, store.getJobCount());
        Assert.Equal("Blade", JobType.getJobName(1, 0));
        Assert.Equal("Blade,Staff", JobType.getEquipJobStr(5, 0));
        Assert.Equal(200, DataManager.MaxStateNum);
        // The array of one element only gives the record a name inside the expression; its three
        // fields are folded into one weighted sum.
        Assert.Equal(39, new[] { store.getNetExpandDataConfig(ENetExpandDataType.PropVoExpand)! }.Sum(tail => tail.expand_string * 33 + tail.expand_byte + tail.expand_int * 4));
        Assert.Equal("[Coast]", store.getCountryVo(1)!.titleName);
        Assert.Equal(1, store.getModelLightVo(5)!.lightIntensityArr[0]);
        Assert.Equal(4, store.GetUIFrameVo(2)!.elementList.Count);
        Assert.Contains(store.popUIElementList!, binding => binding is { uiName: "selectTargetInfo", type: (int)UICanvasType.StaticCanvasTop, static_type: 4 });
        // The order is part of the expectation: 106 stands before 105, so the ids must not be
        // sorted by number.
        Assert.Equal([101, 102, 103, 104, 106, 105], SkillManager.getInstance().getJobSkillIds(1)!.Take(6));
        Assert.Equal((3, 8, 0.5f), SkillManager.getInstance().quickNearCfgDict[4] is var dash ? (dash.minDistance, dash.maxDistance, dash.duration) : default);
        Assert.Equal("Wolf", GameTblManager.getInstance().getNpcBaseCfgData(2002)!.name);
        Assert.Equal("<color=#47f266>Blade</color>", GameTblManager.getInstance().getPropBaseVo(1101012)!.getNameWithQualityColor(false, "", ""));
        // Comparing the texts with an empty list, instead of counting, makes a failure print the
        // errors themselves. It stands last so that it covers the lookups above as well.
        Assert.Equal([], Complaints.Where(line => line.Level >= LogLevel.Error).Select(line => line.Text));
    }

    [Fact]
    public void A_missing_source_ends_the_pass()
    {
        File.Delete($"{project}/Resources/stream/binary/GameConfig.bytes");
        // The exception reaches the caller. The list of windows is there by then, while the jobs
        // and the birth map stay unset.
        Assert.Throws<FileNotFoundException>(XmlLoader.Instance.LoadGameXml);
        var store = DataManager.getInstance();
        Assert.NotNull(store.popUIElementList);
        Assert.Equal(0, store.getJobCount());
        Assert.Null(store.birthMapFileName);
    }

    [Fact]
    public void The_global_settings_win()
    {
        // A separate instance, so its propId of 7 is not set on the store that is read below.
        // After the load the store has 3001 and no drop entry, so neither value given to author
        // prevails.
        var author = new DataManager();
        author.InitGameXML("<root/>");
        author.renameCfg.propId = 7;
        author.serializeGameConfig("<root><mapDropEffectItem><i itemId='1' skillId='1'/></mapDropEffectItem></root>");
        var store = DataManager.getInstance();
        store.LoadDataManagerConfig();
        Assert.Equal(3001u, store.renameCfg.propId);
        Assert.Empty(store.mapDropDic);
    }

    [Fact]
    public void Effects_bring_their_children()
    {
        var store = DataManager.getInstance();
        // This has to come first: effect 52 cannot be found until its parent 51 is loaded, which
        // then registers the child as the same object that it holds in childDatas.
        Assert.Null(store.GetMagicDataById(52));
        Assert.Equal(52, store.GetMagicDataById(51)!.childDatas!.Single().magicId);
        Assert.Same(store.GetMagicDataById(51)!.childDatas![0], store.GetMagicDataById(52));
        Assert.Equal(60, store.GetMagicDataById(21)!.splitBloodData![1].percent);
        var skill = GameTblManager.getInstance().getSkillCfgVo(101, 1)!;
        // Index 3 has no delay of its own here and gives 0 instead of failing.
        Assert.Equal((420, 0), (skill.getBattleSkillDelay(1).battleMinDelay, skill.getBattleSkillDelay(3).battleMinDelay));
    }

    [Fact]
    public void Maps_have_their_elements()
    {
        var store = DataManager.getInstance();
        Assert.Null(store.getMapElementDataById(100));
        string file = $"{project}/Resources/stream/binary/map/harbour_town.bytes";
        // The conversion writes the file from which map 100 is then read, so the null answer above
        // must not be remembered. Of the mob and the npc only the npc reaches m_elementDict, as
        // pt.X of 1 shows; the drop and the zone go to lists of their own. No colour is given, so
        // ff0000ff is the default.
        store.TransitionMapXml("<map><mob id='1' x='5' y='6'/><npc id='1' x='1' y='2' hideMark='2'/><dropItem id='1001'/><zonedef type='1' x='1' y='2' width='3' height='4'/></map>", file);
        var elements = store.getMapElementDataById(100)!;
        var placed = elements.m_elementDict.Single().Value;
        Assert.Equal((1f, true, "ff0000ff"), (placed.pt.X, placed.hideMark, placed.color));
        Assert.Equal((1001u, 3f), (elements.m_dropItems[0].propId, elements.m_mapRectList[0].rect.Width));
        byte[] before = File.ReadAllBytes(file);
        store.TransitionMapXml("<map><npc id='x'/></map>", file);
        // An id that is no number is reported, and the file keeps its earlier bytes, so a bad map
        // does not destroy a good one.
        Assert.Equal(before, File.ReadAllBytes(file));
        Assert.Contains(Complaints, line => line.Text.StartsWith("地图文件格式错误:"));
    }

    [Fact]
    public void Every_text_named_in_the_code_is_there()
    {
        var named = new[] { ("src/Client", "*.cs"), ("content/lua", "*.lua") }
            .SelectMany(place => Directory.EnumerateFiles(Repository.At(place.Item1), place.Item2, SearchOption.AllDirectories))
            .SelectMany(file => Regex.Matches(File.ReadAllText(file), @"\bgetText\((\d+)"))
            .Select(call => int.Parse(call.Groups[1].Value));
        Assert.Equal([], named.Except(PrefabTextDatabase.allTexts.Keys));
    }

    [Fact]
    public void Texts_come_after_the_update_check()
    {
        bool bundles = AppConst.useABModel;
        AppConst.useABModel = false;
        try
        {
            PrefabTextDatabase.allTexts.Clear();
            // Before the login state a lookup gives an empty text and must not settle the matter,
            // because the same id has to be found once the state changes.
            Assert.Equal("", PrefabTextDatabase.getText(2893));
            GameStateMgr.getInstance().m_gameCurState = GameSceneState.STATE_LOGIN;
            Assert.Equal("Monday", PrefabTextDatabase.getText(2893));
            PrefabTextDatabase.allTexts.Clear();
            // The stored text carries quotes and a written-out \n; after the round trip the quotes
            // are gone and the escape is a real line break.
            PrefabTextDatabase.allTexts.Add(1, "\"one\\ntwo\"");
            PrefabTextDatabase.serializeConfig();
            PrefabTextDatabase.loadTextConfig();
            Assert.Equal("one\ntwo", PrefabTextDatabase.getText(1));
            File.WriteAllBytes(PrefabTextDatabase.getBytesPath(), [2, 0, 0, 0, 1, 0, 0, 0, 1, 65, 1, 0, 0, 0, 1, 66]);
            Assert.Throws<ArgumentException>(PrefabTextDatabase.loadTextConfig);
            // The failed load leaves the earlier table in use.
            Assert.Equal("one\ntwo", PrefabTextDatabase.getText(1));
        }
        finally
        {
            // Both are static and would otherwise reach the tests that run after this one.
            AppConst.useABModel = bundles;
            PrefabTextDatabase.allTexts.Clear();
        }
    }
}
