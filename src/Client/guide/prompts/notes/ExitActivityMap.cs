/*
 * Offers a button that leaves the current map by sending a command the opener has chosen. Show
 * takes the command, its parameter and the options from one string; the button checks them and
 * usually asks first; onConfirmClick sends the request or hands over to a script.
 */
namespace Client;

/// <summary>The way out of a map of an activity. Its data is "command-para", and perhaps "-question" and "-1" to forbid it in battle.</summary>
public sealed class ExitActivityMap : UIControllerBase
{
    const int ViewedActivity = 291;

    byte leaveMapCmd, leaveMapPara;
    bool checkFightState;
    string? des;

    static UIManager UI => UIManager.getInstance();
    static MainPlayer Self => GameMain.getInstance().m_SelfPlayer;

    public override void Init()
    {
        base.Init();
        registerBtnClick("exitBtn", _ => onExitBtnClick());
    }

    public override void Show(object? data)
    {
        base.Show(data);
        des = null;
        // "5-109-Leave now?-1" gives command 5, parameter 109, the question "Leave now?" and the
        // ban in battle. The question itself must not contain a hyphen, since it would be cut
        // there.
        if (data?.ToString()?.Split('-') is not [var cmd, var para, ..] parts) return;
        // TryParse leaves 0 for text that is no number or exceeds 255, and the button does nothing
        // while either value is 0.
        byte.TryParse(cmd, out leaveMapCmd);
        byte.TryParse(para, out leaveMapPara);
        if (parts.Length > 2) des = parts[2];
        if (parts.Length > 3) checkFightState = parts[3] == "1";
    }

    public override void onUpdate(object? data) => Show(data);

    public override void onClose()
    {
        base.onClose();
        UI.HideOwnQuestion();
    }

    void onExitBtnClick()
    {
        if (checkFightState && Self.IsHaveState(StateDict.USTATE_BATTLETIME))
        {
            GuildManager.Refuse(GuideTexts.NotWhileFighting);
            return;
        }
        if (leaveMapCmd == 0 || leaveMapPara == 0) return;
        // Viewers of this activity leave at once, without a question.
        if (ScenePlayerManager.getInstance().isInActivityId == ViewedActivity && Self.isViewers()) onConfirmClick();
        else UIManager.Ask(Question(), onConfirmClick, dark: true);
    }

    string Question()
    {
        // For this pair the state of the player or the activity chooses the question and goes
        // before the one in the data. If no state applies, des is used, and LeavePlace if there is
        // none.
        if ((leaveMapCmd, leaveMapPara) == (5, 109))
        {
            if (GameMain.getInstance().isToBeNumberOneMap)
            {
                if (new ScriptManager("tobeNumberOneManager").Is("isPlaceState")) return GuideTexts.LeaveSummit;
            }
            else if (Self.moveBrickState) return GuideTexts.LeaveBrick;
        }
        return des ?? GuideTexts.LeavePlace;
    }

    void onConfirmClick()
    {
        // This pair leaves through the script's own function instead of a bare request.
        if ((leaveMapCmd, leaveMapPara) == (31, 41)) new ScriptManager("dungeonManager").Call("leaveDungeon");
        else new BareRequest(leaveMapCmd, leaveMapPara).SendCmd();
    }

    sealed class BareRequest : BaseRequest
    {
        public BareRequest(byte cmd, byte para) => (Cmd, Para) = (cmd, para);
    }
}
