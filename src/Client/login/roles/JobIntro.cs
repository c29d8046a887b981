/*
 * Runs the introduction as a chain of timed tweens, one job at a time. Play clears what an earlier
 * call left, waits, and then starts icon and description together. The icon lands after 0.9
 * seconds, and the description unrolls from 1.1 to 2.1.
 */
namespace Client;

/// <summary>Presents a job: its icon drops onto its place, then the description unrolls.</summary>
sealed class JobIntro
{
    const float Wait = 0.8f, Drop = 0.1f, Pause = 0.3f, Unroll = 1;
    static readonly Vector3 before = new(6);

    Tween? waiting;

    public void Play(SceneObject? icon, Image? description, Action? then = null)
    {
        Stop();
        // Stop ends only the wait; tweens that it has already started must be killed on their
        // targets.
        Kill(icon, description);
        if (icon.Alive())
        {
            icon.Active = false;
            icon.Transform.LocalScale = before;
        }
        if (description.Alive()) description.FillAmount = 0;
        waiting = Tweens.Delay(Wait, () =>
        {
            if (icon.Alive())
            {
                icon.Active = true;
                Tweens.Scale(icon.Transform, 1, Drop);
            }
            // Without a description, then runs right after the wait.
            if (description.Alive()) Tweens.Fill(description, 1, Unroll).SetDelay(Pause).OnComplete(() => then?.Invoke());
            else then?.Invoke();
        });
    }

    public void Stop() => waiting?.Kill();

    static void Kill(SceneObject? icon, Image? description)
    {
        if (icon.Alive()) Tweens.Kill(icon.Transform);
        if (description.Alive()) Tweens.Kill(description);
    }
}
