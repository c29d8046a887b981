/*
 * Drives the skill page in two modes that OnShow picks by the frame's tab: the job's skills with
 * their sub-skills, or the skill of rage. Both modes set currSelectSkill, write its texts through
 * Describe and ask roleModel for a figure; when that is loaded, onModelLoadFinish has playSkillAni
 * play the skill after a short delay. currSelectIndex remembers the chosen toggle while the page
 * is hidden. setJobSkillInfo has to run before setSelectSkillInfo, since EntryAt reads the list
 * that it fetches. Leaving the page cancels the delayed call and removes the effect.
 */
namespace Client;

/// <summary>
/// The skills of the own job, with one at work on the player's figure and its two sub-skills beside it. On the frame's third tab the same
/// page shows the skill that rage allows.
/// </summary>
public sealed partial class SkillMainUINew : UIFrameElementBase
{
    /// <summary>By the level of a sub-skill; shown through the wording.</summary>
    public static readonly string[] LevelStrArr = ["", "初级", "中级", "高级", "顶级", "王级", "皇级", "帝级"];

    const int JobTab = 0, RageTab = 2;
    const int RagePlace = 4;
    const float SkillDelay = 0.2f;

    Image? skillIcon;
    Text? skillNameText, skillCdText, skillDescText;
    Toggle? autoUseCheck;
    UI3dModelCreater? roleModel;
    /// <summary>The skill that is described.</summary>
    JobSkillVo? currSelectSkill;
    int currSelectIndex;
    JobSkillList? jobSkillList;
    SubSkillItem[] subSkillItemArr = [];
    ParticleEffectCom? activeEffCom, upgradeEffCom;
    SceneObject? splitLine, toggleGroup, angerySkillGroup, nextAngerySkillBtn;

    static SkillManager Skills => SkillManager.getInstance();
    static MainPlayer Self => GameMain.getInstance().m_SelfPlayer;

    /// <summary>
    /// A level outside the array, such as -1 or 8, gives an empty text instead of an exception.
    /// </summary>
    public static string LevelName(int level) => level >= 0 && level < LevelStrArr.Length ? Wording.Of(LevelStrArr[level]) : "";

    public override void Init()
    {
        base.Init();
        toggleGroup = this.Part("skillToggleGroup");
        for (int i = 0; i < SkillManager.MAX_JOBSKILL_NUM; i++)
        {
            // The handlers need a copy of their own: they would share the loop variable, and after
            // the loop all of them would see MAX_JOBSKILL_NUM.
            int index = i;
            this.Part<Toggle>("skillToggleGroup/skillBtn" + i)?.OnChanged.Add(on => onSkillToggleChange(on, index));
        }
        // Matches currSelectIndex, which starts at 0. The tick is set quietly, so MarkSlot is
        // called by hand for what onSkillToggleChange would otherwise do.
        this.Part<Toggle>("skillToggleGroup/skillBtn0")?.SetQuietly(true);
        MarkSlot(0, true);
        skillIcon = this.Part<Image>("skillInfo/icon");
        skillNameText = this.Part<Text>("skillInfo/skillName");
        skillCdText = this.Part<Text>("skillInfo/skillCd");
        skillDescText = this.Part<Text>("skillInfo/skillDesc");
        autoUseCheck = this.Part<Toggle>("skillInfo/autoUseCheck");
        autoUseCheck?.OnChanged.Add(onAutoUseValueChange);
        splitLine = this.Part("skillInfo/splitLine");
        activeEffCom = this.Part<ParticleEffectCom>("3000011-jh");
        upgradeEffCom = this.Part<ParticleEffectCom>("3000011-shji");
        subSkillItemArr = [new SubSkillItem(this, 0), new SubSkillItem(this, 1)];
        angerySkillGroup = this.Part("angerySkillGroup");
        nextAngerySkillBtn = this.Part("angerySkillGroup/nextAngerySkill");
        registerBtnClick("angerySkillGroup/curAngerySkill", _ => onCurAngerySkillBtnClick());
        registerBtnClick("angerySkillGroup/nextAngerySkill", _ => onNextAngerySkillBtnClick());
        roleModel = this.Part<UI3dModelCreater>("roleModel");
        roleModel?.setNeedPlayDisplayAni(false);
        roleModel?.setLoadFinishFun(onModelLoadFinish);
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        // The bag matters because a sub-skill may lack an item, and a new item can change the
        // marker and the add button.
        registEventListen(PropEvent.UPDATE_BAG_ITEM, (_, _) => updateSubSkillInfo());
        registEventListen(SkillEvent.SKILL_UPDATE, (_, _) => updateSubSkillInfo());
        registEventListen(SkillEvent.SUBSKILL_ACTIVE, (_, data) => onSubSkillInfoUpdate(data, true));
        registEventListen(SkillEvent.SUBSKILL_UPGRADE, (_, data) => onSubSkillInfoUpdate(data, false));
    }

