namespace Client;

/// <summary>What the purchase service says: a success brings the address under which the hall asks for the money.</summary>
public sealed class BuyGoodsResult
{
    public int ret, is_lost;
    public string? url_params, token, msg;
}

public sealed partial class MsgHandler
{
    /// <summary>Buys goods for money. The game only prepares it: the hall asks the player to pay.</summary>
    public void charge(string productid, string currency, int flatzone, int gamezone, ulong roleid, string rolename, int rolelevel, int money, float moneyrate) =>
        requestBuyGoods(productid, money, flatzone, gamezone, roleid);

    public async void requestBuyGoods(string productid, int money, int platzone, int gamezone, ulong roleid)
    {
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
            SayFailed();
        }
    }

    void OnBuyGoods(BuyGoodsResult result)
    {
        if (result.ret != 0)
        {
            AddLog($"onBuyGoods error ret:{result.ret} msg:{result.msg}");
            SayFailed();
            return;
        }
        AddLog("onBuyGoods success msg:" + result.msg);
        SendMessage($$"""{ "cmd":"pay", "param":"{{Payload("buy", $",\"goodstokenurl\":{JCode.Encode(result.url_params ?? "")}")}}"}""");
    }

    /// <summary>Asks the hall for its page on which one becomes a member.</summary>
    public void requestOpenVip()
    {
        SendMessage($$""" {"cmd":"buy_vip","param":"{{Payload("openVip")}}"}""");
        if (ws is not { IsOpen: true }) SayFailed();
    }

    string Payload(string action, string more = "") => Uri.EscapeDataString(
        $$"""{"action":"{{action}}","appid":{{APPID}},"openid":{{JCode.Encode(openID)}},"openkey":{{JCode.Encode(openKey)}}{{more}}}""");

    // Whoever wants to buy something is told when the hall is away.
    static void SayFailed() => UIManager.getInstance().ShowHintMsg(GameNetProxy.NoConnection);
}
