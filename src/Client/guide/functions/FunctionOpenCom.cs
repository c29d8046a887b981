namespace Client;

/// <summary>Shows its object, or lets its button be pressed, only while a function of the game is open to the player.</summary>
public sealed class FunctionOpenCom : Component
{
    const int Shows = 0, Enables = 1;

    /// <summary>Only while it is not open.</summary>
    public bool isExclude;
    // 0 sets no condition.
    public int functionId;
    public int level;
    public int viplevel;
    /// <summary>An element with the attributes of a <see cref="CheckTimeVo"/>.</summary>
    public string checkTimeText = "";
    /// <summary>0 shows and hides the object, 1 enables and disables its button; any other value only finds out.</summary>
    public int activeType;
    /// <summary>What can change the answer.</summary>
    public string[] EventNameList = [RoleEvent.MAINUSER_LEVELUP, "EVENTFUNCTIONOPEN", SceneEvent.KUATIAN_EVENT];

    CheckTimeVo? checkTimeVo;

    [NotStored] public bool isFunctionOpen { get; private set; }

    public override void OnCreated()
    {
        refreshFunctionOpen();
        foreach (var name in EventNameList) EventManager.getInstance().Add(name, eventFunction);
    }

    public override void OnDestroyed()
    {
        foreach (var name in EventNameList) EventManager.getInstance().Rem(name, eventFunction);
    }

    bool eventFunction(string eventName, object? data)
    {
        refreshFunctionOpen();
        return true;
    }

    public void refreshFunctionOpen()
    {
        isFunctionOpen = isOpen() != isExclude;
        if (activeType == Shows) Owner.Active = isFunctionOpen;
        else if (activeType == Enables) UIMiscUtils.setButtonEnable(GetComponent<Button>(), isFunctionOpen);
    }

    bool isOpen()
    {
        if (functionId > 0 && !DataManager.getInstance().isFunctionOpen(functionId)) return false;
        var game = GameMain.getInstance().OrNull();
        if (level > 0 && game?.m_SelfPlayer is { } player && player.level < level) return false;
        if (checkTimeText.Length > 0 && !(checkTimeVo ??= new(ConfigXml.Parse(checkTimeText))).check()) return false;
        return viplevel <= 0 || game == null || game.getSelfVipLv() >= viplevel;
    }
}
