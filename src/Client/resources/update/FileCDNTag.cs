namespace Client;

/// <summary>Tags that keep a cache in front of the content server from answering with old files.</summary>
public static class FileCDNTag
{
    /// <summary>Seconds since 1970 on the device's wall clock.</summary>
    public static long getCurTimeStamp() => (long)Math.Round((GameTime.LocalNow - new DateTime(1970, 1, 1)).TotalSeconds);

    /// <summary>The same, cut to the whole minute.</summary>
    public static string getAppVersionTag() => (getCurTimeStamp() / 60 * 60).ToString();
}
