using System.Xml;

namespace Client;

public sealed partial class DataManager
{
    List<AttributeCfgVo>? attributeCfgDict;

    void initAttributeCfg(XmlElement section) => attributeCfgDict = [.. section.Elements().Select(child => new AttributeCfgVo(child))];
    [LuaHidden] public GameBasePropertyVo? GetGamePropertyVo(string attrKey) => GameTblManager.getInstance().getGameBasePropertyVo(attrKey);
    public AttributeCfgVo? GetAttributeCfgVo(string attrKey) => attributeCfgDict!.Find(attribute => attribute.attrKey == attrKey);
    public AttributeCfgVo? GetAttributeCfgVo(int type) => attributeCfgDict!.Find(attribute => attribute.attrType == type);

    bool ReadAttributeConfig(XmlElement section)
    {
        switch (section.Name)
        {
            case "Attribute": initAttributeCfg(section); return true;
            default: return false;
        }
    }
}
