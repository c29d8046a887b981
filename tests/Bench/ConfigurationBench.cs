/*
 * Builds the tables from the content folder into a temporary one, points the configuration streams
 * at it, and then measures a full load and single look-ups.
 */
using BenchmarkDotNet.Attributes;
using Client;

/// <summary>The practice world's configuration: the whole pass of the start, and look-ups in its tables.</summary>
public class ConfigurationBench
{
    const int LookUps = 100_000;

    string folder = "";
    IDisposable? files;

    [GlobalSetup]
    public void Setup()
    {
        folder = Directory.CreateTempSubdirectory("bench").FullName;
        ContentTool.ConfigurationBuilder.Build([Path.GetFullPath("content")], folder);
        files = ConfigStreams.UseFolder($"{folder}/Assets");
        DataManager.setInstance(new DataManager());
        GameTblManager.Reopen();
    }

    [GlobalCleanup]
    public void Cleanup()
    {
        files?.Dispose();
        Directory.Delete(folder, true);
    }

    [Benchmark]
    public int Pass()
    {
        // A new DataManager each time makes the pass fill an empty one instead of adding to the
        // last.
        DataManager.setInstance(new DataManager());
        XmlLoader.Instance.LoadGameXml();
        return DataManager.getInstance().getJobCount();
    }

    /// <summary>
    /// Divides the measured time by 100,000, so the result is for one look-up; the ids go round
    /// from 1001 to 1004.
    /// </summary>
    [Benchmark(OperationsPerInvoke = LookUps)]
    public int LookUp()
    {
        var tables = GameTblManager.getInstance();
        int found = 0;
        for (uint i = 0; i < LookUps; i++)
            if (tables.getPropBaseVo(1001 + i % 4) != null) found++;
        return found;
    }
}
