namespace Client;

/// <summary>Puts each child at a point of its own.</summary>
[LuaVisible]
public sealed class IrregularLayoutCom : Component
{
    public List<Vector2> localPoints = [];

    public void onLayout()
    {
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform.Child(i).LocalPosition = i < localPoints.Count ? new(localPoints[i], 0) : default;
    }
}
