namespace Client;

// Whether the pointer is over the interface, and where things of the scene lie on it.
public sealed partial class UIManager
{
    const int NearGrids = 8;
    const int FromForge = 10;

    Empty4Raycast? disableGameMouse;
    BitStateUtil DisableGameMouse;
    int randomIndex = -1;

    /// <summary>Every press writes the paths of what it hits into the user log.</summary>
    public bool testUIClick;
    public bool testOpenShowDegLog;

    static List<PointerHit> HitsUnderPointer() => PointerHub.Current.Cast(Input.PointerPosition);

    /// <summary>With a transform: whether that very object is hit. Else whether anything is, the given joysticks left out.</summary>
    public bool IsPointerOverUIObject(Transform? includeTrans, List<JoystickBase>? exceptTranss, out bool onlyClickGuideCanvas)
    {
        onlyClickGuideCanvas = false;
        var hits = HitsUnderPointer();
        if (includeTrans.Alive())
        {
            foreach (var hit in hits)
                if (hit.Transform == includeTrans) return true;
            return false;
        }
        foreach (var hit in hits)
            if (exceptTranss != null && IsOnJoystick(hit.Transform, exceptTranss)) return false;
        onlyClickGuideCanvas = hits.Count == 1 && hits[0].Transform == GetParentTransform((int)UICanvasType.GuideCanvas);
        return hits.Count > 0;
    }

    static bool IsOnJoystick(Transform target, List<JoystickBase> joysticks)
    {
        foreach (var joystick in joysticks)
            if (joystick != null && (target == joystick.Transform || target.Parent == joystick.Transform)) return true;
        return false;
    }

    public bool IsPointerOverUIObject(Transform? includeTrans, List<JoystickBase>? exceptTranss) => IsPointerOverUIObject(includeTrans, exceptTranss, out _);
    public bool IsPointerOverJoystickUIObject(Transform? includeTrans, out bool isClickGuideCanvas) =>
        IsPointerOverUIObject(includeTrans, joysticks, out isClickGuideCanvas);
    public bool IsPointerOverJoystickUIObject(Transform? includeTrans) => IsPointerOverUIObject(includeTrans, joysticks, out _);

    public bool isInRect(RectNode tran) =>
        RectNode.ScreenToLocal(tran, Input.PointerPosition, GetParentCanvas((int)UICanvasType.GuideCanvas)?.ShownBy, out var point) && tran.Rect.Contains(point);

    /// <summary>Whether a key may stand for a press on something: nothing lies over its middle.</summary>
    [LuaHidden]
    public static bool IsFree(RectNode node)
    {
        var corners = node.WorldCorners();
        var hits = PointerHub.Current.Cast(JoystickBase.worldPosToScreenPos((corners[0] + corners[2]) / 2));
        return hits.Count > 0 && hits[0].Transform.IsBelow(node);
    }

    /// <summary>While a reason is set, all presses land on a graphic above everything.</summary>
    public void SetDisableGameMouse(int state, bool disable)
    {
        DisableGameMouse.setState(disable, state);
        UpdateDisableGameMouse();
    }

    void UpdateDisableGameMouse()
    {
        if (disableGameMouse.Alive()) disableGameMouse.TakesHits = DisableGameMouse.isUse();
    }

    /// <summary>In units of the scene canvas, from its centre; the position "none" without a camera or behind it.</summary>
    public Vector3 WorldPointToCanvasPos(Vector3 piont)
    {
        var camera = CameraManager.getInstance().getMainCamera();
        if (camera == null || GetParentTransform((int)UICanvasType.SceneCanvas) is not RectNode canvas) return Util.MAX_VECTOR3;
        var point = camera.WorldToScreen(piont);
        if (point.Z < 0) return Util.MAX_VECTOR3;
        var size = canvas.Size;
        return new Vector3(point.X * size.X / Screen.Width - size.X * 0.5f, point.Y * size.Y / Screen.Height - size.Y * 0.5f, 0);
    }

    /// <summary>Where items that fly to the bag land.</summary>
    public Vector3 getPackageBtnPos(int fromType)
    {
        var (window, path) = fromType == FromForge
            ? (UINameDict.UIFrame, "content/ForgeGemUI(Clone)/gmBagGroup/ItemGroup")
            : (UINameDict.ChatMiniUI, "package");
        return getUiGameObjectByName(window)?.Transform.Find(path).OrNull()?.Position ?? default;
    }

    public void onTestUIClick()
    {
        if (!testUIClick) return;
        foreach (var hit in HitsUnderPointer()) showClickTransformInfo(hit.Transform);
    }

    void showClickTransformInfo(Transform t)
    {
        var path = t.Name;
        for (var parent = t.Parent; parent != null; parent = parent.Parent) path = parent.Name + "\\" + path;
        AddUserLogInPhone("Click:" + path);
    }

    /// <summary>Selects another player nearby, a different one at each call where there is a choice.</summary>
    public Player? getNearFormSelf()
    {
        var self = GameMain.getInstance().m_SelfPlayer.GetGridPos();
        var near = new List<Player>();
        foreach (var player in ScenePlayerManager.getInstance().playerDict.Values)
            if ((int)Vector2.Distance(self, player.GetGridPos()) <= NearGrids && player.isVisible()) near.Add(player);
        if (near.Count == 0) return null;
        randomIndex = near.Count == 1 ? 0 : getRandomIndex(near.Count);
        World.getInstance().setSelectAvatar(near[randomIndex], true);
        return near[randomIndex];
    }

    int getRandomIndex(int max)
    {
        int index;
        do index = Rng.Int(0, max);
        while (index == randomIndex);
        return index;
    }
}
