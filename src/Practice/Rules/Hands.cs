namespace Practice;

// Hands and back of a role are for one thing at a time.
public sealed partial class PracticeServer
{
    const int PowderKeg = 164;

    /// <summary>What gives a role another body, in which it neither rides nor takes up more of the kind.</summary>
    static bool IsBurden(int state) => state is Carrying or PowderKeg or WeddingState;

    /// <summary>Why a role can't ride, or take up the burden that is named.</summary>
    static string? Burdened(Role role, int wanted = 0) =>
        role.States.Keys.FirstOrDefault(state => IsBurden(state) && state != wanted) switch
        {
            Carrying => "Put the brick down first",
            PowderKeg => "Not with a powder keg in your hands",
            WeddingState => "Not in these clothes",
            _ => null,
        };

    /// <summary>Whoever begins something else gathers, fishes and watches no more.</summary>
    void LeaveOff(Role role)
    {
        role.WatchesSince = double.MaxValue;
        StopGathering(role);
        SetState(role, AtTheRod, false, 0, 0);
    }
}
