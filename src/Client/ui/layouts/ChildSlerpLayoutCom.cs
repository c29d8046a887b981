namespace Client;

/// <summary>Spreads the children that show along an arc. Where some are hidden, the others keep their distance and move to the middle.</summary>
public sealed class ChildSlerpLayoutCom : Component
{
    /// <summary>The ends of the arc, in degrees about z.</summary>
    public float startEZ, endEZ;
    /// <summary>Turned for each child.</summary>
    public Transform? centerPoint;
    /// <summary>Stands below the centre, at the radius of the arc.</summary>
    public Transform? targetPoint;

    readonly List<Transform> showList = [];

    /// <summary>Without a parent, the component's own children.</summary>
    public void ChildSlerpLayout(Transform? parant)
    {
        if (!parant.Alive()) parant = Transform;
        showList.Clear();
        for (var i = 0; i < parant.ChildCount; i++)
            if (parant.Child(i).Owner.Active) showList.Add(parant.Child(i));
        if (showList.Count == 0 || !centerPoint.Alive() || !targetPoint.Alive()) return;
        int all = parant.ChildCount, shown = showList.Count;
        var trim = all < 2 ? 0 : (startEZ - endEZ) / (all - 1) * (all - shown) * 0.5f;
        var first = shown == 1 ? (startEZ + endEZ) / 2 : startEZ - trim;
        var step = shown == 1 ? 0 : (first - (endEZ + trim)) / (shown - 1);
        for (var j = 0; j < shown; j++)
        {
            centerPoint.Euler = new(0, 0, first - step * j);
            showList[j].Position = targetPoint.Position;
        }
    }
}
