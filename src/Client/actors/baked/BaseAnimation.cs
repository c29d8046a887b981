/*
 * Turns elapsed time into a texture row. changeAnimation picks a clip and restarts the clock;
 * OnFrame advances it and writes the row to the renderers, but only while the mesh is visible. A
 * VisibleChangeComp on the first renderer reports visibility. A MountData on the same object, if
 * there is one, is told the clip, phase and visibility from the first frame on.
 */
namespace Client;

/// <summary>
/// Plays a model without bones. Its movements lie in a texture whose height is time; the shader draws the row that this
/// component names.
/// </summary>
[LuaVisible]
public sealed partial class BaseAnimation : Component, IVisibleChange
{
    const string Row = "_YFrameIndex";

    readonly List<Renderer> renders = [];
    readonly Dictionary<string, AnimationData> animDict = [];
    readonly Dictionary<string, string> stateToClipNameDict = [];
    MountData? mountdata;
    AnimationData? curAnimData;
    bool hasStarted, isMeshvisible;
    // Asked for before the first frame.
    string initAnimName = "";
    /// <summary>
    /// runtime counts plain seconds since the clip was chosen, and off is added to it in seconds;
    /// curframe is the last phase written, 0 to 1.
    /// </summary>
    float runtime, off, speed = 1, maxTime, curframe;

    [NotStored] public bool isLoop { get; private set; } = true;
    [NotStored] public string curAnim { get; private set; } = "";
    [NotStored] public string curState { get; private set; } = "";

    public override void OnCreated()
    {
        foreach (var child in Transform.Children) renders.AddRange(child.Owner.GetComponents<MeshRenderer>());
        // Of several clips with the same name the first counts; the same holds for states.
        foreach (var clip in animDataList) animDict.TryAdd(clip.name, clip);
        foreach (var state in statesToClipName) stateToClipNameDict.TryAdd(state.stateName, state.clipName);
        // The first renderer's visibility decides for all of them. With no renderer the mesh never
        // counts as visible and no row is written.
        if (renders.Count > 0) renders[0].Owner.GetOrAdd<VisibleChangeComp>().setBaseAni(this);
    }

    public override void OnFirstFrame()
    {
        hasStarted = true;
        // Calls made before this frame found no mountdata, so its visibility and clip are made up
        // for here.
        mountdata = GetComponent<MountData>();
        // It came into view in the frame before.
        mountdata?.SetVisible(isMeshvisible);
        // What was asked for stays as it was asked for.
        if (initAnimName.Length == 0) changeAnimation(getFirstAnimName(), 0, false, 1);
        else mountdata?.playAnimation(curAnim);
    }

    public void playAnimation(string stateName, float speed)
    {
        // An unknown state leaves the current clip running.
        if (!stateToClipNameDict.TryGetValue(stateName, out string? clip)) return;
        curState = stateName;
        changeAnimation(clip, 0, false, speed);
    }

    /// <summary>The offset is in seconds; a negative speed plays backwards.</summary>
    public void changeAnimation(string clipName, float offset, bool blend, float speed)
    {
        if (!animDict.TryGetValue(clipName, out var clip)) return;
        if (!hasStarted) initAnimName = clipName;
        off = offset;
        curAnim = clipName;
        curAnimData = clip;
        this.speed = speed;
        // Asking for the clip that is already playing starts it again.
        runtime = 0;
        maxTime = clip.endNum - clip.startNum;
        isLoop = clip.isLoop;
        // Shows the new clip at once; otherwise a row of the old one would stay until the next
        // frame.
        updateMaterialAnimData();
        mountdata?.playAnimation(clipName);
    }

    public bool isHaveStateName(string stateName) => stateToClipNameDict.ContainsKey(stateName);
    public void setAnimOffset(float seconds) => off = seconds;
    public bool isTimeEnd() => runtime > maxTime;

    /// <summary>
    /// Prefers the first clip with "idle" in its name, in lower case, then the first of the list.
    /// An empty list gives "", which changeAnimation ignores.
    /// </summary>
    public string getFirstAnimName() =>
        (animDataList.Find(clip => clip.name.Contains("idle")) ?? animDataList.FirstOrDefault())?.name ?? "";

    public override void OnFrame()
    {
        // Time runs on while the mesh is out of view, so the clip reappears where it would have
        // been.
        runtime += GameTime.Delta;
        updateMaterialAnimData();
    }

    /// <summary>The height in the texture, 0 to 1; below 0 without a clip.</summary>
    [LuaHidden]
    public float getYFrameIndex(out float phase)
    {
        phase = curframe;
        if (curAnimData is not { } clip) return -1;
        float length = clip.endNum - clip.startNum;
        // For a clip from 2 to 4 in a texture of 10 seconds, offset 0.5 and runtime 1 at speed 1
        // give phase 0.75 and height 0.35. At speed -1 the phase is turned to 0.25 and the height
        // is 0.25. A clip without length stays at phase 0.
        phase = length > 0 ? (off + runtime * MathF.Abs(speed)) / length : 0;
        // A loop wraps round; any other clip holds its last phase.
        phase = isLoop ? phase % 1 : MathF.Min(phase, 1);
        if (speed < 0) phase = 1 - phase;
        return (clip.startNum + length * phase) / totalAnimLen;
    }

    void updateMaterialAnimData()
    {
        if (!isMeshvisible || getYFrameIndex(out float phase) is not (>= 0 and var row)) return;
        curframe = phase;
        mountdata?.setCurFrame(phase);
        for (int i = 0; i < renders.Count; i++)
            if (renders[i].Alive()) renders[i].MaterialValues.SetFloat(Row, row);
    }

    void IVisibleChange.OnBecameVisible()
    {
        // Must be set before the update, which does nothing for an invisible mesh.
        isMeshvisible = true;
        updateMaterialAnimData();
        mountdata?.SetVisible(true);
    }

    void IVisibleChange.OnBecameInvisible()
    {
        isMeshvisible = false;
        mountdata?.SetVisible(false);
    }
}

/// <summary>Plays a state on a model that may be baked.</summary>
public static class BaseAnimationPlayer
{
    public static bool play(SceneObject? obj, string name)
    {
        // False tells the caller that the model isn't baked; true doesn't say that the state
        // exists.
        if (obj.OrNull()?.GetComponent<BaseAnimation>() is not { } baked) return false;
        baked.playAnimation(name, 1);
        return true;
    }
}
