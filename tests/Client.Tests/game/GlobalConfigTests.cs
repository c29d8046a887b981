/*
 * Tests how the global XML file fills the DataManager. Load wraps the given sections in a root,
 * writes them to the folder that the constructor has set for the streams and lets InitGlobalXML
 * read them. One test goes through many sections with the value each must give, one shows where
 * reading stops at an error, and one covers a platform that passes over its login scene. The store
 * is the shared instance and keeps its values from one Load to the next within a test.
 */
using System.Numerics;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class GlobalConfigTests : GameTest
{
    readonly IDisposable files;
    static DataManager store => DataManager.getInstance();

    public GlobalConfigTests() => files = ConfigStreams.UseFolder(Folder);

    public override void Dispose()
    {
        files.Dispose();
        // The platform is static and would otherwise reach the tests that run after
        // The_hall_keeps_its_own_login_scene.
        AppConst.PF = "";
        base.Dispose();
    }

    /// <summary>
    /// Overwrites the file of the Load before but not the store, so sections that are missing this
    /// time keep their earlier values.
    /// </summary>
    void Load(string sections)
    {
        Directory.CreateDirectory($"{Folder}/Resources/stream/xml");
        File.WriteAllText($"{Folder}/Resources/stream/xml/global.xml", $"<root>{sections}</root>");
        store.InitGlobalXML();
    }

    /// <summary>
    /// The order of the cases counts: the lower-case reconnect expects the 7 left by the case
    /// before it. Whether a doubled key keeps the first or the last entry differs by section:
    /// product 1 stays "a", but position 101 becomes 1,2. Broken parts are often dropped, as
    /// "13,abc,,13" gives the single key 13, or replaced by a default, as the incomplete scale
    /// "2-2" gives one. An npc is kept apart from players by adding 10000, so 7 becomes 10007.
    /// </summary>
    [Fact]
    public void Sections_fill_the_store()
    {
        (string section, Func<object?> value, object? expected)[] cases =
        [
            ("<ReConnect SysReConnectTime='5'/><ReConnect SysReConnectTime='7'/>", () => store.SysReConnectTime, 7),
            ("<reconnect SysReConnectTime='9'/>", () => store.SysReConnectTime, 7),
            ("<EnableGameLostFocusRepairNet>1</EnableGameLostFocusRepairNet>", () => store.enableGameLostFocusRepairNet, true),
            ("<EnableGameLostFocusRepairNet>true</EnableGameLostFocusRepairNet>", () => store.enableGameLostFocusRepairNet, false),
            ("<ControlKeyCode>13,abc,,13</ControlKeyCode>", () => store.pcControlKeyCode.Single(), 13),
            ("<ios><charge><c id='1' applePid='a'/><c id='1' applePid='b'/></charge></ios>", () => store.getAppChargeProductId(1), "a"),
            ("<ios><iosVerfiying createPlayerIndex='x'/></ios>", () => store.IosVerfiyingCreatePlayerIndex, 0),
            ("<hideShipBtnMaps hideMapId='101;102;'/>", () => store.shipBtnHideMaps!.Length, 3),
            ("<fixedPosAttackCfg range='8' mapIds='101:10,20;102;103:5;101:1,2'/>", () => store.needFixdPosAttackMapInfoDict![101], new Vector2(1, 2)),
            ("<fixedPosAttackCfg range='8' mapIds='102;103:5'/>", () => store.needFixdPosAttackMapInfoDict!.Single().Value, Vector2.Zero),
            ("<DefendActivity>3:1:2,4:2</DefendActivity>", () => store.defendActivityIds![1], new Vector3(4, 2, 0)),
            ("<DefendActivity/>", () => store.defendActivityIds, null),
            ("<PKCheckByResType><r resType='1' player='5-x-6' npc='7'/></PKCheckByResType>", () => string.Join(',', store.AttackCheckByResTypeDict[1]), "5,6,10007"),
            ("<limitShowNpc>100,2;;200;300,1,9</limitShowNpc>", () => (store.isShowMonster(100), store.isShowMonster(200), store.isShowMonster(300)), (false, true, false)),
            ("<onlyOneShowNpc>7;8</onlyOneShowNpc>", () => (store.isOnlyOneShowMonster(7, 0, 0), store.isOnlyOneShowMonster(8, 0, 0)), (false, true)),
            ("<npcBloodCfg><b type='3' pos_X='1' pos_Y='2' imageType='5' forceProWidth='120'/></npcBloodCfg>", () => (store.progressBarDic[3].type, store.progressBarDic[3].forceProWidth), (5, 120f)),
            ("<ZhengXieFightNpcCfg diamondNpcIDs='4,5' campName='A,B'/>", () => store.isZhengXieFightNpc(5), true),
            ("<horseDecorateEff><h horseId='1' offsetX='0' offsetY='0' offsetZ='0' scale='2'/><h horseId='1' offsetX='0' offsetY='0' offsetZ='0'/></horseDecorateEff>", () => store.horseDecorateEffCfgDict[1].scale, 1f),
            ("<childFabaoModel><c modeId='x' isSuit='1' parentScale='2-2' childrenScale='2-2-2-9'/></childFabaoModel>", () => (store.childFabaoModelDic[0].parentScale, store.childFabaoModelDic[0].childrenScale), (Vector3.One, new Vector3(2))),
            ("<playerAngles><p type='1' localEulerAngles='0-90-'/></playerAngles>", () => store.PlayEulerAnglesDict[1], new Vector3(0, 90, 0)),
            ("<mod><model horseId='1' rotation='0--90-0' name='a'><assBundle/></model><model horseId='1' rotation='0-0-0' name='b'><assBundle/></model></mod>", () => store.ModBaceDict[1].nameStr, "b"),
            ("<gridMaxNumConfig><g type='x' maxNum='50'/><g type='0' maxNum='60'/></gridMaxNumConfig>", () => store.getMaxGridNum(0), 60),
            ("<checkBagGift id='10;20;10'/>", () => store.getCheckBagGiftListLastIndex(10), 2),
            ("<RenameCfg id='3001' price='100' mallTabId='1'/>", () => (store.renameCfg.propId, store.renameCfg.sellPrice), (3001u, 100)),
            ("<modShowSceneEvent><m key='3_1001' event='ride'/></modShowSceneEvent>", () => (store.getModShowSceneEvent(3, 1001), store.getModShowSceneEvent(3, 1002)), ("ride", (string?)null)),
            ("<state MaxStateNum='64'/>", () => DataManager.MaxStateNum, 64),
            ("<state MaxStateNum='many'/>", () => DataManager.MaxStateNum, 0),
            ("<ChatNeedClearSAIDs/>", () => store.needClearSpriteAssetIDs.Count, 0),
            ("<SealGuideLevel lv='10;20'/>", () => (store.isSealGuideLevel(20), store.isSealGuideLevel(2)), (true, false)),
            ("<LoginSceneResource lightID='x'>a,b</LoginSceneResource>", () => (store.LoginSceneResource, store.LoginSceneLightId, store.LoginScenePlaySoundDelay), ("a,b", 0u, -1f)),
        ];
        // The value is a function because it must be asked for after Load; evaluated in the table,
        // it would show the store before the reading.
        foreach (var (section, value, expected) in cases)
        {
            Load(section);
            // Equals compares boxed values, so the type has to fit as well: 120f would not equal
            // an int 120, nor 3001u an int 3001.
            Assert.True(Equals(expected, value()), $"{section}: {value()}");
        }
    }

    [Fact]
    public void An_error_ends_the_reading_there()
    {
        // Not every section is as lenient as those above. Here a trailing separator in "10;20;"
        // throws, while hideMapId takes "101;102;" as three parts. A doubled ChargeGoodsInfo id
        // throws, and so does a forceProWidth of 1.5, although 120 is read as a float.
        string[] wrong =
        [
            "<!-- a comment -->",
            "<mapGuaJi time='5'/>",
            "<checkBagGift id='10;20;'/>",
            "<aniSetTimeScaleCfg><a job='1' startFrame='1' endFrame='2'/></aniSetTimeScaleCfg>",
            "<mapDropEffectItem><i itemId='1' skillId='1'/></mapDropEffectItem><mapDropEffectItem><i itemId='1' skillId='2'/></mapDropEffectItem>",
            "<ChargeGoodsInfo><c id='1'/><c id='1'/></ChargeGoodsInfo>",
            "<npcBloodCfg><b type='3' pos_X='1' pos_Y='2' imageType='5' forceProWidth='1.5'/></npcBloodCfg>",
        ];
        foreach (string section in wrong)
        {
            // Both values are set back for each case, as the 3 from the case before would
            // otherwise hide a reading that failed too early.
            store.SysReConnectTime = 10;
            store.birthMapFileName = null;
            Assert.ThrowsAny<Exception>(() => Load($"<ReConnect SysReConnectTime='3'/>{section}<birthMap fileName='late'/>"));
            // The 3 shows that the section before the error took effect, the null that the section
            // after it was never reached. What was read is kept, and the rest is missing.
            Assert.True(store is { SysReConnectTime: 3, birthMapFileName: null }, section);
        }
    }

    [Fact]
    public void The_hall_keeps_its_own_login_scene()
    {
        // Has to be set before Load, since the platform is looked at during the reading.
        AppConst.PF = "pzgame";
        Load("<LoginSceneResource lightID='3'>a,b</LoginSceneResource>");
        Assert.Null(store.LoginSceneResource);
    }
}
