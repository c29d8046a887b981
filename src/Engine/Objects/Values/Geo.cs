/*
 * Supplies the vector, angle and rotation maths that transforms and other code build on. The
 * direction helpers rest on Normalized, which returns zero for a vector too short to have a
 * direction; the rotation builders test for that and fall back to identity. Angles are wrapped by
 * Repeat, and interpolation factors are held between 0 and 1. SmoothDamp also depends on
 * GameTime.Delta and carries its speed from call to call in the caller's variable.
 */
namespace Engine;

/// <summary>The rules on which System.Numerics differs or is silent. Angles are in degrees.</summary>
public static class Geo
{
    public const float ToRadians = MathF.PI / 180, ToDegrees = 180 / MathF.PI;

    public static Vector3 Normalized(Vector3 v)
    {
        // Below this length the result is exactly default, which callers compare against instead
        // of meeting NaN.
        var length = v.Length();
        return length > 1e-5f ? v / length : default;
    }

    public static Vector2 Normalized(Vector2 v)
    {
        var length = v.Length();
        return length > 1e-5f ? v / length : default;
    }

    public static float Lerp(float a, float b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);
    public static Vector2 Lerp(Vector2 a, Vector2 b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);
    public static Vector3 Lerp(Vector3 a, Vector3 b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);
    public static Quaternion Slerp(Quaternion a, Quaternion b, float t) => Quaternion.Slerp(a, b, Math.Clamp(t, 0, 1));

    /// <summary>Interpolates the length too; a straight line between opposite directions.</summary>
    public static Vector3 Slerp(Vector3 a, Vector3 b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        float la = a.Length(), lb = b.Length();
        if (la < 1e-5f || lb < 1e-5f) return a + (b - a) * t;
        var cos = Math.Clamp(Vector3.Dot(a, b) / (la * lb), -1, 1);
        // Nearly parallel or opposite directions make the sine below almost 0, so the straight
        // line replaces a division by it.
        if (cos is > 0.99999f or < -0.99999f) return a + (b - a) * t;
        var angle = MathF.Acos(cos);
        // The sine weights turn the unit direction evenly and the length is blended apart: from
        // (2,0,0) to (0,4,0) at 0.5 gives length 3 at 45 degrees.
        var direction = (a / la * MathF.Sin((1 - t) * angle) + b / lb * MathF.Sin(t * angle)) / MathF.Sin(angle);
        return direction * (la + (lb - la) * t);
    }

    /// <summary>Soft hills and valleys from 0 to 1, the same at all times. It is a half wherever both numbers are whole.</summary>
    public static float PerlinNoise(float x, float y)
    {
        float column = MathF.Floor(x), row = MathF.Floor(y), u = x - column, v = y - row;
        float low = Between(Slope(0, 0), Slope(1, 0), u), high = Between(Slope(0, 1), Slope(1, 1), u);
        // In the middle of a cell the four slopes reach at most 0.7071, and times 0.7071 that is
        // 0.5, which fills the range 0 to 1. The clamp catches rounding.
        return Math.Clamp(0.5f + Between(low, high, v) * 0.7071f, 0, 1);

        // This curve runs from 0 to 1 and is flat at both ends, so neighbouring cells join without
        // a crease.
        static float Between(float a, float b, float t) => a + (b - a) * t * t * t * (t * (t * 6 - 15) + 10);

        // Each whole point has a direction of its own, in which the land rises.
        float Slope(int dx, int dy)
        {
            // The hash depends only on the whole point, so cells that share a corner get the same
            // direction there. The cast goes through int because columns and rows may be negative,
            // and the products are meant to wrap.
            uint n = (uint)(int)(column + dx) * 374761393 ^ (uint)(int)(row + dy) * 668265263;
            n = (n ^ n >> 13) * 1274126177;
            // The upper 24 bits, divided by 2 to the 24th, pick a part of the full circle.
            var (sin, cos) = MathF.SinCos((n >> 8) * (MathF.Tau / 0x1000000));
            return cos * (u - dx) + sin * (v - dy);
        }
    }

    /// <summary>
    /// Lands exactly on the goal once the rest is no longer than the step, so repeated calls don't
    /// swing around it.
    /// </summary>
    public static float MoveToward(float from, float to, float step) =>
        Math.Abs(to - from) <= step ? to : from + MathF.Sign(to - from) * step;

