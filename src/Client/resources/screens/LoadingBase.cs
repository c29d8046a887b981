/*
 * Shared base of the loading looks: it finds the bars and switches the root on and off, while
 * subclasses drive the progress in Update.
 */
namespace Client;

/// <summary>One of the two looks of the loading screen.</summary>
public abstract class LoadingBase
{
    protected readonly LoadingManager loadManager;
    public readonly SceneObject? root;
    public readonly PercentInfo percentInfo = new();
    protected UIProgressbar? progressbar;
    protected UIProgressbar? progressbar2;
    /// <summary>What was last asked for, also where the screen couldn't follow.</summary>
    public bool activate;

    protected LoadingBase(LoadingManager manager, SceneObject? rootIn)
    {
        loadManager = manager;
        root = rootIn;
        activate = root.Alive() && root.Active;
    }

    protected UIProgressbar? Bar(string path) => root.OrNull()?.Part(path)?.GetOrAdd<UIProgressbar>();

    public void setAvtive(bool active)
    {
        activate = active;
        // Hiding is always allowed, showing only while the manager permits it. The events mark
        // real changes: a refused show sends nothing, and neither does the hide after it, because
        // the root is already off.
        if (!root.Alive() || (active && !loadManager.isShowProgeressVisable) || root.Active == active) return;
        root.Active = active;
        EventManager.getInstance().Send(active ? UIEvent.SCENE_LOADINGUISTATRT : UIEvent.SCENE_LOADINGUIFINISH);
    }

    public abstract void Update();

    public virtual void Destroy() { }
}
