/*
 * Gives a model its rim light, fades it out, and finds places on it by path. The first rim light
 * stores the material's values in oldRimData; a later call with power 0 writes them back, provided
 * it carries the id of the effect that set the light last. FadeOut remembers the material and its
 * shader until EndFadeOut restores them.
 */
namespace Client;

// Rim light, transparency, bones.
public partial class GameAvatar
{
    const string RimColor = "_RimColor", LightArgs = "_LightArgs", RimMask = "_UIRimMask";

    protected RimData? oldRimData;
    protected Dictionary<string, Transform?>? bindBoneDict;
    // What fades, and how it looks otherwise.
    Material? fadedMaterial;
    Shader? solidShader;

    /// <summary>Power 0 ends the rim light, if the same effect set it last.</summary>
    public void changeRimColor(Color rimColor, float rimPower, Vector3 rimMask, uint magicUUiD)
    {
        // Without a model, or a renderer on it, the call is dropped and not repeated later.
        if (Model is { } model && CommonUtils.getOneRenderer(model) is { } renderer) setMeshRender(renderer, rimColor, rimPower, rimMask, magicUUiD);
    }

    [LuaHidden]
    public void setMeshRender(Renderer render, Color rimColor, float rimPower, Vector3 rimMask, uint magicUUiD)
    {
        // A dead avatar takes no new rim light: any call then counts as an end, whatever its
        // power.
        if (rimPower == 0 || _isDeath)
        {
            // The newest effect owns the light. If effect 7 sets it and then effect 8 does, the
            // end of 7 changes nothing and the end of 8 restores the saved look.
            if (oldRimData is { } saved && saved.magicUUID == magicUUiD) SetRim(render, saved.rimColor, saved.rimPower, saved.rimMask);
            return;
        }
        // Saved only once, before the first write; saving again while a light is on would make the
        // lit values the ones to restore.
        if (oldRimData == null)
        {
            oldRimData = new();
            CommonUtils.getMaterialColorProperty(render.SharedMaterial, RimColor, "color", ref oldRimData.rimColor);
            CommonUtils.getMaterialVectorProperty(render.SharedMaterial, LightArgs, "vector", ref oldRimData.rimPower);
            CommonUtils.getMaterialVectorProperty(render.SharedMaterial, RimMask, "vector", ref oldRimData.rimMask);
        }
        // Only W of the light vector is the power. Saved (1, 2, 3, 0.5) with power 4 gives (1, 2,
        // 3, 4).
        SetRim(render, rimColor, oldRimData.rimPower with { W = rimPower }, new(rimMask, 0));
        oldRimData.magicUUID = magicUUiD;
    }

    static void SetRim(Renderer render, Color color, Vector4 light, Vector4 mask)
    {
        var material = render.Material;
        CommonUtils.setMaterialProperty(material, RimColor, color, "color");
        CommonUtils.setMaterialProperty(material, LightArgs, light, "vector");
        CommonUtils.setMaterialProperty(material, RimMask, mask, "vector");
    }

    public void ResetRimColor()
    {
        // The saved id is passed back so that the ownership check succeeds; with power 0 the
        // colour and mask arguments aren't used.
        if (oldRimData != null) changeRimColor(oldRimData.rimColor, 0, default, oldRimData.magicUUID);
    }

    public void FadeOut(float fadeTime)
    {
        if (Model?.FindBelow<SkinnedRenderer>()?.Material is not { } material) return;
        // Ends a running fade first, or the transparent shader would be remembered as the solid
        // one.
        EndFadeOut();
        (fadedMaterial, solidShader) = (material, material.Shader);
        material.Shader = ShaderManager.getInstance().getShader("Transparent/Diffuse") ?? material.Shader;
        Tweens.Alpha((IColored)material, 0, fadeTime);
    }

    /// <summary>The model is solid again, and may serve somebody else.</summary>
    [LuaHidden]
    public void EndFadeOut()
    {
        if (fadedMaterial.Alive())
        {
            // The tween must stop before alpha returns to 1, or it would go on lowering it.
            Tweens.Kill(fadedMaterial);
            fadedMaterial.Shader = solidShader;
            setAlpha(1);
        }
        fadedMaterial = null;
        solidShader = null;
    }

    public void setAlpha(float alpha)
    {
        if (Model is { } model) GameObjectUtil.alphaGameObject(model, alpha);
    }

    /// <summary>A place on the model by its path. The answer stays until the model or its HP bar changes.</summary>
    public Transform? getBindBone(string bindName)
    {
        if (string.IsNullOrEmpty(bindName) || Model is not { } model) return null;
        bindBoneDict ??= [];
        // A failed search is stored too, so a missing path is searched only once.
        if (!bindBoneDict.TryGetValue(bindName, out var bone)) bindBoneDict.Add(bindName, bone = model.Transform.Find(bindName));
        return bone.OrNull();
    }

    /// <summary>The caller owns the trail.</summary>
    public static AssetGameObjectProxy addTrail(float trailLife, string trailPath, Transform? bindBone)
    {
        var proxy = AssetGameObjectProxy.Create();
        proxy.LoadRes(trailPath, GameAssetType.GameAsset_Prefab);
        // With no instance the proxy is still returned, but it has neither parent nor life time
        // set.
        if (proxy.getInstObj().OrNull() is not { } trail) return proxy;
        trail.Transform.SetParent(bindBone.OrNull(), false);
        trail.GetOrAdd<jumpTrail>().setLife(trailLife);
        return proxy;
    }
}
