namespace Client;

public partial class MoneyTurnTable
{
    /// <summary>Once the wheel is closed, the player is shown how else to gain levels.</summary>
    [NotBuilt] public static bool needCheckQuickLevelGuide;
}
