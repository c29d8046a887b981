/*
 * Sends the forge's requests as one command, stUpgradeEquipPropertyUserCmd, whose type field tells
 * them apart and which names pieces by thisId. Each sender looks at its input first and shows a
 * hint instead of sending when a piece is missing. EquipJinJieUtils also works out from the three
 * slots which piece would come out and what keeping progress costs; that result is for display and
 * isn't sent.
 */
namespace Client;

/// <summary>Asks the server to pass the progress of one piece on to another.</summary>
public sealed class InheritCmd
{
    const int Kind = 6;

    public void sendInherit(PropVo? source, PropVo? target)
    {
        // The order counts: the piece that gives goes into qwThisID, the one that receives into
        // param.
        if (source == null || target == null) UIManager.getInstance().ShowHintMsg(ItemTexts.ChooseTwoPieces);
        else new stUpgradeEquipPropertyUserCmd { type = Kind, qwThisID = source.thisId, param = target.thisId }.SendCmd();
    }
}

/// <summary>Asks the server to raise the suit level of a piece.</summary>
[LuaVisible]
public sealed class SuitEquipUpCmd
{
    const int Kind = 7;

    public void sendSuitEquip(PropVo? record)
    {
        if (record == null) UIManager.getInstance().ShowHintMsg(ItemTexts.ChoosePiece);
        else new stUpgradeEquipPropertyUserCmd { type = Kind, qwThisID = record.thisId }.SendCmd();
    }
}

/// <summary>Three equal pieces for one of the next rank.</summary>
public sealed class EquipJinJieUtils
{
    const int Kind = 5;
    const uint Silver = 10012;

    /// <summary>
    /// A piece is at full rank when the table has no row for the id of its next rank.
    /// </summary>
    public static bool isFullRankByPropBase(PropBaseVo? row) => GameTblManager.getInstance().getPropBaseVo(CommonUtils.getNextRankPropId(row)) == null;
    public bool isFullRankByPropId(uint propId) => isFullRankByPropBase(GameTblManager.getInstance().getPropBaseVo(propId));

    /// <summary>Whether the server has been asked.</summary>
    public bool sendOpt(PropVo?[] slots)
    {
        // Matches just three slots without a gap, so the ids below can't be null.
        if (slots is not [{ } first, { } second, { } third])
        {
            Hint(ItemTexts.ChooseThreePieces);
            return false;
        }
        var table = GameTblManager.getInstance();
        // A rank without a cost entry skips the check of materials, and the request goes out.
        if (table.getPropBaseVo(first.propId) is { } row && EquipDataManager.getInstance().RankUpCost(row.rankLv) is { } cost)
            foreach (var material in cost.costPropVo)
                if (PropManager.getInstance().getPropNumByPropId(material.propId) < material.num)
                {
                    // The first shortage ends the attempt, so one hint appears even if several
                    // materials are short.
                    Hint(material.propId == Silver ? ItemTexts.SilverMissing
                        : table.getPropBaseVo(material.propId) is { } missing ? missing.name + ItemTexts.IsMissing : ItemTexts.MaterialMissing);
                    return false;
                }
        new stUpgradeEquipPropertyUserCmd { type = Kind, qwThisID = first.thisId, param = second.thisId, param1 = third.thisId }.SendCmd();
        return true;

        static void Hint(string text) => UIManager.getInstance().ShowHintMsg(text);
    }

    /// <summary>The piece that comes out, with the best that each of the three has, and what passing that on costs.</summary>
    public static ForgeJinJieCostVo getForgeJinJieCostVo(PropVo?[] slots)
    {
        var result = new ForgeJinJieCostVo();
        var table = GameTblManager.getInstance();
        // An empty slot 0 or a piece at full rank gives a result with neither piece nor price.
        if (slots[0] is not { } first || table.getPropBaseVo(CommonUtils.getNextRankPropId(table.getPropBaseVo(first.propId))) is not { } next) return result;
        var preview = result.nextPropVo = new PropVo { propId = next.id };
        preview.setNum(1);
        bool carries = false;
        foreach (var piece in slots)
        {
            if (piece == null) continue;
            bool appraised = EquipDataManager.AppraisalPower(piece) != 0;
            // Has to run before the maxima below are taken; afterwards preview would equal the
            // piece and nothing would seem to be carried. Levels 3, 5 and 0 set it at the first
            // piece and end in a preview of 5.
            carries |= appraised || piece.addLevel > preview.addLevel || piece.suitLevel > preview.suitLevel;
            preview.addLevel = Math.Max(preview.addLevel, piece.addLevel);
            preview.suitLevel = Math.Max(preview.suitLevel, piece.suitLevel);
            if (appraised) preview.equipAppraisalList = [new(), new(), new(), new()];
        }
        // The price goes by the rank that comes out. Three pieces without progress leave it null.
        if (carries) result.inheritCostCfg = EquipDataManager.getInstance().costCfgDict.GetValueOrDefault(next.rankLv);
        return result;
    }
}
