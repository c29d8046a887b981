/*
 * Runs a set of colour changes together, frame by frame, and can undo them. PlayEffect captures
 * the source colours on the first start, rewinds the clocks and enables the component; OnFrame
 * then advances everything and disables it when nothing is left to change. Restore writes the
 * sources back and clears isStart, so the next PlayEffect captures afresh. Sky and fog are also
 * held in static fields shared by all instances, through which a scene load or the owner's
 * destruction can undo them.
 */
namespace Client;

/// <summary>Changes the look of a scene over time, and puts it back.</summary>
[LuaVisible]
public sealed class MovieSceneEffectCom : Component
{
    // Sky and fog belong to all scenes: the first who changes them knows how they were, and the next load puts them back.
    static SkyBoxColorChangeInfo? saveSkyBoxColorChangeInfo;
    static FogColorChangeInfo? savefogColorChangeInfo;

    public List<MaterialColorChange> meterialList = [];
    public FogColorChangeInfo? fogColorChangeInfo;
    public SkyBoxColorChangeInfo? skyBoxColorChangeInfo;
    public LightColorChangeInfo? lightColorChangeInfo;
    public SceneLightColorChangeInfo? sceneLightColorChangeInfo;
    public WaterMaterialColorChange? waterMaterialColorChangeInfo;
    public bool destroyKeep;
    [NotStored] public bool isStart;

    /// <summary>
    /// The materials still changing. Finished ones leave this list, while meterialList stays whole
    /// for resetting and restoring.
    /// </summary>
    readonly List<MaterialColorChange> updateList = [];

    ReadOnlySpan<ColorChangeInfoBase?> Others =>
        new ColorChangeInfoBase?[] { fogColorChangeInfo, skyBoxColorChangeInfo, lightColorChangeInfo, sceneLightColorChangeInfo, waterMaterialColorChangeInfo };

    [LuaHidden] public override void OnCreated() => EventManager.getInstance().Add(SceneEvent.LOAD_SCENE_START, onLoadSceneStart);

    [LuaHidden]
    public override void OnDestroyed()
    {
        EventManager.getInstance().Rem(SceneEvent.LOAD_SCENE_START, onLoadSceneStart);
        // Not every scene is loaded as a map. Its fog goes with it, the sky may come again.
        if (savefogColorChangeInfo == fogColorChangeInfo) savefogColorChangeInfo = null;
        // Only the component whose sky info was saved puts the sky back; another one leaves it
        // alone.
        if (saveSkyBoxColorChangeInfo == null || saveSkyBoxColorChangeInfo != skyBoxColorChangeInfo) return;
        saveSkyBoxColorChangeInfo.restore();
        saveSkyBoxColorChangeInfo = null;
    }

    /// <summary>
    /// The first component to be called restores sky and fog and empties the static fields, so
    /// later ones only unhook and disable themselves.
    /// </summary>
    bool onLoadSceneStart(string eventName, object? data)
    {
        EventManager.getInstance().Rem(SceneEvent.LOAD_SCENE_START, onLoadSceneStart);
        Enabled = false;
        saveSkyBoxColorChangeInfo?.restore();
        savefogColorChangeInfo?.restore();
        saveSkyBoxColorChangeInfo = null;
        savefogColorChangeInfo = null;
        return true;
    }

    void Init()
    {
        foreach (var material in meterialList) material.init();
        foreach (var other in Others) other?.init();
        // The first one stays: a second component may capture a colour that is already changed,
        // which would be the wrong one to return to.
        if (fogColorChangeInfo is { changeColor: true }) savefogColorChangeInfo ??= fogColorChangeInfo;
        if (skyBoxColorChangeInfo is { changeColor: true }) saveSkyBoxColorChangeInfo ??= skyBoxColorChangeInfo;
    }

    /// <summary>From the present colours; a second call begins the same change anew.</summary>
    public void PlayEffect()
    {
        // While started, the sources aren't captured again, or a half-changed colour would become
        // the one to restore.
        if (!isStart) Init();
        ResetEffect();
        // The light is looked up anew on each call and starts from its present colour, unlike the
        // others, which go back to their first source.
        lightColorChangeInfo?.init();
        Enabled = isStart = true;
    }

    public void ResetEffect()
    {
        updateList.Clear();
        updateList.AddRange(meterialList);
        foreach (var material in meterialList) material.ResetEffect();
        foreach (var other in Others) other?.ResetEffect();
    }

    /// <summary>The colours stay as they are now.</summary>
    public void StopEffect() => Enabled = false;

    public void Restore()
    {
        if (!isStart) return;
        foreach (var material in meterialList) material.restore();
        foreach (var other in Others) other?.restore();
        // OnFrame does nothing from here on, even if the component is still enabled.
        isStart = false;
    }

    public void setMaterialEndColorUseIndex(int index)
    {
        foreach (var material in meterialList) material.setEndColorUseIndex(index);
    }

    [LuaHidden]
    public override void OnFrame()
    {
        if (!isStart) return;
        float delta = GameTime.Delta;
        // Backwards, so that removing an entry doesn't shift those still to be visited.
        for (int i = updateList.Count - 1; i >= 0; i--)
            if (!updateList[i].update(delta)) updateList.RemoveAt(i);
        bool running = updateList.Count > 0;
        // With |= each update runs whatever the result so far; a short-circuiting || would stall
        // the later changes.
        running |= fogColorChangeInfo?.update(delta) == true;
        running |= skyBoxColorChangeInfo?.update(delta) == true;
        running |= lightColorChangeInfo?.update(delta) == true;
        running |= sceneLightColorChangeInfo?.update(delta) == true;
        running |= waterMaterialColorChangeInfo?.update(delta) == true;
        if (!running) Enabled = false;
    }
}
