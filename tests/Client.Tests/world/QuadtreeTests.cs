/*
 * Tests the tree that loads scenery around a moving focus. The first test checks how an area is
 * split into leaves and how a point finds its leaf. The others put counting things into a tree,
 * start it with initUpdate and move the focus with Update, then compare how often each thing was
 * swapped in or out.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class QuadtreeTests : GameTest
{
    sealed class Thing(float x, float z, float half = 0.5f) : IQtUserData
    {
        public int In, Out;
        public bool Sync, Completed;
        public Vector3 GetCenter() => new(x, 0, z);
        public Vector3 GetExtends() => new(half);
        public void SwapIn(bool sync) => (In, Sync) = (In + 1, sync);
        public void SwapOut() => Out++;
        public bool IsSwapInCompleted() => Completed;
    }

    /// <summary>
    /// Both sides are halved together, and the shorter one decides when to stop: 512 by 100 ends
    /// after two halvings at 128 by 25, which makes 4 x 4 = 16 leaves.
    /// </summary>
    [Theory]
    [InlineData(512, 512, 1024, 16, 16)]
    [InlineData(60, 60, 16, 15, 15)]
    [InlineData(50, 50, 4, 25, 25)]
    [InlineData(512, 100, 16, 128, 25)]
    public void All_leaves_are_equally_large(float width, float height, int count, float leafWidth, float leafHeight)
    {
        var root = new UQtNode(new(10, -20, width, height));
        UQtAlgo.BuildRecursively(root);
        var leaves = new List<UQtLeaf>();
        UQtAlgo.ForeachLeaf(root, leaves.Add);
        Assert.Equal(count, leaves.Count);
        Assert.All(leaves, leaf => Assert.Equal(new(leafWidth, leafHeight), leaf.Bound.Size));
        Assert.Same(leaves[0], UQtAlgo.FindLeafRecursively(root, new(10, -20)));
        // A leaf includes its lower edge but not its upper one, so the far edge of the root
        // belongs to no leaf.
        Assert.Null(UQtAlgo.FindLeafRecursively(root, new(10 + width, -20)));
    }

    [Fact]
    public void What_lies_near_the_focus_is_loaded_once_and_stays()
    {
        var tree = new UQuadtree(new(0, 0, 512, 512));
        // In the focus leaf, two leaves away, three away, and one that two leaves share.
        Thing near = new(8, 8), reached = new(40, 8), far = new(56, 8), shared = new(16, 24), touching = new(64.5f, 8);
        foreach (var thing in new[] { near, reached, far, shared, touching }) tree.Receive(thing);
        int finished = 0;
        var visited = new List<UQtLeaf?>();
        tree.FocusCellChanged += (_, leaf) => visited.Add(leaf);
        tree.initUpdate(new(8, 8), () => finished++);
        // The shared thing spans x from 15.5 to 16.5 and is swapped in once for each of its two
        // leaves.
        Assert.Equal((1, 1, 0, 2, false), (near.In, reached.In, far.In, shared.In, near.Sync));

        void Frames(float x)
        {
            for (int i = 0; i < 45; i++)
            {
                Run.Step(1f / 45);
                tree.Update(new(x, 8));
            }
        }
        // At 15 the focus is still in the first leaf, and the pass can't finish while its things
        // report that they are incomplete.
        Frames(15);
        Assert.Equal((0, UpdateState.UpdateState_Updating), (finished, tree.updateState));
        near.Completed = reached.Completed = shared.Completed = true;
        Frames(15);
        Assert.Equal((1, UpdateState.UpdateState_UpdateOk), (finished, tree.updateState));
        Frames(17);
        // From the second leaf the reach ends at x = 64. The touching thing begins exactly there
        // and stays out, and the callback isn't called a second time.
        Assert.Equal((1, 1, 1, 0, 1), (near.In, reached.In, far.In, touching.In, finished));
        Frames(-1);
        Assert.Equal([0, 16, null], visited.Select(leaf => leaf?.Bound.X));
        tree.destroy();
        Assert.Equal((1, 2), (near.Out, shared.Out));
    }

    [Fact]
    public void Nothing_to_load_ends_the_first_pass_at_once()
    {
        int finished = 0;
        new UQuadtree(new(0, 0, 100, 100)).initUpdate(new(500, 5), () => finished++);
        Assert.Equal(1, finished);
        var alone = new Thing(5, 5);
        var tree = new UQuadtree(new(0, 0, 100, 100));
        tree.Receive(alone);
        tree.initUpdate(new(5, 5), null);
        // Without a callback the things are asked to load synchronously.
        Assert.True(alone.Sync);
    }
}
