/*
 * Fills a tooltip from a list whose entries are known only by their index, then lays it out from
 * top to bottom. Show reads the list and writes the texts, ShowTalents fills the talent entries
 * and returns their height, and Arrange places everything beneath the head from that height and
 * the measured texts. Texts therefore have to be written before Arrange runs. An update takes the
 * same path as a first showing.
 */
namespace Client;

/// <summary>Explains a skill that a suit grants, and which of its conditions are met.</summary>
public sealed class SuitActiveSkillTips : UIControllerBase
{
    const int SuitSkill = 1, NoLevel = -1;
    const string NotActive = "未激活", ActivePrefix = "激活";
    const string List = "Scroll View/Viewport/Content/";
    const float Under = 10, AboveText = 5, Edge = 35, ConditionOverlap = 25;

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        // Either of these events closes the tooltip.
        foreach (string opened in new[] { "VISITNPC_SHOW", "HORSEMOD_SHOW" })
            registEventListen(opened, (_, _) =>
            {
                Close();
                return true;
            });
    }

    public override void Show(object? data)
    {
        base.Show(data);
        if (data == null) return;
        // The order is skill, talents, condition, active flag, active and total count from
        // elsewhere, level, description. At gives null for an index past the end, so a short list
        // is allowed.
        var list = data as System.Collections.IList;
        var skill = At(0) as SkillCfgVo ?? new SkillCfgVo();
        string talents = At(1)?.ToString() ?? "", condition = At(2)?.ToString() ?? "", description = At(7)?.ToString() ?? "";
        // Only a list without a seventh entry has no level; a null there counts as 0 and shows
        // "Lv.0".
        int level = list is { Count: > 6 } ? Number(6) : NoLevel;
        // For a suit skill the caller says whether it is active, for others the SkillManager does.
        bool suit = skill.skillZBType == SuitSkill, active = suit ? Number(3) == 1 : SkillManager.getInstance().isSkillStudy(skill.skillId);

        Write("baseGroup/txt1", active ? UIMiscUtils.getHtmlColorTxt("#00ff00", ItemTexts.Active)
            : UIMiscUtils.getHtmlColorTxt("#ff0000", suit ? Wording.Of(NotActive) : ItemTexts.NotLearned));
        Write("baseGroup/name", level < 0 ? skill.name : $"{skill.name} Lv.{level}");
        UIResManager.getInstance().changeImgSprite(this.Part<Image>("baseGroup/qualityIcon/icon"), $"UITexture/skillIcons/{skill.icon}.png");
        // The configured text holds a backslash and an "n" as two characters, which become a real
        // line break here.
        Write("desc", description.Length > 0 ? description : skill.getTipsDes(skill.level).Replace("\\n", "\n"));
        Write("baseGroup/skillType", string.Format(ItemTexts.SkillIs, suit ? ItemTexts.ActiveSkill : ItemTexts.PassiveSkill));
        Arrange(ShowTalents(talents.Length > 0 ? talents.Split(',') : [], Number(4), Number(5)), condition);

        object? At(int index) => list?.Count > index ? list[index] : null;
        int Number(int index) => At(index) is { } value ? Convert.ToInt32(value) : 0;
    }

    public override void onUpdate(object? data) => Show(data);

    void Write(string path, string text) => this.Part<Text>(path)?.Value = text;

    /// <summary>Returns the height of the entries. The text ends with a separator, so that its last field is none.</summary>
    float ShowTalents(string[] fields, int otherActive, int otherTotal)
    {
        if (this.Part(List + "talentGroup") is not { } group || this.Part(List + "talentGroup/talent") is not { } template) return 0;
        // "a-1-2-,b-3-1-," splits into three fields, the last one empty, so two entries are
        // counted.
        int count = Math.Max(0, fields.Length - 1), active = 0;
        group.Active = count > 0;
        if (group.Transform is RectNode place) place.AnchoredPosition = new(20, 0);
        // The template is itself a child of the group, so it serves as an entry and only the
        // shortfall is cloned. Entries beyond the count stay for later use and are switched off
        // below.
        for (int i = group.Transform.ChildCount; i < count; i++) Objects.Clone(template, group.Transform);
        for (int i = 0; i < group.Transform.ChildCount; i++)
        {
            var entry = group.Transform.Child(i);
            entry.Owner.Active = i < count;
            if (i < count && ShowTalent(entry, fields[i])) active++;
        }
        if (fields.Length > 0) Write("Scroll View/jihuotitle/value", $"{active + otherActive}/{otherTotal + count - 1}");
        return count * ((RectNode)template.Transform).Height;
    }

    /// <summary>"name-has-needs-text": active while it has less than it needs.</summary>
    static bool ShowTalent(Transform entry, string field)
    {
        // With fewer than four parts the entry keeps its text and counts as not active.
        if (field.Split('-') is not [var name, var has, var needs, var text, ..]) return false;
        bool active = ConfigXml.Int(has) < ConfigXml.Int(needs);
        entry.Part<Text>("activeStateText")?.Value =
            $"<color=#{(active ? "20E72EFF" : "6E746FFF")}>{(text.Length > 0 ? text : Wording.Of(ActivePrefix) + name)}</color>";
        return active;
    }

    // All parts follow each other, as high as their texts.
    void Arrange(float height, string condition)
    {
        if (this.Part<Text>(List + "conditionGroup/conditionTxt") is { } text)
        {
            text.Value = condition;
            if (condition.Length > 0 && this.Part(List + "conditionGroup")?.Transform is RectNode group)
            {
                group.Height = text.PreferredHeight;
                group.AnchoredPosition = group.AnchoredPosition with { Y = -height };
                height += text.PreferredHeight - ConditionOverlap;
            }
        }
        if (this.Part("baseGroup")?.Transform is not RectNode head || this.Part<Text>("desc") is not { } words || this.Part("line")?.Transform is not RectNode line
            || this.Part("Scroll View")?.Transform is not RectNode view || this.Part("Scroll View/Viewport/Content")?.Transform is not RectNode content
            || this.Part("tipsBg")?.Transform is not RectNode ground) return;
        float above = head.Height + AboveText + words.PreferredHeight + Under;
        line.AnchoredPosition = new(0, -above);
        view.AnchoredPosition = new(view.AnchoredPosition.X, -above - line.Height);
        content.Height = Math.Abs(height);
        ground.Height = above + line.Height + height + Edge;
        // Has to follow the new ground height, because the position is worked out from that size.
        ToolTipsManager.setToolTipsShowPos(Transform, ground.Size, 0);
        regestMonseButtonDownClose([ground]);
    }
}
