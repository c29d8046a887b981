/*
 * Drives the boss bar and the list of attackable heads with commands handed to the message manager
 * as if the server had sent them, then reads what the window nodes show. Arrives delivers one
 * command and runs the frames after it; Enter uses it to bring in a player. The managers are
 * singletons, so what one step leaves behind is the starting point of the next, and the order of
 * steps within a test matters. xUnit runs the classes of one collection one after another, which
 * keeps other "Game" tests from touching the same managers meanwhile.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The boss above, and at the right the heads of whom one may attack.</summary>
[Collection("Game")]
public class TargetPanelTests(BuiltContent content) : ScriptedWindowTest(content), IClassFixture<BuiltContent>
{
    const string Boss = "bossSelectInfo", Heads = "EnemyTargetUI";
    const uint OldHorn = 2010;

    /// <summary>
    /// Both managers are updated by hand after the delivery and three frames follow, so an
    /// assertion right after the call sees the new state in the windows.
    /// </summary>
    void Arrives(BaseRespond command)
    {
        MessageEventsMgr.getInstance().Deliver(command);
        SceneNpcManager.getInstance().Update();
        ScenePlayerManager.getInstance().Update();
        Steps(3);
    }

    /// <summary>
    /// A dead player has both the death byte set and no life. Since y is fixed, x alone sets the
    /// entrants apart, and the name carries the id so that Names can be compared as text.
    /// </summary>
    void Enter(ulong id, float x, bool dead = false)
    {
        var states = new byte[200];
        states[(int)StateDict.USTATE_DEATH] = (byte)(dead ? 1 : 0);
        Arrives(new rtAddUserAndPosMapScreenStateUserCmd { data = new() { tempID = id, name = "P" + id, type = 1, hp = dead ? 0ul : 100, maxHp = 100, x = x, y = 50, states = states } });
    }

    [Fact]
    public void Each_layer_of_a_bosss_life_has_its_colour()
    {
        new SceneObject("net").AddComponent<NetSystem>();
        Arrives(new rtAddMapNpcMapScreenStateUserCmd { npcDataPos = new() { tempID = 90, baseId = OldHorn, hp = 1000, maxHp = 1000, x = 50, y = 50, states = new byte[200] } });
        World.getInstance().setSelectAvatar(SceneNpcManager.getInstance().getNpcByTempId(90), true);
        Steps(3);
        // The life of 1000 counts as ten layers of 100. At 850 the ninth layer is half full: 50
        // percent, "x9". At 900 exactly it is the ninth, full, and not an empty tenth. Below 100
        // the count disappears and the last colour shows.
        foreach (var (hp, percent, colour, left) in new (ulong, int, int, string)[]
                 { (1000, 100, 0, "x10"), (900, 100, 1, "x9"), (850, 50, 1, "x9"), (150, 50, 0, "x2"), (99, 99, 4, ""), (1, 1, 4, "") })
        {
            Arrives(new rtNpcHPMapScreenUserCmd { tempId = 90, dwHp = hp, dwMaxHp = 1000 });
            Assert.Equal((percent, left), ((int)Node(Boss, "HPProgressbar1").GetComponent<UIProgressbar>()!.Percentage, Word(Boss, "HpNum")));
            Assert.EndsWith($"bosshp_fg{colour}.png", UIResManager.getInstance().getImageSpriteResPath(Node(Boss, "HPProgressbar1/Bar/Bar").GetComponent<Image>()));
        }
        Assert.Equal("None", Word(Boss, "blone/name"));
        Arrives(new stUpdateBossOwn { objLockOwner = new() { type = 1, id = 7, npcId = OldHorn, killNmae = "<b>Bo" } });
        // The angle brackets are expected in their full-width forms, so no tag is left in the
        // name.
        Assert.Equal("＜b＞Bo", Word(Boss, "blone/name"));
        Arrives(new rtNpcHPMapScreenUserCmd { tempId = 90, dwHp = 0, dwMaxHp = 1000 });
        Assert.Equal("", Shown(Boss));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Attackers_come_first_the_dead_last_and_the_target_keeps_its_place()
    {
        me.mainData!.pkmode = (byte)PKModeType.ALL;
        me.roleVo!.states = new byte[200];
        me.updateArea();
        new SceneObject("net").AddComponent<NetSystem>();
        Enter(2, 12);
        Enter(3, 30);
        Open(Heads);
        // P1 has the smallest x of the three, yet is expected last because it is dead.
        Enter(1, 9, dead: true);
        EventManager.getInstance().Send("TeamInfoChange");
        Assert.Equal("P2 P3 P1", Names());

        // An offer keeps to its corner, and the heads stand above it meanwhile.
        Steps(45);
        // Measured before the offer opens, to be compared with the offer's right edge. Corner 2 is
        // used as the upper right one, corner 0 as a lower one.
        float right = Corner("Group/ItemList/head0", 2).X;
        GuideManager.getInstance().guideVo.data = [new() { propId = 1107034 }];
        ui.Show(UINameDict.GuidePropUI, GuideManager.getInstance().guideVo.data);
        Steps(3);
        Span<Vector3> card = stackalloc Vector3[4];
        ((RectNode)Node(UINameDict.GuidePropUI, "").Transform).GetWorldCorners(card);
        Assert.Equal(right, card[2].X, 1f);
        foreach (string head in new[] { "head0", "head1", "head2" }) Assert.True(Corner("Group/ItemList/" + head, 0).Y >= card[2].Y);
        ui.Close(UINameDict.GuidePropUI);
        Steps(3);
        Assert.True(Corner("Group/ItemList/head2", 0).Y < card[2].Y);
        Enter(4, 40);
        // P4 is the farthest by x but has attacked, so it comes first. Only three names are shown,
        // and the dead P1 drops out.
        EventManager.getInstance().Send(SceneEvent.MAIN_BE_ATTACKED, new AttackCmdVo { entryType = 1, dwUserTempID = 4 });
        Assert.Equal("P4 P2 P3", Names());

        World.getInstance().setSelectAvatar(ScenePlayerManager.getInstance().getPlayer(3), true);
        // P5 pushes out P2 and not P3, which is selected and stays third.
        Enter(5, 1);
        Steps(100);
        Assert.Equal("P4 P5 P3", Names());
        me.mainData.pkmode = (byte)PKModeType.PEACE;
        // The relation stored with the players is reset before the new mode is announced, so it
        // has to be worked out again under peace.
        foreach (var player in ScenePlayerManager.getInstance().playerDict.Values) player.m_enemyState = EEnemyState.UnKnow;
        EventManager.getInstance().Send("EVENT_PKMODE_CHANGE");
        Arrives(new rtDelRole { tempId = 4 });
        Assert.Equal("", Names());
        Assert.Empty(Errors);

        Vector3 Corner(string part, int corner)
        {
            var corners = new Vector3[4];
            ((RectNode)Node(Heads, part).Transform).GetWorldCorners(corners);
            return corners[corner];
        }

        // Heads that nobody uses stay among the children with their info switched off, hence the
        // filter; the order of the children is the order compared.
        string Names() => string.Join(' ', Node(Heads, "Group/ItemList").Transform.Children.Select(head => head.Find("InfoGroup")!)
            .Where(info => info.Owner.Active).Select(info => info.Find("Name")!.GetComponent<Text>()!.Value));
    }
}
