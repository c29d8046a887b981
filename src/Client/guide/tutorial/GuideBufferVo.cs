namespace Client;

/// <summary>A received item that its window offers to the player.</summary>
public sealed class GuideBufferVo
{
    public int type;
    /// <summary>Items of one id; the first is the one that shows.</summary>
    public List<PropVo>? data;
}
