using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The bag between client and server, whatever is done to it.</summary>
public class BagTests(BuiltContent content) : EnteringTest(content)
{
    const int Bag = 1, Worn = 2, Warehouse = 3, BehindTheLast = 4;
    const uint Chest = 1003;

    readonly Random random = new(11);

    static List<PropVo> Things => [.. new uint[] { Bag, Worn, Warehouse }.SelectMany(grid => PropManager.getInstance().getPropListValueByGridType(grid) ?? [])];

    static string Seen => $"{Own.mainData!.bindMoney} money, {Own.mainData.gold} gold\n"
        + string.Join('\n', Things.OrderBy(i => i.thisId).Select(i => $"{i.thisId}: {i.propId} x{i.num} at {i.propPos.gridType}.{i.propPos.y}"));

    static uint PriceOf(PropVo item) => GameTblManager.getInstance().getPropBaseVo(item.propId)!.selPrice;

    /// <summary>Money and what all things would sell for. An opened chest gives five diamonds, and less than it was worth.</summary>
    static long Worth(ulong goldBefore)
    {
        long opened = (long)(Own.mainData!.gold - goldBefore) / 5;
        long inside = 3 * GameTblManager.getInstance().getPropBaseVo(1001)!.selPrice + GameTblManager.getInstance().getPropBaseVo(1002)!.selPrice;
        long chest = GameTblManager.getInstance().getPropBaseVo(Chest)!.selPrice;
        return Own.mainData.bindMoney + Things.Sum(item => (long)PriceOf(item) * item.num) + opened * (chest - inside);
    }

    PropPosVo SomePlace() => new() { gridType = (uint)random.Next(BehindTheLast + 1), y = random.Next(-1, 90) };

    void DoSomething()
    {
        if (Things is not { Count: > 0 } things) return;
        var item = things[random.Next(things.Count)];
        switch (random.Next(200))
        {
            case 0:
                PropManager.getInstance().onSellItem(item);
                break;
            case < 4:
                PropManager.getInstance().sendTidyCmd(random.Next(4));
                break;
            case < 14:
                if (item.propId == Chest) PropUseOrEquipManager.getInstance().usePropItem(item.thisId, (uint)random.Next(4), 0, 0);
                break;
            case < 60:
                new sqItemSplitCmd { thisId = item.thisId, num = (uint)random.Next((int)item.num + 2), propPosVo = SomePlace() }.SendCmd();
                break;
            case < 90:
                PropManager.getInstance().SwapProp(item, random.Next(1, 4), -1);
                break;
            case < 100:
                new rqSwapItemUserCmd { thisId = (uint)random.Next(), pos = SomePlace() }.SendCmd();
                break;
            default:
                new rqSwapItemUserCmd { thisId = item.thisId, pos = SomePlace() }.SendCmd();
                break;
        }
    }

    void Same()
    {
        for (var frames = 0; frames < 3000 && Seen != Server.Run("@Quick things"); frames++) Steps(1);
        Assert.Equal(Server.Run("@Quick things"), Seen);
    }

    [Fact]
    public void Ten_thousand_operations_lose_nothing_and_double_nothing()
    {
        Launch();
        Enter("go");
        UntilThere();
        foreach (var gift in new[] { "1001 400", "1002 300", "1003 60", "1101023 2", "1109012 3", "1109034", "1107014 2", "1107024", "1112012 2" }) Server.Run("give " + gift);
        Same();
        var gold = Own.mainData!.gold;
        var worth = Worth(gold);
        for (var done = 0; done < 10_000; done++)
        {
            DoSomething();
            if (done % 10 == 0) Steps(1);
            if (done % 2500 != 2499) continue;
            Server.Run("cut");
            Until(() => NetSystem.getInstance() is { NetState: not NetSystem.ConnectState.Connected }, "the connection is gone");
            Same();
            Assert.Equal(worth, Worth(gold));
        }
        Assert.True(Own.mainData!.gold > gold);
    }
}
