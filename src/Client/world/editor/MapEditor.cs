namespace Client;

/// <summary>
/// Paints the grid of the map that one is on, seen from above, and saves it where the next build of the content finds it. Only developers can
/// open it. What is painted counts at once, and can be walked as soon as the editor is closed.
/// </summary>
public sealed partial class MapEditor : Component
{
    public const KeyCode OpenKey = KeyCode.F8;
    const float Nearest = 6, Farthest = 60, CameraHeight = 300, Pace = 1.4f;

    public enum Tool { Block, Avoid, Free, Road, Way }

    static MapEditor? opened;
    // The grid as it was loaded, by which changes are known also when the editor is opened again.
    static (ZjNode?[,]? Grid, uint[] Flags) loaded = (null, []);

    readonly List<Camera> hidden = [];
    readonly List<Component> resting = [];
    Camera camera = null!;
    ZjPath view = null!;
    ZjObstacle brush = null!;
    Tool tool;
    string told = "";
    bool marksChanged, drawing;

    static ZjGridManager Grid => ZjGridManager.GetInstance();

    public static bool IsOpen => opened.Alive();
    internal static MapEditor? Current => opened.OrNull();
    /// <summary>The last answer, which the status line shows.</summary>
    internal string Told => told;

    public static void Toggle()
    {
        if (opened.Alive())
        {
            // The roads would be lost.
            if (opened.saving && loaded.Grid == Grid.nodes) return;
            if (CellsChanged() || MapProject.HasSaved(ZjPath.GetObstacleFileName())) RestEdges();
            Objects.Destroy(opened.Owner);
        }
        else if (!DeveloperMode.On) return;
        else if (Grid.nodes is not { Length: > 0 }) ShowDebugInPhone.HangleUserLog("The map editor opens on a map that has a grid.");
        else opened = new SceneObject("MapEditor").AddComponent<MapEditor>();
    }

    public override void OnCreated()
    {
        if (loaded.Grid != Grid.nodes) Remember();
        view = new SceneObject(ZjPath.NodeName).AddComponent<ZjPath>();
        brush = new SceneObject("brush").AddComponent<ZjObstacle>();
        (view.startPos, view.endPos, view.brushObstacle) = (new SceneObject("start"), new SceneObject("end"), brush.Owner);
        view.Transform.SetParent(Transform, false);
        foreach (var node in (ReadOnlySpan<SceneObject>)[brush.Owner, view.startPos, view.endPos]) node.Transform.SetParent(view.Transform, false);
        if (Grid.mapRoadInfo.nodePointConfig.list.Count == 0) ReadRoads();
        LookFromAbove();
    }

    static void Remember()
    {
        loaded = (Grid.nodes, new uint[Grid.nodes!.Length]);
        foreach (var node in Grid.nodes)
            if (node != null) loaded.Flags[node.m_nIndex] = node.obstacleFlag;
    }

    /// <summary>The interface and the game's own cameras and controls rest while one paints.</summary>
    void LookFromAbove()
    {
        var me = GameMain.getInstance().OrNull()?.m_SelfPlayer?.getTransformForPos().OrNull()?.Position ?? Grid.GetGridCellCenter(Grid.m_nnumOfRows / 2, Grid.m_nnumOfColumns / 2);
        view.startPos!.Transform.Position = view.endPos!.Transform.Position = me;
        foreach (var other in Camera.All.ToArray())
        {
            if (other.Target != null) continue;
            other.Enabled = false;
            hidden.Add(other);
        }
        Component[] controls = [.. Objects.FindAll<FingerTouchController>(), .. Objects.FindAll<MyKeyBoardCharacterController>(), .. Objects.FindAll<CameraFollowTarget>()];
        resting.AddRange(controls.Where(control => control.Enabled));
        foreach (var control in resting) control.Enabled = false;
        PointerHub.Current.Enabled = false;
        var node = new SceneObject("camera") { Tag = "MainCamera" };
        node.Transform.SetParent(Transform, false);
        camera = node.AddComponent<Camera>();
        (camera.Orthographic, camera.OrthographicSize, camera.Far, camera.Clear) = (true, 16, CameraHeight * 2, CameraClear.Color);
        camera.Transform.Position = me with { Y = CameraHeight };
        camera.Transform.Euler = new(90, 0, 0);
    }

    /// <summary>
    /// The shapes along which one slides stand where the built map has its edges, so those of a changed map rest until it is built anew. The
    /// grid alone stops whoever walks.
    /// </summary>
    public static void RestEdges()
    {
        foreach (string edges in (ReadOnlySpan<string>)["edges", "banks"])
            if (SceneObject.Find(edges)?.GetComponent<MeshShape>() is { } shape) shape.Enabled = false;
    }

    public override void OnDestroyed()
    {
        foreach (var other in hidden)
            if (other.Alive()) other.Enabled = true;
        foreach (var control in resting)
            if (control.Alive()) control.Enabled = true;
        PointerHub.Current.Enabled = true;
    }

    public override void OnFrame()
    {
        // Another map's grid has come.
        if (loaded.Grid != Grid.nodes || Input.KeyDown(KeyCode.Escape))
        {
            Toggle();
            return;
        }
        Move();
        view.m_bShowTestPath = tool == Tool.Way;
        Vector3 from = brush.Transform.Position, to = camera.ScreenToWorld(new(Input.PointerPosition, 0));
        brush.Transform.Position = to;
        bool left = Input.Button(0), right = Input.Button(1);
        if (!left && !right) drawing = false;
        else if (tool == Tool.Way) (left ? view.endPos : view.startPos)!.Transform.Position = to;
        else if (!saving) Stroke(drawing ? from : to, to, erase: right || tool == Tool.Free);
    }

    /// <summary>A quick hand passes several cells in one frame.</summary>
    void Stroke(Vector3 from, Vector3 to, bool erase)
    {
        brush.m_obstacleType = tool switch
        {
            Tool.Road => ZjObstacle.EObstacleType.RoadPoint,
            Tool.Avoid => ZjObstacle.EObstacleType.PathObstacle,
            _ => ZjObstacle.EObstacleType.Obstacle,
        };
        int steps = Math.Max(1, (int)(2 * Vector3.Distance(from, to) / Grid.m_fgridCellSize));
        for (int i = 1; i <= steps; i++)
        {
            brush.Transform.Position = Vector3.Lerp(from, to, (float)i / steps);
            brush.Paint(erase);
        }
        drawing = true;
        marksChanged |= tool == Tool.Road;
        told = "";
    }

    void Move()
    {
        static float Axis(KeyCode less, KeyCode more, KeyCode otherLess, KeyCode otherMore) =>
            (Input.Key(more) || Input.Key(otherMore) ? 1 : 0) - (Input.Key(less) || Input.Key(otherLess) ? 1 : 0);
        var way = new Vector3(Axis(KeyCode.A, KeyCode.D, KeyCode.LeftArrow, KeyCode.RightArrow), 0, Axis(KeyCode.S, KeyCode.W, KeyCode.DownArrow, KeyCode.UpArrow));
        camera.OrthographicSize = Math.Clamp(camera.OrthographicSize * (1 - Input.Wheel * 0.1f), Nearest, Farthest);
        var origin = Grid.m_v3Origin;
        var size = new Vector3(Grid.m_nnumOfColumns, 0, Grid.m_nnumOfRows) * Grid.m_fgridCellSize;
        camera.Transform.Position = Vector3.Clamp(camera.Transform.Position + way * camera.OrthographicSize * Pace * GameTime.UnscaledDelta,
            origin with { Y = CameraHeight }, origin + size with { Y = CameraHeight - origin.Y });
    }
}
