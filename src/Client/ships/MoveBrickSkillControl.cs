/*
 * Puts the skills named by the allianceRobBrickManager script on up to three buttons, and hands
 * the same text to SkillManager as its temporary list. Init collects the buttons and then fills
 * them. Clicks give up the brick or change the target, and a released key presses a skill button.
 * onClose clears the buttons and resets the list.
 */
namespace Client;

/// <summary>The skills that somebody has who carries a brick for the alliance, as the scripts name them.</summary>
public sealed class MoveBrickSkillControl : UIControllerBase
{
    const int BUTTON_MAX = 3;
    static readonly ScriptManager activity = new("allianceRobBrickManager");

    readonly List<SkillButton?> skillButtons = [];

    static MainPlayer selfPlayer => GameMain.getInstance().m_SelfPlayer;

    public override void Init()
    {
        base.Init();
        for (int i = 1; i <= BUTTON_MAX; i++) skillButtons.Add(this.SkillAt(BarPaths.Attack(i)));
        registerBtnClick("gvieUpBtn", _ => OnGiveUpButtonClick());
        registerBtnClick("changeTarget", _ => selfPlayer.FindNextTarget());
        // Has to follow the loop above, since it fills only buttons that are already in the list.
        setMoveBrickSkill();
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(KeyBoardEvent.KEYUP, (_, key) =>
        {
            BarPaths.Press(skillButtons, Convert.ToInt32(key) - BarPaths.FirstKey);
            return true;
        });
    }

    void setMoveBrickSkill()
    {
        // No answer from the script leaves the buttons and the skill list as they are.
        if (activity.Get<object>("getTempleInfoSkills")?.ToString() is not { } text) return;
        var skills = text.Split('-', StringSplitOptions.RemoveEmptyEntries);
        // With "101-102" the first two buttons get skills and the third is cleared, as is one
        // whose number can't be read.
        for (int i = 0; i < skillButtons.Count; i++)
            if (i < skills.Length && uint.TryParse(skills[i], out uint skill)) skillButtons[i].OrNull()?.setSkillId(skill, false, false, true);
            else skillButtons[i].OrNull()?.Clear();
        SkillManager.getInstance().changeTempListSkill(text);
    }

    static void OnGiveUpButtonClick()
    {
        if (!selfPlayer.moveBrickState) return;
        selfPlayer.StopMovePos("MoveBrickSkillControl.OnGiveUpButtonClick", true);
        activity.Call("giveUpMoveBrick");
    }

    public override void onClose()
    {
        base.onClose();
        foreach (var button in skillButtons) button.OrNull()?.Clear();
        SkillManager.getInstance().changeTempListSkill("");
    }
}
