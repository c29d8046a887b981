/*
 * Decides when to offer the seal to the player and when its red dot is lit. enterGame checks the
 * bag once and then subscribes to added items, which repeat the check until isPopSealGuide is set.
 * For the dot, updatePromptMark goes through a DelayExecute to onUpdateSealPromptMark, which
 * stores the result of getSealEquipMark as 1 or 0.
 */
namespace Client;

// The seal: its guide when the first one comes, and the red dot while it can grow.
public sealed partial class EquipDataManager : IGamePromptMarkMgr
{
    internal const uint SealId = 9762, EvolveMaterial = 9763, BreakThroughMaterial = 9764;
    const uint Silver = 10012;

    public bool isPopSealGuide;
    /// <summary>The seal window has been seen: a missing material no longer lights the dot.</summary>
    public bool sealBreakThrouthMark;

    readonly string[] respondCmdAry = ["3_2", "3_252", "4_6", "4_1"];
    DelayExecute? delayExecute;

    internal static PropVo? WornSeal => PropManager.getInstance().getPropVo((uint)GridType.GRIDTYPE_SPECIALITEM, (int)SpecialItemPos.Seal);

    public void enterGame()
    {
        onUpdateSealGuide();
        EventManager.getInstance().Add(PropEvent.ADD_PROP, onUpdateProp);
        EventManager.getInstance().Add(PropEvent.ADD_PROP_LIST, onUpdatePropList);
    }

    /// <summary>Offers the seal that nobody wears. Wax alone is of no use yet.</summary>
    public void onUpdateSealGuide()
    {
        // Nothing is offered while a seal is worn or none is in the bag. The flag goes up before
        // the event is sent, so an item added while the event is handled does not offer the seal
        // again.
        if (WornSeal != null || PropManager.getInstance().getBagPropById((int)SealId) is not { } seal) return;
        isPopSealGuide = true;
        EventManager.getInstance().Send(GuideEvent.ADD_NEWPROP_GUIDE, seal);
    }

    bool onUpdateProp(string eventName, object? param)
    {
        if (!isPopSealGuide) onUpdateSealGuide();
        return true;
    }

    bool onUpdatePropList(string eventName, object? param)
    {
        // The seal check runs once for the whole list, since it looks in the bag and not at param.
        onUpdateProp(eventName, param);
        GuideManager.getInstance().checkEquipReplace(null);
        return true;
    }

    /// <summary>What the next level of the seal asks for.</summary>
    public PropVo? getSealMetaPropVo(PropVo? propVo) => SealLevel(propVo)?.getMaterialPropListByTypeByIdx((int)PropUpType.UPTYPE_SEAL, 0);

    /// <summary>
    /// The row is found by job 0, the seal's slot and its current addLevel, so it describes the
    /// step from that level. A null seal or an unknown propId gives null.
    /// </summary>
    internal static PropUpBaseVo? SealLevel(PropVo? seal) => seal != null && GameTblManager.getInstance().getPropBaseVo(seal.propId) is { } row
        ? GameTblManager.getInstance().getPropUpBaseVo(0, row.pos, seal.addLevel, (int)PropUpType.UPTYPE_SEAL) : null;

    public bool bagSealMetaEnought(PropVo? propVo)
    {
        // Accepts either a seal or one of its two materials. A material is compared with its own
        // num; a seal is first resolved to the material its next level needs. Null ends as false.
        var material = propVo?.propId is BreakThroughMaterial or EvolveMaterial ? propVo : getSealMetaPropVo(propVo);
        return material != null && IsEnough(material);
    }

    /// <summary>
    /// &amp;&amp; binds tighter than ||, so the exception covers the break-through material alone:
    /// owning 0 of 5 still counts as enough until sealBreakThrouthMark is set.
    /// </summary>
    bool IsEnough(PropVo material) =>
        PropManager.getInstance().getPropNumByPropId(material.propId) >= material.num || material.propId == BreakThroughMaterial && !sealBreakThrouthMark;

    public bool getSealEquipMark()
    {
        var bag = PropManager.getInstance();
        // Without a worn seal, one seal or one piece of wax in the bag lights the dot, whereas the
        // guide reacts to the seal only.
        if (WornSeal is not { } seal) return bag.getBagPropById((int)SealId) != null || bag.getBagPropById((int)EvolveMaterial) != null;
        // If the base row is missing, maxLevel is null and the comparison is false, so the dot
        // stays dark, as it does at the highest level.
        return seal.addLevel < GameTblManager.getInstance().getPropBaseVo(seal.propId)?.maxLevel && getSealMetaPropVo(seal) is { } material && IsEnough(material);
    }

    public void onUpdateSealPromptMark() =>
        GamePromptMarkManager.getInstance().setConditionValue(PromptMarkConditonNameDict.SEALEQUIP, getSealEquipMark() ? 1 : 0);

    public bool checkPropNeedUpdate(uint propId) => propId is SealId or EvolveMaterial or BreakThroughMaterial or Silver;
    public string[] getRespondCmdArr() => respondCmdAry;
    public int getFunctionId() => 0;
    public int[] getSubFunctionId() => [];
    /// <summary>
    /// The DelayExecute is created on first use and kept, so repeated updates go through the same
    /// instance.
    /// </summary>
    public void updatePromptMark() => (delayExecute ??= new(1, onUpdateSealPromptMark)).Execute();
}
