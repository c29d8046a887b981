/*
 * Keeps one slot per move joystick type, each pairing a scene group with the joystick in it.
 * Showing and hiding works on the slots, while isAnyJoystickMoving and getJoysticks use a separate
 * list that registerJoySticks fills, so it must run again once the slots change. Slots may be
 * empty and objects in them dead; the loops skip those.
 */
namespace Client;

// The two move joysticks: on land and on a ship.
public sealed partial class UIManager
{
    readonly JoystickGroup?[] moveJoysticks = new JoystickGroup?[(int)EMoveJoystickType.JoystickMax];
    readonly List<JoystickBase> joysticks = [];

    [LuaVisible]
    public sealed class JoystickGroup(SceneObject group, JoystickBase? joystick)
    {
        public readonly SceneObject group = group;
        public readonly JoystickBase? joystick = joystick;

        /// <summary>
        /// No parent or group gives null, but a missing child or component still gives a group that
        /// can be shown, with a null joystick. An empty child name means the component sits on the
        /// group itself.
        /// </summary>
        internal static JoystickGroup? Find<T>(Transform? parent, string groupName, string child) where T : JoystickBase
        {
            var group = parent?.Find(groupName).OrNull()?.Owner;
            if (group == null) return null;
            var holder = child.Length == 0 ? group : group.Transform.Find(child).OrNull()?.Owner;
            return new JoystickGroup(group, holder?.GetComponent<T>());
        }
    }

    void HideJoystickGroups()
    {
        foreach (var entry in moveJoysticks)
            if (entry?.group.OrNull() is { Active: true } group) group.Active = false;
    }

    void registerJoySticks()
    {
        joysticks.Clear();
        foreach (var entry in moveJoysticks)
            if (entry?.joystick.OrNull() is { } joystick) joysticks.Add(joystick);
    }

    public JoystickBase? getJoystick(int type) => getJoystickGroup(type)?.joystick.OrNull();
    public JoystickGroup? getJoystickGroup(int joystickType) => joystickType is >= 0 and < (int)EMoveJoystickType.JoystickMax ? moveJoysticks[joystickType] : null;

    public void moveJoystickClear()
    {
        foreach (var entry in moveJoysticks) entry?.joystick.OrNull()?.Clear();
    }

    public void setJoystickVisible(bool b)
    {
        var type = World.getInstance().isInSeasMap() ? EMoveJoystickType.Ship : EMoveJoystickType.Player;
        if (moveJoysticks[(int)type]?.group.OrNull() is { } group && group.Active != b) group.Active = b;
    }

    /// <summary>
    /// The list may hold a joystick that died since it was filled, hence the null check.
    /// </summary>
    public bool isAnyJoystickMoving() => joysticks.Exists(joystick => joystick != null && joystick.isMoving);
    public List<JoystickBase> getJoysticks() => joysticks;
}
