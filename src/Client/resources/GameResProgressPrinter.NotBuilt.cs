/*
 * Carries the progress callback given at construction, in a public field that can be replaced
 * later.
 */
namespace Client;

public delegate void OnGameResProgress(float progress);

public partial class GameResProgressPrinter(OnGameResProgress onGameProgress)
{
    [NotBuilt] public OnGameResProgress progressNotifyer = onGameProgress;
    [NotBuilt] public string debugstring = "";

    [NotBuilt] public void init() { }
    [NotBuilt] public float getProgress() => 0;
}
