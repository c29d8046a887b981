/*
 * Has no effect of its own: killTweenPlay does nothing and PlayDeathCast answers false.
 */
namespace Client;

/// <summary>Throws a killed monster away.</summary>
public partial class DeathCastEffct : Component
{
    [NotBuilt] public void killTweenPlay() { }
    [NotBuilt] public bool PlayDeathCast(SceneMonster pNpc, stNpcDeathUserCmd recv, int castPath) => false;
}
