namespace Practice;

/// <summary>Lanterns burn from the moment somebody first wears them, and give strength until they go out. New oil lights them again.</summary>
public sealed partial class PracticeServer
{
    const int LightSlot = 3;

    uint Burns(Item item) => (uint)(What(item.PropId)?.Number("burns") ?? 0);

    bool IsBurntOut(Item item) => item.Due != 0 && item.Due <= Clock.Seconds;

    void Light(Role role, Item lantern)
    {
        var seconds = Burns(lantern);
        lantern.Due = Clock.Seconds + seconds;
        Changed(role, lantern);
        At(seconds + 1, () =>
        {
            if (role.Area is not null && lantern.Grid == Special && IsBurntOut(lantern)) Dress(role);
        });
    }

    void Refill(Role role)
    {
        if (At(role, Special, LightSlot) is not { } lantern
            || IsRefused(role, lantern.Due > Clock.Seconds + Burns(lantern) / 2 ? "Your lantern is still more than half full" : null)) return;
        // Twice what the lantern sells for, as players read it.
        if (Pay(role, (ulong)What(lantern.PropId)!.Number("sells") * 2, 0)) Light(role, lantern);
    }
}
