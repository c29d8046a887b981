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

    public static Vector2 InsideCircle
    {
        get
        {
            var angle = Value * MathF.Tau;
            return new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * MathF.Sqrt(Value);
        }
    }

    public static Vector3 InsideSphere => OnSphere * MathF.Cbrt(Value);

    public static Vector3 OnSphere
    {
        get
        {
            float z = Value * 2 - 1, angle = Value * MathF.Tau, r = MathF.Sqrt(1 - z * z);
            return new(r * MathF.Cos(angle), r * MathF.Sin(angle), z);
        }
    }
}
