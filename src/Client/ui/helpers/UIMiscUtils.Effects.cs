/*
 * Adjusts effects, materials and animations that are shown inside windows. A clip rectangle comes
 * from getUIClipRect, which needs the camera of the window's canvas, and is then handed to
 * setParticleEffectClipRect for the particles. The particle methods work on everything of their
 * kind that FindAllBelow returns for an object. Animations start through animatorPlay, whose
 * overload for objects picks between a BaseAnimation and an Animator.
 */
namespace Client;

// Particles and animators inside windows.
public static partial class UIMiscUtils
{
    /// <summary>The visible rectangle in fractions of the picture of the canvas's camera.</summary>
    public static UIClipRect getUIClipRect(RectNode rectTransform, UICanvasType canvasType)
    {
        var camera = UIManager.getInstance().GetParentCanvas((int)canvasType)?.ShownBy;
        // Without a canvas or camera the rectangle spans the whole picture, from 0 to 1, so
        // nothing is cut off.
        return camera == null ? new UIClipRect(0, 0, 1, 1) : new UIClipRect(rectTransform, camera);
    }

    public static UIClipRect getUIClipRect(SceneObject uiObj, UICanvasType canvasType) => getUIClipRect((RectNode)uiObj.Transform, canvasType);

    public static void setParticleEffectClipRect(SceneObject? particleEffObj, UIClipRect? clipRect)
    {
        // The component is reused when it is there already, so a second call replaces the
        // rectangle instead of adding another clipper.
        if (particleEffObj.Alive() && clipRect != null) particleEffObj.GetOrAdd<ClippedParticles>().KeepIn(clipRect);
    }

    public static void setParticleEffectSorttingOrder(SceneObject effectObj, int order)
    {
        // Inactive renderers are included, so parts that are switched on later already have the
        // right order.
        foreach (var renderer in effectObj.FindAllBelow<Renderer>(withInactive: true)) renderer.SortingOrder = order;
    }

    public static void setParticleEffectActive(SceneObject effectObj, bool active)
    {
        foreach (var particles in effectObj.FindAllBelow<Particles>()) particles.Owner.Active = active;
    }

    public static void setParticleModule(Transform t, bool playOnAwake)
    {
        foreach (var particles in t.Owner.FindAllBelow<Particles>()) particles.PlayOnAwake = playOnAwake;
    }

    public static void setParticleShader(Renderer r, string shaderName)
    {
        if (r.Material is { } material) material.Shader = ShaderManager.getInstance().getShader(shaderName);
    }

    public static void setSkyboxRotation(float rotation) => Atmosphere.Sky?.SetFloat("_Rotation", rotation);

    public static void setMetailsTexture(Transform trans, string proetyName, string? texturePath)
    {
        if (trans.GetComponent<SkinnedRenderer>()?.Material is not { } material) return;
        var texture = string.IsNullOrEmpty(texturePath) ? null
            : AssetGameObjectProxy.Create().LoadRes(texturePath, GameAssetType.GameAsset_Texture) as Texture;
        // Null goes in for an empty path, and also when the loaded asset is no texture, since the
        // "as" cast then gives null.
        material.SetTexture(proetyName, texture);
    }

    public static bool animatorPlay(Animator? animator, string ani, UI3dModelCreater? modeCreater, bool needAwaryAnimate)
    {
        // False tells the caller that nothing was played, and leaves the culling and the model
        // creator untouched.
        if (!animator.Alive() || !animator.HasState(0, ani)) return false;
        // Set anew with each play, so the choice of the last caller stays on the animator.
        animator.Culling = needAwaryAnimate ? AnimatorCulling.Always : AnimatorCulling.Stops;
        animator.Play(ani);
        modeCreater.OrNull()?.setCurPlayerAni(ani);
        return true;
    }

    public static bool animatorPlay(SceneObject? aniObject, string ani, UI3dModelCreater? modeCreater, bool needAwaryAnimate)
    {
        if (!aniObject.Alive()) return false;
        // A BaseAnimation takes precedence over an Animator. On that way modeCreater and
        // needAwaryAnimate go unused, and true means only that the name was handed over.
        if (aniObject.GetComponent<BaseAnimation>() is not { } baked)
            return animatorPlay(aniObject.GetComponent<Animator>(), ani, modeCreater, needAwaryAnimate);
        baked.playAnimation(ani, 1);
        return true;
    }

    /// <summary>
    /// Unlike animatorPlay this doesn't ask first whether the state exists; without an Animator
    /// nothing happens.
    /// </summary>
    public static void playerAni(Transform transform, string aniStr) => transform.GetComponent<Animator>()?.Play(aniStr);
}
