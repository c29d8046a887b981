namespace Engine;

public static class Rng
{
    public static void Seed(int seed) { }
    /// <summary>The maximum is excluded.</summary>
    public static int Int(int min, int max) => min;
    /// <summary>Both ends are included.</summary>
    public static float Float(float min, float max) => min;
    /// <summary>0 to 1, both included.</summary>
    public static float Value => 0;
    public static Vector2 InsideCircle => default;
    public static Vector3 InsideSphere => default;
    public static Vector3 OnSphere => Vector3.UnitX;
}
