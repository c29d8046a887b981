namespace Engine;

// A long fight leaves hundreds of equal things behind, and each drawing costs time of its own. What stands side by side in the
// order of drawing and differs in its place only is drawn at once, so that the picture stays the same.
sealed partial class DrawPass
{
    readonly List<EffectMesh> joined = [];
    Matrix4x4[] worlds = [];
    int collected;

    /// <summary>How often the graphics card is asked to draw.</summary>
    public int Drawings { get; private set; }

    public void Join()
    {
        int kept = 0, effects = 0, places = 0;
        collected = Count;
        Drawings = 0;
        GatherLights();
        for (int i = 0, next; i < Count; i = next)
        {
            ref var item = ref Items[Order[i].Item];
            next = i + 1;
            if (item.Kind == DrawKind.Mesh && item.Material is not null && item.Renderer is { LightMapIndex: < 0 })
                while (next < Count && next - i < Draw.MaxCopies && Alike(item, Items[Order[next].Item])) next++;
            int count = next - i;
            if (count > 1 && item.Effect is not null) JoinEffects(ref item, i, count, effects++);
            else if (count > 1) JoinCopies(ref item, i, count, ref places);
            Order[kept++] = Order[i];
            Drawings += item.Kind == DrawKind.Interface ? item.Count : 1;
        }
        Count = kept;
    }

    /// <summary>Effects that only add light look the same in any order, so those of one material come together.</summary>
    void GatherLights()
    {
        for (int i = 0, next; i < Count; i = next + 1)
        {
            for (next = i; next < Count && OnlyAdds(Items[Order[next].Item]); next++)
                Order[next] = new((ulong)Items[Order[next].Item].Material!.Id, 0, Order[next].Item);
            if (next - i > 2) Order.AsSpan(i, next - i).Sort();
        }
    }

    static bool OnlyAdds(in DrawItem item) =>
        item is { Effect: not null, Material.Shader.Passes: [{ Blends: true, Destination: BlendFactor.One, WritesDepth: false }] };

    static bool Alike(in DrawItem a, in DrawItem b) =>
        b.Kind == DrawKind.Mesh && ReferenceEquals(a.Material, b.Material) && a.Lights == b.Lights && a.Layer == b.Layer &&
        (a.Effect is null ? ReferenceEquals(a.Mesh, b.Mesh) && a.Part == b.Part : b.Effect is not null) &&
        b.Renderer is { LightMapIndex: < 0 } && MaterialValues.Same(a.Values, b.Values);

    void JoinEffects(ref DrawItem item, int first, int count, int number)
    {
        if (number == joined.Count) joined.Add(new());
        var all = joined[number];
        all.Clear();
        for (int k = 0; k < count; k++) all.Add(Items[Order[first + k].Item].Effect!);
        item.Mesh = all.Finish();
    }

    void JoinCopies(ref DrawItem item, int first, int count, ref int places)
    {
        if (worlds.Length < Count) worlds = new Matrix4x4[Items.Length];
        if (Chosen.Length < ChosenCount + count) Array.Resize(ref Chosen, (ChosenCount + count) * 2);
        (item.Kind, item.Places, item.First, item.Count) = (DrawKind.Copies, worlds, ChosenCount, count);
        for (int k = 0; k < count; k++)
        {
            worlds[places] = Items[Order[first + k].Item].World;
            Chosen[ChosenCount++] = places++;
        }
    }
}
