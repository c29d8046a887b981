namespace Client;

/// <summary>Throws a killed monster away.</summary>
public partial class DeathCastEffct : Component
{
    [NotBuilt] public void killTweenPlay() { }
}
