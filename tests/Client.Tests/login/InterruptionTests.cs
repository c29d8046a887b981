/*
 * Compares what a role shows after an interruption with what it shows after a fresh login. States
 * and doings are tables of short scripts: Do and Act bring the role into a state, Interrupt plays
 * the event and waits until the client has noticed it, and Seen turns the result into lines of
 * text. The main test collects the differences of a whole run before it fails. The other tests
 * follow single cases with the same helpers. The helpers end with some quiet steps, and the order
 * of Interrupt, then UntilHere, matters because the role may still look present just after a cut.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>
/// Whatever comes between, one sees, has and may do what holds: the same as whoever has just logged in. And the next role
/// finds nothing of the last one.
/// </summary>
public partial class InterruptionTests(BuiltContent content) : EnteringTest(content)
{
    /// <summary>
    /// Known goes through the interruptions. Next is entered before and after them, to show that
    /// nothing of Known is left over.
    /// </summary>
    const string Known = "rich", Next = "white";

    /// <summary>
    /// What a role is in the middle of: lines of the console, items that it uses, windows that it looks at, and what only a
    /// client asks for (<see cref="Act"/>).
    /// </summary>
    static readonly Dictionary<string, string> states = new()
    {
        ["what it owns"] = "hp 9000; rage; buff 1; use 1013; use 1012; look Midas horse=2; act team; act guild; act cast; act reborn",
        ["a brick"] = "state add 145",
        ["a keg"] = "use 1017",
        ["wedding clothes"] = "use 1016",
        ["tasks and a wheel"] = "task 4; rounds 10",
        ["a ship"] = "map 104",
        ["windows"] = "open PackageUI; open taskMainUI; open Setting",
        ["more windows"] = "open MapUI; open UIMall; open chat/chatMainUI",
    };

    /// <summary>What goes on by itself, or ends with the connection: only what the role is and has is compared, and only after a cut.</summary>
    static readonly Dictionary<string, string> doings = new()
    {
        ["a fight"] = "map 101; act fight",
        ["a dungeon"] = "map 103",
        ["company"] = "pet; page; double; look Midas horse=2; act guest",
        ["a copy of the map"] = "mirror 1",
        ["a dance"] = "act dance",
        ["the rod"] = "map 100 67 38; open Fishing",
        ["a ride behind somebody"] = "map 100 85 172; act ride",
        ["a target"] = "act target",
    };

    /// <summary>
    /// Played for every state. The parts between semicolons go to Interrupt one by one; in the last
    /// entry the expulsion and the clock's step happen while the line is still cut.
    /// </summary>
    static readonly (string Name, string Lines)[] cuts =
    [
        ("a short cut", "cut"),
        ("a long cut", "away 14"),
        ("a death and a cut", "kill; cut"),
        ("a death and a cut until all has ended", "kill; cut; @Midas expel; clock step 200"),
    ];

    /// <summary>
    /// Played just for the entries of states. Those of doings may end on another map or the next
    /// day by themselves, so a difference would prove nothing.
    /// </summary>
    static readonly (string Name, string Lines)[] others =
    [
        ("another map", "map 101 140 128"),
        ("another line", "line 2"),
        ("a death", "kill; relive"),
        ("a duel", "duel"),
        ("the next day", "day"),
    ];

    public static TheoryData<string> States => [.. states.Keys, .. doings.Keys];

    [Theory, MemberData(nameof(States))]
    public void After_each_interruption_one_sees_what_a_new_login_shows(string state)
    {
        var faults = new List<string>();
        // The name decides the thoroughness: found in states, it gets all nine interruptions and a
        // look at the whole interface; otherwise lines is null, the script comes from doings and
        // just the four cuts are played.
        bool lasts = states.TryGetValue(state, out string? lines);
        string[] acts = (lines ?? doings[state]).Split("; "), windows = [.. acts.Where(act => act.StartsWith("open"))];
        Launch();
        EnterAs(Next);
        // Taken before Known has entered for the first time, so this is the clean picture against
        // which the last login is held.
        var next = Seen(lasts);
        BackToLogin();
        foreach (var (name, events) in lasts ? [.. cuts, .. others] : cuts)
        {
            EnterAs(Known);
            // Every round starts from the same place, whatever the previous one did to the
            // position.
            Server.Run("map 100 88 173");
            UntilHere();
            foreach (string act in acts) Do(act);
            Steps(20);
            foreach (string line in events.Split("; ")) Interrupt(line);
            UntilHere();
            Steps(30);
            // Opened again after the interruption and also after the new login, so a window that
            // was merely closed isn't counted as a difference.
            foreach (string window in windows) Do(window);
            var after = Seen(lasts);
            BackToLogin();
            EnterAs(Known);
            foreach (string window in windows) Do(window);
            // The fresh login is the measure: the same role, entered anew, shows what the server
            // holds to be true.
            Compare(after, Seen(lasts), name);
            BackToLogin();
        }
        EnterAs(Next);
        Compare(Seen(lasts), next, "the next role");
        // Faults are gathered over all rounds, so one run names each interruption that leaves
        // something behind.
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        void Compare(List<string> seen, List<string> holds, string when)
        {
            // What was seen but doesn't hold is reported as still there, what holds but wasn't
            // seen as missing, for example "a ship, a short cut: still ...". Except works on sets,
            // so how often a line occurs isn't compared.
            faults.AddRange(seen.Except(holds).Select(line => $"{state}, {when}: still {line}"));
            faults.AddRange(holds.Except(seen).Select(line => $"{state}, {when}: no {line}"));
        }
    }

    [Fact]
    public void The_flame_of_rebirth_burns_only_for_whoever_is_ready()
    {
        var flame = () => Window(UINameDict.TopFunction).Owner.FindAllBelow<TopBtnCom>().Any(button => button.btnTran?.Name == "FunBtn_6");
        Launch();
        EnterAs(Known);
        // At each level the flame has to appear and to go out after the requests for rebirth, so a
        // flame left from the level before would be noticed.
        foreach (int level in (int[])[30, 60, 120])
        {
            Server.Run($"level {level}");
            Steps(30);
            Assert.True(flame(), $"it burns at level {level}");
            Act("reborn");
            Steps(30);
            Assert.False(flame());
        }
        BackToLogin();
        // The state must also come from the server and not just from the client's memory, so it is
        // checked again after a new login.
        EnterAs(Known);
        Assert.False(flame());
    }

    [Fact]
    public void A_dungeon_goes_on_after_a_cut()
    {
        const string wave = "31/42";
        // Reads the first byte of every 31/42 that the server has sent, in order, which gives the
        // numbers of the waves so far.
        var waves = () => Server.Log.Frames.Where(frame => !frame.FromClient && frame.Key == wave).Select(frame => (int)frame.Body[0]).ToArray();
        Launch();
        EnterAs(Known);
        Do("map 103");
        Until(() => waves() is [2, ..], "the second wave comes", 40);
        Interrupt("cut");
        UntilHere();
        Until(() => waves() is [_, _, ..], "the next one comes", 40);
        // A dungeon that began anew after the cut, or repeated its wave, would not have 3 in
        // second place.
        Assert.Equal([2, 3], waves()[..2]);
    }

    [Fact]
    public void Whoever_dies_at_the_rod_or_leaves_the_game_there_is_free_afterwards()
    {
        Launch();
        EnterAs(Known);
        // Fishing is ended in two ways: here by death, further down by leaving for the login while
        // the rod is still out.
        Fish();
        Server.Run("kill");
        Steps(30);
        Server.Run("relive");
        Until(() => !Own.isDeath(), "the player rises");
        Steps(30);
        IsFree();
        Fish();
        BackToLogin();
        EnterAs(Known);
        IsFree();

        void Fish()
        {
            Do("map 100 67 38");
            Do("open Fishing");
            Until(() => Own.IsHaveState(StateDict.USTATE_FISHING), "the player fishes");
        }

        // Checks three things separately, as the state of fishing could end while the movement is
        // still disabled.
        static void IsFree() => Assert.Equal((false, false, true),
            (Own.IsHaveState(StateDict.USTATE_FISHING), MainPlayer.IsMoveDisabled(), StateManager.getInstance().canMoveOperator(false)));
    }

    [Fact]
    public void Whoever_gets_off_during_a_cut_has_the_pace_of_what_he_does_afterwards()
    {
        const int onFoot = 220, riding = 150;
        Launch();
        EnterAs(Known);
        Do("look Midas horse=2");
        Until(() => Own.isRideHorse(), "the player rides");
        Interrupt("cut");
        // Done while the line is cut, so the server may not learn of it and client and server can
        // differ about the horse.
        Own.rideOrDown(PRideState.DOWN, true);
        UntilHere();
        // Whether the role rides afterwards is left open; what counts is that the pace fits. 1000
        // divided by the speed has to round to 150 on the horse or to 220 on foot.
        Assert.Equal(Own.isRideHorse() ? riding : onFoot, (int)MathF.Round(1000 / Own.getMoveSpeed()));
    }

    [Fact]
    public void A_cut_while_a_ship_leaves_keeps_nobody_from_the_next_map()
    {
        Launch();
        EnterAs(Known);
        Do("battle 1");
        Do("map 104");
        Steps(90);
        Server.Run("map 100");
        // The cut has to fall into the loading of the next map, so the test waits for its start
        // and not for its end.
        Until(() => DataManager.getInstance().m_isSceneLoading, "the ship leaves", 5);
        Interrupt("cut");
        UntilThere();
    }

    /// <summary>
    /// Runs one line of a script: use, open and act are done by the client, anything else goes to
    /// the server's console. It then lets 15 steps pass, and after a map line it also waits for the
    /// arrival.
    /// </summary>
    void Do(string line)
    {
        string[] words = line.Split(' ');
        switch (words[0])
        {
            case "use":
                uint kind = uint.Parse(words[1], CultureInfo.InvariantCulture);
                Server.Run("give " + kind);
                // The item comes over the network after the command, so it can't be used before
                // the bag holds it.
                Until(() => PropManager.getInstance().getPropVoByPropID(kind, false) != null, "it is in the bag", 5);
                PropUseOrEquipManager.getInstance().useProp(PropManager.getInstance().getPropVoByPropID(kind, false)!, 1, false, 0);
                break;
            case "open":
                UIManager.getInstance().Show(words[1]);
                break;
            case "act":
                Act(words[1]);
                break;
            default:
                Server.Run(line);
                break;
        }
        Steps(15);
        if (words[0] == "map") UntilHere();
    }

    /// <summary>
    /// Does what the console has no command for. A name that isn't listed does nothing.
    /// </summary>
    void Act(string what)
    {
        const uint haste = 105, dance = 821;
        switch (what)
        {
            case "cast":
                SkillManager.getInstance().UseSkill(haste, true);
                break;
            case "dance":
                SkillManager.getInstance().playDanceSkill(dance);
                break;
            case "fight":
                Own.StartAutoAttackTarget("test");
                break;
            case "target":
                World.getInstance().setSelectAvatar(ScenePlayerManager.getInstance().getPlayerByName("Bo"), true);
                break;
            case "team":
                new ScriptManager("teamManager").Call("InviteTeam", "Bo");
                break;
            case "guest":
                new rqOptDoubleRideMapScreenUserCmd(EDoubleRideOpt.RespondInvite, "Bo").SendCmd();
                break;
            case "ride":
                new rqOptDoubleRideMapScreenUserCmd(EDoubleRideOpt.RespondApply, "Bo").SendCmd();
                break;
            case "reborn":
                // Sends three requests, so that the role ends up beyond what its level allows at
                // the moment.
                for (int life = 0; life < 3; life++) new LuaRequest(38, 78).SendCmd();
                break;
            // The scripts run again in each round with the same role, which is a member after the
            // first. Without this condition it would ask to join a second time.
            case "guild" when Own.dwGuildID == 0:
                new rqJoinGuildCmd { guildName = "Lanterns", name = Own.name }.SendCmd();
                Until(() => Own.dwGuildID != 0, "the guild takes the player", 10);
                UIManager.getInstance().HideMainFrame();
                // The welcome appears just on joining, so left open it would be taken for a trace
                // of the interruption.
                UIManager.getInstance().Close(UINameDict.GuildJoinWelcomeUI);
                break;
        }
    }

    /// <summary>
    /// Sends the line and waits for its visible effect, so that the caller's UntilHere doesn't pass
    /// on the state from before.
    /// </summary>
    void Interrupt(string line)
    {
        var ui = UIManager.getInstance();
        Server.Run(line);
        switch (line.Split(' ')[0])
        {
            case "cut":
                Until(() => MessageEventsMgr.getInstance().isReConnecting(), "the line is cut", 5);
                break;
            case "clock" or "@Midas":
                // Meanwhile the line is still cut.
                break;
            case "away":
                Until(() => ui.IsShow(UINameDict.ReConnect), "the player is asked", 20);
                // The window asks while an attempt may still be running. The test waits until that
                // has failed, so that the click on again makes the return.
                Steps(4 * 45);
                Until(() => NetSystem.getInstance().IsDisconnected(), "the last attempt is over", 10);
                Click(Window(UINameDict.ReConnect), "card/again");
                break;
            case "duel":
                // The duel is left the way a player would do it: skip it, see the result, go back.
                // Waiting for each window keeps a click from hitting one that isn't open.
                Until(() => ui.IsShow(UINameDict.ArenaPKSkip), "it can be skipped", 10);
                Click(Window(UINameDict.ArenaPKSkip), "skipBtn");
                Until(() => ui.IsShow(UINameDict.ArenaPKResult), "the result shows", 10);
                Click(Window(UINameDict.ArenaPKResult), "card/back");
                Until(() => !ArenaPkManager.TakesMapsPlace, "the duel ends", 10);
                break;
            default:
                Steps(10);
                break;
        }
    }

    void BackToLogin()
    {
        // Waits for the window and the scene together, since the next login needs both.
        MessageEventsMgr.getInstance().ReturnLogin(true);
        Until(() => UIManager.getInstance().IsShow(UINameDict.LoginUI) && Scenes.ActiveName == "TOV_Game", "the login comes back", 10);
    }

    void EnterAs(string account)
    {
        Enter(account);
        Until(() => UIManager.getInstance().IsShow(UINameDict.SelectRoleUI), "the role can be chosen", 10);
        Click(Window(UINameDict.SelectRoleUI), "startGameBtn");
        UntilHere();
        // Lets what arrives shortly after the entry settle, so that two pictures taken after a
        // login can be compared.
        Steps(60);
    }

    /// <summary>
    /// Unlike UntilThere it names no map and doesn't ask for free movement, as a role that is dead
    /// or held in place must pass here too.
    /// </summary>
    void UntilHere()
    {
        Until(() => GameMain.getInstance().OrNull()?.currMapVo != null && Own.isLoaded() && !MessageEventsMgr.getInstance().isReConnecting()
            && !Own.isChangeSceneing() && !DataManager.getInstance().m_isSceneLoading, "the player is on a map", 10);
        Steps(30);
    }

    /// <summary>News, numbers that fly, the heads of whoever passes, and what counts down.</summary>
    [GeneratedRegex("hudLine|Float|blood|Msg|chatMiniUI|GuidePropUI|GameHintMgr|SceneCanvas|LoadingIcon|fightChange|^lines$|^buffs$")]
    private static partial Regex Passing();

    /// <summary>
    /// Finds times such as 01:59:30, 12 s or 5 min. Each is replaced by T, so "Ends in 01:59:30"
    /// and the same label some steps later give one text.
    /// </summary>
    [GeneratedRegex(@"\d+(:\d\d)+|\d+ ?s\b|\d+ ?min")]
    private static partial Regex Times();

    [GeneratedRegex(@"/(PoolAvatarAssetGameName|\w+\(Clone\))")]
    private static partial Regex Model();

    /// <summary>What the own role is, has and may do, and with all that can be seen also its body and the interface.</summary>
    static List<string> Seen(bool all)
    {
        const int parked = -5000;
        var seen = new List<string>();
        var (game, self) = (GameMain.getInstance(), Own);
        // Of mapTempId just the lowest 12 bits are kept, that is values from 0 to 4095.
        Say("map", (game.currMapVo!.mapId, game.currMapVo.mapTempId & 4095, game.isInMirrorMap, World.getInstance().dungeonState));
        Say("barriers", SceneObject.Find("mirrorDungeonArea")?.FindAllBelow<BoxShape>(true).Any(box => box.Enabled));
        // A fight ends by itself, whenever it began.
        Say("states", string.Join(' ', (self.roleVo!.states ?? []).Select((on, state) => on != 0 ? state : 0).Where(state => state is not (0 or (int)StateDict.USTATE_BATTLETIME))));
        // Sorted and without repeats, as neither the order of arrival nor a double entry is meant
        // to count.
        Say("buffs", string.Join(' ', BuffManager.getInstance().selfBuffList.Select(buff => buff.buffID).Distinct().Order()));
        Say("team", string.Join(' ', ScenePlayerManager.getInstance().m_teamMenbers));
        Say("guild", (self.dwGuildID, self.guildname, GuildManager.getInstance().guildBaseInfo?.guildName));
        Say("speed", self.getSrcMoveSpeed());
        Say("shape", (self.isDeath(), self.IsMorphing(), self.isRideHorse(), self.moveBrickState, self.isVisible(), self.mainDriver?.getRoleName(), self.passenger?.getRoleName()));
        foreach (var reason in Enum.GetValues<EMoveDisabledState>())
            if (reason is not (EMoveDisabledState.SKILL or EMoveDisabledState.QUICKNEAR) && MainPlayer.IsMoveStateUse(reason)) Say("held by", reason);
        Say("may move and attack", (StateManager.getInstance().canMoveOperator(false), StateManager.getInstance().canAttackOperator(false, 0)));
        // For doings the picture ends here, since windows and bodies change while such things go
        // on.
        if (!all) return seen;
        foreach (var root in Scenes.Roots.Where(root => root.Name.StartsWith("UIRoot"))) Interface(root.Transform, "");
        Body(self.getTransformForPos()!, "body");
        return seen;

        void Say(string what, object? value) => seen.Add($"{what}: {value}");

        void Interface(Transform node, string path)
        {
            // Leaving a node here leaves out everything below it too: what is inactive, what is
            // parked far to the left at less than -5000, and what the Passing pattern names.
            if (!node.Owner.Active || node.LocalPosition.X < parked || Passing().IsMatch(node.Name)) return;
            // Four kinds of label are reduced to T whole, as their content runs on by itself. In
            // others just the times are replaced, so a changed word still shows.
            foreach (var label in node.Owner.GetComponents<Text>())
                if (label is { Enabled: true, Value.Length: > 0 }) seen.Add($"{path} \"{(node.Name is "left" or "cdText" or "value" or "timeText" ? "T" : Times().Replace(label.Value, "T"))}\"");
            // The name of the sprite is noted with the path, so a wrong picture in the right place
            // is found as well.
            foreach (var image in node.Owner.GetComponents<Image>())
                if (image is { Enabled: true, ShownSprite: { } sprite }) seen.Add($"{path} [{sprite.Name}]");
            foreach (var child in node.Children) Interface(child, path + "/" + child.Name);
        }

        void Body(Transform node, string path)
        {
            if (!node.Owner.Active) return;
            // A node is noted if it has an enabled renderer, but its children are visited either
            // way, as a bare joint may carry visible parts.
            if (node.Owner.GetComponents<Renderer>().Any(part => part.Enabled)) seen.Add(Model().Replace(path, "/*"));
            foreach (var child in node.Children) Body(child, path + "/" + child.Name);
        }
    }
}
