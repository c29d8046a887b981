/*
 * Loads the numbered camera configurations and the skill camera rules, and decides which
 * configuration is on. Maps, areas and switchMapCamera go through setCameraConfigByID, which
 * remembers the number and hands the values to the follow target. Skill rules take a path of their
 * own, by kind and skill number, to setSkillEffect. Configurations come from the binary stream or
 * from XML, and serializeGameConfig turns the second into the first.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Client;

/// <summary>What a skill camera belongs to.</summary>
public enum SkillCameraType { SKILL = 1, BOSS_DETH = 2 }

// The numbered settings of the follow camera: a map names one or two, areas and scripts switch between them.
public sealed partial class CameraManager
{
    /// <summary>
    /// Lets the first request for an ordinary number pass the comparison in setCameraConfigByID.
    /// </summary>
    const int NoConfiguration = int.MaxValue;

    readonly Dictionary<int, CameraConfig> cameraConfigDict = [];
    readonly Dictionary<string, SkillCameraConfig> cameraSkillConfigDict = [];
    int curUserCameraID = NoConfiguration;

    [GeneratedRegex(@"CameraConfig_(?<id>\d+)")]
    private static partial Regex AreaCamera();

    [LuaHidden] public void onLoadConfig() => unSerializeConfig();

    [LuaHidden]
    public void unSerializeConfig()
    {
        EventManager.getInstance().Add(SceneEvent.AreaEventTriggerEvent, onAreaEventTrigger);
        using var br = ConfigStreams.Open("stream/binary/cameraConfig");
        cameraConfigDict.Clear();
        // The stream holds a count, then a key and a record for each configuration.
        // serializeGameConfig writes the same layout, so the two must change together.
        for (int count = br.ReadInt32(); count > 0; count--)
        {
            int key = br.ReadInt32();
            var config = new CameraConfig();
            config.unSerialize(br);
            cameraConfigDict.Add(key, config);
        }
        // Reads on from where the loop stopped, so each record must have been read to its exact
        // end.
        OSGameConfigManager.getInstance().unSerializeCameraConfig(br);
    }

    [LuaHidden]
    public void onLoadXMLConfig(string text)
    {
        var root = ConfigXml.Parse(text);
        cameraConfigDict.Clear();
        foreach (var child in root.Children("camera"))
        {
            var config = new CameraConfig(child);
            // The last of two cameras with the same id wins here, while a key that comes twice in
            // the stream makes Add throw.
            cameraConfigDict[config.id] = config;
        }
        OSGameConfigManager.getInstance().loadCameraByXmlElement(root["OSUIConfig"]);
    }

    /// <summary>Turns the edited document into the stream that the client reads.</summary>
    [LuaHidden]
    public void serializeGameConfig(string text)
    {
        // This also replaces the configurations in use, since the stream is written from the same
        // dictionary.
        onLoadXMLConfig(text);
        ConfigStreams.Write("cameraConfig", bw =>
        {
            bw.Write(cameraConfigDict.Count);
            foreach (var (key, config) in cameraConfigDict)
            {
                bw.Write(key);
                config.serialize(bw);
            }
            OSGameConfigManager.getInstance().serializeCameraConfig(bw);
        });
    }

    public void onLoadSkillCameraConfig()
    {
        var root = ConfigXml.Parse(ConfigStreams.ReadText("stream/xml/SkillCameraConfig"));
        cameraSkillConfigDict.Clear();
        foreach (var child in root.Children("camera"))
        {
            var rule = new SkillCameraConfig(child);
            cameraSkillConfigDict.Add(SkillKey(rule.skillType, rule.skillId), rule);
        }
    }

    /// <summary>
    /// Kind and number together make the key, so skill 5 ("1_5") and boss death 5 ("2_5") can have
    /// different rules.
    /// </summary>
    static string SkillKey(uint type, uint id) => $"{type}_{id}";

    /// <summary>A number that nobody configured changes nothing.</summary>
    public void setCameraConfigByID(int cameraID, bool immediately)
    {
        // Asking again for the current number does nothing, even with immediately set, so it
        // doesn't cut a running change short.
        if (cameraID == curUserCameraID) return;
        // A configuration in OSGameConfigManager goes before the one with the same number here.
        if ((OSGameConfigManager.getInstance().getCameraConfig(cameraID) ?? cameraConfigDict.GetValueOrDefault(cameraID)) is not { } config) return;
        curUserCameraID = cameraID;
        GetCameraFollowTargetCom()?.setCameraConfig(config, immediately);
    }

    internal bool Uses(int cameraID) => curUserCameraID == cameraID;

    public void InitMapCameraConfig()
    {
        if (World.getInstance().getCurrentMapConfig() is { } map) setCameraConfigByID(map.getCameraID(), true);
    }

    /// <summary>Whoever is put somewhere else doesn't pass the areas that would change the camera back.</summary>
    internal void LeaveArea()
    {
        // Both cameras of the map may stay; only another one, such as an area's, is replaced by
        // the first, and at once.
        if (World.getInstance().getCurrentMapConfig() is { } map && curUserCameraID != map.getCameraID() && curUserCameraID != map.getAssistantCameraID())
            InitMapCameraConfig();
    }

    /// <summary>Changes between the map's two cameras; true when the first one is on.</summary>
    public bool switchMapCamera(bool immediately)
    {
        if (World.getInstance().getCurrentMapConfig() is not { } map || map.getAssistantCameraID() == 0) return true;
        // Any camera but the first leads back to the first. With cameras 1 and 2, being on 1 gives
        // 2 and false, while 2 or an area's 7 gives 1 and true.
        int main = map.getCameraID(), next = curUserCameraID == main ? map.getAssistantCameraID() : main;
        setCameraConfigByID(next, immediately);
        return next == main;
    }

    bool onAreaEventTrigger(string eventName, object? param)
    {
        if (param is not AreaEventParamVo area) return false;
        var match = AreaCamera().Match(area.triggerEventName);
        // "CameraConfig_12" gives 12. Without a match the group is empty and parsing fails, as it
        // does for a number beyond int, and the event counts as not handled.
        if (!int.TryParse(match.Groups["id"].ValueSpan, NumberStyles.None, CultureInfo.InvariantCulture, out int id)) return false;
        setCameraConfigByID(id, false);
        return true;
    }

    /// <summary>
    /// Does nothing without a living follow target or a rule for this skill.
    /// </summary>
    public void setSkillCameraConfigBySkillId(uint id, int skillCameraType)
    {
        if (followTarget.Alive() && cameraSkillConfigDict.TryGetValue(SkillKey((uint)skillCameraType, id), out var rule)) followTarget.setSkillEffect(rule);
    }
}
