/*
 * Rebuilds the sorted list of branches, folds and unfolds it, and hands one of its tasks to the
 * details panel. setBranchTaskList has to run before the list is unfolded, because it works out
 * the height that FoldBranches gives to the list. Rows are created in the order of the sorted
 * list, so one index serves both.
 */
namespace Client;

// The list of branches unfolds below its tab.
public sealed partial class TaskMainUI
{
    const float BranchHeight = 63, Margin = 10;

    float branchTaskContentHeight;
    bool isBranchTaskListOpen;
    List<TaskSubVo> branches = [];

    void setBranchTaskList()
    {
        // This also clears isBranchTaskListOpen, so a caller that wants to keep the list open must
        // note the flag beforehand.
        FoldBranches(false);
        branchTaskRenderList?.HideAllRender();
        branches = Sorted(Tasks.getBranchTaskList());
        branchTaskRenderList?.CreateRenderList([.. branches], null);
        // Three branches make 63 * 3 + 10 = 199.
        branchTaskContentHeight = BranchHeight * branches.Count + Margin;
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
        ChooseBranch(0);
    }

    void ChooseBranch(int index)
    {
        // A search that found nothing passes -1, and an empty list has no index 0; both leave the
        // details untouched.
        if (index < 0 || index >= branches.Count) return;
        branchTaskRenderList?.setSelectRender(index);
        setTaskBaseInfo(branches[index]);
    }

    void refreshBranchListOpenState() => FoldBranches(!isBranchTaskListOpen);

    void FoldBranches(bool open)
    {
        isBranchTaskListOpen = open;
        if (branchTaskRenderList?.Transform is RectNode list) list.Height = open ? branchTaskContentHeight : 0;
        branchTaskOpenStateImg?.Transform.LocalEuler = new(0, 0, open ? 180 : 0);
    }
}
