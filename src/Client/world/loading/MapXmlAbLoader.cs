/*
 * Loads the light map data and object list of one map, then keeps its quadtree moving with the
 * player. MapLoader calls beginLoad when the scene is active; the light maps come first, then the
 * list, then a first pass around the role's start cell. The end of that pass sets FinishLoadScene,
 * which MapLoader polls. Update has to be called each frame, both to bring the first pass to its
 * end and to stream afterwards.
 */
using System.Text;
using System.Xml;

namespace Client;

/// <summary>
/// Streams the objects of a map that stand in a list beside its scene. A map for which
/// <see cref="ABNameGetter.getSceneXmlFullPath"/> names none is finished at once.
/// </summary>
public sealed class MapXmlAbLoader
{
    public bool loadInMakeScene;

    readonly string xmlFullPath, lmFullPath, mapParentDir;
    readonly MapVo? mapVo;
    readonly Camera? mainCamera = CameraManager.getInstance().getMainCamera();
    ELoadState loadState;
    AssetGameObjectProxy? loadxmlProxy, lmProxy;
    UQuadtree? quadTree;
    Vector2 quardFocusPos;

    public MapXmlAbLoader(string mapPath, MapVo? mapVo)
    {
        this.mapVo = mapVo;
        // "a/b/c" gives "a/b"; a path without a slash is its own folder.
        mapParentDir = mapPath.LastIndexOf('/') is >= 0 and var end ? mapPath[..end] : mapPath;
        xmlFullPath = ABNameGetter.getSceneXmlFullPath(mapPath);
        lmFullPath = ABNameGetter.getSceneLmFullPath(mapPath);
    }

    public bool isFinishLoadSceneed() => loadState == ELoadState.FinishLoadScene;

    public void beginLoad()
    {
        loadState = xmlFullPath.Length == 0 ? ELoadState.FinishLoadScene : ELoadState.StartLoadScene;
        if (isFinishLoadSceneed()) return;
        // The order matters: an item reads its light maps once, when it is placed, so the list
        // waits for them.
        if (lmFullPath.Length == 0) loadList();
        else (lmProxy = AssetGameObjectProxy.Create()).LoadRes(lmFullPath, GameAssetType.GameAsset_SceneLightMap, onLMLoaded);
    }

    void onLMLoaded(AssetGameObjectProxy proxy)
    {
        // Grouped because one object can have several renderers. If the data is missing, the list
        // is loaded all the same and the objects get no light maps.
        if (proxy.getAssetItem() is PreDataLightmapScriptObject data) GameXmlObjectLoader.lightmapInfos = data.renderInfos.ToLookup(info => info.itemIdx);
        loadList();
    }

    void loadList() => (loadxmlProxy = AssetGameObjectProxy.Create()).LoadRes(xmlFullPath, GameAssetType.GameAsset_SceneLoadXml, OnXmlAssetGameObjectCreate);

    void OnXmlAssetGameObjectCreate(AssetGameObjectProxy proxy)
    {
        try
        {
            if (proxy.getAssetItem() is not byte[] text) Util.LogWarning("地图没有scene.ab:" + proxy.getResOrAbName());
            else quadTree = GameXmlObjectLoader.loadGameObjectFromXmlDoc(ConfigXml.Parse(Encoding.UTF8.GetString(text)), mapParentDir + "/");
        }
        catch (Exception e) when (e is XmlException or FormatException or OverflowException or IndexOutOfRangeException)
        {
            EngineLog.Exception(e, xmlFullPath);
        }
        // Without a list the map opens all the same.
        if (quadTree == null || mapVo == null)
        {
            // A tree without a MapVo is kept too: the load counts as finished, and Update streams
            // around the focus.
            onQuadTreeUpdateFinished();
            return;
        }
        // Set before initUpdate, which may already load objects that look for their parent.
        GameXmlObjectLoader.parentTrans = new SceneObject("myPrefabs").Transform;
        // The role may not be loaded yet, so its start cell, turned into world x and z, serves as
        // the first focus.
        quardFocusPos = new(MapLoader.gridToPos3DX(mapVo.mainPlayer_x), MapLoader.gridToPos3DY(mapVo.mainPlayer_y));
        // Passing a callback also makes the tree load asynchronously, in this pass and in later
        // ones.
        quadTree.initUpdate(quardFocusPos, onQuadTreeUpdateFinished);
    }

    void onQuadTreeUpdateFinished() => loadState = ELoadState.FinishLoadScene;

    public void Update()
    {
        if (quadTree == null) return;
        var focus = loadInMakeScene ? mainCamera.OrNull()?.Transform
            : GameMain.getInstance().OrNull()?.m_SelfPlayer?.isLoaded() == true ? World.getInstance().mainPlayerTransform.OrNull() : null;
        // With nothing to follow, the last point stays in use, at first the start cell.
        if (focus != null) quardFocusPos = new(focus.Position.X, focus.Position.Z);
        quadTree.Update(quardFocusPos);
    }

    public void DrawLeaves() => quadTree?.DrawLeaves();

    /// <summary>
    /// Ends the streaming: Update and DrawLeaves do nothing once the tree is gone. The light map
    /// lookup is static and would otherwise serve the next map's objects, whose indices mean other
    /// things.
    /// </summary>
    public void destroy()
    {
        loadxmlProxy?.destroy();
        lmProxy?.destroy();
        quadTree?.destroy();
        (loadxmlProxy, lmProxy, quadTree) = (null, null, null);
        Util.ClearMemory();
        GameXmlObjectLoader.lightmapInfos = null;
    }
}

/// <summary>Where the light maps of streamed objects lie.</summary>
public sealed class PreDataLightmapScriptObject : DataAsset
{
    static PreDataLightmapScriptObject() => Register<PreDataLightmapScriptObject>();

    [Serializable]
    public sealed class RendererInfo
    {
        public int lightmapIndex;
        public Vector4 lightmapOffsetScale;
        public uint itemIdx;
    }

    /// <summary>
    /// Entries with the same itemIdx must stand in the order in which the object's renderers are
    /// found, since they are paired by position.
    /// </summary>
    public List<RendererInfo> renderInfos = [];
}
