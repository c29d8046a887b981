namespace Client;

/// <summary>Cells by their cost. Equal ones never change places, and of two equal children the left one moves up: that decides between equally long paths.</summary>
public sealed class ZjMinHeap
{
    ZjNode[] content = new ZjNode[256];
    int count;

    public bool isEmpty() => count == 0;
    public void clear() => count = 0;

    public void insert(ZjNode item)
    {
        if (count == content.Length) Array.Resize(ref content, count * 2);
        int at = count++;
        float cost = item.m_fnodeFCost;
        for (int parent = (at - 1) / 2; at > 0 && content[parent].m_fnodeFCost > cost; parent = (at - 1) / 2)
        {
            content[at] = content[parent];
            at = parent;
        }
        content[at] = item;
    }

    public ZjNode extractMin()
    {
        if (count == 0) throw new InvalidOperationException("Heap is empty.");
        var best = content[0];
        var item = content[--count];
        float cost = item.m_fnodeFCost;
        int at = 0;
        for (int child = 1; child < count; child = at * 2 + 1)
        {
            if (child + 1 < count && content[child].m_fnodeFCost > content[child + 1].m_fnodeFCost) child++;
            if (content[child].m_fnodeFCost >= cost) break;
            content[at] = content[child];
            at = child;
        }
        content[at] = item;
        return best;
    }
}
