/*
 * Stacks gem entries of different heights: GemArrage puts this component's own children on one
 * line and moves the list's entries down, and UpdateContentRect makes the component as high as the
 * entries together.
 */
namespace Client;

/// <summary>Arranges gem entries of different heights one below the other.</summary>
[LuaVisible]
public sealed class GemList : Component
{
    const float FirstLine = -138.7f;

    public void GemArrage(Transform gemList, int count)
    {
        if (count < 1) return;
        int shown = 0;
        for (int i = 0; i < Math.Min(count, Transform.ChildCount); i++)
        {
            var child = Transform.Child(i);
            child.LocalPosition = child.LocalPosition with { Y = FirstLine };
            if (child.Owner.Active) shown++;
        }
        float below = 0;
        for (int i = 0; i < Math.Min(shown, gemList.ChildCount); i++)
        {
            var entry = (RectNode)gemList.Child(i);
            // Taken off the Y the entry already has, so entries should stand unshifted when this
            // is called.
            entry.LocalPosition = entry.LocalPosition with { Y = entry.LocalPosition.Y - below };
            bool open = entry.Find("Bottom").OrNull()?.Owner.Active == true;
            // An open entry counts in full, a closed one with its Top alone: 200 high with a Top
            // of 50, it pushes the next down by 200 or 50.
            below += open ? entry.Height : (entry.Find("Top") as RectNode)?.Height ?? 0;
        }
    }

    public void UpdateContentRect(Transform gemList, int count)
    {
        float height = 0;
        for (int i = 0; i < Math.Min(count, gemList.ChildCount); i++) height += ((RectNode)gemList.Child(i)).Height;
        ((RectNode)Transform).Height = height;
    }
}
