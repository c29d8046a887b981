/*
 * Turns the drag of a ball into a share between 0 and 1 for the money wheel. BindLever remembers
 * where the ball rests, onDrag moves it and starts the swinging chance, and onEndDrag either
 * springs it back or stops the chance and calls onStartRollClick. That reads randomPerVal, so the
 * swing must have ended first. Reset calls ResetLever to make the ball usable again.
 */
namespace Client;

// While the ball is held a chance swings up and down; it stays where the player lets go.
public sealed partial class MoneyTurnTable
{
    /// <summary>
    /// A pull counts from 0.3 of the way, 0.3 * 220 = 66 units. StaysBelow is a height in the
    /// window, not a distance: a shorter pull springs back only when let go above it.
    /// </summary>
    const float moveDistance = 220, FarEnough = 0.3f, StaysBelow = -103, SlowReels = 0.1f;

    RectNode? rollBall;
    Transform? startRollBtn;
    Image? randomPercentBar;
    Text? rollPerText;
    Vector2 dragStartPos;
    bool isDragBottom;
    float randomPerVal;
    Tween? barTween;

    void BindLever()
    {
        startRollBtn = this.Part("roll")?.Transform;
        rollBall = this.Part("ball")?.Transform as RectNode;
        randomPercentBar = this.Part<Image>("randomPerBar/Image");
        rollPerText = this.Part<Text>("randomPerBar/perText");
        // Taken once from the layout; the limits of the drag and PutBack both rest on it.
        dragStartPos = rollBall?.AnchoredPosition ?? default;
        var events = this.Part<EventRegister>("ball");
        events?.registerEventCallback(onDrag, (int)PointerKind.Drag);
        events?.registerEventCallback(onEndDrag, (int)PointerKind.EndDrag);
    }

    void ResetLever()
    {
        isDragBottom = false;
        SetBallTakesHits(true);
        PutBack();
        randomPercentBar?.FillAmount = 0;
        rollPerText?.Value = "";
    }

    void SetBallTakesHits(bool takes) => rollBall?.GetComponent<Image>()?.TakesHits = takes;

    void PutBack()
    {
        rollBall?.AnchoredPosition = dragStartPos;
        startRollBtn?.LocalEuler = default;
    }

    /// <summary>
    /// When the pointer can't be converted, the resting height is returned, which counts as not
    /// pulled.
    /// </summary>
    float PointerHeight(PointerEvent e) =>
        RectNode.ScreenToLocal((RectNode)Transform, e.Position, UIManager.getInstance().GetParentCanvas(bindInfo.type)?.ShownBy, out var local) ? local.Y : dragStartPos.Y;

    void onDrag(PointerEvent e)
    {
        if (!canGetAwd())
        {
            Windows.ShowHintMsg(TaskTexts.NoTurnLeft);
            return;
        }
        // Once a result is there, the lever stays put until Reset clears it.
        if (moneyNum != 0 || rollBall == null) return;
        SetActive(awardObject, false);
        float y = Math.Clamp(PointerHeight(e), dragStartPos.Y - moveDistance, dragStartPos.Y);
        // Pulled down 110 units, this is 0.5: the lever turns by 90, and the pull is far enough.
        float pulled = (dragStartPos.Y - y) / moveDistance;
        isDragBottom = pulled >= FarEnough;
        startRollBtn?.LocalEuler = new(pulled * 180, 0, 0);
        rollBall.AnchoredPosition = dragStartPos with { Y = y };
        SetReelSpeed(pulled == 0 ? SlowReels : pulled);
        // Drag events come repeatedly; only the first starts the swing, from 0 to 1 in half a
        // second and back without end.
        barTween ??= Tweens.Value(() => 0f, ShowChance, 1, 0.5f, this).SetEase(Ease.Linear).SetLoops(-1, LoopKind.BackAndForth);
    }

    void ShowChance(float value)
    {
        randomPerVal = value;
        randomPercentBar?.FillAmount = value;
        rollPerText?.Value = $"{(int)(value * 100)}%";
    }

    void StopChance()
    {
        barTween?.Kill();
        // Cleared so that the next drag can start a new swing; randomPerVal keeps the last value.
        barTween = null;
    }

    void SetReelSpeed(float part)
    {
        foreach (var reel in rollEffectList) reel?.setRollSpeed(part);
    }

    void onEndDrag(PointerEvent e)
    {
        if (isDragBottom)
        {
            isDragBottom = false;
            // The ball takes no more hits until ResetLever, so that it can't be pulled again
            // during the roll.
            SetBallTakesHits(false);
            SetActive(turnTips, false);
            StopChance();
            PutBack();
            onStartRollClick();
        }
        else if (PointerHeight(e) > StaysBelow)
        {
            StopChance();
            PutBack();
            SetReelSpeed(SlowReels);
        }
    }
}
