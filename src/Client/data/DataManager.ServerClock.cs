namespace Client;

// The server's clock: a fixed offset from the device's, learned at each time sync.
public sealed partial class DataManager
{
    public ServerDateInfo serverDateInfo = new();
    public ServerDateInfo serverDateInfoLast = new();
    /// <summary>Hours; 9999 before the first time sync.</summary>
    public long serverTimeZone = 9999;
    public TimeSpan timeOffset;

    /// <summary>The server's wall clock, which counts from <see cref="zeroTime"/>.</summary>
    public DateTime serverDateTime => GameTime.LocalNow + timeOffset;

    public bool isMerageServer() => serverDateInfo.mergeServerTime > zeroTime;
    public bool isMultiMerageServer() => serverDateInfoLast.mergeServerTime > zeroTime;
}
