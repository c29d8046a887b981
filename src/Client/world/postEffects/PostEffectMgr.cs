/*
 * Turns image effects on and off by adding their components to the main camera or destroying them.
 * enablePE is the way in; most types go straight to Switch, which adds and initialises, or
 * destroys. Distortion also needs a second camera that draws the marks into a texture, and it is
 * counted, so that it ends only with its last user.
 */
namespace Client;

/// <summary>Switches the effects on the main camera's picture on and off.</summary>
public sealed class PostEffectMgr
{
    const string DissortCamera = "DissortCamera";

    static PostEffectMgr? sInstance;

    // Several objects may bend the picture at once.
    int ownerCounter;

    /// <summary>
    /// Registers itself, which is why getInstance needs no assignment; a second construction
    /// throws.
    /// </summary>
    public PostEffectMgr()
    {
        if (sInstance != null) throw new InvalidOperationException("multi PosetEffectMgr error");
        sInstance = this;
    }

    public static PostEffectMgr getInstance() => sInstance ?? new PostEffectMgr();

    public SceneObject? GetDissortGameObject() => SceneObject.Find(DissortCamera);

    /// <param name="param">For the black screen: its times.</param>
    public void enablePE(PEType type, bool enable, object? param = null)
    {
        // Also without a camera: that of an old scene may go before those who wanted the effect.
        if (type == PEType.PE_Dissort) ownerCounter = Math.Max(ownerCounter + (enable ? 1 : -1), 0);
        // Without a main camera the request is dropped for good, apart from the count above;
        // nothing is switched on later.
        if (CameraManager.getInstance().GetMainCameraObj() is not { } camera) return;
        switch (type)
        {
            case PEType.PE_Dissort:
                if (enable) StartDissort(camera);
                else if (ownerCounter == 0) EndDissort(camera);
                break;
            case PEType.PE_DebugScreen: Switch<DebugScreenPE>(camera, enable); break;
            case PEType.PE_UnderWaterDissort: Switch<UnderWaterDissortEffect>(camera, enable); break;
            case PEType.PE_RadialBlurEffect: Switch<RadialBlurEffect>(camera, enable); break;
            case PEType.PE_Storm: Switch<StormEffect>(camera, enable); break;
            case PEType.PE_BackScreen when enable:
                // Without a MagicSceneBlackParam there are no times to fade by, so nothing is
                // switched on.
                if (param is MagicSceneBlackParam times) camera.GetOrAdd<BlackScreenEffect>().init(times);
                break;
            case PEType.PE_BackScreen: Switch<BlackScreenEffect>(camera, false); break;
        }
    }

    static void Switch<T>(SceneObject camera, bool on) where T : PostEffectsBase
    {
        if (on) camera.GetOrAdd<T>().init();
        // A picture that no effect changes is not copied either.
        else if (camera.GetComponent<T>() is { } effect) Objects.Destroy(effect);
    }

    void StartDissort(SceneObject mainObject)
    {
        // An existing holder means that distortion is running already; a further user only adds to
        // the count.
        if (mainObject.GetComponent<Camera>() is not { } main || GetDissortGameObject() != null) return;
        var effect = mainObject.GetOrAdd<DissortPostEeffect>();
        // Must come before getRenderTexture below, because init makes the texture.
        effect.init();
        int layer = 1 << EngineConfig.dissortLayerId;
        // The marks are taken out of the main picture; only the camera made below draws that
        // layer.
        main.CullingMask &= ~layer;
        var holder = new SceneObject(DissortCamera);
        // As a child of the main camera it follows its movement and sees the same view.
        holder.Transform.SetParent(mainObject.Transform, false);
        var camera = holder.AddComponent<Camera>();
        (camera.Clear, camera.Background, camera.CullingMask) = (CameraClear.Color, Color.Black, layer);
        (camera.FieldOfView, camera.Near, camera.Far, camera.Depth) = (main.FieldOfView, main.Near, main.Far, main.Depth - 1);
        camera.Target = effect.getRenderTexture();
        EngineMgr.SetGameCameraInfo(camera);
    }

    void EndDissort(SceneObject mainObject)
    {
        // The effect's clear looks for the holder's camera to take the texture off it, so it goes
        // before the holder.
        Switch<DissortPostEeffect>(mainObject, false);
        if (GetDissortGameObject() is { } holder) Objects.Destroy(holder);
    }
}
