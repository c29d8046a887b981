/*
 * Holds the sound configuration and answers lookups by id, with null or 0 where nothing is
 * configured. onLoadConfig fills the tables from the binary stream, onLoadXMLConfig from XML, and
 * serializeGameConfig turns the XML into that stream. Fields states the stream's layout once for
 * both reading and writing. Lists of UI sounds stay text until Entry parses the one number asked
 * for.
 */
using System.Xml;

namespace Client;

/// <summary>Which sound belongs to a map, a visited person, a window or a page of the main frame, and how each sound plays.</summary>
[LuaVisible]
public sealed class AudioCfgManager
{
    public const string MapDefaultSound = "default";

    static AudioCfgManager? _instance;

    readonly Dictionary<int, SoundCfgVo> soundCfgDict = [];
    readonly Dictionary<string, int> mapSoundDict = [];
    readonly Dictionary<uint, int> visitNpcSoundDict = [];
    // Lists of sounds, separated by ";", by the kind of moment.
    readonly Dictionary<string, Dictionary<int, string>> popUISoundDict = [];
    readonly Dictionary<int, Dictionary<int, string>> frameUISoundDict = [];

    /// <summary>The cries of a job's skills: row job − 1, entries 1 to 3.</summary>
    public static int[][] roleSkillYellSounds = [];

    public static AudioCfgManager getInstance() => _instance ??= new AudioCfgManager();

    public SoundCfgVo? getSoundCfgVo(int soundId) => soundCfgDict.GetValueOrDefault(soundId);

    /// <summary>
    /// An unlisted map takes the sound of "default", and 0 if that is missing too; a map listed
    /// with 0 keeps its 0.
    /// </summary>
    public int getMapSoundID(string mapName) =>
        mapSoundDict.TryGetValue(mapName, out int sound) ? sound : mapSoundDict.GetValueOrDefault(MapDefaultSound);

    public int getNpcSoundId(uint npcId) => visitNpcSoundDict.GetValueOrDefault(npcId);

    public int getUISoundId(string uiName, int type, int index) => Entry(popUISoundDict.GetValueOrDefault(uiName), type, index);
    public int getUISoundId(int frameId, int type, int index) => Entry(frameUISoundDict.GetValueOrDefault(frameId), type, index);

    /// <summary>
    /// From "12;15;18" index 1 gives 15, while index 3 or an unknown type gives 0. A piece that is
    /// no number throws here, not on loading.
    /// </summary>
    static int Entry(Dictionary<int, string>? lists, int type, int index)
    {
        if (lists == null || !lists.TryGetValue(type, out string? list)) return 0;
        string[] sounds = list.Split(';');
        return index >= 0 && index < sounds.Length ? int.Parse(sounds[index]) : 0;
    }

    [LuaHidden]
    public void onLoadConfig()
    {
        using BinaryReader br = ConfigStreams.Open("stream/binary/SoundCfg");
        Fields(new(br));
        // The 0 in front lets entries count from 1: the second cry of job 2 is row 1, entry 2,
        // which is 156. Loading XML alone doesn't set these.
        roleSkillYellSounds = [[0, 152, 153, 154], [0, 155, 156, 157], [0, 158, 159, 160], [0, 149, 150, 151]];
    }

    /// <summary>
    /// The order of these calls is the stream's format. After a change, streams written before
    /// don't fit until serializeGameConfig writes them again.
    /// </summary>
    void Fields(StreamFields s)
    {
        s.Map(soundCfgDict, (ref id) => s.Field(ref id));
        s.Map(mapSoundDict, (ref map) => s.Field(ref map), (ref sound) => s.Field(ref sound));
        s.Map(visitNpcSoundDict, (ref npc) => s.Field(ref npc), (ref sound) => s.Field(ref sound));
        s.Map(frameUISoundDict, (ref frame) => s.Field(ref frame), Lists);
        s.Map(popUISoundDict, (ref window) => s.Field(ref window), Lists);

        void Lists(ref Dictionary<int, string> lists)
        {
            lists ??= [];
            s.Optional(ref lists!, present => s.Map(present, (ref type) => s.Field(ref type), (ref sounds) => s.Field(ref sounds)));
        }
    }

    [LuaHidden]
    public void onLoadXMLConfig(string xmlText)
    {
        // Emptied first, so that a second load leaves nothing of the first behind.
        soundCfgDict.Clear();
        mapSoundDict.Clear();
        visitNpcSoundDict.Clear();
        popUISoundDict.Clear();
        frameUISoundDict.Clear();
        foreach (XmlElement section in ConfigXml.Parse(xmlText).ChildNodes.OfType<XmlElement>())
        {
            foreach (XmlElement entry in section.ChildNodes.OfType<XmlElement>())
            {
                // On duplicates the first sound, map or person wins, whereas a second entry for
                // the same frame or window throws. Sections of other names are skipped.
                switch (section.Name)
                {
                    case "soundCfg":
                        SoundCfgVo sound = Sound(entry);
                        soundCfgDict.TryAdd(sound.soundId, sound);
                        break;
                    case "mapSound": mapSoundDict.TryAdd(entry.GetAttribute("name"), entry.Int("soundID")); break;
                    case "npcSound": visitNpcSoundDict.TryAdd(entry.UInt("id"), entry.Int("soundID")); break;
                    case "uiSound" when entry.Name == "frameUI": frameUISoundDict.Add(entry.Int("id"), Lists(entry)); break;
                    case "uiSound" when entry.Name == "popUI": popUISoundDict.Add(entry.GetAttribute("name"), Lists(entry)); break;
                }
            }
        }
    }

    /// <summary>
    /// Only a loops value of 1 makes a loop, and an absent speed means 1. Without randomPlaySounds
    /// the array is null, not empty.
    /// </summary>
    static SoundCfgVo Sound(XmlElement entry) => new()
    {
        soundId = entry.Int("id"),
        initVolume = entry.Float("initVolume"),
        resName = entry.GetAttribute("fileName"),
        isLoop = entry.IntOr("loops") == 1,
        speed = entry.FloatOr("speed", 1),
        isPlayerLoopAniSound = entry.IntOr("isRoleLoopAniSound") > 0,
        playStartFrame = entry.FloatOr("startFrame"),
        playEndFrame = entry.FloatOr("endFrame"),
        randomSoundIdArr = entry.GetAttribute("randomPlaySounds") is { Length: > 0 } sounds ? [.. sounds.Split(';').Select(int.Parse)] : null,
    };

    /// <summary>
    /// Two lists of the same type under one owner throw.
    /// </summary>
    static Dictionary<int, string> Lists(XmlElement owner)
    {
        Dictionary<int, string> lists = [];
        foreach (XmlElement list in owner.ChildNodes.OfType<XmlElement>()) lists.Add(list.Int("type"), list.GetAttribute("soundId"));
        return lists;
    }

    /// <summary>
    /// Replaces the tables in memory as well, since the stream is written from them.
    /// </summary>
    [LuaHidden]
    public void serializeGameConfig(string xmlText)
    {
        onLoadXMLConfig(xmlText);
        ConfigStreams.Write("SoundCfg", bw => Fields(new(bw)));
    }
}
