namespace Engine;

/// <summary>The six sides of what a matrix brings into the picture. They look inwards.</summary>
readonly struct Frustum
{
    readonly Vector4 left, right, bottom, top, near, far;

    /// <summary>Points times the matrix give clip space with a depth of 0 to 1.</summary>
    public Frustum(in Matrix4x4 m)
    {
        Vector4 x = new(m.M11, m.M21, m.M31, m.M41), y = new(m.M12, m.M22, m.M32, m.M42), z = new(m.M13, m.M23, m.M33, m.M43), w = new(m.M14, m.M24, m.M34, m.M44);
        (left, right, bottom, top, near, far) = (w + x, w - x, w + y, w - y, z, w - z);
    }

    public bool Sees(Vector3 center, Vector3 extent) =>
        Inside(left, center, extent) && Inside(right, center, extent) && Inside(bottom, center, extent)
        && Inside(top, center, extent) && Inside(near, center, extent) && Inside(far, center, extent);

    static bool Inside(Vector4 side, Vector3 center, Vector3 extent)
    {
        var normal = side.AsVector3();
        return Vector3.Dot(normal, center) + side.W + Vector3.Dot(Vector3.Abs(normal), extent) >= 0;
    }
}
