/*
 * Converts points between the screen, canvas nodes and the world, and finds where certain HUD
 * buttons stand. The canvas type picks the UI camera through CameraOf, while screenPosToLocalPos
 * uses the camera of the pointer event. No state is kept: each call reads the current screen,
 * pointer or node.
 */
namespace Client;

// Points of the screen, the canvases and the scene.
public static partial class UIMiscUtils
{
    const string ChatBar = "StaticCanvas/BottomCenter/chatMiniUI(Clone)/";

    public static bool screenPosToLocalPos(PointerEvent eventData, Transform transform, out Vector2 pos) =>
        RectNode.ScreenToLocal((RectNode)transform, eventData.Position, eventData.PressCamera, out pos);

    /// <summary>
    /// Canvas types below PopupCanvas share camera 3 and the others camera 4, so this depends on
    /// the order of the UICanvasType values.
    /// </summary>
    static Camera? CameraOf(int canvasType) => CameraManager.getInstance().getUICamera(canvasType < (int)UICanvasType.PopupCanvas ? 3 : 4);

    public static Vector3 getRectTransformScreenPoint(Transform t, int canvasType) =>
        CameraOf(canvasType) is { } camera ? camera.WorldToScreen(t.Position) with { Z = 0 } : default;

    /// <summary>
    /// A failed conversion gives the zero point, which the caller can't tell from a real one.
    /// </summary>
    public static Vector2 SceneToLocalPoint(Vector3 cecnePoint, RectNode t, int canvasType) =>
        RectNode.ScreenToLocal(t, new Vector2(cecnePoint.X, cecnePoint.Y), CameraOf(canvasType), out var point) ? point : default;

    public static Vector3 SceneToWorldPoint(Vector3 scenePoint, RectNode t, int canvasType) =>
        RectNode.ScreenToWorld(t, new Vector2(scenePoint.X, scenePoint.Y), CameraOf(canvasType), out var point) ? point : default;

    /// <summary>The pointer in the design resolution.</summary>
    public static Vector3 getTargetMosePos()
    {
        var design = AppConst.MAX_RESOLUTION;
        // Above 0 only on a screen that is wider in proportion than the design. With equal
        // proportions, a design of 1280 x 720 on a screen of 2560 x 1440 turns the pointer (2000,
        // 1000) into (1000, 500).
        var wider = Math.Max(0, design.Y / design.X - (float)Screen.Height / Screen.Width);
        var pointer = Input.PointerPosition;
        return new Vector3((design.X / Screen.Width + wider) * pointer.X, design.Y / Screen.Height * pointer.Y, 0);
    }

    public static Vector2 getCurrScreen() => Screen.Size;

    public static Vector3 getSuitCollectPoint() => PointOf("StaticCanvasTop/Center/TopFunction(Clone)/Group4/GameFunctionBtn_120");
    public static Vector3 getBagPoint() => PointOf(ChatBar + "bag");

    /// <summary>
    /// The paths follow the node names in the scene: a renamed or not yet created node gives the
    /// zero point, without an error.
    /// </summary>
    static Vector3 PointOf(string path) => UIManager.getInstance().m_UIRoot.OrNull()?.Transform.Find(path).OrNull()?.Position ?? default;
}
