namespace Client;

// The list of branches unfolds below its tab.
public sealed partial class TaskMainUI
{
    const float BranchHeight = 63, Margin = 10;

    float branchTaskContentHeight;
    bool isBranchTaskListOpen;
    TaskSubVo? firstBranchTaskVo;

    void setBranchTaskList()
    {
        FoldBranches(false);
        branchTaskRenderList?.HideAllRender();
        var branches = Sorted(Tasks.getBranchTaskList());
        branchTaskRenderList?.CreateRenderList([.. branches], null);
        branchTaskContentHeight = BranchHeight * branches.Count + Margin;
        firstBranchTaskVo = branches.FirstOrDefault();
        ShowTabButton(Branches, branches.Count > 0);
    }

    // What can be handed in, then what can be accepted, then the rest; the highest levels first.
    static List<TaskSubVo> Sorted(List<TaskSubVo> branches) => [.. branches.OrderBy(task => (
        task.state < TaskState.TaskState_CanDone,
        task.state < TaskState.TaskState_CanDone && !task.isCanRevTask,
        -(task.mainTaskCfg?.endLevel ?? 0)))];

    void OpenBranches()
    {
        FoldBranches(true);
        if (firstBranchTaskVo == null) return;
        branchTaskRenderList?.setSelectRender(0);
        setTaskBaseInfo(firstBranchTaskVo);
    }

    void refreshBranchListOpenState() => FoldBranches(!isBranchTaskListOpen);

    void FoldBranches(bool open)
    {
        isBranchTaskListOpen = open;
        if (branchTaskRenderList?.Transform is RectNode list) list.Height = open ? branchTaskContentHeight : 0;
        branchTaskOpenStateImg?.Transform.LocalEuler = new(0, 0, open ? 180 : 0);
    }
}
