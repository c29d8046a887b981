/*
 * Fills the page of the player's present rage rank: name, stars and attribute bonuses, its skill
 * beside that of the next rank, and a figure that plays the skill. Init looks the parts up, and
 * OnShow calls setAngerySkillInfo, which reads the rank into curSkillLevelVo; the other setters
 * and the model callback work from that field. The skill isn't played when the page is filled but
 * in onModelLoadFinish, once the figure is reported as loaded. Hiding the page and closing the
 * frame both take the running effect away.
 */
namespace Client;

/// <summary>The present rank of rage: what it adds, the skill that it allows, and what the next rank brings.</summary>
public sealed class AngerySkillMainUI : UIFrameElementBase
{
    /// <summary>
    /// Init looks for parts named attr1 to attr6, so this number has to grow together with the rows
    /// of the template.
    /// </summary>
    const int Attributes = 6;
    const float RowHeight = 30, AroundRows = 40;

    Text? curRankNumText, curRankNameText, upLevelTipsText;
    SceneObject? addAttrGroup, curRankInfoGroup, nextRankInfoGroup, maxTipsText;
    (SceneObject? Row, Text? Name, Text? Value)[] attrItemArr = [];
    UI3dModelCreater? roleModel;
    AngerySkillLevelVo? curSkillLevelVo;
    RectNode? attrBg;
    Toggle? autoUseCheck;

    static SkillManager Skills => SkillManager.getInstance();
    static MainPlayer Self => GameMain.getInstance().m_SelfPlayer;

    public override void Init()
    {
        base.Init();
        curRankNumText = this.Part<Text>("nameBg/rankText");
        curRankNameText = this.Part<Text>("nameBg/name");
        attrBg = this.Part("attrBg")?.Transform as RectNode;
        addAttrGroup = this.Part("attrGroup");
        attrItemArr = [.. Enumerable.Range(1, Attributes).Select(n => (addAttrGroup?.Part("attr" + n), addAttrGroup?.Part<Text>($"attr{n}/name"), addAttrGroup?.Part<Text>($"attr{n}/value")))];
        curRankInfoGroup = this.Part("rightGroup/curRankGroup");
        nextRankInfoGroup = this.Part("rightGroup/nextRankGroup");
        upLevelTipsText = this.Part<Text>("rightGroup/upLevelTips");
        maxTipsText = this.Part("rightGroup/maxLevelTips");
        autoUseCheck = this.Part<Toggle>("autoUseCheck");
        autoUseCheck?.OnChanged.Add(onAutoUseValueChange);
        roleModel = this.Part<UI3dModelCreater>("roleModel");
        roleModel?.setNeedPlayDisplayAni(false);
        roleModel?.setModeUseInUI(false);
        roleModel?.setLoadFinishFun(onModelLoadFinish);
    }

    public override void OnShow(object? data)
    {
        base.OnShow(data);
        setAngerySkillInfo();
    }

    public override void OnHide()
    {
        base.OnHide();
        roleModel.OrNull()?.destroyCurMagic();
    }

    public override void OnCloseMainFrame()
    {
        base.OnCloseMainFrame();
        roleModel.OrNull()?.destroyCurMagic();
    }

    public void setAngerySkillInfo()
    {
        curSkillLevelVo = Skills.getCurAngerySkillLevelVo();
        // Without a rank the page stays as it was last drawn, and no figure is asked for.
        if (curSkillLevelVo == null) return;
        curRankNameText.OrNull()?.Value = curSkillLevelVo.rankName;
        curRankNumText.OrNull()?.Value = curSkillLevelVo.level + CombatTexts.Stars;
        setAddAttrInfo();
        setSkillBaseInfo(curRankInfoGroup, curSkillLevelVo);
        setNextSkillInfo();
        // The body depends on both the rank and the player's job. What happens after loading is in
        // onModelLoadFinish.
        roleModel.OrNull()?.CreateModel(SkillPictures.Figure(Self, (uint)curSkillLevelVo.getAngeryBodyIdByJob(Self.getJob())));
        // The setting is a number, 1 for on; onAutoUseValueChange writes the same 1 or 0 back.
        autoUseCheck.OrNull()?.SetQuietly(SettingDataBase.getInstance().autoShiShen == 1);
    }

    public void setAddAttrInfo()
    {
        var bonuses = curSkillLevelVo?.addAttrList ?? [];
        for (int i = 0; i < attrItemArr.Length; i++)
        {
            var (row, name, value) = attrItemArr[i];
            // Two bonuses switch rows 0 and 1 on and the other four off, so no row is left over
            // from a rank that had more.
            row.OrNull()?.Active = i < bonuses.Count;
            if (i >= bonuses.Count || DataManager.getInstance().GetAttributeCfgVo(bonuses[i].pType) is not { } attribute) continue;
            name.OrNull()?.Value = attribute.name;
            // A value of 5 reads "+5%" where isPercent is 1, and "+5" otherwise.
            value.OrNull()?.Value = $"+{bonuses[i].pValue}{(attribute.isPercent == 1 ? "%" : "")}";
        }
        // The background grows with the list: three bonuses give 3 * 30 + 40 = 130. The width is
        // kept.
        if (attrBg.Alive()) attrBg.SizeDelta = attrBg.SizeDelta with { Y = bonuses.Count * RowHeight + AroundRows };
    }

    public void setNextSkillInfo()
    {
        var next = Skills.getNextAngerySkillLevelVo();
        // At the highest rank next is null, which hides the group, and maxTipsText is shown in its
        // place.
        setSkillBaseInfo(nextRankInfoGroup, next);
        maxTipsText.OrNull()?.Active = next == null;
        // Formatting needs curSkillLevelVo, so this method has to run after a rank has been found,
        // as it does in setAngerySkillInfo.
        upLevelTipsText.OrNull()?.Value = next == null
            ? CombatTexts.HighestRank : string.Format(CombatTexts.NextRankFromLevel, curSkillLevelVo!.openNeedTaskLv);
    }

    public void setSkillBaseInfo(SceneObject? group, AngerySkillLevelVo? rank)
    {
        // A null rank hides the group before the return, so a caller needn't check for one.
        group.OrNull()?.Active = rank != null;
        if (rank == null || group == null) return;
        group.Part<Text>("curRankText")?.Value = rank.level + CombatTexts.Stars;
        uint skill = (uint)rank.getSkillIdByJob(Self.getJob());
        if (SkillPictures.Row(skill) is { } row) SkillPictures.ShowIcon(group.Part<Image>("skillIcon"), row);
        if (Skills.getAngerySkillDesc(skill) is { Length: > 0 } text) group.Part<Text>("descText")?.Value = text;
    }

    void onModelLoadFinish(AssetGameObjectProxy proxy)
    {
        if (roleModel == null) return;
        // The effect of the figure before has to go first, or it would run beside the new one.
        roleModel.destroyCurMagic();
        PlayOn(roleModel, curSkillLevelVo);
    }

    /// <summary>The skill that rage allows now, with the effect of its rank.</summary>
    internal static void PlayOn(UI3dModelCreater figure, AngerySkillLevelVo? rank)
    {
        figure.PlaySkill(Skills.angerySkillId);
        // The comparison is false for a null rank as well, so the skill then plays without an
        // effect.
        if (rank?.useMagicId > 0) figure.playMagic(rank.useMagicId);
    }

    public void onAutoUseValueChange(bool on) => SettingDataBase.getInstance().autoShiShen = on ? 1 : 0;
}
