namespace Client;

/// <summary>The flash of a model that was hit.</summary>
public partial class HitEffectCom : Component
{
    [NotBuilt] public void reset() { }
}

/// <summary>Stiffness, lift and fading of a body that was hit.</summary>
public partial class StiffEffectCom : Component
{
    [NotBuilt] public void setGameAvatar(GameAvatar? avatarIn) { }
    [NotBuilt] public void playEffect(uint addeffect, float effectCoff) { }
    [NotBuilt] public void reset() { }
    [NotBuilt] public void clearEffect(uint deleffect) { }
}
