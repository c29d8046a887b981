namespace Client;

/// <summary>One kind of presentation: whether it plays now, and what was recorded of it.</summary>
public class GameDelayOpt(GameDelayOptManager manager, EGameDelyOpt type)
{
    protected readonly GameDelayOptManager manager = manager;
    public readonly EGameDelyOpt optType = type;
    /// <summary>The last request was recorded, not carried out.</summary>
    public bool needWaite;
    /// <summary>Plays now: requests of the other kinds wait.</summary>
    public bool immediatePlay;

    /// <summary>True when a recorded request was carried out.</summary>
    public virtual bool tryExecuteDelayOpt() => false;
    public virtual bool isWaiting() => false;

    public virtual void Clear()
    {
        needWaite = false;
        immediatePlay = false;
    }

    protected void onTimeOut()
    {
        Clear();
        manager.tryExecuteQueueDelayOpt();
    }
}

/// <summary>Prioritised windows: one at a time, the highest priority first.</summary>
public sealed class GameDelayOptUIShow : GameDelayOpt
{
    sealed record UIShowQueueInfo(string uiName, object? param, int priority);

    readonly List<UIShowQueueInfo> m_uiShowQueue = [];
    UIShowQueueInfo? curShowInfo;

    public GameDelayOptUIShow(GameDelayOptManager manager) : base(manager, EGameDelyOpt.OPEN_UI) =>
        EventManager.getInstance().Add(UIEvent.WIN_CLOSE, onUIClose);

    public void checkPushDelayOpt(UIManager.uiBindInfo info, object? data)
    {
        if (curShowInfo?.uiName == info.uiName) return;
        var entry = new UIShowQueueInfo(info.uiName, data, info.showPriority);
        if (!needWaite) curShowInfo = entry;
        else if (!m_uiShowQueue.Exists(x => x.uiName == info.uiName)) m_uiShowQueue.Add(entry);
    }

    internal bool onUIClose(string eventName, object? data)
    {
        var uiName = data as string;
        m_uiShowQueue.RemoveAll(x => x.uiName == uiName);
        if (curShowInfo == null || curShowInfo.uiName != uiName) return true;
        curShowInfo = null;
        manager.tryExecuteQueueDelayOpt();
        return true;
    }

    public override bool tryExecuteDelayOpt()
    {
        // While something else plays, the window would only come back into the queue and keep the others from their turn.
        if (m_uiShowQueue.Count == 0 || manager.isNeedWaiting(optType)) return false;
        var next = m_uiShowQueue[0];
        foreach (var entry in m_uiShowQueue)
            if (entry.priority > next.priority) next = entry;
        m_uiShowQueue.Remove(next);
        UIManager.getInstance().Show(next.uiName, next.param);
        return true;
    }

    public override bool isWaiting() => curShowInfo != null || m_uiShowQueue.Count > 0;

    public override void Clear()
    {
        base.Clear();
        m_uiShowQueue.Clear();
        curShowInfo = null;
    }
}

/// <summary>The own player's level-up effect; the others wait a second for it.</summary>
public sealed class GameDelayOptLevelUpEffect : GameDelayOpt
{
    const int LevelUpMagic = 10;
    const int LevelUpScreenEffect = 2;

    readonly DelayExecute delayExecute;
    bool delayPlayMark;

    public GameDelayOptLevelUpEffect(GameDelayOptManager manager) : base(manager, EGameDelyOpt.SHOW_LEVELUPEFFECT) =>
        delayExecute = new DelayExecute(1, onTimeOut);

    public void checkPushDelayOpt()
    {
        delayPlayMark = needWaite;
        immediatePlay = !needWaite;
        if (needWaite) delayExecute.Clear();
        else delayExecute.Execute();
    }

