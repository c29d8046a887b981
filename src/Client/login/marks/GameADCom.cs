/*
 * Decides on the first frame whether its object is active, and decides again when an event arrives
 * that could change the answer. refresh gets the answer from IsWanted, which also registers for
 * the events that matter in the present state, so deciding and listening belong together. The
 * listeners are taken off when the component is destroyed.
 */
namespace Client;

/// <summary>Shows its object by the levels of the account and of the player, by VIP and by an open function. A later condition replaces those before it.</summary>
public sealed class GameADCom : Component
{
    const int NotSet = -1, LeastInHall = 150;

    public int UnderAccountMinLevel = NotSet, ExceedAccountMinLevel = NotSet, UnderAccountMaxLevel = NotSet, ExceedAccountMaxLevel = NotSet;
    public int UnderPlayerLevel = NotSet, ExceedPlayerLevel = NotSet;
    public int UnderVip = NotSet, ExceedVip = NotSet;
    public int needFunID = NotSet;
    /// <summary>Whether the function has to be open or closed.</summary>
    public bool funOpenActive = true;
    public int gameOptId;

    readonly HashSet<string> eventNameSet = [];

    public override void OnFirstFrame() => refresh();

    public override void OnDestroyed()
    {
        foreach (var name in eventNameSet) EventManager.getInstance().Rem(name, OnChange);
    }

    void AddEvent(string name)
    {
        // refresh runs again on each event and asks for the same names, so the set keeps OnChange
        // registered once per name and tells OnDestroyed what to take off.
        if (eventNameSet.Add(name)) EventManager.getInstance().Add(name, OnChange);
    }

    bool OnChange(string eventName, object? data)
    {
        refresh();
        return true;
    }

    public void refresh()
    {
        UIMiscUtils.getAccountLevel(out var max, out var min);
        Owner.Active = (!AppConst.isPzGame() || max >= LeastInHall) && IsWanted(max, min);
    }

    bool IsWanted(int max, int min)
    {
        var visible = true;
        if (UnderAccountMinLevel != NotSet) visible = min <= UnderAccountMinLevel;
        if (ExceedAccountMinLevel != NotSet) visible = min >= ExceedAccountMinLevel;
        if (UnderAccountMaxLevel != NotSet) visible = max <= UnderAccountMaxLevel;
        if (ExceedAccountMaxLevel != NotSet) visible = max >= ExceedAccountMaxLevel;

        if (GameMain.getInstance().OrNull()?.m_SelfPlayer is { } player)
        {
            Compare(player.level, UnderPlayerLevel, ExceedPlayerLevel, RoleEvent.MAINUSER_LEVELUP);
            Compare(player.getVipLevel(), UnderVip, ExceedVip, RoleEvent.MAINUSER_UPDATE_VIP);
        }
        if (needFunID == NotSet) return visible;
        var open = DataManager.getInstance().isFunctionOpen(needFunID);
        // An open function gets no listener. From here the level and VIP results no longer count:
        // with funOpenActive false the object shows only while the function is closed.
        if (!open) AddEvent("EVENTFUNCTIONOPEN");
        return open == funOpenActive;

        // What can only rise changes the answer once.
        void Compare(int value, int under, int exceed, string rise)
        {
            // With UnderPlayerLevel 30, a player of level 20 sees the object and the rise is
            // awaited, since level 31 hides it. At 31 this limit needs no listener.
            if (under != NotSet && (visible = value <= under)) AddEvent(rise);
            if (exceed != NotSet && !(visible = value >= exceed)) AddEvent(rise);
        }
    }
}
