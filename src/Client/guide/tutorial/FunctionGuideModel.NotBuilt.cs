/*
 * Hands out one instance, created at the first getInstance call, whose methods marked NotBuilt
 * have empty bodies or answer 0 or false. Calling them changes no state, and to callers no guide
 * is running.
 */
namespace Client;

public partial class FunctionGuideModel : IUpdate, IGameDataManager
{
    static FunctionGuideModel? _instance;

    public static FunctionGuideModel getInstance() => _instance ??= new FunctionGuideModel();

    /// <summary>A further step is expected.</summary>
    [NotBuilt] public bool waitNextGuide;
    [NotBuilt] public void Update() { }
    [NotBuilt] public float GetSpace() => 0;
    [NotBuilt] public void onClearGameData() { }
    [NotBuilt] public void onLoadConfig() { }
    [NotBuilt] public void endCurrentGuide(bool finish) { }
    [NotBuilt] public void disableGuideHllowOutMask() { }
    [NotBuilt] public bool isFunctionGuideing() => false;
    [NotBuilt] public bool IsDragUpGuiding() => false;
}
