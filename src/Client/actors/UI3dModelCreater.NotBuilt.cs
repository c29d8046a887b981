namespace Client;

public partial class UI3dModelCreater : Component
{
    [NotBuilt] public void setCurPlayerAni(string ani) { }
}
