namespace Client;

/// <summary>A percentage that counts up frame by frame, with the counts and sizes of a download.</summary>
public sealed class PercentInfo
{
    const float Mebi = 1f / 1048576;

    public int dstPercent;
    public int addStep = 1;
    public int showPercentage;
    public int minPercent;
    public int totalCount;
    public int curCount;
    /// <summary>In MiB, like the total.</summary>
    public float curfilesize;
    public float totalfilesize;

    public void init()
    {
        curCount = totalCount = 0;
        curfilesize = totalfilesize = 0;
        minPercent = dstPercent = showPercentage = 0;
        addStep = 100;
    }

    /// <summary>Reaches the value in about so many frames. 0 begins anew.</summary>
    public void setPercenge(int percentNew, int frame, int curcountIn, int totalcountIn, float curfilesizeIn, float totalfilesizeIn)
    {
        if (percentNew == 0)
        {
            init();
            return;
        }
        curCount = curcountIn;
        totalCount = totalcountIn;
        curfilesize = curfilesizeIn * Mebi;
        totalfilesize = totalfilesizeIn * Mebi;
        dstPercent = percentNew;
        addStep = Math.Max(1, frame == 0 ? 0 : (percentNew - showPercentage) / frame);
    }

    public void Update()
    {
        if (showPercentage < dstPercent) showPercentage = Math.Min(showPercentage + addStep, dstPercent);
        showPercentage = Math.Max(showPercentage, minPercent);
    }
}
