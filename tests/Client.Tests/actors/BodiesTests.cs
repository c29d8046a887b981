/*
 * Starts one action after another on the same player and compares what remains with a set of
 * rules. The large test resets the player with StandStill, starts two actions through Do, and
 * checks Doing, Clip, the button bar and the pace against Expected and Suits. These share the
 * names in things, so a new action needs its name there, a case in Do and an entry in Doing, and
 * perhaps a rule in Expected or Suits. The other tests follow one gathering from the walk to the
 * leap, and take three states to sea and back.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>A player does one thing at a time: whichever follows which, its clip plays, its pace holds and its buttons show.</summary>
public class BodiesTests(BuiltContent content) : EnteringTest(content)
{
    const uint Mason = 1008, Herb = 3001, Leaves = 1002, Keg = 1017, Clothes = 1016;
    const int Pier = 67, OnFoot = 220, Riding = 150;

    static readonly string[] things = ["dance", "gather", "fish", "ride", "guest", "driver", "brick", "keg", "wedding"];
    static readonly string[] burdens = ["brick", "keg", "wedding"], mounted = ["ride", "guest", "driver"];

    /// <summary>What the player does after both: some things wait until others are put down.</summary>
    static string Expected(string first, string then) =>
        burdens.Contains(first) && (mounted.Contains(then) || burdens.Contains(then) || then == "dance" || (then == "fish" && first != "wedding")) ? first
        : first == "guest" && (mounted.Contains(then) || then == "dance") || first == "driver" && mounted.Contains(then) ? first : then;

    /// <summary>
    /// Joins the names of the states that hold, in the order of this table, and is empty when none
    /// does. Riding with a passenger is reported as driver, without ride. The burdens stand last,
    /// so gathering with a brick reads gather+brick, the order in which the test builds its own
    /// text.
    /// </summary>
    static string Doing =>
        string.Join('+', new (string What, bool Does)[]
        {
            ("dance", Own.isDanceing()), ("gather", Own.isGathering()), ("fish", Own.IsHaveState(StateDict.USTATE_FISHING)), ("guest", Own.mainDriver != null),
            ("driver", Own.passenger != null), ("ride", Own.isRideHorse() && Own.passenger == null), ("brick", Own.moveBrickState), ("keg", Own.invadeBombState), ("wedding", Own.IsMorphing()),
        }.Where(each => each.Does).Select(each => each.What));

    static string Clip => AniNameMgr.GetNameFromHash(Own.avatarAni!.GetComponent<Animator>()!.Current().Hash);

    /// <summary>
    /// Judges by the action that should show, not by a burden beneath it: gathering with a keg must
    /// play gather, while a keg alone falls to the last case and must play idle.
    /// </summary>
    static bool Suits(string doing, string clip) => doing switch
    {
        "dance" => clip == "dance2",
        "gather" => clip == "gather",
        "fish" => clip.StartsWith("fishing", StringComparison.Ordinal),
        _ => clip == (mounted.Contains(doing) ? "ride_idle" : "idle"),
    };

    void Do(string what)
    {
        switch (what)
        {
            case "dance":
                Own.playDance(1, 821, 4.8f);
                break;
            case "gather":
                // First throws when no living herb is left. Nine pairs begin with gathering and
                // nine end with it, so 18 are started among the 60 herbs spawned.
                Own.StartCollect(SceneNpcManager.getInstance().monsterObjDict.Values.First(npc => npc.npcData!.baseId == Herb && !npc.isDeath()).tempId);
                break;
            case "fish":
                UIManager.getInstance().Show("Fishing");
                break;
            case "ride":
                Own.rideOrDown(PRideState.RIDE, false);
                break;
            case "guest":
                Own.applyRide("Dan");
                break;
            case "driver":
                Own.inviteRide("Dan");
                break;
            case "brick":
                new LuaRequest(38, 75).SendCmd();
                break;
            default:
                Use(what == "keg" ? Keg : Clothes);
                break;
        }
    }

    /// <summary>
    /// Sends the thisId of the first prop of this kind, so the player must already hold one. The
    /// order of the writes is the layout of the message.
    /// </summary>
    static void Use(uint kind)
    {
        var request = new LuaRequest(4, 7);
        request.getBuffer!.writeUint32(PropManager.getInstance().getPropsByPropId(kind)![0].thisId);
        request.getBuffer.writeUint32(1);
        request.getBuffer.writeByte(0);
        request.getBuffer.writeUint32(0);
        request.SendCmd();
    }

    void StandStill()
    {
        UIManager.getInstance().Close("Fishing");
        // A new level may lead to a page, before which keys don't walk.
        UIManager.getInstance().Close(UINameDict.UIFrame);
        foreach (int state in new[] { 145, 164, 127 }) Server.Run("state del " + state);
        if (Own.isRideState()) Own.rideOrDown(PRideState.DOWN, true);
        Own.stopDance(true);
        Server.Run($"map 100 {Pier} 38");
        Until(() => Doing == "" && Clip == "idle" && !MainPlayer.IsMoveDisabled(), "nothing is left");
        Steps(5);
    }

    [Fact]
    public void Whatever_follows_what_the_latest_shows()
    {
        Launch();
        Enter("go");
        UntilThere();
        foreach (string line in (string[])["level 45", $"map 100 {Pier} 38", "look Quick horse=2", $"give {Keg} 40", $"give {Clothes} 40", $"spawn {Mason} 1 {Pier} 40", $"spawn {Herb} 60 {Pier} 39", "robot Dan"])
            Server.Run(line);
        Until(() => ScenePlayerManager.getInstance().getPlayerByName("Dan")?.isLoaded() == true, "Dan is there");
        Server.Run("look Dan horse=2");
        Until(() => Own.isRideHorse(), "the stag is there");
        // Drops what was logged during the preparations, so that the last assertion speaks of the
        // pairs alone.
        Complaints.Clear();
        // Failures are collected instead of asserted at once, so one run names each bad pair among
        // the 81.
        List<string> wrong = [];
        foreach (string first in things)
            foreach (string then in things)
            {
                StandStill();
                Do(first);
                Steps(50);
                Do(then);
                Steps(50);
                // For example, keg then fish stays keg, but wedding then fish gives fish; guest
                // then dance stays guest, but driver then dance gives dance.
                string expected = Expected(first, then), clip = Clip;
                // A burden stays beneath an action that can be done with it: brick then gather
                // expects gather+brick, while brick then ride expects just brick.
                string all = burdens.Contains(first) && expected != first ? $"{expected}+{first}" : expected;
                string bar = all.Contains("brick") ? UINameDict.MoveRoBrickSkillControl : UINameDict.SkillControl;
                int pace = (int)MathF.Round(1000 / Own.getMoveSpeed());
                // A guest must play ride_idle and yet keep the pace on foot; the riding pace is
                // expected of ride and driver alone.
                if (Doing != all || !Suits(expected, clip) || !UIManager.getInstance().IsShow(bar) || pace != (expected is "ride" or "driver" ? Riding : OnFoot))
                    wrong.Add($"{first}, {then}: {Doing}, {clip}, {pace}");
                if (MainPlayer.IsMoveDisabled()) continue;
                Input.FeedKey(KeyCode.S, true);
                Steps(20);
                if (Clip != (mounted.Contains(expected) ? "ride_run" : "run") || Own.isDanceing()) wrong.Add($"{first}, {then}, a step: {Clip}");
                // Released so that the key isn't held into the next pair, which has to begin at
                // rest.
                Input.FeedKey(KeyCode.S, false);
            }
        Assert.Empty(wrong);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Whoever_walks_to_a_herb_bows_to_it_until_he_leaps_away()
    {
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("map 101 141 128");
        UntilThere(Field);
        Server.Run("spawn 3001 1 136 128");
        Until(() => AutoFindTarget.getTargetNpc(Herb) != null, "a herb grows there");
        Own.MoveToTarget(AutoMoveVo.getAutoMoveTo(AutoMoveType.MOVE_TYPE_BY_NPCID, AutoFindTarget.getTargetNpc(Herb)!.getPos(), Herb), "test");
        Until(() => Own.isGathering(), "the player gathers");
        Steps(30);
        Assert.Equal("gather", Clip);
        // The height is dropped and the length made one, so for a direction of length one the dot
        // product is the cosine of the angle between them: 0.9 allows about 26 degrees.
        var way = Geo.Normalized((SceneNpcManager.getInstance().getNpcByTempId(SceneCollectionCom.currColloectNpcID)!.getPos() - Own.getPos()) with { Y = 0 });
        Assert.InRange(Vector3.Dot(Own.getVec3Dir(), way), 0.9f, 1.1f);
        var had = PropManager.getInstance().getPropNumByPropId(Leaves);
        Own.setDir(-way, 0);
        Own.jumpToForward();
        Until(() => !Own.isGathering(), "a leap ends it", 1);
        // Leaves time for a gathering that had secretly gone on to yield its leaves, which the
        // count would then show.
        Steps(180);
        Assert.Equal(had, PropManager.getInstance().getPropNumByPropId(Leaves));
    }

    [Fact]
    public void Nobody_walks_on_the_sea()
    {
        Launch();
        Enter("go");
        UntilThere();
        foreach (string line in (string[])["state add 145", "state add 164", "state add 127"])
        {
            Server.Run(line);
            Steps(20);
            Server.Run("map 104");
            UntilThere(104);
            Until(() => Own.getWarShipHead() != null && UIManager.getInstance().IsShow(UINameDict.ShipSkillControl), "the player is a ship");
            Server.Run($"give {Keg}");
            // Use takes the first keg in the list, so one has to have arrived.
            Until(() => PropManager.getInstance().getPropNumByPropId(Keg) > 0);
            Use(Keg);
            Steps(20);
            Assert.False(Own.invadeBombState);
            Server.Run("map 100");
            UntilThere();
            Assert.Equal("", Doing);
        }
    }
}
