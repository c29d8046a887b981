namespace Client;

/// <summary>How far the login side has come.</summary>
public enum EPrepareEnterGame { Login, ChoiceAvatar, SelectAvatar, EnterGame }

/// <summary>What must have arrived before the client counts as entered.</summary>
public enum EnterGameState { STATE_NONE, ENTERGAME_MYROLE_DATA, ENTERGAME_BAG_DATA, ENTERGAME_MAPLOADED }

/// <summary>Ties the running game together: own player, current map, clicks on the world, background and quitting.</summary>
[LuaVisible]
public sealed partial class GameMain : Component
{
    /// <summary>Seconds in the background after which the game returns to login.</summary>
    public const int RunBackgroundTime = 600;

    static GameMain instance = null!;

    public static Action? onUIClickCallBack;
    /// <summary>While it is set, some commands are not sent.</summary>
    public static bool isInBattleServer;
    public static EPrepareEnterGame prepareEnterGameState;
    public static int DebugSkillFactionType;
    public static bool ApplicationRunForeground = true;
    public static Action? applicationQuitAction;

    public Dictionary<string, GameAvatar> forHitList = [];
    public MainPlayer m_SelfPlayer = new();
    public ScenePlayerManager m_PlayerMgr = null!;
    public SceneNpcManager m_NpcMgr = null!;
    public MapVo? oldMapVo;
    public MapVo? currMapVo;
    public int DatiMapId = 931;
    public int GuildeFightActiveMapId = 936;
    public HashSet<uint> autoAttackMarkHash = [];
    public uint worldLv;
    public uint langMaxWorldLv;

    MapLoader? mapLoader;

    /// <summary>Valid from the creation of the managers on.</summary>
    public static GameMain getInstance() => instance;

    public override void OnCreated() => instance = this;
}
