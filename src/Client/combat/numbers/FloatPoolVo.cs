/*
 * Lends out floating texts of one look and takes them back when they end. A text is either in
 * floatWordList or in freeEffectQueue; its own onEnd moves it over through FreeFloatEffect. Clear
 * is the final step, which destroys both groups without telling anyone.
 */
namespace Client;

/// <summary>The texts of one kind and drift: those that show, oldest first, and those that can be used again.</summary>
sealed class FloatPoolVo(Text template, BloodEffCfg look, FloatEffectAlign align, string name)
{
    const int MAX_SHOW_COUNT = 20, ONETIME_KILLCOUNT = 15;

    readonly List<FloatWordEffect> floatWordList = [];
    readonly Queue<FloatWordEffect> freeEffectQueue = [];

    public FloatWordEffect getFloatWordEffect()
    {
        // With 20 showing and none free, the 15 oldest are ended. Each Kill removes its text from
        // the list, so index 0 is the next oldest.
        if (freeEffectQueue.Count == 0 && floatWordList.Count >= MAX_SHOW_COUNT)
            for (int i = 0; i < ONETIME_KILLCOUNT && floatWordList.Count > 0; i++) floatWordList[0].Kill();
        if (!freeEffectQueue.TryDequeue(out var effect)) effect = new FloatWordEffect(this, template, look, align, name);
        floatWordList.Add(effect);
        return effect;
    }

    public void FreeFloatEffect(FloatWordEffect effect)
    {
        floatWordList.Remove(effect);
        freeEffectQueue.Enqueue(effect);
    }

    public void Kill()
    {
        // A completion callback may start a new text in this pool. Counting down from the number
        // at the start keeps those from prolonging the loop.
        for (int left = floatWordList.Count; left > 0 && floatWordList.Count > 0; left--) floatWordList[0].Kill();
    }

    public void Clear()
    {
        foreach (var effect in floatWordList) effect.onClose();
        foreach (var effect in freeEffectQueue) effect.onClose();
        floatWordList.Clear();
        freeEffectQueue.Clear();
    }
}
