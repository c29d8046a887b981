/*
 * Keeps the settings that differ by edition, in one dictionary for windows and main frames and one
 * for cameras, both keyed by the edition's name. They are filled from XML or from a binary stream,
 * and the getters then look up the set named by getPlatMark and the entry inside it. A missing set
 * and a missing entry look alike to the caller: false or null, which means that the common setting
 * applies. The name of a set therefore has to equal a value that getPlatMark can return.
 */
using System.Xml;

namespace Client;

/// <summary>Windows, main frames and cameras that differ in one edition. Whoever finds nothing here uses the common setting.</summary>
public sealed class OSGameConfigManager
{
    static OSGameConfigManager? instance;
    static string _os = "";

    readonly Dictionary<string, OSUIConfigVo> osUICofnigDict = [];
    readonly Dictionary<string, OSCameraConfigVo> osCameraCofnigDict = [];

    public static OSGameConfigManager getInstance() => instance ??= new OSGameConfigManager();

    /// <summary>"Win" in the game-hall edition, "Android" otherwise; the first answer stays.</summary>
    public static string getPlatMark()
    {
        // Empty text means that the mark is not settled yet. Once it is, later changes to AppConst
        // have no effect.
        if (_os.Length > 0) return _os;
        _os = AppConst.GetOS();
        // The game hall overrides whatever GetOS said. Elsewhere only "Win" is turned into
        // "Android"; any other answer of GetOS stays as it is.
        if (AppConst.isPzGame()) _os = "Win";
        else if (_os == "Win") _os = "Android";
        return _os;
    }

    public bool getOsUIBindInfo(string name, out UIManager.uiBindInfo bindInfo)
    {
        // The out value must be set even when the edition has no set and the second lookup is
        // skipped.
        bindInfo = default;
        return osUICofnigDict.TryGetValue(getPlatMark(), out var set) && set.m_uiBindInfoDict.TryGetValue(name, out bindInfo);
    }

    public UIFrameVo? getUIFrameVo(int propId) =>
        osUICofnigDict.TryGetValue(getPlatMark(), out var set) ? set.popUIElementList.GetValueOrDefault(propId) : null;

    public CameraConfig? getCameraConfig(int id) =>
        osCameraCofnigDict.TryGetValue(getPlatMark(), out var set) ? set.cameraConfigDict.GetValueOrDefault(id) : null;

    /// <summary>
    /// A null node is treated like one without "item" children, so the dictionary is refilled from
    /// an empty sequence.
    /// </summary>
    public void loadUIByXmlElement(XmlElement? subNode) =>
        osUICofnigDict.Refill((subNode?.Children("item") ?? []).Records<OSUIConfigVo>((set, xml) => set.loadByXmlElement(xml)), set => set.name);

    /// <summary>
    /// Writing and reading make the same Keyed call and differ only in what the StreamFields wraps;
    /// the key must be the one used by the XML loader.
    /// </summary>
    public void serializeUIConfig(BinaryWriter bw) => new StreamFields(bw).Keyed(osUICofnigDict, set => set.name);
    public void unSerializeUIConfig(BinaryReader br) => new StreamFields(br).Keyed(osUICofnigDict, set => set.name);

    public void loadCameraByXmlElement(XmlElement? subNode) =>
        osCameraCofnigDict.Refill((subNode?.Children("item") ?? []).Records<OSCameraConfigVo>((set, xml) => set.loadByXmlElement(xml)), set => set.name);

    public void serializeCameraConfig(BinaryWriter bw) => new StreamFields(bw).Keyed(osCameraCofnigDict, set => set.name);
    public void unSerializeCameraConfig(BinaryReader br) => new StreamFields(br).Keyed(osCameraCofnigDict, set => set.name);
}

/// <summary>The windows and main frames of one edition.</summary>
public sealed class OSUIConfigVo : IStreamRecord
{
    public string name = "";
    public readonly Dictionary<int, UIFrameVo> popUIElementList = [];
    public readonly Dictionary<string, UIManager.uiBindInfo> m_uiBindInfoDict = [];

    public void loadByXmlElement(XmlElement subNode)
    {
        name = subNode.GetAttribute("name");
        // The names cross over here: popUIElementList takes the main frames below "MainUIElement",
        // while the bindings below "PopUIElement" go to m_uiBindInfoDict.
        popUIElementList.Refill(subNode.Need("MainUIElement").Children("element").Select(xml => new UIFrameVo(xml)), frame => frame.id);
        m_uiBindInfoDict.Refill(UIManager.uiBindInfo.Below(subNode.Need("PopUIElement")), binding => binding.uiName);
    }

    public void Fields(StreamFields s)
    {
        s.Field(ref name);
        s.Keyed(popUIElementList, frame => frame.id);
        s.All(m_uiBindInfoDict, (ref entry) =>
        {
            // A key-value pair cannot be changed in place, so the binding is taken out, passed
            // through Fields and put into a new pair. The pair must be built after Fields, because
            // on reading uiName is known only then.
            var binding = entry.Value;
            binding.Fields(s);
            entry = new(binding.uiName, binding);
        });
    }
}

/// <summary>The cameras of one edition.</summary>
public sealed class OSCameraConfigVo : IStreamRecord
{
    public string name = "";
    public readonly Dictionary<int, CameraConfig> cameraConfigDict = [];

    public void loadByXmlElement(XmlElement subNode)
    {
        name = subNode.GetAttribute("name");
        cameraConfigDict.Refill(subNode.Children("camera").Select(xml => new CameraConfig(xml)), camera => camera.id);
    }

    public void Fields(StreamFields s)
    {
        s.Field(ref name);
        s.Keyed(cameraConfigDict, camera => camera.id);
    }
}
