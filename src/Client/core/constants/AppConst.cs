namespace Client;

/// <summary>Switches of the build and the run, and the account of the current login. Scripts read and write all of it.</summary>
[LuaVisible]
public static partial class AppConst
{
    public const string GameManagerGO = "GameManagerGO";
    public const string PhoneDebugNode = "PhoneDebugNode";
    public const string AppName = "ZUVURO";
    /// <summary>Begins the keys of what each account has stored.</summary>
    public const string AppPrefix = "ZUVURO_";
    public const string GOOGLE_TYPE = "googleplus";

    // Where content and scripts come from.
    /// <summary>From bundles; off, from loose files.</summary>
    public static bool useABModel = true;
    /// <summary>The scripts come from their bundle.</summary>
    public static bool luaUseAB = true;
    public static bool useLua = true;
    /// <summary>The scripts load their configuration when they are first asked for something.</summary>
    public static bool useLuaDelayLoadCfg = true;
    /// <summary>Avatars call the functions that scripts add to them.</summary>
    public static bool useLuaProxy = true;

    // What the launch updates, and how. The loading configuration sets some of it.
    /// <summary>Checks program and content whatever the other switches say.</summary>
    public static bool ForceUpdate = false;
    public static bool supportUpdate = true;
    /// <summary>The program itself may be updated, too.</summary>
    public static bool supportUpdateSelf = true;
    public static bool autoDownload = true;
    public static bool needRestart = false;
    public static bool useSSDown = false;
    public static bool useBigFirstPackage = false;
    public static bool copyfromandroid = false;
    public static bool androidForIos = false;
    /// <summary>The record of loaded files begins with the game, not with the login.</summary>
    public static bool CollectResOnlyInGame = true;
    public static string resourceVersion = "";
    public static string appTag = "";
    public static string CDNPath = "";
    /// <summary>The content server of the local network.</summary>
    public static string innerCDN = "";
    /// <summary>Begins a version file.</summary>
    public static uint VERSION_FILE_FORMAT_MARK = 10000;
    public static uint VERSION_FILE_FORMAT_MARK_1 = 10001;
    public static bool notUseLocalServerList = false;
    public static bool notCompressServerList = false;

    // The edition.
    /// <summary>The publisher's login. Off in the default edition; the start option "--edition publisher" sets it.</summary>
    public static bool packWithSDK = false;
    /// <summary>"pzgame" is the game hall.</summary>
    public static string PF = "";
    /// <summary>The membership in the game hall.</summary>
    public static uint ptVip = 0;
    /// <summary>Under review by a store: many features hide.</summary>
    public static bool iosVerfiying = false;
    public static int sdkVersion = 0;
    public static bool initHaskorOk = false;

    // The account of the current login, and the server that was chosen.
    public static uint PID = 0;
    public static uint GID = 0;
    public static uint gametype = 0;
    public static string authString = "";
    public static string loginType = "";
    public static uint verifyacctime = 0;
    public static string ipAddr = "127.0.0.1";
    public static int port = 20409;
    public static uint zone = 2003;
    public static uint gamezone = 2003;
    public static string? servername;
    /// <summary>The login has been entered once: scripts and tables of a release have been read, and stay.</summary>
    public static bool isEverLoginGame = false;
    public static bool loginWithReturnFromGame = false;
    /// <summary>The publisher's dialog has ended the login, to change the account.</summary>
    public static bool changeAccountFromSDK = false;
    public static bool changeAccontByVOVorivo = false;

    // The scene.
    /// <summary>The length of a map cell.</summary>
    public static float gridToWorldScale = 1f;
    /// <summary>The screen for which the interface is drawn.</summary>
    public static Vector2 MAX_RESOLUTION = new(1136, 640);
    public static bool FIXCameraMode = true;
    public static bool useMovieCullMatrix = true;
    /// <summary>Jump points and zones notice walkers by touch, not by the map's cells.</summary>
    public static bool useColliderTriggerJumpPoint = false;

    // For testers. The menu of the start scene sets most of it.
    /// <summary>Without a server: no update, and a local role.</summary>
    public static bool singlePlayer = false;
    /// <summary>Goes through login and role selection by itself.</summary>
    public static bool quickToGame = false;
    /// <summary>A test version that uses the servers of the live one.</summary>
    public static bool debugForOutNet = false;
    /// <summary>Uses the addresses of the local network.</summary>
    public static bool innerNetWork = false;
    /// <summary>A build that is being measured: no warnings at the start.</summary>
    public static bool isUWATest = false;
    /// <summary>No warning about a debug build.</summary>
    public static bool canUseDevelopIfRelease = false;
    /// <summary>The start scene waits for a choice in its menu.</summary>
    public static bool nosdktest = false;
    /// <summary>The log overlay is there from the start.</summary>
    public static bool debugShow = false;
    public static bool debugPhone = true;
    public static uint debugVersion = 149;
    public static bool DebugNetMsg = false;
    public static bool debugMyMove = false;
    public static bool debugColliderTrigger = false;
    public static bool needDebugDownloadCheckOut = false;

    // Only scripts read these.
    public const string ExtName = ".assetbundle";
    public const string AssetDirname = "StreamingAssets";
    public const string WebUrl = "http://127.0.0.1:6688/";
    public const int TimerInterval = 1;
    public const int GameFrameRate = 30;
    public const bool AutoWrapMode = true;
    public const bool UsePbc = true;
    public const bool UseLpeg = true;
    public const bool UsePbLua = true;
    public const bool UseCJson = true;
    public const bool UseSproto = true;
    public const bool LuaEncode = false;
    public static bool useStream = false;
    public static bool canPrintLuaLog = false;
    public static bool debugLogMap = true;
    public static bool useMovieCamera = true;
    public static bool useCollect = true;
    public static bool debugWaterForProfilerInEditor = false;
    public static bool launcherByDownloadProgram = false;
    public static float uiScale_PzGame = 0.8f;
    public static bool video = false;
    public static bool supportPatch = true;
    public static bool firstInitGameSdk = true;
    public static uint displayRotation = 0;
    public static int StringReadLenth = 64;
    public static bool reLogin = false;
    public static int SocketPort = 0;
    public static string SocketAddress = "";
    public static string device = "";
    public static string os = "";
    public static string imei = "";
    public static string channelId = "";
    public static string androidId = "";
    public static string mac = "";

    public static string UserId { get; private set; } = "";

    public static void setGID(uint gidd) => GID = gidd;
    public static uint getGID() => GID;
    public static uint getPID() => PID;
    public static void setGameType(uint gametypeIn) => gametype = gametypeIn;

    public static SceneObject getGameManagerNode() => SceneObject.Find(GameManagerGO).OrNull() ?? CreateNode();

    static SceneObject CreateNode()
    {
        var node = new SceneObject(GameManagerGO);
        Objects.Stay(node);
        return node;
    }
}
