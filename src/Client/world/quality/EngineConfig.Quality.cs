/*
 * Translates a quality profile into settings of terrain, shadows, resolution, frame sync and
 * camera clipping. setEngineProfile records the number and applies its case; the distances are
 * kept in static fields, from which setCameraFarClip fills the cameras below the main rig. Those
 * cameras, the terrain and the player are changed only if they exist at the time of the call. The
 * shader methods at the end work independently of the profile.
 */
namespace Client;

// The quality profiles of the settings, and what they change.
public static partial class EngineConfig
{
    const int GoodQuality = 3;
    /// <summary>
    /// Equal to GoodQuality by number only: this is a profile, where 3 is the poorest setting, the
    /// other a device quality level.
    /// </summary>
    const int LowProfile = 3;

    public static int goodShaderLod = 600;
    public static int mediumShaderLod = 300;
    public static int lowShaderLod = 100;

    public static int HIGHTEST_DISTANCE_FOR_TERRIAN = 100;
    public static int HIGHTEST_PIXELERROR_FOR_TERRIAN = 1;
    public static int HIGHTEST_DISTANCE_FOR_DETAIL = 100;
    public static int MEDIUM_DISTANCE_FOR_TERRIAN = 30;
    public static int MEDIUM_PIXELERROR_FOR_TERRIAN = 50;
    public static int MEDIUM_DISTANCE_FOR_DETAIL = 30;
    public static int LOWEST_DISTANCE_FOR_TERRIAN = 10;
    public static int LOWEST_PIXELERROR_FOR_TERRIAN = 100;
    public static int LOWEST_DISTANCE_FOR_DETAIL = 10;

    public static float normalObjClipDist = 90;
    public static float farObjClipDist = 390;
    public static float cameraFarClip = 400;
    public static float smallObjClipDist = 8;
    public static float terrainClipDist = 150;

    /// <summary>The last one asked for, valid or not.</summary>
    static int _currProfile;

    /// <summary>How rich the grass is: 2 is the best, also while nobody has chosen.</summary>
    public static int grassLevel => _currProfile switch { 2 => 1, 3 => 0, _ => 2 };

    /// <summary>Before the login loads its first resources.</summary>
    public static void init()
    {
        App.TargetFrameRate = DeaaultTargetFrameRate;
        PreLoadAssetGameRes.mustLoadInit();
        initLayer();
        Device.QualityLevel = GoodQuality;
    }

    public static void setEngineProfile(int profile)
    {
        // In the Windows editor with useABModel set, whatever was asked for becomes the low
        // profile.
        if (AppConst.useABModel && AppConst.isWindowsEditor()) profile = LowProfile;
        // Stored before the switch, so even a number that is then rejected decides grassLevel,
        // isShadowProfile and isLightProfile.
        _currProfile = profile;
        switch (profile)
        {
            case 1:
                // This case leaves the light probe and the clip distances as they were.
                setTerrain(HIGHTEST_DISTANCE_FOR_TERRIAN, HIGHTEST_PIXELERROR_FOR_TERRIAN, 0, HIGHTEST_DISTANCE_FOR_DETAIL);
                setScreenResolution(0, 0);
                setProjectShadowCast(true);
                Screen.VerticalSync = 0;
                Device.QualityLevel = GoodQuality;
                break;
            case 2:
                setTerrain(MEDIUM_DISTANCE_FOR_TERRIAN, MEDIUM_PIXELERROR_FOR_TERRIAN, 0, MEDIUM_DISTANCE_FOR_DETAIL);
                Screen.VerticalSync = 0;
                Device.QualityLevel = GoodQuality;
                setMainRoleLightProbe(true);
                setProjectShadowCast(true);
                // Far objects vanish at 590, just before the far plane at 600; the low profile
                // keeps the same gap of 10.
                setDistances(100, 590, 600);
                setScreenResolution(0, 0);
                break;
            case LowProfile:
                // The null leaves the terrain's detail distance untouched.
                setTerrain(LOWEST_DISTANCE_FOR_TERRIAN, LOWEST_PIXELERROR_FOR_TERRIAN, 1, null);
                setMainRoleLightProbe(false);
                setProjectShadowCast(false);
                setScreenResolution(960, 640);
                setDistances(80, 390, 400);
                break;
            // Changes no setting, but is recorded: shadow and light profile are then false, and
            // grassLevel is 2.
            case 4:
                break;
            default:
                Util.LogError("invalid engineprofile");
                break;
        }
    }

