using System.Xml;

namespace Client;

/// <summary>The document "global": small client settings that are read as they stand, after the stream "GameConfig", whose values they replace.</summary>
public sealed partial class DataManager
{
    readonly Dictionary<uint, string> iosChargeAppDict = [];
    public string iosUpdateSelfAddr = "";
    public uint appProductId;
    public Dictionary<string, ChargeGoodsItem> ChargeGoodsInfoDict = [];
    /// <summary>Seconds for which the client tries to reconnect.</summary>
    public int SysReConnectTime = 10;
    public bool enableGameLostFocusRepairNet;
    public HashSet<int> pcControlKeyCode = [];
    public string? LoginSceneResource;

    /// <summary>Each section takes effect at once; an error ends the reading there and keeps what stands before it.</summary>
    [LuaHidden]
    public void InitGlobalXML()
    {
        mapDropDic.Clear();
        progressBarDic.Clear();
        ChargeGoodsInfoDict.Clear();
        horseDecorateEffCfgDict.Clear();
        foreach (var section in ConfigXml.ParseRoot(ConfigStreams.ReadText("stream/xml/global")).Elements())
            _ = ReadGlobalSection(section) || ReadGlobalMaps(section) || ReadGlobalNpcs(section)
                || ReadGlobalAvatars(section) || ReadGlobalItems(section) || ReadGlobalInterface(section);
        luaDataManager?.Call("InitGlobalXML");
    }

    bool ReadGlobalSection(XmlElement section)
    {
        switch (section.Name)
        {
            case "ios": ReadStore(section); return true;
            case "ChargeGoodsInfo":
                ChargeGoodsInfoDict.Refill(section, (goods, xml) =>
                {
                    goods.id = xml.GetAttribute("id");
                    goods.typeName = xml.GetAttribute("typeName");
                }, goods => goods.id);
                return true;
            case "ReConnect": SysReConnectTime = section.Int("SysReConnectTime"); return true;
            case "EnableGameLostFocusRepairNet": enableGameLostFocusRepairNet = section.InnerText == "1"; return true;
            case "ControlKeyCode":
                pcControlKeyCode.Clear();
                foreach (var piece in section.InnerText.Split(','))
                    if (ConfigXml.TryInt(piece, out int key)) pcControlKeyCode.Add(key);
                return true;
            case "LoginSceneResource":
                if (AppConst.isPzGame()) return true;
                LoginSceneResource = section.InnerText;
                if (section.HasAttribute("lightID")) LoginSceneLightId = section.UIntOrZero("lightID");
                if (section.HasAttribute("playSoundDelay")) LoginScenePlaySoundDelay = section.FloatOrZero("playSoundDelay");
                return true;
            case "defultSetting": SettingDataBase.getInstance().setDefaultValue(section); return true;
            default: return false;
        }
    }

    void ReadStore(XmlElement section)
    {
        iosUpdateSelfAddr = section.GetAttribute("selfUrl");
        appProductId = section.HasAttribute("productId") ? section.UInt("productId") : 0;
        if (section["charge"] is { } goods)
            foreach (var child in goods.Elements()) iosChargeAppDict.TryAdd(child.UInt("id"), child.GetAttribute("applePid"));
        if (section["iosVerfiying"] is { } review && review.HasAttribute("createPlayerIndex"))
            IosVerfiyingCreatePlayerIndex = review.IntOrZero("createPlayerIndex");
    }
}
