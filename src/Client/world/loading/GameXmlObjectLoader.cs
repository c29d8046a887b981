/*
 * Turns a map's XML list into a quadtree of items, each of which loads and places its own prefab.
 * loadGameObjectFromXmlDoc only records paths, boxes and transform texts; an asset is first asked
 * for when the tree calls SwapIn on an item. When the asset arrives, the item reads the static
 * parentTrans and lightmapInfos, so MapXmlAbLoader has to fill both before the first swap-in.
 */
using System.Xml;

namespace Client;

/// <summary>Reads a map's list of streamed objects. Numbers are parted by "#", groups of them by ",".</summary>
public static class GameXmlObjectLoader
{
    const string ResourceFolder = "Assets/Resources";

    public static Transform? parentTrans;
    public static ILookup<uint, PreDataLightmapScriptObject.RendererInfo>? lightmapInfos;

    public static UQuadtree loadGameObjectFromXmlDoc(XmlElement scene, string assetPrefix)
    {
        // The four numbers are x, y, width and height. Fewer raise an IndexOutOfRangeException,
        // which MapXmlAbLoader catches.
        float[] ground = [.. scene.GetAttribute("TerrRect").Split(',').Select(ConfigXml.Float)];
        var tree = new UQuadtree(new(ground[0], ground[1], ground[2], ground[3]));
        foreach (XmlElement element in scene.GetElementsByTagName("GameObject"))
        {
            string asset = element.GetAttribute("Asset");
            // A path under the shared folder is whole already. Any other is relative:
            // "tree.prefab" with the prefix "a/b/" becomes "a/b/tree.prefab".
            bool general = asset.Contains(ResourceFolder);
            tree.Receive(new XmlGameObjectItem
            {
                name = element.GetAttribute("Name"),
                assetPath = general ? asset : assetPrefix + asset,
                isScenePrefab = !general,
                itemIdx = element.UInt("itemIdx"),
                transformStr = element.GetAttribute("Transform"),
                bounds = getBoundsFromStr(element.GetAttribute("Box")),
            });
        }
        return tree;
    }

    public static Bounds getBoundsFromStr(string box)
    {
        string[] groups = box.Split(',');
        // The text holds the centre and half the size, so "0#0#0,1#2#3" gives a size of 2, 4, 6,
        // and GetExtends returns 1, 2, 3 again.
        return new(strToVector3(groups[0]), strToVector3(groups[1]) * 2);
    }

    public static Vector3 strToVector3(string group)
    {
        string[] numbers = group.Split('#');
        return new(ConfigXml.Float(numbers[0]), ConfigXml.Float(numbers[1]), ConfigXml.Float(numbers[2]));
    }

    /// <summary>Place, turn as a quaternion, and size.</summary>
    public static void setTransformStr(Transform transform, string text)
    {
        string[] groups = text.Split(',');
        float[] turn = [.. groups[1].Split('#').Select(ConfigXml.Float)];
        transform.Position = strToVector3(groups[0]);
        transform.Rotation = new(turn[0], turn[1], turn[2], turn[3]);
        transform.LocalScale = strToVector3(groups[2]);
    }
}

/// <summary>One streamed object.</summary>
public sealed class XmlGameObjectItem : IQtUserData
{
    public string name = "", assetPath = "", transformStr = "";
    public uint itemIdx;
    public Bounds bounds;
    /// <summary>It lies in the map's own folder.</summary>
    public bool isScenePrefab;

    AssetGameObjectProxy? objProxy;

    public Vector3 GetCenter() => bounds.Center;
    public Vector3 GetExtends() => bounds.Size / 2;
    public bool IsSwapInCompleted() => objProxy?.isLoaded() == true;

    // Several squares may ask for it.
    public void SwapIn(bool sync)
    {
        if (objProxy != null) return;
        objProxy = AssetGameObjectProxy.Create();
        string path = assetPath.Replace(".prefab", "");
        if (EngineConfig.printAssetResLoadDeep) Util.Log($"loadOneXmlGameObject:{path} {(sync ? "sync" : "async")}");
        objProxy.LoadRes(path, isScenePrefab ? GameAssetType.GameAsset_ScenePrefab : GameAssetType.GameAsset_Prefab, sync ? null : onAssetGameObjCreated);
        // The synchronous load got no callback, so the set-up is run by hand and is done before
        // SwapIn returns.
        if (sync) onAssetGameObjCreated(objProxy);
    }

    public void SwapOut()
    {
        // An item that reaches into several leaves is swapped out once by each; after the first
        // call there is nothing left to destroy.
        if (objProxy == null) return;
        Util.Log("swap out " + objProxy.getResOrAbName());
        objProxy.destroy();
        objProxy = null;
    }

    void onAssetGameObjCreated(AssetGameObjectProxy proxy)
    {
        proxy.setGcMark(true);
        if (proxy.getAssetItemAsGameObject() is not { } made) return;
        made.Name = name;
        GameXmlObjectLoader.setTransformStr(made.Transform, transformStr);
        made.Transform.SetParent(GameXmlObjectLoader.parentTrans.OrNull(), true);
        // A lookup gives an empty group for an unknown key, so an object without light map entries
        // leaves here.
        if (GameXmlObjectLoader.lightmapInfos?[itemIdx].ToArray() is not { Length: > 0 } maps) return;
        var renderers = made.FindAllBelow<MeshRenderer>(false).ToArray();
        if (renderers.Length != maps.Length) Util.LogError("onLMGameresLoaded:" + proxy.resPath);
        // Pairs go by position, and Zip ends with the shorter list: of three renderers with two
        // entries, the third keeps what it had.
        foreach (var (renderer, map) in renderers.Zip(maps)) (renderer.LightMapIndex, renderer.LightMapScaleOffset) = (map.lightmapIndex, map.lightmapOffsetScale);
    }
}
