namespace Client;

/// <summary>Switches of the build and the run, and the account of the current login. Scripts read and write all of it.</summary>
[LuaVisible]
public static partial class AppConst
{
    public const string GameManagerGO = "GameManagerGO";
    public const string PhoneDebugNode = "PhoneDebugNode";
    public const string AppName = "ZUVURO";
    public const string AppPrefix = "ZUVURO_";
    public const string ExtName = ".assetbundle";
    public const string AssetDirname = "StreamingAssets";
    public const string GOOGLE_TYPE = "googleplus";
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

    public static uint debugVersion = 149;
    public static bool luaUseAB = true;
    public static bool useABModel = true;
    public static bool useStream = false;
    public static bool useLua = true;
    public static bool useLuaDelayLoadCfg = true;
    public static bool useLuaProxy = true;
    public static bool debugPhone = true;
    public static bool canPrintLuaLog = false;
    public static bool needDebugDownloadCheckOut = false;
    public static bool debugLogMap = true;
    public static bool isUWATest = false;
    public static bool useSSDown = false;
    public static bool DebugNetMsg = false;
    public static bool FIXCameraMode = true;
    public static bool singlePlayer = false;
    public static string appTag = "";
    public static bool useMovieCullMatrix = true;
    public static bool useMovieCamera = true;
    public static bool debugMyMove = false;
    public static bool useCollect = true;
    public static bool debugWaterForProfilerInEditor = false;
    public static bool initHaskorOk = false;
    public static bool useColliderTriggerJumpPoint = false;
    public static bool debugColliderTrigger = false;
    public static bool launcherByDownloadProgram = false;
    public static MsgHandler? PzMsgHandler;
    public static uint ptVip = 0;
    public static float uiScale_PzGame = 0.8f;
    public static bool ForceUpdate = false;
    public static bool supportUpdate = true;
    public static bool supportUpdateSelf = true;
    public static bool notUseLocalServerList = false;
    public static bool notCompressServerList = false;
    public static bool canUseDevelopIfRelease = false;
    public static bool video = false;
    public static bool supportPatch = true;
    public static bool autoDownload = true;
    public static bool nosdktest = false;
    /// <summary>Off in the default edition; the start option "--edition publisher" sets it.</summary>
    public static bool packWithSDK = false;
    public static bool loginWithReturnFromGame = false;
    public static bool changeAccontByVOVorivo = false;
    public static bool changeAccountFromSDK = false;
    public static bool debugForOutNet = false;
    public static bool innerNetWork = false;
    public static bool debugShow = false;
    public static int sdkLoginStatus = (int)SDKLoginStatus.LoginStatus_None;
    public static bool firstInitGameSdk = true;
    public static bool isEverLoginGame = false;
    public static bool needRestart = false;
    public static uint displayRotation = 0;
    public static bool quickToGame = false;
    public static bool iosVerfiying = false;
    public static bool useBigFirstPackage = false;
    public static bool copyfromandroid = false;
    public static bool androidForIos = false;
    public static string resourceVersion = "";
    public static int StringReadLenth = 64;
    public static bool reLogin = false;
    public static string authString = "";
    public static int SocketPort = 0;
    public static string SocketAddress = "";
    public static string ipAddr = "127.0.0.1";
    public static int port = 20409;
    public static uint zone = 2003;
    public static uint gamezone = 2003;
    public static string? servername;
    public static float gridToWorldScale = 1f;
    public static uint verifyacctime = 0;
    public static uint VERSION_FILE_FORMAT_MARK = 10000;
    public static uint VERSION_FILE_FORMAT_MARK_1 = 10001;
    public static Vector2 MAX_RESOLUTION = new(1136, 640);
    public static bool CollectResOnlyInGame = true;
    public static string CDNPath = "";
    public static string innerCDN = "";
    public static string PF = "";
    public static uint PID = 0;
    public static uint GID = 0;
    public static int sdkVersion = 0;
    public static uint gametype = 0;
    public static string device = "";
    public static string os = "";
    public static string imei = "";
    public static string channelId = "";
    public static string androidId = "";
    public static string mac = "";
    public static string loginType = "";

    static string _UserId = "";

    public static string UserId => _UserId;

    public static void setUserId(string pUserId)
    {
        _UserId = pUserId ?? "";
        if (_UserId.Length > 0) GameDataStatisticsNetSystem.verifyAccCollectUseCmd(_UserId);
    }

    public static void clearUserId()
    {
        authString = "";
        setUserId("");
        sdkLoginStatus = (int)SDKLoginStatus.LoginStatus_None;
    }

    public static void setGID(uint gidd) => GID = gidd;
    public static uint getGID() => GID;
    public static uint getPID() => PID;
    public static void setGameType(uint gametypeIn) => gametype = gametypeIn;
}
