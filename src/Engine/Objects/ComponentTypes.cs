using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Engine;

/// <summary>The classes that may be created by name from text, templates and scripts. Nothing outside it can be.</summary>
public static class ComponentTypes
{
    public static void Register<T>() where T : Component => Register(typeof(T));
    public static void Register(Type type) { }
    /// <summary>Registers every component class of the assembly that can be created.</summary>
    public static void RegisterAll(Assembly assembly) { }
    public static bool TryGet(string className, [NotNullWhen(true)] out Type? type) { type = null; return false; }
    public static IReadOnlyCollection<Type> All => [];
}
