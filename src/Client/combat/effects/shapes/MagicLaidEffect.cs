/*
 * Lays out a set of objects and shows each one when its time has come. A subclass calls Begin once
 * and then Lay for each place; Lay notes place and time and starts the loading, OnPlaced sets a
 * loaded object down hidden, and Update switches on what is due. The circle picks random places,
 * the line evenly spaced ones. Neither finishes by itself, so the owner has to call Destroy.
 */
namespace Client;

/// <summary>Objects that are laid out when the effect begins, and appear one after another.</summary>
public abstract class MagicLaidEffect : IMagicEffect
{
    readonly AssetGameObjectProxy.OnAssetGameObjectProxyCreate placed;
    createEffectInfo[] creatEffectList = [];
    int count, layerId;
    bool immediate;

    protected MagicLaidEffect() => placed = OnPlaced;

    protected MagicData Row { get; private set; } = null!;

    protected void Begin(MagicData row, int layer, bool playImmediate)
    {
        (Row, layerId, immediate) = (row, layer, playImmediate);
        // Makes room for dropMaxNum pieces, and Lay doesn't check it again: a subclass must not
        // lay more than that. The array only grows, and count says how much of it is in use.
        if (row.dropMaxNum > creatEffectList.Length) creatEffectList = new createEffectInfo[row.dropMaxNum];
    }

    protected void Lay(Vector3 at, float delay)
    {
        if (Row.EffectPath.Length == 0) return;
        ref var piece = ref creatEffectList[count++];
        (piece.dropPos, piece.showTime) = (at, GameTime.Now + delay);
        EffectObjects.Load(ref piece.resProxy, Row, immediate, placed);
    }

    void OnPlaced(AssetGameObjectProxy proxy)
    {
        foreach (ref var piece in creatEffectList.AsSpan(0, count))
        {
            if (!ReferenceEquals(piece.resProxy, proxy)) continue;
            if (EffectObjects.Place(proxy, piece.dropPos, Row, layerId) is not { } t) return;
            Face(proxy);
            // Hidden even if its time has already passed; the next Update then shows it.
            t.Owner.Active = false;
            return;
        }
    }

    protected virtual void Face(AssetGameObjectProxy proxy) { }

    public void Update()
    {
        float now = GameTime.Now;
        foreach (ref var piece in creatEffectList.AsSpan(0, count))
            if (piece.showTime <= now) piece.resProxy?.SetActive(true);
    }

    public bool isFinished() => false;

    public virtual void Destroy()
    {
        foreach (ref var piece in creatEffectList.AsSpan(0, count)) EffectObjects.Return(ref piece.resProxy);
        count = 0;
    }
}

/// <summary>Objects that come down at random places around the target.</summary>
public sealed class MagicCircleEffect : MagicLaidEffect
{
    public void setParam(MagicData row, Vector3 center, int layer, bool playImmediate)
    {
        Begin(row, layer, playImmediate);
        for (int i = 0; i < row.dropMaxNum; i++)
        {
            float radius = Rng.Float(0, (float)row.dropRadius);
            // Angle 0 points along Z and 90 along X. The height stays that of the center.
            var (sin, cos) = MathF.SinCos(Rng.Int(0, 360) * Geo.ToRadians);
            Lay(center + new Vector3(radius * sin, 0, radius * cos), row.DropDelay(i));
        }
    }

    public override void Destroy()
    {
        base.Destroy();
        Pool<MagicCircleEffect>.Release(this);
    }
}

/// <summary>Objects one behind another before the attacker.</summary>
public sealed class MagicLineEffect : MagicLaidEffect
{
    IMagicProxy? attacker;

    public void setParam(IMagicProxy attackerIn, MagicData row, int layer, bool playImmediate)
    {
        Begin(row, layer, playImmediate);
        // Has to be set before the first Lay, since Face needs it as soon as an object is placed.
        attacker = attackerIn;
        float space = (float)row.dropHeight;
        Vector3 way = attackerIn.getVec3Dir(), first = attackerIn.getPos() + way * (space / 2);
        // With a space of 2 the pieces lie 1, 3 and 5 ahead, and with a DropDelay(0) of 0.2 they
        // appear after 0, 0.2 and 0.4. The circle asks for a delay per index instead.
        for (int i = 0; i < row.dropMaxNum; i++) Lay(first + way * (i * space), i * row.DropDelay(0));
    }

    /// <summary>
    /// Reads the direction when the object is placed, which may differ from the one the line was
    /// laid along.
    /// </summary>
    protected override void Face(AssetGameObjectProxy proxy) => proxy.setForward(attacker!.getVec3Dir());

    public override void Destroy()
    {
        // The pool comes last: once released, the instance may serve another effect, which
        // cleaning up would damage.
        base.Destroy();
        attacker = null;
        Pool<MagicLineEffect>.Release(this);
    }
}
