/*
 * Checks the colours of the dots on the small map and the two circles of a shrinking safe area by
 * sending the client's own events and reading the nodes of the open window. The constructor puts a
 * map and an own role in place first and opens the window last, so each test starts with both. The
 * tests then change the pk mode, the map or the text of an event and compare what the nodes show.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Who has a dot on the map in the corner, its colours, and the circles of a safe area that shrinks.</summary>
[Collection("Game")]
public class MinimapRulesTests : ScriptedWindowTest, IClassFixture<BuiltContent>
{
    const string Picture = "miniMain/bkImg/mapImg/";

    public MinimapRulesTests(BuiltContent content) : base(content)
    {
        // Tribe 5 and team 9 are what the roles in the tests are measured against: whoever carries
        // the same number counts as one's own.
        GameMain.getInstance().currMapVo = new() { mapTempId = 101 << 12, tileCol = 250, tileRow = 253 };
        (me.roleVo!.tribeID, me.roleVo.teamId) = (5, 9);
        me.SubmitEnterGame = true;
        me.setRoleVo(me.roleVo);
        Open("MiniMap");
    }

    static string Node(RectNode node) => $"{node.Size / 1.5f:0}";
    RectNode Part(string path) => (RectNode)Node("MiniMap", Picture + path).Transform;

    string DotOf(GameAvatar avatar)
    {
        EventManager.getInstance().Send(ElementEvent.CREATED_COMPLETE, avatar);
        // The own mark has to stay the last child even after a dot has been added.
        Assert.Equal("role", Part("role").Parent!.Children.Last().Name);
        string color = Part("role").Parent!.Children.LastOrDefault(dot => dot.Name == "mapElementIcon(Clone)")?.GetComponent<Image>()!.Color.ToHex()[..6] ?? "none";
        EventManager.getInstance().Send(ElementEvent.ELEMENT_DEL, avatar);
        Steps(1);
        Assert.DoesNotContain(Part("role").Parent!.Children, dot => dot.Name == "mapElementIcon(Clone)");
        return color;
    }

    [Fact]
    public void Dots_tell_friends_from_foes()
    {
        me.mainData!.pkmode = (byte)PKModeType.ALL;
        // Nobody is a foe in the town.
        Assert.Equal("00FF00", DotOf(Somebody(new())));
        GameMain.getInstance().currMapVo!.mapTempId = 101 << 12;
        me.updateArea();
        // Team 9 gives blue, but black with leftPKTime 30; tribe 5 stays green despite the same
        // 30. The avatars can share one id because DotOf removes each before the next is made.
        Assert.Equal(("FFEB04", "0000FF", "000000", "00FF00"), (
            DotOf(Somebody(new())),
            DotOf(Somebody(new() { dwTeamState = 1, teamId = 9 })),
            DotOf(Somebody(new() { dwTeamState = 1, teamId = 9, leftPKTime = 30 })),
            DotOf(Somebody(new() { tribeID = 5, leftPKTime = 30 }))));
        GameMain.getInstance().currMapVo!.mapTempId = 100 << 12;
        me.mainData.pkmode = (byte)PKModeType.PEACE;
        Assert.Equal("00FF00", DotOf(Somebody(new())));
        Assert.Equal(("FFFFFF", "FF0000", "00FF00", "none", "none", "none"), (
            DotOf(Npc(new() { baseId = 1001 })),
            DotOf(Npc(new() { baseId = 2001 })),
            DotOf(Npc(new() { baseId = 2001, tribeID = 5 })),
            DotOf(Npc(new() { baseId = 5001 })),
            DotOf(Npc(new() { baseId = 4001, petVo = new() })),
            DotOf(Npc(new() { baseId = 77 }))));
        Assert.Empty(Errors);

        static Player Somebody(RoleVo role)
        {
            role.tempID = 77;
            return new() { roleVo = role };
        }

        static SceneMonster Npc(NpcVo npc)
        {
            npc.tempID = 78;
            return new() { npcData = npc };
        }
    }

    [Fact]
    public void The_safe_area_shrinks_to_its_end()
    {
        void Tell(string text) => EventManager.getInstance().Send("Event_SafeAreaDataChange", text);
        Tell("");
        Assert.False(Part("circleCenter").Owner.Active);
        // Whole seconds keep the numbers in the event text free of fractions.
        float now = MathF.Ceiling(GameTime.Now);
        // The radii 50 and 10 become the widths 100 and 20: circle2 starts at the large one,
        // circle1 marks the end.
        Tell($"12,34-50-10-{now + 1}-{now + 3}");
        Assert.Equal(("<12, 34>", "<20, 20>", "<100, 100>"), ($"{Part("circleCenter").AnchoredPosition / 1.5f:0}", Node(Part("circleCenter/circle1")), Node(Part("circleCenter/circle2"))));
        while (GameTime.Now < now + 2) Steps(1);
        // Halfway between the two times the width is (100 + 20) / 2 = 60; the margin allows for
        // the length of a frame.
        Assert.InRange(Part("circleCenter/circle2").Size.X / 1.5f, 58, 62);
        while (GameTime.Now < now + 3.1f) Steps(1);
        Assert.Equal("<20, 20>", Node(Part("circleCenter/circle2")));
        // Equal start and end times leave no span to shrink in, and circle2 keeps its full 100.
        Tell("12,34-50-10-160-160");
        Steps(3);
        Assert.Equal("<100, 100>", Node(Part("circleCenter/circle2")));
        EventManager.getInstance().Send(SceneEvent.LOAD_SCENE_COMPLETE);
        Assert.False(Part("circleCenter").Owner.Active);
    }
}
