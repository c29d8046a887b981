namespace Client;

/// <summary>The game's window as the hall sees it, and what the player's membership there means for the game. Exists in the hall's edition only.</summary>
[LuaVisible]
public sealed class PzGameCom : Component
{
    const float KeepLoginSeconds = 3600;

    /// <summary>Before the first scene, with the words that the hall has put behind the program's name.</summary>
    [LuaHidden]
    public static void Begin(IEnumerable<string> commandLine)
    {
        var node = new SceneObject("PzGame");
        Objects.Stay(node);
        AppConst.PzMsgHandler = new MsgHandler(node.AddComponent<PzGameCom>(), commandLine);
    }

    public override void OnFirstFrame()
    {
        EventManager.getInstance().Add(GameEvent.PLAT_EVENT, OnPlatEvent);
        CallEvery(nameof(SendKeepLoginCmd), KeepLoginSeconds, KeepLoginSeconds);
    }

    public override void OnDestroyed()
    {
        EventManager.getInstance().Rem(GameEvent.PLAT_EVENT, OnPlatEvent);
        AppConst.PzMsgHandler?.OnRealQuit();
        AppConst.PzMsgHandler?.LetReportsFinish();
    }

    static bool OnPlatEvent(string eventName, object? data)
    {
        AppConst.PzMsgHandler?.requestOpenVip();
        return true;
    }

    public void SendKeepLoginCmd() => AppConst.PzMsgHandler?.requestIsLogin();
    [LuaHidden] public void AskForMembership() => AppConst.PzMsgHandler?.AskForMembership();

    public void SetForeground() => App.RaiseWindow();
    public void Hide() => App.WindowShown = false;
    public void ShowRestore() => App.WindowShown = true;
    public void SetCloseBtnVisable(bool visible) => App.OfferClose(visible);

    [LuaHidden]
    public void SetUserInfo(GetInfo info)
    {
        if (info.ret != 0) Complain(info.ret, info.msg);
        else AppConst.ptVip = UIMiscUtils.getPtVipValue(info.glimra_vip_level, info.is_glimra_vip, info.is_glimra_year_vip, info.is_super_glimra_vip);
    }

    /// <summary>A membership that was bought just now: the server tells everybody.</summary>
    [LuaHidden]
    public void SetGlimraVipInfo(GetGlimraVipInfo info)
    {
        if (info.ret != 0)
        {
            Complain(info.ret, info.msg);
            return;
        }
        new rqPlatVipInfoCmd
        {
            value = UIMiscUtils.getPtVipValue(info.glimra_vip_level, info.is_glimra_vip != 0, info.is_glimra_year_vip != 0, info.is_expand_glimra_vip != 0),
        }.SendCmd();
    }

    static void Complain(int ret, string? msg) => AppConst.PzMsgHandler?.AddLog($"get info error ret:{ret} msg:{msg}");
}
