namespace Engine;

public static class App
{
    public static int TargetFrameRate { get; set; } = 45;
    public static bool Focused => true;
    /// <summary>Overrides what the window says; null ends that.</summary>
    public static bool? ForcedFocus { get; set; }
    /// <summary>True while the window is minimised.</summary>
    public static bool Paused => false;
    public static bool Quitting => false;
    public static IReadOnlyList<string> Arguments => [];
    public static bool Headless => true;

    /// <summary>Asks every component; each may refuse. Otherwise the program ends after this frame.</summary>
    public static void Quit() { }
    /// <summary>Starts the program again with its options, after everything has closed.</summary>
    public static void Restart() { }
    /// <summary>Minimises and restores without a window: tells every component and changes <see cref="Paused"/>.</summary>
    public static void SetPaused(bool paused) { }
    /// <summary>A report of a platform service for the methods of that name on an object. Main thread; see <see cref="MainThread"/>.</summary>
    public static void Inbox(string objectName, string method, string text) { }
}
