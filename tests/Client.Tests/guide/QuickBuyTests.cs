/*
 * Asks the quick-buy manager for the ways to an item, presses the first one and catches the
 * operation that it sends out, so that the shop itself needn't open.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The ways to an item that the player lacks, in the practice world.</summary>
public class QuickBuyTests(BuiltContent content) : ScriptedWindowTest(content), IClassFixture<BuiltContent>
{
    [Fact]
    public void Each_item_tells_its_ways_and_the_chosen_one_leads_to_the_shop()
    {
        var shop = GuidQuickBuyManager.getInstance();
        shop.onLoadConfig();
        // Nothing is listed for this item, so no window opens and no number to buy is kept.
        shop.openLinkGuide(77, "Notes", 9);
        Assert.Equal((0u, false), (shop.buyNum, ui.IsOpen(UINameDict.GuideQuickBuy)));
        shop.openLinkGuide(1004, "Notes", 9);
        Steps(3);
        var ways = ui.getUiGameObjectByName(UINameDict.GuideQuickBuy)!.FindAllBelow<GuideQuickRender>();
        Assert.Equal(["For diamonds", "Tomas sells it, north of the fountain"], ways.Select(way => ((PropGetWayVo)way.BaseData!).titleDesc));
        CommonOptBaseVo? chosen = null;
        // Keeps the operation for the checks below; the result tells whether it was of the
        // expected type.
        EventManager.getInstance().Add(GameOptEvent.EXECUTEOPTEVENT, (_, operation) => (chosen = operation as CommonOptBaseVo) != null);
        ways[0].OnPointerClick(new());
        Assert.Equal((1004u, "Notes", false), (shop.currPropId, chosen?.tempCloseUI, ui.IsOpen(UINameDict.GuideQuickBuy)));
        Assert.Empty(Errors);
    }
}
