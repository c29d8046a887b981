/*
 * Picks a mesh's material once, on its first frame, by the current map's id or country. The listed
 * entries go into a dictionary first, and getUseMaterial then looks up the key as text.
 */
namespace Client;

/// <summary>A material for one map or country.</summary>
[Serializable]
public sealed class ConditionMaterialInfo
{
    public string condition = "";
    public Material? material;
}

/// <summary>Dresses a mesh by the map or the country that it stands in.</summary>
public sealed class DynamicChangeMeshCom : Component
{
    public enum ConditionType { Country, UniquenessMap }

    public ConditionType condition;
    public Material? defaultMaterial;
    public List<ConditionMaterialInfo> list = [];

    readonly Dictionary<string, Material?> materialDict = [];

    public override void OnFirstFrame()
    {
        // If a condition is listed twice, the first entry wins.
        foreach (var entry in list) materialDict.TryAdd(entry.condition, entry.material);
        if (GetComponent<MeshRenderer>() is { } renderer) renderer.Material = getUseMaterial();
    }

    public Material? getUseMaterial()
    {
        if (GameMain.getInstance().OrNull()?.currMapVo is not { } map) return defaultMaterial;
        uint key = condition == ConditionType.Country ? map.curCountryID : map.mapId;
        // Map 12 looks for "12"; a missing entry or a dead material falls back to the default.
        return materialDict.GetValueOrDefault(key.ToString()).OrNull() ?? defaultMaterial;
    }
}
