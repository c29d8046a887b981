/*
 * Take keeps the object alive and schedules Save, which writes the picture and quits. A failed
 * picture is logged and sets exit code 1, but the program ends all the same.
 */
namespace Client;

/// <summary>Saves the picture after some seconds and ends the program.</summary>
public sealed class SnapshotTaker : Component
{
    string file = "";

    public void Take(string path, float seconds)
    {
        file = path;
        // The first scene may give way to another during the wait.
        Objects.Stay(Owner);
        CallLater(nameof(Save), seconds);
    }

    void Save()
    {
        if (!Saved(file)) Environment.ExitCode = 1;
        App.Quit(QuitReason.Decided);
    }

    internal static bool Saved(string file)
    {
        try
        {
            Runtime.Current.Snapshot(file);
            return true;
        }
        catch (Exception e)
        {
            EngineLog.Error($"The picture can't be saved: {e.Message}");
            return false;
        }
    }
}
