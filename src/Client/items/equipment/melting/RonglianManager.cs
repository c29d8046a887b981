using System.Xml;

namespace Client;

/// <summary>Melting: its levels, how far the player has come, and what may go into the furnace.</summary>
[LuaVisible]
public sealed class RonglianManager : IGamePromptMarkMgr
{
    const int Equipment = 1, MeltOnly = 93, Ring = 2, Bracelet = 5;
    const string Better = "better";

    static readonly ScriptManager scripts = new("luaRongLianManager");
    static RonglianManager? _instance;

    public RtMeltEquipInfoRspdCmd meltInfo = new();
    public uint costItem;
    public int promptNum;
    public readonly ModeBaseVo modelVo = new();
    public readonly Dictionary<int, MeltingCfgVo> meltLvDic = [];
    /// <summary>The own level from which the page offers to take things apart by itself. The stream doesn't hold it: there it is any level.</summary>
    public int autoResloveLv;

    readonly string[] respondCmdAry = ["4_100", "4_102", "4_3"];

    RonglianManager() { }

    public static RonglianManager getInstance() => _instance ??= new();

    public void onLoadConfig()
    {
        GamePromptMarkManager.getInstance().addIGamePromptMarkMgr(this);
        using var br = ConfigStreams.Open("stream/binary/MeltEquip");
        Fields(new(br));
    }

    [LuaHidden]
    public void serializeConfig(string xmlText)
    {
        loadXml(xmlText);
        ConfigStreams.Write("MeltEquip", bw => Fields(new(bw)));
    }

    void Fields(StreamFields s)
    {
        s.Field(ref costItem);
        s.Field(ref promptNum);
        s.Map(meltLvDic, (ref level) => s.Field(ref level));
        modelVo.Fields(s);
    }

    [LuaHidden]
    public void loadXml(string xmlText)
    {
        var root = ConfigXml.ParseRoot(xmlText, "Config");
        meltLvDic.Refill(root.Children("property").Records<MeltingCfgVo>((level, xml) => level.Fields(new(xml))), level => level.level);
        foreach (var child in root.ChildNodes.OfType<XmlElement>())
            switch (child.Name)
            {
                case "common":
                    costItem = (uint)child.IntOr("costItem");
                    promptNum = child.IntOr("promptNum");
                    autoResloveLv = child.IntOr("autoResloveLv");
                    break;
                case "model": modelVo.fromXML(child); break;
            }
    }

    public void rqRongLianInfo() => new RqMeltEquipInfoRqstCmd().SendCmd();

    public void setMeltInfo(uint level, uint exp, uint setting, uint isVip, uint score) =>
        (meltInfo.level, meltInfo.exp, meltInfo.setting, meltInfo.isVip, meltInfo.score) = (level, exp, (byte)setting, (byte)isVip, score);

    /// <summary>Nobody has melted anything at level 0; null beyond the highest level.</summary>
    public MeltingCfgVo? getMeltVo(int lv) => lv == 0 ? new() : meltLvDic.GetValueOrDefault(lv);

    /// <summary>False at the highest level, where all that is melted would be melted for nothing.</summary>
    public bool CanGrow => getMeltVo((int)meltInfo.level + 1) != null;

    public bool isCanPutin(PropVo? propVo, bool checkBatter) =>
        propVo != null && GameTblManager.getInstance().getPropBaseVo(propVo.propId) is { } row && row.propType switch
        {
            MeltOnly => true,
            Equipment => row.pos is not (Ring or Bracelet) && !(checkBatter && checkIsBatter(propVo)),
            _ => false,
        };

    /// <summary>Better than what the player wears in its place.</summary>
    public bool checkIsBatter(PropVo propVo) =>
        (GridType)propVo.propPos.gridType is GridType.GRIDTYPE_COMMON or GridType.GRIDTYPE_GUILD_WAREHOUSE or GridType.GRIDTYPE_WAREHOUSE
        && PropManager.getInstance().getCompareImgName(propVo) == Better;

    public bool checkPropNeedUpdate(uint propId) => propId == costItem || GameTblManager.getInstance().getPropBaseVo(propId)?.propType == Equipment;
    public string[] getRespondCmdArr() => respondCmdAry;
    public int getFunctionId() => 0;
    public int[] getSubFunctionId() => [];
    public void updatePromptMark() => scripts.Call("updatePromptMark");
}
