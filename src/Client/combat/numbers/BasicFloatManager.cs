namespace Client;

/// <summary>Which way floating texts drift.</summary>
public enum FloatEffectAlign { EFFECTYPEALIGN_LEFT = 2, EFFECTYPEALIGN_RIGHT = 3 }

/// <summary>Shows short texts that move and fade, each kind as its configuration says, with copies of the text "txt" below it.</summary>
public partial class BasicFloatManager : Component, IGameDataManager
{
    const int KindsApart = 100_000;

    readonly Dictionary<int, FloatPoolVo> FloatWordEffectPool = [];
    /// <summary>What shows later.</summary>
    protected readonly List<BasicFloatWordItem> BasicFloatWordList = [];
    Text? bloodText;

    public override void OnCreated()
    {
        FindTemplate();
        EventManager.getInstance().Add(SceneEvent.START_LOAD_SCENE, onMapChange);
        DataManager.getInstance().addGameDataManager(this);
    }

    public override void OnDestroyed() => EventManager.getInstance().Rem(SceneEvent.START_LOAD_SCENE, onMapChange);

    Text? FindTemplate()
    {
        if (bloodText.Alive()) return bloodText;
        bloodText = Transform.Find("txt").OrNull()?.GetComponent<Text>();
        if (bloodText.Alive()) bloodText.Owner.Active = false;
        return bloodText;
    }

    /// <summary>False when the text will never show; then nobody is called back.</summary>
    public bool setFloatWordEffectData(ShowBloodType type, Vector3 startPos, ulong number, float delay, Action<long>? completed, long textKey,
        FloatEffectAlign align) =>
        DataManager.getInstance().getBloodEffCfgByType((int)type) is { } look && Show(look, startPos, FloatTexts.Of(look, number), delay, completed, textKey, align);

    /// <inheritdoc cref="setFloatWordEffectData(ShowBloodType, Vector3, ulong, float, Action{long}, long, FloatEffectAlign)"/>
    public bool setFloatWordEffectData(ShowBloodType type, Vector3 startPos, string text, float delay, Action<long>? completed, long textKey,
        FloatEffectAlign align) =>
        DataManager.getInstance().getBloodEffCfgByType((int)type) is { } look && Show(look, startPos, FloatTexts.Of(look, text), delay, completed, textKey, align);

    /// <summary>Only attributes rise over open windows too.</summary>
    public static bool IsSeen(ShowBloodType type) =>
        type == ShowBloodType.SHOWTYPE_PROETY || UIManager.getInstance().GetParentTransform((int)UICanvasType.SceneCanvas)?.Owner.ActiveInScene == true;

    bool Show(BloodEffCfg look, Vector3 startPos, string shown, float delay, Action<long>? completed, long textKey, FloatEffectAlign align)
    {
        if (!IsSeen((ShowBloodType)look.type)) return false;
        if (delay <= 0) return startPlayEffect(look, startPos, shown, completed, textKey, align);
        BasicFloatWordList.Add(new DelayedText(this, look, startPos, shown, completed, textKey, align) { startTime = GameTime.Now, delayShowTime = delay });
        return true;
    }

    internal bool startPlayEffect(BloodEffCfg look, Vector3 startPos, string shown, Action<long>? completed, long textKey, FloatEffectAlign align)
    {
        if (FindTemplate() is not { } template) return false;
        int kind = look.type * KindsApart + (int)align;
        if (!FloatWordEffectPool.TryGetValue(kind, out var pool)) FloatWordEffectPool.Add(kind, pool = new FloatPoolVo(template, look, align, $"bloodText_{kind}"));
        pool.getFloatWordEffect().PlayEffect(startPos, shown, completed, textKey);
        return true;
    }

    public override void OnFrame()
    {
        // What shows may add to the list or clear it.
        for (int i = 0; i < BasicFloatWordList.Count;)
        {
            var item = BasicFloatWordList[i];
            if (!item.isTimeOut) i++;
            else
            {
                BasicFloatWordList.RemoveAt(i);
                item.onTimeOut();
            }
        }
    }

    bool onMapChange(string eventName, object? data)
    {
        allClear();
        return true;
    }

    public void onClearGameData() => allClear();

    /// <summary>Destroys every text. Nobody is called back.</summary>
    public virtual void allClear()
    {
        foreach (var pool in FloatWordEffectPool.Values) pool.Clear();
        FloatWordEffectPool.Clear();
        foreach (var item in BasicFloatWordList) item.Clear();
        BasicFloatWordList.Clear();
    }

    /// <summary>Ends what shows and drops what waits, as if all had come to its end.</summary>
    public void ClearRuingEffect()
    {
        foreach (var pool in FloatWordEffectPool.Values.ToArray()) pool.Kill();
        // Whoever is told may let the next text wait here, which goes as well.
        while (BasicFloatWordList.Count > 0)
        {
            var item = BasicFloatWordList[^1];
            BasicFloatWordList.RemoveAt(BasicFloatWordList.Count - 1);
            item.Clear();
            item.Dropped();
        }
    }
}
