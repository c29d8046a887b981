/*
 * Fades fog, sky, light, water and material colours from a captured source to a configured goal.
 * The path is the same throughout: init finds the target and stores its colour, update adds delta
 * to a clock and writes the blend, and restore writes the stored colour back. So init has to run
 * before the other two. update returns false once the goal is written or there is nothing to
 * change, which lets the caller stop. MaterialColorChange follows the same steps without sharing
 * the base class.
 */
namespace Client;

/// <summary>A colour of the scene that moves evenly from what it is to what it should be.</summary>
[Serializable]
public abstract class ColorChangeInfoBase
{
    /// <summary>Takes part.</summary>
    public bool changeColor;
    public Color srcColor;
    public float duration;
    public float useTime;

    /// <summary>
    /// Rewinds the clock only; the stored source colour stays, so the next update starts again from
    /// that same source.
    /// </summary>
    public void ResetEffect() => useTime = 0;

    /// <summary>Remembers the present colour.</summary>
    public abstract void init();
    /// <summary>True while it still changes.</summary>
    public abstract bool update(float delta);
    public abstract void restore();

    /// <summary>1 at the end.</summary>
    protected float Advance(float delta)
    {
        // With a duration of 2 and steps of 0.5 the shares are 0.25, 0.5, 0.75 and 1. A duration
        // of 0 gives 1 at once, because the comparison comes before the division.
        useTime += delta;
        return useTime >= duration ? 1 : useTime / duration;
    }
}

/// <summary>One colour in one place.</summary>
[Serializable]
public abstract class OneColorChange : ColorChangeInfoBase
{
    public Color endColor;

    /// <summary>None when the scene has no such thing.</summary>
    protected abstract Color? Present { get; set; }

    public override void init()
    {
        // Without a present colour srcColor keeps its former value; update and restore make the
        // same test, so it isn't written then.
        if (changeColor && Present is { } color) srcColor = color;
    }

    public override bool update(float delta)
    {
        // A missing target counts as finished, and its clock doesn't advance.
        if (!changeColor || Present == null) return false;
        float share = Advance(delta);
        Present = Color.Lerp(srcColor, endColor, share);
        // The call that returns false has already written endColor exactly, so no further call is
        // needed to reach it.
        return share < 1;
    }

    public override void restore()
    {
        if (changeColor && Present != null) Present = srcColor;
    }
}

[Serializable]
public sealed class FogColorChangeInfo : OneColorChange
{
    /// <summary>
    /// The base class sets only real colours, never null, so the value can be unwrapped here.
    /// </summary>
    protected override Color? Present { get => Atmosphere.FogColor; set => Atmosphere.FogColor = value!.Value; }
}

[Serializable]
public sealed class SkyBoxColorChangeInfo : OneColorChange
{
    const string Tint = "_Tint";
    // All scenes with this sky share it, so it has to be put back even when another scene is there already.
    Material? sky;

    protected override Color? Present { get => sky.OrNull()?.GetColor(Tint); set => sky.OrNull()?.SetColor(Tint, value!.Value); }

    public override void init()
    {
        // Must come before base.init, which reads the tint through this field. Keeping the
        // material also means that restore reaches the same sky after Atmosphere.Sky has changed.
        sky = Atmosphere.Sky;
        base.init();
    }
}

/// <summary>The light that shines on the own player.</summary>
[Serializable]
public sealed class LightColorChangeInfo : OneColorChange
{
    Light? pointLight;

    protected override Color? Present
    {
        get => pointLight.OrNull()?.Color;
        // Relies on the base class having found Present not null just before; setting it without
        // that test would fail when there is no light.
        set => pointLight!.Color = value!.Value;
    }

    public override void init()
    {
        // If any link of this chain is missing the light is null, and the change then counts as
        // finished.
        pointLight = CameraManager.getInstance().getPointLightPre().OrNull()?.Transform.Find("Directional_light").OrNull()?.Owner.GetComponent<Light>();
        base.init();
    }
}

[Serializable]
public sealed class SceneLightInfo
{
    public Light? light;
    public Color srcColor, endColor;
}

[Serializable]
public sealed class SceneLightColorChangeInfo : ColorChangeInfoBase
{
    public List<SceneLightInfo> lightList = [];

