namespace Client;

/// <summary>How a skill darkens the scene, in seconds.</summary>
public sealed class MagicSceneBlackParam
{
    const float UsualFade = 1, UsualTime = 3;

    public float fadeInterval = UsualFade;
    /// <summary>The whole time, both fades included.</summary>
    public float keepTime = UsualTime;

    public MagicSceneBlackParam() { }

    public MagicSceneBlackParam(MagicData row)
    {
        if (row.triggerEffectParam1 != 0) fadeInterval = (float)row.triggerEffectParam1;
        if (row.triggerEffectParam2 != 0) keepTime = (float)row.triggerEffectParam2;
    }
}

/// <summary>
/// Darkens the scene around characters and effects for a while. It ends with its object's deactivation, so that whatever takes the object away
/// also brings the light back.
/// </summary>
public sealed class MagicSceneBlackCom : Component
{
    Camera? darkened;
    // The layers that the main camera gave away.
    int keptLayers;

    public void setParam(object? paramDictIn)
    {
        if (paramDictIn is not MagicSceneBlackParam param || CameraManager.getInstance().getMainCamera() is not { } camera) return;
        if (darkened != camera)
        {
            Lighten();
            CameraManager.getInstance().setBackScreenCameraActive(true);
            keptLayers = camera.CullingMask & EngineConfig.magicBlackScreenKeepCullMask;
            camera.CullingMask &= ~keptLayers;
            DarkenWater(camera, true);
            darkened = camera;
        }
        PostEffectMgr.getInstance().enablePE(PEType.PE_BackScreen, true, param);
        CancelCalls(nameof(stopMagicSceneBlack));
        CallLater(nameof(stopMagicSceneBlack), param.keepTime);
    }

    public void stopMagicSceneBlack() => Owner.Active = false;

    public override void OnDisabled() => Lighten();

    void Lighten()
    {
        var camera = darkened;
        darkened = null;
        if (camera == null) return;
        CameraManager.getInstance().setBackScreenCameraActive(false);
        PostEffectMgr.getInstance().enablePE(PEType.PE_BackScreen, false);
        camera.CullingMask |= keptLayers;
        DarkenWater(camera, false);
    }

    // Water has a camera of its own, whose picture stays bright.
    static void DarkenWater(Camera main, bool dark)
    {
        if (EngineMgr.waterCamera is not { } own || !own.Alive()) return;
        own.Enabled = !dark;
        int water = 1 << EngineConfig.waterLayerId;
        main.CullingMask = dark ? main.CullingMask | water : main.CullingMask & ~water;
    }
}
