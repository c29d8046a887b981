/*
 * Fits rows to entries and keeps them in step with what happens to tasks. updateTaskList goes
 * through everything: setTaskItemList fills the rows by position and collects those in use in
 * taskItemList, in the order shown. Smaller events look up one row with RowOf and change only
 * that. The mark is stored as ids and not as a row, so it is found again after the rows were dealt
 * out anew.
 */
namespace Client;

// A row for each entry. Rows stay: those that are not needed hide until they are.
public sealed partial class UITaskList
{
    readonly Queue<SceneObject> freeTaskItemList = [];
    readonly List<UITaskItem> taskItemList = [];
    TaskSubVo? curStateChangeTaskVo;
    /// <summary>The task whose row carries the mark, wherever it stands.</summary>
    (uint Type, uint Main, uint Sub)? marked;

    void updateTaskList()
    {
        taskItemList.Clear();
        if (Self is not { roleVo: not null } self) return;
        needCheckMainTaskGuide = self.level < ReminderLevel;
        setTaskItemList(Entries(self));
        checkMainTaskStateChange();
    }

    void setTaskItemList(List<TaskSubVo> entries)
    {
        if (viewContent == null || preChatItem == null) return;
        // Runs to the larger count: with 3 entries and 5 rows the last two are hidden, with 5
        // entries and 3 rows two are added.
        for (int i = 0; i < Math.Max(entries.Count, viewContent.ChildCount); i++)
        {
            var row = i < viewContent.ChildCount ? viewContent.Child(i).Owner : NewRow();
            row.Active = i < entries.Count;
            if (i >= entries.Count || row.GetComponent<UITaskItem>() is not { } item) continue;
            item.SetTaskInfo(entries[i], itemParam);
            taskItemList.Add(item);
        }
        ShowMark();
    }

    SceneObject NewRow()
    {
        var row = freeTaskItemList.TryDequeue(out var free) ? free : Objects.Clone(preChatItem!, viewContent!);
        // A row from the queue still hangs under the column itself, where onDeleteSubTask put it,
        // so it has to be moved back.
        row.Transform.SetParent(viewContent, false);
        row.Transform.LocalScale = Vector3.One;
        row.Transform.LocalPosition = default;
        return row;
    }

    UITaskItem? RowOf(uint mainId, uint subId) => taskItemList.Find(row => row.currTaskVo is { } task && task.mainId == mainId && task.subId == subId);

    void onUpdateTaskState(TaskSubVo? task)
    {
        if (task == null) return;
        // Draws the row where it stands; the order is not worked out again here.
        RowOf(task.mainId, task.subId)?.SetTaskInfo(task, itemParam);
        checkMainTaskStateChange();
    }

    void onDeleteSubTask(stDelRoleTaskElementCmd? deleted)
    {
        if (deleted == null) return;
        if (RowOf(deleted.mainTaskId, deleted.subTaskId) is { } row)
        {
            // Those below move up.
            foreach (var moved in taskItemList.Skip(taskItemList.IndexOf(row) + 1)) PressGuard.Renew(moved.Owner, unasked: true);
            row.clearData();
            row.Owner.Active = false;
            // Rows are filled by their place under viewContent. Taken out from there, this one is
            // used again only by way of the queue.
            row.Transform.SetParent(Transform, false);
            freeTaskItemList.Enqueue(row.Owner);
            taskItemList.Remove(row);
        }
        // Goes on even if the task had no row, so chapter hint and challenge window don't depend
        // on what the column showed.
        if (Tasks.getSubTaskCfg(deleted.mainTaskId, deleted.subTaskId) is not { } step) return;
        if (step.chapter.Length > 0) ChapterHint()?.setSectionHint(step);
        if (step.isShowChallengeTaskUI && Tasks.getTaskVoByType(TaskType.TaskType_Challenge) is { } challenge)
            UIManager.getInstance().Show(UINameDict.TaskChallengeUI, challenge);
    }

    void onTaskStateChange(TaskSubVo? task)
    {
        if (task == null || task == curStateChangeTaskVo) return;
        (curStateChangeTaskVo ??= new()).FillData(task);
        // The changed task is saved first, because Entries hands it to the sorting, which puts it
        // ahead of others in the same state.
        updateTaskList();
        // An existing mark moves to the task that is now done automatically, or goes away if there
        // is none. Without a mark none is set.
        if (marked != null) MarkRow(Tasks.autoDoTaskData);
    }

    void MarkRow(TaskSubVo? selected)
    {
        marked = selected == null ? null : (selected.taskType, selected.mainId, selected.subId);
        ShowMark();
    }

    void ShowMark()
    {
        // Goes over all rows in use, so that a row which lost the marked task is switched off too.
        foreach (var row in taskItemList)
            row.setTaskSelectImgActive(marked is { } one && row.currTaskVo is { } task && (task.taskType, task.mainId, task.subId) == one);
    }

    void RedrawRewards()
    {
        FitClip();
        // False keeps the rewards that are already drawn and only applies the item parameters
        // again.
        foreach (var row in taskItemList) row.updateAwdProp(itemParam, false);
    }

    void Redraw(Predicate<UITaskItem> which)
    {
        // True reads the reward anew and lets the tip's sound play again.
        foreach (var row in taskItemList.FindAll(which)) row.updateTaskData(true);
    }
}
