/*
 * Computes eased progress for the tweens. At splits the number of an Ease into a curve and one of
 * three forms, In, Out or InOut, and derives the last two from In by mirroring. The order of the
 * enum therefore has to stay in groups of three after Linear.
 */
namespace Engine;

/// <summary>The curves behind <see cref="Ease"/>: from 0 at 0 to 1 at 1.</summary>
public static class Easing
{
    const double Overshoot = 1.70158;

    public static float At(Ease ease, float t) => (float)At(ease, (double)t);

    internal static double At(Ease ease, double t)
    {
        if (t <= 0) return 0;
        if (t >= 1) return 1;
        if (ease is Ease.Unset or < 0 or > Ease.InOutBounce) ease = Ease.OutQuad;
        if (ease == Ease.Linear) return t;
        // InOutCubic is 10: (10 - 2) / 3 gives curve 2, the cube, and the remainder 2 gives the
        // in-out form.
        var curve = ((int)ease - 2) / 3;
        return (((int)ease - 2) % 3) switch
        {
            0 => In(curve, t, 0.3),
            1 => 1 - In(curve, 1 - t, 0.3),
            _ => t < 0.5 ? In(curve, t * 2, 0.45) / 2 : 1 - In(curve, 2 - t * 2, 0.45) / 2,
        };
    }

    // The other two forms mirror this one. Back swings further out in the in-out form, elastic swings slower.
    static double In(int curve, double t, double period) => curve switch
    {
        0 => 1 - Math.Cos(t * Math.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => Math.Pow(2, 10 * (t - 1)),
        6 => 1 - Math.Sqrt(1 - t * t),
        7 => -Math.Pow(2, 10 * (t - 1)) * Math.Sin((t - 1 - period / 4) * Math.Tau / period),
        8 => t * t * ((Swing(period) + 1) * t - Swing(period)),
        _ => 1 - Bounce(1 - t),
    };

    /// <summary>
    /// The period tells the forms apart: 0.45 comes from in-out, 0.3 from the others.
    /// </summary>
    static double Swing(double period) => period > 0.4 ? Overshoot * 1.525 : Overshoot;

    /// <summary>
    /// Four arcs; each later case first shifts t to the middle of its arc, and the second factor t
    /// already reads the shifted value.
    /// </summary>
    static double Bounce(double t)
    {
        const double strength = 7.5625, width = 2.75;
        return t switch
        {
            < 1 / width => strength * t * t,
            < 2 / width => strength * (t -= 1.5 / width) * t + 0.75,
            < 2.5 / width => strength * (t -= 2.25 / width) * t + 0.9375,
            _ => strength * (t -= 2.625 / width) * t + 0.984375,
        };
    }
}
