/*
 * Swaps clips into the animator's first slot through an override of its graph, so one state plays
 * whatever path is given. setAnimation calls Prepare first, which finds the animator and builds
 * the override once, then loads the clip through a proxy held until another path, an empty path or
 * the component's end destroys it.
 */
namespace Client;

/// <summary>Plays clips on the picture behind full windows: each takes the place of the animator's first one.</summary>
public sealed class UIBgAnimation : Component
{
    const string Ending = ".anim";

    ClipOverrides? overrideController;
    Animator? animator;
    string animname = "";
    AssetGameObjectProxy? aniProxy;
    string playing = "";

    /// <summary>An empty path ends the animation.</summary>
    public void setAnimation(string animPath)
    {
        // Cuts at the first ".anim": "bg/sea.anim" becomes "bg/sea", and a path without the ending
        // stays whole.
        animPath = animPath.Split(Ending)[0];
        if (!Prepare()) return;
        if (animPath.Length == 0)
        {
            destroyAnimation();
            animator!.Enabled = false;
            return;
        }
        // The same path keeps its loaded proxy and only restarts the clip from the beginning.
        if (aniProxy == null || animPath != playing)
        {
            destroyAnimation();
            playing = animPath;
            aniProxy = AssetGameObjectProxy.Create();
            aniProxy.LoadRes(animPath, GameAssetType.GameAsset_UIBgAni);
        }
        animator!.Enabled = true;
        overrideController![animname] = aniProxy.getAssetItem() as AnimationClip;
        animator.Graph = overrideController;
        animator.Play(animname, 0, 0);
    }

    bool Prepare()
    {
        animator ??= GetComponent<Animator>();
        if (overrideController != null) return true;
        if (animator?.Graph is not { Clips: [var first, ..] } graph) return false;
        overrideController = new(graph);
        animname = first.Name;
        return true;
    }

    public void destroyAnimation()
    {
        aniProxy?.destroy();
        aniProxy = null;
    }

    public void unInitAnimation()
    {
        destroyAnimation();
        overrideController = null;
        animator = null;
    }

    public override void OnDestroyed() => unInitAnimation();
}
