/*
 * Plays the effects whose files have a number for a name, one after another, in four rounds.
 * PlayToEnd starts one and runs frames until the manager holds none, so a row begins with nothing
 * left of the one before. The first two rounds fill the pools; from the third on, little memory
 * may be allocated and the counts of scene roots, pooled assets and destroyed proxies must equal
 * those of the round before.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>All effects of the practice world, each between two who stand apart.</summary>
[Collection("Game")]
public class EffectRowTests : SceneTest, IClassFixture<BuiltContent>
{
    readonly string rowFolder;

    public EffectRowTests(BuiltContent content) : base(content) => rowFolder = Path.Combine(content.Folder, "Assets/Resources/stream/binary/magic");

    [Fact]
    public void Every_row_plays_and_leaves_nothing()
    {
        // Sorted because the file system promises no order, and the rounds are only comparable
        // between runs when the rows come alike.
        int[] rows = [.. Directory.GetFiles(rowFolder).Select(Path.GetFileNameWithoutExtension)
            .Where(name => ConfigXml.TryInt(name!, out _)).Select(name => ConfigXml.Int(name!)).Order()];
        // Without this an empty folder would pass, having played nothing.
        Assert.True(rows.Length > 50);
        Body attacker = new(new(10, 2, 10), Vector3.UnitX), target = new(new(15, 2, 10)) { Id = 2 };
        (int, int, uint)? after = null;
        for (int round = 0; round < 4; round++)
        {
            // Counts this thread's allocations only; divided by the number of rows, it gives an
            // average in bytes.
            long bytes = GC.GetAllocatedBytesForCurrentThread();
            foreach (int row in rows) PlayToEnd(row);
            bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
            // What is needed again comes from the pools.
            if (round > 1) Assert.InRange(bytes / rows.Length, 0, 1000);
            var now = (Scenes.Roots.Count, GamePoolManager.getInstance().getAssetCount(), AssetGameObjectProxy.proxyDestroyNum);
            if (round > 1) Assert.Equal(after, now);
            after = now;
        }
        Assert.Empty(Errors);

        void PlayToEnd(int id)
        {
            var row = DataManager.getInstance().GetMagicDataById(id)!;
            Assert.NotNull(MagicManager.getInstance().PlayEffect(row, attacker, target, 1, EngineConfig.effectLayerId, false, 5, true));
            // Some last until whoever dances stops.
            for (int frame = 0; MagicManager.getInstance().getMagicCount() > 0 && frame < 200; frame++)
            {
                Steps(1);
                MagicManager.getInstance().Update();
            }
            // An effect still running after 200 frames is ended by force, or it would count
            // against the next row.
            if (MagicManager.getInstance().getMagicCount() > 0) MagicManager.getInstance().OnDestroy();
            // Emptied after each row, so the notes do not pile up and add to the measured memory.
            attacker.Told.Clear();
            target.Told.Clear();
        }
    }
}
