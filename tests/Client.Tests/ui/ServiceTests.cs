/*
 * Checks the helpers the window manager offers besides opening windows: auto-play marks, the
 * background picture, animation clips, windows that give way to others, and buttons with level
 * checks. The tests call the manager or send an event, step the game where the effect takes time,
 * and then look at the scene objects.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>What the window manager offers beside windows.</summary>
[Collection("Game")]
public class ServiceTests : WindowTest
{
    /// <summary>
    /// The manager remembers the move and attack flags while marks are switched off, so switching
    /// them on shows a mark at once. Moving wins over attacking, and the attack mark returns when
    /// the moving ends.
    /// </summary>
    [Fact]
    public void One_mark_at_most_tells_what_the_player_does_alone()
    {
        Ui.SetAutoMarkActive(false);
        Ui.SetAutoMoveMark(true);
        Ui.SetAutoAttackMark(true);
        Assert.Equal("", Marks());
        Ui.SetAutoMarkActive(true);
        Assert.Equal("autoMoveAni", Marks());
        Ui.SetAutoMoveMark(false);
        Assert.Equal("autoHookAni", Marks());
        Ui.SetAutoMoveMark(true);
        Assert.Equal("autoMoveAni", Marks());
        Ui.SetAutoMarkActive(false);
        Assert.Equal("", Marks());

        // A mark counts as hidden when it is inactive or has been moved far to the left, so both
        // are filtered out.
        string Marks() => string.Join(' ', Ui.GetStaticTransform((int)UIStaticLayoutType.BOTTOM_CENTER)!.Find("autoMarkParent")!.Children
            .Where(mark => mark.Owner.Active && mark.LocalPosition.X > -5000).Select(mark => mark.Name.Replace("(Clone)", "")));
    }

    [Fact]
    public void The_old_view_stands_before_the_map_that_loads()
    {
        var root = Ui.m_UIRoot!.GetComponent<UIRoot>()!;
        var kept = new SceneObject("kept").AddComponent<MeshRenderer>();
        Ui.PrintScreenLoadMap(kept, null, new(1, 2, 3), default, Vector3.One);
        Assert.True(root.getBgObject()!.ActiveInScene);
        Assert.Equal((root.getBgObject()!.Transform, new Vector3(1, 2, 3), root.getBgObject()!.Layer), (kept.Transform.Parent, kept.Transform.LocalPosition, kept.Owner.Layer));
        Ui.ClearPrintScreenLoadMap();
        Steps(1);
        // Clearing must both switch the background group off and destroy the kept renderer; the
        // step before gives the destruction time to happen.
        Assert.False(root.getBgGroup()!.Active || kept.Alive());
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// Windows and the old map view share one background object. It is fetched once before the
    /// loop, so the second round proves that hiding and clearing left it usable.
    /// </summary>
    [Fact]
    public void The_windows_get_their_background_back_from_the_old_view()
    {
        Directory.CreateDirectory(Folder + "/pictures/UITexture/bg");
        File.WriteAllBytes(Folder + "/pictures/UITexture/bg/sea.png", new Texture(2, 2).EncodePng());
        Assets.Mount(Folder + "/pictures");
        var picture = Ui.m_UIRoot!.GetComponent<UIRoot>()!.getBgObject()!;
        for (var map = 0; map < 2; map++)
        {
            // The stored file is a .png while the event names a .jpg, so the picture has to be
            // found regardless of the extension.
            EventManager.getInstance().Send(UIEvent.SHOW_BGIMG, ShowBgInfo.Create("UITexture/bg/sea.jpg"));
            Steps(3);
            Assert.True(picture.ActiveInScene);
            EventManager.getInstance().Send(UIEvent.HIDE_BGIMG);
            Ui.PrintScreenLoadMap(null, null, default, default, default);
            Ui.ClearPrintScreenLoadMap();
        }
    }

    [Fact]
    public void Scripts_ask_a_clip_for_its_length_and_change_its_speed()
    {
        var player = new SceneObject("player").AddComponent<ClipPlayer>();
        player.Clips.Add(new("wave", 2, true));
        var wave = UIManager.GetAnimationState(player, "wave")!;
        // The state is a handle on the player, not a copy: a speed set here is read back through
        // SpeedOf.
        wave.Speed = 0.5f;
        Assert.Equal((2, 0.5f, false), (wave.Length, player.SpeedOf("wave"), wave.Playing));
        Assert.Null(UIManager.GetAnimationState(player, "run"));
    }

    [Fact]
    public void A_scene_window_gives_way_for_good_and_is_opened_anew()
    {
        Bind("Plate", UICanvasType.SceneCanvas);
        Bind("Shop");
        Ui.Show("Plate", "here");
        var first = Window("Plate");
        // The third argument names the window that gives way. Plate is really closed, and closing
        // Shop opens a new instance with the old argument "here".
        Ui.Show("Shop", null, "Plate");
        Assert.False(Ui.IsOpen("Plate"));
        Ui.Close("Shop");
        // Steps is here the window's own record of calls, not the method that advances the game.
        Assert.Contains("Show here", Window("Plate").Steps);
        Assert.NotSame(first, Window("Plate"));
    }

    [Fact]
    public void A_button_is_grey_until_its_level_is_reached()
    {
        var me = new SceneObject("game").AddComponent<GameMain>().m_SelfPlayer;
        me.setRoleLevel(25);
        var button = new SceneObject("button", typeof(RectNode), typeof(Image), typeof(Button));
        var game = button.AddComponent<GameButtonCom>();
        (game.checkLevel, game.checkFailImgGray) = (30, true);
        Steps(1);
        // True means the button is blocked, and the level flag tells that the level is the reason:
        // 25 is below 30.
        Assert.True(game.CheckCondition(out _, out var level, out _) && level);
        me.setRoleLevel(30);
        // The material is checked without a step in between, so the handler of this event has to
        // remove the grey at once.
        EventManager.getInstance().Send(RoleEvent.MAINUSER_LEVELUP);
        Assert.False(game.CheckCondition(out _, out _, out _));
        Assert.Null(button.GetComponent<Image>()!.Material);
    }
    [Fact]
    public void A_button_that_vanishes_under_the_pointer_comes_back_in_its_size()
    {
        var button = new SceneObject("button", typeof(RectNode), typeof(Image), typeof(Button));
        var game = button.AddComponent<GameButtonCom>();
        game.OnPointerDown(new());
        Steps(10);
        Assert.Equal(0.9f, button.Transform.LocalScale.X, 0.01f);
        // Deactivating interrupts the press, and no pointer-up follows. The scale must still
        // return from 0.9 to exactly 1, or the button would reappear shrunken.
        button.Active = false;
        Steps(10);
        Assert.Equal(1, button.Transform.LocalScale.X);
    }
}
