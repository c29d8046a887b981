/*
 * Finds the joystick that fits the current map and passes the player's transforms and settings on
 * to it. World's sea flag is asked on each call and decides which of the two fields counts, so the
 * answer changes with the map. The lookup is lazy and goes through UIManager's groups, while
 * AimJoystick, run for each new body, also switches which group is shown.
 */
namespace Client;

// The two joysticks on the screen: on land one walks, at sea one steers.
public partial class MainPlayer
{
    static bool AtSea => World.getInstance().isInSeasMap();

    public JoystickBase? getJoystickCom()
    {
        // Tried again on each call while none is held, so null still comes back when the group or
        // its joystick is missing.
        if (HeldJoystick() == null) initJoystickCom();
        return HeldJoystick();
    }

    JoystickBase? HeldJoystick() => AtSea ? shipJoystickCom.OrNull() : joystickCom.OrNull();

    public void initJoystickCom()
    {
        var ui = UIManager.getInstance();
        var land = ui.getJoystickGroup((int)EMoveJoystickType.Player);
        var ship = ui.getJoystickGroup((int)EMoveJoystickType.Ship);
        var (used, other) = AtSea ? (ship, land) : (land, ship);
        if (other?.group.OrNull() is { Active: true } hidden) hidden.Active = false;
        if (AtSea) shipJoystickCom = shipJoystickCom.OrNull() ?? ship?.joystick.OrNull() as ShipJoystickPlayerDirController;
        else joystickCom = joystickCom.OrNull() ?? land?.joystick.OrNull() as JoystickPlayerDirController;
        if (!AppConst.isPzGame() && used?.group.OrNull() is { Active: false } shown) shown.Active = true;
    }

    void AimJoystick()
    {
        // Called even when a joystick is already held, because getJoystickCom would then skip it
        // and the group of the last map would stay on screen.
        initJoystickCom();
        tryCallLuaFunction("initSkillControl");
        getJoystickCom()?.setTarget(getTransformForPos(), getTransformForDir());
        if (AtSea && shipJoystickCom.Alive() && roleVo is { } role && DataManager.getInstance().getWarShipData(role.shipRank) is { } ship)
            shipJoystickCom.setShipCfgInfo(ship);
    }

    /// <summary>The user steers, by key or by joystick.</summary>
    public bool isJoystickTouching() => keyBoardControllerCom.OrNull()?.getIsKeyDown() == true || HeldJoystick()?.IsTouching() == true;

    public void setJoystickEnable(bool enable)
    {
        if (getJoystickCom() is { } joystick) joystick.Enabled = enable;
    }

    public void SetJoystickLimit(bool value)
    {
        if (getJoystickCom() != null) joystickCom.OrNull()?.setRotateLimit(value);
    }
}
