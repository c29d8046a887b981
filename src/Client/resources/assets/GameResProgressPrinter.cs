namespace Client;

public delegate void OnGameResProgress(float progress);

/// <summary>Adds up how far a load of several bundles is, from 0 to 1.</summary>
public sealed class GameResProgressPrinter(OnGameResProgress? onGameProgress = null)
{
    /// <summary>Bundles that are open.</summary>
    public int curLoaded;
    public int totalLoaded;
    /// <summary>Of the bundle that is being opened.</summary>
    public float progress;
    /// <summary>Names the load in the log.</summary>
    public string debugstring = "";

    /// <summary>Before each load that uses the printer.</summary>
    public void init()
    {
        curLoaded = 0;
        totalLoaded = 0;
        progress = 0;
    }

    public void addCurLoad(int loadCount)
    {
        curLoaded += loadCount;
        progress = 0;
        printProgress();
    }

    public void addCurLoadProgress(float progressIn)
    {
        progress = progressIn;
        printProgress();
    }

    public float getProgress() => getCurTotalLoaded() / totalLoaded;
    public float getCurTotalLoaded() => progress + curLoaded;

    public void printProgress()
    {
        if (getCurTotalLoaded() > totalLoaded) Util.LogErrorFormat("errorrrrrrrrr in addCurLoad{0}/{1} {2}", curLoaded, totalLoaded, debugstring);
        onGameProgress?.Invoke(getProgress());
    }
}
