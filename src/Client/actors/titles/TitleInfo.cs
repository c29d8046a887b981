namespace Client;

/// <summary>
/// The plate above one avatar. Its parts are made when they are first shown and then kept, also for the next avatar; what is
/// said about a part that doesn't exist yet is remembered for it.
/// </summary>
[LuaVisible]
public sealed partial class TitleInfo
{
    static uint sUUID;

    readonly AvatarTitleManager titleManager;
    /// <summary>The same for the life of the plate; 0 once it is destroyed.</summary>
    public uint uuid;
    public Renderer? _avatarRender;
    public Transform? _avatarTrans;
    /// <summary>The plate of the selected avatar.</summary>
    public bool isSelectNpc;
    /// <summary>The scripts' own table.</summary>
    public LuaTableRef? expandData;

    GameAvatar? _gameAvatar;
    AvatarTitleType avatarTitleType;
    bool rootActave, forceActive;

    [LuaHidden]
    public TitleInfo(AvatarTitleManager manager)
    {
        titleManager = manager;
        uuid = ++sUUID;
        expandData = manager.getLuaTitleInfo(this);
    }

    public void setTitleType(AvatarTitleType type) => avatarTitleType = type;
    public AvatarTitleType getTitleType() => avatarTitleType;
    bool IsOwn => avatarTitleType == AvatarTitleType.MAINPLAYER_TITLE;

    public void setAvatarRender(Renderer? renderer) => _avatarRender = renderer;
    public GameAvatar? GetGameAvatar() => _gameAvatar;
    public bool isValid() => _avatarTrans.Alive();
    /// <summary>It shows even while the avatar can't be seen.</summary>
    public void setForceActive(bool force) => forceActive = force;

    public void SetGameAvatar(GameAvatar? avatar)
    {
        _gameAvatar = avatar;
        _avatarTrans = avatar?.getTransformForPos();
        lastAvatarPosition = default;
        behindCamera = false;
    }

    public void setActive(bool active)
    {
        if (active == rootActave) return;
        rootActave = active;
        refreshElementActive();
        if (!active) HideNpcBubbleGroup();
        tryCallLuaFunction("setActive", active);
    }

    /// <summary>Decides anew which parts show.</summary>
    public void refreshElementActive()
    {
        RefreshTextRoot();
        foreach (var icon in icons) RefreshIcon(icon);
        RefreshProgressBar();
        RefreshGuildText();
        RefreshMateText();
        RefreshScoreText();
        RefreshTimeAndKiller();
        RefreshDigging();
        resetTitleModeActive();
        resetBadgeTitleModeActive();
    }

    public void setShowNameText(bool selected)
    {
        isSelectNpc = selected;
        makesRoom &= !selected;
        RefreshTextRoot();
    }

    public void tryCallLuaFunction(string name, object? value = null)
    {
        if (expandData?.Function(name) is not { } function) return;
        AvatarTitleManager.Answer(expandData, function, name, value);
        function.Release();
    }

    /// <summary>The avatar is gone; the plate waits for another.</summary>
    public void deatchAvatar()
    {
        isSelectNpc = false;
        ClearHpBarMark();
        setActive(false);
        // A title that shows whatever hides the others goes with its avatar, too.
        _gameAvatar = null;
        resetTitleModeActive();
        DestroyBubble();
        ReturnModels();
        Forget();
        tryCallLuaFunction("deatchAvatar");
    }

    void Forget()
    {
        _avatarRender = null;
        _avatarTrans = null;
        _gameAvatar = null;
        forceActive = false;
        avatarTitleType = AvatarTitleType.UNKNOW;
        foreach (var element in elements) element.Wanted = element.Shown = false;
        showElementMark.clearAllState();
        needCreateNewElement = makesRoom = saysName = false;
        ForgetTexts();
        ForgetProgressBar();
        ForgetStars();
    }

    public void destroyTitle()
    {
        DestroyBubble();
        ReturnModels();
        // It is parked by itself, inside the block of texts.
        UIManager.getInstance().RemoveGameTransform(TextOf(TitleTextElementType.time)?.Transform);
        foreach (var element in elements) Drop(ref element.Node);
        Drop(ref ImageRoot);
        Forget();
        elementCreateMark.clearAllState();
        Array.Clear(texts);
        uiTimeDown = null;
        _progressbar = null;
        uuid = 0;
        tryCallLuaFunction("destroyTitle");
        Dispose();
    }

    static void Drop(ref RectNode? node)
    {
        if (node is null) return;
        UIManager.getInstance().RemoveGameTransform(node);
        if (node.Alive()) Objects.Destroy(node.Owner);
        node = null;
    }

    public void Dispose()
    {
        expandData?.Release();
        expandData = null;
    }
}
