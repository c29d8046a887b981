namespace Engine;

/// <summary>The rules on which System.Numerics differs or is silent. Angles are in degrees.</summary>
public static class Geo
{
    public const float ToRadians = MathF.PI / 180, ToDegrees = 180 / MathF.PI;

    public static Vector3 Normalized(Vector3 v) => v;
    public static Vector2 Normalized(Vector2 v) => v;
    public static float Lerp(float a, float b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);
    public static Vector2 Lerp(Vector2 a, Vector2 b, float t) => Vector2.Lerp(a, b, Math.Clamp(t, 0, 1));
    public static Vector3 Lerp(Vector3 a, Vector3 b, float t) => Vector3.Lerp(a, b, Math.Clamp(t, 0, 1));
    public static Quaternion Slerp(Quaternion a, Quaternion b, float t) => Quaternion.Slerp(a, b, Math.Clamp(t, 0, 1));
    /// <summary>Interpolates the length too; a straight line between opposite directions.</summary>
    public static Vector3 Slerp(Vector3 a, Vector3 b, float t) => a;
    public static float MoveToward(float from, float to, float step) => to;
    public static Vector2 MoveToward(Vector2 from, Vector2 to, float step) => to;
    public static Vector3 MoveToward(Vector3 from, Vector3 to, float step) => to;
    public static Quaternion RotateToward(Quaternion from, Quaternion to, float degrees) => to;
    /// <summary>The short way, -180 to 180.</summary>
    public static float DeltaAngle(float from, float to) => 0;
    public static float LerpAngle(float a, float b, float t) => a;
    /// <summary>0 to 180.</summary>
    public static float Angle(Vector3 a, Vector3 b) => 0;
    public static float Angle(Quaternion a, Quaternion b) => 0;
    public static float Angle(Vector2 a, Vector2 b) => 0;
    public static float SignedAngle(Vector3 a, Vector3 b, Vector3 axis) => 0;
    /// <summary>0 up to, never reaching, the length.</summary>
    public static float Repeat(float value, float length) => value;
    public static float PingPong(float value, float length) => value;
    /// <summary>Where value lies between a and b, 0 to 1.</summary>
    public static float InverseLerp(float a, float b, float value) => 0;
    public static float SmoothDamp(float from, float to, ref float speed, float seconds, float maxSpeed = float.PositiveInfinity) => to;
    public static Vector3 SmoothDamp(Vector3 from, Vector3 to, ref Vector3 speed, float seconds, float maxSpeed = float.PositiveInfinity) => to;
    public static bool Near(Vector3 a, Vector3 b) => (a - b).LengthSquared() < 1e-10f;
    public static bool Near(Vector2 a, Vector2 b) => (a - b).LengthSquared() < 1e-10f;
    public static bool Near(float a, float b) => a == b;
    public static Vector3 Project(Vector3 v, Vector3 onto) => v;
    public static Vector3 ProjectOnPlane(Vector3 v, Vector3 normal) => v;
    public static Vector3 Reflect(Vector3 v, Vector3 normal) => v;
    /// <summary>x pitch, y yaw, z roll; applied about z, then x, then y.</summary>
    public static Quaternion FromEuler(Vector3 degrees) => Quaternion.Identity;
    public static Quaternion FromEuler(float x, float y, float z) => FromEuler(new(x, y, z));
    /// <summary>Each part 0 to 360.</summary>
    public static Vector3 ToEuler(Quaternion q) => default;
    /// <summary>Identity for a zero direction.</summary>
    public static Quaternion LookRotation(Vector3 forward) => LookRotation(forward, Vector3.UnitY);
    public static Quaternion LookRotation(Vector3 forward, Vector3 up) => Quaternion.Identity;
    public static Quaternion FromToRotation(Vector3 from, Vector3 to) => Quaternion.Identity;
    public static Quaternion AxisAngle(Vector3 axis, float degrees) => Quaternion.Identity;
    public static Vector3 Rotate(this Quaternion q, Vector3 v) => Vector3.Transform(v, q);
}
