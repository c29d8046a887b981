/*
 * Builds single widgets from short templates, lets a chosen number of frames of a chosen length
 * pass, and checks what is left on screen. Make, PressAt and Click come from WidgetTest, while
 * Steps moves the game's time on, so each expectation is a sum of frames times seconds. The two
 * animation tests first call MountAnimations, which writes clips, graphs and prefabs to the test's
 * folder and mounts them as assets. The managers are shared singletons, so the class joins the
 * "Game" collection, whose tests xUnit doesn't run in parallel.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class EffectTests : WidgetTest
{
    const string Spark = """<object name="spark"><Particles Loop="false" Duration="0.1" Rate="100" Life="0.1,0.1"/></object>""";

    /// <summary>
    /// Counts starts, not frames: one for an effect that is already shown on entry, and one more
    /// for each change of the spark from resting to playing. It gives up after 200 frames of 0.02
    /// s, or 4 s, so an effect that doesn't end can't hang the test.
    /// </summary>
    int Plays(ParticleEffectCom effect)
    {
        var (plays, shown) = (0, effect.Owner.Active);
        if (shown) plays++;
        // The spark is looked up while the effect still exists. Inside the loop it may go during a
        // step, which is why it is asked for being alive before Playing is read.
        var spark = effect.Transform.Find("spark")!.GetComponent<Particles>()!;
        var playing = true;
        for (var i = 0; i < 200 && effect.Alive() && effect.Owner.Active; i++)
        {
            Steps(1, 0.02f);
            if (!spark.Alive()) break;
            if (spark.Playing && !playing) plays++;
            playing = spark.Playing;
        }
        return plays;
    }

    /// <summary>
    /// A PlayCount of 1 is expected to give one play, but 3 gives four: the first and three more.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(3, 4)]
    public void Particles_play_as_often_as_asked_and_hide(int count, int plays)
    {
        var effect = Make<ParticleEffectCom>($"PlayCount=\"{count}\"", Spark);
        Assert.Equal(plays, Plays(effect));
        Assert.False(effect.Owner.Active);
        // Play on a hidden effect has to show it and start the count afresh, or the second tally
        // would fall short of the first.
        effect.Play();
        Assert.Equal(plays, Plays(effect));
    }

    [Fact]
    public void An_effect_can_end_with_its_object()
    {
        var effect = Make<ParticleEffectCom>("NeedDestroy=\"true\"", Spark);
        var gone = false;
        // The callback itself asks whether the effect is alive, so the test passes only if
        // destroyCall comes after the object has gone. The 30 frames make 0.6 s, well past the 0.1
        // s of emission and 0.1 s of life.
        effect.destroyCall = () => gone = !effect.Alive();
        Steps(30, 0.02f);
        Assert.True(gone);
    }

    [Fact]
    public void A_mask_lets_presses_through_its_hole_and_follows_the_target()
    {
        var button = Make<Button>(beside: "<Image/>");
        var pressed = 0;
        button.OnClick.Add(() => pressed++);
        // Made after the button and larger than it, the mask lies on top. With no target yet it
        // has no hole, so the first press at the middle counts as a wrong click.
        var mask = Make<HollowOutMask>(size: "1136,640");
        Record(UIEvent.UI_GUIDE_CLICK_ERROR);
        Steps(30);
        PressAt(0, 0);
        mask.SetTarget((RectNode)button.Transform);
        PressAt(0, 0);
        // The button is 100 high and reaches 50 up from the middle, so a press at 80 misses the
        // hole. That makes one press on the button and two wrong ones.
        PressAt(0, 80);
        Assert.Equal((1, 2), (pressed, Events.Count));
        // Now the button covers 30 to 130 upwards. The places of hit and miss change over, once
        // the mask has had some frames to follow.
        button.Transform.LocalPosition = new(0, 80, 0);
        Steps(30);
        PressAt(0, 80);
        PressAt(0, 0);
        Assert.Equal((2, 3), (pressed, Events.Count));
        // With its target destroyed the hole must close: the place that led to the button a moment
        // ago gives a fourth wrong click.
        Objects.Destroy(button.Owner);
        PressAt(0, 80);
        Assert.Equal(4, Events.Count);
    }

    [Fact]
    public void A_cover_shows_for_three_seconds_at_most()
    {
        var cover = Make<BlackCanvasProtectCom>();
        Steps(25, 0.1f);
        // 2.5 s have passed here. Switching the cover off and on must begin the three seconds
        // anew: it is still there 2.9 s later and gone after 3.2 s.
        cover.Owner.Active = false;
        cover.Owner.Active = true;
        Steps(29, 0.1f);
        Assert.True(cover.Owner.Active);
        Steps(3, 0.1f);
        Assert.False(cover.Owner.Active);
    }

    [Fact]
    public void Objects_of_one_kind_are_switched_together()
    {
        // Objects "a" and "c" carry a Text and are switched, "b" has only an Image and keeps its
        // state. "c" starts inactive and is reached thanks to includeInactive.
        var group = Make<AssignGameActiveSetCom>("component=\"#a:Text\" includeInactive=\"true\"",
            """<object name="a"><Text/></object> <object name="b"><Image/></object> <object name="c" active="false"><Text/></object>""");
        group.setActive(true);
        Assert.Equal("a b c", Shown());
        group.setActive(false);
        Assert.Equal("b", Shown());

        string Shown() => string.Join(' ', group.Transform.Children.Where(c => c.Owner.Active).Select(c => c.Name));
    }

    /// <summary>
    /// The clip moves X from 0 within 0.2 s, to 7 for "flash" and to 1 for the others, so the place
    /// reached tells which clip was played. The folder must exist already.
    /// </summary>
    void MountClip(string name, bool loops) => File.WriteAllText(Path.Combine(Folder, "clips", "Resources", "Animation", name + ".anim"), $"""
        <clip name="{name}" length="0.2" loops="{(loops ? "true" : "false")}"><curve path="" field="Transform.LocalPosition.X" keys="0:0, 0.2:{(name == "flash" ? 7 : 1)}"/></clip>
        """);

    void MountAnimations()
    {
        var folder = Path.Combine(Folder, "clips", "Resources", "Animation");
        // Creating Prefabs also creates the Animation folder above it, into which MountClip
        // writes.
        Directory.CreateDirectory(Path.Combine(folder, "Prefabs"));
        foreach (var (name, loops) in new[] { ("stamp", false), ("glow", true), ("flash", false) })
        {
            MountClip(name, loops);
            File.WriteAllText(Path.Combine(folder, name + ".animator"), $"""
                <AnimatorGraph><Layers><layer Name="base"><States><state Name="{name}" Clip="@Assets/Resources/Animation/{name}.anim"/></States></layer></Layers></AnimatorGraph>
                """);
            File.WriteAllText(Path.Combine(folder, "Prefabs", name + ".prefab"), $"""<object name="{name}"><Animator Graph="@Assets/Resources/Animation/{name}.animator"/></object>""");
        }
        Assets.Mount(Path.Combine(Folder, "clips"));
    }

    [Fact]
    public void Animated_objects_go_when_they_have_played()
    {
        MountAnimations();
        var manager = UIAnimationManager.getInstance();
        var canvas = Ui.GetParentTransform((int)UICanvasType.PopupCanvas)!;
        // The name is passed twice, as the animation to load and again as the last argument. The
        // flag decides what happens at the end: destroyed when true, only hidden when false.
        UIAnimationInfo Load(string name, bool destroys) => manager.LoadAnimation(canvas, name, new(3, 4, 0), Vector3.One, destroys, name)!;
        var (stamp, glow, flash) = (Load("stamp", true), Load("glow", true), Load("flash", false));
        Assert.Null(manager.LoadAnimation(canvas, "none", default, Vector3.One, true, "none"));
        Assert.Contains(Complaints, line => line.Text.Contains("none"));
        for (var i = 0; i < 30; i++)
        {
            Steps(1, 0.02f);
            // The manager is updated by hand after each frame. The 30 frames make 0.6 s, three
            // times the length of a clip, so what doesn't loop has ended.
            manager.Update();
        }
        Assert.Null(stamp.aniObj);
        Assert.Equal((true, false), (glow.aniObj!.isActive(), flash.aniObj!.isActive()));
        // The stamp destroyed itself when it ended, so there is nothing left to destroy and the
        // answer is false. Its name is free to be loaded again.
        Assert.False(manager.DestroyAnimation(stamp));
        Assert.True(Load("stamp", true).aniObj!.isActive());
        // One that went with its window can be loaded again.
        Objects.Destroy(glow.aniObj.getInstObj());
        Steps(1);
        Assert.True(Load("glow", true).aniObj!.isActive());
    }

    [Fact]
    public void A_clip_takes_the_place_of_the_background_s_own()
    {
        MountAnimations();
        // The background starts with the stamp's graph, which would bring X to 1. Reaching 7
        // proves that the flash clip has replaced it.
        var background = Make<UIBgAnimation>(beside: """<Animator Graph="@Assets/Resources/Animation/stamp.animator"/>""");
        background.setAnimation("Animation/flash.anim");
        Steps(30, 0.01f);
        Assert.Equal(7, background.Transform.LocalPosition.X, 0.01f);
        background.setAnimation("");
        Assert.False(background.GetComponent<Animator>()!.Enabled);
        // The clip is named without its ending this time, and setting one switches the Animator on
        // again.
        background.setAnimation("Animation/flash");
        Assert.True(background.GetComponent<Animator>()!.Enabled);
    }
}
