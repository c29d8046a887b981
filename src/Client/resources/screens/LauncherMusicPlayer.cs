/*
 * Plays one looping clip on a node of its own, straight from a bundle in the first package. play
 * uses up a static flag, so one attempt is made in a run, and dispose takes down the node and the
 * bundle.
 */
namespace Client;

/// <summary>The launcher's music, from the delivered content: once in a run, until the login scene takes over.</summary>
public sealed class LauncherMusicPlayer
{
    const string MusicBundle = "assets@resources@audio@ogg@music@launcher.ab";

    static LauncherMusicPlayer? sInstance;
    static bool firstLogin = true;

    SceneObject? musicNode;
    BundleFile? assetBundle;

    public static LauncherMusicPlayer getInstance() => sInstance ??= new LauncherMusicPlayer();

    public void play(Transform? gameObjectIn)
    {
        if (!AppConst.useABModel || !firstLogin) return;
        // Cleared before the checks below, so a call that ends there without music counts as the
        // one attempt too.
        firstLogin = false;
        // An updated copy belongs to the game's own sounds.
        if (GameFileUtil.isFileExistInPersist(MusicBundle)) return;
        Util.Log("playermuisc_____________________________________");
        musicNode = new SceneObject("MuscPlayer");
        musicNode.Transform.SetParent(gameObjectIn, false);
        musicNode.AddComponent<SoundListener>();
        var source = musicNode.AddComponent<SoundSource>();
        if (!PackageFileDir.isFileInFirstPackage(MusicBundle)) return;
        assetBundle ??= BundleFile.Open(PackageFileDir.getStreamAssetFirstPackage(MusicBundle));
        // Covers both a bundle that didn't open and one without content; the first name in it is
        // taken as the clip.
        if (assetBundle is not { Names.Count: > 0 }) return;
        source.Clip = assetBundle.Load<SoundClip>(assetBundle.Names[0]);
        source.Loop = true;
        source.Volume = SettingDataBase.EarlyMusic();
        source.Play();
    }

    public void dispose()
    {
        // Without a node there is nothing to take down, so a call before play or a second call
        // does no harm.
        if (!musicNode.Alive()) return;
        Objects.Destroy(musicNode);
        musicNode = null;
        // Closed after the node is destroyed, since the source on it plays a clip from this
        // bundle.
        assetBundle?.Close(true);
        assetBundle = null;
        Util.Log("endplayermuisc_____________________________________");
    }
}
