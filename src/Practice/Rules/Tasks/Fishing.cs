/*
 * Lets a role sit down at the rod, land fish and get up again, as frame.Para tells; the three keys
 * are treated alike. Sitting down sets the AtTheRod state and getting up clears it, while
 * role.NextFishAt holds the earliest time for the next Lands.
 */
namespace Practice;

// Whoever stands at the end of the town's first pier may land a fish now and then.
public sealed partial class PracticeServer
{
    const uint Fish = 1031;
    const float PierX = 67, PierY = 37, PierReach = 6;
    const double BetweenFish = 2;
    const int AtTheRod = 128, SitsDown = 80, Lands = 81, GetsUp = 82;
    const int ToTheWater = 270;

    bool HandleFishing(Role role, Frame frame)
    {
        if (frame.Key is not ("38/80" or "38/81" or "38/82")) return false;
        // Comes before the checks, so that the dead and those away from the pier can get up too.
        if (frame.Para == GetsUp)
        {
            SetState(role, AtTheRod, false, 0, 0);
            return true;
        }
        // An early Lands is dropped without a word: after a catch at 100, one at 101.5 gives
        // nothing.
        if (role.Dead || frame.Para == Lands && Clock.Running < role.NextFishAt
            || IsRefused(role, role.MapId == 100 && role.Distance(PierX, PierY) <= PierReach ? null : "One fishes from the pier"))
            return true;
        if (frame.Para == SitsDown)
        {
            LeaveOff(role);
            Ride(role, false);
            // Friends who come by the same button would stand inside each other.
            if (role.Area!.Roles.Exists(other => other != role && role.Distance(other) < 1))
            {
                (role.X, role.Y) = role.Area.PlaceFor(role, (role.X, role.Y));
                PutBack(role);
            }
            SitDown(role);
            return true;
        }
        role.NextFishAt = Clock.Running + BetweenFish;
        Give(role, Fish, 1);
        return true;
    }

    void SitDown(Role role)
    {
        role.Rotation = ToTheWater;
        ToOthers(role, 6, 2, () => MoveBody(role, role.Speed));
        SetState(role, AtTheRod, true, 0, 0);
    }
}
