/*
 * Lists the applicants, answers them one by one or all together, and sets the conditions for
 * joining unasked. Show asks the server for the requests, and the rows are built when
 * UPDATE_GUILD_APPLY_LIST arrives. GuildManager.requestUserList is the shared list: row i always
 * shows request i, and whatever changes the list must also redraw the rows and refresh the prompt
 * mark. The setup panel keeps its numbers in setPowerNum and setLevelNum until saving sends them.
 * Every change of settings goes through sendApplySetupCmd, which checks the right to make it.
 */
namespace Client;

/// <summary>Who wants to join the own guild, and who is taken without asking.</summary>
public sealed class GuildApplyList : UIControllerBase
{
    /// <summary>
    /// Both are unsigned: 3,200,000,000 is too large for an int but fits a uint, whose limit is
    /// 4,294,967,295.
    /// </summary>
    const uint HighestLevel = 1000, MostPower = 3_200_000_000;
    /// <summary>
    /// The opt values of the settings request: switch automatic joining on, switch it off, or set
    /// the level and power asked for.
    /// </summary>
    const byte On = 3, Off = 4, Conditions = 5;

    RenderListCreater? applyItemList;
    Toggle? autoAgreeToggle;
    SceneObject? applySetupWin;
    KeyboardInput? levelSetInput, powerSetInput;
    uint setPowerNum = 1, setLevelNum = 1;
    /// <summary>
    /// True once a list has been put up in this window; onClose clears the requests if that never
    /// happened.
    /// </summary>
    bool isSetApplyList;

    static GuildManager Guilds => GuildManager.getInstance();
    static bool MaySet => Guilds.canChangeGuildData(GuildManager.GuildOptType.APPLY_SET);

    public override void Init()
    {
        base.Init();
        applyItemList = this.Part<RenderListCreater>("Scroll View/Viewport/Content");
        autoAgreeToggle = this.Part<Toggle>("Toggle");
        applySetupWin = this.Part("applySetup");
        levelSetInput = this.Part<KeyboardInput>("applySetup/levelsetGroup");
        powerSetInput = this.Part<KeyboardInput>("applySetup/powersetGroup");
        levelSetInput?.IsRoleLevel = true;
        levelSetInput?.setMaxVal(HighestLevel, HighestLevel);
        powerSetInput?.setMaxVal(MostPower, MostPower);
        foreach (var button in new[] { "CloseButton", "setupButton", "allagreeButton", "allrefuseButton" }) registerBtnClick(button, onButtonClick);
        foreach (var button in new[] { "CloseButton", "cancelButton", "saveButton" }) registerBtnClick("applySetup/" + button, onSetupButtonClick);
        autoAgreeToggle?.OnChanged.Add(on => sendApplySetupCmd(on ? On : Off));
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(GuildEvent.UPDATE_GUILD_APPLY_LIST, updateApplyList);
        registEventListen(GuildEvent.ON_REMOVE_REQUESTER, removeApplyItem);
        registEventListen("keyboardValChange", onKeyboardValChange);
    }

    public override void Show(object? data)
    {
        base.Show(data);
        if (autoAgreeToggle.Alive())
        {
            // Showing what the server has set is no order to it.
            autoAgreeToggle.SetQuietly(Guilds.guildBaseInfo is { agreeAutoJoin: not 0 });
            // Members without the right see the setting but can't switch it.
            autoAgreeToggle.Interactable = MaySet;
        }
        Guilds.sendGuildRequestList();
    }

    // A list that nobody has seen keeps no red dot alive.
    public override void onClose()
    {
        base.onClose();
        if (isSetApplyList) return;
        Guilds.requestUserList.Clear();
        Guilds.updatePromptMark();
    }

    bool updateApplyList(string eventName, object? data)
    {
        isSetApplyList = true;
        if (!applyItemList.Alive()) return true;
        var requests = Guilds.requestUserList;
        // Surplus rows go from the end, so the indexes of those still to be removed don't shift:
        // with 5 rows and 3 requests, row 4 goes and then row 3.
        for (var i = applyItemList.GetCreateRenderLength() - 1; i >= requests.Count; i--) applyItemList.DestroyRenderByIndex(i);
        var param = ItemRenderParam.CreateDefealtItemRenderParam(this, false);
        for (var i = 0; i < requests.Count; i++) applyItemList.CreateOrUpdateRender(requests[i], i, param);
        return true;
    }

    // The cells behind it move up, so that each keeps the number of its request.
    bool removeApplyItem(string eventName, object? data)
    {
        if (data is not int index) return true;
        // An index past the end removes nothing, such as when the list has shrunk in the meantime;
        // the rows are still redrawn.
        if (index < Guilds.requestUserList.Count) Guilds.requestUserList.RemoveAt(index);
        Guilds.updatePromptMark();
        return updateApplyList(eventName, data);
    }

    /// <summary>
    /// Reads both inputs, whichever of them changed, so the event's data isn't needed.
    /// </summary>
    bool onKeyboardValChange(string eventName, object? data)
    {
        if (powerSetInput.Alive()) setPowerNum = powerSetInput.getTextVal();
        if (levelSetInput.Alive()) setLevelNum = levelSetInput.getTextVal();
        return true;
    }

    void onButtonClick(SceneObject button)
    {
        switch (button.Name)
        {
            case "CloseButton": Close(); break;
            // Must stand before the plain setupButton case, which would otherwise open the panel
            // for members without the right.
            case "setupButton" when !MaySet: GuildManager.Refuse(GuildTexts.MayNotSetApplications); break;
            case "setupButton": OpenSetup(); break;
            case "allagreeButton": AnswerAll(1); break;
            case "allrefuseButton": AnswerAll(0); break;
        }
    }

    void AnswerAll(byte agree)
    {
        // Nobody is answered who isn't listed, such as by the second half of a double click.
        if (Guilds.requestUserList.Count == 0) return;
        // No user is named, so the answer counts for all applicants. The list and the rows are
        // then emptied at once, without waiting for a reply.
        new rqAgreeReqEnterGuildCmd { isAgree = agree }.SendCmd();
        Guilds.requestUserList.Clear();
        applyItemList.OrNull()?.DestroyAllRender();
        Guilds.updatePromptMark();
    }

    void OpenSetup()
    {
        applySetupWin.OrNull()?.Active = true;
        // A condition of 0 in the guild's data means none is set; the number from before then
        // stays, which is 1 at the start.
        if (Guilds.guildBaseInfo is { joinNeedLev: not 0 and var level }) setLevelNum = level;
        if (Guilds.guildBaseInfo is { joinNeedPower: not 0 and var power }) setPowerNum = power;
        powerSetInput.OrNull()?.initDataNum(setPowerNum);
        levelSetInput.OrNull()?.initDataNum(setLevelNum);
    }

    void onSetupButtonClick(SceneObject button)
    {
        // Only an open panel reacts, so a second press on save sends nothing more.
        if (!applySetupWin.Alive() || !applySetupWin.Active) return;
        // The close and cancel buttons send nothing and only hide the panel.
        if (button.Name == "saveButton") sendApplySetupCmd(Conditions);
        applySetupWin.Active = false;
    }

    void sendApplySetupCmd(byte opt)
    {
        // Checked here as well, because the toggle's handler calls this without asking.
        if (!MaySet) return;
        var request = new rqSelectGuildAutoJoinUserCmd { opt = opt };
        // Only the conditions carry numbers; for on and off they stay at their defaults. The level
        // input is limited to 1000, which fits a ushort.
        if (opt == Conditions) (request.value, request.level) = (setPowerNum, (ushort)setLevelNum);
        request.SendCmd();
    }
}
