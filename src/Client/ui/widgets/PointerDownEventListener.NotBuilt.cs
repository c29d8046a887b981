/*
 * Get reuses the component on the object or adds it; nothing here calls onPinterDown.
 */
namespace Client;

public partial class PointerDownEventListener : Component
{
    [NotBuilt] public Action<SceneObject>? onPinterDown;

    [NotBuilt] public static PointerDownEventListener Get(SceneObject obj) => obj.GetOrAdd<PointerDownEventListener>();
}
