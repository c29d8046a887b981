namespace Client;

/// <summary>
/// Every entity of the scene: players, NPCs, monsters, dropped items. The scene managers make it, feed it server commands
/// and give it back to the pool. Its position node carries the place, the direction node below it the facing, and the model
/// hangs below that once it is loaded.
/// </summary>
[LuaVisible]
public partial class GameAvatar : IPool, IMagicProxy
{
    public const float DEFAULT_MOVESPEED = 220;
    public const int SpeedTransitionTime = 2;
    public const string ShiftInAni = "shift_in";
    public const string ShiftOutAni = "shift_out";
    /// <summary>The title id of an avatar without title.</summary>
    public const uint NoTitle = 0x7fffffff;

    public static readonly Color red_color = new(0.8f, 0.1254902f, 0.1254902f, 1);
    public static readonly Color green_color = new(0.1176471f, 0.7803922f, 0.1176471f, 1);
    public static readonly Color white_color = new(1, 1, 1, 1);

    protected ulong _tempId;
    protected bool _isDeath;
    protected bool _isViewers;
    protected bool reConnectDelMark;

    /// <summary>How often the search for targets has chosen this avatar.</summary>
    public int choosTime;
    /// <summary>Until then it is in a fight with the own player, whom it has struck.</summary>
    internal float fightsSelfUntil;
    /// <summary>Grid distance to the own player, written by the search for targets.</summary>
    public float disForMainPlayer;
    /// <summary>Forgotten whenever death, tribe or life changes.</summary>
    public EEnemyState m_enemyState;

    public GameAvatar() => initExpandData();

    /// <summary>The server's id of the entity, and its key in the scene manager.</summary>
    public ulong tempId { get => _tempId; set => _tempId = value; }

    public ulong getTempId() => _tempId;
    public bool isDeath() => _isDeath;
    public bool isViewers() => _isViewers;

    public void setIsDeath(bool value)
    {
        if (_isDeath == value) return;
        _isDeath = value;
        m_enemyState = EEnemyState.UnKnow;
    }

    public virtual void setViewers(bool value) => _isViewers = value;
    public virtual void onViewers() => setViewers(true);
    public virtual void resetViewers() => setViewers(false);

    /// <summary>One entry for each state number.</summary>
    public virtual byte[]? getStateArray() => null;
    /// <summary>1 for players, 0 for NPCs.</summary>
    public virtual byte getEntryType() => 0;
    public virtual string getName() => "";
    public virtual string getGuildName(bool needShowAlliance) => "";
    public virtual string getMateName() => "";
    public virtual ushort getJob() => 0;
    public virtual int getTitle() => 0;
    public virtual int getTempTitleId() => 0;
    public virtual SceneElementBaseVo? getElementBaseVo() => null;
    public virtual bool IsHaveState(int state) => false;
    /// <summary>The own player.</summary>
    public virtual bool isMainRole() => false;
    public virtual void setTribeID(ulong tribeID) => m_enemyState = EEnemyState.UnKnow;
    public virtual ulong getTribeID() => 0;
    [LuaHidden] public virtual uint getFightSoulId() => 0;

    public bool isSceneMonster() => this is SceneMonster;
    public bool isHumanNpc() => this is HumanNpc;

    /// <summary>An actor of a film: it isn't placed from its record, and its clips don't fall back to idle.</summary>
    public bool isMovieElement() => getElementBaseVo()?.isMovieElement == true;

    /// <summary>After a reconnect all are marked; the server's new list clears the marks of those that still exist.</summary>
    public void MarkReConnectDel(bool del) => reConnectDelMark = del;

    public bool DelMarkReConnectObject()
    {
        if (!reConnectDelMark) return false;
        if (World.getInstance().curSelAvatar == this) World.getInstance().clearSelectAvatar();
        Clear();
        return true;
    }
}
