/*
 * Keeps a list of rows in step with the tasks of one type that aren't done. OnCreated builds the
 * layout and lets the subclass find its own parts in Bind; the first frame and each registered
 * event then lead to updateTaskList, which fills the rows and ends in ShowState with their number.
 * The subclasses differ in the task type and in what they show around the rows. Registered
 * handlers are kept by event name, so that removal can undo each of them.
 */
namespace Client;

/// <summary>A list of tasks of one type inside a panel that a script builds. It follows the tasks between <c>addEvent</c> and <c>removeAllEventListen</c>.</summary>
[LuaVisible]
public abstract class TaskListView(TaskType type) : Component
{
    /// <summary>The layout; given before the component is created.</summary>
    public ObjectTemplate? objectPrefab;

    readonly Dictionary<string, OnEvent> eventListenList = [];
    SceneObject? curObj, preChatItem;
    RectNode? taskFrame;
    ItemRenderParam? itemParam;

    protected SceneObject? View => curObj.OrNull();

    [LuaHidden]
    public override void OnCreated()
    {
        // Without a layout taskFrame stays null, and updateTaskList then returns before it touches
        // a row.
        if (objectPrefab == null) return;
        curObj = objectPrefab.Create(Transform);
        curObj.Transform.LocalPosition = default;
        preChatItem = curObj.Part("TaskItem");
        // The template is only there to be cloned; updateTaskList switches each row on or off
        // itself.
        SetActive(preChatItem, false);
        taskFrame = curObj.Part("taskList/Viewport/Content")?.Transform as RectNode;
        itemParam = ItemRenderParam.CreateDefealtItemRenderParam((int)UICanvasType.StaticCanvas, true);
        if (taskFrame != null) itemParam.clipRect = UIMiscUtils.getUIClipRect(taskFrame, UICanvasType.PopupCanvas);
        Bind(curObj);
    }

    /// <summary>
    /// The list is filled once here, since no event needs to come after the panel has opened.
    /// </summary>
    [LuaHidden] public override void OnFirstFrame() => updateTaskList("", null);

    protected virtual void Bind(SceneObject view) { }
    /// <summary>After the rows were filled.</summary>
    protected abstract void ShowState(int rows);

    public bool updateTaskList(string eventName, object? data)
    {
        // An event may still arrive when the frame has been destroyed, hence the test for more
        // than null.
        if (!taskFrame.Alive() || preChatItem == null) return true;
        var tasks = TaskManager.getInstance().taskSubList.FindAll(task => task.taskType == (uint)type && task.state != TaskState.TaskState_Done);
        // Rows are reused, cloned when short and hidden when left over. With 3 rows and 5 tasks,
        // rows 3 and 4 are cloned; with 2 tasks afterwards, rows 2 to 4 are only switched off. The
        // larger of both counts is needed to reach those.
        for (int i = 0; i < Math.Max(tasks.Count, taskFrame.ChildCount); i++)
        {
            var row = i < taskFrame.ChildCount ? taskFrame.Child(i).Owner : Objects.Clone(preChatItem, taskFrame);
            row.Active = i < tasks.Count;
            if (i < tasks.Count) row.GetComponent<UITaskItem>()?.SetTaskInfo(tasks[i], itemParam);
        }
        ShowState(tasks.Count);
        return true;
    }

    public virtual void addEvent()
    {
        foreach (string change in new[]
        {
            TaskEvent.UPDATE_TASK, TaskEvent.DELETE_MAIN_TASK, TaskEvent.DELETE_SUB_TASK, TaskEvent.UPDATE_SUBTASK_STATE, SceneEvent.LOAD_SCENE_START,
            TaskEvent.DOTASK_STATE_CHANGE, TaskEvent.ON_TASK_STATECHANGE, TaskEvent.ON_BRANCHTASK_STATECHANGE,
        }) registEventListen(change, updateTaskList);
    }

    /// <summary>The first handler of a name stays.</summary>
    public void registEventListen(string eventName, OnEvent handler)
    {
        // One handler for each name, also when addEvent runs twice: a second one is neither stored
        // nor added, so the dictionary matches what the event manager was given from here.
        if (eventListenList.TryAdd(eventName, handler)) EventManager.getInstance().Add(eventName, handler);
    }

    public void removeAllEventListen()
    {
        foreach (var (name, handler) in eventListenList) EventManager.getInstance().Rem(name, handler);
        // Once this is empty, addEvent can register again, and a second removal does nothing.
        eventListenList.Clear();
    }

    public Transform? getInstantiateTransForm() => View?.Transform;

    // Scripts may forget it.
    [LuaHidden] public override void OnDestroyed() => removeAllEventListen();

    /// <summary>
    /// A part that is missing or already destroyed is passed over.
    /// </summary>
    protected static void SetActive(SceneObject? part, bool active) => part.OrNull()?.Active = active;
}

/// <summary>The tasks of the ruins, with what is still to be taken there.</summary>
[LuaVisible]
public sealed class UIRuinsTaskItem() : TaskListView(TaskType.TaskType_RelicsTask)
{
    static readonly ScriptManager ruins = new("ruinsDataManager");

    SceneObject? stateImg, acceptPanel;
    Text? noDoTxt;

    protected override void Bind(SceneObject view)
    {
        stateImg = view.Part("stateImg");
        acceptPanel = view.Part("acceptPanel");
        noDoTxt = view.Part<Text>("acceptPanel/countTxt");
        SetActive(acceptPanel, false);
        // The handler is assigned, and opens the window in which the ruins' tasks are shown.
        if (view.Part("acceptPanel/acceptBtn") is { } accept) EventTriggerListener.Get(accept).onClick = _ => OnAcceptClick();
    }

    protected override void ShowState(int rows)
    {
        // When the script gives no number it counts as 0, which hides the accept panel.
        long waiting = ruins.Number("getNoneTaskNum") ?? 0;
        noDoTxt?.Value = waiting.ToString();
        SetActive(acceptPanel, waiting > 0);
        SetActive(stateImg, ruins.Is("getAllTaskComplete"));
    }

    public void OnAcceptClick() => UIManager.getInstance().Show("Ruins/RuinsTaskUI");

    public override void addEvent()
    {
        base.addEvent();
        // Registered through the same dictionary as the base events, it goes away with them in
        // removeAllEventListen.
        registEventListen("Evet_updateRelicsTasks", updateTaskList);
    }
}

/// <summary>The daily tasks that several servers share.</summary>
[LuaVisible]
public sealed class UIBaoJiDianTaskItem() : TaskListView(TaskType.TaskType_kuaFuDayTask)
{
    SceneObject? stateImg;

    protected override void Bind(SceneObject view) => stateImg = view.Part("stateImg");
    /// <summary>
    /// The rows leave out tasks that are done, so the image appears both when there are none and
    /// when all are done.
    /// </summary>
    protected override void ShowState(int rows) => SetActive(stateImg, rows == 0);
}
