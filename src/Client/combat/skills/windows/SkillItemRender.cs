/*
 * Shows the icon of a skill in a list cell, given either a SkillVo, whose row is looked up, or a
 * SkillCfgVo, which is used as it is. SetData and UpdateData both go through Draw, which keeps the
 * last row in shown and does nothing when the same skill and level come again. Null data leads to
 * Clear, which hides the cell's content and gives its picture up.
 */
namespace Client;

/// <summary>A list cell with the picture of a skill.</summary>
[LuaVisible]
public sealed class SkillItemRender : UIRenderBase, IPointerClick
{
    [NotStored] public ItemRenderParam? paramVo;

    Image? icon;
    Text? numTxt;
    SceneObject? itemInfoGroup;
    SkillCfgVo? shown;

    public override void Init()
    {
        base.Init();
        itemInfoGroup = this.Part("itemInfoGroup");
        icon = this.Part<Image>("itemInfoGroup/icon");
        numTxt = this.Part<Text>("itemInfoGroup/txtBg/numTxt");
    }

    public override void SetData(int index, object? data, object? otherParam)
    {
        base.SetData(index, data, otherParam);
        paramVo = otherParam as ItemRenderParam;
        // A missing parameter is logged, and the cell is drawn all the same.
        if (paramVo == null) Util.LogError("SkillItemRender SetData 参数不能为Null");
        Draw(data);
    }

    public override void UpdateData(object? data)
    {
        base.UpdateData(data);
        Draw(data);
    }

    void Draw(object? data)
    {
        if (data == null)
        {
            Clear();
            return;
        }
        // Data of another type, or a skill without a row, becomes an empty row, so the lines below
        // need no null check.
        var row = data switch
        {
            SkillVo skill => SkillPictures.Row(skill.skillid),
            SkillCfgVo given => given,
            _ => null,
        } ?? new SkillCfgVo();
        // The level is compared too, since a new level is another row. While shown is null the
        // first comparison is false, so the first drawing goes through.
        if (shown?.skillId == row.skillId && shown.level == row.level) return;
        shown = row;
        itemInfoGroup.OrNull()?.Active = true;
        SkillPictures.ShowIcon(icon, row);
    }

    [LuaHidden] public void OnPointerClick(PointerEvent e) => onClickDown?.Invoke(Owner);

    public void setGray(bool on) => UIMiscUtils.setImageGray(icon, on);
    public void setIconColor(Color color) => icon.OrNull()?.Color = color;
    public void setNumTxt(string text) => numTxt.OrNull()?.Value = text;

    /// <summary>Keeps the screen as a picture, and then blurs what lies behind the windows.</summary>
    public void captureScreenshot() => GameMain.getInstance().captureScreenshot();

    public override void Clear()
    {
        base.Clear();
        // If shown were kept, Draw would take the same skill for drawn already and leave the group
        // hidden.
        shown = null;
        UIResManager.getInstance().destroySprite(icon);
        itemInfoGroup.OrNull()?.Active = false;
    }
}
