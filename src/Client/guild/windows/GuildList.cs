/*
 * Lets a player without a guild page through the guilds, read their notices, apply to any of them
 * at once or found a new one. GuildRanking takes the pages that arrive and supplies the rows,
 * while onItemRenderUpdate draws each row and marks the chosen one. Founding happens in an inner
 * panel whose requirements setGuildCreateInfo works out and createGuild checks again. The window
 * can hide itself while the player shops and comes back through the close events; an update of the
 * guild's base data closes it.
 */
namespace Client;

/// <summary>What a player without a guild sees: all guilds, with ways to join one and to found one.</summary>
public sealed class GuildList : UIControllerBase
{
    const int GuildFrame = 7, WildBossFrame = 13, LongestName = 6;
    const int QuickSeconds = 10, PlainFormat = 3;
    const byte JoinAny = 3;

    /// <summary>
    /// An empty ranking stands here until Init finds the scroll view, so the handlers need no null
    /// test for it.
    /// </summary>
    GuildRanking ranking = new(null);
    SceneObject? createGuildWin;
    Text? createMoneyText, createItemText;
    InlineText? guildNoticeText;
    InputField? guildNameInputText;
    UITimeDown? applyCountDown;
    CollDownOnClick? collDownComp;
    bool isQualified;
    GuildSortInfoVo? curSelectGuildInfo;
    GuildListItemRender? curSelectGuildRender;
    /// <summary>
    /// Below zero nothing has been chosen yet, and the first row drawn then chooses itself.
    /// </summary>
    int curSelectIndex = -1;

    static GuildManager Guilds => GuildManager.getInstance();
    static UIManager UI => UIManager.getInstance();

    public override void Init()
    {
        base.Init();
        ranking = new(this.Part<ScrollList>("Scroll View"));
        ranking.List?.onItemRender = onItemRenderUpdate;
        createGuildWin = this.Part("createGuild");
        createMoneyText = this.Part<Text>("createGuild/moneyText");
        createItemText = this.Part<Text>("createGuild/itemText");
        guildNameInputText = this.Part<InputField>("createGuild/guildNameInput");
        guildNoticeText = this.Part<InlineText>("noticeScroll/Viewport/Content");
        applyCountDown = this.Part<UITimeDown>("applyBtn/Label");
        collDownComp = this.Part<CollDownOnClick>("applyBtn");
        foreach (var button in new[] { "Close", "createBtn", "applyBtn", "createGuild/GetButton", "createGuild/BuyButton", "createGuild/createButton", "createGuild/CloseButton" })
            registerBtnClick(button, onButtonClick);
        // Comes last, when the list, its row callback and the buttons are in place.
        ranking.Begin();
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(GuildEvent.UPDATE_GUILD_BASEINFO, onGuildStateChange);
        registEventListen(GuildEvent.UPDATE_GUILD_LIST, onUpdateGuildList);
        registEventListen(GuildEvent.UPDATE_JOINGUILD_STATE, onUpdateJoinGuildState);
        registEventListen(NetEvent.RECONNECT_SUCCEED, onReconnected);
        registEventListen(UIEvent.WIN_CLOSE, onWinClose);
        registEventListen(UIEvent.FRAMEELEMENT_CLOSE, onFrameWinClose);
        registEventListen(UIEvent.GOTO_CHARGE, onGotoCharge);
    }

    public override void Show(object? data)
    {
        base.Show(data);
        ranking.List?.UpdateAllChild();
    }

    bool onGuildStateChange(string eventName, object? data)
    {
        // With a guild the player is taken to the guild frame. The window closes in either case.
        if (Guilds.guildBaseInfo != null) UI.ShowMainFrame(GuildFrame, 0, 0);
        Close();
        return true;
    }

    bool onUpdateGuildList(string eventName, object? page)
    {
        ranking.Take(page);
        return true;
    }

    bool onUpdateJoinGuildState(string eventName, object? data)
    {
        ranking.List?.UpdateAllChild();
        return true;
    }

    // A guild may have refused the player meanwhile.
    bool onReconnected(string eventName, object? data)
    {
        ranking.Begin();
        return true;
    }

    // The window steps aside while the player gets what founding needs.
    bool onWinClose(string eventName, object? window)
    {
        // Undoes the hiding done by BuyButton. The closing of other windows is ignored, as they
        // did not hide this one.
        if (window as string == UINameDict.UIMall) Owner.Active = true;
        return true;
    }

    bool onFrameWinClose(string eventName, object? data)
    {
        // A frame that only changes its page still covers this.
        if (!UI.IsShow(UINameDict.UIFrame)) Owner.Active = true;
        return true;
    }

    bool onGotoCharge(string eventName, object? data)
    {
        Close();
        return true;
    }

    void onItemRenderUpdate(int index, Transform cell)
    {
        // Draw gets the click listener to put on the render and gives null when there is nothing
        // to mark.
        if (ranking.Draw(index, cell, render => render.AddClickEventListen(onGuildItemClick)) is not { } render) return;
        // Must come before the marking below, because the click sets curSelectIndex. For row 0 it
        // goes from -1 to 0, and the same pass lights the row.
        if (curSelectIndex < 0) onGuildItemClick(cell.Owner);
        // The mark follows the row's index, not the cell, so a cell reused for another row loses
        // it.
        render.SetSelectState(index == curSelectIndex);
    }