    public override void init()
    {
        // Captured whatever changeColor says, since restore writes these colours back without
        // asking for it either.
        foreach (var info in lightList)
            if (info.light.Alive()) info.srcColor = info.light.Color;
    }

    public override bool update(float delta)
    {
        if (!changeColor) return false;
        float share = Advance(delta);
        // Lights that have gone are passed over, but the clock runs on, so the change still lasts
        // its full duration.
        foreach (var info in lightList)
            if (info.light.Alive()) info.light.Color = Color.Lerp(info.srcColor, info.endColor, share);
        return share < 1;
    }

    public override void restore()
    {
        foreach (var info in lightList)
            if (info.light.Alive()) info.light.Color = info.srcColor;
    }
}

[Serializable]
public sealed class WaterColorInfo
{
    public Color endColor;
    Color srcMaterialColor;
    string propColorName = "_Tint";
    Material? material;

    /// <summary>
    /// Remembers material and property for Show; the source colour is read only if the material has
    /// that property.
    /// </summary>
    internal void Capture(Material of, string property)
    {
        (material, propColorName) = (of, property);
        if (of.Has(property)) srcMaterialColor = of.GetColor(property);
    }

    /// <summary>
    /// Share 0 gives the captured colour and 1 the goal, so the same method serves for restoring.
    /// </summary>
    internal void Show(float share) => material.OrNull()?.SetColor(propColorName, Color.Lerp(srcMaterialColor, endColor, share));
}

[Serializable]
public sealed class WaterMaterialColorChange : ColorChangeInfoBase
{
    public Renderer? render;
    public WaterColorInfo? shallowColor, deepColor, specularColor;
    Material? material;

    public override void init()
    {
        material = render.OrNull()?.Material;
        if (!changeColor || !material.Alive()) return;
        shallowColor?.Capture(material, "_Color0");
        deepColor?.Capture(material, "_Color1");
        specularColor?.Capture(material, "_Specular");
    }

    public override bool update(float delta)
    {
        if (!changeColor || !material.Alive()) return false;
        float share = Advance(delta);
        Show(share);
        return share < 1;
    }

    public override void restore()
    {
        // A share of 0 writes the captured colours back.
        if (changeColor && material.Alive()) Show(0);
    }

    void Show(float share)
    {
        shallowColor?.Show(share);
        deepColor?.Show(share);
        specularColor?.Show(share);
    }
}

/// <summary>The colour of a renderer's or particle system's own material. It has two goals to choose from.</summary>
[Serializable]
public sealed class MaterialColorChange
{
    public Renderer? render;
    public Particles? particleSystem;
    public Color endColor, endColor1;
    public float duration, useTime;
    public string propColorName = "_Tint";
    public int endColorUseIndex;

    Color srcMaterialColor;
    Material? material;

    public void init()
    {
        // The renderer comes first; the particle system is used only when there is no living
        // renderer.
        material = (render.OrNull() ?? particleSystem.OrNull())?.Material;
        if (!material.Alive()) return;
        // For the shaders named here the property is fixed and replaces the configured name; with
        // others the configured one holds.
        propColorName = material.Shader?.Name switch
        {
            "Custom/Particles/AlphaBlend" or "Custom/Particles/Additive" => "_TintColor",
            "Custom/Legacy Shaders/Transparent/Cutout/Diffuse" or "MyLegacyShaders/Specular" => "_Color",
            _ => propColorName,
        };
        if (material.Has(propColorName)) srcMaterialColor = material.GetColor(propColorName);
    }

    public void ResetEffect() => useTime = 0;
    public void setEndColorUseIndex(int index) => endColorUseIndex = index;

    public bool update(float delta)
    {
        if (!material.Alive()) return false;
        useTime += delta;
        float share = useTime >= duration ? 1 : useTime / duration;
        // Index 0 picks endColor, any other endColor1. It is read on each call, so changing it
        // halfway makes the colour jump to the blend with the other goal.
        material.SetColor(propColorName, Color.Lerp(srcMaterialColor, endColorUseIndex == 0 ? endColor : endColor1, share));
        return share < 1;
    }

    public void restore()
    {
        material.OrNull()?.SetColor(propColorName, srcMaterialColor);
        // Here restoring rewinds the clock too, which the classes above leave to ResetEffect.
        useTime = 0;
    }
}
