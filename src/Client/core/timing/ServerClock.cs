namespace Client;

/// <summary>When the player's server opened, when its continent did, and the last merge.</summary>
[LuaVisible]
public sealed class ServerDateInfo
{
    public DateTime openServerTime;
    public DateTime landOpenServerTime;
    public DateTime mergeServerTime;
}

/// <summary>The server's clock: a fixed offset from the device's, learned at each time sync. It reads as the wall clock of UTC+8.</summary>
sealed class ServerClock
{
    public const long ZoneUnknown = 9999;

    /// <summary>Where the server's wall clock starts to count.</summary>
    public static readonly DateTime Start = new(1970, 1, 1, 8, 0, 0, DateTimeKind.Unspecified);

    static ServerClock? current;

    public static ServerClock Current => current ??= new();

    public ServerDateInfo Dates = new();
    /// <summary>Hours east of Greenwich, once the first time sync has come.</summary>
    public long Zone { get; set; } = ZoneUnknown;
    public TimeSpan Offset { get; set; }

    public DateTime Now => GameTime.LocalNow + Offset;
    public bool Synced => Zone != ZoneUnknown || Offset != TimeSpan.Zero;
}
