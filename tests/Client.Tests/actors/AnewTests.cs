/*
 * Checks that what hangs on an avatar, such as title, bubble, ring, companions and the look
 * through walls, survives a new body or plate and doesn't pass to somebody else. A test calls
 * Begin to enter the game and, where it needs a second player, Bring, which has the server make
 * one and keeps him in dan. Commands to the server then change bodies, states and places. As these
 * changes arrive only while the game steps, each is followed by a wait before the outcome is read.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>What a player shows stays with him when his body or the plate above his head is made anew, and nobody else gets it.</summary>
public class AnewTests(BuiltContent content) : EnteringTest(content)
{
    const int Slimed = 129, Brick = 145;

    /// <summary>
    /// Set by Bring. A player who goes out of view and returns has to be looked up again, as the
    /// companions test does.
    /// </summary>
    PlayerBase dan = null!;

    /// <summary>
    /// Looked up on every call, because a plate can be replaced while its avatar stays the same.
    /// </summary>
    static TitleInfo Plate(GameAvatar avatar) => AvatarTitleManager.Current!.getTitleInfo(avatar.avaterTitleUUid)!;
    /// <summary>
    /// Judged by the shader on the renderers of the body, so it tells what is drawn and not what a
    /// flag says.
    /// </summary>
    static bool SeenThroughWalls(PlayerBase player) =>
        player.assetGameObject!.getInstObj()!.FindAllBelow<SkinnedRenderer>().Any(skin => skin.SharedMaterials.Any(material => material?.Shader?.Name == "ApcShader/XRayEffect"));

    void Begin()
    {
        Launch();
        Enter("go");
        UntilThere();
    }

    void Bring(string name)
    {
        Server.Run("robot " + name);
        // Being listed isn't enough: the tests go on to use his body, so the wait is for a loaded
        // player.
        Until(() => ScenePlayerManager.getInstance().getPlayerByName(name)?.isLoaded() == true, name + " is there");
        dan = ScenePlayerManager.getInstance().getPlayerByName(name)!;
    }

    [Fact]
    public void Only_the_own_player_shows_through_walls()
    {
        Begin();
        Assert.True(SeenThroughWalls(Own));
        string body = Own.assetGameObject!.resPathIn;
        Own.jumpToForward();
        Steps(60);
        // The very object is kept, to recognise it when somebody else wears it.
        var worn = Own.assetGameObject.getInstObj()!;
        // Another body has another path, so the one worn until now is given back.
        Server.Run($"look {Own.name} body={Own.getJob() + 10}");
        Until(() => Own.assetGameObject!.resPathIn != body && Own.IsCreated());
        Assert.True(SeenThroughWalls(Own), "in other clothes, too");
        Bring("Dan");
        // With the job of the own player Dan needs the same model as the body just given back.
        Server.Run("@Dan job " + Own.getJob());
        Until(() => dan.assetGameObject?.resPathIn == body && dan.IsCreated());
        // Only if he really got the used body do the next two checks prove that it was cleaned of
        // the shader and of the effects.
        Assert.Same(worn, dan.assetGameObject!.getInstObj());
        Assert.False(SeenThroughWalls(dan));
        Assert.Empty(worn.FindAllBelow<ParticleEffectCom>(true));
    }

    [Fact]
    public void Nobody_hears_whom_he_has_hidden()
    {
        Begin();
        Server.Run("pet");
        // Empty if there is no bubble at all, so that hidden and missing bubbles compare alike.
        string Words() => AvatarTitleManager.Current!.Transform.Root.Owner.FindAllBelow<FaBaoBubbleCom>(true).Select(bubble => bubble.Transform.Find("Text")!.GetComponent<Text>()!.Value).FirstOrDefault() ?? "";
        Until(() => Words() != "", "the pet speaks", 120);
        Hide("pets");
        Steps(2);
        Assert.Equal("", Words());
        // The pet speaks again from time to time, so one look wouldn't do; this watches over 2700
        // steps.
        for (int i = 0; i < 60; i++)
        {
            Steps(45);
            Assert.Equal("", Words());
        }

        Server.Run("map 101 141 128");
        UntilThere(Field);
        Server.Run("spawn 2001");
        SceneMonster? slime = null;
        // Other slimes may live on the map; the distance picks one near the player, where the
        // command has put it.
        Until(() => (slime = SceneNpcManager.getInstance().getMonsterObjList().Find(npc => npc.npcData?.baseId == 2001 && npc.IsCreated() && Vector3.Distance(npc.getPos(), Own.getPos()) < 5)) != null, "a slime is there");
        Steps(20);
        slime!.showChatBubble("Blub");
        Steps(2);
        // Shows that the bubble works before the hiding, without which the zeros below would mean
        // nothing.
        Assert.True(Plate(slime).showBubbleTime > 0);
        Hide("monsters");
        Steps(2);
        Assert.Equal(0, Plate(slime).showBubbleTime);
        // Hiding ends the bubble that is there and also refuses a new one.
        slime.showChatBubble("Blub");
        Assert.Equal(0, Plate(slime).showBubbleTime);

        static void Hide(string what) => new ScriptManager("settingManager").Call("hide", what, true);
    }

    [Fact]
    public void A_new_plate_says_what_the_old_one_said()
    {
        Begin();
        Server.Run("map 101 141 128");
        UntilThere(Field);
        Bring("Dan");
        GameMain.getInstance().isToBeNumberOneMap = true;
        var score = new rtScoreTitleNineFirstUnderHeavenUserCmd { tempid = dan.tempId, score = 7 };
        ScenePlayerService.getInstance().onFirstActiveChange(score);
        ScenePlayerManager.getInstance().updateAllPlayerBlone(new() { type = 1, id = dan.tempId, npcId = 2010 });
        // Proves that both marks are there before the first change, so that a later failure is the
        // fault of the new plate.
        Says("at first");
        Server.Run("@Dan state add " + Slimed);
        // Morphing alone isn't enough: the new body must be finished, too, since the plate is made
        // anew with it.
        Until(() => dan.IsMorphing() && dan.IsCreated());
        Says("as a slime");
        Server.Run("@Dan state del " + Slimed);
        Until(() => !dan.IsMorphing() && dan.IsCreated());
        Says("as himself again");
        Server.Run("@Dan kill");
        Until(() => dan.isDeath());
        Until(() => !dan.isDeath(), "he rises", 20);
        Says("once he has risen");
        // A script can give anybody a killer and a count-down.
        Plate(dan).setKillerText("Slain by Cy");
        Plate(dan).setTimeDownInfo(60, 1, "", new(), "ec1c1cff");
        Steps(5);
        // Texts that aren't shown are left out, so that Single finds the one killer's line on
        // screen.
        var texts = AvatarTitleManager.Current!.m_textRoot!.Owner.FindAllBelow<Text>().Where(text => text.Owner.ActiveInScene).ToArray();
        var killer = texts.Single(text => text.Value == "Slain by Cy");
        // The count-down sits under the same parent as the killer's line, and its height there
        // must be between 0 and 100.
        Assert.InRange(killer.Transform.Parent!.Find("time")!.LocalPosition.Y, 0, 100);

        void Says(string when)
        {
            Steps(5);
            // Fetched afresh, since the plate from before the change may be gone.
            var plate = Plate(dan);
            Assert.True(plate.isShowElement(TitleShowElementType.SCOREIMG) && plate.isShowElement(TitleShowElementType.BelongIcon), when);
        }
    }

    [Fact]
    public void A_guild_named_before_its_monument_is_there_stands_above_it()
    {
        Begin();
        var mara = SceneNpcManager.getInstance().getNpcByBaseId(1001)!;
        Until(mara.isLoaded);
        // The plate is taken away first, so that the name comes while there is none; addTitle then
        // has to remember it.
        mara.ClearTitle();
        mara.SetGuildNameText("Lanterns");
        mara.addTitle();
        Steps(5);
        Assert.Contains(AvatarTitleManager.Current!.m_textRoot!.Owner.FindAllBelow<Text>(), text => text.Value == "Lanterns");
    }

    [Fact]
    public void The_own_name_stays_above_the_head_whatever_the_camera_does()
    {
        Begin();
        float before = Plate(Own).currentPosition.Y;
        CameraManager.getInstance().GetCameraFollowTargetCom()!.startingDistance *= 0.6f;
        Steps(60);
        var head = UIManager.getInstance().WorldPointToCanvasPos(Own.getPos() + new Vector3(0, Own.getBodyHeight(), 0));
        // The head must have moved by more than 5 on the canvas, or a plate that simply stood
        // still would pass the next check.
        Assert.NotEqual(before, head.Y, 5f);
        Assert.Equal(head.Y, Plate(Own).currentPosition.Y, 1f);
    }

    [Fact]
    public void Whoever_is_hidden_hides_with_his_ring_and_comes_back_whole()
    {
        Begin();
        Bring("Dan");
        World.getInstance().setSelectAvatar(dan, true);
        var ring = dan.getTransformForPos()!.Children.Single(child => child.Name.StartsWith("SelEffect_", StringComparison.Ordinal)).Owner;
        Assert.True(ring.Active);
        dan.setVisible(false);
        Assert.False(ring.Active);
        // A recoil starts while he is hidden, and he is shown again two steps into it. His body
        // must still end up on his usual layer and not stay on that of the hidden.
        dan.playRecoil(Own.getPos());
        Steps(2);
        dan.setVisible(true);
        Steps(2);
        Assert.True(ring.Active);
        Assert.Equal(dan.getLayerId(), dan.assetGameObject!.getInstObj()!.Layer);
    }

    [Theory]
    [InlineData(Slimed, "False False 1")]
    [InlineData(Brick, "True False 1")]
    public void Companions_are_the_same_whether_one_saw_the_change_or_not(int state, string expected)
    {
        Begin();
        Bring("Dan");
        Server.Run("look Dan small=1");
        Server.Run("look Dan trump=1");
        Server.Run("look Dan guard=1");
        Steps(60);
        Server.Run("@Dan state add " + state);
        Until(() => (dan.IsMorphing() || dan.moveBrickState) && dan.IsCreated());
        Steps(60);
        Assert.Equal(expected, Companions());
        // Away and back again: Dan leaves the view and is made anew with the state already on him.
        // The same words must come out as when the change was watched: the small companion, the
        // trump, and the number of those that follow.
        Transfer("20 55");
        Transfer("88 173");
        Until(() => ScenePlayerManager.getInstance().getPlayerByName("Dan")?.isLoaded() == true, "Dan is there again");
        dan = ScenePlayerManager.getInstance().getPlayerByName("Dan")!;
        Steps(60);
        Assert.Equal(expected, Companions());

        string Companions() => string.Join(' ', dan.getChildrenHorseTransform() != null, dan.getFaBaoTransform() != null,
            dan.getTransformForPos()!.Children.Count(child => child.Owner.GetComponent<AvatarFollowObj>() != null));
    }
}
