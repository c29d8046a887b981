namespace Client;

/// <summary>Lets the speech bubble of a pet follow it.</summary>
public partial class FaBaoBubbleCom : Component
{
    [NotBuilt] public void setOwner(GameAvatar? avatar) { }
}

/// <summary>Throws a killed monster away.</summary>
public partial class DeathCastEffct : Component
{
    [NotBuilt] public void killTweenPlay() { }
}
