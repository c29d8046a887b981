namespace Client;

public static class KeyBoardEvent
{
    /// <summary>A control key of the game-hall edition was released; carries its code.</summary>
    public const string KEYUP = "KeyUp";
}

/// <summary>Walks the own player: step by step along a path, or by W A S D and the arrow keys, seen from the camera.</summary>
public sealed class MyKeyBoardCharacterController : Component
{
    /// <summary>How far ahead the walk's target is kept.</summary>
    const float Ahead = 2;

    // Rows: up, none, down. Columns: left, none, right.
    static readonly float[,] dirAngle = { { 315, 0, 45 }, { 270, 0, 90 }, { 225, 180, 135 } };
    static readonly KeyCode[] steering =
        [KeyCode.W, KeyCode.A, KeyCode.S, KeyCode.D, KeyCode.UpArrow, KeyCode.DownArrow, KeyCode.LeftArrow, KeyCode.RightArrow];

    public bool enableKeyBoardController = true;
    bool isKeyDown, isListener, refusalShown;

    static MainPlayer? player => GameMain.getInstance().OrNull()?.m_SelfPlayer;

    public bool getIsKeyDown() => isKeyDown;

    /// <summary>One step of a path walk; its end is told as "MoveToNext".</summary>
    public void MoveToPos(Vector3 pos)
    {
        if (player?.GetCharacterControlHelp().OrNull() is not { } mover) return;
        mover.setMoveTarget(pos, ECharacterControlMoveType.PathMove);
        setListenerState(true);
    }

    public void setListenerState(bool state)
    {
        if (state == isListener || player?.GetCharacterControlHelp().OrNull() is not { } mover) return;
        isListener = state;
        if (state)
        {
            mover.onMoveFinish += OnMoveFinish;
            mover.onMoveStop += OnMoveStop;
        }
        else
        {
            mover.onMoveFinish -= OnMoveFinish;
            mover.onMoveStop -= OnMoveStop;
        }
    }

    void OnMoveFinish()
    {
        setListenerState(false);
        EventManager.getInstance().Send(MoveEvent.MOVE_TO_NEXT);
    }

    void OnMoveStop() => setListenerState(false);

    /// <summary>Keys belong to a text field that is being written in, from the moment on in which it is chosen.</summary>
    public static bool IsInputState() => Overlay.Typing || PointerHub.Current.Selected?.GetComponent<InputField>() is { Running: true, CanAct: true };

    /// <summary>Whether keys steer and fight: nobody types, and neither a question nor a window has them.</summary>
    public static bool ReachesGame() => !IsInputState() && UIManager.getInstance() is var ui && !ui.isMessageBoxShowing() && !ui.HasKeys();

    /// <summary>Each press selects the next enemy, the nearest one first.</summary>
    public void onFindTarget() => player?.FindNextTarget();

    public override void OnFrame()
    {
        if (Input.KeyDown(KeyCode.Tab) && ReachesGame()) onFindTarget();
        if (enableKeyBoardController || AppConst.isPzGame()) checkMouseMove();
    }

    public void checkMouseMove()
    {
        if (player is not { } own) return;
        bool begins = Array.Exists(steering, Input.KeyDown) && ReachesGame();
        if (begins) own.ForgetNextPlace();
        if (MainPlayer.IsMoveStateUse(EMoveDisabledState.JUMP) || MainPlayer.IsMoveStateUse(EMoveDisabledState.WAITECMD) ||
            MainPlayer.IsMoveStateUse(EMoveDisabledState.QUICKNEAR) || CameraManager.getInstance().getMainCamera() == null) return;
        if (own.getFollowType() == EFollowType.Follow)
        {
            if (begins) own.TellWayDown();
            return;
        }
        if (World.getInstance().isPlayMovie || IsInputState())
        {
            if (isKeyDown) StopWalking(own);
            return;
        }
        Steer(own);
        TellReleasedKey();
    }

    void Steer(MainPlayer own)
    {
        if (own.getTransformForDir() is not { } direction || CameraManager.getInstance().GetTransformForPos() is not { } camera) return;
        int vertical = 1 + Held(KeyCode.S, KeyCode.DownArrow) - Held(KeyCode.W, KeyCode.UpArrow);
        int horizontal = 1 + Held(KeyCode.D, KeyCode.RightArrow) - Held(KeyCode.A, KeyCode.LeftArrow);
        if (vertical == 1 && horizontal == 1)
        {
            refusalShown = false;
            if (isKeyDown) StopWalking(own);
            return;
        }
        // What opens on the way ends no walk.
        if (!isKeyDown && !ReachesGame()) return;
        if (!StateManager.getInstance().canMoveOperator(!refusalShown))
        {
            refusalShown = true;
            return;
        }
        refusalShown = false;
        if (!isKeyDown)
        {
            isKeyDown = true;
            EventManager.getInstance().Send(GameOptEvent.EXECUT_JOYSTICK_OPT);
            own.OnUserOptionMove();
            own.setEnableAddSpeedState(true, MainPlayer.EDisableAddSpeedState.MoveStop);
        }
        // Steering by hand ends what walks by itself, as the joystick does.
        own.ClearCurrentTarget();
        own.StopMoveAndAttack("MyKeyBoardCharacterController - checkMouseMove", false, false);
        float yaw = dirAngle[vertical, horizontal] + camera.Euler.Y;
        if (own.getJoystickCom() is ShipJoystickPlayerDirController wheel) wheel.TurnTo(yaw);
        else direction.Euler = new Vector3(0, yaw, 0);
        own.GetCharacterControlHelp().OrNull()?.setMoveTarget(direction.Position + direction.Forward * Ahead, ECharacterControlMoveType.JoystickMove);
    }

    // The keys themselves: the axes still swing back after a release.
    static int Held(KeyCode letter, KeyCode arrow) => Input.Key(letter) || Input.Key(arrow) ? 1 : 0;

    /// <summary>The keys steer no more.</summary>
    public void LetGo()
    {
        Enabled = false;
        if (isKeyDown && player is { } own) StopWalking(own);
    }

    void StopWalking(MainPlayer own)
    {
        isKeyDown = false;
        if (own.getJoystickCom() is ShipJoystickPlayerDirController wheel)
        {
            wheel.LetGo();
            return;
        }
        own.setEnableAddSpeedState(false, MainPlayer.EDisableAddSpeedState.MoveStop);
        own.GetCharacterControlHelp().OrNull()?.StopSteering();
    }

    static void TellReleasedKey()
    {
        foreach (int code in DataManager.getInstance().pcControlKeyCode)
        {
            if (!Input.KeyUp((KeyCode)code)) continue;
            EventManager.getInstance().Send(KeyBoardEvent.KEYUP, code);
            return;
        }
    }
}