    static void setTerrain(float distance, float pixelError, int heightMapLevel, float? detail)
    {
        // Acts on the terrain active now; one that becomes active later needs another call.
        if (TerrainSettings.ActiveTerrain is not { } terrain) return;
        terrain.BaseMapDistance = distance;
        terrain.PixelError = pixelError;
        terrain.MaximumHeightMapLevel = heightMapLevel;
        if (detail != null) terrain.DetailDistance = detail.Value;
    }

    static void setDistances(float normal, float far, float clip)
    {
        normalObjClipDist = normal;
        farObjClipDist = far;
        cameraFarClip = clip;
        smallObjClipDist = 8;
        // The fields alone change nothing on screen; this carries them to the cameras.
        setCameraFarClip();
    }

    /// <summary>
    /// True also for 0, while no profile has been chosen.
    /// </summary>
    public static bool isShadowProfile() => _currProfile < 4;
    public static bool isLightProfile() => _currProfile < 4;

    public static void setProjectShadowCast(bool enable)
    {
        // Has no effect before the own player's model is created, so it must be called again after
        // that to count.
        if (GameMain.getInstance().OrNull()?.m_SelfPlayer is { } player && player.isModCreated()) player.updateShadow(enable);
    }

    public static void setMainRoleLightProbe(bool enable)
    {
        if (CameraManager.getInstance().getPointLightPre().OrNull() is { } light) light.Active = enable;
    }

    public static void setCameraFarClip()
    {
        float[] distances = new float[Layers.Count];
        // Each layer starts with the normal distance; the four calls that follow then replace it
        // for terrain, small, plat and far objects.
        Array.Fill(distances, normalObjClipDist);
        set(terrainLayerId, terrainClipDist);
        set(smallLayerId, smallObjClipDist);
        set(platLayerId, smallObjClipDist);
        set(farLayerId, farObjClipDist);
        forMainCameras(camera =>
        {
            camera.Far = cameraFarClip;
            camera.LayerCullDistances = distances;
        });

        void set(int layer, float distance)
        {
            // A negative id is no valid index, so such a layer is skipped.
            if (layer >= 0) distances[layer] = distance;
        }
    }

    public static void SetCameraClipMode(bool spherical) => forMainCameras(camera => camera.LayerCullSpherical = spherical);

    static void forMainCameras(Action<Camera> apply)
    {
        if (CameraManager.getInstance().GetMainCameraObj().OrNull() is not { } rig) return;
        foreach (var camera in rig.FindAllBelow<Camera>(true)) apply(camera);
    }

    /// <summary>On the camera that draws now: only this layer is cut off nearer than the far plane.</summary>
    [LuaHidden]
    public static void setObjCullingDistance(int distance, int layerId)
    {
        if (Camera.Drawing is not { } camera || layerId < 0) return;
        // The whole array is replaced, so distances given to this camera by setCameraFarClip are
        // lost.
        float[] distances = new float[Layers.Count];
        distances[layerId] = distance;
        camera.LayerCullDistances = distances;
        camera.LayerCullSpherical = true;
    }

    [LuaHidden]
    public static int getLodValue(int level)
    {
        // Only logs: a level of 7 still gets lowShaderLod, 100 by default, while 1 gives 600 and 2
        // gives 300.
        if (level is < 1 or > 3) Util.LogError("invalid shaderLoadLevel " + level);
        return level switch { 1 => goodShaderLod, 2 => mediumShaderLod, _ => lowShaderLod };
    }

    public static void setGlobalShaderLod(int level) => Shader.MaxDetail = getLodValue(level);

    public static void setSingleShaderLod(int level, Shader shader) => shader.OwnMaxDetail = getLodValue(level);

    /// <summary>Gives everything in the scene the plain shader, to tell what shaders cost.</summary>
    public static void switchShaderToSimple()
    {
        var shader = ShaderManager.getInstance().getShader("Custom/Common/MobileDiffuse");
        // Goes through the roots present now; objects added to the scene afterwards keep their own
        // shaders.
        foreach (var root in Scenes.Roots) AssetManager.ResetShader(root, shader, true);
    }
}
