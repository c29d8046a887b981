/*
 * Plays through scenes of the running client against a practice server: jumping, worn and carried
 * things, settings, voyages, camera flights and a guild fight. Each test launches and enters
 * first, then pairs an action (a click, a server command, a walk) with an Until for its visible
 * result, because the outcome arrives some steps later. The client's managers are singletons, so
 * the helpers look windows, camera and bag up anew at each use instead of keeping references. All
 * tests but the one about making a role end with an empty Complaints, so trouble logged midway
 * fails them there.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>A tour of what players meet in the practice world, as far as no test about its subject leads there. docs/practice.md says where the rest is.</summary>
public class TourTests(BuiltContent content) : EnteringTest(content)
{
    const uint Bay = 104, Skipper = 1007, Coat = 1109012, Boots = 1112012, Mail = 1109023;

    static UIManager Windows => UIManager.getInstance();
    static Camera Eye => CameraManager.getInstance().getMainCamera()!;
    /// <summary>
    /// Null both while there is no list and while nothing in it has this propId, so one call serves
    /// to wait for a thing's coming and for its going.
    /// </summary>
    static PropVo? Carried(uint kind) => PropManager.getInstance().getPropListValueByGridType(1)?.Find(item => item.propId == kind);

    /// <summary>
    /// Complaints are cleared last, so whatever is logged while launching and entering doesn't
    /// count against the test's own steps.
    /// </summary>
    void EnterTown()
    {
        Launch();
        Enter("go");
        UntilThere();
        Complaints.Clear();
    }

    /// <summary>
    /// Only starts the walk and returns at once; the caller has to wait for what happens on
    /// arrival. The target must exist first, because its position is read for the order to move.
    /// </summary>
    void Visit(uint npc)
    {
        Until(() => AutoFindTarget.getTargetNpc(npc) != null, "somebody is there");
        Own.MoveToTarget(AutoMoveVo.getAutoMoveTo(AutoMoveType.MOVE_TYPE_BY_NPCID, AutoFindTarget.getTargetNpc(npc)!.getPos(), npc), "test");
    }

    /// <summary>Presses the button of its panel in the bag.</summary>
    void Use(uint kind)
    {
        // The tip is opened for the entry in the bag, so the server has to deliver the thing
        // before anything can be pressed.
        Server.Run($"give {kind}");
        Until(() => Carried(kind) != null, "it is in the bag");
        ToolTipsManager.ShowPropTips(Carried(kind));
        Steps(3);
        Click(Window(UINameDict.ItemToolTips), "item/buttons/use");
    }

    /// <summary>
    /// Compares the name of each mesh's parent by its beginning, so "keg" also finds "keg(Clone)".
    /// A mesh without a parent counts as no match.
    /// </summary>
    static bool Holds(string thing) =>
        Own.getTransformForPos()!.Owner.FindAllBelow<MeshRenderer>().Any(part => part.Transform.Parent?.Name.StartsWith(thing, StringComparison.Ordinal) == true);

    [Fact]
    public void One_jumps_by_a_button_carries_a_keg_and_dresses_for_a_wedding()
    {
        const uint clothes = 1016, keg = 1017;
        EnterTown();
        Click(Window(UINameDict.SkillControl), "jump");
        Until(() => Own.isJumping(), "the player jumps");
        Until(() => !MainPlayer.IsMoveDisabled(), "the player lands");

        Use(keg);
        Until(() => Holds("keg"), "one sees the keg");
        Until(() => !Holds("keg"), "it is gone", 90);
        Use(clothes);
        // Morphing alone would also be true of another shape; the end of the resource path tells
        // that it is this one.
        Until(() => Own.IsMorphing() && Own.assetGameObject!.resPath.EndsWith("131"), "the player is dressed for the wedding");
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Who_fights_by_himself_stays_at_his_place_and_melts_what_is_plain_where_the_settings_say_so()
    {
        const int settings = 4, fighting = 3;
        EnterTown();
        // The mail goes on first, as the measure for the coat found later: the coat melts because
        // something as good is worn, while the boots have no such rival.
        Use(Mail);
        Windows.ShowMainFrame(settings, fighting, 0);
        Until(() => Window(UINameDict.UIFrame).Find("content/FightingPage(Clone)") != null, "the page about fighting opens");
        foreach (string choice in (string[])["stay", "melt"]) Click(Window(UINameDict.UIFrame), $"content/FightingPage(Clone)/panel/{choice}");
        Click(Window(UINameDict.UIFrame), "titleGroup/closeBtn");
        // Noted before the fight begins, so that the distance after 675 steps shows whether the
        // player kept within two cells.
        Vector2 place = Own.GetGridPos();
        Click(Window("AutoGatherUI"), "Button");
        // Others go to where the fight is.
        Steps(45 * 15);
        Assert.True(Own.isAutoAttacking());
        Assert.InRange(Vector2.Distance(place, Own.GetGridPos()), 0, 2);
        Server.Run($"drop {Coat}");
        Until(() => Carried(Coat) != null, "a coat is found");
        Until(() => Carried(Coat) == null, "it is molten", 10);
        // Nothing is worn there that would be as good.
        Server.Run($"drop {Boots}");
        Until(() => Carried(Boots) != null, "boots are found");
        // That something is kept can't be awaited, as the condition holds from the start; so 135
        // steps pass before the look into the bag.
        Steps(45 * 3);
        Assert.NotNull(Carried(Boots));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void The_first_job_swings_its_blade_in_slow_motion()
    {
        Launch();
        Enter("nina");
        Until(() => Windows.IsShow(UINameDict.CreateRole), "a role can be made");
        Click(Window(UINameDict.CreateRole), "leftGroup/roleItem_1/rolebtn");
        // Scale is 1 in ordinary play too, so the slow part must be seen first; otherwise the
        // second wait would pass before anything had happened.
        Until(() => GameTime.Scale < 0.5f, "the blade comes down slowly");
        Until(() => GameTime.Scale == 1, "the world goes on");
    }

    [Fact]
    public void The_camera_flies_by_itself_over_the_river()
    {
        EnterTown();
        // Fetched before the flight, so the same component is watched while it goes off and on
        // again.
        CameraFollowTarget follow = CameraManager.getInstance().GetCameraFollowTargetCom()!;
        Transfer("112 107");
        Own.gotoPos(MapLoader.gridToPos3D(117, 107));
        Until(() => !follow.Enabled, "the camera flies by itself");
        Until(() => follow.Enabled && !MainPlayer.IsMoveDisabled(), "it follows again");
        // The walk was ordered only to 117, so a place from 134 to 138 shows that the flight took
        // the player along.
        Assert.InRange(Own.GetGridPos().X, 134, 138);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Who_has_earned_mail_stands_before_a_sunrise()
    {
        const int role = 2;
        EnterTown();
        Use(Mail);
        Until(() => Carried(Mail) == null, "the mail is worn");
        Windows.ShowMainFrame(role, 0, 0);
        // Renderers without a sprite compare as null == true, which is false, and are passed over.
        Until(() => Objects.FindAll<SpriteRenderer>().Any(picture => picture.Sprite?.Name.Contains("sunrise") == true), "the sun rises", 10);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Ships_come_and_go_with_the_tide_under_showers_over_water_that_bends_the_picture()
    {
        EnterTown();
        Visit(Skipper);
        // The three conditions must hold in the same moment: already on the new map, the effect
        // still playing, and walking still locked by it.
        Until(() => GameMain.getInstance().currMapVo!.mapId == Bay && Own.isPlayEnterMapEffect() && MainPlayer.IsMoveStateUse(EMoveDisabledState.PLAT_ENTERMAP_EFFECT), "the tide brings the ship");
        UntilThere(Bay);
        Assert.True(Eye.GetComponent<StormEffect>() is { Enabled: true } && Eye.GetComponent<GetBackImageForCam>() != null);
        Click(Window("SeaUI"), "home");
        Until(() => MainPlayer.IsMoveStateUse(EMoveDisabledState.PLAT_ENTERMAP_EFFECT), "the tide takes it");
        UntilThere();
        // Leaving must remove the storm from the camera; a component merely switched off would
        // still be found here.
        Assert.Null(Eye.GetComponent<StormEffect>());
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_suit_tells_which_skill_it_will_bring()
    {
        const int forge = 16, suit = 4;
        EnterTown();
        Windows.ShowMainFrame(forge, suit, 0);
        Until(() => Window(UINameDict.UIFrame).Find("content/SuitPage(Clone)") != null, "the page of suits opens");
        Steps(3);
        Click(Window(UINameDict.UIFrame), "content/SuitPage(Clone)/panel/levels/level1");
        Until(() => Windows.IsShow(UINameDict.SuitActiveSkillTips), "its skill is explained");
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_map_in_the_bar_tells_whose_the_crystals_are_while_the_guilds_fight()
    {
        EnterTown();
        Server.Run("level 12");
        Windows.Show(UINameDict.GuildList);
        // Waits for the guild's own row, not just for the window, since First would throw on a
        // list still empty.
        Until(() => Window(UINameDict.GuildList).Owner.FindAllBelow<GuildListItemRender>().Any(Lanterns), "the guilds are listed");
        Click(Window(UINameDict.GuildList).Owner.FindAllBelow<GuildListItemRender>().First(Lanterns).Transform, "optButton");
        Until(() => Own.dwGuildID != 0, "a guild takes the player");
        Server.Run("map 101");
        UntilThere(Field);
        // Checked before the clock moves, so that the button's later appearance can be put down to
        // the hour.
        Assert.False(Shows(Window(UINameDict.TopFunction), "activeMapBtn"));
        Server.Clock.GoOnTo(DayOfWeek.Monday, 20.5);
        Until(() => Shows(Window(UINameDict.TopFunction), "activeMapBtn"), "the fight has begun");
        Click(Window(UINameDict.TopFunction), "activeMapBtn");
        Until(() => Windows.IsShow(UINameDict.GuildHegemonyMap), "the map of the crystals opens");
        Server.Run("map 101 100 142");
        Until(() => new ScriptManager("guildActiveManager").Text("getResourceVoByIndex", 3) == Own.dwGuildID.ToString(), "the guild takes the crystal at which it stands");
        Server.Run("time +1800");
        // The winner's text lies inside a binary body. Decoding all of it as UTF-8 replaces odd
        // bytes instead of throwing, so Contains can search any frame the server sent.
        Until(() => Server.Log.Frames.Any(frame => !frame.FromClient && System.Text.Encoding.UTF8.GetString(frame.Body).Contains("Lanterns held most of the crystals: 1")), "the winner is named");
        Assert.Empty(Complaints);

        // A row not yet filled has no guildSortInfo; it then compares null with the name and is
        // skipped.
        static bool Lanterns(GuildListItemRender cell) => cell.guildSortInfo?.guildName == "Lanterns";
    }
}
