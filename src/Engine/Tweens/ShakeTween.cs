/*
 * Begin reads the start value once and fills a table of offsets; Show eases between two
 * neighbouring entries and writes start plus offset to the local position or local Euler angles.
 * The first and last entries stay zero, so each loop begins and ends on the start value.
 */
namespace Engine;

/// <summary>Swings around the start value, less and less, and ends on it.</summary>
sealed class ShakeTween : Tween
{
    readonly Vector3 strength;
    readonly float randomness;
    readonly bool turns;
    readonly Vector3[] offsets;
    Vector3 start;
    bool hasStart;

    public ShakeTween(Transform target, bool turns, float seconds, Vector3 strength, int vibrato, float randomness)
    {
        Target = target;
        Duration = seconds;
        this.turns = turns;
        this.strength = strength;
        this.randomness = Math.Clamp(randomness, 0, 180);
        // Vibrato counts swings per second: 10 for 0.5 seconds gives 5 stretches and 6 entries, 4
        // of them random.
        offsets = new Vector3[Math.Clamp((int)(vibrato * seconds), 2, 10000) + 1];
    }

    Transform Moved => (Transform)Target!;

    protected private override void Begin()
    {
        if (!hasStart) start = turns ? Moved.LocalEuler : Moved.LocalPosition;
        hasStart = true;
        Shuffle();
    }

    protected private override void LoopsPassed(int from, int to) => Shuffle();

    // Each swing goes to the other side, off the straight way back by up to the randomness.
    void Shuffle()
    {
        var angle = Rng.Float(0, 360);
        for (var i = 1; i < offsets.Length - 1; i++)
        {
            angle += 180 + Rng.Float(-randomness, randomness);
            var (sin, cos) = MathF.SinCos(angle * Geo.ToRadians);
            offsets[i] = new Vector3(cos, sin, i % 2 == 0 ? cos : -sin) * strength * (1 - i / (offsets.Length - 1f));
        }
    }

    protected private override void Show(int loop, double share)
    {
        var place = share * (offsets.Length - 1);
        // At share 1 the place is the last index, so the cap keeps i + 1 inside the table.
        var i = Math.Min((int)place, offsets.Length - 2);
        var value = start + Vector3.Lerp(offsets[i], offsets[i + 1], (float)Easing.At(Ease.InOutSine, place - i));
        if (turns) Moved.LocalEuler = value;
        else Moved.LocalPosition = value;
    }
}
