namespace Client;

/// <summary>The name of a chapter, for a moment over the map alone. The main task goes on behind it.</summary>
public sealed class chapterHintUI : Component
{
    const float StayTime = 1.5f, WholeTime = 2.5f;
    const int HideType = (int)UIManager.EBgActiveType.ChapterHint;

    Text? sectionTitle, sectionHintText;
    float leftTime;
    bool isAuto;

    public void setSectionHint(SubTaskCfg cfg)
    {
        sectionTitle ??= this.Part<Text>("sectionTitle");
        sectionHintText ??= this.Part<Text>("sectionHintText");
        if (cfg.chapterName.Length == 0)
        {
            close();
            return;
        }
        ShowHud(false);
        sectionHintText?.Value = cfg.chapterName;
        sectionTitle?.Value = string.Format(TaskTexts.ChapterDone, cfg.chapter);
        // Whoever goes his own way isn't kept from it, nor led on.
        isAuto = !TaskManager.getInstance().MayBeLedOn((uint)TaskType.TaskType_Main);
        if (!isAuto) TaskManager.getInstance().stopAutoTask(true, "chapterHintUI.setSectionHint");
        leftTime = GameTime.Now;
        Owner.Active = true;
    }

    public override void OnFrame()
    {
        float shown = GameTime.Now - leftTime;
        if (shown >= StayTime && !isAuto) taskCommand();
        if (shown >= WholeTime) close();
    }

    void taskCommand()
    {
        isAuto = true;
        var tasks = TaskManager.getInstance();
        // The fight that the task had begun would call back whoever has steered away.
        if (tasks.HasLeft) GameMain.getInstance().m_SelfPlayer?.StopAutoAttackTarget();
        tasks.DOTaskByType((uint)TaskType.TaskType_Main, false);
    }

    public void close()
    {
        leftTime = 0;
        Owner.Active = false;
        ShowHud(true);
    }

    static void ShowHud(bool shown)
    {
        foreach (var canvas in new[] { UICanvasType.StaticCanvas, UICanvasType.StaticCanvasTop }) UIManager.getInstance().SetCanvasActive((int)canvas, shown, HideType);
    }
}
