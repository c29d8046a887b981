/*
 * Answers from two tables, one by shader name and one by item path, when bundles are in use;
 * register has to fill them first, and each call replaces what the previous bundle gave. Without
 * bundles, names go to the engine's own search, and each path gets one proxy that loads the shader
 * and holds it.
 */
namespace Client;

/// <summary>Hands out shaders by name or by path.</summary>
public sealed class ShaderManager
{
    static ShaderManager? sInstance;

    readonly Dictionary<string, Shader?> shaderAssetNameToShaders = [];
    readonly Dictionary<string, Shader?> shaderNameToShaders = [];
    /// <summary>Without bundles; kept for the whole run.</summary>
    readonly Dictionary<string, AssetGameObjectProxy> shaderProxyForResources = [];

    public ShaderManager()
    {
        if (sInstance != null) throw new Exception("multi ShaderManager");
        sInstance = this;
    }

    public static ShaderManager getInstance() => sInstance ?? new ShaderManager();

    /// <summary>Takes all shaders of the bundle. The first of a name counts.</summary>
    public void register(AssetGameObject obj)
    {
        if (!AppConst.useABModel || obj.assetBundle is not { } bundle) return;
        // The handler lists only items made so far, so all are made before the tables are filled.
        bundle.loadAll();
        shaderNameToShaders.Clear();
        shaderAssetNameToShaders.Clear();
        foreach (var (path, item) in bundle.getAllLoadedItems())
        {
            if (item is EngineObject named) shaderNameToShaders.TryAdd(named.Name, named as Shader);
            // An item that is no shader is stored as null, so its path yields null just as an
            // unknown one does.
            shaderAssetNameToShaders.TryAdd(path, item as Shader);
        }
    }

    public Shader? getShader(string shaderName) =>
        AppConst.useABModel && shaderNameToShaders.TryGetValue(shaderName, out var known) && known.Alive() ? known : Shader.Find(shaderName);

    /// <summary>The path may lack the project's folder and the extension.</summary>
    public Shader? getShaderAsPath(string shaderPath)
    {
        if (AppConst.useABModel)
        {
            // For example, "UI/Glow" becomes "Assets/Resources/UI/Glow.shader" and is looked up as
            // "assets/resources/ui/glow.shader"; only keys in lower case can match.
            if (!shaderPath.Contains("Assets/Resources")) shaderPath = "Assets/Resources/" + shaderPath;
            if (!shaderPath.Contains(".shader")) shaderPath += ".shader";
            return shaderAssetNameToShaders.GetValueOrDefault(shaderPath.ToLowerInvariant());
        }
        if (!shaderProxyForResources.TryGetValue(shaderPath, out var proxy))
        {
            // Stored before the load, so later calls for the path reuse this proxy and start no
            // second load.
            shaderProxyForResources.Add(shaderPath, proxy = AssetGameObjectProxy.Create());
            proxy.LoadRes(shaderPath, GameAssetType.GameAsset_Shader);
        }
        return proxy.getAssetItem() as Shader;
    }
}
