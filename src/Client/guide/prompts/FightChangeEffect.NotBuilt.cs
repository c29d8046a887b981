/*
 * Declares the banner's calls with empty [NotBuilt] bodies that do nothing.
 */
namespace Client;

public partial class FightChangeEffect : Component
{
    [NotBuilt] public void SetFightType(int fightType) { }
    [NotBuilt] public void ShowFightChange(ulong fightPowerValue) { }
    [NotBuilt] public void onSetFalse() { }
}
