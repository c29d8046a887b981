/*
 * Lists the guild's members and offers, for the one pressed, either a general menu or the options
 * of an officer. Events redraw the list from GuildManager's members, and a press sets
 * selectMemberVo, on which the option buttons act. Changing an office takes a second step in its
 * own panel: the member's name is kept apart, the checkboxes set curSelectOfficial, and the OK
 * button checks both against the present member list before sending. Steps that cost much, such as
 * leaving, expelling or handing over the guild, go through a question with a test of whether it
 * still applies.
 */
namespace Client;

/// <summary>The page of the guild's members, and what one may do with each of them.</summary>
public sealed class GuildMemberInfo : UIFrameElementBase
{
    const int Options = 6, OfficeCount = 5, RightEdge = 900, LowerEdge = -320;
    const int SetOffice = 0, Watch = 1, Befriend = 2, Invite = 3, GiveFlowers = 4, Expel = 5;
    /// <summary>
    /// Map ids on which leaving the guild gets its own warning.
    /// </summary>
    static readonly uint[] guildWars = [1071, 1074];
    static readonly int[] menuOfStrangers = [PopMenuType.WATCH, PopMenuType.ROLL_NAME, PopMenuType.MAKE_FRIENDS, PopMenuType.FLOWERS, PopMenuType.ADD_BLACKLIST];

    RenderListCreater? memberItemList;
    RectNode? memberOptGroup;
    SceneObject?[] optButtonList = [];
    GuildMemberVo? selectMemberVo;
    /// <summary>Whose office is being chosen, whatever row is pressed meanwhile.</summary>
    string officialMember = "";
    SceneObject? officialSetUI;
    Toggle?[] officialToggleArr = [];
    Text? setOfficialTipsText;
    int curSelectOfficial;

    static GuildManager Guilds => GuildManager.getInstance();
    static UIManager UI => UIManager.getInstance();

    public override void Init()
    {
        base.Init();
        memberItemList = this.Part<RenderListCreater>("memberGroup/memberList/Viewport/Content");
        memberItemList?.SetClickFun(onMemberItemClick);
        memberOptGroup = this.Part<RectNode>("memberGroup/memberOptGroup");
        // The template has those that something answers.
        optButtonList = [.. Enumerable.Range(0, Options).Select(i => this.OptionalPart($"memberGroup/memberOptGroup/optButton{i}"))];
        for (var i = 0; i < Options; i++)
        {
            // Each handler needs its own copy. The loop variable is shared by all of them, and
            // every button would otherwise call with 6, its value after the loop.
            var option = i;
            optButtonList[i]?.GetComponent<Button>()?.OnClick.Add(() => onOptButtonClick(option));
        }
        officialSetUI = this.Part("memberGroup/OfficialSet");
        setOfficialTipsText = this.Part<Text>("memberGroup/OfficialSet/Text");
        officialToggleArr = [.. Enumerable.Range(0, OfficeCount).Select(i => this.Part<Toggle>($"memberGroup/OfficialSet/checkBox{i}"))];
        for (var i = 0; i < OfficeCount; i++)
        {
            var office = i;
            officialToggleArr[i]?.OnChanged.Add(on => onOfficialToggleChange(on, office));
        }
        registerBtnClick("memberGroup/OfficialSet/cancelBtn", _ => hideOfficialSetUI());
        registerBtnClick("memberGroup/OfficialSet/OkBtn", _ => onSetOfficialBtnClick());
        foreach (var button in new[] { "quitGuildBtn", "requestListBtn", "guildListBtn" }) registerBtnClick("memberGroup/" + button, onButtonClick);
        // Asked once when the page is made. OnShow draws the members already known, and
        // UPDATE_MEMBER_LIST brings the rest.
        new rqGuildMemberListUserCmd().SendCmd();
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(GuildEvent.UPDATE_MEMBER_LIST, updateMemberList);
    }

    public override void OnShow(object? data)
    {
        base.OnShow(data);
        setMemberList();
    }

    public override void OnHide()
    {
        base.OnHide();
        setOptButtonState(false);
        hideOfficialSetUI();
        CloseAllBeside();
    }

    public override void OnCloseMainFrame()
    {
        base.OnCloseMainFrame();
        CloseAllBeside();
    }

    static void CloseAllBeside()
    {
        UI.HideOwnQuestion();
        UI.Close(UINameDict.GuildViewList);
        UI.Close(UINameDict.GuildApplyListUI);
    }

