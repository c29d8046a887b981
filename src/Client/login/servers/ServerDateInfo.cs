namespace Client;

/// <summary>When the player's server opened, when its continent did, and the last merge.</summary>
public sealed class ServerDateInfo
{
    public DateTime openServerTime;
    public DateTime landOpenServerTime;
    public DateTime mergeServerTime;
}
