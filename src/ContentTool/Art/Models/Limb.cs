using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>Bends a limb of two bones, so that its end is where it should be.</summary>
static class Limb
{
    /// <param name="pole">To which side the joint points.</param>
    /// <param name="back">The joint bends to the back, as those of hind legs do.</param>
    /// <returns>The turns of both bones in the model's space; at rest they hang.</returns>
    public static (Quaternion Upper, Quaternion Lower) Reach(Vector3 from, Vector3 to, float upper, float lower, Vector3 pole, bool back = false)
    {
        var way = to - from;
        float length = Math.Clamp(way.Length(), MathF.Abs(upper - lower) + 0.01f * upper, (upper + lower) * 0.999f);
        way = Geo.Normalized(way);
        pole = Geo.Normalized(pole - way * Vector3.Dot(pole, way));
        float bend = MathF.Acos(Math.Clamp((upper * upper + length * length - lower * lower) / (2 * upper * length), -1, 1));
        var first = way * MathF.Cos(bend) + pole * MathF.Sin(bend);
        var second = Geo.Normalized(way * length - first * upper);
        var hinge = Geo.Normalized(Vector3.Cross(-way, pole)) * (back ? -1 : 1);
        return (Facing(hinge, first), Facing(hinge, second));
    }

    /// <summary>The turn that brings a hanging bone into a direction, with its x axis along the hinge.</summary>
    static Quaternion Facing(Vector3 hinge, Vector3 down)
    {
        var up = -down;
        var ahead = Vector3.Cross(hinge, up);
        return Quaternion.CreateFromRotationMatrix(new(hinge.X, hinge.Y, hinge.Z, 0, up.X, up.Y, up.Z, 0, ahead.X, ahead.Y, ahead.Z, 0, 0, 0, 0, 1));
    }
}
