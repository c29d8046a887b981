/*
 * Gives the float text calls empty bodies, so in this class a request shows nothing and its
 * completed callback is not run, and onClearGameData only reaches an allClear that does nothing.
 */
namespace Client;

/// <summary>Which way floating texts drift.</summary>
public enum FloatEffectAlign { EFFECTYPEALIGN_LEFT = 2, EFFECTYPEALIGN_RIGHT = 3 }

public partial class BasicFloatManager : Component, IGameDataManager
{
    [NotBuilt] public void setFloatWordEffectData(ShowBloodType type, Vector3 startPos, ulong number, float delay, Action<long>? completed, long textKey, FloatEffectAlign align) { }
    [NotBuilt] public void setFloatWordEffectData(ShowBloodType type, Vector3 startPos, string text, float delay, Action<long>? completed, long textKey, FloatEffectAlign align) { }
    [NotBuilt] public void allClear() { }
    [NotBuilt] public void ClearRuingEffect() { }
    public void onClearGameData() => allClear();
}
