namespace Client;

// Finishing loops for gold, and what else there is to do.
public sealed partial class TaskManager
{
    [NotBuilt] public bool isIgnoreMsgBox;
    [NotBuilt] public bool isIgnoreOneKeyFinishMsgBox;

    [NotBuilt] public void quickFinishLoopTask(TaskType taskType) { }
    [NotBuilt] public void OneKeyFinishLoopTask(uint taskType) { }
    [NotBuilt] public int getLeftLoopTaskTime(uint taskType) => 0;
    [NotBuilt] public void onContinueClick() { }
    [NotBuilt] public bool checkShowQuickLevelUpGuide() => false;
}
