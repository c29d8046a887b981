/*
 * Manages what joins the main camera for a time: the character's light, the darkened scene, the
 * film camera and the camera that draws over the darkness. The light and the darkness are prefabs
 * held by proxies, which onInitMap destroys so that the next use loads them anew. The two cameras
 * copy the main camera's lens when they are made and need it alive for that. The film camera is
 * only switched off after use, while the other is destroyed.
 */
namespace Client;

// Cameras that come and go, the light that follows the player's character, and the darkened scene of strong skills.
public sealed partial class CameraManager
{
    const string MagicSceneBlackPath = "Prefab/MagicSceneBlack";
    const string SceneBlackTrigger = "1";
    const float Everywhere = 99999;

    AssetGameObjectProxy? pointLightPre, magicSceneBlack;

    /// <summary>A new map brings its own light.</summary>
    [LuaHidden]
    public void onInitMap()
    {
        pointLightPre?.destroy();
        pointLightPre = null;
        ForgetSceneBlack();
    }

    public SceneObject? getPointLightPre() => pointLightPre?.getInstObj();

    void LoadPointLight()
    {
        // The proxy is kept, so a further call skips the loading and only sets parent and
        // brightness.
        if (pointLightPre == null)
        {
            pointLightPre = AssetGameObjectProxy.Create();
            pointLightPre.LoadRes(AssetManager.getCreatureResourceDir("character/Point_light_avater"), GameAssetType.GameAsset_Prefab);
            if (pointLightPre.getInstObj() is { } loaded) loaded.Name = "MainRoleLightProbe";
        }
        if (pointLightPre.getTransform() is not { } holder) return;
        holder.SetParent(null, false);
        if (World.getInstance().getCurrentMapConfig() is not { lightIntensity: > 0 } map) return;
        // The map gives its brightness in hundredths: 120 becomes 1.2. Maps with 0 or less have
        // left already and keep the prefab's own value.
        if (Util.Get<Light>(holder, "Directional_light") is { } light) light.Intensity = map.lightIntensity / 100f;
    }

    bool OnMagicSceneBlack(string eventName, object? param)
    {
        // It went with the cameras of another scene.
        if (magicSceneBlack?.isLoaded() == true && magicSceneBlack.getInstObj() == null) ForgetSceneBlack();
        // The first event loads the prefab and leaves its parameter on the proxy for
        // OnSceneBlackLoaded. Once the object is there, later events only wake it and pass theirs
        // on directly.
        if (magicSceneBlack == null)
        {
            magicSceneBlack = AssetGameObjectProxy.Create();
            magicSceneBlack.addOnParam = param;
            magicSceneBlack.LoadRes(MagicSceneBlackPath, GameAssetType.GameAsset_Prefab, OnSceneBlackLoaded);
        }
        else if (magicSceneBlack.getInstObj() is { } black)
        {
            if (!black.Active) black.Active = true;
            black.GetComponent<MagicSceneBlackCom>()?.setParam(param);
        }
        return true;
    }

    void ForgetSceneBlack()
    {
        magicSceneBlack?.destroy();
        magicSceneBlack = null;
    }

    void OnSceneBlackLoaded(AssetGameObjectProxy proxy)
    {
        if (proxy.getTransform() is not { } black) return;
        // Hangs below the main camera's parent, so it also goes when that is destroyed;
        // OnMagicSceneBlack checks for this.
        black.SetParent(mainCameraParant.OrNull(), false);
        black.Owner.GetComponent<MagicSceneBlackCom>()?.setParam(proxy.addOnParam);
    }

    public Camera? getMovieCamera() => movieCamera.OrNull();

