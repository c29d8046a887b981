namespace Client;

/// <summary>Keeps players ordered, the most important to show first.</summary>
public static class PlayerListHelper
{
    /// <summary>Before those of the same weight.</summary>
    public static void add(List<PlayerBase> list, PlayerBase player)
    {
        int low = 0, high = list.Count;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (list[middle].weight > player.weight) low = middle + 1;
            else high = middle;
        }
        list.Insert(low, player);
    }
}
