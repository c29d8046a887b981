namespace Client;

public partial class AvatarTitleManager : Component
{
    [NotBuilt] public void Init() { }
    [NotBuilt] public void clearTitleRootActiveState() { }
    [NotBuilt] public void getTileInfos(ref List<int> infos) { }
    [NotBuilt] public void setTitleRootVisible(bool visible, int type) { }
    [NotBuilt] public void makeNeedUpdateMainPlayerTitlePosition() { }
    [NotBuilt] public void ClearAllTitle(int keepPooled) { }
}
