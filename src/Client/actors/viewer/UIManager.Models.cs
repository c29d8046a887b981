/*
 * Serves windows that show models and covers changes on screen. Light setups from DataManager are
 * written onto a fixed set of lights, with curModelLightId remembering which one is in force. A
 * preview either opens at once or waits in two fields until onSceneEventEnd hears that its scene
 * event is over. PrintScreenLoadMap and ClearPrintScreenLoadMap are a pair: the first puts up a
 * backdrop, the second takes it down with what was kept on it. Transition effects share one proxy,
 * so a new one replaces the last.
 */
namespace Client;

// Light for models in windows, the model preview, and the still picture that bridges a map change.
public sealed partial class UIManager
{
    const float BackdropDepth = 3;
    const float BackdropDepthInFront = 1000;

    /// <summary>
    /// Entries may be null or already destroyed, so each loop over them checks Alive first.
    /// </summary>
    readonly Light?[] uiModelLightArr = new Light?[3];
    string waitEndSceneEvent = "";
    ModelShow? waitShowModeInfo;
    SceneMonster? keepMonster;
    AssetGameObjectProxy? uiTransitionEffectProxy;

    public uint curModelLightId { get; set; }

    /// <summary>
    /// Zero switches the lights off. An id that is in force already or has no setup is ignored
    /// without a log entry, and the lights keep what they had.
    /// </summary>
    public void setModelLightInfo(uint lightId)
    {
        if (lightId == 0)
        {
            foreach (var light in uiModelLightArr)
                if (light.Alive()) light.Enabled = false;
            curModelLightId = 0;
            return;
        }
        if (lightId == curModelLightId || !DataManager.getInstance().modelLightDataDict.ContainsKey(lightId)) return;
        curModelLightId = lightId;
        SetLightInfo(uiModelLightArr, lightId);
    }

    public static void SetLightInfo(Light?[] lights, uint lightId)
    {
        if (!DataManager.getInstance().modelLightDataDict.TryGetValue(lightId, out var setup))
        {
            Util.LogErrorFormat("Id:{0}的灯光配置信息未找到", lightId);
            return;
        }
        // The setup's arrays are read by the light's index, so they must reach as far as the
        // lights that are alive. A light that is off takes nothing but its enabled state.
        for (var i = 0; i < lights.Length; i++)
        {
            if (!lights[i].Alive()) continue;
            var light = lights[i]!;
            light.Enabled = setup.lightEnableStateArr[i];
            if (!light.Enabled) continue;
            light.Transform.LocalPosition = setup.lightPositionArr[i];
            light.Type = setup.lightTypeArr[i];
            if (light.Type == LightType.Point) light.Range = setup.lightPointRangeArr[i];
            light.Color = setup.lightColorArr[i];
            light.Intensity = setup.lightIntensityArr[i];
            light.Transform.LocalEuler = setup.lightRotationArr[i];
            light.Shadows = setup.lightShadowTypeArr[i];
        }
    }

    /// <summary>The next request applies its light again.</summary>
    public void clearCurModelLight() => curModelLightId = 0;

    public void setModeLightCullingMask(int layerId, bool add)
    {
        foreach (var light in uiModelLightArr)
        {
            if (!light.Alive()) continue;
            var mask = light.CullingMask;
            BitStateUtil.SetBitState(ref mask, add, layerId);
            light.CullingMask = mask;
        }
    }

    /// <summary>Opens the preview; a scene event that is set for the model plays first.</summary>
    public void UIModelShow(int id, int type, int lv, string isHH, bool onlyShow, bool attrShow)
    {
        var show = new ModelShow { modelId = id, type = type, rankLv = lv, param3 = isHH, attrShow = attrShow };
        var sceneEvent = onlyShow ? null : DataManager.getInstance().getModShowSceneEvent(type, id);
        if (string.IsNullOrEmpty(sceneEvent))
        {
            Show(UINameDict.HorseModShow, show);
            return;
        }
        // The preview is parked before the event is sent; onSceneEventEnd needs both fields, and a
        // later request replaces them.
        waitEndSceneEvent = sceneEvent;
        waitShowModeInfo = show;
        EventManager.getInstance().Send(SceneEvent.AreaEventTriggerEvent, new AreaEventParamVo(sceneEvent, ""));
        EventManager.getInstance().Add("SceneEventEnd", onSceneEventEnd);
    }

