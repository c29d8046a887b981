/*
 * Runs the skill bar of the player's warship. Init gathers the buttons in two lists, one for rank
 * skills and one for the skills of the ship's form, and fills them; later events fill them again
 * through refrsh and onRefreshHHSkill. A button that isn't found stays in its list as null,
 * because the key handler and the refreshes go by index. The stop button flips
 * MainPlayer.isShipAutomation and sends an event on which the ship joystick sails or stops.
 * BarPaths finds the buttons and turns keys into clicks.
 */
namespace Client;

/// <summary>The skills of the own warship: those of its rank, the next one with the rank that it needs, and those of its present form.</summary>
public sealed class ShipSkillControl : UIControllerBase
{
    /// <summary>
    /// ShipSkillCount is the number of rank buttons and also the point from which keys pass on to
    /// the form's skills.
    /// </summary>
    const int ShipSkillCount = 5, SkillTip = 4;

    readonly List<SkillButton?> skillButtons = [], hhSkillButtons = [];
    Transform? stopBtnSel;

    /// <summary>
    /// Relies on the game and its player being there as long as the bar is in use.
    /// </summary>
    static MainPlayer selfPlayer => GameMain.getInstance().m_SelfPlayer;
    static DataManager Data => DataManager.getInstance();

    public override void Init()
    {
        base.Init();
        for (int i = 0; i < ShipSkillCount; i++) skillButtons.Add(this.SkillAt(BarPaths.Attack(i)));
        if (this.Part("HHSkillGroup") is { } forms)
            for (int i = 0; i < forms.Transform.ChildCount; i++) hhSkillButtons.Add(this.SkillAt("HHSkillGroup/" + forms.Transform.Child(i).Name));
        stopBtnSel = this.Part("StopBtn/Selected")?.Transform;
        // In this edition the button is hidden and gets no handler, so automation can't be
        // switched on from this bar.
        if (AppConst.isPzGame()) this.Part("StopBtn")?.Active = false;
        else registerBtnClick("StopBtn", _ => OnStopButtonClick());
        registerBtnClick("changeTarget", _ => onChangeTargetClick());
        refrsh();
        onRefreshHHSkill();
        // The flag is static and would otherwise carry over from an earlier bar.
        MainPlayer.isShipAutomation = false;
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen("Event_Up_Info", (_, _) => refrsh());
        registEventListen(HorseEvent.EVENT_SHIP_HUANHUA_BACK, (_, _) => onRefreshHHSkill());
        registEventListen(KeyBoardEvent.KEYUP, (_, key) => onKeyUp(Convert.ToInt32(key)));
    }

    /// <summary>
    /// Shows the unlocked skills first, then the next one greyed with its rank, and hides the rest.
    /// With two unlocked skills and a next one, buttons 0 and 1 are castable, 2 is grey, 3 and 4
    /// are hidden. The result is true even when nothing was refreshed.
    /// </summary>
    bool refrsh()
    {
        // Text that isn't a number from 0 to 255 leaves the bar as it is.
        if (!byte.TryParse(new ScriptManager("warshipManager").Text("getRank"), out byte rank)) return true;
        // The script's rank and the role's may differ; the higher one counts.
        rank = Math.Max(rank, selfPlayer.roleVo?.shipRank ?? 0);
        if (Data.getWarShipData(rank) == null) return true;
        var unlocked = Data.getWarShipSkillData(rank);
        var next = Data.getWarShipNextOpenSkill(rank);
        for (int i = 0; i < skillButtons.Count; i++)
        {
            if (skillButtons[i].OrNull() is not { } button) continue;
            // A skill id of 0 counts as an empty place, which the next skill may then take.
            if (i < unlocked.Count && unlocked[i] != 0) Fill(button, unlocked[i], i == 0 && !AppConst.isPzGame(), "");
            else if (next != null)
            {
                Fill(button, next.skillId, false, string.Format(ShipTexts.FromRank, next.needRank));
                // Used up by one button, so the buttons after it are hidden.
                next = null;
            }
            else button.Owner.Active = false;
            // Assigned, not added, so repeated refreshes don't pile up handlers.
            button.notStudySkillClick = OnNotStudySkillClick;
        }
        // Comes after the loop, when it is settled which buttons are shown.
        this.Part<ChildSlerpLayoutCom>("BtnGroup")?.ChildSlerpLayout(null);
        return true;
    }

