/*
 * Opens a built map in an engine runtime with a temporary folder, fills its grid if asked, saves
 * its roads and returns a line of counts. The component types, the assets and the project are set
 * up before the scene is loaded, and the grid is read after one step of the engine.
 */
using Client;
using Engine;

namespace ContentTool;

/// <summary>What the map editor does to a whole map, without a window.</summary>
static class MapTool
{
    const float Frame = 1f / 45;

    /// <summary>Fills the built map if asked to, and finds its roads; says what it did.</summary>
    public static string Run(BuildOptions options, string map, bool fill)
    {
        var files = Directory.CreateTempSubdirectory("map-tool-");
        try
        {
            using var run = new Runtime(new RuntimeOptions { Folder = files.FullName });
            ComponentTypes.RegisterAll(typeof(Client.Program).Assembly);
            EngineConfig.initLayer();
            Assets.Mount(Path.Combine(options.Out, "Assets"));
            MapProject.Open(options.Sources[^1], options.Out);
            try
            {
                Scenes.Load(map);
            }
            catch (ArgumentException e)
            {
                throw new ContentException(e.Message, e);
            }
            run.Step(Frame);
            var grid = ZjGridManager.GetInstance();
            if (!grid.InitByTable(ZjPath.GetObstacleFileName(), "", "", true, null, null)) throw new ContentException($"\"{map}\" has no grid");
            MapProject.ReadRoads();
            if (fill)
            {
                // Copied before the fill, because SaveCells is given the flags as they were.
                uint[] before = [.. grid.nodes!.Cast<ZjNode>().Select(node => node.obstacleFlag)];
                grid.autoFillObstacle();
                if (grid.autoFillNodes.Count > 0)
                {
                    MapProject.SaveCells(before);
                    MapProject.SaveGrid();
                    MapProject.SaveTexts();
                }
            }
            // The loop only runs SaveRoads to its end; what it yields isn't needed here.
            foreach (var _ in MapProject.SaveRoads()) { }
            return $"{map}: {grid.autoFillNodes.Count} cells filled, {grid.mapRoadInfo.nodePointConfig.list.Count} road points, {grid.JumpPoints().Count} jumps.";
        }
        catch (Exception e) when (MapProject.IsOfFiles(e))
        {
            throw new ContentException($"{map}: {e.Message}", e);
        }
        finally
        {
            // The runtime is disposed on leaving the try block, and so before its folder is
            // deleted.
            files.Delete(true);
        }
    }
}
