/*
 * Seats a second player on this player's mount and takes it off again. A new follow record passes
 * through onPlayerFollowTypeChange to setPassenger, which finds the guest at once or waits for its
 * avatar to be created. Both ways end in refreshPassengerState, which detaches whoever sat there
 * and then tries to attach the new guest. passenger is who should sit there, oldPassenger who was
 * really seated, and the guest's mainDriver points back to the driver. detachPassenger leaves
 * passenger as it is, so a later refresh can seat the same guest again.
 */
namespace Client;

// Two on one mount: the driver's record names the passenger, who follows wherever the mount goes.
public partial class PlayerBase
{
    /// <summary>The player who is to sit behind this one.</summary>
    public PlayerBase? passenger;
    /// <summary>The player behind whom this one sits.</summary>
    public PlayerBase? mainDriver;
    /// <summary>The passenger whom the record names, whether it is there or not.</summary>
    public ulong curPassngerId;

    // The one that sits there.
    protected PlayerBase? oldPassenger;
    /// <summary>
    /// Compared with the tempId of new avatars; 0 while nobody is awaited. Finding the guest does
    /// not clear it, StopWaitingForPassenger does.
    /// </summary>
    protected ulong waitPassngerId;
    protected bool passengerWaiteHorseCreate;
    OnEvent? passengerAdded;

    public void setFollowInfo(rtFreshHumanPocketMapScreenUserCmd recv)
    {
        if (roleVo is not { } role) return;
        var old = role.followType;
        (role.followType, role.followList) = (recv.followType, recv.followList);
        onPlayerFollowTypeChange(old);
    }

    [LuaHidden]
    public void onPlayerFollowTypeChange(EFollowType oldPlayerFollowType)
    {
        if (roleVo is not { } role) return;
        // A BeFollow record with the list [7, 9] gives guest 7; an empty list or another type
        // gives 0, which empties the seat.
        ulong guest = role.followType == EFollowType.BeFollow && role.followList is [var first, ..] ? first : 0;
        // The type alone is not enough: it may stay BeFollow while the first id changes.
        if (role.followType == oldPlayerFollowType && guest == curPassngerId) return;
        setPassenger(guest);
        // After a lost line one may hear of it before the driver does.
        if (role.followType != EFollowType.Follow) mainDriver?.detachPassenger();
        onFollowStateChange();
        tryCallLuaFunction("onPlayerFollowTypeChange", (int)oldPlayerFollowType);
    }

    [LuaHidden]
    public void setPassenger(ulong passngerId)
    {
        // passengerAdded holds one handler, so the old wait must end before a new one begins, or
        // the old handler could no longer be removed.
        StopWaitingForPassenger();
        curPassngerId = passngerId;
        var player = passngerId == 0 ? null : ScenePlayerManager.getInstance().getPlayer(passngerId);
        if (player == null && passngerId != 0)
        {
            waitPassngerId = passngerId;
            EventManager.getInstance().Add(SceneEvent.PLAYER_AVATARANI_CREATE, passengerAdded = onWaitePassengerAdd);
            return;
        }
        if (ReferenceEquals(player, passenger)) return;
        passenger = player;
        refreshPassengerState();
        if (hasLuaFunction("setPassenger")) tryCallLuaFunction("setPassenger", passngerId);
    }

    void StopWaitingForPassenger()
    {
        waitPassngerId = 0;
        if (passengerAdded != null) EventManager.getInstance().Rem(SceneEvent.PLAYER_AVATARANI_CREATE, passengerAdded);
        passengerAdded = null;
    }

    [LuaHidden]
    public bool onWaitePassengerAdd(string eventName, object? data)
    {
        if (data is not PlayerBase player) return false;
        if (player.tempId == waitPassngerId)
        {
            passenger = player;
            refreshPassengerState();
        }
        tryCallLuaFunction("onWaitePassengerAdd", data);
        return true;
    }

    [LuaHidden]
    public void refreshPassengerState()
    {
        detachPassenger();
        // oldPassenger was cleared by the detach and stays null when the attach fails, so a later
        // detach leaves alone a guest who never sat.
        if (attachPassenger()) oldPassenger = passenger;
        tryCallLuaFunction("refreshPassengerState");
    }

    bool attachPassenger()
    {
        if (passenger is not { tempId: not 0 } guest || !hasPassengerSeat()) return false;
        // Runs before the remaining checks, so it has taken effect even when the method then
        // returns false.
        guest.detachHorse(true);
        if (guest.transGameObject.OrNull()?.Transform is not { } place) return false;
        if (InstanceOf(m_sceneHorseObjectRes) is not { } horse)
        {
            passengerWaiteHorseCreate = true;
            return false;
        }
        if (MountRow is not { } row || horse.Transform.Find(row.attachBone2) is not { } seat) return false;
        place.SetParent(seat, true);
        // Cleared after the parenting, so that the guest sits exactly at the attach point.
        place.LocalPosition = default;
        place.LocalRotation = Quaternion.Identity;
        guest.bindHorseStateChange(true);
        if (guest.dirGameObject.Alive()) guest.dirGameObject.Transform.LocalRotation = Quaternion.Identity;
        guest.clearCacheUseSkillInfo();
        guest.setMainDriver(this);
        guest.LiftName(0);
        guest.SetRideState(true);
        guest.playIdle(true);
        updateObjectLayerInfo(place.Owner);
        tryCallLuaFunction("attachPassenger", guest);
        return true;
    }

    [LuaHidden]
    public void detachPassenger()
    {
        if (oldPassenger is not { } guest) return;
        // Cleared first: a call that comes back here from the steps below ends at once.
        oldPassenger = null;
        // A guest who meanwhile sits behind another driver keeps that driver, seat and ride state.
        if (ReferenceEquals(guest.mainDriver, this))
        {
            guest.mainDriver = null;
            guest.LiftName(0);
            if (guest.transGameObject.OrNull()?.Transform is { Parent: { } seat } place)
            {
                var home = guest.isMainRole() ? null : World.getInstance().playerListTransform.OrNull();
                if (seat != home)
                {
                    place.SetParent(home, true);
                    place.LocalEuler = default;
                    // Just X and Z are handed on, so the seat's height plays no part.
                    place.Position = guest.getPos(place.Position.X, place.Position.Z);
                }
                guest.updateObjectLayerInfo(place.Owner);
            }
            guest.bindHorseStateChange(false);
            guest.SetRideState(false);
            guest.playIdle(true);
            guest.refreshVisibleState();
            guest.OnGotOff();
        }
        tryCallLuaFunction("detachPassenger");
    }

    protected virtual void OnGotOff() { }

    protected override bool CastsShadow => mainDriver == null;

    public virtual bool hasPassengerSeat() => MountRow is { } row ? row.attachBone2.Length > 0 : Ask("hasPassengerSeat") is true;

    /// <summary>
    /// Null keeps the current animations. detachPassenger sets the field directly and refreshes the
    /// visibility itself, after the ride state is reset.
    /// </summary>
    public virtual void setMainDriver(PlayerBase? value)
    {
        mainDriver = value;
        if (value != null) replaceHorseAni();
        refreshVisibleState();
        tryCallLuaFunction("setMainDriver", value);
    }

    /// <summary>Wings would hit whoever shares the mount.</summary>
    [LuaHidden]
    public void bindHorseStateChange(bool bind)
    {
        setPlyaerPartsActive(EPlyaerParts.Wing, !bind);
        if (hasLuaFunction("bindHorseStateChange")) tryCallLuaFunction("bindHorseStateChange", bind);
    }
}
