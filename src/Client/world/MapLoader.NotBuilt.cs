/*
 * Offers the loading of map scenes with empty bodies: LoadMap and PreLoadMap do not call their
 * callbacks, and isMapFileDownloaded answers false for any id.
 */
namespace Client;

public partial class MapLoader : Component
{
    [NotBuilt] public Action? sceneLoadFinish;

    [NotBuilt] public void LoadMap(string mapPathIn, Action? loaderFinishLoadScene, bool noUseABThisScene, bool absPathIn, bool loadInMakeSceneIn, MapVo? mapVo, bool showProgressIn) { }
    [NotBuilt] public void PreLoadMap(uint mapID, Action<uint>? callback) { }
    [NotBuilt] public bool isMapFileDownloaded(uint mapID) => false;
    [NotBuilt] public void unLoadOldScene() { }
}