    void onGuildItemClick(SceneObject cell)
    {
        if (cell.GetComponent<GuildListItemRender>() is not { } render) return;
        // Compares the data and not the cells: the old row is darkened only if it stands for
        // another guild than the one now pressed.
        if (curSelectGuildRender.Alive() && curSelectGuildRender.BaseData != render.BaseData) curSelectGuildRender.SetSelectState(false);
        curSelectGuildRender = render;
        curSelectGuildInfo = render.guildSortInfo;
        if (curSelectGuildInfo is not { } guild) return;
        // ItemIndex counts from one and the list from zero, so the third row gives 2.
        curSelectIndex = render.ItemIndex - 1;
        GuildNotice.Show(guildNoticeText, guild.GetNotice(), 10);
    }

    void onButtonClick(SceneObject button)
    {
        // "Close" shuts the whole window, while "CloseButton" belongs to the founding panel and
        // hides only that.
        switch (button.Name)
        {
            case "Close": Close(); break;
            case "createBtn": OpenFounding(); break;
            case "CloseButton": SetActive(createGuildWin, false); break;
            case "createButton": createGuild(); break;
            case "applyBtn": JoinAnyGuild(); break;
            case "GetButton":
                if (!DataManager.getInstance().isFunctionOpen((int)FunctionOpenID.WildBoss))
                {
                    GuildManager.Refuse(GuildTexts.WildBossesLocked);
                    return;
                }
                // A frame closes what is open, but for a window that it is to bring back.
                UI.ShowMainFrame(WildBossFrame, 0, 0, UINameDict.GuildList);
                break;
            case "BuyButton":
                // The wanted item and tab are set before the mall is shown, so they are in place
                // when it opens.
                var shop = GuidQuickBuyManager.getInstance();
                (shop.currPropId, shop.toggleId) = ((uint)Guilds.createNeedItem, 2);
                UI.Show(UINameDict.UIMall);
                // Nothing would bring it back otherwise.
                if (UI.IsShow(UINameDict.UIMall)) Owner.Active = false;
                break;
        }
    }

    void OpenFounding()
    {
        SetActive(createGuildWin, true);
        GameMain.getInstance().setCurrHitHideTargetUI(createGuildWin, (Action<SceneObject>?)null);
        setGuildCreateInfo();
        guildNameInputText.OrNull()?.Focus();
    }

    void JoinAnyGuild()
    {
        // Covers both a list that has not arrived and an empty one.
        if (Guilds.guildListInfo is not { guildSortInfoList.Count: > 0 })
        {
            GuildManager.Refuse(GuildTexts.NoGuildToJoin);
            return;
        }
        // Names no guild and sets the status to 3, unlike the request from a single row, which
        // carries the guild's name.
        new rqJoinGuildCmd { requestUserID = GameMain.getInstance().m_SelfPlayer.tempId, status = JoinAny }.SendCmd();
        // The button is blocked and its label counts down from 10 seconds, against a rapid second
        // request.
        collDownComp.OrNull()?.startDisable();
        applyCountDown.OrNull()?.setNowTime(QuickSeconds, PlainFormat, GuildTexts.JoinAny);
        // Set before updatePromptMark, so that the mark is worked out with the press already
        // counted.
        Guilds.IsClickQuickJoin = true;
        Guilds.updatePromptMark();
    }

    void setGuildCreateInfo()
    {
        // Missing player data counts as too little money, and exactly the needed amount is enough.
        var rich = GameMain.getInstance().m_SelfPlayer.mainData is { } own && own.bindMoney >= Guilds.createNeedMoney;
        isQualified = rich;
        createMoneyText.OrNull()?.Value = GuildTexts.Costs + Guilds.createNeedMoney + (rich ? GuildTexts.Silver : GuildTexts.SilverMissing);
        if (GameTblManager.getInstance().getPropBaseVo((uint)Guilds.createNeedItem) is not { } item)
        {
            Util.LogError("创建战盟道具=" + Guilds.createNeedItem + "未配置");
            return;
        }
        var owned = PropManager.getInstance().getPropNumByPropId(item.id) > 0;
        // Only adds a condition: enough money with no item gives false, and owning the item does
        // not make up for missing money.
        isQualified &= owned;
        createItemText.OrNull()?.Value = GuildTexts.Needs + item.name + (owned ? GuildTexts.HaveOne : GuildTexts.HaveNone);
    }

    void createGuild()
    {
        // What was missing may have come since.
        setGuildCreateInfo();
        var name = guildNameInputText.OrNull()?.Value ?? "";
        // The first reason that applies is shown, and null lets the request go. Six characters
        // pass and seven are refused; a name that would not show as typed is refused too.
        var refusal = !isQualified ? GuildTexts.MayNotFound : name.Length == 0 ? GuildTexts.EnterGuildName : name.Length > LongestName ? GuildTexts.GuildNameTooLong
            : UIMiscUtils.ShowsAsTyped(name) ? null : UITexts.NameOfMarks;
        if (refusal != null) GuildManager.Refuse(refusal);
        else new rqCreateGuildCmd { guildName = name }.SendCmd();
    }
}
