namespace Client;

public partial class EquipDataManager
{
    static EquipDataManager? _instance;

    public static EquipDataManager getInstance() => _instance ??= new EquipDataManager();

    [NotBuilt] public bool isPopSealGuide;

    [NotBuilt] public void enterGame() { }
    [NotBuilt] public void onLoadConfig() { }
    [NotBuilt] public List<ObjRandomPropVo> getRecommendJPProperty(int equipType, int pos, int quality, int star) => [];
}
