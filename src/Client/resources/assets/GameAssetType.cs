namespace Client;

/// <summary>The kind of a resource path: it selects how the bundle is named and how the asset is loaded.</summary>
[LuaVisible]
public enum GameAssetType
{
    GameAsset_Avatar,
    GameAsset_AvatarAni,
    GameAsset_Prefab,
    GameAsset_Config,
    GameAsset_Lua,
    GameAsset_AudioClip,
    GameAsset_Materials,
    GameAsset_SceneCameraAni,
    GameAsset_Shader,
    GameAsset_Font,
    GameAsset_SceneLoadXml,
    GameAsset_SceneLightMap,
    GameAsset_ScenePrefab,
    GameAsset_Stream,
    GameAsset_SpriteDynamics,
    GameAsset_ZjUpdateResources,
    GameAsset_UIBgAni,
    GameAsset_MapPath,
    GameAsset_Texture,
}

public enum GameAssetSubType
{
    AssetSubType_UI,
    AssetSubType_Other,
}
