/*
 * Covers three separate parts of the scenery: speech bubbles, areas that notice the player, and
 * light map places kept in a template. The bubble test works on a window and lets frames pass,
 * whereas the other two call their objects directly and compare the return values or the fields.
 * They share no state with each other.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class SceneryTests : WindowTest
{
    static RectNode Group(string name) => (RectNode)UIManager.getInstance().getUICountollerBase(UINameDict.MovieChatBubbleUI)!.Transform.Find(name)!;

    [Theory]
    [InlineData(1, "normalBubbleGroup", 427)]
    [InlineData(2, "weddingBubbleGroup", 507)]
    public void A_bubble_is_as_wide_as_its_words_up_to_a_limit_and_goes_when_its_time_has_come(int type, string name, float widest)
    {
        // The window has to be bound to its class before the first bubble can open it.
        Ui.UiBindClass(new() { uiName = UINameDict.MovieChatBubbleUI, className = nameof(MovieChatBubble), type = (int)UICanvasType.MovieCanvas, uiType = (int)UIType.UI_GAME });
        UIMiscUtils.showMovieChatBubble(type, new string('w', 200), 30, -40, 2, 12);
        Steps(2);
        Assert.Equal((true, widest, new Vector2(30, -40)), (Group(name).Owner.ActiveInScene, Group(name).SizeDelta.X, Group(name).AnchoredPosition));
        UIMiscUtils.showMovieChatBubble(type, "Yes", 0, 0, 0, 12);
        // The width is read right after the call, so it must already fit the new words without
        // waiting for a frame.
        Assert.True(Group(name).SizeDelta.X < widest / 2);
        Steps(2);
        Assert.False(Group(name).Owner.ActiveInScene);
        // An argument of another type than a bubble request must not leave the window showing.
        Ui.Show(UINameDict.MovieChatBubbleUI, "no request");
        Assert.False(Ui.IsShow(UINameDict.MovieChatBubbleUI));
    }

    [Fact]
    public void Whoever_changes_armour_in_an_area_stays_in_it()
    {
        static SceneObject Shape(string tag = World.TAG_Player) => new("shape") { Tag = tag };
        var (area, body, oldArmour, newArmour, other) = (new OwnShapes(), Shape(), Shape(), Shape(), Shape("Untagged"));
        // Enter answers true only for the first player shape inside, and Exit only for the last
        // one to leave; shapes without the player's tag count for nothing.
        Assert.Equal((false, true, false), (area.Enter(other), area.Enter(body), area.Enter(oldArmour)));
        Assert.Equal((false, false), (area.Exit(oldArmour), area.Enter(newArmour)));
        // What is taken off doesn't leave by the door.
        newArmour.Active = false;
        // The inactive new armour no longer counts, so the body is the last to go, and its second
        // exit reports nothing.
        Assert.Equal((false, true, false), (area.Exit(other), area.Exit(body), area.Exit(body)));
        Assert.True(area.Enter(body));
    }

    [Fact]
    public void A_template_takes_its_places_in_the_light_maps_along()
    {
        var made = new SceneObject("made");
        var lit = new SceneObject("lit").AddComponent<MeshRenderer>();
        var dark = new SceneObject("dark").AddComponent<MeshRenderer>();
        foreach (var part in new[] { lit, dark }) part.Transform.SetParent(made.Transform, false);
        (lit.LightMapIndex, lit.LightMapScaleOffset) = (2, new(0.5f, 0.5f, 0.25f, 0));
        var light = made.AddComponent<PreDataLightmap>();
        light.saveLightMapInfo();
        (lit.LightMapIndex, lit.LightMapScaleOffset) = (-1, default);
        // The originals were cleared just before, so an index of 2 in the copy can only come from
        // the saved information.
        var copy = Objects.Clone(made);
        var parts = copy.FindAllBelow<MeshRenderer>(true).ToDictionary(part => part.Name, part => (part.LightMapIndex, part.LightMapScaleOffset.X));
        Assert.Equal(((2, 0.5f), -1), (parts["lit"], parts["dark"].LightMapIndex));

        var ground = new SceneObject("ground").AddComponent<MeshRenderer>();
        ground.LightMapIndex = 1;
        light.GetTerrainLightMap(ground.Owner.AddComponent<TerrainSettings>());
        // Afterwards the list holds two entries, both with the index of the ground.
        Assert.Equal([1, 1], light.m_RendererInfo.Select(info => info.lightmapIndex));
    }
}
