/*
 * Follows files from the test server to the device: ResDownloader and SubPackageManager fetch
 * whole packages, DownLoadGameFileUtil fetches single files and resumes them, and
 * DownloadFileStreamer writes them. Begin sets up a device on which the first check has fetched
 * package 1 only, and the tests then start, pause, damage or cut off the rest. Files in progress
 * carry a .part or .temp name, so the tests can tell finished from unfinished by listing the
 * folder. Fetched gives the files requested since it was last called, and Heard tells when a check
 * has ended.
 */
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class DownloadTests : ReleaseTest
{
    /// <summary>
    /// Set by Begin, or by a test that prepares its own files; null until then.
    /// </summary>
    ResDownloader downloader = null!;

    /// <summary>A device that has the first package only and downloads the rest.</summary>
    void Begin()
    {
        Offer("near.ab", "near");
        Offer("far.ab", "far", package: 2, level: 30);
        Offer("sea/ship.ab", new byte[200_000], package: 2, level: 30);
        Offer("end.ab", "end", package: 3, level: 60);
        Publish();
        Check();
        UntilEnd();
        // Called for its effect: it forgets the requests of the first check, so later calls list
        // only what came after.
        Fetched();
        DownloadManager.getInstance().init();
        downloader = Node.AddComponent<ResDownloader>();
        downloader.init();
    }

    static SubPackageManager Packages => SubPackageManager.getInstance();

    [Fact]
    public void The_rest_comes_while_the_player_plays()
    {
        Begin();
        // Package 9 doesn't exist and must not count as downloaded.
        Assert.Equal((true, false, false), (Packages.isPackageDownloaded(1), Packages.isPackageDownloaded(2), Packages.isPackageDownloaded(9)));
        downloader.checkDownloadNow();
        Until(() => Packages.isPackageDownloaded(2) && Packages.isPackageDownloaded(3));
        Steps(2);
        Assert.Equal(["end.ab", "far.ab", "sea/ship.ab"], Fetched());
        Assert.Equal(200_000, Storage.ReadBytes(StorageRoot.Persistent, "sea/ship.ab")!.Length);
        // 200,000 for the ship and 3 each for "far" and "end".
        Assert.Equal(200_006, DataManager.getInstance().downloadedSize);
        Assert.Empty(Complaints);

        // The version file knows them all.
        Heard.Ended = false;
        Node.GetComponent<CheckFirstPackageCopy>()!.begin();
        UntilEnd();
        Assert.Empty(Fetched());
        Assert.Empty(DataManager.getInstance().downloadFileList);
        Assert.DoesNotContain(Storage.List(StorageRoot.Persistent), f => f.EndsWith(".part"));
    }

    [Fact]
    public void A_package_that_is_asked_for_reports_when_its_last_file_is_there()
    {
        Begin();
        // Keeps the downloader from fetching the package before it is asked for.
        AppConst.autoDownload = false;
        object? asked = null;
        // Takes the place of the window that asks the player; asked tells whether the question
        // came.
        EventManager.getInstance().Add(SceneEvent.TRIGGER_DOWNLOAD_SCENE, (_, data) =>
        {
            asked = data;
            return true;
        });
        var calls = new List<object?>();
        var request = new SubPackageLoadSaveParam { packageId = 2, abpath = "far.ab", callback = (_, data) => { calls.Add(data); return true; } };
        Packages.showDownloadSizeMessageBox(request);
        Assert.Same(request, asked);
        asked = null;
        // 3 bytes for far.ab and 200,000 for the ship.
        Assert.Equal(200_003ul, Packages.getPacgaeDownloadSize(2));
        // One damaged answer delays the package; it doesn't end it.
        Server.Run("web /content/far.ab wrong");
        Packages.onConfirmLoad(request);
        Packages.showDownloadSizeMessageBox(request);
        // Once confirmed, the package is on its way, and asking again must not bring up the
        // question a second time.
        Assert.Null(asked);
        Until(() => Complaints.Any(line => line.Text.Contains("far.ab")));
        Steps(5);
        Assert.Empty(calls);
        // The damaged answer is complained of but never stored under the final name.
        Assert.Null(Local("far.ab"));
        Server.Run("web * ok");
        Until(() => calls.Count == 1, speed: 10);
        Assert.Equal("far", Local("far.ab"));
        Packages.showDownloadSizeMessageBox(request);
        // The first call came from the finished download and carried no data. The second came at
        // once, because the package was there, and carried the request.
        Assert.Equal([null, request], calls);
    }

    [Fact]
    public void A_package_that_is_asked_for_while_its_last_file_is_being_written_reports_too()
    {
        // Piece by piece, it takes seconds.
        Offer("far.ab", new byte[32_000_000], package: 2, level: 30);
        Publish();
        Check();
        UntilEnd();
        DownloadManager.getInstance().init();
        downloader = Node.AddComponent<ResDownloader>();
        downloader.init();
        downloader.beginNow();
        // A .part file shows that the download is over and the writing has begun, which is the
        // moment this test is about.
        Until(() => Storage.List(StorageRoot.Persistent).Any(f => f.EndsWith(".part")));
        var calls = 0;
        Packages.onConfirmLoad(new SubPackageLoadSaveParam { packageId = 2, abpath = "far.ab", callback = (_, _) => ++calls > 0 });
        // Confirming now must neither report early nor miss the end of a write that was already
        // running.
        Assert.Equal(0, calls);
        Until(() => calls == 1);
    }

    [Fact]
    public void A_pause_starts_no_further_file_and_a_return_to_the_login_ends_all()
    {
        Begin();
        downloader.beginNow();
        // Paused before a step has passed, so not a single request may reach the server.
        DataManager.getInstance().pauseDownload();
        Steps(20);
        Assert.Empty(Fetched());
        DataManager.getInstance().beginDownload();
        // Slows down one file so that the other two finish while it is still on its way.
        Server.Run("web /content/sea/ship.ab slow 20");
        Until(() => Local("end.ab") != null);
        // A map change goes on with the list, and with what is done of it.
        downloader.checkDownloadNow();
        // Two of three are done, far.ab and end.ab. Starting the list afresh would give other
        // numbers.
        Assert.Equal((2, 3), (downloader.dpPrinter.curTotalDownloadedFileCount, downloader.dpPrinter.totalNeedDownloadFileCount));
        downloader.clearAllDownloads();
        Steps(5);
        Server.Run("web * ok");
        downloader.restartDownload();
        Until(() => Packages.isPackageDownloaded(2));
        // The full length shows that the download cut off by the clearing was completed properly
        // afterwards.
        Assert.Equal(200_000, Storage.ReadBytes(StorageRoot.Persistent, "sea/ship.ab")!.Length);
    }

    [Fact]
    public void A_repair_leaves_nothing_behind_that_names_deleted_files()
    {
        Begin();
        downloader.checkDownloadNow();
        Until(() => Packages.isFileDownloaded("far.ab"));
        DeleteAllPersistFile.deleteAllFiles();
        // Destroying the components must not write the version file again, as it would name files
        // that were just deleted.
        Objects.Destroy(Node);
        Steps(2);
        Assert.False(GameFileUtil.isFileExistInPersist(GameVersionFile.VERSION_FILE));
    }

    [Fact]
    public void Of_the_files_that_can_not_be_read_only_the_damaged_are_fetched_again()
    {
        Begin();
        downloader.checkDownloadNow();
        Until(() => Packages.isPackageDownloaded(2) && Packages.isPackageDownloaded(3));
        Fetched();
        var (intact, damaged) = (GameFileUtil.getPersistFilePath("far.ab"), GameFileUtil.getPersistFilePath("near.ab"));
        File.WriteAllText(damaged, "gone");
        // Both files are reported as unreadable, but the next check compares their content and
        // fetches only the one that differs.
        foreach (var file in new[] { intact, damaged }) DownloadManager.getInstance().Doubt(file);
        Heard.Ended = false;
        Node.GetComponent<CheckFirstPackageCopy>()!.begin();
        UntilEnd();
        Assert.Equal(["near.ab"], Fetched());
        Assert.Empty(DataManager.getInstance().downloadFileList);
        Assert.Equal(("far", "near"), (Local("far.ab"), Local("near.ab")));
    }

    /// <summary>
    /// The first answer breaks off after 4 of 10 bytes. A server that can resume adds the rest,
    /// giving "0123" + "efghij"; one that sends the whole file again must replace the first part,
    /// not extend it.
    /// </summary>
    [Theory]
    [InlineData("ok", "0123efghij")]
    [InlineData("whole", "abcdefghij")]
    public void An_interrupted_archive_goes_on_where_it_stopped_if_the_server_can(string server, string result)
    {
        // The same address with other bytes shows which part came when.
        Write("web/content/p.zip", "0123456789");
        Server.Run("web /content/p.zip short 4");
        var request = new MyKernaWebRequest();
        MyKernaWebRequest? finished = null;
        var target = GameFileUtil.getPersistFilePath("p.zip");
        Node.GetComponent<Listener>()!.StartRoutine(DownLoadGameFileUtil.DownLoadWithWebQuest("http://127.0.0.1:20480/content/p.zip?v=1", "p.zip", false,
            r => finished = r, null, target, request));
        // Waits for the broken answer itself, before the routine tries again, so that the content
        // can be exchanged in between.
        Until(() => request.www!.Done);
        Assert.Equal(4, request.getDownloadedSize());
        Write("web/content/p.zip", "abcdefghij");
        Server.Run("web /content/p.zip " + server);
        Until(() => finished != null, speed: 10);
        Assert.Equal(result, Local("p.zip"));
        // Nothing may remain beside the finished file, such as the partial one.
        Assert.Equal(["p.zip"], Storage.List(StorageRoot.Persistent));
        request.Dispose();
    }

    [Fact]
    public void What_is_left_of_an_older_version_is_no_part_of_the_new_one()
    {
        Write("web/content/p.zip", "0123456789");
        Server.Run("web /content/p.zip short 4");
        MyKernaWebRequest? finished = null;
        Fetch(1);
        // The single try has ended and left its four bytes behind for the next request to find.
        Until(() => Storage.List(StorageRoot.Persistent).Contains("p.zip.temp") && finished != null, speed: 10);
        finished = null;
        Write("web/content/p.zip", "abcdefghij");
        Server.Run("web * ok");
        // The new version in the address makes the old part useless; going on from it would give
        // "0123efghij".
        Fetch(2);
        Until(() => finished != null, speed: 10);
        Assert.Equal("abcdefghij", Local("p.zip"));

        void Fetch(int version) => Heard.StartRoutine(DownLoadGameFileUtil.DownLoadWithWebQuest($"http://127.0.0.1:20480/content/p.zip?v={version}", "p.zip", true,
            r => finished = r, null, GameFileUtil.getPersistFilePath("p.zip"), new MyKernaWebRequest { errorThrowOut = true, maxTryCount = 1 }));
    }

    [Fact]
    public void A_write_that_is_given_up_leaves_the_old_file()
    {
        var path = GameFileUtil.getPersistFilePath("ship.ab");
        Write("persistent/ship.ab", "old");
        var writer = new DownloadFileStreamer();
        writer.beginWrite(path, false);
        // Cancels from within the progress callback, while the write is under way.
        writer.writeBytes(new byte[1_000_000], 1_000_000, _ => writer.cancelWrite(), null);
        // Giving up takes effect later: the writer must be idle and the partial file gone before
        // the old content is checked.
        Until(() => !writer.isWriteEnabled && !Storage.List(StorageRoot.Persistent).Any(name => name.EndsWith(".part")));
        Assert.Equal("old", Local("ship.ab"));
    }

    [Fact]
    public void A_write_that_fails_reports_even_when_nothing_can_be_cleared_away()
    {
        var path = GameFileUtil.getPersistFilePath("sea/ship.ab");
        var writer = new DownloadFileStreamer();
        writer.beginWrite(path, false);
        // Removes the folder under the writer, so that both the write and the clearing up after it
        // have nothing to work on.
        Directory.Delete(Path.GetDirectoryName(path)!, true);
        var ended = false;
        writer.writeBytes([1, 2, 3], 3, null, () => ended = true, "another checksum");
        Until(() => ended);
        // The end callback tells only that the write is over; isFinishWrited tells whether it
        // succeeded.
        Assert.False(writer.isFinishWrited);
    }

    [Fact]
    public void Tries_can_be_bounded_and_no_log_tells_what_an_address_asks()
    {
        var reported = new List<bool>();
        // A concurrent queue, so that lines written from other threads can be noted too.
        var lines = new System.Collections.Concurrent.ConcurrentQueue<string>();
        void Note(LogLine line) => lines.Enqueue(line.Text);
        EngineLog.Written += Note;
        MyKernaWebRequest Start(string url, MyKernaWebRequest request)
        {
            Heard.StartRoutine(DownLoadGameFileUtil.DownLoadWithWebQuest(url, "", true, r => reported.Add(r.www!.NetworkError), myWebQuest: request));
            return request;
        }

        // Nothing listens on this port, so the only try fails and is reported as a network error.
        Start("http://127.0.0.1:1/?sign=secret", new MyKernaWebRequest { errorThrowOut = true, maxTryCount = 1 });
        Until(() => reported.Count == 1);
        Write("web/content/x", "x");
        Server.Run("web /content/x stall 0");
        var stalled = Start("http://127.0.0.1:20480/content/x?sign=secret", new MyKernaWebRequest { timeoutThrow = true, maxTryCount = 1 });
        Until(() => stalled.isAbort, speed: 10);
        Steps(2);
        // The event is static and would go on calling Note after the test.
        EngineLog.Written -= Note;
        // Still one entry: the stalled request ended by aborting and did not call back.
        Assert.Equal([true], reported);
        // Proves that the request was logged at all; without it the next check could pass on an
        // empty log.
        Assert.Contains(lines, line => line.Contains("content/x"));
        Assert.DoesNotContain(lines, line => line.Contains("secret"));
    }
}
