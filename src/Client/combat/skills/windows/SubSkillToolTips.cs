/*
 * Fills the tooltip from an array of ids, on opening and on each update, through the same Draw.
 * The second id gives the skill's own row, and the pair gives the learned level. That level
 * decides which texts stay empty and which level rows supply the item and the description.
 */
namespace Client;

/// <summary>Explains a sub-skill: [main skill, sub-skill], and the level to show if not the learned one.</summary>
public sealed class SubSkillToolTips : UIControllerBase
{
    public override void Init()
    {
        base.Init();
        regestMonseButtonDownClose([this.Part("tipsBg")?.Transform]);
    }

    public override void Show(object? data)
    {
        base.Show(data);
        Draw(data);
    }

    public override void onUpdate(object? data)
    {
        base.onUpdate(data);
        Draw(data);
    }

    void Draw(object? data)
    {
        if (data is not uint[] { Length: >= 2 } ids || SkillPictures.Row(ids[1]) is not { } skill) return;
        var skills = SkillManager.getInstance();
        // A third number replaces the learned level: [5, 12, 3] shows level 3 without looking up
        // what is learned.
        int level = ids.Length > 2 ? (int)ids[2] : skills.getSubSkillStudyLevel(ids[0], ids[1]), highest = skills.getSubSkillMaxLevel(ids[1]);
        this.Part<Text>("baseGroup/name")?.Value = skill.name;
        this.Part<Text>("baseGroup/skillLevel")?.Value =
            level > 0 ? $"<color=#ffffff>{SkillMainUINew.LevelName(level)}</color>" : CombatTexts.NotLearned;
        this.Part<Text>("descGroup/activeDesc")?.Value = level > 0 ? "" : Condition(skills.getSubSkillLevelCfg(ids[1], 1));
        // The item belongs to the next level, so level 2 of 5 reads row 3, and at the highest
        // level the text is empty.
        this.Part<Text>("descGroup/activeNeedItem")?.Value = level < highest && skills.getSubSkillLevelCfg(ids[1], level + 1)?.needPropVo is { } item ? Needed(item, level > 0) : "";
        // A level outside 1 to highest takes the highest row: with highest 5, level 0 describes
        // level 5.
        if (skills.getSubSkillLevelCfg(ids[1], level >= 1 && level <= highest ? level : highest) is { } row) this.Part<Text>("descGroup/desc")?.Value = row.desc;
        SkillPictures.ShowIcon(this.Part<Image>("baseGroup/qualityIcon/icon"), skill);
        ToolTipsManager.setToolTipsShowPos(Transform, ((RectNode)Transform).SizeDelta, 0);
    }

    static string Condition(SubSkillLevelCfgVo? first) =>
        first is not { openConditionStr: { Length: > 0 } condition } ? "" : (first.needChapterLv < 1 ? CombatTexts.OpensWith : "") + condition;

    static string Needed(PropVo item, bool learned)
    {
        // Holding exactly the needed number counts as enough: 5 of 5 takes 64ff54, 4 of 5 takes
        // ec1c1c.
        long held = PropManager.getInstance().getPropNumByPropId(item.propId), needed = (long)item._num;
        return string.Format(CombatTexts.NeededItem, held < needed ? "ec1c1c" : "64ff54", learned ? CombatTexts.ToRaise : CombatTexts.ToLearn,
            GameTblManager.getInstance().getPropBaseVo(item.propId)?.name, held, needed);
    }
}
