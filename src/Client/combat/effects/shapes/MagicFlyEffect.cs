/*
 * Sends a row of parallel objects towards the place where the target stood at the start. setParam
 * fixes direction, start points and goal once, onFlyMagicCreate sets each object down when it has
 * loaded, and Update pushes those that are there by a fixed step per call. Later movement of the
 * target changes nothing. isFinished watches the first trace alone, and Destroy returns the
 * objects before the instance goes to the pool.
 */
namespace Client;

/// <summary>Traces side by side that fly from the attacker to the target. The only shape that ends its effect.</summary>
public sealed class MagicFlyEffect : IMagicEffect
{
    readonly AssetGameObjectProxy.OnAssetGameObjectProxyCreate placed;
    (AssetGameObjectProxy? Proxy, Vector3 From)[] traces = [];
    MagicData magicData = null!;
    Vector3 flydir, firstFlyDstPos;
    float speed;
    int count, layerId;

    public MagicFlyEffect() => placed = onFlyMagicCreate;

    public void setParam(IMagicProxy attacker, IMagicProxy target, MagicData row, int layer, bool immediate)
    {
        (magicData, layerId) = (row, layer);
        // Units a frame.
        speed = (float)row.bindOffsetX;
        var up = new Vector3(0, (float)row.bindOffsetY, 0);
        Vector3 from = attacker.getPos(), to = target.getPos();
        // The aim runs from the raised start point to half the target's body height.
        flydir = Geo.Normalized(to + new Vector3(0, target.getBodyHeight() / 2, 0) - (from + up));
        if (row.flyTraceCount <= 0)
        {
            Util.LogError(row.magicId + " 配置为fly魔法,但是没有tracecount");
            return;
        }
        var side = Vector3.Cross(flydir, Vector3.UnitY);
        float space = (float)row.flySpan, half = space * row.flyTraceCount / 2;
        // The goal of the first trace, moved aside as far as its start. With three traces and a
        // span of 2, half is 3 and the starts lie 3, 1 and -1 to the side.
        firstFlyDstPos = to + side * half;
        if (row.EffectPath.Length == 0) return;
        if (row.flyTraceCount > traces.Length) traces = new (AssetGameObjectProxy?, Vector3)[row.flyTraceCount];
        for (int i = 0; i < row.flyTraceCount; i++)
        {
            // count goes up before Load, because onFlyMagicCreate searches just the first count
            // entries.
            ref var trace = ref traces[count++];
            trace.From = from + side * (half - i * space) + up;
            EffectObjects.Load(ref trace.Proxy, row, immediate, placed);
        }
    }

    void onFlyMagicCreate(AssetGameObjectProxy proxy)
    {
        foreach (ref var trace in traces.AsSpan(0, count))
        {
            if (!ReferenceEquals(trace.Proxy, proxy) || EffectObjects.Place(proxy, trace.From, magicData, layerId) is not { } t) continue;
            proxy.setForward(flydir);
            t.Owner.Active = true;
        }
    }

    public void Update()
    {
        foreach (ref var trace in traces.AsSpan(0, count))
            if (trace.Proxy?.getTransform() is { } t) t.Position += flydir * speed;
    }

    /// <summary>
    /// The product is the way still to go along flydir. With 10 to go and a speed of 3 it runs 7,
    /// 4, 1, -2, so the fourth step ends the effect. Until the first object is there the answer is
    /// false.
    /// </summary>
    public bool isFinished() =>
        count > 0 && traces[0].Proxy?.getTransform() is { } first && Vector3.Dot(firstFlyDstPos - first.Position, flydir) <= 0;

    public void Destroy()
    {
        foreach (ref var trace in traces.AsSpan(0, count)) EffectObjects.Return(ref trace.Proxy);
        count = 0;
        magicData = null!;
        Pool<MagicFlyEffect>.Release(this);
    }
}
