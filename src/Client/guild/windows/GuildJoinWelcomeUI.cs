/*
 * Fills in the player's and the guild's names and closes itself after ten seconds or on the
 * button.
 */
namespace Client;

/// <summary>Greets whom a guild has taken in.</summary>
public sealed class GuildJoinWelcomeUI : UIControllerBase
{
    const float Seconds = 10;

    DelayExecute? delayClose;
    string? template;

    public override void Init()
    {
        base.Init();
        registerBtnClick("okBtn", _ => Close());
    }

    public override void Show(object? data)
    {
        base.Show(data);
        if (GuildManager.getInstance().guildBaseInfo is not { } guild) return;
        // The label's first text is kept as the template. Once filled it has no placeholders left,
        // so formatting it again would keep the old names.
        if (this.Part<Text>("Text") is { } text)
            text.Value = string.Format(template ??= text.Value, UIMiscUtils.getRoleShowName(GameMain.getInstance().m_SelfPlayer.name),
                UIMiscUtils.getRoleShowName(guild.guildName));
        this.Part<Text>("masterName")?.Value = UIMiscUtils.getRoleShowName(guild.masterName);
        this.Part<Text>("timeText")?.Value = TimeUtils.getCurDateTimeFormatStr("yyyy-MM-dd HH:mm");
        // A second Show starts the ten seconds anew; the earlier timer would otherwise close the
        // window too soon.
        delayClose?.Destroy();
        delayClose = new(Seconds, Close);
        delayClose.Execute();
    }

    public override void onUpdate(object? data) => Show(data);

    public override void onClose()
    {
        base.onClose();
        delayClose?.Destroy();
        delayClose = null;
    }
}
