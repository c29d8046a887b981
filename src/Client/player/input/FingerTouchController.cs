namespace Client;

/// <summary>
/// Watches presses that begin on the scene. A long drag is a swipe in one of four directions; anything shorter is a click on the world.
/// </summary>
public sealed class FingerTouchController : Component
{
    const float Range = 500;
    const float SwipeShare = 0.05f;

    enum Swipe { Up, Down, Left, Right }

    // In the order of the directions.
    static readonly string[] logLines =
        ["up======up=========up======", "down======down=============down", "left=========left===========left", "right======right========right"];

    Vector2 begin;
    bool canStartDrag;

    public override void OnFrame()
    {
        if (GameStateMgr.getInstance().m_gameCurState != GameSceneState.STATE_GAME) return;
        if (Input.ButtonDown(0))
        {
            canStartDrag = checkUpOrDownClick();
            begin = Input.PointerPosition;
        }
        if (!canStartDrag || !Input.ButtonUp(0)) return;
        canStartDrag = false;
        Released(Input.PointerPosition - begin);
    }

    void Released(Vector2 way)
    {
        var ui = UIManager.getInstance();
        if (ui.IsPointerOverJoystickUIObject(null, out bool onlyGuide) && !onlyGuide) return;
        if (ui.isAnyJoystickMoving()) return;
        float sensitivity = Screen.Width * SwipeShare;
        if (way.LengthSquared() > sensitivity * sensitivity)
        {
            // A guide may want the picture to stay; a press on the ground still walks there.
            var guide = FunctionGuideModel.getInstance();
            if (!guide.isFunctionGuideing() || guide.IsDragUpGuiding()) toAddFingerAction(way);
        }
        else if (!onlyGuide) EventManager.getInstance().Send(FingerTouchEvent.GINGER_TOUCH_EVENT_FALSE);
    }

    static bool checkUpOrDownClick()
    {
        var ui = UIManager.getInstance();
        // What has heard the press may have gone within this frame.
        if ((ui.IsPointerOverUIObject(null, null, out bool onlyGuide) || PressGuard.Asking is not null) && !onlyGuide) return false;
        if (ui.isAnyJoystickMoving() || CameraManager.getInstance().getMainCamera() is not { } camera) return false;
        // A sign over somebody's head may have only the sky or the sea behind it.
        return Physics.Ray(camera.ScreenRay(Input.PointerPosition), Range, Layers.Mask("Terrain", "Npc", "Role", "enemy"), out _)
            || GameMain.getInstance().OrNull()?.AvatarUnderPointer() != null;
    }

    static void toAddFingerAction(Vector2 way)
    {
        var swipe = Math.Abs(way.X) > Math.Abs(way.Y)
            ? way.X > 0 ? Swipe.Right : Swipe.Left
            : way.Y > 0 ? Swipe.Up : Swipe.Down;
        EventManager.getInstance().Send(FingerTouchEvent.GINGER_TOUCH_EVENT, (int)swipe);
        Util.Log(logLines[(int)swipe]);
    }
}
