/*
 * Keeps one manager for two extra cameras, each of which takes a single layer over from the main
 * camera. Both checks go through take, which finds the camera's object by name or creates it under
 * the main one, copies the lens settings and removes the layer from the main mask. The effect
 * camera belongs to the instance, while the water camera is static.
 */
namespace Client;

/// <summary>Places two cameras below the main one: effects are drawn on top of its picture, water after it.</summary>
public sealed class EngineMgr
{
    static EngineMgr? sInstance;
    public static Camera? waterCamera;

    public Camera? effectCamera;

    public EngineMgr()
    {
        if (sInstance != null) throw new Exception("multi EngineMgr");
        sInstance = this;
    }

    /// <summary>
    /// The constructor stores itself in sInstance, so a first call here creates the manager and a
    /// later new throws.
    /// </summary>
    public static EngineMgr getInstance() => sInstance ?? new EngineMgr();

    public void onSceneLoaded() => checkEffectCamera();

    public void checkEffectCamera()
    {
        if (take("EffectCamera", EngineConfig.effectLayerId, 2) is { } camera) effectCamera = camera;
    }

    public void checkWaterCamera()
    {
        if (take("WaterCamera", EngineConfig.waterLayerId, 1) is { } camera) waterCamera = camera;
    }

    /// <summary>A camera that draws one layer over the main camera's picture, which loses that layer.</summary>
    static Camera? take(string name, int layer, float above)
    {
        // A negative layer has to stop here, since 1 << -1 sets bit 31 in C#. On null the callers
        // keep the camera they had.
        if (layer < 0 || SceneObject.Find("MainCamera")?.GetComponent<Camera>() is not { } main) return null;
        var holder = SceneObject.Find(name);
        if (holder == null)
        {
            holder = new SceneObject(name);
            holder.Transform.SetParent(main.Transform, false);
        }
        var camera = holder.GetOrAdd<Camera>();
        camera.Enabled = true;
        camera.CullingMask = 1 << layer;
        camera.Clear = CameraClear.Nothing;
        camera.FieldOfView = main.FieldOfView;
        camera.Near = main.Near;
        camera.Far = main.Far;
        camera.Depth = main.Depth + above;
        SetGameCameraInfo(camera);
        main.CullingMask &= ~(1 << layer);
        return camera;
    }

    public static void SetGameCameraInfo(Camera? camera)
    {
        if (!AppConst.isWinPlatform() || !camera.Alive()) return;
        camera.HighRange = false;
        camera.Multisampling = false;
    }
}
