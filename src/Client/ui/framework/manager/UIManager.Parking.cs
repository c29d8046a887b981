namespace Client;

// Objects that must vanish for a while without losing their state stand far outside the screen.
public sealed partial class UIManager
{
    readonly Dictionary<int, Vector3> hideGameTransformPos = [];
    readonly Vector3 hidePosition = new(-10000, -10000, 0);

    static Vector3 PlaceOf(Transform t) => t is RectNode node ? new Vector3(node.AnchoredPosition, node.LocalPosition.Z) : t.LocalPosition;

    public void HideGameTransform(Transform? t)
    {
        if (!t.Alive() || PlaceOf(t) == hidePosition || t.LocalPosition == hidePosition) return;
        hideGameTransformPos[t.Owner.Id] = PlaceOf(t);
        t.LocalPosition = hidePosition;
    }

    public void ActiveGameTransform(Transform? t)
    {
        if (!t.Alive()) return;
        if (!t.Owner.Active) t.Owner.Active = true;
        if (!hideGameTransformPos.TryGetValue(t.Owner.Id, out var place)) return;
        if (t is RectNode node)
        {
            node.LocalPosition = node.LocalPosition with { Z = place.Z };
            node.AnchoredPosition = new Vector2(place.X, place.Y);
        }
        // Whoever has been given another place meanwhile, such as a seat on a mount, stays there.
        else if (t.LocalPosition.X < hidePosition.X / 2)
        {
            t.LocalPosition = place;
        }
    }

    public void RemoveGameTransform(Transform? t)
    {
        if (t is not null) hideGameTransformPos.Remove(t.Owner.Id);
    }
}
