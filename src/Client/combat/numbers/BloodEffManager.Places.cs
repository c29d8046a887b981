/*
 * Chooses how high each new text stands over its avatar. getShowPosition estimates the room of the
 * text, and getOffectPos picks a place and records it in typeCountDic under the text's key.
 * effEndCallBack must later be called once with the same key to give the record back, unless
 * allClear has dropped them all.
 */
namespace Client;

// Texts of one kind over one avatar stand in places above each other, so that they don't cover each other nor those over his neighbours.
public sealed partial class BloodEffManager
{
    const float DigitWidth = 20, LineHeight = 36;

    readonly record struct bloodTxtTimeVo(int index, float time, Rect room);

    /// <summary>By avatar and kind, the places that are taken, oldest first.</summary>
    readonly Dictionary<long, List<bloodTxtTimeVo>> typeCountDic = [];
    readonly Stack<List<bloodTxtTimeVo>> unused = [];

    Vector3 getShowPosition(int type, long textKey, Vector3 canvasPos, uint number, FloatEffectAlign align)
    {
        var look = DataManager.getInstance().getBloodEffCfgByType(type);
        Rect room = default;
        if (look != null)
        {
            var lane = look.Lane;
            float width = FloatTexts.Of(look, number).Length * DigitWidth, aside = align == FloatEffectAlign.EFFECTYPEALIGN_LEFT ? -lane.X : lane.X;
            // For a canvas position of 100, a lane of 30 and three characters, the width is 60 and
            // the left edge 100, or 40 when aligned left.
            room = new(canvasPos.X + aside - width / 2, canvasPos.Y + lane.Y - LineHeight / 2, width, LineHeight);
        }
        // The lane is left out of the result, since the first phase of the animation makes that
        // step itself.
        return canvasPos + getOffectPos(textKey, look, room);
    }

    /// <summary>Takes the lowest free place; when all are taken, the one after the last.</summary>
    Vector3 getOffectPos(long textKey, BloodEffCfg? look, Rect room)
    {
        const int usual = 3, usualHeight = 50;
        int places = Math.Max(look?.sequeCount ?? usual, 1);
        float height = look?.offestY ?? usualHeight;
        if (!typeCountDic.TryGetValue(textKey, out var taken)) typeCountDic.Add(textKey, taken = unused.TryPop(out var list) ? list : []);
        int place = 0;
        while (place < places && (IsTaken(taken, place, look?.timeSpan ?? 0) || CoversNeighbours(textKey, At(place)))) place++;
        // After place 2 of 3 comes 0 again. If neighbours alone block every place, nothing is
        // recorded yet and 0 is used.
        if (place == places) place = taken.Count > 0 ? (taken[^1].index + 1) % places : 0;
        taken.Add(new(place, GameTime.Now, At(place)));
        return new(0, place * height, 0);

        Rect At(int index) => new(room.X, room.Y + index * height, room.Width, room.Height);
    }

    bool CoversNeighbours(long textKey, Rect room)
    {
        foreach (var (key, texts) in typeCountDic)
        {
            // The division drops the kind from the key, so texts of other kinds over the same
            // avatar don't count as neighbours.
            if (key / KindsOfText == textKey / KindsOfText) continue;
            foreach (var text in texts)
                if (text.room.Overlaps(room)) return true;
        }
        return false;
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
        // Drops the oldest record, whichever text has ended.
        taken.RemoveAt(0);
        if (taken.Count > 0) return;
        typeCountDic.Remove(textKey);
        // The list is empty and out of the dictionary by now, so another key can take it over.
        unused.Push(taken);
    }

    public override void allClear()
    {
        base.allClear();
        // The base class calls nobody back when it clears, so records left here would keep their
        // places taken.
        typeCountDic.Clear();
    }
}
