namespace Client;

/// <summary>
/// Small lights with a tail that fly from picked-up items to the own player. They are kept for the next item until another map is loaded. The
/// steps are those of 45 frames a second.
/// </summary>
public abstract class PickUpFlights : Component, IGameDataManager
{
    const string TemplatePath = "Prefab/UI/Base/pickUpEffect";
    const float endFlyTime = 0.5f;

    protected sealed class Flight
    {
        public required Transform trans;
        public Trail? trailRender;
        /// <summary>0 is free; the others are the phases of the way.</summary>
        public int state;
        public int count;
        public float curValue, nextValue;
        /// <summary>Of the last part of the way.</summary>
        public float secondsLeft;
        public Vector3 p0, p1, p2;
    }

    readonly List<Flight> pool = [];
    AssetGameObjectProxy? pickUpTrans;
    SceneObject? effectGameObject;

    /// <summary>Where the lights go in.</summary>
    protected static Vector3 Goal => (GameMain.getInstance().OrNull()?.m_SelfPlayer?.getPos() ?? default) + Vector3.UnitY;

    protected abstract string ClearEvent { get; }

    public override void OnCreated() => EventManager.getInstance().Add(ClearEvent, onMapChange);

    public override void OnDestroyed()
    {
        EventManager.getInstance().Rem(ClearEvent, onMapChange);
        allClear();
    }

    bool onMapChange(string eventName, object? data)
    {
        allClear();
        return true;
    }

    [LuaVisible] public void onClearGameData() => allClear();

    void allClear()
    {
        foreach (var flight in pool)
            if (flight.trans.Alive()) Objects.Destroy(flight.trans.Owner);
        pool.Clear();
        pickUpTrans?.destroy();
        pickUpTrans = null;
        Objects.Destroy(effectGameObject);
        effectGameObject = null;
    }

    [LuaVisible]
    public void addPickUpItem(MapPropActor prop)
    {
        if (!prop.IsCreated() || prop.getTransformForPos() is not { } place || Take() is not { } flight) return;
        flight.trans.Position = place.Position;
        flight.secondsLeft = endFlyTime;
        flight.trailRender?.Clear();
        flight.trans.Owner.Active = true;
        Begin(flight);
    }

    /// <summary>The light stands where the item was.</summary>
    protected abstract void Begin(Flight flight);

    Flight? Take()
    {
        foreach (var free in pool)
            if (free.state == 0 && free.trans.Alive()) return free;
        if (pickUpTrans == null)
        {
            pickUpTrans = AssetGameObjectProxy.Create();
            pickUpTrans.LoadRes(TemplatePath, GameAssetType.GameAsset_Prefab, needInstIfPrefabIn: false);
        }
        if (pickUpTrans.getAssetItem() is not ObjectTemplate template) return null;
        if (!effectGameObject.Alive())
        {
            effectGameObject = new SceneObject("MapPropEffect");
            effectGameObject.Transform.SetParent(World.getInstance().mapPropListTransform.OrNull(), false);
        }
        var made = template.Create();
        made.Transform.SetParent(effectGameObject.Transform, false);
        var flight = new Flight { trans = made.Transform, trailRender = made.FindBelow<Trail>(true) };
        pool.Add(flight);
        return flight;
    }

    public override void OnFrame()
    {
        foreach (var flight in pool)
            if (flight.state != 0 && flight.trans.Alive()) Step(flight);
    }

    protected abstract void Step(Flight flight);

    /// <summary>After half a second it goes out, wherever the player is by then.</summary>
    protected static void Home(Flight flight)
    {
        float share = Math.Min(GameTime.Delta / flight.secondsLeft, 1);
        flight.trans.Position = Geo.Lerp(flight.trans.Position, Goal, share * (2 - share));
        flight.secondsLeft -= GameTime.Delta;
        if (flight.secondsLeft <= 0) Release(flight);
    }

    protected static void Release(Flight flight)
    {
        flight.state = 0;
        flight.trailRender?.Clear();
        flight.trans.Owner.Active = false;
    }
}