    public void requestGuildList() => Guilds.requestGuildList(0);

    bool updateMemberList(string eventName, object? data)
    {
        setMemberList();
        return true;
    }

    void setMemberList()
    {
        if (!memberItemList.Alive()) return;
        var members = Guilds.memberList;
        // Goes from the end so that removing a row does not shift those still to be removed. With
        // 10 rows and 8 members, row 9 goes first and then row 8.
        for (var i = memberItemList.GetCreateRenderLength() - 1; i >= members.Count; i--) memberItemList.DestroyRenderByIndex(i);
        var param = ItemRenderParam.CreateDefealtItemRenderParam((int)UICanvasType.FrameCanvas, true);
        for (var i = 0; i < members.Count; i++) memberItemList.CreateOrUpdateRender(members[i], i, param);
    }

    void onButtonClick(SceneObject button)
    {
        switch (button.Name)
        {
            case "quitGuildBtn":
                // The text is kept to be compared later. If the map, the office or the points
                // change while the question is open, a new warning would differ and the holds test
                // turns false.
                var warning = WarningOnLeaving();
                UIManager.Ask(warning, () => new rqGuildMemberLeaveGuildCmd().SendCmd(), holds: () => Guilds.guildBaseInfo != null && WarningOnLeaving() == warning);
                break;
            // The guarded case has to stand before the plain one, so that only players with the
            // right get to the list of applications.
            case "requestListBtn" when !Guilds.canChangeGuildData(GuildManager.GuildOptType.JOINREQUEST): GuildManager.Refuse(GuildTexts.MayNotSeeApplications); break;
            case "requestListBtn": UI.Show(UINameDict.GuildApplyListUI); break;
            case "guildListBtn": UI.Show(UINameDict.GuildViewList); break;
        }
    }

    static string WarningOnLeaving()
    {
        var main = GameMain.getInstance();
        // The war maps come before everything else, and their warning is given without the list of
        // losses. No current map counts as 0.
        if (Array.IndexOf(guildWars, (uint)(main.currMapVo?.mapId ?? 0)) >= 0) return GuildTexts.LeaveGuildInWar;
        return (main.m_SelfPlayer.mainData is { imperialCityOfficialId: 1 } ? GuildTexts.LeaveGuildAsRuler
            : Guilds.isGuildMaster() ? GuildTexts.LeaveGuildAsMaster : GuildTexts.LeaveGuild) + WhatIsLost();
    }

    static string WhatIsLost()
    {
        // For the last member the guild itself is at stake, which outweighs any points.
        if (Guilds.memberList.Count == 1) return GuildTexts.GuildIsLost;
        // The scores 0 and uint.MaxValue add nothing to the warning.
        return Guilds.curWarehouseScore is 0 or uint.MaxValue ? "" : string.Format(GuildTexts.PointsAreLost, Guilds.curWarehouseScore);
    }

    void onMemberItemClick(int index, object? data)
    {
        selectMemberVo = data as GuildMemberVo;
        if (selectMemberVo is not { } member) return;
        // Without the right to set offices, for the leader's row, or for a vice leader's row
        // unless the player is the master, only the general menu opens. One vice leader pressing
        // another's row thus gets no options.
        if (!Guilds.canChangeGuildData(GuildManager.GuildOptType.OFFICIALSET) || member.rank == (int)GuildOfficial.LEADER
            || (member.rank == (int)GuildOfficial.VICELEADER && !Guilds.isGuildMaster()))
        {
            if (PopMenuManager.getInstance() is not { } menu) return;
            menu.clearMenuState();
            menu.addMenu(member.memberName, member.tempID, menuOfStrangers);
            menu.showMenu(new(Input.PointerPosition, 0), 0, 1);
            return;
        }
        if (!memberOptGroup.Alive()) return;
        GameMain.getInstance().setCurrHitHideTargetUI(memberOptGroup.Owner, (Action<SceneObject>?)null);
        setOptButtonState(true);
        PutBesidePointer(memberOptGroup);
    }

    void PutBesidePointer(RectNode group)
    {
        var camera = UI.GetParentCanvas((int)UICanvasType.FrameCanvas)?.ShownBy;
        // If the pointer cannot be placed on the page, the group stays where it was.
        if (!RectNode.ScreenToLocal((RectNode)Transform, Input.PointerPosition, camera, out var at)) return;
        // Past an edge the group moves by its own size to the pointer's other side. At x 950 with
        // a width of 150 it lands at 800, and at y -400 with a height of 200 at -200.
        if (at.X > RightEdge) at.X -= group.Width;
        if (at.Y < LowerEdge) at.Y += group.Height;
        group.LocalPosition = new(at, 0);
    }

