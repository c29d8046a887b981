/*
 * Runs the page on which the player raises the skills of the job. jobCommonSkillDic holds a
 * MainSkillVo for each listed skill, and its order is that of the list cells, which are given the
 * same objects. curMainSkillVo is the skill described on the right and the one that the button
 * raises. A press sends a request and changes nothing here: the new level comes with SKILL_UPDATE,
 * and updateSkill writes it into the dictionary and redraws. initSkillData has to run before
 * setSkillData and setRightData can use the skills.
 */
namespace Client;

/// <summary>Raises the skills of the own job: what the next level costs, what it opens, and the skill at work on the player's figure.</summary>
public sealed class SkillLvUp : UIFrameElementBase
{
    /// <summary>The plain strike, which isn't shown, and four others.</summary>
    public const int SKILL_COUNT = 5;

    /// <summary>
    /// Slots 0 to 2; the number is part of the name subSkill0 to subSkill2, and also the index for
    /// subList and getTupoByIndex.
    /// </summary>
    const int SubSkills = 3;

    RenderListCreater? skillList;
    SkillSubItem[] skillSubItemList = [];
    /// <summary>
    /// Ordered, because a skill's position is the index of its cell; keyed by skill, so that
    /// updateSkill can find the ones that have changed.
    /// </summary>
    readonly OrderedDictionary<uint, MainSkillVo> jobCommonSkillDic = [];
    Image? skillIcon, nextSubSkillIcon;
    Text? skillName, skillLv, skillDis, skillCd, goldTxt, nextSubSkillLock, nextSubSkillDes;
    SceneObject? nextSubSkillObj;
    MainSkillVo? curMainSkillVo;
    UI3dModelCreater? playerCreater;

    static SkillManager Skills => SkillManager.getInstance();
    static MainPlayer Self => GameMain.getInstance().m_SelfPlayer;

    public override void Init()
    {
        base.Init();
        skillList = this.Part<RenderListCreater>("ItemGroup/Viewport/Group");
        skillList?.SetClickFun(onSkillClick);
        skillIcon = this.Part<Image>("SkillInfo/iconBg/Icon");
        skillName = this.Part<Text>("SkillInfo/Name");
        skillLv = this.Part<Text>("SkillInfo/Level");
        skillDis = this.Part<Text>("SkillInfo/SkillDesc");
        skillCd = this.Part<Text>("SkillInfo/cdTimeValue");
        goldTxt = this.Part<Text>("SkillInfo/Money/moneyCost/moneyText");
        registerBtnClick("SkillInfo/UpBtn", btnClickHandler);
        skillSubItemList = [.. Enumerable.Range(0, SubSkills).Select(slot => new SkillSubItem(Transform, slot))];
        nextSubSkillObj = this.Part("SkillInfo/nextSkill");
        nextSubSkillIcon = this.Part<Image>("SkillInfo/nextSkill/iconBg/subSkill");
        nextSubSkillLock = this.Part<Text>("SkillInfo/nextSkill/lockLv");
        nextSubSkillDes = this.Part<Text>("SkillInfo/nextSkill/subDes");
        playerCreater = this.Part<UI3dModelCreater>("roleModel");
        playerCreater?.setNeedPlayDisplayAni(false);
        initSkillData();
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(SkillEvent.SKILL_UPDATE, updateSkill);
    }

    public void initSkillData()
    {
        // Without this the skills of a former job would stay in the list.
        jobCommonSkillDic.Clear();
        // Place 0 is the plain strike, so places 1 to 4 are read. A place without an entry is left
        // out, and the skills after it move up a cell.
        for (int place = 1; place < SKILL_COUNT; place++)
        {
            if (Skills.getJobSkillId(Self.getJob(), place) is not { } entry) continue;
            var skill = new MainSkillVo { skillid = entry.skillId, lv = LevelOf(entry.skillId) };
            skill.initSubSkill();
            jobCommonSkillDic[entry.skillId] = skill;
        }
    }

    /// <summary>
    /// A skill that hasn't been learned has no study data and counts as level 0.
    /// </summary>
    static ushort LevelOf(uint skillId) => Skills.getStudySkillData(skillId)?.data.level ?? 0;

    public override void OnShow(object? data)
    {
        base.OnShow(data);
        // The role may have another job, and have learned while the page was hidden.
        initSkillData();
        setSkillData();
        // initSkillData has just made new objects, so the choice must be taken from them;
        // updateSkill compares curMainSkillVo with the objects in the dictionary.
        setRightData(jobCommonSkillDic.Count > 0 ? jobCommonSkillDic.GetAt(0).Value : null);
        skillList.OrNull()?.setSelectRender(0);
        if (Self.getRoleVo() is { } role) playerCreater.OrNull()?.CreateModel(role);
    }

    public override void OnHide()
    {
        base.OnHide();
        playerCreater.OrNull()?.destroyCurMagic();
    }

    public override void OnCloseMainFrame()
    {
        base.OnCloseMainFrame();
        playerCreater.OrNull()?.destroyCurMagic();
    }

    public void setSkillData()
    {
        var param = ItemRenderParam.CreateDefealtItemRenderParam((int)UICanvasType.FrameCanvas, false);
        for (int i = 0; i < jobCommonSkillDic.Count; i++) skillList.OrNull()?.CreateOrUpdateRender(jobCommonSkillDic.GetAt(i).Value, i, param);
    }

