namespace Client;

/// <summary>A persistent component for whoever needs one on the configuration side.</summary>
public sealed class ConfigManager : Component
{
    static ConfigManager? instance;

    public static ConfigManager getInstance()
    {
        if (instance != null) return instance;
        var node = new SceneObject("ConfigManager");
        Objects.Stay(node);
        return initForGameObject(node);
    }

    /// <summary>Adds the component to an object that survives scene changes already.</summary>
    public static ConfigManager initForGameObject(SceneObject node)
    {
        if (instance == null) instance = node.AddComponent<ConfigManager>();
        return instance;
    }
}

/// <summary>The folders of packed and unpacked files.</summary>
public sealed class ConfigVo
{
    public string? StrPackDirectory { get; set; }
    public string? StrUnPackDirectory { get; set; }
}
