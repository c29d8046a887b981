/*
 * Names the events for package loading, replenishing, downloads and the scene loading window. Use
 * the constants and not typed text, because several values differ from their constant's name.
 */
namespace Client;

public static class LoadEvent
{
    public const string SUBPACKAGE_LOADED = "SubPackageLoaded";
    public const string ABLoadEvent = "ABLoadEvent";
}

public static class ReplenishEvent
{
    public const string REPLENISH_COMPLETE = "REPLENISH_COMPLETE";
    public const string REPLENISH_FAIL = "REPLENISH_FAIL";
}

public static partial class GameEvent
{
    public const string GetCDNPath = "GetCDNPath";
    public const string ANDROID_COPY_EVENT = "AndroidCopyEvent";
    public const string ALL_DOWNLOADED = "AllDownLoaded";
}

public static partial class UIEvent
{
    /// <summary>
    /// The value is spelled "Statr", and a listener that writes the text out must spell it the same
    /// way.
    /// </summary>
    public const string SCENE_LOADINGUISTATRT = "SceneLoadingUIStatr";
    public const string SCENE_LOADINGUIFINISH = "SceneLoadingUIFinish";
}