    public void onSkillClick(int index, object? data)
    {
        if (data is not MainSkillVo skill) return;
        // The effect of the last skill goes before the next one starts. The figure shows the skill
        // even if the role's level is too low for it; the right side alone depends on the level.
        playerCreater.OrNull()?.destroyCurMagic();
        playerCreater.OrNull()?.PlaySkill(skill.skillid);
        if (SkillPictures.Row(skill.skillid) is not { } row) return;
        // With needLevel 30, a role of level 30 gets the description. At 29 there is a hint, and
        // curMainSkillVo stays the skill chosen before, so the button still raises that one.
        if (Self.level >= row.needLevel) setRightData(skill);
        else Hint(CombatTexts.OpensAtLevel + row.needLevel + CombatTexts.OpensAtLevelEnd);
    }

    static void Hint(string text) => UIManager.getInstance().ShowHintMsg(text);

    public void setRightData(MainSkillVo? skill)
    {
        // Set before any return: after a null skill btnClickHandler finds nothing to raise.
        curMainSkillVo = skill;
        setInitSubData(skill);
        if (skill == null || SkillPictures.Row(skill.skillid) is not { } row)
        {
            UIResManager.getInstance().destroySprite(skillIcon);
            // Emptied so that nothing of the skill before stays readable without its picture.
            foreach (var text in new[] { skillName, skillLv, skillDis, skillCd, goldTxt }) text.OrNull()?.Value = "";
            return;
        }
        SkillPictures.Show(skillIcon, $"UITexture/MainUI/skill/skill{skill.skillid}.png");
        skillName.OrNull()?.Value = row.name;
        skillLv.OrNull()?.Value = "LV." + skill.lv;
        skillDis.OrNull()?.Value = row.getTipsDes(skill.lv);
        // A cdTime of 8000 reads as 8 seconds.
        skillCd.OrNull()?.Value = row.cdTime / 1000 + CombatTexts.Seconds;
        goldTxt.OrNull()?.Value = Skills.getSkillUpNeedSilverticket(skill).ToString();
    }

    /// <summary>What the skill has opened, and what comes next.</summary>
    public void setInitSubData(MainSkillVo? skill)
    {
        var breaks = skill == null ? null : SkillPictures.Row(skill.skillid);
        bool found = false;
        // The first sub-skill that isn't open yet is described as the next one. With needed levels
        // 10, 30 and 50 and a skill of level 20, slot 0 is open, slot 1 fills the box with its
        // level 30, and slot 2 is passed over because found is set.
        for (int slot = 0; slot < skillSubItemList.Length; slot++)
        {
            // The comparison is false for a null skill too, which gives 0 for each slot and hides
            // the rows. That is also why skill! two lines below is sound: it is read when sub
            // isn't 0.
            uint sub = slot < skill?.subList.Count ? skill.subList[slot].subSkill.skillid : 0;
            // A slot without a level of its own needs 0, so its sub-skill counts as open from the
            // start.
            int needed = breaks?.getTupoByIndex(slot)?.level ?? 0;
            bool open = sub != 0 && skill!.lv >= needed;
            skillSubItemList[slot].setData(open ? sub : 0);
            if (open || found || SkillPictures.Row(sub) is not { } row) continue;
            found = true;
            nextSubSkillLock.OrNull()?.Value = $"{row.name}  {needed}{CombatTexts.LevelsOpenIt}";
            SkillPictures.ShowSmallIcon(nextSubSkillIcon, row);
            nextSubSkillDes.OrNull()?.Value = row.describe;
        }
        // Once all are open, or when there is no skill, nothing was found and the box goes away.
        nextSubSkillObj.OrNull()?.Active = found;
    }

    public void btnClickHandler(SceneObject button)
    {
        if (curMainSkillVo == null) return;
        // A skill can't pass the role: at role level 30 a skill of 29 is sent, and one of 30 gets
        // the hint.
        if (curMainSkillVo.lv >= Self.level) Hint(CombatTexts.NotHigherThanRole);
        else
        {
            new rqSkillLvUpCmd { mainSkillId = curMainSkillVo.skillid }.SendCmd();
            // The awaited event is the one that brings the new level to updateSkill.
            SinglePress.Await(button.GetComponent<Button>(), changes: true, SkillEvent.SKILL_UPDATE);
        }
    }

    public bool updateSkill(string eventName, object? data)
    {
        // The event may carry other data, which holds no levels for this page.
        if (data is not rtAddUserSkillPropertyUserCmd command) return true;
        bool changed = false;
        foreach (var learned in command.mainSkillDatas)
        {
            // The command can name skills that this page doesn't list; they are passed over.
            if (!jobCommonSkillDic.TryGetValue(learned.data.skillid, out var skill)) continue;
            skill.lv = learned.data.level;
            changed = true;
            // Cost, description and opened sub-skills all follow from the level, so the whole
            // right side is drawn again.
            if (skill == curMainSkillVo) setRightData(skill);
        }
        // The list is redrawn once after the loop, however many skills have changed.
        if (changed) setSkillData();
        return true;
    }
}

/// <summary>A sub-skill that its skill has opened by rising.</summary>
public sealed class SkillSubItem
{
    readonly SceneObject? gameObject;
    readonly Image? icon;
    readonly Text? skillDes;

    public SkillSubItem(Transform page, int slot)
    {
        gameObject = page.Part("SkillInfo/subSkill/subSkill" + slot);
        icon = gameObject?.Part<Image>("icon");
        skillDes = gameObject?.Part<Text>("des");
    }

    /// <summary>0 hides the row.</summary>
    public void setData(uint skillId)
    {
        gameObject.OrNull()?.Active = skillId != 0;
        if (SkillPictures.Row(skillId) is not { } row) return;
        SkillPictures.ShowSmallIcon(icon, row);
        // The text is asked for at level 1, whatever level the main skill has.
        skillDes.OrNull()?.Value = row.getTipsDes(1);
    }
}
