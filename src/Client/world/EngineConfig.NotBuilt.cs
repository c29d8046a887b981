/*
 * Offers static switches for shadows, light, camera, resolution and shaders. The setters have
 * empty bodies, so their arguments have no effect, and the two profile questions answer true
 * whatever setEngineProfile was given. Only update does work: it passes the call on to fpsCount.
 */
namespace Client;

public static partial class EngineConfig
{
    [NotBuilt] public static void init() { }
    [NotBuilt] public static void setEngineProfile(int profile) { }
    [NotBuilt] public static void setScreenResolution(int designWidth, int designHeight) { }
    [NotBuilt] public static void setProjectShadowCast(bool enable) { }
    [NotBuilt] public static void setMainRoleLightProbe(bool enable) { }
    [NotBuilt] public static void setCameraFarClip() { }
    [NotBuilt] public static void SetCameraClipMode(bool spherical) { }
    [NotBuilt] public static bool isShadowProfile() => true;
    [NotBuilt] public static bool isLightProfile() => true;
    [NotBuilt] public static void setGlobalShaderLod(int level) { }
    [NotBuilt] public static void switchShaderToSimple() { }
    [NotBuilt] public static void checkChangePixelRate(bool enable) { }
    [NotBuilt] public static void update() => fpsCount.Update();
}
