namespace Client;

/// <summary>
/// What the game hall has agreed with the game: its id there, the keys that prove it, and where the hall's services are. Comes with the
/// deployment, built into the program. None of it reaches a log.
/// </summary>
public sealed class HallSettings
{
    public sealed class Services
    {
        /// <summary>Each with scheme and host, without a path.</summary>
        public string api = "", report = "";
        public string reportKey = "";
    }

    public uint appId;
    public string appKey = "";
    public Services live = new(), test = new();

    [System.Text.Json.Serialization.JsonIgnore] public Services Current => MsgHandler.ISTEST ? test : live;

    /// <summary>Empty settings, with which the hall refuses everything, where the deployment brought none.</summary>
    public static HallSettings Load()
    {
        if (BuiltIn.Load<string>("MyBuildIn/Config/hall") is { } text)
        {
            try
            {
                return JCode.Decode<HallSettings>(text);
            }
            catch (System.Text.Json.JsonException)
            {
                // The error may quote the text, and with it a key.
            }
        }
        EngineLog.Error("The settings of the game hall are missing or damaged.");
        return new();
    }
}
