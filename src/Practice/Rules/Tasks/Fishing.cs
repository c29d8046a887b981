namespace Practice;

// Whoever stands at the end of the town's first pier may land a fish now and then.
public sealed partial class PracticeServer
{
    const uint Fish = 1031;
    const float PierX = 67, PierY = 37, PierReach = 6;
    const double BetweenFish = 2;

    bool HandleFishing(Role role, Frame frame)
    {
        if (frame.Key != "38/81") return false;
        if (role.Dead || Clock.Running < role.NextFishAt || IsRefused(role, role.MapId == 100 && role.Distance(PierX, PierY) <= PierReach ? null : "One fishes from the pier"))
            return true;
        role.NextFishAt = Clock.Running + BetweenFish;
        Give(role, Fish, 1);
        return true;
    }
}
