/*
 * Finds the triangles of a mesh that a line hits or a box may touch, without testing them all. Of
 * returns the cached tree or builds a new one when the mesh's revision has changed. The
 * constructor sorts the triangles into halves through Build and then copies their corners in that
 * order, so a leaf is one run of neighbours. Ray and Find walk down from node 0 with a small stack
 * of waiting nodes and skip each branch whose box is out of reach.
 */
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>The triangles of a mesh in nested boxes. Shapes with the same mesh share it.</summary>
sealed class MeshTree
{
    /// <summary>
    /// A walk takes one node and adds two, so the stack grows by one for each level. Counts halve
    /// at each level, so even the largest int count needs only about 30 levels, well within 64.
    /// </summary>
    const int LeafSize = 4, Depth = 64;
    /// <summary>
    /// The weak keys let an unused mesh be collected, even though its tree points back at it.
    /// </summary>
    static readonly ConditionalWeakTable<Mesh, MeshTree> Known = [];

    record struct Node(Vector3 Min, Vector3 Max, int First, int Count);

    readonly Mesh mesh;
    readonly int revision;
    readonly Vector3[] corners;
    readonly List<Node> nodes = [];

    public Bounds Bounds => nodes.Count == 0 ? default : Bounds.FromMinMax(nodes[0].Min, nodes[0].Max);
    public bool IsOf(Mesh? other) => ReferenceEquals(mesh, other) && revision == mesh.Revision;
    /// <summary>
    /// The number is the place in the tree's sorted order, as Ray and Find give it, not the
    /// triangle's place in the mesh's indices.
    /// </summary>
    public (Vector3, Vector3, Vector3) Triangle(int i) => (corners[i * 3], corners[i * 3 + 1], corners[i * 3 + 2]);

    public static MeshTree Of(Mesh mesh)
    {
        if (Known.TryGetValue(mesh, out var tree) && tree.IsOf(mesh)) return tree;
        tree = new MeshTree(mesh);
        Known.AddOrUpdate(mesh, tree);
        return tree;
    }

    MeshTree(Mesh mesh)
    {
        this.mesh = mesh;
        revision = mesh.Revision;
        // One or two indices left over at the end are dropped. A mesh without triangles gets no
        // nodes, which both searches check first.
        var count = mesh.Indices.Length / 3;
        corners = new Vector3[count * 3];
        if (count == 0) return;
        var order = new int[count];
        var middles = new Vector3[count];
        for (var i = 0; i < count; i++)
        {
            order[i] = i;
            middles[i] = (Place(i * 3) + Place(i * 3 + 1) + Place(i * 3 + 2)) / 3;
        }
        nodes.Add(default);
        Build(0, order, middles, 0, count);
        // This must follow Build, which is what puts order into its final sequence.
        for (var i = 0; i < count; i++)
            for (var k = 0; k < 3; k++) corners[i * 3 + k] = Place(order[i] * 3 + k);
    }

    Vector3 Place(int index) => mesh.Vertices[mesh.Indices[index]].Position;

    // Inner nodes have a count of 0 and their two children side by side from First on.
    void Build(int node, int[] order, Vector3[] middles, int first, int count)
    {
        // min and max enclose whole triangles and become the node's box; low and high enclose only
        // their middles and choose the axis to split.
        Vector3 min = new(float.PositiveInfinity), max = new(float.NegativeInfinity), low = min, high = max;
        for (var i = first; i < first + count; i++)
        {
            for (var k = 0; k < 3; k++)
            {
                var p = Place(order[i] * 3 + k);
                min = Vector3.Min(min, p);
                max = Vector3.Max(max, p);
            }
            low = Vector3.Min(low, middles[order[i]]);
            high = Vector3.Max(high, middles[order[i]]);
        }
        // Larger counts split into halves of at least 2, so no leaf has a count of 0, the mark of
        // an inner node. Ten triangles become 5 and 5, then each 5 becomes 2 and 3.
        if (count <= LeafSize)
        {
            nodes[node] = new(min, max, first, count);
            return;
        }
        var span = high - low;
        var axis = span.X >= span.Y && span.X >= span.Z ? 0 : span.Y >= span.Z ? 1 : 2;
        // Halves of equal count keep the tree flat, whatever the mesh looks like.
        Array.Sort(order, first, count, Comparer<int>.Create((a, b) => middles[a][axis].CompareTo(middles[b][axis])));
        // Both places are reserved before the first child is built, because its own descendants
        // are added to the end of the list.
        var children = nodes.Count;
        nodes.Add(default);
        nodes.Add(default);
        nodes[node] = new(min, max, children, 0);
        Build(children, order, middles, first, count / 2);
        Build(children + 1, order, middles, first + count / 2, count - count / 2);
    }

    /// <summary>The nearest triangle before the distance, which becomes its own; −1 when there is none. Triangles may let through what comes from behind.</summary>
    public int Ray(Vector3 origin, Vector3 direction, bool oneSided, ref float distance)
    {
        var found = -1;
        if (nodes.Count == 0) return found;
        Span<int> waiting = stackalloc int[Depth];
        var left = 1;
        waiting[0] = 0;
        while (left > 0)
        {
            var node = nodes[waiting[--left]];
            // distance shrinks with each hit, so boxes beyond the nearest one so far drop out.
            if (!Boxes.Ray(Bounds.FromMinMax(node.Min, node.Max), origin, direction, distance)) continue;
            if (node.Count == 0)
            {
                waiting[left++] = node.First;
                waiting[left++] = node.First + 1;
                continue;
            }
            for (var i = node.First; i < node.First + node.Count; i++)
            {
                if (!Triangles.Ray(origin, direction, corners[i * 3], corners[i * 3 + 1], corners[i * 3 + 2], out var t) || t >= distance) continue;
                if (oneSided && FromBehind(i, direction)) continue;
                distance = t;
                found = i;
            }
        }
        return found;
    }

    /// <summary>
    /// The order of the corners sets the normal: (0,0,0), (1,0,0), (0,1,0) faces +z, so a ray
    /// towards +z comes from behind and one towards −z from the front.
    /// </summary>
    bool FromBehind(int i, Vector3 direction) => Vector3.Dot(Vector3.Cross(corners[i * 3 + 1] - corners[i * 3], corners[i * 3 + 2] - corners[i * 3]), direction) > 0;

    /// <summary>The triangles whose boxes reach into this one.</summary>
    public void Find(Bounds box, List<int> into)
    {
        if (nodes.Count == 0) return;
        Vector3 min = box.Min, max = box.Max;
        Span<int> waiting = stackalloc int[Depth];
        var left = 1;
        waiting[0] = 0;
        while (left > 0)
        {
            var node = nodes[waiting[--left]];
            if (node.Min.X > max.X || node.Min.Y > max.Y || node.Min.Z > max.Z || node.Max.X < min.X || node.Max.Y < min.Y || node.Max.Z < min.Z) continue;
            if (node.Count == 0)
            {
                waiting[left++] = node.First;
                waiting[left++] = node.First + 1;
                continue;
            }
            // A leaf adds all its triangles after one test of their common box, so some may lie
            // outside the box asked for. The list isn't cleared first.
            for (var i = node.First; i < node.First + node.Count; i++) into.Add(i);
        }
    }
}
