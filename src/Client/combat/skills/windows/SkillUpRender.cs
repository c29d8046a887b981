/*
 * Draws one skill in a list, either open with picture, name and level or locked with the level
 * still needed. Init finds the parts; SetData and UpdateData hand the data to the base class
 * first, then setDataInfo redraws from baseData. A click paints this cell as selected and hands
 * its Owner to onClickDown.
 */
namespace Client;

/// <summary>A list cell with a skill and its level, or the level that the player needs for it.</summary>
public sealed class SkillUpRender : UIRenderBase, IPointerClick
{
    Image? skillIcon, skillBg;
    SceneObject? lockGameObj;
    Text? skillName, skillLv, lockLv;
    MainSkillVo? mainSkillVo;

    public override void Init()
    {
        base.Init();
        skillBg = this.Part<Image>("bg");
        skillIcon = this.Part<Image>("bg/icon");
        lockGameObj = this.Part("bg/lock");
        skillName = this.Part<Text>("name");
        skillLv = this.Part<Text>("lv");
        lockLv = this.Part<Text>("lockLv");
    }

    public override void SetData(int index, object? data, object? otherParam)
    {
        base.SetData(index, data, otherParam);
        setDataInfo();
    }

    public override void UpdateData(object? data)
    {
        base.UpdateData(data);
        setDataInfo();
    }

    public void setDataInfo()
    {
        mainSkillVo = baseData as MainSkillVo;
        Owner.Active = mainSkillVo != null;
        if (mainSkillVo == null || SkillPictures.Row(mainSkillVo.skillid) is not { } row) return;
        // Reaching the needed level is enough: with needLevel 30 a player of level 29 sees the
        // lock and one of level 30 the skill.
        bool locked = GameMain.getInstance().m_SelfPlayer.level < row.needLevel;
        lockGameObj.OrNull()?.Active = locked;
        lockLv.OrNull()?.Owner.Active = locked;
        // Both looks are switched on each draw, so a cell that is given another skill keeps
        // nothing of the previous look.
        foreach (Component? part in new Component?[] { skillIcon, skillName, skillLv }) part.OrNull()?.Owner.Active = !locked;
        if (locked)
        {
            lockLv.OrNull()?.Value = CombatTexts.LockedBelowLevel + row.needLevel + CombatTexts.LevelEnd;
            return;
        }
        SkillPictures.Show(skillIcon, $"UITexture/MainUI/skill/skill{mainSkillVo.skillid}.png");
        skillName.OrNull()?.Value = row.name;
        skillLv.OrNull()?.Value = "LV." + mainSkillVo.lv;
    }

    public override void SetSelectState(bool state) => SkillPictures.Show(skillBg, $"UITexture/MainUI/skillUp/{(state ? "sel" : "normal")}.png");

    public void OnPointerClick(PointerEvent e)
    {
        SetSelectState(true);
        onClickDown?.Invoke(Owner);
    }
}
