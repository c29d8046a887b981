namespace Client;

/// <summary>
/// Owns the cameras. In the scene it puts "MainCamera" below a parent that follows the player; above that lie the cameras of
/// effects, water, films and the darkened scene, and the five of the interface.
/// </summary>
[LuaVisible]
public sealed partial class CameraManager
{
    static CameraManager? instance;

    SceneObject? mainCameraObject;
    Transform? mainCameraParant;
    CameraFollowTarget? followTarget;
    Camera? mainCamera, movieCamera, effectCamera, blackScreenCamera, waterCamera;

    CameraManager() => EventManager.getInstance().Add(MagicEvent.MAGIC_TRIGGEREFFECT + SceneBlackTrigger, OnMagicSceneBlack);

    public static CameraManager getInstance() => instance ??= new CameraManager();

    /// <summary>Builds the rig of a new scene. While the main camera stays in it, nothing is done twice.</summary>
    public void InitMainCamera(Transform? target)
    {
        if (SceneObject.Find("MainCamera") is not { } found)
        {
            Util.LogErrorFormat("场景{0} 中未找到 MainCamera", Scenes.ActiveName);
            return;
        }
        mainCameraObject = found;
        mainCamera = found.GetComponent<Camera>();
        EngineMgr.SetGameCameraInfo(mainCamera);
        if (mainCameraParant.Alive() && found.Transform.Parent == mainCameraParant) return;

        var camera = found.Transform;
        var rig = new SceneObject("MainCameraParent");
        rig.Transform.SetParent(camera.Parent, false);
        (rig.Transform.Position, rig.Transform.Rotation, rig.Transform.LocalScale) = (camera.Position, camera.Rotation, camera.LocalScale);
        camera.SetParent(rig.Transform, true);
        mainCameraParant = rig.Transform;
        followTarget = rig.GetOrAdd<CameraFollowTarget>();
        followTarget.setTarget(target);

        if (mainCamera.Alive())
            foreach (var layer in (ReadOnlySpan<int>)[EngineConfig.uiLayerId, EngineConfig.uiBgLayerId, EngineConfig.ui3dLayerId,
                EngineConfig.ui3d0LayerId, EngineConfig.hideLayerId, EngineConfig.hideEffectLayerId])
                mainCamera.CullingMask &= ~(1 << layer);
        curUserCameraID = NoConfiguration;
        InitMapCameraConfig();
        ApplyCameraViewRect();
        if (EngineConfig.isLightProfile()) LoadPointLight();
        EventManager.getInstance().Send(SceneEvent.CAMERA_INIT_FINISH);
    }

    /// <summary>The place of the whole rig; the main camera stands below it.</summary>
    public Transform? GetTransformForPos() => mainCameraParant.OrNull();
    public SceneObject? GetMainCameraObj() => mainCameraObject.OrNull();
    public Camera? getMainCamera() => mainCamera.OrNull();
    public bool isMainCameraEnable() => mainCamera.Alive() && mainCamera.Enabled;
    public CameraFollowTarget? GetCameraFollowTargetCom() => followTarget.OrNull();

    public void SetCameraFollowTarget(bool enable)
    {
        if (followTarget.Alive()) followTarget.Enabled = enable;
    }

    public void ChangeCameraFollowTarget(Transform? target)
    {
        if (followTarget.Alive() && target.Alive()) followTarget.target = target;
    }

    [LuaHidden]
    public void setSceneCameraFieldOfView(float degrees)
    {
        foreach (var camera in SceneCameras()) camera.FieldOfView = degrees;
    }

    public void setSceneCameraEnable(bool enable)
    {
        foreach (var camera in SceneCameras()) camera.Enabled = enable;
    }

    /// <summary>The main camera and those above it that exist.</summary>
    List<Camera> SceneCameras()
    {
        var cameras = new List<Camera>(5);
        foreach (var camera in (ReadOnlySpan<Camera?>)[mainCamera.OrNull(), Above(ref effectCamera, "EffectCamera"),
            Above(ref waterCamera, "WaterCamera"), Above(ref movieCamera, "MovieCamera"), Above(ref blackScreenCamera, "BlackScreenCamera")])
            if (camera != null) cameras.Add(camera);
        return cameras;
    }

    Camera? Above(ref Camera? held, string name)
    {
        if (!held.Alive() && mainCamera.Alive()) held = mainCamera.Transform.Find(name).OrNull()?.Owner.GetComponent<Camera>();
        return held.OrNull();
    }

    /// <summary>Hiding looks for cameras made since; showing takes those that were hidden.</summary>
    public void setEffectWaterCameraActive(bool active)
    {
        if (!active)
        {
            Above(ref effectCamera, "EffectCamera");
            Above(ref waterCamera, "WaterCamera");
        }
        if (effectCamera.Alive()) effectCamera.Owner.Active = active;
        if (waterCamera.Alive()) waterCamera.Owner.Active = active;
    }
}
