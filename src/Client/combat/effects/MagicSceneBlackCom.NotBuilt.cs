/*
 * Takes a parameter object and ignores it, so a call changes nothing.
 */
namespace Client;

public partial class MagicSceneBlackCom : Component
{
    [NotBuilt] public void setParam(object? paramDictIn) { }
}