    void setOptButtonState(bool state)
    {
        if (!memberOptGroup.Alive()) return;
        memberOptGroup.Owner.Active = state;
        const float x = 73, top = -28, step = 48;
        var y = top;
        foreach (var button in optButtonList)
        {
            // Options missing from the template take up no place. The first button stands at -28,
            // the next present one at -76, so no gap is left.
            if (!button.Alive()) continue;
            button.Active = true;
            ((RectNode)button.Transform).AnchoredPosition = new(x, y);
            y -= step;
        }
    }

    void onOptButtonClick(int option)
    {
        if (selectMemberVo is not { } member) return;
        switch (option)
        {
            case SetOffice:
                officialMember = member.memberName;
                setOfficialTipsText.OrNull()?.Value = string.Format(GuildTexts.NewOfficeOf, UIMiscUtils.getRoleShowName(member.memberName));
                officialSetUI.OrNull()?.Active = true;
                // The panel opens with the member's present office ticked. A rank of 5 or more has
                // no checkbox, and the former choice then stays.
                if (member.rank < OfficeCount && officialToggleArr[member.rank].OrNull() is { } current) current.On = true;
                break;
            case Watch: new ScriptManager("luaPopMenuManager").Call("onWatchPlayerRqst", member.memberName, 1, 0, 0); break;
            case Befriend: new ScriptManager("friendManager").Call("addFriend", member.memberName); break;
            case Invite: new ScriptManager("teamManager").Call("InviteTeam", member.memberName); break;
            case GiveFlowers: new ScriptManager("giveFlowerManager").Call("onShowUiMsg", member.memberName, 0); break;
            case Expel:
                // The question and its command hold on to this member, so pressing another row
                // meanwhile does not change who is expelled.
                UIManager.Ask(string.Format(GuildTexts.RemoveMember, UIMiscUtils.getRoleShowName(member.memberName)),
                    () => new rqFireMemberFromGuildCmd { memberName = member.memberName }.SendCmd(), holds: () => Guilds.getMemberVo(member.memberName) != null);
                break;
        }
        // The options close after each choice, whether or not a question follows.
        setOptButtonState(false);
    }

    void onOfficialToggleChange(bool on, int office)
    {
        // Only the box being ticked counts. Heeding the one that is cleared as well could put the
        // old office back.
        if (on) curSelectOfficial = office;
    }

    void hideOfficialSetUI() => officialSetUI.OrNull()?.Active = false;

    void onSetOfficialBtnClick()
    {
        // Looked up anew by name, since the member may have left while the panel was open. The
        // rank compared below is thus the present one.
        if (Guilds.getMemberVo(officialMember) is not { } member)
        {
            hideOfficialSetUI();
            return;
        }
        var own = Guilds.getSelfGuildOfficial();
        // A higher number is a higher office. Below the leader one may give only offices under
        // one's own, so an officer of rank 3 can give 0 to 2. The leader may give any, but making
        // someone else leader is asked about first.
        if (curSelectOfficial == member.rank) UI.ShowHintMsg(GuildTexts.OfficeIsAlready + GuildManager.OfficeName(curSelectOfficial) + GuildTexts.OfficeIsAlreadyEnd);
        else if (own < (int)GuildOfficial.LEADER && curSelectOfficial >= own) GuildManager.Refuse(GuildTexts.OnlyLowerOffices);
        else if (curSelectOfficial != (int)GuildOfficial.LEADER)
        {
            new rqGuildOfficialSetCmd { officialID = (byte)curSelectOfficial, userName = member.memberName }.SendCmd();
            hideOfficialSetUI();
        }
        else
            UIManager.Ask(string.Format(GuildTexts.MakeGuildMaster, UIMiscUtils.getRoleShowName(member.memberName)), () =>
            {
                // Sent only on a yes. After a no the panel stays open with its choice.
                new rqChangeGuildMasterCmd { userName = member.memberName }.SendCmd();
                hideOfficialSetUI();
            }, holds: () => Guilds.isGuildMaster() && Guilds.getMemberVo(member.memberName) != null);
    }
}
