/*
 * Provides an inert equipment manager behind a lazily created singleton. Queries answer with null,
 * zero, false, empty text or an empty collection, and the load, enter and update methods have
 * empty bodies. The public dictionaries and flags can be written, but no method here reads or
 * changes them, so filling one does not alter an answer.
 */
namespace Client;

public partial class EquipDataManager
{
    static EquipDataManager? _instance;

    /// <summary>
    /// The first call creates the instance and later calls return the same one, so a value written
    /// to a public field is seen by later callers too.
    /// </summary>
    public static EquipDataManager getInstance() => _instance ??= new EquipDataManager();

    /// <summary>
    /// The dictionaries start empty rather than null, so callers can enumerate them or try a key at
    /// once; indexing a key that was not added throws.
    /// </summary>
    [NotBuilt] public Dictionary<int, InheritCostCfg> costCfgDict = [];
    [NotBuilt] public Dictionary<int, Equipaddlevsuit> equipAddLevelSuitDic = [];
    [NotBuilt] public Dictionary<int, MarriageRingVo> marriageRingVoDic = [];
    [NotBuilt] public Dictionary<int, ResolveRankEquip> ResolveRankEquipDic = [];
    [NotBuilt] public Dictionary<uint, CelebrationGift> celebrationGiftDic = [];
    [NotBuilt] public ushort equipSuitLevel;
    [NotBuilt] public bool isPopSealGuide;
    [NotBuilt] public bool sealBreakThrouthMark;

    /// <summary>
    /// Calling these has no effect on the state: after onUpdateSealGuide, for example,
    /// isPopSealGuide is what it was before.
    /// </summary>
    [NotBuilt] public void enterGame() { }
    [NotBuilt] public void onLoadConfig() { }
    [NotBuilt] public void onUpdateSealGuide() { }
    [NotBuilt] public void onUpdateSealPromptMark() { }
    [NotBuilt] public void updatePromptMark() { }

    /// <summary>
    /// The answer does not depend on celebrationGiftDic: an id that was added there still yields
    /// null. Callers have to handle null from these lookups.
    /// </summary>
    [NotBuilt] public CelebrationGift? getCelebrationGift(uint id) => null;
    [NotBuilt] public MarriageRingVo? getMarriageRingVoByLevel(int level) => null;
    [NotBuilt] public int getMarriageRingVoDicCount() => 0;
    [NotBuilt] public EquipAppraisalGroupCfg? GetEquipAppraisalGroupCfg(uint groupID) => null;
    [NotBuilt] public EquipJinJieCostVo? getEquipJinJieCostVoByRank(int rank) => null;
    [NotBuilt] public string? getItemsByRankAndQua(int rank, int lv, int pos, int propType) => null;
    [NotBuilt] public static string getJPKey(int type, int props) => "";
    [NotBuilt] public int getJPPropertyValue(int jpType, ObjRandomPropVo jpVo, PropVo propVo) => 0;
    /// <summary>
    /// Builds a new empty list on each call, so a caller may add to it without changing what the
    /// next caller gets.
    /// </summary>
    [NotBuilt] public List<ObjRandomPropVo> getRecommendJPProperty(int jpType, int pos, int quality, int star) => [];
    [NotBuilt] public bool needAddExtraJpProperty(int jpType, int quality) => false;
    [NotBuilt] public PropVo? getCanInheritEquip(PropVo inprop) => null;
    [NotBuilt] public int getAllJIngZhuLv() => 0;
    [NotBuilt] public int getStarType() => 0;
    [NotBuilt] public int getIntensifyEquipPos(PropVo propvo) => 0;
    [NotBuilt] public int getNumByLv(int lv, string[] pos) => 0;
    /// <summary>
    /// A new empty dictionary each time, for a null row as for a filled one.
    /// </summary>
    [NotBuilt] public Dictionary<string, int> getDate(PropUpBaseVo? propUpBaseVo) => [];
    [NotBuilt] public PropVo? getSealMetaPropVo(PropVo? propVo) => null;
    [NotBuilt] public bool bagSealMetaEnought(PropVo? propVo) => false;
    [NotBuilt] public bool getSealEquipMark() => false;

    [NotBuilt] public bool equipCanJingzhu(PropVo? propvo, int allJingZhuLv) => false;
    [NotBuilt] public bool equipCanMingKe(PropVo? propvo) => false;
    [NotBuilt] public int getJingzhuRate(int jingzhuLv) => 0;
    [NotBuilt] public string getMingkeAttributeStrByPosAndLv(int pos, int lv) => "";
    [NotBuilt] public int getMingkeMaxLv() => 0;
    [NotBuilt] public int getJingzhuMaxLv() => 0;
    [NotBuilt] public int getGruadRankById(uint propId) => 0;
    [NotBuilt] public int getGruadEquipQualityById(uint propId, int rank) => 0;
    [NotBuilt] public bool getGruadRankIsOpen() => false;
    [NotBuilt] public string getGruadJinjieAttrStr(uint propId, int rank, int attrIndex) => "";
    [NotBuilt] public string getGruadJinjieSkillStr(uint propId, int rank) => "";
}