    /// <summary>Films draw their actors with a camera of their own, over the scene.</summary>
    public void setMovieCameraActive(bool active)
    {
        int layer = 1 << EngineConfig.movieLayerId;
        if (!active)
        {
            if (!movieCamera.Alive()) return;
            movieCamera.Owner.Active = false;
            // Gives the film layer back to the main camera, or its objects would stay unseen after
            // the film.
            if (mainCamera.Alive()) mainCamera.CullingMask |= layer;
            return;
        }
        if (!mainCamera.Alive()) return;
        if (!movieCamera.Alive()) movieCamera = MakeMovieCamera(mainCamera, layer);
        // Takes the layer from the main camera while the film camera draws it, so that actors
        // aren't drawn twice.
        mainCamera.CullingMask &= ~layer;
        movieCamera.Owner.Active = true;
    }

    Camera MakeMovieCamera(Camera main, int layer)
    {
        var holder = new SceneObject("MovieCamera");
        // Has the same parent as the main camera, so the local values copied next put it in the
        // same place.
        holder.Transform.SetParent(mainCameraParant.OrNull(), true);
        (holder.Transform.LocalPosition, holder.Transform.LocalRotation, holder.Transform.LocalScale) =
            (main.Transform.LocalPosition, main.Transform.LocalRotation, main.Transform.LocalScale);
        // Clears nothing and lies 0.1 deeper than the main camera, so it draws after it and onto
        // its picture.
        var camera = holder.AddComponent<Camera>();
        (camera.CullingMask, camera.Clear, camera.FieldOfView) = (layer, CameraClear.Nothing, main.FieldOfView);
        (camera.Orthographic, camera.OrthographicSize) = (main.Orthographic, main.OrthographicSize);
        (camera.Near, camera.Far, camera.Depth) = (main.Near, main.Far, main.Depth + 0.1f);
        EngineMgr.SetGameCameraInfo(camera);
        if (AppConst.useMovieCullMatrix) cullNoneMatrix(camera);
        return camera;
    }

    /// <summary>Draws over a scene that a skill darkens what the main camera shows of characters and effects at this moment.</summary>
    public void setBackScreenCameraActive(bool active)
    {
        if (!mainCamera.Alive()) return;
        if (!active)
        {
            // Destroyed and not just switched off, so the next activation takes its layers from
            // the main camera anew.
            if (blackScreenCamera.Alive()) Objects.Destroy(blackScreenCamera.Owner);
            blackScreenCamera = null;
            return;
        }
        if (!blackScreenCamera.Alive())
        {
            var holder = new SceneObject("BlackScreenCamera");
            // As a child without an offset it follows each movement of the main camera.
            holder.Transform.SetParent(mainCamera.Transform, false);
            blackScreenCamera = holder.AddComponent<Camera>();
            // Set only on creation: layers that the main camera gains or loses later don't show
            // here, while the lens below is copied on each activation.
            blackScreenCamera.CullingMask = mainCamera.CullingMask & EngineConfig.magicBlackScreenKeepCullMask;
            EngineMgr.SetGameCameraInfo(blackScreenCamera);
        }
        var camera = blackScreenCamera;
        (camera.Enabled, camera.Clear) = (true, CameraClear.Nothing);
        (camera.FieldOfView, camera.Near, camera.Far, camera.Depth) = (mainCamera.FieldOfView, mainCamera.Near, mainCamera.Far, mainCamera.Depth);
    }

    /// <summary>The camera then draws everything that its layers allow, wherever it stands.</summary>
    public void cullNoneMatrix(Camera? camera)
    {
        if (!camera.Alive()) return;
        // The shift by half the depth, 49999.5, puts the camera in the middle of the box, so that
        // things behind it count as inside too: one at depth -40000 comes to 9999.5, between the
        // near and far planes. The view is the one at the time of the call; the box doesn't move
        // with the camera, but is large enough to matter little.
        camera.CullingMatrix = camera.View * Matrix4x4.CreateTranslation(0, 0, Everywhere / 2) *
            Matrix4x4.CreateOrthographicOffCenterLeftHanded(-Everywhere, Everywhere, -Everywhere, Everywhere, 0.0001f, Everywhere);
    }
}
