/*
 * Decides whether a presentation may play now or must be recorded, and starts recorded ones later.
 * A check method stores the answer of isNeedWaiting in the needWaite of its kind, lets that kind
 * record or start the request, and returns the flag: true tells the caller not to show it now.
 * When a kind ends, by its timer, a closed window or a leave call, tryExecuteQueueDelayOpt starts
 * the next recorded request.
 */
namespace Client;

/// <summary>What can hold the other presentations back; recorded requests go out in this order.</summary>
[LuaVisible]
public enum EGameDelyOpt
{
    /// <summary>
    /// The values double as indexes into m_delyOptDict, so a new kind needs the same position in
    /// both.
    /// </summary>
    OPEN_UI,
    SHOW_LEVELUPEFFECT,
    PROP_FIGHT_EFFECT,
    SHOW_GETOBJECT,
    ARENA_PK,
    HIDDEN,
    OPTMAX,
}

/// <summary>Lets one presentation play and holds the others back until it ends: prioritised windows, level-up, gains, received items.</summary>
[LuaVisible]
public sealed class GameDelayOptManager
{
    static GameDelayOptManager? instance;

    readonly GameDelayOptUIShow windows;
    readonly GameDelayOptLevelUpEffect levelUp;
    readonly GameDelayOptPropFightEffect gains;
    readonly GameDelayOptGetObject items;
    readonly GameDelayOpt[] m_delyOptDict;

    GameDelayOptManager()
    {
        windows = new(this);
        levelUp = new(this);
        gains = new(this);
        items = new(this);
        // hold and LetGo index this array by enum value. The last two use the base class, which
        // records nothing and can just block the others.
        m_delyOptDict = [windows, levelUp, gains, items, new(this, EGameDelyOpt.ARENA_PK), new(this, EGameDelyOpt.HIDDEN)];
    }

    public static GameDelayOptManager getInstance() => instance ??= new GameDelayOptManager();

    [LuaHidden]
    public bool isNeedWaiting(EGameDelyOpt opt)
    {
        // Items look at the windows alone: a level-up, a gain or a hold does not delay them.
        if (opt == EGameDelyOpt.SHOW_GETOBJECT) return windows.immediatePlay;
        foreach (var other in m_delyOptDict)
            if (other.optType != opt && other.immediatePlay) return true;
        return false;
    }

    /// <summary>True when the window must not open now. Windows without a priority are never held back.</summary>
    public bool checkPushDelayOpenUI(UIManager.uiBindInfo info, object? data)
    {
        if (info.showPriority == 0) return false;
        // Must be set before the call below, which reads it to choose between recording and
        // starting.
        windows.needWaite = isNeedWaiting(EGameDelyOpt.OPEN_UI);
        windows.checkPushDelayOpt(info, data);
        return windows.needWaite;
    }

    /// <summary>A window that was let through could not be loaded.</summary>
    [LuaHidden]
    public void OnOpenUIFailed(string uiName) => windows.onUIClose("", uiName);

    public bool checkPushDelayShowLevelUpEffect()
    {
        levelUp.needWaite = isNeedWaiting(EGameDelyOpt.SHOW_LEVELUPEFFECT);
        levelUp.checkPushDelayOpt();
        return levelUp.needWaite;
    }

    public bool checkPushDelayPropEffect(t_MainUserData? oldData, t_MainUserData? newData)
    {
        // Without both states there is nothing to compare, so nothing is recorded or held back.
        if (oldData == null || newData == null) return false;
        gains.needWaite = isNeedWaiting(EGameDelyOpt.PROP_FIGHT_EFFECT);
        gains.checkPushDelayPropEffect(oldData, newData);
        return gains.needWaite;
    }

    public bool checkPushDelayFightEffect(ulong fight)
    {
        gains.needWaite = isNeedWaiting(EGameDelyOpt.PROP_FIGHT_EFFECT);
        gains.checkPushDelayFightEffect(fight);
        return gains.needWaite;
    }

    public bool checkPushGetObject(GuideBufferVo guideBufferVo)
    {
        items.needWaite = isNeedWaiting(EGameDelyOpt.SHOW_GETOBJECT);
        items.checkPushDelayOpt(guideBufferVo);
        return items.needWaite;
    }

    public bool startAreanPK() => hold(EGameDelyOpt.ARENA_PK);
    public void leaveAreanPK() => LetGo(EGameDelyOpt.ARENA_PK);
    public bool startHidden() => hold(EGameDelyOpt.HIDDEN);
    public void leaveHidden() => LetGo(EGameDelyOpt.HIDDEN);

    /// <summary>
    /// No timer ends a hold; it blocks the other kinds until LetGo or Clear.
    /// </summary>
    bool hold(EGameDelyOpt opt)
    {
        m_delyOptDict[(int)opt].needWaite = true;
        m_delyOptDict[(int)opt].immediatePlay = true;
        return true;
    }

    void LetGo(EGameDelyOpt opt)
    {
        // Cleared first, because a window still finding this hold active would stay in its queue.
        m_delyOptDict[(int)opt].Clear();
        tryExecuteQueueDelayOpt();
    }

    /// <summary>Carries out at most one recorded request.</summary>
    public void tryExecuteQueueDelayOpt()
    {
        foreach (var opt in m_delyOptDict)
            if (opt.tryExecuteDelayOpt()) return;
    }

    /// <summary>
    /// Drops recorded requests without carrying them out, and ends holds too.
    /// </summary>
    public void Clear()
    {
        foreach (var opt in m_delyOptDict) opt.Clear();
    }
}
