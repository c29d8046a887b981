/*
 * Runs the update against a practice server that can be told to fail, stall or answer nonsense,
 * and checks which files end up on the device and which were asked for. A typical test offers
 * files, publishes them as the delivery, as the server's release or as both, starts the check and
 * waits for its end or for a message in the box. A restart is played by destroying the node and
 * beginning again on a new one while the persistent folder stays. The last tests cover notices
 * during play and activity scripts, which have components of their own.
 */
using System.Text;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>
/// Classes of one xUnit collection do not run at the same time, which these tests need because they
/// change the same singletons and static settings.
/// </summary>
[Collection("Game")]
public class UpdateTests : ReleaseTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_first_launch_unpacks_the_delivery_and_fetches_what_has_changed_since(bool throughHost)
    {
        AppConst.copyfromandroid = throughHost;
        // Hears what the host reports.
        if (throughHost) AppConst.initGameManagerNode();
        Offer("a.ab", "one");
        Offer("sub/b.ab", "two");
        // The delivery holds a.ab and the first sub/b.ab. Both stay in the release, so the
        // server's list below has four names: a.ab unchanged, sub/b.ab changed, c.ab new, and
        // far.ab for package 2 and level 30.
        Publish("streaming/Android/firstPackage");
        Offer("sub/b.ab", "two, better");
        Offer("c.ab", "new");
        Offer("far.ab", "later", package: 2, level: 30);
        Publish();
        Check();
        UntilEnd();
        Assert.Equal(("one", "two, better", "new", null), (Local("a.ab"), Local("sub/b.ab"), Local("c.ab"), Local("far.ab")));
        // The unchanged a.ab comes from the delivery without a request. The far file is not
        // fetched either; it waits in downloadFileList, and the progress therefore ends at 2 of 2.
        Assert.Equal(["c.ab", "sub/b.ab"], Fetched());
        Assert.Equal(["far.ab"], DataManager.getInstance().downloadFileList);
        Assert.Contains((true, 2, 2), Heard.Progress);
        Assert.Equal(("7", CheckUpdateSubState.CheckUpdate_UpdateResEnd), (AppConst.resourceVersion, GameStateMgr.getInstance().checkUpdateState));
        Assert.Empty(Complaints);

        // The next check finds everything in place.
        Heard.Ended = false;
        Node.GetComponent<CheckFirstPackageCopy>()!.begin();
        UntilEnd();
        Assert.Empty(Fetched());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Without_a_delivery_everything_is_downloaded(bool showsReading)
    {
        // Nothing is published under streaming here, so whichever value the flag has, the one file
        // must come from the server.
        AppConst.useBigFirstPackage = showsReading;
        Offer("a.ab", "one");
        Publish();
        Check();
        UntilEnd();
        Assert.Equal("one", Local("a.ab"));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Without_a_server_each_start_finds_what_was_delivered()
    {
        AppConst.singlePlayer = true;
        Offer("a.ab", "one");
        Publish("streaming/Android/firstPackage");
        // The second round begins on the same component and finds the persistent folder as the
        // first one left it. The web folder has no release at all, so an end can only come from
        // the delivery.
        for (var start = 0; start < 2; start++)
        {
            Heard.Ended = false;
            Node.GetOrAdd<CheckFirstPackageCopy>().begin();
            UntilEnd();
            Assert.True(SubPackageManager.getInstance().isPackageDownloaded(1));
        }
        Assert.Empty(Complaints);
    }

    [Theory]
    [InlineData("404")]
    [InlineData("500")]
    [InlineData("wrong")]
    [InlineData("empty")]
    [InlineData("endless")]
    public void A_useless_answer_is_never_taken_for_a_file(string fault)
    {
        Offer("a.ab", "one");
        Publish("streaming/Android/firstPackage");
        Offer("a.ab", "two");
        Offer("b.ab", "new");
        Publish();
        Server.Run($"web /content/a.ab {fault}");
        Check();
        UntilEnd();
        Assert.Equal(("one", "new"), (Local("a.ab"), Local("b.ab")));
        // Three requests for a.ab: the update asks three times before it gives up and goes on,
        // while b.ab needs one.
        Assert.Equal(["a.ab", "a.ab", "a.ab", "b.ab"], Fetched());
        // The old copy serves meanwhile.
        Assert.True(SubPackageManager.getInstance().isPackageDownloaded(1));

        Server.Run("web * ok");
        Heard.Ended = false;
        // The launch ended with the old a.ab in place, and that must not be recorded as the new
        // one. This check shows it: a.ab is asked for again, b.ab is not.
        Node.GetComponent<CheckFirstPackageCopy>()!.begin();
        UntilEnd();
        Assert.Equal("two", Local("a.ab"));
        Assert.Equal(["a.ab"], Fetched());
    }

    /// <summary>
    /// The counterpart to the test above: with no delivery there is no old copy to fall back on, so
    /// the failure stops the launch with a message naming the file.
    /// </summary>
    [Fact]
    public void Without_any_copy_of_a_file_the_launch_stops()
    {
        Offer("a.ab", "one");
        Publish();
        Server.Run("web /content/a.ab 500");
        Check();
        Until(() => Says("a.ab"));
        Assert.False(Heard.Ended);
    }

    [Theory]
    [InlineData("wexoVersion.ver", "404")]
    [InlineData("wexoVersion.ver", "500")]
    [InlineData("wexoVersion.ver", "empty")]
    [InlineData("wexoVersion.ver", "wrong")]
    [InlineData("wexoVersion.ver", "endless")]
    [InlineData("wexoZppVersion.txt", "500")]
    [InlineData("wexoZppVersion.txt", "empty")]
    public void Without_a_version_the_launch_says_so(string file, string fault)
    {
        Offer("a.ab", "one");
        Publish();
        Server.Run($"web /content/{file} {fault}");
        Check();
        Until(() => Says(LaunchStop.NoVersionFile));
        Assert.False(Heard.Ended);
        // Fetched leaves the version files out, so an empty result means that no content file was
        // asked for before the launch stopped.
        Assert.Empty(Fetched());
    }

    /// <summary>
    /// The cases climb with either kind of slash, start at a root or a drive, or go down before
    /// they climb: a/../../out.ab enters a, returns to the content folder and then leaves it. Such
    /// a name is complained about and skipped, and the rest of the release still arrives.
    /// </summary>
    [Theory]
    [InlineData("../out.ab")]
    [InlineData("..\\out.ab")]
    [InlineData("/tmp/out.ab")]
    [InlineData("C:\\out.ab")]
    [InlineData("a/../../out.ab")]
    public void No_name_leads_out_of_the_content(string name)
    {
        Offer(name, "evil");
        Offer("a.ab", "one");
        Publish();
        Check();
        UntilEnd();
        Assert.Equal(["a.ab"], Fetched());
        Assert.Contains(Complaints, line => line.Text.Contains(name));
    }

    [Fact]
    public void A_damaged_delivery_is_mended_by_the_update()
    {
        Offer("a.ab", "one");
        Offer("b.ab", "two");
        Offer("../out.ab", "evil");
        Publish("streaming/Android/firstPackage");
        Publish();
        // The delivery's list still holds the checksum and the length of "two", so the one byte
        // written here no longer matches and b.ab has to come from the server.
        Write("streaming/Android/firstPackage/b.ab", "t");
        Check();
        UntilEnd();
        Assert.Equal(("one", "two"), (Local("a.ab"), Local("b.ab")));
        Assert.Equal(["b.ab"], Fetched());
        // The persistent folder lies directly in Folder, so ../out.ab would have landed here.
        Assert.False(File.Exists(Path.Combine(Folder, "out.ab")));
    }

    [Fact]
    public void A_half_written_version_file_brings_the_delivery_back()
    {
        Offer("a.ab", "one");
        Offer("b.ab", "two");
        Publish("streaming/Android/firstPackage");
        Publish();
        // Twenty bytes end inside the first record: eight for the head, five for the name a.ab
        // with its length, one for the length of the checksum and six of its characters.
        Write("persistent/wexoVersion.ver", File.ReadAllBytes(Path.Combine(Folder, "web/content/wexoVersion.ver"))[..20]);
        var states = GameStateMgr.getInstance();
        // The constructor has already set STATE_CHECK_UPDATE; starting from STATE_NONE lets
        // ShowScene enter it as a launch would. No listener is involved, so the end is read from
        // checkUpdateState.
        states.m_gameCurState = GameSceneState.STATE_NONE;
        states.init();
        states.ShowScene(GameSceneState.STATE_CHECK_UPDATE);
        Until(() => Local("b.ab") == "two" && states.checkUpdateState == CheckUpdateSubState.CheckUpdate_UpdateResEnd);
        Assert.Empty(Fetched());
    }

    [Fact]
    public void A_stop_in_the_middle_costs_only_what_was_on_its_way()
    {
        for (var i = 0; i < 6; i++) Offer($"{i}.ab", $"file {i}");
        Offer("big.ab", new byte[300_000]);
        Publish();
        Server.Run("web /content/big.ab stall 1000");
        Check();
        // The server may hear of the large file after it has answered for all the others.
        var fetched = 0;
        // Each call of Fetched returns just what is new, so the counts are added up. The wait ends
        // when all seven files have been asked for and six are finished, which leaves big.ab
        // hanging.
        Until(() => (fetched += Fetched().Length) == 7 && Heard.Progress.Contains((true, 6, 7)));
        Objects.Destroy(Node);
        Steps(1);

        // As a new start finds it.
        DownloadManager.getInstance().resetClientVersionFile();
        // Reloading the record above makes the new start judge by what was saved on disk. The six
        // finished files must be in it, or they would be fetched again.
        Server.Run("web * ok");
        var again = new SceneObject("again");
        var heard = again.AddComponent<Listener>();
        again.AddComponent<CheckFirstPackageCopy>().begin();
        Until(() => heard.Ended);
        Assert.Equal(["big.ab"], Fetched());
    }

    [Fact]
    public void What_a_killed_program_left_half_written_goes_at_the_next_start()
    {
        Write("persistent/sub/a.ab.3f2a.part", "on");
        Write("persistent/sub/b.ab.3f2b.part", "tw");
        // Only the age differs between the two leftovers: this one is a day old and is removed,
        // the other was written just now and stays.
        File.SetLastWriteTimeUtc(Storage.PathOf(StorageRoot.Persistent, "sub/a.ab.3f2a.part"), DateTime.UtcNow.AddDays(-1));
        Offer("sub/a.ab", "one");
        Publish();
        Check();
        UntilEnd();
        // The younger one may still be written.
        Assert.Equal(["sub/a.ab", "sub/b.ab.3f2b.part"], Storage.List(StorageRoot.Persistent, "sub"));
    }

    [Fact]
    public void A_release_taken_back_after_a_crash_brings_the_old_files_back()
    {
        Offer("a.ab", "good");
        Offer("b.ab", "good");
        Publish();
        Check();
        UntilEnd();
        Offer("a.ab", "bad");
        Offer("b.ab", "bad");
        Publish();
        Server.Run("web /content/b.ab stall 0");
        Node.GetComponent<CheckFirstPackageCopy>()!.begin();
        // Stops at the dangerous moment: a.ab is already the bad one while b.ab is still hanging,
        // so the update never finished.
        Until(() => Local("a.ab") == "bad");
        Fetched();

        // The program ends without a chance to write anything.
        var version = Storage.ReadBytes(StorageRoot.Persistent, GameVersionFile.VERSION_FILE)!;
        Objects.Destroy(Node);
        Steps(1);
        Write("persistent/wexoVersion.ver", version);
        Offer("a.ab", "good");
        Offer("b.ab", "good");
        Publish();
        Server.Run("web * ok");
        var again = new SceneObject("again");
        var heard = again.AddComponent<Listener>();
        again.AddComponent<CheckFirstPackageCopy>().begin();
        Until(() => heard.Ended);
        Assert.Equal(("good", "good"), (Local("a.ab"), Local("b.ab")));
    }

    /// <summary>
    /// The silence comes in the version file, before the first byte of a file, or after two of the
    /// three bytes of "one".
    /// </summary>
    [Theory]
    [InlineData("wexoVersion.ver", 0)]
    [InlineData("a.ab", 0)]
    [InlineData("a.ab", 2)]
    public void A_silent_server_is_asked_again_and_the_player_told(string file, int after)
    {
        Offer("a.ab", "one");
        Publish();
        Server.Run($"web /content/{file} stall {after}");
        Check();
        // After ten seconds without a byte.
        Until(() => Says(LaunchStop.NoNetwork), speed: 10);
        // No button is pressed after this: the update has to ask again by itself, and the message
        // has to be gone at the end.
        Server.Run("web * ok");
        Until(() => Heard.Ended, speed: 10);
        Assert.False(Box.isShow());
    }

    [Fact]
    public void A_big_update_asks_first()
    {
        // 21 << 20 is 22,020,096 bytes, which the question shows as 21.00M.
        Offer("big.ab", new byte[21 << 20]);
        Publish();
        Check();
        Until(() => Says("21.00M"));
        Assert.Empty(Fetched());
        Press("CancelBtn");
        Assert.True(Says(LaunchStop.Declined));
    }

    [Fact]
    public void Files_stay_as_they_are_when_the_device_cannot_record_their_change()
    {
        Offer("big.ab", "old");
        Publish();
        Check();
        UntilEnd();
        Offer("big.ab", new byte[21 << 20]);
        Publish();
        Node.GetComponent<CheckFirstPackageCopy>()!.begin();
        Until(() => Says("21.00M"));
        // Moves the mark past the requests so far, so the count at the end covers just what
        // follows the player's consent.
        Fetched();
        // Nothing can be written over a folder.
        var record = Storage.PathOf(StorageRoot.Persistent, GameVersionFile.VERSION_FILE);
        File.Delete(record);
        Directory.CreateDirectory(record);
        // The message is expected at once, without a wait: the record has to be written before the
        // first download starts. The twenty steps then show that nothing is fetched later either.
        Press("OkBtn");
        Assert.True(Says(LaunchStop.NotWritten));
        Steps(20);
        Assert.Equal(("old", 0), (Local("big.ab"), Fetched().Length));
    }

    [Fact]
    public void A_notice_during_play_counts_only_when_something_has_changed()
    {
        Offer("a.ab", "one");
        Offer("far.ab", "far", package: 2, level: 30);
        Publish();
        Check();
        UntilEnd();
        var inGame = new SceneObject("proxy").AddComponent<CheckUpdateRes>();
        // The far file is still missing here, but it was already listed at the last check, so it
        // does not count as a change.
        Assert.False(Notice(GameSceneState.STATE_GAME));
        Offer("a.ab", "two");
        Publish();
        // Whoever is on the way back to the login has its check.
        Assert.False(Notice(GameSceneState.STATE_CHECK_UPDATE));
        Assert.True(Notice(GameSceneState.STATE_GAME));
        // The game goes on with what it has.
        Assert.Equal(("one", true), (Local("a.ab"), SubPackageManager.getInstance().isPackageDownloaded(1)));

        bool Notice(GameSceneState state)
        {
            GameStateMgr.getInstance().m_gameCurState = state;
            var asked = Server.Log.Requests.Length;
            inGame.checkNeedUpdate();
            // A notice leads to two requests. Once they are logged, the flag gets up to a hundred
            // steps of at least 3 ms each to rise, so an expected false takes all of them. Nothing
            // here lowers the flag, which is why the one true result comes last.
            Until(() => Server.Log.Requests.Length == asked + 2);
            // The answers are on their way; nothing tells of one that changes nothing.
            for (int i = 0; i < 100 && !DataManager.getInstance().serverNotifyUpdate; i++)
            {
                Steps(1);
                Thread.Sleep(3);
            }
            return DataManager.getInstance().serverNotifyUpdate;
        }
    }

    /// <summary>
    /// Calls the click handler directly, so its effect can be checked on the next line without a
    /// wait.
    /// </summary>
    void Press(string button) => Box.Transform.Find(button)!.GetComponent<Button>()!.OnClick.Call();

    [Fact]
    public void Activity_scripts_run_only_with_their_checksum_and_again_at_a_later_start()
    {
        const string good = "activity = (activity or 0) + 1", bad = "activity = 100";
        Write("web/activity/ActivePackage.lua", good);
        Write("web/activity/newActive.lua", bad);
        // After the version come the two checksums. The second is that of a single byte 1 and does
        // not fit newActive.lua, so one script runs and the other brings a complaint.
        Write("web/activity/activeVer.txt", $"3;{Md5(Encoding.UTF8.GetBytes(good))};{Md5([1])}");
        GameLuaClient.GetInstance();
        var events = new List<object?>();
        EventManager.getInstance().Add("updateActivePackageCfg", (_, data) =>
        {
            events.Add(data);
            return true;
        });
        var updater = Node.AddComponent<CheckUpdateBussinessActCfg>();
        updater.setUpdateServerAddr("http://127.0.0.1:20480/activity");
        updater.beginCheckResVersion();
        Until(() => events.Count == 1 && Complaints.Count == 1);
        // The version is not kept after a failed script. The next check therefore takes both
        // scripts again, which brings the events from one to three.
        Assert.Null(Local("activeVer.txt"));

        Write("web/activity/newActive.lua", good);
        Write("web/activity/activeVer.txt", $"3;{Md5(Encoding.UTF8.GetBytes(good))};{Md5(Encoding.UTF8.GetBytes(good))}");
        updater.beginCheckResVersion();
        Until(() => events.Count == 3);
        // Within one run each version runs once.
        var asked = Server.Log.Requests.Length;
        updater.beginCheckResVersion();
        Until(() => Server.Log.Requests.Length == asked + 1);
        Steps(20);
        Assert.Equal(3, events.Count);
        updater = new SceneObject("later start").AddComponent<CheckUpdateBussinessActCfg>();
        updater.setUpdateServerAddr("http://127.0.0.1:20480/activity");
        updater.beginCheckResVersion();
        Until(() => events.Count == 5);
        // One request more than after the repeated check: the new updater asks for the version
        // alone and runs both scripts from their local copies.
        Assert.Equal(asked + 2, Server.Log.Requests.Length);
    }
}
