/*
 * Creates its single instance on first use; Update does nothing and GetSpace returns 0.
 */
namespace Client;

public partial class UIAnimationManager : IUpdate
{
    static UIAnimationManager? _instance;

    public static UIAnimationManager getInstance() => _instance ??= new UIAnimationManager();

    [NotBuilt] public void Update() { }
    [NotBuilt] public float GetSpace() => 0;
}
