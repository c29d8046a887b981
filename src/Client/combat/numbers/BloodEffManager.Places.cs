namespace Client;

// Texts of one kind over one avatar stand in places above each other, so that they don't cover each other.
public sealed partial class BloodEffManager
{
    readonly record struct bloodTxtTimeVo(int index, float time);

    /// <summary>By avatar and kind, the places that are taken, oldest first.</summary>
    readonly Dictionary<long, List<bloodTxtTimeVo>> typeCountDic = [];
    readonly Stack<List<bloodTxtTimeVo>> unused = [];

    Vector3 getShowPosition(int type, long textKey, Vector3 canvasPos) =>
        canvasPos + getOffectPos(textKey, DataManager.getInstance().getBloodEffCfgByType(type));

    /// <summary>Takes the lowest free place; when all are taken, the one after the last.</summary>
    Vector3 getOffectPos(long textKey, BloodEffCfg? look)
    {
        const int usual = 3, usualHeight = 50;
        int places = Math.Max(look?.sequeCount ?? usual, 1);
        if (!typeCountDic.TryGetValue(textKey, out var taken)) typeCountDic.Add(textKey, taken = unused.TryPop(out var list) ? list : []);
        int place = 0;
        while (place < places && IsTaken(taken, place, look?.timeSpan ?? 0)) place++;
        if (place == places) place = (taken[^1].index + 1) % places;
        taken.Add(new(place, GameTime.Now));
        return new(0, place * (look?.offestY ?? usualHeight), 0);
    }

    static bool IsTaken(List<bloodTxtTimeVo> taken, int place, float timeSpan)
    {
        foreach (var text in taken)
            if (text.index == place && (timeSpan == 0 || GameTime.Now - text.time < timeSpan)) return true;
        return false;
    }

    void effEndCallBack(long textKey)
    {
        if (!typeCountDic.TryGetValue(textKey, out var taken)) return;
        taken.RemoveAt(0);
        if (taken.Count > 0) return;
        typeCountDic.Remove(textKey);
        unused.Push(taken);
    }

    public override void allClear()
    {
        base.allClear();
        typeCountDic.Clear();
    }
}
