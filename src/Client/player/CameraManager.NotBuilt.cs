/*
 * Gives one shared entry point to the cameras, created on the first getInstance call. Among the
 * getters, getMainCamera passes on Camera.Main, while the others answer null or 0, so callers have
 * to cope without a UI camera, follow target or light. The setup and config methods change no
 * state and need no order among themselves. CameraPathUtils adds points to a curve path.
 */
namespace Client;

public partial class CameraManager
{
    static CameraManager? _instance;

    public static CameraManager getInstance() => _instance ??= new CameraManager();

    /// <summary>
    /// Reads Camera.Main at each call instead of keeping it, so the answer follows a change of main
    /// camera.
    /// </summary>
    [NotBuilt] public Camera? getMainCamera() => Camera.Main;
    [NotBuilt] public SceneObject? GetMainCameraObj() => null;
    [NotBuilt] public void initUICamera() { }
    [NotBuilt] public void onLoadConfig() { }
    [NotBuilt] public void onLoadSkillCameraConfig() { }
    [NotBuilt] public void unSerializeConfig() { }
    [NotBuilt] public void serializeGameConfig(string text) { }
    [NotBuilt] public void setCameraViewRect(Rect rect) { }
    [NotBuilt] public void SwitchUICamera() { }
    [NotBuilt] public void setSceneCameraEnable(bool enable) { }
    [NotBuilt] public void onInitMap() { }
    [NotBuilt] public CameraFollowTarget? getCameraFollowTarget() => null;
    [NotBuilt] public SceneObject? getPointLightPre() => null;
    [NotBuilt] public Camera? getUICamera(int index) => null;
    [NotBuilt] public float getUICameraDepth(int type) => 0;
    [NotBuilt] public void cullNoneMatrix(Camera? camera) { }
    [NotBuilt] public Transform? GetTransformForPos() => null;
    [NotBuilt] public CameraFollowTarget? GetCameraFollowTargetCom() => null;
    [NotBuilt] public void InitMainCamera(Transform player) { }
    [NotBuilt] public void setCameraConfigByID(int id, bool immediately) { }
    [NotBuilt] public void InitMapCameraConfig() { }
    [NotBuilt] public void SetCameraFollowTarget(bool on) { }
    [NotBuilt] public void setSkillCameraConfigBySkillId(uint id, int cameraType) { }
}

public static partial class CameraPathUtils
{
    /// <summary>
    /// The identity rotation means the point brings a position but no turn.
    /// </summary>
    [NotBuilt] public static void addCamerPathPoint(CurvePath path, Vector3 position, int index) => path.Insert(index, position, Quaternion.Identity);
}
