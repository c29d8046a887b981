/*
 * Switches effects on the main camera on and ends them in different ways: by time, by destroying
 * the object that asked, by a change of scene or by an explicit call. The constructor makes the
 * camera and has CameraManager take it up, which must come before the effects that look for it.
 * Masks and colours are noted or set before the effect begins and compared after it ends. Frames
 * run between the steps because several of the changes take place only in a later frame.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>What effects do to the main camera's picture, and that it is as before when they end, however they end.</summary>
[Collection("Game")]
public class ScreenTests : SceneTest, IClassFixture<BuiltContent>
{
    readonly Camera main;

    public ScreenTests(BuiltContent content) : base(content)
    {
        main = new SceneObject("MainCamera").AddComponent<Camera>();
        CameraManager.getInstance().InitMainCamera(null);
    }

    /// <summary>
    /// The darkening is asked for by event, as an effect would do it, and gets two frames to take
    /// hold.
    /// </summary>
    void Darken(float fade, float keep)
    {
        EventManager.getInstance().Send(MagicEvent.MAGIC_TRIGGEREFFECT + 1, new MagicSceneBlackParam { fadeInterval = fade, keepTime = keep });
        Steps(2);
    }

    /// <summary>
    /// Looked up anew at each use, so it gives the object that exists at that moment.
    /// </summary>
    static SceneObject Black => SceneObject.Find("MagicSceneBlack(Clone)")!;

    [Theory]
    [InlineData("time")]
    [InlineData("object")]
    [InlineData("scene")]
    public void A_darkened_scene_gets_its_light_back(string end)
    {
        EngineMgr.getInstance().checkWaterCamera();
        int mask = main.CullingMask, kept = EngineConfig.magicBlackScreenKeepCullMask;
        Darken(0.1f, 1);
        // The shift binds before the and, and that before the or. With a mask of 1111 and 0100
        // kept, the main camera draws 1011 plus the water layer, whose own camera is off, and the
        // extra camera below it draws the 0100.
        Assert.Equal(mask & ~kept | 1 << EngineConfig.waterLayerId, main.CullingMask);
        Assert.False(EngineMgr.waterCamera!.Enabled);
        Assert.Equal(mask & kept, main.Transform.Find("BlackScreenCamera")!.GetComponent<Camera>()!.CullingMask);
        Steps(30);
        Assert.NotNull(main.GetComponent<BlackScreenEffect>());
        // A second one in the dark prolongs it.
        Darken(0.1f, 1);
        // 64 frames after the first darkening its one second is over, so only the second one can
        // still hold the dark.
        Steps(30);
        Assert.NotEqual(mask, main.CullingMask);
        // These make 52 frames since the second darkening, more than its one second as well. The
        // other two ends come while it still lasts.
        if (end == "time") Steps(20);
        else if (end == "object") Objects.Destroy(Black);
        else CameraManager.getInstance().onInitMap();
        Steps(2);
        Assert.Equal(mask, main.CullingMask);
        Assert.True(EngineMgr.waterCamera!.Enabled);
        Assert.Null(main.Transform.Find("BlackScreenCamera"));
        Assert.Null(main.GetComponent<BlackScreenEffect>());
        // A darkening after the end must work like the first, which shows that no state of the old
        // one stands in the way.
        Darken(0.1f, 1);
        Assert.NotEqual(mask, main.CullingMask);
    }

    [Fact]
    public void Slow_motion_ends_with_the_camera_that_began_it()
    {
        new SceneObject("game").AddComponent<GameMain>();
        var follow = CameraManager.getInstance().GetCameraFollowTargetCom()!;
        (follow.useSkillCameraEnable, follow.target) = (true, new SceneObject("hero").Transform);
        // Recovery would begin only at 2, and the camera is destroyed after six frames, in the
        // middle of the slow part. The time scale is global and would outlast the camera if its
        // end did not reset it.
        var rule = new SkillCameraConfig { perNum = 0.2f, startChangeEndTime = 0.1f, recoverChangeTime = 2, recoverChangeEndTime = 3 };
        rule.skillCameralist.Add(new() { costTime = 5 });
        follow.setSkillEffect(rule);
        Steps(6);
        Assert.InRange(GameTime.Scale, 0.1f, 0.5f);
        Objects.Destroy(follow.Owner);
        Steps(1);
        Assert.Equal(1, GameTime.Scale);
    }

    [Fact]
    public void The_picture_bends_as_long_as_one_of_several_wants_it()
    {
        var effects = PostEffectMgr.getInstance();
        // Starts from a picture that nobody bends, whatever was switched on before.
        effects.enablePE(PEType.PE_Dissort, false);
        var heat = new SceneObject[2];
        for (int i = 0; i < 2; i++) (heat[i] = new("heat")).AddComponent<AttachPostEffect>().petype = PEType.PE_Dissort;
        Steps(2);
        // The bending is drawn into a picture half as wide as the screen.
        Assert.Equal(Screen.Width / 2, effects.GetDissortGameObject()!.GetComponent<Camera>()!.Target!.Width);
        // One of the two still wants the effect, so it has to stay; it goes with the second.
        Objects.Destroy(heat[0]);
        Steps(2);
        Assert.NotNull(effects.GetDissortGameObject());
        Objects.Destroy(heat[1]);
        Steps(2);
        Assert.Null(effects.GetDissortGameObject());
        Assert.Null(main.GetComponent<DissortPostEeffect>());
    }

    [Fact]
    public void The_picture_of_a_new_scene_is_straight_again_when_the_old_camera_went_first()
    {
        for (int scene = 0; scene < 2; scene++)
        {
            var heat = new SceneObject("heat");
            heat.AddComponent<AttachPostEffect>().petype = PEType.PE_Dissort;
            Steps(2);
            Assert.NotNull(PostEffectMgr.getInstance().GetDissortGameObject());
            // In the first scene the camera goes before the object that wanted the bending, so the
            // wish is withdrawn with no camera there. The second scene would show a wish left over
            // from the first: its picture would stay bent at the end.
            if (scene == 0) Objects.Destroy(CameraManager.getInstance().GetTransformForPos()!.Owner);
            Steps(1);
            Objects.Destroy(heat);
            Steps(2);
            if (scene > 0) continue;
            new SceneObject("MainCamera").AddComponent<Camera>();
            CameraManager.getInstance().InitMainCamera(null);
        }
        Assert.Null(PostEffectMgr.getInstance().GetDissortGameObject());
    }

    [Theory]
    [InlineData(PEType.PE_DebugScreen)]
    [InlineData(PEType.PE_UnderWaterDissort)]
    [InlineData(PEType.PE_Storm)]
    [InlineData(PEType.PE_RadialBlurEffect)]
    public void An_effect_that_was_switched_on_twice_is_off_after_once(PEType type)
    {
        var effects = PostEffectMgr.getInstance();
        effects.enablePE(type, true);
        effects.enablePE(type, true);
        // Switching on twice leaves one component and is not counted, so a single switching off
        // removes it.
        Assert.Single(main.Owner.FindAllBelow<PostEffectsBase>());
        Steps(2);
        effects.enablePE(type, false);
        Assert.Empty(main.Owner.FindAllBelow<PostEffectsBase>());
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(2, 2)]
    [InlineData(0, 5)]
    public void A_blur_ends_by_itself(float protect, float seconds)
    {
        Steps(3);
        PostEffectMgr.getInstance().enablePE(PEType.PE_RadialBlurEffect, true);
        var blur = main.GetComponent<RadialBlurEffect>()!;
        blur.setSpeicProtectTime(protect);
        blur.setParamFactor(1, 1, 0.2f);
        // Checked five frames on either side of the expected end: on after 85 and off after 95
        // frames for 2 seconds, on after 220 and off after 230 for 5. The 5 seconds are what a
        // protect time of 0 comes to.
        Steps((int)(seconds * 45) - 5);
        Assert.True(blur.Enabled);
        Steps(10);
        Assert.False(blur.Enabled);
    }

    [Fact]
    public void A_scene_changes_its_colours_and_takes_them_back()
    {
        Atmosphere.FogColor = Color.White;
        var sun = new SceneObject("sun").AddComponent<Light>();
        sun.Color = Color.White;
        var change = new SceneObject("change").AddComponent<MovieSceneEffectCom>();
        change.fogColorChangeInfo = new() { changeColor = true, endColor = Color.Black, duration = 1 };
        change.sceneLightColorChangeInfo = new() { changeColor = true, duration = 2, lightList = [new() { light = sun, endColor = Color.Black }] };
        change.PlayEffect();
        // 23 frames are about 0.51 seconds: half of the fog's one second, a quarter of the light's
        // two.
        Steps(23);
        Assert.InRange(Atmosphere.FogColor.R, 0.4f, 0.6f);
        Assert.InRange(sun.Color.R, 0.7f, 0.8f);
        // 93 frames in all pass the longer of the two durations, after which the component
        // switches itself off.
        Steps(70);
        Assert.Equal((Color.Black, Color.Black, false), (Atmosphere.FogColor, sun.Color, change.Enabled));
        change.Restore();
        Assert.Equal((Color.White, Color.White), (Atmosphere.FogColor, sun.Color));
        // Played again after Restore, this time to be cut short by the loading of a scene, which
        // must bring the fog back without a call to Restore.
        change.PlayEffect();
        Steps(50);
        EventManager.getInstance().Send(SceneEvent.LOAD_SCENE_START);
        Assert.Equal(Color.White, Atmosphere.FogColor);
    }
}
