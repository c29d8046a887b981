namespace Client;

/// <summary>A step of a walk has begun or ended.</summary>
public delegate void OnPathMove();
public delegate void OnJump();

/// <summary>
/// The one avatar that the user controls. It lives as long as <see cref="GameMain"/>; its body is made anew on every map,
/// together with the components that walk it, fight for it and find its targets.
/// </summary>
[LuaVisible]
public partial class MainPlayer : PlayerBase
{
    /// <summary>Name of the body's object.</summary>
    public const string MAINPLAYER_NAME = "playMesh";

    /// <summary>What entering a scene waits for.</summary>
    public enum ESceneInit { CameraInitFinish, MainPlayerCreated, MapFileLoaded }

    /// <summary>Reasons against the speed-up: it is wanted while there is none.</summary>
    public enum EDisableAddSpeedState { MoveStop, InvalidLevel, InvalidMap, AutoAttacking, RideHorse }

    /// <summary>Why a target can't be attacked.</summary>
    public enum ECantAttackType
    {
        /// <summary>No reason.</summary>
        TargetNull,
        TargetIsSelf, TargetIsDeath, IsSameTribe, IsMovieElement, CantAttackTarget, IsFagigue, IsPkRuleError, InAbsoluteArea, IsSameGuild,
        AvatarResTypeError,
    }

    /// <summary>How far fighting around a fixed point reaches.</summary>
    public static int FixedPosAttackRange = 5;
    /// <summary>Experience, kills and bound money won on this map.</summary>
    public static ulong currentMapExp, MonsterDeathCount;
    public static long GetMoney;
    public static ulong killMonsterExp;
    /// <summary>Travels with every step.</summary>
    public static byte MapFlag;
    /// <summary>Number of the last step that was sent.</summary>
    public static uint moveStepIdx;
    public static bool TestExecuteTask;
    /// <summary>Why the last walk ended, for the debug overlay.</summary>
    public static string lastStopMoveTip = "";
    /// <summary>The last step made while offline.</summary>
    public static stMoveCmd? outLineLastMoveCmd;
    /// <summary>The ship sails by itself.</summary>
    public static bool isShipAutomation;

    // Set by scripts.
    public bool PLAYER_STIFFEN;
    public bool forceManualPickUp;
    public uint targetGatherNpcId;

    /// <summary>A VIP trial is running.</summary>
    public bool isVipExperience;
    public int currPKValue = -1;
    /// <summary>An automatic walk runs; the next tap on the ground only ends this protection.</summary>
    public bool moveProtected;
    public OnPathMove? onMoveStart, onMoveFinish, onMoveBreak, onMoveUpdate;
    /// <summary>Called after the server's answer to a jump.</summary>
    public OnJump? onJumpCameraAnimation;
    /// <summary>Cell of the jump that waits for its answer; zero for none.</summary>
    public Vector2 jumpTargetGridPt;
    public long lastMoney;
    /// <summary>An attack or a gather waits until the player has dismounted.</summary>
    public bool rideOrDownAttack, rideOrDownGather;
    public ulong savedGatherNpcID;
    public ulong vipStoreExp;
    public bool SubmitEnterGame;
    public uint jumpValue, jumpDef;
    /// <summary>Who taunts the player, and until when by the unscaled clock.</summary>
    public byte freshType;
    public ulong freshTempID;
    public float freshEndTime;

    protected MainPlayerMoveSender? moveSender;

    /// <summary>The own pet that follows as a sprite.</summary>
    public ulong spriteNpcId { get; set; }
    public bool isInFightState { get; protected set; }

    // What the role's record says, for quick reading.
    public string name { get; private set; } = "";
    public string mateName { get; private set; } = "";
    public ushort job { get; private set; } = 1;
    public ushort mainJob { get; private set; }
    public ushort hair { get; private set; }
    public ushort level { get; private set; }
    public string guildname { get; private set; } = "";
    public string legionName { get; private set; } = "";
    public ulong dwGuildID { get; private set; }
    public byte dwGuildRank { get; private set; }
    public byte shipRank { get; private set; }
    public ushort shipLevel { get; private set; }
    public byte turntimes { get; private set; }
    public ulong tribeID { get; private set; }
    public uint teamId { get; private set; }
    public uint leftPKTime { get; private set; }
    public uint dwBattleFlagEffect { get; private set; }
    public byte campId { get; private set; }
    public byte tempCamp { get; private set; }
    public uint flatId { get; private set; }
    public uint tempKillNum { get; private set; }
    public byte alliancePos { get; private set; }
    public byte relationType { get; private set; }
    public uint nobility { get; private set; }
    public uint bodyId { get; private set; }
    public uint handId { get; private set; }
    public uint dwHorseId { get; private set; }
    public uint guardPropId { get; private set; }
    public uint huanCaiValue { get; protected set; }

    // Of the main data.
    public byte country => mainData?.country ?? 0;
    public uint ptVip => mainData?.ptVip ?? 0;
    public byte allianceId => mainData?.allianceID ?? 0;

    public MainPlayerMoveSender? getMoveSender() => moveSender.OrNull();
    public override bool isMainRole() => true;
    public override bool isHidde() => false;
    public override AvatarTitleType getAvtarTitleType() => AvatarTitleType.MAINPLAYER_TITLE;
    public override int getLayerId() => EngineConfig.myRoleLayerId;
    /// <summary>No rule hides the own player.</summary>
    public override bool getGlobalShieldState() => false;
    [LuaHidden] public override bool needAttachShadow() => false;
    [LuaHidden] public override string getPosErrorInfo() => PlayerTexts.YouStandOffTheMap;
    public Transform? getMainPlayerBodyTransform() => getBodyTransform();
    public void RegisterNetCmd() { }
    public void Remove() => Clear();
}
