namespace Client;

[LuaVisible]
public partial class AvatarAssetGameObjectProxy : AssetGameObjectProxy
{
    public static new AvatarAssetGameObjectProxy Create() => new();

    [NotBuilt] public void playAni(string aniName, int mode) { }
    [NotBuilt] public void playToStart(string aniName, int mode) { }
}
