/*
 * Fills the clip slots of the shared animator graph through an override controller. bindAnimation
 * loads the clips of the model's own row and hands the graph to the animator after the last one.
 * LoadRoleAniClip fetches other clips when playAnimation first wants them, and onRoleAniLoadComp
 * then plays the clip if it is still wanted. The proxies of both paths stay in allAniProxys until
 * unInitAnimation destroys them.
 */
namespace Client;

/// <summary>A clip on its way, and the state that waits for it.</summary>
public sealed class LoadRoleAniClipParam(string aniName, LoopAnimationState state)
{
    public readonly string aniName = aniName;
    public readonly LoopAnimationState state = state;
}

// Which real clips the states of the shared graph play.
public sealed partial class AvatarAnimation
{
    /// <summary>
    /// A slot goes from OnDemand through Loading to Usable; Loading keeps a second request from
    /// starting a second load.
    /// </summary>
    enum EClipState { OnDemand, Usable, Loading }

    /// <summary>Up to this level the clips outside the first package are not loaded.</summary>
    const int FirstPackageLevel = 40;

    ClipOverrides? overrideController;
    Dictionary<string, EClipState>? clipStates;
    Dictionary<string, AssetGameObjectProxy>? allAniProxys;
    int unLoadAni;

    bool initOverrideController()
    {
        // False also when the controller exists already, so bindAnimation tests the field and not
        // this result.
        if (overrideController != null || animator.OrNull()?.Graph is not { } graph) return false;
        overrideController = new ClipOverrides(graph);
        clipStates = [];
        var onDemand = DataManager.getInstance().needLoadRoleAniCfgDict;
        foreach (string name in overrideController.ClipNames)
            clipStates.TryAdd(name, onDemand?.ContainsKey(name) == true ? EClipState.OnDemand : EClipState.Usable);
        return true;
    }

    /// <summary>Loads the clips of the model's row; false when there is none.</summary>
    bool bindAnimation(string modelname)
    {
        if (modelname.Length == 0 || animator == null || GameTblManager.getInstance().getNpcAnimCfg(modelname) is not { } row) return false;
        initOverrideController();
        if (overrideController == null) return true;
        if (allAniProxys != null) EngineLog.Error("AvatarAnimation mulit bindAnimation,sth will leak!");
        allAniProxys ??= [];
        unLoadAni = 0;
        var clips = ClipsOf(row);
        // Counted in full before the first load: in synchronous mode onAniLoaded runs inside the
        // loop below, and a count kept there would reach zero after the first clip.
        foreach (var (state, path) in clips) if (path.Length > 0) unLoadAni++;
        // With no path in the row no onAniLoaded will follow, so the finish is announced here.
        if (unLoadAni == 0) aniInitFinish?.Invoke();
        foreach (var (state, path) in clips)
        {
            if (path.Length == 0) continue;
            var proxy = AssetGameObjectProxy.Create();
            proxy.addOnParam = state;
            allAniProxys[state] = proxy;
            // Synchronous mode passes no callback and calls onAniLoaded itself, so each clip is
            // still counted down once.
            proxy.LoadRes(path, GameAssetType.GameAsset_AvatarAni, aniSynchro ? null : onAniLoaded);
            if (aniSynchro) onAniLoaded(proxy);
        }
        return true;
    }

    (string State, string Path)[] ClipsOf(NpcAnimCfg row) => isUIModel
        ? [("idle", row.ui_idle), ("ui_idle", row.ui_idle), ("dance", row.dance), ("ui_display", row.ui_display)]
        :
        [
            ("birth", row.birth), ("idle", row.idle), ("die", row.die), ("run", row.run), ("idle_fight", row.fightIdle),
            ("attack", row.attack), ("attack1", row.attack1), ("attack2", row.attack2), ("attack3", row.attack3), ("attack4", row.attack4),
            ("hit", row.hit), ("dance", row.dance), ("spell", row.spell), ("hang", row.hang),
            ("idleToAttack", row.attackStateChange), ("attackToIdle", row.attackStateChange), ("jump", row.jump),
        ];

    void onAniLoaded(AssetGameObjectProxy proxy)
    {
        if (Gone || overrideController == null) return;
        SetOwnClip((string)proxy.addOnParam!, proxy);
        // With four paths in the row, the first three calls stop here and the fourth assigns the
        // graph.
        if (--unLoadAni != 0) return;
        if (animator.Alive()) animator.Graph = overrideController;
        aniInitFinish?.Invoke();
    }

    // What took its place meanwhile stays there until the reset.
    void SetOwnClip(string name, AssetGameObjectProxy proxy)
    {
        var clip = proxy.getAssetItem() as AnimationClip;
        // While a replacement covers the slot, the clip is kept as the one that
        // resetOverrideController will put back.
        if (replaced.TryGetValue(name, out var latest)) replaced[name] = (latest.By, clip);
        else overrideController![name] = clip;
    }

    /// <summary>Whether a clip can play now; one that was never needed begins to load.</summary>
    bool LoadRoleAniClip(string aniName, LoopAnimationState animState)
    {
        // The level is the own player's, whoever this avatar is: 40 is refused, 41 loads. With no
        // GameMain the comparison with null is false and the load goes ahead. A refused clip stays
        // OnDemand, so a later request tries again.
        if (AppConst.useABModel && GameMain.getInstance().OrNull()?.m_SelfPlayer.level <= FirstPackageLevel)
        {
            if (isMainPlayer) EngineLog.Error("发现首包未包含的主角动作：" + aniName);
            return false;
        }
        if (clipStates![aniName] != EClipState.OnDemand) return clipStates[aniName] == EClipState.Usable;
        var proxy = AssetGameObjectProxy.Create();
        proxy.addOnParam = new LoadRoleAniClipParam(aniName, animState);
        // Marked before LoadRes, so that a callback arriving within that call isn't overwritten
        // with Loading.
        clipStates[aniName] = EClipState.Loading;
        (allAniProxys ??= [])[aniName] = proxy;
        string path = DataManager.getInstance().needLoadRoleAniCfgDict![aniName].getAniClipFilePath(_gameAvatar?.getJob() ?? 0);
        proxy.LoadRes(path, GameAssetType.GameAsset_AvatarAni, onRoleAniLoadComp);
        return false;
    }

    void onRoleAniLoadComp(AssetGameObjectProxy? proxy)
    {
        if (Gone || proxy?.addOnParam is not LoadRoleAniClipParam clip) return;
        clipStates![clip.aniName] = EClipState.Usable;
        if (overrideController != null)
        {
            SetOwnClip(clip.aniName, proxy);
            if (animator.Alive()) animator.Graph = overrideController;
        }
        int hash = AniNameMgr.getHashFromName(clip.aniName);
        // Goes straight to playAnimation, past the priority check. The slot is Usable by now, so
        // this can't begin another load.
        if (wantedHash == hash) playAnimation(clip.state, hash, 0);
    }

    void unInitAnimation()
    {
        foreach (var proxy in allAniProxys?.Values ?? Enumerable.Empty<AssetGameObjectProxy>()) proxy.destroy();
        allAniProxys = null;
        foreach (var proxy in tempAniProxyList ?? []) proxy.destroy();
        tempAniProxyList = null;
    }
}
