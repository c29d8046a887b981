/*
 * Plays twelve rounds of a changing release, a faulty server and a program cut off midway. Each
 * round publishes files, runs CheckFirstPackageCopy and, once the listener has seen its end,
 * starts ResDownloader. Afterwards every checksum in the stored version file must match the file
 * on disk. The last round has no faults and enough time, and must bring all files to their newest
 * content.
 */
using System.Text;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Releases that change, a server with faults, and a program that ends at any moment.</summary>
[Collection("Game")]
public class CrashTests : ReleaseTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Nothing_wrong_is_ever_recorded_as_good(int seed)
    {
        var random = new Random(seed);
        var release = new Dictionary<string, string>();
        string[] faults = ["404", "500", "wrong", "empty", "short 3", "slow 1", "stall 2", "ok"];
        for (var round = 0; round < 12; round++)
        {
            for (var i = 0; i < 12; i++)
            {
                // After the first round a file changes with a chance of one in three; release
                // keeps the newest text of each.
                if (round > 0 && random.Next(3) > 0) continue;
                // Few contents, so that old ones come back.
                var text = $"{i} {new string((char)('a' + random.Next(3)), 20 + random.Next(2) * 300)}";
                release[$"{i}.ab"] = text;
                Offer($"{i}.ab", text, (byte)(i < 8 ? 1 : 2), (ushort)(i < 8 ? 1 : 30));
            }
            Publish();
            if (round == 0) Publish("streaming/Android/firstPackage");
            var last = round == 11;
            // Every address starts the round working; the draws below then give up to five files a
            // fault, and none in the last round.
            Server.Run("web * ok");
            for (var i = 0; i < 5 && !last; i++) Server.Run($"web /content/{random.Next(12)}.ab {faults[random.Next(faults.Length)]}");

            GameStateMgr.getInstance().m_gameCurState = GameSceneState.STATE_CHECK_UPDATE;
            var node = new SceneObject("run");
            var heard = node.AddComponent<Listener>();
            node.AddComponent<CheckFirstPackageCopy>().begin();
            ResDownloader? later = null;
            // Ordinary rounds are cut off after 5 to 149 frames; the last one normally leaves the
            // loop when package 2 is complete.
            var frames = last ? 60_000 : random.Next(5, 150);
            for (var i = 0; i < frames; i++)
            {
                Run.Step(last ? 0.005f : 0.3f);
                // Run.Step advances game time only; the sleep gives real time to work outside the
                // frame loop.
                Thread.Sleep(1);
                if (later == null && heard.Ended)
                {
                    DownloadManager.getInstance().init();
                    later = node.AddComponent<ResDownloader>();
                    later.init();
                    later.beginNow();
                }
                if (last && later != null && SubPackageManager.getInstance().isPackageDownloaded(2)) break;
            }

            // The program is gone, and with it all that it had still to write.
            var version = Storage.ReadBytes(StorageRoot.Persistent, GameVersionFile.VERSION_FILE);
            if (!last)
            {
                Objects.Destroy(node);
                Steps(2);
                // Taking the node down may still write the version file, which a killed program
                // could not do, so the bytes read before are put back.
                if (version != null) Write("persistent/" + GameVersionFile.VERSION_FILE, version);
                // The manager outlives the round in this process; empty version files stand for a
                // fresh start that knows only what is on disk.
                DownloadManager.getInstance().clientVersionFile = new();
                DownloadManager.getInstance().serverVersionFile = new();
            }
            // The run was cut off before any version file was written, so there is no record to
            // check.
            if (version == null) continue;
            var recorded = new GameVersionFile();
            recorded.readFromBytes(version);
            // An empty crc claims nothing and is passed over. A missing file is hashed as empty
            // text, so a checksum recorded for absent content fails here.
            foreach (var item in recorded.items.Values)
                if (item.crc.Length > 0) Assert.Equal((round, item.filename, item.crc), (round, item.filename, Md5(Encoding.UTF8.GetBytes(Local(item.filename) ?? ""))));
        }
        Assert.All(release, file => Assert.Equal(file.Value, Local(file.Key)));
    }
}
