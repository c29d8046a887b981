/*
 * Fills a tip for one skill from an array of two numbers: the first finds the skill's row, the
 * second picks which of two explanation parts is visible. Show and onUpdate both end in Draw, so
 * an open tip can change to another skill.
 */
namespace Client;

/// <summary>Explains a skill that a book gives: [skill, which of the two explanations].</summary>
public sealed class HeavenSkillTips : UIControllerBase
{
    const uint SecondExplanation = 2;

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
        // Other data, a shorter array or a skill without a row leaves the tip as it was.
        if (data is not uint[] { Length: >= 2 } info || SkillPictures.Row(info[0]) is not { } row) return;
        this.Part<Text>("baseGroup/name")?.Value = row.name;
        this.Part<Text>("descGroup/desc")?.Value = row.describe;
        this.Part<Text>("baseGroup/skillType")?.Value = row.skillZBType == 0 ? CombatTexts.Passive : CombatTexts.Active;
        SkillPictures.ShowIcon(this.Part<Image>("baseGroup/qualityIcon/icon"), row);
        // A 2 shows desc1 and any other number desc0, so exactly one is asked to be visible.
        SetActive(this.Part("descGroup/desc0"), info[1] != SecondExplanation);
        SetActive(this.Part("descGroup/desc1"), info[1] == SecondExplanation);
    }
}
