/*
 * Accepts an AniSetTimeScaleVo through one method whose body is empty, so a call changes nothing.
 */
namespace Client;

public partial class SetTimeScaleForAni : Component
{
    [NotBuilt] public void addAniFrameEvent(AniSetTimeScaleVo data) { }
}
