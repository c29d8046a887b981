/*
 * Keeps an animation request that comes before the instance exists, and plays it once loading has
 * made the object. Both play methods first ask Later, which stores the name and mode while there
 * is no instance. The base class calls onAssetGameObjectInstantiated just before its load
 * callbacks, and that replays the request through playAni, even one that came from playToStart.
 * Animations run on the Animator if the model has one, otherwise on the BaseAnimation.
 */
namespace Client;

/// <summary>The handle of a character's model. An animation that is asked for before the model is there starts with it.</summary>
[LuaVisible]
public sealed class AvatarAssetGameObjectProxy : AssetGameObjectProxy
{
    string initAnimName = "";
    AnimatorCulling initMode;
    /// <summary>The instance has been set up.</summary>
    bool isCreated;
    Animator? _animator;
    BaseAnimation? _baseAni;

    [LuaHidden] public AvatarAssetGameObjectProxy() { }

    public static new AvatarAssetGameObjectProxy Create() => new();
    public static new AvatarAssetGameObjectProxy CreatePoolProxy() => new() { isPoolObject = true };

    /// <summary>
    /// Null until isCreated is set, even if the instance exists already; a cached component that
    /// has died is looked up again.
    /// </summary>
    [LuaHidden] public Animator? animator => isCreated ? (_animator.OrNull() ?? (_animator = getInstObj()?.GetComponent<Animator>())) : null;
    [LuaHidden] public BaseAnimation? baseAni => isCreated ? (_baseAni.OrNull() ?? (_baseAni = getInstObj()?.GetComponent<BaseAnimation>())) : null;

    public override object? LoadRes(string pResPath, GameAssetType type, LuaTableRef? luaObj, string lfunc, bool needInstIfPrefabIn, object? param) =>
        LoadRes(pResPath, type, ScriptCall(luaObj, lfunc, param), "", false, false, needInstIfPrefabIn);

    public void playAni(string ani, AnimatorCulling mode)
    {
        if (Later(ani, mode)) return;
        if (animator is { } own)
        {
            own.Culling = mode;
            if (AvatarAnimation.HasAction(own, ani)) own.Play(ani, 0);
        }
        else
        {
            baseAni?.playAnimation(ani, 1);
        }
    }

    /// <summary>From the clip's beginning, with its first pose at once.</summary>
    public void playToStart(string ani, AnimatorCulling mode)
    {
        if (Later(ani, mode)) return;
        if (animator is { } own)
        {
            own.Culling = mode;
            own.Play(ani, -1, 0);
            own.Advance(0);
        }
        else
        {
            baseAni?.playAnimation(ani, 1);
        }
    }

    /// <summary>
    /// True when the request was only stored. One is held at a time: "run" and then "idle" before
    /// loading starts the model with "idle".
    /// </summary>
    bool Later(string ani, AnimatorCulling mode)
    {
        if (getInstObj() != null) return false;
        initAnimName = ani;
        initMode = mode;
        return true;
    }

    public void setAniComEnabled(bool enable)
    {
        if (animator is { } own) own.Enabled = enable;
        if (baseAni is not { } baked) return;
        if (!enable) baked.playAnimation("idle", 1);
        baked.Enabled = enable;
    }

    [LuaHidden]
    public override void onAssetGameObjectInstantiated()
    {
        if (getInstObj() == null) return;
        // Must come before playAni: until it is set, animator and baseAni are null and the stored
        // animation would be lost.
        isCreated = true;
        if (initAnimName.Length == 0) return;
        playAni(initAnimName, initMode);
        initAnimName = "";
    }
}
