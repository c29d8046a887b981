/*
 * Provides an inert melting manager as a lazily created singleton: its methods change nothing and
 * its queries answer null or false.
 */
namespace Client;

[LuaVisible]
public partial class RonglianManager
{
    static RonglianManager? _instance;

    public static RonglianManager getInstance() => _instance ??= new RonglianManager();

    /// <summary>
    /// Starts as an empty record and not null; setMeltInfo leaves it untouched, whatever is passed.
    /// </summary>
    [NotBuilt] public RtMeltEquipInfoRspdCmd meltInfo = new();
    [NotBuilt] public uint costItem;
    [NotBuilt] public int promptNum;
    [NotBuilt] public Dictionary<int, MeltingCfgVo> meltLvDic = [];
    [NotBuilt] public int autoResloveLv;

    [NotBuilt] public void onLoadConfig() { }
    [NotBuilt] public void rqRongLianInfo() { }
    [NotBuilt] public void setMeltInfo(uint level, uint exp, uint setting, uint isVip, uint score) { }
    /// <summary>
    /// Gives null even for a level present in meltLvDic, so callers have to check.
    /// </summary>
    [NotBuilt] public MeltingCfgVo? getMeltVo(int lv) => null;
    [NotBuilt] public bool isCanPutin(PropVo? propVo, bool checkBatter) => false;
    [NotBuilt] public bool checkIsBatter(PropVo propVo) => false;
    [NotBuilt] public void updatePromptMark() { }
}
