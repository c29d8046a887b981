/*
 * Plays the built world against the test server while chosen files are withheld, and checks that
 * the player is asked, may go elsewhere, and arrives once the files come. Server.Run steers both
 * the web answers and the game, and Until advances the game until a condition holds. The later
 * tests repeat maps, windows and logins and compare what the resource cache or the script state
 * still holds. LogIn and LogOut carry assertions of their own, since they fail when the town or
 * the login window doesn't appear.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The released practice world in play: what is missing at first, and what is given back.</summary>
public class PlayedContentTests(BuiltContent content) : EnteringTest(content)
{
    void Play()
    {
        LaunchFromBundles();
        LogIn();
    }

    [Fact]
    public void A_journey_to_a_place_that_is_missing_begins_when_its_files_are_there()
    {
        // Set before the launch, because the rest of the content is downloaded in play and the
        // file could otherwise be there before the journey starts.
        Server.Run("web /content/ring_other.ab stall 0");
        Play();
        Server.Run($"map {Ring}");
        Until(() => Shows(Window(UINameDict.LoadMapHint), "card"), "the player is asked");
        Server.Run("web * ok");
        var hint = Window(UINameDict.LoadMapHint);
        Click(hint, "card/load");
        // One button pauses and resumes: the first click stops the download, the second starts it
        // again.
        Click(hint, "progress/pause");
        Assert.False(DataManager.getInstance().isDownloading);
        Click(hint, "progress/pause");
        Assert.True(DataManager.getInstance().isDownloading);
        // After ten seconds without a byte the file is asked for anew.
        Until(() => GameMain.getInstance().currMapVo?.mapId == Ring, speed: 10);
        Assert.False(Shows(hint, "progress"));
        UntilThere(Ring);
    }

    [Fact]
    public void The_way_out_of_a_place_stays_free_while_another_one_loads()
    {
        const uint tower = 106, bay = 104;
        // The answer stays withheld to the end of this test, so the ring is still loading during
        // both other journeys.
        Server.Run("web /content/ring_other.ab stall 0");
        Play();
        Server.Run($"map {Ring}");
        Until(() => Shows(Window(UINameDict.LoadMapHint), "card"), "the player is asked");
        Click(Window(UINameDict.LoadMapHint), "card/load");
        foreach (uint map in (uint[])[tower, bay])
        {
            Server.Run($"map {map}");
            UntilThere(map);
            // A short film leads into the tower.
            Until(() => !World.getInstance().isPlayMovie, "the story of the place is over");
            Steps(20);
            // The progress display must survive the map change, and the next line checks that it
            // covers no other part of the screen.
            Assert.True(Shows(Window(UINameDict.LoadMapHint), "progress"));
            Assert.DoesNotContain(HudPlaces.Overlaps(), pair => pair.Contains("progress"));
        }
    }

    /// <summary>
    /// Answering "later" or not at all makes no difference: the duel waits for the file and then
    /// starts by itself.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void A_duel_begins_when_the_ring_is_there_whatever_the_player_answers(bool answers)
    {
        Server.Run("web /content/ring_other.ab stall 0");
        Play();
        Click(Window("HeadUI"), "arena");
        Until(() => Shows(Window("Arena/Ladder"), "row4/fight"), "the ladder shows");
        Click(Window("Arena/Ladder"), "row4/fight");
        var hint = Window(UINameDict.LoadMapHint);
        Until(() => Shows(hint, "card"), "the player is asked");
        if (answers) Click(hint, "card/later");
        Steps(5);
        // While the ring is missing the player must be neither counted as in the arena nor kept
        // from moving.
        Assert.Equal((false, false), (ArenaPkManager.IsInArenaScene, MainPlayer.IsMoveDisabled()));
        Server.Run("web * ok");
        Until(() => ArenaPkManager.getInstance().getArenaRoleAICom(true) != null, "they fight", speed: 10);
        Assert.False(Shows(hint, "card"));
    }

    [Fact]
    public void Whoever_left_the_game_where_files_are_missing_now_comes_back_in_the_town()
    {
        Play();
        // The ring belongs to what is loaded later, so the first visit needs the second package
        // complete.
        Until(() => SubPackageManager.getInstance().isPackageDownloaded(2), "the rest arrives");
        Server.Run($"map {Ring}");
        UntilThere(Ring);
        Server.Run("web /content/ring_other.ab stall 0");
        // Without its checksum entry the file counts as missing, and the stalled answer keeps it
        // from coming back before the next login.
        DownloadManager.getInstance().clearClientCrcFileItem("ring_other.ab");
        LogOut();
        // This is the check itself: LogIn waits for the town, although the player was last in the
        // ring.
        LogIn();
    }

    [Fact]
    public void All_that_is_missing_on_the_device_comes_once_its_package_was_loaded()
    {
        Play();
        Until(() => SubPackageManager.getInstance().isPackageDownloaded(2), "the rest arrives");
        Steps(5);
        // Otherwise the package could arrive unasked, and the refusal to open the window would not
        // be seen.
        AppConst.autoDownload = false;
        // As if the first package had never come.
        ResDownloader.getInstance().testdownload(1, false);
        ResDownloader.getInstance().init();
        Server.Run("spawn 2002 3");
        // The query is lazy and looks at the current monsters each time it is counted, so it can
        // be written before the wolves have come.
        var wolves = SceneNpcManager.getInstance().monsterObjDict.Values.Where(npc => npc.npcData?.baseId == 2002);
        Until(() => wolves.Count() == 3, "three wolves come");
        UIManager.getInstance().Show("Notes");
        Steps(5);
        // With its package missing the window doesn't open; the hint offers the download instead.
        Assert.False(UIManager.getInstance().IsShow("Notes"));
        Click(Window(UINameDict.LoadMapHint), "card/load");
        Until(() => SubPackageManager.getInstance().isPackageDownloaded(1), "the package arrives");
        UIManager.getInstance().Show("Notes");
        Until(() => UIManager.getInstance().IsShow("Notes"), "the window opens");
        Until(() => wolves.All(wolf => wolf.isModCreated()), "every wolf gets its body");
    }

    /// <summary>Who is held how often in the login, once all that was let go is gone: on a map, people come and go.</summary>
    string References()
    {
        var cache = GameResManager.getInstance();
        // A bundle that is still loading is held for that time only and would make two results
        // differ by chance.
        Until(() => cache.getAllAbs().All(name => !cache.Find(name)!.isLoadingOrHasItemLoading()), "what still loads arrives");
        // The last sounds end.
        Steps(100, 0.1f);
        // Pooled objects keep their bundles in use, so the pool is emptied before the cache is
        // cleared.
        GamePoolManager.getInstance().ClearGameObjectPool();
        for (var i = 0; i < 4; i++) cache.clearGCImmediate();
        // Sorted by ordinal, so that equal holdings give equal text whatever the order of loading.
        return string.Join("\n", cache.getAllAbs().Order(StringComparer.Ordinal).Select(name => $"{cache.Find(name)!.getCount()} {name}"));
    }

    /// <summary>
    /// One login with two maps and four windows, ending at the login again, so that References
    /// compares like with like.
    /// </summary>
    void Round()
    {
        LogIn();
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
        // The ring around a target is made once, and who comes near enough to be selected is a matter of chance.
        Until(SelectSomebody, "somebody is selected");
        LogOut();
    }

    /// <summary>
    /// Used as a condition but with an effect: each call tries to select the first monster that has
    /// its body, and the answer is whether a selection exists.
    /// </summary>
    static bool SelectSomebody()
    {
        World.getInstance().setSelectAvatar(SceneNpcManager.getInstance().monsterObjDict.Values.FirstOrDefault(npc => npc.isModCreated()), false);
        return World.getInstance().curSelAvatar != null;
    }

    void LogIn()
    {
        Enter("go");
        UntilThere(Town);
    }

    void LogOut()
    {
        MessageEventsMgr.getInstance().ReturnToLoginSafe();
        Until(() => UIManager.getInstance().IsShow(UINameDict.LoginUI) && Shows(Login, "enterGame/onClick"), "the login window opens again", 60);
    }

    [Fact]
    public void Maps_windows_and_logins_give_back_what_they_held()
    {
        LaunchFromBundles();
        // What is made once and stays is there after the first round.
        Round();
        var before = References();
        Round();
        Round();
        // Two further rounds must add nothing. Comparing the text shows in a failure which bundle
        // is held too often.
        Assert.Equal(before, References());
    }

    /// <summary>
    /// Repeats a server command, in one case with a window opened and closed, and counts the
    /// objects that the script state still refers to.
    /// </summary>
    [Theory]
    [InlineData("drop 1001", null)]
    [InlineData("where", "compose/ComposeUI")]
    public void Scripts_that_listen_to_what_is_gone_let_it_go(string line, string? window)
    {
        const int rounds = 10;
        Launch();
        LogIn();
        // Two rounds first, so that what is made once is not taken for growth.
        Round(2);
        int before = Held();
        Round(rounds);
        // Growth of up to 9 over 10 rounds passes; one object left behind per round makes 10 and
        // fails.
        Assert.InRange(Held() - before, int.MinValue, rounds - 1);

        void Round(int count)
        {
            for (int i = 0; i < count; i++)
            {
                Server.Run(line);
                if (window != null) UIManager.getInstance().Show(window);
                Steps(150);
                if (window != null) UIManager.getInstance().Close(window);
            }
        }

        // Counts only after both collectors have run, because an object can be held from the
        // program's side and from the script's.
        int Held()
        {
            var scripts = GameLuaClient.GetMainLuaState()!;
            // Each side lets go of what the other has let go before.
            for (int i = 0; i < 5; i++)
            {
                GC.Collect();
                GC.WaitForPendingFinalizers();
                Steps(1);
                // Two collections in a row: the first may only run finalizers, and the memory of
                // such objects is freed by the next.
                scripts.DoText("collectgarbage() collectgarbage() return Color(1, 1, 1, 1), MapPropVo()", "letting go");
            }
            return scripts.ObjectCount;
        }
    }
}
