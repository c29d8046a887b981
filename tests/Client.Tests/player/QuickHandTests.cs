/*
 * Presses the pointer quickly and repeatedly to check who gets a press: the ground, a person, a
 * window or nobody, and that an action which costs or answers something isn't done twice by
 * mistake. Play enters at a chosen frame rate and server delay and counts the presses that reach
 * the world; Wait turns seconds into frames at that rate, which is 45 until Play sets it. OnScreen
 * and PlaceOf tell where to press. Effects are read from the client's singletons, from the count
 * of clicks, and through Asked from the server's log.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Whoever presses quickly, two to six times a second, is heard wherever he presses, and pays and answers once.</summary>
public class QuickHandTests(BuiltContent content) : EnteringTest(content)
{
    /// <summary>
    /// Seconds from one press to the next.
    /// </summary>
    static readonly float[] Paces = [0.5f, 0.37f, 0.25f, 0.17f];

    static UIManager Windows => UIManager.getInstance();

    /// <summary>
    /// The count grows only in the listener that Play adds. Tests compare two readings or set it to
    /// zero, so that presses made while setting up don't matter.
    /// </summary>
    int framesPerSecond = 45, clicks;

    void Play(string account, int pace, int delay)
    {
        // A test that has launched by itself and shows the login can call this without a second
        // launch. Pace and delay are set only after the arrival, so entering runs alike for all
        // cases.
        if (!Windows.IsShow(UINameDict.LoginUI)) Launch();
        Enter(account);
        UntilThere();
        framesPerSecond = pace;
        Server.Run($"delay {delay}");
        EventManager.getInstance().Add(FingerTouchEvent.GINGER_TOUCH_EVENT_FALSE, (_, _) =>
        {
            clicks++;
            return false;
        });
        Wait(3);
    }

    /// <summary>
    /// At least one frame passes, however short the time. At ten frames a second 0.05 s would be
    /// half a frame and becomes one, and 0.17 s becomes two frames, that is 0.2 s; at 45 it is
    /// eight frames.
    /// </summary>
    void Wait(float seconds) => Steps(Math.Max(1, (int)MathF.Round(seconds * framesPerSecond)), 1f / framesPerSecond);

    /// <summary>One press, and the time until the next one.</summary>
    void Press(Vector2 at, float every)
    {
        Input.FeedPointer(at);
        // Down and up are fed with no frame between them, so the whole click falls into one step.
        // A press must be heard even then, above all at ten frames a second.
        Input.FeedButton(0, true);
        Input.FeedButton(0, false);
        Wait(every);
    }

    static Vector2 OnScreen(Vector3 place)
    {
        var at = CameraManager.getInstance().getMainCamera()!.WorldToScreen(place);
        return new(at.X, at.Y);
    }

    /// <summary>
    /// The middle lies halfway between two opposite corners. The pattern with var matches whatever
    /// comes and only gives the corners a name. The node must be a RectNode, or the cast throws.
    /// </summary>
    static Vector2 PlaceOf(Transform node) => JoystickBase.worldPosToScreenPos(((RectNode)node).WorldCorners() is var c ? (c[0] + c[2]) / 2 : default);

    /// <summary>What lay at the places of the presses, twelve at each pace, that didn't reach the world.</summary>
    List<string> Deaf(Func<int, Vector2> place, Action<int>? meanwhile = null, params float[] paces)
    {
        List<string> deaf = [];
        // Without paces all four are used, which makes 48 presses; with one pace it is twelve.
        foreach (var every in paces.Length > 0 ? paces : Paces)
            for (int i = 0; i < 12; i++)
            {
                // Runs before the place is worked out, since it may bring the very enemy that is
                // to be pressed.
                meanwhile?.Invoke(i);
                var (before, at) = (clicks, place(i));
                // Noted before the press, because the press itself can open, close or move what
                // lies there. It serves only to name the culprit in the message.
                var over = PointerHub.Current.Cast(at).FirstOrDefault().Object?.Name ?? "the scene";
                Press(at, every);
                if (clicks == before) deaf.Add(over);
            }
        return deaf;
    }

    /// <summary>
    /// Each press lies 1.5 units from the player and 1.3 radians, about 74 degrees, further round
    /// than the last. Five presses make roughly a full turn, so he stays near his place instead of
    /// walking away.
    /// </summary>
    static Vector2 Ground(int i) => OnScreen(Own.getPos() + Vector3.Transform(new Vector3(1.5f, 0, 0), Matrix4x4.CreateRotationY(i * 1.3f)));

    /// <summary>The nearest enemy that one sees between the buttons and the words beside a task.</summary>
    static Vector2 Enemy(int i)
    {
        var free = Rect.MinMax(440, 160, 800, 500);
        // Kinds from 2001 to 2999 are taken as enemies. If none of them shows in the free area the
        // ground is pressed instead, so a press is made in any case and the count in Deaf stays
        // right.
        return SceneNpcManager.getInstance().monsterObjDict.Values.Where(npc => npc.npcData is { baseId: >= 2001 and < 3000 } && npc.isLoaded() && !npc.isDeath())
            .OrderBy(npc => Vector3.Distance(npc.getPos(), Own.getPos())).Select(npc => OnScreen(npc.getPos() + new Vector3(0, 0.5f, 0)))
            .Where(free.Contains).DefaultIfEmpty(Ground(i)).First();
    }

    [Theory]
    [InlineData(45, 0)]
    [InlineData(10, 0)]
    [InlineData(45, 300)]
    public void The_world_hears_every_press(int pace, int delay)
    {
        Play("go", pace, delay);
        Server.Run("level 30");
        Wait(3);
        var deaf = new List<string>();
        // Puts the situation before the name of what lay in the way, so that the message at the
        // end tells where each press was lost.
        void Measure(string what, List<string> unheard) => deaf.AddRange(unheard.Select(over => $"{what}: {over}"));

        foreach (var every in Paces)
        {
            Server.Run("map 101 141 128");
            UntilThere(Field);
            // The joystick counts from the first moment on.
            Wait(0.1f);
            var stick = PlaceOf(Own.getJoystickCom()!.Transform.Find("bg/Thumb")!);
            Input.FeedPointer(stick);
            Input.FeedButton(0, true);
            Wait(0.1f);
            // Pulling the thumb sixty pixels aside proves that the stick is held. After it is let
            // go the ground must hear presses again, which the measuring below checks.
            Input.FeedPointer(stick + new Vector2(60, 0));
            Wait(0.2f);
            Assert.True(Own.isJoystickTouching());
            Input.FeedButton(0, false);
            Wait(0.1f);
            Measure($"arrival, each {every}", Deaf(Ground, null, every));
            // Leaving for the other map makes the next round begin with a fresh arrival, since the
            // first moments after one are what is measured.
            Server.Run("map 100 88 173");
            UntilThere();
        }
        // A thing comes with each of the 48 presses, two kinds by turns, so the news of them is on
        // the screen while the hand presses on.
        Measure("loot", Deaf(Ground, i => Server.Run(i % 2 == 0 ? "give 1001 1" : "give 1107014 1")));
        Server.Run("map 101 137 129");
        UntilThere(Field);
        Measure("enemies", Deaf(Enemy, i =>
        {
            // Among twelve presses this happens at 0, 4 and 8, so six enemies come at each pace.
            if (i % 4 == 0) Server.Run("spawn 2001 2");
            Server.Run("give 1003");
        }));
        // The things fly right to the button of the bag.
        for (int i = 0; i < 24; i++)
        {
            Server.Run("give 1001 1");
            // The wait grows from 0.3 s to 1.45 s over the 24 rounds, so the press on the bag
            // meets the flying thing at different points of its way.
            Wait(0.3f + i * 0.05f);
            Press(PlaceOf(Window(UINameDict.ChatMiniUI).Find("package")!), 1);
            if (!Windows.IsShow(UINameDict.UIFrame)) deaf.Add("the bag");
            Windows.Close(UINameDict.UIFrame);
            Wait(0.2f);
        }
        // Up to five lost presses are let pass among 168: 48 after arrivals, 48 with loot, 48 at
        // enemies and 24 on the bag.
        Assert.True(deaf.Count <= 5, string.Join(", ", deaf));
    }

    void PlayInField(int level, int pace = 45, int delay = 0)
    {
        Play("go", pace, delay);
        Server.Run($"level {level}");
        // Nobody else lives here.
        Server.Run("map 101 120 100");
        UntilThere(Field);
    }

    SceneMonster MeetSlime(int away)
    {
        const uint fatSlime = 2012;
        // Puts the player back at the same cell and then a slime as many cells from him as asked.
        // It is found by kind and by that distance, give or take 1.5, so one left elsewhere isn't
        // mistaken for it. It is also selected: a test that wants nobody chosen must clear that
        // itself.
        Transfer("120 100");
        Server.Run("hp 100000");
        Server.Run($"spawn {fatSlime} 1 120 {100 + away}");
        SceneMonster? slime = null;
        Until(() => (slime = SceneNpcManager.getInstance().monsterObjDict.Values.Where(npc => npc.npcData?.baseId == fatSlime && npc.isLoaded() && !npc.isDeath())
            .FirstOrDefault(npc => Math.Abs(Vector2.Distance(npc.GetGridPos(), Own.GetGridPos()) - away) < 1.5f)) != null, "a slime is there");
        World.getInstance().setSelectAvatar(slime, true);
        return slime!;
    }

    void PressKey(KeyCode key)
    {
        Input.FeedKey(key, true);
        // Held for a while, unlike the button in Press; at ten frames a second this is a single
        // frame.
        Wait(0.1f);
        Input.FeedKey(key, false);
    }

    [Theory]
    [InlineData("strikes", 2, 45, 0)]
    [InlineData("strikes", 2, 45, 0, KeyCode.D1)]
    [InlineData("dashes", 9, 10, 0)]
    [InlineData("dashes", 9, 45, 0, KeyCode.D)]
    [InlineData("jumps", 2, 45, 300)]
    [InlineData("jumps", 2, 45, 0, KeyCode.D1)]
    public void Who_presses_the_ground_in_a_fight_goes_there_unless_he_strikes_or_steers_after_it(string moment, int away, int pace, int delay, KeyCode key = KeyCode.None)
    {
        PlayInField(14, pace, delay);
        // Two cells are near enough to strike at once, nine make him dash first; the distance in
        // each row goes with its moment.
        MeetSlime(away);
        if (moment == "jumps") PressKey(KeyCode.Space);
        else SkillManager.getInstance().AutoUseSkill(SkillManager.getInstance().getCanUseSkillId(), false);
        var reason = moment switch { "strikes" => EMoveDisabledState.SKILL, "dashes" => EMoveDisabledState.QUICKNEAR, _ => EMoveDisabledState.JUMP };
        // The press has to fall while he can't move for just this reason. Pressed earlier or later
        // it would be an ordinary walk and test nothing.
        Until(() => MainPlayer.IsMoveStateUse(reason), "he " + moment, 8);
        // The camera runs along: what lies below the pointer is told by the press alone.
        Vector3 place = default;
        EventManager.getInstance().Add(MoveEvent.CLICK_MOVE_TERRAIN, (_, at) =>
        {
            place = (Vector3)at!;
            return true;
        });
        Press(OnScreen(Own.getPos() + new Vector3(-4, 0, 0)), 0.05f);
        // A key after the press takes the order back: the last thing he asks for counts, be it a
        // blow or a step to the side.
        if (key != KeyCode.None) PressKey(key);
        Wait(3);
        // One check serves both kinds of rows: without a key he must end within one unit of the
        // pressed place, with a key he must not. The height is levelled first, so only the
        // distance along the ground counts.
        Assert.Equal(key == KeyCode.None, Vector3.Distance(Own.getPos() with { Y = place.Y }, place) < 1);
    }

    [Theory]
    [InlineData(0, 132, 113)]
    [InlineData(300, 132, 113)]
    [InlineData(0, 109, 109)]
    public void Whom_the_map_carries_over_the_river_goes_on_from_there_but_not_all_the_way_back(int delay, int pressed, int ends)
    {
        const int stone = 132;
        Play("go", 45, delay);
        Transfer("137 107");
        // Places are projected at the height of his own feet, so that a press points at the wanted
        // cell and not at one before or behind it.
        float ground = Own.getPos().Y;
        Vector3 Place(int x) => MapLoader.gridToPos3D(x, 107) with { Y = ground };
        Press(OnScreen(Place(stone)), 0.1f);
        // Who presses the stone again does so while he still waits to be carried; who presses
        // beyond does so in the jump, 0.6 s later.
        Until(() => MainPlayer.IsMoveStateUse(pressed == stone ? EMoveDisabledState.WAITECMD : EMoveDisabledState.JUMP), "he jumps", 8);
        if (pressed != stone) Wait(0.6f);
        Press(OnScreen(Place(pressed)), 6);
        // He starts at 137 and lands at 113. A second press on 132, which is behind him by then,
        // must leave him there, while one on 109 leads him four cells further. One cell of error
        // is allowed.
        Assert.Equal(ends, Own.GetGridPos().X, 1f);
    }

    /// <summary>The camera runs along with the player, so that the later presses meet the ground.</summary>
    [Theory]
    [InlineData(9, 0.2f)]
    [InlineData(9, 0.4f)]
    public void Who_presses_on_while_he_runs_to_a_slime_stays_with_it(int away, float every)
    {
        PlayInField(14);
        var slime = MeetSlime(away);
        var at = OnScreen(slime.getPos() + new Vector3(0, 0.7f, 0));
        for (int i = 0; i < 5; i++) Press(at, every);
        // Makes sure that the later presses no longer hit the slime. Were it still under the
        // pointer, staying with it would prove nothing.
        Assert.NotEqual(slime, GameMain.getInstance().AvatarUnderPointer());
        Wait(3);
        // He began nine cells away, so within four units he has followed the slime and not the
        // ground that he pressed.
        Assert.True(slime.isDeath() || Vector3.Distance(Own.getPos(), slime.getPos()) < 4);
    }

    [Fact]
    public void Who_presses_a_friend_twice_reads_why_nothing_happens_and_fights_nobody_else()
    {
        PlayInField(14);
        // The slime is within reach of a dash and gives him somebody whom he could attack in place
        // of the friend.
        MeetSlime(9);
        Server.Run("robot Dan");
        PlayerBase? dan = null;
        Until(() => (dan = ScenePlayerManager.getInstance().getPlayerByName("Dan"))?.isLoaded() == true, "Dan is there");
        for (int i = 0; i < 2; i++) Press(OnScreen(dan!.getPos() + new Vector3(0, 0.9f, 0)), 0.4f);
        Assert.Contains(Windows.GameHintMgr!.HintList, line => line.isShowing() && TextOf(line.Transform, "Hint/Text") == "You have chosen not to fight such players");
        Wait(3);
        // The friend stays selected and no blow has been sent, neither at him nor at the slime.
        Assert.Equal((dan, 0), (World.getInstance().curSelAvatar, Asked("13/4")));
    }

    [Theory]
    [InlineData("@Dan map 101 100 149")]
    [InlineData("spawn 2004 1 100 149")]
    [InlineData("spawn 2006 1 100 149")]
    [InlineData("spawn 2004 1 100 149", true)]
    public void Who_presses_somebody_else_on_his_way_to_an_enemy_fights_nobody_unless_he_presses_the_enemy_again(string comes, bool again = false)
    {
        PlayInField(14);
        Transfer("96 140");
        Server.Run("robot Dan");
        Server.Run("spawn 2006 1 96 149");
        Server.Run(comes);
        var world = World.getInstance();
        // Found by place and not by kind, since the one who comes may be a player or of the same
        // kind as the enemy. The two stand four cells apart, so 1.5 can't mix them up. If nobody
        // is there the pair is empty and its Value null, hence the question marks below.
        KeyValuePair<SceneObject, GameAvatar> At(int x) => world.gameObjectToAvatars.FirstOrDefault(body => Vector2.Distance(body.Value.GetGridPos(), new(x, 149)) < 1.5f);
        Until(() => At(96).Value?.isLoaded() == true && At(100).Value?.isLoaded() == true, "both are there");
        world.setSelectAvatar(At(96).Value, true);
        var (enemy, (body, other)) = (At(96).Key, At(100));
        PressKey(KeyCode.D1);
        Until(() => Own.IsOnPath, "he is on his way");
        // Hits the body directly, as a press on it would, so the test doesn't depend on what the
        // camera shows while he runs.
        world.onHit(body);
        if (again)
        {
            Wait(0.3f);
            world.onHit(enemy);
            Until(() => Asked("13/4") > 0, "he strikes him", 5);
            return;
        }
        // Looks at each single frame, because a dash could begin and end between two later
        // readings.
        for (int i = 0; i < 45 * 4; i++)
        {
            Steps(1);
            Assert.False(MainPlayer.isQuickNearing());
        }
        Assert.Equal((other, 0, false), (world.curSelAvatar, Asked("13/4"), Own.IsOnPath));
    }

    [Theory]
    [InlineData("@Dan map 101")]
    [InlineData("spawn 1001 1")]
    public void Who_presses_on_strikes_his_slime_though_somebody_steps_before_it_and_means_him_after_a_pause(string steps)
    {
        PlayInField(14);
        Server.Run("robot Dan");
        Server.Run("@Dan map 101 112 92");
        var slime = MeetSlime(2);
        var at = OnScreen(slime.getPos() + new Vector3(0, 0.7f, 0));
        Press(at, 0.4f);
        // A cell about one unit from the slime towards the camera: the forward direction is laid
        // flat, shortened to one and taken away from the slime's place. Who stands there covers
        // the slime on the screen.
        var before = MapLoader.pos3DToGrid(slime.getPos() - Geo.Normalized(CameraManager.getInstance().GetTransformForPos()!.Forward with { Y = 0 }));
        Server.Run($"{steps} {before.X:0} {before.Y:0}");
        for (int i = 0; i < 10 && GameMain.getInstance().AvatarUnderPointer() == slime; i++) Press(at, 0.4f);
        var other = GameMain.getInstance().AvatarUnderPointer();
        // The rest has a meaning only if somebody else really lies under the pointer now.
        Assert.False(other == null || other == slime);
        int strikes = Asked("13/4");
        for (int i = 0; i < 5; i++) Press(at, 0.4f);
        // At least two new blows must come from five presses, all at the slime, though the pointer
        // lies on the other one.
        Assert.Equal((slime, true), (World.getInstance().curSelAvatar, Asked("13/4") > strikes + 1));
        // With the wait in the last press this makes a pause of about 1.4 s. Presses 0.4 s apart
        // went on with the slime; after the pause the same place means the one who is seen there.
        Wait(1);
        Press(at, 0.1f);
        Assert.Equal(other, World.getInstance().curSelAvatar);
    }

    [Fact]
    public void Whose_hand_goes_over_to_the_slime_beside_his_own_means_that_one()
    {
        PlayInField(14);
        var one = MeetSlime(9);
        // Four more appear on the cell of the first, so that some of them touch it on the screen.
        Server.Run($"spawn 2012 4 {one.GetGridPos().X:0} {one.GetGridPos().Y:0}");
        // Two places close together, on both sides of the edge between them.
        Vector2 from = default, to = default;
        Until(() =>
        {
            var middle = OnScreen(one.getPos() + new Vector3(0, 0.5f, 0));
            // Asks at 1600 points, three pixels apart and from 60 pixels before the middle to 57
            // behind it, who would be meant there, and sorts the points by the answer.
            var places = Enumerable.Range(0, 40 * 40).Select(i => middle + new Vector2(i % 40 * 3 - 60, i / 40 * 3 - 60)).ToLookup(GameMain.getInstance().AvatarAt);
            (from, to) = places[one].SelectMany(_ => places.Where(place => place.Key is SceneMonster && place.Key != one).SelectMany(place => place), (a, b) => (a, b))
                .FirstOrDefault(pair => Vector2.Distance(pair.a, pair.b) is > 6 and < 12);
            return to != default;
        }, "another one stands beside it");
        World.getInstance().clearSelectAvatar();
        Press(from, 0.4f);
        Assert.Equal(one, World.getInstance().curSelAvatar);
        // Asked just before the press, since the slimes may have moved since the points were
        // chosen.
        var other = GameMain.getInstance().AvatarAt(to);
        Press(to, 0.1f);
        Assert.NotEqual(one, other);
        Assert.Equal(other, World.getInstance().curSelAvatar);
    }

    [Fact]
    public void Who_runs_by_pressing_on_in_one_place_passes_whom_he_meets()
    {
        PlayInField(14);
        var slime = MeetSlime(9);
        World.getInstance().clearSelectAvatar();
        // Four units ahead of him towards the slime. The place on the screen then stays fixed, so
        // while the camera follows him each press sends him on in the same direction.
        var at = OnScreen(Own.getPos() + Vector3.Normalize((slime.getPos() - Own.getPos()) with { Y = 0 }) * 4);
        // Ends with the first press that lands on the slime. The check after it fails if forty
        // presses haven't met it.
        for (int i = 0; i < 40 && World.getInstance().curSelAvatar != slime; i++) Press(at, 0.1f);
        Assert.Equal(slime, World.getInstance().curSelAvatar);
        Wait(0.6f);
        for (int i = 0; i < 6; i++) Press(at, 0.4f);
        // Six more presses must have carried him past. Had he stayed to fight he would be within
        // four units, the bound by which the test above tells that he stayed.
        Assert.True(Vector3.Distance(Own.getPos(), slime.getPos()) > 4);
    }

    [Theory]
    [InlineData(45, 0)]
    [InlineData(10, 0)]
    [InlineData(45, 300)]
    public void Who_presses_the_sign_over_somebodys_head_or_his_name_means_him_unless_an_enemy_is_there(int pace, int delay)
    {
        const uint baker = 1001;
        Play("go", pace, delay);
        Server.Run("task 1");
        // Looked up anew at each use, because a transfer may put another object in her place.
        SceneMonster Mara() => AutoFindTarget.getTargetNpc(baker)!;
        // The sign is 0.8 units above the top of her body. The name is at that top, moved by a few
        // pixels so that the press falls on the letters.
        Vector2 Sign() => OnScreen(Mara().getPos() + new Vector3(0, Mara().getBodyHeight() + 0.8f, 0));
        Vector2 Name() => OnScreen(Mara().getPos() + new Vector3(0, Mara().getBodyHeight(), 0)) + new Vector2(15, 12);
        foreach (var place in new[] { Sign, Name })
        {
            // A statue stands behind her.
            Transfer("88 173");
            Wait(2);
            Press(place(), 0.3f);
            Press(place(), 0.1f);
            Until(() => Windows.IsShow(UINameDict.VisitNpc), "she talks", 8);
            // A third press at the same place while she talks must not close the window.
            Press(place(), 0.5f);
            Assert.True(Windows.IsShow(UINameDict.VisitNpc));
            Windows.Close(UINameDict.VisitNpc);
        }
        Transfer("84 175");
        Wait(2);
        var sign = Sign();
        Assert.Equal(Mara(), GameMain.getInstance().AvatarAt(sign));
        // Sixty pixels beside the sign nobody is meant, so the area that answers for her is no
        // wider than that.
        Assert.Null(GameMain.getInstance().AvatarAt(sign + new Vector2(60, 0)));
        // Follows the line of sight through the sign down to the terrain and puts the slime on the
        // cell where it ends. Both then lie at one place on the screen, and the enemy has to win.
        var ray = CameraManager.getInstance().getMainCamera()!.ScreenRay(sign);
        Physics.Ray(ray.Origin, ray.Direction, 100, Layers.Mask("Terrain"), out var behind);
        var ground = MapLoader.pos3DToGrid(behind.Point);
        Server.Run($"spawn 2012 1 {ground.X:0} {ground.Y:0}");
        Until(() => GameMain.getInstance().AvatarAt(sign) is SceneMonster { npcData.baseId: 2012 }, "a slime is behind the sign", 8);
    }

    [Theory]
    [InlineData(Town, "101 180", 1010, 45, 0)]
    [InlineData(Field, "142 110", 3001, 10, 0)]
    [InlineData(Field, "144 128", 3002, 45, 300)]
    public void Who_presses_a_name_without_a_sign_talks_to_or_gathers_whom_it_names(uint map, string place, uint named, int pace, int delay)
    {
        Play("go", pace, delay);
        Server.Run($"map {map} {place}");
        UntilThere(map);
        // Only this one is put there by the test; the other two are expected on the map. The 1010
        // given here is a thing for the bag, not the person with the same number in the first row.
        if (named == 3002)
        {
            Server.Run("give 1010");
            Server.Run($"spawn {named} 1 140 128");
        }
        SceneMonster? found = null;
        Until(() => (found = AutoFindTarget.getTargetNpc(named))?.isLoaded() == true, "it is there");
        Wait(2);
        Press(OnScreen(found!.getPos() + new Vector3(0, found.getBodyHeight(), 0)) + new Vector2(10, 12), 0.1f);
        // One wait serves all three rows: the person opens her story, while the other two make him
        // gather.
        Until(() => Own.isGathering() || Windows.IsShow("Film"), "the chest or the herb is gathered, or Wren tells her story", 8);
    }

    [Fact]
    public void A_sign_before_the_open_sea_hears_its_press()
    {
        const uint ferrywoman = 1003;
        Play("go", 45, 0);
        Server.Run("task 3");
        Transfer("110 74");
        var camera = CameraManager.getInstance().getMainCamera()!;
        // Brings the camera close, so that the sign is seen with nothing but the sea behind it.
        camera.Owner.FindAbove<CameraFollowTarget>()!.startingDistance = 3;
        Wait(2);
        var woman = AutoFindTarget.getTargetNpc(ferrywoman)!;
        var sign = OnScreen(woman.getPos() + new Vector3(0, woman.getBodyHeight() + 0.8f, 0));
        // Holds the premise: a ray of 500 units through the sign meets neither ground nor body.
        // Only the sign itself can answer the press.
        Assert.False(Physics.Ray(camera.ScreenRay(sign), 500, Layers.Mask("Terrain", "Npc", "Role", "enemy"), out _));
        Press(sign, 0.1f);
        Until(() => GameMain.getInstance().currMapVo?.mapId == 101, "she takes the player over", 15);
    }

    [Fact]
    public void Who_looks_at_another_player_on_his_way_goes_on_with_the_next_press()
    {
        Play("go", 45, 0);
        Transfer("88 173");
        Server.Run("robot Dan");
        Server.Run("@Dan map 100 84 173");
        PlayerBase? dan = null;
        Until(() => (dan = ScenePlayerManager.getInstance().getPlayerByName("Dan"))?.isLoaded() == true, "Dan is there");
        Press(OnScreen(Own.getPos() + new Vector3(0, 0, 4)), 0.4f);
        var at = OnScreen(dan!.getPos() + new Vector3(0, 0.8f, 0));
        Press(at, 0.5f);
        // The press has chosen the other player, but the camera has gone on and he no longer lies
        // under the pointer. The next press at this place therefore falls on the ground and must
        // lead on, without a blow.
        Assert.Equal((dan, null), (World.getInstance().curSelAvatar, GameMain.getInstance().AvatarUnderPointer()));
        Press(at, 3);
        Assert.Equal(0, Asked("13/4"));
    }

    [Fact]
    public void Who_presses_on_when_a_slime_has_fallen_runs_to_no_other()
    {
        PlayInField(40);
        var slime = MeetSlime(2);
        // Twelve cells from where the player stands, too far to be struck from there, so going for
        // it would show as a run.
        Server.Run("spawn 2012 1 120 112");
        // Reckoned once, so the hand stays in its place after the slime has fallen.
        var at = OnScreen(slime.getPos() + new Vector3(0, 0.7f, 0));
        for (int i = 0; i < 60 && !slime.isDeath(); i++) Press(at, 0.25f);
        Assert.True(slime.isDeath());
        var other = SceneNpcManager.getInstance().monsterObjDict.Values.Single(npc => npc.npcData?.baseId == 2012 && !npc.isDeath());
        // Chosen by hand, so that the next press has a living enemy to run to wrongly. Up to two
        // units of movement are allowed below.
        World.getInstance().setSelectAvatar(other, true);
        var here = Own.getPos();
        // The last blow is over.
        Wait(0.3f);
        Press(at, 2);
        Assert.Equal(0, Vector3.Distance(Own.getPos(), here), 2f);
    }

    [Fact]
    public void Whoever_falls_under_a_pressing_hand_pays_only_after_a_pause()
    {
        Play("go", 45, 0);
        Server.Run("gold 100");
        Wait(1);
        uint gold = Own.mainData!.gold;
        // Where the button that pays will be.
        var place = Screen.Size / 2 + new Vector2(102, -62) * (Screen.Height / 640f);
        // The hand is already pressing when he falls. The eight presses after the fall, 0.3 s
        // apart, go on with it and must cost nothing.
        for (int i = 0; i < 4; i++) Press(place, 0.3f);
        Server.Run("kill");
        for (int i = 0; i < 8; i++) Press(place, 0.3f);
        var here = PointerHub.Current.Cast(place)[0].Object;
        Assert.Equal((true, gold, "here"), (Own.isDeath(), Own.mainData.gold, here.Name));
        // The button shows that it can't be pressed yet, and after the pause that it can: about
        // 1.5 s pass from the last early press to the one that pays ten gold.
        Assert.True(here.GetComponent<Button>()!.LooksDisabled);
        Wait(1.2f);
        Assert.False(here.GetComponent<Button>()!.LooksDisabled);
        Press(place, 1);
        Assert.Equal((false, gold - 10), (Own.isDeath(), Own.mainData.gold));

        // Whoever has rested before goes on with his fight in the first moment, too.
        Wait(3);
        Server.Run("kill");
        Wait(0.5f);
        for (int i = 0; i < 3; i++) Press(place, 0.4f);
        Assert.Equal((true, gold - 10), (Own.isDeath(), Own.mainData.gold));
    }

    [Theory]
    [InlineData(45, 0)]
    [InlineData(10, 0)]
    [InlineData(45, 300)]
    public void Who_presses_through_a_talk_hears_it_out_and_is_free_at_once(int pace, int delay)
    {
        Play("go", pace, delay);
        foreach (var every in new[] { 0.17f, 0.25f, 0.45f })
        {
            Server.Run("task 1");
            Transfer("84 175");
            TaskManager.getInstance().DOTaskByType((uint)TaskType.TaskType_Main, true);
            Until(() => Windows.IsShow(UINameDict.VisitNpc), "she talks");
            var place = PlaceOf(Window(UINameDict.VisitNpc).Find("optGroup/Button")!);
            int presses = 0;
            // The window closes by the presses alone, and their number is checked below. The limit
            // of twenty only keeps the loop from running on if it stays open.
            for (; Windows.IsShow(UINameDict.VisitNpc) && presses < 20; presses++) Press(place, every);
            Assert.InRange(presses, 2, 6);
            // What still means her reaches nothing, and all around it is heard.
            int before = clicks;
            // One press too many at the place of the closed talk: it must neither reach the ground
            // nor open the window that may lie there.
            Press(place, every);
            Assert.Equal(before, clicks);
            Assert.False(Windows.IsShow(UINameDict.ChatMainUI));
            Assert.Empty(Deaf(Ground, null, every));
            // Whoever leaves her by a press beside her goes on with the next one.
            Server.Run("task 1");
            Transfer("84 175");
            TaskManager.getInstance().DOTaskByType((uint)TaskType.TaskType_Main, true);
            Until(() => Windows.IsShow(UINameDict.VisitNpc), "she talks again");
            Vector2 beside = new(700, 300);
            Press(beside, every);
            Assert.False(Windows.IsShow(UINameDict.VisitNpc));
            // The very next presses on the same spot beside her, twelve of them, must all reach
            // the world, without the hold-back that protects the place of the button.
            Assert.Empty(Deaf(_ => beside, null, every));
        }
    }

    void BeTalkedTo()
    {
        Windows.HideMainFrame();
        // Closes whatever the case before has opened, so that the windows checked afterwards come
        // from the new press. The names are copied first, since closing changes the list that is
        // being read.
        foreach (string window in Windows.GetCanvasActiveUIs().ToArray()) Windows.Close(window);
        Server.Run("task 1");
        Transfer("84 175");
        TaskManager.getInstance().DOTaskByType((uint)TaskType.TaskType_Main, true);
        Until(() => Windows.IsShow(UINameDict.VisitNpc), "she talks");
    }

    [Theory]
    [InlineData(45, 0)]
    [InlineData(10, 300)]
    public void A_press_on_what_shows_beside_a_talk_counts_and_one_on_who_speaks_goes_on(int pace, int delay)
    {
        Play("go", pace, delay);
        Server.Run("level 30");
        Wait(6);
        foreach (string button in new[] { "head", "settings" })
        {
            BeTalkedTo();
            Press(PlaceOf(Window("HeadUI").Find(button)!), 1.5f);
            Assert.Equal((false, true), (Windows.IsShow(UINameDict.VisitNpc), Windows.IsShow(UINameDict.UIFrame)));
        }

        // Another task's row lies behind her head, and shows while the player speaks.
        BeTalkedTo();
        var head = PlaceOf(Window(UINameDict.VisitNpc).Find("npcFigure")!) + new Vector2(0, 100);
        // Looks through all that lies under the point, not only the topmost, and takes the first
        // task row among it. The next line makes sure that it is the challenge, so the test fails
        // here if the layout moves.
        var row = PointerHub.Current.Cast(head).Select(hit => hit.Object.FindAbove<UITaskItem>()).First(item => item != null)!;
        Assert.Equal((uint)TaskType.TaskType_Challenge, row.currTaskVo!.taskType);
        int presses = 0;
        for (; Windows.IsShow(UINameDict.VisitNpc) && presses < 20; presses++) Press(head, 1.5f);
        // Exactly three presses hear the talk out, and none of them opens the challenge behind
        // her.
        Assert.Equal((3, false), (presses, Windows.IsShow(UINameDict.TaskChallengeUI)));

        BeTalkedTo();
        // A hundred pixels to the left the same hand is off her figure, so one press leaves the
        // talk and opens the challenge.
        Press(head - new Vector2(100, 0), 1.5f);
        Assert.Equal((false, true), (Windows.IsShow(UINameDict.VisitNpc), Windows.IsShow(UINameDict.TaskChallengeUI)));
    }

    [Theory]
    [InlineData(45, 0)]
    [InlineData(10, 300)]
    public void Who_presses_twice_on_somebody_hears_him_and_leaves_him_by_a_press_beside(int pace, int delay)
    {
        const uint mara = 1001, wren = 1010;
        Play("go", pace, delay);
        foreach (var (person, place, window) in new[] { (mara, "84 175", UINameDict.VisitNpc), (wren, "99 180", "Film") })
        {
            Transfer(place);
            Until(() => AutoFindTarget.getTargetNpc(person)?.isLoaded() == true, "somebody is there");
            Wait(1);
            PressPerson();
            Until(() => Windows.IsShow(window), window);
            // The second half of a double click comes when the window is already open. It must not
            // be taken for a press that closes it.
            PressPerson();
            Wait(1.5f);
            Assert.True(Windows.IsShow(window), window);
            Press(new(700, 420), 0.33f);
            Assert.False(Windows.IsShow(window), window);

            void PressPerson() => Press(OnScreen(AutoFindTarget.getTargetNpc(person)!.getPos() + new Vector3(0, 0.8f, 0)), 0.1f);
        }
    }

    [Fact]
    public void A_question_is_answered_as_soon_as_it_can_be_read()
    {
        Play("go", 45, 0);
        int answers = 0;
        void Ask(bool fromOthers) => UIManager.Ask("Ann asks you to join a team", () => answers++, fromOthers: fromOthers);
        Vector2 Yes() => PlaceOf(Windows.m_messageBoxUI!.Transform.Find("OkBtn")!);
        foreach (bool fromOthers in new[] { false, true })
        {
            Ask(fromOthers);
            Wait(0.35f);
            int presses = 0;
            for (; Box != null && presses < 20; presses++) Press(Yes(), 0.17f);
            // Presses come about 0.35, 0.52 and 0.69 s after the question. The first is too early
            // to have been meant as an answer, and the second or third must count.
            Assert.InRange(presses, 2, 3);
            Wait(2);
        }
        Assert.Equal(2, answers);

        // Under a hand that presses on, as in a fight, it waits for a pause.
        for (int i = 0; i < 40; i++)
        {
            // Ten presses come before the question and thirty from then on, so it is asked under a
            // busy hand. It must stay hidden until the pause of 1.5 s and then take one press.
            if (i == 10) Ask(true);
            Press(Yes(), 0.25f);
        }
        Assert.Equal((2, true), (answers, Box == null));
        Wait(1.5f);
        Press(Yes(), 0.25f);
        Assert.Equal(3, answers);
    }

    /// <summary>
    /// Counts over the whole log of the server, so a test that has already sent such a command must
    /// compare with an earlier reading. 13/4 is counted as a blow in the tests above.
    /// </summary>
    int Asked(string command) => Server.Log.Frames.Count(frame => frame.FromClient && frame.Key == command);

    [Fact]
    public void Whoever_presses_at_an_ordinary_pace_pays_with_each_press()
    {
        const int skills = 3;
        Play("go", 45, 0);
        foreach (string line in new[] { "level 30", "gold 5000", "money 50000" }) Server.Run(line);
        Wait(3);
        Windows.ShowMainFrame(skills, 1, 0);
        Wait(1);
        // The frame can hold more than one button of this name, so only the one that is shown is
        // taken; Single fails if that isn't exactly one.
        Assert.Equal(8, Counted(Window(UINameDict.UIFrame).Owner.FindAllBelow<Button>().Single(button => button.Name == "UpBtn" && button.Owner.ActiveInScene).Transform, "4/18", 0.5f));
        Windows.HideMainFrame();
        Windows.Show("UIMall");
        Wait(1);
        Assert.Equal(8, Counted(Window("UIMall").Find("list/rows/row1/buy")!, "12/10", 0.35f));

        // Returns how many commands eight presses have sent. The pointer is placed once and rests
        // there. The time held is taken off the wait, so 0.5 s means 0.09 s down and 0.41 s up.
        int Counted(Transform button, string command, float every)
        {
            const float held = 0.09f;
            int before = Asked(command);
            Input.FeedPointer(PlaceOf(button));
            for (int i = 0; i < 8; i++)
            {
                Input.FeedButton(0, true);
                Wait(held);
                Input.FeedButton(0, false);
                Wait(every - held);
            }
            return Asked(command) - before;
        }
    }

    [Fact]
    public void A_double_click_pays_and_answers_once()
    {
        const uint chest = 1003, sword = 1101014;
        Play("go", 45, 0);
        foreach (string line in new[] { "gold 5000", "money 5000" }) Server.Run(line);
        Wait(2);
        void Twice(Transform button)
        {
            // Worked out once: the second press goes to the same spot even if the button has moved
            // or gone after the first.
            var place = PlaceOf(button);
            Press(place, 0.12f);
            Press(place, 1);
        }

        Windows.Show("UIMall");
        Wait(1);
        Twice(Window("UIMall").Find("list/rows/row1/buy")!);
        Assert.Equal(1, Asked("12/10"));
        // After a second's rest the same button pays again, so the count goes from one to two:
        // only the quick second press is swallowed.
        Twice(Window("UIMall").Find("list/rows/row1/buy")!);
        Assert.Equal(2, Asked("12/10"));
        Windows.Close("UIMall");

        // The next one moves up to the place of whoever is answered.
        Windows.Show(UINameDict.GuildApplyListUI);
        // Fills the client's own list and sends the event that redraws it, so three people wait
        // without the server knowing them.
        GuildManager.getInstance().requestUserList.AddRange([new() { userID = 1, name = "Ann" }, new() { userID = 2, name = "Bo" }, new() { userID = 3, name = "Cy" }]);
        EventManager.getInstance().Send(GuildEvent.UPDATE_GUILD_APPLY_LIST);
        Wait(1);
        Twice(Window(UINameDict.GuildApplyListUI).Owner.FindAllBelow<GuildApplyItemRender>()[0].Transform.Find("agreeButton")!);
        Assert.Equal(1, Asked("19/14"));
        Windows.Close(UINameDict.GuildApplyListUI);
        Wait(1);

        // Neither the second half nor a press on an offer that other news cover makes the player walk.
        clicks = 0;
        ToolTipsManager.ShowPropTips(PropManager.getInstance().getPropListValueByGridType(1)![0]);
        Wait(1);
        Twice(Window("ItemToolTips").Find("item/buttons/sell")!);
        Assert.Equal((0, false), (clicks, Windows.IsOpen("ItemToolTips")));
        // Closes a question that the sale may have left open, which would lie over the offer that
        // follows.
        Windows.HideMessageBox();
        Server.Run($"give {chest}");
        Until(() => Windows.IsShow(UINameDict.GuidePropUI), "the chest is offered");
        Wait(1);
        var use = Window(UINameDict.GuidePropUI).Find("btn")!;
        Server.Run($"give {sword}");
        Until(() => Windows.IsShow(UINameDict.GetItemShow), "the sword is shown");
        Wait(0.5f);
        // The offer's button is covered by the news of the sword now. This press and the two after
        // the news has gone must all stay away from the ground.
        Press(PlaceOf(use), 0.2f);
        Until(() => !Windows.IsShow(UINameDict.GetItemShow), "the offer is back");
        Wait(1);
        Twice(use);
        Assert.Equal(0, clicks);
    }

    [Theory]
    [InlineData(45, 0)]
    [InlineData(10, 0)]
    [InlineData(10, 300)]
    public void A_double_click_finishes_one_task_opens_one_chest_and_strikes_out_one_note(int pace, int delay)
    {
        const uint sunken = 1009;
        Play("go", pace, delay);
        foreach (string line in new[] { "level 12", "gold 5000", "rounds 5", $"give {sunken} 9" }) Server.Run(line);
        Wait(3);
        var tasks = TaskManager.getInstance();
        // Lets a quick finish go through without a question first, so each press on the button
        // would count.
        tasks.isIgnoreMsgBox = true;
        // The finger rests on the button while the answer to the first press comes.
        void Twice(Transform button, float between)
        {
            Input.FeedPointer(PlaceOf(button));
            for (int i = 0; i < 2; i++)
            {
                Input.FeedButton(0, true);
                Wait(0.1f);
                Input.FeedButton(0, false);
                Wait(between);
            }
            Wait(2);
        }

        Windows.Show(UINameDict.TaskMainUI, "2");
        Wait(1);
        // With the 0.1 s that the button is held, the second press follows the first after 0.12,
        // 0.2 and 0.3 s. At ten frames a second the shortest gap is still one frame, which makes
        // 0.2 s.
        foreach (float between in new[] { 0.02f, 0.1f, 0.2f })
        {
            int done = tasks.dailyTaskData!.curLoop;
            Twice(Window(UINameDict.TaskMainUI).Find("rightPanel/quickFinishBtn")!, between);
            Assert.Equal(done + 1, tasks.dailyTaskData.curLoop);
        }
        Windows.Close(UINameDict.TaskMainUI);

        Windows.Show("Finds");
        Wait(1);
        foreach (float between in new[] { 0.02f, 0.1f, 0.2f })
        {
            uint chests = PropManager.getInstance().getPropNumByPropId(sunken);
            Twice(Window("Finds").Find("open")!, between);
            Assert.Equal(chests - 1, PropManager.getInstance().getPropNumByPropId(sunken));
        }
        Windows.Close("Finds");

        UIMiscUtils.SetString("Notes", "Bread\nOil\nWax\nRope\n");
        Windows.Show("Notes");
        Wait(1);
        // Each double click strikes out one line from the top: four notes, then three, two and
        // one. The next note moves up under the finger, where the second click would hit it.
        foreach (var (between, left) in new[] { (0.02f, "Oil\nWax\nRope"), (0.1f, "Wax\nRope"), (0.2f, "Rope") })
        {
            Twice(Window("Notes").Find("list/rows")!.Children.First(row => row.Owner.Active), between);
            Assert.Equal(left, UIMiscUtils.GetString("Notes"));
        }
    }

    [Fact]
    public void Who_presses_on_opens_nothing_that_has_taken_the_place()
    {
        Launch();
        Until(() => Shows(Login, "notice"), "the news come");
        Wait(1);
        var ok = PlaceOf(Login.Find("notice/popFrameWindow/CommonButton")!);
        Press(ok, 0.2f);
        // The first press closes the news, and the second falls on what lay behind. The choice of
        // servers must not open.
        Press(ok, 1);
        Assert.Equal((false, false), (Shows(Login, "notice"), Shows(Login, "selectServer")));

        Play("go", 45, 0);
        // The challenge moves up to the place of the task that is being pressed.
        var pressed = Window(UINameDict.Task).Owner.FindAllBelow<UITaskItem>().Single(row => row.currTaskVo!.mainId == 1);
        // Both are kept from before the deletion, because the row is gone or holds another task
        // afterwards.
        var (place, task) = (PlaceOf(pressed.Transform), pressed.currTaskVo!);
        for (int i = 0; i < 7; i++)
        {
            // The task is taken away just before the fifth press, by a message handed to the
            // client directly. Three presses of the same series then fall on the challenge and
            // must open nothing; after a rest of over a second one press does.
            if (i == 4) MessageEventsMgr.getInstance().Deliver(new stDelRoleTaskElementCmd { mainTaskId = task.mainId, subTaskId = task.subId });
            Press(place, 0.25f);
        }
        Assert.False(Windows.IsOpen(UINameDict.TaskChallengeUI));
        Wait(1);
        Press(place, 1);
        Assert.True(Windows.IsOpen(UINameDict.TaskChallengeUI));
    }

    /// <summary>The name of a chapter hides the column of tasks while one presses there.</summary>
    [Fact]
    public void A_press_on_what_goes_in_the_same_moment_leads_nobody_to_the_ground_behind()
    {
        Play("go", 10, 0);
        var row = Window(UINameDict.Task).Owner.FindAllBelow<UITaskItem>().First(item => item.Owner.ActiveInScene).Transform;
        // Hangs on a real row of the column, so the press goes through the same way as any other,
        // and the row takes itself away in the middle of it.
        row.Owner.AddComponent<GoesWhenPressed>();
        Press(PlaceOf(row), 0.5f);
        Assert.Equal((false, 0), (row.Owner.ActiveInScene, clicks));
    }

    sealed class GoesWhenPressed : Component, IPointerDown
    {
        /// <summary>
        /// Hides the canvas with the row when the button goes down. The release, fed before the
        /// next frame, then finds nothing under the pointer, and the click must not fall through to
        /// the ground.
        /// </summary>
        public void OnPointerDown(PointerEvent e) => Windows.SetCanvasActive((int)UICanvasType.StaticCanvas, false, (int)UIManager.EBgActiveType.ChapterHint);
    }
}
