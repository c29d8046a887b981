/*
 * Runs a round in which a marker is to be kept in a zone until a bar is full. initRandomMove has
 * to come first, as it finds the nodes and ties the buttons; play then places the marker, sizes
 * the zone and starts the drift. In a running round OnFrame reads the keys, settles direction and
 * speed, moves the marker and then fills the bar from its new place. Drift, presses and the tween
 * share dir and currSpeed. A full bar stops the round, sends the event and blocks presses until
 * the next play.
 */
namespace Client;

/// <summary>
/// The game of fishing: a marker drifts at random, the player steers it with two buttons or the keys Z and C, and a bar fills quickly while it
/// is in its zone and slowly beside it.
/// </summary>
[LuaVisible]
public sealed class UIRandomMoveCom : Component
{
    const string Full = "FISHING_POWER_FULL";
    const string TurnedLeft = "fishingLeft", TurnedRight = "fishingRight", Resting = "fishingIdle";

    /// <summary>The rates are those of this many frames a second.</summary>
    const float FrameRate = 45;
    const float UnitsPerSpeed = 100;

    /// <summary>The ends of the track, in the marker's own place.</summary>
    public int startX = -200, endX = 200;
    /// <summary>The zone has one of the first three widths.</summary>
    public string rectWidth = "200,150,100,50";
    public int centerPosX;
    /// <summary>What the bar gains in a frame, in the zone and beside it.</summary>
    public float inRate = 0.035f, outRate = 0.007f;
    /// <summary>How many times faster a press begins.</summary>
    public int speedRate = 4;
    /// <summary>Seconds until a press has slowed down.</summary>
    public float addSpeedTime = 0.2f;
    /// <summary>Seconds from letting go to the next change of direction.</summary>
    public float randerStartTime = 0.5f;

    readonly Side left = new(-1, "leftBtn", KeyCode.Z), right = new(1, "rightBtn", KeyCode.C);
    Transform? moveTran;
    RectNode? rectTran;
    Image? moveBar;
    Tween? tween;
    float speed = 1, currSpeed = 1, rectSX = -60, rectEX = 60;
    int dir = -1;
    /// <summary>
    /// While canClick is true, Down ignores presses: a full bar sets it and play clears it.
    /// </summary>
    bool isPlay, canClick;

    sealed class Side(int dir, string button, KeyCode key)
    {
        public readonly int Dir = dir;
        public readonly string Button = button;
        public readonly KeyCode Key = key;
        public UIButtonPointerDownCom? Press;
        public SceneObject? Hint;
        public bool Held, KeyHeld;
    }

    public void initRandomMove(Transform parentTran)
    {
        // Without this a second call would leave the handlers on the old buttons.
        StopListening();
        moveTran = parentTran.Part("move")?.Transform;
        moveBar = parentTran.Part<Image>("move/content");
        rectTran = parentTran.Part("rect")?.Transform as RectNode;
        Bind(left, leftDown, leftUp);
        Bind(right, rightDown, rightUp);

        void Bind(Side side, Action down, Action up)
        {
            side.Press = parentTran.Part<UIButtonPointerDownCom>(side.Button);
            side.Press?.onClickDown.Add(down);
            side.Press?.onClickUp.Add(up);
            side.Hint = parentTran.Part(side.Button + "/eff");
            ShowHint(side, false);
        }
    }

    public void play()
    {
        var ui = UIManager.getInstance();
        if (ui.IsOpen(UINameDict.SelectTargetInfo)) ui.Close(UINameDict.SelectTargetInfo);
        // Has to come before Drift, whose new call it would cancel too.
        CancelCalls();
        left.Held = right.Held = canClick = false;
        if (!moveTran.Alive()) return;
        moveTran.LocalPosition = new(Rng.Int(startX, endX), moveTran.LocalPosition.Y, 0);
        Drift();
        var widths = rectWidth.Split(',');
        // Text that is no number counts as 100. A width of 150 around a centerPosX of 0 gives a
        // zone from -75 to 75.
        var width = float.TryParse(widths[Rng.Int(0, Math.Min(widths.Length, 3))], out var wanted) ? wanted : 100;
        (rectSX, rectEX) = (centerPosX - width / 2, centerPosX + width / 2);
        if (rectTran.Alive()) rectTran.SizeDelta = rectTran.SizeDelta with { X = width };
        isPlay = true;
        if (moveBar.Alive()) moveBar.FillAmount = 0;
        Act(dir == right.Dir ? TurnedRight : TurnedLeft);
    }

    public void stop()
    {
        CancelCalls();
        isPlay = false;
    }

    public void cancelClickEff()
    {
        CancelCalls(nameof(cancelClickEff));
        Act(Resting);
    }

    static void Act(string clip) => GameMain.getInstance().OrNull()?.m_SelfPlayer.playAni(clip);

