namespace Client;

/// <summary>The window that shows most features as tabs.</summary>
public partial class UIFrame : UIControllerBase
{
    [NotBuilt] public static bool isLoading;
    [NotBuilt] public int getCurrTabIndex() => 0;
    [NotBuilt] public int getFraneID() => 0;
}
