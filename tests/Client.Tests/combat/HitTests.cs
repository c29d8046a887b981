/*
 * Sends attack results, gains, kill counts and buffs into a running client and checks the texts
 * and lists that come of them. xUnit runs the constructor before each test, so a test starts with
 * the own role and one slime whose model is ready. Attack results go in through Hit, other
 * commands through Server, and some tests call the managers directly. Steps then lets time pass,
 * and Texts and Words read what stands on a canvas layer.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>What attack results, gains and buffs show.</summary>
public class HitTests : CommandTest
{
    const ulong Target = 11;
    const uint Cut = 101;

    public HitTests(BuiltContent content) : base(content)
    {
        Server(new rtAddUserAndPosMapScreenStateUserCmd { data = Role(Me) }, new notifyMonsterListRspd { monsters = { Npc(Target, Slime) } });
        // The slime may be unknown at first; comparing with true counts null as not ready yet.
        Until(() => Npcs.getNpcByTempId(Target)?.isModCreated() == true, "the slime");
        // Lines written during this setup would otherwise count in the tests that expect a single
        // complaint.
        Complaints.Clear();
    }

    /// <summary>
    /// The damage travels as the third property and the kind as the first state. The tests below
    /// expect 0 to show the bare number, 1 Crit, 2 Miss and 3 Blocked.
    /// </summary>
    static AttackVo Result(uint damage, byte kind = 0, uint skill = Cut, ulong target = Target, ulong from = Me) => new()
    {
        skillId = skill, dwUserTempId = target, byRetCode = (byte)RTMagicType.RTMAGIC_SUCCESS, bySrc = 1, dwSrcTempID = from,
        singlePropertys = [0, 0, damage, 0], singleStates = [kind, 0],
    };

    /// <summary>The results arrive as the server writes them.</summary>
    void Hit(params AttackVo[] results)
    {
        // A result is written to a buffer of its own and read back into a command, so the wire
        // format is tested too. The position must return to 0, or reading would start behind the
        // written bytes. The frame runs after the loop, so all results of one call arrive
        // together.
        foreach (var result in results)
        {
            var body = new BytesBuffer(100);
            result.Fields(Wire.Write(body));
            body.position = 0;
            var command = new rtMagicUserCmd();
            command.unserialize(body);
            ScenePlayerService.getInstance().onRoleService(command);
        }
        Frames(1);
    }

    /// <summary>
    /// Texts whose own X is -5000 or less count as put away and are left out.
    /// </summary>
    static List<Text> Texts(string layer) =>
        [.. UIManager.getInstance().m_UIRoot!.Transform.Find(layer)!.Owner.FindAllBelow<Text>().Where(text => text.Node.LocalPosition.X > -5000)];

    /// <summary>
    /// The words keep the order in which the texts are found, and a layer without shown texts gives
    /// an empty string.
    /// </summary>
    static string Words(string layer = "SceneCanvas/bloodCanvas") => string.Join(' ', Texts(layer).Select(text => text.Value));

    [Fact]
    public void Each_hit_shows_its_kind_and_its_number()
    {
        // Five results give four texts: a plain hit of 0 shows nothing, while a miss of 0 shows
        // its word without a number.
        Hit(Result(120), Result(240, 1), Result(0, 2), Result(12, 3), Result(0));
        Assert.Equal("120 Crit 240 Miss Blocked 12", Words());
        Steps(90);
        Assert.Equal("", Words());
        // The next ones take the same texts again.
        Hit(Result(7));
        Assert.Equal("7", Words());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Numbers_over_one_avatar_rise_and_do_not_cover_each_other()
    {
        const float height = 24;
        for (uint blow = 1; blow <= 8; blow++)
        {
            Hit(Result(blow));
            for (int frame = 0; frame < 9; frame++)
            {
                Steps(1);
                // Texts faded to 0.7 or less may overlap. The rest are sorted by height, so
                // comparing neighbours covers every pair.
                var shown = Texts("SceneCanvas/bloodCanvas").Where(text => text.Color.A > 0.7f).Select(text => text.Node.AnchoredPosition.Y).Order().ToList();
                for (int i = 1; i < shown.Count; i++) Assert.True(shown[i] - shown[i - 1] >= height, $"{shown[i - 1]} and {shown[i]}");
            }
        }
        // This fails if no number is left, so the last blow must still be on screen here.
        var text = Texts("SceneCanvas/bloodCanvas")[^1];
        float before = text.Node.AnchoredPosition.Y;
        Steps(10);
        Assert.True(text.Node.AnchoredPosition.Y > before);
    }

    [Fact]
    public void Numbers_over_enemies_side_by_side_can_be_told_apart()
    {
        Server(new notifyMonsterListRspd { monsters = { Npc(12, Slime, 11.25f, 10.75f), Npc(13, Slime, 11.5f, 10.5f) } });
        Until(() => Npcs.getNpcByTempId(12)?.isModCreated() == true && Npcs.getNpcByTempId(13)?.isModCreated() == true, "its neighbours");
        Hit(Result(589), Result(616, target: 12), Result(607, target: 13));
        // The step comes after the body, so the first check sees the texts just as Hit left them.
        for (int frame = 0; frame < 20; frame++, Steps(1))
        {
            var rooms = Texts("SceneCanvas/bloodCanvas").Select(text => (Middle: text.Node.AnchoredPosition, Size: new Vector2(text.PreferredWidth, 20))).ToList();
            // All three numbers must last through the 20 checks, which also keeps the indices
            // below in range.
            Assert.Equal(3, rooms.Count);
            foreach (var (a, b) in new[] { (0, 1), (1, 2), (0, 2) })
            {
                // This is the distance of the middles less half of both sizes. Widths of 30 and 40
                // with middles 38 apart leave 38 - 35 = 3, so they are clear of each other. A gap
                // on one axis is enough.
                var apart = Vector2.Abs(rooms[a].Middle - rooms[b].Middle) - (rooms[a].Size + rooms[b].Size) / 2;
                Assert.True(apart.X > 0 || apart.Y > 0, $"{rooms[a]} and {rooms[b]}");
            }
        }
    }

    [Fact]
    public void A_split_hit_shows_its_parts_one_after_another()
    {
        var numbers = UIManager.getInstance().bloodEffMgr!;
        var slime = Npcs.getNpcByTempId(Target)!;
        List<SplitBloodVo> steps = [new() { delayShowTime = 0, percent = 40 }, new() { delayShowTime = 400, percent = 60 }];
        numbers.ShowMultipleBlood(steps, Result(10), slime, 0, false);
        // Parts of 1 would be 0.4 and 0.6, and neither may show. The hit of 10 gives 4 at once and
        // 6 after the delay, so only those two are expected.
        numbers.ShowMultipleBlood(steps, Result(1), slime, 0, false);
        Steps(2);
        Assert.Equal("4", Words());
        Steps(20);
        Assert.Equal("4 6", Words());
        numbers.ShowMultipleBlood(steps, Result(10), slime, 0, false);
        // Nothing has stepped since the hit was added, so clearing must also drop parts that still
        // wait for their time.
        numbers.allClear();
        Steps(30);
        Assert.Equal("", Words());
    }

    [Fact]
    public void A_whirl_throws_a_monster_into_the_air_and_it_lands_again()
    {
        const uint whirl = 102;
        var slime = Npcs.getNpcByTempId(Target)!;
        // A single hit need not throw the slime, so up to 200 are tried, ending with the first
        // that does.
        for (int hit = 0; hit < 200 && !slime.isHang(); hit++) Hit(Result(100, skill: whirl));
        Assert.True(slime.isHang());
        Steps(60);
        Assert.False(slime.isHang());
    }

    [Fact]
    public void Results_about_nobody_cost_a_line_at_most()
    {
        // Unknown are in turn the skill, the target, the attacker and both ends. Only the skill
        // may leave a complaint, and even the hit on the slime by an unknown attacker shows no
        // number.
        Hit(Result(5, skill: 987), Result(5, target: 999), Result(5, from: 999), Result(5, target: ulong.MaxValue, from: 0));
        Assert.Equal("不存在的技能id987", Assert.Single(Complaints).Text);
        Server(new deleteNpcCmd { tempId = Target });
        Hit(Result(5));
        // The lowest long has no positive counterpart, so code that turned the sign round would
        // overflow.
        Server(new stSceneTargetHpChange { tempId = 999, hp = long.MinValue }, new stEffectMagicUser { tempId = 999, showType = 77 });
        Assert.Equal("", Words());
        Assert.Single(Complaints);
        // A change of the own role's health does show, which proves that the command can produce a
        // text at all.
        Server(new stSceneTargetHpChange { elementType = 1, tempId = Me, hp = -30 });
        Assert.Equal("-30", Words());
    }

    [Fact]
    public void Gains_wait_for_their_turn_and_free_their_place_when_nobody_sees_them()
    {
        const string layer = "StaticCanvasTop/expFloatWordCanvas";
        const float line = 23;
        var gains = ExpFloatWordMgr.getInstance();
        // All seven are queued at once, yet after one step only the first may be visible.
        for (int i = 1; i <= 7; i++) gains.playerEffect("jB" + i, ShowBloodType.SHOWTYPE_EXP);
        Steps(1);
        Assert.Equal("Exp jB1", Words(layer));
        for (int frame = 0; frame < 45 * 2; frame++)
        {
            Steps(1);
            var shown = Texts(layer).Where(text => text.Color.A > 0.7f).Select(text => text.Node.AnchoredPosition.Y).Order().ToList();
            for (int i = 1; i < shown.Count; i++) Assert.True(shown[i] - shown[i - 1] >= line, $"{shown[i - 1]} and {shown[i]}");
        }
        // The seventh began when the first one ended.
        Assert.Contains("jB7", Words(layer) + Later(layer));
        Steps(45 * 4);
        Assert.Equal("", Words(layer));

        UIManager.getInstance().SetCanvasActive((int)UICanvasType.SceneCanvas, false, 3);
        // If these nine still waited or held places once the canvas is back, they would show
        // beside jB8 or delay it.
        for (int i = 1; i <= 9; i++) gains.playerEffect("lost", ShowBloodType.SHOWTYPE_EXP);
        UIManager.getInstance().SetCanvasActive((int)UICanvasType.SceneCanvas, true, 3);
        Steps(45);
        gains.playerEffect("jB8", ShowBloodType.SHOWTYPE_EXP);
        Steps(45);
        Assert.Equal("Exp jB8", Words(layer));

        // The words before the plus sign are read first and these 30 steps later, so the seventh
        // gain may appear at either moment.
        string Later(string where)
        {
            Steps(30);
            return Words(where);
        }
    }

    [Fact]
    public void Attributes_of_the_next_map_begin_at_the_top_again()
    {
        // Both measurements are taken after 20 steps, so texts of similar age are compared. Max
        // throws if the layer shows no text.
        float Highest()
        {
            Steps(20);
            return Texts("EffectsCanvas").Max(text => text.Node.AnchoredPosition.Y);
        }
        foreach (char attribute in "abc") ProetyFloatWordMgr.getInstance().playerEffect(attribute + "5");
        float first = Highest();
        // No map is loaded here.
        EventManager.getInstance().Rem(SceneEvent.START_LOAD_SCENE, game.onInitMap);
        EventManager.getInstance().Send(SceneEvent.START_LOAD_SCENE);
        Steps(2);
        // Were the starting place not reset, this text would follow the three earlier ones instead
        // of matching the height of the first measurement.
        ProetyFloatWordMgr.getInstance().playerEffect("a5");
        Assert.InRange(Highest(), first - 5, first + 5);
    }

    [Fact]
    public void Each_kill_of_a_run_pops_up()
    {
        UIManager.getInstance().Show(UINameDict.ConKillNumShow);
        Steps(3);
        // Join pulls the counts through After one by one, so they arrive in this order. A repeated
        // 2 keeps the window as it is, and 0 hides it.
        Assert.Equal("hidden 1 2 2 hidden 1", string.Join(' ', new uint[] { 0, 1, 2, 2, 0, 1 }.Select(After)));
        // Without a further kill the window has to close by itself.
        Steps(45 * 4);
        Assert.False(Window().Active);

        static SceneObject Window() => UIManager.getInstance().getUiGameObjectByName(UINameDict.ConKillNumShow)!;

        string After(uint kills)
        {
            var role = Role(Me);
            role.tempKillNum = kills;
            Server(new rtAddUserAndPosMapScreenStateUserCmd { data = role });
            return Window().Active ? Window().Transform.Find("killNum")!.GetComponent<Text>()!.Value : "hidden";
        }
    }

    [Fact]
    public void Buffs_are_kept_for_the_own_player_and_the_target()
    {
        const uint haste = 5, halo = 20;
        var buffs = BuffManager.getInstance();
        // Listening starts before the first buff, so the counts at the end cover the whole test.
        Listen(RoleEvent.ADD_ROLE_BUFF, RoleEvent.CLEAR_ROLE_BUFF);
        BuffVo Buff(uint id, uint seconds, uint kind = haste) => new() { buffTempID = id, buffID = kind, time = seconds, buffLev = 3 };

        buffs.addPlayerBuff(Me, Buff(1, 5));
        // The slime isn't selected yet, so its buff goes into neither list; the same buff is kept
        // once it is selected.
        buffs.addPlayerBuff(Target, Buff(2, 5));
        Assert.Equal(("1", ""), (Ids(buffs.selfBuffList), Ids(buffs.selectTargetBuffList)));
        World.getInstance().curSelAvatar = Npcs.getNpcByTempId(Target);
        buffs.addPlayerBuff(Target, Buff(2, 5));
        // It is prolonged.
        buffs.addPlayerBuff(Me, Buff(1, 90));
        buffs.addPlayerBuff(Me, Buff(3, 1));
        // This one has no time set, yet with time mode 2 it must outlast the wait below.
        buffs.addPlayerBuff(Me, new() { buffTempID = 4, buffID = halo, timeMode = 2, buffLev = 3 });
        Assert.Equal(15, buffs.getBuffLevelAdd(buffs.getBuffVo(4, true)!));
        Steps(45 * 6);
        // Buff 3 lasted only 1 and is dropped here, while buff 1 lives on through its longer time.
        // The range of 80 to 90 below leaves room for the time already passed.
        buffs.checkBuffList();
        Assert.Equal(("1 4", "2"), (Ids(buffs.selfBuffList), Ids(buffs.selectTargetBuffList)));
        Assert.InRange(buffs.getBuffVo(1, true)!.endTime - GameTime.Now, 80, 90);
        buffs.setMainPlayerClientBuffer(77, 5, 0);
        Assert.True(buffs.checkMainPlayerBuff(77));
        // A time of 0 takes the client's own buff away again.
        buffs.setMainPlayerClientBuffer(77, 0, 0);
        World.getInstance().clearSelectAvatar();
        EventManager.getInstance().Send(NetEvent.RECONNECT_SUCCEED);
        Assert.Equal(("", ""), (Ids(buffs.selfBuffList), Ids(buffs.selectTargetBuffList)));
        // The counts match the five buffs that were taken in and later went: 1, 2, 3, 4 and 77.
        Assert.Equal((5, 5), (events.Count(e => e == RoleEvent.ADD_ROLE_BUFF), events.Count(e => e == RoleEvent.CLEAR_ROLE_BUFF)));

        static string Ids(List<BuffVo> list) => string.Join(' ', list.Select(buff => buff.buffTempID));
    }
}
