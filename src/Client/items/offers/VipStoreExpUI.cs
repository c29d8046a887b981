/*
 * Shows the experience stored for the player and offers either to claim it or to buy the level
 * that allows claiming. Show and both registered events lead to onUpdateExpStore, which compares
 * the VIP level with ClaimingLevel, picks one of two text lines with its button and hides the
 * other. Each Line keeps its template so that it can be filled again on every update.
 */
namespace Client;

/// <summary>Experience that was put by for the player: members of the upper levels take it, all others are told how to become one.</summary>
public sealed class VipStoreExpUI : UIControllerBase
{
    const int ClaimingLevel = 4;

    /// <summary>A line of the window with the levels that it promises. What the template says is the format.</summary>
    sealed class Line(Text? about, Text? levels)
    {
        /// <summary>
        /// Read once, when the Line is built, because Say overwrites the texts; read later, the
        /// filled text would serve as the format and new numbers would not appear.
        /// </summary>
        readonly string aboutFormat = about?.Value ?? "", levelsFormat = levels?.Value ?? "";

        /// <summary>
        /// Only the main text is switched off; the levels text lies below it in the window and
        /// vanishes with it.
        /// </summary>
        public void Hide() => SetActive(about?.Owner, false);

        public void Say(uint gained, params object[] words)
        {
            SetActive(about?.Owner, true);
            about.OrNull()?.Value = string.Format(aboutFormat, words);
            // With no level to gain, the promise is hidden rather than shown with a zero.
            SetActive(levels?.Owner, gained != 0);
            if (gained != 0) levels.OrNull()?.Value = string.Format(levelsFormat, gained);
        }
    }

    Line? toBuy, toClaim;

    public override void Init()
    {
        base.Init();
        toBuy = new(this.Part<Text>("Text1"), this.Part<Text>("Text1/addLvText"));
        toClaim = new(this.Part<Text>("Text2"), this.Part<Text>("Text2/addLvText"));
        registerBtnClick("recButton", _ => onRectiveClick());
        registerBtnClick("buyButton", _ => onBuyVipClick());
        registerBtnClick("closeButton", _ => Close());
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(RoleEvent.UPDATE_USEREXPSTORE, onUpdate);
        registEventListen(RoleEvent.MAINUSER_UPDATE_VIP, onUpdate);
    }

    public override void Show(object? data)
    {
        base.Show(data);
        onUpdateExpStore();
    }

    bool onUpdate(string eventName, object? param)
    {
        onUpdateExpStore();
        return true;
    }

    void onUpdateExpStore()
    {
        var own = GameMain.getInstance().m_SelfPlayer;
        if (own.mainData == null)
        {
            Close();
            return;
        }
        // Level 4 already claims, level 3 is still sent to buy.
        bool mayClaim = GameMain.getInstance().getSelfVipLv() >= ClaimingLevel;
        SetActive(this.Part("recButton"), mayClaim);
        SetActive(this.Part("buyButton"), !mayClaim);
        (mayClaim ? toBuy : toClaim)?.Hide();
        uint levels = DataManager.getInstance().getCanLvUpNumByExp(own.vipStoreExp);
        string stored = UIMiscUtils.numberFormat(own.vipStoreExp, false);
        // The number of words must suit each template: the claiming line gets the stored amount as
        // {0}, the buying line gets the name as {0} and the amount as {1}.
        if (mayClaim) toClaim?.Say(levels, stored);
        else toBuy?.Say(levels, UIMiscUtils.getRoleShowName(own.roleVo?.name ?? ""), stored);
    }

    void onRectiveClick()
    {
        new rqGetNoVipStoreExpUserCmd().SendCmd();
        Close();
    }

    void onBuyVipClick()
    {
        UIManager.getInstance().Show(AppConst.iosVerfiying ? UINameDict.CheckChargeMainFrame : UINameDict.ChargeMainFrame, 1);
        Close();
    }
}
