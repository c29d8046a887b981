/*
 * Forwards questions about forging and guards to the script "equipManager" through one shared
 * ScriptManager. Each method names a script function and picks Is, Int or Text for the type of the
 * answer. The function names are plain strings that often differ from the C# names, so renaming
 * one side does not rename the other.
 */
namespace Client;

// Rules that the scripts know.
public sealed partial class EquipDataManager
{
    static readonly ScriptManager rules = new("equipManager");

    /// <summary>
    /// A null piece is refused before the script is asked. For other pieces the script function
    /// gets no arguments, so neither the piece nor allJingZhuLv reaches it.
    /// </summary>
    public bool equipCanJingzhu(PropVo? propvo, int allJingZhuLv) => propvo != null && rules.Is("equipCanJingzhuToHost");
    public bool equipCanMingKe(PropVo? propvo) => propvo != null && rules.Is("equipCanMingKeToHost");
    public int getJingzhuRate(int jingzhuLv) => rules.Int("getJingzhuRate", jingzhuLv);
    /// <summary>
    /// The script expects one text argument here, not two numbers: position 3 at level 12 is passed
    /// as "3-12".
    /// </summary>
    public string getMingkeAttributeStrByPosAndLv(int pos, int lv) => rules.Text("getMingkeAttributeToHost", $"{pos}-{lv}");
    public int getMingkeMaxLv() => rules.Int("getMingkeMaxLvToHost");
    public int getJingzhuMaxLv() => rules.Int("getJingzhuMaxLvToHost");
    public int getGruadRankById(uint propId) => rules.Int("getGruadRankById", propId);
    public int getGruadEquipQualityById(uint propId, int rank) => rules.Int("getGruadEquipQualityById", propId, rank);
    public bool getGruadRankIsOpen() => rules.Is("GuardJinJieIsOpen");
    public string getGruadJinjieAttrStr(uint propId, int rank, int attrIndex) => rules.Text("getGruadJinjieAttrStr", propId, rank, attrIndex);
    public string getGruadJinjieSkillStr(uint propId, int rank) => rules.Text("getGruadJinjieSkillStr", propId, rank);
}
