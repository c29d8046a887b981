/*
 * Shows the rewards of a loop that was finished at once, under a heading for its type. Show and
 * onUpdate both lead to setRewardInfo, so new data replaces the heading and the list in the same
 * way.
 */
namespace Client;

/// <summary>What a loop has brought that was finished at once.</summary>
public sealed class TaskOneKeyFinishAwdUI : UIControllerBase
{
    Text? tipsText;
    RenderListCreater? rewardItemCreater;

    public override void Init()
    {
        base.Init();
        tipsText = this.Part<Text>("tipsText");
        rewardItemCreater = this.Part<RenderListCreater>("rewardList");
        registerBtnClick("okBtn", _ => Close());
        registerBtnClick("CloseBtn", _ => Close());
    }

    public override void Show(object? data)
    {
        base.Show(data);
        // Data of another type becomes null here, and setRewardInfo then leaves the contents as
        // they were.
        setRewardInfo(data as stOneKeyFinishTaskRewardUserCmd);
    }

    public override void onUpdate(object? data) => Show(data);

    void setRewardInfo(stOneKeyFinishTaskRewardUserCmd? rewards)
    {
        if (rewards == null) return;
        // A type that is neither daily nor guild keeps the heading that stands there.
        if (rewards.taskType == (int)TaskType.TASK_TYPE_DAILY_HERO) tipsText?.Value = TaskTexts.DailyRewards;
        else if (rewards.taskType == (int)TaskType.TaskType_Guild) tipsText?.Value = TaskTexts.GuildRewards;
        rewardItemCreater?.HideAllRender();
        rewardItemCreater?.CreateRenderList([.. rewards.awardItemList], ItemRenderParam.CreateDefealtItemRenderParam((int)UICanvasType.FrameCanvas, true), -1);
    }
}
