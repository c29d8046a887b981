namespace Engine;

public static class Rng
{
    public static void Seed(int seed) => Runtime.Current.Random = new Random(seed);

    /// <summary>The maximum is excluded.</summary>
    public static int Int(int min, int max) => max <= min ? min : Runtime.Current.Random.Next(min, max);

    /// <summary>Both ends are included.</summary>
    public static float Float(float min, float max) => min + (max - min) * Value;

    /// <summary>0 to 1, both included.</summary>
    public static float Value => Runtime.Current.Random.Next(0, (1 << 24) + 1) / (float)(1 << 24);
}