    /// <summary>
    /// With nothing parked it only unsubscribes. The end of some other scene event leaves it
    /// waiting; the awaited one unsubscribes it, empties both fields and opens the preview.
    /// </summary>
    bool onSceneEventEnd(string eventName, object? data)
    {
        if (waitShowModeInfo == null || waitEndSceneEvent.Length == 0)
        {
            EventManager.getInstance().Rem("SceneEventEnd", onSceneEventEnd);
            return false;
        }
        if (data as string != waitEndSceneEvent) return true;
        EventManager.getInstance().Rem("SceneEventEnd", onSceneEventEnd);
        var show = waitShowModeInfo;
        waitShowModeInfo = null;
        waitEndSceneEvent = "";
        Show(UINameDict.HorseModShow, show);
        return true;
    }

    /// <summary>Keeps the last view of the old map on screen, with one object in front of it if wanted.</summary>
    public void PrintScreenLoadMap(Component? keepObject, SceneMonster? keepMonster, Vector3 pos, Vector3 rotation, Vector3 scale)
    {
        var root = m_UIRoot.OrNull()?.GetComponent<UIRoot>();
        if (root?.getBgGroup() is not { } group || root.getBgObject() is not { } image) return;
        group.Active = true;
        image.Active = true;
        this.keepMonster = keepMonster;
        var backdrop = image.GetOrAdd<CameraBgImageCom>();
        if (keepObject.Alive())
        {
            var kept = keepObject.Transform;
            // The three local values set next decide the placement, so pos, rotation and scale are
            // relative to the image.
            kept.SetParent(image.Transform, true);
            kept.LocalPosition = pos;
            kept.LocalEuler = rotation;
            kept.LocalScale = scale;
            if (kept.Owner.Layer != image.Layer) kept.Owner.SetLayerBelow(image.Layer);
        }
        // This comes before the main camera is switched off, so the old view is still there when
        // the backdrop is set.
        backdrop.SetCameraBg();
        if (CameraManager.getInstance().GetMainCameraObj() is { } camera) camera.Active = false;
        m_LoadIngMgr.OrNull()?.setProgressActive(false);
        SetBackdropDepth(BackdropDepthInFront);
    }

    public void ClearPrintScreenLoadMap()
    {
        // These steps precede the checks, so the progress display returns and the kept monster is
        // cleared even when there is no backdrop to take down.
        m_LoadIngMgr.OrNull()?.setProgressActive(true);
        keepMonster?.Clear();
        keepMonster = null;
        var root = m_UIRoot.OrNull()?.GetComponent<UIRoot>();
        if (root?.getBgGroup() is not { } group || root.getBgObject() is not { } image) return;
        if (image.GetComponent<CameraBgImageCom>() is not { } backdrop) return;
        image.Active = false;
        group.Active = false;
        // The object handed to PrintScreenLoadMap is a child of the image by now and goes with it,
        // so its caller must not use it afterwards.
        foreach (var child in image.Transform.Children) Objects.Destroy(child.Owner);
        Objects.Destroy(backdrop);
        SetBackdropDepth(BackdropDepth);
    }

    void SetBackdropDepth(float depth)
    {
        if (Util.Get<Camera>(m_UIRoot, "UIBjCamera") is { } camera) camera.Depth = depth;
    }

    /// <summary>Plays an effect on a canvas; it goes when it has ended or when the next one comes.</summary>
    public void playUITransitionEffect(string effectName, UICanvasType type)
    {
        if (uiTransitionEffectProxy != null) uiTransitionEffectProxy.destroy();
        else uiTransitionEffectProxy = AssetGameObjectProxy.Create();
        uiTransitionEffectProxy.addOnParam = type;
        uiTransitionEffectProxy.LoadRes(effectName, GameAssetType.GameAsset_Prefab, onLoadUITransitionEffectComplete);
    }

    void onLoadUITransitionEffectComplete(AssetGameObjectProxy proxy)
    {
        // The canvas type travelled through the load in addOnParam. If that canvas doesn't exist,
        // the loaded effect is dropped.
        if (GetParentTransform((int)(UICanvasType)proxy.addOnParam!) is not { } canvas)
        {
            destroyUITransitionEffect();
            return;
        }
        if (proxy.getTransform().OrNull() is not { } effect) return;
        effect.SetParent(canvas, false);
        if (effect.GetComponent<ParticleEffectCom>() is not { } particles) return;
        // The effect's end leads back to destroyUITransitionEffect, which also lets go of the
        // proxy, so the next request creates a new one.
        particles.destroyCall = destroyUITransitionEffect;
        particles.Play();
    }

    public void destroyUITransitionEffect()
    {
        uiTransitionEffectProxy?.destroy();
        uiTransitionEffectProxy = null;
    }
}
