using System.Collections;
using System.Diagnostics;
using System.Globalization;

namespace Client;

// What the map editor writes.
public sealed partial class MapEditor
{
    const double WorkInFrame = 15;

    bool saving;

    static string Map => ZjPath.getActiveSceneNoAbName();

    bool IsChanged()
    {
        foreach (var node in Grid.nodes!)
            if (node != null && node.obstacleFlag != loaded.Flags[node.m_nIndex]) return true;
        return false;
    }

    /// <summary>The grid for client and server at once, then the roads, which take longer. Each file replaces the old one when it is whole.</summary>
    internal void Save()
    {
        try
        {
            Grid.AttachHeightInfo();
            string obstacles = ZjPath.GetObstacleFileName();
            WriteCells();
            var grid = Grid.nodes!;
            ZjMpsFile.createClientFile(MapProject.GridOf(obstacles), Grid.m_nnumOfColumns, Grid.m_nnumOfRows, grid, Grid.m_nCutLevel, Grid.m_fgridCellSize, Grid.m_v3Origin);
            ZjMpsFile.createServerFile(MapProject.ServerGridOf(Map), Grid.m_nnumOfColumns, Grid.m_nnumOfRows, grid);
            MapProject.Saved(obstacles);
            Remember();
            Grid.SaveMapInfoFile(MapProject.ExportOf(ZjPath.GetMapInfoName() + ".txt"));
            Grid.SaveHeightFile(MapProject.ExportOf(ZjPath.GetHeightFileName() + ".txt"));
            if (!AppConst.singlePlayer) GmCmd.ToServer("cells");
            saving = true;
            StartRoutine(SaveRoads());
        }
        catch (Exception e) when (IsOfFiles(e))
        {
            told = "Not saved: " + e.Message;
        }
    }

    static bool IsOfFiles(Exception e) => e is IOException or UnauthorizedAccessException or FormatException or OverflowException;

    static void WriteCells()
    {
        string file = MapProject.CellsOf(Map);
        var cells = File.Exists(file) ? MapCells.Read(File.ReadAllText(file)) : new();
        cells.TakeUp(Grid.nodes!, loaded.Flags, Grid.roadNodes);
        Storage.WriteWhole(file, System.Text.Encoding.UTF8.GetBytes(cells.Write()));
    }

    IEnumerator SaveRoads()
    {
        var content = new MemoryStream();
        using var steps = Grid.SaveMapRoadConfig(new BinaryWriter(content)).GetEnumerator();
        for (bool more = true; more;)
        {
            long start = Stopwatch.GetTimestamp();
            try
            {
                while (more && Stopwatch.GetElapsedTime(start).TotalMilliseconds < WorkInFrame) more = steps.MoveNext();
                if (!more) Storage.WriteWhole(MapProject.ExportOf(ZjPath.getRoadPointFileName() + ".road"), content.ToArray());
                told = more ? string.Create(CultureInfo.InvariantCulture, $"{steps.Current.Caption}: {steps.Current.Current} of {steps.Current.Total}")
                    : "Saved. Close the editor and walk there; the next ./play builds it in.";
            }
            catch (Exception e) when (IsOfFiles(e))
            {
                (told, more) = ("The cells are saved, the roads are not: " + e.Message, false);
            }
            if (more) yield return null;
        }
        saving = false;
    }

    /// <summary>The roads that were saved, or at least their marks.</summary>
    static void ReadRoads()
    {
        try
        {
            string roads = MapProject.ExportOf(ZjPath.getRoadPointFileName() + ".road");
            if (File.Exists(roads)) Grid.LoadMapRoadConfig(new BinaryReader(File.OpenRead(roads)));
            else if (File.Exists(MapProject.CellsOf(Map)))
                foreach (var (row, col) in MapCells.Read(File.ReadAllText(MapProject.CellsOf(Map))).Roads) Grid.AddMapRoadNode(Grid.GetGridCellCenter(row, col));
        }
        catch (Exception e) when (IsOfFiles(e))
        {
            Util.LogWarning("The roads can't be read: " + e.Message);
        }
    }

    /// <summary>Back to what was loaded or saved last.</summary>
    static void TakeBack()
    {
        foreach (var node in Grid.nodes!)
            if (node != null) node.obstacleFlag = loaded.Flags[node.m_nIndex];
        Grid.autoFillNodes.Clear();
        ReadRoads();
    }

    void SavePicture()
    {
        try
        {
            string file = MapProject.ExportOf(Map + "mini.png");
            Storage.WriteWhole(file, ZjObstacle.MinimapPicture());
            told = "The picture of the map is " + file;
        }
        catch (Exception e) when (IsOfFiles(e))
        {
            told = "No picture: " + e.Message;
        }
    }
}
