namespace Client;

/// <summary>What the purchase service says: a success brings the address under which the hall asks for the money.</summary>
public sealed class BuyGoodsResult
{
    public int ret, is_lost;
    public string? url_params, token, msg;
}

public sealed partial class MsgHandler
{
    const string HallIsGone = "遊戲大廳已斷開，請從大廳重新啟動遊戲。", OrderRefused = "遊戲大廳拒絕了此訂單。", HallIsAsked = "遊戲大廳正在處理訂單。";

    /// <summary>An order is under way: whoever presses again means the same one.</summary>
    bool orders;
    /// <summary>The hall's page for members has closed, and it hasn't told yet what the player is now.</summary>
    bool awaitsMembership;
    int asked;
    const float AskAgainAfter = 3;
    const int MostAsked = 20;

    /// <summary>Buys goods for money. The game only prepares it: the hall asks the player to pay.</summary>
    public void charge(string productid, string currency, int flatzone, int gamezone, ulong roleid, string rolename, int rolelevel, int money, float moneyrate) =>
        requestBuyGoods(productid, money, flatzone, gamezone, roleid);

    public async void requestBuyGoods(string productid, int money, int platzone, int gamezone, ulong roleid)
    {
        if (orders) Say(HallIsAsked);
        if (orders || !HallIsThere()) return;
        orders = true;
        string service = DataManager.getInstance().getGameSundryConfig().pzgame_buygoods ?? "";
        AddLog($"request buy goods:{productid} {money}");
        try
        {
            var address = HallWeb.Address(service + "?" + HallWeb.Query(("productid", productid), ("cash", money), ("serverid", gamezone), ("openid", openID),
                ("sid", platzone), ("openkey", openKey), ("pf", PF), ("pfkey", pfKey), ("charid", roleid)));
            OnBuyGoods(JCode.Decode<BuyGoodsResult>(await HallWeb.Ask(() => new(HttpMethod.Get, address))));
        }
        catch (Exception e)
        {
            AddLog($"onBuyGoods error:{service} {e.GetType().Name}");
            Say(GameNetProxy.NoConnection);
        }
        orders = false;
    }

    void OnBuyGoods(BuyGoodsResult result)
    {
        if (result.ret != 0)
        {
            AddLog($"onBuyGoods error ret:{result.ret} msg:{result.msg}");
            Say(OrderRefused);
            return;
        }
        AddLog("onBuyGoods success msg:" + result.msg);
        if (HallIsThere()) SendMessage($$"""{ "cmd":"pay", "param":"{{Payload("buy", $",\"goodstokenurl\":{JCode.Encode(result.url_params ?? "")}")}}"}""");
    }

    /// <summary>Asks the hall for its page on which one becomes a member.</summary>
    public void requestOpenVip()
    {
        if (awaitsMembership) Say(HallIsAsked);
        else if (HallIsThere()) SendMessage($$""" {"cmd":"buy_vip","param":"{{Payload("openVip")}}"}""");
    }

    void OnMembersPageClosed()
    {
        asked = 0;
        AskForMembership();
    }

    /// <summary>The player may have paid: what came of it is asked for a minute, until the hall tells it.</summary>
    internal async void AskForMembership()
    {
        awaitsMembership = true;
        asked++;
        try
        {
            var info = await requestAPI!.requestGetGlimraVipInfo();
            pzGameCom.SetGlimraVipInfo(info);
            awaitsMembership = info.ret != 0;
        }
        catch (Exception e)
        {
            AddLog("get glimraVipInfo error:" + e.Message);
        }
        awaitsMembership &= asked < MostAsked;
        pzGameCom.CancelCalls(nameof(PzGameCom.AskForMembership));
        if (awaitsMembership) pzGameCom.CallLater(nameof(PzGameCom.AskForMembership), AskAgainAfter);
    }

    string Payload(string action, string more = "") => Uri.EscapeDataString(
        $$"""{"action":"{{action}}","appid":{{APPID}},"openid":{{JCode.Encode(openID)}},"openkey":{{JCode.Encode(openKey)}}{{more}}}""");

    /// <summary>Its line is opened once for each run. Whoever wants to buy something is told when it has gone.</summary>
    bool HallIsThere()
    {
        if (ws is { IsOpen: true }) return true;
        AddLog("websocket error" + (ws == null ? "ws is null" : "ws is not open"));
        Say(HallIsGone);
        return false;
    }

    static void Say(string text)
    {
        UIManager.getInstance().ShowHintMsg(text);
        EventManager.getInstance().Send(SinglePress.Refused);
    }
}
