/*
 * Plays the gear windows of the client against a running server and checks what ends up in the
 * player's grids. The tests launch, enter with an account, have the server hand out items with
 * Server.Run, then click through windows by path. Until waits for something the server has to
 * answer, and Steps lets a window draw itself before the next click or look. Results are read from
 * PropManager through Carried, Worn and In, which look anew at every call, so they can stand
 * inside a wait.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>What is worn beside the ordinary equipment, each from its own panel.</summary>
public class GearTests(BuiltContent content) : EnteringTest(content)
{
    static UIManager Windows => UIManager.getInstance();
    static void Press(string window, string path) => Click(Window(window), path);
    /// <summary>
    /// Looks in grid 1 and returns the first entry of that kind. Null means that the grid is
    /// missing or holds none, so a wait for null is a wait until the last one is used up.
    /// </summary>
    static PropVo? Carried(uint kind) => PropManager.getInstance().getPropListValueByGridType(1)?.Find(item => item.propId == kind);
    /// <summary>
    /// Place 1 of grid 10, where the hidden weapon goes. The wedding ring lies in place 0 of the
    /// same grid.
    /// </summary>
    static PropVo? Worn => PropManager.getInstance().getPropVo(10, 1);
    /// <summary>
    /// Gives one id per entry, not per piece, so Length counts the places taken and a stack counts
    /// once. A missing grid reads as empty, and a wait for an empty list ends on either.
    /// </summary>
    static uint[] In(uint grid) => [.. (PropManager.getInstance().getPropListValueByGridType(grid) ?? []).Select(item => item.propId)];

    [Fact]
    public void A_mount_wears_its_gear_and_the_better_piece_is_shown_beside_the_worn_one()
    {
        const string tips = UINameDict.NormalEquipToolTips;
        const string gear = "content/MountsPage(Clone)/panel/gear/";
        // The first two are kinds of item; 12 and 13 are the grids for mount gear that is carried
        // and worn.
        const uint saddle = 106001013, better = 106001024, saddlebag = 12, saddled = 13;
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("level 12");
        Server.Run($"give {saddle}");
        // The pattern holds for exactly one entry of this kind, so it also shows that nothing else
        // has come into the grid.
        Until(() => In(saddlebag) is [saddle]);
        Windows.ShowMainFrame(2, 3, 0);
        Until(() => Window("UIFrame").Find("content/MountsPage(Clone)") != null);
        Steps(3);
        Cell("bag/Viewport/Content");
        // Nothing is worn yet, so the first option is offered, the second is not, and there is no
        // copy of the panel to compare with.
        Assert.Equal((true, false, false), (Shows(Window(tips), "tips/selection/optBtn0"), Shows(Window(tips), "tips/selection/optBtn1"), Shows(Window(tips), "tips(Clone)")));
        Press(tips, "tips/selection/optBtn0");
        Until(() => In(saddled) is [saddle]);

        Server.Run($"give {better}");
        Until(() => In(saddlebag) is [better]);
        Steps(3);
        Cell("bag/Viewport/Content");
        // With a piece already worn, the tooltip has a second panel. The mark for worn sits on
        // that copy and not on the panel of the piece that was clicked.
        Assert.True(Shows(Window(tips), "tips(Clone)/isWear") && !Shows(Window(tips), "tips/isWear"));
        Press(tips, "tips/selection/optBtn0");
        // Putting on the better piece is an exchange: the old one has to be back in the carried
        // grid, alone, or the wait does not end.
        Until(() => In(saddled) is [better] && In(saddlebag) is [saddle]);
        Steps(3);
        Cell("worn1");
        Press(tips, "tips/selection/optBtn1");
        Until(() => In(saddled) is []);
        Assert.True(Shows(Window("UIFrame"), gear + "worn2"));

        // The others have their places on the same page: pets, fighting pets and ships.
        foreach (var (owner, panel, forge, piece, carried, worn) in new (string, string, string, uint, uint, uint)[]
        {
            ("Pet", tips, UINameDict.NormalEquipForge, 107001013, 14, 15), ("FightPet", tips, "FightPets/FightPetEquipForge", 119001013, 26, 136),
            ("Warship", UINameDict.WarshipEquipTips, UINameDict.WarshipEquipForge, 104001013, 5, 23),
        })
        {
            Server.Run($"give {piece}");
            // Gear of these owners goes into grids of its own, which is why the loop brings a pair
            // of grid numbers for each owner. For pets that is 14 carried and 15 worn.
            Until(() => In(carried).Contains(piece));
            Press("UIFrame", "content/MountsPage(Clone)/panel/owners/" + owner);
            Steps(3);
            Cell("bag/Viewport/Content");
            Press(panel, "tips/selection/optBtn0");
            // A list pattern compares only with constants. Here the piece is a loop variable, so
            // the single entry is captured first and compared afterwards.
            Until(() => In(worn) is [var on] && on == piece);
            Steps(3);
            // Nothing would fit a second place, and nobody is sent shopping for it.
            Assert.False(Shows(Window("UIFrame"), gear + "worn2") || Shows(Window("UIFrame"), gear + "none"));
            Cell("worn1");
            Press(panel, "tips/selection/optBtn1");
            Until(() => In(worn) is [] && In(carried) is [var off] && off == piece);
            Press("UIFrame", "content/MountsPage(Clone)/panel/forge");
            Steps(3);
            // The piece was taken off just before and is carried again, so this shows that the
            // forge opened from the page lists carried gear of the chosen owner.
            Assert.Contains(Window(forge).Find("pieces")!.Owner.FindAllBelow<UIItemRender>(), cell => cell.getPropID() == piece);
            Windows.Close(forge);
        }

        // Paths are relative to the gear panel, which stays the same part of the page whichever
        // owner is chosen. The part is looked up at every call.
        void Cell(string path) => ClickCell(Window("UIFrame").Find(gear + path)!);
    }

    [Fact]
    public void Gear_is_found_in_a_chest_composed_and_forged()
    {
        const string tips = UINameDict.NormalEquipToolTips, compose = UINameDict.ComposeUI, forge = UINameDict.NormalEquipForge, finds = "Finds";
        const uint saddle = 106001013, better = 106001024, saddlebag = 12, store = 11;
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("level 12");
        Server.Run("money 10000");
        Server.Run("give 10013 50");
        Server.Run("give 1009");
        Until(() => Carried(1009) != null);
        Windows.Show(finds);
        Steps(3);
        Press(finds, "open");
        // What comes out of the chest lies in grid 11 first. It becomes the player's only when
        // everything is taken with the second button.
        Until(() => In(store).Length == 1);
        // The content of a chest varies, so the kind is read here and its number asked for by id
        // below, without naming a grid it should land in.
        uint found = In(store)[0];
        Press(finds, "all");
        Until(() => In(store).Length == 0 && PropManager.getInstance().getAllPropNumById(found) == 1, "the find is the player's");
        Windows.Close(finds);

        // A chest may hold a saddle, or a bridle that composes too.
        Server.Run($"give {saddle} 2");
        // At least two, not exactly two, because the chest may have added a saddle: the count is
        // then 3.
        Until(() => In(saddlebag).Count(kind => kind == saddle) >= 2);
        Windows.Show(compose, 1);
        Steps(3);
        Lay();
        ClickCell(Window(compose).Find("slots/slot1")!);
        // A piece lying in a slot is offered the fourth option in place of the first. Pressing it
        // takes the piece out again, after which the button to compose is hidden.
        Assert.True(Shows(Window(tips), "tips/selection/optBtn3") && !Shows(Window(tips), "tips/selection/optBtn0"));
        Press(tips, "tips/selection/optBtn3");
        Steps(3);
        Assert.False(Shows(Window(compose), "go"));
        Lay();
        Press(compose, "go");
        Steps(20);
        // That nothing happens can't be waited for, so twenty steps pass before the look. One
        // saddle was laid, and it takes the second one below to make the better piece.
        Assert.DoesNotContain(better, In(saddlebag));
        Lay();
        Press(compose, "go");
        Until(() => In(saddlebag).Contains(better));
        Steps(20);

        // What has been made can be forged at once, whatever else there is.
        Server.Run($"give {saddle} 3");
        Until(() => In(saddlebag).Count(kind => kind == saddle) >= 3);
        ClickCell(Window(compose).Find("result")!);
        Press(tips, "tips/selection/optBtn2");
        Steps(3);
        // A try may leave the level at 0, so up to twenty are made. The loop stops at the first
        // change, and the check after it then demands exactly one level.
        for (var tries = 0; tries < 20 && Level() == 0; tries++)
        {
            Press(forge, "panel/go");
            Steps(20);
        }
        Assert.Equal(1, Level());

        // Finds the composed piece again for every reading, so the loop sees the new level. It
        // throws if the piece is not in grid 12.
        int Level() => PropManager.getInstance().getPropListValueByGridType(saddlebag)!.Find(item => item.propId == better)!.addLevel;
        void Lay() => ClickFirst(Window(compose).Find("bag/cells")!.Owner.FindAllBelow<UIItemRender>(), saddle);
        void ClickFirst(IEnumerable<UIItemRender> cells, uint kind)
        {
            // Only cells that are active in the scene count, and First throws when none of them
            // shows the kind, so a missing piece ends the test here.
            cells.First(cell => cell.Owner.ActiveInScene && cell.getPropID() == kind).OnPointerClick(new());
            Steps(3);
        }
    }

    [Fact]
    public void Sunken_chests_go_on_opening_for_whoever_keeps_all_that_is_in_them()
    {
        Launch();
        Enter("go");
        UntilThere();
        Windows.Show(Finds);
        // Twenty rounds of twenty chests make 400. The store is emptied after each round, so a
        // find without a place fails in the round in which it turns up.
        for (int opened = 0; opened < 400; opened += 20)
        {
            OpenChests(20);
            Press(Finds, "all");
            Until(() => In(Store).Length == 0, $"all finds have a place, also those of the last 20 of {opened + 20} chests");
        }
        // Entries are counted, not pieces. After 400 chests the three gear grids 12, 14 and 26
        // hold 20 entries each, while grid 21 has a single one.
        Assert.Equal([20, 20, 20, 1], new uint[] { 12, 14, 26, 21 }.Select(grid => In(grid).Length));
    }

    [Fact]
    public void Whoever_can_carry_no_more_gear_composes_the_best_and_has_room_again()
    {
        const string compose = UINameDict.ComposeUI;
        const uint rune = 1041;
        uint[] gear = [106001013, 106002013, 107001013, 119001013, rune], best = [106001024, 107001024, 119001024];
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("level 12");
        Server.Run("money 100000");
        Windows.Show(Finds);
        Steps(3);
        while (In(Store).Length < 40)
        {
            // Opens only as many as are missing: with 35 finds in the store it is 5, so the store
            // ends at 40 and not above.
            OpenChests((uint)Math.Min(20, 40 - In(Store).Length));
            // Finds of other kinds are taken out one by one, which makes room for more chests
            // until all 40 are of the wanted kinds. ToList copies the selection first, so answers
            // that change the grid can't disturb the loop.
            foreach (var other in PropManager.getInstance().getPropListValueByGridType(Store)!.Where(find => !gear.Contains(find.propId)).ToList()) new rqGetXunbaoItemCmd { objID = other.thisId }.SendCmd();
            Until(() => In(Store).All(gear.Contains));
        }
        foreach (uint kind in (uint[])[.. best, rune]) Server.Run($"give {kind} 20");
        // The runes are handed out last and go to grid 21, so the wait is for twenty entries
        // there.
        Until(() => In(21).Length == 20);
        Press(Finds, "all");
        // The refusal has to name the gear for mounts as the thing that is full. The next line
        // makes sure that the general message about the bag was not sent instead.
        Until(() => Hears("You can't carry more gear for mounts"));
        Assert.False(Hears("Your bag is full"));

        Windows.Show(compose, 1);
        Steps(3);
        while (In(Store).Length > 0)
        {
            // Remembered so that the wait at the end of the round can demand fewer finds than
            // before. Every round therefore makes progress, or the test fails.
            int left = In(Store).Length;
            for (int page = 1; page <= 3; page++)
            {
                Press(compose, "pages/page" + page);
                Steps(3);
                var cells = Window(compose).Find("bag/cells")!;
                // Any kind that is shown at least twice on this page will do. First throws if
                // there is no pair left to compose.
                uint twice = Shown(cells).GroupBy(cell => cell.getPropID()).First(kind => kind.Count() > 1).Key;
                for (int piece = 0; piece < 2; piece++)
                {
                    // The cells are searched again for the second piece, since the click on the
                    // first one may have changed what is shown.
                    Shown(cells).First(cell => cell.getPropID() == twice).OnPointerClick(new());
                    Steps(3);
                }
                Press(compose, "go");
                Steps(20);
            }
            // Two pieces have become one on each of the three pages, which frees places for finds
            // that were refused before.
            Press(Finds, "all");
            Until(() => In(Store).Length < left, "there is room for more finds");
        }

        // Searches the frames the server has sent under 10/1 in the whole log, not only the
        // latest, so a denial covers everything said up to that moment.
        bool Hears(string text) => Server.Log.Frames.Any(frame => frame is { FromClient: false, Key: "10/1" } && System.Text.Encoding.UTF8.GetString(frame.Body).Contains(text));
        static IEnumerable<UIItemRender> Shown(Transform cells) => cells.Owner.FindAllBelow<UIItemRender>().Where(cell => cell.Owner.ActiveInScene);
    }

    const string Finds = "Finds";
    /// <summary>
    /// The grid in which finds wait until they are taken.
    /// </summary>
    const uint Store = 11;

    /// <summary>
    /// Expects that no chest is carried yet: with one left over, the stack would be count + 1 and
    /// the first wait would not end. The wait at the end leaves things that way for the next call.
    /// </summary>
    void OpenChests(uint count)
    {
        const uint chest = 1009;
        Server.Run($"give {chest} {count}");
        Until(() => Carried(chest)?.num == count);
        PropUseOrEquipManager.getInstance().useProp(Carried(chest)!, count, true, 0);
        Until(() => Carried(chest) == null, "the chests open");
    }

    /// <summary>
    /// Takes either a cell itself or a part that contains cells; in the second case the first
    /// active one is clicked. It throws if there is none.
    /// </summary>
    void ClickCell(Transform part)
    {
        (part.Owner.GetComponent<UIItemRender>() ?? part.Owner.FindAllBelow<UIItemRender>().First(cell => cell.Owner.ActiveInScene)).OnPointerClick(new());
        Steps(3);
    }

    [Fact]
    public void A_hidden_weapon_is_worn_sharpened_passed_on_and_taken_apart()
    {
        const string tips = UINameDict.HiddenEquipTips, weapons = UINameDict.HiddenWeaponDec;
        const uint darts = 29002013, bow = 29002024, whetstone = 10013, bag = 25;
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("level 12");
        Server.Run("money 10000");
        Server.Run($"give {whetstone} 20");
        // What is for sale shows how fine such a weapon can be.
        ToolTipsManager.ShowPropTips(bow);
        Until(() => Windows.IsShow(tips));
        Assert.True(Shows(Window(tips), "tips/isJipin"));
        Windows.Close(tips);
        Server.Run($"give {darts}");
        Until(() => In(bag) is [darts]);
        Windows.Show(weapons);
        Steps(3);
        ClickCell(Window(weapons).Find("bag/cells")!);
        // The first and third options are offered for a carried weapon, the fourth is not. The
        // third is the one that takes it apart further down.
        Assert.Equal((true, true, false), (Shows(Window(tips), "tips/selection/optBtn0"), Shows(Window(tips), "tips/selection/optBtn2"), Shows(Window(tips), "tips/selection/optBtn3")));
        Assert.False(Shows(Window(tips), "tips/isJipin"));
        Press(tips, "tips/selection/optBtn0");
        Until(() => Worn?.propId == darts);
        // Kept from before the sharpening, because Worn gives the current state and the old score
        // can't be asked for later.
        var power = PowerCalculator.getScore(Worn!);

        Windows.Show(weapons);
        Steps(3);
        for (var tries = 0; tries < 20 && Worn!.addLevel == 0; tries++)
        {
            Press(weapons, "sharpen");
            Steps(20);
        }
        Assert.True(Worn!.addLevel == 1 && PowerCalculator.getScore(Worn) > power);

        // The better one takes over what the worn one has become, and the other way round.
        Server.Run($"give {bow}");
        // The darts are worn, so the bow is alone in the bag and the click below can only meet it.
        Until(() => In(bag) is [bow]);
        Steps(3);
        ClickCell(Window(weapons).Find("bag/cells")!);
        Assert.True(Shows(Window(tips), "tips(Clone)/isWear") && !Shows(Window(tips), "scoreTips"));
        Press(tips, "tips/baseGroup/bg");
        // The explanation of the score was hidden until the click on the background of the base
        // group.
        Assert.True(Shows(Window(tips), "scoreTips"));
        Press(tips, "tips/selection/optBtn0");
        // The bow was handed out unsharpened. Level 1 on it means that the level of the darts has
        // passed over in the exchange.
        Until(() => Worn is { propId: bow, addLevel: 1 });

        // Whoever is shown it in the chat sees that very piece.
        Windows.Show(UINameDict.ChatMainUI, Worn);
        Until(() => Windows.IsShow(UINameDict.ChatMainUI));
        Press(UINameDict.ChatMainUI, "write/send");
        // Only braces are special in this string, so both dollar signs stay as separators:
        // 1$29002024$ followed by the id of this very piece.
        string link = $"1${bow}${Worn!.thisId}";
        // Null until the message has come back and stands in the chat. The search matches the
        // whole link, so another line with another piece is not taken for it.
        InlineText? Line() => Window(UINameDict.ChatMainUI).Owner.FindAllBelow<InlineText>().FirstOrDefault(line => line.Links.Any(l => l.key == link));
        Until(() => Line() != null);
        Line()!.OnHrefClick!(Line()!.Owner, link, "");
        Until(() => Windows.IsShow(tips));
        Assert.EndsWith(" +1</color>", TextOf(Window(tips), "tips/baseGroup/name"));
        Windows.Close(UINameDict.ChatMainUI);

        // Sharpening has used up a number of stones that depends on the tries, so the gain is
        // measured from here.
        var stones = PropManager.getInstance().getPropNumByPropId(whetstone);
        Windows.Show(weapons);
        Steps(3);
        ClickCell(Window(weapons).Find("bag/cells")!);
        Press(tips, "tips/selection/optBtn2");
        // The question names the weapon and the yield, and the three stones promised here are the
        // three counted below. Comparing with true lets a missing box count as not yet asked.
        Until(() => Box?.Asks("Take the wrist darts apart? That leaves three whetstones.") == true);
        Click(Box!.Transform, "OkBtn");
        Until(() => In(bag) is [] && PropManager.getInstance().getPropNumByPropId(whetstone) == stones + 3);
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
        // Two tables describe the ring: the item's own properties and the first level of the
        // marriage ring. Their four values have to agree.
        var (gives, told) = (GameTblManager.getInstance().getPropBaseVo(ring)!.BaseProperty!, EquipDataManager.getInstance().getMarriageRingVoByLevel(1)!);
        Assert.Equal((told.maxhp, told.pdamage, told.pdef, told.puncture), ((int)gives.mxhp, (int)gives.damage, (int)gives.defence, (int)gives.puncture));
        // The name was written straight into the player's own role data before the bag was opened,
        // and the tooltip reads it from there.
        Assert.Equal("Partner : Bo", Window(tips).Find("tips/Scroll View/Viewport/Content/cpGroup/baseAttr1")!.Owner.GetComponent<Text>()!.Value);
        Press(tips, "tips/selection/optBtn1");
        // The ring leaves the bag for place 0 of grid 10, and the tooltip closes without being
        // told to.
        Until(() => PropManager.getInstance().getPropVo(special, 0)?.propId == ring);
        Assert.False(Windows.IsOpen(tips));
    }
}
