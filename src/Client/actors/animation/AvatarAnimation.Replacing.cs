namespace Client;

// Clips that a body, a transformation, a mount or fishing puts in place of the usual ones.
public sealed partial class AvatarAnimation
{
    static readonly string[] replacedClips = ["idle", "run", "run_jipao", "dance1", "dance2", "dance3", "idle_fight", "roleDisplay_ui"];

    List<AssetGameObjectProxy>? tempAniProxyList;
    // By clip name: the latest replacement, and the clip that it covers.
    readonly Dictionary<string, (AssetGameObjectProxy By, AnimationClip? Before)> replaced = [];

    /// <summary>Puts another asset in the place of one of the graph's clips.</summary>
    public void reBindAniByIdAndAniStr(string aniStr, string aniPath, bool importRes)
    {
        if (_isAnimMapTex) return;
        if (animator == null)
        {
            animator = GetComponent<Animator>();
            if (!initOverrideController()) return;
        }
        if (clipStates?.ContainsKey(aniStr) != true)
        {
            EngineLog.Warning($"{animator?.Name}不包含{aniStr},无法替换");
            return;
        }
        var proxy = AssetGameObjectProxy.Create();
        (tempAniProxyList ??= []).Add(proxy);
        proxy.addOnParam = aniStr;
        replaced[aniStr] = (proxy, replaced.TryGetValue(aniStr, out var earlier) ? earlier.Before : overrideController![aniStr]);
        proxy.LoadRes(aniPath, GameAssetType.GameAsset_AvatarAni, onAniCreated, isImportRes: importRes, loadSyncIfPackageExist: true);
    }

    void onAniCreated(AssetGameObjectProxy proxy)
    {
        // A clip that comes after the reset, or after a later choice, belongs to nobody.
        if (Gone || proxy.addOnParam is not string name || !replaced.TryGetValue(name, out var latest) || latest.By != proxy) return;
        overrideController![name] = proxy.getAssetItem() as AnimationClip;
        if (animator.Alive()) animator.Graph = overrideController;
    }

    /// <summary>The clips that belong to a body id.</summary>
    public void replacePlayBaseAni(uint bodyId) => replaceAni(DataManager.getInstance().playBaseModelReplaceAniDic.GetValueOrDefault(bodyId));

    [LuaHidden]
    public void replaceAni(PlayBaseModelReplaceAniVo? record)
    {
        if (record == null || DataManager.getInstance().getJobConfig(record.job) is not { } job) return;
        for (int bit = 0; bit < replacedClips.Length; bit++)
            if ((record.flag >> bit & 1) != 0) repalcePlayBaseAniPath($"{job.typePreStr}_{replacedClips[bit]}", job.aniPath, record.replaceId);
    }

    /// <summary>The clips of a transformation.</summary>
    public void replacePlayShiftAni(string modelName)
    {
        if (!DataManager.getInstance().playShiftModelReplaceAniDic.TryGetValue(modelName, out var record)) return;
        for (int bit = 0; bit < replacedClips.Length; bit++)
            if ((record.flag >> bit & 1) != 0) repalcePlayBaseAniPath(record.typePreStr + replacedClips[bit], record.path, record.replaceId);
    }

    void repalcePlayBaseAniPath(string pathStr, string aniPrePath, uint modeId) =>
        reBindAniByIdAndAniStr(pathStr, $"{aniPrePath}{pathStr}_{modeId}", true);

    /// <summary>Gives the model back the clips that it had before the first replacement.</summary>
    public void resetOverrideController()
    {
        if (replaced.Count == 0) return;
        foreach (var (name, clip) in replaced) overrideController![name] = clip.Before;
        replaced.Clear();
        RePlayCurAni();
    }
}
