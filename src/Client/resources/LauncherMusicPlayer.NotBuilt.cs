/*
 * A singleton made on first use, whose play takes a nullable transform and returns without effect.
 */
namespace Client;

public partial class LauncherMusicPlayer
{
    static LauncherMusicPlayer? instance;

    public static LauncherMusicPlayer getInstance() => instance ??= new LauncherMusicPlayer();
    [NotBuilt] public void play(Transform? gameObjectIn) { }
    [NotBuilt] public void dispose() { }
}
