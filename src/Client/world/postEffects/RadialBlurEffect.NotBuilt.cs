/*
 * Declares setSpeicProtectTime and setParamFactor with empty bodies, both marked NotBuilt.
 */
namespace Client;

public partial class RadialBlurEffect : Component
{
    [NotBuilt] public void setSpeicProtectTime(float seconds) { }
    [NotBuilt] public void setParamFactor(float blurFactor, float lerpFactor, float radius) { }
}
