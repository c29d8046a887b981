/*
 * Fills curOptEquipArr, the three slots, from a press or from a proposal. updateEquipList groups
 * the eligible bag pieces by propId and updateBagData turns those groups into the visible list, so
 * after a change of the bag the groups have to be rebuilt first. A press writes its slot and then
 * sends an icon flying there; Refresh redraws the page when it lands. Slot 0 sets the kind that a
 * press on the bag list has to match.
 */
namespace Client;

// Which pieces can be chosen, and how they get into their places.
public sealed partial class EquipJinJieUI
{
    const float FlightTime = 0.5f, FlightGap = 0.05f;

    void updateEquipList()
    {
        totalEquipDic.Clear();
        // The quality limit is exclusive: with needQuity at 3, quality 4 is the lowest that gets
        // in.
        foreach (var item in ForgePieces.Bag)
            if (item.Row() is { propType: ForgePieces.Equipment, qualityLv: > needQuity } row && row.canWearByJob(m_selfJob))
            {
                if (!totalEquipDic.TryGetValue(item.propId, out var group)) totalEquipDic[item.propId] = group = [];
                group.Add(item);
            }
    }

    void updateBagData()
    {
        // With slot 0 taken, only its kind is listed, less the chosen pieces: five in the bag with
        // two of them chosen leave three.
        curCanOptEquipList = curOptEquipArr[0] is { } first
            ? [.. (totalEquipDic.GetValueOrDefault(first.propId) ?? []).Where(piece => !IsChosen(piece))]
            : [.. totalEquipDic.Values.SelectMany(group => group).OrderByDescending(piece => piece.Row()!.qualityLv)
                .ThenByDescending(piece => totalEquipDic[piece.propId].Count).ThenByDescending(piece => piece.Row()!.rankLv).ThenBy(piece => piece.Row()!.pos)];
        equipRendr.OrNull()?.setListData(curCanOptEquipList);
    }

    /// <summary>
    /// Compares thisId, which tells single pieces apart, where propId gives only the kind. An empty
    /// slot yields null and matches nothing.
    /// </summary>
    bool IsChosen(PropVo piece) => Array.Exists(curOptEquipArr, chosen => chosen?.thisId == piece.thisId);

    static bool IsFullRank(PropVo piece) => EquipJinJieUtils.isFullRankByPropBase(piece.Row());

    /// <summary>A worn piece with two like it in the bag, else three of a kind.</summary>
    void onGuildSelEquip()
    {
        // A worn piece isn't in the bag groups, so two in its group are enough here, while the bag
        // alone needs three.
        var worn = PropManager.getInstance().getPropListByGridType((uint)GridType.GRIDTYPE_EQUIP, false);
        for (int slot = 0; slot < ForgePieces.WornSlots; slot++)
            if (worn?.GetValueOrDefault(slot) is { } piece && piece.Row()?.qualityLv > needQuity && !IsFullRank(piece)
                && totalEquipDic.GetValueOrDefault(piece.propId) is [var second, var third, ..])
            {
                Choose(piece, second, third);
                return;
            }
        foreach (var group in totalEquipDic.Values)
            if (group is [var first, var second, var third, ..] && !IsFullRank(first))
            {
                Choose(first, second, third);
                return;
            }
    }

    void Choose(params PropVo?[] pieces) => pieces.CopyTo(curOptEquipArr, 0);

    void onEquipItemClick(int index, object? data)
    {
        if (data is not PropVo piece)
        {
            Hint(ItemTexts.NothingWornThere);
            return;
        }
        // Without this, a second press on the piece in slot 0 would empty slots 1 and 2.
        if (curOptEquipArr[0]?.thisId == piece.thisId) return;
        // Negated so that a piece without a row is refused too: null > 3 is false.
        if (!(piece.Row()?.qualityLv > needQuity)) Hint(ItemTexts.TooPlain);
        else if (IsFullRank(piece)) Hint(ItemTexts.FullRank);
        else
        {
            Choose(piece, null, null);
            Fly(piece, equipItemAgent?.GetRenderByIndex(index)?.Transform, 0);
        }
    }

    // The place is taken at once, so that a second press can't take the same piece again.
    void onEquipBagClickHandler(PropVo? piece, Transform cell)
    {
        if (piece == null || IsChosen(piece)) return;
        if (IsFullRank(piece))
        {
            Hint(ItemTexts.FullRank);
            return;
        }
        // The first gap is filled, so after slot 1 has been emptied the next piece goes there and
        // not to the end.
        int slot = Array.IndexOf(curOptEquipArr, null);
        if (slot < 0)
        {
            Hint(ItemTexts.PlacesTaken);
            return;
        }
        if (curOptEquipArr[0] is { } first && first.propId != piece.propId) return;
        curOptEquipArr[slot] = piece;
        Fly(piece, cell.Find("item").OrNull() ?? cell, slot);
    }

    // The list stays as it is until the piece has landed: the next one would move up under a second press.
    void Fly(PropVo piece, Transform? from, int slot)
    {
        if (!from.Alive() || jinJieItemlist[slot] is not { } place)
        {
            // With no flight there is no landing to call Refresh, so it is done here.
            Refresh(true);
            return;
        }
        propFlyItems.Add(UIMiscUtils.setPropFlay(piece, from.Position, place.Transform.Position, FlightTime, (int)FlayType.JUST_MOVE, _ => Refresh(true), Ease.InQuart, FlightGap));
    }

    void onEquipOptClick(int slot)
    {
        // Slot 0 set the kind for the others, so emptying it empties all three.
        if (slot == 0) Array.Clear(curOptEquipArr);
        else curOptEquipArr[slot] = null;
        Refresh(true);
    }

    static void Hint(string text) => UIManager.getInstance().ShowHintMsg(text);
}
