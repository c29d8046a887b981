/*
 * Hands out one instance, created on first use, that holds a fresh GuideVo; its methods marked
 * NotBuilt have empty bodies, so calling them changes nothing.
 */
namespace Client;

public partial class GuideManager
{
    static GuideManager? _instance;

    public static GuideManager getInstance() => _instance ??= new GuideManager();

    public GuideVo guideVo = new();

    [NotBuilt] public void onLineCheckEquip() { }
    [NotBuilt] public void onLoadConfig() { }
    [NotBuilt] public void tryTirrigerGuide() { }
    [NotBuilt] public void tryStarRoleLvPropInfo(int level) { }
    [NotBuilt] public void checkEquipReplace(PropVo? prop) { }
}
