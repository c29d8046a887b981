/*
 * Checks how monsters, NPCs, statues, drops and texture-driven animations load, move, die, get
 * their names and leave the scene. Enter takes a SceneMonster from the pool, fills it from a
 * record and starts its loading; Shown goes on with updateMovePos and a few frames, after which
 * the model can be examined. Tests that walk a monster call updateMovePos before every frame
 * themselves. Special actors such as HumanNpc and MapPropActor are built directly and loaded in
 * the test.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class MonsterTests(BuiltContent content) : SceneTest(content), IClassFixture<BuiltContent>
{
    const uint Mara = 1001, Slime = 2001, Wolf = 2002, OldHorn = 2010, Herb = 3001, Pup = 4001;

    /// <summary>
    /// Counted up before use, so records made within one test never share an id.
    /// </summary>
    ulong lastId = 1ul << 50;

    /// <summary>
    /// The prepare action runs before initData, so what it changes, such as y = 30, is what the
    /// monster starts with. The result has no model yet, since updateMovePos hasn't been called.
    /// </summary>
    SceneMonster Enter(uint kind, Action<NpcVo>? prepare = null)
    {
        var record = new NpcVo { tempID = ++lastId, baseId = kind, x = 8, y = 9, hp = 10, maxHp = 10, states = new byte[200] };
        prepare?.Invoke(record);
        var npc = (SceneMonster)GamePoolManager.getInstance().GetPoolObject(typeof(SceneMonster));
        npc.initData(record);
        npc.Load();
        return npc;
    }

    /// <summary>
    /// Loading alone doesn't bring up the model: It_appears_where_it_belongs steps three frames
    /// after Enter and still finds none. The call of updateMovePos is what lets it appear.
    /// </summary>
    SceneMonster Shown(uint kind, Action<NpcVo>? prepare = null)
    {
        var npc = Enter(kind, prepare);
        npc.updateMovePos();
        Steps(5);
        return npc;
    }

    /// <summary>
    /// Reads the texture row that the first mesh below the model shows. Two readings some frames
    /// apart differ while a clip runs and agree when it stands still.
    /// </summary>
    static float Row(SceneMonster npc) => npc.assetGameObject!.getInstObj()!.FindBelow<MeshRenderer>()!.MaterialValues.GetFloat("_YFrameIndex");

    [Fact]
    public void A_slime_moves_without_bones()
    {
        var slime = Shown(Slime);
        Assert.Equal("idle", Clip(slime));
        float row = Row(slime);
        Steps(5);
        Assert.NotEqual(row, Row(slime));

        slime.move(12, 9, 1);
        Assert.Equal("run", Clip(slime));
        // Sixty rounds are enough for the four cells from 8 to 12, after which the run has to give
        // way to idle by itself.
        for (int i = 0; i < 60; i++) { slime.updateMovePos(); Steps(1); }
        Assert.Equal((new Vector2(12, 9), "idle"), (slime.GetGridPos(), Clip(slime)));

        // The state "attack1" plays the clip "attack". It is started without looping, so idle must
        // be back after 90 frames.
        slime.PlayAnimation("attack1", false);
        Assert.Equal("attack", Clip(slime));
        Steps(90);
        Assert.Equal("idle", Clip(slime));

        slime.OnDeath();
        Steps(60);
        // The death clip must hold its last picture: the row is the same five frames later.
        row = Row(slime);
        Steps(5);
        Assert.Equal(("die", row), (Clip(slime), Row(slime)));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_dead_walk_no_further()
    {
        var wolf = Shown(Wolf);
        wolf.move(20, 9, 1);
        for (int i = 0; i < 10; i++) { wolf.updateMovePos(); Steps(1); }
        wolf.OnDeath();
        // The place is taken after the death and halfway through the walk, so any step that the
        // old move still made would show.
        var at = wolf.getPos();
        for (int i = 0; i < 30; i++) { wolf.updateMovePos(); Steps(1); }
        Assert.Equal((at, "die"), (wolf.getPos(), Clip(wolf)));
        // The blow that killed it was one that lifts.
        wolf.OnHang();
        Steps(5);
        Assert.Equal("die", Clip(wolf));
    }

    [Fact]
    public void It_appears_where_it_belongs()
    {
        var wolf = Enter(Wolf);
        Steps(3);
        Assert.False(wolf.isModCreated());
        wolf.updateMovePos();
        Steps(3);
        Assert.True(wolf.isModCreated());
        Assert.Equal(new Vector2(8, 9), wolf.GetGridPos());
        // News about it count more than a jump that isn't over.
        wolf.jump(20, 9, (int)JumpTypeDict.MOVE_HIT_BACK, 0);
        // The update has to end the jump. The wolf is therefore at its old cell 40 frames later
        // and not on the way to 20.
        wolf.UpdateData(null);
        Steps(40);
        Assert.Equal(new Vector2(8, 9), wolf.GetGridPos());
        Assert.Equal(World.getInstance().monsterNpcListTransform, wolf.transGameObject!.Transform.Parent);
        Assert.Equal(World.getInstance().otherNpcListTransform, Shown(Mara).transGameObject!.Transform.Parent);
        Assert.NotNull(Shown(Herb).dirGameObject!.GetComponent<SceneCollectionCom>());
        Assert.True(Shown(OldHorn).getBodyHeight() > 1.5f * wolf.getBodyHeight());
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_next_monster_inherits_no_flight(bool jumps)
    {
        var wolf = Shown(Wolf);
        // Both cases leave the first wolf off the ground or in motion when it is removed, so that
        // a reused object would have something to pass on.
        if (jumps) wolf.jump(20, 9, (int)JumpTypeDict.MOVE_HIT_BACK, 0);
        else wolf.onHang(5);
        Steps(2);
        wolf.SetDeathMark(NpcDeleteState.ServerRemove, false);
        var next = Shown(Wolf, record => record.y = 30);
        Steps(30);
        // The cell reveals a jump carried over, and the height reveals a hang carried over. The
        // expected height is what the monster itself gives for cell 8, 30.
        Assert.Equal((new Vector2(8, 30), next.getPos(8, 30).Y), (next.GetGridPos(), next.getPos().Y));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_shifted_monster_has_its_other_clips_also_when_it_shows_later(bool shown)
    {
        // Writes a clip whose length of 3.5 identifies it, at the place that path "test/" and
        // replaceId 7 lead to: idle_7. The folder is mounted afterwards so that the clip can be
        // found.
        Directory.CreateDirectory($"{Folder}/Assets/Resources/ProjectArt/Creatures/test");
        File.WriteAllText($"{Folder}/Assets/Resources/ProjectArt/Creatures/test/idle_7.anim", "<clip length=\"3.5\" loops=\"true\"/>");
        Assets.Mount($"{Folder}/Assets");
        // In the second case the shift state is set while there is no body, so the replacement has
        // to be remembered until the model is made.
        var wolf = shown ? Shown(Wolf) : Enter(Wolf);
        string model = wolf.getUseModelName();
        DataManager.getInstance().playShiftModelReplaceAniDic[model] = new() { modelName = model, flag = 1, path = "test/", replaceId = 7 };
        wolf.setShiftState(true);
        wolf.updateMovePos();
        Steps(5);
        wolf.playIdle(true);
        Steps(20);
        Assert.Equal(("idle", 3.5f), (Clip(wolf), wolf.getBodyTransform()!.GetComponent<Animator>()!.Current().Length));
    }

    [Fact]
    public void It_leaves_when_nothing_needs_it()
    {
        var wolf = Shown(Wolf);
        // A mark that is set holds the wolf in the scene. Clearing ServerRemove doesn't let it go
        // while MonsterDeathEffect is still set; clearing that one too does.
        wolf.SetDeathMark(NpcDeleteState.MonsterDeathEffect, true);
        wolf.SetDeathMark(NpcDeleteState.ServerRemove, false);
        Assert.True(wolf.isModCreated());
        wolf.SetDeathMark(NpcDeleteState.MonsterDeathEffect, false);
        Steps(1);
        Assert.False(wolf.isModCreated());
        Assert.Null(wolf.npcData);

        // A monster from the pool must come without its former id and be fit for another kind;
        // from here on the variable holds a slime.
        wolf = (SceneMonster)GamePoolManager.getInstance().GetPoolObject(typeof(SceneMonster));
        Assert.Equal(0ul, wolf.tempId);
        wolf.initData(new() { tempID = 77, baseId = Slime, x = 2, y = 3, states = new byte[200] });
        wolf.Load();
        wolf.updateMovePos();
        Steps(5);
        wolf.move(5, 3, 1);
        Assert.Equal("run", Clip(wolf));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_task_giver_carries_a_mark_until_the_task_is_taken()
    {
        var mara = Shown(Mara);
        mara.updateTaskStateEffect((byte)NpcTaskState.CanAccept);
        Steps(5);
        // NpcDir is a regular child of the actor, so whatever else hangs there is the mark. It
        // floats one unit above the body's height.
        var mark = Assert.Single(mara.transGameObject!.Transform.Children, child => child.Name != "NpcDir");
        Assert.Equal(mara.getBodyHeight() + 1, mark.LocalPosition.Y, 0.001f);
        mara.updateTaskStateEffect(0);
        Steps(1);
        Assert.Single(mara.transGameObject.Transform.Children);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_rogue_looks_like_a_player()
    {
        var rogue = new RoleSceneMoster();
        rogue.initData(new() { tempID = ++lastId, baseId = 2011, x = 3, y = 3, states = new byte[200] });
        rogue.Load();
        rogue.updateMovePos();
        Steps(30);
        // The body is fetched before Clear, because the last check looks at this same body to see
        // that weapons and wings were taken off it.
        var body = rogue.assetGameObject!.getInstObj()!.Transform;
        Assert.All(["wuqiZDL", "wuqiZDR", "chibangZD"], bone => Assert.Equal(1, UIMiscUtils.findChildTransform(body, bone)!.ChildCount));
        Assert.Equal("<color=#ff6040>Rogue</color>", rogue.getName());
        rogue.Clear();
        Steps(1);
        Assert.All(["wuqiZDL", "wuqiZDR", "chibangZD"], bone => Assert.Equal(0, UIMiscUtils.findChildTransform(body, bone)!.ChildCount));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_statue_is_twice_as_big_as_the_player_it_shows()
    {
        var statue = new HumanNpc { npcData = new() { tempID = 9, baseId = 5002, x = 4, y = 4, hp = 1, maxHp = 1 } };
        statue.serHumandata(new() { job = 1, masterName = "Ann" });
        statue.setRoleVo(new() { tempID = 9, name = "Ann", type = 1, x = 4, y = 4, titleID = 3, states = new byte[200] });
        statue.Load();
        // The update comes after Load and brings in the same record again, which must not disturb
        // the name, title and size set up before.
        statue.UpdateData(statue.npcData!);
        Steps(30);
        Assert.True(statue.isMounumentNpc());
        Assert.Equal((World.getInstance().otherNpcListTransform, new Vector3(2)), (statue.transGameObject!.Transform.Parent, statue.dirGameObject!.Transform.LocalScale));
        Assert.Equal(("Ann", 3, true), (statue.getName(), statue.getTempTitleId(), statue.GetCanNotBeAttack()));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_drop_flies_from_the_monster_to_its_cell()
    {
        int made = 0;
        var drop = new MapPropActor { onMapPropActorCreateFun = _ => made++ };
        drop.setMapPropVo(new() { num = 5, dropBagVo = new() { propId = 1001, x = 12, y = 10, npcX = 8, npcY = 10 } });
        drop.Load();
        Steps(8);
        var model = drop.assetGameObject!.getInstObj()!.Transform;
        // Cell 8 has its centre at 8.5 and cell 12 at 12.5, so after eight frames the drop must be
        // between them and not yet there. The callback has to wait for the landing.
        Assert.InRange(model.Position.X, 8.5f, 12.4f);
        Assert.Equal(0, made);
        Steps(60);
        Assert.Equal((new Vector2(12.5f, 10.5f), 1), (new Vector2(model.Position.X, model.Position.Z), made));
        Assert.Equal("<size=14>Bread</size>", drop.getName());
        drop.Clear();
        Steps(1);
        Assert.Empty(World.getInstance().mapPropListTransform!.Children);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(Mara, "Mara", AvatarTitleType.FUNNPC_TITLE, "64ff54")]
    [InlineData(Wolf, "Wolf (3)", AvatarTitleType.NPC_NORMAL, "ec1c1c")]
    [InlineData(OldHorn, "Old Horn (10)", AvatarTitleType.BOSS_TITLE, "ec1c1c")]
    [InlineData(Herb, "Herb", AvatarTitleType.FUNNPC_TITLE, "64ff54")]
    [InlineData(Pup, "", AvatarTitleType.PET_TITLE, "ffffff")]
    public void It_is_named(uint kind, string name, AvatarTitleType title, string color)
    {
        // The text is a pattern for name, number and a suffix: Wolf, 3 and nothing give "Wolf
        // (3)". Names are ready after Enter, before there is a model.
        PrefabTextDatabase.allTexts[4335] = "{0} ({1}){2}";
        var npc = Enter(kind);
        Assert.Equal((name, title, color), (npc.getName(), npc.getAvtarTitleType(), npc.getNameColor()));
    }

    [Theory]
    [InlineData(1, 0.5f, 0.3f)]
    [InlineData(-1, 0.5f, 0.3f)]
    [InlineData(-0.5f, 0.25f, 0.25f)]
    public void A_loop_plays_its_stretch_of_the_texture(float speed, float phase, float row)
    {
        var baked = new SceneObject("baked").AddComponent<BaseAnimation>();
        // Rows 2 to 4 of 10 are the stretch from 0.2 to 0.4 of the texture.
        baked.totalAnimLen = 10;
        baked.animDataList.Add(new() { name = "trot", startNum = 2, endNum = 4, isLoop = true });
        baked.statesToClipName.Add(new() { stateName = "run", clipName = "trot" });
        baked.OnCreated();
        // No state "walk" is listed, so the request changes nothing and curAnim stays empty.
        baked.playAnimation("walk", 1);
        Assert.Equal("", baked.curAnim);
        baked.playAnimation("run", speed);
        // Thirty steps of 0.1 make 3 time units, and the clip lasts 4 - 2 = 2. Speed 1 gives 1.5
        // rounds, so phase 0.5 and row 0.2 + 0.5 * 0.2 = 0.3. Speed -0.5 gives -0.75 rounds, which
        // wraps to phase 0.25 and row 0.25.
        for (int i = 0; i < 30; i++) Run.Step(0.1f);
        float at = baked.getYFrameIndex(out float reached);
        Assert.Equal((phase, row), (MathF.Round(reached, 3), MathF.Round(at, 3)));
    }
}
