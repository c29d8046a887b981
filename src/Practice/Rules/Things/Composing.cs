namespace Practice;

/// <summary>Several equal things become one of the next kind.</summary>
public sealed partial class PracticeServer
{
    /// <summary>Pieces are chosen one by one, since no two need be alike; of what lies in stacks only the number counts.</summary>
    bool? Compose(Role role, Row recipe, Item?[] chosen)
    {
        var (kind, made, count) = (chosen[0]!.PropId, (uint)recipe.Number("makes"), recipe.Int("count"));
        var stacks = Stack(kind) > 1;
        var pieces = chosen.OfType<Item>().Where(piece => piece.PropId == kind && piece.Grid == Home(kind)).Distinct().ToList();
        if ((stacks ? Owned(role, kind) : pieces.Count) < count) return Refuse(role, $"It takes {count} of {What(kind)?["name"]}");
        if (stacks && !HasRoom(role, Freed(role, kind, (uint)count), (made, 1))) return Refuse(role, BagFull);
        if (!Spend(role, recipe)) return null;
        if (stacks)
        {
            TakeKind(role, kind, (uint)count);
            Give(role, made, 1);
            return true;
        }
        pieces = pieces[..count];
        var best = pieces.MaxBy(piece => piece.Inborn.Count)!;
        var result = new Item
        {
            ThisId = ++lastThing, PropId = made, Grid = pieces[0].Grid, Slot = pieces[0].Slot, Bound = pieces.Exists(piece => piece.Bound),
            Stars = StarsOf(made) + best.Inborn.Count, Inborn = best.Inborn, Level = pieces.Max(piece => piece.Level),
        };
        foreach (var piece in pieces) Take(role, piece, 1);
        role.Items.Add(result);
        SendItem(role, result);
        return true;
    }
}
