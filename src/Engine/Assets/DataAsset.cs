using System.Collections.Concurrent;

namespace Engine;

/// <summary>Base of the game's own data classes in bundles. Their public fields are written as in templates; nested records need
/// [Serializable]. Derived classes are found by name once they are registered.</summary>
public abstract class DataAsset : EngineObject
{
    static readonly ConcurrentDictionary<string, Func<DataAsset>> Classes = new();

    public static void Register<T>() where T : DataAsset, new() => Classes[typeof(T).Name] = static () => new T();

    /// <summary>Reads the text form: an element with the class name, fields as attributes and nested elements.</summary>
    public static DataAsset Parse(string text, string source = "")
    {
        var element = TemplateElement.Parse(text, source);
        if (!Classes.TryGetValue(element.Name, out var make))
            throw new TemplateException(new(element.File, element.Line, $"There is no data class \"{element.Name}\""));
        var asset = make();
        ObjectTemplate.Fill(asset, asset.GetType(), element);
        asset.OnLoaded();
        return asset;
    }

    /// <summary>Called once all fields are set.</summary>
    public virtual void OnLoaded() { }
}
