namespace Engine;

/// <summary>Why the program ends.</summary>
public enum QuitReason
{
    /// <summary>The player closes the window or chooses to go, which may not be possible everywhere.</summary>
    Wished,
    /// <summary>The program can't go on, or has done its work: nothing refuses that.</summary>
    Decided,
    /// <summary>Nor the new start of itself.</summary>
    Restart,
}

sealed class AppState
{
    public int TargetFrameRate = 45;
    public bool? ForcedFocus;
    public bool Paused, Quitting;
    public QuitReason QuitReason;
    public bool WindowHidden;
}

public static class App
{
    static AppState State => Runtime.Current.App;

    public static int TargetFrameRate { get => State.TargetFrameRate; set => State.TargetFrameRate = Math.Clamp(value, 1, 1000); }
    public static bool Focused => State.ForcedFocus ?? Runtime.Current.Window?.Focused ?? true;
    /// <summary>Overrides what the window says; null ends that.</summary>
    public static bool? ForcedFocus { get => State.ForcedFocus; set => State.ForcedFocus = value; }
    /// <summary>True while the window is minimised or hidden.</summary>
    public static bool Paused => State.Paused;
    /// <summary>The program ends after this frame, or is ending.</summary>
    public static bool Quitting => State.Quitting;
    /// <summary>The strongest one for which it was asked to end.</summary>
    public static QuitReason QuitReason => State.QuitReason;
    public static IReadOnlyList<string> Arguments => Runtime.Current.Options.Arguments;
    public static bool Headless => Runtime.Current.Options.Window == null;

    /// <summary>A hidden window is on no task bar either; one that is shown again also comes back from being minimised.</summary>
    public static bool WindowShown
    {
        get => !State.WindowHidden;
        set
        {
            State.WindowHidden = !value;
            Runtime.Current.Window?.Show(value);
        }
    }

    /// <summary>Brings the window before those of other programs, as far as the system allows it.</summary>
    public static void RaiseWindow() => Runtime.Current.Window?.Raise();

    /// <summary>Whether the window's frame offers to close it. Only Windows can do without.</summary>
    public static void OfferClose(bool offered) => Runtime.Current.Window?.OfferClose(offered);

    /// <summary>Asks every component; each may refuse a mere wish. Otherwise the program ends after this frame.</summary>
    public static void Quit(QuitReason reason = QuitReason.Wished)
    {
        if (State.QuitReason < reason) State.QuitReason = reason;
        if (State.Quitting) return;
        var agreed = true;
        foreach (var c in Listeners(Callbacks.QuitAsked)) agreed &= Runtime.Current.Call(c, Callbacks.QuitAsked);
        State.Quitting = agreed || reason != QuitReason.Wished;
    }

    /// <summary>Starts the program again with its options, after everything has closed.</summary>
    public static void Restart() => Quit(QuitReason.Restart);

    /// <summary>Follows minimise and restore; tells every component. Also for programs without a window.</summary>
    public static void SetPaused(bool paused)
    {
        if (State.Paused == paused) return;
        State.Paused = paused;
        foreach (var c in Listeners(Callbacks.Paused)) Runtime.Current.Call(c, Callbacks.Paused, flag: paused);
    }

    static List<Component> Listeners(Callbacks callback)
    {
        var found = new List<Component>();
        for (var o = Runtime.Current.World.Oldest; o is not null; o = o.Younger)
            foreach (var c in o.Components)
                if (c.Created && !c.Gone && (c.Class.Overridden & callback) != 0) found.Add(c);
        return found;
    }

    /// <summary>A report of a platform service: calls the methods of that name on an object. From any thread that the main one started.</summary>
    public static void Inbox(string objectName, string method, string text)
    {
        if (Runtime.Exists) Deliver();
        else if (MainThread.Nearest is { } main) main.Post(Deliver);
        else EngineLog.Error($"A report for \"{objectName}\" found no running program: {method}");

        void Deliver()
        {
            if (SceneObject.Find(objectName) is { } found) found.Tell(method, text, true);
            else EngineLog.Error($"A report for \"{objectName}\" found no such object: {method}");
        }
    }
}
