namespace Client;

public partial class MapLoader : Component
{
    [NotBuilt] public Action? sceneLoadFinish;

    [NotBuilt] public void LoadMap(string mapPathIn, Action? loaderFinishLoadScene, bool noUseABThisScene, bool absPathIn, bool loadInMakeSceneIn, MapVo? mapVo, bool showProgressIn) { }
    [NotBuilt] public void PreLoadMap(uint mapID, Action<uint>? callback) { }
    [NotBuilt] public bool isMapFileDownloaded(uint mapID) => false;
    [NotBuilt] public void unLoadOldScene() { }
    [NotBuilt] public static float gridToPos3DX(float x) => 0;
    [NotBuilt] public static float gridToPos3DY(float y) => 0;
    [NotBuilt] public static float pos3DToGridX(float x) => 0;
    [NotBuilt] public static float pos3DToGridY(float z) => 0;
    [NotBuilt] public static Vector2 pos3DToGrid(Vector3 pos) => default;
    [NotBuilt] public static Vector3 gridToPos3D(Vector2 gridPos) => default;
    [NotBuilt] public static Vector3 gridToPos3D(float x, float y) => default;
}
