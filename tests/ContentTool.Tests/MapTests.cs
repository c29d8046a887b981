/*
 * Builds a tiny map from a text picture and checks that the server's files, the client's files and
 * the loaded scene tell the same story. Build writes the map with the lines a test adds, together
 * with the scene and materials it needs, and runs the whole content build from src to out. The
 * tests then read the binary output at fixed offsets, or load it into a Runtime and ask the scene
 * itself. Cells saved by the map editor and mistakes in map lines go the same way.
 */
using System.Numerics;
using Client;
using Engine;
using Xunit;

namespace ContentTool.Tests;

[Collection("Content")]
public sealed class MapTests : IDisposable
{
    /// <summary>
    /// One character covers 5 x 5 cells, and the lowest line is y 0 to 4. So RR is the house at x 0
    /// to 9, y 0 to 9, == is water from x 10 to 19, and %% is the bridge over it at y 5 to 9. Six
    /// characters would give 30 cells; the map's size cuts them off at 28.
    /// </summary>
    const string Picture = """
        picture
        ..==..
        RR%%..
        RR==TT
        end
        """;

    readonly string folder = Directory.CreateTempSubdirectory("map-test-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    void Source(string path, string text)
    {
        var full = Path.Combine(folder, "src", path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllText(full, text);
    }

    void Build(string lines)
    {
        Source("maps/pond.map", $"map test/pond size 28x15\nsun from 1,0\n{Picture}\n{lines}\n");
        Source("scenes/test/pond.xml", "<scene> <object name=\"MainCamera\"> <Camera/> </object> </scene>");
        Source("art/Materials/scenery.mat", "shader Engine/Lit\n");
        Source("art/Materials/sceneryNear.mat", "shader Engine/Lit\n");
        Source("art/Materials/sea.mat", "shader Engine/Transparent\n");
        ContentBuild.Run(new() { Content = Path.Combine(folder, "src"), Out = Path.Combine(folder, "out") });
    }

    [Fact]
    public void Picture_walls_and_server_agree()
    {
        Build("""
            npc 1001 at 26,13 facing 90
            monster 2001 at 25,7 count 3 lowLv=2
            zone 1 at 26,12 size 4x2
            drops 1001 1002
            fence from 21,13 to 24,13
            well at 2,12
            jump 3 at 8,12 to 22,12 over 4
            free 12,6 25,12
            """);
        var tiles = File.ReadAllBytes($"{folder}/out/server/pond.tile");
        var grid = File.ReadAllBytes($"{folder}/out/Assets/Resources/UpdateResources/PathObs/pondObstacle.bytes");
        // Both files are a header and then the cells row by row: 16+420*2=856 bytes for the
        // server, 44+420*5=2144 for the client.
        Assert.Equal((16 + 28 * 15 * 2, 44 + 28 * 15 * 5), (tiles.Length, grid.Length));
        // The house, the bridge over the water, the woods, the well, the fence, open grass.
        foreach (var (x, y, flag) in new[] { (3, 3, 1), (12, 2, 1), (12, 7, 0), (25, 2, 1), (2, 12, 1), (22, 13, 256), (26, 8, 0) })
        {
            Assert.Equal((x, y, flag), (x, y, BitConverter.ToInt16(tiles, 16 + (y * 28 + x) * 2)));
            Assert.Equal(flag switch { 1 => 1, 256 => 2, _ => 0 }, grid[44 + (y * 28 + x) * 5]);
        }
        Assert.Equal("npc 1001 at 26,13 facing 90\nmonster 2001 at 25,7 count 3\nzone 1 at 26,12 size 4x2\n", File.ReadAllText($"{folder}/out/server/pond.spawn"));
        using var stream = new BinaryReader(File.OpenRead($"{folder}/out/Assets/Resources/stream/binary/map/pond.bytes"));
        var elements = new MapElementVo();
        elements.unSerialize(stream);
        Assert.Equal((new Vector2(25, 7), 2), (elements.m_elementDict[2001].pt, elements.m_elementDict[2001].lowLv));
        // A zone is written by its centre and stored by its corner: 26-4/2=24 and 12-2/2=11.
        Assert.Equal((2, new Rect(24, 11, 4, 2)), (elements.m_dropItems.Count, elements.m_mapRectList[0].rect));

        using var run = new Runtime(new() { Folder = folder });
        // Layers get their names before the ray below looks one up by "Terrain", and the assets
        // are mounted before the scene is loaded from them.
        EngineConfig.nameLayers();
        Assets.Mount($"{folder}/out/Assets");
        Scenes.Load("pond");
        var jump = SceneObject.Find("JumpPoint3")!.GetComponent<CurvePath>()!;
        Assert.Equal((8, 22), (jump.Points[0].Position.X, jump.Points[^1].Position.X));
        Assert.Equal((1, 0), (Atmosphere.LightMaps.Count, SceneObject.Find("well_1")!.GetComponent<MeshRenderer>()!.LightMapIndex));
        var tufts = SceneObject.Find("grass")!.GetComponent<MapGrass>()!.GrassDataInfo!.BlockList.SelectMany(block => block.GrassItems).ToList();
        // The check that follows would pass on an empty list. M41 and M43 are a tuft's x and z:
        // left of the water only z above 10 is allowed, which is behind the house.
        Assert.NotEmpty(tufts);
        // It grows neither in the house nor on the water.
        Assert.All(tufts, tuft => Assert.True(tuft.TransformMatrix.M41 is < 10 or > 20 && (tuft.TransformMatrix.M41 > 20 || tuft.TransformMatrix.M43 > 10)));
        // The ray falls onto the middle of bridge cell 12,7. The height it meets has to equal the
        // float that follows the flag byte in that cell's five bytes.
        Assert.True(Physics.Ray(new(12.5f, 9, 7.5f), -Vector3.UnitY, 20, Layers.Mask("Terrain"), out var deck));
        Assert.Equal(BitConverter.ToSingle(grid, 44 + (7 * 28 + 12) * 5 + 1), deck.Point.Y, 3);
    }

    [Fact]
    public void A_pine_fades_for_whoever_stands_behind_its_lowest_branches()
    {
        Build("pine at 25,12 scale=0.9");
        using var run = new Runtime(new() { Folder = folder });
        var mesh = MeshFile.Read(File.ReadAllBytes($"{folder}/out/Assets/Resources/ProjectArt/Scene/test/pond/things_1_0.mesh"));
        var pine = mesh.Vertices.Where(v => Vector2.Distance(new(v.Position.X, v.Position.Z), new(25.5f, 12.5f)) < 3).ToList();
        float wide = (pine.Max(v => v.Position.X) - pine.Min(v => v.Position.X)) / 2;
        // Alpha carries the tree's half width, with 255 standing for 16 units, so one step is
        // about 0.06. Each vertex within 3 units of the trunk at 25.5,12.5 has to carry it.
        Assert.All(pine, v => Assert.InRange(v.Color.A / 255f * 16, wide - 0.15f, wide + 0.25f));
    }

    [Fact]
    public void What_the_map_editor_saved_comes_on_top_of_the_picture()
    {
        // A way into the house, a wall on the grass, and two road points, one on the bridge.
        Source("maps/pond.cells", "free 9,2 2\nblocked 26,8 2\navoided 2,12\nroad 12,7\nroad 24,7\n");
        Build("");
        string tile = $"{folder}/out/server/pond.tile";
        int Flag(int x, int y) => BitConverter.ToInt16(File.ReadAllBytes(tile), 16 + (y * 28 + x) * 2);
        // The number after a pair is a run along x: "blocked 26,8 2" also closes 27,8. The way in
        // opens 9,2 and leaves the house wall at 8,2 standing.
        Assert.Equal([0, 1, 1, 256], new[] { Flag(9, 2), Flag(8, 2), Flag(27, 8), Flag(2, 12) });

        var options = new BuildOptions { Content = Path.Combine(folder, "src"), Out = Path.Combine(folder, "out") };
        Assert.Equal("pond: 0 cells filled, 2 road points, 0 jumps.", MapTool.Run(options, "pond", false));
        var roads = new MapRoadInfo();
        roads.LoadMapRoadConfig(new(File.OpenRead($"{folder}/out/maps/pond.road")));
        Assert.Equal(2, Assert.Single(roads.nodePointConfig.list[0].linkPt).targetId);
        Assert.Contains("no scene", Assert.Throws<ContentException>(() => MapTool.Run(options, "lake", false)).Message);

        Source("maps/pond.cells", "free 9,2\nfree here\n");
        Assert.Contains("pond.cells: line 2", Assert.Throws<ContentException>(() => Build("")).Message);
    }

    [Theory]
    [InlineData("free 3,3", "pond.map(8)", "3,3 has to be free")]
    [InlineData("npc 1001 at 3,3", "pond.map(8)", "3,3 has to be free")]
    [InlineData("zone 1 at here size 2x2", "pond.map(8)", "\"here\" is no pair")]
    [InlineData("fence from 1,1", "pond.map(8)", "\"to\" is missing")]
    [InlineData("fontain at 1,12", "pond.map(8)", "means nothing")]
    public void Mistakes_are_named_with_their_line(string line, string place, string reason)
    {
        var error = Assert.Throws<ContentException>(() => Build(line)).Message;
        Assert.Contains(place, error);
        Assert.Contains(reason, error);
    }
}
