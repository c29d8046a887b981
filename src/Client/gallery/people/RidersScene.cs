/*
 * Builds a still picture of layout from nested models: riders hang on seats of their stag, wings
 * on a bone of their wearer. Nothing runs here after Open, as the animators carry on the
 * movements.
 */
namespace Client;

/// <summary>A mount that runs with two riders, one that stands, and somebody with wings.</summary>
public sealed class RidersScene : ModelScene
{
    public override void Open()
    {
        Stage(new(0, 2.2f, -5), new(0, 1.1f, 0));
        foreach (var (x, yaw, mount, rider) in new[] { (-2.3f, 120f, "run", "ride_run"), (2.4f, 215f, "idle", "ride_idle") })
        {
            // Without the stag the whole rest of the page is left out, the winged people too.
            if (Add(Creatures + "horse/stag.prefab", new(x, 0, 0), yaw) is not { } stag) return;
            AddShadow(stag, 1.1f);
            stag.GetComponent<Animator>()!.Play(mount);
            Seat(stag, "seat1", 102, rider);
            if (mount == "run") Seat(stag, "seat2", 103, rider);
        }
        AddWinged(104, new(0.75f, 0, 0.4f), 190, "blue");
        AddWinged(101, new(-0.55f, 0, -0.5f), 20, "red");
    }

    /// <summary>
    /// Place and yaw count from the seat, so zero sits the rider right on it. Having a parent also
    /// keeps AddPerson from laying a shadow.
    /// </summary>
    static void Seat(SceneObject mount, string seat, int job, string movement) =>
        AddPerson(job, default, 0, mount.Transform.Find(seat))?.GetComponent<Animator>()!.Play(movement);

    static void AddWinged(int job, Vector3 at, float yaw, string wings)
    {
        if (AddPerson(job, at, yaw) is { } person)
            Add($"{Creatures}wing/{wings}.prefab", default, 180, person.Transform.Find("Bip01/Bip01 Pelvis/Bip01 Spine/Bip01 Spine1/chibangZD"));
    }
}