    public override bool tryExecuteDelayOpt()
    {
        if (!delayPlayMark) return false;
        var player = GameMain.getInstance().m_SelfPlayer;
        if (DataManager.getInstance().GetMagicDataById(LevelUpMagic) is { } magic) MagicManager.getInstance().PlayEffect(magic, player, player);
        delayExecute.Execute();
        SkillManager.showSkillScreenEff(LevelUpScreenEffect);
        delayPlayMark = false;
        return true;
    }

    public override bool isWaiting() => delayPlayMark;

    public override void Clear()
    {
        base.Clear();
        delayPlayMark = false;
    }
}

/// <summary>What the own player gained in properties and fighting power.</summary>
public sealed class GameDelayOptPropFightEffect : GameDelayOpt
{
    readonly DelayExecute delayExecute;
    bool delayPlayPropEffectMark;
    t_MainUserData? oldData;
    t_MainUserData? newData;
    ulong fight;
    bool delayPlayFightEffectMark;

    public GameDelayOptPropFightEffect(GameDelayOptManager manager) : base(manager, EGameDelyOpt.PROP_FIGHT_EFFECT) =>
        delayExecute = new DelayExecute(1, onTimeOut);

    public void checkPushDelayPropEffect(t_MainUserData oldData, t_MainUserData newData)
    {
        delayPlayPropEffectMark = needWaite;
        if (needWaite)
        {
            this.oldData = oldData.clone();
            this.newData = newData.clone();
        }
        play(!needWaite);
    }

    public void checkPushDelayFightEffect(ulong fight)
    {
        // What already waits is gained as well. It goes ahead of what plays now, and the banner adds them up.
        if (needWaite) this.fight += fight;
        else ShowFight();
        delayPlayFightEffectMark = needWaite;
        play(!needWaite);
    }

    // With the call stopped nothing would ever end "playing", and everybody else would wait for good.
    void play(bool now)
    {
        immediatePlay = now;
        if (now) delayExecute.Execute();
        else delayExecute.Clear();
    }

    public override bool tryExecuteDelayOpt()
    {
        var plays = delayPlayPropEffectMark || delayPlayFightEffectMark;
        if (delayPlayPropEffectMark)
        {
            ScenePlayerService.getInstance().onMyrolePrepertyChange(oldData!, newData!);
            immediatePlay = true;
        }
        ShowFight();
        ClearData();
        if (plays) delayExecute.Execute();
        return plays;
    }

    void ShowFight()
    {
        if (fight != 0) UIManager.getInstance().fightChangeEffect?.ShowFightChange(fight);
        fight = 0;
    }

    public override bool isWaiting() => delayPlayPropEffectMark || delayPlayFightEffectMark;

    public override void Clear()
    {
        base.Clear();
        delayExecute.Clear();
        ClearData();
    }

    public void ClearData()
    {
        delayPlayPropEffectMark = false;
        delayPlayFightEffectMark = false;
        oldData = null;
        newData = null;
        fight = 0;
    }
}

/// <summary>The window that shows a received item; the others wait three seconds for it.</summary>
public sealed class GameDelayOptGetObject : GameDelayOpt
{
    readonly DelayExecute delayExecute;
    GuideBufferVo? guideBufferVo;

    public GameDelayOptGetObject(GameDelayOptManager manager) : base(manager, EGameDelyOpt.SHOW_GETOBJECT) =>
        delayExecute = new DelayExecute(3, onTimeOut);

    public void checkPushDelayOpt(GuideBufferVo guideBufferVo)
    {
        immediatePlay = !needWaite;
        if (needWaite)
        {
            delayExecute.Clear();
            this.guideBufferVo = guideBufferVo;
        }
        else
        {
            delayExecute.Execute();
        }
    }

    public override bool tryExecuteDelayOpt()
    {
        if (guideBufferVo == null) return false;
        UIManager.getInstance().Show(UINameDict.GuidePropUI, guideBufferVo.data);
        delayExecute.Execute();
        guideBufferVo = null;
        return true;
    }

    public override bool isWaiting() => guideBufferVo != null;

    public override void Clear()
    {
        base.Clear();
        guideBufferVo = null;
        delayExecute.Clear();
    }
}
