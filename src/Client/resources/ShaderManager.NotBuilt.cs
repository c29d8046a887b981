/*
 * Looks up shaders by name and declares the preloading calls.
 */
namespace Client;

public partial class ShaderManager
{
    static ShaderManager? instance;

    public static ShaderManager getInstance() => instance ??= new ShaderManager();

    /// <summary>
    /// On null, AssetManager.resetMaterialShader leaves the material's shader as it is.
    /// </summary>
    [NotBuilt] public Shader? getShader(string shaderName) => null;
}

public static partial class PreLoadAssetGameRes
{
    [NotBuilt] public static void mustLoadInit() { }
    [NotBuilt] public static void preLoadSth() { }
}
