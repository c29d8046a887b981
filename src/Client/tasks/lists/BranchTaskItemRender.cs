/*
 * Fills one row of a branch list from a TaskSubVo and hands a click on to whoever set onClickDown;
 * a small controller beside it labels an object in the scene. Init has to find the parts before
 * SetData writes to them, and a part that the layout lacks is skipped.
 */
namespace Client;

/// <summary>A branch in the list of the task panel.</summary>
public sealed class BranchTaskItemRender : UIRenderBase, IPointerClick
{
    SceneObject? selectImg;
    Text? taskLevel, taskName;
    Image? awdMarkImg;

    public override void Init()
    {
        base.Init();
        selectImg = this.Part("selectImage");
        taskLevel = this.Part<Text>("taskLevel");
        taskName = this.Part<Text>("taskName");
        awdMarkImg = this.Part<Image>("awdMark");
    }

    public override void SetData(int index, object? data, object? otherParam)
    {
        base.SetData(index, data, otherParam);
        // Data without a task configuration leaves the row as it was filled before.
        if (data is not TaskSubVo { mainTaskCfg: { } task } branch) return;
        taskName?.Value = task.name;
        taskLevel?.Value = task.endLevel > 0 ? "Lv." + task.endLevel : "";
        // A sub-task without extra configuration counts as mark 0, which hides the image and loads
        // no sprite.
        int mark = TaskManager.getInstance().getTaskExtraCfg(branch.mainId, branch.subId)?.awdMark ?? 0;
        awdMarkImg?.Owner.Active = mark > 0;
        if (mark > 0) UIResManager.getInstance().changeImgSprite(awdMarkImg, $"UITexture/ui_task/awdMark{mark}.png", true);
    }

    public override void SetSelectState(bool state) => selectImg.OrNull()?.Active = state;

    public void OnPointerClick(PointerEvent e)
    {
        SetSelectState(true);
        onClickDown?.Invoke(Owner);
    }
}

/// <summary>Writes the ruins' name into their scene.</summary>
public sealed class TaskTrace : UIControllerBase
{
    const int Size = 25;

    public override void Show(object? data)
    {
        base.Show(data);
        if (SceneObject.Find("TaskSubItemText")?.GetComponent<Label3D>() is not { } label) return;
        label.Value = TaskTexts.Ruins;
        label.FontSize = Size;
        // The scale follows the font size: 25 / 1000 gives 0.025.
        label.UnitsPerPixel = Size / 1000f;
    }
}
