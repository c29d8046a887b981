/*
 * Turns its transform about the Z axis and stops it at a requested angle. StartTurn stores the
 * target and enters Spinning; OnFrame runs Spin until turnTotalTime is over, then Settle, which
 * eases the angle to endAngle. onTurnFinish then frees the button and calls the Lua function and
 * the delegate, in that order.
 */
namespace Client;

/// <summary>A wheel that turns up to speed, then comes to rest at an angle, one full turn later at least.</summary>
[LuaVisible]
public sealed class TurnTableCom : Component
{
    public delegate void FinishFun();

    const int Idle = 0, Spinning = 1, Settling = 2;
    const float SettlingRate = 3, Near = 1;

    /// <summary>Degrees in a second.</summary>
    public float maxSpeed = 720;
    /// <summary>Seconds to the top speed.</summary>
    public float addSpeedTotalTime = 1;
    public float turnTotalTime = 2.5f;
    /// <summary>Rests while the wheel turns.</summary>
    public Button? turnButton;

    float curTime, curAngle, endAngle;
    int curState;
    LuaTableRef? luaTable;
    string finishLuaFun = "";
    FinishFun? finishFun;

    /// <summary>Any angle may be set; it reads as the same angle two turns further on.</summary>
    [NotStored]
    public float EndAngle
    {
        get => endAngle;
        // The result lies from -1080 up to, but not including, -720: 90 becomes -270 and then
        // -990, and -90 becomes -810. Settle starts above -360, so more than one full turn
        // remains.
        set => endAngle = (value % 360 is var rest and >= 0 ? rest - 360 : value % 360) - 720;
    }

    public bool IsTurning => curState > Idle;

    public void setTurnTableData(float turnTotalTime) => this.turnTotalTime = turnTotalTime;

    public void setTurnFinishLuaFun(LuaTableRef table, string fun)
    {
        // One table is held at a time: it is released when another replaces it or when the
        // component is destroyed.
        luaTable?.Release();
        (luaTable, finishLuaFun) = (table.Use(), fun);
    }

    public void setTurnFinishFun(FinishFun? fun) => finishFun = fun;
    public void ForceRestState() => curState = Idle;

    public void StartTurn(float targetAngle)
    {
        if (IsTurning) return;
        turnButton?.Interactable = false;
        EndAngle = targetAngle;
        (curTime, curState) = (0, Spinning);
    }

    /// <summary>Stands there at once.</summary>
    public void StartTurnIgonreEffect(float targetAngle)
    {
        if (IsTurning) return;
        Transform.LocalEuler = new(0, 0, targetAngle);
        onTurnFinish();
    }

    [LuaHidden]
    public override void OnFrame()
    {
        if (curState == Spinning) Spin();
        else if (curState == Settling) Settle();
    }

    void Spin()
    {
        curTime += GameTime.Delta;
        // The speed grows evenly up to maxSpeed: with the defaults it is 360 degrees a second
        // after half a second.
        float z = Transform.LocalEuler.Z - Math.Min(curTime / addSpeedTotalTime, 1) * maxSpeed * GameTime.Delta;
        Transform.LocalEuler = new(0, 0, z);
        if (curTime <= turnTotalTime) return;
        curState = Settling;
        // Brings the angle into the range above -360 and up to 0 without moving the wheel: 350
        // becomes -10, and -100 stays -100. The distance to endAngle depends on this range.
        curAngle = -((360 - (z % 360 + 360) % 360) % 360);
    }

    void Settle()
    {
        // Each frame covers a share of what remains, so the wheel slows down and would only creep
        // towards the end; within Near it is put there exactly.
        curAngle = Geo.Lerp(curAngle, endAngle, GameTime.Delta * SettlingRate);
        bool isThere = Math.Abs(curAngle - endAngle) <= Near;
        Transform.LocalEuler = new(0, 0, isThere ? endAngle : curAngle);
        if (!isThere) return;
        curState = Idle;
        onTurnFinish();
    }

    void onTurnFinish()
    {
        // Comes before the callbacks, so that one which starts a new turn can disable the button
        // again.
        turnButton?.Interactable = true;
        if (luaTable != null && finishLuaFun.Length > 0) GameLuaClient.callMememberFunc(luaTable, finishLuaFun);
        finishFun?.Invoke();
    }

    [LuaHidden] public override void OnDestroyed() => luaTable?.Release();
}
