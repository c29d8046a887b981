namespace Client;

/// <summary>Saves the picture after some seconds and ends the program.</summary>
public sealed class SnapshotTaker : Component
{
    string file = "";

    public void Take(string path, float seconds)
    {
        file = path;
        Objects.Stay(Owner);
        CallLater(nameof(Save), seconds);
    }

    void Save()
    {
        Runtime.Current.Snapshot(file);
        App.Quit(QuitReason.Decided);
    }
}
