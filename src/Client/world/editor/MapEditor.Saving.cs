/*
 * Saves the edited map, takes changes back, and writes a picture of the map. Save writes the
 * cells, the grid and the texts at once, then starts a routine that works through the roads over
 * several frames while saving keeps other changes out. File errors pass through Try, which puts
 * them into told and reason; parts that failed after the cells are gathered in unsaved and named
 * at the end.
 */
using System.Collections;
using System.Diagnostics;
using System.Globalization;

namespace Client;

public sealed partial class MapEditor
{
    /// <summary>
    /// Milliseconds of road work before a frame is let go.
    /// </summary>
    const double WorkInFrame = 15;

    readonly List<string> unsaved = [];
    string reason = "";
    bool saving;

    static bool CellsChanged()
    {
        if (loaded.Grid != Grid.nodes) return false;
        foreach (var node in Grid.nodes!)
            if (node != null && node.obstacleFlag != loaded.Flags[node.m_nIndex]) return true;
        return false;
    }

    /// <summary>The cells and the grid at once, then the roads, which take longer.</summary>
    internal void Save()
    {
        // Without the cells nothing else is written. SaveCells gets the earlier flags, so it has
        // to run before Remember.
        if (!Try("Nothing is saved", () => MapProject.SaveCells(loaded.Flags))) return;
        Remember();
        marksChanged = false;
        unsaved.Clear();
        if (!Try("", MapProject.SaveGrid)) unsaved.Add("the grid until then");
        else if (!AppConst.singlePlayer) GmCmd.ToServer("cells");
        if (!Try("", MapProject.SaveTexts)) unsaved.Add("the heights as a text");
        saving = true;
        StartRoutine(SaveRoads());
    }

    IEnumerator SaveRoads()
    {
        using var steps = MapProject.SaveRoads().GetEnumerator();
        for (bool more = true; more;)
        {
            bool goesOn = false;
            // A yield can't stand in a try block with a catch, so the work runs inside Try and the
            // yield stays outside.
            bool sound = Try("", () =>
            {
                long start = Stopwatch.GetTimestamp();
                // At least one step runs in each frame, however long it takes. With steps of 4 ms,
                // the fourth reaches 16 and ends the turn.
                do goesOn = steps.MoveNext();
                while (goesOn && Stopwatch.GetElapsedTime(start).TotalMilliseconds < WorkInFrame);
                told = goesOn ? string.Create(CultureInfo.InvariantCulture, $"{steps.Current.Caption}: {steps.Current.Current} of {steps.Current.Total}")
                    : "Saved. Close the editor and walk there; the next ./play builds it in.";
            });
            if (!sound) unsaved.Add("the roads");
            // A failure ends the loop as the last step does, so saving is cleared either way.
            more = sound && goesOn;
            if (more) yield return null;
        }
        saving = false;
        // Replaces the message of success; reason is that of the latest failure alone, even if
        // several parts are listed.
        if (unsaved.Count > 0) told = $"The cells are saved, and the next ./play builds them in. Not saved: {string.Join(", ", unsaved)} ({reason}).";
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
        // The cells filled last are free or blocked as before again, so their marking would no
        // longer be true.
        Grid.autoFillNodes.Clear();
        ReadRoads();
        marksChanged = false;
        told = "All is as it was saved last.";
    }

    /// <summary>Of the map alone, without the colours of its cells.</summary>
    internal void SavePicture() => Try("No picture", () =>
    {
        string file = MapProject.ExportOf(ZjPath.getActiveSceneNoAbName() + "mini.png");
        view.Owner.Active = false;
        try
        {
            Storage.WriteWhole(file, ZjObstacle.MinimapPicture());
        }
        finally
        {
            view.Owner.Active = true;
        }
        told = "The picture of the map is " + file;
    });

    /// <summary>
    /// Returns false only for errors that IsOfFiles accepts; others go on to the caller.
    /// </summary>
    bool Try(string failed, Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception e) when (MapProject.IsOfFiles(e))
        {
            // The path behind the reason would fill the line.
            reason = e.Message.Split(" : ")[0];
            told = $"{failed}: {reason}";
            return false;
        }
    }
}
