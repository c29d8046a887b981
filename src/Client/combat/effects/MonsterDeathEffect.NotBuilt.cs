namespace Client;

/// <summary>The way a killed monster falls and fades.</summary>
public partial class MonsterDeathEffect : Component
{
    [NotBuilt] public bool playDeathEffect(SceneMonster monster, int magicId, string modelName) => false;
}
