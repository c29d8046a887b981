using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Engine;

/// <summary>The classes that may be created by name from text, templates and scripts. Nothing outside it can be.</summary>
public static class ComponentTypes
{
    static readonly ConcurrentDictionary<string, Type> Types = new();

    static ComponentTypes() => RegisterAll(typeof(ComponentTypes).Assembly);

    public static void Register<T>() where T : Component => Register(typeof(T));

    /// <summary>A later class replaces an earlier one of the same name.</summary>
    public static void Register(Type type)
    {
        if (!typeof(Component).IsAssignableFrom(type) || type.IsAbstract || type.ContainsGenericParameters)
            throw new ArgumentException($"{type} is no component class that can be created.");
        Types[type.Name] = type;
    }

    /// <summary>Registers every component class of the assembly that can be created.</summary>
    public static void RegisterAll(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
            if (typeof(Component).IsAssignableFrom(type) && !type.IsAbstract && !type.ContainsGenericParameters) Types[type.Name] = type;
    }

    public static bool TryGet(string className, [NotNullWhen(true)] out Type? type) => Types.TryGetValue(className, out type);
    public static IReadOnlyCollection<Type> All => [.. Types.Values];
}
