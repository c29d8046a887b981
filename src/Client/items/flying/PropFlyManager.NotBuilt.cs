/*
 * Gives callers one lazily made PropFlyManager whose Update and addFlyProp do nothing and whose
 * GetSpace is 0.
 */
namespace Client;

public partial class PropFlyManager : IUpdate
{
    static PropFlyManager? _instance;

    public static PropFlyManager getInstance() => _instance ??= new PropFlyManager();

    [NotBuilt] public void Update() { }
    [NotBuilt] public float GetSpace() => 0;
    [NotBuilt] public void addFlyProp(PropFlayItem item, float updateGapTime) { }
}
