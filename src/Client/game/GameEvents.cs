/*
 * Keeps event names as constants, so that senders and listeners share one spelling. The value is
 * what counts, and it may differ from the constant's name.
 */
namespace Client;

public static partial class GameEvent
{
    public const string MESSAGE_RESPOND = "MessageRespond";
    public const string GLIDEX_START = "GlidexStart";
    public const string GLIDEX_PLAY = "GlidexPlay";
    public const string GLIDEX_UPDATE = "GlidexUpdate";
    public const string GLIDEX_STEP = "GlidexStep";
    public const string GLIDEX_COMPLETE = "GlidexComplete";
    public const string SEND_GATHER = "SendGather";
    /// <summary>
    /// The value ends in "TimeOut", unlike the name; a literal elsewhere must match the value.
    /// </summary>
    public const string GAME_RUN_BACKGROUND_OUTTIME = "GameRunBackgroundTimeOut";
    public const string EnterLowConsumptionState = "EnterLowConsumptionState";
    public const string LowConsumptionStateChange = "LowConsumptionStateChange";
    public const string GameClick = "GameClick";
    public const string FatigueChange = "FatigueChange";
    public const string MOVIEPLAY = "MoviePlayer";
}