    public override void OnShow(object? data)
    {
        base.OnShow(data);
        // A page without a frame counts as the job tab. On a tab that is neither of the two,
        // nothing is drawn.
        switch (parentFrame.OrNull()?.getCurrTabIndex() ?? JobTab)
        {
            case JobTab:
                // This comes first for two reasons: it switches both sub-skill rows on, and
                // setSelectSkillInfo then hides those that the skill lacks; and PlaceInQueue reads
                // the mode from the visibility of angerySkillGroup.
                setUIVisible(true);
                setMainSkillInfo();
                break;
            case RageTab:
                setUIVisible(false);
                setAngerySkillInfo();
                break;
        }
    }

    public override void OnHide()
    {
        base.OnHide();
        roleModel.OrNull()?.clearAniData();
        StopShow();
    }

    public override void OnCloseMainFrame()
    {
        base.OnCloseMainFrame();
        StopShow();
    }

    void StopShow()
    {
        // A call still waiting would otherwise start the skill and its effect after the page has
        // gone.
        CancelCalls(nameof(playSkillAni));
        roleModel.OrNull()?.destroyCurMagic();
    }

    public void setUIVisible(bool jobMode)
    {
        toggleGroup.OrNull()?.Active = jobMode;
        foreach (var item in subSkillItemArr) item.setActive(jobMode);
        angerySkillGroup.OrNull()?.Active = !jobMode;
    }

    public void setMainSkillInfo()
    {
        setJobSkillInfo();
        setSelectSkillInfo();
    }

    /// <summary>The plain strike isn't shown.</summary>
    JobSkillVo? EntryAt(int slot) => jobSkillList?.commonSkills is { } skills && slot + 1 < skills.Count ? skills[slot + 1] : null;

    public void setJobSkillInfo()
    {
        jobSkillList = Skills.getJobSkillList(Self.getJob());
        for (int slot = 0; slot < SkillManager.MAX_JOBSKILL_NUM; slot++)
        {
            // Slots leave out the plain strike: slot 0 shows entry 1 of commonSkills, slot 3 entry
            // 4. A slot without an entry keeps its look.
            if (EntryAt(slot) is not { } entry || SkillPictures.Row(entry.skillId) is not { } row) continue;
            string button = "skillToggleGroup/skillBtn" + slot;
            var icon = this.Part<Image>(button + "/skillIcon");
            bool learned = Skills.isSkillStudy(entry.skillId);
            SkillPictures.ShowIcon(icon, row);
            UIMiscUtils.setImageGray(icon, !learned);
            // The label is written twice, to the plain text and to the one in selectNameBg, which
            // MarkSlot shows for the chosen slot.
            string label = learned ? row.name : entry.openConditionStr;
            this.Part<Text>(button + "/Label")?.Value = label;
            this.Part<Text>(button + "/selectNameBg/Label")?.Value = label;
        }
    }

    public void setSelectSkillInfo()
    {
        if (EntryAt(currSelectIndex) is not { } entry || SkillPictures.Row(entry.skillId) is not { } row) return;
        currSelectSkill = entry;
        splitLine.OrNull()?.Active = true;
        Describe(row, string.Format(CombatTexts.ReadyAgainAfter, row.cdTime / 1000), row.describe);
        for (int i = 0; i < subSkillItemArr.Length; i++)
        {
            // A skill with one sub-skill keeps row 0 and hides row 1; with none, both are hidden.
            bool has = i < entry.subSkillIDList.Count;
            subSkillItemArr[i].setActive(has);
            if (has) subSkillItemArr[i].setSkillInfo(entry.skillId, entry.subSkillIDList[i]);
        }
        // The texts are filled even while the role's data is missing; the figure needs that data.
        if (roleModel == null || Self.getRoleVo() is not { } role) return;
        roleModel.setModeUseInUI(true);
        roleModel.CreateModel(role);
    }

