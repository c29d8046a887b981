/*
 * Lines up six armed people and lets them all act the same listed movement. Each has its own
 * Moving with its own index, but all start at 0 and see the same key press, so they stay in step.
 */
namespace Client;

/// <summary>The six jobs with their weapons, each in a movement of its own. Space goes on to the next movement.</summary>
public sealed class PeopleScene : ModelScene
{
    static readonly string[] movements =
    [
        "idle", "idle_fight", "run", "attack1", "attack2", "attack3", "attack4", "cast", "spell", "dance",
        "roleDisplay_ui", "hit", "die", "jump", "Roll", "gather", "hang", "quicknear", "ride_idle",
    ];

    public override void Open()
    {
        Stage(new(0, 1.6f, -4), new(0, 0.95f, 0));
        for (int i = 0; i < 6; i++) AddPerson(101 + i, new(i * 1.15f - 2.75f, 0, 0), 205 - i * 10)?.AddComponent<Moving>();
    }

    sealed class Moving : Component
    {
        public int Shown;
        Animator? animator;

        public override void OnFrame()
        {
            animator ??= GetComponent<Animator>()!;
            if (Input.KeyDown(KeyCode.Space)) Shown = (Shown + 1) % movements.Length;
            // Play is called when another movement is current, or when one that doesn't loop is a
            // tenth past its end, which leaves a short pause before it repeats.
            if (animator.Current() is var now && (!now.Is(movements[Shown]) || !now.Loops && now.Time >= 1.1f)) animator.Play(movements[Shown], 0, 0);
        }
    }
}
