/*
 * Opens small windows, changes what they were opened with while they stand open, and checks
 * through the server's log or the parts they show that they follow. Both tests begin with Come,
 * which enters the game and hands out level, money and two helmets; a test adds its own things
 * only after that. Carried looks in the bag by kind, so it turns null once a thing is worn or
 * sold.
 */
using Xunit;

namespace Client.Tests;

/// <summary>Small windows that are asked for again while they are open do what they then show.</summary>
public class AskedAnewTests(BuiltContent content) : EnteringTest(content)
{
    const string Offer = "InheritQuickUI";
    const uint Plain = 1107014, Good = 1107024, Fine = 1107034, Watch = 12;

    static UIManager Windows => UIManager.getInstance();
    static PropVo? Carried(uint kind) => PropManager.getInstance().getBagPropById((int)kind);

    void Come()
    {
        Launch();
        Enter("go");
        UntilThere();
        foreach (var line in new[] { "level 30", "money 10000", "gold 1000", $"give {Good}", $"give {Fine}" }) Server.Run(line);
        // The better helmet is given last, so its arrival and the new level show that the lines
        // before it have been answered too.
        Until(() => Carried(Fine) != null && Own.level == 30);
    }

    [Fact]
    public void Progress_goes_to_the_piece_that_is_shown_and_the_offer_ends_with_that_piece()
    {
        Come();
        PropUseOrEquipManager.getInstance().useProp(Carried(Good)!, 1, false, 0);
        Until(() => Carried(Good) == null, "a helmet is worn");
        var worn = PropManager.getInstance().getPropListValueByGridType(2)!.Find(item => item.propId == Good)!;
        Server.Run($"give {Plain}");
        Until(() => Carried(Plain) != null);
        // Kept before the press, as the comparison below must not depend on the piece still lying
        // in the bag.
        uint fine = Carried(Fine)!.thisId;
        Windows.Show(Offer, new[] { worn, Carried(Plain) });
        // Shown a second time without closing in between: the press below must send the id of this
        // piece, not that of the plain one.
        Windows.Show(Offer, new[] { worn, Carried(Fine) });
        Click(Window(Offer), "jichengBtn");
        Until(() => Server.Log.Frames.Any(frame => frame.Key == "4/231"), "the server is asked");
        Assert.Equal(fine, Server.Log.Frames.Last(frame => frame.Key == "4/231").Read().Skip(5).U32());

        Windows.Show(Offer, new[] { worn, Carried(Plain) });
        new rqSellObjectCmd { propThisId = Carried(Plain)!.thisId }.SendCmd();
        Until(() => !Windows.IsOpen(Offer), "the offer goes");
    }

    [Fact]
    public void What_is_worn_by_now_cant_be_handed_in()
    {
        Come();
        Server.Run($"task {Watch}");
        Server.Run($"give {Plain}");
        Until(() => TaskManager.getInstance().GetSubTaskVo(Watch) != null && Carried(Plain) != null);
        // Whoever opens it may use the record for another task.
        var record = TaskManager.getInstance().GetSubTaskVo(Watch)!.Copy();
        Windows.Show(UINameDict.CommitTaskEquip, record);
        // The window is open by now. Refilling the record it was given with task 21 must not
        // change what it asks for, so the group for handing in still shows.
        record.FillData(new() { mainId = 21, subId = 1 });
        Assert.True(Shows(Window(UINameDict.CommitTaskEquip), "commitEquipGroup"));
        foreach (var piece in PropManager.getInstance().getPropListValueByGridType(1)!.Where(item => item.Row() is { propType: 1 })) new rqSellObjectCmd { propThisId = piece.thisId }.SendCmd();
        Until(() => Shows(Window(UINameDict.CommitTaskEquip), "equipGetWay"), "there is nothing left to hand in");
    }
}
