namespace Client;

/// <summary>Which way floating texts drift.</summary>
public enum FloatEffectAlign { EFFECTYPEALIGN_LEFT = 2, EFFECTYPEALIGN_RIGHT = 3 }

public partial class BasicFloatManager : Component
{
    [NotBuilt] public void ClearRuingEffect() { }
    [NotBuilt] public void setFloatWordEffectData(ShowBloodType type, Vector3 startPos, object data, float delay, Action? completed, long textKey, FloatEffectAlign align) { }
}
