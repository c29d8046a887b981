/*
 * The methods are marked NotBuilt; calling them shows and changes nothing.
 */
namespace Client;

public partial class FightChangeEffect
{
    [NotBuilt] public void SetFightType(int fightType) { }
    [NotBuilt] public void ShowFightChange(ulong fightPowerValue) { }
    [NotBuilt] public void onSetFalse() { }
}
