namespace Client;

/// <summary>What a loop has brought that was finished at once.</summary>
public sealed class TaskOneKeyFinishAwdUI : UIControllerBase
{
    const int DailyText = 4488, GuildText = 4489;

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
        setRewardInfo(data as stOneKeyFinishTaskRewardUserCmd);
    }

    void setRewardInfo(stOneKeyFinishTaskRewardUserCmd? rewards)
    {
        if (rewards == null) return;
        if (rewards.taskType == (int)TaskType.TASK_TYPE_DAILY_HERO) tipsText?.Value = PrefabTextDatabase.getText(DailyText);
        else if (rewards.taskType == (int)TaskType.TaskType_Guild) tipsText?.Value = PrefabTextDatabase.getText(GuildText);
        rewardItemCreater?.HideAllRender();
        rewardItemCreater?.CreateRenderList([.. rewards.awardItemList], ItemRenderParam.CreateDefealtItemRenderParam((int)UICanvasType.FrameCanvas, true), -1);
    }
}
