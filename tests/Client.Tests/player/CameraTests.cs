/*
 * Checks the camera rig that CameraManager builds around the main camera and that
 * CameraFollowTarget moves after the player. Distance, pitch, turn and field of view come from
 * numbered configurations, and areas, the wheel, skill cameras, flights and films change them for
 * a while or for good. Most tests call Build first, run frames with Steps, and then compare the
 * state of follow and rig. The managers are singletons, so the view is reached through them and
 * not kept in fields.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>
/// xUnit makes a new instance, with a new player, for each test, but builds the content once for
/// the class.
/// </summary>
[Collection("Game")]
public class CameraTests : SceneTest, IClassFixture<BuiltContent>
{
    readonly List<string> told = [];
    readonly Transform player;
    static CameraManager cameras => CameraManager.getInstance();
    static CameraFollowTarget follow => cameras.GetCameraFollowTargetCom()!;
    /// <summary>
    /// Looked up at each use, because a destroyed rig is replaced by another one. Before Build
    /// there is none to find.
    /// </summary>
    static Transform rig => cameras.GetTransformForPos()!;

    public CameraTests(BuiltContent content) : base(content)
    {
        AppConst.getGameManagerNode().AddComponent<GameMain>();
        foreach (var name in (string[])[SceneEvent.CAMERA_INIT_FINISH, SceneEvent.CAMERA_VIEWRECT_CHANGE])
            EventManager.getInstance().Add(name, (what, _) =>
            {
                told.Add(what);
                return true;
            });
        player = new SceneObject("walker").Transform;
        player.Position = new(88, 2, 173);
    }

    /// <summary>
    /// The order counts: InitMainCamera needs an object named MainCamera to be there, and the
    /// configuration needs the rig. The true applies configuration 1 at once, without a transition.
    /// </summary>
    Camera Build()
    {
        var main = new SceneObject("MainCamera").AddComponent<Camera>();
        cameras.InitMainCamera(player);
        cameras.setCameraConfigByID(1, true);
        return main;
    }

    static void Area(string name) => EventManager.getInstance().Send(SceneEvent.AreaEventTriggerEvent, new AreaEventParamVo(name, ""));

    sealed class Walking : Component
    {
        public override void OnFrame() => Transform.Position += new Vector3(3, 0.4f, 3.2f) * GameTime.Delta;
    }

    [Fact]
    public void The_camera_follows_without_trembling()
    {
        Build();
        // Added after the rig: still the camera comes last.
        player.Owner.AddComponent<Walking>();
        Steps(5);
        var way = rig.Position - player.Position;
        float far = way.Length();
        for (int i = 0; i < 200; i++)
        {
            // Frames of uneven length bring out a camera that lags. The player walks about 4.4
            // units a second, so 12 ms more in a frame would shift a late camera by some 0.05, far
            // beyond the 0.001 allowed.
            Run.Step(i % 3 == 0 ? 0.031f : 0.019f);
            Assert.InRange(Vector3.Distance(rig.Position, player.Position), far - 0.001f, far + 0.001f);
            Assert.InRange(Vector3.Distance(rig.Position - player.Position, way), 0, 0.001f);
        }
        // The camera aims 1.75 above the player's position, not at the feet.
        Assert.InRange(Vector3.Dot(rig.Forward, Geo.Normalized(player.Position + new Vector3(0, 1.75f, 0) - rig.Position)), 0.9999f, 1.0001f);
        // It looks south-west, from the north-east.
        Assert.True(way is { X: > 0, Y: > 0, Z: > 0 });
    }

    [Fact]
    public void A_rig_without_a_target_follows_the_one_it_is_given_later()
    {
        new SceneObject("MainCamera").AddComponent<Camera>();
        cameras.InitMainCamera(null);
        Steps(1);
        cameras.ChangeCameraFollowTarget(player);
        Steps(1);
        Assert.InRange(Vector3.Distance(rig.Position, player.Position), 3, 30);
    }

    [Fact]
    public void The_rig_is_built_once_for_each_scene()
    {
        var main = Build();
        var first = rig;
        cameras.InitMainCamera(player);
        Assert.Same(first, rig);
        // The second InitMainCamera must not announce a rig again, hence one entry.
        Assert.Equal([SceneEvent.CAMERA_INIT_FINISH], told);
        Assert.Same(rig, main.Transform.Parent);
        Assert.Equal(0, main.CullingMask & Layers.Mask("UI", "uiBg", "Hide", "HideEffect", "effect", "Water"));

        // The main camera is a child of the rig and goes with it. The next InitMainCamera
        // therefore finds no camera and complains once, until Build makes a new one.
        Objects.Destroy(rig.Owner);
        Steps(1);
        Assert.False(CameraFollowTarget.CameraFollowEnable);
        cameras.InitMainCamera(player);
        Assert.Contains("MainCamera", Assert.Single(Errors));
        Build();
        Assert.NotSame(first, rig);
        Assert.True(CameraFollowTarget.CameraFollowEnable);
    }

    [Fact]
    public void Areas_and_scripts_change_the_configuration()
    {
        var main = Build();
        Assert.Equal((7.12f, 24, 225, 54), (follow.startingDistance, follow.cameraPitchAngle, follow.rotateY, main.FieldOfView));
        // A name without a number, and the number 77, leave the view as it is.
        Area("door_CameraConfig_");
        Area("CameraConfig_77");
        Assert.Equal(54, main.FieldOfView);

        // The number is read from the middle of the name, up to the next underscore: 12. The
        // distance then moves from 7.12 towards 8 and is still on its way after 36 frames.
        Area("first_CameraConfig_12_x");
        Steps(36);
        Assert.InRange(follow.startingDistance, 7.3f, 7.8f);
        // The next one begins where this one would have ended.
        cameras.setCameraConfigByID(2, false);
        // These are the end values of configuration 12, reached at once when another one is set,
        // although the distance was below 7.8 a moment before.
        Assert.Equal((8, 250), (follow.startingDistance, follow.rotateY));
        Steps(50);
        Assert.Equal((10, 40, 225), (follow.startingDistance, follow.cameraPitchAngle, follow.rotateY));

        cameras.setCameraConfigByID(12, false);
        Steps(5);
        // Setting one at once also ends the transition under way; the 90 frames would show it if
        // it went on.
        cameras.setCameraConfigByID(1, true);
        Steps(90);
        Assert.Equal((7.12f, 225), (follow.startingDistance, follow.rotateY));
    }

    /// <summary>
    /// Going from 350 to 10 passes 0 after half the time; a plain mean would give 180, on the
    /// opposite side.
    /// </summary>
    [Theory]
    [InlineData(350, 10, 0)]
    [InlineData(10, 350, 0)]
    [InlineData(100, 200, 150)]
    public void A_transition_turns_the_short_way(float from, float to, float half)
    {
        Build();
        follow.setCameraConfig(new CameraConfig { distance = 8, cameraAngle = from }, true);
        follow.setCameraConfig(new CameraConfig { distance = 8, cameraAngle = to, time = 2 }, false);
        // Twenty frames of 0.05 make one second, half of the transition's two.
        Steps(20, 0.05f);
        Assert.InRange(Math.Abs(Geo.DeltaAngle(half, follow.rotateY)), 0, 0.5f);
    }

    [Fact]
    public void The_wheel_zooms_within_its_limits()
    {
        Build();
        Input.FeedWheel(1);
        Steps(1, 0.1f);
        // One notch forward brings the camera 3 units closer, from 7.12 to 4.12.
        Assert.Equal(4.12f, follow.startingDistance, 3);
        for (int i = 0; i < 3; i++) Scroll(1);
        Assert.Equal(follow.minDistance, follow.startingDistance);
        for (int i = 0; i < 20; i++) Scroll(-1);
        Assert.Equal(follow.maxDistance, follow.startingDistance);

        void Scroll(int way)
        {
            Input.FeedWheel(way);
            Steps(1, 0.1f);
        }
    }

    [Fact]
    public void Both_reasons_turn_the_camera_behind_the_player()
    {
        Build();
        player.Euler = new(0, 10, 0);
        follow.rotateY = 350;
        follow.setAutoLookAtPlayerBehindState((int)EAutoLookAtPlayerBehindType.Auto_Move, true, player);
        Steps(20);
        // Auto_Move alone doesn't turn the camera; only together with Map_Area does it.
        Assert.Equal(350, follow.rotateY);
        follow.setAutoLookAtPlayerBehindState((int)EAutoLookAtPlayerBehindType.Map_Area, true, player);
        Steps(10);
        // The angle rises through 360 towards 370, which is the same direction as 10. The
        // comparison further down therefore goes by DeltaAngle.
        Assert.InRange(follow.rotateY, 350, 370);
        Steps(200);
        Assert.InRange(Geo.DeltaAngle(follow.rotateY, 10), -0.1f, 0.1f);
    }

    [Fact]
    public void A_skill_camera_runs_its_stages_in_slow_motion()
    {
        Build();
        var rule = new SkillCameraConfig
        {
            skillType = 2, perNum = 0.5f, startChangeTime = 0, startChangeEndTime = 0.2f, recoverChangeTime = 0.6f, recoverChangeEndTime = 0.9f,
            skillCameralist = { new() { speed = -2, costTime = 1, cameraPitchAngle = 15 }, new() { costTime = 0.5f, cameraPitchAngle = 0 } },
        };
        follow.setSkillEffect(rule);
        Assert.True(follow.isUseDethSkillCamera());
        // A rule of type 1 does not push out the running one of type 2.
        follow.setSkillEffect(new SkillCameraConfig { skillType = 1 });
        Assert.True(follow.isUseDethSkillCamera());
        // Taken before any frame has run, so the times of the rule can be counted from here.
        float begin = GameTime.Now;
        while (GameTime.Now < begin + 0.5f) Steps(1);
        // At 0.5 the slow motion has reached perNum and its recovery, from 0.6 on, has not begun.
        // The distance has changed by -2 * 0.5, from 7.12 to 6.12.
        Assert.InRange(GameTime.Scale, 0.5f, 0.6f);
        Assert.InRange(follow.startingDistance, 6, 6.2f);
        while (GameTime.Now < begin + 0.98f) Steps(1);
        Assert.InRange(follow.cameraPitchAngle, 15, 15.1f);
        Steps(60);
        Assert.False(follow.isUseDethSkillCamera());
        // When both stages are over, distance, time scale and pitch are back at what held before.
        Assert.Equal((7.12f, 1), (follow.startingDistance, GameTime.Scale));
        Assert.InRange(follow.cameraPitchAngle, 23.9f, 24.1f);
    }

    [Fact]
    public void After_a_skill_camera_the_view_is_the_one_that_holds_by_then()
    {
        Build();
        follow.setCameraConfig(new CameraConfig { distance = 12, cameraPitchAngle = 30, isNeedSkillCamera = 1, time = 1 }, false);
        Steps(10);
        // Starts while the transition to 12 is still running. Afterwards the view must be that
        // transition's goal, not the distance at which the skill camera took over.
        follow.setSkillEffect(new SkillCameraConfig { skillType = 1, skillCameralist = { new() { speed = -2, costTime = 0.5f } } });
        Steps(15);
        Assert.InRange(follow.startingDistance, 3, 9);
        Steps(90);
        Assert.Equal((12, 30), (follow.startingDistance, follow.cameraPitchAngle));
    }

    [Fact]
    public void The_notch_cuts_every_camera()
    {
        var main = Build();
        Device.Orientation = 3;
        var root = new SceneObject("root");
        var uiCamera = new SceneObject("UICamera").AddComponent<Camera>();
        uiCamera.Transform.SetParent(root.Transform, false);
        var notch = new SceneObject("notch").AddComponent<CheckSwitchScene>();
        notch.Owner.Tell("ScreenAdaptation", "1136x640", true);
        // The size alone changes nothing yet; the viewports follow when the UI root is announced,
        // so root and UI camera must be set before that.
        Assert.Equal(new Rect(0, 0, 1, 1), main.Viewport);
        UIManager.getInstance().m_UIRoot = root;
        cameras.initUICamera();
        EventManager.getInstance().Send(UIEvent.UI_ROOT_CREATE);
        // The strip is 85 of 1136 pixels, about 7.5 % of the width.
        float rate = 85f / 1136;
        Assert.Equal((new Rect(rate, 0, 1, 1), new Rect(rate, 0, 1, 1)), (main.Viewport, uiCamera.Viewport));
        // The notch's own camera covers just the strip that the others leave free.
        Assert.Equal(new Rect(0, 0, rate, 1), notch.Owner.GetComponent<Camera>()!.Viewport);
        Assert.Same(uiCamera, cameras.getUICamera((int)UICameraType.UICamera));

        var second = new SceneObject("second");
        second.AddComponent<CheckSwitchScene>();
        // A second CheckSwitchScene removes its own object, so the first one stays in charge.
        Assert.False(second.Alive());
    }

    [Fact]
    public void Each_flight_comes_back_to_where_it_began()
    {
        Build();
        bool over = false;
        EventManager.getInstance().Add(SceneEvent.CAMERAANIMATOR_COMPLETE, (_, _) => over = true);
        // Two places, because a start remembered from the first flight would pass the first round
        // and fail only in the second.
        foreach (var place in new Vector3[] { new(88, 2, 173), new(60, 2, 150) })
        {
            player.Position = place;
            cameras.SetCameraFollowTarget(true);
            Steps(60);
            var from = rig.Position;
            // Still true from the flight before; without the reset the wait would end at once.
            over = false;
            GameMain.getInstance().m_SelfPlayer.playKurvolaAnimator("ProjectArt/Scene/CameraPath/longdownCamera", null, true, true);
            Until(() => over, "the flight ends");
            Assert.InRange(Vector3.Distance(rig.Position, from), 0, 0.1f);
        }
    }

    [Fact]
    public void A_film_borrows_the_rig_and_has_a_camera_of_its_own()
    {
        var main = Build();
        Steps(1);
        var stage = new SceneObject("stage");
        stage.Transform.Position = new(10, 0, 10);
        var seat = new SceneObject("CamPos").Transform;
        seat.SetParent(stage.Transform, false);
        seat.LocalPosition = new(0, 3, -5);
        var looked = new SceneObject("CamLookAtPos").Transform;
        looked.SetParent(stage.Transform, false);
        var film = rig.Owner.AddComponent<MovieCamFollow>();
        film.setFollowTransform(stage.Transform, 0, 0, 0, 30, "", "");
        Steps(2);
        // The seat lies at (0, 3, -5) from the stage at (10, 0, 10), which makes (10, 3, 5).
        Assert.Equal((new Vector3(10, 3, 5), 30), (rig.Position, main.FieldOfView));
        // From there to the stage it goes 3 down and 5 forward, so the slope is -3 / √34, about
        // -0.51.
        Assert.InRange(rig.Forward.Y, -0.53f, -0.5f);
        film.restoreFollowCamera();
        Steps(1);
        Assert.Equal(54, main.FieldOfView);
        Assert.InRange(Vector3.Distance(rig.Position, player.Position), 7.5f, 10);

        int movie = 1 << EngineConfig.movieLayerId;
        cameras.setMovieCameraActive(true);
        var camera = cameras.getMovieCamera()!;
        // Switching it on twice must not make a second camera.
        cameras.setMovieCameraActive(true);
        Assert.Same(camera, cameras.getMovieCamera());
        // The movie layer leaves the main camera's mask and is all that the movie camera draws, so
        // nothing is drawn by both.
        Assert.Equal((0, movie), (main.CullingMask & movie, camera.CullingMask));
        // Behind the camera, and still drawn.
        var actor = new SceneObject("actor") { Layer = EngineConfig.movieLayerId }.AddComponent<MeshRenderer>();
        actor.Mesh = Mesh.Box(Vector3.One);
        actor.Transform.Position = rig.Position - rig.Forward * 20;
        Steps(2);
        Assert.True(actor.SeenByAnyCamera);
        cameras.setMovieCameraActive(false);
        // Switching off gives the layer back to the main camera and keeps the movie camera's
        // object, only inactive.
        Assert.Equal((movie, false), (main.CullingMask & movie, camera.Owner.Active));
    }
}
