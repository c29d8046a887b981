namespace Engine;

/// <summary>Base of the game's own data classes in bundles. Their public fields are written as in templates;
/// derived classes are found by name once they are registered.</summary>
public abstract class DataAsset : EngineObject
{
    public static void Register<T>() where T : DataAsset, new() { }

    /// <summary>Reads the text form: an element with the class name, fields as attributes and nested elements.</summary>
    public static DataAsset? Parse(string text, string source = "") => null;

    /// <summary>Called once all fields are set.</summary>
    public virtual void OnLoaded() { }
}
