using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The released practice world in play: what is missing at first, and what is given back.</summary>
public class PlayedContentTests(BuiltContent content) : EnteringTest(content)
{
    void Play()
    {
        LaunchFromBundles();
        Enter("go");
        UntilThere(Town);
    }

    [Fact]
    public void A_journey_to_a_place_that_is_missing_begins_when_its_files_are_there()
    {
        Server.Run("web /content/ring_other.ab stall 0");
        Play();
        Server.Run($"map {Ring}");
        Until(() => Shows(Window(UINameDict.LoadMapHint), "card"), "the player is asked");
        Server.Run("web * ok");
        Click(Window(UINameDict.LoadMapHint), "card/load");
        // After ten seconds without a byte the file is asked for anew.
        Steps(110, 0.1f);
        UntilThere(Ring);
    }

    [Fact]
    public void Whoever_left_the_game_where_files_are_missing_now_comes_back_in_the_town()
    {
        Play();
        Until(() => SubPackageManager.getInstance().isPackageDownloaded(2), "the rest arrives");
        Server.Run($"map {Ring}");
        UntilThere(Ring);
        Server.Run("web /content/ring_other.ab stall 0");
        DownloadManager.getInstance().clearClientCrcFileItem("ring_other.ab");
        LogInAgain();
    }

    [Fact]
    public void A_window_that_is_missing_on_the_device_opens_once_its_package_was_loaded()
    {
        Play();
        Until(() => SubPackageManager.getInstance().isPackageDownloaded(2), "the rest arrives");
        Steps(5);
        AppConst.autoDownload = false;
        // As if the first package had never come.
        ResDownloader.getInstance().testdownload(1, false);
        ResDownloader.getInstance().init();
        UIManager.getInstance().Show("Notes");
        Steps(5);
        Assert.False(UIManager.getInstance().IsShow("Notes"));
        Click(Window(UINameDict.LoadMapHint), "card/load");
        Until(() => SubPackageManager.getInstance().isPackageDownloaded(1), "the package arrives");
        UIManager.getInstance().Show("Notes");
        Until(() => UIManager.getInstance().IsShow("Notes"), "the window opens");
    }

    /// <summary>Who is held how often, once all that was let go is gone.</summary>
    static string References()
    {
        GamePoolManager.getInstance().ClearGameObjectPool();
        var cache = GameResManager.getInstance();
        for (var i = 0; i < 4; i++) cache.clearGCImmediate();
        return string.Join("\n", cache.getAllAbs().Order(StringComparer.Ordinal).Select(name => $"{cache.Find(name)!.getCount()} {name}"));
    }

    void Round()
    {
        foreach (var map in (uint[])[Field, Town])
        {
            Server.Run($"map {map}");
            UntilThere(map);
            foreach (var window in (string[])["Notes", "ReConnect", "Relive", "GMInput"])
            {
                UIManager.getInstance().Show(window);
                Until(() => UIManager.getInstance().IsShow(window), window + " opens");
                UIManager.getInstance().Close(window);
            }
        }
        LogInAgain();
    }

    void LogInAgain()
    {
        MessageEventsMgr.getInstance().ReturnToLoginSafe();
        Until(() => UIManager.getInstance().IsShow(UINameDict.LoginUI) && Shows(Login, "enterGame/onClick"), "the login window opens again", 60);
        Enter("go");
        UntilThere(Town);
    }

    [Fact]
    public void Maps_windows_and_logins_give_back_what_they_held()
    {
        Play();
        // What is made once and stays is there after the first round.
        Round();
        Steps(30, 0.1f);
        var before = References();
        Round();
        Round();
        var now = "";
        // People come and go, but a reference too many stays.
        for (var tries = 0; tries < 40 && now != before; tries++)
        {
            Steps(20, 0.1f);
            now = References();
        }
        Assert.Equal(before, now);
    }
}
