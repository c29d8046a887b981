/*
 * Fills a picture, a name and a group of texts for the player's job from arrays that are set on
 * the component. The job has to be known first, so OnFirstFrame fills at once if the role's data
 * is there, and otherwise waits for UPDATE_MAINUSER_ROLEVO, whose handler takes itself off again.
 */
namespace Client;

/// <summary>Shows a skill of the own job, with texts that the template gives for each job.</summary>
public sealed class ShowSkillInfo : Component
{
    /// <summary>One for each job.</summary>
    public uint[] jobSkillId = [];
    /// <summary>One for each job; the parts between ";" fill <see cref="showTextGroup"/>.</summary>
    public string[] showTextInfo = [];
    public Text?[] showTextGroup = [];

    Image? icon;
    Text? skillName;

    public override void OnFirstFrame()
    {
        if (GameMain.getInstance().OrNull() is not { } game) return;
        icon = this.Part<Image>("icon");
        skillName = this.OptionalPart<Text>("name");
        if (game.m_SelfPlayer.getRoleVo() != null) Fill();
        else EventManager.getInstance().Add(RoleEvent.UPDATE_MAINUSER_ROLEVO, onRoleCreated);
    }

    /// <summary>
    /// Needed for a component that is destroyed while it still waits for the role.
    /// </summary>
    public override void OnDestroyed() => EventManager.getInstance().Rem(RoleEvent.UPDATE_MAINUSER_ROLEVO, onRoleCreated);

    bool onRoleCreated(string eventName, object? data)
    {
        EventManager.getInstance().Rem(RoleEvent.UPDATE_MAINUSER_ROLEVO, onRoleCreated);
        Fill();
        return true;
    }

    void Fill()
    {
        int job = GameMain.getInstance().m_SelfPlayer.getJob(true);
        // Jobs count from 1 and the arrays from 0, so job 3 reads index 2. A job of 0 would read
        // index -1.
        if (job < 1) return;
        if (job <= jobSkillId.Length && SkillPictures.Row(jobSkillId[job - 1]) is { } row)
        {
            SkillPictures.ShowIcon(icon, row);
            skillName.OrNull()?.Value = row.name;
        }
        if (job > showTextInfo.Length || showTextInfo[job - 1].Length == 0) return;
        string[] parts = showTextInfo[job - 1].Split(';');
        // With "a;b" and three texts the third is emptied; parts beyond the last text are dropped.
        for (int i = 0; i < showTextGroup.Length; i++) showTextGroup[i].OrNull()?.Value = i < parts.Length ? parts[i] : "";
    }
}