    public static Vector2 MoveToward(Vector2 from, Vector2 to, float step)
    {
        var way = to - from;
        var length = way.Length();
        // The test for 0 guards the division when a negative step lets the first test fail.
        return length <= step || length == 0 ? to : from + way / length * step;
    }

    public static Vector3 MoveToward(Vector3 from, Vector3 to, float step)
    {
        var way = to - from;
        var length = way.Length();
        return length <= step || length == 0 ? to : from + way / length * step;
    }

    /// <summary>The short way, -180 to 180.</summary>
    public static float DeltaAngle(float from, float to)
    {
        // From 350 to 10 Repeat gives 20; from 10 to 350 it gives 340, which becomes -20. Exactly
        // half a turn stays 180.
        var d = Repeat(to - from, 360);
        return d > 180 ? d - 360 : d;
    }

    /// <summary>
    /// The result isn't wrapped: from 350 to 10 it ends at 370.
    /// </summary>
    public static float LerpAngle(float a, float b, float t) => a + DeltaAngle(a, b) * Math.Clamp(t, 0, 1);

    /// <summary>0 to 180; 0 when one of them has no length.</summary>
    public static float Angle(Vector3 a, Vector3 b)
    {
        var lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        // Rounding can push the cosine just past 1, where Acos would give NaN, hence the clamp.
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)) * ToDegrees;
    }

    public static float Angle(Vector2 a, Vector2 b) => Angle(new Vector3(a, 0), new Vector3(b, 0));

    public static float Angle(Quaternion a, Quaternion b)
    {
        // A quaternion and its negative are the same turn, so the sign is dropped. The dot is the
        // cosine of half the angle, hence the doubling; turns less than about 0.16 degrees apart
        // read as 0.
        var dot = Math.Min(Math.Abs(Quaternion.Dot(a, b)), 1);
        return dot > 0.999999f ? 0 : MathF.Acos(dot) * 2 * ToDegrees;
    }

    /// <summary>0 up to, never reaching, the length.</summary>
    public static float Repeat(float value, float length)
    {
        if (length == 0) return 0;
        // Floor makes negative values wrap upward: -30 over 360 gives 330. A tiny negative value
        // can round to the length itself, which the next line turns into 0.
        var rest = value - MathF.Floor(value / length) * length;
        return rest >= length || rest < 0 ? 0 : rest;
    }

    /// <summary>
    /// With length 3, the value 5 has gone up to 3 and back down to 1: 3 - |5 - 3| = 1.
    /// </summary>
    public static float PingPong(float value, float length) => length - Math.Abs(Repeat(value, length * 2) - length);

    /// <summary>Where value lies between a and b, 0 to 1.</summary>
    public static float InverseLerp(float a, float b, float value) => a == b ? 0 : Math.Clamp((value - a) / (b - a), 0, 1);

    public static float SmoothDamp(float from, float to, ref float speed, float seconds, float maxSpeed = float.PositiveInfinity)
    {
        // The number travels as the x part of a vector, so both versions share one calculation.
        Vector3 v = new(speed, 0, 0);
        var result = SmoothDamp(new(from, 0, 0), new(to, 0, 0), ref v, seconds, maxSpeed).X;
        speed = v.X;
        return result;
    }

    /// <summary>Follows the goal like a critically damped spring over the time of this frame.</summary>
    public static Vector3 SmoothDamp(Vector3 from, Vector3 to, ref Vector3 speed, float seconds, float maxSpeed = float.PositiveInfinity)
    {
        var delta = GameTime.Delta;
        // Without elapsed time neither the place nor the speed changes.
        if (delta <= 0) return from;
        seconds = Math.Max(seconds, 0.0001f);
        float omega = 2 / seconds, x = omega * delta;
        // A cheap approximation of e to the power -x that stays between 0 and 1 for long frames
        // too.
        var decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var way = from - to;
        var longest = maxSpeed * seconds;
        // Shortening the way caps the speed; the goal is then moved to match, so the steps below
        // chase the nearer point.
        if (way.LengthSquared() > longest * longest) way = way / way.Length() * longest;
        var goal = from - way;
        var carried = (speed + omega * way) * delta;
        speed = (speed - omega * carried) * decay;
        var result = goal + (way + carried) * decay;
        // A positive product means the real target was passed. It then stops there with no speed,
        // so it can't overshoot.
        if (Vector3.Dot(to - from, result - to) <= 0) return result;
        speed = default;
        return to;
    }

    public static bool Near(Vector3 a, Vector3 b) => (a - b).LengthSquared() < 1e-10f;
    public static bool Near(Vector2 a, Vector2 b) => (a - b).LengthSquared() < 1e-10f;
    /// <summary>
    /// The tolerance grows with the numbers, about 1 at a million, but never falls below 1e-6.
    /// </summary>
    public static bool Near(float a, float b) => Math.Abs(a - b) < Math.Max(1e-6f * Math.Max(Math.Abs(a), Math.Abs(b)), 1e-6f);

    /// <summary>x pitch, y yaw, z roll; applied about z, then x, then y.</summary>
    public static Quaternion FromEuler(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * ToRadians, degrees.X * ToRadians, degrees.Z * ToRadians);

    public static Quaternion FromEuler(float x, float y, float z) => FromEuler(new(x, y, z));

    /// <summary>Each part 0 to 360.</summary>
    public static Vector3 ToEuler(Quaternion q)
    {
        var m = Matrix4x4.CreateFromQuaternion(Quaternion.Normalize(q));
        // The third row is where forward points, and this is its horizontal length. Near 0 it
        // looks straight up or down, where yaw and roll turn about the same axis, so roll is set
        // to 0 and yaw takes it all.
        var level = MathF.Sqrt(m.M31 * m.M31 + m.M33 * m.M33);
        var pitch = MathF.Atan2(-m.M32, level);
        return level > 1e-4f
            ? new(Round(pitch), Round(MathF.Atan2(m.M31, m.M33)), Round(MathF.Atan2(m.M12, m.M22)))
            : new(Round(pitch), Round(MathF.Atan2(-m.M13, m.M11)), 0);

        // What is 0 but for rounding must not read as almost 360.
        static float Round(float radians)
        {
            var a = Repeat(radians * ToDegrees, 360);
            return a is > 359.9999f or < 0.0001f ? 0 : a;
        }
    }

    /// <summary>Identity for a zero direction.</summary>
    public static Quaternion LookRotation(Vector3 forward) => LookRotation(forward, Vector3.UnitY);

    public static Quaternion LookRotation(Vector3 forward, Vector3 up)
    {
        var z = Normalized(forward);
        if (z == default) return Quaternion.Identity;
        var x = Normalized(Vector3.Cross(up, z));
        // The given up is zero or parallel to forward, so another is chosen. Looking straight up
        // takes -z and straight down +z, which both leave x at (1,0,0).
        if (x == default) x = Normalized(Vector3.Cross(Math.Abs(z.Y) > 0.9f ? Vector3.UnitZ * -MathF.Sign(z.Y) : Vector3.UnitY, z));
        var y = Vector3.Cross(z, x);
        // The axes go in as rows because vectors are rows here.
        return Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }

    public static Quaternion FromToRotation(Vector3 from, Vector3 to)
    {
        from = Normalized(from);
        to = Normalized(to);
        if (from == default || to == default) return Quaternion.Identity;
        var dot = Vector3.Dot(from, to);
        // For opposite directions both the cross product and 1 + dot are almost 0, so a half turn
        // about an axis at right angles to from is built instead. The helper axis is one that from
        // doesn't nearly lie along.
        if (dot < -0.99999f)
        {
            var axis = Normalized(Vector3.Cross(Math.Abs(from.X) < 0.9f ? Vector3.UnitX : Vector3.UnitY, from));
            return Quaternion.CreateFromAxisAngle(axis, MathF.PI);
        }
        // Normalising this gives half the angle without trigonometry: at 90 degrees the parts 1
        // and 1 become 0.707 each, the sine and cosine of 45.
        return Quaternion.Normalize(new(Vector3.Cross(from, to), 1 + dot));
    }

    /// <summary>
    /// The axis may have any length; one too short to normalise gives no turn.
    /// </summary>
    public static Quaternion AxisAngle(Vector3 axis, float degrees)
    {
        axis = Normalized(axis);
        return axis == default ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(axis, degrees * ToRadians);
    }

    public static Vector3 Rotate(this Quaternion q, Vector3 v) => Vector3.Transform(v, q);
}