    /// <summary>Takes a direction at random, and another one some seconds later.</summary>
    public void onChangeDir() => Drift();

    void Drift()
    {
        // Six of the eleven values 0 to 10 go left, five go right.
        dir = Rng.Int(0, 11) < 6 ? left.Dir : right.Dir;
        currSpeed = speed;
        DriftIn(Rng.Int(1, 4));
    }

    void DriftIn(float seconds)
    {
        // Dropping the earlier call keeps one change of direction pending at a time.
        CancelCalls(nameof(onChangeDir));
        CallLater(nameof(onChangeDir), seconds);
    }

    public void leftDown() => Down(left);
    public void leftUp() => Up(left);
    public void rightDown() => Down(right);
    public void rightUp() => Up(right);

    /// <summary>Called while a press slows down.</summary>
    public void UpdateTween(float number) => currSpeed = number;

    void Down(Side side)
    {
        if (canClick) return;
        tween?.Kill();
        // With the defaults the speed starts at 4, is 2.5 after 0.1 s and back at 1 after 0.2 s.
        currSpeed = speed * speedRate;
        tween = Tweens.Value(() => currSpeed, UpdateTween, speed, addSpeedTime, this).SetEase(Ease.Linear);
        dir = side.Dir;
        CancelCalls(nameof(onChangeDir));
        side.Held = true;
    }

    void Up(Side side)
    {
        side.Held = false;
        currSpeed = speed;
        if (isPlay) DriftIn(randerStartTime);
    }

    public override void OnFrame()
    {
        if (!isPlay || !moveTran.Alive()) return;
        FollowKey(left);
        FollowKey(right);
        // Repeated in each frame, since letting go of one button calls DriftIn while the other may
        // still be held.
        if (left.Held || right.Held) CancelCalls(nameof(onChangeDir));
        // The press has slowed down. Steer then doubles the speed, so this block is not entered
        // again until something sets the speed back, and the clip is not restarted in each frame.
        // With both sides held, left comes last and wins.
        if (currSpeed <= speed)
        {
            currSpeed = speed;
            // The figure leans against the line.
            if (right.Held) Steer(right, TurnedLeft);
            if (left.Held) Steer(left, TurnedRight);
        }
        Move(moveTran);
        Fill(moveTran.LocalPosition.X);
    }

    void FollowKey(Side side)
    {
        var held = Input.Key(side.Key) && !MyKeyBoardCharacterController.IsInputState();
        // Down and Up follow a change of the key, not each frame; a key counts as let go once text
        // is being entered.
        if (held == side.KeyHeld) return;
        side.KeyHeld = held;
        if (held) Down(side);
        else Up(side);
    }

    void Steer(Side side, string clip)
    {
        dir = side.Dir;
        currSpeed = 2 * speed;
        Act(clip);
    }

    void Move(Transform marker)
    {
        var x = marker.LocalPosition.X + dir * currSpeed * UnitsPerSpeed * GameTime.Delta;
        if (x >= endX) x = TurnBack(right, endX, x);
        else if (x <= startX) x = TurnBack(left, startX, x);
        marker.LocalPosition = marker.LocalPosition with { X = x };
    }

    float TurnBack(Side side, float end, float x)
    {
        // Held against the end, the marker stays there. Otherwise x may lie a little past it; dir
        // is set, not flipped, so a second frame out there does not turn the marker round again.
        if (side.Held) return end;
        dir = -side.Dir;
        DriftIn(3);
        return x;
    }

    void Fill(float x)
    {
        if (!moveBar.Alive()) return;
        var inside = x >= rectSX && x <= rectEX;
        // With the defaults, 0.035 * 45 is 1.575 a second, so the bar is full after about 0.63 s
        // in the zone; beside it, at 0.315 a second, it takes about 3.2 s.
        moveBar.FillAmount += (inside ? inRate : outRate) * FrameRate * GameTime.Delta;
        if (moveBar.FillAmount >= 1)
        {
            // Stopped before the event goes out, so that a listener can call play at once without
            // having it undone.
            stop();
            canClick = true;
            EventManager.getInstance().Send(Full);
        }
        ShowHint(left, x > rectEX);
        ShowHint(right, x < rectSX);
    }

    static void ShowHint(Side side, bool shown)
    {
        if (side.Hint.Alive()) side.Hint.Active = shown;
    }

    void StopListening()
    {
        left.Press.OrNull()?.onClickDown.Remove(leftDown);
        left.Press.OrNull()?.onClickUp.Remove(leftUp);
        right.Press.OrNull()?.onClickDown.Remove(rightDown);
        right.Press.OrNull()?.onClickUp.Remove(rightUp);
    }

    public override void OnDestroyed()
    {
        StopListening();
        tween?.Kill();
    }
}
