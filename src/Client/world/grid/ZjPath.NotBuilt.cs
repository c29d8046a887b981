/*
 * Gives ZjPath two optional scene object references, both marked NotBuilt.
 */
namespace Client;

public partial class ZjPath : Component
{
    [NotBuilt] public SceneObject? startPos, endPos;
}
