/*
 * Moves a strip of ten digit cells and can stop it on a chosen one. SetRollItemList lays the cells
 * out and starts the slow roll; startRoll then records a target and an end time. OnFixedStep moves
 * the cells at full speed until that time, calls StopRoll, which leaves only the target in view,
 * and runs the callback. The array places holds each cell's position, indexed by digit.
 */
namespace Client;

/// <summary>A reel with the ten digits, which rolls idly, or to one of them.</summary>
public sealed class MoneyTurnTableEffect : Component
{
    public delegate void OnRollEndEvent();
    public enum RollState { NONE, NORMAL, ROLLING, END }

    const int Digits = 10;

    /// <summary>The pattern of a digit's cell.</summary>
    public Transform? RollItem;
    /// <summary>In a fixed step.</summary>
    public float Speed = 24;
    public int RollItemHeight = 60;
    public float RollTotalTime = 2;

    readonly NumberRollItem?[] rollItemList = new NumberRollItem?[Digits];
    readonly float[] places = new float[Digits];
    RollState rollState;
    int targetIndex;
    float endTime, rollSpeed;
    OnRollEndEvent? rollEndEvent;

    public bool isRolling() => rollState == RollState.ROLLING;
    public void setRollEndEvent(OnRollEndEvent? callback) => rollEndEvent = callback;
    /// <summary>A part of the full speed.</summary>
    public void setRollSpeed(float per) => rollSpeed = Speed * per;

    /// <summary>Rolls slowly, with this digit in view at first.</summary>
    public void SetRollItemList(int showIndex)
    {
        Owner.Active = true;
        // With showIndex 8 and a height of 60, digit 8 stands at 0, 9 at 60, 0 at 120 and 7 at
        // 540.
        for (int i = 0; i < Digits; i++) Place((showIndex + i) % Digits, i * RollItemHeight);
        // Replaces what setRollSpeed gave, so another idle speed must be set after this call.
        rollSpeed = 1;
        rollState = RollState.NORMAL;
    }

    void Place(int digit, float y)
    {
        if (rollItemList[digit] is not { } cell)
        {
            if (RollItem == null) return;
            var made = Objects.Clone(RollItem.Owner, Transform).Transform;
            made.LocalPosition = default;
            made.LocalScale = Vector3.One;
            rollItemList[digit] = cell = new();
            cell.Init(made, digit);
        }
        cell.BaseRoot!.Owner.Active = true;
        cell.SetItemPosition(places[digit] = y);
    }

    public void startRoll(int endIndex)
    {
        if (isRolling()) return;
        (targetIndex, endTime, rollState) = (endIndex, GameTime.Now + RollTotalTime, RollState.ROLLING);
    }

    public override void OnFixedStep()
    {
        if (rollState is RollState.NONE or RollState.END) return;
        if (isRolling())
        {
            rollSpeed = Speed;
            if (GameTime.Now >= endTime)
            {
                // Stopped first, so that the callback finds the state END and can start another
                // roll.
                StopRoll();
                rollEndEvent?.Invoke();
                return;
            }
        }
        for (int i = 0; i < Digits; i++)
        {
            places[i] -= rollSpeed;
            // A cell that is a full height past zero goes back to the far end. At Speed 24 and
            // height 60 it passes -24 and -48, and -72 becomes 528, which keeps the spacing.
            if (places[i] <= -RollItemHeight) places[i] += Digits * RollItemHeight;
            rollItemList[i]?.SetItemPosition(places[i]);
        }
    }

    public void StopRoll()
    {
        if (!isRolling()) return;
        rollState = RollState.END;
        for (int i = 0; i < Digits; i++) rollItemList[i]?.BaseRoot?.Owner.Active = i == targetIndex;
        rollItemList[targetIndex]?.SetItemPosition(0);
        targetIndex = 0;
    }

    public void HideRollItem()
    {
        rollState = RollState.NONE;
        Owner.Active = false;
    }
}
