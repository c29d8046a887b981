using Engine;

namespace ContentTool;

/// <summary>Numbers that look thrown and always fall the same for one place.</summary>
sealed class Dice(float x, float y)
{
    int throws;

    public float Next() => Noise.At(x * 13 + throws++ * 31, y * 17 + throws * 7);
    public float Between(float low, float high) => low + (high - low) * Next();
    public bool Chance(float share) => Next() < share;
    public T Of<T>(params ReadOnlySpan<T> choices) => choices[Math.Min(choices.Length - 1, (int)(Next() * choices.Length))];

    /// <summary>A little lighter or darker.</summary>
    public Color Near(Color color, float by = 0.08f) => Solid.Shade(color, Between(-by, by));
}
