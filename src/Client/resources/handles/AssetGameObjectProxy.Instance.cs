/*
 * Moves, scales, switches and restores the proxy's scene instance; position, scale and rotation go
 * through getTransform and are skipped when it gives null. Some changes are remembered so that
 * they can be undone: stilled particles, added materials and the original placement. For the last,
 * recordGameObjSrcVo must run before resetGameObjToSrc.
 */
namespace Client;

// What can be done with the instance. Without one nothing happens.
public partial class AssetGameObjectProxy
{
    enum ECheckAttachPostEffectState { UnCheck, HasPostEffect, NotHasPostEffect }

    ECheckAttachPostEffectState attachPostEffectState;
    GameObjectSrcVo? srcVo;
    bool enablePs = true;
    /// <summary>
    /// Null unless enableParticleSystem has switched particles off; holds only the objects that it
    /// switched off itself.
    /// </summary>
    List<SceneObject>? stilledParticles;
    List<(Renderer Part, Material Over)>? drawnOver;

    /// <summary>
    /// Without an instance this is the zero vector, the same as for an instance at the origin.
    /// </summary>
    public Vector3 getPos() => getTransform()?.Position ?? default;

    public void setPos(Vector3 pos)
    {
        if (getTransform() is { } t) t.Position = pos;
    }

    public void setLayerById(int layerId, int excludeId)
    {
        // Layer 0 leaves the instance as it is.
        if (layerId != 0 && instObject.Alive()) setChildLayerId(instObject, layerId, excludeId);
    }

    /// <summary>A branch on the excluded layer keeps it.</summary>
    [LuaHidden]
    public void setChildLayerId(SceneObject obj, int layerId, int exludeId)
    {
        // Returns before the children are visited, so the whole branch is left alone. When both
        // ids are equal nothing is excluded.
        if (layerId != exludeId && obj.Layer == exludeId) return;
        obj.Layer = layerId;
        for (int i = 0; i < obj.Transform.ChildCount; i++) setChildLayerId(obj.Transform.Child(i).Owner, layerId, exludeId);
    }

    public void setScale(float scale)
    {
        if (getTransform() is { } t) t.LocalScale = new Vector3(scale);
    }

    public void setLocalXScale(float scale)
    {
        // LocalScale is a value, so a changed copy is written back and the other two axes stay.
        if (getTransform() is { } t) t.LocalScale = t.LocalScale with { X = scale };
    }

    public void setLocalYScale(float scale)
    {
        if (getTransform() is { } t) t.LocalScale = t.LocalScale with { Y = scale };
    }

    public void setLocalZScale(float scale)
    {
        if (getTransform() is { } t) t.LocalScale = t.LocalScale with { Z = scale };
    }

    public void SetActive(bool active)
    {
        if (instObject.Alive() && instObject.Active != active) instObject.Active = active;
    }

    public bool isActive() => instObject.Alive() && instObject.Active;

    public void setForward(Vector3 dir)
    {
        // A zero vector points nowhere and is ignored.
        if (dir != default && getTransform() is { } t) t.Forward = dir;
    }

    public Vector3 getForward() => getTransform()?.Forward ?? default;

    public void setRotation(Vector3 rotation)
    {
        // The current local angles are added to the argument, so calling this again with the same
        // value turns the instance further.
        if (getTransform() is { } t) t.Euler = rotation + t.LocalEuler;
    }

    public void lookAtPosition(Vector3 pos) => getTransform()?.LookAt(pos);

    /// <summary>Switches the objects of all running particles off, and those same objects on again.</summary>
    public void enableParticleSystem(bool enable)
    {
        // A repeated switch-off would start a new list and could forget objects that are already
        // off.
        if (enable == enablePs) return;
        // Set before the instance is checked, so the state changes even when there is nothing to
        // switch.
        enablePs = enable;
        if (!instObject.Alive()) return;
        if (enable)
        {
            // Some of these objects may have been destroyed since they were switched off.
            foreach (var stilled in stilledParticles ?? [])
                if (stilled.Alive()) stilled.Active = true;
            stilledParticles = null;
            return;
        }
        stilledParticles = [];
        foreach (var particles in instObject.FindAllBelow<Particles>())
        {
            stilledParticles.Add(particles.Owner);
            particles.Owner.Active = false;
        }
    }

    /// <summary>Draws a part once more, with another material, until the instance goes back to its pool.</summary>
    [LuaHidden]
    public void DrawOver(Renderer part, Material over)
    {
        // The extra material goes last in a new list; the pair is noted so that EndDrawOver can
        // find it.
        part.Materials = [.. part.Materials, over];
        (drawnOver ??= []).Add((part, over));
    }

    /// <summary>The next owner gets the instance as it was made.</summary>
    [LuaHidden]
    public void EndDrawOver()
    {
        // Removes by material, so the part's other materials stay. If the same one was added
        // twice, the first pass removes both.
        foreach (var (part, over) in drawnOver ?? [])
            if (part.Alive()) part.Materials = [.. part.Materials.Where(material => material != over)];
        drawnOver = null;
    }

    /// <summary>Such an instance changes the camera, so it is never kept in a pool.</summary>
    public bool isAttachPostEffect()
    {
        // The search runs once and its answer is kept, even the "no" that comes from having no
        // instance. After a change of instance, resetAttachPostEffectState makes it search again.
        if (attachPostEffectState == ECheckAttachPostEffectState.UnCheck)
            attachPostEffectState = instObject.OrNull()?.FindBelow<AttachPostEffect>(true) != null ? ECheckAttachPostEffectState.HasPostEffect : ECheckAttachPostEffectState.NotHasPostEffect;
        return attachPostEffectState == ECheckAttachPostEffectState.HasPostEffect;
    }

    public void resetAttachPostEffectState() => attachPostEffectState = ECheckAttachPostEffectState.UnCheck;

    void recordGameObjSrcVo()
    {
        // Only pooled instances are recorded. Each call overwrites the last record, so it must
        // come before anything moves the instance.
        if (!isPoolObject || getTransform() is not { } t) return;
        if (srcVo == null) srcVo = new GameObjectSrcVo(t);
        else srcVo.init(t);
    }

    /// <summary>Puts a pooled instance back to the place that its template gave it.</summary>
    public void resetGameObjToSrc()
    {
        // Does nothing if no placement was recorded.
        if (getTransform() is { } t) srcVo?.ResetGameObjcet(t);
    }

    [LuaHidden]
    public void checkAssetValid(SceneObject? obj)
    {
        // Only logs; a null object gives an empty loop.
        foreach (var renderer in obj.OrNull()?.FindAllBelow<SkinnedRenderer>() ?? [])
            if (renderer.Mesh == null) Util.LogErrorFormat("资源{0} SkinnedMeshRenderer错误:缺少mesh", resPath);
    }
}

/// <summary>How an instance stood when it was made.</summary>
public sealed class GameObjectSrcVo
{
    /// <summary>
    /// Local values, so they hold relative to the parent; the parent itself isn't recorded.
    /// </summary>
    Vector3 localPosition, localScale, localEulerAngles;

    public GameObjectSrcVo(Transform transform) => init(transform);

    public void init(Transform transform)
    {
        localPosition = transform.LocalPosition;
        localScale = transform.LocalScale;
        localEulerAngles = transform.LocalEuler;
    }

    public void ResetGameObjcet(Transform transform)
    {
        transform.LocalPosition = localPosition;
        transform.LocalScale = localScale;
        transform.LocalEuler = localEulerAngles;
    }
}
