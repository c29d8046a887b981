/*
 * Follows a single avatar through loading, moving, animation, hiding, death and effects, without a
 * server. Walker supplies what the base class leaves to its kinds: a record, the nodes it hangs on
 * and the way it gets its model. Enter prepares, loads and steps it until the model stands. After
 * that a test gives orders and steps the game; walking also needs updateMovePos to be called by
 * hand for each frame. Most results are read from the scene itself, such as clips, positions,
 * layers and materials.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Avatars with a model from the built content, on ground at height 2.</summary>
[Collection("Game")]
public class AvatarTests : GameTest, IClassFixture<BuiltContent>
{
    /// <summary>
    /// Takes the switches of clips or the names of events, in the order they come; xUnit makes a
    /// new instance, and so a new list, for each test.
    /// </summary>
    readonly List<string> events = [];

    public AvatarTests(BuiltContent content)
    {
        // Layers and ranks are filled in before the first avatar is made, since Walker reads its
        // layer and the animations compare their ranks.
        EngineConfig.initLayer();
        AnimPriority.registerAnimPrioritys();
        AppConst.useABModel = false;
        Assets.Mount(Path.Combine(content.Folder, "Assets"));
        DataManager.getInstance().m_isSceneLoading = false;
        SeeEverything();
    }

    /// <summary>
    /// The smallest avatar that can load, walk and die.
    /// </summary>
    sealed class Walker : GameAvatar
    {
        /// <summary>
        /// The start the tests reckon with: x = 5 and y = 7, so a walk to x = 11 covers six cells.
        /// </summary>
        public readonly NpcVo Record = new() { x = 5, y = 7, rotation = 90, hp = 80, maxHp = 100 };
        public string Model = "ProjectArt/Creatures/character/101";
        public bool Own;
        /// <summary>
        /// Called in the midst of loading, after the proxy has been fetched and before it loads, so
        /// that a test can step in there.
        /// </summary>
        public Action? Loading;

        public override SceneElementBaseVo getElementBaseVo() => Record;
        public override bool isMainRole() => Own;
        public override int getLayerId() => EngineConfig.roleLayerId;
        public override void onInitGameObjectInfo() => getBodyTransform()!.Owner.Tag = World.TAG_Role;
        public override void playIdle(bool force) => avatarAni?.PlayIdle(force, true);

        public override void chectAvatarGameNode(enumLoadCause cause)
        {
            // The nodes outlive a change of model; a second call must not build another set and
            // lose the position.
            if (transGameObject.Alive()) return;
            transGameObject = new SceneObject("walker");
            dirGameObject = new SceneObject("dir");
            // Two nodes, one in the other: the outer one takes the position and the inner one the
            // turning, so that a turn doesn't touch the way.
            dirGameObject.Transform.SetParent(transGameObject.Transform, false);
            var mover = transGameObject.AddComponent<AvatarMove>();
            mover.setGameAvatar(this);
            mover.onMoveStart = _ => avatarAni?.PlayRun(false);
            mover.onMoveComplete = onMoveComplete;
            m_MoveController = mover;
        }

        public override void OnLoadRes(enumLoadCause cause)
        {
            setCreating();
            // The old model goes back before a new one is fetched, or it would stay in the scene
            // without an owner.
            RecycleAssetObjectProxy("test");
            GamePoolManager.getInstance().GetPoolAssetObjectProxy(Model, out assetGameObject);
            Loading?.Invoke();
            // The hook may have cleared the avatar, in which case there is no proxy left to load.
            assetGameObject?.LoadRes(Model, GameAssetType.GameAsset_Avatar, OnCreate);
        }
    }

    Walker Enter(Action<Walker>? prepare = null)
    {
        var avatar = new Walker();
        // Before loading, because being hidden or being the own player decides whether a model is
        // loaded at all.
        prepare?.Invoke(avatar);
        avatar.Load();
        Steps(3);
        return avatar;
    }

    /// <summary>
    /// Reads what the animator really plays, not the state that the avatar believes to be in.
    /// </summary>
    string Clip(Walker avatar) => AniNameMgr.GetNameFromHash(avatar.getBodyTransform()!.GetComponent<Animator>()!.Current().Hash);

    [Fact]
    public void It_stands_where_the_record_says_and_rests()
    {
        var avatar = Enter();
        Assert.True(avatar.IsCreated());
        Assert.Equal(new Vector2(5, 7), avatar.GetGridPos());
        Assert.Equal(90, avatar.getServerRotation());
        Assert.Equal("idle", Clip(avatar));
        Assert.InRange(avatar.getBodyHeight(), 1, 3);
        Assert.Equal(EngineConfig.roleLayerId, avatar.getBodyTransform()!.Owner.Layer);
        Assert.Empty(Complaints);
    }

    [Theory]
    [InlineData(350, 80, 10)]
    [InlineData(10, 100, 350)]
    [InlineData(90, 90, 0)]
    public void It_turns_the_shorter_way(float from, ushort rotation, float to)
    {
        var avatar = Enter();
        var node = avatar.dirGameObject!.Transform;
        node.LocalEuler = new(0, from, 0);
        // The server counts the other way round: the node turns to 90 minus the rotation, so 80
        // gives 10 and 100 gives 350.
        avatar.turnServerRotation(rotation, false);
        float way = 0, last = from;
        for (int i = 0; i < 30; i++)
        {
            Steps(1);
            // The sum of the small turns shows the way taken. From 350 to 10 it must be 20
            // degrees; the long way round would end at the same angle with 340.
            way += Math.Abs(Geo.DeltaAngle(last, node.LocalEuler.Y));
            last = node.LocalEuler.Y;
        }
        Assert.Equal(0, Geo.DeltaAngle(to, last), 0.01f);
        Assert.Equal(Math.Abs(Geo.DeltaAngle(from, to)), way, 0.1f);
        Assert.Equal(rotation, avatar.getServerRotation());
    }

    [Fact]
    public void It_walks_runs_and_rests_again()
    {
        var avatar = Enter();
        // Milliseconds for a cell. Six cells take 1.5 seconds, at 45 frames a second some 68
        // frames, which the range below allows for.
        avatar.setMoveSpeed(250);
        avatar.move(11, 7, 1);
        Steps(1);
        Assert.True(avatar.isMoving());
        int frames = 0;
        // The limit keeps a walk that doesn't end from hanging the test.
        while (avatar.isMoving() && frames < 200)
        {
            avatar.updateMovePos();
            Steps(1);
            frames++;
        }
        Assert.InRange(frames / 45f, 1.45f, 1.6f);
        Assert.Equal(11, avatar.GetGridPos().X, 0.001f);
        // The record began with 90; walking towards greater x has turned it to 0.
        Assert.Equal(0, avatar.getServerRotation());
        Steps(15);
        Assert.Equal("idle", Clip(avatar));
    }

    [Theory]
    [InlineData("jump 12 7", 12)]
    [InlineData("jump 12 7, walk 15 7, jump 20 7", 20)]
    [InlineData("jump 12 7, leap 20 7", 20)]
    [InlineData("walk 20 7, walk 5.5 7", 5.5f)]
    public void The_latest_order_says_where_it_ends(string orders, float x)
    {
        var avatar = Enter();
        foreach (string order in orders.Split(", "))
        {
            var words = order.Split(' ');
            float to = float.Parse(words[1]);
            if (words[0] == "walk") avatar.move(to, 7, 1);
            else avatar.jump(to, 7, (int)(words[0] == "jump" ? JumpTypeDict.MOVE_JUMP_NORMAL : JumpTypeDict.MOVE_JUMP), 0);
            // Only five frames, so that the next order meets the last one still under way. At the
            // usual 0.22 seconds a cell a walk has come about half a cell by then, so in the last
            // row 5.5 is nearly where it stands.
            Go(5);
        }
        Go(200);
        Assert.Equal(x, avatar.GetGridPos().X, 0.001f);

        void Go(int frames)
        {
            for (; frames > 0; frames--)
            {
                avatar.updateMovePos();
                Steps(1);
            }
        }
    }

    [Fact]
    public void A_walk_waits_for_an_attack_and_catches_up()
    {
        var avatar = Enter();
        avatar.move(15, 7, 1);
        avatar.updateMovePos();
        float start = avatar.GetGridPos().X;
        avatar.avatarAni!.PlaySkillAnimation(new MagicData { actionName = "attack1" }, true);
        // No step in between: the attack goes on, and the updates must not move the avatar however
        // often they come.
        for (int i = 0; i < 10; i++) avatar.updateMovePos();
        Assert.Equal(start, avatar.GetGridPos().X);
        // Ends with the attack, or after 90 steps if it doesn't end.
        for (int i = 0; i < 90 && avatar.isAttacking(); i++) Steps(1);
        Assert.False(avatar.isAttacking());
        avatar.updateMovePos();
        // The first update after the attack covers the way of five frames at once, about half a
        // cell, instead of that of one.
        Assert.Equal(5 * GameTime.Delta / 0.22f, avatar.GetGridPos().X - start, 0.01f);
    }

    [Fact]
    public void Clips_interrupt_each_other_by_priority()
    {
        var avatar = Enter();
        var ani = avatar.avatarAni!;
        ani.aniSwitchCallBack = (last, now) => events.Add($"{last}>{now}");
        ani.PlayRun(false);
        // Refused, since a hit ranks below a run. The run after the jump is refused in the same
        // way, and nothing gets past death.
        ani.PlayHit();
        Assert.Equal("run", Clip(avatar));
        ani.PlayNormalJump(false);
        ani.PlayRun(false);
        Assert.Equal("jump", Clip(avatar));
        ani.PlayDeath();
        ani.PlayRideUp(false);
        ani.PlayHit();
        Assert.Equal("die", Clip(avatar));
        // Long enough for the clip to run out; death must not fall back to the idle pose as an
        // attack does.
        Steps(150);
        Assert.Equal("die", Clip(avatar));
        // Three switches for seven requests: those refused aren't reported.
        Assert.Equal(["Loop_Idle>Loop_Run", "Loop_Run>Loop_Jump", "Loop_Jump>Loop_Die"], events);
    }

    [Fact]
    public void What_plays_once_ends_in_the_idle_pose()
    {
        var avatar = Enter();
        avatar.avatarAni!.PlaySkillAnimation(new MagicData { actionName = "attack1" }, true);
        Assert.Equal("attack1", Clip(avatar));
        Steps(120);
        Assert.Equal("idle", Clip(avatar));
        // The clip and the state are kept apart, so both are checked; a state left behind would
        // block later requests.
        Assert.Equal(LoopAnimationState.Loop_Idle, avatar.avatarAni.getCurAniState());
    }

    [Fact]
    public void The_latest_request_before_the_model_is_ready_plays()
    {
        var avatar = new Walker();
        // There is neither a body nor an animator yet, so the request has to be kept until the
        // model is there.
        avatar.PlayAnimation("dance", false);
        avatar.Load();
        Steps(2);
        Assert.Equal("dance", Clip(avatar));

        avatar = new Walker();
        avatar.Load();
        // Between Load and the first step the model is still on its way; of the two requests the
        // later one counts.
        avatar.avatarAni!.PlayHit();
        avatar.avatarAni.PlayRun(false);
        Steps(2);
        Assert.Equal("run", Clip(avatar));
    }

    [Fact]
    public void A_model_that_was_switched_off_goes_on_with_its_clip()
    {
        var avatar = Enter();
        avatar.avatarAni!.PlayRun(false);
        avatar.getBodyTransform()!.Owner.Active = false;
        avatar.getBodyTransform()!.Owner.Active = true;
        // No step has passed, so the run must be back as soon as the model is switched on.
        Assert.Equal("run", Clip(avatar));
    }

    [Fact]
    public void Cleared_while_loading_it_stays_away()
    {
        EventManager.getInstance().Add(ElementEvent.CREATED_COMPLETE, (name, _) => { events.Add(name); return true; });
        var avatar = new Walker();
        // Clears the avatar from within its own loading, at the one point where the proxy is
        // fetched but not loaded.
        avatar.Loading = avatar.Clear;
        avatar.Load();
        Steps(2);
        Assert.False(avatar.IsCreated());
        Assert.Null(avatar.transGameObject);
        Assert.Empty(events);
        // Neither the avatar's node nor a model may be left at the root of the scene, where nobody
        // would remove it.
        Assert.DoesNotContain(Objects.Roots, root => root.Name == "walker" || root.Name.StartsWith("101"));
    }

    [Fact]
    public void A_hidden_avatar_loads_its_model_when_it_is_shown_and_the_own_player_at_once()
    {
        var other = Enter(a => a.setVisible(false));
        Assert.False(other.isModCreated());
        // It has its place without a model, so that it can be found and moved while hidden.
        Assert.Equal(new Vector2(5, 7), other.GetGridPos());
        other.setVisible(true);
        Steps(3);
        Assert.True(other.isModCreated());
        other.setVisible(false, EShieldType.DelayShow);
        // Showing lifts only the usual reason for hiding; the one named DelayShow still holds. The
        // model stays this time and is put on the layer of the hidden.
        other.setVisible(true);
        Assert.True(other.isHidde());
        Assert.Equal(EngineConfig.hideLayerId, other.getBodyTransform()!.Owner.Layer);

        var own = Enter(a => { a.Own = true; a.setVisible(false); });
        Assert.True(own.isModCreated());
    }

    [Fact]
    public void Death_takes_the_title_and_revival_clears_the_mark_also_without_a_model()
    {
        var avatar = Enter();
        avatar.OnDeath();
        Assert.True(avatar.isDeath());
        // The record is changed, too, and not only the pose.
        Assert.Equal(0ul, avatar.Record.hp);
        Assert.Equal("die", Clip(avatar));
        avatar.OnRelive();
        Assert.False(avatar.isDeath());

        var hidden = Enter(a => a.setVisible(false));
        // No model means no animation to play; the mark of death must be set and cleared all the
        // same.
        hidden.OnDeath();
        hidden.OnRelive();
        Assert.False(hidden.isDeath());
    }

    [Fact]
    public void A_rim_light_ends_with_the_effect_that_set_it_last()
    {
        var avatar = Enter();
        var material = CommonUtils.getOneRenderer(avatar.getBodyTransform()!.Owner)!.Material!;
        var before = material.GetColor("_RimColor");
        avatar.changeRimColor(Color.Red, 2, default, 1);
        avatar.changeRimColor(Color.Blue, 3, default, 2);
        // The last argument names the effect. Effect 1 ends while 2 has the say, so blue stays
        // with its strength of 3; when 2 ends, the colour from the beginning returns and not the
        // red.
        avatar.changeRimColor(default, 0, default, 1);
        Assert.Equal(Color.Blue, material.GetColor("_RimColor"));
        Assert.Equal(3, material.GetVector("_LightArgs").W);
        avatar.changeRimColor(default, 0, default, 2);
        Assert.Equal(before, material.GetColor("_RimColor"));
    }

    [Fact]
    public void A_recoil_throws_the_body_back_and_brings_it_home()
    {
        var avatar = Enter();
        var body = avatar.getBodyTransform()!;
        var home = body.Position;
        var attacker = home + new Vector3(0, 0, 5);
        avatar.playRecoil(attacker);
        Steps(6);
        // The attacker stands five units ahead in z, so the body flies towards smaller z, by 0.3
        // to 0.6 after six steps.
        Assert.InRange(body.Position.Z, home.Z - 0.6f, home.Z - 0.3f);
        Steps(30);
        Assert.Equal(home, body.Position);
        // The parent is checked as well, for a body left elsewhere would no longer turn and walk
        // with the avatar.
        Assert.Equal(avatar.dirGameObject!.Transform, body.Parent);
        avatar.playRecoil(attacker);
        Steps(3);
        // Cleared in mid-flight: what is left of the recoil must not reach for the body that is
        // gone.
        avatar.Clear();
        Steps(2);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_shadow_is_as_wide_as_the_body_and_hides_with_it()
    {
        var avatar = Enter();
        avatar.attachShadow();
        Steps(3);
        var shadow = avatar.dirGameObject!.Transform.Find("QuadShadow(Clone)")!;
        Assert.Equal(avatar.GetBoxColliderWith(), shadow.LocalScale.X);
        avatar.setVisible(false);
        Assert.False(shadow.Owner.Active);
        avatar.setVisible(true);
        Assert.True(shadow.Owner.Active);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_change_of_speed_is_seen_step_by_step()
    {
        var avatar = Enter();
        // Called before the speed is set, which then changes gradually and not at once.
        avatar.startSpeedTransition(true);
        avatar.setMoveSpeed(150);
        Assert.Equal(1 / 0.22f, avatar.getMoveSpeed(), 0.001f);
        avatar.updateMovePos();
        // Speeds are read in cells a second, the inverse of the time for a cell. One update takes
        // this time from 0.22 to about 0.2192 seconds, while getSrcMoveSpeed gives the target of
        // 0.15 from the start.
        Assert.Equal(1 / 0.2192f, avatar.getMoveSpeed(), 0.001f);
        Assert.Equal(1 / 0.15f, avatar.getSrcMoveSpeed(), 0.001f);
        Steps(91);
        Assert.Equal(1 / 0.15f, avatar.getMoveSpeed(), 0.001f);
    }

    [Fact]
    public void Exchanged_clips_play_until_the_reset()
    {
        Directory.CreateDirectory($"{Folder}/Assets/Resources/ProjectArt/Creatures/npc/test");
        File.WriteAllText($"{Folder}/Assets/Resources/ProjectArt/Creatures/npc/test/trot.anim", "<clip length=\"3.5\" loops=\"true\"/>");
        // Mounted in addition to the built content, so that the clip just written can be found
        // beside the usual ones.
        Assets.Mount($"{Folder}/Assets");
        var avatar = Enter();
        var ani = avatar.avatarAni!;
        var animator = avatar.getBodyTransform()!.GetComponent<Animator>()!;
        ani.PlayRun(false);
        float usual = animator.Current().Length;
        string clip = animator.CurrentClip()!.Name;
        // The clip is replaced under the name it has in the animator, so the state stays run while
        // its length becomes 3.5 seconds.
        ani.reBindAniByIdAndAniStr(clip, "npc/test/trot", true);
        Assert.Equal(3.5f, animator.Current().Length);
        ani.resetOverrideController();
        Assert.Equal((usual, "run"), (animator.Current().Length, Clip(avatar)));
        Assert.Empty(Complaints);
        // An unknown name is reported once and doesn't throw.
        ani.reBindAniByIdAndAniStr("unheard-of", "npc/test/trot", true);
        Assert.Single(Complaints);
    }

    [Fact]
    public void A_dissolve_waits_changes_and_ends()
    {
        var model = new SceneObject("model");
        model.AddComponent<MeshRenderer>().SharedMaterial = new Material(Assets.Find<Shader>("Assets/Resources/Shader/RoleDissolve"));
        var effect = model.AddComponent<DissoveComponent>();
        effect.playEndNeedDeActive = true;
        // Starts at 0.2, waits 0.2 seconds, then grows by 1 a second for 0.4 seconds, up to 0.6.
        effect.dissoveStageArr = [new() { initDissAmountCount = 0.2f, speed = 1, offsetTimeOfStartPlayerEffect = 0.2f, durationTime = 0.4f }];
        effect.enableEffect(true);
        float Amount() => effect.GetComponent<MeshRenderer>()!.Material!.GetFloat("_Amount");
        // Eight steps are 0.18 seconds, still within the wait. After 17 steps, 0.38 seconds, it
        // has grown for 0.18 and stands near 0.38.
        Steps(8);
        Assert.Equal(0.2f, Amount());
        Steps(9);
        Assert.InRange(Amount(), 0.3f, 0.45f);
        Steps(60);
        Assert.InRange(Amount(), 0.55f, 0.65f);
        // Ending the effect switches the model off because playEndNeedDeActive is set.
        effect.enableEffect(false);
        Assert.False(model.Active);
    }

    [Fact]
    public void Many_walkers_allocate_nothing()
    {
        var avatars = new List<Walker>();
        for (int i = 0; i < 40; i++)
        {
            var avatar = new Walker();
            avatar.Record.y = i + 1;
            avatar.Load();
            avatars.Add(avatar);
        }
        Steps(3);
        // The goal is so far off, 395 cells, that nobody arrives during the 80 frames and the
        // measurement sees only walking.
        foreach (var avatar in avatars) avatar.move(400, avatar.Record.y, 1);
        // What is allocated once at the beginning, such as buffers and lists that grow, is done
        // with before the measuring starts.
        Frames(60);
        AllocatesNothing(() => Frames(20));

        void Frames(int count)
        {
            for (; count > 0; count--)
            {
                for (int i = 0; i < avatars.Count; i++) avatars[i].updateMovePos();
                Steps(1);
            }
        }
    }
}
