/*
 * Checks the files written for windows, cameras, model lights, effects and map elements, byte for
 * byte, and how a broken effect file is handled. The constructor points ConfigStreams at the
 * test's own folder, and Dispose ends that before the base class cleans up. Most tests hand XML or
 * an object to the code that writes, load the file through Written and compare it with
 * StreamBytes.Of. There the type of each literal matters as much as its value, since 0, 0f, 0.0
 * and 0ul differ in width or bits.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The streams beside the game configuration, against bytes written by hand.</summary>
[Collection("Game")]
public class StreamLayoutTests : GameTest
{
    readonly IDisposable files;

    public StreamLayoutTests() => files = ConfigStreams.UseFolder(Folder);

    /// <summary>
    /// Undoes the constructor's work in reverse, so the folder is released while the base class is
    /// still intact.
    /// </summary>
    public override void Dispose()
    {
        files.Dispose();
        base.Dispose();
    }

    static byte[] Written(string stream) => File.ReadAllBytes(ConfigStreams.BinaryPath(stream));

    [Fact]
    public void Windows_have_their_bytes()
    {
        new DataManager().serializeUIConfig("""
            <root>
              <MainUIElement><f id="7" openSoundId="3" hideLeftBar="1" dontPlayCloseAni="1" kuaFuLimit="2"><base pName="P" className="C" useLua="1" frameIndx="4"/>
                <child tabId="0" funID="5" titleName="a" tabName="b" tabPrefab="c" tabPreOffestX="6" tabSelImg="d" tabNormalImg="e" sortTabName="f" pName="g" className="h" bg="i" bgColor="j" bgColorAni="k"
                  isMaterialBg="1" bgRotationY="7" hideMoneyGroup="1" showOfflineHook="1" promptName="l" promptNameEx="m" barBg="n" reincarnateLevel="8" hideCloseBtn="1" iosVerfiyingDisable="1" needLandOpenDay="9" funcExcludeId="10"/></f></MainUIElement>
              <PopUIElement><element uiName="Bag" className="B" type="StaticCanvas" static_type="5" prefabPath="p" uiType="2" useLuaScript="1" popId="11" openSoundID="-1" showPriority="6" kuaFuLimit="3" messageBox="1"/></PopUIElement>
              <OSUIConfig><item name="Win"><MainUIElement><f id="9"/><element id="8"/></MainUIElement><PopUIElement><element uiName="Bag" uiType="2"/></PopUIElement></item></OSUIConfig>
            </root>
            """);
        // The strings and most numbers differ from one another, so two swapped fields would show.
        // The false values among them belong to fields that the child element does not set.
        byte[] tab = StreamBytes.Of(0, 5, "a", "b", "c", 6, "d", "e", "f", "g", "h", "i", "j", "k", true, 7, false, true, false, true, "l", "m", "n", false, 8, false, true, false, true, 9, 10);
        // The first list has the id 7 twice, as key and as field, while the list under "Win" has
        // its 8 once. There the element tagged element is taken and the f with id 9 leaves no
        // bytes. The type StaticCanvas becomes 2, and a missing type becomes -1.
        StreamBytes.Same(StreamBytes.Of(
            true, 1, 7, 7, 3, false, true, true, 2, false, true, "P", "C", true, 4, 1, tab,
            true, 1, "Bag", "B", 2, 5, "p", false, 2, true, 11, -1, false, 6, false, 3, false, true,
            1, "Win", 1, 8, 0, false, false, false, 0, false, false, 0, 1, "Bag", "", -1, 0, "", false, 2, false, 0, 0, false, 0, false, 0, false, false), Written("UIConfig"));
    }

    [Fact]
    public void Cameras_have_their_bytes()
    {
        const string camera = "distance='7.5' targetHeight='1.5' cameraPitchAngle='24' cameraAngle='225' time='0.5' isNeedSkillCamera='1'";
        // The plain camera is written with its key before its id, and the one under "Win" with its
        // id alone. A missing fieldOfView becomes 0, as the first camera shows against the 50 of
        // the second.
        CameraManager.getInstance().serializeGameConfig($"<root><camera id='1' {camera}/><OSUIConfig><item name='Win'><camera id='2' {camera} fieldOfView='50'/></item></OSUIConfig></root>");
        StreamBytes.Same(StreamBytes.Of(1, 1, 1, 7.5f, 1.5f, 24f, 225f, 0.5f, 0, 1, 0f, 1, "Win", 1, 2, 7.5f, 1.5f, 24f, 225f, 0.5f, 0, 1, 50f), Written("cameraConfig"));
    }

    [Fact]
    public void Lights_of_models_have_their_bytes()
    {
        // The light data is never passed on: serializeLightConfig takes no argument and finds it
        // because createLightData keeps hold of the object it returns. Edits made to the arrays
        // before that call therefore reach the file.
        var light = EditModelLightCom.createLightData(5);
        light.lightColorArr[0] = new Color(1, 0, 0.2f);
        light.lightIntensityArr[0] = 1.5f;
        light.lightPositionArr[0] = new(1, 2, 3);
        light.lightEnableStateArr[1] = false;
        EditModelLightCom.serializeLightConfig();
        // Two vectors of three floats, 24 bytes in all, for the lights whose positions were not
        // set. In the expected bytes the blue of 0.2 becomes 33, as 0.2 * 255 is 51, and colours
        // left alone are eight zeros.
        byte[] nowhere = new byte[24];
        StreamBytes.Same(StreamBytes.Of(1, 5u, "default",
            1, "FF0033FF", 0f, 0f, 0f, 1f, 2f, 3f, 1.5, 0.0, true, 0,
            1, "00000000", nowhere, 0.0, 0.0, false, 0,
            1, "00000000", nowhere, 0.0, 0.0, true, 2), Written("modelLightConfig"));
    }

    [Fact]
    public void Effects_have_their_bytes()
    {
        // Null texts are written as a lone false, as for bindMode and the second special effect,
        // while an empty text is true followed by "". Lists start with their count, so the one
        // childMagic entry gives 1, true, "52".
        var magic = new MagicData
        {
            isDelay = 1, actionName = "a", actionSpecialEffects = ["b", null], effectScale = 2, effectRotation = [3, 4], showDirType = 5, lifeTime = 6, delayShowTime = 7, soundId = 8, effectType = 9,
            dropDelayTime = "1,2", flyTraceCount = 10, bindMode = null, bindBone = "c", battleMaxDelay = 11, shakeCameraVibrate = 12, forcePlay = true, rimPower = 13, magicId = 14, triggerEffectParam2 = 15,
            splitBloodData = [new() { delayShowTime = 300, percent = 60 }], childMagic = ["52"],
        };
        ConfigStreams.Write("magic/14", magic.serialize);
        StreamBytes.Same(StreamBytes.Of(1, true, "a", 2, true, "b", false, 2.0, 2, 3.0, 4.0, 5, 0, 6, 0.0, 0, 0, 0.0, 7.0, 8, 9, 0, true, "1,2", 0.0, 0.0, 0.0, 10,
            false, true, "", true, "c", 0.0, 0.0, 0.0, 11.0, 0.0, 0.0, 12, 0.0, 0, false, true, 0.0, 0.0, 0.0, 13.0, 0.0, 0.0, 0.0, 14, 0, 0.0, 15.0, 1, 300, 60, 1, true, "52"), Written("magic/14"));
    }

    [Fact]
    public void Elements_of_maps_have_their_bytes()
    {
        // The file holds people first, then dropped items, then zones, whatever their order in the
        // XML, which is the reverse here. The colour text ff0000ff appears although no attribute
        // gives it.
        new DataManager().TransitionMapXml("""
            <map><zonedef type="12" x="1" y="2" width="3" height="4"/><dropItem id="1001"/>
            <npc id="7" x="5" y="6" lowLv="1" highLv="2" recommendDef="3" blueEquipInfo="a" purpleEquipInfo="b" expInfo="c" hideMark="1" showLocalMapNeedExist="1"/></map>
            """, ConfigStreams.BinaryPath("map/test"));
        StreamBytes.Same(StreamBytes.Of(1, 7, 7, 5f, 6f, 1, 2, 3, "a", "b", "c", true, "ff0000ff", true,
            1, 1001u, 0, 0ul, -1, 0, 0, false, 1, 12, 1f, 2f, 3f, 4f), Written("map/test"));
    }

    [Fact]
    public void A_damaged_effect_is_passed_over()
    {
        // Four bytes are far too few for an effect, so reading breaks off and the result is null.
        // The second request is null as well but adds no complaint.
        ConfigStreams.Write("magic/5", bw => bw.Write(1));
        Assert.Null(DataManager.getInstance().GetMagicDataById(5));
        Assert.Null(DataManager.getInstance().GetMagicDataById(5));
        Assert.Single(Complaints);
        // Writing the file anew is enough for the next request to read it, so the earlier failure
        // must not stick to the id.
        ConfigStreams.Write("magic/5", new MagicData { lifeTime = 9 }.serialize);
        Assert.Equal(9, DataManager.getInstance().GetMagicDataById(5)!.lifeTime);
    }
}
