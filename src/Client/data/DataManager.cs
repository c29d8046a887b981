namespace Client;

/// <summary>A manager whose data belongs to the current role and is dropped on the return to login.</summary>
public interface IGameDataManager
{
    void onClearGameData();
}

/// <summary>Subscribers run when the application really quits.</summary>
public delegate void RealApplactionQuit();

/// <summary>The program-wide store: configuration read at start, state that several features share, and the road to the script side's data.</summary>
[LuaVisible]
public sealed partial class DataManager
{
    public const int DefEquipGuardWeaponType = 0;
    public const int ExpEquipGuardWeaponType = 1;

    public static int MAX_CREATEUSER_NUM = 4;
    public static int MaxStateNum;
    public static bool IsStoreShortcutOpt;
    public static bool IsWarehouseOpen;
    public static bool AutoUseProping;
    public static readonly DateTime zeroTime = new(1970, 1, 1, 8, 0, 0, DateTimeKind.Unspecified);
    public static RealApplactionQuit? realApplactionQuitFun;

    static DataManager? instance;

    public static DataManager getInstance() => instance ??= new DataManager();

    public static void setInstance(DataManager value) => instance = value;
}