    /// <summary>
    /// The needed text is also the lock mark: an empty one gives the icon its colour back and wipes
    /// the rank left from an earlier fill.
    /// </summary>
    static void Fill(SkillButton button, uint skill, bool isBase, string needed)
    {
        button.Owner.Active = true;
        button.setSkillId(skill, isBase, false, true);
        button.setSkillIconGrayState(needed.Length > 0);
        button.Part<Text>("NeedRankText")?.Value = needed;
    }

    bool onRefreshHHSkill()
    {
        // No list counts as an empty one, which hides the buttons.
        var skills = SkillManager.getInstance().getCurrShipHuanhuaSkills() ?? [];
        for (int i = 0; i < hhSkillButtons.Count && hhSkillButtons[i].OrNull() is { } button; i++)
        {
            button.Owner.Active = i < skills.Count;
            if (i < skills.Count) button.setSkillId(skills[i], false, false, true);
        }
        return true;
    }

    void OnStopButtonClick()
    {
        MainPlayer.isShipAutomation = !MainPlayer.isShipAutomation;
        // The mark shows that the ship is not sailing by itself, so it is hidden while automation
        // is on. The flag has to be flipped before the event goes out, because the joystick reads
        // it on arrival.
        if (MainPlayer.isShipAutomation) UIManager.getInstance().HideGameTransform(stopBtnSel);
        else UIManager.getInstance().ActiveGameTransform(stopBtnSel);
        EventManager.getInstance().Send(UIEvent.SHIPSTOPBTNCLICK);
    }

    static void onChangeTargetClick() => selfPlayer.FindNextTarget();

    /// <summary>
    /// Shows the tip from the skill's row for level 1. A skill that isn't in the warship list gets
    /// rank 0, and one without a row shows nothing.
    /// </summary>
    static void OnNotStudySkillClick(uint skill)
    {
        const int kind = 8;
        if (GameTblManager.getInstance().getSkillCfgVo(skill, 1) is not { } row) return;
        int rank = Data.getWarShipAllSkill().Find(known => known.skillId == skill)?.needRank ?? 0;
        ToolTipsManager.getInstance().showToolTips(SkillTip, new List<object> { row, kind, rank, 0 }, true);
    }

    /// <summary>The digits cast the ship's skills, and then from the second on those of its form.</summary>
    bool onKeyUp(int key)
    {
        // Keys 49 to 53 give 0 to 4 and cast rank skills. Key 54 gives 5, which becomes 5 - 5 + 1
        // = 1, the second form button. Smaller key codes give negative numbers, which Press turns
        // away.
        int number = key - BarPaths.FirstKey;
        BarPaths.Press(number < ShipSkillCount ? skillButtons : hhSkillButtons, number < ShipSkillCount ? number : number - ShipSkillCount + 1);
        return true;
    }

    public override void onClose()
    {
        base.onClose();
        foreach (var button in skillButtons) button.OrNull()?.Clear();
        if (stopBtnSel.Alive()) UIManager.getInstance().RemoveGameTransform(stopBtnSel);
        stopBtnSel = null;
    }
}

static class BarPaths
{
    /// <summary>
    /// Subtracted from a key code to get a button index.
    /// </summary>
    public const int FirstKey = 49;

    /// <summary>A key casts what a click would, but not behind a window or a question.</summary>
    public static void Press(List<SkillButton?> buttons, int number)
    {
        // The unsigned comparison catches negative numbers as well, since -1 becomes 4294967295.
        // Missing and hidden buttons end here too.
        if ((uint)number >= (uint)buttons.Count || buttons[number].OrNull() is not { Owner.ActiveInScene: true } button || !MyKeyBoardCharacterController.ReachesGame()) return;
        button.onButtonClick();
    }

    /// <summary>The further buttons of a special bar lie on an arc, but not in the edition of the game hall.</summary>
    public static string Attack(int number) => number == 0 || AppConst.isPzGame() ? $"Attack{number}" : $"BtnGroup/Attack{number}";

    /// <summary>Whoever rests the pointer on a skill reads what it does.</summary>
    public static SkillButton? SkillAt(this UIControllerBase bar, string path)
    {
        var button = bar.Part<SkillButton>(path);
        // GetOrAdd keeps a second lookup of the same button from adding the component twice.
        button.OrNull()?.Owner.GetOrAdd<PointToolTipsComponent>();
        return button;
    }
}
