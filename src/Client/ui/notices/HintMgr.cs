/*
 * Hands each hint to one of a fixed set of HintMgrCom lines, which animate themselves and call
 * setHintPos back when they close. HintList is kept in order of fTime, free lines (time 0) first
 * and the newest last, and both the choice of a line and the stacking rely on that order. Init
 * appends to the list, so it must run just once, before the first hint.
 */
namespace Client;

/// <summary>A small stack of notices: the newest at the bottom, each older one a line higher.</summary>
[LuaVisible]
public sealed class HintMgr : Component
{
    public readonly List<HintMgrCom> HintList = [];

    public void Init()
    {
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform.Find("HintBase" + i).OrNull() is not { } place) continue;
            var line = place.Owner.GetOrAdd<HintMgrCom>();
            line.setData();
            HintList.Add(line);
        }
    }

    public void AddHint(string _info, string color) => AddHint(_info + "[$COLOR" + color + "]");

    public void AddHint(string _info)
    {
        // The text compared includes the colour tag, so the same words in another colour count as
        // a new hint.
        if (HintList.Count == 0 || showSameMsg(_info)) return;
        var line = HintList.Find(free => !free.isShowing());
        if (line == null)
        {
            // With no line free, index 0 is the oldest. onClose must come before fTime is set,
            // because it resets the time to 0.
            line = HintList[0];
            line.onClose();
        }
        line.fTime = GameTime.Now;
        line.playTextAni(_info);
        line.setCompleteFunc(setHintPos);
        // The newest goes last by itself: hints of one frame share their time.
        HintList.Remove(line);
        var sorted = HintList.OrderBy(x => x.fTime).ToArray();
        HintList.Clear();
        HintList.AddRange(sorted);
        HintList.Add(line);
        setHintPos();
    }

    public bool showSameMsg(string msg)
    {
        foreach (var line in HintList)
        {
            if (line.getHintStr() != msg || !line.isShowing()) continue;
            line.playTextAni(msg);
            return true;
        }
        return false;
    }

    public int sortTime(HintMgrCom a, HintMgrCom b) => a.fTime.CompareTo(b.fTime);

    public void setHintPos()
    {
        var shown = 0;
        // Counts upwards from the newest: with three lines showing, each 30 high, the offsets are
        // none, 30 and 60. Hidden lines take no room.
        for (var i = HintList.Count - 1; i >= 0; i--)
        {
            var line = HintList[i];
            if (!line.isShowing()) continue;
            if (i < HintList.Count - 1) line.movePosition(shown * line.getHeight());
            shown++;
        }
    }

    public void closeAllHint()
    {
        foreach (var line in HintList.ToArray())
            if (line.isShowing()) line.onClose();
    }
}
