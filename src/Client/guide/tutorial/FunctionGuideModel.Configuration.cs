/*
 * Loads the guides and their side tables from XML or from a binary stream. onLoadConfig reads the
 * stream and registers the model with the DataManager; serializeConfig parses XML and writes the
 * stream. Both pass through Fields, so reading and writing share one order.
 */
using System.Xml;

namespace Client;

// All guides as the configuration has them.
public sealed partial class FunctionGuideModel
{
    const string Stream = "functionGuideConfig";

    readonly Dictionary<int, FunctionGuideVo> functionGuideDict = [];
    int autoTaskLevel;
    readonly Dictionary<string, bool> autoTaskDict = [];
    /// <summary>Who skips one guide of a group is done with all of them.</summary>
    readonly List<List<int>> funGuideGroups = [];
    /// <summary>Windows whose opening ends a guide.</summary>
    readonly List<string> autoTriggerUI = [];

    public void onLoadConfig()
    {
        unSerializeConfig();
        DataManager.getInstance().addGameDataManager(this);
    }

    public void unSerializeConfig()
    {
        using (var br = ConfigStreams.Open("stream/binary/" + Stream)) Fields(new(br));
        ListenToTriggers();
    }

    public void serializeConfig(string text)
    {
        onLoadXMLConfig(text);
        ConfigStreams.Write(Stream, bw => Fields(new(bw)));
    }

    /// <summary>
    /// The order of these calls is the layout of the stream: after a change here, streams written
    /// before no longer fit and must be written again.
    /// </summary>
    void Fields(StreamFields s)
    {
        s.Map(functionGuideDict, (ref id) => s.Field(ref id));
        s.Field(ref autoTaskLevel);
        s.Map(autoTaskDict, (ref window) => s.Field(ref window), (ref resumes) => s.Field(ref resumes));
        s.All(funGuideGroups, (ref group) =>
        {
            // While reading, a group may arrive as null and needs a list to fill; while writing,
            // it already has one.
            group ??= [];
            s.All(group, (ref id) => s.Field(ref id));
        });
        s.All(autoTriggerUI, (ref window) => s.Field(ref window));
    }

    [LuaHidden]
    public void onLoadXMLConfig(string text)
    {
        functionGuideDict.Clear();
        autoTaskDict.Clear();
        funGuideGroups.Clear();
        autoTaskLevel = 0;
        foreach (var section in ConfigXml.Parse(text).Elements())
            switch (section.Name)
            {
                case "guide":
                    var guide = new FunctionGuideVo();
                    guide.Fields(new(section));
                    // Of two guides with the same id the later one stays.
                    functionGuideDict[guide.id] = guide;
                    break;
                case "autoTask":
                    autoTaskLevel = section.Int("level");
                    foreach (var window in section.Children("ui")) autoTaskDict[window.InnerText] = true;
                    break;
                // "3,4,5" becomes one group of three ids. A part that is no number, such as the
                // empty one after a trailing comma, makes int.Parse throw and ends the loading.
                case "funGroup": funGuideGroups.Add([.. section.InnerText.Split(',').Select(int.Parse)]); break;
                case "autoTriggerUI": AddOnce(section); break;
            }
    }

    /// <summary>
    /// Keeps a window that is named several times in the list only once.
    /// </summary>
    void AddOnce(XmlElement section)
    {
        var window = section.GetAttribute("ui");
        if (!autoTriggerUI.Contains(window)) autoTriggerUI.Add(window);
    }
}
