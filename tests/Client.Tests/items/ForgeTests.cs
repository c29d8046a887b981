/*
 * Plays through the forge: ranking up, enhancing, appraising, passing on and melting. Page opens a
 * tab and returns its transform once it has settled; Choose and ChooseWorn press a piece on it,
 * and Click pushes the button that sends the request. The outcome is read from the bag and the
 * worn things, which change only when the server has answered, hence the Until after most
 * requests. Fixed waits in frames stand where the page itself has to catch up.
 */
using Xunit;

namespace Client.Tests;

/// <summary>The pages of the forge, pressed as a player does.</summary>
public class ForgeTests(BuiltContent content) : EnteringTest(content)
{
    /// <summary>
    /// The first number is the main frame's own and the others are its tabs; they go to
    /// ShowMainFrame together.
    /// </summary>
    const int Forge = 16, Enhance = 0, RankUp = 1, PassOn = 2, Findings = 5, Smelter = 7;
    const uint Bag = 1, Worn = 2, Scrap = 9301;

    /// <summary>
    /// Looks anew at each call, since a piece changes its grid when it is put on. Null means that
    /// the grid holds none of the kind, or has no list at all.
    /// </summary>
    static PropVo? Find(uint grid, uint kind) => PropManager.getInstance().getPropListValueByGridType(grid)?.Find(item => item.propId == kind);

    /// <summary>
    /// Waits until the page is there and active before it is returned. After a change of tab, the
    /// page has to be asked for again.
    /// </summary>
    Engine.Transform Page(int tab, string name)
    {
        UIManager.getInstance().ShowMainFrame(Forge, tab, 0);
        Until(() => Window("UIFrame").Find($"content/{name}(Clone)") is { Owner.ActiveInScene: true });
        // The page opens with a flourish, and then proposes pieces.
        Steps(60);
        return Window("UIFrame").Find($"content/{name}(Clone)")!;
    }

