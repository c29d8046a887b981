/*
 * Shows one applicant and sends the answer to the application. SetData and UpdateData let the base
 * store the data first, then setApplyInfo reads it from baseData and fills the parts. A press on
 * either button ends in sendOptCmd, which sends the answer and reports the row's index, so that
 * GuildApplyList drops the request and redraws its rows.
 */
namespace Client;

/// <summary>Somebody who wants to join the guild.</summary>
public sealed class GuildApplyItemRender : UIRenderBase
{
    Text? nameText, levelText, powerText;
    Image? vipImage;
    RequestUserInfo? userInfo;

    public override void Init()
    {
        base.Init();
        nameText = this.Part<Text>("name");
        vipImage = this.Part<Image>("name/vipImg");
        levelText = this.Part<Text>("level");
        powerText = this.Part<Text>("power");
        this.Part<Button>("agreeButton")?.OnClick.Add(() => sendOptCmd(1));
        this.Part<Button>("refuseButton")?.OnClick.Add(() => sendOptCmd(0));
    }

    public override void SetData(int index, object? data, object? otherParam)
    {
        base.SetData(index, data, otherParam);
        setApplyInfo();
    }

    public override void UpdateData(object? data)
    {
        base.UpdateData(data);
        setApplyInfo();
    }

    void setApplyInfo()
    {
        userInfo = baseData as RequestUserInfo;
        // Data of another type leaves userInfo null: the old texts stay, and the buttons then send
        // nothing.
        if (userInfo is not { } user) return;
        nameText.OrNull()?.Value = UIMiscUtils.getRoleShowName(user.name);
        vipImage.OrNull()?.Owner.Active = user.vipLevel != 0;
        // There is no badge picture to load for level 0, where the image is hidden.
        if (user.vipLevel != 0) UIResManager.getInstance().changeImgSourceSprite(vipImage, $"UITexture/chat/v{user.vipLevel}.png");
        levelText.OrNull()?.Value = UIMiscUtils.getZhiZunLv(user.level) + GuildTexts.BeforeJob + JobType.getJobName(user.jobType, (int)user.turnTimes);
        powerText.OrNull()?.Value = UIMiscUtils.numberFormat(user.equipValue, true);
    }

    /// <summary>
    /// Takes 1 to accept and 0 to refuse.
    /// </summary>
    void sendOptCmd(byte agree)
    {
        if (userInfo is not { } user) return;
        new rqAgreeReqEnterGuildCmd { requestUserID = user.userID, requestUserName = user.name, isAgree = agree }.SendCmd();
        // Comes after the request, since the redraw it sets off may give this row another
        // applicant or destroy it. ItemIndex is the row's place in the request list, not an id.
        EventManager.getInstance().Send(GuildEvent.ON_REMOVE_REQUESTER, ItemIndex);
    }
}
