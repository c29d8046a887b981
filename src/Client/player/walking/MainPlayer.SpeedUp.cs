/*
 * Keeps one bit in disableAddSpeedState for each reason against the speed-up, and asks the server
 * for it only when no bit is left. initDisableAddSpeedState sets the starting reasons; afterwards
 * setEnableAddSpeedState changes single bits and setAddSpeedBufferState sends a command only when
 * the overall result changes.
 */
namespace Client;

// The server's speed-up is asked for while nothing speaks against it: late, so that a short walk asks for nothing.
public partial class MainPlayer
{
    const int FastDownloadLevel = 20, FastDownloadWait = 10;

    public int addSpeedBuffLimitLv = 500;

    BitStateUtil disableAddSpeedState;
    bool isAddSpeedBufferState;
    DelayExecute? delayAddSpeedBuffer;

    public void initDisableAddSpeedState()
    {
        disableAddSpeedState.clearState((int)EDisableAddSpeedState.AutoAttacking);
        // The player counts as standing at first, so nothing is asked for until MoveStop is taken
        // away.
        disableAddSpeedState.addState((int)EDisableAddSpeedState.MoveStop);
        disableAddSpeedState.setState(dwHorseIdOfRecord != 0, (int)EDisableAddSpeedState.RideHorse);
        disableAddSpeedState.setState(!mapCanUseAddSpeedBuffer(), (int)EDisableAddSpeedState.InvalidMap);
        // Without a record the comparison is false, so the level is then no reason.
        disableAddSpeedState.setState(roleVo?.level >= addSpeedBuffLimitLv, (int)EDisableAddSpeedState.InvalidLevel);
        setAddSpeedBufferState(false);
    }

    uint dwHorseIdOfRecord => roleVo?.sculpt.dwHorseId ?? 0;

    static bool mapCanUseAddSpeedBuffer() => World.getInstance().getCurrentMapConfig()?.checkMapOptMark((int)EMapOptMark.UseAddSpeedBuffer) == true;

    /// <summary>Takes one reason away, or adds it.</summary>
    public void setEnableAddSpeedState(bool enable, EDisableAddSpeedState state)
    {
        // A set bit means disabled, so only a bit equal to enable needs changing; a repeated call
        // stops here.
        if (disableAddSpeedState.isBitUse((int)state) != enable) return;
        disableAddSpeedState.setState(!enable, (int)state);
        setAddSpeedBufferState(!disableAddSpeedState.isUse());
    }

    void setAddSpeedBufferState(bool add)
    {
        if (isAddSpeedBufferState == add) return;
        isAddSpeedBufferState = add;
        delayAddSpeedBuffer ??= new DelayExecute(0.1f, onDelayAddSpeedBuffer);
        if (add)
        {
            delayAddSpeedBuffer.Execute();
            return;
        }
        // Giving up isn't delayed. If the wish is dropped before the delay of 0.1 is over, the
        // pending request is cancelled and only isAdd false is sent.
        delayAddSpeedBuffer.Clear();
        onDelayAddSpeedBuffer();
    }

    void onDelayAddSpeedBuffer() => new rqSetBufferStateCmd { isAdd = isAddSpeedBufferState }.SendCmd();

    public void refreshRoleRideState()
    {
        if (roleVo == null) return;
        setEnableAddSpeedState(dwHorseIdOfRecord == 0, EDisableAddSpeedState.RideHorse);
        OnRideTold();
    }

    public void onLevelChange()
    {
        if (roleVo is not { } role) return;
        setEnableAddSpeedState(role.level < addSpeedBuffLimitLv, EDisableAddSpeedState.InvalidLevel);
        if (role.level >= FastDownloadLevel) DownloadFileStreamer.c_taskwaitTime = FastDownloadWait;
    }
}
