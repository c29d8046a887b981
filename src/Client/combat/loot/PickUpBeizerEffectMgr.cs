/*
 * Flies a picked-up thing along a curve and then home to the player. Begin fixes the three points
 * of the curve from where the thing and the player are at that moment, and Step moves it on by one
 * increment per call. As the curve doesn't follow a walking player, a second phase heads for the
 * current Goal until the thing is near enough to be released.
 */
namespace Client;

/// <summary>In an arc over the player's head, and then after the player.</summary>
[LuaVisible]
public sealed class PickUpBeizerEffectMgr : PickUpFlights
{
    const int Beizer = 1, End = 2;
    const float beizerPersent = 0.4f, beizerOffestY = 6, beizerTimeAdd = 0.03f, beizerInitNum = 0.01f, beizerEndValue = 1;
    const float Reach = 0.5f;

    /// <summary>
    /// From 0.01 to 1 by 0.03 takes about 33 steps. The length of the flight thus depends on the
    /// number of calls, not on the distance.
    /// </summary>
    static readonly int steps = (int)MathF.Ceiling((beizerEndValue - beizerInitNum) / beizerTimeAdd);
    static PickUpBeizerEffectMgr? instance;

    /// <summary>None before the game's managers are there.</summary>
    internal static PickUpBeizerEffectMgr? Present => instance.OrNull();

    public static PickUpBeizerEffectMgr getInstance() => Present ?? throw new InvalidOperationException("PickUpBeizerEffectMgr not init");

    [LuaHidden] protected override string ClearEvent => SceneEvent.LOAD_SCENE_START;

    [LuaHidden]
    public override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    protected override void Begin(Flight flight)
    {
        (flight.state, flight.count) = (Beizer, 0);
        // The middle point lies 40 percent of the way along and 6 above the goal's height. It
        // pulls the curve upwards, but the thing doesn't pass through it.
        Vector3 from = flight.trans.Position, to = Goal, top = Vector3.Lerp(from, to, beizerPersent);
        (flight.p0, flight.p1, flight.p2) = (from, top with { Y = to.Y + beizerOffestY }, to);
    }

    protected override void Step(Flight flight)
    {
        if (flight.state == Beizer)
        {
            float t = beizerInitNum + beizerTimeAdd * flight.count, rest = 1 - t;
            // A quadratic Bezier curve. At t = 0.5 the three points weigh 0.25, 0.5 and 0.25.
            flight.trans.Position = rest * rest * flight.p0 + 2 * t * rest * flight.p1 + t * t * flight.p2;
            if (++flight.count >= steps) flight.state = End;
            return;
        }
        var way = Goal - flight.trans.Position;
        // Near means less than 0.5 off in both X and Y; Z isn't looked at.
        if (MathF.Abs(way.X) < Reach && MathF.Abs(way.Y) < Reach) Release(flight);
        else Home(flight);
    }
}
