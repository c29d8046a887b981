/*
 * Plays through busy moments of the game on a server of its own and collects whatever covers a
 * text or a button. Each test brings about a scene with server commands, windows and events, waits
 * until it is really there and calls Look, which adds the findings of HudPlaces.Overlaps to one
 * set. The set is checked at the end of the test, so a single failure lists the overlaps of all
 * scenes.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>All that comes and goes over the map and over windows: nothing may cover what one reads or presses.</summary>
public class HudPlacesTests(BuiltContent content) : EnteringTest(content)
{
    const uint Boss = 2010, Skill = 102, Bay = 104, Tower = 106;
    const int HalfHour = 1800;

    /// <summary>
    /// Being a set, it keeps a pair once for each scene, however many looks have met it.
    /// </summary>
    readonly SortedSet<string> found = [];

    static UIManager Windows => UIManager.getInstance();

    /// <summary>
    /// Looks are 10 steps apart, so something that moves or fades is caught at several places. The
    /// steps after the last look also let time pass for the caller.
    /// </summary>
    void Look(string when, int times = 1)
    {
        for (int i = 0; i < times; i++)
        {
            foreach (var pair in HudPlaces.Overlaps()) found.Add($"{when}: {pair}");
            Steps(10);
        }
    }

    void Enter()
    {
        Launch();
        Enter("go");
        UntilThere();
        Steps(20);
    }

    /// <summary>
    /// Only hands the lines to the server. The client learns of the outcome in later steps, so
    /// callers wait with Until, UntilThere or Steps.
    /// </summary>
    void Command(params string[] lines)
    {
        foreach (var line in lines) Server.Run(line);
    }

    static void Notices()
    {
        Windows.ShowHintMsg("You have none of these");
        Windows.ShowFightChange(490, 2);
    }

    [Fact]
    public void Nothing_covers_what_one_reads_on_the_map()
    {
        Enter();
        Look("on entering", 10);
        Command("level 120");
        Until(() => Own.level == 120);
        Windows.Close(UINameDict.UIFrame);
        Look("a new level", 20);

        Command("boss", "buff 21", "buff 5", "give 1101023");
        Until(() => Target() != null, "the boss is there");
        // Needs a loaded monster, hence the wait before it.
        World.getInstance().setSelectAvatar(Target(), true);
        EventManager.getInstance().Send(UIEvent.SETTOPFUN_TOP_ACTIVATE, true);
        Windows.Show(UINameDict.SkillStudyGuide, Skill);
        Own.roleVo!.tempKillNum = 12;
        Own.setRoleVo(Own.roleVo);
        EventManager.getInstance().Send(RoleEvent.UPDATE_MAINUSER_ROLEVO);
        Notices();
        Steps(20);
        Look("in a fight", 4);
        // Without these three windows on the screen the looks above would have found nothing and
        // proved nothing.
        Assert.True(Windows.IsShow(UINameDict.BossSelectInfo) && Windows.IsShow(UINameDict.ConKillNumShow) && Windows.IsShow(UINameDict.SkillStudyGuide));

        Steps(200);
        var bar = Window(UINameDict.TopFunction).Owner;
        // Copied to an array first, because pressing the buttons changes the tree that is being
        // searched.
        foreach (var opener in bar.FindAllBelow<TopBtnCom>().Where(button => button.getBtnData()?.isHaveChildBtn == true).ToArray())
        {
            opener.OnPackageBtnClick(opener.Owner);
            Steps(3);
            Look("the menu of " + opener.Name);
        }
        // Every activity falls into these two days.
        Server.Clock.GoOnTo(DayOfWeek.Friday, 15);
        // 96 looks, each half an hour after the last, make 48 hours.
        for (int hour = 0; hour < 96; hour++)
        {
            Command($"time +{HalfHour}");
            Look("later");
        }
        foreach (uint map in (uint[])[Field, Tower, Bay])
        {
            Command($"map {map}");
            UntilThere(map);
            // Numbers of a fight fly where they like.
            Own.StopAutoAttackTarget();
            Command("give 1107024");
            // Cards make room for what has just opened.
            Steps(2);
            Look("on map " + map, 20);
        }
        Assert.True(found.Count == 0, string.Join('\n', found));

        // Searched anew at each call; null until the boss has come and its model is loaded.
        static GameAvatar? Target() => SceneNpcManager.getInstance().monsterObjDict.Values.FirstOrDefault(monster => monster.npcData?.baseId == Boss && monster.isLoaded());
    }

    [Fact]
    public void Offers_heads_and_what_explains_a_skill_have_places_of_their_own()
    {
        Enter();
        Command("level 40", "give 29002024");
        Until(() => Skill("skill9").Find("skillIcon")!.Owner.ActiveInScene, "a hidden weapon has its button");
        Command($"map {Field} 175 57");
        UntilThere(Field);
        Command("hunt 3");
        Windows.Close(UINameDict.UIFrame);
        Windows.Close(UINameDict.RechargeTips);
        Own.setPkMode((byte)PKModeType.ALL);
        Until(() => Windows.getUICountollerBase(UINameDict.EnemyTargetUI) is EnemyTargetUI { ShowsHeads: true }, "there are enemies");
        Steps(60);
        Windows.Show("Guild/MineButtons", "btnAddBuffClick0;TobeNumber/TobeNumberLocalMap");
        Until(() => Windows.IsShow("Guild/MineButtons"), "the field is watched");
        Steps(5);
        Look("beside enemies");

        Rest();
        Look("a skill is explained");
        Command("give 1107024");
        // The notice of the received item has to be gone too, so that the look meets the offer
        // alone.
        Until(() => Windows.IsShow(UINameDict.GuidePropUI) && !Windows.IsShow(UINameDict.GetItemShow), "an offer comes");
        Steps(5);
        // The offer has closed the explanation, so Rest has to call it up again for the last look.
        Assert.False(Windows.IsShow("SkillTips"));
        Look("an offer has come");
        Rest();
        Look("a skill is explained beside an offer");
        Assert.True(found.Count == 0, string.Join('\n', found));

        static Transform Skill(string name) => Window("SkillControl").Find(name)!;
        // Tells the button directly that the pointer has entered, without moving the real one, and
        // waits for the explanation to open.
        void Rest()
        {
            Skill("skill1").Owner.GetComponent<PointerHooks>()!.OnPointerEnter(new() { Position = new(1) });
            Until(() => Windows.IsShow("SkillTips"), "the skill is explained", 3);
        }
    }

    [Fact]
    public void Notices_leave_windows_readable()
    {
        Enter();
        Windows.Show(UINameDict.ChatMainUI);
        Steps(20);
        // Sent only now that the window is open: HudPlaces passes over a window that covers the
        // map, but not over a notice that covers a window.
        Notices();
        Steps(20);
        Look("over the chat", 4);
        Windows.Close(UINameDict.ChatMainUI);
        // Long enough for the first notices to go, so that the bag is met by fresh ones.
        Steps(200);
        Windows.ShowMainFrame(1, 0, 0);
        Until(() => Windows.IsShow(UINameDict.UIFrame), "the bag is open");
        Steps(20);
        Notices();
        Steps(20);
        Look("over the bag", 4);
        Assert.True(found.Count == 0, string.Join('\n', found));
    }
}
