namespace Client;

/// <summary>Plays animated objects of "Animation/Prefabs/" in the interface, and hides or destroys them at their end.</summary>
[LuaVisible]
public sealed class UIAnimationManager : IUpdate
{
    const string Folder = "Animation/Prefabs/";

    static UIAnimationManager? instance;
    static int LOAD_ANIMATION_COUNT = 1000;

    readonly Dictionary<string, UIAnimationInfo> aniInfoList = [];
    // One object for each file: who loads it again takes it over.
    readonly Dictionary<string, AssetGameObjectProxy> aniLoadedList = [];

    public static UIAnimationManager getInstance() => instance ??= new();

    /// <summary>Null when there is no such template.</summary>
    public UIAnimationInfo? LoadAnimation(Transform parent, string aniFileName, Vector3 offset, Vector3 scale, bool overDestroy, string aniName)
    {
        // An object can go with the window that it was put into.
        if (!aniLoadedList.TryGetValue(aniFileName, out var proxy) || proxy.isLoaded() && proxy.getInstObj() == null)
        {
            proxy?.destroy();
            aniLoadedList[aniFileName] = proxy = AssetGameObjectProxy.Create();
            proxy.LoadRes(Folder + aniFileName, GameAssetType.GameAsset_Prefab);
        }
        if (proxy.getInstObj() == null)
        {
            Util.LogError($"未找到name={aniFileName}的预制体!!");
            return null;
        }
        var info = new UIAnimationInfo(parent, aniFileName, aniName, "aniKey_" + LOAD_ANIMATION_COUNT++, overDestroy) { aniObj = proxy };
        info.setAnimationInfo(offset, scale);
        aniInfoList.Add(info.KeyName, info);
        return info;
    }

    public bool DestroyAnimation(UIAnimationInfo? animationInfo)
    {
        if (animationInfo == null || !aniInfoList.Remove(animationInfo.KeyName)) return false;
        // The next one to ask needs a new object.
        if (aniLoadedList.GetValueOrDefault(animationInfo.aniFileName) == animationInfo.aniObj) aniLoadedList.Remove(animationInfo.aniFileName);
        animationInfo.aniObj?.destroy();
        animationInfo.aniObj = null;
        return true;
    }

    public void Update()
    {
        foreach (var (_, info) in aniInfoList)
        {
            var gone = info.aniObj?.getInstObj() == null;
            if (!gone && !info.Ended) continue;
            if (gone || info.OverNeedDestroy) DestroyAnimation(info);
            else info.SetVisible(false);
            return;
        }
    }

    public float GetSpace() => 0;
}

/// <summary>An animated object that plays.</summary>
[LuaVisible]
public sealed class UIAnimationInfo(Transform paraParent, string paraAniFileName, string paraAniName, string paraKeyName, bool needDestroy)
{
    public Transform parentObj = paraParent;
    /// <summary>The state whose end counts.</summary>
    public string aniName = paraAniName;
    public string aniFileName = paraAniFileName;
    public AssetGameObjectProxy? aniObj;
    public bool isLoop;
    public Animator? animator;
    public float originalSpeed;

    public string KeyName { get; set; } = paraKeyName;
    /// <summary>Destroy the object at the end, or only hide it.</summary>
    public bool OverNeedDestroy { get; set; } = needDestroy;

    internal bool Ended => !isLoop && animator.Alive() && animator is { Ready: true, Running: true } && animator.Current() is { Time: > 1 } state && state.Is(aniName);

    public void setAnimationInfo(Vector3 offset, Vector3 scale)
    {
        if (aniObj?.getTransform() is not { } shown) return;
        shown.SetParent(parentObj, true);
        shown.LocalPosition = offset;
        shown.LocalScale = scale;
        animator = shown.GetComponent<Animator>();
        if (animator == null) return;
        originalSpeed = animator.Speed;
        isLoop = animator.Current().Loops;
    }

    public void SetVisible(bool visible)
    {
        aniObj?.SetActive(visible);
        if (animator.Alive()) animator.Speed = visible ? originalSpeed : 0;
    }
}
