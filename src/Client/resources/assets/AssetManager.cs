/*
 * Create loads on the spot when it gets no callback, else it makes an AssetCreator that starts at
 * once or queues behind the running one. OnFrame polls the running creator, hands its result to
 * the callback and starts the next. changeToSync takes an item out of this order and finishes it
 * immediately, while removeItem drops one that is still waiting. The running creator sits in
 * curAssetCreator and not in the list, so the two together are all the pending work.
 */
namespace Client;

/// <summary>Makes assets out of open bundles. Those that can wait are made one after another, at most one in each frame.</summary>
public sealed class AssetManager : Component
{
    static AssetManager? instance;

    /// <summary>
    /// First in, first out, without the creator that is running.
    /// </summary>
    readonly List<AssetCreator> assetLoading = [];
    AssetCreator? curAssetCreator;

    /// <summary>
    /// OrNull lets a destroyed component be replaced by a new one.
    /// </summary>
    public static AssetManager getInstance() => instance.OrNull() ?? (instance = ResourcesLoadManager.create<AssetManager>());

    public static string getCreatureResourceDir(string res) => "ProjectArt/Creatures/" + res;
    public static string getSkilResourceDir(string res) => "ProjectArt/skill/" + res;
    public static string getMapDropDir(string res) => "ProjectArt/Creatures/MapDrop/" + res;

    /// <summary>
    /// With a callback the return value is null, and the asset comes only through onCreate.
    /// </summary>
    public object? Create(AssetBundleHandler abHandler, string assetName, OnAssetItemCreateInHandler? onCreate, GameAssetType type)
    {
        if (EngineConfig.printAssetResLoadDeep) Util.LogFormat("加载 assetName = {0}", assetName);
        if (onCreate == null)
        {
            if (abHandler.assetBundle is not { } bundle) return null;
            // An empty name means the first asset in the bundle. If the bundle lists none, the
            // empty name is passed on.
            return AssetCreator.load(bundle, assetName.Length == 0 && bundle.Names is [var first, ..] ? first : assetName, type);
        }
        // Searches the waiting list only. A repeated request found there adds neither a creator
        // nor a callback.
        if (isItemLoading(abHandler, assetName)) return null;
        var creator = new AssetCreator(abHandler, assetName, type, onCreate);
        if (curAssetCreator != null) assetLoading.Add(creator);
        else Start(creator);
        return null;
    }

    void Start(AssetCreator creator)
    {
        curAssetCreator = creator;
        creator.LoadAssetAsync();
    }

    public override void OnFrame()
    {
        if (curAssetCreator is { } current)
        {
            if (!current.isCmp())
            {
                if (EngineConfig.printAssetResLoadDeep) Util.Log("curAssetBundleLoader = " + current.progress());
                return;
            }
            // Emptied before the callback, which may itself call Create. The new item can then
            // start at once instead of queueing behind a finished one.
            curAssetCreator = null;
            current.onCreate(current.assetName, current.getData());
        }
        // Checked again because the callback may have started a creator, and only one may run at a
        // time.
        if (curAssetCreator != null || assetLoading.Count == 0) return;
        var next = assetLoading[0];
        assetLoading.RemoveAt(0);
        Start(next);
    }

    /// <summary>Ends the making of an item on the spot, whether it has begun or not.</summary>
    public void changeToSync(AssetBundleHandler abHandler, string assetName)
    {
        var creator = curAssetCreator;
        // Taken out of its place first, so that OnFrame can't deliver the same item a second time.
        // The next waiting item starts in a later OnFrame.
        if (creator != null && creator.isAssetName(abHandler, assetName)) curAssetCreator = null;
        else if (Waiting(abHandler, assetName) is >= 0 and var at)
        {
            creator = assetLoading[at];
            assetLoading.RemoveAt(at);
        }
        else return;
        creator.changeToSync();
        if (creator.getData() == null) Util.LogError(assetName + " changeTosync error");
        // Called even when the making failed, so the receiver has to cope with null.
        creator.onCreate(creator.assetName, creator.getData());
    }

    /// <summary>
    /// Gives the position in the queue, or -1.
    /// </summary>
    int Waiting(AssetBundleHandler abHandler, string assetName) => assetLoading.FindIndex(creator => creator.isAssetName(abHandler, assetName));

    /// <summary>False for an item whose making has begun: it can't be called off.</summary>
    public bool removeItem(AssetBundleHandler ab, string assetItem)
    {
        if (curAssetCreator?.isAssetName(ab, assetItem) == true) return false;
        if (Waiting(ab, assetItem) is >= 0 and var at) assetLoading.RemoveAt(at);
        // Also true when the item was not found at all.
        return true;
    }

    /// <summary>
    /// Covers both the running and the waiting items, whereas isItemLoading sees only the waiting
    /// ones.
    /// </summary>
    public bool checkItem(AssetBundleHandler ab, string assetItem) => curAssetCreator?.isAssetName(ab, assetItem) == true || isItemLoading(ab, assetItem);
    public bool isItemLoading(AssetBundleHandler abHandler, string assetName) => Waiting(abHandler, assetName) >= 0;
    /// <summary>
    /// One running and two waiting items give 2.
    /// </summary>
    public int getLoadingItemCount() => assetLoading.Count;

    /// <summary>Gives all materials of an object, or one material, another shader; without one, the registered shader of the same name.</summary>
    public static void ResetShader(EngineObject? obj, Shader? shader, bool toInstance)
    {
        if (obj is Material single) Reset(single, shader);
        // A single material has been dealt with above and leaves here.
        if (obj is not SceneObject root || !root.Alive()) return;
        foreach (var renderer in root.FindAllBelow<Renderer>(true))
            foreach (var material in toInstance ? renderer.Materials : renderer.SharedMaterials) Reset(material, shader);
    }

    /// <summary>
    /// Skips a missing or destroyed material. Without a live shader the lookup by name takes over.
    /// </summary>
    static void Reset(Material? material, Shader? shader)
    {
        if (!material.Alive()) return;
        if (shader.Alive()) material.Shader = shader;
        else resetMaterialShader(material);
    }

    public static void resetMaterialShader(Material mat)
    {
        // The material keeps its shader when nothing is registered under that name.
        if (mat.Shader is { } own && ShaderManager.getInstance().getShader(own.Name) is { } registered) mat.Shader = registered;
    }
}
