/*
 * Gives getMagicShowBloodType a body that answers 0 for every effect.
 */
namespace Client;

public sealed partial class BloodDataConfigVo
{
    [NotBuilt] public int getMagicShowBloodType(stEffectMagicUser effect) => 0;
}
