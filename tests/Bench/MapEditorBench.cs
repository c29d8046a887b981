/*
 * Measures two unrelated things that share one runtime: a frame of the map grid's view, and an
 * update of a quadtree of objects round a moving point. Setup writes a grid of 250 by 250 cells to
 * a file and loads it before the view is made, then fills the tree. The folder is deleted only
 * after the runtime is disposed.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Client;
using Engine;

/// <summary>What the shown grid of a large map costs in each frame, and a player who runs through a land of streamed objects.</summary>
public class MapEditorBench
{
    const int Side = 250, Objects = 5000;

    /// <summary>
    /// Loads nothing and reports itself complete at once, so that the tree's own work is what gets
    /// measured.
    /// </summary>
    sealed class Tree(Vector3 at) : IQtUserData
    {
        public Vector3 GetCenter() => at;
        public Vector3 GetExtends() => Vector3.One;
        public void SwapIn(bool sync) { }
        public void SwapOut() { }
        public bool IsSwapInCompleted() => true;
    }

    readonly string folder = Directory.CreateTempSubdirectory("editor-bench-").FullName;
    Runtime run = null!;
    ZjPath view = null!;
    UQuadtree land = null!;
    int step;

    [GlobalSetup]
    public void Setup()
    {
        run = new Runtime(new RuntimeOptions { Folder = folder });
        EngineConfig.initLayer();
        var cells = new ZjNode?[Side, Side];
        for (int i = 0; i < cells.Length; i++) cells[i / Side, i % Side] = new() { obstacleFlag = i % 7 == 0 ? 3u : 0, gridHeight = 2 };
        ZjMpsFile.createClientFile(folder + "/grid", Side, Side, cells, 1, 1, default);
        ZjGridManager.GetInstance().LoadObjstaclesBaseInfo(File.ReadAllBytes(folder + "/grid"));
        view = new SceneObject(ZjPath.NodeName).AddComponent<ZjPath>();
        view.m_bshowHeight = view.m_bshowZones = true;
        run.Step(1f / 45);
        land = new(new(0, 0, 512, 512));
        // Both factors are odd, so the places repeat after 512 objects: the 5,000 share 512
        // points, nine or ten on each.
        for (int i = 0; i < Objects; i++) land.Receive(new Tree(new(i * 37 % 512, 0, i * 101 % 512)));
    }

    [Benchmark] public void ShownGrid() => view.OnFrame();

    /// <summary>Each time into another leaf.</summary>
    [Benchmark] public void IntoTheNextLeaf() => land.initUpdate(new(step++ * 17 % 512, 256), null);

    [GlobalCleanup]
    public void End()
    {
        run.Dispose();
        Directory.Delete(folder, true);
    }
}
