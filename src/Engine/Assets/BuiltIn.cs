namespace Engine;

/// <summary>Assets that ship inside the program, by path without extension.</summary>
public static class BuiltIn
{
    public static T? Load<T>(string path) where T : class => null;
    public static object? Load(string path, Type type) => null;
}
