using System.Collections;
using System.Diagnostics;
using System.Globalization;

namespace Client;

public sealed partial class MapEditor
{
    const double WorkInFrame = 15;

    bool saving;

    static bool CellsChanged()
    {
        if (loaded.Grid != Grid.nodes) return false;
        foreach (var node in Grid.nodes!)
            if (node != null && node.obstacleFlag != loaded.Flags[node.m_nIndex]) return true;
        return false;
    }

    /// <summary>The grid at once, then the roads, which take longer.</summary>
    internal void Save() => Try("Not saved", () =>
    {
        MapProject.SaveGrid(loaded.Flags);
        Remember();
        marksChanged = false;
        if (!AppConst.singlePlayer) GmCmd.ToServer("cells");
        saving = true;
        StartRoutine(SaveRoads());
    });

    IEnumerator SaveRoads()
    {
        using var steps = MapProject.SaveRoads().GetEnumerator();
        for (bool more = true; more;)
        {
            bool goesOn = false;
            Try("The cells are saved, the roads are not", () =>
            {
                long start = Stopwatch.GetTimestamp();
                do goesOn = steps.MoveNext();
                while (goesOn && Stopwatch.GetElapsedTime(start).TotalMilliseconds < WorkInFrame);
                told = goesOn ? string.Create(CultureInfo.InvariantCulture, $"{steps.Current.Caption}: {steps.Current.Current} of {steps.Current.Total}")
                    : "Saved. Close the editor and walk there; the next ./play builds it in.";
            });
            more = goesOn;
            if (more) yield return null;
        }
        saving = false;
    }

    static void ReadRoads()
    {
        try
        {
            MapProject.ReadRoads();
        }
        catch (Exception e) when (MapProject.IsOfFiles(e))
        {
            Util.LogWarning("The roads can't be read: " + e.Message);
        }
    }

    /// <summary>Back to what was loaded or saved last.</summary>
    void TakeBack()
    {
        foreach (var node in Grid.nodes!)
            if (node != null) node.obstacleFlag = loaded.Flags[node.m_nIndex];
        Grid.autoFillNodes.Clear();
        ReadRoads();
        marksChanged = false;
    }

    void SavePicture() => Try("No picture", () =>
    {
        string file = MapProject.ExportOf(ZjPath.getActiveSceneNoAbName() + "mini.png");
        Storage.WriteWhole(file, ZjObstacle.MinimapPicture());
        told = "The picture of the map is " + file;
    });

    void Try(string failed, Action work)
    {
        try
        {
            work();
        }
        catch (Exception e) when (MapProject.IsOfFiles(e))
        {
            told = $"{failed}: {e.Message}";
        }
    }
}