    [Fact]
    public void Three_pieces_become_one_a_better_one_takes_over_and_the_rest_is_molten()
    {
        const uint plain = 1107014, good = 1107024, fine = 1107034;
        Launch();
        Enter("go");
        UntilThere();
        foreach (string gift in new[] { $"{plain} 3", "10015 9", $"{Scrap} 30", "1109012" }) Server.Run("give " + gift);
        foreach (string line in new[] { "level 10", "money 10000", "gold 1000" }) Server.Run(line);
        Until(() => Find(Bag, Scrap) != null && Own.level == 10);

        // It has proposed all three. Emptied, two quick presses on one spot choose one piece.
        var page = Page(RankUp, "RankUpPage");
        Click(page, "jinJieOptGroup/equip0/btnCansel");
        Steps(3);
        var cell = page.Find("bagGroup")!.Owner.FindAllBelow<ForgeGemSelRenderItem>().First();
        cell.OnPointerClick(new());
        Steps(5);
        cell.OnPointerClick(new());
        Steps(60);
        // The second press on the same cell must not have filled the second slot.
        Assert.False(Shows(page, "jinJieOptGroup/equip1/btnCansel"));
        // The list is fixed before the first press, because a press can change the cells that are
        // being gone through. With the piece chosen above, these two make the three that are
        // needed.
        foreach (var piece in page.Find("bagGroup")!.Owner.FindAllBelow<ForgeGemSelRenderItem>().Take(2).ToList()) piece.OnPointerClick(new());
        Steps(60);
        Click(page, "jinJieOptGroup/btnJinJie");
        Until(() => Find(Bag, good) != null && Find(Bag, plain) == null, "three helmets become one of the next rank");
        Assert.Equal(1u, Find(Bag, good)!.num);

        PropUseOrEquipManager.getInstance().useProp(Find(Bag, good)!, 1, false, 0);
        Until(() => Find(Worn, good) != null);
        page = Page(Findings, "AppraisePage");
        ChooseWorn(page, good);
        Click(page, "panel/go");
        Until(() => !TextOf(page, "panel/lines/line1").Contains("Nothing"), "an attribute is found");
        // The reel has four lines. The one resting exactly one line's height from the start is the
        // one that was drawn, and it must name the attribute told in the first line; Single also
        // fails if no line or more than one rests there.
        var reel = page.Find("panel/roll/lines")!.Owner.FindAllBelow<Engine.RectNode>().Where(line => line.Find("attrName") != null).ToList();
        Assert.Equal(4, reel.Count);
        Assert.Contains(TextOf(reel.Single(line => line.AnchoredPosition.Y == line.Height), "attrName/Text"), TextOf(page, "panel/lines/line1"));

        // A try may fail, so fresh material is given for up to 30 of them. Running out isn't
        // noticed here but further down, where the better helmet must have level 2.
        for (var tries = 0; tries < 30 && Find(Worn, good)!.addLevel < 2; tries++)
        {
            Server.Run("give 10013 5");
            new stUpgradeEquipPropertyUserCmd { type = 1, qwThisID = Find(Worn, good)!.thisId }.SendCmd();
            Steps(5);
        }
        // Its gem stays behind, and is worth more than the better piece.
        const uint gem = 120105;
        foreach (uint kind in new[] { gem, fine }) Server.Run($"give {kind}");
        Until(() => Find(Bag, fine) != null);
        new stUpgradeEquipPropertyUserCmd { type = 2, qwThisID = Find(Worn, good)!.thisId, param = Find(Bag, gem)!.thisId }.SendCmd();
        Until(() => Find(Bag, gem) == null, "the gem is set");
        page = Page(PassOn, "InheritPage");
        Assert.True(Shows(page, "ItemGroup/hint"));
        Choose(page, "EquipPanel/equipGroup/equipList", good);
        Assert.False(Shows(page, "ItemGroup/hint"));
        // Only the old piece is chosen so far; without one to take over, there is no change to
        // tell.
        Assert.Equal("", TextOf(page, "mainPanel/change"));
        Choose(page, "ItemGroup/Viewport/Group", fine);
        // Both are read before the press, as the page shows the new piece afterwards.
        var (told, power) = (TextOf(page, "mainPanel/change"), uint.Parse(TextOf(page, "EquipPanel/fightGroup/fightNum")));
        Click(page, "mainPanel/Button");
        Until(() => Find(Worn, fine) is { addLevel: 2 }, "the better helmet is worn with the levels of the old one");
        Steps(3);
        // The change told beforehand must equal the power really lost. Had the power grown, the
        // unsigned difference would wrap around and the text wouldn't match.
        Assert.Contains($">−{power - uint.Parse(TextOf(page, "EquipPanel/fightGroup/fightNum"))}<", told);

        // One that could take over all this is no scrap, though it is weaker as it is.
        const uint finest = 1107045;
        Server.Run($"give {finest}");
        Until(() => Find(Bag, finest) != null);
        // Raises the level in the client's record only; the server isn't asked. That makes the
        // worn helmet the stronger one, so the new piece gets no mark for being better and still
        // counts as precious.
        Find(Worn, fine)!.addLevel = 10;
        Assert.Equal(("", true), (PropManager.getInstance().getCompareImgName(Find(Bag, finest)!), PropManager.getInstance().isPrecious(Find(Bag, finest)!)));

        // Nothing has been molten up to here, so the level reached below comes from this one
        // press.
        Assert.Equal(0u, RonglianManager.getInstance().meltInfo.exp);
        page = Page(Smelter, "RongLianhouse");
        Click(page, "right/ronglianBtn");
        Until(() => Find(Bag, Scrap) == null && RonglianManager.getInstance().meltInfo.level > 0, "the scrap is molten");
        Assert.Equal(RonglianManager.getInstance().meltInfo.level.ToString(), TextOf(page, "left/barBg/lv"));
    }

    [Fact]
    public void What_will_be_better_at_a_higher_level_is_precious_and_whoever_may_never_wear_it_can_do_without()
    {
        const uint better = 1101034, bow = 1201034;
        Launch();
        Enter("go");
        UntilThere();
        foreach (string line in new[] { "level 2", $"give {better}", $"give {bow}" }) Server.Run(line);
        Until(() => Find(Bag, bow) != null && Own.level == 2);
        // At level 2 the blade isn't marked as better yet, but it must already be kept from
        // careless selling.
        Assert.Equal(("", true), (PropManager.getInstance().getCompareImgName(Find(Bag, better)!), PropManager.getInstance().isPrecious(Find(Bag, better)!)));
        Assert.False(PropManager.getInstance().isPrecious(Find(Bag, bow)!));
    }

