using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The small windows around diamonds and membership, played against the practice server.</summary>
public class PurchaseTests(BuiltContent content) : EnteringTest(content)
{
    static UIManager Windows => UIManager.getInstance();
    static Transform Window(string name) => Windows.getUiGameObjectByName(name)!.Transform;
    static void Press(string window, string path) => Window(window).Find(path)!.Owner.GetComponent<Button>()!.Click();

    void Until(Func<bool> done)
    {
        for (var frames = 0; frames < 3000 && !done(); frames++) Steps(1);
        Assert.True(done());
    }

    static PropVo? Carried(uint kind) => PropManager.getInstance().getPropListValueByGridType(1)?.Find(item => item.propId == kind);

    [Fact]
    public void A_parcel_opens_for_diamonds_and_leads_to_the_counting_house_without_them()
    {
        const uint parcel = 1006, purse = 1007, rankStone = 10015;
        Launch();
        Enter("go");
        UntilThere();
        var gold = Own.mainData!.gold;
        Server.Run("give 1006 2");
        Until(() => Carried(parcel) != null);
        Open();
        Until(() => Carried(rankStone) is { num: 3 });
        Assert.Equal((gold - 60, false), (Own.mainData.gold, Windows.IsOpen(UINameDict.CelebrationGiftTips)));

        // The rest doesn't pay for another one.
        Open();
        Assert.True(Windows.IsOpen(UINameDict.GoldNotEnoughTips) && Windows.IsOpen(UINameDict.CelebrationGiftTips));
        Press(UINameDict.GoldNotEnoughTips, "OkBtn");
        Steps(3);
        Assert.True(Windows.IsOpen(UINameDict.ChargeMainFrame));
        Press(UINameDict.ChargeMainFrame, "row1/buy");
        Until(() => Carried(purse) != null);
        PropUseOrEquipManager.getInstance().useProp(Carried(purse)!, 1, true, 0);
        Until(() => Own.mainData.gold == gold - 10);

        void Open()
        {
            PropUseOrEquipManager.getInstance().useProp(Carried(parcel)!, 1, true, 0);
            Steps(3);
            Press(UINameDict.CelebrationGiftTips, "OkBtn");
            Steps(3);
        }
    }

    [Fact]
    public void Experience_is_put_by_and_members_take_it()
    {
        Launch();
        Enter("go");
        UntilThere();
        Own.vipStoreExp = 0;
        Windows.Show(UINameDict.VipStoreExpUI);
        Steps(3);
        Assert.Equal((true, false, false), (Shows(Window(UINameDict.VipStoreExpUI), "buyButton"), Shows(Window(UINameDict.VipStoreExpUI), "recButton"),
            Shows(Window(UINameDict.VipStoreExpUI), "Text1/addLvText")));
        Server.Run("vip 4");
        Server.Run("stored 5000");
        Until(() => Own.vipStoreExp == 5000 && Shows(Window(UINameDict.VipStoreExpUI), "recButton"));
        Assert.True(Shows(Window(UINameDict.VipStoreExpUI), "Text2/addLvText"));
        var level = Own.level;
        Press(UINameDict.VipStoreExpUI, "recButton");
        Until(() => Own.vipStoreExp == 0 && Own.level > level);
        Assert.False(Windows.IsOpen(UINameDict.VipStoreExpUI));
    }

    [Fact]
    public void The_teaser_shows_the_first_offer_and_leaves_by_itself()
    {
        Launch();
        Enter("go");
        UntilThere();
        Windows.Show(UINameDict.RechargeTips);
        Steps(3);
        Assert.Equal("320", Window(UINameDict.RechargeTips).Find("tips/fightNum/fightNumText")!.Owner.GetComponent<Text>()!.Value);
        Until(() => !Windows.IsOpen(UINameDict.RechargeTips));
        Windows.Show(UINameDict.RechargeTips);
        Steps(3);
        Press(UINameDict.RechargeTips, "tips/CommonButton");
        Steps(3);
        Assert.Equal((true, false), (Windows.IsOpen(UINameDict.RechargeFirstUi), Windows.IsOpen(UINameDict.RechargeTips)));
    }

    [Fact]
    public void A_mount_wears_its_gear_and_the_better_piece_is_shown_beside_the_worn_one()
    {
        const string tips = UINameDict.NormalEquipToolTips;
        const uint saddle = 106001013, better = 106001024, saddlebag = 12, saddled = 13;
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("level 12");
        Server.Run($"give {saddle}");
        Until(() => In(saddlebag) is [saddle]);
        Windows.ShowMainFrame(2, 3, 0);
        Until(() => Window("UIFrame").Find("content/MountsPage(Clone)") != null);
        Steps(3);
        Click("bag/Viewport/Content");
        Assert.Equal((true, false, false), (Shows(Window(tips), "tips/selection/optBtn0"), Shows(Window(tips), "tips/selection/optBtn1"), Shows(Window(tips), "tips(Clone)")));
        Press(tips, "tips/selection/optBtn0");
        Until(() => In(saddled) is [saddle]);

        Server.Run($"give {better}");
        Until(() => In(saddlebag) is [better]);
        Steps(3);
        Click("bag/Viewport/Content");
        Assert.True(Shows(Window(tips), "tips(Clone)/isWear") && !Shows(Window(tips), "tips/isWear"));
        Press(tips, "tips/selection/optBtn0");
        Until(() => In(saddled) is [better] && In(saddlebag) is [saddle]);
        Steps(3);
        Click("worn1");
        Press(tips, "tips/selection/optBtn1");
        Until(() => In(saddled) is []);

        static uint[] In(uint grid) => [.. (PropManager.getInstance().getPropListValueByGridType(grid) ?? []).Select(item => item.propId)];

        void Click(string path)
        {
            var part = Window("UIFrame").Find("content/MountsPage(Clone)/panel/gear/" + path)!.Owner;
            (part.GetComponent<UIItemRender>() ?? part.FindAllBelow<UIItemRender>().First()).OnPointerClick(new());
            Steps(3);
        }
    }

    [Fact]
    public void A_wedding_ring_is_worn_from_its_panel_and_names_the_couple()
    {
        const string tips = UINameDict.MarriageRingToolTips;
        const uint ring = 1001011, special = 10;
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("level 12");
        Server.Run($"give {ring}");
        Until(() => Carried(ring) != null);
        (Own.getRoleVo()!.mateName, Own.getRoleVo()!.relationType) = ("Bo", 2);
        Windows.ShowMainFrame(1, 0, 0);
        Until(() => Window("UIFrame").Find("content/BagPage(Clone)") != null);
        Steps(3);
        Window("UIFrame").Find("content/BagPage(Clone)/panel/list")!.Owner.FindAllBelow<UIItemRender>().First(cell => cell.getPropID() == ring).OnPointerClick(new());
        Steps(3);
        Assert.Equal("Partner : Bo", Window(tips).Find("tips/Scroll View/Viewport/Content/cpGroup/baseAttr1")!.Owner.GetComponent<Text>()!.Value);
        Press(tips, "tips/selection/optBtn1");
        Until(() => PropManager.getInstance().getPropVo(special, 0)?.propId == ring);
        Assert.False(Windows.IsOpen(tips));
    }
}
