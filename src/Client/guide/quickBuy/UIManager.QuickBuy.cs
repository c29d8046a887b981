namespace Client;

public sealed partial class UIManager
{
    /// <summary>The player is on the way to an item that he lacked.</summary>
    public bool isGuideQuickClick;
}
