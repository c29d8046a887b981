/*
 * Draws a skill of the job in a list cell, in one of two looks that SetData picks by whether the
 * skill has been learned. The mark of selection is kept apart from this: SetSelectState changes
 * it, and a click sets it before onClickDown reports the cell.
 */
namespace Client;

/// <summary>A list cell with a skill of the job; one that isn't learned says when it can be.</summary>
public sealed class MainSkillItemRender : UIRenderBase, IPointerClick
{
    Image? icon;
    Text? skillName, skillNameOn, openLevel;
    SceneObject? selectImg, lockImg;

    public override void Init()
    {
        base.Init();
        selectImg = this.Part("selectImg");
        lockImg = this.Part("lockImg");
        icon = this.Part<Image>("icon");
        skillName = this.Part<Text>("skillName");
        skillNameOn = this.Part<Text>("skillNameOn");
        openLevel = this.Part<Text>("openLevel");
    }

    public override void SetData(int index, object? data, object? otherParam)
    {
        base.SetData(index, data, otherParam);
        if (data is not JobSkillVo skill || SkillPictures.Row(skill.skillId) is not { } row) return;
        bool learned = SkillManager.getInstance().isSkillStudy(skill.skillId);
        SkillPictures.ShowIcon(icon, row);
        icon.OrNull()?.Owner.Active = learned;
        lockImg.OrNull()?.Active = !learned;
        // The name goes to one of two texts and the other is emptied, because the same cell may be
        // filled again after its skill has been learned.
        skillName.OrNull()?.Value = learned ? "" : row.name;
        skillNameOn.OrNull()?.Value = learned ? row.name : "";
        openLevel.OrNull()?.Value = learned ? "" : skill.openConditionStr;
    }

    public override void SetSelectState(bool state) => selectImg.OrNull()?.Active = state;

    public void OnPointerClick(PointerEvent e)
    {
        // This marks the clicked cell alone; it takes no mark off another cell.
        SetSelectState(true);
        onClickDown?.Invoke(Owner);
    }
}
