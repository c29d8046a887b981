/*
 * Marks a line from a point; At counts in lengths of Direction.
 */
namespace Engine;

public struct Ray(Vector3 origin, Vector3 direction)
{
    public Vector3 Origin = origin, Direction = direction;
    public readonly Vector3 At(float distance) => Origin + Direction * distance;
}