    /// <summary>
    /// The caller has to set currSelectSkill first, because the toggle at the end is found by
    /// looking that skill up in the queue.
    /// </summary>
    void Describe(SkillCfgVo row, string rest, string text)
    {
        SkillPictures.ShowIcon(skillIcon, row);
        skillNameText.OrNull()?.Value = row.name;
        skillCdText.OrNull()?.Value = rest;
        skillDescText.OrNull()?.Value = text;
        // What the player has chosen isn't chosen anew.
        autoUseCheck.OrNull()?.SetQuietly(skillNeedAutoUse() == 1);
    }

    void MarkSlot(int slot, bool on) => this.Part($"skillToggleGroup/skillBtn{slot}/selectNameBg")?.Active = on;

    public void onSkillToggleChange(bool on, int index)
    {
        // The slot that goes off reports here as well as the one that goes on, so the mark is set
        // before the return. Choosing the present slot again ends there too, which spares a new
        // figure.
        MarkSlot(index, on);
        if (!on || index == currSelectIndex) return;
        currSelectIndex = index;
        setSelectSkillInfo();
    }

    /// <summary>The place from which automatic fighting takes the described skill; 0 for none.</summary>
    int PlaceInQueue()
    {
        // In rage mode place 4 matches whatever skill it holds; otherwise the ids must be equal. A
        // place with skill 0 is empty and is passed over. Place 0 is a real result, so "not found"
        // is -1.
        bool rage = angerySkillGroup is { Active: true };
        for (int place = 0; place < SkillManager.skillUseQueueMax + SkillManager.skillUseQueueExtraSuit; place++)
            if (Skills.QueuePlace(place) is { skillId: not 0 } info && ((rage && place == RagePlace) || info.skillId == currSelectSkill?.skillId)) return place;
        return -1;
    }

    /// <summary>
    /// Where the queue gives no data the answer is 1, and Describe shows the toggle as ticked.
    /// </summary>
    public uint skillNeedAutoUse() => Skills.QueuePlace(PlaceInQueue())?.needAutoUse ?? 1;

    public void onAutoUseValueChange(bool on)
    {
        // A skill that has no place in the queue has nowhere to store the choice, so the change is
        // dropped.
        if (currSelectSkill != null && PlaceInQueue() is >= 0 and var place) Skills.setJobSkillAutoUse(place, on);
    }

    bool updateSubSkillInfo()
    {
        foreach (var item in subSkillItemArr) item.updateSkillInfo();
        return true;
    }

    bool onSubSkillInfoUpdate(object? data, bool activated)
    {
        (activated ? activeEffCom : upgradeEffCom).OrNull()?.rePlay();
        // The event carries the id of the sub-skill and not its row, so the rows are compared by
        // id. Without an id the effect of the page still plays, but none on a row.
        if (data is uint skill)
            foreach (var item in subSkillItemArr)
                if (item.subSkillId == skill) item.onUpgrade();
        return true;
    }

    void onModelLoadFinish(AssetGameObjectProxy proxy)
    {
        // The callback can come without a body, and then there is nothing to play.
        if (proxy.getInstObj() is not { } body) return;
        body.FindBelow<Animator>()?.Culling = AnimatorCulling.Always;
        // When skills are changed quickly, several figures may finish loading within the delay.
        // Cancelling by name leaves one call waiting instead of one for each.
        CancelCalls(nameof(playSkillAni));
        CallLater(nameof(playSkillAni), SkillDelay);
    }

    public void playSkillAni()
    {
        // The skill is read now and not when the figure was asked for, so the latest choice is
        // played.
        if (currSelectSkill == null || roleModel == null) return;
        roleModel.destroyCurMagic();
        roleModel.setIsUIModel(true);
        roleModel.PlaySkill(currSelectSkill.skillId);
    }
}
