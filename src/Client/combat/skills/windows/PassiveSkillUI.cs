/*
 * Lists the passive skills that fit the player's job and describes the one held in
 * currSelectSkill. OnShow empties that choice, so setPassiveSkillList falls back to the first
 * skill, and then the first cell is marked. A click replaces the choice and draws the description
 * again. SKILL_UPDATE redraws both the list and the description but keeps the choice.
 */
namespace Client;

/// <summary>The passive skills that the own job can have, with what one of them does and how to get it.</summary>
public sealed class PassiveSkillUI : UIFrameElementBase
{
    RenderListCreater? skillItemList;
    Image? skillIcon;
    Text? skillNameText, skillDescText, activeConditionText;
    SceneObject? activeConditionGroup;
    JobSkillVo? currSelectSkill;

    static SkillManager Skills => SkillManager.getInstance();

    public override void Init()
    {
        base.Init();
        skillItemList = this.Part<RenderListCreater>("Scroll View/Viewport/Content");
        skillItemList?.SetClickFun(onSkilItemClick);
        skillIcon = this.Part<Image>("skillInfo/icon");
        skillNameText = this.Part<Text>("skillInfo/skillName");
        skillDescText = this.Part<Text>("skillInfo/skillDesc");
        activeConditionGroup = this.Part("skillInfo/activeCondition");
        activeConditionText = this.Part<Text>("skillInfo/activeCondition/Text");
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(SkillEvent.SKILL_UPDATE, onSkillUpdate);
    }

    public override void OnShow(object? data)
    {
        base.OnShow(data);
        // The first cell is marked, and so it is the one described.
        currSelectSkill = null;
        setPassiveSkillList();
        skillItemList.OrNull()?.setSelectRender(0);
    }

    public bool onSkillUpdate(string eventName, object? data)
    {
        setPassiveSkillList();
        return true;
    }

    public void setPassiveSkillList()
    {
        int job = GameMain.getInstance().m_SelfPlayer.getJob(true);
        var param = ItemRenderParam.CreateDefealtItemRenderParam((int)UICanvasType.FrameCanvas, false);
        var skills = Skills.PassiveSkills;
        // The index in the whole list is also the index of the cell, so skills of other jobs have
        // their cell switched off instead of being left out. A needJob below 1 fits all jobs: with
        // needJob 0, 2, 1 and job 1, cells 0 and 2 show and cell 1 is hidden.
        for (int i = 0; i < skills.Count; i++)
            if (skills[i].needJob < 1 || skills[i].needJob == job) skillItemList.OrNull()?.CreateOrUpdateRender(skills[i], i, param);
            else skillItemList.OrNull()?.setRenderActive(i, false);
        // An existing choice is kept, so an update doesn't throw the player back to the first
        // skill.
        currSelectSkill ??= skills.Count > 0 ? skills[0] : null;
        setSkillBaseInfo();
    }

    public void setSkillBaseInfo()
    {
        // With nothing chosen, or no row for the skill, the description stays as it is.
        if (currSelectSkill == null || SkillPictures.Row(currSelectSkill.skillId) is not { } row) return;
        SkillPictures.ShowIcon(skillIcon, row);
        skillNameText.OrNull()?.Value = row.name;
        skillDescText.OrNull()?.Value = row.describe;
        activeConditionText.OrNull()?.Value = currSelectSkill.detailDescrideStr;
        // How to get the skill matters until it is learned; the redraw after SKILL_UPDATE then
        // hides it.
        activeConditionGroup.OrNull()?.Active = !Skills.isSkillStudy(currSelectSkill.skillId);
    }

    public void onSkilItemClick(int index, object? data)
    {
        if (data == null) return;
        // Data of another type empties the choice, and setSkillBaseInfo then returns without
        // drawing.
        currSelectSkill = data as JobSkillVo;
        setSkillBaseInfo();
    }
}
