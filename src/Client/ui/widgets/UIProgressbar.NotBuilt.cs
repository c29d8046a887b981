/*
 * Takes a percentage in SetPercentage and leaves the bar as it is.
 */
namespace Client;

public partial class UIProgressbar : Component
{
    [NotBuilt] public void SetPercentage(float value) { }
}
