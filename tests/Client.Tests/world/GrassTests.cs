/*
 * Checks how grass is split into batches, how a place is turned into a block number and when the
 * player's position is passed to the shaders. Make builds the component and Sown its data; the
 * batches are read after a frame, since drawing happens there.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class GrassTests : GameTest
{
    static GrassInstance Make(int levels)
    {
        // The object stays inactive until the materials are in the list, so the component doesn't
        // start with an empty one.
        var owner = new SceneObject("grass") { Active = false };
        var grass = owner.AddComponent<GrassInstance>();
        for (int i = 0; i < levels; i++) grass._GrassMaterialList.Add(new("Engine/Lit"));
        owner.Active = true;
        return grass;
    }

    /// <summary>
    /// The first tuft names a texture that isn't in the list, so the tests also cover an unknown
    /// name.
    /// </summary>
    static GrassData Sown(int tufts) => new()
    {
        BlockXMax = 10,
        GrassTextures = [new Texture(4, 4) { Name = "lawn" }],
        BlockList = [new() { GrassItems = [.. Enumerable.Range(0, tufts).Select(i => new GrassItem { TextureName = i == 0 ? "unknown" : "lawn" })] }],
    };

    [Fact]
    public void All_tufts_are_drawn_in_as_few_batches_as_the_engine_allows()
    {
        var grass = Make(3);
        grass.SetMapGrassData(Sown(2500));
        Steps(1);
        // One batch holds at most 1023, and 1023 + 1023 + 454 = 2500. The tuft with the unknown
        // texture is therefore drawn too.
        Assert.Equal([1023, 1023, 454], grass.BatchSizes);
        grass.SetGrassLevel(3);
        Steps(1);
        grass.Clear();
        Steps(1);
        Assert.Empty(grass.BatchSizes);
    }

    [Fact]
    public void A_place_belongs_to_the_block_that_ends_beyond_it()
    {
        var grass = Make(1);
        // Without grass data there is no number of blocks in a row to reckon with, and the answer
        // is 0.
        Assert.Equal(0, grass.PosToBlockIndex(30.5f, 40));
        grass.SetMapGrassData(Sown(1));
        // Blocks are 30 wide and counted from 1, and the far edge still belongs to the block: 30
        // lies in 1, 30.5 in 2.
        Assert.Equal([(1, 1), (2, 1)], [GrassInstance.PosToBlock(30, 30), GrassInstance.PosToBlock(30.5f, 0.1f)]);
        // The place is in block (2, 2). With ten blocks in a row that makes 2 * 10 + 2 = 22.
        Assert.Equal(22, grass.PosToBlockIndex(30.5f, 40));
    }

    [Fact]
    public void A_tremble_of_the_player_isnt_told_to_the_shaders()
    {
        var grass = Make(1);
        grass.SetRolePosition(1, 2, 3);
        // A move of 0.0005 each way is ignored and the old position stays; 0.1 on one axis is
        // enough to be passed on.
        grass.SetRolePosition(1.0005f, 2.0005f, 3.0005f);
        Assert.Equal(new Vector3(1, 2, 3), grass.RolePosition);
        grass.SetRolePosition(1, 2, 3.1f);
        Assert.Equal(new Vector4(1, 2, 3.1f, 0), Shader.GetGlobal("_RolePosition"));
    }
}
