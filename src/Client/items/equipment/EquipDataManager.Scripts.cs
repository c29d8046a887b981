namespace Client;

// Rules that the scripts know.
public sealed partial class EquipDataManager
{
    static readonly ScriptManager rules = new("equipManager");

    public bool equipCanJingzhu(PropVo? propvo, int allJingZhuLv) => propvo != null && rules.Is("equipCanJingzhuToHost", (object?)null);
    public bool equipCanMingKe(PropVo? propvo) => propvo != null && rules.Is("equipCanMingKeToHost", (object?)null);
    public int getJingzhuRate(int jingzhuLv) => Number("getJingzhuRate", jingzhuLv);
    public string getMingkeAttributeStrByPosAndLv(int pos, int lv) => Words("getMingkeAttributeToHost", $"{pos}-{lv}");
    public int getMingkeMaxLv() => Number("getMingkeMaxLvToHost", (object?)null);
    public int getJingzhuMaxLv() => Number("getJingzhuMaxLvToHost", (object?)null);
    public int getGruadRankById(uint propId) => Number("getGruadRankById", propId);
    public int getGruadEquipQualityById(uint propId, int rank) => Number("getGruadEquipQualityById", propId, rank);
    public bool getGruadRankIsOpen() => rules.Is("GuardJinJieIsOpen", (object?)null);
    public string getGruadJinjieAttrStr(uint propId, int rank, int attrIndex) => Words("getGruadJinjieAttrStr", propId, rank, attrIndex);
    public string getGruadJinjieSkillStr(uint propId, int rank) => Words("getGruadJinjieSkillStr", propId, rank);

    static int Number(string function, params object?[] arguments) => (int)(rules.Number(function, arguments) ?? 0);
    static string Words(string function, params object?[] arguments) => rules.Call(function, arguments) is [{ } answer, ..] ? answer.ToString()! : "";
}
