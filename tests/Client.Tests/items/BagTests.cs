using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The bag between client and server, whatever is done to it.</summary>
public class BagTests(BuiltContent content) : EnteringTest(content)
{
    const int Bag = 1, Worn = 2, Warehouse = 3, BehindTheLast = 4;
    const uint Chest = 1003, Scrap = 9301, Coat = 1109012, Boots = 1112012;
    const int Equipment = 1;

    readonly Random random = new(11);

    static List<PropVo> Things => [.. new uint[] { Bag, Worn, Warehouse }.SelectMany(grid => PropManager.getInstance().getPropListValueByGridType(grid) ?? [])];

    static string Seen => $"{Own.mainData!.bindMoney} money, {Own.mainData.gold} gold\n"
        + string.Join('\n', Things.OrderBy(i => i.thisId).Select(i => $"{i.thisId}: {i.propId} x{i.num} at {i.propPos.gridType}.{i.propPos.y}"));

    /// <summary>What the furnace gets is never sold, so that neither sum takes from the other.</summary>
    static bool Burns(PropVo item) => item.propId is Scrap or Coat or Boots;

    static PropBaseVo RowOf(PropVo item) => GameTblManager.getInstance().getPropBaseVo(item.propId)!;
    static uint PriceOf(PropVo item) => Burns(item) ? 0 : RowOf(item).selPrice;

    /// <summary>All that the furnace has got, and what it would get from the rest.</summary>
    static long Heat
    {
        get
        {
            var melting = RonglianManager.getInstance();
            var spent = melting.meltLvDic.Values.Where(step => step.level <= melting.meltInfo.level).Sum(step => (long)step.exp);
            return spent + melting.meltInfo.exp + Things.Where(Burns).Sum(item => item.propId == Scrap ? item.num : 2 + 3 * RowOf(item).qualityLv * RowOf(item).rankLv / 2);
        }
    }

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
                if (!Burns(item)) PropManager.getInstance().onSellItem(item);
                // A stack or something precious asks first.
                if (UIManager.getInstance().isMessageBoxShowing()) Click(UIManager.getInstance().m_messageBoxUI!.Transform, "OkBtn");
                break;
            case 1:
                // Others of the same request don't melt: what is no equipment, what is worn or stored, and what nobody has.
                new stRequestMeltEquipCmd { list = [.. things.Where(one => Burns(one) || RowOf(one).propType != Equipment).Skip(random.Next(things.Count)).Take(3).Select(one => one.thisId), 7] }.SendCmd();
                break;
            case < 4:
                PropManager.getInstance().sendTidyCmd(random.Next(4));
                break;
            case < 8:
                // Onto the body, or off it again.
                if (RowOf(item).propType == Equipment) PropUseOrEquipManager.getInstance().useProp(item, 1, false, 0);
                break;
            case < 18:
                if (things.Find(one => one.propId == Chest) is { } chest) PropUseOrEquipManager.getInstance().usePropItem(chest.thisId, (uint)random.Next(4), 0, 0);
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
        foreach (var gift in new[] { "1001 400", "1002 300", "1003 60", "1101023 2", "1109012 6", "9301 300", "1109034", "1107014 2", "1107024", "1112012 4" }) Server.Run("give " + gift);
        Same();
        var gold = Own.mainData!.gold;
        var (worth, heat) = (Worth(gold), Heat);
        for (var done = 0; done < 10_000; done++)
        {
            DoSomething();
            if (done % 10 == 0) Steps(1);
            if (done % 1250 != 1249) continue;
            Server.Run("cut");
            Until(() => NetSystem.getInstance() is { NetState: not NetSystem.ConnectState.Connected }, "the connection is gone");
            Same();
            RonglianManager.getInstance().rqRongLianInfo();
            Steps(3);
            Assert.Equal((worth, heat), (Worth(gold), Heat));
        }
        // Each of them has worked at times: moved, split, used up, sold, opened and molten.
var heard = Server.Log.Frames.Where(frame => !frame.FromClient).Select(frame => frame.Key).ToHashSet();
        Assert.Empty(new[] { "4/3", "4/4", "4/6", "4/2", "3/252", "3/253", "4/102" }.Except(heard));
    }
}