    [Fact]
    public void A_new_piece_is_worn_without_an_answer_and_forged_at_the_price_of_its_place()
    {
        const uint sword = 1101012, coat = 1109012;
        Launch();
        Enter("go");
        UntilThere();
        foreach (string line in new[] { $"give {coat}", "give 10013 2", "level 10", "money 1000" }) Server.Run(line);
        Until(() => UIManager.getInstance().IsShow(UINameDict.GuidePropUI), "the coat is offered");
        // Nothing is pressed in between: the offer has to put the coat on when its time is up.
        Until(() => Find(Worn, coat) != null, "it is put on by itself");
        var page = Page(Enhance, "EnhancePage");
        // The sword is worn from the start and the coat by now, and the two pieces of material
        // given are enough for one step on either.
        Assert.Equal(2, Dots());
        // Both calls really forge, so this line also uses up the material on which the last check
        // of the dots relies.
        Assert.NotEqual(Pay(sword), Pay(coat));
        Until(() => Dots() == 0, "no dot calls for more where the material is gone");

        // Counts only pieces that are visible themselves, since a hidden cell may still have its
        // dot switched on.
        int Dots() => page.Find("pieces")!.Owner.FindAllBelow<intensifyItemRender>().Count(piece => piece.Owner.ActiveInScene && piece.Part("redPoint")!.Active);

        // Enhances a worn piece once and returns what it cost, after comparing that with the price
        // shown. It waits for level 1 exactly, so it works only on a piece that hasn't been
        // enhanced.
        uint Pay(uint kind)
        {
            ChooseWorn(page, kind);
            // The button rests until the new price can be read.
            Steps(20);
            var (money, price) = (Own.mainData!.bindMoney, TextOf(page, "panel/cost/money"));
            Click(page, "panel/go");
            Until(() => Find(Worn, kind) is { addLevel: 1 });
            Assert.Contains($">{money - Own.mainData.bindMoney}<", price);
            return money - Own.mainData.bindMoney;
        }
    }

    [Fact]
    public void Only_what_was_chosen_is_molten()
    {
        const uint better = 1101034, precious = 1107045, found = 1109034;
        Launch();
        Enter("go");
        UntilThere();
        foreach (string gift in new[] { $"{better}", $"{precious}", $"{Scrap} 30" }) Server.Run("give " + gift);
        Until(() => Find(Bag, Scrap) != null);
        var page = Page(Smelter, "RongLianhouse");
        // The page ticks the scrap by itself and leaves both pieces of equipment alone.
        Assert.Equal([Scrap], Ticked());

        // Pressing a ticked cell takes the tick away, so after these two lines only the precious
        // piece is chosen.
        Choose(page, "right/equipList", Scrap);
        Choose(page, "right/equipList", precious);
        Click(page, "right/ronglianBtn");
        Server.Run($"give {found}");
        Until(() => Find(Bag, found) != null);
        // The answer builds the list anew, behind the question.
        RonglianManager.getInstance().rqRongLianInfo();
        Steps(20);
        // The rebuilt list keeps the choice: the scrap isn't ticked again, and the coat that came
        // in the meantime isn't either.
        Assert.Equal([precious], Ticked());
        Click(Box!.Transform, "OkBtn");
        Until(() => Find(Bag, precious) == null, "the chosen piece is molten");
        // What the answer melts is the piece that was asked about, and nothing that came or was
        // unticked since.
        Assert.True(Find(Bag, found) != null && Find(Bag, better) != null && Find(Bag, Scrap) != null);

        Server.Run($"give {precious}");
        Until(() => Find(Bag, precious) != null);
        RonglianManager.getInstance().rqRongLianInfo();
        Steps(20);
        Choose(page, "right/equipList", precious);
        Click(page, "right/ronglianBtn");
        Assert.NotNull(Box);
        // Closing the frame must take the open question along, or its answer would still melt
        // something without the page.
        UIManager.getInstance().Close("UIFrame");
        Steps(3);
        Assert.Null(Box);

        // Reads the ticks from the cells on the page rather than from the manager, in the order of
        // the list.
        uint[] Ticked() => [.. page.Find("right/equipList")!.Owner.FindAllBelow<UIItemRender>().Where(cell => cell.getSelectImageActiveState()).Select(cell => cell.getPropID())];
    }

    /// <summary>
    /// The cells of worn pieces hold the item's own cell inside them, so the kind is looked up
    /// there while the press goes to the outer one. If the piece isn't worn, First throws.
    /// </summary>
    void ChooseWorn(Engine.Transform page, uint kind)
    {
        page.Find("pieces")!.Owner.FindAllBelow<intensifyItemRender>().First(piece => piece.Owner.FindAllBelow<UIItemRender>().Any(cell => cell.getPropID() == kind)).OnPointerClick(new());
        Steps(3);
    }

    /// <summary>
    /// Presses the first cell of a kind in the given list, then leaves the page 30 frames to follow
    /// before anything is read or pressed again.
    /// </summary>
    void Choose(Engine.Transform page, string list, uint kind)
    {
        page.Find(list)!.Owner.FindAllBelow<UIItemRender>().First(cell => cell.getPropID() == kind).OnPointerClick(new());
        Steps(30);
    }
}
