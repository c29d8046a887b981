namespace Client;

public sealed partial class GameMain
{
    public static bool isLowConsumptionState { get; set; }

    /// <summary>Low consumption is on, or the application is in the background.</summary>
    public static bool enableLowConsumpt() => isLowConsumptionState || !ApplicationRunForeground;

    public static void SetIsLowComsumptionState(bool state) => isLowConsumptionState = state;
}
