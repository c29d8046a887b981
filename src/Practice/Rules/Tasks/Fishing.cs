namespace Practice;

// Whoever stands at the end of the town's first pier may land a fish now and then.
public sealed partial class PracticeServer
{
    const uint Fish = 1031;
    const float PierX = 67, PierY = 37, PierReach = 6;
    const double BetweenFish = 2;
    const int AtTheRod = 128;

    bool HandleFishing(Role role, Frame frame)
    {
        if (frame.Key is not ("38/80" or "38/81" or "38/82")) return false;
        var isThere = role is { MapId: 100, Dead: false } && role.Distance(PierX, PierY) <= PierReach;
        // It sits down, and gets up again.
        if (frame.Para != 81)
        {
            if (frame.Para == 82 || isThere) SetState(role, AtTheRod, frame.Para == 80, 0, 0);
            return true;
        }
        if (!isThere || Clock.Running < role.NextFishAt) return true;
        role.NextFishAt = Clock.Running + BetweenFish;
        Give(role, Fish, 1);
        return true;
    }
}
