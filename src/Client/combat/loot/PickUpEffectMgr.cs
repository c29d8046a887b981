/*
 * Lifts a picked-up thing a little, may move it aside, and then sends it after the player until it
 * is released. Begin sets the first phase, and Step does one small move or one change of phase per
 * call, so the speed depends on how often it is called. curValue and nextValue of the flight are
 * used by more than one phase and have to be set anew when the phase changes.
 */
namespace Client;

/// <summary>A little up, to the side, and then after the player. It works where a template carries it.</summary>
public sealed class PickUpEffectMgr : PickUpFlights
{
    const int Up = 1, Aside = 2, End = 3;
    const float UPNUM = 0.1f, UPADDNUM = 0.05f, FLAYNUM = 1, FLAYADDX = 0.2f, FLAYADDY = 0.1f;
    const float SideAngle = 45;

    static PickUpEffectMgr? instance;

    public static PickUpEffectMgr getInstance() => instance.OrNull() ?? throw new InvalidOperationException("PickUpEffectMgr not init");

    protected override string ClearEvent => SceneEvent.START_LOAD_SCENE;

    public override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    /// <summary>
    /// nextValue is a height in this phase; in the next it is a distance to the side.
    /// </summary>
    protected override void Begin(Flight flight) => (flight.state, flight.nextValue) = (Up, flight.trans.Position.Y + UPNUM);

    protected override void Step(Flight flight)
    {
        var at = flight.trans.Position;
        switch (flight.state)
        {
            // 0.1 in moves of 0.05 takes about two calls. The call that finds the height reached
            // only chooses the side and doesn't move the thing.
            case Up when at.Y < flight.nextValue:
                flight.trans.Position = at with { Y = at.Y + UPADDNUM };
                break;
            case Up:
                var seen = UIManager.getInstance().WorldPointToCanvasPos(at);
                (flight.state, flight.curValue, flight.nextValue) = (Aside, 0, getAngle(seen, Goal - Vector3.UnitY) < SideAngle ? FLAYNUM : -FLAYNUM);
                break;
            // With a goal of 1 this takes about five calls, which bring the thing about 1 to the
            // side and 0.5 up. curValue counts the sideways part alone.
            case Aside when flight.curValue < flight.nextValue:
                flight.curValue += FLAYADDX;
                flight.trans.Position = at + new Vector3(FLAYADDX, FLAYADDY, 0);
                break;
            case Aside:
                flight.state = End;
                break;
            default:
                var goal = Goal;
                // The casts cut off the fraction, so the thing has arrived when both are in the
                // same whole unit: 2.1 and 2.9 match, 1.9 and 2.1 don't. Z isn't compared.
                if ((int)goal.X == (int)at.X && (int)goal.Y == (int)at.Y) Release(flight);
                else Home(flight);
                break;
        }
    }

    /// <summary>Degrees from straight up, clockwise.</summary>
    static float getAngle(Vector3 from, Vector3 to)
    {
        float x = to.X - from.X, y = to.Y - from.Y;
        // Without a sideways part the division below would fail, so straight up and straight down
        // are answered here.
        if (x == 0) return from.Y > to.Y ? 180 : 0;
        if (y == 0) return 0;
        float angle = MathF.Atan(MathF.Abs(y) / MathF.Abs(x)) / Geo.ToRadians;
        // Points to the left get negative angles: (1, 1) gives 90 - 45 = 45, and (-1, -1) gives
        // -(90 + 45) = -135.
        return MathF.Sign(x) * (90 - MathF.Sign(y) * angle);
    }
}
